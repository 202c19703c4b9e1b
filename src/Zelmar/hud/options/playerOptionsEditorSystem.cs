/*
 * Keeps each option's stored value in step with its control and with the events that carry it to
 * the rest of the game. Shortly after the start, initializeOptionValues fills the controls and
 * sends the values that may be sent. From then on the setOptionBy methods receive a changed
 * control, look up its option with findOption, store the value and raise the event.
 * valuesInitialized and fillingControls both make findOption return null, so that changes made by
 * code are not taken for the player's.
 */
namespace Zelmar;

/// <summary>The options screen: each option has its controls, its value, and events to whatever it changes.</summary>
public class playerOptionsEditorSystem : Component
{
    public class optionInfo
    {
        /// <summary>It is saved under this.</summary>
        public string Name;
        /// <summary>
        /// Off: the option is neither filled, sent nor reset, and changes of its controls are
        /// ignored.
        /// </summary>
        public bool optionEnabled = true;

        /// <summary>A scrollbar that snaps to its ends, as a switch.</summary>
        public bool useScrollBar = true;
        public Scrollbar scrollBar;
        public bool currentScrollBarValue = true;
        public bool defaultScrollerbarValue;

        public bool useSlider;
        public Slider slider;
        public float currentSliderValue;
        public float defaultSliderValue;
        public bool showSliderText;
        public Text sliderText;

        public bool useToggle;
        public Toggle toggle;
        public bool currentToggleValue;
        public bool defaultToggleValue;
        /// <summary>
        /// Turns round only what optionEvent carries; the stored value and the control stay as the
        /// player sees them.
        /// </summary>
        public bool useOppositeBoolValue;

        public bool useDropDown;
        public Dropdown dropDown;
        public int currentDropDownValue;
        public int defaultDropDownValue;

        /// <summary>
        /// Shared by the scrollbar and the toggle. useScrollBar starts as true, so an option with
        /// only a toggle must clear it, or sendValues raises this event twice.
        /// </summary>
        public eventParameters.eventToCallWithBool optionEvent = new();
        public eventParameters.eventToCallWithAmount floatOptionEvent = new();
        /// <summary>With the text of the chosen entry.</summary>
        public eventParameters.eventToCallWithString stringOptionEvent = new();
        /// <summary>
        /// Sends the value at the start of a new game too, when
        /// initializeOptionsOnlyWhenLoadingGame holds the others back.
        /// </summary>
        public bool initializeAlwaysValueOnStart;
    }

    public bool playerOptionsEditorEnabled = true;
    public bool saveCurrentPlayerOptionsToSaveFile = true;
    public bool initializeOptionsOnlyWhenLoadingGame;
    public List<optionInfo> optionInfoList = new();

    public bool isLoadingGame;
    /// <summary>The controls show the stored values. Before that they are being filled, and their changes do not count.</summary>
    public bool valuesInitialized;

    /// <summary>Set while the code fills a control, which then reports a change as if the player had made it.</summary>
    bool fillingControls;

    public void setIsLoadingGameState(bool state) => isLoadingGame = state;
    public bool isLoadingGameState() => isLoadingGame;

    /// <summary>A moment later, when what the options drive has started too.</summary>
    protected override void OnStart() => CallLater(0.01f, initializeOptionValues);

    public void initializeOptionValues()
    {
        // Returns before valuesInitialized is set, so the change handlers and setDefaultValues
        // stay idle as well.
        if (!playerOptionsEditorEnabled) return;
        foreach (var option in optionInfoList)
        {
            if (!option.optionEnabled) continue;
            fillControls(option);
            // Only the sending is conditional. The controls have been filled in any case, so the
            // screen shows the stored values even when nothing was sent.
            if (!initializeOptionsOnlyWhenLoadingGame || isLoadingGame || option.initializeAlwaysValueOnStart) sendValues(option);
        }
        valuesInitialized = true;
    }

    public void setDefaultValues()
    {
        if (!valuesInitialized) return;
        foreach (var option in optionInfoList)
        {
            if (!option.optionEnabled) continue;
            // All four values are reset, whichever controls the option uses. This must come before
            // the two calls below, which read them.
            option.currentScrollBarValue = option.defaultScrollerbarValue;
            option.currentSliderValue = option.defaultSliderValue;
            option.currentToggleValue = option.defaultToggleValue;
            option.currentDropDownValue = option.defaultDropDownValue;
            fillControls(option);
            sendValues(option);
        }
    }

    void fillControls(optionInfo option)
    {
        // Setting a control can call straight back into a setOptionBy method, which finds no
        // option while this is true. That works only for a change reported before the flag is
        // cleared at the end.
        fillingControls = true;
        if (option.useScrollBar && option.scrollBar) option.scrollBar.Value = option.currentScrollBarValue ? 1 : 0;
        if (option.useSlider && option.slider) option.slider.Value = option.currentSliderValue;
        // Needs no slider object: the text is written from the stored value.
        if (option.useSlider) showSliderValue(option);
        if (option.useToggle && option.toggle) option.toggle.IsOn = option.currentToggleValue;
        if (option.useDropDown && option.dropDown) option.dropDown.Value = option.currentDropDownValue;
        fillingControls = false;
    }

    static void sendValues(optionInfo option)
    {
        if (option.useScrollBar) sendFlag(option, option.currentScrollBarValue);
        if (option.useSlider) option.floatOptionEvent.Invoke(option.currentSliderValue);
        if (option.useToggle) sendFlag(option, option.currentToggleValue);
        // The text comes from the control, not from the stored index, so fillControls has to run
        // first. Without a drop-down nothing is sent, while the other kinds send their stored
        // value even without a control.
        if (option.useDropDown && option.dropDown) option.stringOptionEvent.Invoke(option.dropDown.Chosen);
    }

    /// <summary>
    /// The comparison inverts on demand: true is sent as true when useOppositeBoolValue is off, and
    /// as false when it is on.
    /// </summary>
    static void sendFlag(optionInfo option, bool state) => option.optionEvent.Invoke(state != option.useOppositeBoolValue);

    static void showSliderValue(optionInfo option)
    {
        // At most one decimal is shown, so 1.27 is rounded to one place and 3 appears without
        // decimals. The stored value keeps its precision.
        if (option.showSliderText && option.sliderText) option.sliderText.Content = option.currentSliderValue.ToString("0.#");
    }

    // ---- a control has changed

    optionInfo findOption(Control control, Predicate<optionInfo> uses) =>
        valuesInitialized && !fillingControls && control ? optionInfoList.Find(option => option.optionEnabled && uses(option)) : null;

    public void setOptionByScrollBar(Scrollbar scrollBar)
    {
        // Nothing is found before the first fill, during a fill, for a null control, or for one
        // that no enabled option uses.
        if (findOption(scrollBar, option => option.useScrollBar && option.scrollBar == scrollBar) is not { } found) return;
        // From 0.5 up counts as on: 0.7 stores true and the bar then moves to 1, while 0.3 stores
        // false and it moves to 0.
        found.currentScrollBarValue = scrollBar.Value >= 0.5f;
        // Stored first, because this writes the bar back from the stored value. The snap is not
        // handled as a second change, since fillingControls is set meanwhile.
        fillControls(found);
        sendFlag(found, found.currentScrollBarValue);
    }

    public void setOptionBySlider(Slider slider)
    {
        if (findOption(slider, option => option.useSlider && option.slider == slider) is not { } found) return;
        // The event goes out before the value is stored, as for the toggle and the drop-down, so a
        // listener that reads the option still finds the previous value.
        found.floatOptionEvent.Invoke(slider.Value);
        found.currentSliderValue = slider.Value;
        showSliderValue(found);
    }

    public void setOptionByToggle(Toggle toggle)
    {
        if (findOption(toggle, option => option.useToggle && option.toggle == toggle) is not { } found) return;
        sendFlag(found, toggle.IsOn);
        found.currentToggleValue = toggle.IsOn;
    }

    public void setOptionByDropDown(Dropdown dropDown)
    {
        if (findOption(dropDown, option => option.useDropDown && option.dropDown == dropDown) is not { } found) return;
        // Listeners get the text of the entry, while the option keeps its index, which
        // fillControls later writes back.
        found.stringOptionEvent.Invoke(dropDown.Chosen);
        found.currentDropDownValue = dropDown.Value;
    }
}
