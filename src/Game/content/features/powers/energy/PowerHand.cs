namespace Game.Content;

/// <summary>
/// Keeps the hero's powers in step with the buttons, whatever has come between a press and its release. A power that is cast
/// without aiming waits the blink that the arm needs to come up.
/// </summary>
public sealed class PowerHand : Component
{
    public const string TouchScheme = "Casting";

    const float ArmIsUp = 0.7f, LongestRaise = 0.3f;

    public otherPowers Powers;
    public inventoryQuickAccessSlotsSystem Bar;

    HeldButton castButton, aimButton;
    bool casting, raising, aimToggled, viewWasFixed;
    float raisedAt;

    playerController Hero => Powers.playerControllerManager;
    bool OnTouchScreen => Powers.playerInput.isUsingTouchControls();
    bool CanCast => Powers.canMove && !Powers.playerIsBusy() && Powers.canUseInput() && !HandsBusy;

    /// <summary>In flight he has his hands free.</summary>
    bool HandsBusy => Hero.TravelsByHand && !Hero.flyModeActive || Hero.swimModeActive || Hero.driving ||
        Hero.isHeld() || Hero.ragdollCurrentlyActive;

    public void SetMode(bool on)
    {
        if (!on) LowerArm();
        Powers.setPowersModeState(on);
        Powers.changePlayerMode(on);
        Powers.setUsingPowersState(on && Powers.firstPersonActive);
        // mouse wheel and d-pad step through the powers meanwhile
        Bar.changeWeaponsWithKeysActive = !on;
        GetComponent<ShoulderView>().MakesRoom = on;
        Powers.playerInput.enableTouchPanelSchemeByName(on ? TouchScheme : "On Foot");
    }

    /// <summary>A new power goes onto the first free slot of the wheel, and into the hand.</summary>
    public void Learn(string name)
    {
        var power = Powers.shootsettings.powersList.Find(power => power.Name == name);
        var slots = Enumerable.Range(1, Powers.shootsettings.powersSlotsAmount);
        var free = slots.FirstOrDefault(key => Powers.getPowerIndexByNumberKey(key) < 0);
        if (!power.powerEnabled && free > 0)
        {
            power.numberKey = free;
            power.powerAssigned = true;
        }
        Powers.enableRegularPowerListElement(name);
    }

    // ---- in saved games: the one in the hand, then each with its slot on the wheel

    internal IEnumerable<float> Tell() =>
        [SavedNumbers.Of(Powers.currentPowerName), .. Powers.shootsettings.powersList.Where(static power => power.powerEnabled)
            .SelectMany(static power => new float[] { SavedNumbers.Of(power.Name), power.powerAssigned ? power.numberKey : 0 })];

    internal void Recall(float[] state)
    {
        foreach (var known in state[1..].Chunk(2))
        {
            if (Find(known[0]) is not { } power) continue;
            if (!power.powerEnabled) Learn(power.Name);
            var (key, isOnWheel) = ((int)known[1], known[1] > 0);
            var more = (isOnWheel ? 1 : 0) - (power.powerAssigned ? 1 : 0);
            Powers.changePowerState(power, isOnWheel ? key : otherPowers.Powers.noKey, isOnWheel, more);
        }
        if (Find(state[0]) is { } current) Powers.setCurrentPowerByName(current.Name);

        otherPowers.Powers Find(float number) => Powers.shootsettings.powersList.Find(power => SavedNumbers.Of(power.Name) == number);
    }

    // ---- the buttons

    public void HoldCast() => castButton.Hold();
    public void HoldAim() => aimButton.Hold();

    /// <summary>One thumb cannot hold two buttons, so on a touch screen the aim stays until it is tapped again.</summary>
    public void PressAim() => aimToggled = Powers.powersModeActive && OnTouchScreen && !aimToggled;

    public void PressCast()
    {
        if (!Powers.powersModeActive || !CanCast || raising) return;
        if (casting) Powers.inputHoldOrReleaseShootPower(false);
        if (Powers.getCurrentEnergyAmount() < Powers.currentPower.amountPowerNeeded)
            Powers.shootZoneAudioSource.PlayOneShot(PowerSounds.Fizzle);
        HoldCast();
        casting = true;
        raisedAt = Time.Now;
        SetRaising(!Powers.isAimingPower() && !Powers.firstPersonActive);
        Powers.inputHoldOrReleaseShootPower(true);
    }

    // ---- every frame

    protected override void OnFrame()
    {
        if (!Powers || !Powers.powersModeActive) return;
        // a fixed view can only be aimed in by its cursor
        var viewIsFixed = !Powers.playerCameraManager.isCameraTypeFree();
        if (viewIsFixed != viewWasFixed) Powers.useAimAssistInThirdPerson = viewWasFixed = viewIsFixed;
        var canCast = CanCast;
        if (Powers.settings.cursor.ActiveSelf != canCast) Powers.changePlayerMode(canCast);
        if (!canCast)
        {
            LowerArm();
            return;
        }

        if (casting) FollowCastButton();
        var wantsAim = OnTouchScreen ? aimToggled : aimButton.IsDown;
        var aims = Powers.aimingInThirdPerson && !Powers.weaponAimedFromFiringActive;
        if (wantsAim != aims && !Powers.firstPersonActive) Powers.inputSetAimPowerState(wantsAim);
    }

    void FollowCastButton()
    {
        if (raising)
        {
            if (Powers.IKSystemManager.IKWeight < ArmIsUp && Time.Now < raisedAt + LongestRaise) return;
            SetRaising(false);
            Powers.resetLastShoot();
            Powers.inputHoldOrReleaseShootPower(true);
            Powers.inputHoldShootPower();
        }

        casting = castButton.IsDown;
        if (casting) Powers.inputHoldShootPower();
        else Powers.inputHoldOrReleaseShootPower(false);
    }

    void SetRaising(bool state)
    {
        raising = state;
        Powers.setShootEnabledState(!state);
    }

    void LowerArm()
    {
        aimToggled = false;
        if (!casting && !Powers.aimingInThirdPerson) return;
        casting = false;
        SetRaising(false);
        Powers.removeLocatedEnemiesIcons();
        if (HandsBusy) Powers.resetPowerFiringAndAimingIfPlayerDisabled();
        // with time to spare, the arm sinks instead of dropping
        else Powers.disableFreeFireModeAfterStopFiring();
        Powers.shooting = Powers.homingProjectiles = false;
    }
}
