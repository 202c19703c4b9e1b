namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>No character driven by AI knows this object any more.</summary>
    public static void removeTargetFromAIEnemyList(SceneObject objectToRemove)
    {
        if (!objectToRemove) return;
        foreach (var character in charactersOfAI())
        {
            var senses = part(character.SceneObject, static hub => hub.mainFindObjectivesSystem);
            if (senses) senses.setObjectOutOfRange(objectToRemove);
        }
    }

    /// <summary>A character that changed sides forgets whom it fought, and they forget it.</summary>
    public static void removeEnemiesFromNewFriendFaction(Transform characterTransform)
    {
        var hub = characterTransform ? on<playerComponentsManager>(characterTransform.SceneObject) : null;
        if (!hub) return;
        if (hub.mainFindObjectivesSystem) forgetEnemies(hub.mainFindObjectivesSystem);
        beNoticedAnew(hub.mainPlayerController);
    }

    static void forgetEnemies(findObjectivesSystem senses)
    {
        senses.clearFullEnemiesList();
        senses.removeCharacterAsTargetOnSameFaction();
        senses.resetAITargets();
    }

    /// <summary>A collider that appears enters every trigger around it again, also those that look for enemies.</summary>
    static void beNoticedAnew(playerController character)
    {
        if (!character) return;
        character.setMainColliderState(false);
        character.setMainColliderState(true);
    }

    /// <summary>Makes a character change sides.</summary>
    public static void activateBrainWashOnCharacter(SceneObject currentCharacter, string factionToConfigure, string newTag,
        bool setNewName, string newName, bool AIIsFriend, bool followPartnerOnTriggerEnabled, bool setPlayerAsPartner,
        SceneObject newPartner, bool useRemoteEvents, List<string> remoteEventNameList)
    {
        var hub = on<playerComponentsManager>(currentCharacter);
        if (!hub || !hub.mainCharacterFactionManager) return;

        var faction = hub.mainCharacterFactionManager;
        faction.removeCharacterDeadFromFaction();
        faction.changeCharacterToFaction(factionToConfigure);
        faction.addCharacterFromFaction();
        currentCharacter.Tag = newTag;
        if (setNewName && hub.mainHealth) rename(hub.mainHealth, newName, AIIsFriend);

        // starts its way anew, and nobody holds it as an enemy any more
        var navigation = currentCharacter.GetComponentInChildren<AINavMesh>();
        if (navigation) navigation.pauseAI(true);
        pauseOrResumeCharacter(false, hub.mainPlayerController, int.MaxValue);

        var senses = hub.mainFindObjectivesSystem;
        if (senses)
        {
            forgetEnemies(senses);
            senses.setFollowPartnerOnTriggerState(followPartnerOnTriggerEnabled);
            if (setPlayerAsPartner) senses.addPlayerAsPartner(newPartner);
        }
        if (useRemoteEvents) activateRemoteEvents(remoteEventNameList, currentCharacter);
        beNoticedAnew(hub.mainPlayerController);
        // whoever is locked on to him lets go, as of a dead man, or would send his companions against him
        applyDamage.checkIfPlayerIsLookingAtDeadTarget(currentCharacter.Transform, applyDamage.getPlaceToShoot(currentCharacter));
    }

    static void rename(health character, string newName, bool isFriend)
    {
        if (isFriend)
        {
            if (!string.IsNullOrEmpty(newName)) character.setAllyNewNameIngame(newName);
            character.updateNameWithAlly();
        }
        else
        {
            if (!string.IsNullOrEmpty(newName)) character.setEnemyNewNameIngame(newName);
            character.updateNameWithEnemy();
        }
    }
}
