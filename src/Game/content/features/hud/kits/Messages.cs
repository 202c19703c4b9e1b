namespace Game.Content;

/// <summary>A line below the top centre of the screen, for a few seconds.</summary>
public static class Messages
{
    public const string TooExpensive = "You don't have enough money";

    const float Seconds = 2.5f;

    static showMessageOnHUDSystem Of(playerComponentsManager player) => player.mainPauseManager.GetComponent<showMessageOnHUDSystem>();

    /// <summary>While the game runs.</summary>
    public static void Show(playerComponentsManager player, string text)
    {
        if (player.mainPauseManager) Of(player).showCustomMessagePanel(text);
    }

    /// <summary>A message that the framework asks for by name.</summary>
    public static showMessageOnHUDSystem.messageInfo Add(Character player, Hud hud, string name, string text)
    {
        var (panel, line) = Line(hud, name);
        var message = new showMessageOnHUDSystem.messageInfo
        {
            Name = name, messageContent = text, messageDuration = Seconds, messagePanel = panel, messageText = line,
        };
        Of(player.Hub).messageInfoList.Add(message);
        return message;
    }

    /// <summary>Only the look, hidden, for parts that show and hide a panel themselves.</summary>
    public static (SceneObject Panel, Text Text) Line(Hud hud, string name)
    {
        var piece = hud.Piece(Hud.Region.TopCentre, name, new(600, 48), rank: 80);
        piece.Plate(Theme.Panel, 24);
        var text = Widgets.Caption("", piece, Theme.Body);
        piece.Hug(text, new(Theme.Margin, 9));
        piece.SceneObject.SetActive(false);
        return (piece.SceneObject, text);
    }

    internal static void AddTo(Character player, Hud hud)
    {
        var messages = Of(player.Hub);
        messages.playerInput = player.Input;
        // a second message does not wipe out the first
        Add(player, hud, messages.panelForCustomMessageName, "").dontActivateMessageIfShowing = true;
        Add(player, hud, messages.panelForCustomMessageName, "");
    }
}
