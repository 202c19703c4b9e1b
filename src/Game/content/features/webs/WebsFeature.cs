using Game.City;

namespace Game.Content;

/// <summary>The hero's web: to swing on, to be pulled along by, and to throw over an enemy.</summary>
public sealed class WebsFeature : Feature
{
    const string View = "Swinging";

    public override void AddClips() => WebMoves.AddClips();
    public override void AddStates(HumanController animator) => WebMoves.AddStates(animator);

    public override void AddParts(Character character)
    {
        var swinger = character.Add<Swinger>();
        swinger.Hero = character.Controller;
        swinger.Hook = AddSwingHook(character);
        swinger.Zip = AddZipHook(character);
        swinger.Aim = new SceneObject("Web Aim", character.Root.Transform).Transform;
        swinger.Zip.eventOnGrapplingHookDeactivate.Bind(swinger, static swinger => swinger.Arrive());
        swinger.Hook.eventOnGrapplingHookDeactivate.Bind(swinger, static swinger => swinger.FlyOn());

        // the body leans before the ropes look for its hand
        var look = swinger.Look = character.Add<SwingLook>();
        look.Swinger = swinger;
        look.Centre = character.Hub.mainRagdollActivator.playerCOM;
        (look.LeftHand, look.RightHand) = (character.Bone(HumanBone.LeftHand), character.Bone(HumanBone.RightHand));
        look.Voice = WebSounds.AddVoice(character);
        look.Wind = WebSounds.AddWind(character);
        look.Rope = Ropes.Add(character, swinger.Hook);
        Ropes.Add(character, swinger.Zip);

        var thrower = character.Add<NetThrower>();
        thrower.Hero = character.Controller;
        thrower.Hand = look.RightHand;
        thrower.Voice = look.Voice;

        character.Ability(Abilities.Web, Glyphs.Web, "Hold to swing, let go to fly on.")
            .OnHold(swinger, static (swinger, held) => swinger.Hold(held));
        character.Ability(Abilities.WebNet, Glyphs.Net, "Nets the enemy you look at.").Resting(5)
            .OnPress(thrower, static thrower => thrower.Throw());
        var zip = character.Ability(Abilities.WebZip, Glyphs.Zip, "Hold to be pulled to a wall or a mark, or to fetch a thing.")
            .OnHold(swinger, static (swinger, held) => swinger.HoldZip(held));
        AddTargets(character, zip, swinger.Zip);
        AddView(character.View);
    }

    public override void Wire(Character character)
    {
        var swinger = character.Get<Swinger>();
        ShoulderView.UseFor(character, Abilities.WebNet, Abilities.WebZip);
        swinger.Abilities = character.Hub.mainPlayerAbilitiesSystem;
        swinger.Hook.mainGravitySystem = swinger.Zip.mainGravitySystem = character.Hub.mainGravitySystem;
        character.Hub.mainGrapplingHookTargetsSystem.mainPlayerTeleportSystem = character.Get<playerTeleportSystem>();
    }

    public override void Bind(Character player, Bindings controls)
    {
        var swinger = player.Get<Swinger>();
        controls.Press("Movement/Jump", swinger, static swinger => swinger.Jump());
        controls.Hold("Movement/Run", swinger.Hook, static (hook, held) => hook.inputSetManualPullActiveState(held));
        controls.Hold("Movement/Run", swinger.Zip, static (hook, held) => hook.inputIncreaseOrDecreaseMovementSpeed(held));
    }

    public override void AddHud(Character player, Hud hud)
    {
        var targets = player.Hub.mainGrapplingHookTargetsSystem;
        var marks = targets.grapplingHookTargetIconsParent = Overhead.Group(player, "Web Targets");
        var mark = Widgets.Disc("Web Target", marks, 54, Theme.Accent, border: 5);
        Widgets.Disc("Dot", mark.Transform, 12, Theme.Ink);
        targets.grapplingHookTargetIcon = mark.SceneObject;
        mark.SceneObject.SetActive(false);
    }

    public override void Furnish(CityPlan city) => WebPlaces.Furnish(city);

    // ---- the two hooks

    static grapplingHookSystem AddHook(Character character, string name)
    {
        var hook = character.AddBelow<grapplingHookSystem>(name);
        hook.grapplingHookTipTransform = new SceneObject("Web Tip", hook.Transform).Transform;
        hook.mainPlayerController = character.Controller;
        hook.playerControllerTransform = character.Body.Transform;
        hook.mainRigidbody = character.Controller.mainRigidbody;
        hook.mainAnimator = character.Animator;
        hook.mainPlayerCamera = character.View;
        hook.mainCameraTransform = character.View.mainCameraTransform;
        hook.mainRemoteEventSystem = character.Hub.mainRemoteEventSystem;
        hook.useEventsOnGrapplingHook = hook.setAnimatorState = hook.applySpeedOnHookStop = hook.changeFovOnHookActive = true;
        hook.changeFovSpeed = 30;
        return hook;
    }

    static grapplingHookSystem AddSwingHook(Character character)
    {
        var hook = AddHook(character, "Swing Hook");
        hook.useSwingForcesActive = hook.keepSpeedOnSwingStart = true;
        hook.layerToCheckSurfaces = Masks.Scenery;
        hook.attractObjectsEnabled = false;
        hook.gravityForceDown = Swinger.Gravity * 0.02f;
        hook.MaxSpeedAlongOneDimension = 24;
        hook.AirAccelCoeff = 0.55f;
        hook.AirDecelCoeff = 0.55f;
        hook.AirControlPrecision = 45;
        hook.SideAccelHold = hook.SideAccelPull = 0;
        hook.HookPullForce = 22;
        hook.DampingCoeff = 0;
        hook.durationAutoPullOnThrowHook = 0.2f;
        hook.maxSwingSpeedClamp = 0.72f;
        hook.raycastDistanceToCheckBelowPlayer = 3;
        hook.minDistanceToHookPointOnSwing = 3;
        hook.extraForceOnHookStopMultiplier = 1;
        hook.jumpOnSwingForceAmount = new(0, 7, 3);

        hook.changeCameraStateOnThirdPerson = hook.keepCameraStateActiveWhileOnAir = true;
        hook.cameraStateNameOnGrapplingHookActivate = character.CameraState(View);
        hook.regulaFov = hook.increaseSpeedFov = 82;
        hook.hookStartActionName = hook.hookEndActionName = character.AnimatorState(WebMoves.SwingRight);
        return hook;
    }

    static grapplingHookSystem AddZipHook(Character character)
    {
        var hook = AddHook(character, "Zip Hook");
        hook.layerToCheckSurfaces = Masks.Ground;
        hook.maxRaycastDistance = WebPlaces.ZipReach + 10;
        hook.regularMovementSpeed = 26;
        hook.increasedMovementSpeed = 36;
        hook.airControlAmount = 9;
        hook.minDistanceToAttract = 1.4f;
        hook.timeToStopHookIfStuck = 0.4f;
        hook.ignoreBackWardsMovementOnHook = true;
        hook.rotatePlayerTowardTargetDirection = true;
        hook.rotatePlayerSpeed = 24;
        hook.applySpeedOnHookStop = false;
        hook.regularAttractionForce = 18;
        hook.increasedAttractionForce = 26;
        hook.minDistanceToStopAttractObject = 2.2f;
        hook.addUpForceForAttraction = true;
        hook.upForceForAttraction = 5;
        hook.addUpForceForAttractionDuration = 0.25f;
        hook.regulaFov = 74;
        hook.increaseSpeedFov = 82;
        (hook.hookStartActionName, hook.hookEndActionName) = (character.AnimatorState(WebMoves.Zip), character.AnimatorState("Airborne"));
        return hook;
    }

    /// <summary>The marks are shown only while they are of use.</summary>
    static void AddTargets(Character character, customAbilitySystem zip, grapplingHookSystem hook)
    {
        var targets = character.Hub.mainGrapplingHookTargetsSystem = character.Add<grapplingHookTargetsSystem>();
        targets.grapplingHookSystemList.Add(hook);
        targets.mainPlayerCamera = character.View;
        targets.layerForThirdPerson = Masks.Scenery;
        targets.layerForFirstPerson = Masks.Scenery;
        targets.checkObstaclesToGrapplingHookTargets = targets.showGrapplingHookTargetsPaused = true;
        var swinger = character.Get<Swinger>();
        swinger.Targets = targets;
        swinger.ZipAbility = zip;
    }

    /// <summary>Farther back, wider, and level with the horizon.</summary>
    static void AddView(playerCamera rig) => rig.playerCameraStates.Add(new(rig.playerCameraStates[0])
    {
        Name = View, pivotPositionOffset = new(0, 1.5f, 0), camPositionOffset = new(0, 0, -3.4f), initialFovValue = 74, maxFovValue = 82,
        fovTransitionSpeed = 30,
    });
}
