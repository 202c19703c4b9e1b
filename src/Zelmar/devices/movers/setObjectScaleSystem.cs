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
        StopRoutine(growth);
        growth = StartRoutine(grow(newScale));
    }

    IEnumerator grow(Vector3 target)
    {
        currentScaleStateInfo?.eventOnStartChangeScale.Invoke();
        for (var factor = 0f; Vector3.Distance(objectToScale.LocalScale, target) >= closeEnough;)
        {
            yield return null;
            factor += Time.Delta * changeScaleSpeed;
            objectToScale.LocalScale = Maths.Lerp(objectToScale.LocalScale, target, factor);
        }
        currentScaleStateInfo?.eventOnStopChangeScale.Invoke();
    }
}
