namespace Zelmar;

/// <summary>
/// Two fingers on the free screen that move together or apart. On a desktop the second mouse button puts the second
/// finger down where the mouse is, and takes it up again; the first is the mouse itself.
/// </summary>
public class touchScreenPinchSystem : Component
{
    public bool pinchEnabled = true;
    /// <summary>Pixels by which the distance of the fingers has to change.</summary>
    public float minDistanceToUpdatePinch = 5;
    public EventList eventOnPinchIn = new();
    public EventList eventOnPinchOut = new();

    public inputManager input;
    /// <summary>Their joysticks take fingers that are not for pinching.</summary>
    public playerInputManager playerInput;

    bool secondaryMouseTouchActive;
    /// <summary>The distance that the next change is measured from; 0 while there are not two fingers.</summary>
    float initialDistance;
    Touch firstTouch, secondTouch;

    protected override void OnStart()
    {
        if (!input) input = SceneObject.FindComponent<inputManager>();
    }

    protected override void OnFrame()
    {
        if (pinchEnabled && input && input.usingTouchControls) updateTouchPinchScreen();
    }

    void updateTouchPinchScreen()
    {
        if (!findFingers())
        {
            initialDistance = 0;
            return;
        }

        var distance = Vector2.Distance(firstTouch.Position, secondTouch.Position);
        if (initialDistance == 0)
        {
            initialDistance = distance;
            return;
        }
        if (input.getCurrentNumberOfTouchButtonsPressed() != 0 || playerInput && playerInput.areTouchJoysticksPressed()) return;

        var change = distance - initialDistance;
        if (MathF.Abs(change) <= minDistanceToUpdatePinch) return;
        initialDistance = distance;
        if (change < 0) eventOnPinchIn.Invoke();
        else eventOnPinchOut.Invoke();
    }

    bool findFingers()
    {
        if (touchJoystick.checkTouchPlatform())
        {
            firstTouch = Devices.TouchAt(0);
            secondTouch = Devices.TouchAt(1);
            return Devices.Touches.Count >= 2;
        }

        if (Devices.WentDown(Key.Mouse1))
        {
            secondaryMouseTouchActive = !secondaryMouseTouchActive;
            secondTouch = touchJoystick.convertMouseIntoFinger();
        }
        firstTouch = touchJoystick.convertMouseIntoFinger();
        return secondaryMouseTouchActive && Devices.IsHeld(Key.Mouse0);
    }
}
