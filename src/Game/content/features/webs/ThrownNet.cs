namespace Game.Content;

/// <summary>A net in flight. It opens and spins, catches the enemies it meets, and clings a moment to whatever stops it.</summary>
public sealed class ThrownNet : Component
{
    const float Speed = 32, Radius = 1.1f;
    const int Spokes = 10;

    public static readonly SceneObject Template = Make();

    public Transform Prey;
    public Transform Threads;
    public applyEffectOnArea Area;

    bool stopped;
    float age;

    protected override void OnPhysicsStep()
    {
        if (stopped || !Area) return;
        age += Time.Delta;
        Threads.LocalScale = new(Maths.Lerp(0.15f, 1, age * 5));
        Threads.Rotate(new Vector3(0, 0, 420 * Time.Delta));
        if (Prey) Transform.LookAt(Prey.Position);

        var step = Speed * Time.Delta;
        if (Prey && Vector3.Distance(Prey.Position, Transform.Position) < step) Stop(Prey.Position, stays: 0.1f);
        else if (Physics.Raycast(Transform.Position, Transform.Forward, out var hit, step, Masks.Ground, hitTriggers: false))
        {
            Transform.Rotation = Maths.LookRotation(-hit.Normal);
            Stop(hit.Point + hit.Normal * 0.2f, stays: 2);
        }
        else if (age > 1.2f) Stop(Transform.Position, stays: 0);
        else Transform.Position += Transform.Forward * step;
    }

    void Stop(Vector3 at, float stays)
    {
        Transform.Position = at;
        Threads.LocalScale = Vector3.One;
        stopped = true;
        Area.setEffectActiveState(true);
        // the area's own search goes by layer, and would net friends too
        foreach (var body in Physics.OverlapSphere(at, Radius * 1.4f, Masks.Characters, hitTriggers: false))
            Area.checkTriggerInfo(body, isEnter: true);
        SceneObject.Destroy(SceneObject, stays);
    }

    static SceneObject Make()
    {
        var net = SceneObject.Template("Thrown Net").AddComponent<ThrownNet>();
        var area = net.Area = net.SceneObject.AddComponent<applyEffectOnArea>();
        area.isWebThrow = true;
        area.tagToAffectList = [Tags.Enemy];

        net.Threads = new SceneObject("Threads", net.Transform).Transform;
        net.Threads.LocalScale = new(0.15f);
        for (var i = 0; i < Spokes / 2; i++) Thread([At(i, Radius), At(i + Spokes / 2, Radius)]);
        for (var ring = 1; ring <= 3; ring++) Thread([.. Enumerable.Range(0, Spokes + 1).Select(i => At(i, Radius * ring * 0.28f))]);
        return net.SceneObject;

        static Vector3 At(int spoke, float radius) => new(Wheel.Direction(spoke, Spokes) * radius, 0);

        void Thread(List<Vector3> points)
        {
            var line = new SceneObject("Thread", net.Threads).AddComponent<LineRenderer>();
            line.Points = points;
            line.InWorldSpace = false;
            line.StartWidth = 0.035f;
            line.EndWidth = 0.035f;
            line.StartColor = line.EndColor = Ropes.Silk;
        }
    }
}
