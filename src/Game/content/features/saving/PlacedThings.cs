namespace Game.Content;

/// <summary>What the hero has put up in the city stands there again, and can still be taken back.</summary>
sealed class PlacedThings : saveGameInfo
{
    public static elementsOnSceneData Templates => field ? field : field = new()
    {
        elementsOnSceneInfoList =
        [
            new()
            {
                elementOnSceneCategoryName = "Put Up",
                elementOnSceneInfoList = [.. SavedNumbers.Templates.Select(static entry =>
                    new elementOnSceneInfo { elementPrefabID = entry.Value, elementPrefab = Buildables.Of(entry.Key).Built })],
            },
        ],
    };

    /// <summary>Before the scene's elements are saved: these are to be among them.</summary>
    public override void saveGame(int saveNumber, int playerID, string currentSaveDataPath, bool showDebugInfo)
    {
        foreach (var placed in SceneObject.FindComponents<craftedObjectPlacedHelper>())
        {
            if (!placed.isObjectPlaced() || placed.GetComponent<elementOnScene>()) continue;
            var element = placed.SceneObject.AddComponent<elementOnScene>();
            element.savePositionValues = element.saveRotationValues = true;
        }
    }

    /// <summary>By now the load has made them anew.</summary>
    protected override void OnStart()
    {
        foreach (var element in SceneObject.FindComponents<elementOnScene>())
        {
            if (!element.useElementPrefabID || element.GetComponent<craftedObjectPlacedHelper>()) continue;
            var name = SavedNumbers.Templates.FirstOrDefault(entry => entry.Value == element.elementPrefabID).Key;
            if (name is null) continue;
            var helper = element.SceneObject.AddComponent<craftedObjectPlacedHelper>();
            helper.objectName = name;
            helper.mainGameObject = element.SceneObject;
            helper.setObjectPlacedState(true);
        }
    }
}
