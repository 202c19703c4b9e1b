namespace Zelmar;

/// <summary>
/// Does something to the characters, vehicles and loose things inside a trigger or a sphere: once when they come in, or again and
/// again. Its kinds say what.
/// </summary>
public partial class applyEffectOnArea : Component
{
    /// <summary>Off: it can't be switched, either way.</summary>
    public bool effectEnabled = true;
    public bool effectActive;
    public bool activateAreaEffectAtStart;
    /// <summary>Seconds; 0 is for ever.</summary>
    public float areaEffectDuration;
    public bool disableEffectAreaTriggerOnDisableArea = true;
    public Collider mainCollider;

    // ---- what it does
    public bool useEffectRate;
    /// <summary>Seconds between two passes.</summary>
    public float effectRate;
    public float effectAmount;
    /// <summary>A whole health bar instead of the amount.</summary>
    public bool applyValueAtOnce;
    public bool applyEffectOnExit;
    /// <summary>The characters in it are netted.</summary>
    public bool isWebThrow;
    public List<statInfo> statInfoList = new();

    public class statInfo
    {
        public string Name = "";
        public float amountToAdd;
    }

    // ---- whom it tells
    public bool useRemoteEventOnObjectsFound;
    public List<string> removeEventNameList = new();
    public EventList eventOnEffectActive = new();
    public EventList eventOnEffectDeactivate = new();
    public bool sendObjectsDetectedOnEvent;
    public eventParameters.eventToCallWithGameObject eventToSendObjectsDetected = new();
    public bool showDebugPrint;

    /// <summary>How much the current application brings.</summary>
    protected float valueToAdd;
    float lastTime;
    Routine areaDurationCoroutine;
    readonly List<SceneObject> objectsOfPass = new();

    protected override void OnStart()
    {
        if (!activateAreaEffectAtStart) return;
        if (areaEffectDuration > 0) setEffectActiveStateWithDuration();
        else setEffectActiveState(true);
    }

    protected override void OnFrame()
    {
        if (!effectActive) return;
        if (objectsInside && useEffectRate && Time.Now > lastTime + effectRate)
        {
            lastTime = Time.Now;
            forgetWhatLeftSphere();
            checkEffectToDetectedObjects();
        }
        if (useOverlapOnUpdate) checkObjectsWithOverlap();
    }

    // ---- on and off

    public void setEffectActiveState(bool state)
    {
        if (!effectEnabled) return;
        effectActive = state;
        if ((state || disableEffectAreaTriggerOnDisableArea) && mainCollider)
        {
            mainCollider.Enabled = false; // off and on, so that those who stand in it enter anew
            mainCollider.Enabled = state;
            if (showDebugPrint) Log.Write($"Setting main collider on area effect as {state}");
        }
        forgetAll();
        lastTime = 0;
        (state ? eventOnEffectActive : eventOnEffectDeactivate).Invoke();
        if (effectActive && !useOverlapOnUpdate) checkObjectsWithOverlap();
    }

    public void toggleEffectActive() => setEffectActiveState(!effectActive);

    public void setEffectActiveStateWithDuration()
    {
        LetGoOf(areaDurationCoroutine);
        areaDurationCoroutine = KeepOn(Wait.Seconds(areaEffectDuration), setEffectActiveState);
    }

    // ---- the effect

    /// <summary>One pass over all that is inside.</summary>
    public void checkEffectToDetectedObjects()
    {
        // over a copy, because an effect may take its own target or others off the list
        objectsOfPass.Clear();
        objectsOfPass.AddRange(detectedObjectList);
        for (var i = 0; i < objectsOfPass.Count; i++)
        {
            var currentObject = objectsOfPass[i];
            if (!currentObject || !detectedObjectList.Contains(currentObject)) continue;
            valueToAdd = effectAmount;
            applyEffect(currentObject);
        }
        applyEffectOnStats();
    }

    public void applyEffectOnStats()
    {
        for (var i = 0; i < playerStatsSystemList.Count; i++)
            foreach (var stat in statInfoList)
                if (playerStatsSystemList[i]) playerStatsSystemList[i].addOrRemovePlayerStatAmount(stat.Name, stat.amountToAdd);
    }

    public virtual void applyEffect(SceneObject objectToAffect)
    {
        if (sendObjectsDetectedOnEvent) eventToSendObjectsDetected.Invoke(objectToAffect);
    }

    public virtual void checkApplyEffectOnExit(SceneObject objectToAffect) { }

    static void catchInWeb(playerComponentsManager hub)
    {
        var states = hub.getCharacterPropertiesSystem();
        if (!states || hub.GetComponent<ICaughtInWeb>() is not { } victim) return;
        states.activateStateAffected("Freeze Character State");
        victim.showWebMesh();
        victim.TurnWebMeshOff();
        states.OnlyForWebThrow();
    }
}
