/*
 * Gives each character hands that can hold things, and the player the means to lift, gather, turn
 * and throw them. AddParts creates the components, Wire links them to the rest of the character
 * through the hub, and Bind and AddHud attach keys and widgets for the player. Others get hands
 * too, but they can themselves be lifted, which the holder announces through the remote events
 * Lifted and LetGo. Settings in SetHandling are shared with the gravity gun.
 */
namespace Game.Content;

/// <summary>Taking things up, carrying and throwing them. Melee weapons are held through it too.</summary>
public sealed class GrabbingFeature : Feature
{
    /// <summary>
    /// AddControls registers these names and Bind looks them up again, so both must use the
    /// constants.
    /// </summary>
    public const string Grab = "Grab Objects/Grab Object";
    public const string Turn = "Grab Objects/Turn Object", Farther = "Grab Objects/Hold Farther", Nearer = "Grab Objects/Hold Nearer";

    /// <summary>Forces act for one physics step: this one sends anything off at 28 m/s.</summary>
    public const float FullCharge = 1400;

    /// <summary>The remote events of one who is lifted, and let go again.</summary>
    const string Lifted = "Lifted", LetGo = "Let Go";
    /// <summary>Kilograms: a saloon, but no van.</summary>
    public const float Strength = 1500;

    /// <summary>
    /// Maximum takes the larger friction of the two surfaces, so contact with this material never
    /// has less than 1, even on ice.
    /// </summary>
    static readonly PhysicsMaterial sticky =
        new() { Name = "Sticky", StaticFriction = 1, DynamicFriction = 1, FrictionCombine = PhysicsMaterial.Combine.Maximum };

    public override Carriers CarriedBy => Carriers.Everyone;

    public override void AddControls(ControlTable table)
    {
        table.Add(Grab, Key.E, inputManager.joystickButtons.Y);
        table.Add(Turn, Key.LeftAlt);
        table.Add(Farther, Key.PageUp);
        table.Add(Nearer, Key.PageDown);
    }

    /// <summary>
    /// The order matters: the carry places include the grab zone that GrabEffects needs, and
    /// gathering and the button must exist before GrabAbilities looks for them.
    /// </summary>
    public override void AddParts(Character character)
    {
        var hands = character.Hub.mainGrabObjects = character.Add<grabObjects>();
        hands.grabObjectsEnabled = true;
        hands.usedByAI = !character.IsPlayer;
        // the button that drops things also opens doors, and the mouse wheel also steps through the slots: neither must drop a sword
        hands.ignoreDropMeleeWeaponIfCarried = hands.pauseCameraMouseWheelWhileObjectGrabbed = true;

        SetHandling(hands);
        AddCarryPlaces(character, hands);
        if (!character.IsPlayer)
        {
            // Those who are not the player stop here, so the code that follows, and the matching
            // parts of Wire, may count on a player.
            MakeLiftable(character);
            return;
        }

        SetForPlayer(hands);
        GrabEffects.AddTo(hands);
        AddGathering(character, hands);
        // Hands is set at once because GrabAbilities reads it from the button in the next call.
        character.Add<GrabButton>().Hands = hands;
        GrabAbilities.AddTo(character);
    }

    /// <summary>What is the same for the hands and the gravity gun.</summary>
    internal static void SetHandling(objectHolder holder)
    {
        // People can be lifted as well as boxes. Gathering narrows this to boxes.
        holder.ableToGrabTags = [Tags.Box, Tags.Enemy];
        holder.grabbedObjectLayer = "Held";
        holder.layer = Masks.Ground | Masks.Characters;
        holder.maxDistanceGrab = 25;
        holder.enableTransparency = false;
        holder.useRemoteEventOnObjectsFound = true;
        // The events go out under these two names, and MakeLiftable binds its answers to the same
        // constants. A name changed on one side alone would leave the victim standing.
        holder.remoteEventNameListOnGrabObject = [Lifted];
        holder.remoteEventNameListOnDropObject = [LetGo];
        holder.rotateToCameraInFreePosition = true;
        holder.rotationSpeed = 3;

        holder.minTimeToIncreaseThrowForce = 350;
        holder.maxThrowForce = FullCharge;
        holder.throwObjectsLayerToCheck = Masks.Targets;
        holder.useForceWhenObjectDropped = true;
        holder.useForceWhenObjectDroppedOnFirstPerson = holder.useForceWhenObjectDroppedOnThirdPerson = true;
        // A dropped thing gets a twentieth of FullCharge, a nudge and not a throw.
        holder.forceWhenObjectDroppedOnFirstPerson = holder.forceWhenObjectDroppedOnThirdPerson = 70;
        holder.launchedObjectsCanMakeNoise = true;
        holder.minObjectSpeedToActivateNoise = 350;
        holder.gravityObjectsLayer = Masks.Scenery;
        holder.highFrictionMaterial = sticky;
        holder.layerForCustomGravityObject = "Gravity Objects";
    }

    /// <summary>He hangs limp for as long as he is held.</summary>
    static void MakeLiftable(Character character)
    {
        var ragdoll = character.Hub.mainRagdollActivator;
        character.RemoteEvent(Lifted).Bind(ragdoll, static ragdoll =>
        {
            // He goes limp first, without a push, and then is kept from getting up. LetGo lifts
            // just that ban, so he rises by the ragdoll's own rules.
            ragdoll.pushCharacterWithoutForce();
            ragdoll.setCheckGetUpPausedState(true);
        });
        character.RemoteEvent(LetGo).Bind(ragdoll, static ragdoll => ragdoll.setCheckGetUpPausedState(false));
    }

    static void SetForPlayer(grabObjects hands)
    {
        // Strength counts only with infinite strength off.
        hands.useInfiniteStrength = false;
        hands.strengthAmount = Strength;
        // The second flag lets through the drop event that AddGathering binds below.
        hands.useObjectToGrabFoundShader = hands.useEventOnCheckIfDropObject = true;
        hands.objectToGrabFoundShader = Shader.Find("Outlined");
        hands.shaderOutlineWidth = 0.025f;
        hands.shaderOutlineColor = Theme.Accent;

        // a floating thing's distance counts from the camera, and it has to float beyond the hero
        hands.holdDistance = 1.6f;
        // Shorter than the 25 from which a thing may be grabbed.
        hands.maxDistanceHeld = 14;
        hands.useGrabbedObjectOffsetThirdPerson = true;
        hands.grabbedObjectOffsetThirdPerson = new(0.9f, 0.5f, 4);
        hands.objectCanBeRotated = hands.canUseZoomWhileGrabbed = true;
        hands.rotateSpeed = 180;
        hands.zoomSpeed = 4;
        // These bounds are for the keys Hold Nearer and Hold Farther.
        hands.minZoomDistance = 0.5f;
        hands.maxZoomDistance = 6;
    }

    /// <summary>What is gathered hovers in an arc over the hero's head; in first person, at the edges of the picture.</summary>
    static void AddGathering(Character hero, grabObjects hands)
    {
        // A second holder beside the hands, with its own list of things, but the same full charge
        // for a throw.
        var power = hero.Add<grabObjectsPowerSystem>();
        power.grabObjectsEnabled = true;
        power.grabObjectsManager = hands;
        power.mainPlayerCollider = hero.Controller.mainCollider;
        power.ableToGrabTags = [Tags.Box];
        power.layerToDetectObjects = Masks.LooseThings;
        power.layerToDamage = Masks.Targets;
        power.maxForceToLaunchObjects = FullCharge;
        power.waitTimeToDropObjects = 0.7f;
        power.mainCameraTransform = hero.View.mainCameraTransform;
        // When the hands are asked to let go of a thing, the question is passed on, so a gathered
        // thing is released too.
        hands.eventOnCheckIfDropObject.Bind(power, static (power, thing) => power.checkIfDropObject(thing));
        // A hero who goes limp can't keep things in the air.
        hero.Hub.mainRagdollActivator.eventOnEnterRagdoll.Bind(power, static power => power.dropAllObjects());

        // The arc hangs on the camera and so turns with the view, not with the body.
        var arc = Place("Gathered", hero.View.playerCameraTransform, default);
        power.carryObjectsTransform = hero.Body.Transform;
        foreach (var side in new[] { -1, -0.4f, 0.4f, 1 })
        {
            // The outer points lie lower, which makes the arc. In third person side 1 gives (1.9,
            // 2.5, 0.6) and side 0.4 gives (0.76, 3.22, 0.6).
            power.carryObjectsTransformThirdPersonList.Add(Place("Point", arc, new(side * 1.9f, 3.7f - MathF.Abs(side) * 1.2f, 0.6f)));
            // Wider, a little lower and farther forward: side 1 gives (2.2, 2.2, 2.6).
            power.carryObjectsTransformFirstPersonList.Add(Place("Point", arc, new(side * 2.2f, 3.4f - MathF.Abs(side) * 1.2f, 2.6f)));
        }
    }

    static void AddCarryPlaces(Character character, grabObjects hands)
    {
        // In third person the place follows the body, in first person the camera's pivot, so a
        // carried thing stays before the eyes when he looks up or down.
        hands.placeToCarryPhysicalObjectsThirdPerson = Place("Carry Place", character.Body.Transform, new(0, 1.15f, 0.22f));
        hands.placeToCarryPhysicalObjectsFirstPerson = Place("Carry Place", character.View.pivotCameraTransform, new(0, -0.5f, 0.5f));
        hands.positionToKeepObject = Place("Keep Place", character.Bone(HumanBone.Chest), new(0, 0, -0.2f));
        // The sparks of GrabEffects are children of this place.
        hands.grabZoneTransform = Place("Grab Zone", character.Body.Transform, new(0.2f, 1.4f, 0.6f));
        hands.handInfoList =
        [
            new() { Name = "Right", IKGoal = IKGoal.RightHand, IKHint = IKHint.RightElbow },
            new() { Name = "Left", IKGoal = IKGoal.LeftHand, IKHint = IKHint.LeftElbow },
        ];

        // A spare box on an object of its own, for the shape of what is carried. It starts
        // disabled, so empty hands collide with nothing.
        var standIn = hands.grabbedObjectClonnedCollider = character.AddBelow<BoxCollider>("Carried Box");
        standIn.Enabled = false;
        standIn.SceneObject.Layer = GameLayers.Held;
        hands.grabbedObjectClonnedColliderTransform = standIn.Transform;
    }

    /// <summary>
    /// The offset is local to the parent, so the place moves and turns with the bone, body or
    /// camera it hangs on.
    /// </summary>
    static Transform Place(string name, Transform parent, Vector3 at)
    {
        var place = new SceneObject(name, parent).Transform;
        place.LocalPosition = at;
        return place;
    }

    /// <summary>
    /// References are copied from the hub as they are at this moment, so the other systems must be
    /// there before this runs; one that comes later would not reach the hands.
    /// </summary>
    public override void Wire(Character character)
    {
        var hub = character.Hub;
        // The camera and the hands know each other: this line sets one direction,
        // playerCameraManager the other.
        var hands = character.View.grabObjectsManager = hub.mainGrabObjects;
        hands.playerControllerManager = character.Controller;
        hands.playerInput = character.Input;
        hands.playerCameraManager = character.View;
        hands.mainCamera = character.View.mainCamera;
        hands.mainCameraTransform = character.View.mainCameraTransform;
        hands.mainCollider = character.Controller.mainCollider;
        hands.powersManager = hub.mainOtherPowers;
        hands.usingDevicesManager = hub.mainUsingDevicesSystem;
        hands.weaponsManager = hub.mainPlayerWeaponsManager;
        hands.gravityManager = hub.mainGravitySystem;
        hands.IKManager = hub.mainIKSystem;
        hands.playerStatsManager = hub.mainPlayerStatsSystem;
        hands.mainGrabbedObjectMeleeAttackSystem = hub.mainGrabbedObjectMeleeAttackSystem;
        // A character may have no weapons manager, so the link back is made only if there is one.
        if (hands.weaponsManager) hands.weaponsManager.grabObjectsManager = hands;
        if (!character.IsPlayer) return;
        // From here on the components exist on the player alone; the return above keeps the
        // lookups from failing on others.
        character.Get<grabObjectsPowerSystem>().mainOtherPowers = hub.mainOtherPowers;
        ShoulderView.UseFor(character, GrabAbilities.Telekinesis);
        (character.Get<GrabButton>().Hero, character.Get<GrabButton>().Webs) = (character.Controller, character.Get<Swinger>());
    }

    public override void Bind(Character player, Bindings controls)
    {
        var button = player.Get<GrabButton>();
        // The key goes through PressForUse, which bars vehicles for a swimmer during the press.
        // The ability on the wheel calls Press directly.
        controls.Press(Grab, button, static button => button.PressForUse());
        controls.WhileHeld(Grab, button, static button => button.Hold());
        controls.Release(Grab, button, static button => button.Release());

        var hands = player.Hub.mainGrabObjects;
        // Hold reports both the press and the release, so turning ends when the key is let go.
        controls.Hold(Turn, hands, static (hands, held) => hands.inputSetRotateObjectState(held));
        controls.WhileHeld(Farther, hands, static hands => hands.inputZoomObject(zoomIn: true));
        controls.WhileHeld(Nearer, hands, static hands => hands.inputZoomObject(zoomIn: false));
        // The key is shared with the heavy attack. GiveOwnGravity answers only while a thing
        // floats, and leaves the press alone when the hands are empty or carry something.
        controls.Press("Close Combat/Heavy Attack", button, static button => button.GiveOwnGravity());
        GravityGun.Bind(player, controls);
    }

    public override void AddHud(Character player, Hud hud)
    {
        var hands = player.Hub.mainGrabObjects;
        // One bar serves both the hands and the gathering power, so a change to it shows in either
        // throw.
        hands.powerSlider = player.Get<grabObjectsPowerSystem>().slider = ChargeBar(hud, "Throw Charge");
        hands.foundObjectToGrabCursor = Widgets.Disc("Grab Cursor", hud.Canvas.Transform, 26, Theme.Accent, border: 3).SceneObject;
        hands.foundObjectToGrabCursor.SetActive(false);

        var key = hands.iconRectTransform = Interface.Rectangle("Grab Key", hud.Canvas.Transform, new(56, 40));
        key.Plate(Theme.Panel, Theme.Radius);
        hands.showGrabObjectIconEnabled = true;
        hands.grabObjectIcon = key.SceneObject;
        // The text is fixed when the screen is built, from the action name the hands hold then.
        var label = Widgets.Caption($"[{hands.grabObjectActionName}]", key, Theme.Body);
        label.RectTransform.Stretch(4, 2, 4, 2);
        // The box is 56 by 40 with margins of 4 and 2, so a long key name has to shrink into 48 by
        // 36.
        label.Shrinks = true;
        key.SceneObject.SetActive(false);
        // The sign gets the brawl view here because AddWeightPanel knows only the hands and the
        // screen.
        AddWeightPanel(hands, hud).Fight = player.Get<BrawlView>();
        GravityGun.AddHud(player, hud);
    }

    static WeightSign AddWeightPanel(grabObjects hands, Hud hud)
    {
        var panel = Interface.Rectangle("Weight", hud.Canvas.Transform).Pin(Widgets.Middle, new(100, 0), new(120, 40));
        panel.Plate(Theme.Panel, Theme.Radius);
        hands.showCurrentObjectWeight = true;
        hands.weightPanel = panel.SceneObject;
        // Empty at first; the hands write the weight and pick between the two colours set below.
        hands.currentObjectWeightText = Widgets.Caption("", panel, Theme.Body);
        hands.regularWeightTextColor = Theme.Ink;
        hands.tooHeavyWeightTextColor = Theme.Danger;
        panel.SceneObject.SetActive(false);
        return panel.SceneObject.AddComponent<WeightSign>();
    }

    /// <summary>A little below the middle of the screen; hidden at first.</summary>
    internal static Slider ChargeBar(Hud hud, string name)
    {
        var bar = Widgets.Bar(name, hud.Canvas.Transform, GravityFeature.Violet);
        ((RectTransform)bar.Transform).Pin(Widgets.Middle, new(0, -90), new(150, 10));
        // Hidden after it is pinned; the slider is returned so that the caller can hand it to
        // whatever charges.
        bar.SceneObject.SetActive(false);
        return bar;
    }

    public override void Furnish(CityPlan city)
    {
        LoadingBay.AddTo(city.SiteOf(Places.Lab));
        // Three crates stand in one row at the corner site, with gaps of 0.8 and 1.1 between their
        // centres.
        foreach (var x in new[] { -18.5f, -17.7f, -16.6f }) Loads.Crate(city.SiteOf(Places.Corner), new(x, 0, -6.2f));
    }
}
