namespace Zelmar;

/// <summary>From the first frame to death, and back.</summary>
public partial class health
{
    string originalTag = "";
    bool originalUseShieldState;
    bool originalInvincibleValue;
    bool initialized;

    protected override void OnCreate() => originalUseShieldState = useShield;

    protected override void OnStart()
    {
        if (maxHealthAmount == 0) maxHealthAmount = healthAmount;
        auxHealthAmount = healthAmount;
        originalTag = SceneObject.Tag;
        originalGeneralDamageMultiplier = generalDamageMultiplier;
        originalInvincibleValue = invincible;

        if (damagePrefab)
        {
            var effect = SceneObject.Instantiate(damagePrefab, Transform);
            effect.Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
            damageEffect = effect.GetComponentInChildren<ParticleSystem>(true);
        }
        if (scorchMarkPrefab) scorchMarkPrefab.SetActive(false);

        setShieldState(useShield);
        startMainHealthSlider();
        initializeHealthBar();
        startDamageReceivers();

        if (placeToShootActive)
        {
            if (!placeToShoot) placeToShoot = new SceneObject("Place To Shoot", Transform).Transform;
            originalPlaceToShootPosition = placeToShoot.LocalPosition;
        }

        updateSlider(healthAmount);
    }

    protected override void OnFrame()
    {
        if (!initialized)
        {
            checkEventOnHealthValueList(true);
            initialized = true;
        }

        if (dead)
        {
            if (resurrectAfterDelayEnabled && !pauseResurrectAfterDelay && Time.Now > lastTimeDead + resurrectDelay)
                eventToResurrectAfterDelay.Invoke();
            return;
        }

        if (regenerateHealth && healthAmount < maxHealthAmount && Time.Now > lastDamageTime + regenerateTime)
        {
            if (!constantRegenerate)
            {
                getHealth(regenerateAmount);
                lastDamageTime = Time.Now;
            }
            else if (regenerateSpeed > 0)
            {
                getHealth(regenerateSpeed * Time.Delta);
            }
        }

        if (useShield && mainShieldSystem) mainShieldSystem.updateSliderState();
    }

    protected override void OnDestroy()
    {
        if (Host.IsPlaying) removeFloatingBar();
    }

    // ---- death and resurrection

    public void callExtraDeadFunctions() => StartRoutine(callExtraDeadFunctionsAfterDelay());

    IEnumerator callExtraDeadFunctionsAfterDelay()
    {
        yield return Wait.Seconds(delayInExtraDeadFunctions);
        extraDeadFunctionCall.Invoke();
    }

    public void resurrect()
    {
        dead = false;
        healthAmount = auxHealthAmount = maxHealthAmount;
        lastTimeDead = Time.Now;
        updateSlider(healthAmount);
        resurrectFunctionCall.Invoke();
        checkEventOnHealthValueList(false);

        // a bar left over from before the death would stay above the new one
        removeFloatingBar();
        initializeHealthBar();
        if (useShield && mainShieldSystem) mainShieldSystem.dead = false;
        returnToMap();
    }

    public void resurrectFromExternalCall()
    {
        if (dead) eventToResurrectAfterDelay.Invoke();
    }

    public void setResurrectAfterDelayEnabledState(bool state) => resurrectAfterDelayEnabled = state;

    /// <summary>Pausing and going on both start the delay anew.</summary>
    public void setPauseResurrectCheckState(bool state)
    {
        pauseResurrectAfterDelay = state;
        lastTimeDead = Time.Now;
    }

    public void checkIfEnabledStateCanChange(bool state)
    {
        if (!receiveDamageEvenDead) Enabled = state;
    }

    // ---- falls

    public bool characterIsOnRagdollState() => advancedSettings.haveRagdoll && ragdollManager && ragdollManager.isRagdollActive();
    public override Transform getCharacterRootMotionTransform() => ragdollManager ? ragdollManager.getRootMotion() : null;

    public void pushCharacterWithoutForce()
    {
        if (ragdollManager) ragdollManager.pushCharacterWithoutForce();
    }

    /// <summary>
    /// A message of this name reaches the ragdoll by itself, too. This overload takes the one that carries a direction, or it would call
    /// the push below.
    /// </summary>
    public void pushFullCharacter(Vector3 direction)
    {
        if (ragdollManager) ragdollManager.pushFullCharacter(direction);
    }

    /// <summary>Lifts a body that is down, throws over one that stands.</summary>
    public void pushFullCharacter()
    {
        if (!ragdollManager) return;
        if (ragdollManager.isRagdollActive()) ragdollManager.pushHipsRigidobdy(Transform.Up * 80);
        else ragdollManager.pushFullCharacter((Transform.Forward + Transform.Up) * 0.5f);
    }
}
