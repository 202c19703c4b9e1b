using static Game.Shell.ScreenActs;

namespace Game.Shell;

public sealed partial class CustomGameManager
{
    // ---- pausing and leaving

    /// <summary>When the player was last told that his game could not be saved.</summary>
    float toldOfFailure = float.NegativeInfinity;

    saveGameSystem Saves => InFreeMode && player ? player.GetComponent<playerComponentsManager>().mainSaveGameSystem : null;

    public void Pause()
    {
        Click();
        Sound(static sounds => sounds.StopSounds());
        ShowInterstitial();
        Show(pausePanel);
        Time.Hold(this, 0);
    }

    public void Resume()
    {
        Report("GameResumes");
        Click();
        Sound(static sounds => sounds.ResumeSounds());
        Hide(pausePanel);
        Time.LetGo(this);
    }

    /// <summary>In free mode back to the last save, if there is one.</summary>
    public void Restart()
    {
        Leave("GameRestarted");
        if (!(Saves is var saves && saves && saves.reloadLastSave())) Load(SceneList.Gameplay);
    }

    public void Home()
    {
        if (!CanLeave()) return;
        Leave("GameplayToMenu");
        Load(SceneList.Menu);
    }

    public void Quit()
    {
        if (CanLeave()) Host.Quit();
    }

    /// <summary>The player closes the window.</summary>
    public static bool CanClose() => !instance || instance.CanLeave();

    /// <summary>False when his game could not be saved: he is told so. If he presses again after that, he leaves all the same.</summary>
    bool CanLeave()
    {
        const float someMinutes = 300;
        SaveFreeGame();
        GameFiles.WaitForStored();
        if (Time.UnscaledNow < toldOfFailure + someMinutes || !(Saves is var saves && saves && saves.hasFailed)) return true;
        toldOfFailure = Time.UnscaledNow;
        return false;
    }

    /// <summary>
    /// Also for a window that is closed in the middle of the game. A talk ends first: what he has paid or promised in it counts. Missions
    /// have nothing to save, nor has a game whose welcome he has not confirmed: he will be welcomed the next time.
    /// </summary>
    public static void SaveFreeGame()
    {
        var game = SceneObject.FindComponent<gameManager>();
        if (!game || instance && instance.InFreeMode && !instance.hasBegun) return;
        if (game.mainPlayerGameObject is var hero && hero) hero.GetComponent<playerComponentsManager>().mainDialogSystem.closeDialog();
        game.saveGameWhenReturningHomeMenu();
    }

    void Leave(string designEvent)
    {
        Report(designEvent);
        Click();
        Time.LetGo(this);
    }

    public void NextLevel()
    {
        ClickOnward();
        if (currentLevel < LastLevel) Settings.SetInt(Stored.CurrentLevel, currentLevel + 1);
        Load(SceneList.Gameplay);
    }

    void Load(string scene)
    {
        if (asyncLevelLoad != null) return;
        Show(loadingScreen);
        asyncLevelLoad = Scenes.LoadInBackground(scene);
        StartRoutine(FillLoadingBar(asyncLevelLoad, loadingFiller, percentText, " %", stepSeconds: 0.005f));
    }

    // ---- what the hero fights with

    public void OpenModePanel()
    {
        Time.Hold(this, 0);
        Click();
        Show(modePanel);
    }

    public void SetCurrentAbility(int no)
    {
        Click();
        if (!playerAbilitiesSystem || (uint)no >= playerAbilitiesSystem.abilityInfoList.Count) return;
        playerAbilitiesSystem.inputPaused = false;
        playerAbilitiesSystem.currentAbilityIndex = no;
        playerAbilitiesSystem.setCurrentAbilityByName(playerAbilitiesSystem.abilityInfoList[no].Name);
    }

    public void SetCurrentShooterWeapon(int no)
    {
        if (ChooseSlot(no) is { } weapon) inventoryQuickAccessSlotsSystem.changeFromMeleeToFireWeapons(weapon, no);
    }

    public void SetCurrentMaleeWeapon(int no)
    {
        if (ChooseSlot(no) is { } weapon) inventoryQuickAccessSlotsSystem.changeFromFireToMeleeWeapons(weapon, no);
    }

    /// <summary>The name of what is in that slot; none when there is no such slot.</summary>
    string ChooseSlot(int no)
    {
        Time.LetGo(this);
        Click();
        var bar = inventoryQuickAccessSlotsSystem;
        if (!bar || (uint)no >= bar.quickAccessSlotInfoList.Count) return null;
        bar.currentSlotIndex = no;
        return bar.quickAccessSlotInfoList[no].Name;
    }

    public void SetPlayerModes(string modeName)
    {
        Time.LetGo(this);
        Click();
        if (!playerStatesManager) return;
        playerStatesManager.setPlayerModeByName(modeName);
        playerStatesManager.updateCurrentPlayerMode();
    }

    // ---- what is on the screen

    public void SetPlayerPrefsForLanded() => Settings.SetInt(Stored.PlayedForFirst, 1);
    public void TurnOffControls() => Hide(controls);
    public void TurnOnControls() => Show(controls);
    public void TurnLandingBtnOff() => Hide(btnsToDisableOnLanding);
    public void TurnLandingBtnOn() => Show(btnsToDisableOnLanding);
    public void TurnOffCanvasParent() => Hide([hudMenuDefault, miniMapPanel, canvasesParent]);
    public void TurnOnCanvasParent() => Show([hudMenuDefault, miniMapPanel, canvasesParent]);

    /// <summary>The navigation marker is seen through the player's camera, and measures from him.</summary>
    public void AssignHudNavTargets()
    {
        if (!hudNavigation) return;
        if (!hudNavigation.mainCamera) hudNavigation.mainCamera = playerCam;
        if (!hudNavigation.player && player) hudNavigation.player = player.Transform;
    }
}
