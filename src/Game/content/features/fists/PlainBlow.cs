namespace Game.Content;

/// <summary>Strikes whoever stands close ahead: three punches and a kick, one after another.</summary>
sealed class PlainBlow : Component
{
    public Animator Animator;
    public playerController Controller;

    /// <summary>Metres from the chest to the middle of the strike, and around it.</summary>
    public float Reach = 0.75f, Radius = 0.55f;
    public float Damage = 17;
    /// <summary>Seconds from the decision to the hit, and until the next blow.</summary>
    public float Windup = 0.2f, Pause = 0.42f;
    /// <summary>Later than this it begins with the first punch again.</summary>
    public float ComboTime = 1.1f;

    int next;
    float lastBlow = -10;

    public void Strike()
    {
        if (Time.Now < lastBlow + Pause || Controller.isDead || !Controller.canMove || !Controller.playerOnGround) return;
        next = Time.Now < lastBlow + ComboTime ? next % 4 + 1 : 1;
        lastBlow = Time.Now;
        StartRoutine(Swing(next));
    }

    IEnumerator Swing(int blow)
    {
        Animator.SetInteger("Attack ID", blow);
        var opponent = Nearest();
        for (var end = Time.Now + Windup; Time.Now < end;)
        {
            if (opponent) Face(opponent.Transform.Position);
            yield return null;
        }
        Animator.SetInteger("Attack ID", 0);
        Hit(blow == 4 ? 2 : 1);
    }

    /// <summary>A fighter looks at whom he strikes: somebody ahead within a step's reach.</summary>
    health Nearest()
    {
        health nearest = null;
        foreach (var other in SceneObject.FindComponents<health>())
        {
            var way = other.Transform.Position - Transform.Position;
            if (other.dead || other.SceneObject == SceneObject || way.Length() > 2.6f || Maths.Angle(Transform.Forward, way) > 80) continue;
            if (!nearest || way.Length() < Vector3.Distance(nearest.Transform.Position, Transform.Position)) nearest = other;
        }
        return nearest;
    }

    void Face(Vector3 place)
    {
        var way = Maths.ProjectOnPlane(place - Transform.Position, Transform.Up);
        Transform.Rotation = Maths.RotateTowards(Transform.Rotation, Maths.LookRotation(way, Transform.Up, Transform.Rotation),
            720 * Time.Delta);
    }

    void Hit(float strength)
    {
        var chest = Transform.Position + Transform.Up * 1.2f;
        foreach (var collider in Physics.OverlapSphere(chest + Transform.Forward * Reach, Radius))
        {
            var target = collider.SceneObject;
            if (target.Transform.IsBelow(Transform) || collider.IsTrigger) continue;
            var hurts = applyDamage.checkCanBeDamaged(SceneObject, target, Damage * strength, -Transform.Forward,
                collider.ClosestPoint(chest), SceneObject,
                damageConstant: true, searchClosestWeakSpot: false, ignoreShield: false, ignoreDamageInScreen: false,
                damageCanBeBlocked: true, canActivateReactionSystemTemporally: true, damageReactionID: -1, damageTypeID: -1);
            if (hurts) return; // one blow, one opponent
        }
    }
}
