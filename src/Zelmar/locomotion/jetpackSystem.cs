/*
 * Runs a worn jetpack as the character's mode of travel: putting it on and off, thrust, turbo and
 * fuel. enableOrDisableJetpack takes control from the current mode, remembers it and lets it
 * resume on removal. Once worn, updateControllerBehavior either calls fly and burn while thrust is
 * on, or refill while it is off. startOrStopJetpack is the switch for thrust, used by the button,
 * an empty tank, a pause and removal alike. usingJetpack, turboActive and jetpackFuelAmount are
 * the state these methods share.
 */
namespace Zelmar;

/// <summary>
/// A jetpack to put on and take off. Worn, it is the character's mode of travel; thrust lifts and steers, and burns
/// fuel that comes back after a rest.
/// </summary>
public class jetpackSystem : externalControllerBehavior
{
    public bool jetpackEnabled;

    // ---- thrust

    /// <summary>In multiples of the character's weight.</summary>
    public float jetpackForce;
    public float jetpackAirSpeed;
    /// <summary>How fast the course follows the stick, per second.</summary>
    public float jetpackAirControl;
    /// <summary>Off: a plain force lifts.</summary>
    public bool useForceMode;
    public ForceMode forceMode;
    public float jetpackHorizontalSpeedOnAimMultiplier = 0.5f;
    public float jetpackVerticalSpeedOnAimMultiplier = 0.5f;

    public bool turboEnabled = true;
    public float jetpackTurboHorizontalSpeed = 5;
    public float jetpackTurboVerticalSpeed = 5;
    public string shakeCameraStateName = "Use Jetpack Turbo";

    // ---- fuel: amounts per second

    /// <summary>At the start: a full tank.</summary>
    public float jetpackFuelAmount;
    public float jetpackFuelRate;
    public float regenerativeSpeed;
    /// <summary>Seconds without thrust before fuel comes back.</summary>
    public float timeToRegenerate;

    // ---- looks

    public bool disableJetpackMeshWhenNotEquipped = true;
    public bool useJetpackAnimation = true;
    public string animationName = "";
    public List<ParticleSystem> thrustsParticles = new();
    public int regularAirID = -1;
    public int jetpackID = 2;
    public bool useIKJetpack;
    public string jetpackModeName = "Jetpack Mode";

    public EventList eventOnStartUsingJetpack = new();
    public EventList eventOnStopUsingJetpack = new();
    public EventList eventOnStateEnabled = new();
    public EventList eventOnStateDisabled = new();

    public bool usedByAI;

    // ---- parts

    /// <summary>What is seen on the character's back.</summary>
    public SceneObject jetpack;
    public SceneObject jetpackHUDInfo;
    public Slider jetpackSlider;
    public Text fuelAmountText;
    public playerController mainPlayerController;
    public playerCamera mainPlayerCamera;
    public ClipPlayer jetPackAnimation;
    public IKSystem IKManager;
    public Transform playerTransform;
    public Body mainRigidbody;

    // ---- state

    public bool jetPackEquiped;
    public bool usingJetpack;
    public bool turboActive;
    public bool jetpackModePaused;
    public bool playerIsAiming;
    public Vector3 airMove;
    public Vector3 totalForce;

    bool originalJetpackEnabled;
    bool hudEnabled;
    float maxFuelAmount;
    /// <summary>When thrust ended; 0 once the tank is full again.</summary>
    float lastTimeUsed;
    /// <summary>
    /// Turbo wanted but held back by aiming; fly switches it on when aiming ends.
    /// </summary>
    bool turboActivePreviously;
    externalControllerBehavior previousExternalControllerBehavior;

    protected override void OnStart()
    {
        if (usedByAI) return;
        if (!jetpack) jetpackEnabled = false;
        changeThrustsParticlesState(false);

        hudEnabled = jetpackFuelAmount > 0;
        // The starting fuel sets the tank: 100 gives a maximum of 100 and a slider up to 100. With
        // 0 the display stays off, and the maximum comes from the slider or, without one, is
        // practically unlimited.
        maxFuelAmount = hudEnabled ? jetpackFuelAmount : jetpackSlider ? jetpackSlider.MaxValue : float.MaxValue;
        if (hudEnabled)
        {
            if (jetpackSlider) jetpackSlider.MaxValue = maxFuelAmount;
            updateJetpackUIInfo();
        }

        if (!jetpackEnabled || disableJetpackMeshWhenNotEquipped) showJetpack(false);
        originalJetpackEnabled = jetpackEnabled;
    }

    // ---- on and off the back

    public void enableOrDisableJetpack(bool state)
    {
        // Putting on needs an enabled, unpaused jetpack; taking off does not, so it still works
        // after either has changed. Both are refused while the controller has external behaviours
        // paused.
        if (state && (!jetpackEnabled || jetpackModePaused) || jetPackEquiped == state ||
            mainPlayerController.useExternalControllerBehaviorPaused) return;
        // Read before control changes hands: afterwards the controller names the jetpack as
        // current, and the mode to resume would be lost.
        var interrupted = mainPlayerController.currentExternalControllerBehavior;
        if (state && !takeOver(mainPlayerController)) return;

        jetPackEquiped = state;
        mainPlayerController.equipJetpack(state);
        setAsCurrent(mainPlayerController, state);
        if (jetpackHUDInfo) jetpackHUDInfo.SetActive(state && hudEnabled);
        if (disableJetpackMeshWhenNotEquipped) showJetpack(state);

        if (state)
        {
            remember(interrupted);
            eventOnStateEnabled.Invoke();
            return;
        }

        eventOnStateDisabled.Invoke();
        if (usingJetpack)
        {
            if (useJetpackAnimation && jetPackAnimation) jetPackAnimation.Rewind(animationName);
            startOrStopJetpack(false);
        }
        // Comes last, when thrust is off and control given up, so the resumed mode does not meet a
        // jetpack still at work.
        resumeInterruptedMode();
    }

    void remember(externalControllerBehavior interrupted)
    {
        // The first interrupted mode is kept, since thrust may take over again while the jetpack
        // is worn; the jetpack never remembers itself.
        if (!previousExternalControllerBehavior && interrupted && interrupted != this) previousExternalControllerBehavior = interrupted;
    }

    void resumeInterruptedMode()
    {
        var interrupted = previousExternalControllerBehavior;
        // Cleared before the call, so whatever the resumed mode sets off finds nothing left to
        // resume.
        previousExternalControllerBehavior = null;
        if (interrupted) interrupted.checkIfResumeExternalControllerState();
    }

    public void enableOrDisableJetPackMesh(bool state)
    {
        // Hiding always works; showing needs an enabled jetpack, and a worn one if the mesh is
        // hidden when not equipped.
        if (jetpackEnabled || !state) showJetpack(state && (!disableJetpackMeshWhenNotEquipped || jetPackEquiped));
    }

    void showJetpack(bool state)
    {
        if (jetpack) jetpack.SetActive(state);
    }

    public void removeJetpackMesh()
    {
        if (jetpack) SceneObject.DestroyNow(jetpack);
    }

    // ---- thrust

    public void startOrStopJetpack(bool state)
    {
        if (usingJetpack == state) return;
        // Another mode may have taken control while the jetpack stayed on; thrust first needs it
        // back, and without it nothing starts.
        if (state && mainPlayerController.currentExternalControllerBehavior != this)
        {
            var interrupted = mainPlayerController.currentExternalControllerBehavior;
            if (!takeOver(mainPlayerController)) return;
            remember(interrupted);
            mainPlayerController.setExternalControllerBehavior(this);
        }

        usingJetpack = state;
        if (useJetpackAnimation) playAnimation(state);
        mainPlayerController.setUsingJetpackState(state);
        if (!state)
        {
            mainPlayerController.setLastTimeFalling();
            // The rest before refuelling counts from here.
            lastTimeUsed = Time.Now;
        }

        changeThrustsParticlesState(state);
        if (useIKJetpack && IKManager) IKManager.setIKBodyState(state, jetpackModeName);
        mainPlayerController.currentAirID = state ? jetpackID : regularAirID;
        mainPlayerController.updateAirIDOnAnimator(); // at once: a gradual change would show the clips of the IDs between
        (state ? eventOnStartUsingJetpack : eventOnStopUsingJetpack).Invoke();

        if (state) return;
        if (turboActive) enableOrDisableTurbo(false);
        // Otherwise a turbo held back by aiming would start by itself with the next thrust.
        turboActivePreviously = false;
    }

    void playAnimation(bool forward)
    {
        if (!jetPackAnimation || jetPackAnimation[animationName] is not { } clip) return;
        clip.Speed = forward ? 1 : -1;
        // Backwards playback must begin at the end; from time 0 it would have nothing left to
        // play.
        if (!forward) clip.Time = clip.Length;
        jetPackAnimation.Play(animationName);
    }

    public void changeThrustsParticlesState(bool state)
    {
        foreach (var flame in thrustsParticles)
        {
            if (!flame) continue;
            flame.Loop = state; // off: it burns out by itself
            if (!state || flame.IsPlaying) continue;
            flame.SceneObject.SetActive(true);
            flame.Play();
        }
    }

    // ---- every step

    public override void updateControllerBehavior()
    {
        if (usedByAI || !jetPackEquiped) return;
        if (usingJetpack) fly();
        // Without gravity to work against the jetpack comes off; the return keeps the rest of the
        // step from burning or refilling the fuel of a jetpack no longer worn.
        if (mainPlayerController.isPlayerOnFFOrZeroGravityModeOn())
        {
            enableOrDisableJetpack(false);
            return;
        }
        if (usingJetpack) burn();
        else refill();
    }

    void fly()
    {
        playerIsAiming = mainPlayerController.isPlayerAiming();
        var aimingAtShoulder = playerIsAiming && !mainPlayerController.firstPersonActive;
        var horizontal = aimingAtShoulder ? jetpackHorizontalSpeedOnAimMultiplier : 1;
        var vertical = aimingAtShoulder ? jetpackVerticalSpeedOnAimMultiplier : 1;
        // The factors multiply: aiming at 0.5 with a turbo of 5 gives 2.5, for the one step until
        // the turbo is held back below.
        if (turboActive)
        {
            horizontal *= jetpackTurboHorizontalSpeed;
            vertical *= jetpackTurboVerticalSpeed;
        }

        var up = playerTransform.Up;
        var velocity = mainPlayerController.currentVelocity;
        // The upward part of the present velocity goes into the target unchanged, so steering
        // leaves climb and fall to the force below.
        airMove = mainPlayerController.getMoveInputDirection() * (jetpackAirSpeed * horizontal) + up * Vector3.Dot(velocity, up);
        mainPlayerController.setCurrentVelocityValue(Maths.Lerp(velocity, airMove, Time.Delta * jetpackAirControl));

        // The minus turns a negative gravityForce into lift. At -9.8, mass 80 and a jetpackForce
        // of 1.5 the force is 1176 against a weight of 784, so the character rises; at 1 it would
        // just balance the weight.
        totalForce = up * (-mainPlayerController.gravityForce * mainRigidbody.Mass * jetpackForce * vertical);
        mainRigidbody.AddForce(totalForce, useForceMode ? forceMode : ForceMode.Force);

        // aiming holds the turbo back
        if (playerIsAiming && turboActive)
        {
            enableOrDisableTurbo(false);
            turboActivePreviously = true;
        }
        else if (!playerIsAiming && turboActivePreviously)
        {
            enableOrDisableTurbo(true);
            turboActivePreviously = false;
        }
    }

    void burn()
    {
        mainPlayerController.setPlayerOnGroundState(false);
        // A rate of 0 or less means endless fuel.
        if (jetpackFuelRate <= 0) return;
        jetpackFuelAmount = MathF.Max(0, jetpackFuelAmount - Time.Delta * jetpackFuelRate);
        updateJetpackUIInfo();
        if (jetpackFuelAmount <= 0) startOrStopJetpack(false);
    }

    void refill()
    {
        // A lastTimeUsed of 0 stops the refill: before the first thrust has ended and once the
        // tank is full. With timeToRegenerate at 3, thrust that ended at 20 s brings fuel back
        // after 23 s.
        if (regenerativeSpeed <= 0 || lastTimeUsed == 0 || Time.Now <= lastTimeUsed + timeToRegenerate) return;
        jetpackFuelAmount += regenerativeSpeed * Time.Delta;
        if (jetpackFuelAmount >= maxFuelAmount)
        {
            jetpackFuelAmount = maxFuelAmount;
            lastTimeUsed = 0;
        }
        updateJetpackUIInfo();
    }

    // ---- fuel

    public bool canUseJetpack() => !jetpackModePaused && jetpackFuelAmount > 0;

    public void getJetpackFuel(float amount)
    {
        jetpackFuelAmount = MathF.Min(jetpackFuelAmount + amount, maxFuelAmount);
        updateJetpackUIInfo();
    }

    public float getJetpackFuelAmountToPick() => maxFuelAmount - jetpackFuelAmount;

    public void updateJetpackUIInfo()
    {
        if (fuelAmountText) fuelAmountText.Content = jetpackFuelAmount.ToString("0");
        if (jetpackSlider) jetpackSlider.Value = jetpackFuelAmount;
    }

    // ---- buttons

    public void inputStartOrStopJetpack(bool state)
    {
        // Letting go gets through in any case, so thrust ends even while driving or paused;
        // starting needs a worn jetpack, fuel and a character not driving.
        if (!state || jetPackEquiped && !mainPlayerController.driving && canUseJetpack()) startOrStopJetpack(state);
    }

    public void inputChangeTurboState(bool state)
    {
        if (!jetPackEquiped || !usingJetpack || !turboEnabled) return;
        // While aiming, a press is only noted for fly to carry out later; letting go clears the
        // note and switches the turbo off at once.
        turboActivePreviously = state && mainPlayerController.isPlayerAiming();
        if (!turboActivePreviously) enableOrDisableTurbo(state);
    }

    public void enableOrDisableTurbo(bool state)
    {
        turboActive = state;
        showTurbo(state, mainPlayerController, mainPlayerCamera, shakeCameraStateName);
    }

    // ---- switched from outside

    public void setUsedByAIState(bool state) => usedByAI = state;

    public void setJetpackEnabledState(bool state)
    {
        // Asked for with either value; true only allows the jetpack to be put on again.
        enableOrDisableJetpack(false);
        jetpackEnabled = state;
    }

    public void setOriginalJetpackEnabledState() => setJetpackEnabledState(originalJetpackEnabled);

    public void setJetpackModePausedState(bool state)
    {
        // Only thrust stops; the jetpack stays worn, and canUseJetpack refuses new thrust by
        // button until the pause ends.
        if (state) startOrStopJetpack(false);
        jetpackModePaused = state;
    }

    public override void disableExternalControllerState()
    {
        previousExternalControllerBehavior = null; // or the mode before the jetpack would return, in the way of the one that takes over
        enableOrDisableJetpack(false);
    }

    public override void setCurrentPlayerActionSystemCustomActionCategoryID() => setActionCategory(mainPlayerController);
}
