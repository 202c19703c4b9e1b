/*
 * Keeps a shield's amount and reports its changes. Damage enters through receiveDamage and gains
 * through getShield, which also serves the regeneration that updateSliderState runs; both end in
 * updateShieldSlider, which passes the amount to the screen bar, the floating bar and the
 * character's stats. Values coming from the stats take the WithoutUpdatingStatManager methods
 * instead, so they don't echo back. startShieldComponents has to run before any gain, because it
 * fills in a maximum left at 0, and getShield caps at that maximum.
 */
namespace Zelmar;

/// <summary>An energy shield: takes the hits before health does, and comes back after a while of quiet.</summary>
public class shieldSystem : Component
{
    public bool useShield;
    /// <summary>0 takes the amount it starts with.</summary>
    public float maxShieldAmount;
    public float shieldAmount = 100;

    public bool regenerateShield;
    /// <summary>A little every frame, by the speed, instead of an amount at a time.</summary>
    public bool constantShieldRegenerate;
    /// <summary>
    /// Units per second, read only in the constant mode; regenerateShieldAmount is the portion for
    /// the other one.
    /// </summary>
    public float regenerateShieldSpeed;
    /// <summary>Seconds of quiet before it starts, and between two portions.</summary>
    public float regenerateShieldTime;
    public float regenerateShieldAmount;

    public EventList eventOnStartShield = new();
    public EventList eventOnDamageShield = new();
    public EventList<SceneObject> eventOnDamageShieldWithAttacker = new();
    public EventList eventOnShieldDestroyed = new();
    public EventList eventOnStartRegenerateShield = new();

    public EventList eventToCheckIfShieldIsActive = new();
    public EventList eventToCheckIfShieldIsNotActive = new();
    public EventList eventToCheckIfShieldIsDestroyed = new();

    // ---- bars: in the HUD, and as a part of the one above the head

    public bool showShieldBarPanelEnabled = true;
    public SceneObject shieldPanel;
    public Slider shieldSlider;
    public Text shieldSliderText;
    public bool hideSliderWhenNotDamageReceived;
    public float timeToHideSliderAfterDamage;
    public RectTransform mainSliderParent;
    public RectTransform hiddenSliderParent;
    public RectTransform mainSliderTransform;

    public bool useHealthBarManager = true;
    public string mainManagerName = "Health Bar Manager";
    public healthBarManagementSystem healthBarManager;

    public health mainHealth;
    public playerStatsSystem playerStatsManager;
    public string shieldStatName = "Current Shield";

    // ---- state

    public bool dead;
    /// <summary>The shield with what pickups have promised but not yet given.</summary>
    public float auxShieldAmount;
    /// <summary>
    /// Also set after each regenerated portion, so it times the wait for the next one.
    /// </summary>
    public float lastShieldDamageTime;
    bool originalUseShield;
    Routine hideSliderCoroutine;

    public void startShieldComponents()
    {
        if (useHealthBarManager && !healthBarManager) healthBarManager = health.findHealthBarManager(mainManagerName);
        if (maxShieldAmount == 0) maxShieldAmount = shieldAmount;
        auxShieldAmount = shieldAmount;

        if (shieldSlider)
        {
            shieldSlider.MaxValue = maxShieldAmount;
            updateShieldSliderInternally(shieldAmount);
            checkSetSliderParent(false);
        }

        // Listeners run before the original state is recorded, so a change they make to useShield
        // becomes what setOriginalUseShieldState returns to.
        eventOnStartShield.Invoke();
        originalUseShield = useShield;
    }

    public void setUseShieldState(bool state)
    {
        useShield = state;
        if (showShieldBarPanelEnabled && shieldPanel) shieldPanel.SetActive(state);
    }

    public void disableShield() => setUseShieldState(false);
    public void setOriginalUseShieldState() => setUseShieldState(originalUseShield);
    public void setDeadState(bool state) => dead = state;

    /// <summary>
    /// Fires one of three events. Being switched off is asked first, so an empty shield that is off
    /// counts as not active rather than destroyed.
    /// </summary>
    public void checkEventsForShieldState()
    {
        if (!useShield) eventToCheckIfShieldIsNotActive.Invoke();
        else if (shieldAmount > 0) eventToCheckIfShieldIsActive.Invoke();
        else eventToCheckIfShieldIsDestroyed.Invoke();
    }

    // ---- losing and gaining

    /// <summary>False when there was nothing left to hold the hit.</summary>
    public bool receiveDamage(float damageAmount, SceneObject attacker)
    {
        if (!useShield || shieldAmount <= 0) return false;

        // A hit of 50 on a shield of 10 leaves 0 and still returns true; the other 40 aren't
        // reported. What pickups had promised is dropped from auxShieldAmount, which starts again
        // from the real amount.
        shieldAmount = auxShieldAmount = MathF.Max(0, shieldAmount - damageAmount);
        lastShieldDamageTime = Time.Now;
        updateShieldSlider(shieldAmount);

        eventOnDamageShield.Invoke();
        eventOnDamageShieldWithAttacker.Invoke(attacker);
        // Fires once per emptying, because the check at the top turns away hits on an empty
        // shield.
        if (shieldAmount <= 0) eventOnShieldDestroyed.Invoke();
        return true;
    }

    /// <summary>
    /// Caps at the maximum: 90 plus 25 with a maximum of 100 gives 100. A gain that lifts the
    /// shield off 0 fires the regeneration event, whether it comes from regeneration or from
    /// another caller. The dead gain nothing, but auxShieldAmount is brought back to the real
    /// amount for them too.
    /// </summary>
    public void getShield(float amount)
    {
        if (!dead)
        {
            var wasDestroyed = shieldAmount <= 0;
            shieldAmount = MathF.Min(maxShieldAmount, shieldAmount + amount);
            updateShieldSlider(shieldAmount);
            if (wasDestroyed && shieldAmount > 0) eventOnStartRegenerateShield.Invoke();
        }
        auxShieldAmount = shieldAmount;
    }

    /// <summary>Every frame, called by the character's health.</summary>
    public void updateSliderState()
    {
        if (!useShield || dead || !regenerateShield || shieldAmount >= maxShieldAmount) return;

        // Damage to health restarts the wait as well, so the later of the two times counts.
        var lastDamageTime = mainHealth ? MathF.Max(lastShieldDamageTime, mainHealth.lastDamageTime) : lastShieldDamageTime;
        if (Time.Now <= lastDamageTime + regenerateShieldTime) return;

        if (!constantShieldRegenerate)
        {
            // With a time of 3 and a last hit at 10, the first portion comes just after 13;
            // stamping the time then puts the next just after 16. The constant branch leaves the
            // stamp alone, or it would have to wait again after each frame's gain.
            getShield(regenerateShieldAmount);
            lastShieldDamageTime = Time.Now;
        }
        else if (regenerateShieldSpeed > 0)
        {
            getShield(regenerateShieldSpeed * Time.Delta);
        }
    }

    public float getCurrentShieldAmount() => shieldAmount;
    /// <summary>
    /// Room left once promises are counted: a maximum of 100, a shield of 60 and 25 promised leave
    /// 15.
    /// </summary>
    public float getShieldAmountToLimit() => maxShieldAmount - auxShieldAmount;
    public void addAuxShieldAmount(float amount) => auxShieldAmount += amount;
    /// <summary>
    /// Goes through getShield, so it adds nothing to the dead and fires the regeneration event on
    /// an empty shield.
    /// </summary>
    public void setShieldAmountOnMaxValue() => getShield(maxShieldAmount - shieldAmount);

    public void increaseMaxShieldAmount(float newAmount)
    {
        maxShieldAmount += newAmount;
        updateShieldSliderMaxValue(maxShieldAmount);
    }

    public void increaseMaxShieldAmountByMultiplier(float amountMultiplier)
    {
        maxShieldAmount *= amountMultiplier;
        updateShieldSliderMaxValue(maxShieldAmount);
    }

    public void increaseRegenerateShieldSpeed(float newAmount) => regenerateShieldSpeed += newAmount;

    // ---- from the character's stats, which must not be written back

    public void updateShieldAmountWithoutUpdatingStatManager(int statId, float amount)
    {
        shieldAmount = auxShieldAmount = amount;
        updateShieldSliderInternally(amount);
    }

    public void updateMaxShieldAmountWithoutUpdatingStatManager(int statId, float amount)
    {
        maxShieldAmount = amount;
        updateShieldSliderMaxValueInternally(amount);
    }

    public void updateRegenerateShieldSpeedAmountWithoutUpdatingStatManager(int statId, float amount) => regenerateShieldSpeed = amount;
    /// <summary>
    /// These three set the field alone. startShieldComponents, run afterwards, carries amount and
    /// maximum to the bar, and the amount to auxShieldAmount.
    /// </summary>
    public void initializeShieldAmount(float newValue) => shieldAmount = newValue;
    public void initializeMaxShieldAmount(float newValue) => maxShieldAmount = newValue;
    public void initializeRegenerateShieldSpeed(float newValue) => regenerateShieldSpeed = newValue;

    // ---- bars

    bool hasFloatingBar => useHealthBarManager && healthBarManager && mainHealth;

    public void updateShieldSlider(float value)
    {
        updateShieldSliderInternally(value);
        if (shieldSlider) checkHideSliderParent();
        if (hasFloatingBar) healthBarManager.setShieldSliderAmount(mainHealth.getHealthID(), value);
        // Sends the field, not the value passed in, so callers set shieldAmount first.
        if (playerStatsManager) playerStatsManager.updateStatValue(shieldStatName, shieldAmount);
    }

    public void updateShieldSliderInternally(float value)
    {
        if (shieldSlider) shieldSlider.Value = value;
        // Round takes halves to the even number: 62.5 is shown as 62 and 63.5 as 64.
        if (shieldSliderText) shieldSliderText.Content = $"{MathF.Round(value)}";
    }

    public void updateShieldSliderMaxValue(float newMaxValue)
    {
        updateShieldSliderMaxValueInternally(newMaxValue);
        if (shieldSlider) checkHideSliderParent();
        if (hasFloatingBar) healthBarManager.updateShieldSliderMaxValue(mainHealth.getHealthID(), newMaxValue);
    }

    public void updateShieldSliderMaxValueInternally(float newMaxValue)
    {
        if (shieldSlider) shieldSlider.MaxValue = newMaxValue;
    }

    public void setShowShieldBarPanelEnabledState(bool state) => showShieldBarPanelEnabled = state;

    public void checkSetSliderParent(bool setOnMainParent)
    {
        if (hideSliderWhenNotDamageReceived && mainSliderTransform)
            hidingBar.moveTo(mainSliderTransform, setOnMainParent ? mainSliderParent : hiddenSliderParent);
    }

    public void checkHideSliderParent()
    {
        if (!hideSliderWhenNotDamageReceived) return;
        // The earlier routine goes first, or its older deadline would still stand. With 5 seconds
        // to hide, changes at 10 and 12 give deadlines of 15 and 17.
        stopCheckHideSliderCoroutine();
        hideSliderCoroutine = StartRoutine(hidingBar.showUntil(Time.Now + timeToHideSliderAfterDamage, mainHealth, checkSetSliderParent));
    }

    public void stopCheckHideSliderCoroutine() => LetGoOf(hideSliderCoroutine);
}
