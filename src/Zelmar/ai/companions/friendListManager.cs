/*
 * Keeps friendsList, the companions of one player, in step with the rows of a menu, and opens and
 * closes that menu. addFriend copies the template row, fills the entry that the row carries and
 * hides the buttons of orders the companion does not take; removal destroys the row and drops the
 * entry. An entry's place in friendsList gives its number and is the index for its state text, so
 * it is added before its texts are set. Input, touch and close methods end in
 * openOrCloseFriendMenu, which may refuse.
 */
namespace Zelmar;

/// <summary>The companions that follow a player: a row for each in a menu, and the orders they can be given.</summary>
public partial class friendListManager : Component
{
    public bool friendManagerEnabled;
    public bool usedByAI;
    public string menuPanelName = "Friend List Manager";
    public bool useBlurUIPanel = true;
    public bool useEventIfSystemDisabled;
    public EventList eventIfSystemDisabled = new();
    public bool showDebugPrint;

    public menuPause pauseManager;
    public playerController playerControllerManager;
    public Collider mainCollider;
    public Transform playerTransform;
    public SceneObject friendsMenuContent;
    public SceneObject friendListContent;
    /// <summary>The row that is copied for each companion.</summary>
    public SceneObject friendListElement;

    public bool menuOpened;
    public List<friendInfo> friendsList = new();

    /// <summary>
    /// For a companion without a row, the texts and the row are null and the button list is empty,
    /// so check the texts before writing to them.
    /// </summary>
    public class friendInfo
    {
        public string Name = "";
        public Transform friendTransform;
        public Text nameText;
        public Text currentState;
        public List<Button> orderButtonList = new();
        public SceneObject friendListElement;
        public remoteEventSystem friendRemoteEventSystem;
        public characterToReceiveOrders mainCharacterToReceiveOrders;
    }

    protected override void OnStart()
    {
        // For an AI the disabled event is not raised here, and the menu objects are left as they
        // are.
        if (usedByAI) return;
        checkEventOnSystemDisabled();
        // The template stays inactive, as it is there only to be copied.
        if (friendListElement) friendListElement.SetActive(false);
        if (friendsMenuContent) friendsMenuContent.SetActive(false);
    }

    public void checkEventOnSystemDisabled()
    {
        if (!friendManagerEnabled && useEventIfSystemDisabled) eventIfSystemDisabled.Invoke();
    }

    // ---- the list

    public void addFriend(SceneObject friend)
    {
        // A character already listed is left alone, so removeFriend can stop at the first match.
        if (!friend || checkIfContains(friend.Transform)) return;
        var info = addRow();
        var life = friend.GetComponent<health>();
        var hub = friend.GetComponent<playerComponentsManager>();
        // Without health the name stays what the row's entry had, which is empty by default.
        if (life) info.Name = life.settings.allyName;
        info.friendTransform = friend.Transform;
        if (hub)
        {
            info.friendRemoteEventSystem = hub.mainRemoteEventSystem;
            info.mainCharacterToReceiveOrders = hub.mainCharacterToReceiveOrders;
        }
        // Without this component nothing is known of the orders the companion takes, and its
        // buttons stay as they are.
        if (info.mainCharacterToReceiveOrders) hideUnknownOrders(info);

        friendsList.Add(info);
        // The new entry is the last one, so its index is Count - 1: for the third companion, 2.
        setCurrentStateText(friendsList.Count - 1, "Following");
        setFriendListName();
    }

    /// <summary>A character without a menu has companions all the same.</summary>
    friendInfo addRow()
    {
        if (!friendListElement) return new();
        var row = SceneObject.Instantiate(friendListElement, friendListElement.Transform.Parent);
        row.Name = "New Friend List Element " + (friendsList.Count + 1);
        row.Transform.LocalScale = Vector3.One;
        // The copy takes over the inactive state that OnStart gave the template, so it has to be
        // switched on.
        row.SetActive(true);
        var info = row.GetComponent<friendListElement>().friendListElementInfo;
        info.friendListElement = row;
        return info;
    }

    void hideUnknownOrders(friendInfo info)
    {
        foreach (var button in info.orderButtonList)
        {
            var order = orderOn(button);
            Log.WriteIf(showDebugPrint, $"checking if order exists {order}");
            // The button's text is compared with the companion's order names, so the two must
            // match to the letter, case included.
            if (info.mainCharacterToReceiveOrders.containsOrderName(order)) continue;
            Log.WriteIf(showDebugPrint, $"{order} not located, disabing button");
            button.SceneObject.SetActive(false);
        }
    }

    public void removeFriend(Transform friend)
    {
        var index = friendsList.FindIndex(info => info.friendTransform == friend);
        if (index < 0) return;
        // The row goes first: once the entry is off the list, its row can no longer be reached
        // through it.
        SceneObject.Destroy(friendsList[index].friendListElement);
        friendsList.RemoveAt(index);
    }

    public void removeAllFriends()
    {
        foreach (var info in friendsList) SceneObject.Destroy(info.friendListElement);
        friendsList.Clear();
    }

    public bool checkIfContains(Transform friend) => friendsList.Exists(info => info.friendTransform == friend);

    public void setCurrentStateText(int index, string state)
    {
        if (friendsList[index].currentState) friendsList[index].currentState.Content = "State: " + state;
    }

    /// <summary>
    /// Numbers follow the place in the list. The sum i + 1 is worked out before the text is joined
    /// on, so index 0 with the name Ann gives "1.- Ann".
    /// </summary>
    public void setFriendListName()
    {
        for (var i = 0; i < friendsList.Count; i++)
            if (friendsList[i].nameText) friendsList[i].nameText.Content = i + 1 + ".- " + friendsList[i].Name;
    }

    /// <summary>Every AI so near learns that the player is there, and follows if it is a friend.</summary>
    public void findFriendsInRadius(float radius)
    {
        foreach (var collider in Physics.OverlapSphere(owner.Position, radius))
        {
            var senses = collider.GetComponentInChildren<findObjectivesSystem>();
            // Reports the player's collider as if it had just entered that AI's trigger; what
            // follows is decided by the senses. A character with several colliders in the sphere
            // can be told more than once.
            if (senses) senses.checkTriggerInfo(mainCollider, isEnter: true);
        }
    }

    // ---- the menu

    public void inputOpenOrCloseFriendListMenu()
    {
        // Without a pause manager, friendManagerEnabled alone decides here; with one, its pause on
        // opening menus by name blocks the input too.
        if (friendManagerEnabled && !(pauseManager && pauseManager.openOrClosePlayerOpenMenuByNamePaused))
            openOrCloseFriendMenu(!menuOpened);
    }

    public void openOrCLoseFriendMenuFromTouch() => openOrCloseFriendMenu(!menuOpened);
    public void closeFriendMenu() => openOrCloseFriendMenu(false);

    public void openOrCloseFriendMenu(bool state)
    {
        var player = playerControllerManager;
        // Refuses while another menu is up, while the player uses a device without driving, or
        // while the game is paused. This holds for closing as well, so a caller can't count on the
        // state having changed. With this menu open the first test no longer applies, so
        // playerMenuActive does not keep it from closing.
        if (player.playerMenuActive && !menuOpened || player.usingDevice && !player.driving || player.gamePaused) return;

        menuOpened = state;
        if (pauseManager) pauseManager.openOrClosePlayerMenu(state, friendsMenuContent.Transform, useBlurUIPanel);
        friendsMenuContent.SetActive(state);
        if (pauseManager)
        {
            pauseManager.setIngameMenuOpenedState(menuPanelName, state, true);
            pauseManager.enableOrDisablePlayerMenu(state, true, false);
        }

        // The current vehicle matters only while driving. Its camera and weapons are paused along
        // with the menu and released when the menu closes, so both calls have to pass through
        // here.
        var vehicle = player.driving ? applyDamage.getVehicleHUDManager(player.currentVehicle) : null;
        if (vehicle && vehicle.IKDrivingManager) vehicle.IKDrivingManager.setCameraAndWeaponsPauseState(state);
    }

    /// <summary>
    /// OnStart reads this flag once, so setting it later does not undo what was done there.
    /// </summary>
    public void setUsedByAIState(bool state) => usedByAI = state;
    /// <summary>
    /// Only sets the switch: a menu that is open stays open, and eventIfSystemDisabled is left to
    /// checkEventOnSystemDisabled.
    /// </summary>
    public void setFriendManagerEnabledState(bool state) => friendManagerEnabled = state;
    public void setFriendManagerEnabledStateFromEditor(bool state) => setFriendManagerEnabledState(state);
}

/// <summary>On the row of a companion: its texts and buttons.</summary>
public class friendListElement : Component
{
    /// <summary>
    /// addRow hands out this very object, not a copy, so the row and friendsList share one entry,
    /// and what addFriend writes shows up in both.
    /// </summary>
    public friendListManager.friendInfo friendListElementInfo = new();
}
