namespace Zelmar;

public partial class menuPause
{
    /// <summary>
    /// Three reasons to hold the player's screen: a pause, a screen that only looks like one, and the screen after a defeat.
    /// </summary>
    readonly object thePause = new(), theLook = new(), theDefeat = new();
    const characterHold.hold screen = characterHold.hold.cursor | characterHold.hold.view | characterHold.hold.touchButtons;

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
        if (pauseAudioListenerOnGamePaused) Engine.Audio.Paused = gamePaused;
        if (!gamePaused) closeSubMenus();
        openOrClosePauseMenuByName(mainPauseMenuName, gamePaused);
        if (input) input.gameCurrentlyPaused = gamePaused;

        holdTime(this, gamePaused, timeScaleOnGamePaused);
        showPause(thePause, gamePaused);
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

    /// <summary>
    /// The screen looks like a pause as long as there is any reason for it: another player may pause the game meanwhile, too.
    /// </summary>
    void showPause(object who, bool state)
    {
        holdScreen(who, state);
        changeBlurUIPanelValue(who, state, pauseMenuParent, useBlurUIPanelOnPause);
        var paused = holds.isHeldBy(thePause) || holds.isHeldBy(theLook);
        setBackdrop(paused ? pausedBackdropAlpha : 0, visible: paused);
        fadeScreenActive = false;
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
        if (state) holds.take(who, screen);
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
        showPause(theLook, state);
        if (!state) ignoreLastButton();
    }

    // ---- time and sound

    public void setTimeScale(float newValue) => Time.Overrule(whoAsks, newValue);

    /// <summary>Slow motion gives way meanwhile, and goes on afterwards.</summary>
    static void holdTime(object who, bool state, float scale)
    {
        Time.LetGo(who);
        if (!state) return;
        Time.Hold(who, scale);
        Time.Overrule(who, scale);
    }

    void restoreTimeAndSound()
    {
        Time.LetGo(this);
        Time.LetGo(whoAsks);
        foreach (var menu in ingameMenuInfoList) Time.LetGo(menu);
        Engine.Audio.Paused = false;
    }

    public float getDeltaTime() => regularTimeScaleActive ? Time.Delta : Time.UnscaledDelta;
    public float getTimeTime() => regularTimeScaleActive ? Time.Now : Time.UnscaledNow;
    public bool isRegularTimeScaleActive() => regularTimeScaleActive;

    public void setGameVolume(float value) => Engine.Audio.Volume = value;
}
