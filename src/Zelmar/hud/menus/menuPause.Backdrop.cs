namespace Zelmar;

public partial class menuPause
{
    const float pausedBackdropAlpha = 0.5f;
    static readonly int blurSizeID = Material.Id("_Size");

    // ---- the black backdrop

    public Image blackBottomImage;
    /// <summary>On at the start: the level comes out of the dark.</summary>
    public bool fadeScreenActive = true;
    /// <summary>Seconds of a whole fade.</summary>
    public float fadeScreenSpeed = 2;
    /// <summary>The backdrop's colour; only its opacity changes.</summary>
    public Color alpha;

    float fadeScreenDirection = -1;
    float fadeScreenTarget;

    // ---- the blur

    public bool blurPanelEnabled = true;
    public bool useBlurUIPanelOnPlayerMenu;
    public bool useBlurUIPanelOnPause;
    public SceneObject blurUIPanel;
    /// <summary>Gets the blur's size as "_Size". A <see cref="BlurPanel"/> needs none.</summary>
    public Material blurUIPanelMaterial;
    public Graphic blurUIPanelImage;
    public float blurUIPanelValue = 4.4f;
    public float blurUIPanelSpeed = 10;
    /// <summary>Opacity counts to 255 here.</summary>
    public float blurUIPanelAlphaSpeed = 10;
    public float blurUIPanelAlphaValue = 120;
    /// <summary>Where the panel waits while it is off.</summary>
    public Transform blurUIPanelParent;
    /// <summary>Where it lies in a pause.</summary>
    public Transform pauseMenuParent;
    public bool ignoreBlurPanelActive;
    public bool blurUIPanelActive;

    /// <summary>Whoever wants the world blurred, and where the blur then lies; the last one counts.</summary>
    readonly List<(object Who, Transform Behind)> blurs = new();
    Routine blurUIPanelCoroutine;

    void startBackdrop() => setBackdrop(fadeScreenActive ? 1 : 0, visible: fadeScreenActive);

    void setBackdrop(float opacity, bool visible)
    {
        alpha.A = opacity;
        if (!blackBottomImage) return;
        blackBottomImage.Color = alpha;
        blackBottomImage.Enabled = visible;
    }

    /// <summary>From black to the game.</summary>
    public void activateFadePanelBackgroundIn() => startFade(target: 0);
    /// <summary>From the game to black.</summary>
    public void activateFadePanelBackgroundOut() => startFade(target: 1);

    void startFade(float target)
    {
        setBackdrop(1 - target, visible: true);
        fadeScreenTarget = target;
        fadeScreenDirection = target == 0 ? -1 : 1;
        fadeScreenActive = true;
    }

    void fadeBackdrop()
    {
        if (!fadeScreenActive) return;
        var opacity = fadeScreenSpeed > 0 ? alpha.A + getDeltaTime() / fadeScreenSpeed * fadeScreenDirection : fadeScreenTarget;
        fadeScreenActive = fadeScreenTarget == 0 ? opacity > 0 : opacity < 1;
        setBackdrop(opacity, visible: fadeScreenActive);
    }

    // ---- blurring what lies behind a menu

    public void setIgnoreBlurPanelActiveState(bool state) => ignoreBlurPanelActive = state;

    /// <summary>Back behind the pause menu, from behind what was opened over it.</summary>
    public void resetPauseMenuBlurPanel() =>
        changeBlurUIPanelValue(gamePaused ? thePause : whoAsks, true, pauseMenuParent, useBlurUIPanel: true);

    public void changeBlurUIPanelValue(bool state, Transform blurUIParent, bool useBlurUIPanel) =>
        changeBlurUIPanelValue(whoAsks, state, blurUIParent, useBlurUIPanel);

    /// <summary>For one among several: the others keep it as they want it.</summary>
    public void changeBlurUIPanelValue(object who, bool state, Transform blurUIParent, bool useBlurUIPanel)
    {
        var had = blurs.RemoveAll(blur => blur.Who == who || !blur.Behind) > 0;
        if (state && useBlurUIPanel && !ignoreBlurPanelActive) blurs.Add((who, blurUIParent ? blurUIParent : blurUIPanelParent));
        else if (!had) return;
        if (!blurPanelEnabled || !blurUIPanel || !blurUIPanelParent) return;

        blurUIPanel.Transform.SetParent(blurs.Count > 0 ? blurs[^1].Behind : blurUIPanelParent, keepWorldPose: false);
        if (blurs.Count > 0) blurUIPanel.Transform.SetAsFirstSibling();
        StopRoutine(blurUIPanelCoroutine);
        blurUIPanelCoroutine = StartRoutine(changeBlur(blurs.Count > 0));
    }

    IEnumerator changeBlur(bool state)
    {
        blurUIPanelActive = state;
        if (state) blurUIPanel.SetActive(true);
        var targetSize = state ? blurUIPanelValue : 0;
        var targetAlpha = state ? blurUIPanelAlphaValue : 0;
        var size = blurSize;
        var opacity = blurUIPanelImage ? blurUIPanelImage.Color.A * 255 : targetAlpha;
        do
        {
            var atOnce = Time.Scale <= 0;
            size = atOnce ? targetSize : Maths.MoveTowards(size, targetSize, getDeltaTime() * blurUIPanelSpeed);
            opacity = atOnce ? targetAlpha : Maths.MoveTowards(opacity, targetAlpha, getDeltaTime() * blurUIPanelAlphaSpeed);
            blurSize = size;
            if (blurUIPanelImage) blurUIPanelImage.Color.A = opacity / 255;
            yield return null;
        }
        while (size != targetSize || opacity != targetAlpha);
        if (!state) hudParts.show(blurUIPanel, false);
    }

    float blurSize
    {
        get => blurUIPanelImage is BlurPanel panel ? panel.Size : blurUIPanelMaterial ? blurUIPanelMaterial.GetFloat(blurSizeID) : 0;
        set
        {
            if (blurUIPanelImage is BlurPanel panel) panel.Size = value;
            if (blurUIPanelMaterial) blurUIPanelMaterial.SetFloat(blurSizeID, value);
        }
    }
}
