/*
 * Copies the tuned speeds, jump, gravity, facing and root motion settings into fields of their
 * own, so that a temporary change can be undone by copying back. OnCreate does this first, and
 * also finds the transform and notes which managers exist. OnStart then measures the capsule,
 * detaches the land mark and runs saveOriginalValues a second time. Walk speed, gravity,
 * stationary turn speed and the vehicle and camera permissions are copied in OnCreate alone.
 * Without a capsule or rigidbody OnStart switches the component off and goes no further.
 */
namespace Zelmar;

/// <summary>What is done once: parameter numbers for the animator, and the start values that "original" operations return to.</summary>
public partial class playerController
{
    /// <summary>
    /// Measured from the capsule in OnStart, so code that runs in an earlier OnCreate does not get
    /// the measured height yet.
    /// </summary>
    public float originalHeight;
    public float originalJumpPower;
    public float originalGravityForce;
    float originalRadius;
    /// <summary>
    /// Not fixed for good: inputToggleWalkAndRun puts 0.5 here while walk mode is on, and the old
    /// value back afterwards.
    /// </summary>
    float originalWalkSpeedValue;
    float originalStationaryTurnSpeed;
    float originalGravityMultiplier;
    float originalMoveSpeedMultiplier;
    float originalAnimationSpeed;
    public float originalAirSpeed;
    float originalAirControl;
    public float originalNoAnimatorAirSpeed;
    float originalNoAnimatorMovementSpeedMultiplier;
    float originalNoAnimWalkMovementSpeed;
    float originalNoAnimRunMovementSpeed;
    float originalNoAnimCrouchMovementSpeed;
    float originalNoAnimStrafeMovementSpeed;
    float originalNoAnimWalkBackwardMovementSpeed;
    float originalNoAnimRunBackwardMovementSpeed;
    float originalNoAnimCrouchBackwardMovementSpeed;
    float originalNoAnimStrafeBackwardMovementSpeed;
    bool originalNoAnimCanRun;
    float originalNoRootWalkMovementSpeed;
    float originalNoRootRunMovementSpeed;
    float originalNoRootSprintMovementSpeed;
    float originalNoRootCrouchMovementSpeed;
    float originalNoRootWalkStrafeMovementSpeed;
    float originalNoRootRunStrafeMovementSpeed;
    bool originalSetUseRootMotionActiveState;
    bool originalLookAlwaysInCameraDirection;
    bool originalLookOnlyIfMoving;
    bool originalSprintEnabledValue;
    bool originalIncreaseWalkSpeedEnabledValue;
    bool originalCanDrive;
    bool originalCanCharacterGetOnVehiclesState;
    bool originalCanMoveWhileAimLockedCamera;

    protected override void OnCreate()
    {
        initilizeAnimatorIDValues();

        originalWalkSpeedValue = walkSpeed;
        originalGravityMultiplier = currentGravityMultiplier = gravityMultiplier;
        originalGravityForce = gravityForce;
        originalStationaryTurnSpeed = stationaryTurnSpeed;

        // An assigned transform wins over our own. If it has no parent,
        // playerManagersParentGameObject stays as it was.
        if (!playerTransform) playerTransform = Transform;
        if (playerTransform.Parent) playerManagersParentGameObject = playerTransform.Parent.SceneObject;

        // Presence is noted once, here. activateRun and stopRun ask weaponsManagerLocated and not
        // the manager itself, so assigning a manager later is not enough for them.
        playerActionSystemLocated = mainPlayerActionSystem;
        weaponsManagerLocated = weaponsManager;
        headBobManagerLocated = headBobManager;

        if (animator) animator.ApplyRootMotion = true;
        currentApplyRootMotionValue = true;

        originalCanDrive = canDrive;
        originalCanCharacterGetOnVehiclesState = canGetOnVehicles;
        originalCanMoveWhileAimLockedCamera = canMoveWhileAimLockedCamera;

        // others may stop a run, and so ask for these, before our own start
        saveOriginalValues();
    }

    protected override void OnStart()
    {
        if (!capsule || !mainRigidbody)
        {
            Enabled = false; // there is no body to move
            return;
        }
        originalHeight = currentHeight = capsule.Height;
        originalRadius = capsule.Radius;
        // Lifts the centre by half the height so that the capsule's bottom sits at the local
        // origin: a height of 1.8 gives a centre at 0.9.
        capsule.Centre = Vector3.UnitY * originalHeight * 0.5f;

        if (!playerCameraTransform && playerCameraGameObject) playerCameraTransform = playerCameraGameObject.Transform;
        // Only a human rig can be asked for its head bone; other rigs need the head assigned by
        // hand.
        if (!head && animator && animator.IsHuman) head = animator.GetBone(HumanBone.Head);

        if (useLandMark && landMark)
        {
            landMark.SetActive(false);
            // Without a parent the mark no longer moves and turns with the character.
            landMark.Transform.SetParent(null);
        }

        setHighFrictionMaterial();
        // Overwrites the first copy, so what others set between OnCreate and OnStart counts as
        // original, too.
        saveOriginalValues();

        if (animator) animator.SetFloat(useStrafeLandingID, currentUseStrafeLanding);
    }

    /// <summary>
    /// Plain copies of the present values: a call while something is changed for a while would make
    /// the changed value the original.
    /// </summary>
    void saveOriginalValues()
    {
        originalAnimationSpeed = animSpeedMultiplier;
        originalMoveSpeedMultiplier = moveSpeedMultiplier;
        originalJumpPower = jumpPower;
        originalAirSpeed = airSpeed;
        originalAirControl = airControl;
        originalNoAnimatorAirSpeed = noAnimatorAirSpeed;

        originalNoAnimWalkMovementSpeed = noAnimatorWalkMovementSpeed;
        originalNoAnimRunMovementSpeed = noAnimatorRunMovementSpeed;
        originalNoAnimCrouchMovementSpeed = noAnimatorCrouchMovementSpeed;
        originalNoAnimStrafeMovementSpeed = noAnimatorStrafeMovementSpeed;
        originalNoAnimWalkBackwardMovementSpeed = noAnimatorWalkBackwardMovementSpeed;
        originalNoAnimRunBackwardMovementSpeed = noAnimatorRunBackwardMovementSpeed;
        originalNoAnimCrouchBackwardMovementSpeed = noAnimatorCrouchBackwardMovementSpeed;
        originalNoAnimStrafeBackwardMovementSpeed = noAnimatorStrafeBackwardMovementSpeed;
        originalNoAnimCanRun = noAnimatorCanRun;
        originalNoAnimatorMovementSpeedMultiplier = noAnimatorMovementSpeedMultiplier;

        originalSetUseRootMotionActiveState = useRootMotionActive;
        originalNoRootWalkMovementSpeed = noRootWalkMovementSpeed;
        originalNoRootRunMovementSpeed = noRootRunMovementSpeed;
        originalNoRootSprintMovementSpeed = noRootSprintMovementSpeed;
        originalNoRootCrouchMovementSpeed = noRootCrouchMovementSpeed;
        originalNoRootWalkStrafeMovementSpeed = noRootWalkStrafeMovementSpeed;
        originalNoRootRunStrafeMovementSpeed = noRootRunStrafeMovementSpeed;

        // followStrafeMode and strafesWithout take this as a standing wish to face the camera,
        // even when nobody asks for it.
        originalLookAlwaysInCameraDirection = lookAlwaysInCameraDirection;
        originalLookOnlyIfMoving = lookOnlyIfMoving;
        originalSprintEnabledValue = sprintEnabled;
        originalIncreaseWalkSpeedEnabledValue = increaseWalkSpeedEnabled;
    }
}
