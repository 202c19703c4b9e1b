/*
 * Decides which entry of deviceList a press would use, keeps it in objectToUse and moves the
 * outline along with it. getclosestDevice drops vanished entries, holds on to a device in use, and
 * otherwise takes the nearest one and tests it. A second search, searchDevicePart, follows the
 * camera's gaze to the parts of a device and can replace currentDeviceInfo, from which the prompt
 * is placed. deviceList and deviceGameObjectList run in parallel: one index must mean the same
 * device in both.
 */
namespace Zelmar;

/// <summary>Which of the devices within reach a press would use, and its highlight.</summary>
public partial class usingDevicesSystem
{
    /// <summary>For the ray to obstacles, and the one to the parts of a device.</summary>
    public LayerMask layer;
    /// <summary>
    /// An obstacle farther from the device than this goes unnoticed, as does a part farther from
    /// the camera.
    /// </summary>
    public float raycastDistance;

    public bool getClosestDeviceToCameraCenter;
    public bool useMaxDistanceToCameraCenter;
    /// <summary>
    /// Compared with distances on the screen in pixels, so the same value covers a smaller share of
    /// a larger window.
    /// </summary>
    public float maxDistanceToCameraCenter = 20;
    public bool useMinDistanceToUseDevices;
    /// <summary>How near one has to be.</summary>
    public float minDistanceToUseDevices = 4;
    public bool useOnlyDeviceIfVisibleOnCamera;
    public bool ignoreCheckIfObstacleBetweenDeviceAndPlayer = true;
    public bool checkIfDevicesGameObjectDetectedNotActive;

    public bool useDeviceFoundShader;
    public Shader deviceFoundShader;
    public float shaderOutlineWidth;
    public Color shaderOutlineColor;

    /// <summary>
    /// Set even when no outline is drawn, so isCurrentDeviceToUseFound also answers with the shader
    /// switched off.
    /// </summary>
    SceneObject currentDeviceToUseFound;

    public void setUseMinDistanceToUseDevicesState(bool state) => useMinDistanceToUseDevices = state;

    /// <summary>
    /// Leaves out the tests of distance and view and doesn't touch the markers; obstacles and the
    /// angle still count.
    /// </summary>
    public void updateClosestDeviceList() => getclosestDevice(activeDevicesIcons: false, checkForCameraDistance: false);

    /// <summary>Chooses, and answers with the place in the list; -1 for none.</summary>
    public int getclosestDevice(bool activeDevicesIcons, bool checkForCameraDistance)
    {
        if (!dropVanishedDevices()) return -1;
        // Other than when driving, a device in use remains the choice however near another is, so
        // the next press reaches it again. The answer is -1 if it has left the list meanwhile.
        if (isInUse && !driving)
        {
            objectToUse = deviceInUse;
            return deviceGameObjectList.IndexOf(deviceInUse);
        }

        var index = findNearest();
        // Only the nearest is tested. With devices at 1 and 2 units, the first behind a wall, the
        // answer is -1 and not the second.
        if (index >= 0 && !canBeUsed(deviceList[index], checkForCameraDistance)) index = -1;
        if (showDetectedDevicesIconOnScreen && activeDevicesIcons) placeMarkers(index);

        if (index >= 0)
        {
            // Only on a change, since choose also forgets the part being looked at and would wipe
            // it on each call.
            if (deviceGameObjectList[index] != objectToUse) choose(deviceList[index]);
        }
        else if (deviceListContainsElements && objectToUse)
        {
            checkIfSetOriginalShaderToPreviousDeviceFound(objectToUse);
            objectToUse = null;
        }
        return index;
    }

    /// <summary>False when one was switched off: then nothing is chosen this time.</summary>
    bool dropVanishedDevices()
    {
        // Backwards, because removing an entry shifts those after it.
        for (var i = deviceList.Count - 1; i >= 0; i--)
        {
            var device = deviceGameObjectList[i];
            // A destroyed device is dropped and the loop goes on; one switched off counts only if
            // the option is set, and ends the pass.
            var switchedOff = device && checkIfDevicesGameObjectDetectedNotActive && !device.ActiveInHierarchy;
            if (device && !switchedOff) continue;

            removeEntry(i);
            // The && binds first: the choice is forgotten when the list is empty, or when the
            // chosen device is the one switched off.
            if (!deviceListContainsElements || switchedOff && device == objectToUse) forgetChoice();
            if (switchedOff) return false;
        }
        return true;
    }

    int findNearest()
    {
        // With a locked camera the distance to the character decides instead of the place on the
        // screen.
        var byScreen = getClosestDeviceToCameraCenter && mainCamera && !(playerControllerManager &&
            playerControllerManager.lockedCameraActive);
        var centerScreen = new Vector3(Screen.Width / 2f, Screen.Height / 2f, 0);
        var nearest = -1;
        // The limit is simply the first value to beat: at 20, a device 35 pixels from the centre
        // never becomes nearest. Without a limit anything beats infinity. On a tie the earlier
        // entry stays.
        var minDistanceToTarget = byScreen && useMaxDistanceToCameraCenter ? maxDistanceToCameraCenter : float.PositiveInfinity;

        for (var i = 0; i < deviceList.Count; i++)
        {
            var place = deviceList[i].deviceTransform.Position;
            var distance = byScreen ? Vector3.Distance(mainCamera.WorldToScreen(place), centerScreen) : Vector3.Distance(place,
                Transform.Position);
            if (distance < minDistanceToTarget)
            {
                nearest = i;
                minDistanceToTarget = distance;
            }
        }
        return nearest;
    }

    /// <summary>
    /// Obstacle and angle are tested on every call, distance and view only when the caller asks.
    /// </summary>
    bool canBeUsed(deviceInfo entry, bool checkForCameraDistance) =>
        !isBehindObstacle(entry) && (!checkForCameraDistance || isNearEnough(entry) && isSeenEnough(entry)) && isFaced(entry);

    bool isBehindObstacle(deviceInfo entry)
    {
        if (ignoreCheckIfObstacleBetweenDeviceAndPlayer || !entry.options || !entry.options.checkIfObstacleBetweenDeviceAndPlayer)
            return false;
        var from = entry.deviceTransform.Position;
        // The ray runs from the device towards a point one unit above the character's position.
        // The way is free if it hits nothing, or meets the character's own collider first.
        return Physics.Raycast(from, Transform.Position + Transform.Up - from, out var hit, raycastDistance, layer) &&
            hit.Collider != mainCollider;
    }

    bool isNearEnough(deviceInfo entry)
    {
        var options = entry.options;
        // A device's own reach replaces the common one, even when shorter: with 2 against 4, a
        // device at distance 3 is refused. Neither counts while useMinDistanceToUseDevices is off.
        var reach = options && options.useCustomMinDistanceToUseDevice ? options.customMinDistanceToUseDevice : minDistanceToUseDevices;
        return !useMinDistanceToUseDevices || Vector3.Distance(entry.deviceTransform.Position, Transform.Position) <= reach;
    }

    bool isSeenEnough(deviceInfo entry)
    {
        var options = entry.options;
        // A device without options has no exemption and must be on the screen.
        if (!useOnlyDeviceIfVisibleOnCamera || characterUsesDevice || options && options.ignoreUseOnlyDeviceIfVisibleOnCamera) return true;
        var custom = options && options.useCustomDeviceTransformPosition && options.customDeviceTransformPosition;
        return isOnScreen(custom ? options.customDeviceTransformPosition.Position : entry.deviceTransform.Position);
    }

    bool isFaced(deviceInfo entry)
    {
        var options = entry.options;
        if (!options || !options.useCustomMinAngleToUse) return true;
        var device = entry.deviceTransform;
        // Without the relative option the character has to face the way the device faces. With a
        // limit of 45, a device facing east and a character facing north are 90 degrees apart, so
        // it is refused. Abs makes left and right count alike.
        var direction = options.useRelativeDirectionBetweenPlayerAndObject ? device.Position - Transform.Position : device.Forward;
        return MathF.Abs(Maths.SignedAngle(Transform.Forward, direction.Normalized, Transform.Up)) <= options.customMinAngleToUseDevice;
    }

    void choose(deviceInfo entry)
    {
        // The old device loses its highlight while objectToUse still names it.
        if (objectToUse) checkIfSetOriginalShaderToPreviousDeviceFound(objectToUse);
        objectToUse = entry.deviceGameObject;
        setCurrentDeviceStringManagerInfo(entry);
        // A part found on the previous device must not stand in for the new one.
        forgetDevicePart();
        checkIfSetNewShaderToDeviceFound(objectToUse);
    }

    // ---- the highlight

    public bool isCurrentDeviceToUseFound(SceneObject objectToCheck) => objectToCheck && currentDeviceToUseFound == objectToCheck;

    outlineObjectSystem outlineOf(SceneObject device) => useDeviceFoundShader && device ? device.GetComponent<outlineObjectSystem>() : null;

    public void checkIfSetNewShaderToDeviceFound(SceneObject device)
    {
        currentDeviceToUseFound = device;
        var outline = outlineOf(device);
        if (outline) outline.setOutlineState(true, deviceFoundShader, shaderOutlineWidth, shaderOutlineColor, playerControllerManager);
    }

    public void checkIfSetOriginalShaderToPreviousDeviceFound(SceneObject device)
    {
        if (currentDeviceToUseFound == device) currentDeviceToUseFound = null;
        var outline = outlineOf(device);
        if (!outline) return;

        // Grabbing may highlight the same mesh; its outline is then left on.
        var highlightedForGrabbing = grabObjectsManager && grabObjectsManager.useObjectToGrabFoundShader &&
            grabObjectsManager.isCurrentObjectToGrabFound(outline.getMeshParent());
        if (!highlightedForGrabbing) outline.setOutlineState(false, null, 0, Color.White, playerControllerManager);
    }

    // ---- parts of a device, chosen by looking at them

    deviceInfo secondaryDeviceInfo;
    /// <summary>
    /// The last thing hit; while the ray stays on it, its components aren't searched and the texts
    /// aren't written again.
    /// </summary>
    SceneObject currentRaycastFoundObject;
    bool secondaryDeviceFound;

    bool searchingDevicesWithRaycast => deviceList.Exists(static entry => entry.options && entry.options.useRaycastToDetectDeviceParts);

    public void removeSecondaryDeviceInfo()
    {
        secondaryDeviceInfo = null;
        currentRaycastFoundObject = null;
    }

    void forgetDevicePart()
    {
        removeSecondaryDeviceInfo();
        secondaryDeviceFound = false;
    }

    void searchDevicePart()
    {
        if (!mainCameraTransform) return;
        if (!Physics.Raycast(mainCameraTransform.Position, mainCameraTransform.Forward, out var hit, raycastDistance, layer))
            removeSecondaryDeviceInfo();
        else if (hit.Collider.SceneObject != currentRaycastFoundObject)
            lookAt(hit.Collider.SceneObject);

        // If the ray leaves a part and meets nothing, the flag still stands but the info is null,
        // so there is nothing to prompt for.
        if (secondaryDeviceFound) currentDeviceInfo = secondaryDeviceInfo;
        else if (!deviceStringManager || !deviceStringManager.showIcon) currentDeviceInfo = null;
    }

    void lookAt(SceneObject thing)
    {
        currentRaycastFoundObject = thing;
        var texts = thing.GetComponent<deviceStringAction>();
        secondaryDeviceFound = texts;
        secondaryDeviceInfo = texts ? describe(thing) : null;
        if (!texts)
        {
            checkDeviceName();
            return;
        }
        setKeyText(true);
        showTextsOfPart(texts);
    }

    /// <summary>A part has its own action and name, but the picture and description of the whole.</summary>
    void showTextsOfPart(deviceStringAction texts)
    {
        setActionAndNameText(texts.getDeviceAction(), texts.getDeviceName());
        setNameSize(texts.getTextFontSize());
    }
}
