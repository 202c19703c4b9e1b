/*
 * Keeps track of whether the bow is out and which kind of arrow it shoots. setBowActiveState leads
 * to takeOut, which reads the holder from the grabbed object, makes its kind current and starts a
 * loop on the physics step; that loop watches ground and crouch, pauses movement and drives quick
 * shots. putAway undoes this, and drops a loaded bow while the holder is still known. The kind
 * made current supplies the firing part and the pull factors that the shots use.
 */
namespace Zelmar;

/// <summary>
/// A character's skill with the bow, which it holds as a melee weapon. Events drive all of it: the buttons call the input operations,
/// and the moments of its actions call <see cref="setPullBowState"/> and <see cref="fireCurrentBowWeapon"/>.
/// This file takes the bow out, puts it away, and chooses the kind of arrow.
/// </summary>
public partial class bowSystem : Component
{
    /// <summary>A bow that has just been thrown or caught is not drawn or holstered on top of that.</summary>
    const float secondsAfterThrow = 0.7f;

    public bool useDrawHolsterActionAnimations = true;
    public string drawBowActionName = "Draw Bow";
    public string holsterBowActionName = "Holster Bow";

    public List<bowWeaponSystemInfo> bowWeaponSystemInfoList = new();
    public bool arrowsManagedByInventory;
    public bool resetArrowIndexOnBowStateChangeEnabled = true;

    public bool canMoveWhileUsingBowEnabled = true;
    public bool stopAimBowOnLanding;
    public bool showDebugPrint;

    public EventList eventOnBowEnabled = new();
    public EventList eventOnBowDisabled = new();

    public playerActionSystem mainPlayerActionSystem;
    public playerController mainPlayerController;
    public playerCamera mainPlayerCamera;
    public upperBodyRotationSystem mainUpperBodyRotationSystem;
    public headTrack mainHeadTrack;
    public grabbedObjectMeleeAttackSystem mainGrabbedObjectMeleeAttackSystem;
    public arrowManager mainArrowManager;

    // ---- state

    public bool bowActive;
    public int currentBowWeaponID;
    /// <summary>The place in the holder's list.</summary>
    public int currentMultipleArrowTypeIndex;
    /// <summary>
    /// Copied from the current kind by makeCurrent, and only if arrowsManagedByInventory is set.
    /// Together with that flag and a manager it decides, in usesInventoryArrows, whether shots use
    /// up arrows.
    /// </summary>
    public bool checkArrowsOnInventory;
    public bool arrowsAvailableToFire = true;
    public bool onGroundState;
    public bool pauseMoveInputActive;
    public simpleWeaponSystem currentSimpleWeaponSystem;
    public bowHolderSystem currentBowHolderSystem;

    Routine updateBowCoroutine;

    public bowWeaponSystemInfo currentBowWeaponSystemInfo { get; private set; }

    playerController body => mainPlayerController;
    grabbedObjectMeleeAttackSystem melee => mainGrabbedObjectMeleeAttackSystem;
    bool usesInventoryArrows => arrowsManagedByInventory && checkArrowsOnInventory && mainArrowManager;

    public bool canUseWeaponsInput() => body.canPlayerMove() && !body.playerIsBusy();
    public void setArrowsAvailableToFireState(bool state) => arrowsAvailableToFire = state;

    // ---- out, and away

    public void setBowActiveState(bool state)
    {
        // A repeated call does nothing, so events, animations and the loop are not started twice.
        if (bowActive == state) return;
        bowActive = state;
        if (state) takeOut();
        else putAway();
    }

    void takeOut()
    {
        playUnlessThrown(drawBowActionName, melee.getLastTimeObjectReturn());
        eventOnBowEnabled.Invoke();
        // With nothing grabbed, the bow counts as out and the event has been raised, but no kind
        // is chosen and the loop does not start.
        if (!melee.currentGrabbedObjectTransform) return;

        currentBowHolderSystem = melee.currentGrabbedObjectTransform.GetComponent<bowHolderSystem>();
        if (currentBowHolderSystem) selectArrows(currentBowHolderSystem.getBowWeaponID());
        // Only the place in the list is reset; the kind in use is the holder's own bowWeaponID.
        // The first change of arrows therefore goes to the second entry.
        if (resetArrowIndexOnBowStateChangeEnabled) currentMultipleArrowTypeIndex = 0;

        aimInputPressedDown = false;
        // Prevents two loops side by side, and clears onGroundState, so the new loop begins with
        // mindAir.
        stopUpdateBowStateCoroutine();
        updateBowCoroutine = StartRoutine(updateBowStateCoroutine());
    }

    void putAway()
    {
        if (body.canPlayerMove()) playUnlessThrown(holsterBowActionName, melee.getLastTimeObjectThrown());
        eventOnBowDisabled.Invoke();
        // Before the holder is forgotten below, as the end of the aim and the cancel are reported
        // to it. The strafe hold, the quick shot and the delayed lowering are not ended in there,
        // so they follow here.
        if (bowLoadedActive) dropLoadedState();
        body.strafeHold.LetGo(this);

        setPositionToPlaceArrowActiveState(false);
        currentBowHolderSystem = null;
        if (mainArrowManager) mainArrowManager.enableOrDisableArrowInfoPanel(false);
        if (currentSimpleWeaponSystem) currentSimpleWeaponSystem.Enabled = false;

        aimInputPressedDown = aimInputPressedOnFireArrowWithoutAim = false;
        endQuickShot();
        stopCancelBowStateCoroutine();
        stopUpdateBowStateCoroutine();
        // The loop that would lift the pause has been stopped, so without this call the character
        // could stay unable to move.
        pauseMovement(false);
    }

    /// <summary>
    /// After a flight that ended at 10, the action plays only once the game clock is past 10.7, and
    /// not while objectThrown is set.
    /// </summary>
    void playUnlessThrown(string actionName, float lastFlight)
    {
        if (useDrawHolsterActionAnimations && Time.Now > lastFlight + secondsAfterThrow && !melee.objectThrown)
            mainPlayerActionSystem.activateCustomAction(actionName);
    }

    /// <summary>
    /// The holder is remembered until putAway; if there is none, the body's children are searched
    /// at each call.
    /// </summary>
    public bowHolderSystem getCurrentBowHolderSystem()
    {
        if (!currentBowHolderSystem) currentBowHolderSystem = body.GetComponentInChildren<bowHolderSystem>();
        return currentBowHolderSystem;
    }

    /// <summary>
    /// The holder is passed to the call as its argument, so callers can use static lambdas that
    /// capture nothing. Without a holder the call is dropped.
    /// </summary>
    void tellHolder(Action<bowHolderSystem> call)
    {
        if (getCurrentBowHolderSystem()) call(currentBowHolderSystem);
    }

    // ---- the kinds of arrow

    public void inputChangeArrowType()
    {
        if (!bowActive || !canUseWeaponsInput() || aimingBowActive) return;
        var holder = getCurrentBowHolderSystem();
        if (!holder || !holder.canUseMultipleArrowType || holder.bowWeaponIDList.Count == 0) return;

        // With three kinds the index runs 0, 1, 2, 0. The comparison also catches an index kept
        // from a bow with a longer list: 4 becomes 5, and in a list of two that gives 0.
        if (++currentMultipleArrowTypeIndex >= holder.bowWeaponIDList.Count) currentMultipleArrowTypeIndex = 0;
        selectArrows(holder.bowWeaponIDList[currentMultipleArrowTypeIndex]);
    }

    void selectArrows(int bowWeaponID)
    {
        setCurrentBowWeaponSystemByID(currentBowWeaponID = bowWeaponID);
        // Read only after the kind is set, because makeCurrent may have changed
        // checkArrowsOnInventory.
        if (!usesInventoryArrows) return;
        mainArrowManager.updateArrowAmountText();
        mainArrowManager.checkIfArrowsFoundOnInventory();
    }

    /// <summary>
    /// Ids should be unique: with two alike, both are made current in turn and the last one stays.
    /// If none matches, the other kinds are still switched off, but currentBowWeaponSystemInfo
    /// keeps its old value.
    /// </summary>
    public void setCurrentBowWeaponSystemByID(int bowWeaponID)
    {
        // bows that are put away come first: two kinds may share a firing part
        foreach (var kind in bowWeaponSystemInfoList)
        {
            if (kind.bowWeaponID == bowWeaponID || !kind.isCurrentBowWeapon) continue;
            kind.isCurrentBowWeapon = false;
            if (kind.useEventOnBowSelected) kind.eventOnBowUnselected.Invoke();
            if (kind.mainSimpleWeaponSystem) kind.mainSimpleWeaponSystem.Enabled = false;
        }
        foreach (var kind in bowWeaponSystemInfoList)
            if (kind.bowWeaponID == bowWeaponID) makeCurrent(kind);
    }

    /// <summary>
    /// Runs even for a kind that is current already, as when the same bow is taken out again:
    /// putAway has disabled the firing part and hidden the panel, and this brings them back. The
    /// selection event is raised again too.
    /// </summary>
    void makeCurrent(bowWeaponSystemInfo kind)
    {
        currentBowWeaponSystemInfo = kind;
        currentBowWeaponID = kind.bowWeaponID;
        kind.isCurrentBowWeapon = true;
        currentSimpleWeaponSystem = kind.mainSimpleWeaponSystem;
        if (currentSimpleWeaponSystem) currentSimpleWeaponSystem.Enabled = true;
        // Must precede the use of usesInventoryArrows below, which depends on it.
        if (arrowsManagedByInventory) checkArrowsOnInventory = kind.checkArrowsOnInventory;

        if (mainArrowManager)
        {
            mainArrowManager.enableOrDisableArrowInfoPanel(kind.showArrowTypeIcon);
            mainArrowManager.setArrowTypeIcon(kind.bowIcon, useInfiniteArrows: !kind.checkArrowsOnInventory);
        }
        if (usesInventoryArrows) mainArrowManager.setCurrentArrowInventoryObjectName(kind.arrowInventoryObjectName);
        if (kind.useEventOnBowSelected) kind.eventOnBowSelected.Invoke();
    }

    // ---- while it is out

    public void stopUpdateBowStateCoroutine()
    {
        StopRoutine(updateBowCoroutine);
        onGroundState = false;
    }

    IEnumerator updateBowStateCoroutine()
    {
        while (true)
        {
            yield return Wait.PhysicsStep;
            // The branch goes by the ground state of the step before, so the step of a landing
            // still runs mindAir; mindGround takes over on the next one.
            if (onGroundState) mindGround();
            else mindAir();
            if (fireArrowWithoutAimActive) runQuickShot();
        }
    }

    void mindGround()
    {
        onGroundState = body.isPlayerOnGround();
        if (!canMoveWhileUsingBowEnabled) pauseMovement(aimingBowActive || fireArrowWithoutAimActive);
        if (onGroundState && body.isCrouching()) cancelBowLoadedStateIfActive();
    }

    void mindAir()
    {
        onGroundState = body.isPlayerOnGround();
        // True only on the step of the landing itself, so an aim taken later on the ground is not
        // touched.
        if (onGroundState && stopAimBowOnLanding && aimingBowActive) cancelBowLoadedStateIfActive();
        pauseMovement(false);
    }

    void pauseMovement(bool state)
    {
        // The loop asks on each step; only a change reaches the body, and its input is reset once
        // per pause.
        if (pauseMoveInputActive == state) return;
        body.setMoveInputPausedState(pauseMoveInputActive = state);
        if (state) body.resetPlayerControllerInput();
    }

    /// <summary>One kind of arrow.</summary>
    public class bowWeaponSystemInfo
    {
        public string Name = "";
        public int bowWeaponID;
        public bool isCurrentBowWeapon;

        /// <summary>Without it these arrows never run out.</summary>
        public bool checkArrowsOnInventory;
        public string arrowInventoryObjectName = "";

        /// <summary>
        /// The list reaches an arrow through givePull, so it also takes usePullBowMultipliers.
        /// </summary>
        public bool checkSurfaceTypeDetected;
        public List<arrowSurfaceTypeInfo> arrowSurfaceTypeInfoList = new();

        public simpleWeaponSystem mainSimpleWeaponSystem;
        public bool showArrowTypeIcon = true;
        public Texture bowIcon;

        /// <summary>
        /// When off, setPullBowState still notes the time of the pull, which firing needs, but
        /// leaves the arrows' drop and damage alone.
        /// </summary>
        public bool usePullBowMultipliers;
        /// <summary>Seconds of pull that take 1 off the drop factor.</summary>
        public float pullBowForceRateMultiplier = 0.1f;
        /// <summary>The drop factor of an arrow that is let go at once.</summary>
        public float initialPullBowForceRateMultiplier = 30;
        /// <summary>What a second of pull adds to the damage factor.</summary>
        public float pullBowDamageRateMultiplier = 0.1f;
        public float maxPullBowDamageRateMultiplier = 10;

        public bool useEventOnBowSelected;
        public EventList eventOnBowSelected = new();
        public EventList eventOnBowUnselected = new();

        /// <summary>
        /// With 30 and 0.1, one second gives 30 - 10 = 20 and 2.5 seconds give 5. From about 3
        /// seconds on the difference is no longer above 0 and the factor is 1. A rate of 0 also
        /// ends at 1.
        /// </summary>
        public float dropAfter(float secondsPulled) =>
            initialPullBowForceRateMultiplier - secondsPulled / pullBowForceRateMultiplier is > 0 and var drop ? drop : 1;

        /// <summary>
        /// With 0.1 and a maximum of 10, no pull gives 1, five seconds give 1.5, and anything from
        /// 90 seconds on stays at 10. The maximum belongs at 1 or above, since 1 is the floor.
        /// </summary>
        public float damageAfter(float secondsPulled) =>
            Maths.Clamp(secondsPulled * pullBowDamageRateMultiplier + 1, 1, maxPullBowDamageRateMultiplier);
    }

    /// <summary>What an arrow does on things whose <see cref="meleeAttackSurfaceInfo"/> has that name.</summary>
    public class arrowSurfaceTypeInfo
    {
        public string Name = "";
        /// <summary>It takes both for the arrow not to stick.</summary>
        public bool isObstacle, arrowBounceOnSurface;
        public bool dropArrowPickupOnBounce;
        public bool addExtraForceOnBounce;
        public float extraForceOnBounce;
    }
}
