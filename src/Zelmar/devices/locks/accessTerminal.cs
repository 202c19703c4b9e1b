namespace Zelmar;

/// <summary>A lock with a key pad. Its code can be typed, or got round through a <see cref="hackTerminal"/>.</summary>
public class accessTerminal : screenDevice
{
    /// <summary>Digits only.</summary>
    public string code = "";
    /// <summary>A right code opens this screen and nothing else.</summary>
    public bool unlockThisTerminal;
    public bool allowToToggleLockedState;
    /// <summary>Until its user is let go.</summary>
    public float waitDelayAfterUnlock;
    /// <summary>The terminal brings the camera: the panel for hacking only takes it further.</summary>
    public bool useMoveCameraToDevice;

    public Color unlockedColor, lockedColor;
    public bool setLockedStateTextEnabled = true;
    public string unlockedStateString = "Unlocked";
    public string lockedStateString = "Locked";
    public bool disableCodeScreenAfterUnlock;
    public SceneObject codeScreen, unlockedScreen;
    public Text currectCode;
    /// <summary>What its images type is their name.</summary>
    public SceneObject keys;

    /// <summary>A mark where the screen was touched.</summary>
    public RectTransform pointer;
    public string backgroundPanelName = "terminal";
    public LayerMask layer;

    public SceneObject hackPanel, hackActiveButton;
    public hackTerminal hackTerminalManager;

    public bool useEventOnDeviceUnlocked;
    public EventList eventOnDeviceUnlocked = new();
    public bool useEventOnDeviceLocked;
    public EventList eventOnDeviceLocked = new();

    public gameManager mainGameManager;
    public bool locked;
    public int totalKeysPressed;
    Camera mainCamera;
    List<Image> keysList;
    bool checkPressedButton, hackingTerminal;
    Routine lettingGo;

    protected override void OnStart()
    {
        base.OnStart();
        if (!mainGameManager) mainGameManager = SceneObject.FindComponent<gameManager>();
        if (!hackPanel) return;
        if (!hackTerminalManager) hackTerminalManager = hackPanel.GetComponent<hackTerminal>();
        if (useMoveCameraToDevice && hackTerminalManager) hackTerminalManager.hasMoveCameraToDevice();
    }

    /// <summary>Also for one who opens it from afar, before anybody has stood here.</summary>
    void initializeKeysElements()
    {
        if (keysList != null) return;
        keysList = keys ? [.. keys.GetComponentsInChildren<Image>(includeInactive: true).Where(static key => isDigit(key.Name))] : [];
        showNoEntry();
    }

    static bool isDigit(string name) => int.TryParse(name, out _);

    void showNoEntry()
    {
        totalKeysPressed = 0;
        show(new('0', code.Length));
    }

    void show(string entry)
    {
        if (currectCode) currectCode.Content = entry;
        typed = entry;
    }

    string typed = "";

    // ---- being used

    public void activateTerminal() => setUseState(electronicDevice.isInUse(deviceManager, usingDevice));
    public void enableTerminal() => setUseState(true);
    public void disableTerminal() => setUseState(false);

    void setUseState(bool state)
    {
        usingDevice = state;
        StopRoutine(lettingGo); // the last use may still be letting its user go
        initializeKeysElements();
        totalKeysPressed = 0;
        if (state)
        {
            var user = findUser();
            if (user) mainCamera = user.mainPlayerCamera.getMainCamera();
        }
        else if (hackingTerminal)
        {
            hackTerminalManager.stopHacking();
            hackingTerminal = false;
        }
    }

    protected override void OnFrame()
    {
        var isPaused = mainGameManager && mainGameManager.isGamePaused();
        if (usingDevice && !isPaused && (!unlocked || allowToToggleLockedState))
        {
            readTouches();
            checkPressedButton = false;
            if (allowToUseKeyboard) readDigits();
        }
        if (unlocked || locked) setPanelColor(unlocked ? unlockedColor : lockedColor);
    }

    void readDigits()
    {
        for (var digit = 0; digit <= 9; digit++)
            if (Devices.WentDown(Key.Alpha0 + digit) || Devices.WentDown(Key.Keypad0 + digit)) checkNumber(digit.ToString());
    }

    /// <summary>For a button that is no key: the next finger on a key presses it, however it got there.</summary>
    public void pressButtonOnScreen() => checkPressedButton = true;

    protected override void touchElement(SceneObject element, Touch touch)
    {
        if (pointer && element.Name == backgroundPanelName && mainCamera)
        {
            var ray = mainCamera.ScreenRay(touch.Position);
            if (Physics.Raycast(ray.Origin, ray.Direction, out var hit, layerMask: layer, hitTriggers: false)) pointer.Position = hit.Point;
        }
        if (touch.Phase == TouchPhase.Began || checkPressedButton) checkButton(element);
    }

    public void checkButton(SceneObject element)
    {
        var image = element.GetComponent<Image>();
        if (!image) return;
        if (keysList.Contains(image))
        {
            showPress(image);
            checkNumber(image.Name);
        }
        else if (hackActiveButton && element == hackActiveButton && hackTerminalManager)
        {
            showPress(image);
            hackTerminalManager.activeHack();
            hackingTerminal = true;
        }
    }

    // ---- the code

    public void checkNumber(string digit)
    {
        if (totalKeysPressed >= code.Length) return;
        show(totalKeysPressed == 0 ? digit : typed + digit);
        totalKeysPressed++;
        playSound(keyPressAudioElement);
        if (totalKeysPressed < code.Length) return;

        if (typed == code)
        {
            setLockedState(!(allowToToggleLockedState && unlocked));
            return;
        }
        refuse(currectCode);
        totalKeysPressed = 0;
    }

    public void unlockAccessTerminal()
    {
        if (unlocked) return;
        initializeKeysElements();
        show(code);
        totalKeysPressed = code.Length;
        playSound(keyPressAudioElement);
        setLockedState(true);
    }

    public void setNewCode(string newCode)
    {
        initializeKeysElements();
        code = newCode;
        showNoEntry();
    }

    public void showPasswordOnHackPanel()
    {
        if (hackTerminalManager) hackTerminalManager.setTextContent(code);
    }

    public void activateHackButton()
    {
        if (hackActiveButton) hackActiveButton.SetActive(true);
    }

    /// <param name="state">True opens it.</param>
    public void setLockedState(bool state)
    {
        playSound(corretPassAudioElement);
        unlocked = state;
        locked = !state;
        changedColor = false;
        if (setLockedStateTextEnabled && stateText) stateText.Content = state ? unlockedStateString : lockedStateString;
        if (!state)
        {
            if (useEventOnDeviceLocked) eventOnDeviceLocked.Invoke();
            return;
        }

        if (!unlockThisTerminal)
        {
            if (deviceManager) deviceManager.unlockObject();
            lettingGo = StartRoutine(letUserGo());
        }
        if (hackTerminalManager)
        {
            // whoever knows the code has no need to hack any more
            if (hackTerminalManager.checkHackState) hackTerminalManager.disableHack(state: false);
            hackTerminalManager.moveHackTerminal(false);
            hackingTerminal = false;
        }
        if (disableCodeScreenAfterUnlock)
        {
            if (codeScreen) codeScreen.SetActive(false);
            if (unlockedScreen) unlockedScreen.SetActive(true);
        }
        if (useEventOnDeviceUnlocked) eventOnDeviceUnlocked.Invoke();
    }

    IEnumerator letUserGo()
    {
        yield return Wait.Seconds(waitDelayAfterUnlock);
        if (!usingDevice) yield break;
        if (deviceManager) deviceManager.stopUsindDevice();
        if (usingDevice) setUseState(false);
    }

    /// <summary>A lock with two positions, moved by hand; between them nothing happens.</summary>
    public void setLockState(Scrollbar info)
    {
        if (!deviceManager) return;
        var end = info.Value;
        if (end == 0) deviceManager.lockObject();
        else if (end == 1) deviceManager.unlockObject();
        else return;
        info.Value = end;
    }
}
