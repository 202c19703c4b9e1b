/*
 * Looks orders up by exact name in a list and raises the event of the one found. A missing or
 * disabled entry counts as an order not taken: containsOrderName answers false, and activateOrder
 * raises nothing. The first entry of a name decides, so a second one with the same name is not
 * reached.
 */
namespace Zelmar;

/// <summary>The orders that a companion takes; its row in the menu has buttons for no others.</summary>
public class characterToReceiveOrders : Component
{
    public List<characterOrderInfo> characterOrderInfoList = new();
    public bool showDebugPrint;

    public class characterOrderInfo
    {
        public string Name = "";
        public bool orderEnabled = true;
        public bool useEventOnOrderReceived;
        public EventList eventOnOrderReceived = new();
    }

    characterOrderInfo find(string orderName) => characterOrderInfoList.Find(order => order.Name == orderName);

    public bool containsOrderName(string orderName) => find(orderName) is { orderEnabled: true };

    public void activateOrder(string orderName)
    {
        if (showDebugPrint) Log.Write("order to Check " + orderName);
        if (find(orderName) is not { orderEnabled: true } order) return;
        if (showDebugPrint) Log.Write("order activated " + orderName);
        if (order.useEventOnOrderReceived) order.eventOnOrderReceived.Invoke();
    }
}
