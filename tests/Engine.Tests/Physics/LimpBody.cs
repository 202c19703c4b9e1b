/*
 * Builds a jointed person as a tree of scene objects, with a body, a collider and, except for the
 * pelvis, a joint to the parent bone. The constructor lays the bones out around the origin and
 * shifts the finished figure to the wanted place at the end. For each bone the order is Bone, then
 * a collider, then Hold, which relies on the parent already having its body.
 */
namespace Engine.Tests;

/// <summary>A person of eleven bones, 70 kg, standing with arms held out.</summary>
public sealed class LimpBody
{
    /// <summary>
    /// Pelvis first, and a bone always after its parent, since Bone appends in the order of the
    /// calls. Names of limbs occur twice; the one with negative X comes first.
    /// </summary>
    public readonly List<Body> Parts = new();
    public readonly Body Pelvis;

    public LimpBody(Vector3 feet)
    {
        Pelvis = Bone("pelvis", null, new(0, 1, 0), 14);
        Shape(Pelvis, new(0, 0.08f, 0), new(0.34f, 0.2f, 0.2f));
        var chest = Bone("chest", Pelvis, new(0, 1.2f, 0), 7);
        Shape(chest, new(0, 0.14f, 0), new(0.34f, 0.3f, 0.2f));
        Hold(chest, Vector3.UnitX, Vector3.UnitZ, -20, 20, 10);
        var head = Bone("head", chest, new(0, 1.52f, 0), 7);
        var skull = head.SceneObject.AddComponent<SphereCollider>();
        skull.Radius = 0.1f;
        skull.Centre = new(0, 0.1f, 0);
        Hold(head, Vector3.UnitX, Vector3.UnitZ, -40, 25, 25);
        // Runs for -1 and 1. The sign mirrors the places of the limbs, and for arms also the
        // direction in which the capsule extends.
        for (var side = -1; side <= 1; side += 2)
        {
            var thigh = Bone("thigh", Pelvis, new(side * 0.1f, 0.95f, 0), 6.3f);
            Limb(thigh, 1, -0.45f, 0.08f);
            Hold(thigh, Vector3.UnitX, Vector3.UnitZ, -20, 70, 30);
            var shin = Bone("shin", thigh, new(side * 0.1f, 0.5f, 0), 5.6f);
            Limb(shin, 1, -0.45f, 0.07f);
            // With no swing and a twist from -80 to 0, the knee is a hinge that bends one way
            // only.
            Hold(shin, Vector3.UnitX, Vector3.UnitZ, -80, 0, 0);
            var arm = Bone("arm", chest, new(side * 0.2f, 1.42f, 0), 4.9f);
            Limb(arm, 0, side * 0.28f, 0.06f);
            Hold(arm, Vector3.UnitY, Vector3.UnitZ, -70, 10, 50);
            var elbow = Bone("elbow", arm, new(side * 0.48f, 1.42f, 0), 4.2f);
            Limb(elbow, 0, side * 0.3f, 0.05f);
            Hold(elbow, Vector3.UnitZ, Vector3.UnitY, -90, 0, 0);
        }
        // Moving the root carries its children along, so the joints keep their fit. The pelvis
        // ends up 1 m above the given feet.
        Pelvis.Transform.Position += feet;
    }

    /// <summary>
    /// The place is in world space, not relative to the parent: it is set through Position after
    /// the parent is known. A null parent makes a root.
    /// </summary>
    Body Bone(string name, Body parent, Vector3 at, float mass)
    {
        var bone = new SceneObject(name, parent ? parent.Transform : null);
        bone.Transform.Position = at;
        var body = bone.AddComponent<Body>();
        body.Mass = mass;
        Parts.Add(body);
        return body;
    }

    static void Shape(Body bone, Vector3 centre, Vector3 size)
    {
        var box = bone.SceneObject.AddComponent<BoxCollider>();
        box.Centre = centre;
        box.Size = size;
    }

    /// <summary>
    /// The sign of length says to which side of the joint the limb extends. For axis 1 and -0.45
    /// the height is 0.45 and the centre is at (0, -0.225, 0), so the capsule starts at the joint
    /// and ends 0.45 m below it. Only axes 0 and 1 get a matching centre.
    /// </summary>
    static void Limb(Body bone, int axis, float length, float radius)
    {
        var capsule = bone.SceneObject.AddComponent<CapsuleCollider>();
        capsule.Axis = axis;
        capsule.Height = MathF.Abs(length);
        capsule.Radius = radius;
        capsule.Centre = (axis == 0 ? Vector3.UnitX : Vector3.UnitY) * length / 2;
    }

    /// <summary>
    /// Needs a parent object with a Body, so it can't be used on the pelvis. Limits are in degrees.
    /// The second swing is fixed at 0, so a swingLimit of 0 leaves only the twist.
    /// </summary>
    static void Hold(Body bone, Vector3 twist, Vector3 swing, float low, float high, float swingLimit)
    {
        var joint = bone.SceneObject.AddComponent<CharacterJoint>();
        joint.ConnectedBody = bone.Transform.Parent.GetComponent<Body>();
        joint.Axis = twist;
        joint.SwingAxis = swing;
        joint.LowTwistLimit = low;
        joint.HighTwistLimit = high;
        joint.Swing1Limit = swingLimit;
        joint.Swing2Limit = 0;
        joint.EnableProjection = true;
    }
}
