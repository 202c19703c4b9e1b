namespace Game.Content;

// The gun as its owner sees it.
sealed partial class GunMaker
{
    void AddFirstPerson()
    {
        var view = poses.firstPersonWeaponInfo;
        var group = SetSeenPoses(view, gun.Stance, right: true, GunPresets.FirstPerson);
        Placement aimed = new Vector3(0, 0, gun.Stance.EyeRelief) - model.Sight;
        view.aimPosition = aimed.Mark("Aim", group);
        view.aimRecoilPosition = Kicked(aimed, share: 0.45f).Mark("Aim Kicked", group);
        poses.canAimInFirstPerson = true;
        poses.aimFovValue = gun.Zoom;
        poses.aimFovSpeed = 160;
        poses.useLowerRotationSpeedAimed = true;
        (poses.horizontalRotationSpeedAimedInFirstPerson, poses.verticalRotationSpeedAimedInFirstPerson) = (1.8f, 1.5f);

        view.drawWeaponMovementSpeed = 1.1f;
        view.aimMovementSpeed = 7;
        view.checkSurfaceCollision = view.useRunPosition = view.hideCursorOnRun = view.useJumpPositions = view.useCrouchPosition = true;
        view.collisionMovementSpeed = 6;
        view.runMovementSpeed = 5;
        view.jumpStartMovementSpeed = 5;
        view.jumpEndtMovementSpeed = 10;
        view.resetJumpMovementSped = 5;
        view.delayAtJumpEnd = 0.03f;
        SetRecoilAndBlow(view);
        view.meleeAttackStartMovementSpeed = 8;
        view.meleeAttackEndDelay = 0.08f;
        view.meleeAttackEndMovementSpeed = 3.5f;
        SetSway();
        AddArms(view);
        if (model.IsPumped) PumpGunMoves.AddTo(poses, handling);
    }

    Transform SetSeenPoses(weaponPoses set, GunStance stance, bool right, string name)
    {
        var group = AddMarkers(name, GunPresets.Seen(stance));
        Transform Mark(string pose, Placement spot) => spot.OnSide(right).Mark(pose, group);
        var (carried, crouched) = (stance.Seen, GunPresets.Crouched(stance));

        set.keepPosition = group.FindChild("Away");
        set.walkPosition = group.FindChild("Carry");
        set.walkRecoilPosition = Mark("Kicked", Kicked(carried));
        set.crouchPosition = group.FindChild("Crouch");
        set.crouchRecoilPosition = Mark("Crouch Kicked", Kicked(crouched));
        set.runPosition = group.FindChild("Run");
        set.jumpStartPosition = group.FindChild("Jump");
        set.jumpEndPosition = group.FindChild("Land");
        set.meleeAttackPosition = group.FindChild("Strike");
        set.editAttachmentPosition = Mark("Shown", new(0.16f, -0.1f, 0.3f + model.Muzzle.Z / 2, yaw: -75));
        set.surfaceCollisionPosition = set.lowerWeaponPosition = group.FindChild("Blocked");
        set.surfaceCollisionRayPosition = group.FindChild("Feeler");
        set.collisionRayDistance = carried.Place.Z + model.Muzzle.Z * 0.7f;

        var held = stance.SeenReloading;
        Placement[] reload = [carried, held, held.Moved(0, -0.012f, 0), held, held.Moved(0, 0.012f, 0, pitch: -4), carried];
        set.reloadSpline = Way("Reload", group, Array.ConvertAll(reload, spot => spot.OnSide(right)));
        set.useReloadMovement = true;
        set.reloadDuration = firing.weaponSettings.reloadTimeFirstPerson * 0.92f;
        return group;
    }

    void AddArms(IKWeaponInfo view)
    {
        var arms = poses.firstPersonArms = new SceneObject("Arms", handling.Handled);
        OwnArms.AddTo(model.MainHand.Mark("Main Hand", arms.Transform), character.Look, right: true, gun.Stance.Seen.Then(model.MainHand));
        handling.OwnOffHand = view.leftHandParent = model.OffHand.Mark("Off Hand", arms.Transform);
        view.leftHandMesh = OwnArms.AddTo(handling.OwnOffHand, character.Look, right: false, gun.Stance.Seen.Then(model.OffHand));
        view.leftHandEditPosition = new Placement(0, 0.7f, -0.3f).Mark("Off Hand Aside", handling.OwnOffHand);

        var notOnPickups = firing.weaponSettings.weaponMesh.AddComponent<weaponPartstToRemoveOnPickupCreation>().objectListToRemove;
        notOnPickups.Add(arms);
        var oneHanded = gun.Stance.OneHanded;
        if (oneHanded)
        {
            foreach (var right in new[] { true, false })
            {
                var hand = model.MainHand.OnSide(right).Mark("Hand Of Pair", handling.Handled);
                OwnArms.AddTo(hand, character.Look, right, oneHanded.Seen.Then(model.MainHand).OnSide(right));
                SetSeenPoses(view.getHandInfo(right), oneHanded, right, GunPresets.SeenHalfOfPair(right));
                notOnPickups.Add(view.getHandInfo(right).firstPersonHandMesh = hand.SceneObject);
            }
        }
        foreach (var part in notOnPickups) part.SetActive(false);
    }

    void SetSway()
    {
        poses.firstPersonSwayInfo = Sway(stepsPerSecond: 2.2f, bob: 0.009f);
        poses.runFirstPersonSwayInfo = Sway(stepsPerSecond: 3, bob: 0.026f);
        poses.useWeaponIdle = true;
        poses.timeToActiveWeaponIdle = 1.5f;
        poses.idleSpeed = new(0.8f, 1.6f, 1);
        poses.idlePositionAmount = new(0.0005f, 0.0008f, 0);
        poses.idleRotationAmount = new(0.1f);

        static weaponSwayInfo Sway(float stepsPerSecond, float bob) => new()
        {
            useSway = true, usePositionSway = true, useRotationSway = true, useBobPosition = true, useBobRotation = true,
            swayPositionSmooth = 8, resetSwayPositionSmooth = 6, swayRotationSmooth = 8, resetSwayRotationSmooth = 6,
            swayPositionVertical = 0.015f, swayPositionHorizontal = 0.012f, swayRotationVertical = 2, swayRotationHorizontal = -4,
            bobPositionSpeed = new Vector3(0.5f, 1, 0.5f) * (stepsPerSecond * MathF.Tau), bobPositionAmount = new(bob, bob, 0),
            bobRotationVertical = 1, bobRotationHorizontal = -3, movingExtraPosition = new(-0.004f, 0, -0.01f),
            useInputMultiplierForBobPosition = true,
            swayPositionPercentageAiming = 0.2f, swayRotationPercentageAiming = 0.2f,
            bobPositionPercentageAiming = 0.6f, bobRotationPercentageAiming = 0.5f,
        };
    }
}
