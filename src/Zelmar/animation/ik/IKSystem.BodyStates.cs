namespace Zelmar;

/// <summary>A body that floats or flies: limbs that trail and bob, and a lean into the way it goes.</summary>
public partial class IKSystem
{
    public class IKBodyInfoState
    {
        public string Name = "";
        public List<IKBodyInfo> IKBodyInfoList = new();

        /// <summary>Degrees of lean for a full stick, sideways and ahead, and how fast the body follows.</summary>
        public float IKBodyCOMRotationAmountX = 20;
        public float IKBodyComRotationAmountY = 20;
        public float IKBodyCOMRotationSpeed = 2;
        public bool increaseRotationAmountWhenHigherSpeed;
        public float increasedIKBodyCOMRotationAmountX = 20;
        public float increasedIKBodyComRotationAmountY = 20;
        public float increasedIKBodyCOMRotationSpeed = 2;

        public float busyBodyPartWeightLerpSpeed = 3;
        /// <summary>The limbs start raised, and settle for this long before they begin to bob.</summary>
        public float delayForVerticalMovement = 1;
        public float verticalMovementTransitionSpeed = 5;
        public float extraVerticalPositionAtStart = 0.5f;
        public float extraVerticalPositionAtStartMultiplier = 0.5f;

        public bool currentlyActive;
        public float currentIKBodyCOMRotationAmountX;
        public float currentIKBodyCOMRotationAmountY;
        public float currentIKBodyCOMRotationSpeed = 2;
    }

    /// <summary>One limb of a body state.</summary>
    public class IKBodyInfo
    {
        public string Name = "";
        public bool IKBodyPartEnabled = true;
        public Transform targetToFollow;
        public IKGoal IKGoal;
        public bool isHand;
        /// <summary>Moves the knee or elbow instead.</summary>
        public bool useIKHint;
        public IKHint IKHint;

        public float weightLerpSpeed;
        public float limbsMovementSpeed;
        public bool useSin = true;
        public float limbMovementAmount;
        /// <summary>How fast it bobs at rest, and under way.</summary>
        public float limbVerticalMovementSpeed;
        public float slowLimbVerticalMovementSpeed = 0.2f;
        /// <summary>How far it may trail: x sideways, y ahead and behind.</summary>
        public Vector2 minClampPosition;
        public Vector2 maxClampPosition;

        public bool bodyPartBusy;
        public float currentIKWeight;
        public float IKBodyWeigthTarget;
        public float currentLimbVerticalMovementSpeed;
        public Vector3 originalPosition;
        public Vector3 newPosition;
        public float posTargetY;
        public Vector3 IKGoalPosition;
        public Quaternion IKGoalRotation = Quaternion.Identity;
    }

    public List<IKBodyInfoState> IKBodyInfoStateList = new();

    public bool IKBodyPaused;
    public bool IKBodyInfoActive;
    public bool disablingIKBodyInfoActive;
    public IKBodyInfoState currentIKBodyInfoState;
    public Vector2 playerInputAxis;

    bool IKBodyInfoStateListOriginalPositionAssigned;
    bool resetIKCOMRotationChecked;
    float lastTimeIkBodyStateActive;
    Routine resetBodyRotationCoroutine;

    void recordRestPositions()
    {
        if (IKBodyInfoStateListOriginalPositionAssigned) return;
        IKBodyInfoStateListOriginalPositionAssigned = true;
        foreach (var state in IKBodyInfoStateList)
            foreach (var part in state.IKBodyInfoList) part.originalPosition = part.targetToFollow.LocalPosition;
    }

    /// <summary>A name that no state has means the state that was switched last.</summary>
    public void setIKBodyState(bool state, string IKBodyStateName)
    {
        recordRestPositions();
        foreach (var named in IKBodyInfoStateList)
        {
            if (named.Name != IKBodyStateName) continue;
            currentIKBodyInfoState = named;
            named.currentlyActive = state;
        }
        if (currentIKBodyInfoState is not { } current) return;

        if (state) IKBodyInfoActive = true;
        disablingIKBodyInfoActive = !state;
        foreach (var part in current.IKBodyInfoList)
        {
            if (state)
            {
                part.targetToFollow.LocalPosition = part.originalPosition + Vector3.Up * current.extraVerticalPositionAtStartMultiplier;
                part.posTargetY = current.extraVerticalPositionAtStart;
            }
            setBusy(part, part.isHand && usingHands);
        }

        if (state) StopRoutine(resetBodyRotationCoroutine);
        else resetBodyRotation();
        lastTimeIkBodyStateActive = Time.Now;
    }

    public void setIKBodyPausedState(bool state) => IKBodyPaused = state;

    void setBusy(IKBodyInfo part, bool busy)
    {
        part.bodyPartBusy = busy;
        part.IKBodyWeigthTarget = busy || disablingIKBodyInfoActive ? 0 : 1;
    }

    void updateBodyState()
    {
        var state = currentIKBodyInfoState;
        var body = playerControllerManager;
        if (!body) return;
        if (body.playerOnGround && !disablingIKBodyInfoActive)
        {
            lean(Vector3.Zero, Time.Delta * state.currentIKBodyCOMRotationSpeed);
            return;
        }

        resetIKCOMRotationChecked = true;
        playerInputAxis = body.axisValues;
        var anyWeight = false;
        foreach (var part in state.IKBodyInfoList)
        {
            if (!part.IKBodyPartEnabled) continue;
            updateBodyPart(state, part);
            anyWeight |= part.currentIKWeight > 0;
        }

        if (!disablingIKBodyInfoActive) leanIntoMovement(state);
        else if (!anyWeight) IKBodyInfoActive = disablingIKBodyInfoActive = false;
    }

    void updateBodyPart(IKBodyInfoState state, IKBodyInfo part)
    {
        setBusy(part, IKBodyPaused || playerControllerManager.actionActive || part.isHand && usingHands);
        var rate = part.bodyPartBusy ? state.busyBodyPartWeightLerpSpeed : part.weightLerpSpeed;
        part.currentIKWeight = Maths.MoveTowards(part.currentIKWeight, part.IKBodyWeigthTarget, rate * Time.Delta);

        if (!part.bodyPartBusy) trail(state, part);
        else if (part.currentIKWeight == 0) return; // the limb is somebody else's

        if (part.useIKHint) animator.SetIKHint(part.IKHint, part.currentIKWeight, part.IKGoalPosition);
        else animator.SetIK(part.IKGoal, part.currentIKWeight, part.IKGoalPosition, part.IKGoalRotation);
    }

    void trail(IKBodyInfoState state, IKBodyInfo part)
    {
        var stick = playerInputAxis;
        part.currentLimbVerticalMovementSpeed = stick == Vector2.Zero ? part.limbVerticalMovementSpeed : part.slowLimbVerticalMovementSpeed;
        var phase = Time.Now * part.currentLimbVerticalMovementSpeed;
        part.posTargetY = Time.Now > lastTimeIkBodyStateActive + state.delayForVerticalMovement
            ? (part.useSin ? MathF.Sin(phase) : MathF.Cos(phase)) * part.limbMovementAmount
            : Maths.Lerp(part.posTargetY, 0, Maths.Divide(Time.Delta, state.verticalMovementTransitionSpeed));

        var offset = playerControllerManager.isPlayerMovingOn3dWorld()
            ? new Vector3(-stick.X, part.posTargetY, -stick.Y)
            : new Vector3(0, part.posTargetY - 0.125f * stick.Y, -MathF.Abs(stick.X));
        offset.X = Maths.Clamp(offset.X, part.minClampPosition.X, part.maxClampPosition.X);
        offset.Z = Maths.Clamp(offset.Z, part.minClampPosition.Y, part.maxClampPosition.Y);
        part.newPosition = part.originalPosition + offset;

        var target = part.targetToFollow;
        target.LocalPosition = Maths.Slerp(target.LocalPosition, part.newPosition, part.limbsMovementSpeed * Time.Delta);
        (part.IKGoalPosition, part.IKGoalRotation) = (target.Position, target.Rotation);
    }

    void leanIntoMovement(IKBodyInfoState state)
    {
        var targetRotation = Vector3.Zero;
        if (!weaponsManager || !weaponsManager.isPlayerCarringWeapon())
        {
            var fast = state.increaseRotationAmountWhenHigherSpeed && playerControllerManager.movementSpeedIncreased;
            var sideways = state.currentIKBodyCOMRotationAmountX = fast
                ? state.increasedIKBodyCOMRotationAmountX : state.IKBodyCOMRotationAmountX;
            var ahead = state.currentIKBodyCOMRotationAmountY = fast
                ? state.increasedIKBodyComRotationAmountY : state.IKBodyComRotationAmountY;
            state.currentIKBodyCOMRotationSpeed = fast ? state.increasedIKBodyCOMRotationSpeed : state.IKBodyCOMRotationSpeed;

            var stick = playerInputAxis;
            targetRotation = playerControllerManager.isPlayerMovingOn3dWorld()
                ? new(stick.Y * ahead, 0, stick.X * sideways)
                : new((stick.Y - MathF.Abs(stick.X)) * sideways, 0, 0);
        }
        lean(targetRotation, Time.Delta * state.currentIKBodyCOMRotationSpeed);
    }

    void lean(Vector3 angles, float share)
    {
        if (IKBodyCOM) IKBodyCOM.LocalRotation = Maths.Lerp(IKBodyCOM.LocalRotation, Quaternion.Euler(angles), share);
    }

    public void resetBodyRotation()
    {
        StopRoutine(resetBodyRotationCoroutine);
        if (currentIKBodyInfoState != null)
            resetBodyRotationCoroutine = StartRoutine(comeUpright(currentIKBodyInfoState.IKBodyCOMRotationSpeed));
    }

    IEnumerator comeUpright(float speed)
    {
        for (var t = 0f; t < 1 && speed > 0;)
        {
            t += Time.Delta * speed;
            lean(Vector3.Zero, t);
            yield return null;
        }
    }
}
