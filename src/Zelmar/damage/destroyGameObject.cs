namespace Zelmar;

/// <summary>Removes an object after a while: destroys it, switches it off, or gives it back to its pool.</summary>
public class destroyGameObject : Component
{
    public bool destroyObjectEnabled = true;
    /// <summary>For pooled objects: each loan has its own time.</summary>
    public bool destroyObjectOnEnable;
    public float timer = 0.6f;
    public bool destroyObjectAtStart = true;

    public bool disableInsteadOfDestroyActive;
    public bool sendObjectToPoolSystemToDisable;
    public bool destroyJustAllChildObjects;

    /// <summary>Its own object when empty.</summary>
    public SceneObject objectToDestroy;
    public bool useGameObjectList;
    public List<SceneObject> gameObjectList = new();
    public bool showDebugPrint;

    // a deadline and no routine: sparks come by the dozen each second, and must leave no garbage
    bool destroyCoroutineActive;
    float destroyTime;
    bool destroyObjectFunctionCalled;

    protected override void OnStart() => checkToDestroyObjectInTime(callingFromStart: true);

    protected override void OnEnable()
    {
        if (destroyObjectOnEnable) checkToDestroyObjectInTime(callingFromStart: false);
    }

    protected override void OnFrame()
    {
        if (!destroyCoroutineActive || Time.Now < destroyTime) return;
        destroyCoroutineActive = false;
        destroy();
    }

    protected override void OnDisable()
    {
        cancelDestroy();
        if (timer <= 0 || !destroyObjectFunctionCalled || disableInsteadOfDestroyActive) return;

        var timeRuns = Time.Scale > 0 || Time.Delta > 0;
        if (showDebugPrint)
        {
            Log.Write($"disabling objects {Host.IsPlaying} time {Time.Scale} {Time.Delta}");
            Log.Write(timeRuns ? "DESTROYING OBJECT" : "TRYING TO DESTROY OBJECT OUT OF PLAY TIME");
        }
        if (timeRuns) destroy();
    }

    public void destroyObjectInTime()
    {
        destroyCoroutineActive = true;
        destroyTime = Time.Now + timer;
    }

    public void checkToDestroyObjectInTime(bool callingFromStart)
    {
        if (!destroyCoroutineActive && (!callingFromStart || destroyObjectAtStart)) destroyObjectInTime();
    }

    public void destroy()
    {
        if (!destroyObjectEnabled) return;
        if (!objectToDestroy) objectToDestroy = SceneObject;
        destroyObjectFunctionCalled = true;
        if (!disableInsteadOfDestroyActive && Time.Delta <= 0) return;

        if (!disableInsteadOfDestroyActive && destroyJustAllChildObjects)
        {
            foreach (var part in objectToDestroy.GetComponentsInChildren<Transform>())
                if (part != objectToDestroy.Transform) SceneObject.Destroy(part.SceneObject);
            return;
        }

        remove(objectToDestroy);
        if (!useGameObjectList) return;
        foreach (var other in gameObjectList)
            if (other) remove(other);
    }

    void remove(SceneObject thing)
    {
        if (!disableInsteadOfDestroyActive) SceneObject.Destroy(thing);
        else if (sendObjectToPoolSystemToDisable) ZLM_PoolingSystem.Despawn(thing);
        else thing.SetActive(false);
    }

    public void cancelDestroy() => destroyCoroutineActive = false;
    public void stopDestroyObjectCoroutine() => cancelDestroy();
    public void setTimer(float timeToDestroy) => timer = timeToDestroy;
    public void setDestroyObjectEnabledState(bool state) => destroyObjectEnabled = state;
    public void changeDestroyForSetActiveFunction(bool state) => disableInsteadOfDestroyActive = state;

    public void setSendObjectToPoolSystemToDisableState(bool state)
    {
        sendObjectToPoolSystemToDisable = state;
        if (state) disableInsteadOfDestroyActive = true;
    }
}
