namespace Zelmar;

/// <summary>The weapon wheel: the owned firearms in a ring, chosen by pointing.</summary>
public partial class weaponListManager : Component
{
    public bool weaponListManagerEnabled;
    public int numberOfWeaponSlots = 8;
    public bool drawSelectedWeapon;
    /// <summary>Otherwise a weapon is chosen as soon as it is pointed at.</summary>
    public bool selectWeaponOnMenuClose;
    public bool useBlurUIPanel = true;
    public bool slowDownTimeWhenMenuActive;
    public float timeScaleWhenMenuActive;
    public bool usedByAI;
    public bool showDebugPrint;

    public SceneObject weaponSlotsMenu;
    public SceneObject completeWeaponsWheel;
    /// <summary>The template of a slot.</summary>
    public SceneObject weaponsListElement;
    public Transform weaponsSlotsWheel;
    public Text currentWeaponNameText;
    public RectTransform rightHandWheelPosition;
    public RectTransform leftHandWheelPosition;
    public SceneObject dualHandIcon;
    public Camera mainCamera;

    public menuPause pauseManager;
    public playerWeaponsManager weaponsManager;
    public playerController playerControllerManager;
    public timeBullet timeBulletManager;

    /// <summary>The wheel is open.</summary>
    public bool selectingWeapon;
    /// <summary>It picks one weapon for each hand.</summary>
    public bool usingDualWepaon;
    public bool selectingRightWeapon;
    public List<weaponSlotInfo> weaponSlotInfoList = new();
    public int weaponSlotInfoListCount;

    const string menuName = "Weapon List Manager";

    weaponSlotInfo closestSlot;
    weaponSlotInfo closestRightSlot;
    weaponSlotInfo closestLeftSlot;
    bool isFirstWeaponSelected;

    RectTransform wheel => (RectTransform)completeWeaponsWheel.Transform;

    protected override void OnStart()
    {
        InitializeAudioElements();
        if (usedByAI || !weaponListManagerEnabled || !weaponsListElement) return;

        for (var number = 1; number <= numberOfWeaponSlots; number++)
        {
            var slot = SceneObject.Instantiate(weaponsListElement, weaponsSlotsWheel);
            slot.Name = "Weapon Slot " + number;
            slot.Transform.LocalScale = Vector3.One;
            weaponSlotInfoList.Add(slot.GetComponent<weaponSlotElement>().slotInfo);
        }
        weaponSlotInfoListCount = weaponSlotInfoList.Count;
        weaponsListElement.SetActive(false);
        mStart = wheel.LocalRotation;
        touchPlatform = touchJoystick.checkTouchPlatform();
    }

    public void setSelectingWeaponState(bool state) => usingDualWepaon = state;
    public void setUsedByAIState(bool state) => usedByAI = state;
    public void setWeaponListManagerEnabledState(bool state) => weaponListManagerEnabled = state;

    // ---- opening and closing

    public void inputOpenOrCloseWeaponsWheel(bool openWeaponsWheel) => selectWeaponsSlots(openWeaponsWheel);

    public bool canBeOpened()
    {
        var player = playerControllerManager;
        return weaponListManagerEnabled && weaponsManager.weaponsModeActive && !pauseManager.isGamePaused() &&
            !player.usingDevice && !player.playerMenuActive && !player.closeCombatAttackInProcess;
    }

    public void selectWeaponsSlots(bool state)
    {
        if (state == selectingWeapon || state && !(canBeOpened() && weaponsManager.checkIfWeaponsAvailable())) return;

        selectingWeapon = state;
        if (changeCurrentSlotSize && closestSlot != null) changeSlotSize(closestSlot, setRegularSize: true, 1, smoothSizeChange: false);

        pauseManager.openOrClosePlayerMenu(state, weaponSlotsMenu.Transform, useBlurUIPanel);
        completeWeaponsWheel.SetActive(state);
        pauseManager.setIngameMenuOpenedState(menuName, state, activateEvents: true);
        pauseManager.enableOrDisablePlayerMenu(state, pausePlayerMovement: false, ignoreActionActiveCheck: false);
        wheel.LocalRotation = slotArrow.LocalRotation = Quaternion.Identity;
        if (!state) Time.LetGo(this);
        else if (slowDownTimeWhenMenuActive && timeBulletManager) timeBulletManager.slowDownFor(this, timeScaleWhenMenuActive);

        if (state) open();
        else if ((selectWeaponOnMenuClose || selectingRightWeapon) && closestSlot != null) selectWeapon(closestSlot);

        isFirstWeaponSelected = false;
        closestSlot = closestRightSlot = closestLeftSlot = null;
        if (!state) selectingRightWeapon = false;
    }

    void open()
    {
        updateSlotsInfo();
        beginPointing(sameFinger: touching);
        wheel.AnchoredPosition = Vector2.Zero;
        if (dualHandIcon) dualHandIcon.SetActive(false);
        if (picksPair) setRightOrLeftWeapon(true);
    }

    public void udpateSlotsInfo() => updateSlotsInfo();

    /// <summary>Spreads the owned weapons evenly round the wheel.</summary>
    public void updateSlotsInfo()
    {
        var anglePerSlot = Maths.Divide(360, weaponsManager.getNumberOfWeaponsAvailable());
        foreach (var slot in weaponSlotInfoList)
        {
            slot.slotActive = false;
            slot.slot.SetActive(false);
        }

        var placed = 0;
        foreach (var weapon in weaponsManager.weaponsList)
        {
            if (!weapon.weaponEnabled || placed == weaponSlotInfoList.Count) continue;
            fill(weaponSlotInfoList[placed], weapon.weaponSystemManager, placed * anglePerSlot);
            placed++;
        }
        if (placed == 0) selectWeaponsSlots(false);
    }

    void fill(weaponSlotInfo slot, playerWeaponSystem weapon, float currentAngle)
    {
        slot.slot.Transform.Rotation = Quaternion.Euler(0, 0, currentAngle);
        slot.Name = weapon.getWeaponSystemName();
        slot.weaponSystem = weapon;
        slot.weaponAmmoText.Content = weapon.getCurrentAmmoText();
        slot.ammoAmountIcon.Transform.Rotation = slot.weaponIcon.Transform.Rotation = Quaternion.Identity;
        if (weapon.getWeaponIcon()) slot.weaponIcon.Texture = weapon.getWeaponIcon();

        var isCurrent = weapon == weaponsManager.currentWeaponSystem;
        slot.currentWeaponSelectedIcon.SetActive(isCurrent);
        if (isCurrent) currentWeaponNameText.Content = slot.Name;

        slot.slotActive = true;
        slot.slot.SetActive(true);
    }

    // ---- choosing

    /// <summary>Only the inventory can keep a pair that the player has put together.</summary>
    bool picksPair => usingDualWepaon && weaponsManager.storePickedWeaponsOnInventory;

    public void selectWeapon(weaponSlotInfo slotInfo)
    {
        if (picksPair && selectPair()) return;

        weaponsManager.selectWeaponByName(slotInfo.Name, drawSelectedWeapon);
        markAsCurrent(slotInfo.weaponSystem);
    }

    /// <returns>False when both hands would hold the same weapon.</returns>
    bool selectPair()
    {
        var rightName = closestRightSlot?.Name ?? weaponsManager.getCurrentWeaponName();
        var leftName = closestLeftSlot?.Name ?? weaponsManager.getCurrentWeaponName();
        if (rightName == leftName)
        {
            if (showDebugPrint)
                Log.Write("the player is trying to use the same weapon on both slots " +
                    "or hasn't selected two weapons in the weapons wheel menu");
            return false;
        }

        var rightIsFree = freeFromPair(rightName);
        if (!freeFromPair(leftName) || !rightIsFree) return true;

        weaponsManager.changeDualWeapons(rightName, leftName);
        weaponsManager.updateWeaponSlotInfo();
        markAsCurrent(null);
        return true;
    }

    bool freeFromPair(string weaponName)
    {
        var weapon = weaponsManager.getWeaponSystemByName(weaponName);
        if (!weapon || weapon.getWeaponNumberKey() < 0) return false;

        weaponsManager.removeWeaponConfiguredAsDualWeaponState(weapon.getWeaponNumberKey());
        return true;
    }

    void markAsCurrent(playerWeaponSystem weapon)
    {
        foreach (var slot in weaponSlotInfoList) slot.currentWeaponSelectedIcon.SetActive(weapon && slot.weaponSystem == weapon);
    }

    /// <param name="state">True for the right hand.</param>
    public void setRightOrLeftWeapon(bool state)
    {
        if (!weaponsManager.activateDualWeaponsEnabled || !selectingWeapon) return;
        if (!weaponsManager.storePickedWeaponsOnInventory)
        {
            Log.Warning("WARNING: the weapons need to be managed with the inventory system to use the dual weapon system, " +
                "make sure to active the option Store Picked Weapons On Inventory in bothplayer weapons manager and " +
                "inventory manager components in the player controller gameObject");
            return;
        }
        if (!weaponsManager.moreThanOneWeaponAvailable()) return;

        usingDualWepaon = true;
        selectingRightWeapon = state;
        wheel.AnchoredPosition = (state ? rightHandWheelPosition : leftHandWheelPosition).AnchoredPosition;
        dualHandIcon.SetActive(true);
        dualHandIcon.Transform.LocalEulerAngles = new Vector3(0, state ? 0 : 180, 0);
    }
}
