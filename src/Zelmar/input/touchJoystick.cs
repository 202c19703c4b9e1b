namespace Zelmar;

/// <summary>
/// A joystick on the screen that follows the finger that landed on it. As a touch pad it gives the finger's way in this
/// frame instead of its distance from the middle, which suits looking around. All lengths are pixels.
/// <para>Also the place to ask for touches: on a desktop the mouse is one finger.</para>
/// </summary>
public class touchJoystick : Component
{
    const int mouseFinger = 11;
    static readonly Touch[] mouse = new Touch[1];

    /// <summary>How far the stick goes, and what counts as 1.</summary>
    public float dragDistance = 1;
    /// <summary>The joystick jumps to where the finger lands.</summary>
    public bool snapsToFinger = true;
    public bool hideOnRelease;
    public bool touchPad;
    public float touchPadHorizontalExtraValue = 1;
    public float touchPadVerticalExtraValue = 1;
    public bool showJoystick;

    public bool useChaneColor;
    /// <summary>Fraction per second.</summary>
    public float changeColorSpeed;
    public Color regularBaseColor;
    public Color regularStickColor;
    public Color pressedBaseColor;
    public Color pressedStickColor;
    public bool buttonColorVisible = true;

    public SceneObject stickBase;
    public SceneObject stick;
    public RectTransform baseRectTransform;
    public RectTransform stickRectTransform;
    public Image baseRenderer;
    public Image stickRenderer;

    // ---- state

    public Vector2 currentAxisValue;
    public bool touching;
    public bool hoveringJoystick;
    /// <summary>Where the finger landed.</summary>
    public Vector2 currentTouchPosition;

    int currentFingerId = -1;
    Vector2 previousPosition, originalStickPosition, originalBasePosition;
    bool adjustinColors = true, touchingPreviously;

    // ---- touches, for everybody

    public static bool checkTouchPlatform() => Devices.IsTouchPlatform;

    /// <summary>The mouse as a touch; it counts as moving also while no button is held.</summary>
    public static Touch convertMouseIntoFinger()
    {
        var phase = Devices.WentDown(Key.Mouse0) ? TouchPhase.Began : Devices.WentUp(Key.Mouse0) ? TouchPhase.Ended : TouchPhase.Moved;
        return new(mouseFinger, phase, Devices.MousePosition);
    }

    /// <summary>The number under which a pointer of the interface is among the touches.</summary>
    internal static int fingerOf(PointerEvent pointer) => pointer.Finger < 0 ? mouseFinger : pointer.Finger;

    /// <summary>The fingers of this frame; on a desktop the mouse alone.</summary>
    public static IReadOnlyList<Touch> getTouches()
    {
        if (checkTouchPlatform()) return Devices.Touches;
        mouse[0] = convertMouseIntoFinger();
        return mouse;
    }

    // ---- following a finger

    protected override void OnStart()
    {
        if (!showJoystick) setSticksState(baseState: false, stickState: false);
        if (stickRectTransform) originalStickPosition = stickRectTransform.AnchoredPosition;
        if (baseRectTransform) originalBasePosition = baseRectTransform.AnchoredPosition;
    }

    /// <summary>Bound to the joystick's area: true in the frame in which a finger lands on it.</summary>
    public void setHoverState(bool state)
    {
        hoveringJoystick = state;
        if (!state || touching) return;
        foreach (var touch in getTouches())
        {
            if (touch.Phase == TouchPhase.Began && isOnJoystick(touch.Position)) follow(touch.Finger, touch.Position);
        }
    }

    /// <summary>For a finger that has landed on something above the joystick, and slides on.</summary>
    public void follow(PointerEvent pointer)
    {
        if (!touching) follow(fingerOf(pointer), pointer.Position - pointer.Delta);
    }

    void follow(int finger, Vector2 position)
    {
        currentTouchPosition = previousPosition = position;
        currentFingerId = finger;
        fingerTouching(true);
        if (!snapsToFinger) return;
        if (stickRectTransform) stickRectTransform.Position = new(position, 0);
        if (baseRectTransform) baseRectTransform.Position = new(position, 0);
    }

    /// <summary>False for a finger that lands on another element. Two thumbs may land in the same frame.</summary>
    bool isOnJoystick(Vector2 position)
    {
        var elements = UISystem.ElementsAt(position);
        return elements.Count == 0 || elements[0].Transform.IsBelow(Transform);
    }

    protected override void OnFrame()
    {
        setJoystickColors();
        if (touching) moveJoystick();
    }

    void moveJoystick()
    {
        var finger = Touch.None;
        foreach (var touch in getTouches())
            if (touch.Finger == currentFingerId) finger = touch;
        if (finger == Touch.None || finger.Phase == TouchPhase.Ended)
        {
            resetJoystickPosition();
            return;
        }

        var middle = basePosition;
        var fromMiddle = Maths.ClampLength(finger.Position - middle, dragDistance);
        if (stickRectTransform) stickRectTransform.Position = new(middle + fromMiddle, 0);
        currentAxisValue = touchPad
            ? (finger.Position - previousPosition) / dragDistance * new Vector2(touchPadHorizontalExtraValue, touchPadVerticalExtraValue)
            : fromMiddle / dragDistance;
        previousPosition = finger.Position;
    }

    /// <summary>
    /// Where the stick's way is measured from. If the joystick jumps to the finger, that is exactly where it landed: a thumb at rest must
    /// not turn the view.
    /// </summary>
    Vector2 basePosition =>
        snapsToFinger || !baseRectTransform ? currentTouchPosition : new(baseRectTransform.Position.X, baseRectTransform.Position.Y);

    public void resetJoystickPosition()
    {
        if (stickRectTransform) stickRectTransform.AnchoredPosition = originalStickPosition;
        if (baseRectTransform) baseRectTransform.AnchoredPosition = originalBasePosition;
        currentAxisValue = Vector2.Zero;
        currentFingerId = -1;
        fingerTouching(false);
    }

    public void fingerTouching(bool state)
    {
        touching = state;
        var visible = showJoystick && (state || !hideOnRelease);
        setSticksState(visible, visible);
    }

    /// <summary>A hidden joystick lets go of its finger.</summary>
    protected override void OnDisable()
    {
        if (touching) resetJoystickPosition();
    }

    // ---- reading and setting

    public Vector2 GetAxis() => currentAxisValue;
    /// <summary>Each part is -1, 0 or 1.</summary>
    public Vector2 getRawAxis() => Maths.EightWays(currentAxisValue);
    public bool touchJoystickIsPressed() => touching;

    public void setTouchPadState(bool state) => touchPad = state;
    public void setSnapsToFingerState(bool state) => snapsToFinger = state;
    public void setHideOnReleaseState(bool state) => hideOnRelease = state;

    public void setShowJoystickState(bool state)
    {
        showJoystick = state;
        setSticksState(state, state);
    }

    public void setSticksState(bool baseState, bool stickState)
    {
        if (stickBase && stickBase.ActiveSelf != baseState) stickBase.SetActive(baseState);
        if (stick && stick.ActiveSelf != stickState) stick.SetActive(stickState);
    }

    // ---- colours

    public void setJoystickColorVisibleState(bool state)
    {
        buttonColorVisible = state;
        if (baseRenderer) baseRenderer.Color.A = state ? regularBaseColor.A : 0;
        if (stickRenderer) stickRenderer.Color.A = state ? regularStickColor.A : 0;
    }

    void setJoystickColors()
    {
        if (!useChaneColor || !buttonColorVisible || !baseRenderer || !stickRenderer) return;
        if (touching != touchingPreviously) adjustinColors = true;
        touchingPreviously = touching;
        if (!adjustinColors) return;

        var baseColor = touching ? pressedBaseColor : regularBaseColor;
        var stickColor = touching ? pressedStickColor : regularStickColor;
        baseRenderer.Color = Color.Lerp(baseRenderer.Color, baseColor, Time.Delta * changeColorSpeed);
        stickRenderer.Color = Color.Lerp(stickRenderer.Color, stickColor, Time.Delta * changeColorSpeed);
        adjustinColors = baseRenderer.Color != baseColor || stickRenderer.Color != stickColor;
    }
}
