namespace Zelmar;

/// <summary>
/// Carries whoever uses it along a straight cable, hanging from a handle. The device beside it says who, and when. The
/// rider's controller is off meanwhile.
/// </summary>
public partial class zipline : Component, ICharacterHold
{
    /// <summary>Metres from its target at which the handle is there.</summary>
    const float arrived = 0.1f;

    /// <summary>Metres per second. Each ride begins with this, and the stick changes it within the limits.</summary>
    public float speed;
    public float maxSpeed;
    public float minSpeed;

    public bool ziplineConnected = true;
    public float connectZiplineSpeed = 5;
    /// <summary>The cable is longer than it needs to be by this share.</summary>
    public float extraDistance;
    public IKZiplineInfo IKZipline = new();
    public bool showGizmo;

    // ---- parts

    public electronicDevice deviceManager;
    public Collider trigger;
    public Transform initialPosition;
    public Transform finalPosition;
    /// <summary>The handle.</summary>
    public Transform movingTransform;
    /// <summary>Where the visible cable begins, and what stretches it along its forward.</summary>
    public Transform middleLine;
    public Transform middleLinePivot;

    // ---- state

    public bool usingZipline;
    public bool stoppedByPlayer;
    public SceneObject currentPlayer;

    playerComponentsManager rider;
    float originalSpeed;
    Routine movementCoroutine, connectCoroutine;

    protected override void OnStart()
    {
        if (!trigger) trigger = GetComponent<Collider>();
        if (!deviceManager) deviceManager = GetComponent<electronicDevice>();
        originalSpeed = speed;
        if (!movingTransform || !finalPosition) return;

        var way = Maths.ProjectOnPlane(finalPosition.Position - movingTransform.Position, movingTransform.Up);
        movingTransform.Rotate(Vector3.Up, Maths.SignedAngle(movingTransform.Forward, way, movingTransform.Up));
        if (ziplineConnected) return;
        stretchCable(Vector3.Distance(initialPosition.Position, middleLine.Position));
        trigger.Enabled = false;
    }

    protected override void OnDisable()
    {
        if (SceneObject.ActiveInHierarchy) letGo();
    }

    /// <summary>Not while somebody rides: that one must get off again.</summary>
    public void setCurrentPlayer(SceneObject player)
    {
        if (usingZipline) return;
        currentPlayer = player;
        if (player) rider = player.GetComponent<playerComponentsManager>();
    }

    public void activateZipLine()
    {
        if (!rider) return;
        stoppedByPlayer = usingZipline;
        changeZiplineState(!usingZipline);
    }

    public void letGo()
    {
        if (usingZipline && rider) changeZiplineState(false);
    }

    public void changeZiplineState(bool state)
    {
        usingZipline = state;
        trigger.Enabled = !state && Enabled;
        if (state) movingTransform.Position = initialPosition.Position;
        holdRider(state);
        if (!state) setDown();

        stoppedByPlayer = false;
        speed = originalSpeed;
        StopRoutine(movementCoroutine);
        movementCoroutine = StartRoutine(moveHandle(state ? finalPosition : initialPosition));
    }

    void holdRider(bool state)
    {
        var character = rider.mainPlayerController;
        character.setHold(this, state);
        if (rider.mainIKSystem) rider.mainIKSystem.ziplineState(state, IKZipline);
        character.setMainColliderTriggerState(state);
        character.changeScriptState(!state);
        character.headTrackCanBeUsed = !state;
        character.enableOrDisablePlayerControllerScript(!state);
        character.mainRigidbody.IsKinematic = state;
        character.setPlayerVelocityToZero();
        character.setLastTimeFalling();
        character.playerOnGround = false;
        character.setUsingDeviceState(state);

        character.setPlayerAndCameraParent(state ? movingTransform : null);
        if (state) character.playerTransform.LocalRotation = Quaternion.Identity;
    }

    void setDown()
    {
        var character = rider.mainPlayerController;
        if (stoppedByPlayer)
            character.useJumpPlatform((movingTransform.Forward - character.playerTransform.Up * 0.5f) * (2 * speed), ForceMode.Impulse);
        if (rider.mainUsingDevicesSystem)
        {
            rider.mainUsingDevicesSystem.disableIcon();
            rider.mainUsingDevicesSystem.clearDeviceList();
        }
        if (deviceManager) deviceManager.usingDevice = false;
    }

    IEnumerator moveHandle(Transform target)
    {
        while (Vector3.Distance(movingTransform.Position, target.Position) >= arrived)
        {
            if (usingZipline) followStick();
            movingTransform.Position = Maths.MoveTowards(movingTransform.Position, target.Position, speed * Time.Delta);
            yield return null;
        }
        letGo();
    }

    void followStick()
    {
        var push = rider && rider.mainPlayerInputManager ? MathF.Sign(rider.mainPlayerInputManager.getPlayerMovementAxis().Y) : 0;
        speed = Maths.Clamp(speed * (1 + push * Time.Delta), minSpeed, maxSpeed);
    }

    // ---- the cable

    public void setZiplineConnectedState(bool state)
    {
        ziplineConnected = trigger.Enabled = state;
        StopRoutine(connectCoroutine);
        if (state) connectCoroutine = StartRoutine(growCable());
    }

    IEnumerator growCable()
    {
        var distance = Vector3.Distance(middleLine.Position, finalPosition.Position);
        var whole = distance + distance * extraDistance + 0.5f;
        for (var length = 1f; length != whole;)
        {
            stretchCable(length = Maths.MoveTowards(length, whole, connectZiplineSpeed * Time.Delta));
            yield return null;
        }
    }

    void stretchCable(float length) => middleLinePivot.LocalScale = new(1, 1, length);
}
