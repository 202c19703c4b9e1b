namespace Zelmar;

/// <summary>The streak of a shot that a ray has decided: it travels to the hit and shrinks away there.</summary>
public class fakeProjectileTrailSystem : Component
{
    public bool trailEnabled = true;
    public TrailRenderer mainTrail;
    /// <summary>Seconds of trail that it loses each second, once it stands.</summary>
    public float reduceTrailTimeSpeed = 4;
    public bool disableInsteadOfDestroyActive;
    /// <summary>Seconds from start to target; 0 arrives at once.</summary>
    public float speedMultiplier;
    public bool destroyTrailAfterTime;
    public float maxSpawnTime = 5;

    public bool trailActive;
    public bool movementActive = true;
    public Vector3 targetPosition;

    Vector3 originalPosition;
    /// <summary>How far it has come, 0 to 1.</summary>
    float timerSpeed;
    float lastTimeInstantiated;
    float fullTrailLength;

    public void instantiateFakeProjectileTrail(Vector3 targetPoint)
    {
        if (!trailEnabled)
        {
            putAway();
            return;
        }

        SceneObject.SetActive(true);
        originalPosition = Transform.Position;
        if (Transform.Parent) Transform.SetParent(null);
        Transform.LookAt(targetPoint);
        targetPosition = targetPoint;
        lastTimeInstantiated = Time.Now;
        trailActive = true;

        if (!mainTrail) return;
        fullTrailLength = mainTrail.Length;
        mainTrail.BeginHere();
    }

    protected override void OnFrame()
    {
        if (!trailActive) return;
        if (movementActive) travel();
        else if (mainTrail) mainTrail.Length -= Time.Delta * reduceTrailTimeSpeed;

        var faded = !movementActive && (!mainTrail || mainTrail.Length <= 0);
        if (!faded && !(destroyTrailAfterTime && Time.Now > lastTimeInstantiated + maxSpawnTime)) return;

        resetFakeProjectileTrail();
        if (disableInsteadOfDestroyActive) putAway();
        else SceneObject.Destroy(SceneObject);
    }

    void travel()
    {
        timerSpeed = speedMultiplier > 0 ? timerSpeed + Time.Delta / speedMultiplier : 1;
        Transform.Position = Maths.Lerp(originalPosition, targetPosition, timerSpeed);
        if (timerSpeed >= 1) stopTrailMovement();
    }

    void putAway()
    {
        if (GetComponent<ZLM_PoolingSystem.PoolMember>()) ZLM_PoolingSystem.Despawn(SceneObject);
        else SceneObject.SetActive(false);
    }

    public void resetFakeProjectileTrail()
    {
        if (!trailActive) return;
        trailActive = destroyTrailAfterTime = false;
        movementActive = true;
        timerSpeed = 0;

        if (!mainTrail) return;
        mainTrail.Length = fullTrailLength;
        mainTrail.Clear();
    }

    public void stopTrailMovement()
    {
        if (trailActive) movementActive = false;
    }

    public void setSpeedMultiplier(float seconds) => speedMultiplier = seconds;
    public void setDestroyTrailAfterTimeState(bool state) => destroyTrailAfterTime = state;
    public void changeDestroyForSetActiveFunction(bool state) => disableInsteadOfDestroyActive = state;
}
