/*
 * Moves a hooked character step by step. applyHookForces measures distance and direction to the
 * tip, lets either updateSwingForces or pull set the motion, and then turns the body, starts the
 * end animation near the tip and looks for a standstill. pull and checkIfObjectIsMoving can take
 * the hook off, so code that follows them must not assume that it still holds.
 * applyAttractionForces shares currentDistance, lastVelocityAdded and the check for being stuck.
 */
namespace Zelmar;

/// <summary>Each step on the hook, and the straight pull to its tip.</summary>
public partial class grapplingHookSystem
{
    /// <summary>So close to the tip the character has arrived.</summary>
    public float minDistanceToAttract = 0.5f;
    public float regularMovementSpeed = 6;
    public float increasedMovementSpeed;
    public float inputMovementMultiplier = 3;
    public float airControlAmount = 20;
    /// <summary>Forward and back steer up and down.</summary>
    public bool useVerticalMovementOnHook;
    public bool ignoreBackWardsMovementOnHook;
    public bool addVerticalFallingSpeed;
    public float verticalFallingSpeed;

    public bool rotatePlayerTowardTargetDirection;
    public float rotatePlayerSpeed;
    public float minAngleDifferenceToRotatePlayer;

    /// <summary>The hook lets go when so many seconds have not brought it so many metres closer.</summary>
    public bool checkIfObjectStuck = true;
    public float timeToStopHookIfStuck = 2;
    public float minDistanceToCheckStuck = 1;

    public bool increaseSpeedActive;
    public Vector3 lastVelocityAdded;

    Vector3 pullForceToApply, movementDirection;
    bool closeToReachTargetChecked;
    /// <summary>
    /// Null until a first mark is made. Together with lastDistanceToObject it says when and at what
    /// distance progress was last noted.
    /// </summary>
    float? lastTimeObjectMoving;
    float lastDistanceToObject;

    float currentMovementSpeed => increaseSpeedActive ? increasedMovementSpeed : regularMovementSpeed;

    public void inputIncreaseOrDecreaseMovementSpeed(bool state)
    {
        if (!grapplingHookActive) return;
        increaseSpeedActive = state;
        showSpeed();
    }

    public void applyHookForces()
    {
        var (origin, tip) = (hookOrigin, tipPosition);
        currentDistance = Vector3.Distance(origin, tip);
        pullForceToApply = (tip - origin).Normalized;

        if (useSwingForcesActive) updateSwingForces(origin, tip);
        else pull();
        // The pull may just have ended the hook; going on would turn and animate a character who
        // is already free.
        if (!grapplingHookActive) return;

        if (rotatePlayerTowardTargetDirection)
            turning.towards(playerControllerTransform, pullForceToApply, minAngleDifferenceToRotatePlayer, rotatePlayerSpeed);
        checkCloseToTarget();
        // A swing need not bring the character closer, so this check would take it for being
        // stuck.
        if (!useSwingForcesActive) checkIfObjectIsMoving();
    }

    void pull()
    {
        // The thing's own distance counts only if it draws the character to itself.
        var isOwnDistance = attractPlayerActive && useCustomForceAttractionValues;
        if (currentDistance <= (isOwnDistance ? customMinDistanceToStopAttractObject : minDistanceToAttract))
        {
            removeHook();
            return;
        }

        var (h, v) = (mainPlayerController.horizontalInput, mainPlayerController.verticalInput);
        // Without steering up and down, forward and back change the speed along the rope.
        var vertical = useVerticalMovementOnHook ? v * up : (ignoreBackWardsMovementOnHook ? Maths.Clamp01(v) : v) * pullForceToApply;
        movementDirection = (h * Vector3.Cross(up, pullForceToApply) + vertical) * inputMovementMultiplier;

        // With a speed of 6 and a multiplier of 3, full forward along the rope gives 9 and full
        // back gives 3, or 6 when backward input is ignored. Full sideways input adds 3 across the
        // rope.
        var currentForceToApply = pullForceToApply * currentMovementSpeed + movementDirection;
        if (addVerticalFallingSpeed) currentForceToApply -= up * verticalFallingSpeed;
        mainPlayerController.setExternalForceOnAir(currentForceToApply, airControlAmount);
        // Kept for handSpeedOn, which passes it on when the hook comes off.
        lastVelocityAdded = currentForceToApply;
    }

    void checkCloseToTarget()
    {
        // After a throw of 20 metres a share of 0.1 starts the end action below 2 metres; the flag
        // keeps it from starting again on the next step.
        if (closeToReachTargetChecked || currentDistance >= initialDistanceToTarget * minDistancePercentageToUseHookEndAction) return;
        closeToReachTargetChecked = true;
        if (setAnimatorState) playAction(hookEndActionID, hookEndActionName);
    }

    /// <summary>
    /// Needs a fresh currentDistance. The first call only sets the mark, and later ones decide
    /// nothing until timeToStopHookIfStuck has passed.
    /// </summary>
    public void checkIfObjectIsMoving()
    {
        if (!checkIfObjectStuck) return;
        if (lastTimeObjectMoving is { } since)
        {
            if (Time.Now <= since + timeToStopHookIfStuck) return;
            // With a mark at 10 metres and a minimum of 1, a distance of 8.5 is enough progress,
            // as 10 is more than 9.5. At 9.2 it is not, and the hook lets go.
            if (lastDistanceToObject <= currentDistance + minDistanceToCheckStuck)
            {
                Log.WriteIf(showDebugPrint, $"position hasn't changed in {timeToStopHookIfStuck} time, stop hook");
                removeHook();
            }
        }
        lastTimeObjectMoving = Time.Now;
        lastDistanceToObject = currentDistance;
    }
}
