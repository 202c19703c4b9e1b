namespace Game.Content;

// In a crouch and in a dive the gun lies in the hand and leads no arm. Left to the clips, it would hang through a knee or point
// past the reticle, so here the arms lead it.
public sealed partial class GunHandling
{
    const float FollowsPerSecond = 14, SecondsToLetGo = 0.6f, MostDegreesOffHeading = 65;

    /// <summary>Where the arms have the gun, in the space of its poses.</summary>
    Placement led;
    float armWeight;

    /// <summary>For the IK pass, after the grips have had their turn.</summary>
    public void LeadArms(Animator animator, bool diving)
    {
        if (!Poses.carrying || Poses.isFirstPersonActive())
        {
            armWeight = 0;
            return;
        }

        var leads = LiesInHand && (diving || Poses.isPlayerCrouching());
        if (!leads && armWeight == 0) return;

        var root = Placement.InWorld(Poses.Transform);
        if (armWeight < 1 || !LiesInHand) led = root.Inverse.Then(Placement.InWorld(Poses.weaponTransform));
        armWeight = leads ? 1 : Maths.MoveTowards(armWeight, 0, Time.Delta / SecondsToLetGo);
        if (leads)
        {
            var wanted = root.Inverse.Then(diving ? Diving(root) : Crouched(root));
            led = Placement.Between(led, wanted, Time.UnscaledDelta * FollowsPerSecond);
        }

        var gun = root.Then(WithGestures(led));
        var grips = (InOneHand ? Poses.thirdPersonWeaponInfo.getHandInfo(InRightHand) : (weaponPoses)Poses.thirdPersonWeaponInfo).handsInfo;
        foreach (var grip in grips)
        {
            if (grip.usedToDrawWeapon && !LiesInHand) continue;
            var hand = gun.Then(grip.usedToDrawWeapon ? Model.MainHand.OnSide(InRightHand) : Placement.Of(OffHand));
            var weight = MathF.Max(Maths.Ease(armWeight), grip.HandIKWeight);
            animator.SetIK(grip.limb, weight, hand.Place, hand.Turn);
            animator.SetIKHint(grip.elbowInfo.elbow, weight, grip.elbowInfo.elbowOriginalPosition.Position);
        }
    }

    /// <summary>As it is carried, but clear of the knees, and not tipped over with the chest.</summary>
    Placement Crouched(Placement root)
    {
        var carried = StanceNow.Carry.OnSide(InRightHand);
        var raised = Vector3.Lerp(carried.Place, StanceNow.Aim.OnSide(InRightHand).Place, 0.35f);
        return new(root.Then(raised).Place, Poses.player.Transform.Rotation * Quaternion.Slerp(carried.Turn, Quaternion.Identity, 0.3f));
    }

    /// <summary>Aimed from the shoulder along the view, however the body lies.</summary>
    Placement Diving(Placement root)
    {
        var view = Poses.weaponsManager.getMainCameraTransform().Rotation;
        var turn = Maths.RotateTowards(Poses.player.Transform.Rotation, view, MostDegreesOffHeading);
        var (aimed, pivot) = (StanceNow.Aim.OnSide(InRightHand), ((Placement)StanceNow.Pivot).OnSide(InRightHand));
        return new Placement(root.Then(pivot).Place, turn).Then(pivot.Inverse.Then(aimed));
    }
}

/// <summary>Beside a character's animator: lets its guns take part in the IK pass.</summary>
public sealed class GunArms : Component
{
    public Animator Animator;
    public bulletTimeFiringSystem Dive;
    public List<GunHandling> Guns = [];

    protected override void OnAnimatorIK(int layer)
    {
        var diving = Dive && Dive.movementActive;
        foreach (var gun in Guns) gun.LeadArms(Animator, diving);
    }
}
