namespace Zelmar;

// The open map under the player's hands: pointer, axes and zoom.
public partial class mapSystem
{
    /// <summary>Speeds by axes are given for one frame of this length.</summary>
    const float usualFrame = 1 / 60f;

    /// <summary>Metres for each move of the pointer, however far that was.</summary>
    public float mouseDragMapSpeed = 4;
    /// <summary>In its place: the flat map stays under the pointer.</summary>
    public bool dragFollowsPointer;
    public float keysDragMapSpeed = 1;
    public float recenterCameraSpeed = 2;

    /// <summary>Half the height of the flat view, in metres.</summary>
    public float zoomWhenOpen, zoomWhenClose, minZoom, maxZoom;
    public float zoomSpeed;
    /// <summary>Fields of view.</summary>
    public float zoomWhenOpen3d, minZoom3d, maxZoom3d;
    public float zoomSpeed3d;
    /// <summary>A notch of the wheel zooms at least as much as a button held for so many seconds.</summary>
    public float wheelNotchTime;

    /// <summary>Where the zoom of the current view is going.</summary>
    public float currentCameraSize;

    float currentOrthographicSize, currentFieldOfView;
    bool zoomingIn, zoomingOut, usingScrollbarZoom;
    /// <summary>The one that drags the map.</summary>
    int? movingFinger;
    int wheelNotches;
    Vector2 beginTouchPosition;
    Routine cameraSizeCoroutine, recenterCoroutine;

    /// <summary>What the camera has now.</summary>
    public float viewSize => mapViewIn2dActive ? currentOrthographicSize : currentFieldOfView;

    (float least, float most, float speed) zoomOfView => mapViewIn2dActive
        ? (minZoom * shareOfView, maxZoom, zoomSpeed * shareOfView)
        : (minZoom3d * shareOfView3d, maxZoom3d, zoomSpeed3d * shareOfView3d);

    /// <summary>With which the current view begins.</summary>
    float openView => mapViewIn2dActive ? zoomWhenOpen * shareOfView : zoomWhenOpen3d * shareOfView3d;

    void updateOpenMap()
    {
        var touches = touchJoystick.getTouches();
        for (var i = 0; i < touches.Count; i++) followPointer(touches[i]);
        if (playerInput)
        {
            pan();
            if (isOnRig) lookAround();
        }
        if (!mapViewIn2dActive && use3dMeshForPlayer && player3dMesh) player3dMesh.Transform.Position = player.Transform.Position;
        if (!changingCameraSize) zoom();
        wheelNotches = 0;
    }

    // ---- the pointer

    void followPointer(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began && movingFinger == null) press(touch);
        else if (touch.Finger != movingFinger) return;
        else if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) movingFinger = null;
        else drag(touch.Position);
    }

    void press(Touch touch)
    {
        if (!panel || !panel.mapRender) return;
        var hits = UISystem.ElementsAt(touch.Position);
        if (!hits.Contains(panel.mapRender.SceneObject)) return;
        movingFinger = touch.Finger;
        beginTouchPosition = touch.Position;
        var icons = mapObjects.Where(entry => entry.mapIcon && hits.Contains(entry.mapIcon.SceneObject));
        if (icons.MaxBy(static entry => entry.mapIcon.SiblingIndex) is { } pressed) select(pressed); // the one on top
    }

    void drag(Vector2 pixel)
    {
        var delta = pixel - beginTouchPosition;
        beginTouchPosition = pixel;
        if (!mapViewIn2dActive) return;
        var pictureHeight = panel.mapRender.Size.Y * panel.mapRender.WorldScale.Y;
        slide(dragFollowsPointer
            ? -delta * Maths.Divide(2 * currentOrthographicSize, pictureHeight)
            : -Maths.ClampLength(delta, 1) * mouseDragMapSpeed * Maths.Divide(currentCameraSize, zoomWhenOpen));
    }

    void slide(Vector2 way) => mapCameraTransform.Position += mainMapCamera.Transform.Right * way.X + mainMapCamera.Transform.Up * way.Y;

    void pan()
    {
        var way = playerInput.getPlayerRawMovementAxis() * getDeltaTime() / usualFrame;
        if (way == Vector2.Zero) return;
        if (mapViewIn2dActive) slide(way * keysDragMapSpeed * shareOfView);
        else if (isOnRig) mapSystemPivotTransform.Translate(new Vector3(way.X, 0, way.Y) * map3dPositionSpeed * shareOfView);
    }

    public void recenterCameraPosition()
    {
        if (isRunning) restart(ref recenterCoroutine, recenter());
    }

    IEnumerator recenter()
    {
        var (moved, target) = isOnRig
            ? (mapSystemPivotTransform, player.Transform.Position)
            : (mapCameraTransform, cameraPointFor(player.Transform.Position));
        for (var t = 0f; t < 1 && Vector3.Distance(moved.Position, target) > 0.1f;)
        {
            t += getDeltaTime();
            moved.Position = Maths.Lerp(moved.Position, target, t * recenterCameraSpeed);
            yield return null;
        }
    }

    // ---- zoom

    public void inputZoomIn() => wheelNotches -= takesWheel ? 1 : 0;
    public void inputZoomOut() => wheelNotches += takesWheel ? 1 : 0;
    public void zoomInEnabled() => zoomingIn = true;
    public void zoomInDisabled() => zoomingIn = false;
    public void zoomOutEnabled() => zoomingOut = true;
    public void zoomOutDisabled() => zoomingOut = false;
    public void setUsingScrollbarZoomState(bool state) => usingScrollbarZoom = state;

    /// <summary>The bar runs from the least to the most of the current view.</summary>
    public void setZoomByScrollBar(Scrollbar bar) => currentCameraSize = Maths.Lerp(zoomOfView.least, zoomOfView.most, bar.Value);

    /// <summary>Over the index it scrolls that.</summary>
    bool takesWheel => takesInput && !(mapIndexEnabled && panel.mapIndexWindow &&
        UISystem.ElementsAt(Devices.MousePosition).Exists(hit => hit.Transform.IsBelow(panel.mapIndexWindow.Transform)));

    void zoom()
    {
        var (least, most, speed) = zoomOfView;
        if (!usingScrollbarZoom)
        {
            if (panel) panel.setZoomScrollbarValue(Maths.InverseLerp(least, most, viewSize));
            currentCameraSize = viewSize;
        }

        var step = getDeltaTime();
        var seconds = wheelNotches != 0
            ? Math.Sign(wheelNotches) * MathF.Max(step, wheelNotchTime)
            : (zoomingOut ? step : 0) - (zoomingIn ? step : 0);
        if (seconds != 0) currentCameraSize = Maths.Clamp(currentCameraSize + seconds * speed, least, most);
        if (currentCameraSize != viewSize) assignViewSize(Maths.Lerp(viewSize, currentCameraSize, step * speed));
    }

    void setCameraSize(float value) => restart(ref cameraSizeCoroutine, changeCameraSize(value));

    IEnumerator changeCameraSize(float value)
    {
        for (var t = getDeltaTime(); miniMapWindowEnabledInGame && t < 1 && MathF.Abs(viewSize - value) > 0.1f; t += getDeltaTime())
        {
            assignViewSize(Maths.Lerp(viewSize, value, t));
            yield return null;
        }
        assignViewSize(value);
    }

    void assignViewSize(float value)
    {
        if (mapViewIn2dActive) assignMapCameraOrthographicValue(value);
        else assignMapCameraFovValue(value);
    }

    /// <summary>Once a view has been blended, the camera obeys only its matrix.</summary>
    void assignMapCameraOrthographicValue(float value)
    {
        mainMapCamera.OrthographicSize = currentOrthographicSize = value;
        if (viewTo3dHasBeenActive) mainMapCamera.Projection = ortho(value);
    }

    void assignMapCameraFovValue(float value)
    {
        mainMapCamera.FieldOfView = currentFieldOfView = value;
        mainMapCamera.Projection = perspective(value);
    }
}
