namespace Game.Content;

/// <summary>The saved games as the main menu knows them.</summary>
static class MenuSaves
{
    public static saveGameSystem Make()
    {
        var root = new SceneObject("Saved Games");
        var game = root.AddComponent<gameManager>();
        game.slotBySaveStation = SavingFeature.OwnSlots;
        game.useLoadScreen = true;

        var saves = root.AddComponent<saveGameSystem>();
        saves.isPhysicalSaveStation = false;
        saves.gameManagerComponent = game;
        saves.sceneToLoadNewGame = Scenes.IndexOf(SceneList.Gameplay);
        saves.useLoadScreen = true;
        saves.checkpointSlotCanBeDeletedEnabled = true;
        saves.useEventOnLoadGame = true;
        saves.eventOnLoadGame.Bind(saves, static (_, _) => ModeSelection.modeNumber = ModeSelection.FreeMode);
        return saves;
    }
}
