/*
 * Moves the one map window between its minimap place on the HUD and the large place in the menu.
 * Input only asks the panel; the panel opens its menu and calls back openOrCloseMap, which flips
 * mapOpened and then has the camera, the window and the panel follow it. rememberMiniMapPlace has
 * to run before the first move, since closing returns to what it stored. Opening or closing midway
 * replaces the running window routine, and the new one sets off from wherever the window is.
 */
namespace Zelmar;

// Opening and closing: the one window goes from the HUD into the menu, and back.
public partial class mapSystem
{
    public bool miniMapWindowSmoothOpening = true;
    public bool miniMapWindowWithMask;
    public bool usingCircleMap;

    Vector2 originalMapPosition, originalMapScale;
    Transform originalMapParent;
    Routine windowCoroutine;

    /// <summary>At the wheel one may look at the map, although a vehicle counts as a device.</summary>
    bool canOpenOrClose => isRunning &&
        !(playerControllerManager && playerControllerManager.usingDevice && !playerControllerManager.driving) &&
        (mapOpened || !pauseManager || !pauseManager.isGamePaused());

    public void inputOpenOrCloseMapMenu()
    {
        if (!canOpenOrClose) return;
        // While another player menu is up, the key can close an open map but not open a closed
        // one.
        if (pauseManager && (pauseManager.openOrClosePlayerOpenMenuByNamePaused || pauseManager.playerMenuActive && !mapOpened)) return;
        openOrCLoseMapFromTouch();
    }

    public void openOrCLoseMapFromTouch() => openOrCloseMapExternally(!mapOpened);

    public void openOrCloseMapExternally(bool state)
    {
        // mapOpened is not touched here; it changes when the panel calls openOrCloseMap, so
        // without a panel nothing happens.
        if (panel) panel.openOrCloseMenuPanel(state);
    }

    /// <summary>Called by the panel.</summary>
    public void openOrCloseMap(bool state)
    {
        if (!canOpenOrClose || state == mapOpened) return;
        mapOpened = state;
        findPanel();
        currentIconSizeMultiplier = state ? openMapIconSizeMultiplier : 1;
        zoomingIn = zoomingOut = usingScrollbarZoom = false;
        movingFinger = null;
        if (!mapViewIn2dActive || resetingCameraPosition) setQuick2dMap(); // the camera is still on its rig
        // Comes after the test above, which asks whether the rig routine is still running, and
        // before setCameraSize, whose glide to the new size would otherwise be stopped as well.
        stopViewRoutines();
        if (mapWindow) restart(ref windowCoroutine, moveWindow());
        setCameraSize(state ? openView : zoomWhenClose);
        if (state && shareOfView < 1) lookAt(buildingList[currentBuildingIndex]);

        if (state) previousBuildingIndex = currentBuildingIndex;
        else showBuilding(previousBuildingIndex);
        if (panel) updatePanel();
    }

    void updatePanel()
    {
        panel.setMapMenuActiveState(mapOpened);
        underCursor = null;
        select(selected);
        writeFloorTexts();
        rollPlayerIcon(facesUp: false);
        if (!mapOpened) panel.setMapIndexWindowActiveState(mapIndexEnabled = false);
        if (!useMapCursor) return;
        panel.setMapCursorActiveState(mapOpened);
        panel.setMapCursorAsLastSibling();
    }

    void restart(ref Routine routine, IEnumerator steps)
    {
        StopRoutine(routine);
        routine = StartRoutine(steps);
    }

    void rememberMiniMapPlace()
    {
        if (!mapWindow) return;
        originalMapPosition = mapWindow.AnchoredPosition;
        originalMapScale = mapWindow.SizeDelta;
        originalMapParent = mapWindow.Parent;
    }

    IEnumerator moveWindow()
    {
        var large = panel.mapWindowTargetPosition;
        var (targetMapPosition, targetScale, parent) = mapOpened && large
            ? (large.AnchoredPosition, large.SizeDelta, large.Parent)
            : (originalMapPosition, originalMapScale, originalMapParent);

        var glides = miniMapWindowEnabledInGame && miniMapWindowSmoothOpening;
        if (!miniMapWindowEnabledInGame) enableOrDisableMapWindow(mapOpened);
        if (!miniMapWindowEnabledInGame || !glides && miniMapWindowWithMask) mapWindow.SetParent(parent, keepWorldPose: false);
        // Each step starts from where the window is now while t keeps growing, so the glide ends
        // within a second. With frames of 0.1 s, 0.9 × 0.8 × 0.7 leaves about half the way after
        // three of them.
        for (var t = getDeltaTime(); glides && t < 1; t += getDeltaTime())
        {
            setWindow(Maths.Lerp(mapWindow.AnchoredPosition, targetMapPosition, t), Maths.Lerp(mapWindow.SizeDelta, targetScale, t));
            yield return null;
        }
        setWindow(targetMapPosition, targetScale);

        // A round minimap has its picture in the circle; the open map needs it in the window
        // itself, so it changes parent once the window has arrived.
        if (!usingCircleMap || !panel.mapRender || !panel.mapCircleTransform) yield break;
        panel.mapRender.SetParent(mapOpened ? mapWindow : panel.mapCircleTransform, keepWorldPose: false);
        panel.mapRender.SetAsFirstSibling();
    }

    void setWindow(Vector2 position, Vector2 size)
    {
        mapWindow.AnchoredPosition = position;
        mapWindow.SizeDelta = size;
        if (panel.mapRender) panel.mapRender.SizeDelta = size;
    }
}
