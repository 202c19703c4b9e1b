namespace Game.Content;

/// <summary>Throws a net at the enemy nearest to the middle of the view, or where the view goes.</summary>
public sealed class NetThrower : Component
{
    const float Reach = 30, WidestAngle = 22;

    public playerController Hero;
    public Transform Hand;
    public AudioSource Voice;

    public void Throw()
    {
        var eye = Hero.mainCameraTransform;
        var net = SceneObject.Instantiate(ThrownNet.Template, Hand.Position, eye.Rotation).GetComponent<ThrownNet>();
        net.Prey = PreyInView(eye);
        net.Transform.LookAt(net.Prey ? net.Prey.Position : eye.Position + eye.Forward * Reach);

        if (Hero.playerOnGround && !Hero.isMoving)
            Transform.Rotation = Maths.LookRotation(Maths.ProjectOnPlane(net.Transform.Forward, Transform.Up), Transform.Up);
        WebMoves.PlayCast(Hero);
        Voice.PlayOneShot(WebSounds.Shot);
    }

    Transform PreyInView(Transform eye)
    {
        (Transform Chest, float Angle) best = (null, WidestAngle);
        foreach (var body in Physics.OverlapSphere(Transform.Position, Reach, Masks.Characters, hitTriggers: false))
        {
            var chest = body.SceneObject.Tag == Tags.Enemy ? applyDamage.getPlaceToShoot(body.SceneObject) : null;
            if (!chest || applyDamage.checkIfDead(body.SceneObject)) continue;
            var angle = Maths.Angle(eye.Forward, chest.Position - eye.Position);
            if (angle < best.Angle && !Physics.Linecast(Hand.Position, chest.Position, Masks.Scenery, hitTriggers: false))
                best = (chest, angle);
        }
        return best.Chest;
    }
}
