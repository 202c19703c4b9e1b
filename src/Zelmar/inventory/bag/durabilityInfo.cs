/*
 * Keeps a durability amount between 0 and a maximum, and reports to the holder's inventory at the
 * two ends of that range. Wear and repair come in through
 * addOrRemoveDurabilityAmountToObjectByName, which passes on to updateDurabilityAmountState at
 * zero and to setFullDurabilityState at the maximum. Both need a holder, found by locateCharacter
 * through a lookup that the subclasses override for their kind of equipment. Regeneration runs as
 * a routine, at once or after a delay, and ends in the same full state. Its two flags outlive a
 * disabled object, so that OnEnable can take it up again.
 */
namespace Zelmar;

/// <summary>Counts the wear of a thing in use. Its holder's inventory is told when it is worn out and when it is whole again.</summary>
public class durabilityInfo : Component
{
    /// <summary>As in the inventory.</summary>
    public string objectName = "";
    public float maxDurabilityAmount;
    public float durabilityAmount;
    /// <summary>Neither wear nor repair gets through.</summary>
    public bool invulnerabilityActive;

    /// <summary>Per second.</summary>
    public float regenerationSpeed = 4;
    public bool activateRegenerationAfterDelay;
    public float delayToActivateRegeneration;
    public bool showDebugPrint;

    public bool useEventOnEmptyDurability;
    public EventList eventOnEmptyDurability = new();
    public bool useEventOnRefilledDurability;
    public EventList eventOnRefilledDurability = new();
    public bool useEventOnInvulnerabilityActive;
    public EventList eventOnInvulnerabilityActive = new();
    public bool useRemoteEventOnEmptyDurability;
    public List<string> remoteEventListOnEmptyDurability = new();

    public SceneObject mainCharacterGameObject;

    /// <summary>
    /// Keeps the empty events from being raised again by further wear on a thing that is already at
    /// zero.
    /// </summary>
    public bool objectIsBroken;
    public bool regenerationActive;
    public bool regenerationAfterDelayActive;

    bool characterLocated;
    Routine regeneration, delayedStart;

    public void setObjectName(string newName) => objectName = newName;
    public void setMaxDurabilityAmount(float newValue) => maxDurabilityAmount = newValue;
    public void setMainCharacterGameObject(SceneObject newObject) => mainCharacterGameObject = newObject;
    public void setObjectNameFromEditor(string newName) => objectName = newName;
    public void setMaxDurabilityAmountFromEditor(float newValue) => maxDurabilityAmount = newValue;
    public void setDurabilityAmountFromEditor(float newValue) => durabilityAmount = newValue;

    public bool isDurabilityEmpty() => durabilityAmount <= 0;
    public virtual float getDurabilityAmount() => durabilityAmount;
    /// <summary>
    /// Takes the amount as given, without clamping, events or word to the inventory. A thing set up
    /// at 0 counts as broken already, so later wear doesn't raise the empty events.
    /// </summary>
    public virtual void initializeDurabilityValue(float newAmount)
    {
        durabilityAmount = newAmount;
        objectIsBroken = newAmount <= 0;
    }
    public virtual void repairObjectFully() =>
        addOrRemoveDurabilityAmountToObjectByName(maxDurabilityAmount, setAmountAsCurrentValue: true);
    public virtual void breakFullDurability() => addOrRemoveDurabilityAmountToObjectByName(0, setAmountAsCurrentValue: true);

    public virtual void setInvulnerabilityActiveState(bool state)
    {
        invulnerabilityActive = state;
        if (state && useEventOnInvulnerabilityActive) eventOnInvulnerabilityActive.Invoke();
    }

    /// <summary>
    /// With a maximum of 100 and 30 left, -50 gives -20, is stored as 0 and counts as empty; +80
    /// gives 110, is stored as 100 and counts as full; +20 gives 50, which only clears the broken
    /// flag and isn't reported to the inventory from here.
    /// </summary>
    public virtual void addOrRemoveDurabilityAmountToObjectByName(float newAmount, bool setAmountAsCurrentValue)
    {
        if (invulnerabilityActive) return;
        var value = setAmountAsCurrentValue ? newAmount : durabilityAmount + newAmount;
        durabilityAmount = Maths.Clamp(value, 0, maxDurabilityAmount);

        if (value <= 0) updateDurabilityAmountState();
        else
        {
            objectIsBroken = false;
            if (value >= maxDurabilityAmount) setFullDurabilityState();
        }
        if (showDebugPrint) Log.Write("current durability amount " + Texts.Of(durabilityAmount));

        // Only a negative amount starts the delay, so breakFullDurability, which passes 0,
        // doesn't. New wear starts the wait afresh: with a delay of 3 seconds, hits at 0 and 2 let
        // regeneration begin at 5.
        if (newAmount >= 0 || !activateRegenerationAfterDelay || !SceneObject.ActiveInHierarchy) return;
        stopUpdateRegenerationAfterDelayCoroutine();
        delayedStart = StartRoutine(regenerateAfterDelay());
    }

    // ---- telling the holder

    /// <summary>Subclasses know where their kind of thing keeps its holder.</summary>
    public virtual void getMainCharacterGameObject() { }

    bool locateCharacter()
    {
        if (!characterLocated && !mainCharacterGameObject) getMainCharacterGameObject();
        characterLocated = mainCharacterGameObject;
        return characterLocated;
    }

    public virtual void updateDurabilityAmountState()
    {
        // Without a holder the broken flag stays unset too, so the empty events can still come on
        // a later call that finds one.
        if (!locateCharacter()) return;
        if (isDurabilityEmpty() && !objectIsBroken)
        {
            if (useEventOnEmptyDurability) eventOnEmptyDurability.Invoke();
            if (useRemoteEventOnEmptyDurability) ZLM_Utils.activateRemoteEvents(remoteEventListOnEmptyDurability, mainCharacterGameObject);
            objectIsBroken = true;
        }
        tellInventory();
    }

    public virtual void setFullDurabilityState()
    {
        if (!locateCharacter()) return;
        initializeDurabilityValue(maxDurabilityAmount);
        tellInventory();
        if (useEventOnRefilledDurability) eventOnRefilledDurability.Invoke();
    }

    void tellInventory()
    {
        var hub = mainCharacterGameObject.GetComponent<playerComponentsManager>();
        // Hands over the amount itself and not the change, so reporting the same state twice
        // doesn't count twice.
        if (hub && hub.mainInventoryManager)
            hub.mainInventoryManager.addOrRemoveDurabilityAmountToObjectByName(objectName, durabilityAmount, setAmountAsCurrentValue: true);
    }

    // ---- growing back, as long as it is out

    /// <summary>It was put away in the middle of it.</summary>
    protected override void OnEnable()
    {
        // Running regeneration goes before a pending delay. An interrupted delay is waited out
        // again in full.
        if (regenerationActive) activateDurabilityRegeneration();
        else if (regenerationAfterDelayActive) delayedStart = StartRoutine(regenerateAfterDelay());
    }

    public void activateDurabilityRegeneration()
    {
        stopUpdateRegenerationCoroutine();
        regeneration = StartRoutine(regenerate());
    }

    public void stopUpdateRegenerationCoroutine()
    {
        StopRoutine(regeneration);
        // The routine raises only the local amount frame by frame, so the inventory has to be
        // given the value reached so far.
        if (regenerationActive) updateDurabilityAmountState();
        stopUpdateRegenerationAfterDelayCoroutine();
        regenerationActive = false;
    }

    public void stopUpdateRegenerationAfterDelayCoroutine()
    {
        StopRoutine(delayedStart);
        regenerationAfterDelayActive = false;
    }

    IEnumerator regenerateAfterDelay()
    {
        regenerationAfterDelayActive = true;
        yield return Wait.Seconds(delayToActivateRegeneration);
        // Activating regeneration also stops the delayed start, which is this very routine;
        // forgetting it first keeps it from stopping itself.
        delayedStart = null;
        activateDurabilityRegeneration();
    }

    IEnumerator regenerate()
    {
        regenerationActive = true;
        // Counts as whole from the start of regrowth, so wearing it down to zero again meanwhile
        // raises the empty events anew.
        objectIsBroken = false;
        while (durabilityAmount < maxDurabilityAmount)
        {
            yield return null;
            // From 60 to 100 at speed 4 takes 10 seconds; the minimum keeps the last step from
            // overshooting.
            durabilityAmount = MathF.Min(maxDurabilityAmount, durabilityAmount + Time.Delta * regenerationSpeed);
        }
        regenerationActive = false;
        setFullDurabilityState();
    }
}

public class durabilityInfoOnFireWeapons : durabilityInfo
{
    /// <summary>
    /// The weapon component has to be on the same object; without it the holder stays unset and the
    /// base class reports nothing.
    /// </summary>
    public override void getMainCharacterGameObject()
    {
        if (GetComponent<IKWeaponSystem>() is { } weapon) mainCharacterGameObject = weapon.player;
    }
}

public class durabilityInfoOnMeleeWeapons : durabilityInfo
{
    /// <summary>
    /// Asked only while no holder is set; one that has been found is kept and not looked up again
    /// as long as it exists.
    /// </summary>
    public override void getMainCharacterGameObject()
    {
        if (GetComponent<grabPhysicalObjectMeleeAttackSystem>() is { } weapon) mainCharacterGameObject = weapon.currentCharacter;
    }
}

public class durabilityInfoOnMeleeShields : durabilityInfo
{
    /// <summary>
    /// If nobody carries the shield yet, the holder remains empty and a later report asks again.
    /// </summary>
    public override void getMainCharacterGameObject()
    {
        if (GetComponent<meleeShieldObjectSystem>() is { } shield) mainCharacterGameObject = shield.currentCharacter;
    }
}
