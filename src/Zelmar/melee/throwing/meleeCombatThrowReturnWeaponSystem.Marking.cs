/*
 * Turns the throw button into a plain throw, a recall or a chain of targets. While the button is
 * held, markTargets fills the lists; the release takes the first target into objectToFollow and
 * starts the throw. Each goOnWithChain then launches the weapon at the next target, until the list
 * is empty and the return starts. The flags set here steer windUp, so they have to be set before a
 * throw is started. The ways out of the mode go through leaveHoldMode, which resets flags, icons
 * and pose together.
 */
namespace Zelmar;

/// <summary>Holding the button marks whom the camera passes over. The weapon then visits them one by one, and comes back.</summary>
public partial class meleeCombatThrowReturnWeaponSystem
{
    /// <summary>
    /// Seconds of holding before the first look. A shorter tap marks nobody and ends in a plain
    /// throw.
    /// </summary>
    const float markingDelay = 0.5f;

    // ---- the character meanwhile
    public string actionActiveAnimatorName = "Action Active";
    public string holdThrowMeleeWeaponAnimatorName = "Action ID";
    /// <summary>0 leaves the animator alone.</summary>
    public int holdThrowMeleeWeaponAnimatorID;
    public bool useStrafeOnHoldThrowWeapon;
    public bool setNewCameraStateOnThirdPerson;
    public string newCameraStateOnThirdPerson = "";
    /// <summary>Off, the view of the aim stays.</summary>
    public bool returnToPreviuosViewOnEnd = true;
    public bool useEventsOnHoldThrowWeapon;
    public EventList eventOnStartHoldThrowWeapon = new();
    public EventList eventOnEndHoldThrowWeapon = new();

    // ---- for each one marked
    public string locatedEnemyIconName = "Melee Located Enemy Icon";
    public bool useSoundOnTargetLocatedOnHoldThrowWeapon;
    public AudioClip soundOnTargetLocatedOnHoldThrowWeapon;
    public AudioElement onTargetLocatedOnHoldThrowWeaponAudioElement = new();
    public AudioSource mainAudioSource;
    public bool useEventOnTargetLocatedOnHoldThrowWeapon;
    public EventList eventOnTargetLocatedOnHoldThrowWeapon = new();

    /// <summary>
    /// Overwritten from the weapon at each hold. It then stays true through the whole chain, which
    /// lets cancelHoldToThrowMeleeWeapon end a chain as well as a hold.
    /// </summary>
    public bool locateObjectstToTrackOnHoldEnabled;
    /// <summary>
    /// While true, windUp keeps the objectToFollow chosen from the list and does not search for one
    /// itself.
    /// </summary>
    public bool targetListToTrackActive;
    /// <summary>Those that are still to be visited.</summary>
    public List<Transform> locatedEnemies = new();

    /// <summary>All that got an icon.</summary>
    readonly List<Transform> temporalLocatedEnemies = new();
    /// <summary>
    /// The marked target as a whole, needed to take its icon away. objectToFollow may be just a
    /// place on it.
    /// </summary>
    Transform currentObjectToFollowFromHoldThrowWeapon;
    /// <summary>
    /// Read by windUp: a throw that goes on from a target costs no stamina, plays no throw action
    /// and does not wait for the hand.
    /// </summary>
    bool settingNextTargetFromListToTrack;
    /// <summary>
    /// buttonHeld is true only after a press that began a hold, so other releases are not taken for
    /// its end.
    /// </summary>
    bool buttonHeld, holdPoseActive;
    float lastTimeThrowObjectInputPressed;
    Routine markingCoroutine;

    public void inputPressDownThrowObject() => setPressDownOrUpOnThrowObject(true);
    public void inputPressUpThrowObject() => setPressDownOrUpOnThrowObject(false);

    public void setPressDownOrUpOnThrowObject(bool state)
    {
        // Remembered before the flag is cleared, because the branches below need to know whether
        // this release ends a hold.
        var endsHold = buttonHeld && !state;
        buttonHeld = false;
        if (!takesInput || throwWeaponActionPaused || melee.attackInProcess)
        {
            if (endsHold) cancelHoldToThrowMeleeWeapon();
        }
        else if (state && !weapon.holdToThrowObjectEnabled) inputThrowOrReturnObject();
        else if (objectThrown)
        {
            inputThrowOrReturnObject();
            leaveHoldMode();
        }
        else if (state) beginHold();
        // the press that called the weapon back also ends in a release, which must not throw it again
        else if (endsHold) release();
    }

    void beginHold()
    {
        buttonHeld = true;
        lastTimeThrowObjectInputPressed = Time.Now;
        locateObjectstToTrackOnHoldEnabled = weapon.locateObjectstToTrackOnHoldEnabled;
        // Without marking, the hold only waits: the release finds no target and throws plainly.
        if (!locateObjectstToTrackOnHoldEnabled) return;

        StopRoutine(markingCoroutine);
        markingCoroutine = StartRoutine(markTargets());
        setHoldPose(true);
        if (useEventsOnHoldThrowWeapon) eventOnStartHoldThrowWeapon.Invoke();
    }

    void release()
    {
        StopRoutine(markingCoroutine);
        // Both flags end up true only if a living target was taken. This has to precede the throw,
        // since windUp reads targetListToTrackActive to decide whether to replace objectToFollow.
        targetListToTrackActive = locateObjectstToTrackOnHoldEnabled = locateObjectstToTrackOnHoldEnabled && takeNextTarget();
        if (targetListToTrackActive && useEventsOnHoldThrowWeapon) eventOnEndHoldThrowWeapon.Invoke();
        setHoldPose(false);

        inputThrowOrReturnObject();
        // The throw can be refused, for example for lack of stamina or in the air. This check
        // counts on windUp having set objectThrown by the time StartRoutine returns.
        if (!objectThrown) leaveHoldMode();
    }

    public void cancelHoldToThrowMeleeWeapon()
    {
        if (locateObjectstToTrackOnHoldEnabled) leaveHoldMode();
    }

    /// <summary>
    /// May be called repeatedly: the lists are simply empty and setHoldPose ignores a state it
    /// already has.
    /// </summary>
    void leaveHoldMode()
    {
        StopRoutine(markingCoroutine);
        locateObjectstToTrackOnHoldEnabled = targetListToTrackActive = buttonHeld = false;
        objectToFollow = null;
        removeLocatedEnemiesIcons();
        setHoldPose(false);
    }

    /// <summary>Animator, strafing, camera and the other buttons: all are taken together and given back together.</summary>
    void setHoldPose(bool state)
    {
        if (holdPoseActive == state) return;
        holdPoseActive = state;
        var body = mainPlayerController;
        if (holdThrowMeleeWeaponAnimatorID != 0)
        {
            body.animator.SetInteger(holdThrowMeleeWeaponAnimatorName, state ? holdThrowMeleeWeaponAnimatorID : 0);
            body.animator.SetBool(actionActiveAnimatorName, state);
        }

        body.strafeFor(this, state && useStrafeOnHoldThrowWeapon);
        if (mainPlayerCamera) setHoldView(state);
        melee.setMeleeAttackInputPausedState(state);
        melee.setBlockInputPausedState(state);
    }

    void setHoldView(bool state)
    {
        // Released even if no state was taken, as the first-person test applies to the start
        // alone. Changing the view during the hold therefore cannot skip the release.
        if (!state) mainPlayerCamera.releaseCameraState(this, returnToPreviuosViewOnEnd ? "" : newCameraStateOnThirdPerson);
        else if (setNewCameraStateOnThirdPerson && !mainPlayerCamera.isFirstPersonActive())
            mainPlayerCamera.holdCameraState(this, newCameraStateOnThirdPerson);
    }

    // ---- the marks

    IEnumerator markTargets()
    {
        for (SceneObject previousObjectOnUpdateTargets = null; weapon;)
        {
            yield return Wait.PhysicsStep;
            if (Time.Now < lastTimeThrowObjectInputPressed + markingDelay) continue;

            var seen = lookAhead(weapon.maxRaycastDistanceToLocateObjectToTrack, weapon.layerToLocateObjectsToTrack, out var hit)
                ? hit.Collider.SceneObject : null;
            // Something that stays in view is examined once, not at each physics step. Looking
            // away resets this, and mark then turns down what is already listed.
            if (seen && seen != previousObjectOnUpdateTargets) mark(seen);
            previousObjectOnUpdateTargets = seen;
        }
    }

    void mark(SceneObject seen)
    {
        // Colliders that resolve to the same character or vehicle give one mark. Other things
        // count only if they carry a meleeAttackSurfaceInfo.
        var target = applyDamage.getCharacterOrVehicle(seen);
        if (!target && seen.GetComponent<meleeAttackSurfaceInfo>()) target = seen;
        if (!target || target == character || locatedEnemies.Contains(target.Transform)) return;

        locatedEnemies.Add(target.Transform);
        temporalLocatedEnemies.Add(target.Transform);
        ZLM_Utils.addElementToPlayerScreenObjectivesManager(character, target, locatedEnemyIconName);
        if (useSoundOnTargetLocatedOnHoldThrowWeapon) AudioPlayer.PlayOneShot(onTargetLocatedOnHoldThrowWeaponAudioElement, SceneObject, 1);
        if (useEventOnTargetLocatedOnHoldThrowWeapon) eventOnTargetLocatedOnHoldThrowWeapon.Invoke();
        Log.WriteIf(showDebugPrint, $"new object detected {target.Name}");
    }

    /// <summary>
    /// Also empties the list of targets, so calling this during a chain makes the current target
    /// the last one.
    /// </summary>
    public void removeLocatedEnemiesIcons()
    {
        Log.WriteIf(showDebugPrint, "remove located enemies icons");
        if (temporalLocatedEnemies.Count > 0) ZLM_Utils.removeElementListToPlayerScreenObjectivesManager(character, temporalLocatedEnemies);
        locatedEnemies.Clear();
        temporalLocatedEnemies.Clear();
    }

    // ---- from one to the next

    bool takeNextTarget()
    {
        // Targets may have been destroyed since they were marked. The rest are visited in the
        // order of marking: with A, B and C, the release takes A and leaves B and C.
        locatedEnemies.RemoveAll(static target => !target);
        // objectToFollow keeps its old value here; the callers clear it through leaveHoldMode.
        if (locatedEnemies.Count == 0) return false;
        var next = currentObjectToFollowFromHoldThrowWeapon = locatedEnemies[0];
        locatedEnemies.RemoveAt(0);

        objectToFollow = applyDamage.getPlaceToShoot(next.SceneObject);
        if (!objectToFollow) objectToFollow = next;
        return true;
    }

    void goOnWithChain()
    {
        if (currentObjectToFollowFromHoldThrowWeapon)
            ZLM_Utils.removeElementToPlayerScreenObjectivesManager(character, currentObjectToFollowFromHoldThrowWeapon.SceneObject);

        // Set before startThrow, because windUp reads it as its first step.
        settingNextTargetFromListToTrack = takeNextTarget();
        if (settingNextTargetFromListToTrack)
        {
            startThrow();
            return;
        }
        leaveHoldMode();
        // Skips the checks of returnObject, so the weapon comes back after the last target even
        // with returnObjectEnabled off.
        startReturn();
    }
}
