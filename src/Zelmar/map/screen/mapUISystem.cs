/*
 * Holds the map's elements in the menu and on the HUD, and stands between them and the mapSystem.
 * Calls from buttons and sliders go through forward, which looks the map up first and drops the
 * call if there is none. In the other direction the map calls the setters, which skip an element
 * that has not been assigned. Opening goes both ways: openOrCloseMenuPanel runs the base menu and
 * then tells the map, which in turn updates this panel. One highlight serves the icons and is
 * moved from parent to parent.
 */
namespace Zelmar;

/// <summary>
/// The menu that holds the map, and the map's elements on the HUD. Its buttons lead to the player's <see cref="mapSystem"/>.
/// </summary>
public class mapUISystem : ingameMenuPanel
{
    public mapSystem mainMapSystem;
    public bool menuOpened;

    // ---- the window, which is the minimap too

    /// <summary>All of the map that is on the HUD.</summary>
    public SceneObject mapContent;
    public RectTransform mapWindow, mapRender;
    /// <summary>Holds the picture of a round minimap.</summary>
    public Transform mapCircleTransform;
    public RectTransform playerMapIcon, playerIconChild;
    public SceneObject mapCursor;
    public RectTransform mapCursorRectTransform;
    /// <summary>The highlight on the selected icon.</summary>
    public RectTransform currenMapIconPressed;

    // ---- the menu

    public SceneObject mapMenu;
    /// <summary>Where the window is while the map is open.</summary>
    public RectTransform mapWindowTargetPosition;
    public RectTransform mapWindowMask;
    public Graphic removeMarkButtonImage, quickTravelButtonImage;
    public Text mapObjectNameField, mapObjectInfoField, currentFloorNumberText, currentMapZoneText;
    public Scrollbar zoomScrollbar;
    public SceneObject mapIndexWindow;
    /// <summary>Its first child is the template of an entry.</summary>
    public Transform mapIndexWindowContent;
    public Scrollbar mapIndexWindowScroller;

    // ---- the compass

    public SceneObject compassWindow;
    public Transform compassElementsParent;
    public SceneObject north, south, east, west, northEast, southWest, southEast, northWest;

    /// <summary>
    /// An early try whose result is dropped: if the player is not there yet, later calls look
    /// again.
    /// </summary>
    public override void initializeMenuPanel() => findMapSystem();

    public override void openOrCloseMenuPanel(bool state)
    {
        base.openOrCloseMenuPanel(state);
        menuOpened = state;
        // Without a map the menu still opens and closes by itself. mapSystem ignores a state it
        // already has, so a repeated call changes nothing there.
        if (findMapSystem()) mainMapSystem.openOrCloseMap(state);
    }

    /// <summary>
    /// Finds the map through the pause menu's player and the playerComponentsManager on it, and
    /// keeps it in mainMapSystem. A missing link gives false and is tried again at the next call; a
    /// reference that is already set is used as it is.
    /// </summary>
    bool findMapSystem()
    {
        if (mainMapSystem) return true;
        var player = pauseManager ? pauseManager.getPlayerControllerGameObject() : null;
        if (player && player.GetComponent<playerComponentsManager>() is { } hub) mainMapSystem = hub.mainMapSystem;
        return mainMapSystem;
    }

    // ---- for buttons and sliders

    void forward(Action<mapSystem> call)
    {
        if (findMapSystem()) call(mainMapSystem);
    }

    /// <summary>
    /// The lambdas that pass no argument on are static, so the compiler rejects a captured value;
    /// the others have to capture theirs.
    /// </summary>
    public void changeMapIndexWindowState() => forward(static map => map.changeMapIndexWindowState());
    public void enableOrDisableAllMapIconType(Slider slider) => forward(map => map.enableOrDisableAllMapIconType(slider));
    public void enableOrDisableMapIconType(Slider slider) => forward(map => map.enableOrDisableMapIconType(slider));
    public void zoomInEnabled() => forward(static map => map.zoomInEnabled());
    public void zoomInDisabled() => forward(static map => map.zoomInDisabled());
    public void zoomOutEnabled() => forward(static map => map.zoomOutEnabled());
    public void zoomOutDisabled() => forward(static map => map.zoomOutDisabled());
    public void setZoomByScrollBar(Scrollbar bar) => forward(map => map.setZoomByScrollBar(bar));
    public void setUsingScrollbarZoomState(bool state) => forward(map => map.setUsingScrollbarZoomState(state));
    public void checkNextFloor() => forward(static map => map.checkNextFloor());
    public void checkPrevoiusFloor() => forward(static map => map.checkPrevoiusFloor());
    public void checkNextBuilding() => forward(static map => map.checkNextBuilding());
    public void checkPrevoiusBuilding() => forward(static map => map.checkPrevoiusBuilding());
    public void placeMark() => forward(static map => map.placeMark());
    public void removeMark() => forward(static map => map.removeMark());
    public void activateQuickTravel() => forward(static map => map.activateQuickTravel());
    /// <summary>
    /// True asks for the flat view; the map ignores the call unless map3dEnabled is set and the
    /// view would really change.
    /// </summary>
    public void set2dOr3ddMapView(bool state2d) => forward(map => map.set2dOr3ddMapView(state2d));
    public void recenterCameraPosition() => forward(static map => map.recenterCameraPosition());

    // ---- for the map; every element is optional

    public void setMapContentActiveState(bool state) => hudParts.show(mapContent, state);
    public void setMapMenuActiveState(bool state) => hudParts.show(mapMenu, state);
    public void setMapIndexWindowActiveState(bool state) => hudParts.show(mapIndexWindow, state);
    public void setMapCursorActiveState(bool state) => hudParts.show(mapCursor, state);
    public void enableOrDisableCompass(bool state) => hudParts.show(compassWindow, state);
    public Transform getMapMenuTransform() => mapMenu ? mapMenu.Transform : null;
    public Transform getCompassElementsParent() => compassElementsParent;
    /// <summary>
    /// Falls back to zero, which a caller can't tell from a cursor that stands there.
    /// </summary>
    public Vector3 getMapCursorRectTransformPosition() => mapCursorRectTransform ? mapCursorRectTransform.Position : Vector3.Zero;

    public void setMapCursorAsLastSibling()
    {
        if (mapCursor) mapCursor.Transform.SetAsLastSibling();
    }

    public void disableMainCompassDirections()
    {
        // These are the four between the main directions; north, south, east and west stay as they
        // are.
        foreach (var letter in (SceneObject[])[northEast, southWest, southEast, northWest]) hudParts.show(letter, false);
    }

    public void removeMapObjectInfo() => setMapObjectInfoText("", "");

    /// <summary>
    /// The description comes first and the name second; both are strings, so the compiler won't
    /// notice a swap.
    /// </summary>
    public void setMapObjectInfoText(string description, string name)
    {
        write(mapObjectInfoField, description);
        write(mapObjectNameField, name);
    }

    public void setCurrentFloorNumberText(string content) => write(currentFloorNumberText, content);
    public void setCurrentMapZoneText(string content) => write(currentMapZoneText, content);
    public void setMapIndexWindowScrollerValue(int value) => move(mapIndexWindowScroller, value);
    public void setZoomScrollbarValue(float value) => move(zoomScrollbar, value);
    public void setRemoveMarkButtonImageColor(Color color) => paint(removeMarkButtonImage, color);
    public void setQuickTravelButtonImageColor(Color color) => paint(quickTravelButtonImage, color);

    /// <summary>Those whose images lie on a button.</summary>
    public void letPressButtons(bool removeMark, bool travel)
    {
        // The buttons are found from their images, by a search up through the parents. An image
        // that is missing, or has no Control to be found, is passed over, and its button keeps its
        // state.
        foreach (var (image, canPress) in new[] { (removeMarkButtonImage, removeMark), (quickTravelButtonImage, travel) })
            if (image && image.GetComponentInParent<Control>() is { } button) button.Interactable = canPress;
    }

    static void write(Text text, string content)
    {
        if (text) text.Content = content;
    }

    static void move(Scrollbar bar, float value)
    {
        if (bar) bar.Value = value;
    }

    static void paint(Graphic graphic, Color color)
    {
        if (graphic) graphic.Color = color;
    }

    // ---- the highlight

    public void checkCurrentIconPressed(bool state, Transform icon)
    {
        // The icon is read only when state is true, so it may be null when the highlight is
        // switched off.
        if (state) moveHighlightTo(icon);
        currenMapIconPressedActiveState(state);
    }

    /// <summary>Before an icon goes, which would take the highlight with it.</summary>
    public void checkCurrentMapIconPressedParent()
    {
        moveHighlightTo(mapWindow);
        currenMapIconPressedActiveState(false);
    }

    public void currenMapIconPressedActiveState(bool state) => hudParts.show(currenMapIconPressed, state);

    void moveHighlightTo(Transform parent)
    {
        // With no parent to go to, the highlight stays on its old one.
        if (!currenMapIconPressed || !parent) return;
        currenMapIconPressed.SetParent(parent, keepWorldPose: false);
        // Changing parent without the world pose keeps the old offset, so it is zeroed to bring
        // the highlight onto its anchor in the new parent.
        currenMapIconPressed.AnchoredPosition = Vector2.Zero;
    }
}
