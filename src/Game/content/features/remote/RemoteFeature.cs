/*
 * Gives the player two abilities, steering a distant thing and rolling as a ball, and both end in
 * the methods of Pilot. AddParts creates Pilot with the steering and sphere components and binds
 * their events to it. Wire then connects those components to the rest of the player, and AddHud
 * hands Pilot the hint, the dot and the bag. Both fetch Pilot from the player, so AddParts has to
 * come before them. Furnish builds the practice yard in the Lab.
 */
using Game.City;

namespace Game.Content;

/// <summary>The hero steers things from afar, and rolls himself into a ball.</summary>
public sealed class RemoteFeature : Feature
{
    /// <summary>
    /// Each name has a second use: Control also picks the shoulder view and the info panel in the
    /// yard, and Sphere also names the ball's entry in the sphere component's vehicle list.
    /// </summary>
    public const string Control = "Remote", Sphere = "Sphere";

    /// <summary>
    /// Wave draws its arcs around (0, -0.5), the centre of this small ring, so all four shapes
    /// spread from one point.
    /// </summary>
    static readonly Texture waves = Glyphs.Draw(Glyphs.Ring(0, -0.5f, 0.16f), Wave(0.6f), Wave(0.95f), Wave(1.3f));
    static readonly Texture ball =
        Glyphs.Draw(Glyphs.Ring(0, 0.1f, 0.66f), Glyphs.Ring(0, 0.1f, 0.22f), Glyphs.Line(-0.9f, -0.75f, 0.9f, -0.75f));

    public override void AddControls(ControlTable table)
    {
        // Pilot asks for these schemes by the same constants when steering begins. What aims gets
        // the second one, which differs only by "Shoot".
        table.TouchSchemes[Pilot.Steers] = ["Move", .. TouchControls.AtOneThing];
        table.TouchSchemes[Pilot.SteersGun] = ["Move", "Shoot", .. TouchControls.AtOneThing];
    }

    public override void AddParts(Character player)
    {
        var pilot = player.Add<Pilot>();
        // Pilot and the hub hold the same component, and Wire later gives it to the states manager
        // and the sphere component too. A second instance in any of these places would not share
        // its state.
        var control = pilot.Control = player.Hub.mainOverrideElementControlSystem = player.Add<overrideElementControlSystem>();
        control.layer = Masks.Ground | Masks.Characters;
        control.raycastDistance = 45;
        control.raycastRadius = 0.6f;
        control.useTagsToCheck = true;
        control.allowedTagsToControl = [Tags.Box, Tags.Vehicle];
        control.defaultOverrideController = Rollers.Frame;
        control.useSmoothTransition = true;
        control.launchCameraSpeed = 9;
        control.cameraRotationSpeed = 6;
        control.backCameraSpeed = 3;
        control.reapearCloseCameraSpeed = 3;
        control.useEventsOnStateChange = control.disableMapOnOverride = true;
        // Began reads the character now under control and leaves things without a Steerable alone.
        // Ended runs for those as well, so it gives the weapon slots back only if the hint screen
        // was up.
        control.evenOnStateEnabled.Bind(pilot, static pilot => pilot.Began());
        control.eventOnStateDisabled.Bind(pilot, static pilot => pilot.Ended());

        var sphere = pilot.Sphere = player.Add<playerSphereModeSystem>();
        sphere.sphereModeEnabled = player.Controller.canUseSphereMode = true;
        sphere.vehicleInfoList.Add(new() { Name = Sphere, vehiclePrefab = Balls.Template });
        // Pilot raises Changed when Roll toggles the ball and when Ended finds him still a ball,
        // so the sparks accompany the change in both directions.
        Sparks.On(pilot.Changed, player, Rollers.Glow, Tricks.Shimmer);

        // the button comes up while the thing has it
        player.Ability(Control, waves, "Steer the crate, car or turret you look at.")
            .OnPress(pilot, static pilot => pilot.Pick()).disableAbilityInputInUseStateOnPressDown = true;
        player.Ability(Sphere, ball, "Roll as a ball, and bowl over what is in the way.").Costing(20)
            .OnPress(pilot, static pilot => pilot.Roll()).disableAbilityInputInUseStateOnPressDown = true;
    }

    /// <summary>
    /// Seven points for steps -3 to 3, 0.23 radians apart, so an arc reaches about 40 degrees to
    /// each side of straight up. Dividing 0.5 by the radius cancels the multiplication that
    /// follows, which keeps the downward shift at 0.5 for any radius: the top of the arc lies at y
    /// = 0.1 for radius 0.6, and at 0.8 for 1.3.
    /// </summary>
    static Vector2[] Wave(float radius) =>
        [.. Enumerable.Range(-3, 7).Select(step => new Vector2(MathF.Sin(step * 0.23f), MathF.Cos(step * 0.23f) - 0.5f / radius) * radius)];

    public override void Wire(Character player)
    {
        var (hub, view, pilot) = (player.Hub, player.View, player.Get<Pilot>());
        var control = hub.mainPlayerStatesManager.overrideElementManager = pilot.Control;
        control.playerControllerManager = player.Controller;
        control.playerCameraManager = view;
        control.mainCamera = view.mainCamera;
        control.playerCameraTransform = view.playerCameraTransform;
        control.raycastPosition = view.mainCameraTransform;
        control.devicesManager = hub.mainUsingDevicesSystem;
        control.statesManager = hub.mainPlayerStatesManager;
        control.stepManager = hub.mainFootStepManager;
        control.weaponsManager = hub.mainPlayerWeaponsManager;
        control.mainMeleeWeaponsGrabbedManager = hub.mainMeleeWeaponsGrabbedManager;
        control.mainRemoteEventSystem = hub.mainRemoteEventSystem;
        control.mainPlayerAbilitiesSystem = hub.mainPlayerAbilitiesSystem;

        var sphere = pilot.Sphere;
        sphere.playerManager = player.Controller;
        sphere.playerCollider = player.Controller.mainCollider;
        sphere.gravityManager = hub.mainGravitySystem;
        sphere.usingDevicesManager = hub.mainUsingDevicesSystem;
        sphere.mainOverrideElementControlSystem = control;

        // A hit ends the steering only while he is not a ball. As a ball he rolls on, since he is
        // then in the thing himself.
        player.Health.eventOnHit.Bind(pilot, static pilot => pilot.Hurt());
        ShoulderView.UseFor(player, Control);
    }

    public override void AddHud(Character player, Hud hud)
    {
        var (hub, pilot) = (player.Hub, player.Get<Pilot>());
        pilot.Control.pauseManager = hub.mainPauseManager;
        pilot.Control.mapSystemManager = hub.mainMapSystem;
        pilot.Bag = hub.mainInventoryManager;

        var screen = hud.Screen("Remote Control", SortOrders.Hud).Transform;
        var plate = Interface.Rectangle("Remote Hint", screen).Pin(new(0.5f, 0), new(0, Theme.Margin), new(760, Theme.Small * 2.2f));
        plate.Plate(Theme.Panel.WithAlpha(0.8f), Theme.Radius);
        // This text is only a start: Show puts in the hint of whatever is steered, and leaves the
        // old words when it is given null.
        pilot.Hint = Interface.Text(Rollers.Hint, plate, default, Theme.Small, TextAnchor.MiddleCentre);
        pilot.Hint.RectTransform.Stretch();
        // The dot is a child of the screen, so it disappears with it. Show switches it separately,
        // because only things that aim need it.
        pilot.Dot = Widgets.Disc("Sight", screen, 7, Theme.Ink).SceneObject;
        (pilot.Screen = screen.SceneObject).SetActive(false);
    }

    public override void Furnish(CityPlan city) => RemoteYard.AddTo(city.SiteOf(Places.Lab));
}
