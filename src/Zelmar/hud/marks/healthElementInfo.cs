namespace Zelmar;

/// <summary>The label with which the scanner names a weak spot.</summary>
public class healthElementInfo
{
    public bool used;
    public SceneObject healthElementGameObject;
    public Text healthSpot;
    public Transform target;
    public RectTransform healthElementRectTransform;
}
