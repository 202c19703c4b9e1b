namespace Game.Content;

/// <summary>The hero walks to where the player clicks, until that is switched off again.</summary>
public sealed class PointAndClick : Component
{
    public const string Control = "World/Point And Click";

    /// <summary>The groups of controls that use the mouse buttons, which move him now.</summary>
    static readonly string[] Fighting = ["Close Combat", "Grab Objects", "Weapons"];

    public playerNavMeshSystem Legs;
    public playerInputManager Input;
    /// <summary>For whoever has hit the key by mistake.</summary>
    public SceneObject WayOut;

    readonly List<playerInputManager.multiAxes> silenced = [];

    public static void AddTo(Character player)
    {
        var legs = player.Hub.mainPlayerNavMeshSystem = player.View.playerNavMeshManager = player.Add<playerNavMeshSystem>();
        // level with his feet, so that the camera doesn't stoop as he nears the mark
        Senses.Connect(legs, player, new SceneObject("Heading", player.Body.Transform).Transform);
        legs.agent.Enabled = legs.adjustJumpPowerToDistance = false;
        legs.layerToPress = legs.layerForGround = legs.layerToFindGround = Masks.Ground;
        legs.searchCorrectSurfaceOnHighAngle = true;
        legs.minDistanceToSurface = 0.5f;
        legs.minDistanceToObjects = 0.8f;
        legs.lookAtTargetSpeed = 2;

        legs.transformToFollow = new SceneObject("Goal", player.Root.Transform).Transform;
        var ring = Figures.Show("Ring", legs.transformToFollow, Figures.Ring, new(Theme.Accent, "Unlit"), new(0, 0.04f, 0));
        ring.Transform.LocalScale = new(0.45f);
        ring.SetActive(false);
        legs.particlesInTransformToFollow = ring;

        (player.Hub.mainRemotePlayerNavmeshOverride = player.Add<remotePlayerNavmeshOverride>()).mainPlayerNavMeshSystem = legs;
        var mode = player.Add<PointAndClick>();
        mode.Legs = legs;
        mode.Input = player.Input;
    }

    public static void Wire(Character player)
    {
        var legs = player.Hub.mainPlayerNavMeshSystem;
        legs.pauseManager = player.Hub.mainPauseManager;
        legs.devicesManager = player.Hub.mainUsingDevicesSystem;
    }

    public static void AddHud(Character player, Hud hud)
    {
        var (panel, text) = Messages.Line(hud, "Point And Click Line");
        text.Content = "Click on the ground to walk there. [Point And Click] ends it";
        player.Get<PointAndClick>().WayOut = panel;
    }

    playerController Hero => Legs.playerControllerManager;
    /// <summary>He is where no click can move him, so the mode ends.</summary>
    bool IsOffHisLegs => Hero.driving || Hero.overridingElement || Hero.swimModeActive;

    protected override void OnFrame()
    {
        var isOn = Legs && Legs.playerNavMeshEnabled && !Legs.usingPlayerNavmeshExternally;
        if (WayOut) WayOut.SetActive(isOn && !Hero.usingDevice);
        if (isOn && IsOffHisLegs) Toggle();
    }

    public void Toggle()
    {
        var on = !Legs.playerNavMeshEnabled;
        if (on && (!Hero.playerOnGround || !Hero.canMove || IsOffHisLegs || Hero.isPlayerAiming())) return;
        Legs.setPlayerNavMeshEnabledState(on);

        if (on) silenced.AddRange(Input.multiAxesList.Where(static group => group.currentlyActive && Fighting.Contains(group.axesName)));
        foreach (var group in silenced) group.currentlyActive = !on;
        if (!on) silenced.Clear();
        if (!on) Messages.Show(GetComponent<playerComponentsManager>(), "Point and click is off");
    }
}
