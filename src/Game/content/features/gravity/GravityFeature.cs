namespace Game.Content;

/// <summary>Which way is down for a character, and the hero's power to choose it.</summary>
public sealed class GravityFeature : Feature
{
    public const string NormalGravity = "Gravity/Normal Gravity", Tumble = "Remove Gravity";

    /// <summary>The colour of all that has to do with gravity.</summary>
    public static readonly Color Violet = Color.Hex(0x9B6BFF);

    public override Carriers CarriedBy => Carriers.Everyone;

    public override void AddControls(ControlTable table) => table.Add(NormalGravity, Key.Q, inputManager.joystickButtons.B);

    public override void AddParts(Character character)
    {
        var gravity = character.Hub.mainGravitySystem = character.Add<gravitySystem>();
        gravity.layer = Masks.Scenery;
        gravity.usedByAI = !character.IsPlayer;
        // falling has its own looks under regular gravity
        gravity.shakeCameraOnHighFallSpeed = false;
        // about his feet, a turn would swing him through the floor
        gravity.gravityCenter = character.Hub.mainRagdollActivator.playerCOM;
        AddTumble(character);
        if (!character.IsPlayer) return;

        SetPower(character, gravity);
        AddProbes(character, gravity);
        SetFloating(character, gravity);
        AddWallWalk(character);
        character.Add<Grounding>().Gravity = gravity;
        GravityAbilities.AddTo(character);
    }

    static void AddTumble(Character character)
    {
        var tumble = character.Add<removeGravityFromCharacterSystem>();
        tumble.mainRagdollActivator = character.Hub.mainRagdollActivator;
        tumble.removeGravityDuration = 3;
        tumble.extraGravityForce = 2.5f;
        tumble.extraTorqueForce = 25;
        tumble.torqueForceMode = ForceMode.VelocityChange;
        tumble.pauseExtraForceAfterDelay = true;
        tumble.pauseExtraForceDelay = 0.9f;
        tumble.pauseExtraForceSpeed = 0.1f;
        character.RemoteEvent(Tumble).Bind(tumble, static tumble => tumble.activateRemoveGravity());
    }

    static void SetPower(Character hero, gravitySystem gravity)
    {
        gravity.gravityPowerEnabled = gravity.gravityPowerInputEnabled = gravity.liftToSearchEnabled = true;
        gravity.searchSurfaceSpeed = 2.2f;
        gravity.accelerateSpeed = 16;
        gravity.highGravityMultiplier = 4;
        gravity.hoverSpeed = 3;
        gravity.hoverAmount = 0.1f;
        gravity.hoverSmooth = 0.25f;
        gravity.changeModelColor = true;
        gravity.powerColor = Color.Lerp(Violet, Color.White, 0.45f);

        var ball = gravity.gravityCenterCollider = gravity.gravityCenter.SceneObject.AddComponent<SphereCollider>();
        ball.Radius = 0.55f;
        ball.Enabled = false;
        ball.Material = hero.Controller.zeroFrictionMaterial;
        ball.SceneObject.Layer = GameLayers.Characters;

        gravity.arrow = new SceneObject("Gravity Arrow", hero.Body.Transform);
        gravity.arrow.Transform.LocalPosition = new(0.55f, 1.75f, 0);
        Figures.Show("Arrow", gravity.arrow.Transform, GravityZones.Arrow, new(Violet, "Unlit")).Transform
            .SetLocalPositionAndRotation(default, Quaternion.Euler(180, 0, 0));
        gravity.arrow.Transform.LocalScale = new(0.25f);
        gravity.arrow.SetActive(false);
    }

    /// <summary>One feels for a wall ahead, the other reaches back under the feet for what lies round an edge.</summary>
    static void AddProbes(Character hero, gravitySystem gravity)
    {
        var probes = gravity.gravityAdherenceRaycastParent = new SceneObject("Surface Probes", hero.Body.Transform).Transform;
        gravity.surfaceInFrontRaycastTransform = new Placement(0, 0.3f, 0).Mark("Ahead", probes);
        gravity.surfaceBelowRaycastTransform = new Placement(0, -0.25f, 0.6f, pitch: 20, yaw: 180).Mark("Round The Edge", probes);
        gravity.checkSurfaceBelowLedge = true;
        gravity.circumnavigateRotationSpeed = 14;
    }

    static void SetFloating(Character hero, gravitySystem gravity)
    {
        gravity.canResetRotationOnZeroGravityMode = gravity.canAdjustToForwardSurface = gravity.canActivateFreeFloatingMode = true;
        gravity.resetRotationZeroGravitySpeed = 2;
        gravity.adjustToForwardSurfaceSpeed = 5;
        gravity.maxDistanceToAdjust = 15;
        gravity.forwardSurfaceRayPosition = hero.View.pivotCameraTransform;
        // the limbs of a body that fell without gravity get their weight back at the next fall
        hero.Hub.mainRagdollActivator.overrideUseGraviytOnRagdollActive = true;

        var body = hero.Controller;
        body.pushPlayerWhenZeroGravityModeIsEnabled = body.pauseCheckOnGroundStateZG = true;
        // as gravity goes he is pushed off the ground with the force of a jump, which must die away before he hits the ceiling
        body.zeroGravityControlSpeed = 5;
        body.zeroGravityMovementSpeed = 3;
    }

    static void AddWallWalk(Character hero)
    {
        var walk = hero.Hub.mainGravityWallRunSystem = hero.Add<gravityWallRunSystem>();
        walk.layer = Masks.Scenery;
        walk.wallWalkRotationSpeed = 5;
        walk.animSpeedMultiplierOnWallRun = 1.15f;
        walk.avoidRigidbodiesOnRaycastEnabled = true;
        walk.mainPlayerController = hero.Controller;
        walk.mainGravitySystem = hero.Hub.mainGravitySystem;
        walk.mainRagdollActivator = hero.Hub.mainRagdollActivator;
        walk.playerTransform = hero.Body.Transform;

        foreach (var bone in new[] { HumanBone.LeftHand, HumanBone.RightHand, HumanBone.LeftFoot, HumanBone.RightFoot })
        {
            var trail = ShotEffects.Trail(new("Run Power Trail", hero.Bone(bone)), Violet.WithAlpha(0.6f), width: 0.08f, seconds: 1);
            trail.Enabled = false;
            walk.trails.Add(trail);
        }
    }

    public override void Wire(Character character)
    {
        var (hub, view) = (character.Hub, character.View);
        var gravity = hub.mainGravitySystem;
        character.Controller.gravityManager = view.gravityManager = hub.mainRagdollActivator.gravityManager = gravity;

        gravity.playerControllerManager = character.Controller;
        gravity.playerInput = character.Input;
        gravity.mainRigidbody = character.Controller.mainRigidbody;
        gravity.playerCollider = character.Controller.mainCollider;
        gravity.playerCameraManager = view;
        gravity.playerCameraTransform = view.playerCameraTransform;
        gravity.pivotCameraTransform = view.pivotCameraTransform;
        gravity.mainCameraTransform = view.mainCameraTransform;
        gravity.powers = hub.mainOtherPowers;
        gravity.weaponsManager = hub.mainPlayerWeaponsManager;
        gravity.grabObjectsManager = hub.mainGrabObjects;
    }

    public override void Bind(Character player, Bindings controls)
    {
        var gravity = player.Hub.mainGravitySystem;
        controls.Press(NormalGravity, player.Get<Grounding>(), static grounding => grounding.StandUp());
        controls.Hold("Movement/Run", gravity, static (gravity, held) => gravity.inputChangeGravitySpeed(held));
        controls.Press("Movement/Jump", gravity, static gravity => gravity.inputAdjustToSurfaceOnZeroGravity());
        controls.Press("Movement/Jump", gravity, static gravity => gravity.disableGravityPowerIfOnAir());
    }

    public override void AddHud(Character player, Hud hud)
    {
        var cursor = player.Hub.mainGravitySystem.cursor = Widgets.Disc("Gravity Cursor", hud.Canvas.Transform, 44, Violet, 4).SceneObject;
        cursor.SetActive(false);
    }

    public override void Furnish(CityPlan city)
    {
        GravityZones.AddTo(city.SiteOf(Places.Lab));
        GravityZones.AddCeilingRoad(new("Ceiling Road", new(-24.5f, 0, -10), city.SiteOf(Places.Garage).Root));
    }
}
