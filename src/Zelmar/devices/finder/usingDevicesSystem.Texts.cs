/*
 * Fills the prompt with key, action, name, description, picture and amount.
 * setCurrentDeviceStringManagerInfo does it for a newly chosen device: it reads the device's
 * deviceStringAction, picks a layout and then writes the texts, in that order, because the layout
 * decides which widgets are written to. checkDeviceName repeats only the writing, when the texts
 * of the same device have changed. Both rely on objectToUse and secondaryDeviceInfo being set
 * beforehand, and they leave deviceStringManager behind for the code that handles a use.
 */
namespace Zelmar;

/// <summary>What the prompt says: the key, the action, the name, a picture and an amount.</summary>
public partial class usingDevicesSystem
{
    public Text keyText;
    /// <summary>Stands in for the key on a touch screen.</summary>
    public SceneObject touchButtonIcon;
    public Text actionText;
    public Text objectNameText;
    public Text objectDescriptionText;
    public RawImage objectImage;

    /// <summary>
    /// Not shown itself: playerInput.getButtonKey turns this input name into the key that the
    /// prompt displays.
    /// </summary>
    public string useDevicesActionName = "Activate Device";
    public string extraTextStartActionKey = "[";
    public string extraTextEndActionKey = "]";
    /// <summary>
    /// Used for a device whose own font size is zero or less. If this is not positive either, the
    /// name keeps the size it has.
    /// </summary>
    public int defaultDeviceNameFontSize = 17;

    public bool showCurrentDeviceAmount = true;
    public bool usePickUpAmountIfEqualToOne;
    public SceneObject currentDeviceAmountTextPanel;
    public Text currentDeviceAmountText;

    public bool useIconButtonInfoList;
    public List<iconButtonInfo> iconButtonInfoList = new();
    public string defaultIconButtonName = "Default";

    /// <summary>
    /// Null when no layout has the wanted name; the finder's own widgets then serve.
    /// </summary>
    iconButtonInfo currentIconButtonInfo;
    /// <summary>
    /// Set by setInteractionButtonName. It also decides whether a press or a release of the button
    /// takes the device.
    /// </summary>
    bool currentDeviceIsPickup;
    public string currentDeviceActionText = "";
    /// <summary>
    /// Has to be set before setExtraActionInfo runs, which takes the size of the description from
    /// here.
    /// </summary>
    int currentDeviceDescriptionFontSize;

    /// <summary>Another look of the prompt, which a device asks for by name. What it leaves empty stays as the finder has it.</summary>
    public class iconButtonInfo
    {
        public string Name;
        public SceneObject iconButtonPanel;
        public Text keyText;
        public Text actionText;
        public Text objectNameText;
        public Text objectDescriptionText;
        public RawImage objectImage;
        public SceneObject touchButtonIcon;
        /// <summary>
        /// A layout's brackets replace the finder's even when they are empty, unlike its widgets,
        /// which fall back one by one.
        /// </summary>
        public string extraTextStartActionKey = "[";
        public string extraTextEndActionKey = "]";

        public bool useFixedPosition;
        public Transform fixedPositionTransform;
        public bool setNewTouchButtonRawImageIcon;
        public Texture newTouchButtonRawImageIcon;

        /// <summary>One line for each of the device's interactions.</summary>
        public bool useMultipleInteractionInfo;
        /// <summary>
        /// Line i belongs to entry i of the device's multipleInteractionNameList, here and in
        /// actionTextList.
        /// </summary>
        public List<Text> keyTextList = new();
        public List<Text> actionTextList = new();

        public Image holdInteractionSlider;
        public bool showHoldInteractionTimer;
        public Text holdInteractionTimerText;
    }

    /// <summary>
    /// Null means that the finder's own widgets are used, so callers write layout?.x and hand the
    /// result to either.
    /// </summary>
    iconButtonInfo layout => useIconButtonInfoList ? currentIconButtonInfo : null;

    static T either<T>(T ofLayout, T own) where T : EngineObject => ofLayout ? ofLayout : own;

    static void write(Text text, string content)
    {
        if (text) text.Content = content ?? "";
    }

    /// <summary>
    /// Null and empty texts come back as they are and are not looked up.
    /// </summary>
    static string localized(string text) =>
        gameLanguageSelector.checkLanguageActiveValue &&
            !string.IsNullOrEmpty(text) ? interactionObjectsLocalizationManager.GetLocalizedValue(text) : text;

    public string getCurrentDeviceActionText() => currentDeviceActionText;

    /// <summary>Builds the prompt anew for the chosen device.</summary>
    public void setCurrentDeviceStringManagerInfo(deviceInfo entry)
    {
        readOptions(entry);
        cameraViewChecked = firstPersonActive;
        // The texts come from objectToUse and not from the entry, so the caller must have set
        // objectToUse to the same device before.
        var texts = deviceStringManager = objectToUse ? objectToUse.GetComponent<deviceStringAction>() : null;
        currentDeviceActionText = texts ? texts.getDeviceAction() ?? "" : "";

        // A device without texts gets no prompt. With texts it needs showIcon, iconEnabled and an
        // action that isn't empty, unless devices are searched by raycast: then having texts is
        // enough.
        iconButtonCanBeShown = texts && (texts.showIcon && texts.iconEnabled && currentDeviceActionText != "" ||
            searchingDevicesWithRaycast);
        enableOrDisableTouchButton(texts && texts.showTouchIconButton);
        if (useIconButtonInfoList)
            chooseLayout(texts && texts.useCustomIconButtonInfo ? texts.customIconButtonInfoName : defaultIconButtonName);

        setKeyText(true);
        setInteractionButtonName();
        updateCurrentIconButtonInfo(iconButtonActive);
    }

    void chooseLayout(string layoutName)
    {
        // Of several layouts with the same name the last one wins.
        currentIconButtonInfo = iconButtonInfoList.FindLast(other => other.Name == layoutName);
        // When no layout was found, this hides the panels of all of them. The panel of the chosen
        // layout is not switched on here.
        foreach (var other in iconButtonInfoList)
            if (other != currentIconButtonInfo) show(other.iconButtonPanel, false);
    }

    /// <summary>Name, action, picture and amount of the chosen device.</summary>
    public void setInteractionButtonName()
    {
        if (!objectToUse) return;
        if (deviceStringManager) showTextsOf(deviceStringManager);
        // Runs after the texts of the whole device, so that what the part writes is what remains.
        if (secondaryDeviceInfo != null) showTextsOfPart(secondaryDeviceInfo.options);

        // The trigger may sit below the object that carries the pickup, hence the search through
        // the parents.
        var pickup = objectToUse.GetComponentInParent<pickUpObject>();
        currentDeviceIsPickup = pickup;
        // An amount of 3 shows "x 3", an amount of 1 shows "x 1" only with
        // usePickUpAmountIfEqualToOne, and 0 hides the panel.
        var counted = pickup && showCurrentDeviceAmount && (pickup.amount > 1 || pickup.amount == 1 && usePickUpAmountIfEqualToOne);
        show(currentDeviceAmountTextPanel, counted);
        if (counted) write(currentDeviceAmountText, "x " + pickup.amount);
    }

    /// <summary>Reads the texts again, as after a door has opened or the language has changed.</summary>
    public void checkDeviceName()
    {
        var texts = target ? target.GetComponent<deviceStringAction>() : null;
        if (!texts) return;
        setKeyText(true);
        if (secondaryDeviceInfo != null)
        {
            // deviceStringManager stays with the whole device here, since only a part of it is
            // described.
            showTextsOfPart(texts);
            return;
        }
        deviceStringManager = texts;
        showTextsOf(texts);
    }

    public void updateUIInfo() => checkDeviceName();

    public void reloadDeviceStringActionOnPlayer(SceneObject device)
    {
        // Other devices need no refresh, as their texts are read when they are chosen.
        if (device == objectToUse) checkDeviceName();
    }

    void showTextsOf(deviceStringAction texts)
    {
        currentDeviceActionText = texts.getDeviceAction() ?? "";
        // Goes ahead of setExtraActionInfo, which would otherwise use the description size of the
        // device before.
        currentDeviceDescriptionFontSize = texts.descriptionFontSize;
        setActionAndNameText(currentDeviceActionText, texts.getDeviceName());
        setExtraActionInfo(texts.iconTexture, texts.objectDescription);
        setNameSize(texts.getTextFontSize());
    }

    void setNameSize(int ownSize)
    {
        var nameText = either(layout?.objectNameText, objectNameText);
        // With the default of 17, an own size of 0 gives 17 and an own size of 24 gives 24.
        var size = ownSize > 0 ? ownSize : defaultDeviceNameFontSize;
        if (nameText && size > 0) nameText.FontSize = size;
    }

    /// <summary>
    /// Null when there are no texts or the device has fewer interactions than the layout has lines.
    /// </summary>
    string interactionName(int index) => deviceStringManager
        ? deviceStringManager.multipleInteractionNameList.ElementAtOrDefault(index) : null;

    /// <summary>
    /// False blanks the key text. Without a playerInput the controls count as not being touch.
    /// </summary>
    public void setKeyText(bool state)
    {
        var touch = playerInput && playerInput.isUsingTouchControls();
        show(layout != null ? layout.touchButtonIcon : touchButtonIcon, touch);

        if (layout is not { useMultipleInteractionInfo: true })
        {
            writeKey(either(layout?.keyText, keyText), state ? useDevicesActionName : "", touch);
            return;
        }
        // With three lines and a device of two interactions, the third name is null, no button is
        // found for it and its line is blanked.
        for (var i = 0; i < layout.keyTextList.Count; i++)
            writeKey(layout.keyTextList[i], state ? getInteractionActionName(interactionName(i)) : "", touch);
    }

    void writeKey(Text text, string inputName, bool touch)
    {
        show(text, !touch);
        // On a touch screen the text is hidden and its old content left alone.
        if (!text || touch) return;
        var (open, close) = layout != null
            ? (layout.extraTextStartActionKey, layout.extraTextEndActionKey)
            : (extraTextStartActionKey, extraTextEndActionKey);
        // With the default brackets a key labelled E reads "[E]". Without an input name or a
        // playerInput the whole text is empty, brackets included.
        text.Content = inputName != "" && playerInput ? open + playerInput.getButtonKey(inputName) + close : "";
    }

    public void setActionAndNameText(string action, string deviceName)
    {
        write(either(layout?.objectNameText, objectNameText), localized(deviceName));

        if (layout is not { useMultipleInteractionInfo: true })
        {
            write(either(layout?.actionText, actionText), localized(action));
            return;
        }
        // In a layout with several lines the action passed in is not used; each line takes the
        // name of its interaction, and a line without one is left untouched.
        for (var i = 0; i < layout.actionTextList.Count; i++)
            if (interactionName(i) is { } interaction) write(layout.actionTextList[i], localized(interaction));
    }

    public void setExtraActionInfo(Texture icon, string description)
    {
        var image = either(layout?.objectImage, objectImage);
        // The icon stands for a bool here: without a picture the image is hidden, so that it
        // doesn't show that of the device before.
        show(image, icon);
        if (image && icon) image.Texture = icon;

        var text = either(layout?.objectDescriptionText, objectDescriptionText);
        var described = !string.IsNullOrEmpty(description);
        show(text, described);
        if (text && described)
        {
            text.Content = localized(description);
            text.FontSize = currentDeviceDescriptionFontSize;
        }

        checkNewTouchButtonRawImageIcon();
    }
}
