namespace Game.Content;

/// <summary>
/// The small movements on top of a gun's poses: the slide after a shot, the off hand that changes the magazine, and, as others
/// see it, the gun brought in for that or swung for a blow. The grips move along, so the hands never leave them.
/// </summary>
public sealed class GunHandling : Component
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

    public void Strike()
    {
        if (Poses.carrying) sinceBlow = 0;
    }

    protected override void OnFrame()
    {
        if (!Poses || !Poses.carrying && !wasOut) return;
        KeepTime();
        var settings = Firing.weaponSettings;
        var firstPerson = Poses.isFirstPersonActive();
        var reloaded = Maths.Divide(sinceReload, firstPerson ? settings.reloadTimeFirstPerson : settings.reloadTimeThirdPerson);
        MoveParts(reloaded);
        (firstPerson || LiesInHand ? Vector3.Zero : Gesture(reloaded)).Put(Handled);
    }

    bool LiesInHand => Poses.actionActive || !Poses.aiming && Poses.checkIfDeactivateIKIfNotAimingActive();

    void KeepTime()
    {
        sinceShot = wasOut && Poses.getProjectilesInMagazine() < rounds ? 0 : sinceShot + Time.Delta;
        sinceReload = Firing.reloading && !wasReloading ? 0 : sinceReload + Time.Delta;
        sinceBlow += Time.Delta;
        (rounds, wasReloading, wasOut) = (Poses.getProjectilesInMagazine(), Firing.reloading, Poses.carrying);
        if (!wasOut) sinceShot = sinceBlow = sinceReload = LongAgo;
    }

    /// <summary>Rises softly from 0 to 1 between the first two moments, and falls again between the last two.</summary>
    static float Swell(float now, float begins, float full, float fades, float ends) =>
        Maths.Ease(Maths.InverseLerp(begins, full, now)) - Maths.Ease(Maths.InverseLerp(fades, ends, now));

    /// <param name="reloaded">The share of the reload that is done; above 1 there is none.</param>
    void MoveParts(float reloaded)
    {
        var back = Model.IsPumped ? Swell(sinceShot, 0.2f, 0.34f, 0.36f, 0.5f) : Swell(sinceShot, -1, 0, 0.02f, 0.09f);
        Slide.LocalPosition = Vector3.Back * (Model.SlideWay * back);

        Round.SetActive(rounds > 0);

        var loading = Maths.Repeat(Maths.InverseLerp(0.16f, 0.82f, reloaded) * Model.Loadings, 1);
        Magazine.LocalPosition = Model.MagazineWay * Swell(loading, 0, 0.35f, 0.55f, 0.95f);

        var holding = Model.OffHand with { Place = Model.OffHand.Place + (Model.IsPumped ? Slide.LocalPosition : Vector3.Zero) };
        var fetching = Model.HandOnMagazine with { Place = Model.HandOnMagazine.Place + Magazine.LocalPosition };
        var hand = Placement.Between(holding, fetching, Swell(reloaded, 0, 0.16f, 0.84f, 1));
        hand.OnSide(!LeftHanded).Put(OffHand);
        if (OwnOffHand) hand.Put(OwnOffHand);
    }

    /// <summary>Where the gun is, as its pose sees it.</summary>
    Placement Gesture(float reloaded)
    {
        if (reloaded >= 1 && sinceBlow >= BlowEnds) return Vector3.Zero;
        var inPair = Poses.isUsingDualWeapon() && Stance.OneHanded;
        var (stance, right) = inPair ? (Stance.OneHanded, Poses.usingRightHandDualWeapon) : (Stance, !LeftHanded);
        var pose = new Placement(Poses.weaponTransform.LocalPosition, Poses.weaponTransform.LocalRotation);

        var swung = Placement.Between(stance.WindUp, stance.Strike, Maths.Ease(Maths.InverseLerp(WoundUp, Lands, sinceBlow)));
        var shown = Placement.Between(pose, stance.Reload.OnSide(right), Swell(reloaded, 0, 0.16f, 0.84f, 1));
        shown = Placement.Between(shown, swung.OnSide(right), Swell(sinceBlow, 0, WoundUp, Lands + 0.08f, BlowEnds));
        return pose.Inverse.Then(shown);
    }
}
