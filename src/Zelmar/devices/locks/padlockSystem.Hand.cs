/*
 * Turns touches, digit keys, the stick and the mouse wheel into new numbers on the wheels. A
 * finger runs through readTouch: press picks a wheel or a button, release turns the wheel and lets
 * it go. While a finger holds a wheel, touchedWheel is set and the examine state of the device is
 * off, so a hold has to end through letGoOfWheel, which undoes both. Keys, stick and mouse wheel
 * work on the marked wheel instead, and a press on a wheel moves that mark too.
 */
namespace Zelmar;

/// <summary>Fingers, keys, stick and mouse wheel on the number wheels.</summary>
public partial class padlockSystem
{
    wheelInfo touchedWheel;
    int wheelFinger;
    Vector2 swipeStartPos;
    /// <summary>The stick marks one wheel for each push.</summary>
    bool pressingHorizontal;

    /// <summary>
    /// Null when the index lies past the end, as with an empty list. turnWheel and
    /// checkNumberByKeyboard both accept that null and do nothing.
    /// </summary>
    wheelInfo currentWheelInfo => currentWheelIndex < wheels.Count ? wheels[currentWheelIndex] : null;

    public void setNextNumber() => turnWheel(currentWheelInfo, -1);
    public void setPreviousNumber() => turnWheel(currentWheelInfo, 1);

    public void inputRotateWheel(bool directionUp)
    {
        if (useMouseWheelToRotateActive && !unlocked) turnWheel(currentWheelInfo, directionUp ? -1 : 1);
    }

    public void setCurrentWheelIndex(int amount)
    {
        // Adding the count keeps the remainder from going below zero: with 4 wheels, index 0 and
        // amount -1 give 3, and index 3 and amount 1 give 0. The amount must not be below minus
        // the count.
        if (wheels.Count > 0) markWheel((currentWheelIndex + amount + wheels.Count) % wheels.Count);
    }

    void markWheel(int index)
    {
        currentWheelIndex = index;
        if (currentWheelMark && currentWheelInfo != null)
            currentWheelMark.LocalPosition = currentWheelInfo.wheelTransform.LocalPosition + currentWheelMarkOffset;
    }

    public void changeExamineObjectState(bool state)
    {
        if (examineObjectManager) examineObjectManager.setExamineDeviceState(state);
    }

    // ---- fingers

    void readTouch(Touch touch)
    {
        // A new touch goes to press even while another finger holds a wheel; the wheel then
        // follows the new finger. With swiping off, turnWheel is called for each later touch
        // reading but refuses while the wheel turns, so the numbers advance one by one.
        if (touch.Phase == TouchPhase.Began) press(touch);
        else if (touchedWheel == null || touch.Finger != wheelFinger) return;
        else if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) release(touch);
        else if (!useSwipeToRotateWheels) turnWheel(touchedWheel, 1);
    }

    void press(Touch touch)
    {
        var finder = user.mainUsingDevicesSystem;
        var closeUp = finder.isExaminingObject() ? finder.getExaminateDevicesCamera() : null;
        // what lies on the screen above it, such as the touch controls, is not in the way
        var pressed = UISystem.EverythingAt(touch.Position, closeUp ? closeUp : user.mainPlayerCamera.getMainCamera())
            .Find(static thing => thing.GetComponent<Collider>());
        if (!pressed) return;

        if (pressed == resetButton) resetPadLock();
        else if (pressed == resolveButton) setCorrectCode();
        else if (wheels.FindIndex(wheel => wheel.wheelTransform.SceneObject == pressed) is >= 0 and var index)
        {
            markWheel(index);
            touchedWheel = wheels[index];
            wheelFinger = touch.Finger;
            swipeStartPos = touch.Position;
            changeExamineObjectState(false);
        }
    }

    void letGoOfWheel()
    {
        if (touchedWheel == null) return;
        touchedWheel = null;
        changeExamineObjectState(true);
    }

    void release(Touch touch)
    {
        // Kept in a local, because letGoOfWheel clears the field before the turn is made.
        var wheel = touchedWheel;
        letGoOfWheel();
        if (!useSwipeToRotateWheels) return;
        var way = ZLM_Utils.getSwipeDirection(swipeStartPos, touch.Position, minSwipeDist);
        // An upward swipe goes one number back: with 10 numbers, 0 becomes 9. A touch without an
        // up or down direction can count as a click, one number on.
        if (way.Y != 0) turnWheel(wheel, way.Y > 0 ? -1 : 1);
        else if (useSwipeAndClickForWheels) turnWheel(wheel, 1);
    }

    // ---- keys and stick

    void readDigits()
    {
        // Relies on the ten digit keys following one another in Key, in both rows.
        for (var digit = 0; digit <= 9; digit++)
            if (Devices.WentDown(Key.Alpha0 + digit) || Devices.WentDown(Key.Keypad0 + digit)) checkNumberByKeyboard(digit);
    }

    public void checkNumberByKeyboard(int number)
    {
        // The pattern turns away a missing wheel as well as a turning one. After the last wheel
        // the mark goes round to the first.
        if (unlocked || currentWheelInfo is not { wheelRotating: false }) return;
        checkNumber(currentWheelInfo, number);
        setCurrentWheelIndex(1);
    }

    void readAxis()
    {
        var axisValues = user.mainPlayerInputManager.getPlayerRawMovementAxis();
        if (axisValues.Y != 0) turnWheel(currentWheelInfo, axisValues.Y > 0 ? 1 : -1);
        // Sideways the stick must come back to zero before it marks another wheel. Up and down
        // need no such latch, as turnWheel waits for the wheel to stop.
        if (axisValues.X != 0 && !pressingHorizontal) setCurrentWheelIndex(axisValues.X > 0 ? 1 : -1);
        pressingHorizontal = axisValues.X != 0;
    }
}
