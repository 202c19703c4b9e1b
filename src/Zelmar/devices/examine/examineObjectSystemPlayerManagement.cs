/*
 * Relays input to one examineObjectSystem at a time and drops it when no examination is running.
 * Two separate calls prepare that: setExaminingObjectState sets the busy state and its start time,
 * setcurrentExanimeObject names the target. The press methods test both through isExamining before
 * they forward, so neither call is enough alone.
 */
namespace Zelmar;

/// <summary>On a character: passes its presses on to the thing that it examines.</summary>
public class examineObjectSystemPlayerManagement : deviceCompanion
{
    /// <summary>The press that began it does not cancel it too.</summary>
    const float cancelDelay = 0.4f;

    public bool showDebugPrint;
    public examineObjectSystem currentExanimeObject;
    public bool examiningObject => isBusy;
    public float lastTimeExaminingObject;

    public void setExaminingObjectState(bool state)
    {
        if (showDebugPrint) Log.Write("Setting examine object state " + state);
        lastTimeExaminingObject = state ? Time.Now : 0;
        setBusyState(state);
    }

    public void setcurrentExanimeObject(examineObjectSystem newExamineObject) => currentExanimeObject = newExamineObject;

    bool isExamining => examiningObject && currentExanimeObject;

    public void examineObjectInputSetZoomValue(bool state)
    {
        if (isExamining) currentExanimeObject.inputSetZoomValue(state);
    }

    public void examineObjectInputResetRotation()
    {
        if (isExamining) currentExanimeObject.inputResetRotation();
    }

    public void examineObjectInputResetRotationAndPosition()
    {
        if (isExamining) currentExanimeObject.inputResetRotationAndPosition();
    }

    public void examineObjectInputCancelExamine()
    {
        // Begun at second 10, a cancel at 10.3 is swallowed and one at 10.5 goes through; a
        // swallowed press is not kept for later.
        if (isExamining && Time.Now >= lastTimeExaminingObject + cancelDelay) currentExanimeObject.inputCancelExamine();
    }

    public void examineObjectInputCheckIfMessage()
    {
        if (isExamining) currentExanimeObject.inputCheckIfMessage();
    }
}
