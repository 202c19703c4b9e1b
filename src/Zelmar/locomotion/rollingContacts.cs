namespace Zelmar;

/// <summary>
/// What a rolling ball touches, sorted by its up axis into ground, steep and climbable, and how that moves below it.
/// The contacts of one physics step are used up by the next.
/// </summary>
sealed class rollingContacts
{
    /// <summary>What counts as what. Angles are degrees from the up axis.</summary>
    public readonly record struct limits
    {
        public float maxGroundAngle { get; init; }
        public float maxStairsAngle { get; init; }
        public float maxClimbAngle { get; init; }
        public LayerMask stairsMask { get; init; }
        public LayerMask climbMask { get; init; }
        /// <summary>Below this speed a ball that has just left the ground is drawn back to it, from that far.</summary>
        public float maxSnapSpeed { get; init; }
        public float probeDistance { get; init; }
        public LayerMask probeMask { get; init; }

        public float getMinDot(int layer) => cosine(stairsMask.Has(layer) ? maxStairsAngle : maxGroundAngle);
    }

    public Vector3 upAxis = Vector3.Up;
    public int groundContactCount, steepContactCount, climbContactCount;
    public Vector3 contactNormal, steepNormal, climbNormal, lastClimbNormal;
    public Body connectedBody, previousConnectedBody;
    public Vector3 connectionVelocity;

    Vector3 connectionWorldPosition, connectionLocalPosition;

    public bool isOnGround => groundContactCount > 0;
    public bool isOnSteep => steepContactCount > 0;
    public bool isOnWall => climbContactCount > 0;

    static float cosine(float degrees) => MathF.Cos(degrees * Maths.Deg2Rad);

    public void evaluate(Contact contact, bool climbs, in limits limits)
    {
        var layer = contact.Collider.SceneObject.Layer;
        for (var i = 0; i < contact.Points.Count; i++)
        {
            var normal = contact.Points[i].Normal;
            var upDot = Vector3.Dot(upAxis, normal);
            if (upDot >= limits.getMinDot(layer))
            {
                groundContactCount += 1;
                contactNormal += normal;
                connectedBody = contact.Body;
                continue;
            }
            if (upDot > -0.01f)
            {
                steepContactCount += 1;
                steepNormal += normal;
                if (!isOnGround) connectedBody = contact.Body;
            }
            if (!climbs || upDot < cosine(limits.maxClimbAngle) || !limits.climbMask.Has(layer)) continue;
            climbContactCount += 1;
            climbNormal += normal;
            lastClimbNormal = normal;
            connectedBody = contact.Body;
        }
    }

    // ---- what carries the ball

    public bool takeWall(in limits limits)
    {
        if (!isOnWall) return false;
        // the walls of a crevasse add up to a floor that is not there
        contactNormal = climbContactCount > 1 && isLevel(climbNormal.Normalized, limits) ? lastClimbNormal : climbNormal;
        groundContactCount = 1;
        return true;
    }

    public bool snapToGround(Vector3 position, ref Vector3 velocity, in limits limits)
    {
        var speed = velocity.Length();
        if (speed > limits.maxSnapSpeed) return false;
        if (!Physics.Raycast(position, -upAxis, out var ground, limits.probeDistance, limits.probeMask, hitTriggers: false)) return false;
        if (Vector3.Dot(upAxis, ground.Normal) < limits.getMinDot(ground.Collider.SceneObject.Layer)) return false;

        groundContactCount = 1;
        contactNormal = ground.Normal;
        connectedBody = ground.Body;
        if (Vector3.Dot(velocity, ground.Normal) > 0) velocity = Maths.ProjectOnPlane(velocity, ground.Normal).Normalized * speed;
        return true;
    }

    /// <summary>Steep sides that form a valley carry it like ground.</summary>
    public bool takeValley(in limits limits)
    {
        if (steepContactCount <= 1 || !isLevel(steepNormal.Normalized, limits)) return false;
        contactNormal = steepNormal;
        groundContactCount = 1;
        steepContactCount = 0;
        return true;
    }

    bool isLevel(Vector3 normal, in limits limits) => Vector3.Dot(upAxis, normal) >= cosine(limits.maxGroundAngle);

    /// <summary>Only what is heavy enough carries the ball along.</summary>
    public void followConnection(Body ball)
    {
        if (!connectedBody || !connectedBody.IsKinematic && connectedBody.Mass < ball.Mass) return;
        var carrier = connectedBody.Transform;
        if (connectedBody == previousConnectedBody)
            connectionVelocity = (carrier.TransformPoint(connectionLocalPosition) - connectionWorldPosition) / Time.Delta;
        connectionWorldPosition = ball.Position;
        connectionLocalPosition = carrier.InverseTransformPoint(ball.Position);
    }

    public Vector3 alongSurface(Vector3 direction) => Maths.ProjectOnPlane(direction, contactNormal).Normalized;

    public void clear()
    {
        groundContactCount = steepContactCount = climbContactCount = 0;
        contactNormal = climbNormal = steepNormal = connectionVelocity = Vector3.Zero;
        previousConnectedBody = connectedBody;
        connectedBody = null;
    }

    // ---- what is seen of it

    /// <summary>Turns the ball as its way over the surface asks for.</summary>
    /// <param name="share">Less than 1 in the air, more in water.</param>
    /// <param name="alignSpeed">Degrees for each metre by which its up comes to lie along the axis.</param>
    public static void roll(Transform sphere, Vector3 way, Vector3 normal, float share, float radius, float alignSpeed, Body carrier)
    {
        way = Maths.ProjectOnPlane(way, normal);
        var rotation = sphere.LocalRotation;
        if (carrier) rotation = Quaternion.Euler(carrier.AngularVelocity * (Maths.Rad2Deg * Time.Delta)) * rotation;
        var distance = way.Length();
        if (distance >= 0.001f)
        {
            var axis = Vector3.Cross(normal, way).Normalized;
            rotation = Maths.AngleAxis(share * Maths.Divide(distance, radius) * Maths.Rad2Deg, axis) * rotation;
            if (alignSpeed > 0) rotation = Maths.RotateTowards(rotation, Maths.FromTo(sphere.Up, axis) * rotation, alignSpeed * distance);
        }
        sphere.LocalRotation = rotation;
    }
}
