namespace Game.Shell;

/// <summary>While its object is shown, the screen, the compass and the map lead there.</summary>
public sealed class NavigationMarker : Component
{
    public mapObjectInformation marker;

    protected override void OnEnable()
    {
        if (CustomGameManager.instance) CustomGameManager.instance.AssignHudNavTargets();
        if (marker) marker.createMapIconInfo();
    }

    protected override void OnDisable()
    {
        if (marker) marker.removeMapObject();
    }
}
