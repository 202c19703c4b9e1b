using Game.City;
using static Engine.Key;
using Pad = Zelmar.inputManager.joystickButtons;

namespace Game.Content;

/// <summary>
/// While the hero puts things up: his keys mean something else, and a line tells what he holds, or why it can't stand there.
/// </summary>
sealed class BuildMode : Component
{
    /// <summary>The group of controls, and the names of its hints and touch buttons.</summary>
    const string Building = "Building";
    const string PutUp = Building + "/Put Up", Turn = Building + "/Turn", TakeBack = Building + "/Take Back",
        Connect = Building + "/Connect", Disconnect = Building + "/Disconnect", Next = Building + "/Next Thing",
        Leave = Building + "/Leave";

    public const string Forbidden = "Nothing may be put up here";

    public craftingSystem Craft;
    public SceneObject Panel;
    public Text Words;

    /// <summary>The mode in which he was when he began to build.</summary>
    string begunIn = "";

    craftingPlacementSystem Placement => Craft.mainCraftingPlacementSystem;

    public static void AddControls(ControlTable table)
    {
        table.Add(PutUp, Mouse0, Pad.RightTrigger);
        table.Add(Leave, Mouse1, Pad.LeftTrigger);
        table.Add(Turn, R, Pad.X);
        table.Add(TakeBack, F, Pad.RightBumper);
        table.Add(Connect, E, Pad.Y);
        table.Add(Disconnect, G, Pad.LeftDPadX);
        table.Add(Next, Key.None, Pad.RightDPadX);

        var corner = TouchControls.LowerRight;
        table.AddTouch(Building, "Put up", corner, TouchControls.UnderThumb, 190, PutUp);
        table.AddTouch(Building, "Turn", corner, TouchControls.AboveThumb, 110, Turn);
        table.AddTouch(Building, "Leave", corner, TouchControls.FarAboveThumb, 110, Leave);
        table.AddTouch(Building, "Next", corner, new(-390, 305), 120, Next);
        table.AddTouch(Building, "Take", corner, new(-355, 440), 110, TakeBack);
        table.AddTouch(Building, "Link", corner, new(-545, 275), 100, Connect);
        table.AddTouch(Building, "Unlink", corner, new(-505, 420), 100, Disconnect);
        table.TouchSchemes[Building] = [Building, .. TouchControls.Everywhere];
    }

    public static void AddTo(Character player)
    {
        var placement = player.Hub.mainCraftingSystem.mainCraftingPlacementSystem;
        placement.layerToPlaceObjects = Masks.Ground;
        placement.layerToTakeObjectsBack = Masks.Targets;
        placement.maxRaycastDistance = 14;
        placement.hitPointOffset = 0.01f;
        placement.maxSurfaceAngleToPlaceObjects = 25;
        placement.checkForObstacles = true;
        placement.layerForObstacles = Masks.Targets;
        // while he builds, all controls are off that use the same keys, or the mouse wheel
        var table = Controls.Table;
        foreach (var group in table.Groups.Select(static group => group.Name))
            if (group == "Quick Slots" || group != Building && table.AreOfOtherSituations(group, Building))
                placement.customInputToPauseOnActionInfoList.Add(new() { inputName = group });

        var mode = player.Add<BuildMode>();
        mode.Craft = player.Hub.mainCraftingSystem;
        placement.eventOnEnablePlacement.Bind(mode, static mode => mode.Begin(true));
        placement.eventOnDisablePlacement.Bind(mode, static mode => mode.Begin(false));
    }

    public static void Wire(Character player)
    {
        var placement = player.Hub.mainCraftingSystem.mainCraftingPlacementSystem;
        placement.mainCraftingSystem = player.Hub.mainCraftingSystem;
        placement.mainCameraTransform = player.View.mainCameraTransform;
        placement.mainPlayerCollider = player.Controller.mainCollider;
        placement.mainPlayerInputManager = player.Input;
        placement.playerControllerGameObject = player.Body;
        player.Health.deadFuncionCall.Bind(player.Hub.mainCraftingSystem, static craft =>
        {
            craft.setPlacementActiveState(false);
            if (craft.menuOpened) craft.mainCraftingUISystem.closeMenuPanelIfOpened();
        });
    }

    public static void Bind(craftingSystem craft, Bindings controls)
    {
        var placement = craft.mainCraftingPlacementSystem;
        controls.Press(PutUp, placement, static placement => placement.inputConfirmToPlaceObject());
        controls.Press(Leave, placement, static placement => placement.inputCancelPlaceObject());
        controls.Press(Turn, placement, static placement => placement.inputRotateObjectToRightOrLeft(true));
        controls.Press(TakeBack, placement, static placement => placement.inputConfirmToTakeObjectBackToInventory());
        controls.Press(Connect, placement, static placement => placement.inputCheckConnectStationInput());
        controls.Press(Disconnect, placement, static placement => placement.inputCheckRemoveStationInput());
        controls.Press(Next, placement, static placement => placement.inputSelectNextObjectForPlacement());
        controls.On(Next, inputManager.buttonType.negMouseWheel, placement,
            static placement => placement.inputSelectNextObjectForPlacement());
        controls.On(Next, inputManager.buttonType.posMouseWheel, placement,
            static placement => placement.inputSelectPreviousObjectForPlacement());
    }

    public static void AddHud(Character player, Hud hud)
    {
        KeyHints.AddPanel(hud, Building, ("Put up", PutUp), ("Turn", Turn), ("Take back", TakeBack), ("Connect machines", Connect),
            ("Cut the line", Disconnect), ("Put away, leave", Leave));
        var mode = player.Get<BuildMode>();
        (mode.Panel, mode.Words) = Messages.Line(hud, "Building Line");
    }

    /// <summary>Keeps the player from putting anything up in this place.</summary>
    public static void Forbid(Site place)
    {
        var zone = Site.Space("No Building", place.Root, new(0, 5, 0), new(CityPlan.Inside, 12, CityPlan.Inside))
            .AddComponent<craftingZoneSystem>();
        zone.tagToCheck = Tags.Player;
        zone.setCraftingZoneEnabledState = true;
    }

    public void Toggle()
    {
        if (Placement.isPlacementActivePaused()) Messages.Show(GetComponent<playerComponentsManager>(), Forbidden);
        else if (Placement.placementActive) Craft.setPlacementActiveState(false);
        else
        {
            Craft.setPlacementActiveStateExternally(true);
            // also without anything to put up he may take things back and connect machines
            Placement.setPlacementActiveState(true);
        }
    }

    /// <summary>Adds the recipes that everybody knows. A saved game doesn't have those that are newer than itself.</summary>
    protected override void OnStart()
    {
        if (Craft) Craft.setBlueprintsUnlockedListValue([.. Craft.blueprintsUnlockedList.Union(Recipes.Known)]);
    }

    /// <summary>Who swims, or takes a weapon into his hand, has done with building.</summary>
    bool HandsAreWanted(playerComponentsManager hub) =>
        hub.mainPlayerController.swimModeActive || hub.mainPlayerStatesManager.currentPlayersModeName != begunIn;

    protected override void OnFrame()
    {
        if (!Panel) return;
        if (Placement.placementActive && HandsAreWanted(GetComponent<playerComponentsManager>())) Craft.setPlacementActiveState(false);
        if (Panel.ActiveSelf != Placement.placementActive) Panel.SetActive(Placement.placementActive);
        if (Placement.placementActive) Words.Content = Line();
    }

    void Begin(bool on)
    {
        var hold = characterHold.of(SceneObject);
        if (on) hold.take(this, characterHold.hold.prompt);
        else hold.giveBack(this);
        GetComponent<ShoulderView>().Builds = on;
        begunIn = GetComponent<playerStatesManager>().currentPlayersModeName;

        var input = Placement.mainPlayerInputManager;
        input.enableOrDisableActionScreen(Building, on);
        input.holdTouchPanelScheme(this, on ? Building : null);
    }

    string Line()
    {
        if (Placement.connectingStationsActive)
        {
            var first = Placement.firstStationToConnectSelected;
            return first && !first.outputSocket ? "Now aim at the outlet that should feed it"
                : "Now aim at the machine that it should feed";
        }
        if (!Placement.currentObjectToPlaceMesh) return "Aim at something to take it back or to connect it";
        if (Placement.refusal != "") return Placement.refusal;
        var name = Placement.nameToPlace;
        return $"{inventoryTexts.localized(name)} ({Craft.getInventoryObjectAmountByName(name)})";
    }
}
