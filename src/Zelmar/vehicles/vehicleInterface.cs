/*
 * Connects the controls on a vehicle's panels with events. At the start each control is set from
 * its stored value; later a press reaches checkPressedUIElememt, which reads the control, stores
 * the new value in its entry and sends it on. Closing the interface puts down a held panel and
 * returns the marked switches to their first state. A panel is moved by hanging it below a common
 * holder, which OnFrame shifts or turns with the driver's mouse until the panel is put down.
 */
namespace Zelmar;

/// <summary>Switches and sliders that the driver clicks with a free cursor, on panels that can be moved about.</summary>
public class vehicleInterface : Component
{
    public bool interfaceCanBeEnabled = true;
    public SceneObject interfaceCanvas;
    public List<interfaceElement> interfaceElementList = new();
    public vehicleHUDManager HUDManager;

    public bool useInterfacePanelInfoList;
    public List<interfacePanelInfo> interfacePanelInfoList = new();
    /// <summary>Carries the panel that has been picked up.</summary>
    public Transform interfacePanelParent;
    public float movePanelSpeed = 2, rotatePanelSpeed = 2;

    /// <summary>One control, and what it says to whom.</summary>
    public class interfaceElement
    {
        public string Name = "";
        public SceneObject uiElement;
        /// <summary>For one that sends no value.</summary>
        public EventList eventToCall = new();
        public bool eventSendValues;

        public bool containsAmount;
        /// <summary>The control goes up to 1, and the amount to the end of the range.</summary>
        public bool containsRange;
        public Vector2 range;
        public float currentAmountValue;
        public EventList<float> eventToCallAmount = new();

        public bool containsBool;
        public bool currentBoolValue, originalBoolValue;
        public bool disableWhenVehicleOff;
        public EventList<bool> eventToCallBool = new();

        public bool setValueOnText;
        public Text valuetText;
        public bool useCustomValueOnText;
        public string boolActiveCustomText, boolNoActiveCustomText;

        /// <summary>
        /// Turns a control's 0 to 1 into an amount and back. With a range that ends at 200, a
        /// slider at 0.25 means 50, and a stored 50 sets the slider to 0.25.
        /// </summary>
        internal float scale => containsRange ? range.Y : 1;
    }

    public class interfacePanelInfo
    {
        public string Name = "";
        /// <summary>
        /// The parent a panel returns to when put down. It is not read from the scene, so it has to
        /// be assigned.
        /// </summary>
        public Transform uiRectTransform, panelParent;
        public Vector3 originalPosition;
        public Quaternion originalRotation;
    }

    // ---- state

    public bool interfaceEnabled;
    public bool movingPanel, rotatingPanel;

    /// <summary>
    /// Set exactly while a panel hangs below the holder; null means that nothing is in hand.
    /// </summary>
    interfacePanelInfo currentInterfacePanelSelected;
    playerInputManager playerInput;
    bool startInitialized;
    /// <summary>A control that is set from here has not been pressed.</summary>
    bool settingControl;

    protected override void OnStart()
    {
        // Hidden directly, because enableOrDisableInterface does nothing while the interface is
        // not allowed.
        if (!interfaceCanBeEnabled) setInterfaceCanvasState(false);
        foreach (var element in interfaceElementList)
        {
            setControl(element.uiElement, element.currentBoolValue, Maths.Divide(element.currentAmountValue, element.scale));
            // Has to be noted before the interface is closed below, since closing already sends
            // this value for switches marked disableWhenVehicleOff.
            if (element.containsBool) element.originalBoolValue = element.currentBoolValue;
        }
        enableOrDisableInterface(false);
        if (!useInterfacePanelInfoList) return;
        foreach (var panel in interfacePanelInfoList)
            (panel.originalPosition, panel.originalRotation) = (panel.uiRectTransform.LocalPosition, panel.uiRectTransform.LocalRotation);
    }

    protected override void OnFrame()
    {
        // Until the first frame, presses are ignored, so controls that report a change during
        // start-up send nothing.
        startInitialized = true;
        if (!interfaceEnabled || currentInterfacePanelSelected == null || !playerInput) return;
        var axisValues = playerInput.getPlayerMouseAxis();
        // The axis values are used as they come, without the frame time: 0.5 at speed 2 shifts the
        // holder by 1 in that frame.
        if (movingPanel) interfacePanelParent.LocalPosition += new Vector3(axisValues, 0) * movePanelSpeed;
        // Up and down turns about X, sideways about Y with the sign reversed: 1 to the right at
        // speed 2 gives -2 degrees.
        if (rotatingPanel) interfacePanelParent.LocalEulerAngles += new Vector3(axisValues.Y, -axisValues.X, 0) * rotatePanelSpeed;
    }

    public void enableOrDisableInterface(bool state)
    {
        // Closing is refused too. To forbid an open interface, close it first and call
        // setInterfaceCanBeEnabledState after that.
        if (!interfaceCanBeEnabled) return;
        setInterfaceCanvasState(interfaceEnabled = state);
        if (state) return;
        putPanelDown();
        foreach (var element in interfaceElementList)
        {
            if (!element.disableWhenVehicleOff || !element.containsBool) continue;
            // The flag is also given as 1 or 0, for a switch that is made of a slider or
            // scrollbar.
            setControl(element.uiElement, element.originalBoolValue, element.originalBoolValue ? 1 : 0);
            // setControl keeps the control from reporting, so the event has to be sent from here.
            sendFlag(element, element.originalBoolValue);
        }
    }

    public void setInterfaceCanBeEnabledState(bool state) => interfaceCanBeEnabled = state;
    public void setInterfaceCanvasState(bool state) => hudParts.show(interfaceCanvas, state);

    public interfaceElement addInterfaceElement()
    {
        interfaceElementList.Add(new() { Name = "New Element" });
        return interfaceElementList[^1];
    }

    // ---- controls

    public void checkPressedUIElememt(SceneObject control)
    {
        if (!startInitialized || !interfaceCanBeEnabled || settingControl) return;
        foreach (var element in interfaceElementList)
        {
            // The search goes on after a match, so several entries may share one control.
            if (element.uiElement != control) continue;
            if (!element.eventSendValues) element.eventToCall.Invoke();
            // A control without a value counts as 0. An entry may hold both an amount and a flag,
            // and then sends both.
            if (element.eventSendValues && element.containsAmount) sendAmount(element, (valueOf(control) ?? 0) * element.scale);
            if (element.eventSendValues && element.containsBool) sendFlag(element, flagOf(control, element.currentBoolValue));
        }
    }

    /// <summary>
    /// Stored before the event, so a listener that reads the entry finds the new amount. The text
    /// is rounded to whole numbers: 49.6 shows as 50, but 49.6 is sent.
    /// </summary>
    static void sendAmount(interfaceElement element, float amount)
    {
        element.currentAmountValue = amount;
        if (element.setValueOnText && element.valuetText) element.valuetText.Content = amount.ToString("F0", Texts.Culture);
        element.eventToCallAmount.Invoke(amount);
    }

    /// <summary>
    /// Shows the entry's own words if it has them, otherwise True or False. As with amounts, the
    /// value is stored before the event goes out.
    /// </summary>
    static void sendFlag(interfaceElement element, bool flag)
    {
        element.currentBoolValue = flag;
        if (element.setValueOnText && element.valuetText)
            element.valuetText.Content = !element.useCustomValueOnText ? flag.ToString()
                : flag ? element.boolActiveCustomText : element.boolNoActiveCustomText;
        element.eventToCallBool.Invoke(flag);
    }

    /// <summary>
    /// Null means neither scrollbar nor slider, which flagOf has to tell apart from a real 0.
    /// </summary>
    static float? valueOf(SceneObject control) =>
        control.GetComponent<Scrollbar>() is var bar && bar ? bar.Value
        : control.GetComponent<Slider>() is var slider && slider ? slider.Value : null;

    /// <summary>
    /// The order matters. A toggle knows its state, while a button has none and flips the old one.
    /// A slider or scrollbar is on at any value but 0, and is asked before the image, or one that
    /// also has an image would flip instead. With none of these the result is false.
    /// </summary>
    static bool flagOf(SceneObject control, bool before)
    {
        if (control.GetComponent<Toggle>() is var toggle && toggle) return toggle.IsOn;
        if (control.GetComponent<Button>()) return !before;
        return valueOf(control) is { } value ? value != 0 : control.GetComponent<Image>() && !before;
    }

    void setControl(SceneObject control, bool flag, float value)
    {
        if (!control) return;
        // Setting a value can make the control report a change. checkPressedUIElememt returns at
        // once while this is true, so the report is not taken for a press.
        settingControl = true;
        if (control.GetComponent<Toggle>() is var toggle && toggle) toggle.IsOn = flag;
        else if (control.GetComponent<Scrollbar>() is var bar && bar) bar.Value = value;
        else if (control.GetComponent<Slider>() is var slider && slider) slider.Value = value;
        settingControl = false;
    }

    // ---- panels

    public void setMoveInterfacePanelPressed(Transform panel) => movingPanel = pickUpOrPutDown(panel);
    /// <summary>
    /// A press while a panel is held puts it down, whichever of the two calls picked it up. So
    /// moving and turning do not run together.
    /// </summary>
    public void setRotateInterfacePanelPressed(Transform panel) => rotatingPanel = pickUpOrPutDown(panel);

    public void resetInterfacePanelInfoPressed(Transform panel)
    {
        if (entryOf(panel) is { } entry) panel.SetLocalPositionAndRotation(entry.originalPosition, entry.originalRotation);
    }

    /// <summary>
    /// Null for a panel that is not listed, or when the list is switched off; such a panel can be
    /// neither picked up nor reset.
    /// </summary>
    interfacePanelInfo entryOf(Transform panel) =>
        useInterfacePanelInfoList ? interfacePanelInfoList.Find(entry => entry.uiRectTransform == panel) : null;

    public void putPanelDown()
    {
        movingPanel = rotatingPanel = false;
        if (currentInterfacePanelSelected is { } held) held.uiRectTransform.SetParent(held.panelParent);
        currentInterfacePanelSelected = null;
    }

    /// <summary>True when it is in hand now.</summary>
    bool pickUpOrPutDown(Transform panel)
    {
        if (currentInterfacePanelSelected != null)
        {
            putPanelDown();
            return false;
        }
        // A failed search also leaves the field null, so nothing counts as held.
        if ((currentInterfacePanelSelected = entryOf(panel)) == null) return false;
        // Asked once per pick-up. Without a driver or input the panel is still held, but OnFrame
        // does not move it.
        var driver = HUDManager ? HUDManager.getCurrentDriver() : null;
        playerInput = driver ? driver.GetComponent<playerInputManager>() : null;
        // The holder takes the panel's pose before the panel is hung on it, so that turning the
        // holder turns the panel about its own position and does not swing it round.
        interfacePanelParent.SetPositionAndRotation(panel.Position, panel.Rotation);
        panel.SetParent(interfacePanelParent);
        return true;
    }
}
