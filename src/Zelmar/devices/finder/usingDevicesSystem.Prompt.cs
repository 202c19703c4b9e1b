/*
 * Shows, hides and places the prompt for currentDeviceInfo. placePrompt lets findPlaceFor position
 * it, and the answer goes to enableOrDisableIconButton, which passes only changes on to
 * setIconButtonState; that one switches the panel, the icon and, if so set, the touch button.
 * Markers are placed separately, from the index that the choice came to. Messages have a routine
 * of their own and don't depend on the prompt.
 */
namespace Zelmar;

/// <summary>When the prompt shows and where; the touch button, the markers over other devices, and short messages.</summary>
public partial class usingDevicesSystem
{
    public bool showUseDeviceIconEnabled = true;
    public SceneObject iconButton;
    public RectTransform iconButtonRectTransform;

    /// <summary>The prompt stays where it starts.</summary>
    public bool useFixedDeviceIconPosition;
    public bool deviceOnScreenIfUseFixedIconPosition;
    public bool showInteractionPanelIfObjectNotOnScreen;

    public SceneObject touchButton;
    public RawImage touchButtonRawImage;
    public Texture originalTouchButtonRawImage;
    public bool keepInteractionTouchButtonAlwaysActive;
    public bool disableInteractionTouchButtonIfNotDevicesDetected;

    public bool showDetectedDevicesIconOnScreen;
    public SceneObject detectedDevicesIconPrefab;
    public Transform detectedDevicesIconParent;

    public SceneObject interactionMessageGameObject;
    public Text interactionMessageText;

    bool iconButtonCanBeShown = true;
    bool iconButtonActive;
    /// <summary>
    /// Remembers that the texture was replaced, so the original is put back only after a
    /// replacement.
    /// </summary>
    bool usingNewTouchButtonRawImageIcon;
    bool cameraViewChecked;
    /// <summary>From its anchors, so that it holds at any size of the window.</summary>
    Vector2 originalDeviceIconPosition;
    Routine messageRoutine;

    public void setIconButtonCanBeShownState(bool state) => iconButtonCanBeShown = state;
    public bool getIconButtonCanBeShownState() => iconButtonCanBeShown;
    public bool getCurrentIconButtonState() => iconButtonActive;

    public void enableOrDisableIconButton(bool state)
    {
        if (state != iconButtonActive) setIconButtonState(state);
    }

    public void setIconButtonState(bool state)
    {
        updateCurrentIconButtonInfo(state);
        show(iconButton, state);
        if (disableInteractionTouchButtonIfNotDevicesDetected) enableOrDisableTouchButton(state);
        iconButtonActive = state;

        if (state) return;
        // The markers go with the prompt, and return only when placeMarkers next runs.
        foreach (var entry in deviceList) show(entry.deviceIcon, false);
    }

    public void updateCurrentIconButtonInfo(bool state) => show(layout?.iconButtonPanel, state);

    // ---- where

    void placePrompt()
    {
        // Switched off, this leaves the prompt in whatever state it has, shown or hidden.
        if (!showUseDeviceIconEnabled) return;
        enableOrDisableIconButton(currentDeviceInfo != null && findPlaceFor(currentDeviceInfo));
    }

    /// <summary>False when the prompt has no place on the screen.</summary>
    bool findPlaceFor(deviceInfo entry)
    {
        // Here neither the options nor the anchor are needed, so even an entry without them gets
        // its prompt.
        if (useFixedDeviceIconPosition && !deviceOnScreenIfUseFixedIconPosition)
        {
            putPromptAt(null);
            return true;
        }

        var options = entry.options;
        if (!options) return false;
        // The two views can have different anchors, so after a change of view the entry is set up
        // again before its anchor is read.
        if (!useFixedDeviceIconPosition && options.useSeparatedTransformForEveryViewEnabled() && cameraViewChecked != firstPersonActive)
            setCurrentDeviceStringManagerInfo(entry);

        var anchor = entry.positionToIcon;
        if (!anchor) return false;
        var point = anchor.Position;
        // For an object at height 0.5 lying on its side, an offset of 1 along its own up gives a
        // point beside it, still at 0.5; along the world's up it gives 1.5. A transform made for
        // the prompt is used exactly as it stands.
        if (!options.useTransformForStringAction) point += (options.useLocalOffset ? anchor.Up : Vector3.Up) * options.actionOffset;

        if (!isOnScreen(point))
        {
            putPromptAt(null);
            return showInteractionPanelIfObjectNotOnScreen;
        }

        // The layout's fixed place wins over the fixed start place, and only when neither applies
        // does the prompt follow the object.
        if (layout is { useFixedPosition: true }) putPromptAt(layout.fixedPositionTransform);
        else if (useFixedDeviceIconPosition || options.useFixedDeviceIconPosition) putPromptAt(null);
        else putOver(iconButtonRectTransform, point);
        return true;
    }

    /// <summary>Without a place, where it started.</summary>
    void putPromptAt(Transform place)
    {
        if (!iconButtonRectTransform) return;
        if (place) iconButtonRectTransform.Position = place.Position;
        else iconButtonRectTransform.AnchoredPosition = originalDeviceIconPosition;
    }

    /// <summary>
    /// The viewport runs from 0 to 1, edges excluded. Z must be positive because a point behind the
    /// camera can also fall within that range. Without a camera nothing is on the screen.
    /// </summary>
    bool isOnScreen(Vector3 point) => mainCamera && mainCamera.WorldToViewport(point) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };

    void putOver(RectTransform element, Vector3 point)
    {
        if (!element) return;
        if (playerCameraManager && playerCameraManager.isUsingScreenSpaceCamera())
        {
            var inView = mainCamera.WorldToViewport(point);
            // Shifted by a half so that it counts from the middle, which requires the element to
            // be anchored there. On a canvas of 1920 by 1080, a point at (0.75, 0.5) lands at
            // (480, 0).
            element.AnchoredPosition = new Vector2(inView.X - 0.5f, inView.Y - 0.5f) * playerCameraManager.getMainCanvasSizeDelta();
        }
        else
        {
            // WorldToScreen puts the distance from the camera in Z, which has no meaning for an
            // element placed in pixels.
            element.Position = mainCamera.WorldToScreen(point) with { Z = 0 };
        }
    }

    // ---- markers

    SceneObject makeMarker()
    {
        // Null is a normal answer, so an entry's marker must be checked before use.
        if (!showDetectedDevicesIconOnScreen || !detectedDevicesIconPrefab) return null;
        var marker = SceneObject.Instantiate(detectedDevicesIconPrefab, detectedDevicesIconParent);
        marker.Transform.LocalScale = Vector3.One;
        marker.Transform.LocalPosition = Vector3.Zero;
        return marker;
    }

    void placeMarkers(int chosen)
    {
        for (var i = 0; i < deviceList.Count; i++)
        {
            var entry = deviceList[i];
            if (!entry.deviceIcon) continue;
            // Without an anchor the marker stands at the device itself; the prompt's offset is not
            // added.
            var point = (entry.positionToIcon ? entry.positionToIcon : entry.deviceTransform).Position;
            // The chosen device has no marker; with -1 every device on the screen keeps its own.
            entry.deviceIcon.SetActive(i != chosen && isOnScreen(point));
            if (entry.deviceIcon.ActiveSelf) putOver(entry.deviceIcon.Transform as RectTransform, point);
        }
    }

    // ---- the touch button

    public void enableOrDisableTouchButton(bool state)
    {
        // With the option set the button isn't touched at all, so this doesn't switch it on
        // either.
        if (!keepInteractionTouchButtonAlwaysActive) show(touchButton, state);
    }

    public void checkNewTouchButtonRawImageIcon()
    {
        if (!touchButtonRawImage) return;
        var replaced = layout is { setNewTouchButtonRawImageIcon: true };
        if (replaced) touchButtonRawImage.Texture = layout.newTouchButtonRawImageIcon;
        else if (usingNewTouchButtonRawImageIcon) touchButtonRawImage.Texture = originalTouchButtonRawImage;
        usingNewTouchButtonRawImageIcon = replaced;
    }

    // ---- messages

    /// <param name="waitTime">0 leaves it until <see cref="stopShowObjectMessage"/>.</param>
    public void checkShowObjectMessage(string message, float waitTime)
    {
        // Otherwise the timer of an earlier message could hide this one too soon.
        StopRoutine(messageRoutine);
        write(interactionMessageText, localized(message));
        if (waitTime > 0) messageRoutine = KeepOn(Wait.Seconds(waitTime), on => show(interactionMessageGameObject, on));
        else show(interactionMessageGameObject, true);
    }

    public void stopShowObjectMessage()
    {
        StopRoutine(messageRoutine);
        show(interactionMessageGameObject, false);
    }
}
