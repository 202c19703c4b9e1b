/*
 * Combines two slots of the inventory. setCombiningObjectsState turns the mode on, the two chosen
 * slots are kept in firstObjectToCombine and secondObjectToCombine, and combineCurrentObject
 * checks them and looks for the object that does the work. A plain recipe ends in join, which
 * spends one unit of each and adds the result. If either record asks for its own behaviour, that
 * behaviour is called instead, and setCombineObjectsWithNewBehaviorResult takes its report, spends
 * what was used and lets go of the pair.
 */
namespace Zelmar;

/// <summary>Two things become a third, or one of them goes into the other.</summary>
public partial class inventoryManager
{
    /// <summary>A panel whose first text takes the message.</summary>
    public SceneObject combinedObjectMessage;
    public float combineObjectMessageTime;
    public string unableToCombineMessage = "";
    public string notEnoughSpaceToCombineMessage = "";
    /// <summary>
    /// The whole text is localized before -OBJECTNAME- is replaced, so a translation has to keep
    /// that marker exactly.
    /// </summary>
    public string canBeCombinedButObjectIsFullMessage = "These objects can be combined, but -OBJECTNAME- is full";

    /// <summary>The next slot that is pressed is combined with the chosen one.</summary>
    public bool combiningObjects;
    /// <summary>
    /// These refer to slots that may be emptied before the second choice is made, which is why
    /// combineCurrentObject asks hasObject again.
    /// </summary>
    public inventoryInfo firstObjectToCombine;
    public inventoryInfo secondObjectToCombine;

    // the pair again, the one whose behaviour does the joining first
    inventoryInfo firstObjectCombinedOnNewBehavior, secondObjectCombinedOnNewBehavior;

    public inventoryInfo getCurrentFirstObjectToCombine() => firstObjectToCombine;
    public inventoryInfo getCurrentSecondObjectToCombine() => secondObjectToCombine;

    public void setCombiningObjectsState(bool state)
    {
        // The guard holds for both values of state, so a selection that can be combined is needed
        // to switch the mode off here as well. combineCurrentObject ends the mode by itself.
        if (!isCurrentObjectNotNull() || !currentInventoryObject.canBeCombined) return;
        combiningObjects = state;
        setCombineIcontPressedState(state, currentInventoryObject);
        checkInventoryOptionsOnSlot(false);
    }

    public void setCombineIcontPressedState(bool state, inventoryInfo inventoryObjectToCombine)
    {
        // Lighting the icon needs a slot that is still in the inventory. Putting it out does not,
        // or the mark would stay on an icon whose slot has just been used up.
        if (inventoryObjectToCombine is { } slot && slot.menuIconElement && (hasObject(slot) || !state))
            hudParts.show(slot.menuIconElement.combineIcon, state);
    }

    public void disableObjectsToCombineIcon()
    {
        setCombineIcontPressedState(false, firstObjectToCombine);
        setCombineIcontPressedState(false, secondObjectToCombine);
    }

    void forgetPair()
    {
        // The icons go first, because they are found through the two fields that the next line
        // clears. The pair kept for the behaviour is not touched.
        disableObjectsToCombineIcon();
        firstObjectToCombine = secondObjectToCombine = null;
    }

    void sayOfCombining(string message) => showObjectMessage(message, combineObjectMessageTime, combinedObjectMessage);

    public void combineCurrentObject()
    {
        // Ends the mode before any of the returns, and before join presses the new slot, which
        // would otherwise count as the next choice.
        combiningObjects = false;
        if (firstObjectToCombine is not { } first || secondObjectToCombine is not { } second) return;
        // Pressing the same slot twice calls the combination off without a message, as does a slot
        // that is gone.
        if (!hasObject(first) || !hasObject(second) || first == second)
        {
            forgetPair();
            return;
        }

        var byBehaviour = first.useNewBehaviorOnCombine || second.useNewBehaviorOnCombine;
        // Null means that the two do not go together, and gives the unable message. A maker
        // without room gives the other message.
        var maker =
            !first.canBeCombined || !second.canBeCombined ? null : byBehaviour ? findJoiner(first, second) : findResult(first, second);
        if (!maker || !hasRoomToCombine(first, second))
        {
            sayOfCombining(maker ? notEnoughSpaceToCombineMessage : unableToCombineMessage);
            checkCurrentUseInventoryObject();
            // When only room is lacking, the pair is kept and just its icons go out.
            if (maker) disableObjectsToCombineIcon();
            else forgetPair();
            return;
        }

        sayOfCombining(second.combinedObjectMessage);
        disableObjectsToCombineIcon();
        if (byBehaviour) maker.combineObjectsOnNewBehavior(character, firstObjectCombinedOnNewBehavior);
        else join(first, second, maker.inventoryObjectInfo);
    }

    inventoryObject findJoiner(inventoryInfo first, inventoryInfo second)
    {
        // If both have a behaviour, the first one chosen joins. If only the second has one, the
        // roles are swapped: joining is the second and other is the first. The fields set here are
        // what the later report works with.
        var (joining, other) = first.useNewBehaviorOnCombine ? (first, second) : (second, first);
        (firstObjectCombinedOnNewBehavior, secondObjectCombinedOnNewBehavior) = (joining, other);
        return joining.objectToCombine && other.objectToCombine ? carrierOf(other.objectToCombine) : behaviourOf(joining);
    }

    inventoryObject findResult(inventoryInfo first, inventoryInfo second)
    {
        // It is enough that one of the two names the other as its partner, so the order of
        // choosing does not matter for the match.
        if (!second.holds(first.objectToCombine) && !first.holds(second.objectToCombine)) return null;
        return carrierOf(first.combinedObject ? first.combinedObject : second.combinedObject);
    }

    /// <summary>Records name their partners by pickup or by model.</summary>
    inventoryObject carrierOf(SceneObject thing) =>
        carrierIn(thing) is inventoryObject carrier ? carrier : getInventoryObjectComponentByInventoryGameObject(thing);

    /// <summary>
    /// With no free slot, a last unit still makes room, since join spends it before adding the
    /// result. With amounts of 3 and 1 the combination goes on; with 3 and 2 it is refused.
    /// </summary>
    bool hasRoomToCombine(inventoryInfo first, inventoryInfo second) => getNumberOfFreeSlots() > 0 || comesFree(first) || comesFree(second);

    static bool comesFree(inventoryInfo slot) => slot is { amount: 1, infiniteAmount: false };

    void join(inventoryInfo first, inventoryInfo second, inventoryInfo result)
    {
        // Spent before the result is added, so that the result can take a slot that comes free.
        spend(first, 1);
        spend(second, 1);
        addObjectToInventory(result, 1, index: -1);
        forgetPair();
        if (infiniteSlots) updateFullInventorySlots();

        if (inventoryList.Find(slot => slot.holds(result.inventoryGameObject)) is { } made) press(made);
        updateAllQuickAccessSlotsAmount();
        checkEventOnClickInventoryChange();
        checkEventOnInventoryListChange();
        checkCurrentUseInventoryObject();
    }

    /// <summary>The behaviour tells how much it put into the other object.</summary>
    public void setCombineObjectsWithNewBehaviorResult(int amountPicked, bool combinedSuccessfully)
    {
        if (firstObjectCombinedOnNewBehavior is not { } joining) return;
        var otherName = inventoryTexts.localized(secondObjectCombinedOnNewBehavior.Name);
        Log.WriteIf(showDebugPrint, $"{joining.Name} {amountPicked} {combinedSuccessfully}");

        if (!combinedSuccessfully) say(unableToCombineMessage);
        else if (amountPicked < 1) say(inventoryTexts.localized(canBeCombinedButObjectIsFullMessage).Replace("-OBJECTNAME-", otherName));
        else
        {
            // With the flag on, one unit is spent whole, however little of it went in. If
            // amountPerUnit is 20 and amountPicked is 5, the message says 20 and 1 is spent; with
            // the flag off it says 5 and 5 are spent.
            var wholeUnit = joining.useOneUnitOnNewBehaviourCombine;
            say(inventoryTexts.withAmount(joining.newBehaviorOnCombineMessage, wholeUnit ? joining.amountPerUnit : amountPicked)
                .Replace("-OBJECT-", otherName));
            spend(joining, wholeUnit ? 1 : amountPicked);
            checkIfWeaponUseAmmoFromInventory();
            updateAllQuickAccessSlotsAmount();
            checkEventOnInventoryListChange();
        }
        forgetPair();
        checkEventOnClickInventoryChange();
    }
}
