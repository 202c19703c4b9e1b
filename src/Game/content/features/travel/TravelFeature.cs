namespace Game.Content;

/// <summary>The ways in which the hero travels beside walking: dash, swimming, flight, jetpack and glider.</summary>
public sealed class TravelFeature : Feature
{
    public const string Glider = "Travel/Paraglider";

    public override void AddStates(HumanController animator)
    {
        animator.Action("Dash");
        animator.Action("Climb Out");
    }

    public override void AddControls(ControlTable table) => table.Add(Glider, Key.G);

    public override void AddParts(Character character)
    {
        AddModes(character.Hub);
        character.Ability(Abilities.Fly, Glyphs.Wings, "Fly where you look. Use it again to stop.")
            .OnPress(character.Hub.mainFlySystem, static flight => flight.enableOrDisableFlyingMode(!flight.flyModeActive));
        character.Ability(Abilities.Jetpack, Glyphs.Rocket, "Puts it on or off. Jump fires it.")
            .OnPress(character.Hub.mainJetpackSystem, static jetpack => jetpack.enableOrDisableJetpack(!jetpack.jetPackEquiped));
    }

    public override void Wire(Character character)
    {
        var swimming = character.Get<swimSystem>();
        swimming.mainHeadTrack = character.Hub.mainHeadTrack;
        character.CameraState(swimming.newCameraStateOnThirdPerson);

        // the jetpack only hangs on his back until it fires
        var fists = character.Hub.mainCloseCombatSystem;
        fists.checkExternalControllerBehaviorActiveList = true;
        fists.externalControllerBehaviorNameListToUseCloseCombat.Add(character.Hub.mainJetpackSystem.behaviorName);
    }

    public override void Bind(Character player, Bindings controls) => Bind(controls, player.Hub);

    public override void Furnish(CityPlan city) => new SceneObject("City Edge").AddComponent<CityEdge>();

    public override void AddHud(Character player, Hud hud) => FuelGauge.AddTo(hud, player.Hub.mainJetpackSystem);

    public static void AddModes(playerComponentsManager hub)
    {
        HeroDash.AddTo(hub);
        HeroSwimming.AddTo(hub);
        HeroFlight.AddTo(hub);
        HeroJetpack.AddTo(hub);
        HeroGlider.AddTo(hub);
    }

    /// <summary>In the air and in water, jumping and crouching go up and down.</summary>
    public static void Bind(Bindings controls, playerComponentsManager hub)
    {
        controls.Press("Movement/Dash", hub.GetComponent<dashSystem>(), static dash => dash.inputActivateDashState());
        controls.Press("Movement/Dash", hub.mainPlayerController, static body => body.inputAirDash());

        var flight = hub.mainFlySystem;
        controls.Hold("Movement/Jump", flight, static (flight, held) => flight.inputMoveUp(held));
        controls.Hold("Movement/Crouch", flight, static (flight, held) => flight.inputMoveDown(held));
        controls.Hold("Movement/Run", flight, static (flight, held) => flight.inputChangeTurboState(held));

        var swimming = hub.GetComponent<swimSystem>();
        controls.Hold("Movement/Jump", swimming, static (swimming, held) => swimming.inputMoveUp(held));
        controls.Hold("Movement/Crouch", swimming, static (swimming, held) => swimming.inputMoveDown(held));
        controls.Hold("Movement/Run", swimming, static (swimming, held) => swimming.inputChangeTurboState(held));
        controls.Hold("Movement/Jump", hub.GetComponent<WaterEdge>(), static (edge, held) => edge.Hold(held));

        var jetpack = hub.mainJetpackSystem;
        controls.Hold("Movement/Jump", jetpack, static (jetpack, held) => jetpack.inputStartOrStopJetpack(held));
        controls.Hold("Movement/Run", jetpack, static (jetpack, held) => jetpack.inputChangeTurboState(held));

        controls.Press(Glider, hub.mainParagliderSystem, static glider => glider.inputToggletParagliderActiveState());
        controls.Hold("Movement/Jump", hub.GetComponent<GlideWish>(), static (wish, held) => wish.Hold(held));
    }

    /// <summary>A mode that may follow any other: whatever the player asks for next happens.</summary>
    internal static T Mode<T>(playerComponentsManager hub, string name) where T : externalControllerBehavior, new()
    {
        var mode = hub.SceneObject.AddComponent<T>();
        mode.behaviorName = name;
        mode.canBeActivatedIfOthersBehaviorsActive = mode.disableAllOthersBehaviorsOnActive = true;
        return mode;
    }

    /// <summary>Forces alone would drive the body ever faster; what it moves through slows it down, from one event to the other.</summary>
    internal static void AddDragBetween(playerController hero, EventList start, EventList end, float drag)
    {
        start.Bind(hero.mainRigidbody, drag, static (body, drag) => body.Drag = drag);
        end.Bind(hero.mainRigidbody, static body => body.Drag = 0);
    }
}
