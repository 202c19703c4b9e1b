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

    // ---- the file: lists, one after the other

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
        // pixels of this window; in another one a button is as far from its corner
        var offsets = buttons.ConvertAll(static button => button ? button.AnchoredPosition : Vector2.Zero);
        GameFiles.KeepGraphs(getDataPath(), layout.saveButtonsPosX, layout.saveButtonsPosY,
            offsets.ConvertAll(static offset => offset.X), offsets.ConvertAll(static offset => offset.Y));
        buttonsPos = positions;
    }

    /// <summary>A layout for other buttons, or a damaged one, leaves them where they are. An older one holds only pixels.</summary>
    public void Load()
    {
        checkMainManager();
        if (!mainGameManager || GameFiles.ReadGraphs<List<float>>(getDataPath(), out var lists) != FileState.Read) return;
        if (lists.Count < 2 || !lists.TrueForAll(list => list?.Count == buttons.Count && list.TrueForAll(float.IsFinite))) return;
        place(together(lists[0], lists[1]));
        if (lists.Count > 3)
            foreach (var (button, offset) in buttons.Zip(together(lists[2], lists[3])))
                if (button) button.AnchoredPosition = offset;
        place(currentPositions().ConvertAll(static at => Vector2.Clamp(at, Vector2.Zero, ZLM_Utils.getScreenResolution())));

        static List<Vector2> together(List<float> x, List<float> y) => [.. x.Zip(y, static (x, y) => new Vector2(x, y))];
    }
}
