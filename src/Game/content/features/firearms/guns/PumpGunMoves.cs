namespace Game.Content;

/// <summary>
/// A pump gun as its owner sees it has an animator of its own: it is racked when drawn and after each shot, and loaded shell by
/// shell. The clips move the model below the gun's poses, so sway, aim and recoil go on around them.
/// </summary>
sealed class PumpGunMoves(GunModel model, GunStance stance)
{
    const float DrawTime = 0.6f, HolsterTime = 0.3f, ShotTime = 0.6f, OpenTime = 0.2f, ShellTime = 0.34f, CloseTime = 0.5f;
    const string Shell = "Load Shell", Whole = "", Pump = nameof(GunModel.Slide), Hand = "Arms/Off Hand";

    static readonly Dictionary<GunModel, AnimatorController> controllers = [];
    static readonly Placement still = Vector3.Zero;

    public static void AddTo(IKWeaponSystem gun, GunHandling handling)
    {
        var own = gun.SceneObject.AddComponent<weaponAnimatorSystem>();
        var animator = own.weaponAnimator = handling.Handled.SceneObject.AddComponent<Animator>();
        if (!controllers.TryGetValue(handling.Model, out animator.Controller))
            animator.Controller = controllers[handling.Model] = new PumpGunMoves(handling.Model, handling.Stance).States(own);
        animator.Enabled = false;
        own.mainIKWeaponSystem = gun;
        own.enableOrDisableWeaponAnimator(true);

        Transform[] moved = [handling.Handled, handling.Slide, handling.Magazine, handling.OwnOffHand];
        own.weaponMeshPartInfoList = [.. moved.Select(part => new weaponAnimatorSystem.weaponMeshPartInfo { weaponMeshTransform = part })];
        own.useWalkAnimation = own.useRunAnimation = own.useAimInAnimation = own.useAimOutAnimation = false;
        own.useWalkRunExtraMovement = own.useAnimationForRecoilWithAim = own.useAnimationForRecoilWithoutAim = true;
        own.drawDuration = DrawTime;
        own.holsterDuration = HolsterTime;
        own.shootDuration = ShotTime;

        own.reloadProjectilesOneByOne = own.useReloadProjectileClose = true;
        (own.reloadProjectileOpenDuration, own.reloadProjectileCloseDuration) = (OpenTime, CloseTime);
        own.reloadWithAmmoDuration = ShellTime;
        own.eventOnReloadProjectileOneByone.Bind(animator, static animator => animator.Play(Shell));

        own.useMeleeAttackAnimation = true;
        own.meleeAttackStartDuration = GunHandling.WoundUp;
        own.meleeAttackMiddleDuration = 0.1f;
        own.meleeAttackEndDuration = 0.25f;
        own.meleeAttackAnimationDuration = GunHandling.WoundUp + 0.35f;
    }

    AnimatorController States(weaponAnimatorSystem names)
    {
        var controller = new AnimatorController("Pump Gun");
        var layer = controller.Layer("Gun");
        var (away, tilted, struck) = (Seen(GunPresets.Away(stance)), Seen(stance.SeenReloading), Seen(stance.SeenStriking));
        Pose rest = new(still), loading = new(tilted, Fetching: 1);

        // the animator is switched on for the draw, so it starts out of sight
        State(names.drawAnimatorname, (0, new(away)), (0.28f, rest), (0.42f, Racked(1)), (DrawTime, rest));
        State(names.holsterAnimatorName, (0, rest), (HolsterTime, new(away)));
        State(names.idleAnimatorName, (0, rest), (1, rest));
        Shot(names.shootAnimatorName, strength: 1);
        Shot(names.shootAimAnimatorName, strength: 0.4f);
        State(names.reloadWithAmmoAnimatorName, (0, rest), (OpenTime, loading));
        State(Shell, (0, loading), (0.14f, loading with { Shell = 1 }), (0.28f, new(tilted.Moved(0, 0.008f, 0.006f), Fetching: 1)),
            (ShellTime, loading));
        State(names.reloadProjectileCloseAnimatorName, (0, loading), (0.2f, rest), (0.34f, Racked(1)), (CloseTime, rest));
        State(names.meleeAttackAnimatorName, (0, rest), (GunHandling.WoundUp, new(struck)), (0.26f, new(struck)), (0.5f, rest));
        return controller;

        void State(string name, params (float Time, Pose Pose)[] keys) => layer.State(name, Record(name, keys));

        void Shot(string name, float strength) => State(name, (0, Kicked(strength * 1.6f)), (0.07f, Kicked(strength)), (0.22f, rest),
            (0.35f, Racked(strength)), (0.5f, rest), (ShotTime, rest));
    }

    /// <param name="Pump">Shares of their ways: the pump back, the off hand over to the shell, and the shell away from the gun.</param>
    readonly record struct Pose(Placement Gun, float Pump = 0, float Fetching = 0, float Shell = 0);

    static Pose Kicked(float strength) => new(still.Moved(0, 0.011f * strength, -0.075f * strength, pitch: -9 * strength));

    /// <summary>Turned a little, for from straight behind one would not see the pump move.</summary>
    static Pose Racked(float strength) =>
        new(Placement.Between(still, new(0.01f, 0, 0, pitch: -11, yaw: -9, roll: -14), strength), Pump: 1);

    /// <summary>A pose of the stance, as the carried gun sees it.</summary>
    Placement Seen(Placement pose) => stance.Seen.Inverse.Then(pose);

    AnimationClip Record(string name, (float Time, Pose Pose)[] keys)
    {
        var clip = new AnimationClip(name, keys[^1].Time, frames: (int)(keys[^1].Time * 60) + 1);
        var poses = Enumerable.Range(0, clip.Frames).Select(frame => At(keys, clip.Length * frame / (clip.Frames - 1))).ToArray();
        Track(Whole, static pose => pose.Gun);
        Track(Pump, pose => Vector3.Back * (model.SlideWay * pose.Pump));
        Track(nameof(model.Magazine), pose => model.MagazineWay * pose.Shell);
        Track(Hand, pose => model.OffHandAt(pose.Pump, pose.Shell, pose.Fetching));
        return clip;

        void Track(string part, Func<Pose, Placement> spot) =>
            clip.Positions(part, [.. poses.Select(pose => spot(pose).Place)]).Rotations(part, [.. poses.Select(pose => spot(pose).Turn)]);
    }

    static Pose At((float Time, Pose Pose)[] keys, float time)
    {
        var index = Math.Min(Array.FindLastIndex(keys, key => key.Time <= time), keys.Length - 2);
        var ((begins, from), (ends, to)) = (keys[index], keys[index + 1]);
        var share = Maths.Ease(Maths.InverseLerp(begins, ends, time));
        return new(Placement.Between(from.Gun, to.Gun, share), Maths.Lerp(from.Pump, to.Pump, share),
            Maths.Lerp(from.Fetching, to.Fetching, share), Maths.Lerp(from.Shell, to.Shell, share));
    }
}
