/*
 * Lets the player pick an amount before a use or a drop. A button press goes through
 * amountIsChosen, which either lets the action run or opens the selector beside that button and
 * waits for a second press. Each change of the number goes through chooseAmount, except the plain
 * reset on closing. Held buttons only set flags and a start time; OnFrame then calls
 * repeatAmountSteps while the menu is open.
 */
namespace Zelmar;

/// <summary>Choosing how many units to use or to drop.</summary>
public partial class inventoryManager
{
    public bool activeNumberOfObjectsToUseMenu;
    public SceneObject numberOfObjectsToUseMenu;
    public RectTransform numberOfObjectsToUseMenuRectTransform;
    /// <summary>With the next: where the selector opens for each of the two buttons.</summary>
    public RectTransform numberOfObjectsToUseMenuPosition;
    public RectTransform numberOfObjectsToDropMenuPosition;
    public Text numberOfObjectsToUseText;

    /// <summary>Seconds between two steps of a held button, at first and after the wait below.</summary>
    public float configureNumberObjectsToUseRate = 0.4f;
    public float fasterNumberObjectsToUseRate = 0.1f;
    public float waitTimeToUseFasterNumberObjectsToUseRate = 1;

    public int numberOfObjectsToUse = 1;

    /// <summary>
    /// Tolerance for comparing two anchored positions, so a tiny rounding difference still counts
    /// as the same button.
    /// </summary>
    const float samePlace = 0.00001f;

    bool addingObjectToUse, removinvObjectToUse;
    /// <summary>
    /// The first is the start of the latest hold, shared by both buttons; the other two are the
    /// last step of each, where 0 means none yet.
    /// </summary>
    float lastTimeConfigureNumberOfObjects, lastTimeAddObjectToUse, lastTimeRemoveObjectToUse;

    public void useCurrentObjectByButton(RectTransform menuPosition)
    {
        if (!amountIsChosen(menuPosition)) return;
        useCurrentObject();
        // Comes after the use because it sets numberOfObjectsToUse back to 1.
        disableNumberOfObjectsToUseMenu();
    }

    public void dropCurrentObject(RectTransform menuPosition)
    {
        if (amountIsChosen(menuPosition)) dropCurrentObject(instantiateInventoryObjectPrefab: true);
    }

    /// <summary>Of several units, the first press on a button only asks how many.</summary>
    bool amountIsChosen(RectTransform menuPosition)
    {
        // With the selector switched off, no slot chosen or at most one unit, there is nothing to
        // ask and the action goes ahead.
        if (!activeNumberOfObjectsToUseMenu || currentInventoryObject is not { amount: > 1 }) return true;
        // The selector's position tells which button opened it. If it stands at the use button and
        // drop is pressed, it moves there and starts again at 1.
        var isThere = Vector2.Distance(numberOfObjectsToUseMenuRectTransform.AnchoredPosition, menuPosition.AnchoredPosition) < samePlace;
        if (numberOfObjectsToUseMenu.ActiveSelf && isThere) return true;
        enableNumberOfObjectsToUseMenu(menuPosition);
        return false;
    }

    public void enableNumberOfObjectsToUseMenu(RectTransform menuPosition)
    {
        if (!activeNumberOfObjectsToUseMenu || currentInventoryObject is not { } slot) return;
        // The anchor passed in decides the purpose, so a slot that can only be dropped opens the
        // selector at the drop anchor and ignores the use anchor.
        var forUse = slot.canBeUsed && menuPosition == numberOfObjectsToUseMenuPosition;
        if (!forUse && !(slot.canBeDropped && menuPosition == numberOfObjectsToDropMenuPosition)) return;

        numberOfObjectsToUseMenu.SetActive(true);
        numberOfObjectsToUseMenuRectTransform.AnchoredPosition = menuPosition.AnchoredPosition;
        resetNumberOfObjectsToUse();
    }

    public void disableNumberOfObjectsToUseMenu()
    {
        // Sets the field without touching the label; resetAndDisableNumberOfObjectsToUseMenu
        // writes that too.
        numberOfObjectsToUse = 1;
        hudParts.show(numberOfObjectsToUseMenu, false);
        stopToAddObjectToUse();
        stopToRemoveObjectToUse();
    }

    public void resetAndDisableNumberOfObjectsToUseMenu()
    {
        disableNumberOfObjectsToUseMenu();
        resetNumberOfObjectsToUse();
    }

    public void resetNumberOfObjectsToUse() => chooseAmount(1);
    /// <summary>
    /// The huge request is cut down to the slot's amount by chooseAmount.
    /// </summary>
    public void setAllAmountObjectToUse() => chooseAmount(int.MaxValue);
    public void addObjectToUse() => chooseAmount(numberOfObjectsToUse + 1);
    public void removeObjectToUse() => chooseAmount(numberOfObjectsToUse - 1);
    public void setNumberOfObjectsToUseText(int amount) => inventoryTexts.write(numberOfObjectsToUseText, $"{amount}");

    void chooseAmount(int wanted)
    {
        // Keeps the number between 1 and the slot's amount: of 5 units, a wish for 6 gives 5 and a
        // wish for 0 gives 1. The outer Max makes 1 win even for an empty slot, and no slot counts
        // as one unit.
        numberOfObjectsToUse = Math.Max(1, Math.Min(wanted, currentInventoryObject?.amount ?? 1));
        setNumberOfObjectsToUseText(numberOfObjectsToUse);
    }

    // ---- buttons that are held

    public void startToAddObjectToUse() => (addingObjectToUse, lastTimeConfigureNumberOfObjects) = (true, getTimeTime());
    /// <summary>
    /// Restarts the wait for the faster rate, for the other button as well.
    /// </summary>
    public void startToRemoveObjectToUse() => (removinvObjectToUse, lastTimeConfigureNumberOfObjects) = (true, getTimeTime());
    public void stopToAddObjectToUse()
    {
        addingObjectToUse = false;
        // Back to 0 so that the next hold steps in its first frame instead of waiting out the
        // rate.
        lastTimeAddObjectToUse = 0;
    }
    public void stopToRemoveObjectToUse()
    {
        removinvObjectToUse = false;
        lastTimeRemoveObjectToUse = 0;
    }

    void repeatAmountSteps()
    {
        if (addingObjectToUse && stepIsDue(ref lastTimeAddObjectToUse)) addObjectToUse();
        if (removinvObjectToUse && stepIsDue(ref lastTimeRemoveObjectToUse)) removeObjectToUse();
    }

    /// <summary>
    /// With the default rates a hold begun at 10 s steps at once, then after more than 0.4 s each
    /// time, and once 11 s has passed after more than 0.1 s. The caller's field is updated only
    /// when a step is due.
    /// </summary>
    bool stepIsDue(ref float lastStep)
    {
        var now = getTimeTime();
        var useFasterNumberObjectsToUseRateActive = now > lastTimeConfigureNumberOfObjects + waitTimeToUseFasterNumberObjectsToUseRate;
        var rate = useFasterNumberObjectsToUseRateActive ? fasterNumberObjectsToUseRate : configureNumberObjectsToUseRate;
        if (lastStep > 0 && now <= lastStep + rate) return false;
        lastStep = now;
        return true;
    }
}
