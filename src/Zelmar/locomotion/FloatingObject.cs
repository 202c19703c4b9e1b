namespace Zelmar;

/// <summary>
/// Keeps a body afloat. Its collider is cut into small boxes, and the water carries each as far as it is under the
/// surface; so it rolls, tips and comes to rest by itself.
/// </summary>
public class FloatingObject : objectOnWater
{
    /// <summary>Mass for each unit of volume; the water's is the measure. Taken from the mesh on request.</summary>
    public bool calculateDensity;
    public float density = 0.75f;
    /// <summary>Edge of a small box, as a share of the collider's size.</summary>
    public float normalizedVoxelSize = 0.5f;

    /// <summary>Drag when it is all under water.</summary>
    public float dragInWater = 1;
    public float angularDragInWater = 1;

    public bool updateBoundsValuesFromCollider = true;
    public Bounds bounds;
    public bool updateGravityFroceFromWaterVolume = true;
    public Vector3 gravityForce = new(0, -9.8f, 0);

    public Collider mainCollider;
    public Body mainRigidbody;
    /// <summary>Its mesh gives the volume; taken from the object when missing.</summary>
    public MeshRenderer mainMeshFilter;

    public bool objectOnWaterActive;
    public waterSurfaceSystem mainWaterSurfaceSystem;

    /// <summary>Metres per second.</summary>
    const float calmSpeed = 0.4f;

    bool resting;
    bool initialValuesAssigned;
    float initialDrag;
    float initialAngularDrag;
    /// <summary>Centres of the small boxes, as the object sees them.</summary>
    Vector3[] voxels;
    Routine updateCoroutine;

    bool externalForcesActive;
    Vector3 externalForcesValue;
    bool externalRotationForceActive;
    float externalRotationForce;
    Vector3 externalRotationForcePoint;
    Vector3 currentRotationAxis;

    /// <summary>Into that water, or out of it.</summary>
    public void setWaterVolumeState(waterSurfaceSystem newWaterSurfaceSystem, bool state)
    {
        stopUpdateCoroutine();
        objectOnWaterActive = state;
        if (!state)
        {
            mainWaterSurfaceSystem = null;
            if (initialValuesAssigned) setDrag(0);
            return;
        }

        if (!initialValuesAssigned) assignInitialValues(newWaterSurfaceSystem);
        if (updateGravityFroceFromWaterVolume) gravityForce = newWaterSurfaceSystem.getGravityForce();
        if (updateBoundsValuesFromCollider) bounds = mainCollider.Bounds;
        mainWaterSurfaceSystem = newWaterSurfaceSystem;
        voxels ??= CutIntoVoxels();
        updateCoroutine = StartRoutine(updateEveryStep());
    }

    void assignInitialValues(waterSurfaceSystem water)
    {
        initialValuesAssigned = true;
        initialDrag = mainRigidbody.Drag;
        initialAngularDrag = mainRigidbody.AngularDrag;
        if (!mainMeshFilter) mainMeshFilter = GetComponent<MeshRenderer>();
        if (calculateDensity && mainMeshFilter)
            density = mainRigidbody.Mass / water.CalculateVolume_Mesh(mainMeshFilter.Mesh, mainMeshFilter.Transform);
    }

    IEnumerator updateEveryStep()
    {
        while (true)
        {
            updateSystem();
            yield return Wait.PhysicsStep;
        }
    }

    public void stopUpdateCoroutine() => StopRoutine(updateCoroutine);

    public Vector3[] CutIntoVoxels()
    {
        var turned = Transform.Rotation;
        Transform.Rotation = Quaternion.Identity;
        var box = mainCollider.Bounds;
        var size = box.Size * normalizedVoxelSize;
        var count = (int)MathF.Round(1 / normalizedVoxelSize);

        var inside = new List<Vector3>();
        for (var x = 0; x < count; x++)
            for (var y = 0; y < count; y++)
                for (var z = 0; z < count; z++)
                {
                    var point = box.Min + size * new Vector3(x + 0.5f, y + 0.5f, z + 0.5f);
                    if (mainWaterSurfaceSystem.IsPointInsideCollider(point, mainCollider, box))
                        inside.Add(Transform.InverseTransformPoint(point));
                }
        Transform.Rotation = turned;
        return inside.ToArray();
    }

    public void updateSystem()
    {
        if (!objectOnWaterActive || voxels is not { Length: > 0 } || restsUnseen()) return;

        var share = CalculateMaxBuoyancyForce() / voxels.Length;
        var height = bounds.Size.Y * normalizedVoxelSize;
        var submerged = 0f;
        foreach (var voxel in voxels)
        {
            var point = Transform.TransformPoint(voxel);
            var depth = Maths.Clamp01((height * 0.5f + mainWaterSurfaceSystem.GetWaterLevel(point) - point.Y) / height);
            // near the surface the water pushes along its slope: things ride down waves
            var slope = Maths.FromTo(mainWaterSurfaceSystem.Transform.Up, mainWaterSurfaceSystem.GetSurfaceNormal(point));
            slope = Maths.Slerp(slope, Quaternion.Identity, depth);
            mainRigidbody.AddForceAtPosition(Vector3.Transform(share * depth, slope), point);
            submerged += depth;
        }
        setDrag(submerged / voxels.Length);
        applyExternalForces();
    }

    /// <summary>In a distant pool it lies still until somebody comes near, or something strikes it.</summary>
    bool restsUnseen()
    {
        var rests = mainWaterSurfaceSystem.isTooFarToBeSeen() && !externalForcesActive && !externalRotationForceActive &&
            mainRigidbody.Velocity.Length() < calmSpeed;
        if (rests && !resting) mainRigidbody.Sleep();
        else if (!rests && resting) mainRigidbody.WakeUp();
        return resting = rests;
    }

    public Vector3 CalculateMaxBuoyancyForce() => -gravityForce * (mainRigidbody.Mass / density * mainWaterSurfaceSystem.getDensity());

    void setDrag(float submerged)
    {
        mainRigidbody.Drag = Maths.Lerp(initialDrag, dragInWater, submerged);
        mainRigidbody.AngularDrag = Maths.Lerp(initialAngularDrag, angularDragInWater, submerged);
    }

    void applyExternalForces()
    {
        if (externalForcesActive) mainRigidbody.AddForce(externalForcesValue);
        externalForcesActive = false;
        if (externalRotationForceActive && currentRotationAxis != Vector3.Zero)
            Transform.RotateAround(externalRotationForcePoint, currentRotationAxis, externalRotationForce);
        externalRotationForceActive = false;
    }

    // ---- boats: each request counts for one step

    public override void updateExternalForces(Vector3 newValues, bool externalForcesActiveValue)
    {
        externalForcesValue = newValues;
        externalForcesActive = externalForcesActiveValue;
    }

    public override void updateExternalRotationForces(float rotationAmount, Vector3 rotationAxis, Vector3 newExternalRotationForcePoint)
    {
        externalRotationForce = rotationAmount;
        currentRotationAxis = rotationAxis;
        externalRotationForcePoint = newExternalRotationForcePoint;
        externalRotationForceActive = true;
    }

    public override bool isObjectOnWaterActive() => objectOnWaterActive;
    public override float getDensity() => density;
    public override void setNewDensity(float newValue) => density = newValue;
    public override void addOrRemoveDensity(float newValue) => density += newValue;
    public void setNewGravityForce(Vector3 newValues) => gravityForce = newValues;
}
