namespace Zelmar;

public partial class menuPause
{
    /// <summary>By these the pause and the screen after a defeat hold the player.</summary>
    readonly object thePause = new(), theDefeat = new();

    public bool pauseGameInputPaused;
    /// <summary>The time scale is exactly 1; otherwise menus go by the real clock.</summary>
    public bool regularTimeScaleActive => Time.Scale == 1;
    /// <summary>Another player has paused the game, and only they can end that.</summary>
    public bool pauseCalledFromGameManager;

    public bool isMenuPaused() => gamePaused;
    public bool isGamePaused() => mainGameManager ? mainGameManager.isGamePaused() : gamePaused;
    public void setPauseGameInputPausedState(bool state) => pauseGameInputPaused = state;

    // ---- asking for it

    public void inputPauseGame()
    {
        if (takesPauseInput()) pauseGame();
    }

    public void inputReturnPauseGameFromGamepad()
    {
        if (takesPauseInput() && gamePaused) pauseGame();
    }

    /// <summary>While a trigger holds the screen, the key closes its menu instead.</summary>
    bool takesPauseInput()
    {
        if (pauseGameInputPaused || pauseCalledFromGameManager || UISystem.IsPressTaken || input && input.hasJustCaptured) return false;
        if (!openMenuSystemAssigned || !currentOpenMenuSystem) return true;
        currentOpenMenuSystem.closeMenu();
        return false;
    }

    /// <summary>From a page of the pause menu back to its first one; from there back into the game.</summary>
    public void pauseGame()
    {
        if (!subMenuActive)
        {
            pause();
            return;
        }
        if (!dead) openOrClosePauseMenuByName(mainPauseMenuName, true);
        if (editControlPositionManager) editControlPositionManager.disableEdit();
        if (input && input.isEditingInput()) input.cancelEditingInput();
    }

    /// <summary>Follows another player's pause.</summary>
    public void setMenuPausedState(bool state)
    {
        if (!canPause || Transform.Parent && !Transform.Parent.SceneObject.ActiveSelf) return;
        gamePaused = !state;
        pauseCalledFromGameManager = true;
        pause();
    }

    bool canPause => menuPauseEnabled && !dead;

    // ---- the toggle

    public void pause()
    {
        if (!canPause) return;
        var playerMenuWasOpen = playerMenuActive;
        closeIngameMenus();
        if (playerMenuWasOpen && closeOnlySubMenuIfOpenOnEscape && !pauseCalledFromGameManager) return;

        gamePaused = !gamePaused;
        tellGameManager();
        if (pauseAudioListenerOnGamePaused) Audio.Paused = gamePaused;
        if (!gamePaused) closeSubMenus();
        openOrClosePauseMenuByName(mainPauseMenuName, gamePaused);
        holdScreen(thePause, gamePaused);
        if (input) input.gameCurrentlyPaused = gamePaused;

        setTimeScale(gamePaused ? timeScaleOnGamePaused : 1);
        showPauseBackdrop(gamePaused);
        tellCharacter(gamePaused);
        if (timeScaleOnGamePaused > 0) holdCharacter(gamePaused);
        if (!gamePaused) ignoreLastButton();

        if (!gamePaused) pauseCalledFromGameManager = false;
        if (useEventsOnPauseResume) (gamePaused ? eventOnPauseGame : eventOnResumeGame).Invoke();
        if (pauseAIWhenPauseMenuOpened) ZLM_Utils.pauseOrResumeAIOnScene(gamePaused, pauseCharacterPriority);
    }

    void tellGameManager()
    {
        if (!mainGameManager) return;
        mainGameManager.setGamePauseState(gamePaused);
        if (!pauseCalledFromGameManager) mainGameManager.setCharactersManagerPauseState(gamePaused);
    }

    void tellCharacter(bool paused)
    {
        if (playerControllerManager) playerControllerManager.setGamePausedState(paused);
        if (mainWeaponsManager) mainWeaponsManager.setGamePausedState(paused);
    }

    /// <summary>For a pause in which time goes on.</summary>
    internal void holdCharacter(bool state)
    {
        if (!playerControllerManager) return;
        playerControllerManager.setCanMoveState(!state && !holds.isHeld(characterHold.hold.movement));
        playerControllerManager.resetPlayerControllerInput();
    }

    void holdScreen(object who, bool state)
    {
        if (state) holds.take(who, characterHold.hold.cursor | characterHold.hold.view | characterHold.hold.touchButtons);
        else holds.giveBack(who);
    }

    /// <summary>The button that closed the menu must not make the character jump.</summary>
    void ignoreLastButton()
    {
        if (!isUsingGamepad() || !playerInput) return;
        playerInput.setPlayerInputEnabledStateWithDelay(false);
        playerInput.setPlayerInputEnabledStateWithDelay(true);
    }

    /// <summary>Looks like a pause while the game goes on.</summary>
    public void setPauseScreenWithoutPausingGameState(bool state)
    {
        holdScreen(thePause, state);
        showPauseBackdrop(state);
        tellCharacter(state);
        if (!state) ignoreLastButton();
    }

    // ---- time and sound

    /// <summary>What the pause wants. Slow motion goes on after it.</summary>
    public void setTimeScale(float newValue) => holdTime(this, newValue != 1, newValue);

    static void holdTime(object who, bool state, float scale)
    {
        if (state) Time.Hold(who, scale);
        else Time.LetGo(who);
    }

    void restoreTimeAndSound()
    {
        setTimeScale(1);
        foreach (var menu in ingameMenuInfoList) Time.LetGo(menu);
        Audio.Paused = false;
    }

    public float getDeltaTime() => regularTimeScaleActive ? Time.Delta : Time.UnscaledDelta;
    public float getTimeTime() => regularTimeScaleActive ? Time.Now : Time.UnscaledNow;
    public bool isRegularTimeScaleActive() => regularTimeScaleActive;

    public void setGameVolume(float value) => Audio.Volume = value;
}
