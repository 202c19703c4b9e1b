namespace Zelmar;

/// <summary>
/// Lets the player drag the buttons on the screen to other places, and keeps their layout in a file. While they are
/// dragged, the buttons do nothing else.
/// </summary>
public class editControlPosition : Component
{
    public bool loadButtonsPositionEnabled;
    /// <summary>Cancelling goes back to where the buttons were at start.</summary>
    public bool initializeTouchButtonsPositionEnabled;

    public List<RectTransform> buttons = new();
    public List<touchButtonListener> touchButtonList = new();
    /// <summary>Where the scene has them.</summary>
    public List<Vector2> buttonPosDefault = new();
    public inputManager input;
    public gameManager mainGameManager;

    public bool enableButtonEdit;
    /// <summary>Where they were before the edit.</summary>
    List<Vector2> buttonsPos = new();
    RectTransform buttonToMove;
    Routine mainUpdateCoroutine;

    protected override void OnCreate() => checkMainManager();

    public void checkMainManager()
    {
        if (!mainGameManager) mainGameManager = SceneObject.FindComponent<gameManager>();
    }

    /// <summary>Takes the buttons from the action table.</summary>
    public void getTouchButtonsComponents()
    {
        buttons.Clear();
        buttonPosDefault.Clear();
        touchButtonList.Clear();
        if (!input) input = SceneObject.FindComponent<inputManager>();
        if (!input) return;
        foreach (var button in input.touchButtonList)
        {
            if (!button || button.Transform is not RectTransform rectangle) continue;
            buttons.Add(rectangle);
            buttonPosDefault.Add(positionOf(rectangle));
            touchButtonList.Add(button);
        }
        Log.Write("Touch Buttons Components stored");
    }

    /// <summary>At the start of the game: the player's own layout, if there is one for these buttons.</summary>
    public void getTouchButtons()
    {
        checkMainManager();
        if (!mainGameManager || !mainGameManager.loadEnabled) return;
        if (loadButtonsPositionEnabled) Load();
        loadButtonsPositionEnabled = false;
        if (initializeTouchButtonsPositionEnabled) buttonsPos = currentPositions();
    }

    // ---- dragging

    /// <summary>Begins an edit, or ends it and keeps the layout.</summary>
    public void activateEdit()
    {
        enableButtonEdit = !enableButtonEdit;
        stopUpdateCoroutine();
        if (!enableButtonEdit)
        {
            Save();
            return;
        }
        buttonsPos = currentPositions();
        changeButtonsState(false);
        mainUpdateCoroutine = StartRoutine(updateCoroutine());
    }

    /// <summary>Ends an edit and puts everything back.</summary>
    public void disableEdit()
    {
        if (!enableButtonEdit) return;
        enableButtonEdit = false;
        stopUpdateCoroutine();
        place(buttonsPos);
    }

    public void changeToDefault()
    {
        place(buttonPosDefault);
        Save();
    }

    public void changeButtonsState(bool state)
    {
        foreach (var button in touchButtonList)
            if (button) button.Enabled = state;
    }

    public void stopUpdateCoroutine()
    {
        StopRoutine(mainUpdateCoroutine);
        buttonToMove = null;
    }

    /// <summary>Every frame, also in a paused game.</summary>
    IEnumerator updateCoroutine()
    {
        while (enableButtonEdit)
        {
            foreach (var touch in touchJoystick.getTouches()) follow(touch);
            yield return null;
        }
    }

    void follow(Touch touch)
    {
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                foreach (var hit in UISystem.ElementsAt(touch.Position))
                    if (hit.Transform is RectTransform rectangle && buttons.Contains(rectangle)) buttonToMove = rectangle;
                break;
            case TouchPhase.Moved or TouchPhase.Stationary:
                if (buttonToMove) buttonToMove.Position = new(touch.Position, 0);
                break;
            default:
                buttonToMove = null;
                break;
        }
    }

    static Vector2 positionOf(RectTransform button) => new(button.Position.X, button.Position.Y);

    /// <summary>One for each button, also for those that are gone.</summary>
    List<Vector2> currentPositions() => buttons.ConvertAll(static button => button ? positionOf(button) : Vector2.Zero);

    void place(List<Vector2> positions)
    {
        for (var i = 0; i < Math.Min(buttons.Count, positions.Count); i++)
            if (buttons[i]) buttons[i].Position = new(positions[i], 0);
    }

    // ---- the file: two lists, one after the other

    string getDataPath()
    {
        var folder = mainGameManager.getTouchControlsPositionFolderName();
        var file = mainGameManager.getTouchControlsPositionFileName() + ".txt";
        return mainGameManager.useRelativePath ? $"{folder}/{file}" : $"{GameFiles.Folder}/{folder}/{file}";
    }

    public void Save()
    {
        checkMainManager();
        if (!mainGameManager) return;
        var positions = currentPositions();
        var layout = new savedButtons
        {
            saveButtonsPosX = positions.ConvertAll(static at => at.X),
            saveButtonsPosY = positions.ConvertAll(static at => at.Y)
        };
        GameFiles.KeepGraphs(getDataPath(), layout.saveButtonsPosX, layout.saveButtonsPosY);
        buttonsPos = positions;
    }

    /// <summary>A layout for other buttons, or a damaged one, leaves them where they are.</summary>
    public void Load()
    {
        checkMainManager();
        if (!mainGameManager || !GameFiles.Exists(getDataPath())) return;
        var layout = new savedButtons();
        try
        {
            using var file = new MemoryStream(GameFiles.Read(getDataPath()));
            layout.saveButtonsPosX = Nrbf.Read<List<float>>(file);
            layout.saveButtonsPosY = Nrbf.Read<List<float>>(file);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"The places of the buttons cannot be read: {fault.Message}");
            return;
        }
        var (x, y) = (layout.saveButtonsPosX, layout.saveButtonsPosY);
        if (x.Count != buttons.Count || y.Count != x.Count || !x.Concat(y).All(float.IsFinite)) return;
        // The window may be smaller than it was then.
        place(x.Zip(y, static (x, y) => Vector2.Clamp(new(x, y), Vector2.Zero, ZLM_Utils.getScreenResolution())).ToList());
    }
}
