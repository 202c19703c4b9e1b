namespace Zelmar;

/// <summary>A list starts at the same place each time it is shown.</summary>
public class resetScrollRectOnEnable : Component
{
    public bool resetEnabled = true;
    public bool useVerticalPosition;
    /// <summary>0 to 1; vertical 1 is the top.</summary>
    public float positionValue;
    public bool showDebugPrint;
    public RectTransform mainRectTransform;
    public ScrollView mainScrollRect;

    protected override void OnEnable()
    {
        if (resetEnabled) resetRectTransform();
    }

    public void resetRectTransform()
    {
        if (SceneObject.ActiveInHierarchy) StartRoutine(reset());
    }

    IEnumerator reset()
    {
        if (showDebugPrint) Log.Write("reseting rect transform");
        UISystem.Rebuild(mainRectTransform);
        // rows that are added while the list opens have their places by then
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        if (!mainScrollRect) yield break;
        var position = mainScrollRect.NormalizedPosition;
        mainScrollRect.NormalizedPosition = useVerticalPosition ? position with { Y = positionValue } : position with { X = positionValue };
    }
}
