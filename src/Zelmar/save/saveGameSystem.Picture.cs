namespace Zelmar;

public partial class saveGameSystem
{
    // ---- the slot's picture

    /// <summary>A station's own; without one, the player's view.</summary>
    public Camera photoCapturer;
    /// <summary>Pixels.</summary>
    public Vector2 captureResolution;

    string picturePath(string saveNumber) => $"{currentSaveDataPath}{currentSaveDataName}_{saveNumber}.png";

    public void setPhotoCapturerState(bool state)
    {
        if (photoCapturer) photoCapturer.Enabled = state;
    }

    /// <summary>Without a window there is no picture.</summary>
    public void saveCameraView(string saveNumber)
    {
        if (!photoCapturer && mainPlayerCameraManager) photoCapturer = mainPlayerCameraManager.getMainCamera();
        var (width, height) = ((int)captureResolution.X, (int)captureResolution.Y);
        if (!photoCapturer || Camera.Renderer == null || width <= 0 || height <= 0) return;

        var (wasOn, before) = (photoCapturer.Enabled, photoCapturer.Target);
        setPhotoCapturerState(true);
        var picture = new RenderTexture(width, height);
        photoCapturer.Target = picture;
        photoCapturer.Render();
        photoCapturer.Target = before;
        GameFiles.Write(picturePath(saveNumber), () => Png.Encode(picture));
        setPhotoCapturerState(wasOn); // it may be the player's own eye
    }

    /// <summary>None for a slot without one.</summary>
    public Texture loadPicture(int saveNumber)
    {
        startGameSystem();
        try
        {
            return GameFiles.Read(picturePath(saveNumber.ToString())) is { } file ? Png.Decode(file) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture of slot {saveNumber} cannot be read: {fault.Message}");
            return null;
        }
    }

    // ---- "saving"

    public bool useSavingIcon;
    public SceneObject savingIcon;
    /// <summary>It fades in and out; otherwise it plays a clip.</summary>
    public bool useCanvasGroupOnShowSavingGamePanel = true;
    /// <summary>Seconds.</summary>
    public float showSavingGamePanelDuration = 3;
    /// <summary>Per second.</summary>
    public float showSavingGamePanelFadeSpeed = 5;
    public string savingGameAnimationName;
    public float animationSpeed = 0.5f;
    public ClipPlayer savingGameAnimation;

    Routine indicator;

    public void playSavingGameAnimation()
    {
        if (useCanvasGroupOnShowSavingGamePanel) showSavingGamePanelInfo();
        else if (savingGameAnimation && savingGameAnimation[savingGameAnimationName] is { } state)
        {
            savingGameAnimation.Stop();
            state.Speed = animationSpeed;
            savingGameAnimation.Play(savingGameAnimationName);
        }
    }

    public void showSavingGamePanelInfo()
    {
        if (!savingIcon || savingIcon.GetComponent<CanvasGroup>() is not { } group) return;
        StopRoutine(indicator);
        indicator = KeepOn(comeAndGo(), savingIcon.SetActive);

        IEnumerator comeAndGo()
        {
            while (fade(group, 1)) yield return null;
            yield return Wait.Seconds(showSavingGamePanelDuration);
            while (fade(group, 0)) yield return null;
        }
    }

    /// <summary>False once it is there.</summary>
    bool fade(CanvasGroup group, float to)
    {
        group.Opacity = Maths.MoveTowards(group.Opacity, to, showSavingGamePanelFadeSpeed * Time.Delta);
        return group.Opacity != to;
    }
}
