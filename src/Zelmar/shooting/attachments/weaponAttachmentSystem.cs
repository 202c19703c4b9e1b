/*
 * Keeps the state of a weapon's attachments and tells them of changes by firing their events.
 * Three flags build on each other: attachmentEnabled for owned, attachmentActive for chosen,
 * currentlyActive for working. Saved values must arrive during the short wait after OnStart;
 * setAttachmentInitialState then settles flags, events and visible parts. Later changes come
 * through setAttachmentState, which pickups and the menu use too, and through setAttachmentsState
 * when the weapon is drawn or put away. showChoice brings parts, selected index and icon in line
 * with the flags.
 */
namespace Zelmar;

/// <summary>The places on a firearm where attachments go. An attachment changes the weapon only through its events.</summary>
public partial class weaponAttachmentSystem : Component
{
    /// <summary>A saved game has that long to say what is mounted.</summary>
    const float secondsBeforeInitialState = 0.4f;

    public List<attachmentPlace> attachmentInfoList = new();
    /// <summary>What is picked up is mounted at once.</summary>
    public bool setPickedAttachments = true;
    public bool showDebugPrint;

    public AudioSource mainAudioSource;
    public AudioClip removeAttachmentSound;
    public AudioElement removeAttachmentAudioElement = new();

    public playerWeaponsManager weaponsManager;
    public playerWeaponSystem weaponSystem;
    public IKWeaponSystem IKWeaponManager;

    /// <summary>It stays set when the last one is taken off, or the editor could not be closed any more.</summary>
    public bool attachmentsActiveInWeapon;

    /// <summary>
    /// initialStateSet goes up once and stays, so hiding and showing the weapon later does not fire
    /// the initial events again.
    /// </summary>
    bool weaponsManagerFound, initialStateSet;

    IEnumerable<attachmentInfo> allAttachments => attachmentInfoList.SelectMany(static place => place.attachmentPlaceInfoList);

    /// <summary>
    /// Worked out anew at each use, so it follows pickups and places that have been switched off.
    /// </summary>
    IEnumerable<attachmentInfo> usableAttachments => attachmentInfoList.Where(static place => place.attachmentPlaceEnabled)
        .SelectMany(static place => place.attachmentPlaceInfoList).Where(static attachment => attachment.attachmentEnabled);

    // ---- the start

    protected override void OnStart()
    {
        // Done before the test for a manager, so a weapon without one has its sounds set up too.
        InitializeAudioElements();
        if (!weaponsManager) return;
        mainCamera = weaponsManager.getMainCamera();
        weaponsManagerFound = true;
        StartRoutine(initializeAttachmentElements());
    }

    /// <summary>A weapon that was hidden during its first moments has lost its routine.</summary>
    protected override void OnEnable()
    {
        if (weaponsManagerFound && !initialStateSet) StartRoutine(initializeAttachmentElements());
    }

    void InitializeAudioElements()
    {
        foreach (var attachment in allAttachments)
            attachment.selectAttachmentAudioElement.takeOver(attachment.selectAttachmentSound, mainAudioSource);
        removeAttachmentAudioElement.takeOver(removeAttachmentSound, mainAudioSource);
        startEditWeaponAudioElement.takeOver(startEditWeaponSound, mainAudioSource);
        stopEditWeaponAudioElement.takeOver(stopEditWeaponSound, mainAudioSource);
    }

    IEnumerator initializeAttachmentElements()
    {
        yield return Wait.RealSeconds(secondsBeforeInitialState);
        // Asked again after the wait, because a weapon shown a second time may have started
        // another routine.
        if (!initialStateSet) setAttachmentInitialState();
    }

    /// <summary>Attachments that are off come first, in all places: they would undo what the chosen ones have set.</summary>
    void setAttachmentInitialState()
    {
        initialStateSet = true;
        foreach (var place in attachmentInfoList)
        {
            foreach (var attachment in place.attachmentPlaceInfoList)
            {
                // Each flag limits the next. An attachment saved as owned and chosen in a place
                // that is closed ends up with all three false, and only a pickup makes it owned
                // again.
                attachment.attachmentEnabled &= place.attachmentPlaceEnabled;
                attachment.attachmentActive &= attachment.attachmentEnabled;
                attachment.currentlyActive = shouldWork(attachment);
                // One that is chosen but waits for the weapon to be drawn counts as off here, and
                // is told so.
                if (attachment.attachmentEnabled && !attachment.currentlyActive) fire(attachment.deactivateEvent);
            }
            // Closes a place that has nothing to offer; pickupAttachment opens it again.
            place.attachmentPlaceEnabled = place.offersAnything;
            showChoice(place);
        }
        // A loop of its own, after all places are through, so that no deactivateEvent comes after
        // an activateEvent.
        foreach (var attachment in allAttachments)
            if (attachment.currentlyActive) setEffect(attachment, true);
    }

    // ---- switching

    /// <summary>Mounts the attachment with that index and name. An empty name or a state of false leaves the place bare.</summary>
    public void setAttachmentState(bool state, int attachmentInfoListIndex, int attachmentPlaceListIndex, string attachmentName)
    {
        // The place's index must be within the list. Within the place the name decides what is
        // mounted; the second index serves only for the sound and the last step, so both must mean
        // the same attachment.
        var place = attachmentInfoList[attachmentInfoListIndex];
        var found = false;
        foreach (var attachment in place.attachmentPlaceInfoList)
        {
            if (!attachment.attachmentEnabled) continue;
            var matches = attachment.Name == attachmentName;
            found |= matches;
            attachment.attachmentActive = state && matches;
            // Those that were off already are told again. With B chosen from A, B and C, the order
            // is A off, B on, C off and then B on once more, so the events must bear being
            // repeated.
            follow(attachment);
        }
        showChoice(place);

        var named = found ? place.attachmentPlaceInfoList[attachmentPlaceListIndex] : null;
        playSound(found ? named.selectAttachmentAudioElement : removeAttachmentAudioElement);
        // attachments further down the list were switched off after it, and may have taken back what it set
        if (found) follow(named);
    }

    /// <summary>
    /// Chosen on a weapon that is put away, such an attachment has attachmentActive true and
    /// currentlyActive false until checkAttachmentsOnDrawWeapon switches it on.
    /// </summary>
    bool shouldWork(attachmentInfo attachment) =>
        attachment.attachmentActive && (!attachment.onlyEnabledWhileCarrying || weaponSystem.carryingWeapon());

    /// <summary>An attachment that is chosen, but works only once the weapon is drawn, is told nothing yet.</summary>
    void follow(attachmentInfo attachment)
    {
        attachment.currentlyActive = shouldWork(attachment);
        if (attachment.currentlyActive == attachment.attachmentActive) setEffect(attachment, attachment.currentlyActive);
    }

    void setEffect(attachmentInfo attachment, bool state)
    {
        // follow has set this already, but setCarriedState comes here directly.
        attachment.currentlyActive = state;
        fire(state ? attachment.activateEvent : attachment.deactivateEvent);
        if (attachment.useEventHandPosition) fire(state ? attachment.activateEventHandPosition : attachment.deactivateEventHandPosition);
    }

    void fire(EventList attachmentEvent)
    {
        // The events are invoked without an argument, so the manager has to know beforehand which
        // weapon they are meant for.
        weaponsManager.setCurrentWeaponSystemWithAttachment(weaponSystem);
        attachmentEvent.Invoke();
    }

    /// <summary>On the weapon and in the menu.</summary>
    void showChoice(attachmentPlace place)
    {
        var chosen = place.chosen;
        // IndexOf gives -1 when nothing is chosen, so a bare place has 0, and the second
        // attachment in the list has 2. pressNextChoice counts on this.
        place.currentAttachmentSelectedIndex = place.attachmentPlaceInfoList.IndexOf(chosen) + 1;
        attachmentsActiveInWeapon |= chosen != null;
        foreach (var attachment in place.attachmentPlaceInfoList) showPart(attachment.attachmentGameObject, attachment == chosen);
        // The weapon's stock parts are seen only while the place is bare.
        foreach (var stockPart in place.objectToReplace) showPart(stockPart, chosen == null);
        refreshIcon(place);
    }

    void showPart(SceneObject part, bool state)
    {
        part.showIfThere(state);
        if (state) weaponsManager.setWeaponPartLayer(part);
    }

    void playSound(AudioElement sound)
    {
        if (sound == null) return;
        if (mainAudioSource) ZLM_Utils.checkAudioSourcePitch(mainAudioSource);
        AudioPlayer.PlayOneShot(sound, SceneObject, 1);
    }

    // ---- drawn and put away

    public void checkAttachmentsOnDrawWeapon() => setAttachmentsState(true, changeCurrentState: false);
    /// <summary>
    /// The choice is kept, so drawing the weapon again brings back the same attachments.
    /// </summary>
    public void checkAttachmentsOnKeepWeapon() => setAttachmentsState(false, changeCurrentState: false);

    /// <summary>Switches the attachments that work only while the weapon is carried.</summary>
    /// <param name="changeCurrentState">They are mounted or taken off too. Otherwise the choice stays.</param>
    public void setAttachmentsState(bool state, bool changeCurrentState)
    {
        var anyUsesHUD = false;
        foreach (var place in attachmentInfoList)
        {
            if (!place.attachmentPlaceEnabled) continue;
            foreach (var attachment in place.attachmentPlaceInfoList)
            {
                if (!attachment.attachmentEnabled) continue;
                if (attachment.onlyEnabledWhileCarrying) setCarriedState(attachment, state, changeCurrentState);
                // Comes after setCarriedState, which may just have changed currentlyActive. The
                // operator |= calls useMountedWeapon even when the answer is already true, so each
                // mounted weapon is told that it is in use; with || only the first would be.
                if (attachment is { currentlyActive: true, attachmentUseHUD: true }) anyUsesHUD |= useMountedWeapon(attachment);
            }
            if (changeCurrentState) showChoice(place);
        }
        // The panel is only taken down here; checkAttachmentsHUD can also put it up.
        if (!anyUsesHUD) weaponsManager.setAttachmentPanelState(false);
    }

    void setCarriedState(attachmentInfo attachment, bool state, bool changeCurrentState)
    {
        // Read before it is overwritten: an attachment that is being taken off must still get its
        // deactivateEvent, while one that was not chosen and is not chosen now gets none.
        var wasChosen = attachment.attachmentActive;
        if (changeCurrentState) attachment.attachmentActive = state;
        if (!wasChosen && !attachment.attachmentActive) return;
        setEffect(attachment, state);
        if (state) weaponsManager.setWeaponPartLayer(attachment.attachmentGameObject);
    }

    static bool useMountedWeapon(attachmentInfo attachment)
    {
        // The answer is true only for an attachment whose object carries a weaponSystem of its
        // own.
        var mounted = attachment.attachmentGameObject ? attachment.attachmentGameObject.GetComponent<weaponSystem>() : null;
        if (mounted) mounted.setUsingWeaponState(true);
        return mounted;
    }

    public void checkAttachmentsHUD() => weaponsManager.setAttachmentPanelState(
        usableAttachments.Any(static attachment => attachment.currentlyActive && attachment.attachmentUseHUD));

    // ---- pickups

    public bool isAttachmentAlreadyActiveOnWeapon(string attachmentName) =>
        allAttachments.Any(attachment => attachment.attachmentActive && attachment.Name == attachmentName);

    /// <summary>False when the weapon has no such attachment, or owns it already.</summary>
    public bool pickupAttachment(string attachmentName)
    {
        foreach (var (placeIndex, place) in attachmentInfoList.Index())
        {
            // Looks only for attachments not owned yet, so with the same name in two places the
            // first pickup fills the first place and a second one the other.
            var index = place.attachmentPlaceInfoList.FindIndex(each => !each.attachmentEnabled && each.Name == attachmentName);
            if (index < 0) continue;
            // The place is opened too, since it was closed at the start if it had nothing to
            // offer.
            place.attachmentPlaceInfoList[index].attachmentEnabled = place.attachmentPlaceEnabled = true;
            if (setPickedAttachments) setAttachmentState(true, placeIndex, index, attachmentName);
            else refreshIcon(place);
            return true;
        }
        return false;
    }

    public void enableAllAttachments()
    {
        // While setPickedAttachments is set, each new one is mounted in turn, so the last of them
        // in a place stays on.
        foreach (var attachment in allAttachments) pickupAttachment(attachment.Name);
    }

    // ---- buttons that reach what is mounted

    public void useEventOnPress() => relay(static attachment => attachment.useEventOnPress ? attachment.eventOnPress : null);
    public void useEventOnPressDown() => relay(static attachment => attachment.useEventOnPressDown ? attachment.eventOnPressDown : null);
    public void useEventOnPressUp() => relay(static attachment => attachment.useEventOnPressUp ? attachment.eventOnPressUp : null);

    /// <summary>
    /// eventOf gives null for an attachment that does not use the button, and such an attachment is
    /// passed over.
    /// </summary>
    void relay(Func<attachmentInfo, EventList> eventOf)
    {
        foreach (var place in attachmentInfoList)
            foreach (var attachment in place.attachmentPlaceInfoList)
                if (place.attachmentPlaceEnabled && attachment is { attachmentEnabled: true, currentlyActive: true } &&
                    eventOf(attachment) is { } pressed) fire(pressed);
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
        // Matched by position and not by name, so the order of places and attachments must be the
        // same as when the game was saved.
        foreach (var (place, savedPlace) in attachmentInfoList.Zip(savedPlaces))
        {
            place.attachmentPlaceEnabled = savedPlace.attachmentPlaceEnabled;
            foreach (var (attachment, saved) in place.attachmentPlaceInfoList.Zip(savedPlace.attachmentList))
            {
                // Only stored: no event is fired and no part shown until setAttachmentInitialState
                // reads the flags, so this has to be called before it. currentlyActive is not
                // saved, because it is worked out there.
                attachment.attachmentEnabled = saved.attachmentEnabled;
                attachment.attachmentActive = saved.attachmentActive;
            }
        }
    }

    // ---- for whoever builds the weapon

    public void assignWeaponToAttachment(IKWeaponSystem weapon)
    {
        IKWeaponManager = weapon;
        if (!weapon)
        {
            Log.Warning("WARNING: there is no player weapon system component configured in the component IK Weapon System " +
                "of the weapon called :");
            return;
        }
        weaponsManager = weapon.weaponsManager;
        weaponSystem = weapon.weaponSystemManager;
        // Comes last, because the menu's links are found through weaponsManager.
        assignWeaponAttachmentUI();
    }

    public void removeWeaponFromAttachment()
    {
        // weaponsManager and the menu's links stay as they are.
        weaponSystem = null;
        IKWeaponManager = null;
    }

    public void enableOrDisableAllAttachmentPlaces(bool value)
    {
        // Changes the flag alone, as does the method below: events, parts and icons do not follow
        // by themselves.
        foreach (var place in attachmentInfoList) place.attachmentPlaceEnabled = value;
    }

    public void enableOrDisableAllAttachment(bool value, int attachmentPlaceIndex)
    {
        // The index counts from 0 and must be within the list.
        foreach (var attachment in attachmentInfoList[attachmentPlaceIndex].attachmentPlaceInfoList) attachment.attachmentEnabled = value;
    }
}
