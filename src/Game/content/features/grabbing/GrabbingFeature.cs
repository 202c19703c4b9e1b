namespace Game.Content;

/// <summary>Taking things up, carrying and throwing them. Melee weapons are held through it too.</summary>
public sealed class GrabbingFeature : Feature
{
    public const string Grab = "Grab Objects/Grab Object";

    static readonly PhysicsMaterial sticky =
        new() { Name = "Sticky", StaticFriction = 1, DynamicFriction = 1, FrictionCombine = PhysicsMaterial.Combine.Maximum };

    public override Carriers CarriedBy => Carriers.Everyone;

    public override void AddControls(ControlTable table) => table.Add(Grab, Key.E, inputManager.joystickButtons.Y);

    public override void AddParts(Character character)
    {
        var hands = character.Hub.mainGrabObjects = character.Add<grabObjects>();
        hands.grabObjectsEnabled = true;
        hands.usedByAI = !character.IsPlayer;
        hands.ableToGrabTags = [Tags.Box];
        hands.grabbedObjectLayer = character.Layer("Held");
        // the same button opens doors, and the mouse wheel steps through the slots: neither may cost a sword
        hands.ignoreDropMeleeWeaponIfCarried = hands.pauseCameraMouseWheelWhileObjectGrabbed = true;

        SetFinding(hands, character.IsPlayer);
        SetThrowing(hands);
        AddCarryPlaces(character, hands);
        if (character.IsPlayer) character.Add<GrabButton>().Hands = hands;
    }

    static void SetFinding(grabObjects hands, bool shown)
    {
        (hands.layer, hands.maxDistanceGrab) = (Masks.Ground, 25);
        hands.useObjectToGrabFoundShader = shown;
        hands.objectToGrabFoundShader = Shader.Find("Outlined");
        (hands.shaderOutlineWidth, hands.shaderOutlineColor) = (0.025f, Theme.Accent);
    }

    /// <summary>Forces act for one physics step: the full charge of 1400 sends anything off at 28 m/s.</summary>
    static void SetThrowing(grabObjects hands)
    {
        (hands.minTimeToIncreaseThrowForce, hands.maxThrowForce) = (350, 1400);
        hands.throwObjectsLayerToCheck = Masks.Targets;
        hands.useForceWhenObjectDropped = true;
        hands.useForceWhenObjectDroppedOnFirstPerson = hands.useForceWhenObjectDroppedOnThirdPerson = true;
        hands.forceWhenObjectDroppedOnFirstPerson = hands.forceWhenObjectDroppedOnThirdPerson = 70;
        (hands.launchedObjectsCanMakeNoise, hands.minObjectSpeedToActivateNoise) = (true, 350);
        (hands.gravityObjectsLayer, hands.highFrictionMaterial) = (Masks.Scenery, sticky);
        hands.layerForCustomGravityObject = "Gravity Objects";
    }

    static void AddCarryPlaces(Character character, grabObjects hands)
    {
        hands.placeToCarryPhysicalObjectsThirdPerson = Place("Carry Place", character.Body.Transform, new(0, 1.15f, 0.22f));
        hands.placeToCarryPhysicalObjectsFirstPerson = Place("Carry Place", character.View.pivotCameraTransform, new(0, -0.5f, 0.5f));
        hands.positionToKeepObject = Place("Keep Place", character.Bone(HumanBone.Chest), new(0, 0, -0.2f));
        hands.grabZoneTransform = Place("Grab Zone", character.Body.Transform, new(0.2f, 1.4f, 0.6f));
        hands.handInfoList =
        [
            new() { Name = "Right", IKGoal = IKGoal.RightHand, IKHint = IKHint.RightElbow },
            new() { Name = "Left", IKGoal = IKGoal.LeftHand, IKHint = IKHint.LeftElbow },
        ];

        var standIn = hands.grabbedObjectClonnedCollider = character.AddBelow<BoxCollider>("Carried Box");
        (standIn.Enabled, standIn.SceneObject.Layer) = (false, GameLayers.Held);
        hands.grabbedObjectClonnedColliderTransform = standIn.Transform;
    }

    static Transform Place(string name, Transform parent, Vector3 at)
    {
        var place = new SceneObject(name, parent).Transform;
        place.LocalPosition = at;
        return place;
    }

    public override void Wire(Character character)
    {
        var hub = character.Hub;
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
        if (hands.weaponsManager) hands.weaponsManager.grabObjectsManager = hands;
    }

    public override void Bind(Character player, Bindings controls)
    {
        var button = player.Get<GrabButton>();
        controls.Press(Grab, button, static button => button.Press());
        controls.WhileHeld(Grab, button, static button => button.Hold());
        controls.Release(Grab, button, static button => button.Release());
    }
}
