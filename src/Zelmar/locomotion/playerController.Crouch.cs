/*
 * Moves the character between standing, crouched and sliding. Input is filtered by inputCrouch and
 * then toggles the state in crouch; on the ground that leads to changeHeight and perhaps a slide,
 * in the air to a slide alone. The flag crouching and the body's shape are separate:
 * setCrouchComponentsState alters camera, aim point and capsule without touching the flag, and
 * during a jump the two can differ until landCrouching settles the flag. hadToDuck marks a crouch
 * that should end by itself, and getUpWhereHeCan must be called again and again to act on it once
 * there is room.
 */
namespace Zelmar;

/// <summary>Crouching, getting up where there is room, and the slides that start from a run.</summary>
public partial class playerController
{
    /// <summary>He slides in third person. What the slide looks like is bound to its events.</summary>
    public bool slidindOnThirdPersonActive;

    bool crouchSlidingActive;
    /// <summary>
    /// Marks a slide begun in the air. slideInAir does not touch crouching; landCrouching turns
    /// this mark into a real crouch.
    /// </summary>
    bool crouchingOnAir;
    bool crouchSlidingOnAirActive;
    float lastTimeCrouchSlidingActive;
    /// <summary>Took off crouched: the crouch ends with the landing.</summary>
    bool disableCrouchState;
    bool stopCrouchFromAutoJumpActive;
    /// <summary>Seconds. After a shorter slide he stays down: the player wished to crouch.</summary>
    const float shortestSlide = 0.3f;
    /// <summary>He crouches only because he slid or had no room to stand, so he gets up by himself.</summary>
    bool hadToDuck;

    public void inputCrouch()
    {
        if (!inputAllowed || crouchInputPaused || usingSubMenu || playerMenuActive) return;
        // Busy weapons hold back going down in third person; the !crouching test lets a request to
        // get up pass this point.
        var weaponsBusy = !firstPersonActive && !crouching && weaponsManagerLocated && weaponsManager.isUsingWeapons() &&
            weaponsManager.checkIfWeaponStateIsBusy();
        if (!weaponsBusy) crouch();
    }

    /// <summary>Down, or up again; at a run, into a slide.</summary>
    public void crouch()
    {
        if (slidindOnThirdPersonActive && useCrouchSlidingOnThirdPersonEnabled)
        {
            // The press is used up by ending the slide, so it does not also lower or raise him.
            slidindOnThirdPersonActive = false;
            eventOnCrouchSlidingThirdPersonEnd.Invoke();
            return;
        }
        if (gravityPowerActive || !checkWeaponsStateToCrouch()) return;

        if (playerOnGround) crouchOnGround();
        else if (crouchSlidingOnAirEnabled && crouchSlidingEnabled && running && firstPersonActive) slideInAir();
    }

    void crouchOnGround()
    {
        // Returning early keeps crouching false during this slide, and the next press is then
        // caught at the top of crouch().
        if (crouchSlidingEnabled && !firstPersonActive && !crouching && running && useCrouchSlidingOnThirdPersonEnabled)
        {
            slidindOnThirdPersonActive = true;
            eventOnCrouchSlidingThirdPersonStart.Invoke();
            return;
        }

        // Standing: lower is true and the room test is skipped. Crouched with free space: false,
        // so he gets up. Crouched under a ceiling: true, so he stays down.
        changeHeight(lower: !crouching || !playerCanGetUpFromCrouch());

        if (!crouchSlidingEnabled || !running || !firstPersonActive) return;
        if (crouching) startCrouchSliding();
        else stopCrouchSliding();
    }

    void changeHeight(bool lower)
    {
        crouching = lower;
        setHandIKOnCrouch(!lower);
        setCrouchComponentsState(lower);
    }

    /// <summary>Called when something has put or carried him somewhere: he crouches if there is no room to stand.</summary>
    public void fitIntoPlace()
    {
        // mainRigidbody is tested before the room check, which reads its position. The duck
        // bypasses crouch(), so weapon rules cannot refuse it and a run does not become a slide.
        if (crouching || driving || swimModeActive || !mainRigidbody || playerCanGetUpFromCrouch()) return;
        changeHeight(lower: true);
        hadToDuck = true;
    }

    void getUpWhereHeCan()
    {
        // Forgets the mark once he is up by other means, so that a later crouch of the player's
        // own is not undone. After getting up below, the mark is still set and the next call
        // clears it here.
        hadToDuck &= crouching;
        if (hadToDuck && !customCharacterControllerActive && playerCanGetUpFromCrouch()) changeHeight(lower: false);
    }

    void slideInAir()
    {
        if (crouchingOnAir)
        {
            stopCrouchSliding();
            return;
        }
        crouchingOnAir = crouchSlidingOnAirActive = true;
        setCrouchComponentsState(true);
        startCrouchSliding();
    }

    void startCrouchSliding()
    {
        crouchSlidingActive = true;
        lastTimeCrouchSlidingActive = Time.Now;
        eventOnCrouchSlidingStart.Invoke();
    }

    public void stopCrouchSliding()
    {
        if (!crouchSlidingActive && !crouchingOnAir) return;
        crouchSlidingActive = false;
        // A slide begun at 10.0 and ended at 10.2 leaves him crouched; ended at 10.5 it marks him
        // to get up, if getUpAfterCrouchSlidingEnd is on. The |= keeps a mark that fitIntoPlace
        // set earlier.
        hadToDuck |= getUpAfterCrouchSlidingEnd && Time.Now > lastTimeCrouchSlidingActive + shortestSlide;
        eventOnCrouchSlidingEnd.Invoke();
        // When the slide ends before the landing, crouching is false and no toggle will restore
        // the body, so it is done here. The air flags are cleared afterwards because this test
        // reads one of them.
        if (crouchingOnAir && !crouching && playerCanGetUpFromCrouch()) setCrouchComponentsState(false);
        crouchingOnAir = crouchSlidingOnAirActive = false;
    }

    void getUpFromSlide()
    {
        stopCrouchSliding();
        // Replaces the mark that stopCrouchSliding has just worked out, so the shortest length
        // does not count here. It has to come after that call.
        hadToDuck = getUpAfterCrouchSlidingEnd;
        getUpWhereHeCan();
    }

    /// <summary>Hands leave the weapon while the body folds.</summary>
    void setHandIKOnCrouch(bool state)
    {
        if (firstPersonActive || !weaponsManagerLocated) return;
        // While he aims with ignoreCrouchWhileWeaponActive off, the hands stay as they are;
        // otherwise they follow the state.
        if (weaponsManager.ignoreCrouchWhileWeaponActive || !weaponsManager.isAimingWeapons())
            weaponsManager.enableOrDisableIKOnHands(state);
    }

    // ---- jumping and landing crouched

    void getUpToJump()
    {
        // Cleared at take-off because a landing in first person leaves it set.
        disableCrouchState = false;
        if (!crouching || !playerCanGetUpFromCrouch()) return;

        if (firstPersonActive ? getUpIfJumpOnCrouchInFirstPerson : getUpIfJumpOnCrouchInThirdPerson)
        {
            disableCrouchState = true;
            setCrouchComponentsState(false);
            // In first person the crouch is over at once. In third person crouching stays true
            // during the jump, so the step below can still apply, and landCrouching clears it.
            if (firstPersonActive) crouching = false;
        }

        if (!stopCrouchOnJumpEnabled || !crouching) return;
        stopCrouchFromAutoJumpActive = true;
        setHandIKOnCrouch(true);
        setCrouchComponentsState(false);
        if (crouchSlidingEnabled && running && firstPersonActive) stopCrouchSliding();
    }

    void landCrouching()
    {
        // A slide begun in the air becomes a crouch on the ground; crouchSlidingActive is left as
        // it is, so the slide can go on after touchdown.
        if (crouchingOnAir && !crouching)
        {
            crouching = true;
            crouchingOnAir = crouchSlidingOnAirActive = false;
        }
        else if (disableCrouchState && !firstPersonActive) crouching = disableCrouchState = false;

        if (stopCrouchFromAutoJumpActive) crouching = stopCrouchFromAutoJumpActive = false;
    }

    // ---- rules

    /// <summary>Nothing above the character within its standing height.</summary>
    public bool playerCanGetUpFromCrouch()
    {
        // Half the radius keeps walls close to his sides out of the test. With radius 0.4 and
        // height 1.8, a sphere of 0.2 starts with its centre 0.2 above the body's position and
        // travels 1.6 upwards. mainRigidbody must exist.
        var radius = originalRadius * 0.5f;
        var up = playerTransform.Up;
        return !Physics.SphereCast(mainRigidbody.Position + up * radius, radius, up, out _, originalHeight - radius, layer, false);
    }

    /// <summary>
    /// crouch() asks this before going down and before getting up, so a refusal also keeps a
    /// crouched character down. Aiming with ignoreCrouchWhileWeaponActive on refuses even where
    /// crouching with weapons is allowed.
    /// </summary>
    public bool checkWeaponsStateToCrouch()
    {
        if (firstPersonActive || !weaponsManagerLocated) return true;
        if (weaponsManager.isAimingWeapons() && weaponsManager.ignoreCrouchWhileWeaponActive) return false;
        return canCrouchWhenUsingWeaponsOnThirdPerson || !weaponsManager.isUsingWeapons();
    }

    /// <summary>
    /// Stricter than the check above: in third person, aiming powers or an aimed weapon is enough
    /// for a no.
    /// </summary>
    public bool checkWeaponsState()
    {
        if (firstPersonActive) return true;
        if (aimingPowers) return false;
        if (!weaponsManagerLocated) return true;
        return !weaponsManager.isAimingWeapons() && (canCrouchWhenUsingWeaponsOnThirdPerson || !weaponsManager.isUsingWeapons());
    }

    /// <summary>Camera, aim point and capsule follow the body.</summary>
    public void setCrouchComponentsState(bool state)
    {
        if (playerCameraManager) playerCameraManager.crouch(state);
        if (healthManager) healthManager.changePlaceToShootPosition(state);
        scaleCapsule(state);
        setLastTimeMoved();
    }

    public void setCrouchState(bool state)
    {
        // A request, not an assignment: it goes through the toggle, so weapon rules, a low ceiling
        // or being in the air can leave crouching as it was.
        if (state != crouching) crouch();
    }

    /// <summary>Where one could not stand, one crouches.</summary>
    public void checkIfActivateCrouchState()
    {
        // Unlike fitIntoPlace, this obeys the refusals and slides of crouch() and does not set
        // hadToDuck itself.
        if (!crouching && !playerCanGetUpFromCrouch()) crouch();
    }

    public bool isCrouching() => crouching;
    public void setCrouchInputPausedState(bool state) => crouchInputPaused = state;
    public void setCrouchSlidingEnabledState(bool state) => crouchSlidingEnabled = state;
    /// <summary>
    /// Sets the flag without raising the start or end event.
    /// </summary>
    public void setSlidindOnThirdPersonActiveState(bool state) => slidindOnThirdPersonActive = state;
    public bool isCanCrouchWhenUsingWeaponsOnThirdPerson() => canCrouchWhenUsingWeaponsOnThirdPerson;
}
