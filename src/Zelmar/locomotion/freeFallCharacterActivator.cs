/*
 * Watches a character in the air and turns a long fall into a free fall, with an optional faster
 * dive. OnFrame runs three stages: idle until the character is airborne with the regular air ID,
 * then checking while the time counts, then active until landing, aiming, a new double jump or
 * another mode ends it. startFreeFall and endFreeFall switch pose, camera and fall damage;
 * setTurboState handles the dive, which can start only within a free fall. Other modes end it
 * through stopFreeFallStateIfActive, which restores the capsule, or disableFreeFallActiveState,
 * which leaves air ID and capsule alone.
 */
namespace Zelmar;

/// <summary>After long enough in the air a fall becomes a free fall: the character lies flat, and may dive faster.</summary>
public class freeFallCharacterActivator : Component
{
    public bool checkCharacterFallEnabled = true;
    public float minTimeOnAirToActivateFreeFall = 2;
    public bool useMinFallSpeedToActivateState;
    public float minFallSpeedToActivateState;
    public int regularAirID = -1;
    public int freeFallID = 3;
    public Vector3 capsuleColliderCenter = new(0, 1, 0);
    public bool setNewCameraStateOnFreeFallActive;
    public string newCameraStateOnFreeFall = "";
    public bool avoidFallDamageOnFreeFall;
    public bool avoidFallDamageOnFreeFallOnlyOnTurbo;

    public bool fallTurboEnabled = true;
    public float fallTurboMultiplier = 2;
    public bool useCameraShake;
    public string regularCameraShakeName = "";
    public bool useMaxFallSpeed;
    public float maxFallSpeed;
    public bool useEventOnLandingWithTurbo;
    public EventList eventOnLandingWithTurbo = new();

    public playerCamera mainPlayerCamera;
    public playerController mainPlayerController;

    public bool checkingFreeFall;
    public bool freeFallActive;
    public bool freeFallPaused;
    public bool fallTurboActive;
    public bool resetCheckOnFreeFallActive;
    float lastTimeFalling;
    float lastTimeJump;

    protected override void OnFrame()
    {
        if (!mainPlayerController) return;
        if (!checkCharacterFallEnabled || freeFallPaused) return;
        var hero = mainPlayerController;

        if (freeFallActive)
        {
            // lastDoubleJumpTime was copied at the start, so a difference means a jump made during
            // the free fall.
            if (hero.playerOnGround || hero.isPlayerAiming() || hero.lastDoubleJumpTime != lastTimeJump ||
                hero.externalControlBehaviorForAirTypeActive || resetCheckOnFreeFallActive || hero.currentAirID != freeFallID)
                stopFreeFallStateIfActive();
        }
        else if (checkingFreeFall)
        {
            // With the default 2 s, a fall noticed at 10 s qualifies after 12 s. If the speed is
            // still too low by then, the check goes on and passes as soon as it is reached.
            if (Time.Now > lastTimeFalling + minTimeOnAirToActivateFreeFall && fallsFastEnough())
            {
                // Another air ID means some other mode has the air; the check is dropped and
                // starts anew, with the full waiting time, once the regular ID is back.
                if (hero.currentAirID == regularAirID) setFreeFallState(true);
                else checkingFreeFall = false;
            }
            else if (hero.playerOnGround || isBusy(hero))
            {
                setFreeFallState(false);
            }
        }
        else if (!hero.playerOnGround && hero.currentAirID == regularAirID &&
            !hero.externalControlBehaviorForAirTypeActive && !hero.driving)
        {
            checkingFreeFall = true;
            lastTimeFalling = Time.Now;
        }
    }

    /// <summary>
    /// Only speed along the character's up axis counts, and in either direction: with a minimum of
    /// 20, both -25 and 25 pass.
    /// </summary>
    bool fallsFastEnough() => !useMinFallSpeedToActivateState ||
        MathF.Abs(Vector3.Dot(mainPlayerController.currentVelocity, mainPlayerController.playerTransformUp)) > minFallSpeedToActivateState;

    static bool isBusy(playerController hero) =>
        hero.actionActive || hero.gravityPowerActive || hero.isPlayerOnFFOrZeroGravityModeOn() || hero.choosingGravityDirection ||
        hero.gravityForcePaused ||
        hero.wallRunningActive || hero.swimModeActive || hero.sphereModeActive || hero.externalControlBehaviorForAirTypeActive ||
        hero.driving || hero.slowFallExternallyActive;

    void setFreeFallState(bool state)
    {
        if (state) startFreeFall();
        else endFreeFall();
    }

    void startFreeFall()
    {
        var hero = mainPlayerController;
        freeFallActive = true;
        // OnFrame ends the free fall as soon as the air ID differs from freeFallID, so it must be
        // set here.
        hero.setCurrentAirIDValue(freeFallID);
        hero.updateAirIDOnAnimator(); // at once: a gradual change would show the clips of the IDs between
        hero.setPlayerCapsuleColliderDirection(2);
        hero.setPlayerColliderCapsuleCenter(capsuleColliderCenter);
        lastTimeJump = hero.lastDoubleJumpTime;

        if (setNewCameraStateOnFreeFallActive && mainPlayerCamera && !mainPlayerCamera.firstPersonActive)
            mainPlayerCamera.holdCameraState(this, newCameraStateOnFreeFall);
        if (avoidFallDamageOnFreeFall && !avoidFallDamageOnFreeFallOnlyOnTurbo) hero.setFallDamageCheckOnHealthPausedState(true);
    }

    void endFreeFall()
    {
        var hero = mainPlayerController;
        if (avoidFallDamageOnFreeFall) hero.setFallDamageCheckOnHealthPausedState(false);
        if (fallTurboActive)
        {
            // The event is for a landing in a dive; a dive that ends in mid-air, by aiming for
            // instance, passes over it.
            if (useEventOnLandingWithTurbo && (hero.playerOnGround || hero.checkIfPlayerOnGroundWithRaycast()))
                eventOnLandingWithTurbo.Invoke();
            setTurboState(false);
        }
        checkingFreeFall = freeFallActive = false;

        if (mainPlayerCamera) mainPlayerCamera.releaseCameraState(this);
        if (useMaxFallSpeed) capFallSpeed(false);
    }

    void setTurboState(bool state)
    {
        // Repeated calls stop here, so hold, shake and damage pause are each switched once per
        // change.
        if (state == fallTurboActive) return;
        fallTurboActive = state;

        var hero = mainPlayerController;
        hero.fallMultiplier.Hold(this, fallTurboMultiplier, state);
        hero.setCurrentAirSpeedValue(state ? 2 : 1);
        if (useCameraShake && mainPlayerCamera) mainPlayerCamera.setShakeCameraState(state, state ? regularCameraShakeName : "");
        if (avoidFallDamageOnFreeFall && avoidFallDamageOnFreeFallOnlyOnTurbo) hero.setFallDamageCheckOnHealthPausedState(state);
        if (useMaxFallSpeed) capFallSpeed(state);
    }

    /// <summary>
    /// The cap belongs to the dive: only setTurboState turns it on, while endFreeFall lifts it
    /// again even if no dive took place.
    /// </summary>
    void capFallSpeed(bool state)
    {
        mainPlayerController.setUseMaxFallSpeedExternallyActiveState(state);
        mainPlayerController.setCustomMaxFallSpeedExternally(state ? maxFallSpeed : 0);
    }

    // ---- for others

    public void inputEnableOrDisableFallTurbo(bool state)
    {
        // Ignored outside a free fall, so the button cannot start a dive from a plain jump;
        // endFreeFall ends a dive still running.
        if (fallTurboEnabled && freeFallActive) setTurboState(state);
    }

    public void setFreeFallPausedState(bool state)
    {
        if (!state) stopFreeFallStateIfActive();
        freeFallPaused = state;
    }

    public void stopFreeFallStateIfActive()
    {
        if (!freeFallActive) return;
        var hero = mainPlayerController;
        // a glider or the water may have set an air ID of its own, which stays; but the capsule must stand upright again in any case
        if (hero.currentAirID == freeFallID) hero.setCurrentAirIDValue(regularAirID);
        hero.updateAirIDOnAnimator();
        hero.setPlayerCapsuleColliderDirection(1);
        hero.scaleCapsule(hero.crouching);
        disableFreeFallActiveState();
    }

    /// <summary>Ends the free fall, and leaves air ID and capsule to the mode that has taken over.</summary>
    public void disableFreeFallActiveState()
    {
        // A request to end is used up here; left set, it would end the next free fall one frame
        // after its start.
        resetCheckOnFreeFallActive = false;
        setFreeFallState(false);
    }

    public void setResetCheckOnFreeFallActiveState(bool state) => resetCheckOnFreeFallActive = state;
}
