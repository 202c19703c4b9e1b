/*
 * Gives a physics test a running host, short ways to build colliders and bodies, and comparisons
 * with a tolerance. The test class derives from it; xUnit makes a new instance for each test case,
 * so the constructor and Dispose frame one case. A test makes a collider with Box, Ball or Ground,
 * may turn it into a moving thing with Dynamic or Kinematic, and advances time with Steps or Run.
 * The log's settings are static and outlive the instance, so Dispose sets them again.
 */
namespace Engine.Tests;

/// <summary>A small world for a physics test, in a few words.</summary>
public abstract class PhysicsWorld : IDisposable
{
    /// <summary>
    /// Fifty steps make a second. Tests that count steps, or work out a distance per step, rely on
    /// this value.
    /// </summary>
    protected const float StepLength = 0.02f;
    /// <summary>
    /// Field initialisers run before the constructor's body, so what is logged while the host is
    /// created isn't noted.
    /// </summary>
    protected readonly Host Host = new();
    readonly List<string> log = new();

    protected PhysicsWorld()
    {
        Log.ShownFrom = LogKind.Error;
        Log.Written += Note;
    }

    void Note(string line, LogKind kind) => log.Add(line);
    /// <summary>
    /// A live view: lines logged later show up in it as well.
    /// </summary>
    protected IReadOnlyList<string> Logged => log;

    public void Dispose()
    {
        // The host goes first, while Note is still attached, so lines written during its shutdown
        // are noted too.
        Host.Dispose();
        Log.Written -= Note;
        Log.ShownFrom = LogKind.Info;
        GC.SuppressFinalize(this);
    }

    /// <summary>Whole frames of one physics step each.</summary>
    protected void Steps(int count)
    {
        for (var i = 0; i < count; i++) Host.Frame(StepLength);
    }

    /// <summary>
    /// Rounded and not cut off, since a float quotient may land just below a whole number and lose
    /// a step. Run(0.3f) makes 15 steps.
    /// </summary>
    protected void Run(float seconds) => Steps((int)MathF.Round(seconds / StepLength));

    /// <summary>
    /// The position is the centre, in world space even when there is a parent. Without a Body the
    /// box is scenery; Dynamic and Kinematic add one.
    /// </summary>
    protected static BoxCollider Box(Vector3 position, Vector3 size, string name = "box", Transform parent = null)
    {
        var thing = new SceneObject(name, parent);
        thing.Transform.Position = position;
        var box = thing.AddComponent<BoxCollider>();
        box.Size = size;
        return box;
    }

    /// <summary>Its upper side is at height 0.</summary>
    protected static BoxCollider Ground() => Box(new(0, -0.5f, 0), new(100, 1, 100), "ground");

    protected static SphereCollider Ball(Vector3 position, float radius = 0.5f, string name = "ball", Transform parent = null)
    {
        var thing = new SceneObject(name, parent);
        thing.Transform.Position = position;
        var ball = thing.AddComponent<SphereCollider>();
        ball.Radius = radius;
        return ball;
    }

    /// <summary>
    /// Puts the body on the collider's own object, so for a collider on a child the body is on the
    /// child and not on its parent.
    /// </summary>
    protected static Body Dynamic(Collider collider, float mass = 1)
    {
        var body = collider.SceneObject.AddComponent<Body>();
        body.Mass = mass;
        return body;
    }

    protected static Body Kinematic(Collider collider)
    {
        var body = collider.SceneObject.AddComponent<Body>();
        body.IsKinematic = true;
        return body;
    }

    /// <summary>A character: a capsule that stands on its object's position and does not turn.</summary>
    protected static Body Character(Vector3 feet, string name = "character")
    {
        var thing = new SceneObject(name);
        thing.Transform.Position = feet;
        var capsule = thing.AddComponent<CapsuleCollider>();
        capsule.Radius = 0.3f;
        capsule.Height = 1.8f;
        // Half the height, so the lowest point of the capsule is at the object's position. Tests
        // can therefore read Position.Y as the height of the feet.
        capsule.Centre = new(0, 0.9f, 0);
        var body = thing.AddComponent<Body>();
        body.Mass = 80;
        body.FreezeRotation = true;
        return body;
    }

    /// <summary>
    /// The bound itself still passes. A NaN fails, as its comparison is false.
    /// </summary>
    protected static void Near(Vector3 expected, Vector3 actual, float within = 0.02f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"expected {expected}, got {actual}");

    protected static void Near(float expected, float actual, float within = 0.02f) =>
        Assert.True(MathF.Abs(expected - actual) <= within, $"expected {expected}, got {actual}");
}

/// <summary>Writes down which physics hooks its object got.</summary>
public sealed class Witness : Component
{
    /// <summary>
    /// Can be replaced, so that several witnesses write into one list and their common order is
    /// kept.
    /// </summary>
    public List<string> Calls = new();
    public Action<Contact> OnHit;
    /// <summary>They come in every step, so they are only counted.</summary>
    public int TriggerStays, ContactStays;

    protected internal override void OnTriggerEnter(Collider other) => Calls.Add("enter " + other.Name);
    protected internal override void OnTriggerExit(Collider other) => Calls.Add("exit " + other.Name);
    protected internal override void OnContactEnter(Contact contact)
    {
        Calls.Add("hit " + contact.Collider.Name);
        // Runs after the call is written down, so the entry is there even if the handler destroys
        // the object.
        OnHit?.Invoke(contact);
    }
    protected internal override void OnContactExit(Contact contact) => Calls.Add("part " + contact.Collider.Name);
    protected internal override void OnTriggerStay(Collider other) => TriggerStays++;
    /// <summary>
    /// A stay without contact points isn't counted.
    /// </summary>
    protected internal override void OnContactStay(Contact contact) => ContactStays += contact.Points.Count > 0 ? 1 : 0;
}
