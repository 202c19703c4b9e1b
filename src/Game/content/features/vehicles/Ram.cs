using Game.City;

namespace Game.Content;

/// <summary>A vehicle knocks lamp posts over, or pushes them over, instead of being held by them. Later they stand again.</summary>
public sealed class Ram : Component
{
    const float Fast = 3, PushSeconds = 0.4f, SpeedKept = 0.85f;
    const float SecondsDown = 30, UnseenFrom = 70;

    public Body Rigid;
    public vehicleController Drive;

    Vector3 momentum;
    float pushedFor;

    /// <summary>Contacts are told when the solver has already stopped it.</summary>
    protected override void OnPhysicsStep()
    {
        if (Rigid) momentum = Rigid.Velocity;
    }

    protected override void OnContactEnter(Contact contact)
    {
        pushedFor = 0;
        if (contact.RelativeVelocity.Length() > Fast) Fell(contact);
    }

    protected override void OnContactStay(Contact contact)
    {
        if (!IsLamp(contact) || !Drive || !Drive.driving || MathF.Abs(Drive.motorInput) < 0.5f) return;
        pushedFor += Time.Delta;
        if (pushedFor > PushSeconds) Fell(contact);
    }

    static bool IsLamp(Contact contact) => contact.Collider && contact.Collider.SceneObject.Name == Props.Lamp.Mesh.Name && !contact.Body;

    void Fell(Contact contact)
    {
        if (!IsLamp(contact)) return;
        var post = contact.Collider.SceneObject;
        Rigid.Velocity = momentum * SpeedKept;
        post.SetActive(false);

        var fallen = Figures.Show("Fallen Lamp", null, Props.Lamp.Mesh, Paint.Material(Color.White));
        fallen.Transform.SetPositionAndRotation(post.Transform.Position, post.Transform.Rotation);
        fallen.Layer = GameLayers.LooseThings;
        var bulk = fallen.AddComponent<BoxCollider>();
        bulk.Centre = new(0, 2.6f, 0);
        bulk.Size = new(0.16f, 5.2f, 0.16f);
        bulk.PassesThrough = Masks.Vehicles;
        var body = fallen.AddComponent<Body>();
        body.Mass = 90;
        body.AddForceAtPosition(momentum * (body.Mass * 0.5f), post.Transform.Position + Vector3.Up * 1.2f, ForceMode.Impulse);
        fallen.AddComponent<Crane>().Post = post;
    }

    /// <summary>Puts the post up again when nobody is near.</summary>
    sealed class Crane : Component
    {
        public SceneObject Post;

        protected override void OnStart() => StartRoutine(Wait());

        IEnumerator Wait()
        {
            yield return Engine.Wait.Seconds(SecondsDown);
            while (Camera.Main && Vector3.Distance(Camera.Main.Transform.Position, Post.Transform.Position) < UnseenFrom)
                yield return Engine.Wait.Seconds(1);
            Post.SetActive(true);
            SceneObject.Destroy(SceneObject);
        }
    }
}
