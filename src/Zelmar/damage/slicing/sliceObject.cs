/*
 * Cuts whatever touches its trigger, from the moment setSliceActiveState arms it until it is
 * disarmed. A contact reads the plane from the transforms, lets the base class sort out what was
 * hit, and may start the routine that disarms the blade after a delay. A living character is
 * felled first and comes back through cutFallenCharacter at the end of the frame. lastTimeSlice
 * spaces out the cuts: tellOfCut sets it and skips reads it.
 */
namespace Zelmar;

/// <summary>A flying or swinging blade: cuts what enters its trigger while it is armed.</summary>
public class sliceObject : sliceTool
{
    public bool sliceActive;
    /// <summary>Half a second after its first contact, and the time below, it is a plain solid thing again.</summary>
    public bool disableSliceAfterFirstCutEnabled = true;
    public float disableTimeAfterCollision;
    public float minWaitTimeToActivateSlice = 0.4f;
    public bool cutMultipleTimesActive = true;
    public bool ignoreObjectsAlreadySlice;

    /// <summary>The solid blade, which is off while the trigger cuts.</summary>
    public Collider mainCollider;
    public Collider triggerCollider;

    public List<SceneObject> objectsDetected = new();
    public List<Collider> collidersToIgnoreList = new();

    const float cuttingTime = 0.5f;

    Routine disableSliceCoroutine;
    float lastTimeSlice;

    public sliceObject() => activateRigidbodiesOnNewObjects = true;

    protected override SceneObject attacker => SceneObject;

    /// <summary>
    /// The wait applies whatever the flags in the first condition say, since &amp;&amp; binds
    /// before ||. With the default 0.4, a limb cut at second 10 makes the blade pass over
    /// everything until 10.4. A lastTimeSlice of 0 means no such cut yet.
    /// </summary>
    protected override bool skips(SceneObject thing) =>
        cutMultipleTimesActive && !ignoreObjectsAlreadySlice && objectsDetected.Contains(thing) ||
        lastTimeSlice > 0 && Time.Now < lastTimeSlice + minWaitTimeToActivateSlice;

    protected override void tellOfCut(bool ofDeadCharacter)
    {
        // Felling a living character must not start the wait, or the cut that follows at the end
        // of the same frame would be skipped.
        if (ofDeadCharacter) lastTimeSlice = Time.Now;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!sliceActive || !targetToDamageLayer.Has(other.SceneObject.Layer)) return;
        takeOwnPlane();
        processObject(other, currentCutPosition);

        if (!disableSliceAfterFirstCutEnabled) return;
        // A further contact while armed starts the delay anew, even if its object was skipped.
        // With disableTimeAfterCollision at 0, contacts at 0 and 0.3 seconds disarm the blade at
        // 0.8, not at 0.5.
        stopDisableSliceActiveWithDelay();
        disableSliceCoroutine = StartRoutine(disarm());

        IEnumerator disarm()
        {
            yield return Wait.Seconds(cuttingTime + disableTimeAfterCollision);
            if (mainCollider) mainCollider.Enabled = true;
            setSliceActiveState(false);
        }
    }

    public void stopDisableSliceActiveWithDelay() => StopRoutine(disableSliceCoroutine);

    public void setSliceActiveState(bool state)
    {
        // Stops a pending disarm first, so that one left from an earlier swing can't switch off a
        // blade that has just been armed again.
        stopDisableSliceActiveWithDelay();
        sliceActive = state;
        if (state && mainCollider) mainCollider.Enabled = false;
        if (triggerCollider) triggerCollider.Enabled = state;
        if (state) return;
        objectsDetected.Clear();
        collidersToIgnoreList.Clear();
    }

    protected override void cutFallenCharacter(SceneObject character, Collider[] inBox)
    {
        // Goes through the box in order up to the first collider that belongs to a character;
        // other things before it are processed too. The kill must come before processObject, which
        // would otherwise find the character living and fell it again. With an empty box the
        // character stays alive.
        foreach (var collider in inBox)
        {
            Log.WriteIf(showDebugPrint, $"{collider.Name} body part when killing");
            if (!sliceSystemUtils.kill(character)) return;
            processObject(collider, currentCutPosition);
            if (applyDamage.isCharacter(collider.SceneObject)) return;
        }
    }
}
