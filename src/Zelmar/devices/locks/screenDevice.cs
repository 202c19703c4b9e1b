/*
 * Gives screens with keys their common behaviour: finding what a finger touches, sounds, the
 * movement of a pressed key, the trembling of a refused entry and the change of colour.
 * readTouches looks up the elements under each touch and hands them to the subclass through
 * touchElement. Nothing here calls readTouches or setPanelColor, so a subclass has to do so frame
 * by frame. A colour change begins when the subclass sets changedColor to false, and setPanelColor
 * sets it back once the target is reached.
 */
namespace Zelmar;

/// <summary>A device with keys on a screen. They are pressed with a finger or the mouse, which a gamepad can move too.</summary>
public abstract class screenDevice : Component
{
    const float colorSpeed = 3, pressSeconds = 0.15f, pressedSize = 0.85f;
    /// <summary>A refused entry trembles: so long, so far in letter heights, and so often a second.</summary>
    const float refusalSeconds = 0.45f, refusalWidth = 0.35f, refusalRate = 9;

    /// <summary>The own one when there is none.</summary>
    public electronicDevice deviceManager;
    public bool allowToUseKeyboard;
    /// <summary>Recoloured when it opens.</summary>
    public Image wallPaper;
    public Text stateText;

    public AudioSource audioSource;
    public AudioClip wrongPassSound;
    public AudioElement wrongPassAudioElement = new();
    public AudioClip corretPassSound;
    public AudioElement corretPassAudioElement = new();
    public AudioClip keyPressSound;
    public AudioElement keyPressAudioElement = new();

    public bool usingDevice;
    public bool unlocked;
    /// <summary>The screen has taken on the colour of its state.</summary>
    protected bool changedColor = true;
    /// <summary>
    /// One list reused for each touch. touchElement runs while it is being looped over, so it must
    /// not call readTouches itself.
    /// </summary>
    readonly List<SceneObject> underFinger = new();
    Routine trembling;

    /// <summary>
    /// A subclass that overrides this has to call it, or the device and the sounds are not set up.
    /// </summary>
    protected override void OnStart()
    {
        if (!deviceManager) deviceManager = GetComponent<electronicDevice>();
        if (!audioSource) audioSource = GetComponent<AudioSource>();
        wrongPassAudioElement.takeOver(wrongPassSound, audioSource);
        corretPassAudioElement.takeOver(corretPassSound, audioSource);
        keyPressAudioElement.takeOver(keyPressSound, audioSource);
    }

    protected playerComponentsManager findUser() =>
        deviceManager && deviceManager.currentPlayer ? deviceManager.currentPlayer.GetComponent<playerComponentsManager>() : null;

    public void playSound(AudioElement sound) => AudioPlayer.PlayOneShot(sound, SceneObject, 1);

    // ---- keys

    protected void readTouches()
    {
        foreach (var touch in touchJoystick.getTouches())
        {
            UISystem.ElementsAt(touch.Position, underFinger);
            // Elements are passed on in whatever phase the touch is, and whether or not they are
            // keys, so touchElement has to sort them out.
            foreach (var element in underFinger) touchElement(element, touch);
        }
    }

    protected abstract void touchElement(SceneObject element, Touch touch);

    /// <summary>It gives way for a moment.</summary>
    protected void showPress(Image key) => StartRoutine(yield(key.Transform));

    static IEnumerator yield(Transform key)
    {
        try
        {
            for (var elapsed = 0f; elapsed < pressSeconds && key; elapsed += Time.UnscaledDelta)
            {
                // Jumps to 0.85 and grows evenly: halfway through, at 0.075 seconds, the scale is
                // 0.925. Unscaled time keeps it moving while the game is paused.
                key.LocalScale = new(Maths.Lerp(pressedSize, 1, elapsed / pressSeconds));
                yield return null;
            }
        }
        finally
        {
            // Ends at exactly one, which the loop may stop just short of. Keys must therefore have
            // a scale of one at rest.
            if (key) key.LocalScale = Vector3.One;
        }
    }

    protected void refuse(Text entry)
    {
        playSound(wrongPassAudioElement);
        // One trembling at a time: a second would take the shifted place for the resting one and
        // leave the entry there. The sound is played each time.
        if (entry && trembling is not { IsRunning: true }) trembling = StartRoutine(tremble(entry));
    }

    static IEnumerator tremble(Text entry)
    {
        var rest = entry.Transform.LocalPosition;
        try
        {
            for (var elapsed = 0f; elapsed < refusalSeconds && entry; elapsed += Time.UnscaledDelta)
            {
                // A sine whose swing shrinks evenly to nothing. With font size 40, at 0.25 seconds
                // the sine is 1 and 0.44 of the swing is left, so the entry stands about 6.2 to
                // the side.
                var aside = MathF.Sin(elapsed * refusalRate * MathF.Tau) * (1 - elapsed / refusalSeconds) * refusalWidth * entry.FontSize;
                entry.Transform.LocalPosition = rest + Vector3.Right * aside;
                yield return null;
            }
        }
        finally
        {
            if (entry) entry.Transform.LocalPosition = rest;
        }
    }

    // ---- its colour

    protected void setPanelColor(Color target)
    {
        // Once the target is reached, a new target has no effect until changedColor is false
        // again.
        if (changedColor) return;
        var step = colorSpeed * Time.Delta;
        if (wallPaper) wallPaper.Color = (Color)Maths.MoveTowards(wallPaper.Color, target, step);
        if (stateText) stateText.Color = (Color)Maths.MoveTowards(stateText.Color, target, step);
        // An exact comparison works because MoveTowards ends on the target and does not overshoot
        // it. A missing image or text counts as done.
        changedColor = (!wallPaper || wallPaper.Color == target) && (!stateText || stateText.Color == target);
    }
}
