namespace Game.Content;

// The gun as others see it.
sealed partial class GunMaker
{
    void AddThirdPerson()
    {
        var view = poses.thirdPersonWeaponInfo;
        var right = !gun.LeftHanded;
        SetPoses(view, gun.Stance, right, GunPresets.ThirdPerson);
        view.handsInfo.Add(OffGrip(!right));
        if (gun.Stance.OneHanded)
        {
            foreach (var side in new[] { true, false })
            {
                SetPoses(view.getHandInfo(side), gun.Stance.OneHanded, side, GunPresets.HalfOfPair(side));
                view.getHandInfo(side).placeWeaponOnKeepPositionSideBeforeDraw = true;
            }
        }

        view.drawWeaponMovementSpeed = 3;
        view.aimMovementSpeed = 8;
        view.useRunPosition = true;
        view.runMovementSpeed = 4;
        view.checkSurfaceCollision = true;
        view.collisionMovementSpeed = 7;
        view.useSwayInfo = false;
        SetRecoilAndBlow(view);
        view.useActionSystemForMeleeAttack = true;
        view.meleeAttackActionName = character.ActionName(GunKit.Blow);
        view.meleeAttackRaycastPosition = new Placement(0, 1.2f, 0).Mark(gun.Name + " Blow", character.Body.Transform);
        SetAiming(view, right);
    }

    /// <summary>The back bends part of the way, and the gun turns the rest, so that its barrel lies along the view.</summary>
    void SetAiming(IKWeaponInfo view, bool right)
    {
        var pivot = ((Placement)gun.Stance.Pivot).OnSide(right);
        view.useWeaponRotationPoint = poses.followFullRotationPointDirection = true;
        view.weaponRotationPoint = pivot.Mark("Rotation Point", Root);
        view.weaponRotationPointHolder = pivot.Inverse.Mark("Holder", view.weaponRotationPoint);
        view.weaponRotationPointHeadLookTarget = new Placement(0, 1.4f, 4).Mark("Look Target", view.weaponRotationPointHolder);
        view.rotationPointInfo.rotationPointSpeed = 30;
        poses.headLookWhenAiming = true;
        poses.headLookSpeed = 8;
        poses.setUpperBodyBendingMultiplier = true;
        poses.verticalBendingMultiplier = 0.7f;
        poses.extraRotation = right ? gun.Stance.ChestTurn : -gun.Stance.ChestTurn;
    }

    void SetPoses(weaponPoses set, GunStance stance, bool right, string name)
    {
        var group = AddMarkers(name, GunPresets.Carried(stance));

        set.walkPosition = group.FindChild("Carry");
        set.runPosition = group.FindChild("Run");
        set.aimPosition = group.FindChild("Aim");
        set.aimRecoilPosition = Kicked(stance.Aim).OnSide(right).Mark("Kicked", group);
        set.surfaceCollisionPosition = group.FindChild("Blocked");
        set.surfaceCollisionRayPosition = group.FindChild("Feeler");
        set.collisionRayDistance = stance.Aim.Place.Z + model.Muzzle.Z;
        set.editAttachmentPosition = group.FindChild("Shown");
        set.attachmentCameraPosition = group.FindChild("Editor's View");

        var holster = gun.Holster;
        var kept = holster.Kept.OnSide(right);
        set.keepPosition = (kept with { Place = kept.Place - Skeleton.Place(holster.Bone) }).Mark("Holster", character.Bone(holster.Bone));
        var loosened = Placement.Between(holster.Kept, holster.Clear, 0.35f).Moved(0, 0.04f, -0.02f);
        var inFront = Placement.Between(holster.Clear, stance.Carry, 0.6f).Moved(0.05f, 0, 0.1f);
        Placement[] draw = [holster.Kept, loosened, holster.Clear, inFront, stance.Carry];
        set.spline = Way("Draw", group, Array.ConvertAll(draw, spot => spot.OnSide(right)));
        set.useBezierCurve = true;
        set.bezierDuration = 0.36f;
        set.lookDirectionSpeed = 22;

        var hand = model.MainHand.OnSide(right);
        var grip = Grip(right, hand.Mark("Main Grip", handling.Handled), elbow: new Placement(0.55f, 0.9f, -0.15f));
        grip.usedToDrawWeapon = true;
        grip.wayPoints.Add(hand.Mark("Reach", set.keepPosition));
        set.handsInfo.Add(grip);

        Placement goalInHand = new(Vector3.Zero, Person.Avatar.GoalTurns[(int)grip.limb]);
        set.weaponPositionInHandForDeactivateIK = goalInHand.Then(hand.Inverse).Mark("In Hand", group);
    }

    IKWeaponsPosition OffGrip(bool right)
    {
        handling.OffHand = model.OffHand.OnSide(!right).Mark("Off Grip", handling.Handled);
        var view = poses.thirdPersonWeaponInfo;
        view.leftHandParent = handling.OffHand;
        view.leftHandMesh = new SceneObject("Off Hand", handling.OffHand);
        view.leftHandEditPosition = new Placement(0.27f, 0.95f, 0.08f, pitch: 70, roll: -80).OnSide(right).Mark("Off Hand At Rest", Root);
        var grip = Grip(right, view.leftHandMesh.Transform, elbow: new Placement(0.4f, 0.8f, 0.1f));
        grip.wayPoints.Add(grip.position);
        return grip;
    }

    /// <param name="elbow">Where the elbow of a right arm would point.</param>
    IKWeaponsPosition Grip(bool right, Transform place, Placement elbow)
    {
        var side = right ? "Right" : "Left";
        var rest = elbow.OnSide(right).Mark(side + " Elbow", Root);
        return new()
        {
            Name = side + " Hand",
            limb = right ? IKGoal.RightHand : IKGoal.LeftHand,
            position = place,
            handMovementSpeed = 2.4f,
            waypointFollower = new SceneObject(side + " Hand Goal", Root).Transform,
            useGrabbingHandID = true,
            elbowInfo = new()
            {
                Name = side + " Elbow",
                elbow = right ? IKHint.RightElbow : IKHint.LeftElbow,
                position = new SceneObject("Hint", rest).Transform,
                elbowOriginalPosition = rest,
            },
        };
    }
}
