namespace Game.Content;

/// <summary>The window with a row of orders for all companions, and one for each.</summary>
static class OrdersMenu
{
    public const string Control = "Menus/Orders";

    const float Width = 1360, NameWidth = 380, ButtonWidth = 135;

    public static void AddTo(Character player, Hud hud)
    {
        var friends = player.Hub.mainFriendListManager;
        friends.pauseManager = player.Hub.mainPauseManager;
        GameMenu.Register(player, friends.menuPanelName, friends, static friends => friends.closeFriendMenu(), timeScale: 0.15f);
        PauseScreen.AddButton(player, "Companions", friends, static friends => friends.inputOpenOrCloseFriendListMenu());

        var screen = GameMenu.Screen(hud, friends.menuPanelName);
        var room = GameMenu.Window(screen, "Companions", new(Width, 640));
        BagWidgets.Add(room, "Close", new(1, 0), default, friends, static friends => friends.closeFriendMenu());
        var list = Interface.Rectangle("Rows", room);
        list.Pin(new(0.5f, 1), default, new(Width - Theme.Margin * 3, 0)).Stack(Theme.Gap);
        friends.friendsMenuContent = screen.SceneObject;
        friends.friendListContent = list.SceneObject;

        var everybody = Row(list, "Everybody", primary: true);
        friends.orderButtonList = everybody.orderButtonList;
        foreach (var button in everybody.orderButtonList)
            button.OnClick.Bind(friends, button, static (friends, button) => friends.setGeneralOrder(button));

        var one = Row(list, "Companion", primary: false);
        foreach (var button in one.orderButtonList)
            button.OnClick.Bind(friends, button, static (friends, button) => friends.setIndividualOrder(button));
        var nobody = screen.SceneObject.AddComponent<TellsOfNobody>();
        nobody.Friends = friends;
        nobody.Everybody = everybody.friendListElement;
        nobody.Everybody.SetActive(false);
        nobody.Words = Interface.Text("Nobody follows you yet. Companions wait at the Dojo.", list, new(0, Theme.RowHeight)).SceneObject;

        friends.friendListElement = one.friendListElement;
        friends.friendListElement.AddComponent<friendListElement>().friendListElementInfo = one;
    }

    static friendListManager.friendInfo Row(Transform list, string name, bool primary)
    {
        var row = Interface.Rectangle(name + " Row", list, new(0, Theme.RowHeight));
        var info = new friendListManager.friendInfo
        {
            friendListElement = row.SceneObject,
            nameText = Interface.Text(name, row, default),
            currentState = Interface.Text("", row, default, Theme.Small),
        };
        info.currentState.Color = Theme.QuietInk;
        Place(info.nameText, 0, NameWidth * 0.55f);
        Place(info.currentState, NameWidth * 0.55f, NameWidth * 0.45f);

        for (var i = 0; i < Orders.All.Length; i++)
        {
            info.orderButtonList.Add(Interface.Button(Orders.All[i], row, default, primary));
            Place(info.orderButtonList[i], NameWidth + Theme.Margin + i * (ButtonWidth + Theme.Gap), ButtonWidth);
        }
        return info;
    }

    /// <summary>Orders are offered only while there is somebody to take them.</summary>
    sealed class TellsOfNobody : Component
    {
        public friendListManager Friends;
        public SceneObject Everybody, Words;

        protected override void OnLateFrame()
        {
            var any = Friends.friendsList.Count > 0;
            if (Words.ActiveSelf != any) return;
            Everybody.SetActive(any);
            Words.SetActive(!any);
        }
    }

    static void Place(Graphic part, float left, float width) =>
        part.RectTransform.Pin(new(0, 0.5f), new(left, 0), new(width, Theme.RowHeight));
}
