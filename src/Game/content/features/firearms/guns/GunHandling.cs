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

    /// <summary>Something goes one way and comes back. It begins, has gone all the way, turns back, and is over.</summary>
    readonly record struct Swing(float Begins, float Full, float Returns, float Over)
    {
        /// <summary>How far it has gone by then, 0 to 1.</summary>
        public float At(float now) =>
            Maths.Ease(Maths.InverseLerp(Begins, Full, now)) - Maths.Ease(Maths.InverseLerp(Returns, Over, now));
    }

    /// <summary>In seconds after a shot: a slide is thrown back by it, a bolt or a pump is worked by hand.</summary>
    static readonly Swing thrownBack = new(-1, 0, 0.02f, 0.09f), workedByHand = new(0.2f, 0.34f, 0.36f, 0.5f);

    /// <summary>In seconds after the start of a blow.</summary>
    static readonly Swing blow = new(0, WoundUp, Lands + 0.08f, BlowEnds);

    /// <summary>The gun is brought in for a reload, the off hand leaves its grip. In shares of the reload, like the next three.</summary>
    static readonly Swing broughtIn = new(0, 0.16f, 0.84f, 1);
    const float LoadingBegins = 0.16f, LoadingEnds = 0.82f;
    /// <summary>A slide that has locked open is let go.</summary>
    const float SlideLetGo = 0.84f, SlideHome = 0.88f;

    /// <summary>In shares of one loading. A shotgun takes one for each shell.</summary>
    static readonly Swing magazineOut = new(0, 0.35f, 0.55f, 0.95f);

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

    void MoveParts()
    {
        var back = (Model.IsPumped || Model.HasBolt ? workedByHand : thrownBack).At(sinceShot);
        if (Model.LocksOpen && rounds == 0)
            back = 1 - Maths.Ease(Maths.InverseLerp(SlideLetGo, SlideHome, Firing.reloading ? Reloaded : 0));
        Slide.LocalPosition = Vector3.Back * (Model.SlideWay * back);

        Round.SetActive(rounds > 0);

        // with a gun in each hand he has none free for a magazine, so both are loaded out of sight, at the belt
        var loading = InOneHand ? 0 : Maths.Repeat(Maths.InverseLerp(LoadingBegins, LoadingEnds, Reloaded) * Model.Loadings, 1);
        var pulled = magazineOut.At(loading);
        Magazine.LocalPosition = Model.MagazineWay * pulled;

        var hand = Model.OffHandAt(back, pulled, fetching: broughtIn.At(Reloaded));
        hand.OnSide(!LeftHanded).Put(OffHand);
        if (OwnOffHand) hand.Put(OwnOffHand);
    }

    /// <summary>Where a reload or a blow takes the gun from that pose.</summary>
    Placement WithGestures(Placement pose)
    {
        var (stance, right) = (StanceNow, InRightHand);
        var swung = Placement.Between(stance.WindUp, stance.Strike, Maths.Ease(Maths.InverseLerp(WoundUp, Lands, sinceBlow)));
        var shown = Placement.Between(pose, stance.Reload.OnSide(right), broughtIn.At(Reloaded));
        return Placement.Between(shown, swung.OnSide(right), blow.At(sinceBlow));
    }
}
