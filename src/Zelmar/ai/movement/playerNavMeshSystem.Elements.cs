/*
 * Decides what a press on a pointAndClickElement means: a friend or an enemy becomes the target,
 * while a device is walked to, or its start button is offered if it is already in reach.
 * checkRaycastPosition sets currentObjectPressed and positionToReach before it calls in here, and
 * a returned true lets it start the walk. checkDevicePressed leaves the device in
 * currentElementToUse, which arrive, checkDeviceUse and the buttons read later. readTouches calls
 * checkDeviceUse first, so that playerIsUsingDevice is up to date when the presses are read.
 */
namespace Zelmar;

/// <summary>Devices, friends and enemies that can be tapped, and the panel that tells of them.</summary>
public partial class playerNavMeshSystem
{
    /// <summary>A device out of reach is walked to only on a second tap.</summary>
    public bool useDoubleClickToMoveTowardDevices;
    /// <summary>
    /// Counted from the first tap. With 0.5 and a first tap at 10, a tap on the same device at 10.4
    /// is the second, while one at 10.6 is a new first.
    /// </summary>
    public float timeBetweenClicks;

    public bool usePointAndClickPanel;
    public SceneObject pointAndClickPanel;
    public bool disablePointAndClickPanelOnSurfacePressed;
    public bool useElementInfoText;
    public Text elementInfoText;
    public bool useElementNameText;
    public Text elementNameText;

    public bool useDeviceButtons;
    public SceneObject startUseDeviceButton;
    public SceneObject stopToUseDeviceButton;
    public Text startUseDeviceButtonText;
    public Text stopToUseDeviceButtonText;
    public string cancelActionName = "Cancel";

    public pointAndClickElement currentPointAndClickElement;
    public SceneObject currentElementToUse;
    public bool insideADeviceElement;
    public bool playerIsUsingDevice;

    SceneObject previousElementToUse;
    float lastTimePressed;
    bool currentElementUseOnOffDeviceState;

    /// <summary>
    /// Without an element or a devicesManager this is false, so the device counts as out of reach.
    /// </summary>
    bool isElementInReach => currentElementToUse && devicesManager && devicesManager.existInDeviceList(currentElementToUse);

    /// <summary>Whether to walk there.</summary>
    public bool checkPointAndClickElementPressed()
    {
        var element = currentPointAndClickElement = currentObjectPressed.GetComponent<pointAndClickElement>();
        if (!element) return true;
        if (element.isDevice()) return checkDevicePressed(element);

        setTargetType(element.isFriend(), isObject: false, isSurface: false);
        startAfresh();
        return true;
    }

    bool checkDevicePressed(pointAndClickElement element)
    {
        setTargetType(isFriendly: false, isObject: true, isSurface: false);
        var approach = element.getPositionForNavMesh(walker.Position);
        if (!approach) return refuse("WARNING: navmesh position not configured in point and click element");

        // Height is left out: an approach 3 metres ahead and 2 below is 3 away.
        var distance = ((approach.Position - walker.Position) with { Y = 0 }).Length();
        report("Distance to target " + distance);
        var isFar = distance > minDistanceToObjects;
        // The press has hit the device itself, so the goal moves to the ground below its approach
        // point. With no ground there, it stays where the press hit.
        if (isFar && goToGroundBelow(approach.Position)) showMarkerEffect();

        currentElementToUse = element.objectToUse;
        var isFirstTap = currentElementToUse != previousElementToUse;
        if (isFirstTap)
        {
            // The time is taken on the first tap alone, so that the second is measured from it.
            previousElementToUse = currentElementToUse;
            lastTimePressed = Time.Now;
            report("new element pressed");
        }
        describe(element);

        if (!isElementInReach)
        {
            setStartAndStopUseDeviceButtonsState(false, false);
            if (useDoubleClickToMoveTowardDevices && !isSecondTap(isFirstTap)) return false;
        }
        else if (useDeviceButtons)
        {
            // In reach there is nothing to walk to: the button is offered and the press ends here.
            prepareStartButton();
            return refuse("device: " + currentElementToUse.Name);
        }

        // isTooFarFromTarget reads these two later. An element with a distance of its own starts
        // the walk even when it is near, and that distance then decides.
        useCustomElementMinDistance = element.useCustomElementMinDistance;
        customElementMinDistance = element.customElementMinDistance;
        return useCustomElementMinDistance || isFar;
    }

    bool isSecondTap(bool isFirstTap)
    {
        if (isFirstTap) return refuse("first presss");
        if (Time.Now <= lastTimePressed + timeBetweenClicks) return true;
        // The late tap is dropped as well, so the next one starts a new pair.
        forgetFirstTap();
        return refuse("too slow press or different element");
    }

    void forgetFirstTap()
    {
        previousElementToUse = null;
        lastTimePressed = 0;
    }

    // ---- the panel

    void describe(pointAndClickElement element)
    {
        // An element without a text of its own clears the old one but doesn't open the panel.
        if (useElementInfoText) write(elementInfoText, element.useElementTextInfo ? element.elementTextInfo : "");
        if (!element.useElementTextInfo) return;

        showPanel(true);
        if (!useElementNameText) return;
        // The device's own name comes before the custom one; with neither, the label is emptied.
        var device = currentElementToUse ? currentElementToUse.GetComponentInChildren<deviceStringAction>() : null;
        write(elementNameText, device ? device.deviceName : element.useCustomElementName ? element.customElementName : "");
    }

    static void write(Text label, string text)
    {
        if (!label) return;
        label.Content = gameLanguageSelector.checkLanguageActiveValue ? pointAndClickLocalizationManager.GetLocalizedValue(text) : text;
    }

    void showPanel(bool state)
    {
        if (usePointAndClickPanel && pointAndClickPanel) pointAndClickPanel.SetActive(state);
    }

    public void disablePanelInfo()
    {
        showPanel(false);
        setStartAndStopUseDeviceButtonsState(false, false);
    }

    public void setStartAndStopUseDeviceButtonsState(bool startState, bool stopState)
    {
        if (startUseDeviceButton) startUseDeviceButton.SetActive(startState);
        if (stopToUseDeviceButton) stopToUseDeviceButton.SetActive(stopState);
    }

    // ---- using a device

    void checkDeviceUse()
    {
        var offered = startUseDeviceButton && startUseDeviceButton.ActiveSelf;
        // The character has left the reach of a device whose button was on offer.
        if (offered && !playerControllerManager.usingDevice && !isElementInReach) disablePanelInfo();
        // The rest runs only in a frame in which use has started or ended.
        if (playerIsUsingDevice == playerControllerManager.usingDevice) return;
        playerIsUsingDevice = playerControllerManager.usingDevice;
        var element = currentPointAndClickElement;
        if (element && (playerIsUsingDevice ? element.disablePanelAfterUse : element.activePanelAfterStopUse))
            showPanel(!playerIsUsingDevice);
    }

    void prepareStartButton()
    {
        // Kept for startToUseDevice, which chooses the buttons by it.
        currentElementUseOnOffDeviceState = currentPointAndClickElement && currentPointAndClickElement.useOnOffDeviceState;
        write(startUseDeviceButtonText, devicesManager.currentDeviceActionText);
        setStartAndStopUseDeviceButtonsState(true, false);
        showPanel(true);
    }

    public void startToUseDevice()
    {
        if (!isElementInReach) return;
        devicesManager.useCurrentDevice(currentElementToUse);
        if (currentElementUseOnOffDeviceState) setStartAndStopUseDeviceButtonsState(false, true);
        else devicesManager.checkDeviceName();
        write(stopToUseDeviceButtonText, currentElementUseOnOffDeviceState ? cancelActionName : devicesManager.currentDeviceActionText);

        var element = currentPointAndClickElement;
        if (!element) return;
        if (element.disablePanelAfterUse) showPanel(false);
        if (!element.checkIfRemove()) return;
        disablePanelInfo();
        element.removeElement();
    }

    public void stopToUseDevice()
    {
        if (devicesManager && devicesManager.hasDeviceToUse()) devicesManager.useDevice();
        setStartAndStopUseDeviceButtonsState(true, false);
    }

    public void setPointAndClickDetectedState(bool state) => insideADeviceElement = state;
}
