/*
 * Follows the player with the map camera, and switches the map, its minimap window and the compass
 * on and off. OnStart sets the map up through initializeMap or reports it disabled; a map that
 * starts disabled is set up when updateMapCurrentEnabledState finds it enabled. Following and
 * icons wait for isRunning. OnFrame follows the player while the map is closed and hands over to
 * updateOpenMap while it is open; OnLateFrame then places the icons. cameraOffset and
 * mapCameraMovementType together decide where the camera stands, so setMapOrientation changes
 * both.
 */
namespace Zelmar;

/// <summary>
/// A player's map. A camera of its own films the <see cref="mapCreator"/>'s parts into a window, which is the minimap while
/// the map is closed. It also runs the compass.
/// </summary>
public partial class mapSystem : Component
{
    /// <summary>The plane that the map shows; XZ is the view from above.</summary>
    public enum mapCameraMovement { XY, XZ, YZ }

    public bool mapEnabled;
    public bool miniMapWindowEnabledInGame = true;
    public bool showWarningMessages;
    public string ingameMenuName = "Map System";
    public string mainScreenObjectivesManagerName = mapParts.screenObjectivesManagerName;

    public SceneObject player;
    public playerInputManager playerInput;
    public menuPause pauseManager;
    public playerController playerControllerManager;
    public mapCreator mapCreatorManager;

    // ---- following

    /// <summary>What is moved and turned. Its place at the start is its offset from the player.</summary>
    public SceneObject mapCamera;
    /// <summary>On it or below it, looking at the plane.</summary>
    public Camera mainMapCamera;
    public mapCameraMovement mapCameraMovementType;
    /// <summary>
    /// Sets how fast the camera, not the icon, closes in on the player; followPlayer multiplies it
    /// by the frame time.
    /// </summary>
    public float playerIconMovementSpeed;
    public bool rotateMap, smoothRotationMap;
    public float rotationSpeed;

    public bool useEventIfMapDisabled, useEventIfMapEnabled;
    public EventList eventIfMapDisabled = new(), eventIfMapEnabled = new();

    // ---- state

    public bool mapOpened;
    public mapUISystem mainMapUISystem;

    screenObjectivesSystem screenObjectivesManager;
    bool mapInitialized, mapNotConfiguredProperlyResult;
    Vector3 cameraOffset, mapCameraRotation;

    mapUISystem panel => mainMapUISystem;
    RectTransform mapWindow => panel ? panel.mapWindow : null;
    Transform mapCameraTransform => mapCamera.Transform;

    public float getDeltaTime() => pauseManager ? pauseManager.getDeltaTime() : Time.Delta;

    void warn(string message)
    {
        if (showWarningMessages) Log.Warning("WARNING: " + message);
    }

    // ---- starting

    protected override void OnCreate()
    {
        if (updateMapIconTypesOnStart && findMap()) mapIconTypes = mapCreatorManager.getMapIconTypes();
        findPanel();
    }

    bool findMap() => mapCreatorManager || (mapCreatorManager = SceneObject.FindComponent<mapCreator>());

    /// <summary>
    /// Asks the pause menu for the panel by name, has it created if there is none, and asks again.
    /// A panel of another type leaves the field null; openOrCloseMap tries again while it is
    /// missing.
    /// </summary>
    void findPanel()
    {
        if (panel || !pauseManager) return;
        if (!pauseManager.getIngameMenuPanelByName(ingameMenuName)) pauseManager.checkcreateIngameMenuPanel(ingameMenuName);
        mainMapUISystem = pauseManager.getIngameMenuPanelByName(ingameMenuName) as mapUISystem;
        if (panel) ZLM_Utils.updateCanvasValuesByPlayer(null, pauseManager.SceneObject, panel.SceneObject);
    }

    protected override void OnStart()
    {
        if (mapEnabled) initializeMap();
        else reportDisabled();
        updateCompassCurrentEnabledState();
        if (!mapEnabled && mapCreatorManager) mapIconTypes = mapCreatorManager.getMapIconTypes();
    }

    void reportDisabled()
    {
        if (panel) panel.setMapContentActiveState(false);
        if (useEventIfMapDisabled) eventIfMapDisabled.Invoke();
    }

    void initializeMap()
    {
        // Set-up runs once: a second run would take the offset from a camera that has already
        // moved.
        if (mapInitialized) return;
        if (!player || !mapCamera || !mainMapCamera || !findMap() || !findFloors())
        {
            disableUnconfiguredMap();
            return;
        }
        if (useEventIfMapEnabled) eventIfMapEnabled.Invoke();

        cameraOffset = mapCameraTransform.LocalPosition;
        mapCameraTransform.Position = cameraPointFor(player.Transform.Position);
        mainMapCamera.OrthographicSize = currentOrthographicSize = zoomWhenClose;
        currentFieldOfView = mainMapCamera.FieldOfView;
        if (panel) initializePanel();
        mapInitialized = true;
    }

    void initializePanel()
    {
        rememberMiniMapPlace();
        enableOrDisableMapWindow(miniMapWindowEnabledInGame);
        if (panel.playerIconChild) originalPlayerMapIconSize = panel.playerIconChild.SizeDelta;
        initializeButtons();
        panel.removeMapObjectInfo();
        panel.setMapMenuActiveState(false);
        if (useMapIndexWindow)
        {
            createIndex();
            screenObjectivesManager = hudParts.findManager<screenObjectivesSystem>(mainScreenObjectivesManagerName);
        }
        // The bar runs from 0 at minZoom to 1 at maxZoom: with limits of 10 and 50, an open zoom
        // of 20 puts it at 0.25.
        panel.setZoomScrollbarValue(Maths.InverseLerp(minZoom, maxZoom, zoomWhenOpen));
        panel.setMapCursorActiveState(false);
        if (playerUseMapObjectInformation) hudParts.show(panel.playerMapIcon, false);
    }

    void disableUnconfiguredMap()
    {
        warn("Map Creator hasn't been found, The map manager is disabled, along with the map window. Drag and drop the Map System " +
            "(in the Map Prefabs folder) to create the level map");
        mapEnabled = false;
        // Makes setMapEnabledStateAndUpdateState return at once from now on, so that a map without
        // its parts is not switched on through it.
        mapNotConfiguredProperlyResult = true;
        hudParts.show(mapCamera, false);
        reportDisabled();
    }

    // ---- on and off

    public void setMapEnabledState(bool state) => mapEnabled = state;

    public void setMapEnabledStateAndUpdateState(bool state)
    {
        if (mapNotConfiguredProperlyResult) return;
        mapEnabled = state;
        updateMapCurrentEnabledState();
    }

    public void updateMapCurrentEnabledState()
    {
        if (mapEnabled) initializeMap();
        // Asks mapEnabled again because a failed initializeMap has just cleared it; the window
        // below is then hidden instead of shown.
        if (mapEnabled && panel) panel.setMapContentActiveState(true);
        enableOrDisableMapWindow(mapEnabled);
    }

    public void setMiniMapWindowEnabledInGameState(bool state) => miniMapWindowEnabledInGame = state;

    public void setMiniMapWindowEnabledInGameStateAndUpdateState(bool state)
    {
        miniMapWindowEnabledInGame = state;
        // The open map uses the same window, so turning the minimap off must not hide it then.
        enableOrDisableMapWindow(state || mapOpened);
    }

    public void enableOrDisableMapWindow(bool state) => hudParts.show(mapWindow, state);

    public void enableOrDisableMiniMap(bool state)
    {
        if (!state || miniMapWindowEnabledInGame) enableOrDisableMapWindow(state);
        showCompass(state);
    }

    public void enableOrDisableHUD(bool state)
    {
        if (mapEnabled) enableOrDisableMiniMap(state);
        else showCompass(state);
    }

    // ---- each frame

    bool isRunning => mapEnabled && mapInitialized && player;

    protected override void OnFrame()
    {
        if (!isRunning) return;
        if (!floorsConfiguredByTriggers) showFirstBuilding();
        if (mapOpened)
        {
            // Straightens what followPlayer last turned, but leaves the camera alone in 3D or
            // while the rig swings, where its rotation comes from the rig.
            if (rotateMap && mapViewIn2dActive && !resetingCameraPosition) mapCameraTransform.Rotation = Quaternion.Identity;
            updateOpenMap();
            return;
        }
        followPlayer();
        if (getClosestFloorToPlayerByDistance) followFloor();
    }

    /// <summary>Not in the physics step: there is none while the open map stops the game, and icons would slip on the picture.</summary>
    protected override void OnLateFrame()
    {
        checkUpdateCompass();
        if (isRunning && mapWindow && mapWindow.SceneObject.ActiveInHierarchy) placeIcons();
    }

    public void setNewObjectToFollow(SceneObject newObject) => player = newObject;

    /// <summary>
    /// Puts the camera over a point of the shown plane and sets the remaining axis. In XZ the
    /// height is relative: an offset of 20 above a point at height 3 gives 23. In XY and YZ the
    /// depth is cameraOffset's own value, whatever the point's.
    /// </summary>
    Vector3 cameraPointFor(Vector3 point) => mapCameraMovementType switch
    {
        mapCameraMovement.XY => point with { Z = cameraOffset.Z },
        mapCameraMovement.XZ => point with { Y = point.Y + cameraOffset.Y },
        _ => point with { X = cameraOffset.X },
    };

    void followPlayer()
    {
        var (carrier, step) = (mapCameraTransform, getDeltaTime());
        var goal = cameraPointFor(hudParts.drawnPosition(player.Transform));
        // Covers a share of what is left, so the camera slows as it nears: with a step of 0.02 and
        // a speed of 10 it goes a fifth of the way each frame.
        carrier.Position = Maths.Lerp(carrier.Position, goal, step * playerIconMovementSpeed);

        var yaw = player.Transform.EulerAngles.Y;
        mapCameraRotation = rotateMap ? carrier.EulerAngles with { Y = yaw } : Vector3.Zero;
        var turn = Quaternion.Euler(mapCameraRotation);
        carrier.Rotation = rotateMap && smoothRotationMap ? Maths.Slerp(carrier.Rotation, turn, step * rotationSpeed) : turn;
        rollPlayerIcon(facesUp: rotateMap);
    }

    void rollPlayerIcon(bool facesUp)
    {
        if (!panel || !panel.playerMapIcon) return;
        var yaw = player.Transform.EulerAngles.Y;
        // When the map turns with the player the icon stays upright. Otherwise the icon carries
        // the turn: a yaw of 90 gives a roll of -90, or of 0 on the YZ plane.
        var roll = facesUp ? 0 : mapCameraMovementType == mapCameraMovement.YZ ? yaw - 90 : -yaw;
        panel.playerMapIcon.LocalRotation = Quaternion.Euler(0, 0, roll);
    }

    public void enableOrDisableMapRotation(Slider slider)
    {
        rotateMap = slider.Value != 0;
        if (!rotateMap && mapCamera) mapCameraTransform.LocalRotation = Quaternion.Identity;
    }

    public void setMapOrientation(int type, Transform point)
    {
        // The type comes as a number because setMapOrientationSystem has an enum of its own; the
        // two must list the planes in the same order. Asking for the current plane changes
        // nothing, even with another point.
        if ((mapCameraMovement)type == mapCameraMovementType || !point || !isRunning) return;
        mapCameraMovementType = (mapCameraMovement)type;
        cameraOffset = point.Position;
        // Type and offset are set first, as cameraPointFor reads both. The filming camera is
        // turned last, since turning its carrier turns it too.
        mapCameraTransform.SetPositionAndRotation(cameraPointFor(player.Transform.Position), Quaternion.Identity);
        mainMapCamera.Transform.Rotation = point.Rotation;
    }
}
