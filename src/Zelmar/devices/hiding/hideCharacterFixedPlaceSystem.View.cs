/*
 * Turns the mouse and movement input of whoever sits hidden into a look angle, a shift and a zoom.
 * rememberView stores the pose at rest, and changeView returns to it on entering and on leaving
 * and decides whether the view may be steered. While someone hides, the physics step in the other
 * half of the class calls lookOut. Input moves clamped targets there, and the transforms follow
 * these gradually. The press handlers at the end only change state that a later step reads.
 */
namespace Zelmar;

/// <summary>Looking out: round, to the side, and nearer.</summary>
public partial class hideCharacterFixedPlaceSystem
{
    /// <summary>Turned sideways and shifted; below it hangs the camera's place, which is tilted.</summary>
    public Transform pivotTransform;
    public Transform cameraTransform;

    public bool cameraCanRotate = true;
    /// <summary>Degrees for what a physics step brings of a full stick.</summary>
    public float rotationSpeed = 10;
    /// <summary>
    /// Share of the remaining turn made per second: 5 at a Time.Delta of 0.02 covers a tenth of it
    /// in one step.
    /// </summary>
    public float smoothCameraRotationSpeed = 5;
    /// <summary>Up and down, and sideways.</summary>
    public Vector2 rangeAngleX = new(-90, 90), rangeAngleY = new(-90, 90);
    /// <summary>After a pause it looks straight ahead again.</summary>
    public bool useSpringRotation;
    /// <summary>
    /// Seconds without any turning before the target goes back to zero.
    /// </summary>
    public float springRotationDelay = 1;

    public bool cameraCanMove = true;
    /// <summary>Metres in a physics step of a full stick.</summary>
    public float moveCameraSpeed = 10;
    /// <summary>Metres per second at which the view follows.</summary>
    public float smoothMoveCameraSpeed = 5;
    public Vector2 moveCameraLimitsX = new(-2, 2), moveCameraLimitsY = new(-2, 2);
    public bool useSpringMovement;
    public float springMovementDelay = 1;
    /// <summary>
    /// The player's switch for the springs. A spring works only while its use flag and its flag
    /// here are both true.
    /// </summary>
    public bool canResetCameraRotation = true, canResetCameraPosition = true;

    public bool setHiddenFov;
    public float hiddenFov = 20;
    public bool zoomEnabled;
    /// <summary>
    /// Serves twice: as the factor on the player's own zoom, and as the speed given to the camera
    /// rig for hiddenFov.
    /// </summary>
    public float zoomSpeed = 10;
    /// <summary>The narrowest and the widest field of view, in degrees.</summary>
    public float maxZoom = 10, minZoom = 90;

    /// <summary>
    /// Angles at rest, to which the look angles are added.
    /// </summary>
    float originalCameraRotationX, originalPivotRotationY;
    Vector3 originalCameraLocalPosition;
    /// <summary>Sideways, and down.</summary>
    Vector2 currentLookAngle;
    /// <summary>
    /// An offset from originalCameraLocalPosition, not a position.
    /// </summary>
    Vector2 currentMoveCameraPosition;
    /// <summary>
    /// The spring times hold the last moment with input; zero counts as long ago.
    /// </summary>
    float lastTimeSpringRotation, lastTimeSpringMovement, currentFovValue;
    /// <summary>
    /// True only if both transforms exist, so lookOut may use them unchecked.
    /// </summary>
    bool currentPlayerCameraIsFree;
    heldChange nearness;

    Camera camera => user.mainPlayerCamera.getMainCamera();

    /// <summary>
    /// Must run before the first reset, which writes these values back.
    /// </summary>
    void rememberView()
    {
        if (cameraTransform) originalCameraRotationX = cameraTransform.LocalEulerAngles.X;
        if (!pivotTransform) return;
        originalPivotRotationY = pivotTransform.LocalEulerAngles.Y;
        originalCameraLocalPosition = pivotTransform.LocalPosition;
    }

    /// <summary>
    /// Needs user to be set. The pose is reset for any camera, but the field of view is touched
    /// only on a free one.
    /// </summary>
    void changeView(bool hides)
    {
        resetCameraInputValues();
        var rig = user.mainPlayerCamera;
        currentPlayerCameraIsFree = rig.isCameraTypeFree() && pivotTransform && cameraTransform;
        if (!rig.isCameraTypeFree()) return;
        if (!hides) rig.setOriginalCameraFov();
        else if (setHiddenFov) rig.setMainCameraFov(hiddenFov, zoomSpeed);
    }

    /// <summary>
    /// Snaps back without smoothing. Clearing nearness keeps a held zoom from reaching into the
    /// next stay.
    /// </summary>
    public void resetCameraInputValues()
    {
        currentLookAngle = currentMoveCameraPosition = Vector2.Zero;
        nearness = default;
        if (cameraTransform) cameraTransform.LocalRotation = Quaternion.Euler(originalCameraRotationX, 0, 0);
        if (!pivotTransform) return;
        pivotTransform.LocalRotation = Quaternion.Euler(0, originalPivotRotationY, 0);
        pivotTransform.LocalPosition = originalCameraLocalPosition;
    }

    void lookOut()
    {
        var input = user.mainPlayerInputManager;
        if (cameraCanRotate) turn(input.getPlayerMouseAxis());
        if (cameraCanMove) shift(input.getPlayerMovementAxis());
        if (zoomEnabled) zoom();
    }

    void turn(Vector2 axis)
    {
        // X is the sideways angle and is limited by rangeAngleY; Y is the tilt and is limited by
        // rangeAngleX. With a speed of 10, a full stick adds 10 degrees in each step and stops at
        // 90 after nine. A positive axis.Y lowers the tilt.
        currentLookAngle = new(Math.Clamp(currentLookAngle.X + axis.X * rotationSpeed, rangeAngleY.X, rangeAngleY.Y),
            Math.Clamp(currentLookAngle.Y - axis.Y * rotationSpeed, rangeAngleX.X, rangeAngleX.Y));
        // Only the target is zeroed; the Slerp below brings the view back smoothly.
        if (isForgotten(useSpringRotation && canResetCameraRotation, axis, ref lastTimeSpringRotation, springRotationDelay))
            currentLookAngle = Vector2.Zero;

        var share = Time.Delta * smoothCameraRotationSpeed;
        cameraTransform.LocalRotation = Maths.Slerp(cameraTransform.LocalRotation,
            Quaternion.Euler(originalCameraRotationX + currentLookAngle.Y, 0, 0), share);
        pivotTransform.LocalRotation = Maths.Slerp(pivotTransform.LocalRotation,
            Quaternion.Euler(0, originalPivotRotationY + currentLookAngle.X, 0), share);
    }

    void shift(Vector2 axis)
    {
        // The target can run ahead of the view: at a speed of 10, one step of a full stick already
        // reaches the limit of 2, and the pivot then needs 0.4 seconds at 5 metres per second.
        currentMoveCameraPosition =
            new(Math.Clamp(currentMoveCameraPosition.X + axis.X * moveCameraSpeed, moveCameraLimitsX.X, moveCameraLimitsX.Y),
            Math.Clamp(currentMoveCameraPosition.Y + axis.Y * moveCameraSpeed, moveCameraLimitsY.X, moveCameraLimitsY.Y));
        if (isForgotten(useSpringMovement && canResetCameraPosition, axis, ref lastTimeSpringMovement, springMovementDelay))
            currentMoveCameraPosition = Vector2.Zero;
        pivotTransform.LocalPosition = Maths.MoveTowards(pivotTransform.LocalPosition,
            originalCameraLocalPosition + new Vector3(currentMoveCameraPosition, 0), Time.Delta * smoothMoveCameraSpeed);
    }

    /// <summary>
    /// Notes the time before comparing it, so any input holds the spring off. With a delay of 1 and
    /// the last input at 12, it answers true once the time is past 13.
    /// </summary>
    static bool isForgotten(bool springs, Vector2 axis, ref float lastTime, float delay)
    {
        if (axis != Vector2.Zero) lastTime = Time.Now;
        return springs && Time.Now > lastTime + delay;
    }

    void zoom()
    {
        // More nearness means a smaller angle, hence the minus; maxZoom is the lower bound.
        currentFovValue = Math.Clamp(currentFovValue - nearness.take() * Time.Delta * zoomSpeed, maxZoom, minZoom);
        // While the rig is changing the field of view, its value wins, so that the player's zoom
        // goes on from there without a jump.
        if (user.mainPlayerCamera.isFOVChanging()) currentFovValue = camera.FieldOfView;
        else camera.FieldOfView = currentFovValue;
    }

    // ---- what its user presses

    bool takesInput => hidingCharacter && !(moveCameraManager && moveCameraManager.isCameraMoving());

    /// <summary>
    /// Has no effect when nobody hides here or while the camera still travels.
    /// </summary>
    public void inputResetCameraTransform()
    {
        if (takesInput) changeResetCameraTransfrom();
    }

    /// <summary>
    /// Flips each flag on its own. Zeroed times make the pause count as over: at time 30 with a
    /// delay of 1, a spring that was just allowed recentres in the next step without input.
    /// </summary>
    public void changeResetCameraTransfrom()
    {
        (canResetCameraRotation, canResetCameraPosition) = (!canResetCameraRotation, !canResetCameraPosition);
        lastTimeSpringRotation = lastTimeSpringMovement = 0;
    }

    public void inputSetIncreaseZoomStateByButton(bool state)
    {
        if (takesInput && zoomEnabled) nearness.holdMore(state);
    }

    public void inputSetDecreaseZoomStateByButton(bool state)
    {
        if (takesInput && zoomEnabled) nearness.holdLess(state);
    }

    /// <summary>
    /// True asks for a nearer view, so for a smaller field of view.
    /// </summary>
    public void inputSetZoomValueByMouseWheel(bool state)
    {
        if (takesInput && zoomEnabled) nearness.notch(isMore: state);
    }
}
