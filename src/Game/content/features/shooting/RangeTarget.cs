namespace Game.Content;

/// <summary>A steel plate that rings and swings when it is hit, and shows what the last salvo has done.</summary>
public sealed class RangeTarget : healthManagement
{
    const float SecondsBetweenSalvos = 1.5f, Stiffness = 90, Damping = 7;

    static readonly string[] numerals = new string[1000];

    /// <summary>Only the picture swings: the next shot finds the plate where it was.</summary>
    public Transform Hinge;
    public AudioSource Bell;
    public WorldText Score;

    public int Hits;
    /// <summary>Of the last salvo.</summary>
    public float Damage;

    float lean, leanSpeed, lastHitTime;

    public override void setDamageWithHealthManagement(float damageAmount, Vector3 fromDirection, Vector3 damagePos, SceneObject attacker,
        SceneObject projectile, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield, bool ignoreDamageInScreen,
        bool damageCanBeBlocked, bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID)
    {
        if (Time.Now > lastHitTime + SecondsBetweenSalvos) Damage = 0;
        lastHitTime = Time.Now;
        Hits++;
        Damage += damageAmount;
        leanSpeed = MathF.Min(leanSpeed + 100 + damageAmount * 6, 700);
        if (Bell) Bell.Play();
        if (Score) Score.Text = Numeral((int)Damage);
    }

    static string Numeral(int number)
    {
        var known = Math.Clamp(number, 0, numerals.Length - 1);
        return numerals[known] ??= known.ToString();
    }

    public void Clear()
    {
        (Hits, Damage) = (0, 0);
        if (Score) Score.Text = "";
    }

    protected override void OnPhysicsStep()
    {
        if (!Hinge || MathF.Abs(lean) + MathF.Abs(leanSpeed) < 0.05f) return;
        leanSpeed -= (lean * Stiffness + leanSpeed * Damping) * Time.Delta;
        lean += leanSpeed * Time.Delta;
        Hinge.LocalRotation = Quaternion.Euler(lean, 0, 0);
    }

    public override Transform getPlaceToShootWithHealthManagement() => Transform;
    public override SceneObject getPlaceToShootGameObjectWithHealthManagement() => SceneObject;
}
