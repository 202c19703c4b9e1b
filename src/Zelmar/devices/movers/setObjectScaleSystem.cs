/*
 * Eases objectToScale to a new local scale and invokes the current state's events at the start and
 * the end. setScaleState finds a size by name and passes it to changeScale, which can also be
 * called directly. The unfinished scale stays in target, from which goOn restarts the routine.
 */
namespace Zelmar;

/// <summary>Lets an object grow or shrink to one of its named sizes.</summary>
public class setObjectScaleSystem : Component
{
    const float closeEnough = 0.01f;

    public class scaleStateInfo
    {
        public string Name = "";
        public Vector3 objectScale;
        public EventList eventOnStartChangeScale = new(), eventOnStopChangeScale = new();
    }

    public float changeScaleSpeed;
    public Transform objectToScale;
    public List<scaleStateInfo> scaleStateInfoList = new();
    public scaleStateInfo currentScaleStateInfo;

    Routine growth;
    /// <summary>What it is on its way to.</summary>
    Vector3? target;

    public void setScaleState(string stateName)
    {
        foreach (var state in scaleStateInfoList)
        {
            if (state.Name != stateName) continue;
            currentScaleStateInfo = state;
            changeScale(state.objectScale);
        }
    }

    public void changeScale(Vector3 newScale)
    {
        target = newScale;
        currentScaleStateInfo?.eventOnStartChangeScale.Invoke();
        goOn();
    }

    /// <summary>Switched off half grown, it goes on from there.</summary>
    protected override void OnEnable() => goOn();

    void goOn()
    {
        StopRoutine(growth);
        // While the component is off, only target is remembered, and OnEnable starts the growth
        // later.
        if (target is { } scale && IsActiveAndEnabled) growth = StartRoutine(grow(scale));
    }

    IEnumerator grow(Vector3 scale)
    {
        for (var factor = 0f; Vector3.Distance(objectToScale.LocalScale, scale) >= closeEnough;)
        {
            yield return null;
            factor += Time.Delta * changeScaleSpeed;
            objectToScale.LocalScale = Maths.Lerp(objectToScale.LocalScale, scale, factor);
        }
        // Cleared before the event, so that a listener which calls changeScale doesn't have its
        // new target wiped out.
        target = null;
        currentScaleStateInfo?.eventOnStopChangeScale.Invoke();
    }
}
