/*
 * Reparents panelToChange under newPanelParent, resets its local placement and scale, and then
 * raises an optional event; without a panel it does nothing.
 */
namespace Zelmar;

/// <summary>Moves a panel into the middle of another parent.</summary>
public class setCanvasParentSystem : Component
{
    public bool setNewPanelScale;
    public Vector3 newPanelScale;
    public bool useEventOnParentChanged;
    public EventList eventOnParentChanged = new();
    public RectTransform panelToChange;
    public RectTransform newPanelParent;

    public void activateParentChange()
    {
        if (!panelToChange) return;
        panelToChange.SetParent(newPanelParent);
        // Has to follow SetParent, because local values are measured from the new parent.
        panelToChange.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        panelToChange.LocalScale = setNewPanelScale ? newPanelScale : Vector3.One;
        if (useEventOnParentChanged) eventOnParentChanged.Invoke();
    }
}
