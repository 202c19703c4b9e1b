/*
 * Judges every entered object by its distance from the camera at each physics step. An
 * enableOrDisableObjectOnDistanceManager enters its object at the start, and addObject copies its
 * limits into an objectInfo. OnPhysicsStep then picks a limit by whether the object is in view
 * and, only when the result differs from objectActive, switches the object and tells its manager.
 * The manager keeps a flag of its own and fires its events when that changes.
 */
namespace Zelmar;

/// <summary>Switches things on when the camera is near them and off when it is far, with less patience for what is not in view.</summary>
public class enableOrDisableObjectsOnDistanceSystem : Component
{
    /// <summary>
    /// Holds copies of the manager's values, so a distance changed on the manager after its entry
    /// has no effect here.
    /// </summary>
    public class objectInfo
    {
        public int ID;
        public Transform objectTransform;
        public bool useCustomDistance;
        public float maxDistanceObjectEnabledOnScreen, maxDistanceObjectEnableOutOfScreen;
        /// <summary>
        /// What this system last decided, which can differ from the object's real state when other
        /// code switches it.
        /// </summary>
        public bool objectActive;
        public enableOrDisableObjectOnDistanceManager mainEnableOrDisableObjectOnDistanceManager;
    }

    public bool checkObjectsActive = true;
    public bool checkForNullObjects = true;
    public float maxDistanceObjectEnabledOnScreen, maxDistanceObjectEnableOutOfScreen;
    public bool showObjectsPaused;
    public List<objectInfo> objectInfoList = new();
    public Camera mainCamera;
    public playerCamera mainPlayerCamera;
    public Transform mainCameraTransform;
    public bool usingScreenSpaceCamera;
    public float screenWidth, screenHeight;

    protected override void OnStart()
    {
        if (!mainCamera)
        {
            mainPlayerCamera = ZLM_Utils.findMainPlayerCameraOnScene();
            if (mainPlayerCamera) mainCamera = mainPlayerCamera.getMainCamera();
        }
        // Without a camera there is nothing to measure from, and the checks are turned off.
        checkObjectsActive &= mainCamera;
        if (!mainCamera) return;
        mainCameraTransform = mainCamera.Transform;
        if (mainPlayerCamera) usingScreenSpaceCamera = mainPlayerCamera.isUsingScreenSpaceCamera();
    }

    public void addObject(enableOrDisableObjectOnDistanceManager manager)
    {
        objectInfoList.Add(new()
        {
            objectTransform = manager.mainTransform,
            useCustomDistance = manager.useCustomDistance,
            maxDistanceObjectEnabledOnScreen = manager.maxDistanceObjectEnabledOnScreen,
            maxDistanceObjectEnableOutOfScreen = manager.maxDistanceObjectEnableOutOfScreen,
            objectActive = true,
            mainEnableOrDisableObjectOnDistanceManager = manager,
        });
        // While checking is off no physics step looks at the new entry, so it is switched off
        // right away.
        if (!checkObjectsActive) enableOrDisableObject(false, objectInfoList.Count - 1);
    }

    public void removeObject(Transform objectToRemove)
    {
        // A null finds nothing, and only the first match is removed. The object keeps the state it
        // is in, so one that was switched off for distance stays off.
        var place = objectToRemove ? objectInfoList.FindIndex(info => info.objectTransform == objectToRemove) : -1;
        if (place >= 0) objectInfoList.RemoveAt(place);
    }

    public void updateScreenValues() => (screenWidth, screenHeight) = (Screen.Width, Screen.Height);

    protected override void OnPhysicsStep()
    {
        if (!checkObjectsActive || showObjectsPaused || !mainCamera) return;
        // Read at each step, so that a changed window size counts at once.
        updateScreenValues();
        // The loop below reads each transform unchecked, so the destroyed ones go first.
        if (checkForNullObjects) objectInfoList.RemoveAll(static info => !info.objectTransform);

        var eye = mainCameraTransform.Position;
        for (var i = 0; i < objectInfoList.Count; i++)
        {
            var info = objectInfoList[i];
            if (info.objectActive && !info.objectTransform.SceneObject.ActiveSelf) continue; // somebody else has hidden it
            var place = info.objectTransform.Position;
            // The limit itself still counts as near. With 50 in view and 20 out of view, an object
            // at 30 is on while the camera looks at it and goes off when the camera turns away.
            var isNear = Vector3.Distance(eye, place) <= limitOf(info, isOnScreen(place));
            if (isNear != info.objectActive) enableOrDisableObject(isNear, i);
        }
    }

    float limitOf(objectInfo info, bool onScreen) => info.useCustomDistance
        ? onScreen ? info.maxDistanceObjectEnabledOnScreen : info.maxDistanceObjectEnableOutOfScreen
        : onScreen ? maxDistanceObjectEnabledOnScreen : maxDistanceObjectEnableOutOfScreen;

    bool isOnScreen(Vector3 place)
    {
        // A viewport runs from 0 to 1 and a screen in pixels, so the bounds are chosen to match.
        // Only the object's position is tested: a large thing whose middle lies outside counts as
        // out of view.
        var point = usingScreenSpaceCamera ? mainCamera.WorldToViewport(place) : mainCamera.WorldToScreen(place);
        var (width, height) = usingScreenSpaceCamera ? (1, 1) : (screenWidth, screenHeight);
        // Z has to be asked as well, since a point behind the camera can still give an X and Y
        // within the bounds.
        return point.Z > 0 && point.X > 0 && point.X < width && point.Y > 0 && point.Y < height;
    }

    public void enableOrDisableObject(bool state, int index)
    {
        var info = objectInfoList[index];
        // Kept in step with the object, so the next physics step sees no difference. The manager
        // is told last, and its events find the object already switched.
        info.objectActive = state;
        info.objectTransform.SceneObject.SetActive(state);
        info.mainEnableOrDisableObjectOnDistanceManager.setActiveState(state);
    }
}

/// <summary>Enters an object there. It stands beside the object, not on it, or it would be switched off as well.</summary>
public class enableOrDisableObjectOnDistanceManager : Component
{
    public bool addObjectToMainSystem = true;
    /// <summary>What is switched.</summary>
    public Transform mainTransform;
    public bool useCustomDistance;
    public float maxDistanceObjectEnabledOnScreen, maxDistanceObjectEnableOutOfScreen;
    /// <summary>
    /// Starts as true, like the entry that addObject makes, so the first switch-off is seen as a
    /// change.
    /// </summary>
    public bool objectActive = true;
    public bool objectInfoSentToMainSystem;
    public EventList eventOnEnableObject = new(), eventOnDisableObject = new();
    public enableOrDisableObjectsOnDistanceSystem mainEnableOrDisableObjectsOnDistanceSystem;

    protected override void OnStart()
    {
        if (addObjectToMainSystem) addObjectToSystem();
    }

    public void addObjectToSystem()
    {
        if (objectInfoSentToMainSystem) return;
        if (!mainEnableOrDisableObjectsOnDistanceSystem)
            mainEnableOrDisableObjectsOnDistanceSystem = SceneObject.FindComponent<enableOrDisableObjectsOnDistanceSystem>();
        // The entry is not marked as sent, so a later call can try again once there is a system.
        if (!mainEnableOrDisableObjectsOnDistanceSystem) return;
        mainEnableOrDisableObjectsOnDistanceSystem.addObject(this);
        objectInfoSentToMainSystem = true;
    }

    public void removeObjectFromSystem()
    {
        if (mainEnableOrDisableObjectsOnDistanceSystem) mainEnableOrDisableObjectsOnDistanceSystem.removeObject(mainTransform);
    }

    public void setActiveState(bool state)
    {
        // Only a real change fires an event; a repeated state is dropped.
        if (state == objectActive) return;
        objectActive = state;
        (state ? eventOnEnableObject : eventOnDisableObject).Invoke();
    }
}
