/*
 * Turns a button or a name into an order and carries it out for one companion or for each in turn.
 * The button's text picks the entry of orderInfoList by its Name; give then runs the companion's
 * own event, the custom behaviour, the remote events, the row's text and the order's event, in
 * that sequence. The behaviour comes before the remote events because it can supply the target
 * they send. Name finds the order and is passed to characterToReceiveOrders, while orderName goes
 * to the remote events and the row.
 */
namespace Zelmar;

/// <summary>Orders, to one companion or to all. They arrive as remote events: what each means is the companion's own affair.</summary>
public partial class friendListManager
{
    public List<orderInfo> orderInfoList = new();
    /// <summary>The buttons that give an order to all.</summary>
    public List<Button> orderButtonList = new();
    /// <summary>
    /// Has to equal the Name of an entry in orderInfoList, otherwise callToFriends does nothing.
    /// </summary>
    public string callToFriendsOrderName = "Follow";

    public class orderInfo
    {
        /// <summary>As on its button.</summary>
        public string Name = "";
        /// <summary>The remote event, and what the companion's row says afterwards.</summary>
        public string orderName = "";
        public bool closeMenuOnOrderSelected;
        public bool checkCharacterToReceiveOrdersComponent;

        public bool useCustomOrderBehavior;
        public customOrderBehavior mainCustomOrderBehavior;
        public bool sendPlayerOnOrder;
        public bool getCustomTargetFromBehavior;

        public bool useRemoteEvent;
        public List<string> remoteEventNameList = new();
        public bool sendPlayerTransformOnEvent;
        public bool useRemoteEventListToSendPlayer;
        public List<string> remoteEventNameListToSendPlayer = new();

        public bool useEventOnOrder;
        public EventList eventOnOrder = new();
    }

    Transform owner => playerTransform ? playerTransform : Transform;

    /// <summary>
    /// The label is the key of the order, so a reworded button no longer finds its entry. Inactive
    /// texts count too, as a row or the whole menu may be hidden when it is read.
    /// </summary>
    static string orderOn(Button button) => button.GetComponentInChildren<Text>(includeInactive: true).Content;

    public void setIndividualOrder(Button pressedButton) => setOrderByName(orderOn(pressedButton), isIndividualOrder: true, pressedButton);
    public void setGeneralOrder(Button pressedButton) => setGeneralOrderByName(orderOn(pressedButton));
    public void setGeneralOrderByName(string orderName) => setOrderByName(orderName, isIndividualOrder: false, pressedButton: null);
    public void callToFriends() => setGeneralOrderByName(callToFriendsOrderName);

    public void setOrderByName(string orderName, bool isIndividualOrder, Button pressedButton)
    {
        if (orderInfoList.Find(order => order.Name == orderName) is not { } order) return;
        // Loops over a copy, because giving an order raises events, and a handler that adds or
        // removes a companion would otherwise break the loop.
        foreach (var friend in friendsList.ToArray())
        {
            // A companion whose transform is gone is passed over. An individual order goes to the
            // one whose row holds the pressed button.
            var takesPart = friend.friendTransform && (!isIndividualOrder || friend.orderButtonList.Contains(pressedButton));
            Log.WriteIf(showDebugPrint, $"order activated result {friend.Name} {takesPart}");
            if (!takesPart) continue;
            give(order, friend);
            if (isIndividualOrder) return;
        }
    }

    void give(orderInfo order, friendInfo friend)
    {
        Log.WriteIf(showDebugPrint, order.orderName);
        // In an order to all, once the menu has closed for one companion, menuOpened is false and
        // the rest skip this.
        if (order.closeMenuOnOrderSelected && menuOpened) closeFriendMenu();
        if (order.checkCharacterToReceiveOrdersComponent && friend.mainCharacterToReceiveOrders)
            friend.mainCharacterToReceiveOrders.activateOrder(order.Name);

        var target = runBehavior(order, friend.friendTransform);
        if (friend.friendRemoteEventSystem) callRemoteEvents(order, friend.friendRemoteEventSystem, target);

        // The index is looked up now because the handlers called above may have taken the
        // companion off the list, and then there is no row to write to.
        if (friendsList.IndexOf(friend) is >= 0 and var index) setCurrentStateText(index, order.orderName);
        // Raised once for each companion that takes part: an order to all with three of them
        // raises it three times.
        if (order.useEventOnOrder) order.eventOnOrder.Invoke();
    }

    /// <summary>What the order is about: the player, unless its behaviour names something else, or nothing.</summary>
    Transform runBehavior(orderInfo order, Transform companion)
    {
        var behavior = order.mainCustomOrderBehavior;
        if (!order.useCustomOrderBehavior || !behavior) return owner;
        if (order.sendPlayerOnOrder) behavior.activateOrder(companion, owner);
        else behavior.activateOrder(companion);
        return order.getCustomTargetFromBehavior ? behavior.getCustomTarget(companion, owner) : owner;
    }

    void callRemoteEvents(orderInfo order, remoteEventSystem companion, Transform target)
    {
        if (order.useRemoteEvent) order.remoteEventNameList.ForEach(companion.callRemoteEvent);
        // A null target leaves this call out, as when an attack order takes its target from the
        // behaviour and no enemy is found.
        if (target && !string.IsNullOrEmpty(order.orderName)) companion.callRemoteEventWithTransform(order.orderName, target);
        // The same event again, now with the player; when both calls are made, the player's
        // transform is the one that arrives last.
        if (order.sendPlayerTransformOnEvent) companion.callRemoteEventWithTransform(order.orderName, owner);
        if (order.useRemoteEventListToSendPlayer) order.remoteEventNameListToSendPlayer.ForEach(companion.callRemoteEvent);
    }
}
