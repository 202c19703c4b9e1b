namespace Zelmar;

/// <summary>
/// A button on the screen that stands for a key: the action table asks it whether it is held, went down or was released.
/// </summary>
public class touchButtonListener : Component, IPointerHandler
{
    public bool changeColorOnPress;
    public Color releaseColor;
    public Color pressColor;
    /// <summary>Fraction per second.</summary>
    public float colorChangeSpeed;
    /// <summary>A released button goes back to the colour it had at first.</summary>
    public bool useCurrentColorForRelease;
    public bool buttonColorVisible = true;
    public Image buttonIcon;

    public bool pressedDown;
    public bool pressedUp;
    public bool pressed;
    /// <summary>The finger that pressed it last.</summary>
    public int currentFingerId;
    public float lastUseTime = float.NegativeInfinity;

    int tappedInFrame = -2;
    Color currentColorForRelease;
    Routine colorTransition;

    protected override void OnStart()
    {
        if (changeColorOnPress && useCurrentColorForRelease && buttonIcon) currentColorForRelease = buttonIcon.Color;
    }

    void IPointerHandler.OnPointerPress(PointerEvent pointer)
    {
        pressedDown = pressed = true;
        currentFingerId = touchJoystick.fingerOf(pointer);
        if (changeColorOnPress) changeColor(true);
        StartRoutine(disableDown());
    }

    void IPointerHandler.OnPointerRelease(PointerEvent pointer)
    {
        if (!SceneObject.ActiveInHierarchy) return; // the press has opened a screen that hides this button
        pressedUp = true;
        pressed = false;
        lastUseTime = Time.UnscaledNow;
        if (changeColorOnPress) changeColor(false);
        StartRoutine(disableUp());
    }

    protected override void OnDisable()
    {
        pressedDown = pressedUp = pressed = false;
        // a hidden button can't fade, so it takes its colour at rest at once
        StopRoutine(colorTransition);
        if (colorTransition != null && buttonColorVisible && buttonIcon) buttonIcon.Color = colorFor(false);
    }

    /// <summary>
    /// The button keeps saying that it went down until everybody has asked in this frame; in a paused game, until the game goes on.
    /// </summary>
    IEnumerator disableDown()
    {
        yield return Wait.Seconds(0.001f);
        pressedDown = false;
    }

    IEnumerator disableUp()
    {
        yield return Wait.Seconds(0.001f);
        pressedUp = false;
    }

    /// <summary>Whether the button is in that state; a wheel has no button.</summary>
    public bool isPressed(inputManager.buttonType buttonPressType) => buttonPressType switch
    {
        inputManager.buttonType.getKey => pressed,
        inputManager.buttonType.getKeyDown => pressedDown,
        inputManager.buttonType.getKeyUp => pressedUp,
        _ => false,
    };

    /// <summary>
    /// Acts as if the button were tapped, for something else on the screen: it goes down in this frame and comes up in the next.
    /// </summary>
    public void tap() => tappedInFrame = Time.FrameCount;

    internal bool isTap(inputManager.buttonType buttonPressType) => buttonPressType switch
    {
        inputManager.buttonType.getKeyDown => Time.FrameCount == tappedInFrame,
        inputManager.buttonType.getKeyUp => Time.FrameCount == tappedInFrame + 1,
        _ => false,
    };

    public void checkTouchID()
    {
        foreach (var touch in touchJoystick.getTouches())
            if (touch.Phase == TouchPhase.Began) currentFingerId = touch.Finger;
    }

    public int getCurrentFingerId() => currentFingerId;

    // ---- colours

    public void changeColor(bool state)
    {
        if (!buttonColorVisible) return;
        StopRoutine(colorTransition);
        colorTransition = StartRoutine(changeColorCoroutine(state));
    }

    Color colorFor(bool state) => state ? pressColor : useCurrentColorForRelease ? currentColorForRelease : releaseColor;

    IEnumerator changeColorCoroutine(bool state)
    {
        var target = colorFor(state);
        while (buttonIcon && buttonIcon.Color != target)
        {
            buttonIcon.Color = Color.Lerp(buttonIcon.Color, target, Time.Delta * colorChangeSpeed);
            yield return null;
        }
    }

    public void setButtonColorVisibleState(bool state)
    {
        if (!buttonIcon) return;
        buttonColorVisible = state;
        buttonIcon.Color.A = state ? releaseColor.A : 0;
    }

    public void setButtonIconComponent() => buttonIcon = GetComponent<Image>();
}
