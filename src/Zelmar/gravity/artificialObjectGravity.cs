namespace Zelmar;

/// <summary>Gives one loose body a gravity of its own: along a direction, towards a point, or none.</summary>
public class artificialObjectGravity : Component
{
    const float groundReach = 3, contactGap = 0.005f;
    /// <summary>Speeds along the body's own up: above the first it is held down, below the second it is at rest.</summary>
    const float hopSpeed = 0.5f, restSpeed = 0.01f;
    const float turretTurnSpeed = 3, turretHeight = 0.5f;

    public bool active = true;
    /// <summary>An acceleration, positive.</summary>
    public float gravityForce = 9.8f;
    /// <summary>The way it falls.</summary>
    public Vector3 normal;
    /// <summary>Contacts no longer change the way it falls.</summary>
    public bool normalAssigned;
    public bool zeroGravityActive;

    public bool useCenterPointActive;
    public Transform currentCenterPoint;
    public bool useInverseDirectionToCenterPoint;
    public bool useCenterPointListForRigidbodies;
    public List<Transform> centerPointList = new();

    /// <summary>What it can come to rest on.</summary>
    public LayerMask layer;
    /// <summary>So far below it, measured from its own surface, is its ground.</summary>
    public float rayDistance;
    public float groundAdherence = 10;
    public PhysicsMaterial highFrictionMaterial;

    public Body mainRigidbody;
    public Collider mainCollider;
    public bool onGround;

    bool objectActivated;
    bool onGroundChecked;
    float originalGravityForce;
    PhysicsMaterial ownMaterial;
    int? ownLayer;

    void getComponents()
    {
        if (objectActivated) return;
        objectActivated = true;
        if (!mainRigidbody) mainRigidbody = GetComponent<Body>();
        if (!mainCollider) mainCollider = GetComponent<Collider>();
        originalGravityForce = gravityForce;
    }

    void setEngineGravity(bool state)
    {
        getComponents();
        if (mainRigidbody && mainRigidbody.UseGravity != state) mainRigidbody.UseGravity = state;
    }

    // ---- falling

    protected override void OnPhysicsStep()
    {
        getComponents();
        if (!mainRigidbody) removeGravityComponent();
        if (!mainRigidbody || !active || mainRigidbody.IsKinematic) return;

        // whoever lets go of the body may have switched it on again
        setEngineGravity(false);
        onGround &= !zeroGravityActive;
        grip(onGround);
        if (zeroGravityActive) return;

        var direction = fallDirection();
        if (!onGround) mainRigidbody.AddForce(direction * gravityForce, ForceMode.Acceleration);
        feelForGround(direction);
    }

    Vector3 fallDirection()
    {
        if (!useCenterPointActive) return normal;
        if (useCenterPointListForRigidbodies && nearestOf(centerPointList, Transform.Position) is var nearest && nearest)
            currentCenterPoint = nearest;
        if (!currentCenterPoint) return normal;
        return (currentCenterPoint.Position - Transform.Position).Normalized * (useInverseDirectionToCenterPoint ? -1 : 1);
    }

    /// <summary>Of equally near ones, the first.</summary>
    internal static Transform nearestOf(List<Transform> points, Vector3 position)
    {
        Transform nearest = null;
        var minDistance = float.PositiveInfinity;
        foreach (var point in points)
        {
            var distance = point ? Vector3.Distance(point.Position, position) : minDistance;
            if (distance < minDistance)
            {
                nearest = point;
                minDistance = distance;
            }
        }
        return nearest;
    }

    void feelForGround(Vector3 direction)
    {
        var found = Physics.Raycast(Transform.Position, direction, out var hit, groundReach, layer) && isBelow(hit.Point);
        onGround &= found;
        if (!found || hit.Collider.IsTrigger || hit.Body) return;

        onGround = true;
        var upwards = Vector3.Dot(mainRigidbody.Velocity, Transform.Up);
        if (upwards > hopSpeed) mainRigidbody.Position = Maths.MoveTowards(mainRigidbody.Position, hit.Point, Time.Delta * groundAdherence);
        if (upwards < restSpeed) mainRigidbody.Velocity = Vector3.Zero;
    }

    bool isBelow(Vector3 point) =>
        Vector3.Distance(mainCollider ? mainCollider.ClosestPoint(point) : Transform.Position, point) <= rayDistance + contactGap;

    void grip(bool state)
    {
        if (state == onGroundChecked || !mainCollider) return;
        onGroundChecked = state;
        if (state) ownMaterial = mainCollider.Material;
        mainCollider.Material = state ? highFrictionMaterial : ownMaterial;
    }

    // ---- what it hits becomes its ground

    protected override void OnContactEnter(Contact contact)
    {
        if (!active || normalAssigned || !mainRigidbody || mainRigidbody.IsKinematic) return;
        if (contact.SceneObject.Layer == Layers.IgnoreRaycast || contact.Points.Count == 0) return;
        if (!Physics.Raycast(Transform.Position, -contact.Points[0].Normal, out var hit, groundReach, layer)) return;
        if (hit.Collider.IsTrigger || hit.Body) return;

        normal = -hit.Normal;
        if (SceneObject.Tag != "turret") return;
        if (Maths.Same(normal, Vector3.Down)) removeGravity();
        else StartRoutine(standTurretOn(hit.Point));
    }

    IEnumerator standTurretOn(Vector3 hitPoint)
    {
        normalAssigned = mainRigidbody.UseGravity = mainRigidbody.IsKinematic = true;
        var (from, to) = (Transform.Rotation, gravitySystem.standingOn(Transform, -normal));
        for (var t = 0f; t < 1;)
        {
            t += turretTurnSpeed * Time.Delta;
            Transform.Rotation = Maths.Slerp(from, to, t);
            Transform.Position = Maths.MoveTowards(Transform.Position, hitPoint + Transform.Up * turretHeight, t);
            yield return null;
        }

        giveBackLayer();
        if (!Maths.Same(normal, Vector3.Down)) yield break;
        SceneObject.SendMessage("enabledKinematic", false);
        removeGravity();
    }

    // ---- set from outside

    /// <summary>Falls that way until it hits something, and then towards that.</summary>
    public void enableGravity(LayerMask surfaces, PhysicsMaterial frictionMaterial, Vector3 direction)
    {
        layer = surfaces;
        highFrictionMaterial = frictionMaterial;
        setCurrentGravity(direction);
        normalAssigned = false;
    }

    /// <summary>Falls that way, whatever it hits.</summary>
    public void setCurrentGravity(Vector3 direction)
    {
        setEngineGravity(false);
        normal = direction;
        normalAssigned = true;
    }

    public void setZeroGravityActiveState(bool state)
    {
        zeroGravityActive = state;
        if (state) setEngineGravity(false);
    }

    public void setGravityForceValue(bool setOriginal, float newValue)
    {
        getComponents();
        gravityForce = setOriginal ? originalGravityForce : newValue;
    }

    public void setActiveState(bool state) => active = state;
    public void setUseCenterPointActiveState(bool state, Transform point)
    {
        useCenterPointActive = state;
        currentCenterPoint = point;
    }
    public void setUseInverseDirectionToCenterPointState(bool state) => useInverseDirectionToCenterPoint = state;

    public void setUseCenterPointListForRigidbodiesState(bool state, List<Transform> points)
    {
        useCenterPointListForRigidbodies = state;
        centerPointList = points;
    }

    /// <summary>Puts the object on that layer until its gravity is removed.</summary>
    public void moveToLayer(string layerName)
    {
        if (Layers.Find(layerName) is not (>= 0 and var newLayer)) return;
        ownLayer ??= SceneObject.Layer;
        SceneObject.Layer = newLayer;
    }

    void giveBackLayer()
    {
        if (ownLayer is { } before) SceneObject.Layer = before;
        ownLayer = null;
    }

    // ---- three ways to end

    /// <summary>Layer and the engine's gravity come back.</summary>
    public void removeGravity()
    {
        setEngineGravity(true);
        removeGravityComponent();
    }

    /// <summary>The layer comes back.</summary>
    public void removeGravityComponent()
    {
        giveBackLayer();
        removeJustGravityComponent();
    }

    /// <summary>At once, so that a gravity given in the same step is a new one.</summary>
    public void removeJustGravityComponent()
    {
        grip(false);
        SceneObject.DestroyNow(this);
    }
}

/// <summary>Marks a body for the gravity zones that serve only marked ones.</summary>
public class objectToUseArtificialGravitySystem : Component;
