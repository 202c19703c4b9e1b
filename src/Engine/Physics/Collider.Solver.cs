using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

// Keeping the solver's copy right.
public abstract partial class Collider
{
    /// <summary>
    /// The collider's convex part in its size, and where it sits in the object's own space. None when that makes no
    /// shape; then <paramref name="fault"/> says why.
    /// </summary>
    private protected abstract ConvexPart Shape(ConvexPart part, Vector3 scale, out Vector3 centre, out Quaternion turn, out string fault);

    /// <summary>The triangles of a collider that is no single convex part.</summary>
    private protected virtual TrianglePart[] Triangles(Matrix4x4 place) => null;
    private protected virtual bool IsConvexFor(Body home) => true;

    internal void Refresh()
    {
        var home = PhysicsNode.BodyOf(Transform);
        var world = Transform.LocalToWorld;
        var scale = new Vector3(Length(world.M11, world.M12, world.M13), Length(world.M21, world.M22, world.M23),
            Length(world.M31, world.M32, world.M33));
        var off = Vector3.Abs(scale - builtScale);
        var resized = shapeStale || MathF.Max(off.X, MathF.Max(off.Y, off.Z)) > 1e-4f * builtScale.Length();
        if (resized) builtScale = scale;
        shapeStale = false;

        var looksOut = isTrigger && Notices != LayerMask.All && SceneObject.Layer == Layers.IgnoreRaycast && IsConvexFor(home)
            && node.Body is null or { IsKinematic: true };
        if (Rigid is not null && (!ReferenceEquals(home, Home) || looksOut != IsLookout)) Leave();
        IsLookout = looksOut;
        if (IsConvexFor(home)) RefreshConvex(home, scale, resized);
        else RefreshTriangles(home, scale, resized);

        static float Length(float x, float y, float z) => MathF.Sqrt(x * x + y * y + z * z);
    }

    void RefreshConvex(Body home, Vector3 scale, bool resized)
    {
        if (triangles is not null)
        {
            Leave();
            triangles = null;
            resized = true;
        }
        if (resized)
        {
            string fault = null;
            var shape = HasSize(scale) ? Shape(convex, scale, out localCentre, out localTurn, out fault) : null;
            if (shape is null) Triggers.Part(this);
            if (!ReferenceEquals(shape, convex)) Leave();
            convex = shape;
            if (fault is not null) Log.Error($"{Name}: {fault}; it touches nothing");
        }
        if (convex is null) return;

        var centre = Transform.TransformPoint(localCentre);
        var rotation = Transform.Rotation * localTurn;
        if (IsLookout)
        {
            LookFrom(home, centre, rotation, resized);
            return;
        }
        if (home is not null) home.ToLocal(centre, rotation, out centre, out rotation);
        var shifted = Shifted(centre, rotation);
        if (!shifted && !resized && Rigid is not null) return;
        placedAt = centre;
        placedTurn = rotation;

        if (home is null)
        {
            if (Rigid is null) MakeScenery();
            else if (shifted) MoveScenery();
            if (resized) Solver.Tree.Update(convex);
        }
        else
        {
            convex.Place(centre - home.Centre, rotation);
            if (Rigid is null) Join(home);
            else Solver.Tree.Update(convex);
            if (!isTrigger) home.Reweigh();
        }
        Contacts.SurfaceChanged(this);
        Triggers.Stir(this);
    }

    void LookFrom(Body home, Vector3 centre, Quaternion rotation, bool resized)
    {
        var isNew = Rigid is null;
        if (!isNew && !resized && !Shifted(centre, rotation)) return;
        placedAt = centre;
        placedTurn = rotation;
        Home = home;
        if (isNew)
        {
            MakeScenery();
            Triggers.Stir(this);
            return;
        }
        Rigid.Data.Position = centre.ToSolver();
        Rigid.Data.Orientation = rotation.ToSolver();
        convex.FollowBody();
        Mobile = true;
        if (resized) Triggers.Stir(this);
        else Triggers.Moved(this);
    }

    void RefreshTriangles(Body home, Vector3 scale, bool resized)
    {
        var centre = Transform.Position;
        var rotation = Transform.Rotation;
        if (home is not null) home.ToLocal(centre, rotation, out centre, out rotation);
        var shifted = Shifted(centre, rotation);
        if (!shifted && !resized && Rigid is not null) return;
        placedAt = centre;
        placedTurn = rotation;

        // triangles lie in the frame of their body as they are, so below a body they are made anew when moved
        if (resized || triangles is null || home is not null)
        {
            Leave();
            convex = null;
            var place = Matrix4x4.CreateScale(scale);
            if (home is not null)
                place = place * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(centre - home.Centre);
            triangles = HasSize(scale) ? Triangles(place) : null;
            if (triangles is null)
            {
                Triggers.Part(this);
                return;
            }
        }
        if (home is not null) Join(home);
        else if (Rigid is null) MakeScenery();
        else MoveScenery();
        Triggers.Stir(this);
    }

    /// <summary>Where the part was last put: in the world for scenery, else in the frame of the body's transform.</summary>
    Vector3 placedAt, localCentre;
    Quaternion placedTurn, localTurn;

    internal Vector3 PlacedAt => placedAt;
    internal Quaternion PlacedTurn => placedTurn;

    bool Shifted(Vector3 centre, Quaternion rotation) => Rigid is null
        || Vector3.DistanceSquared(centre, placedAt) > 1e-10f
        || MathF.Abs(Quaternion.Dot(rotation, placedTurn)) < 0.9999999f;

    /// <summary>Where the solver would see its parts if the object stood there.</summary>
    internal (JVector Position, JQuaternion Rotation) PartPose(Vector3 position, Quaternion rotation)
    {
        if (convex is not null)
        {
            position += Vector3.Transform(localCentre * builtScale, rotation);
            rotation *= localTurn;
        }
        else if (Home is not null) // triangles lie where they are in the frame of their body
        {
            rotation *= Quaternion.Conjugate(placedTurn);
            position -= Vector3.Transform(placedAt - Home.Centre, rotation);
        }
        return (position.ToSolver(), rotation.ToSolver());
    }

    static bool HasSize(Vector3 scale) => scale.X > 0 && scale.Y > 0 && scale.Z > 0;

    /// <summary>The body's centre of mass has changed; parts are placed from there.</summary>
    internal void Recentre()
    {
        if (triangles is not null)
        {
            shapeStale = true;
            Refresh();
            return;
        }
        convex.Place(placedAt - Home.Centre, placedTurn);
        Solver.Tree.Update(convex);
    }

    void MakeScenery()
    {
        convex?.Place(Vector3.Zero, Quaternion.Identity);
        var rigid = (IsLookout ? Solver.LookoutWorld : Solver.World).CreateRigidBody();
        rigid.Position = placedAt.ToSolver();
        rigid.Orientation = placedTurn.ToSolver();
        rigid.MotionType = MotionType.Static; // last, or the solver would keep watching the parts for movement
        PutIn(rigid);
    }

    void MoveScenery()
    {
        Shoves.Note(Rigid);
        // only what has changed, because each of the two writes moves every triangle of a mesh
        if (Rigid.Position.ToEngine() != placedAt) Rigid.Position = placedAt.ToSolver();
        if (Rigid.Orientation.ToEngine() != placedTurn) Rigid.Orientation = placedTurn.ToSolver();
        Mobile = true;
    }

    void Join(Body home)
    {
        Home = home;
        home.Colliders.Add(this);
        PutIn(home.Rigid);
    }

    void PutIn(RigidBody rigid)
    {
        Rigid = rigid;
        if (triangles is not null) rigid.AddShapes(triangles, MassInertiaUpdateMode.Preserve);
        else rigid.AddShape(convex, MassInertiaUpdateMode.Preserve);
    }

    void TakeOut()
    {
        if (triangles is not null) Rigid.RemoveShapes(triangles, MassInertiaUpdateMode.Preserve);
        else Rigid.RemoveShape(convex, MassInertiaUpdateMode.Preserve);
        Rigid = null;
    }

    /// <summary>Out of the solver, until the next refresh.</summary>
    internal void Leave()
    {
        if (Rigid is null) return;
        if (Home is null || IsLookout)
        {
            Rigid.World.Remove(Rigid);
            Rigid = null;
            Home = null;
            return;
        }
        TakeOut();
        Home.Colliders.Remove(this);
        Home.Reweigh();
        Home = null;
    }

    /// <summary>The body turned from dynamic to kinematic or back: pairs are sorted out anew.</summary>
    internal void Rejoin()
    {
        var rigid = Rigid;
        TakeOut();
        PutIn(rigid);
    }
}
