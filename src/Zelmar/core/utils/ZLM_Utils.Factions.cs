namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>No character driven by AI knows this object any more.</summary>
    public static void removeTargetFromAIEnemyList(SceneObject objectToRemove) => NotBuilt.Yet();

    /// <summary>A character that changed sides forgets whom it fought, and they forget it.</summary>
    public static void removeEnemiesFromNewFriendFaction(Transform characterTransform) => NotBuilt.Yet();

    /// <summary>Turns a character to another faction.</summary>
    public static void activateBrainWashOnCharacter(SceneObject currentCharacter, string factionToConfigure, string newTag,
        bool setNewName, string newName, bool AIIsFriend, bool followPartnerOnTriggerEnabled, bool setPlayerAsPartner,
        SceneObject newPartner, bool useRemoteEvents, List<string> remoteEventNameList) => NotBuilt.Yet();
}
