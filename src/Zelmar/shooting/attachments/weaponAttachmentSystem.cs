namespace Zelmar;

/// <summary>The places on a firearm where attachments go. An attachment changes the weapon only through its events.</summary>
public partial class weaponAttachmentSystem : Component
{
    /// <summary>A saved game has that long to say what is mounted.</summary>
    const float secondsBeforeInitialState = 0.4f;

    public List<attachmentPlace> attachmentInfoList = new();
    /// <summary>What is picked up is mounted at once.</summary>
    public bool setPickedAttachments = true;
    public AudioSource mainAudioSource;
    public AudioClip removeAttachmentSound;

    public playerWeaponsManager weaponsManager;
    public playerWeaponSystem weaponSystem;
    public IKWeaponSystem IKWeaponManager;

    IEnumerable<attachmentInfo> usable => attachmentInfoList.Where(static place => place.attachmentPlaceEnabled)
        .SelectMany(static place => place.attachmentPlaceInfoList).Where(static attachment => attachment.attachmentEnabled);

    public bool attachmentsActiveInWeapon => usable.Any(static attachment => attachment.attachmentActive);

    protected override void OnStart()
    {
        if (weaponsManager) StartRoutine(initializeAttachmentElements());
    }

    IEnumerator initializeAttachmentElements()
    {
        yield return Wait.RealSeconds(secondsBeforeInitialState);
        foreach (var place in attachmentInfoList)
        {
            foreach (var attachment in place.attachmentPlaceInfoList)
                attachment.attachmentActive &= attachment.attachmentEnabled &= place.attachmentPlaceEnabled;
            place.attachmentPlaceEnabled = place.attachmentPlaceInfoList.Exists(static attachment => attachment.attachmentEnabled);
            apply(place);
        }
    }

    public void assignWeaponToAttachment(IKWeaponSystem weapon)
    {
        IKWeaponManager = weapon;
        if (weapon) (weaponsManager, weaponSystem) = (weapon.weaponsManager, weapon.weaponSystemManager);
        else
            Log.Warning("WARNING: there is no player weapon system component configured in the component IK Weapon System " +
                "of the weapon called :");
    }

    public void removeWeaponFromAttachment() => (weaponSystem, IKWeaponManager) = (null, null);

    // ---- switching

    /// <summary>An empty name, or a state of false, leaves the place bare.</summary>
    public void setAttachmentState(bool state, int attachmentInfoListIndex, string attachmentName)
    {
        var place = attachmentInfoList[attachmentInfoListIndex];
        foreach (var attachment in place.attachmentPlaceInfoList)
            attachment.attachmentActive = state && attachment.attachmentEnabled && attachment.Name == attachmentName;
        apply(place);
        playSound(place.chosen is { } chosen ? chosen.selectAttachmentSound : removeAttachmentSound);
    }

    /// <summary>What goes off comes first, or it would undo what the chosen one has set.</summary>
    void apply(attachmentPlace place)
    {
        var chosen = place.chosen;
        foreach (var attachment in place.attachmentPlaceInfoList)
        {
            show(attachment.attachmentGameObject, attachment == chosen);
            if (attachment != chosen && attachment.attachmentEnabled) setEffect(attachment, false);
        }
        if (chosen != null) setEffect(chosen, !chosen.onlyEnabledWhileCarrying || weaponSystem.carryingWeapon());
        foreach (var stockPart in place.objectToReplace) show(stockPart, chosen == null);
        refreshMenu(place);
    }

    void setEffect(attachmentInfo attachment, bool state)
    {
        weaponsManager.currentWeaponSystemWithAttachment = weaponSystem;
        attachment.currentlyActive = state;
        (state ? attachment.activateEvent : attachment.deactivateEvent).Invoke();
        if (attachment.useEventHandPosition)
            (state ? attachment.activateEventHandPosition : attachment.deactivateEventHandPosition).Invoke();

        var mounted = attachment.attachmentGameObject ? attachment.attachmentGameObject.GetComponent<weaponSystem>() : null;
        if (attachment.attachmentUseHUD && mounted) mounted.setUsingWeaponState(state);
    }

    void show(SceneObject part, bool state)
    {
        part.showIfThere(state);
        if (part && state && weaponSystem.carryingWeapon()) weaponsManager.setWeaponPartLayer(part);
    }

    void playSound(AudioClip sound)
    {
        if (!sound || !mainAudioSource) return;
        ZLM_Utils.checkAudioSourcePitch(mainAudioSource);
        mainAudioSource.PlayOneShot(sound);
    }

    public void checkAttachmentsOnDrawWeapon() => setAttachmentsState(true);
    public void checkAttachmentsOnKeepWeapon() => setAttachmentsState(false);

    public void setAttachmentsState(bool state)
    {
        foreach (var attachment in usable)
            if (attachment is { onlyEnabledWhileCarrying: true, attachmentActive: true }) setEffect(attachment, state);
        checkAttachmentsHUD();
    }

    public void checkAttachmentsHUD() =>
        weaponsManager.setAttachmentPanelState(usable.Any(static attachment => attachment.currentlyActive && attachment.attachmentUseHUD));

    // ---- pickups

    public bool isAttachmentAlreadyActiveOnWeapon(string attachmentName) => attachmentInfoList.Exists(place =>
        place.chosen?.Name == attachmentName);

    public bool pickupAttachment(string attachmentName)
    {
        foreach (var (index, place) in attachmentInfoList.Index())
        {
            var found = place.attachmentPlaceInfoList.Find(each => !each.attachmentEnabled && each.Name == attachmentName);
            if (found == null) continue;
            found.attachmentEnabled = place.attachmentPlaceEnabled = true;
            if (setPickedAttachments) setAttachmentState(true, index, attachmentName);
            else refreshMenu(place);
            return true;
        }
        return false;
    }

    public void enableAllAttachments()
    {
        foreach (var attachment in attachmentInfoList.SelectMany(static place => place.attachmentPlaceInfoList))
            pickupAttachment(attachment.Name);
    }

    // ---- buttons that reach what is mounted

    public void useEventOnPress() => relay(static attachment => attachment.useEventOnPress ? attachment.eventOnPress : null);
    public void useEventOnPressDown() => relay(static attachment => attachment.useEventOnPressDown ? attachment.eventOnPressDown : null);
    public void useEventOnPressUp() => relay(static attachment => attachment.useEventOnPressUp ? attachment.eventOnPressUp : null);

    void relay(Func<attachmentInfo, EventList> eventOf)
    {
        foreach (var place in attachmentInfoList)
            if (place.attachmentPlaceEnabled && place.chosen is { currentlyActive: true } chosen) eventOf(chosen)?.Invoke();
    }

    // ---- saving

    public List<persistanceWeaponAttachmentPlaceInfo> getPersistanceAttachmentWeaponInfoList() =>
        attachmentInfoList.ConvertAll(static place => new persistanceWeaponAttachmentPlaceInfo
        {
            attachmentPlaceEnabled = place.attachmentPlaceEnabled,
            attachmentList = place.attachmentPlaceInfoList.ConvertAll(static each =>
                new persistanceAttachmentInfo { attachmentEnabled = each.attachmentEnabled, attachmentActive = each.attachmentActive }),
        });

    /// <summary>A shorter list gives what it has.</summary>
    public void initializeAttachmentValues(List<persistanceWeaponAttachmentPlaceInfo> savedPlaces)
    {
        foreach (var (place, savedPlace) in attachmentInfoList.Zip(savedPlaces))
        {
            place.attachmentPlaceEnabled = savedPlace.attachmentPlaceEnabled;
            foreach (var (attachment, saved) in place.attachmentPlaceInfoList.Zip(savedPlace.attachmentList))
                (attachment.attachmentEnabled, attachment.attachmentActive) = (saved.attachmentEnabled, saved.attachmentActive);
        }
    }
}
