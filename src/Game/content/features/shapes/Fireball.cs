namespace Game.Content;

/// <summary>Ember's fire in flight. It keeps after its prey, and bursts on whatever it meets.</summary>
public sealed class Fireball : Component
{
    const float Speed = 48, Seconds = 1.6f, BlastRadius = 2.2f, Damage = 40;

    static readonly SceneObject template = Make();

    SceneObject thrower;
    Transform prey;
    float age;

    public static void Throw(SceneObject thrower, Vector3 from, Vector3 goal, Transform prey)
    {
        var ball = SceneObject.Instantiate(template, from, Maths.LookRotation(goal - from)).GetComponent<Fireball>();
        (ball.thrower, ball.prey) = (thrower, prey);
    }

    protected override void OnPhysicsStep()
    {
        if (!thrower) return;
        age += Time.Delta;
        if (prey) Transform.LookAt(prey.Position);

        var step = Speed * Time.Delta;
        var met = Physics.RaycastAll(Transform.Position, Transform.Forward, step, Masks.Targets | Masks.Ground, hitTriggers: false);
        foreach (var hit in met)
        {
            if (hit.Collider.Transform.Root == thrower.Transform.Root) continue;
            Burst(hit.Point + hit.Normal * 0.2f);
            return;
        }
        if (age > Seconds || prey && Vector3.Distance(prey.Position, Transform.Position) < step) Burst(Transform.Position);
        else Transform.Position += Transform.Forward * step;
    }

    void Burst(Vector3 at)
    {
        Explosion.At(at, BlastRadius, Damage, thrower);
        thrower = null;
        SceneObject.Destroy(SceneObject);
    }

    static SceneObject Make()
    {
        var ball = SceneObject.Template("Fireball").AddComponent<Fireball>().SceneObject;
        Figures.Show("Core", ball.Transform, Shapes.Sphere, new(EmberBody.Yellow, "Unlit")).Transform.LocalScale = new(0.5f);
        Sparks.Add(ball.Transform, EmberBody.Orange, rate: 160, speed: 1.5f, size: 0.7f);
        ShotEffects.Trail(ball, EmberBody.Orange, width: 0.3f, seconds: 0.15f);
        var roar = ball.AddComponent<AudioSource>();
        (roar.Clip, roar.PlayOnStart, roar.MinDistance) = (ShapeSounds.Flare, true, 8);
        return ball;
    }
}
