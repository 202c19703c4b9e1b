namespace Zelmar;

// Icons and labels find their place on the picture.
public partial class mapSystem
{
    public float iconSize, offScreenIconSize;
    /// <summary>The size at which a label has its whole offset.</summary>
    public float maxIconSize;
    public float openMapIconSizeMultiplier;
    public float changeIconSizeSpeed;
    /// <summary>What lies outside the window clings to its border, this far inside.</summary>
    public bool showOffScreenIcons;
    public float borderOffScreen;
    public float circleMapRadius;
    public bool showIconsByFloor;
    /// <summary>Icons show while the view is at most this large.</summary>
    public float zoomToActivateIcons, zoomToActivateIcons3d;
    public bool showIconsOn3dView, hideOffscreenIconsOn3dView;

    /// <summary>The player is shown by a marker of his own, not by the arrow.</summary>
    public bool playerUseMapObjectInformation;
    public Vector3 playerIconOffset;

    // ---- labels

    public bool useTextInIcons;
    public SceneObject mapObjectTextIcon;
    public Color mapObjectTextIconColor = Color.White;
    public int mapObjectTextSize = 20;
    public Vector2 textIconsOffset;
    public float zoomToActivateTextIcons = 100, zoomToActivateTextIcons3d = 100;

    float currentIconSizeMultiplier = 1;
    Vector2 originalPlayerMapIconSize;

    RectTransform mapWindowBorder => miniMapWindowWithMask && mapOpened && panel.mapWindowMask ? panel.mapWindowMask : mapWindow;

    bool canEnableCurrentIcon =>
        mapViewIn2dActive ? viewSize <= zoomToActivateIcons : showIconsOn3dView && viewSize <= zoomToActivateIcons3d;

    public void enableOrDisableTextInIcons(Slider slider) => useTextInIcons = slider.Value != 0;

    void placeIcons()
    {
        if (!playerUseMapObjectInformation && panel.playerMapIcon) placePlayerIcon();
        for (var i = mapObjects.Count - 1; i >= 0; i--)
        {
            var entry = mapObjects[i];
            if (!entry.mapObject) discard(entry);
            else if (!entry.mapIcon)
                Log.Warning($"Map Icon for object {entry.name} wasn't found, make sure the map icon is configured correctly in the map " +
                    "creator.");
            else hudParts.show(entry.mapIcon, isToBeShown(entry) && place(entry));
        }
        if (mapOpened && useMapCursor && showInfoIconInsideCursor) selectByCursor();
    }

    bool isToBeShown(mapObjectInfo entry) =>
        entry.isActivated && entry.mapPartOwnerFound && canEnableCurrentIcon && isOnShownFloor(entry);

    bool isOnShownFloor(mapObjectInfo entry) => (entry.buildingIndex == currentBuildingIndex || entry.visibleAllBuildings) &&
        (entry.hasFloorAssigned && entry.floorNumber == currentFloorNumber || !showIconsByFloor || entry.visibleAllFloors ||
            entry.canBeShowTemporaly);

    /// <summary>From the window's middle.</summary>
    Vector2 pointInWindow(Vector3 point)
    {
        var seen = mainMapCamera.WorldToViewport(point);
        return (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * mapWindow.Size;
    }

    void placePlayerIcon()
    {
        var position = pointInWindow(hudParts.drawnPosition(player.Transform) + playerIconOffset);
        if (!mapOpened) keepInside(ref position); // the camera is still on its way back
        panel.playerMapIcon.AnchoredPosition = position;
        if (panel.playerIconChild) resize(panel.playerIconChild, originalPlayerMapIconSize * currentIconSizeMultiplier);
    }

    void resize(RectTransform icon, Vector2 size) =>
        icon.SizeDelta = Maths.Lerp(icon.SizeDelta, size, getDeltaTime() * changeIconSizeSpeed);

    /// <summary>False when it is not to be seen where it is.</summary>
    bool place(mapObjectInfo entry)
    {
        var target = entry.mapObject.Transform;
        var position = pointInWindow(target.Position + entry.offset);
        var isOffScreen = keepInside(ref position);
        if (isOffScreen && (entry.hideOffScreen || !mapViewIn2dActive && hideOffscreenIconsOn3dView)) return false;

        var size = (isOffScreen ? offScreenIconSize : iconSize) * currentIconSizeMultiplier + entry.extraIconSizeOnMap;
        entry.mapIcon.AnchoredPosition = position;
        resize(entry.mapIcon, new(size));
        var roll = entry.followCameraRotation ? mapCameraRotation.Y : entry.followObjectRotation ? -target.EulerAngles.Y : 0;
        entry.mapIcon.LocalRotation = Quaternion.Euler(0, 0, roll);
        if (entry.textName) placeLabel(entry, size, isOffScreen);
        return true;
    }

    /// <summary>True when the point has been moved to the border.</summary>
    bool keepInside(ref Vector2 position)
    {
        var free = position;
        if (usingCircleMap && !mapOpened)
        {
            var middle = panel.mapRender ? panel.mapRender.AnchoredPosition : Vector2.Zero;
            if (Vector2.Distance(free, middle) <= circleMapRadius) return false;
            position = middle + Maths.ClampLength(free - middle, circleMapRadius);
            return true;
        }
        var border = mapWindowBorder.Size / 2 - new Vector2(borderOffScreen);
        if (showOffScreenIcons) position = Vector2.Clamp(free, -border, border);
        return position != free;
    }

    void createLabel(mapObjectInfo entry)
    {
        if (!mapObjectTextIcon) return;
        var label = hudParts.copyUnder(mapObjectTextIcon, entry.mapIcon).GetComponent<Text>();
        label.Color = mapObjectTextIconColor;
        label.FontSize = mapObjectTextSize;
        label.PointerTarget = false;
        label.AsWritten = true;
        label.SceneObject.SetActive(false);
        entry.textName = label.RectTransform;
    }

    void placeLabel(mapObjectInfo entry, float size, bool isOffScreen)
    {
        var label = entry.textName;
        var shown = useTextInIcons && mapOpened && !changingCameraSize && !isOffScreen &&
            viewSize <= (mapViewIn2dActive ? zoomToActivateTextIcons : zoomToActivateTextIcons3d);
        // written as it appears, in the language of the moment
        if (shown && !label.SceneObject.ActiveSelf) label.GetComponent<Text>().Content = Wording.Of(entry.name).Replace(' ', '\n');
        hudParts.show(label, shown);
        if (!shown) return;
        var offset = textIconsOffset * Maths.Divide(size, maxIconSize) * mapWindow.WorldScale.Y;
        label.SetPositionAndRotation(entry.mapIcon.Position + new Vector3(offset, 0), mapWindow.Rotation);
    }
}
