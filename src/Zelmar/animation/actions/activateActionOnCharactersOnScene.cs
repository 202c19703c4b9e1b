/*
 * Finds an entry by name, then walks through the playerActionSystem components that the scene
 * search returns. Each character that passes the entry's filters is told to start the custom
 * action of that name, is sent the entry's remote events, or both, as the entry's two switches
 * say.
 */
namespace Zelmar;

/// <summary>Starts a custom action on everybody at once: a crowd cheers, or ducks.</summary>
public class activateActionOnCharactersOnScene : Component
{
    public bool activateActionEnabled = true;
    public int currentCharacterActionInfoIndex;
    /// <summary>What distances are measured from; this object when empty.</summary>
    public Transform playerTransform;
    public List<characterActionInfo> characterActionInfoList = new();

    public class characterActionInfo
    {
        /// <summary>Of the entry, and of the custom action.</summary>
        public string Name = "";
        public bool activateAction;
        public bool ignoreCharacters;
        public List<string> tagsToIgnore = new();
        public List<SceneObject> characterObjectToIgnoreList = new();
        public bool useMaxDistance;
        public float maxDistance;
        public bool useRemoteEvents;
        public List<string> remoteEventNameList = new();
    }

    public void activateActionOnCharacters(string actionName)
    {
        if (!activateActionEnabled) return;
        // Of several entries with the same name the last one counts; an unknown name gives -1 and
        // ends the call.
        var index = characterActionInfoList.FindLastIndex(entry => entry.Name == actionName);
        if (index < 0) return;
        currentCharacterActionInfoIndex = index;

        var info = characterActionInfoList[index];
        foreach (var actions in SceneObject.FindComponents<playerActionSystem>())
        {
            // The filters and the remote events get the object of playerTransform, which need not
            // be the one that holds the component.
            if (!actions.playerTransform || !takesPart(actions.playerTransform.SceneObject, info)) continue;
            if (info.activateAction) actions.activateCustomAction(info.Name);
            if (info.useRemoteEvents) ZLM_Utils.activateRemoteEvents(info.remoteEventNameList, actions.playerTransform.SceneObject);
        }
    }

    bool takesPart(SceneObject character, characterActionInfo info)
    {
        if (info.ignoreCharacters && (info.characterObjectToIgnoreList.Contains(character) || info.tagsToIgnore.Contains(character.Tag)))
            return false;
        var middle = playerTransform ? playerTransform : Transform;
        // The limit itself still counts: with maxDistance 10, a character exactly 10 away takes
        // part.
        return !info.useMaxDistance || Vector3.Distance(character.Transform.Position, middle.Position) <= info.maxDistance;
    }
}
