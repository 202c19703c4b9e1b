/*
 * Runs one matching entry of interactionInfoList for a character. activateInteraction picks the
 * entry and fires its events, then can switch off the collider and take the device off that
 * character's list in usingDevicesSystem. The trigger callbacks keep playerList, which lets
 * enableOrDisableInteraction take the device off the lists of those inside it. That call does
 * nothing while interactionEnabled is off; interactionPauseActive only holds back
 * activateInteraction.
 */
namespace Zelmar;

/// <summary>Lets one device do several things, each on a button of its own.</summary>
public class multipleInteractionSystem : Component
{
    public bool interactionEnabled = true;
    public string playerTag = "Player";
    public List<interactionInfo> interactionInfoList = new();
    public bool showDebugPrint;

    /// <summary>The object that finders list, and its trigger.</summary>
    public SceneObject mainInteractionObject;
    public Collider mainCollider;

    public bool interactionPauseActive;
    public List<SceneObject> playerList = new();

    public class interactionInfo
    {
        public string Name;
        public bool interactionEnabled = true;
        public EventList eventOnInteraction = new();
        public eventParameters.eventToCallWithGameObject eventToSendCharacter = new();
        /// <summary>Afterwards nobody finds the device any more.</summary>
        public bool disableDeviceTrigger;
        public bool removeDeviceFromUsingDeviceSystemOnUse;
        public bool useRemoteEventsOnCharacter;
        public List<string> remoteEventNameList = new();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        // An object with several colliders can enter more than once, but is listed once.
        if (other.SceneObject.Tag == playerTag && !playerList.Contains(other.SceneObject)) playerList.Add(other.SceneObject);
    }

    protected override void OnTriggerExit(Collider other) => playerList.Remove(other.SceneObject);

    /// <summary>Runs the first of its interactions that is among those named.</summary>
    public void activateInteraction(List<string> typeNameList, SceneObject character)
    {
        if (!interactionEnabled || interactionPauseActive) return;
        if (showDebugPrint)
        {
            Log.Write("Sending interaction signal from " + character.Name);
            foreach (var typeName in typeNameList) Log.Write(typeName);
        }

        // The order of the entries decides, not that of the names: with entries A, B and names B,
        // A, it is A that runs. Disabled entries are passed over.
        var interaction = interactionInfoList.Find(entry => entry.interactionEnabled && typeNameList.Contains(entry.Name));
        if (interaction == null) return;

        interaction.eventToSendCharacter.Invoke(character);
        interaction.eventOnInteraction.Invoke();
        if (showDebugPrint) Log.Write("Sending interaction signal for " + interaction.Name);

        if (interaction.disableDeviceTrigger)
        {
            setMainColliderEnabledState(false);
            if (mainInteractionObject) mainInteractionObject.Tag = "Untagged";
        }
        // Taken off only after the events have run, and only from the list of the character who
        // used it.
        if (interaction.disableDeviceTrigger || interaction.removeDeviceFromUsingDeviceSystemOnUse) takeOffListOf(character);
        if (interaction.useRemoteEventsOnCharacter) ZLM_Utils.activateRemoteEvents(interaction.remoteEventNameList, character);
    }

    public void enableOrDisableInteraction(bool state)
    {
        if (!interactionEnabled) return;
        interactionPauseActive = !state;
        // Done before the collider is switched off, so it doesn't depend on what that does to
        // playerList.
        if (!state) removeDeviceFromPlayerList();
        setMainColliderEnabledState(state);
    }

    public void removeDeviceFromPlayerList()
    {
        foreach (var player in playerList) takeOffListOf(player);
    }

    void takeOffListOf(SceneObject character)
    {
        // Passes over a player who is gone but still listed, and one without a usingDevicesSystem.
        var finder = character ? character.GetComponent<usingDevicesSystem>() : null;
        if (finder) finder.removeDeviceFromList(mainInteractionObject);
    }

    /// <summary>
    /// Sets the flag alone; unlike enableOrDisableInteraction it leaves the collider and the
    /// players' lists as they are.
    /// </summary>
    public void setInteractionPauseActiveState(bool state) => interactionPauseActive = state;

    public void setMainColliderEnabledState(bool state)
    {
        if (mainCollider) mainCollider.Enabled = state;
    }
}
