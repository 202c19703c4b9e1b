namespace Game.Content;

/// <summary>Throws a net at the enemy nearest to the middle of the view, or where the view goes.</summary>
public sealed class NetThrower : Component
{
    const float Reach = 30, WidestAngle = 22;

    public playerController Hero;
    public Transform Hand;
    public AudioSource Voice;
    /// <summary>A second net goes to the next enemy beside the first.</summary>
    public bool CatchesTwo;

    public void Throw()
    {
        var prey = PreyInView(Hero, Hand.Position, Reach, WidestAngle);
        var net = ThrowAt(prey);
        if (CatchesTwo && prey && PreyInView(Hero, Hand.Position, Reach, WidestAngle * 2, except: prey) is var next && next) ThrowAt(next);

        if (Hero.playerOnGround && !Hero.isMoving)
            Transform.Rotation = Maths.LookRotation(Maths.ProjectOnPlane(net.Transform.Forward, Transform.Up), Transform.Up);
        WebMoves.PlayCast(Hero);
        Voice.PlayOneShot(WebSounds.Shot);
    }

    ThrownNet ThrowAt(Transform prey)
    {
        var eye = Hero.mainCameraTransform;
        var net = SceneObject.Instantiate(ThrownNet.Template, Hand.Position, eye.Rotation).GetComponent<ThrownNet>();
        net.Prey = prey;
        net.Transform.LookAt(prey ? prey.Position : eye.Position + eye.Forward * Reach);
        return net;
    }

    /// <summary>The chest of the enemy nearest to the middle of the view that can be hit from the hand.</summary>
    internal static Transform PreyInView(playerController hero, Vector3 hand, float reach, float widestAngle, Transform except = null)
    {
        var eye = hero.mainCameraTransform;
        (Transform Chest, float Angle) best = (null, widestAngle);
        foreach (var body in Physics.OverlapSphere(hero.Transform.Position, reach, Masks.Characters, hitTriggers: false))
        {
            var chest = body.SceneObject.Tag == Tags.Enemy ? applyDamage.getPlaceToShoot(body.SceneObject) : null;
            if (!chest || chest == except || applyDamage.checkIfDead(body.SceneObject)) continue;
            var angle = Maths.Angle(eye.Forward, chest.Position - eye.Position);
            if (angle < best.Angle && !Physics.Linecast(hand, chest.Position, Masks.Scenery, hitTriggers: false))
                best = (chest, angle);
        }
        return best.Chest;
    }
}
