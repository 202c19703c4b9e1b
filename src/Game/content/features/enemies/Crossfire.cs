namespace Game.Content;

/// <summary>
/// What keeps a fight against many shooters fair: they open fire one after the other, the more of them aim at one target the longer
/// each waits from then on, and whoever keeps moving is hard to hit.
/// </summary>
sealed class Crossfire : Component
{
    /// <summary>Degrees to each side, for a target that stands and for one that runs.</summary>
    const float SteadySpread = 1.5f, WildSpread = 7;
    const float RunningSpeed = 5;
    /// <summary>Of the wait, for each other shooter.</summary>
    const float LongerWait = 0.6f;
    const float SecondsBetweenLooks = 0.25f;

    static readonly List<Crossfire> shooters = [];

    public findObjectivesSystem Senses;
    public AIFireWeaponsSystemBrain GunBrain;
    public AIPowersSystemBrain PowersBrain;
    public playerWeaponSystem[] Guns = [];
    /// <summary>Seconds between two shots of one who shoots alone.</summary>
    public float Rest;

    float nextLook;
    SceneObject opponent;
    /// <summary>He has already fired at this opponent.</summary>
    bool hasOpened;

    bool Fires => GunBrain && GunBrain.shootingWeapon || PowersBrain && PowersBrain.mainOtherPowers.shooting;
    SceneObject Target => Senses && !Senses.AIDead && Senses.insideMinDistanceToAttack ? Senses.targetToAttack : null;

    protected override void OnEnable() => shooters.Add(this);
    protected override void OnDisable() => shooters.Remove(this);

    protected override void OnFrame()
    {
        // an AI that can't get to its target attacks from where it is, without its usual pauses: here it keeps them
        if (GunBrain) GunBrain.attackEnabled = !Senses.attackTargetDirectly || GunBrain.secondsToNextAttack < 0;
        if (Senses.targetToAttack != opponent) (opponent, hasOpened) = (Senses.targetToAttack, false);
        hasOpened |= Fires;
        var target = Target;
        if (!target || Time.Now < nextLook) return;
        nextLook = Time.Now + SecondsBetweenLooks;

        var (wait, waits) = (Rest, true);
        foreach (var other in shooters)
            if (other == this) waits = hasOpened;
            else if (waits && other.Target == target) wait += Rest * LongerWait;
        if (GunBrain) GunBrain.fireWeaponAttackRate = wait;
        if (PowersBrain) PowersBrain.attackRate = wait;

        var body = target.GetComponent<Body>();
        var spread = Maths.Lerp(SteadySpread, WildSpread, body ? Maths.Clamp01(body.Velocity.Length() / RunningSpeed) : 0);
        foreach (var gun in Guns) GunRecipes.Spread(gun, aimed: spread, fromTheHip: spread);
    }
}
