using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

// Keeping the solver's copy right.
public sealed partial class Body
{
    /// <summary>Takes the pose that the scene gives it.</summary>
    internal void FollowTransform()
    {
        var position = Transform.Position;
        var rotation = Transform.Rotation;
        if (position == seenPosition && rotation == seenRotation) return;
        var turned = rotation != seenRotation;
        (seenPosition, seenRotation) = (position, rotation);
        PlaceRigid(turned);
    }

    void PlaceRigid(bool turned)
    {
        var at = (seenPosition + Vector3.Transform(Centre, seenRotation)).ToSolver();
        if (Colliders.Count == 0)
        {
            // without colliders nothing can touch it, so this is enough; a standing character's bones are such bodies, and move in every
            // frame
            Rigid.Data.Position = at;
            Rigid.Data.Orientation = seenRotation.ToSolver();
            return;
        }
        if (isKinematic) Shoves.Note(Rigid);
        if (CarriesTriggers()) PlaceQuietly(at);
        else
        {
            if (Rigid.Position != at) Rigid.Position = at;
            if (turned) Rigid.Orientation = seenRotation.ToSolver();
        }
        Stir();
    }

    /// <summary>
    /// True for a body that physics doesn't turn, so that it needs no inertia, and whose colliders are all of simple shape, with a trigger
    /// among them.
    /// </summary>
    bool CarriesTriggers()
    {
        var any = false;
        for (var i = 0; i < Colliders.Count; i++)
        {
            if (Colliders[i].SinglePart is null) return false;
            any |= Colliders[i].IsTrigger;
        }
        return any && (isKinematic || FreezeRotation);
    }

    /// <summary>
    /// Told of a move, the solver looks at all that lies within the body's parts, before and after. For a character whose senses
    /// span a city block, and who turns in every step, that is most of a frame.
    /// </summary>
    void PlaceQuietly(JVector at)
    {
        Rigid.Data.Position = at;
        Rigid.Data.Orientation = seenRotation.ToSolver();
        for (var i = 0; i < Colliders.Count; i++) Colliders[i].SinglePart.FollowBody();
        Rigid.ClearContactCache();
        Rigid.SetActivationState(true);
    }

    /// <summary>Moves the body out of the way of something that was moved by hand, as far as its frozen axes allow.</summary>
    internal void Shift(Vector3 way) => Rigid.Position += (way * Free(Freeze.PositionX, Freeze.PositionY, Freeze.PositionZ)).ToSolver();

    void Stir()
    {
        for (var i = 0; i < Colliders.Count; i++) Triggers.Moved(Colliders[i]);
    }

    /// <summary>A pose in the world, as seen from the transform without its scale.</summary>
    internal void ToLocal(Vector3 position, Quaternion rotation, out Vector3 localPosition, out Quaternion localRotation)
    {
        var back = Quaternion.Conjugate(Transform.Rotation);
        localPosition = Vector3.Transform(position - Transform.Position, back);
        localRotation = back * rotation;
    }

    internal void Reweigh()
    {
        if (reweigh || Rigid is null) return;
        reweigh = true;
        Solver.WeighLater(this);
    }

    /// <summary>Spreads the mass over the solid colliders by their volumes.</summary>
    internal void Weigh()
    {
        reweigh = false;
        if (Rigid is null) return;

        float volume = 0;
        var centre = Vector3.Zero;
        foreach (var collider in Colliders)
        {
            if (collider.IsTrigger || collider.SinglePart is not { } part) continue;
            volume += part.Volume;
            centre += collider.PlacedAt * part.Volume;
        }
        centre = ownCentreOfMass ? centreOfMass : volume > 0 ? centre / volume : Vector3.Zero;
        if (Vector3.DistanceSquared(centre, Centre) > 1e-12f)
        {
            Centre = centre;
            PlaceRigid(false);
            for (var i = 0; i < Colliders.Count; i++) Colliders[i].Recentre();
        }

        thinnest = float.PositiveInfinity;
        var inertia = new JSymmetricMatrix(0, 0, 0, 0, 0, 0);
        foreach (var collider in Colliders)
        {
            if (collider.IsTrigger || collider.SinglePart is not { } part) continue;
            thinnest = MathF.Min(thinnest, part.Thinnest);
            var share = mass * part.Volume / volume;
            var own = part.UnitInertia * share;
            var turn = JMatrix.CreateFromQuaternion(collider.PlacedTurn.ToSolver());
            inertia += JSymmetricMatrix.Transform(JSymmetricMatrix.CreateScale(own.X, own.Y, own.Z), turn);
            var arm = collider.PlacedAt - centre;
            var squared = arm.LengthSquared() * share;
            inertia += JSymmetricMatrix.CreateScale(squared, squared, squared) - JSymmetricMatrix.Outer(arm.ToSolver()) * share;
        }
        if (joined is { Count: > 0 })
        {
            // thin limbs that spin too easily about themselves make a limp body shiver
            var most = MathF.Max(inertia.M11, MathF.Max(inertia.M22, inertia.M33));
            inertia += JSymmetricMatrix.CreateScale(most, most, most);
        }
        if (volume <= 0) inertia = JSymmetricMatrix.CreateScale(mass, mass, mass) * 0.1f;

        // inverted at a handy size, since the numbers of a splinter are too small to divide by
        const float least = 1e-3f;
        var size = inertia.Trace();
        var scaled = inertia * (1 / size) + JSymmetricMatrix.CreateScale(least, least, least);
        JSymmetricMatrix.Inverse(scaled, out var inverse);
        Rigid.SetMassInertia(inverse * (1 / size), 1 / mass, true);
    }

    /// <summary>Writes the solver's pose into the scene.</summary>
    internal void WriteTransform()
    {
        var rotation = Rigid.Orientation.ToEngine();
        var position = Rigid.Position.ToEngine() - Vector3.Transform(Centre, rotation);
        // in one step: 2,500 m/s. Without a solid shape nothing can have thrown it, and it is as fast as it was told to be.
        var farthest = float.IsFinite(thinnest) ? 50 : float.PositiveInfinity;
        if (!isKinematic && !(Vector3.DistanceSquared(position, seenPosition) < farthest * farthest) ||
            !float.IsFinite(rotation.LengthSquared()))
        {
            PutBack();
            return;
        }
        Transform.WatcherTold = true; // or the solver would be told of its own result
        Transform.SetPositionAndRotation(position, rotation);
        Transform.WatcherTold = false;
        seenPosition = Transform.Position;
        seenRotation = Transform.Rotation;
    }

    /// <summary>Forces that cannot be met have thrown it out of the world: it starts again at rest where it was.</summary>
    void PutBack()
    {
        if (!putBack) Log.Error($"{Name}: physics lost its body; it is put back to {seenPosition} at rest");
        putBack = true;
        Rigid.Velocity = Rigid.AngularVelocity = JVector.Zero;
        Rigid.Orientation = seenRotation.ToSolver();
        Rigid.Position = (seenPosition + Vector3.Transform(Centre, seenRotation)).ToSolver();
        Rigid.ClearContactCache();
        foreach (var constraint in Rigid.Constraints) constraint.ResetWarmStart();
    }
}
