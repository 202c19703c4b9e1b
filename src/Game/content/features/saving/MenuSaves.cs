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

    /// <summary>It goes with the last saved game, which can be deleted behind another screen.</summary>
    public static void ShowWhileSaved(SceneObject thing, SceneObject screen, saveGameSystem saves)
    {
        var helper = screen.AddComponent<saveGameInfoHelper>();
        helper.mainSaveGameSystem = saves;
        helper.checkSaveStateOnStartEnabled = false;
        helper.eventOnGameSavesLocated.Bind(thing, static thing => thing.SetActive(true));
        helper.eventOnGameSavesNotLocated.Bind(thing, static thing => thing.SetActive(false));
        var asks = screen.AddComponent<onEnableCheckSystem>();
        asks.checkEnabled = true;
        asks.eventOnEnabled.Bind(helper, static helper => helper.checkIfGameCanContinue());
    }
}
