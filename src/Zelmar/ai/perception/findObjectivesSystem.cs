/*
 * Runs the character's frame: partner first, then the brains, the checks after a pause, and
 * decide, which looks for targets before it lets him attack, flee or wander. Without the parts
 * named in hasParts a frame does nothing. A pause stops all but the partner update and, if asked
 * for, detection; after it, decide stays off until the player controller reports canMove. Walks to
 * a mere place go through one marker transform, which markPosition moves and walkToPlace hands to
 * the nav mesh.
 */
namespace Zelmar;

/// <summary>
/// What an AI character sees and hears, and whom it goes for. It decides whether and where to attack; the brain of its attack
/// type decides how, and <see cref="AINavMesh"/> takes it there.
/// </summary>
public partial class findObjectivesSystem : Component, IHearsNoise
{
    public enum AIAttackType { none, weapons, closeCombat, powers, melee }

    // ---- sight

    /// <summary>What the line of sight to a target or a suspect can meet.</summary>
    public LayerMask layerMask;
    public LayerMask layerToCheckTargets;
    public bool checkRaycastToViewTarget = true;
    public LayerMask layerToCheckRaycastToViewTarget;
    public bool useVisionRange = true;
    /// <summary>The whole cone, in degrees.</summary>
    public float visionRange = 90;
    /// <summary>So close a target is noticed outside the cone too.</summary>
    public float minDistanceToAdquireTarget = 2;
    public bool allowDetectionWhenTooCloseEvenNotVisible;
    public bool canSeeHiddenTargets;
    public bool canSeeTargetsOnStealthMode;
    public float lookAtTargetSpeed = 10;
    public float longDistance = 100000;

    public string surprisedCharacterStateName = "Surprised";
    public string wonderingCharacterStateName = "Wondering";

    // ---- getting up after a pause

    public bool ignoreVisionRangeWhenGetUp;
    public float timeToIgnoreVisionRange = 1;
    public bool searchEnemiesAroundOnGetUpEnabled = true;

    public bool resetCameraRotationOnStart;
    public bool showDebugPrint;

    // ---- parts

    /// <summary>The eyes: every sight ray starts here.</summary>
    public Transform rayCastPosition;
    public SphereCollider fovTrigger;
    public Component viewTrigger;
    public AIViewTriggerSystem mainAIViewTriggerSystem;
    public AINavMesh AINavMeshManager;
    public characterFactionManager factionManager;
    public playerController playerControllerManager;
    public AIPatrolSystem AIPatrolManager;
    public usingDevicesSystem usingDevicesManager;
    public SceneObject AIGameObject;

    // ---- state

    public bool AIPaused;
    public bool AIDead;
    public bool ignoreVisionRangeActive;
    public bool targetDetectionActiveOnPausedAIState;

    Transform AIParent;
    /// <summary>
    /// Taken in OnStart; wandering measures its distances from here.
    /// </summary>
    Vector3 startPosition;
    /// <summary>Put wherever the character is to walk that is no object: a noise, a point to wander to.</summary>
    Transform emptyTargetPositionTransform;
    /// <summary>
    /// Only the local height of the eyes is kept, as setRayCastPositionOffsetValue varies nothing
    /// else.
    /// </summary>
    float originalRayCastPosition;
    bool resetVerticalCameraRotationActive;
    bool AIParentChecked;
    bool gettingUpActive;
    bool checkingIfCanMoveAfterGettingUp;
    float lastTimePaused;

    Transform AITransform => AIGameObject ? AIGameObject.Transform : Transform;
    /// <summary>
    /// OnFrame relies on this test, so the methods it calls use these four without checking them
    /// again.
    /// </summary>
    bool hasParts => AINavMeshManager && playerControllerManager && factionManager && rayCastPosition;

    protected override void OnCreate()
    {
        if (!AIGameObject) AIGameObject = SceneObject;
        // whoever spawns a character may alert it before its first frame
        storeStartValues();
    }

    protected override void OnStart()
    {
        // Stored a second time, so that a radius or eye height set between creation and the first
        // frame counts as the original one.
        storeStartValues();
        AIParent = AITransform.Parent;
        startPosition = AITransform.Position;
        if (!hasParts) return;

        // A running patrol takes precedence over wandering. This has to be settled before the next
        // line, which remembers the outcome as the original setting.
        if (wanderEnabled && hasRunningPatrol && AIPatrolManager.SceneObject.ActiveSelf) wanderEnabled = false;
        originalWanderEnabled = wanderEnabled;
        // A behavior that was already assigned before the start is kept.
        if (attackType != AIAttackType.none && !currentAIBehaviorAssigned) chooseAttackType(attackType);
    }

    void storeStartValues()
    {
        if (fovTrigger) currentFovRadius = originalFOVRadius = fovTrigger.Radius;
        if (rayCastPosition) originalRayCastPosition = rayCastPosition.LocalPosition.Y;
        storeMinDistances();
    }

    protected override void OnDestroy()
    {
        // The marker hangs under AIParent or under nothing, not under this character, so it would
        // outlive him if it were not destroyed here.
        if (emptyTargetPositionTransform) SceneObject.Destroy(emptyTargetPositionTransform.SceneObject);
    }

    protected override void OnFrame()
    {
        if (!hasParts) return;
        // Stands before the pause check, so the partner is kept up to date during a pause too.
        updatePartner();

        if (AIPaused)
        {
            // During a pause targets are looked for only on request, and not while he is getting
            // up or searching for a weapon.
            if (targetDetectionActiveOnPausedAIState && !checkingIfCanMoveAfterGettingUp && !searchingWeapon) closestTarget();
            return;
        }

        updateBrains();
        checkDetectionPause();
        checkGettingUp();
        AINavMeshManager.onGround = playerControllerManager.playerOnGround;
        // After a pause the character may still be unable to move; until checkGettingUp has seen
        // canMove, he neither picks targets nor attacks, flees or wanders.
        if (!checkingIfCanMoveAfterGettingUp) decide();
        checkParent();
        resetEyes();
    }

    void decide()
    {
        if (!searchingWeapon)
        {
            // Targets are refreshed first, so that the attack or flight below works with what was
            // found in this frame.
            closestTarget();
            checkIfPartnerIsLost();
        }

        // Fleeing is reached not only with attackType none, but also while a weapon is being
        // searched for, provided avoidEnemies is set.
        if (attackType != AIAttackType.none && !searchingWeapon) checkAttackState();
        else if (avoidEnemies) checkRunAwayState();

        checkIfReturnIsComplete();
        // Wandering comes last and gives way to a noise being checked and to running away from a
        // position.
        if (!wanderStatePaused && !checkingNoiseActive && !runningAwayFromPosition) updateWanderState();
    }

    // ---- pause and getting up

    public void pauseAction(bool state)
    {
        AIPaused = state;
        // Asked on each call, on pausing as well as on resuming; without a player controller the
        // character counts as alive.
        AIDead = playerControllerManager && playerControllerManager.checkIfPlayerDeadFromHealthComponent();
        if (AIDead) withdrawFromFight();
        else resetAttackState();

        if (ignoreVisionRangeWhenGetUp && playerControllerManager && !playerControllerManager.actionActive)
        {
            // Both pausing and resuming start this time anew. Resumed at 20 with
            // timeToIgnoreVisionRange at 1, he ignores the vision cone until the time is past 21.
            // During the pause itself it does not run out, because checkGettingUp is not called
            // then.
            ignoreVisionRangeActive = gettingUpActive = true;
            lastTimePaused = Time.Now;
        }

        if (!state) checkingIfCanMoveAfterGettingUp = true;
        else if (runningAwayFromPosition) finishRunningAwayFromPosition();
        // the movement has let go of the target for the pause
        if (!state && onSpotted) AINavMeshManager.lookAtTaget(true);

        disableWanderValues();
        // Cleared on each call, so whoever wants detection during a pause has to call
        // setTargetDetectionActiveOnPausedAIState after pauseAction, not before.
        targetDetectionActiveOnPausedAIState = checkTargetsOnTriggerPaused = false;
        resetBehaviorStates();
    }

    void withdrawFromFight()
    {
        // The patrol is stopped on any death; the enemies are told only if
        // sendRemoveEnemyAroundOnDeath is set.
        if (AIPatrolManager) AIPatrolManager.pauseOrPlayPatrol(true);
        if (!sendRemoveEnemyAroundOnDeath) return;
        foreach (var enemy in enemyInfoList) tellNoLongerAround(enemy);
    }

    void checkGettingUp()
    {
        if (checkingIfCanMoveAfterGettingUp && playerControllerManager.canMove)
        {
            checkingIfCanMoveAfterGettingUp = false;
            if (currentAIBehavior) currentAIBehavior.checkIfDrawWeaponsWhenResumingAI();
        }
        // gettingUpActive marks that pauseAction started the time. When only
        // setIgnoreVisionRangeActiveState has switched the cone off, no time limit applies and the
        // caller has to switch it on again.
        if (gettingUpActive && ignoreVisionRangeActive && Time.Now > lastTimePaused + timeToIgnoreVisionRange)
            ignoreVisionRangeActive = gettingUpActive = false;
    }

    /// <summary>A character is placed by turning its holder. Its body and camera keep that turn, the holder gives it up.</summary>
    void checkParent()
    {
        // Done once. While the character turns to a surface nothing is marked as checked, so the
        // next frame tries again.
        if (AIParentChecked || !AIParent) return;
        // a turn to a new gravity has taken him from his holder for the moment
        if (playerControllerManager.characterRotatingToSurface) return;
        AIParentChecked = true;

        var rigObject = playerControllerManager.playerCameraGameObject;
        var rig = rigObject ? rigObject.Transform : null;
        // Body and camera rig have to be detached before the holder is reset, or the reset would
        // turn them along. With a holder turned by 90 degrees, the body still faces 90 afterwards
        // while the holder stands at 0.
        AITransform.SetParent(null);
        if (rig) rig.SetParent(null);
        AIParent.Rotation = Quaternion.Identity;
        AITransform.SetParent(AIParent);
        if (!rig) return;
        rig.SetParent(AIParent);
        if (resetCameraRotationOnStart) rig.Rotation = Quaternion.Identity;
    }

    // ---- the eyes

    public void lookAtCurrentPlaceToShoot()
    {
        if (placeToShoot) lookAtDirection(placeToShoot.Position - rayCastPosition.Position);
    }

    void lookAtDirection(Vector3 direction) => AISight.turn(rayCastPosition, direction, AITransform.Up, lookAtTargetSpeed);

    public void resetLookAtDirection() =>
        rayCastPosition.Rotation = Maths.Slerp(rayCastPosition.Rotation, Quaternion.Identity, lookAtTargetSpeed * Time.Delta);

    void resetEyes()
    {
        if (!resetVerticalCameraRotationActive) return;
        // Each frame covers a share of the angle that is left: at speed 10 and 60 frames a second,
        // one sixth. Such a turn never quite arrives, so the next line ends it below 0.2.
        rayCastPosition.LocalRotation = Maths.Slerp(rayCastPosition.LocalRotation, Quaternion.Identity, lookAtTargetSpeed * Time.Delta);
        if (Maths.Angle(rayCastPosition.LocalRotation, Quaternion.Identity) < 0.2f) resetVerticalCameraRotationActive = false;
    }

    public void setRayCastPositionOffsetValue(float newValue)
    {
        // Sets the sideways and forward offsets to zero as well, so the eyes sit straight above
        // their parent's origin.
        if (rayCastPosition) rayCastPosition.LocalPosition = new(0, newValue, 0);
    }

    public void setOriginalRayCastPositionOffsetValue() => setRayCastPositionOffsetValue(originalRayCastPosition);

    // ---- where to walk

    Transform markPosition(Vector3 position)
    {
        // Created on first use and then reused. As it is one and the same transform, a later call
        // also moves the place of a walk that is still under way.
        if (!emptyTargetPositionTransform)
            emptyTargetPositionTransform = new SceneObject("Empty Target Position Transform", AIParent).Transform;
        emptyTargetPositionTransform.Position = position;
        return emptyTargetPositionTransform;
    }

    /// <summary>
    /// Lifted off the surface along its normal: on level ground at height 2 the mark lies at 2.3.
    /// </summary>
    static Vector3 above(in RaycastHit ground) => ground.Point + ground.Normal * 0.3f;

    void walkToPlace(Transform place)
    {
        // Registered as an object and not as a friend, since the marker is no character.
        AINavMeshManager.setTarget(place);
        AINavMeshManager.setTargetType(isFriendly: false, isObject: true);
    }

    float distanceTo(Transform other) => Vector3.Distance(AITransform.Position, other.Position);

    public bool isAIPaused() => AIPaused;
    public AINavMesh getAINavMesh() => AINavMeshManager;
    public float getRemainingDistanceToTarget() => AINavMeshManager.getRemainingDistanceToTarget();
    public void setIgnoreVisionRangeActiveState(bool state) => ignoreVisionRangeActive = state;
    public void setTargetDetectionActiveOnPausedAIState(bool state) => targetDetectionActiveOnPausedAIState = state;

    // ---- for the tools that build characters

    public void setAvoidEnemiesStateFromEditor(bool state) => avoidEnemies = state;
    public void setVisonRangeValueFromEditor(float newValue) => visionRange = newValue;
    public void setUseVisionRangeValueFromEditor(bool state) => useVisionRange = state;
    public void setCanHearNoiseStateFromEditor(bool state) => canHearNoises = state;
    /// <summary>
    /// Used before OnStart, this also decides originalWanderEnabled, unless a running patrol turns
    /// wandering off; used later, it leaves that field alone.
    /// </summary>
    public void setWanderEnabledStateFromEditor(bool state) => wanderEnabled = state;
    public void setFollowPartnerOnTriggerFromEditor(bool state) => setFollowPartnerOnTriggerState(state);
    public void setUseNoiseReactionInfoStateFromEditor(bool state) => useNoiseReactionInfo = state;
    public void setUseAbilitiesBehaviorStateFromEditor(bool state) => useAbilitiesBehavior = state;
    public void setExtraFieldOfViewRadiusOnSpotFromEditor(float newValue) => extraFieldOfViewRadiusOnSpot = newValue;
}
