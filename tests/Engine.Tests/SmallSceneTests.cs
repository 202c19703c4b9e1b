namespace Engine.Tests;

/// <summary>A cellar with a lever, a gate and a rolling barrel: how a scene is written, and that it plays.</summary>
public class SmallSceneTests
{
    class Lever : Component
    {
        public EventList OnPull = new();
        public float ReturnTime = 2;

        protected internal override void OnTriggerEnter(Collider other)
        {
            if (other.SceneObject.Tag == "barrel") StartRoutine(Pull());
        }

        IEnumerator Pull()
        {
            Transform.LocalEulerAngles = new(45, 0, 0);
            OnPull.Invoke();
            yield return Wait.Seconds(ReturnTime);
            Transform.LocalEulerAngles = Vector3.Zero;
        }
    }

    class Gate : Component
    {
        public float Height = 3, Speed = 2;
        bool isOpen;

        public void Open() => isOpen = true;

        protected internal override void OnFrame()
        {
            var up = isOpen ? Height : 0;
            Transform.LocalPosition = Maths.MoveTowards(Transform.LocalPosition, Vector3.Up * up, Speed * Time.Delta);
        }
    }

    static void Cellar()
    {
        var floor = new SceneObject("Floor").AddComponent<BoxCollider>();
        floor.Size = new(20, 1, 20);
        floor.Transform.Position = new(0, -0.5f, 0);

        var gate = new SceneObject("Gate").AddComponent<Gate>();

        var lever = new SceneObject("Lever").AddComponent<Lever>();
        lever.Transform.Position = new(0, 0.5f, 5);
        lever.SceneObject.AddComponent<BoxCollider>().IsTrigger = true;
        lever.OnPull.Bind(gate, static g => g.Open());

        var barrel = new SceneObject("Barrel") { Tag = "barrel" };
        barrel.Transform.Position = new(0, 0.5f, 0);
        barrel.AddComponent<SphereCollider>();
        barrel.AddComponent<Body>().Velocity = new(0, 0, 4);
    }

    [Fact]
    public void The_barrel_rolls_into_the_lever_and_the_gate_opens()
    {
        using var host = new Host();
        Scenes.Register("Cellar", Cellar);
        Scenes.Load("Cellar");
        var gate = SceneObject.Find("Gate").Transform;
        var lever = SceneObject.Find("Lever").Transform;

        host.Run(0.5f);
        Assert.Equal(0, gate.Position.Y);

        host.Run(1.5f);
        Assert.True(gate.Position.Y > 0.5f);
        Assert.Equal(45, lever.EulerAngles.X, 0.01f);

        host.Run(3);
        Assert.Equal((3f, 0f), (gate.Position.Y, lever.EulerAngles.X));
    }
}
