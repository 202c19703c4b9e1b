namespace Zelmar;

// The map as blocks, seen from a rig that can be turned.
public partial class mapSystem
{
    public bool map3dEnabled;
    /// <summary>The first turns about the vertical; the second, below it, tilts and carries the camera.</summary>
    public Transform mapSystemPivotTransform, mapSystemCameraTransform;
    public float near = 0.3f, far = 1000;
    public float map3dPositionSpeed = 30, map3dRotationSpeed = 10;
    /// <summary>Least and most of the pitch, and of the yaw.</summary>
    public Vector2 rangeAngleX, rangeAngleY;
    /// <summary>Pitch and yaw.</summary>
    public Vector2 inital3dCameraRotation;
    public float transtionTo3dSpeed = 0.5f, maxTimeBetweenTransition = 0.5f;
    public float reset3dCameraSpeed = 20;
    public bool use3dMeshForPlayer;
    public SceneObject player3dMesh;
    public bool setColorOnCurrent3dMapPart;
    public Color colorOnCurrent3dMapPart = Color.Blue;

    public bool mapViewIn2dActive = true;

    bool viewTo3dHasBeenActive;
    /// <summary>Yaw and pitch.</summary>
    Vector2 currentLookAngle;
    (int building, int floor, int part) tintedPart;
    /// <summary>
    /// From one view to the other. Into 3D the picture is blended first, and then the camera swings up on its rig; into 2D it swings back
    /// first. Opening and closing the map and leafing through its buildings glide to the new size, and "Where am I?" to the player. Nothing
    /// else moves the camera by itself.
    /// </summary>
    Routine blendCoroutine, rigCoroutine;

    bool resetingCameraPosition => isOn(rigCoroutine);
    /// <summary>Nobody zooms meanwhile.</summary>
    bool changingCameraSize => isOn(cameraSizeCoroutine) || isOn(blendCoroutine) || mapViewIn2dActive && isOn(rigCoroutine);

    static bool isOn(Routine routine) => routine is { IsRunning: true };

    bool hasRig => mapSystemPivotTransform && mapSystemCameraTransform;
    bool isOnRig => !mapViewIn2dActive && hasRig && mapCameraTransform.Parent == mapSystemCameraTransform;

    Matrix4x4 ortho(float size) =>
        Projection.Orthographic(-mainMapCamera.Aspect * size, mainMapCamera.Aspect * size, -size, size, near, far);

    Matrix4x4 perspective(float degrees) => Projection.Perspective(degrees, mainMapCamera.Aspect, near, far);

    public void set2dOr3ddMapView(bool state2d)
    {
        if (!map3dEnabled || !isRunning || !hasRig || state2d == mapViewIn2dActive) return;
        stopViewRoutines();
        viewTo3dHasBeenActive = true;
        mapViewIn2dActive = state2d;
        showBlocks(!state2d);
        if (state2d)
        {
            currentOrthographicSize = openView;
            resetCameraPivotRotation(Vector2.Zero, resetCameraValues: true);
            updateCurrentFloorNumber();
            return;
        }
        currentFieldOfView = openView;
        BlendToMatrix(perspective(openView), maxTimeBetweenTransition);
    }

    /// <summary>Of the current building, in place of its flat map; with them the icons of all its floors.</summary>
    void showBlocks(bool state)
    {
        mapCreatorManager.enableOrDisabled2dMap(!state, currentBuildingIndex);
        mapCreatorManager.enableOrDisabled3dMap(state, currentBuildingIndex);
        mapCreatorManager.setFloorActiveState(currentBuildingIndex, currentFloorIndex, !state);
        if (state) tintedPart = (currentBuildingIndex, currentFloorIndex, currentMapPartIndex);
        if (setColorOnCurrent3dMapPart)
            mapCreatorManager.set3dMapPartMeshColor(colorOnCurrent3dMapPart, setOriginalColor: !state, tintedPart.building,
                tintedPart.floor, tintedPart.part);
        foreach (var entry in mapObjects)
            entry.canBeShowTemporaly = state && entry.mapPartOwnerFound && entry.buildingIndex == currentBuildingIndex;
        if (use3dMeshForPlayer) hudParts.show(player3dMesh, state);
    }

    void setQuick2dMap()
    {
        if (!mapViewIn2dActive) showBlocks(false);
        mapViewIn2dActive = true;
        assignMapCameraOrthographicValue(zoomWhenClose);
        resetMapCamera3dValues();
    }

    /// <summary>A routine that ran on into the other view would end by setting up its own.</summary>
    void stopViewRoutines()
    {
        foreach (var routine in (Routine[])[blendCoroutine, rigCoroutine, cameraSizeCoroutine, recenterCoroutine]) StopRoutine(routine);
    }

    void BlendToMatrix(Matrix4x4 target, float duration) => restart(ref blendCoroutine, blend(target, duration));

    IEnumerator blend(Matrix4x4 target, float duration)
    {
        var start = mainMapCamera.ViewToClip;
        for (var share = 0f; share < duration;)
        {
            share += getDeltaTime() * transtionTo3dSpeed;
            mainMapCamera.Projection = Matrix4x4.Lerp(start, target, Maths.Clamp01(share));
            yield return null;
        }
        mainMapCamera.Projection = target;
        if (mapViewIn2dActive) yield break;

        if (!isOnRig)
        {
            mapSystemPivotTransform.Position = mapCameraTransform.Position - Vector3.Up * cameraOffset.Y;
            mapCameraTransform.SetParent(mapSystemCameraTransform);
        }
        resetCameraPivotRotation(new(inital3dCameraRotation.Y, inital3dCameraRotation.X), resetCameraValues: false);
    }

    // ---- the rig

    void resetCameraPivotRotation(Vector2 look, bool resetCameraValues) => restart(ref rigCoroutine, swingRig(look, resetCameraValues));

    IEnumerator swingRig(Vector2 look, bool resetCameraValues)
    {
        const float leastSeconds = 0.5f, mostSeconds = 3;
        currentLookAngle = look;
        var hasArrived = false;
        for (var t = 0f; t < (hasArrived ? leastSeconds : mostSeconds);)
        {
            t += getDeltaTime();
            hasArrived = turnRig(t * reset3dCameraSpeed);
            yield return null;
        }
        turnRig(1);
        if (resetCameraValues) resetMapCamera3dValues();
        if (mapViewIn2dActive) BlendToMatrix(ortho(openView), maxTimeBetweenTransition);
    }

    /// <summary>By a share of the way to the look angle. True when it is there.</summary>
    bool turnRig(float share)
    {
        var (pivot, holder) = (mapSystemPivotTransform, mapSystemCameraTransform);
        var (yaw, pitch) = (Quaternion.Euler(0, currentLookAngle.X, 0), Quaternion.Euler(currentLookAngle.Y, 0, 0));
        pivot.LocalRotation = Maths.Slerp(pivot.LocalRotation, yaw, share);
        holder.LocalRotation = Maths.Slerp(holder.LocalRotation, pitch, share);
        return Maths.Same(pivot.LocalRotation, yaw) && Maths.Same(holder.LocalRotation, pitch);
    }

    void lookAround()
    {
        if (resetingCameraPosition) return;
        var look = movingFinger != null ? playerInput.getPlayerMouseAxis() : Vector2.Zero;
        if (look != Vector2.Zero)
            currentLookAngle = new(Maths.Clamp(currentLookAngle.X + look.X, rangeAngleY.X, rangeAngleY.Y),
                Maths.Clamp(currentLookAngle.Y - look.Y, rangeAngleX.X, rangeAngleX.Y));
        turnRig(getDeltaTime() * map3dRotationSpeed);
    }

    void resetMapCamera3dValues()
    {
        currentLookAngle = Vector2.Zero;
        turnRig(1);
        mapCameraTransform.SetParent(mapCreatorManager.Transform);
        mapCameraTransform.Rotation = Quaternion.Identity;
    }
}
