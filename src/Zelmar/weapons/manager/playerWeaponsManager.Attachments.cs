/*
 * Opens and closes the attachment editor for the weapons in hand, and forwards changes made by
 * attachments to a weapon. A request passes the checks on the character's state, then goes to the
 * single weapon or the pair; setEditing flips the shared flag editingWeaponAttachments, and
 * switchEditor hands that flag to the attachment systems. When the editor has finished moving,
 * openOrCloseWeaponAttachmentEditor takes or returns control of the character. The setters at the
 * end work on currentWeaponSystemWithAttachment, which therefore has to be set before any of them
 * is called.
 */
namespace Zelmar;

/// <summary>The character's side of attachments: opening their editor, and passing on what they change.</summary>
public partial class playerWeaponsManager
{
    public bool openWeaponAttachmentsMenuEnabled = true;
    public bool openWeaponAttachmentsMenuPaused;
    public bool setFirstPersonForAttachmentEditor;
    /// <summary>An attachment made for no weapon of the list goes onto the one in hand.</summary>
    public bool useUniversalAttachments;
    public bool useForwardDirectionOnLaserAttachments;
    public bool ignoreCheckUsingDevicesOnWeaponAttachmentsActive;

    /// <summary>
    /// Changed through setEditing, which also tells pauseManager. Writing it directly would leave
    /// the two out of step.
    /// </summary>
    public bool editingWeaponAttachments;
    public weaponAttachmentSystem currentWeaponAttachmentSystem;
    public weaponAttachmentSystem currentRightWeaponAttachmentSystem;
    public weaponAttachmentSystem currentLeftWeaponAttachmentSystem;
    /// <summary>An attachment names its weapon here before its events call the setters.</summary>
    public playerWeaponSystem currentWeaponSystemWithAttachment;

    /// <summary>
    /// Opening and closing are both reported under this one name, so pauseManager can match them.
    /// </summary>
    const string attachmentMenuName = "Player Weapons Manager";

    public bool isEditinWeaponAttachments() => editingWeaponAttachments;
    public bool isUseForwardDirectionOnLaserAttachmentsActive() => useForwardDirectionOnLaserAttachments;

    // ---- the editor

    public void editWeaponAttachmentsByCheckingBusyState()
    {
        // A character who cannot move may not open the editor but may still close it, since the
        // open editor itself holds his movement.
        if (!canMove && !editingWeaponAttachments) return;
        if (!weaponsModeActive || !anyWeaponAvailable || !isPlayerCarringWeapon()) return;
        // Aiming and moving weapons block closing as well as opening, because this test does not
        // look at editingWeaponAttachments.
        if (isAimingWeapons() || weaponsAreMoving() || currentWeaponIsMoving()) return;

        if (currentWeaponIsSelected || usingDualWeapon) editWeaponAttachments();
    }

    /// <summary>Opens it, or closes it if it is open.</summary>
    public void editWeaponAttachments()
    {
        var mindsDevices = !ignoreCheckUsingDevicesOnWeaponAttachmentsActive;
        // && binds tighter than ||, so a paused game always refuses, while a device in use refuses
        // only if devices are minded.
        if (playerManager.gamePaused || mindsDevices && playerManager.usingDevice) return;

        var deviceInReach = mindsDevices && usingDevicesManager && usingDevicesManager.hasDeviceToUse();
        // These obstacles count only for opening. The editor is reported to pauseManager as a
        // menu, so testing for an active menu on closing could lock the player inside it.
        if (!editingWeaponAttachments && (playerManager.playerMenuActive || deviceInReach)) return;

        if (usingDualWeapon) editAttachmentsOfPair();
        else if (currentIKWeapon) editAttachmentsOfSingleWeapon();
    }

    static bool canBeEdited(weaponAttachmentSystem attachments) => attachments && attachments.canBeOpened();

    /// <summary>
    /// The flag is flipped only after canBeEdited has agreed; a weapon without usable attachments
    /// leaves the editing state as it was.
    /// </summary>
    void editAttachmentsOfSingleWeapon()
    {
        currentWeaponAttachmentSystem = currentIKWeapon.mainWeaponAttachmentSystem;
        if (!canBeEdited(currentWeaponAttachmentSystem)) return;

        setEditing(!editingWeaponAttachments);
        // editAttachmentsOfPair switches this off for the left weapon. If that weapon is now
        // carried alone, it must be able to move the camera again.
        if (currentLeftWeaponAttachmentSystem) currentLeftWeaponAttachmentSystem.adjustThirdPersonCameraActive = true;
        switchEditor(currentWeaponAttachmentSystem);
    }

    /// <summary>
    /// Works out both answers first and flips the flag once for the pair. Flipping it per hand
    /// would undo itself: with both editable, closed would become open and then closed again.
    /// </summary>
    void editAttachmentsOfPair()
    {
        var right = currentRightWeaponAttachmentSystem = currentRightIKWeapon.mainWeaponAttachmentSystem;
        var left = currentLeftWeaponAttachmentSystem = currentLeftIkWeapon.mainWeaponAttachmentSystem;
        var editsRight = canBeEdited(right);
        var editsLeft = canBeEdited(left);
        if (editsRight || editsLeft) setEditing(!editingWeaponAttachments);

        if (editsRight)
        {
            // The right system learns of its partner even if the left one cannot be opened, and
            // does so before its editor is switched.
            if (left) right.secondaryWeaponAttachmentSystem = left;
            switchEditor(right);
        }
        if (editsLeft)
        {
            // of a pair, only the right weapon moves the camera
            left.adjustThirdPersonCameraActive = false;
            switchEditor(left);
        }
    }

    /// <summary>
    /// Passes on the flag that setEditing has just changed, so setEditing must run first. The dual
    /// state is set before the editor switches, so that it is already known while opening.
    /// </summary>
    void switchEditor(weaponAttachmentSystem attachments)
    {
        attachments.usingDualWeapon = usingDualWeapon;
        attachments.openOrCloseWeaponAttachmentEditor(editingWeaponAttachments);
    }

    void setEditing(bool state)
    {
        editingWeaponAttachments = state;
        if (pauseManager) pauseManager.setIngameMenuOpenedState(attachmentMenuName, state, activateEvents: true);
    }

    /// <summary>The editor has finished opening or closing: the character stands still for it, or is free again.</summary>
    public void openOrCloseWeaponAttachmentEditor(bool state, bool disableHUDWhenEditingAttachments)
    {
        // With state true the head tracking is told to fade out smoothly; the flag is cleared
        // again on closing.
        if (headTrackManager) headTrackManager.useSmoothHeadTrackDisable = state;
        // somebody who was struck down meanwhile gets his head's look back when he gets up
        if (state || !playerManager.isDead) playerManager.headTrackCanBeUsed = !state;
        // Movement is taken and returned with the same owner and the same kind of hold, so the two
        // calls must stay matched. The hold on the view is separate and handled by
        // changeCameraStateInPauseManager.
        if (state) characterHold.of(SceneObject).take(this, characterHold.hold.movement);
        else characterHold.of(SceneObject).giveBack(this, characterHold.hold.movement);
        givePointerToPlayer(state, disableHUDWhenEditingAttachments);
    }

    /// <summary>
    /// Ends an open editor from the character's side, without going through the attachment systems.
    /// If nothing is being edited it returns at once, so menus, holds and pointer are not touched
    /// for nothing.
    /// </summary>
    public void cancelWeaponAttachmentEditor(bool disableHUDWhenEditingAttachments)
    {
        if (!editingWeaponAttachments) return;

        setEditing(false);
        changeCameraStateInPauseManager(true);
        openOrCloseWeaponAttachmentEditor(false, disableHUDWhenEditingAttachments);
    }

    /// <summary>
    /// The sense is the reverse of openOrCloseWeaponAttachmentEditor: here true returns the view to
    /// the player and false takes it away.
    /// </summary>
    public void changeCameraStateInPauseManager(bool state)
    {
        if (state) characterHold.of(SceneObject).giveBack(this, characterHold.hold.view);
        else characterHold.of(SceneObject).take(this, characterHold.hold.view);
    }

    /// <summary>
    /// The button is offered to each weapon in hand that has an attachment system. Only a single
    /// weapon refreshes currentWeaponAttachmentSystem, since a pair uses the right and left fields.
    /// </summary>
    public void checkPressedAttachmentButton(Button pressedButton)
    {
        if (!usingDualWeapon && currentIKWeapon) currentWeaponAttachmentSystem = currentIKWeapon.mainWeaponAttachmentSystem;
        foreach (var weapon in weaponsInHand)
            if (weapon.mainWeaponAttachmentSystem) weapon.mainWeaponAttachmentSystem.checkPressedAttachmentButton(pressedButton);
    }

    // ---- attachments come and go

    public bool pickupAttachment(string weaponName, string attachmentName)
    {
        var named = getIKWeaponSystem(weaponName);
        // A weapon found by name has the last word, even if it refuses the attachment. The weapons
        // in hand are tried only when the name matches nothing in the list and universal
        // attachments are allowed.
        if (named) return named.pickupAttachment(attachmentName);
        return useUniversalAttachments && weaponsInHand.any(weapon => weapon.pickupAttachment(attachmentName));
    }

    public void enableAllAttachmentsInCurrentWeapon()
    {
        foreach (var weapon in weaponsInHand) weapon.enableAllAttachments();
    }

    public void checkSniperSightUsedOnWeapon(bool state)
    {
        if (mainSimpleSniperSightSystem) mainSimpleSniperSightSystem.enableOrDisableSniperSight(state);
    }

    // ---- what they change

    public void setCurrentWeaponSystemWithAttachment(playerWeaponSystem weaponToConfigure) =>
        currentWeaponSystemWithAttachment = weaponToConfigure;

    /// <summary>
    /// The common path of the setters below. They act on the weapon named last, which stays the
    /// target until another is named, and without a target the change is silently dropped.
    /// </summary>
    void adjust(Action<playerWeaponSystem> change)
    {
        if (currentWeaponSystemWithAttachment) change(currentWeaponSystemWithAttachment);
    }

    public void setNumberKey(int newNumberKey) => adjust(gun => gun.setNumberKey(newNumberKey));
    public void setMagazineSize(int magazineSize) => adjust(gun => gun.setMagazineSize(magazineSize));
    /// <summary>
    /// The setOriginal methods pass no value: the weapon has to know its own original, because
    /// nothing is remembered here when a setter changes it.
    /// </summary>
    public void setOriginalMagazineSize() => adjust(gun => gun.setOriginalMagazineSize());
    /// <summary>
    /// Silencer and sight have no setOriginal counterpart; an attachment undoes them by calling the
    /// same setter with false.
    /// </summary>
    public void setSilencerState(bool state) => adjust(gun => gun.setSilencerState(state));
    public void setUsingSightState(bool state) => adjust(gun => gun.setUsingSightState(state));
    public void setAutomaticFireMode(bool state) => adjust(gun => gun.setAutomaticFireMode(state));
    public void setOriginalAutomaticFireMode() => adjust(gun => gun.setOriginalAutomaticFireMode());
    public void setFireRate(float newFireRate) => adjust(gun => gun.setFireRate(newFireRate));
    public void setOriginalFireRate() => adjust(gun => gun.setOriginalFireRate());
    public void setProjectileDamage(float newDamage) => adjust(gun => gun.setProjectileDamage(newDamage));
    /// <summary>
    /// Forwarded separately from setProjectileDamage, so the weapon receives a factor here and an
    /// absolute damage there.
    /// </summary>
    public void setProjectileDamageMultiplier(float multiplier) => adjust(gun => gun.setProjectileDamageMultiplier(multiplier));
    public void setOriginalProjectileDamage() => adjust(gun => gun.setOriginalProjectileDamage());
    public void setBurstModeState(bool state) => adjust(gun => gun.setBurstModeState(state));
    public void setOriginalBurstMode() => adjust(gun => gun.setOriginalBurstMode());
    public void setSpreadState(bool state) => adjust(gun => gun.setSpreadState(state));
    public void setOriginalSpreadState() => adjust(gun => gun.setOriginalSpreadState());
    public void setExplosiveAmmoState(bool state) => adjust(gun => gun.setExplosiveAmmoState(state));
    public void setOriginalExplosiveAmmoState() => adjust(gun => gun.setOriginalExplosiveAmmoState());
    public void setDamageOverTimeAmmoState(bool state) => adjust(gun => gun.setDamageOverTimeAmmoState(state));
    public void setOriginalDamageOverTimeAmmoState() => adjust(gun => gun.setOriginalDamageOverTimeAmmoState());
    public void setRemoveDamageOverTimeAmmoState(bool state) => adjust(gun => gun.setRemoveDamageOverTimeAmmoState(state));
    public void setOriginalRemoveDamageOverTimeAmmoState() => adjust(gun => gun.setOriginalRemoveDamageOverTimeAmmoState());
    public void setSedateAmmoState(bool state) => adjust(gun => gun.setSedateAmmoState(state));
    public void setOriginalSedateAmmoState() => adjust(gun => gun.setOriginalSedateAmmoState());
    public void setPushCharacterState(bool state) => adjust(gun => gun.setPushCharacterState(state));
    public void setOriginalPushCharacterState() => adjust(gun => gun.setOriginalPushCharacterState());
    public void setNewWeaponProjectile(SceneObject newProjectile) => adjust(gun => gun.setNewWeaponProjectile(newProjectile));
    public void setOriginalWeaponProjectile() => adjust(gun => gun.setOriginalWeaponProjectile());
    public void setProjectileWithAbilityState(bool newValue) => adjust(gun => gun.setProjectileWithAbilityState(newValue));
    public void setOriginalProjectileWithAbilityValue() => adjust(gun => gun.setOriginalProjectileWithAbilityValue());
}
