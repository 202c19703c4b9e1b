namespace Game.Content;

/// <summary>
/// Only the hero can swim. An enemy who is knocked into deep water is out of the fight, or no mission beside it could be won. Anybody else
/// comes ashore.
/// </summary>
sealed class Drowning : Component
{
    const float SecondsBetweenLooks = 0.5f, Breath = 2;

    static readonly Collider[] around = new Collider[64];

    public Transform Chest;

    float nextLook, lastDry;

    public static void AddTo(Character person) => person.Add<Drowning>().Chest = person.Bone(HumanBone.Chest);

    protected override void OnEnable() => lastDry = Time.Now;

    protected override void OnFrame()
    {
        if (!Chest || Time.Now < nextLook) return;
        nextLook = Time.Now + SecondsBetweenLooks;
        if (!IsUnderWater()) lastDry = Time.Now;
        if (Time.Now < lastDry + Breath) return;
        lastDry = Time.Now;
        if (SceneObject.Tag == Tags.Enemy) applyDamage.killCharacter(SceneObject);
        if (applyDamage.checkIfDead(SceneObject)) Enabled = false;
        else SafetyNet.Return(GetComponent<playerController>());
    }

    bool IsUnderWater()
    {
        var count = Physics.OverlapSphere(Chest.Position, 0.05f, around, LayerMask.All, hitTriggers: true);
        var isWet = false;
        foreach (var collider in around.AsSpan(0, count)) isWet |= collider.GetComponent<RippledWater>();
        Array.Clear(around);
        return isWet;
    }
}
