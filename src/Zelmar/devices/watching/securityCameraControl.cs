namespace Zelmar;

/// <summary>
/// The panel of a <see cref="securityCamera"/>: a stick that is dragged, and two buttons that are held to come nearer or go back.
/// The player's own movement keys work the stick too.
/// </summary>
public class securityCameraControl : Component
{
    const float buttonDepth = 0.03f, animationSpeed = 3;

    /// <summary>On which stick and buttons lie.</summary>
    public LayerMask layer;
    /// <summary>A drag of so many pixels is a full one.</summary>
    public float dragDistance = 1;
    /// <summary>How far the stick can be tilted, both ways as positive numbers.</summary>
    public Vector2 clampTiltX, clampTiltZ;

    public SceneObject securityCameraGameObject;
    public securityCamera securityCameraManager;
    public SceneObject joystick;
    public Transform joystickAxisX, joystickAxisZ;
    public SceneObject zoomOutButton, zoomInButton;
    public electronicDevice deviceManager;

    public bool controlEnabled;
    public bool zoomIn, zoomOut;
    public Vector2 currentAxisValue;

    playerComponentsManager user;
    int stickFinger = -1, buttonFinger = -1;
    Vector2 beginTouchPosition;
    /// <summary>Of the stick: sideways, and away.</summary>
    Vector2 lookAngle;
    Routine zoomInWay, zoomOutWay;
    readonly Dictionary<SceneObject, Vector3> restPositions = new();

    bool touching => stickFinger >= 0;

    protected override void OnStart()
    {
        getMainComponents();
        if (!deviceManager) deviceManager = GetComponent<electronicDevice>();
        foreach (var button in (ReadOnlySpan<SceneObject>)[zoomInButton, zoomOutButton])
            if (button) restPositions[button] = button.Transform.LocalPosition;
    }

    void getMainComponents()
    {
        if (!securityCameraManager && securityCameraGameObject)
            securityCameraManager = securityCameraGameObject.GetComponent<securityCamera>();
    }

    public void activateSecurityControl() => setSecurityCameraControlState(true);
    public void deactivateSecurityCameraControl() => setSecurityCameraControlState(false);
    protected override void OnEnable() => setSecurityCameraControlState(true);
    protected override void OnDisable() => setSecurityCameraControlState(false);

    /// <summary>The camera shows its picture; steering it takes somebody at the panel.</summary>
    public void setSecurityCameraControlState(bool state)
    {
        getMainComponents();
        controlEnabled = state;
        var player = deviceManager ? deviceManager.currentPlayer : null;
        user = state && player ? player.GetComponent<playerComponentsManager>() : null;
        if (!state) letGo();
        if (securityCameraManager) securityCameraManager.changeCameraState(state);
    }

    void letGo()
    {
        stickFinger = -1;
        currentAxisValue = Vector2.Zero;
        releaseButton();
    }

    protected override void OnFrame()
    {
        if (!controlEnabled || !user) return;
        if (Time.Delta == 0)
        {
            letGo(); // the menu has the finger
            return;
        }
        foreach (var touch in touchJoystick.getTouches())
        {
            if (touch.Phase == TouchPhase.Began) press(touch);
            else if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) release(touch);
            else if (touch.Finger == stickFinger) drag(touch.Position - beginTouchPosition);
        }
        if (!touching) currentAxisValue = user.mainPlayerInputManager.getPlayerMovementAxis();
        rotateCamera(currentAxisValue.X, currentAxisValue.Y);

        if (!securityCameraManager) return;
        securityCameraManager.getLookValue(currentAxisValue);
        if (zoomIn) securityCameraManager.setZoom(-1);
        if (zoomOut) securityCameraManager.setZoom(1);
    }

    // ---- fingers

    void press(Touch touch)
    {
        var ray = user.mainPlayerCamera.getMainCamera().ScreenRay(touch.Position);
        if (!Physics.Raycast(ray.Origin, ray.Direction, out var hit, layerMask: layer, hitTriggers: false)) return;
        var thing = hit.Collider.SceneObject;
        if (thing == joystick && !touching)
        {
            stickFinger = touch.Finger;
            beginTouchPosition = touch.Position;
        }
        else if (thing == zoomInButton || thing == zoomOutButton)
        {
            releaseButton();
            buttonFinger = touch.Finger;
            (zoomIn, zoomOut) = (thing == zoomInButton, thing == zoomOutButton);
            checkButtonTranslation(zoomIn, thing, pressed: true);
        }
    }

    void drag(Vector2 way) => currentAxisValue = way.Length() > dragDistance ? way.Normalized : way;

    void release(Touch touch)
    {
        if (touch.Finger == stickFinger)
        {
            stickFinger = -1;
            currentAxisValue = Vector2.Zero;
        }
        if (touch.Finger == buttonFinger) releaseButton();
    }

    void releaseButton()
    {
        if (zoomIn) checkButtonTranslation(zoomIn: true, zoomInButton, pressed: false);
        if (zoomOut) checkButtonTranslation(zoomIn: false, zoomOutButton, pressed: false);
        buttonFinger = -1;
        zoomIn = false;
        zoomOut = false;
    }

    // ---- what can be seen of it

    /// <summary>The stick leans the way it is pushed, and comes back by itself.</summary>
    void rotateCamera(float x, float y)
    {
        if (!securityCameraManager) return;
        var push = new Vector2(x, y);
        lookAngle = push == Vector2.Zero ? Maths.MoveTowards(lookAngle, Vector2.Zero, 90 * animationSpeed * Time.Delta)
            : lookAngle + push * (securityCameraManager.sensitivity * ZLM_Utils.nominalFrames);
        lookAngle = securityCamera.limitTilt(lookAngle, clampTiltZ, clampTiltX);
        if (joystickAxisX) joystickAxisX.LocalRotation = Quaternion.Euler(0, 0, -lookAngle.X);
        if (joystickAxisZ) joystickAxisZ.LocalRotation = Quaternion.Euler(lookAngle.Y, 0, 0);
    }

    void checkButtonTranslation(bool zoomIn, SceneObject button, bool pressed)
    {
        ref var way = ref zoomIn ? ref zoomInWay : ref zoomOutWay;
        StopRoutine(way);
        var goal = restPositions[button] - (pressed ? Vector3.Up * buttonDepth : Vector3.Zero);
        if (IsActiveAndEnabled) way = StartRoutine(move(button.Transform, goal));
        else button.Transform.LocalPosition = goal;
    }

    static IEnumerator move(Transform button, Vector3 goal)
    {
        while (button.LocalPosition != goal)
        {
            button.LocalPosition = Maths.MoveTowards(button.LocalPosition, goal, animationSpeed * buttonDepth * 3 * Time.Delta);
            yield return null;
        }
    }
}
