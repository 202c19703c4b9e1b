using Game.Content;
using Game.Humanoid;

namespace Zelmar.Tests.Fixtures;

/// <summary>
/// The game's hero, ready to be steered by a test: a stick, a camera direction, and a record of every physics step.
/// </summary>
public sealed class Walker
{
    public readonly playerController Controller;
    public readonly playerInputManager Input;
    public readonly Transform Camera;
    public readonly List<Moment> Steps = new();
    readonly Transform lens;

    public readonly record struct Moment(float Time, Vector3 Position, Vector3 Velocity, Vector3 Forward, bool OnGround);

    /// <summary>What else the hero needs is added before it wakes up.</summary>
    public Walker(Vector3 feet = default, Action<playerController> equip = null)
    {
        var character = new SceneObject("walker");
        character.SetActive(false);
        character.Transform.Position = feet;
        Person.AddTo(character, Looks.Hero);
        Input = character.AddComponent<playerInputManager>();
        Controller = Locomotion.AddTo(character);
        Controller.playerInput = Input;
        Input.playerControllerManager = Controller;
        Camera = new SceneObject("camera").Transform;
        lens = new SceneObject("lens", Camera).Transform;
        Controller.playerCameraTransform = Camera;
        Controller.mainCameraTransform = lens;
        equip?.Invoke(Controller);
        character.AddComponent<Recorder>().Walker = this;
        character.SetActive(true);
    }

    public Vector3 Position => Controller.Transform.Position;
    public Vector3 Velocity => Controller.mainRigidbody.Velocity;
    /// <summary>Over ground, as the last physics step left it: between the steps the animator only proposes one.</summary>
    public float Speed => Steps.Count == 0 ? 0 : Maths.ProjectOnPlane(Steps[^1].Velocity, Vector3.UnitY).Length();

    /// <summary>x to the right, y ahead, as the camera sees it.</summary>
    public void Push(float x, float y) => Input.overrideInputValues(new(x, y), true);
    public void LetGo() => Push(0, 0);

    /// <summary>Degrees, positive to the right and down.</summary>
    public void Look(float yaw, float pitch = 0)
    {
        Camera.EulerAngles = new(0, yaw, 0);
        lens.LocalEulerAngles = new(pitch, 0, 0);
    }

    /// <summary>Runs until something is so, and fails when it is not so in time.</summary>
    public static void RunUntil(Host host, Func<bool> done, float atMost = 20)
    {
        for (var left = atMost; !done(); left -= 1 / 60f)
        {
            Assert.True(left > 0, "took too long");
            host.Frame(1 / 60f);
        }
    }

    /// <summary>Writes down each step after it has been solved.</summary>
    sealed class Recorder : Component
    {
        public Walker Walker;

        protected override void OnStart() => StartRoutine(Record());

        IEnumerator Record()
        {
            while (true)
            {
                yield return Wait.PhysicsStep;
                Walker.Steps.Add(new(Time.Now, Walker.Position, Walker.Velocity, Transform.Forward, Walker.Controller.playerOnGround));
            }
        }
    }
}
