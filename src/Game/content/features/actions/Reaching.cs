/*
 * Adds the IK system to a character and builds the marks and helper components that steer its
 * hands, spine, feet and head. AddTo is the way in: it creates the IK system first, because the
 * helpers fill it or point back to it, and then calls them in an order that matters. Everybody
 * gets mount points, a power arm, a bend and a gaze. The player also gets floating feet and hands
 * that touch walls, while other characters get a zone that draws the hero's eyes.
 */
using static Engine.HumanBone;

namespace Game.Content;

/// <summary>What is laid over a character's animation: hands that reach, a back that bends to aim, a head that looks.</summary>
public static class Reaching
{
    /// <summary>
    /// The hub must already hold the ragdoll activator, and the character its controller, animator
    /// and view, as they are read here without a check.
    /// </summary>
    public static void AddTo(Character character)
    {
        // Hub, controller and ragdoll activator all refer to this one instance, so replacing it
        // means changing all three.
        var ik = character.Hub.mainIKSystem = character.Controller.IKSystemManager = character.Add<IKSystem>();
        character.Hub.mainRagdollActivator.IKSystemManager = ik;
        ik.animator = character.Animator;
        ik.playerControllerManager = character.Controller;
        ik.IKBodyCOM = character.Hub.mainRagdollActivator.playerCOM;
        ik.IKSpeed = 6;
        ik.layer = Masks.Ground;
        ik.settings = new() { weight = 1, bodyWeight = 0.3f, headWeight = 0.8f, clampWeight = 0.6f };

        AddMountPoints(character, ik);
        AddPowerArm(character, ik);
        AddBend(character);
        if (character.IsPlayer) AddFloating(ik);
        // Must follow AddBend: for the player, AddGaze fetches the bend component and borrows its
        // aim point.
        ik.headTrackIKComponent = character.Hub.mainHeadTrack = AddGaze(character, ik);
        if (character.IsPlayer) ik.handsOnSurfaceIKComponent = AddWallHands(character, ik);
        if (!character.IsPlayer) DrawLooks(character.Body, character.Bone(Head));
    }

    /// <summary>
    /// Each call of the local Add makes a mark and lists it with a bone and a second choice of
    /// bone. The hand and lower arm marks are also given to the IK system, so both systems share
    /// the same transforms.
    /// </summary>
    static void AddMountPoints(Character character, IKSystem ik)
    {
        var mounts = character.Hub.mainBodyMountPointsSystem = character.Add<bodyMountPointsSystem>();
        Add("Head", Head, Neck);
        Add("Chest", UpperChest, Chest);
        // Back uses the same bones as Chest and differs by its offset, 0.14 behind.
        Add("Back", UpperChest, Chest, new(0, 0, -0.14f));
        Add("Hips", Hips, Hips);
        ik.rightHandMountPoint = Add("Right Hand", RightHand, RightLowerArm);
        ik.leftHandMountPoint = Add("Left Hand", LeftHand, LeftLowerArm);
        ik.rightLowerArmMountPoint = Add("Right Lower Arm", RightLowerArm, RightUpperArm);
        ik.leftLowerArmMountPoint = Add("Left Lower Arm", LeftLowerArm, LeftUpperArm);

        Transform Add(string name, HumanBone bone, HumanBone otherwise, Vector3 offset = default)
        {
            // The mark starts under the body's own transform, not under the bone; the entry names
            // the bone it belongs to.
            var point = Marks.Put(name + " Mount", character.Body.Transform, offset);
            mounts.bodyMountPointInfoList.Add(new()
            {
                Name = name,
                boneToAttach = bone,
                alternativeBoneToAttach = otherwise,
                objectPointInfoList = [new() { objectTransform = point, setPreviousLocalValues = true }]
            });
            return point;
        }
    }

    /// <summary>An arm stretched ahead with the palm to the front. The frame is tipped so that its y, the reach, points forward.</summary>
    static void AddPowerArm(Character character, IKSystem ik)
    {
        // With the 90 degree tip, a child's y runs forward and its z runs down, in the chest
        // bone's axes. The right elbow goal at (0.45, 0.2, 0.35) therefore lies 0.45 to the side,
        // 0.2 ahead and 0.35 below the frame.
        var frame = Marks.Put("Power Arm", character.Bone(UpperChest), new(0, 0.12f, 0), new(90, 0, 0));
        // Added to the frame's 90 this leaves -75 degrees about x, so a goal's z points almost
        // straight up, leaning 15 degrees forward, and its y points back.
        var palmAhead = new Vector3(-165, 0, 0);
        ik.rightHandIKPos = Marks.Put("Right Hand Goal", frame, new(0.14f, 0.5f, 0), palmAhead);
        ik.leftHandIKPos = Marks.Put("Left Hand Goal", frame, new(-0.14f, 0.5f, 0), palmAhead);
        ik.rightElbowIKPos = Marks.Put("Right Elbow Goal", frame, new(0.45f, 0.2f, 0.35f));
        ik.leftElbowIKPos = Marks.Put("Left Elbow Goal", frame, new(-0.45f, 0.2f, 0.35f));
        ik.currentHandIKPos = Marks.Put("Hand Goal", frame, default);
        ik.currentElbowIKPos = Marks.Put("Elbow Goal", frame, default);
        // Called once the goals for both sides and the two current ones exist.
        ik.changeArmSide(true);
    }

    /// <summary>Without weight the body leans into its way, and the feet trail behind.</summary>
    static void AddFloating(IKSystem ik)
    {
        // Both modes get equal settings but separate entries. Foot runs anew for each, so four
        // foot marks end up under IKBodyCOM, which AddTo must have set by then.
        foreach (var name in new[] { "Zero Gravity Mode", "Free Floating Mode" })
            ik.IKBodyInfoStateList.Add(new()
            {
                Name = name,
                IKBodyCOMRotationAmountX = -15,
                extraVerticalPositionAtStart = 0,
                extraVerticalPositionAtStartMultiplier = 0.1f,
                IKBodyInfoList = [Foot(IKGoal.LeftFoot, -1), Foot(IKGoal.RightFoot, 1)]
            });

        // The side is -1 for left and 1 for right and mirrors the mark: x becomes -0.13 or 0.13,
        // at 0.8 below the centre of mass. It also sets useSin for the right foot alone, so the
        // two feet don't share that setting.
        IKSystem.IKBodyInfo Foot(IKGoal goal, int side) => new()
        {
            Name = goal.ToString(),
            IKGoal = goal,
            targetToFollow = Marks.Put("Floating Foot", ik.IKBodyCOM, new(side * 0.13f, -0.8f, -0.06f), new(40, 0, 0)),
            useSin = side > 0,
            weightLerpSpeed = 2,
            limbsMovementSpeed = 3,
            limbMovementAmount = 0.05f,
            limbVerticalMovementSpeed = 1.5f,
            minClampPosition = new(-0.1f, -0.25f),
            maxClampPosition = new(0.1f, 0.15f)
        };
    }

    static void AddBend(Character character)
    {
        var bend = character.Add<upperBodyRotationSystem>();
        bend.playerControllerManager = character.Controller;
        // A child of the camera, 30 units ahead of it, so it swings with the view without any code
        // to move it. The player's gaze follows the same point.
        bend.objectToFollow = Marks.Put("Aim Point", character.View.mainCameraTransform, new(0, 0, 30));
        bend.weaponRotationPointToFollow = character.View.pivotCameraTransform;
        bend.horizontalThresholdAngleDifference = bend.verticalThresholdAngleDifference = 0;
        bend.horizontalResponsiveness = bend.verticalResponsiveness = bend.upperBodyRotationSpeed = 25;
        bend.maxBendingAngle = 70;
    }

    /// <summary>
    /// Anyone but the player leaves half way, without a camera target, so the camera settings below
    /// the return belong to the hero alone.
    /// </summary>
    static headTrack AddGaze(Character character, IKSystem ik)
    {
        var gaze = character.Add<headTrack>();
        gaze.animator = character.Animator;
        gaze.playerControllerManager = character.Controller;
        gaze.playerCameraManager = character.View;
        gaze.IKManager = ik;
        gaze.obstacleLayer = Masks.Scenery;
        gaze.rangeAngleX = gaze.rangeAngleY = gaze.cameraRangeAngleX = gaze.cameraRangeAngleY = new(-80, 80);
        gaze.bodyWeight = 0.15f;
        gaze.rotationSpeed = 6;
        gaze.weightChangeSpeed = 4;
        if (!character.IsPlayer) return gaze;

        // with nobody about, the hero's head goes a little with the player's view
        gaze.lookInCameraDirection = true;
        gaze.cameraTargetToLook = character.Get<upperBodyRotationSystem>().objectToFollow;
        gaze.cameraHeadWeight = 0.5f;
        gaze.cameraBodyWeight = 0.1f;
        return gaze;
    }

    /// <summary>Makes a passing hero look at somebody, or at something.</summary>
    public static headTrackTarget DrawLooks(SceneObject owner, Transform point, float distance = 5)
    {
        // The zone sits on its own child object, so its layer, collider and body leave the owner's
        // untouched. It is centred on the owner's origin, while the point to look at may be
        // elsewhere, such as the head.
        var zone = new SceneObject("Draws Looks", owner.Transform) { Layer = Layers.IgnoreRaycast };
        var trigger = zone.AddComponent<SphereCollider>();
        trigger.IsTrigger = true;
        trigger.Radius = distance;
        trigger.Notices = Masks.Characters;
        // without a body of its own, the trigger would count as a part of its owner's
        zone.AddComponent<Body>().IsKinematic = true;

        var target = zone.AddComponent<headTrackTarget>();
        target.targetToLook = point;
        // Equal to the trigger's radius, so change both together; a larger value here would gain
        // nothing, since the trigger would not yet have noticed the hero.
        target.minDistanceToLook = distance;
        target.visibilityTypes = headTrackTarget.targetVisibilityTypes.Raycast;
        // The trigger's mask lets in characters in general; this tag narrows them to the hero.
        target.tagsToLocate.Add(Tags.Player);
        return target;
    }

    static handsOnSurfaceIKSystem AddWallHands(Character character, IKSystem ik)
    {
        var hands = character.Add<handsOnSurfaceIKSystem>();
        hands.animator = character.Animator;
        hands.IKManager = ik;
        hands.playerControllerManager = character.Controller;
        hands.playerTransform = character.Body.Transform;
        hands.layerToAdjustHandsToSurfaces = Masks.Scenery;
        hands.waitTimeAfterGroundToCheckSurface = hands.waitTimeAfterCrouchToCheckSurface = 0.6f;
        hands.movementSpeedLerpSpeed = 10;
        // HandsOffAtARun covers fighting instead: it pauses the hands while combatPlaying is set
        // and for 0.35 seconds afterwards.
        hands.closeCombatKeepsHandsBusy = false;
        var calm = character.Add<HandsOffAtARun>();
        calm.Hands = hands;
        calm.Hub = character.Hub;

        // Hung from the body's transform and not from the bones, so the arms' animation doesn't
        // move the points from which walls are felt.
        var feelers = Marks.Put("Wall Hands", character.Body.Transform, default);
        foreach (var side in new[] { -1, 1 })
        {
            // The yaw turns each mark outwards, -58 degrees on the left and 58 on the right. Along
            // its z, the 0.52 of the ray comes to about 0.44 sideways and 0.28 ahead, so it ends
            // some 0.61 from the body's middle.
            var shoulder = Marks.Put("Shoulder", feelers, new(side * 0.17f, 1.33f, 0.05f), new(4, side * 58, 0));
            hands.handsToSurfaceInfoList.Add(new()
            {
                Name = side > 0 ? "Right" : "Left",
                isRightHand = side > 0,
                IKGoal = side > 0 ? IKGoal.RightHand : IKGoal.LeftHand,
                IKHint = side > 0 ? IKHint.RightElbow : IKHint.LeftElbow,
                raycastTransform = shoulder,
                raycastTransformList = [new() { raycastTransform = shoulder, rayCastDistance = 0.52f }],
                handSurfaceOffset = -0.04f,
                movementSpeed = 9,
                walkingMovementSpeed = 45,
                rotationSpeed = 14,
                noSurfaceHandPosition = Marks.Put("Resting Hand", feelers, new(side * 0.27f, 0.92f, 0.1f)),
                noSurfaceElbowPosition = Marks.Put("Resting Elbow", feelers, new(side * 0.3f, 1.1f, -0.2f))
            });
        }
        return hands;
    }
}
