namespace Zelmar;

/// <summary>On a usable object: what its prompt says, where it stands, and from where the object can be used.</summary>
public class deviceStringAction : Component
{
    public string deviceName;
    public string deviceAction;
    /// <summary>What undoes the first, as closing does opening.</summary>
    public string secondaryDeviceAction;
    public string currentDeviceAction;
    public bool showingSecondaryAction;

    public bool useMultipleInteraction;
    public List<string> multipleInteractionNameList = new();

    // ---- when the prompt shows

    public bool showIcon;
    public bool iconEnabled = true;
    public bool showTouchIconButton;
    public bool reloadDeviceActionOnPress;
    public bool hideIconOnPress;
    public bool disableIconOnPress;
    public bool hideIconOnUseDevice;
    public bool showIconOnStopUseDevice;
    /// <summary>Each use toggles <see cref="usingDevice"/>.</summary>
    public bool setUsingDeviceState;
    public bool usingDevice;

    // ---- where it stands

    public bool useTransformForStringAction;
    public Transform transformForStringAction;
    public bool useSeparatedTransformForEveryView;
    public Transform transformForThirdPerson;
    public Transform transformForFirstPerson;
    /// <summary>Without an anchor it stands <see cref="actionOffset"/> above the object: along its own up, or the world's.</summary>
    public bool useLocalOffset = true;
    public float actionOffset = 1;
    public bool useFixedDeviceIconPosition;

    // ---- how it looks

    public bool setTextFontSizeActive;
    public int textFontSize = 17;
    public Texture iconTexture;
    public string objectDescription;
    public int descriptionFontSize = 14;
    public bool useCustomIconButtonInfo;
    public string customIconButtonInfoName;

    // ---- how it is used, and from where

    /// <summary>It has parts, such as the buttons of a panel, that are chosen by looking at them.</summary>
    public bool useRaycastToDetectDeviceParts;
    public bool useHoldInteractionButton;
    public float holdInteractionButtonDuration;
    public bool useCustomMinDistanceToUseDevice;
    public float customMinDistanceToUseDevice;
    public bool useCustomMinAngleToUse;
    /// <summary>The most that the character may be turned away, in degrees.</summary>
    public float customMinAngleToUseDevice;
    /// <summary>Away from the way to the object, not from the object's own forward.</summary>
    public bool useRelativeDirectionBetweenPlayerAndObject;
    public bool ignoreUseOnlyDeviceIfVisibleOnCamera = true;
    public bool useCustomDeviceTransformPosition;
    public Transform customDeviceTransformPosition;
    public bool checkIfObstacleBetweenDeviceAndPlayer;

    protected override void OnStart() => changeActionName(showingSecondaryAction);

    public string getDeviceAction() => currentDeviceAction;
    public void setDeviceAction(string newAction) => currentDeviceAction = deviceAction = newAction;

    public void changeActionName(bool state)
    {
        showingSecondaryAction = state;
        currentDeviceAction = state && !string.IsNullOrEmpty(secondaryDeviceAction) ? secondaryDeviceAction : deviceAction;
    }

    public string getDeviceName() => deviceName;
    public void setNewDeviceName(string newName) => deviceName = newName;
    /// <summary>0 leaves it to the finder.</summary>
    public int getTextFontSize() => setTextFontSizeActive ? textFontSize : 0;

    public void setIconEnabledState(bool state) => iconEnabled = state;
    public void enableIcon() => setIconEnabledState(true);
    public void disableIcon() => setIconEnabledState(false);

    public void checkSetUsingDeviceState() => checkSetUsingDeviceState(!usingDevice);

    public void checkSetUsingDeviceState(bool state)
    {
        if (setUsingDeviceState) usingDevice = state;
    }

    public Transform getRegularTransformForIcon() =>
        useTransformForStringAction && transformForStringAction ? transformForStringAction : Transform;
    public bool useSeparatedTransformForEveryViewEnabled() => useTransformForStringAction && useSeparatedTransformForEveryView;
    public Transform getTransformForIconThirdPerson() => transformForThirdPerson;
    public Transform getTransformForIconFirstPerson() => transformForFirstPerson;
}
