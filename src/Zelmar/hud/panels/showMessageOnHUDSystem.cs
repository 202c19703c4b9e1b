/*
 * Puts texts on message panels and takes them away after a time or on request. Calls by name go
 * through findFree, which may find no entry, and the message is then dropped. They all end in
 * show, which writes the text, raises the entry's event and starts its timer. Each entry keeps its
 * own routine, so messages on different entries run side by side.
 */
namespace Zelmar;

/// <summary>Messages that show for a while: ready ones by name, or any text on a named panel.</summary>
public class showMessageOnHUDSystem : Component
{
    public class messageInfo
    {
        /// <summary>Several may bear one name: the first that is free takes the message.</summary>
        public string Name;
        public string messageContent;
        public bool useMessageDuration = true;
        /// <summary>Real seconds.</summary>
        public float messageDuration;
        public SceneObject messagePanel;
        public Text messageText;
        public bool dontActivateMessageIfShowing;
        public bool checkForInputActionOnText;
        public string includedActionNameOnText;
        public bool showingMessage;
        public EventList eventOnMessage = new();

        internal Routine messageCoroutine;

        internal void setShown(bool state)
        {
            // Flag and panel change together, since findFree judges by the flag whether the entry
            // is taken.
            showingMessage = state;
            hudParts.show(messagePanel, state);
        }
    }

    public List<messageInfo> messageInfoList = new();
    public string actionNameField = "-ACTION NAME-";
    public string panelForCustomMessageName = "Custom Message";
    public playerInputManager playerInput;

    public string currentPanelNameManually;

    public void showMessagePanel(string messageName)
    {
        if (findFree(messageName) is { } message) show(message, message.messageContent);
    }

    /// <summary>
    /// Goes past findFree, so it replaces even a message marked dontActivateMessageIfShowing. The
    /// index must lie within the list.
    /// </summary>
    public void showObjectMessage(int messageIndex) => show(messageInfoList[messageIndex], messageInfoList[messageIndex].messageContent);

    public void showCustomMessagePanel(string messageContent) => showOn(panelForCustomMessageName, messageContent);

    /// <summary>For <see cref="showMessagePanelManually"/>.</summary>
    public void setMessagePanelNameManually(string messageName) => currentPanelNameManually = messageName;
    /// <summary>
    /// Uses the name set last, which stays in force for further calls.
    /// </summary>
    public void showMessagePanelManually(string messageContent) => showOn(currentPanelNameManually, messageContent);

    public void hideMessagePanel(string messageName)
    {
        if (messageInfoList.Find(message => message.Name == messageName) is not { } found) return;
        // Ends the timer too, so it cannot act later on a message shown in the meantime.
        StopRoutine(found.messageCoroutine);
        found.setShown(false);
    }

    /// <summary>
    /// With two entries named "Info", both marked dontActivateMessageIfShowing, a second message
    /// goes to the second entry while the first is showing. Unmarked, the first entry is reused and
    /// its text replaced.
    /// </summary>
    messageInfo findFree(string messageName) =>
        messageInfoList.Find(message => message.Name == messageName && !(message.showingMessage && message.dontActivateMessageIfShowing));

    void showOn(string messageName, string content)
    {
        if (!string.IsNullOrEmpty(content) && findFree(messageName) is { } message) show(message, content);
    }

    void show(messageInfo message, string content)
    {
        if (message.checkForInputActionOnText)
            content = hudParts.withKey(content, actionNameField, playerInput, message.includedActionNameOnText);
        if (message.messageText) message.messageText.Content = content;
        message.showingMessage = true; // the event may bring the next message, which then finds this one's place taken
        message.eventOnMessage.Invoke();
        // Ends the timer of an earlier showing, including one started by the event just raised.
        // Otherwise a 5 second message repeated after 3 seconds would vanish 2 seconds later.
        StopRoutine(message.messageCoroutine);
        // Without a duration the message stays until hideMessagePanel is called.
        if (message.useMessageDuration) message.messageCoroutine = KeepOn(Wait.RealSeconds(message.messageDuration), message.setShown);
        else message.setShown(true);
    }
}
