/*
 * Gates a grenade throw behind the inventory in two steps. The start input counts the grenades and
 * sets canConfirmThrowGrenade; the confirm input raises its event only while that flag is true.
 * The confirm input doesn't count again, so it relies on the last start. Grenades are neither
 * spawned nor taken from the bag here: that is left to the listeners of the two events.
 */
namespace Zelmar;

/// <summary>The grenade button and the count of grenades. Its events do the throwing.</summary>
public class throwGrenadeSystem : Component
{
    public bool throwGrenadeEnabled = true;
    public string grenadeInventoryObjectName = "Grenade";
    public bool checkInventoryInfo = true;
    public EventList eventOnStartThrowGrenade = new(), eventOnConfirmThrowGrenade = new();
    public bool showDebugPrint;
    public SceneObject grenadeInfoPanel;
    public Text grenadeAmountText;
    public inventoryManager mainInventoryManager;

    public bool canConfirmThrowGrenade;
    public int currentGrenadeAmount;

    /// <summary>
    /// A negative answer, say -1, is read as 0, and so is a missing inventory manager.
    /// </summary>
    int amountInBag =>
        mainInventoryManager ? Math.Max(0, mainInventoryManager.getInventoryObjectAmountByName(grenadeInventoryObjectName)) : 0;

    protected override void OnStart() => checkGrenadesInfo();

    public void checkGrenadesInfo()
    {
        if (throwGrenadeEnabled) updateGrenadeAmountText();
        else grenadeInfoPanel.showIfThere(false);
    }

    public void updateGrenadeAmountText()
    {
        if (grenadeAmountText) grenadeAmountText.Content = amountInBag.ToString();
    }

    public void inputStartThrowGrenade()
    {
        if (!throwGrenadeEnabled) return;
        // Without the inventory check one grenade is assumed, so the flag becomes true whatever
        // the bag holds.
        currentGrenadeAmount = checkInventoryInfo ? amountInBag : 1;
        canConfirmThrowGrenade = currentGrenadeAmount > 0;
        if (showDebugPrint) Log.Write(canConfirmThrowGrenade ? "Amount found higher than 0" : "Amount found is 0");
        if (canConfirmThrowGrenade) eventOnStartThrowGrenade.Invoke();
    }

    public void inputConfirmThrowGrenade()
    {
        if (!throwGrenadeEnabled) return;
        if (showDebugPrint) Log.Write(canConfirmThrowGrenade ? "Confirm to throw grenade" : "Can't confirm to throw grenade");
        if (!canConfirmThrowGrenade) return;
        eventOnConfirmThrowGrenade.Invoke();
        // Comes after the event, so that a grenade which a listener has just taken out is already
        // missing from the number.
        updateGrenadeAmountText();
    }
}
