/*
 * Carries a press on a control, or a request from the clothes system, to the character's
 * customization manager. A press finds the control's entry by its scene object, reads the toggle
 * or slider on it and hands the values to setCustomizationOnCharacterFromOption, which sets a body
 * shape, switches one thing on or off, or applies a preset. The other public methods forward to
 * the manager, and without one they change nothing on the character and answer false or "".
 */
namespace Zelmar;

/// <summary>From a control to what it changes on the character, and the questions of the clothes system.</summary>
public partial class characterAspectCustomizationUISystem
{
    // ---- controls

    public void checkButtonPressed(SceneObject buttonObject)
    {
        if (buttonObject) Log.WriteIf(showDebugPrint, buttonObject.Name);
        // The same object twice in a row is dropped, unless its control can be pressed multiple
        // times: checkButton then clears the remembered object.
        if (currentButtonObjectPressed != buttonObject) checkButton(buttonObject);
    }

    public void checkButtonPressedWithoutCheckIfPreviouslyPressed(SceneObject buttonObject) => checkButton(buttonObject);

    void checkButton(SceneObject buttonObject)
    {
        currentButtonObjectPressed = buttonObject;
        // The object is already remembered here, even when no control belongs to it.
        if (controls.FirstOrDefault(control => control.buttonObject == buttonObject) is not { } control) return;
        if (control.canBePressedMultipleTimes) currentButtonObjectPressed = null;

        var (name, value, amount, most) = (control.Name, false, 0f, 0f);
        if (control.isToggle)
        {
            name = control.toggleName;
            var toggle = buttonObject.GetComponent<Toggle>();
            value = toggle && toggle.IsOn;
        }
        // Comes after the toggle is read, so a control with a fixed state sends that state
        // whatever its toggle shows.
        if (control.setObjectActiveState) value = control.setObjectActive;
        if (control.isSlider && buttonObject.GetComponent<Slider>() is var slider && slider)
        {
            amount = slider.Value;
            most = slider.MaxValue;
        }
        Log.WriteIf(showDebugPrint, $"{name} {amount} {value} {control.sliderName} {control.isSlider} {control.useRandomFloatValue}");
        setCustomizationOnCharacterFromOption(name, amount, value, control.setObjectActiveState, control.sliderName, control.isSlider,
            control.useRandomFloatValue, most, control.isToggle, control.disableOtherObjects, control.categoryOfObjectsToDisable,
            control.isFullSet);
    }

    public void setCustomizationOnCharacterFromOption(string optionName, float floatValue, bool boolValue, bool setObjectActiveState,
        string sliderName, bool isSlider, bool useRandomFloatValue, float sliderMaxValue, bool isToggle, bool disableOtherObjects,
        string categoryOfObjectsToDisable, bool isFullSet)
    {
        if (!manager) return;
        // A slider goes before a toggle or a fixed state; what is none of these is taken as the
        // name of a preset.
        if (isSlider)
        {
            Log.WriteIf(showDebugPrint, $"sending blendshape value {sliderName} {floatValue} {useRandomFloatValue} {sliderMaxValue}");
            manager.setBlendShapeValue(sliderName, floatValue, useRandomFloatValue, sliderMaxValue);
        }
        else if (isToggle || setObjectActiveState)
        {
            Log.WriteIf(showDebugPrint,
                $"{(isToggle ? "sending toggle value " : "sending set object active state ")}{optionName} {boolValue}");
            manager.setObjectState(boolValue, optionName, disableOtherObjects, categoryOfObjectsToDisable, equippingObject: false);
        }
        else applyPreset(optionName, isFullSet);
    }

    void applyPreset(string presetName, bool isFullSet)
    {
        Log.WriteIf(showDebugPrint, $"sending full aspect  {presetName}");
        var presets = mainCharacterAspectCustomizationTemplateData;
        var preset = presets ? presets.characterAspectCustomizationTemplateList.Find(preset => preset.Name == presetName) : null;
        if (!preset) return;
        Log.WriteIf(showDebugPrint, $"aspect found  {presetName}");
        manager.setCustomizationFromTemplate(preset, isFullSet);
        // The preset may have changed the body's shapes, so the sliders are moved to the weights
        // that the meshes have now.
        setSliderValuesFromBlendShapes();
    }

    public void enableOrDisableHeadTemporaly(bool state)
    {
        if (manager) manager.enableOrDisableHeadTemporaly(state);
    }

    // ---- for the clothes system

    public bool equipOrUnequipObject(bool state, string objectName, string categoryName)
    {
        // The clothes system may ask before the menu was ever opened, so the manager is looked up
        // here too.
        initializeMenuPanel();
        // All of the category comes off first, then the object goes on if state is true. A name
        // that is neither piece nor accessory gives false and takes nothing off.
        if (!manager || !manager.setObjectState(state, objectName, disableOtherObjects: true, categoryName, equippingObject: true))
            return false;
        manager.checkEquippedStateOnObject(state, objectName, categoryName);
        return true;
    }

    public void checkCameraViewToFirstOrThirdPerson(bool state)
    {
        if (!manager) return;
        keepAllCharacterMeshesDisabledActive = state;
        manager.checkCameraViewToFirstOrThirdPerson(state);
    }

    public void checkCameraViewToFirstOrThirdPersonOnEditor(bool state)
    {
        if (!manager) return;
        keepAllCharacterMeshesDisabledActive = state;
        // Here the manager only notes the state; what is seen follows at its next refresh.
        manager.checkCameraViewToFirstOrThirdPersonOnEditor(state);
    }

    public bool checkIfObjectAlreadyOnCurrentPiecesList(string pieceName) =>
        manager && manager.checkIfObjectAlreadyOnCurrentPiecesList(pieceName);

    /// <summary>
    /// Takes a region and gives the piece worn there.
    /// </summary>
    public string getArmorClothPieceByName(string categoryName) => manager ? manager.getArmorClothPieceByName(categoryName) : "";
    /// <summary>
    /// Takes the name of a piece, whatever the parameter is called, and gives its region, also when
    /// the piece is not worn.
    /// </summary>
    public string getArmorClothCategoryByName(string categoryName) => manager ? manager.getArmorClothCategoryByName(categoryName) : "";
}
