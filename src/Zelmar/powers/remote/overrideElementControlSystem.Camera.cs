/*
 * Moves the camera lens to a controlled object and back, as routines handed to
 * playerCameraManager.moveLens. launchCamera first changes who has the lens, then picks the
 * flight: outward it nears the target and settles under the orbit camera; homeward it shows the
 * character again and settles in the player's own rig. Both flights end in a finally block, so
 * beginControl and endControl also run when a flight is cut short.
 */
namespace Zelmar;

/// <summary>
/// The picture's flight to the object and back. Control begins and ends with its arrival, or at once when somebody else takes the lens on
/// its way, as photo mode does.
/// </summary>
public partial class overrideElementControlSystem
{
    public bool useSmoothTransition;
    /// <summary>Metres per second: at the object or the player, and from there back to the camera's place.</summary>
    public float launchCameraSpeed, backCameraSpeed;
    public float cameraRotationSpeed = 2;
    /// <summary>Home to a player who comes out of the object.</summary>
    public float reapearCloseCameraSpeed;

    public bool launchingCamera;

    Transform targetTransformPosition;
    lensLoan loan;

    bool travelsInObject => hidePlayerWhileControlling && reapearCloseToControllerObject;

    void launchCamera(bool launchingToCharacter)
    {
        if (launchingToCharacter) handCameraToObject();
        else takeCameraBack();
        if (currentOverrideInputManager) currentOverrideInputManager.setPreOverrideControlState(launchingToCharacter);

        // startFunctionCalled is still false while the pick of the first frame runs, so that pick
        // follows useSmoothTransitionAtStart.
        var smooth = startFunctionCalled ? useSmoothTransition : useSmoothTransitionAtStart;
        playerCameraManager.moveLens(launchingToCharacter ? flyToObject(smooth) : flyHome(smooth));
    }

    void handCameraToObject()
    {
        var (orbit, view) = (currentOverrideCameraController, playerCameraManager);
        orbit.setParentState(true);
        if (orbit.isCameraControllerEnabled()) orbit.resetRotation(playerCameraTransform.Rotation);
        loan = view.lendLens(orbit.getCameraTransform(), recalled: stopOverride);

        view.pivotCameraTransform.LocalRotation = Quaternion.Identity;
        view.setLookAngleValue(Vector2.Zero);
        view.resetMainCameraTransformLocalPosition();
        view.resetPivotCameraTransformLocalPosition();
        view.resetCurrentCameraStateAtOnce();
    }

    void takeCameraBack()
    {
        var orbit = currentOverrideCameraController;
        // The rotation is read and the lens returned while the orbit camera still exists, because
        // the lens was lent to a transform of that camera, which may be destroyed below.
        if (orbit) playerCameraTransform.Rotation = orbit.Transform.Rotation;
        loan?.giveBack();
        if (!orbit) return;

        orbit.setCameraActiveState(false);
        // Without the controlled object the orbit camera has nothing to go back to, so it is
        // destroyed.
        if (currentCharacter) orbit.setParentState(false);
        else SceneObject.Destroy(orbit.SceneObject);
    }

    IEnumerator flyToObject(bool smooth)
    {
        launchingCamera = smooth;
        try
        {
            if (smooth)
            {
                yield return approach(targetTransformPosition, currentOverrideCameraController.getControllerRadius(), turning: true);
                yield return settleCamera();
            }
            arrive();
        }
        finally
        {
            launchingCamera = false;
            beginControl(playerFollows: smooth && travelsInObject);
        }
    }

    /// <summary>
    /// stopOverride clears holdingObject before it starts the flight home, so an outward flight cut
    /// off by it ends here without taking control.
    /// </summary>
    void beginControl(bool playerFollows)
    {
        // the control was ended on the way; or the object is gone, which the next frame notices, and turns back
        if (!holdingObject || objectIsGone) return;
        followingTargetPosition = playerFollows;
        currentOverrideCameraController.setCameraActiveState(true);
        startOverride();
    }

    IEnumerator flyHome(bool smooth)
    {
        var orbit = currentOverrideCameraController;
        launchingCamera = smooth;
        try
        {
            // A character that travels in the object needs no long approach; only the glide at
            // reapearCloseCameraSpeed remains.
            if (smooth && !travelsInObject)
                yield return approach(playerCameraManager.mainCameraTransform, orbit ? orbit.getControllerRadius() : 0, turning: false);
            checkCharacterMesh(false);
            if (smooth)
                yield return travelsInObject
                    ? cameraGlide.home(mainCamera.Transform, reapearCloseCameraSpeed, static () => Time.Delta, Maths.Lerp)
                    : settleCamera();
            arrive();
        }
        finally
        {
            launchingCamera = false;
            endControl();
        }
    }

    void endControl()
    {
        // A flight that was cut short may not have reached its own call of this. When the
        // character is already shown, the repeat leaves its body and collider alone.
        checkCharacterMesh(false);
        pauseOrPlayPlayerComponents(false);
        releaseObject();
    }

    /// <summary>
    /// Each frame measures the way anew and scales it by 1 - t, so a moving target is followed.
    /// From 10 m at 10 m/s, with frames of 0.25 s and nearEnough 1, the distances are 7.5, 3.75 and
    /// 0.99. The last lies just inside nearEnough, which ends the loop.
    /// </summary>
    IEnumerator approach(Transform target, float nearEnough, bool turning)
    {
        var lens = mainCamera.Transform;
        // The lower bound keeps the lens off the target itself, where no direction would be left
        // to look or move along.
        nearEnough = MathF.Max(nearEnough, 0.01f);
        var duration = secondsFor(Vector3.Distance(lens.Position, target.Position), launchCameraSpeed);
        for (var t = 0f; t < 1 && duration > 0 && target && Vector3.Distance(lens.Position, target.Position) > nearEnough;)
        {
            t += Time.Delta / duration;
            if (turning)
                lens.Rotation =
                    Maths.Slerp(lens.Rotation, Maths.LookRotation(target.Position - lens.Position), Time.Delta * cameraRotationSpeed);

            // never into the target, however long the frame
            var way = lens.Position - target.Position;
            lens.Position = target.Position + way.Normalized * MathF.Max(way.Length() * (1 - t), nearEnough * 0.99f);
            yield return null;
        }
    }

    /// <summary>Onto its parent's place; then, if that took no time, into its direction.</summary>
    IEnumerator settleCamera()
    {
        var lens = mainCamera.Transform;
        var duration = secondsFor(lens.LocalPosition.Length(), backCameraSpeed);
        for (var t = 0f; t < 1 && duration > 0 && lens.LocalPosition.Length() > 0.01f;)
        {
            t += Time.Delta / duration;
            lens.SetLocalPositionAndRotation(Maths.Lerp(lens.LocalPosition, Vector3.Zero, t),
                Maths.Slerp(lens.LocalRotation, Quaternion.Identity, t));
            yield return null;
        }
        for (var t = 0f; t < 1 && backCameraSpeed > 0 && Maths.Angle(lens.LocalRotation, Quaternion.Identity) > 0.2f;)
        {
            t += Time.Delta * backCameraSpeed;
            lens.LocalRotation = Maths.Slerp(lens.LocalRotation, Quaternion.Identity, t);
            yield return null;
        }
    }

    /// <summary>
    /// A speed of zero or less gives 0 seconds, which the loops take as no flight. At 5 m/s, 10 m
    /// take 2 s.
    /// </summary>
    static float secondsFor(float distance, float speed) => speed > 0 ? distance / speed : 0;

    /// <summary>
    /// The loops may stop a little short, so the lens is put exactly on its parent here.
    /// </summary>
    void arrive() => mainCamera.Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);

    void releaseObject()
    {
        var rolled = isDefaultController && currentOverrideController;
        // Read before the controls are given back, because switching an overrideController through
        // changeControllerState zeroes its velocity. releaseFromController hands the value to the
        // thing's own body.
        var currentOverrideControllerVelocity = rolled ? currentOverrideController.mainRigidbody.Velocity : Vector3.Zero;
        if (currentOverrideInputManager) currentOverrideInputManager.overrideControlState(false, playerControllerManager.SceneObject);
        // an object that is gone can no longer give the buttons back
        else if (playerControllerManager.playerInput) playerControllerManager.playerInput.setInputCurrentlyActiveState(true);

        if (rolled) releaseFromController(currentOverrideControllerVelocity);
        var orbit = currentOverrideCameraController;
        if (orbit && orbit.targetToFollow) orbit.resetLocalRotationPosition();
        // Comes last, because the flags it clears decide above, and in releaseFromController,
        // where the thing and its controller go.
        resetValues();
    }
}
