namespace Game.Content;

/// <summary>While an ability is current that is aimed, the view moves aside and gets a dot: the hero would hide what it rests on.</summary>
public sealed class ShoulderView : Component
{
    const string State = "Over The Shoulder";

    public playerCamera View;
    public List<abilityInfo> Aimed = [];
    public SceneObject Dot;
    /// <summary>The dot is shown whatever the ability and the view.</summary>
    public bool AimsAnyway;
    /// <summary>The view moves aside for one who brings a reticle of his own.</summary>
    public bool MakesRoom;
    /// <summary>A bow or a staff needs the same view.</summary>
    public bool HoldsAimedWeapon;
    /// <summary>So does who looks for a place to put something up.</summary>
    public bool Builds;

    /// <summary>For <see cref="Feature.Wire"/>.</summary>
    public static void UseFor(Character player, params string[] abilities) => player.Get<ShoulderView>().Aimed.AddRange(
        abilities.Select(name => player.Hub.mainPlayerAbilitiesSystem.getAbilityByName(name)));

    internal static void AddTo(Character player)
    {
        var rig = player.Add<ShoulderView>().View = player.View;
        rig.playerCameraStates.Add(new(rig.playerCameraStates[0])
        {
            Name = State, pivotPositionOffset = new(0.75f, 1.65f, 0), camPositionOffset = new(0, 0, -3.6f),
        });
    }

    internal static void AddDot(Character player, Hud hud)
    {
        var dot = Widgets.Disc("Ability Dot", hud.Canvas.Transform, 12, Theme.Panel);
        Widgets.Disc("Middle", dot.Transform, 7, Theme.Ink);
        player.Get<ShoulderView>().Dot = dot.SceneObject;
    }

    protected override void OnFrame()
    {
        if (!View) return;
        // asked of the choice, and not of the ability's state, because a fall or a ride only switches the ability off for a while
        var aims = HoldsAimedWeapon || Builds || !View.playerControllerManager.usingDevice &&
            Aimed.Exists(static ability => ability == ability.mainPlayerAbilitiesSystem.currentAbilityInfo);
        var aside = aims || MakesRoom;
        if (aside && View.currentStateName == View.defaultThirdPersonStateName) View.setCameraState(State);
        else if (!aside && View.currentStateName == State) View.setCameraState(View.defaultThirdPersonStateName);
        Dot.SetActive(AimsAnyway || aims && (View.currentStateName == State || View.firstPersonActive));
    }
}
