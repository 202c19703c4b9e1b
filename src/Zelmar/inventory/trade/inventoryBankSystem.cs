namespace Zelmar;

/// <summary>
/// A container that is used like a device. It has things of its own, or stands for the bank that all lockers share; or it is a vendor's.
/// </summary>
public class inventoryBankSystem : inventoryStockToTrade
{
    /// <summary>Seconds from the first movement of the lid to the screen.</summary>
    public float openBankDelay;
    /// <summary>Played backwards to close.</summary>
    public string animationName = "";
    public ClipPlayer mainAnimation;

    public AudioClip openSound;
    public AudioElement openAudioElement = new();
    public AudioClip closeSound;
    public AudioElement closeAudioElement = new();
    public AudioSource mainAudioSource;

    /// <summary>Off: the shared bank.</summary>
    public bool useInventoryFromThisBank;
    public bool useAsVendorSystem;
    /// <summary>For what is bought and can't be carried.</summary>
    public Transform positionToSpawnObjects;

    public bool useEventOnInventoryEmpty;
    public EventList eventOnInventoryEmpty = new();
    public bool repeatEventOnInventoryEmpty;

    public bool attachToTransformActive;
    public Transform transformToAttach;
    public Vector3 localOffset;

    // ---- its state

    public List<inventoryInfo> bankInventoryList = new();
    public bool usingInventoryBank;
    public bool eventOnInventoryEmptyActivated;

    public SceneObject currentPlayer;
    public playerComponentsManager mainPlayerComponentsManager;
    public inventoryManager currentPlayerInventoryManager;
    public vendorUISystem currentPlayerVendorUISystem;
    public usingDevicesSystem usingDevicesManager;
    public inventoryBankManager mainInventoryBankManager;

    const string noBank =
        "WARNING: No Inventory Bank Manager found in the scene, make sure to add the Main Inventory Manager prefab to the scene";

    bool firstAnimationPlay = true;
    bool screenOpened;
    Routine openCoroutine;

    inventoryBankManager sharedBank => mainInventoryBankManager
        ? mainInventoryBankManager
        : mainInventoryBankManager = SceneObject.FindComponent<inventoryBankManager>();

    internal bool isVendorWithOwnStock => useAsVendorSystem && useInventoryFromThisBank;
    public Transform getPositionToSpawnObjects() => positionToSpawnObjects;

    protected override void OnStart()
    {
        if (!mainAnimation) mainAnimation = GetComponent<ClipPlayer>();
        if (!mainAudioSource) mainAudioSource = GetComponent<AudioSource>();
        openAudioElement.takeOver(openSound, mainAudioSource);
        closeAudioElement.takeOver(closeSound, mainAudioSource);
        base.OnStart();

        if (!attachToTransformActive || !transformToAttach) return;
        Transform.SetParent(transformToAttach);
        Transform.LocalPosition = localOffset;
    }

    // ---- its things

    public override void setInventoryFromInventoryListManager()
    {
        if (!catalog) return;
        bankInventoryList.Clear();
        foreach (var row in inventoryListManagerList.Where(static row => row.addObjectToList))
        {
            if (entryFrom(row) is { } entry) bankInventoryList.Add(entry);
            else
            {
                Log.Warning($"WARNING: The inventory bank system configured on the object {Name} hasn't the proper inventory objects to " +
                    "pick by the player properly configured. Make sure the inventory list on this component has the correct fields ");
            }
        }
    }

    protected override inventoryInfo entryFrom(inventoryListElement row) => useAsVendorSystem ? pricedEntryFrom(row) : base.entryFrom(row);

    public List<inventoryInfo> getBankInventoryList() => bankInventoryList;

    public List<inventoryInfo> getBankInventoryListFromFullBank() =>
        useInventoryFromThisBank ? bankInventoryList : sharedBank ? sharedBank.bankInventoryList : null;

    public void addInventoryObjectByName(string objectName, int amount)
    {
        if (!useInventoryFromThisBank && !sharedBank) Log.Warning(noBank);
        else if (!useInventoryFromThisBank) sharedBank.addInventoryObjectByName(objectName, amount);
        else if (catalog && catalog.getInventoryInfoFromName(objectName) is { } record)
            new thingList(bankInventoryList).receive(record, amount);
    }

    /// <summary>-1 when there is none.</summary>
    public int getInventoryObjectAmountByName(string objectName) =>
        getBankInventoryListFromFullBank() is { } things ? new thingList(things).amountByName(objectName) : -1;

    /// <returns>How many there were to take.</returns>
    public int removeObjectAmountFromInventory(string objectName, int amount) =>
        getBankInventoryListFromFullBank() is { } things ? new thingList(things).releaseByName(objectName, amount) : 0;

    // ---- being used

    public void setCurrentPlayer(SceneObject user)
    {
        if (!user || usingInventoryBank && user != currentPlayer) return;
        currentPlayer = user;
        var hub = mainPlayerComponentsManager = user.GetComponent<playerComponentsManager>();
        if (!hub) return;
        currentPlayerInventoryManager = hub.mainInventoryManager;
        currentPlayerVendorUISystem = hub.mainVendorUISystem;
        usingDevicesManager = hub.mainUsingDevicesSystem;
    }

    public void activateInventoryBank() => setUsingInventoryBankState(!usingInventoryBank);

    /// <summary>However the use ends, false closes the container and lets its user go.</summary>
    public void setUsingInventoryBankState(bool state)
    {
        if (state == usingInventoryBank || state && !currentPlayerInventoryManager) return;
        StopRoutine(openCoroutine);
        usingInventoryBank = state;
        playAnimation(forward: state);
        playSound(opening: state);
        if (state)
        {
            characterHold.of(currentPlayer).take(this, characterHold.hold.use, endUse: () => setUsingInventoryBankState(false));
            openCoroutine = StartRoutine(openSoon());
        }
        else
        {
            if (currentPlayer) characterHold.of(currentPlayer).giveBack(this);
            if (screenOpened) showScreen(false);
            checkEventOnInventoryEmpty();
        }
    }

    IEnumerator openSoon()
    {
        yield return Wait.Seconds(openBankDelay);
        if (isUserThere()) showScreen(true);
        else setUsingInventoryBankState(false);
    }

    void showScreen(bool state)
    {
        screenOpened = state;
        var bag = currentPlayerInventoryManager;
        if (!bag) return;
        if (state && useAsVendorSystem)
        {
            bag.setCurrentVendorObject(SceneObject);
            bag.setCurrentVendorSystem(SceneObject);
        }
        else if (state)
        {
            bag.setCurrentInventoryBankObject(SceneObject);
            bag.setCurrentInventoryBankSystem(SceneObject);
        }
        if (useAsVendorSystem) bag.mainVendorUISystem.openOrCloseVendorMenu(state);
        else bag.openOrCloseInventoryBankMenu(state);
    }

    bool isUserThere() => currentPlayer && !applyDamage.checkIfDead(currentPlayer) &&
        (!usingDevicesManager || usingDevicesManager.existInDeviceList(SceneObject));

    protected override void OnFrame()
    {
        if (usingInventoryBank && screenOpened && !isUserThere()) setUsingInventoryBankState(false);
    }

    protected override void OnDisable()
    {
        if (Host.IsPlaying) setUsingInventoryBankState(false);
    }

    void checkEventOnInventoryEmpty()
    {
        if (!useEventOnInventoryEmpty || bankInventoryList.Count > 0) return;
        if (eventOnInventoryEmptyActivated && !repeatEventOnInventoryEmpty) return;
        eventOnInventoryEmptyActivated = true;
        eventOnInventoryEmpty.Invoke();
    }

    public void playAnimation(bool forward)
    {
        if (!mainAnimation || mainAnimation[animationName] is not { } lid) return;
        if (!mainAnimation.IsPlaying(animationName)) lid.Time = forward ? 0 : lid.Length;
        lid.Speed = forward ? 1 : -1;
        if (firstAnimationPlay) mainAnimation.Play(animationName);
        else mainAnimation.CrossFade(animationName);
        firstAnimationPlay = false;
    }

    public void playSound(bool opening)
    {
        if (mainAudioSource) ZLM_Utils.checkAudioSourcePitch(mainAudioSource);
        AudioPlayer.PlayOneShot(opening ? openAudioElement : closeAudioElement, SceneObject, 1);
    }
}
