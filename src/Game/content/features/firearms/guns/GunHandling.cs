namespace Game.Content;

/// <summary>
/// The small movements on top of a gun's poses: the slide after a shot, the off hand that changes the magazine, and, as others
/// see it, the gun brought in for that or swung for a blow. The grips move along, so the hands never leave them.
/// </summary>
public sealed partial class GunHandling : Component
{
    public IKWeaponSystem Poses;
    /// <summary>Between the weapon's mesh, which sways, and the model with its grips.</summary>
    public Transform Handled;
    public Transform Magazine, Slide;
    public SceneObject Round;
    /// <summary>The off hand as others see it, and as the player does.</summary>
    public Transform OffHand, OwnOffHand;
    public GunModel Model;
    public GunStance Stance;
    public bool LeftHanded;

    /// <summary>Seconds into a blow: swung back, landed, and over.</summary>
    public const float WoundUp = 0.16f, Lands = 0.28f, BlowEnds = 0.65f;

    const float LongAgo = 100;

    float sinceShot = LongAgo, sinceBlow = LongAgo, sinceReload = LongAgo;
    int rounds;
    bool wasReloading, wasOut;

    playerWeaponSystem Firing => Poses.weaponSystemManager;
    bool InOneHand => Poses.isUsingDualWeapon() && Stance.OneHanded;
    bool InRightHand => InOneHand ? Poses.usingRightHandDualWeapon : !LeftHanded;
    GunStance StanceNow => InOneHand ? Stance.OneHanded : Stance;
    bool LiesInHand => Poses.weaponTransform.Parent == (InRightHand ? Poses.rightHandMountPoint : Poses.leftHandMountPoint);

    /// <summary>The share of the reload that is done; above 1 there is none.</summary>
    float Reloaded => Maths.Divide(sinceReload,
        Poses.isFirstPersonActive() ? Firing.weaponSettings.reloadTimeFirstPerson : Firing.weaponSettings.reloadTimeThirdPerson);

    public void Strike()
    {
        if (Poses.carrying) sinceBlow = 0;
    }

    protected override void OnFrame()
    {
        if (!Poses || !Poses.carrying && !wasOut) return;
        KeepTime();
        // in its owner's view an animated gun is left to its clips
        if (Poses.useWeaponAnimatorFirstPerson && Poses.mainWeaponAnimatorSystem.weaponInFirstPersonStateActive) return;
        MoveParts();
        var pose = Placement.Of(Poses.weaponTransform);
        (Poses.isFirstPersonActive() || LiesInHand ? Vector3.Zero : pose.Inverse.Then(WithGestures(pose))).Put(Handled);
    }

    void KeepTime()
    {
        sinceShot = wasOut && Poses.getProjectilesInMagazine() < rounds ? 0 : sinceShot + Time.Delta;
        sinceReload = Firing.reloading && !wasReloading ? 0 : sinceReload + Time.Delta;
        sinceBlow += Time.Delta;
        rounds = Poses.getProjectilesInMagazine();
        wasReloading = Firing.reloading;
        wasOut = Poses.carrying;
        if (!wasOut) sinceShot = sinceBlow = sinceReload = LongAgo;
    }

    /// <summary>Rises softly from 0 to 1 between the first two moments, and falls again between the last two.</summary>
    static float Swell(float now, float begins, float full, float fades, float ends) =>
        Maths.Ease(Maths.InverseLerp(begins, full, now)) - Maths.Ease(Maths.InverseLerp(fades, ends, now));

    void MoveParts()
    {
        var back = Model.IsPumped || Model.HasBolt ? Swell(sinceShot, 0.2f, 0.34f, 0.36f, 0.5f) : Swell(sinceShot, -1, 0, 0.02f, 0.09f);
        if (Model.LocksOpen && rounds == 0) back = 1 - Maths.Ease(Maths.InverseLerp(0.84f, 0.88f, Firing.reloading ? Reloaded : 0));
        Slide.LocalPosition = Vector3.Back * (Model.SlideWay * back);

        Round.SetActive(rounds > 0);

        // half of a pair has no hand to spare, and is loaded at the belt
        var loading = InOneHand ? 0 : Maths.Repeat(Maths.InverseLerp(0.16f, 0.82f, Reloaded) * Model.Loadings, 1);
        var pulled = Swell(loading, 0, 0.35f, 0.55f, 0.95f);
        Magazine.LocalPosition = Model.MagazineWay * pulled;

        var hand = Model.OffHandAt(back, pulled, fetching: Swell(Reloaded, 0, 0.16f, 0.84f, 1));
        hand.OnSide(!LeftHanded).Put(OffHand);
        if (OwnOffHand) hand.Put(OwnOffHand);
    }

    /// <summary>Where a reload or a blow takes the gun from that pose.</summary>
    Placement WithGestures(Placement pose)
    {
        var (stance, right) = (StanceNow, InRightHand);
        var swung = Placement.Between(stance.WindUp, stance.Strike, Maths.Ease(Maths.InverseLerp(WoundUp, Lands, sinceBlow)));
        var shown = Placement.Between(pose, stance.Reload.OnSide(right), Swell(Reloaded, 0, 0.16f, 0.84f, 1));
        return Placement.Between(shown, swung.OnSide(right), Swell(sinceBlow, 0, WoundUp, Lands + 0.08f, BlowEnds));
    }
}
