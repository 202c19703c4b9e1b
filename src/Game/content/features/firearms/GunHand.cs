namespace Game.Content;

/// <summary>
/// Keeps the hero's guns in step with what the player wants. In the mode "Weapons" a gun is out whenever the hands are free,
/// and a button that is held counts as soon as it can: after the draw, the reload or the climb out of the water.
/// </summary>
public sealed class GunHand : Component
{
    /// <summary>Longer than a blow or a stagger.</summary>
    const float WishLasts = 1.5f;

    public playerWeaponsManager Manager;
    public ThrowingArm Thrower;
    public playerStatesManager Modes;
    public inventoryQuickAccessSlotsSystem Bar;

    HeldButton fireButton, aimButton;
    bool firing, aimToggled, leftHandNext, handsWereBusy, hadBothPistols, pairWanted, wantsGun;
    string wanted;
    float wishEnds;
    playerComponentsManager hub;
    /// <summary>A gun whose trigger was pulled while it was still coming up to the eye: it fires when it is there.</summary>
    IKWeaponSystem owesShot;

    public bool IsFiring => firing;
    /// <summary>
    /// The key that draws the gun or puts it away was pressed during a guard, a blow or a change of weapons, and counts when that is over.
    /// </summary>
    public bool IsKeyWaiting => Time.Now < wishEnds;

    playerController Hero => Manager.playerManager;
    bool Armed => Manager.weaponsModeActive;
    bool OnTouchScreen => Manager.playerInput.isUsingTouchControls();

    /// <summary>Swimming, gliding, climbing, driving, throwing, talking, or lying on the ground.</summary>
    bool HandsBusy => Hero.TravelsByHand || Hero.swimModeActive || Hero.driving || Hero.isHeld() ||
        Hero.ragdollCurrentlyActive || Manager.playerIsDead || Thrower && Thrower.NeedsHand || hub.IsTalking;

    /// <summary>A melee weapon in his hand doesn't count as busy, because the change of mode puts it away.</summary>
    bool CanReachForGun => Hero.canMove && !(Hero.playerUsingMeleeWeapons ? Hero.playerIsBusy() : Manager.playerIsBusy());

    /// <summary>
    /// When a scene begins, the save component does this again. For a hero who joins a running scene it is done only here.
    /// </summary>
    protected override void OnCreate()
    {
        hub = GetComponent<playerComponentsManager>();
        if (Manager) Manager.initializePlayerWeaponsValues();
    }

    // ---- the mode

    public void SetArmed(bool armed)
    {
        Manager.drawWeaponsPaused = armed;
        Manager.setWeaponsModeActive(armed);
        aimToggled = false;
        if (!armed) wanted = null;

        Manager.playerInput.enableTouchPanelSchemeByName(armed ? "Armed" : "On Foot");
    }

    /// <param name="gun">Without one, the gun he had last.</param>
    public void Take(string gun = null)
    {
        if (!Manager.checkIfWeaponsAvailable()) return;
        if (!Armed) ModesFeature.Enter(Modes, ModesFeature.Weapons);
        if (Armed) wanted = gun;
    }

    public void PutAway()
    {
        if (Armed) Modes.setPlayerModeByName(ModesFeature.Combat);
    }

    public void DrawOrPutAway()
    {
        if (!Hero.driving) (wantsGun, wishEnds) = (!Armed, Time.Now + WishLasts);
    }

    void ObeyKey()
    {
        // a number key may have begun to draw another weapon, which would replace the gun a moment later
        if (!IsKeyWaiting || !CanReachForGun || Bar.changeOfWeaponsInProccess) return;
        var changedHisMind = Bar.hasChosenSince(wishEnds - WishLasts);
        wishEnds = 0;
        if (changedHisMind) return;
        Bar.forgetLastChoice(evenWaiting: !wantsGun);
        if (!wantsGun) PutAway();
        else if (!Armed) Take();
    }

    /// <summary>One pistol or two, where he has two; any other gun in one hand or in both.</summary>
    public void SwitchBetweenOneAndTwo()
    {
        if (Manager.usingDualWeapon) Manager.inputDrawRightWeapon();
        else if (Manager.canUseCarriedWeaponsInput() && Manager.checkPlayerIsNotCarringWeapons() && IsPistol(Manager.currentWeaponName))
            PairPistols();
    }

    static bool IsPistol(string gun) => gun == Guns.Pistol.Name || gun == Guns.SecondPistol.Name;

    void PairPistols()
    {
        var (right, left) = (Guns.Pistol.Name, Guns.SecondPistol.Name);
        if (Manager.checkIfWeaponIsAvailable(right) && Manager.checkIfWeaponIsAvailable(left)) Manager.changeDualWeapons(right, left);
    }

    /// <summary>The pistol that makes the two complete is taken up together with the other.</summary>
    public void NoticePistols(inventoryManager bag)
    {
        var both = bag.existInPlayerInventoryFromName(Guns.Pistol.Name) && bag.existInPlayerInventoryFromName(Guns.SecondPistol.Name);
        pairWanted = both && (pairWanted || !hadBothPistols);
        hadBothPistols = both;
    }

    /// <summary>Right and left of each that shares a quick slot, for saved games.</summary>
    internal IEnumerable<float> Pairs => Bar.quickAccessSlotInfoList.Where(static slot => slot.secondarySlotActive)
        .SelectMany(static slot => new float[] { SavedNumbers.Of(slot.firstElementName), SavedNumbers.Of(slot.secondElementName) });

    internal void Recall(float[] pairs)
    {
        pairWanted = false;
        foreach (var pair in pairs.Chunk(2))
            if (Find(pair[0]) is { } right && Find(pair[1]) is { } left) Manager.pairUp(right, left);

        string Find(float number)
        {
            var known = Manager.weaponsList.Find(gun => gun.weaponEnabled && SavedNumbers.Of(gun.getWeaponSystemName()) == number);
            return known ? known.getWeaponSystemName() : null;
        }
    }

    /// <summary>They are drawn together, though each may have a quick slot of its own.</summary>
    internal bool ArePistolsPaired => Manager.getIKWeaponSystem(Guns.Pistol.Name).linkedDualWeaponName == Guns.SecondPistol.Name;

    internal void RecallPistols(bool paired)
    {
        if (paired && !ArePistolsPaired) Manager.pairUp(Guns.Pistol.Name, Guns.SecondPistol.Name, sharesSlot: false);
    }

    // ---- the buttons

    public void HoldFire() => fireButton.Hold();
    public void HoldAim() => aimButton.Hold();

    /// <summary>One thumb cannot hold two buttons, so on a touch screen the aim stays until it is tapped again.</summary>
    public void PressAim() => aimToggled = Armed && OnTouchScreen && !aimToggled;

    /// <summary>The guns of a pair take turns.</summary>
    public void PressFire()
    {
        if (!Armed) return;
        ReleaseFire();
        HoldFire();
        firing = true;

        var gun = Manager.currentIKWeapon;
        if (!Manager.usingDualWeapon) Manager.inputHoldOrReleaseShootWeapon(true);
        else if (Manager.generalWeaponsInputActive)
        {
            gun = leftHandNext ? Manager.currentLeftIkWeapon : Manager.currentRightIKWeapon;
            Manager.holdOrReleaseShootRightOrLeftDualWeapon(holdingButton: true, isRightWeapon: !leftHandNext);
            leftHandNext = !leftHandNext;
        }
        if (gun && gun.aiming && gun.aimingWeaponInProcess) owesShot = gun;
    }

    /// <summary>However short the click, the gun that it raised goes off when it is up.</summary>
    void FireOwedShot()
    {
        if (!owesShot || owesShot.aiming && owesShot.aimingWeaponInProcess) return;
        var gun = owesShot;
        owesShot = null;
        if (!gun.aiming || !Manager.shootWeaponEnabled || !Manager.canUseCarriedWeaponsInput()) return;

        Pull(true);
        if (!firing) Pull(false);

        void Pull(bool state)
        {
            if (Manager.usingDualWeapon) Manager.shootDualWeapon(state, gun.usingRightHandDualWeapon, shootBothWeapons: false);
            else Manager.shootWeapon(state);
        }
    }

    void ReleaseFire()
    {
        if (!firing) return;
        firing = false;
        Manager.inputHoldOrReleaseShootRightWeapon(false);
        Manager.inputHoldOrReleaseShootLeftWeapon(false);
        Manager.inputHoldOrReleaseShootWeapon(false);
    }

    // ---- every frame

    protected override void OnFrame()
    {
        if (!Manager) return;

        var busy = HandsBusy;
        if (busy != handsWereBusy) Manager.generalWeaponsInputActive = !busy;
        handsWereBusy = busy;
        // a fixed view can only be aimed in by its cursor
        Manager.useAimAssistInThirdPerson = !Manager.isCameraTypeFree();
        if (Hero.driving || Manager.playerIsDead) aimToggled = false;

        ObeyKey();
        FollowFireButton();
        FireOwedShot();
        if (busy) Manager.checkIfDisableCurrentWeapon();
        else if (!Armed) Manager.checkIfKeepSingleOrDualWeapon();
        else if (!Manager.checkIfWeaponsAvailable()) PutAway();
        else if (Manager.canMove && !Manager.playerIsBusy())
        {
            DrawWhenFree();
            FollowAimButton();
        }
    }

    void DrawWhenFree()
    {
        // the quick slots are putting the gun away for a blade
        if (Bar && Bar.changeOfWeaponsInProccess) return;
        if (Manager.weaponsAreMoving() || Manager.currentWeaponIsMoving() || Hero.actionActive || Hero.closeCombatAttackInProcess) return;

        if (wanted != null) Manager.selectWeaponByName(wanted, drawSelectedWeapon: true);
        else if (pairWanted && Manager.isUsingWeapons())
        {
            pairWanted = false;
            if (IsPistol(Manager.currentWeaponName) && !Manager.usingDualWeapon) PairPistols();
        }
        else if (!Manager.isUsingWeapons())
        {
            if (!Manager.currentIKWeapon.weaponEnabled) Manager.setFirstWeaponAvailable();
            if (!Manager.currentIKWeapon.currentWeapon) Manager.weaponChanged();
            Manager.inputDrawWeapon();
        }
        wanted = null;
    }

    void FollowFireButton()
    {
        if (!fireButton.IsDown) ReleaseFire();
        else if (firing && !Manager.usingDualWeapon && !Manager.holdShootActive && Manager.canUseCarriedWeaponsInput())
        {
            if (!Manager.currentIKWeapon.isReloadingWeapon()) Manager.setHoldShootWeaponState(true);
        }
    }

    void FollowAimButton()
    {
        var wantsAim = OnTouchScreen ? aimToggled : aimButton.IsDown;
        var aims = Manager.isAimingWeapons() && !Manager.isUsingFreeFireMode();
        if (wantsAim == aims || !Manager.canUseCarriedWeaponsInput() || Manager.weaponsAreMoving()) return;

        if (!wantsAim || Manager.playerCanAIm() && Manager.isPlayerCarringWeapon() && !Manager.currentWeaponIsMoving())
            Manager.setAimWeaponState(wantsAim);
    }
}
