namespace Game.Content;

/// <summary>Enemies can't swim. One who is knocked into deep water is out of the fight, or no mission beside it could be won.</summary>
sealed class Drowning : Component
{
    const float SecondsBetweenLooks = 0.5f, Breath = 2;

    static readonly Collider[] around = new Collider[64];

    public Transform Chest;

    float nextLook, lastDry;

    protected override void OnEnable() => lastDry = Time.Now;

    protected override void OnFrame()
    {
        if (!Chest || Time.Now < nextLook) return;
        nextLook = Time.Now + SecondsBetweenLooks;
        if (!IsUnderWater()) lastDry = Time.Now;
        if (Time.Now < lastDry + Breath) return;
        applyDamage.killCharacter(SceneObject);
        Enabled = false;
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
