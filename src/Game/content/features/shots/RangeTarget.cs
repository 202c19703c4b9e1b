namespace Game.Content;

/// <summary>A steel plate that rings and swings when it is hit, and shows what the last salvo has done.</summary>
public sealed class RangeTarget : healthManagement
{
    const float SecondsBetweenSalvos = 1.5f, Stiffness = 90, Damping = 7;
    /// <summary>Metres from the middle of the plate: just above its highest ring.</summary>
    const float MarkDepth = 0.034f;

    static readonly string[] numerals = new string[1000];

    /// <summary>Only the picture swings: the next shot finds the plate where it was.</summary>
    public Transform Hinge;
    /// <summary>On the hinge, where the plate is when it rests. It carries the marks.</summary>
    public Transform Face;
    public float Radius;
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
        Hits = 0;
        Damage = 0;
        if (Score) Score.Text = "";
        foreach (var mark in Face.GetComponentsInChildren<MeshRenderer>()) ZLM_PoolingSystem.Despawn(mark.SceneObject);
    }

    protected override void OnPhysicsStep()
    {
        if (!Hinge || MathF.Abs(lean) + MathF.Abs(leanSpeed) < 0.05f) return;
        TakeUpMarks();
        leanSpeed -= (lean * Stiffness + leanSpeed * Damping) * Time.Delta;
        lean += leanSpeed * Time.Delta;
        Hinge.LocalRotation = Quaternion.Euler(lean, 0, 0);
    }

    /// <summary>They are laid on the square that is hit. From there they go onto the round that swings, if they fit.</summary>
    void TakeUpMarks()
    {
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
        {
            var mark = Transform.GetChild(i);
            if (mark.GetComponent<MeshRenderer>() is not { IsActiveAndEnabled: true } picture) continue;
            if (!mark.GetComponent<ZLM_PoolingSystem.PoolMember>() || mark.GetComponent<projectileSystem>()) continue;

            var place = mark.LocalPosition;
            mark.SetParent(Face, keepWorldPose: false);
            mark.LocalPosition = place with { Z = MathF.CopySign(MarkDepth, place.Z) };
            var reach = place.AsVector2().Length() + picture.Mesh.Bounds.Size.X / 2 * mark.LocalScale.X;
            if (reach > Radius) ZLM_PoolingSystem.Despawn(mark.SceneObject);
        }
    }

    public override Transform getPlaceToShootWithHealthManagement() => Transform;
    public override SceneObject getPlaceToShootGameObjectWithHealthManagement() => SceneObject;
}
