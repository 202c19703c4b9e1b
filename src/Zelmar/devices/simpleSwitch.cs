/*
 * Turns a use into an animation, a sound and a call to whatever it controls. Every press goes
 * through activateDevice, which may refuse it, then flips a lever's state, and only then plays,
 * sounds and notifies, since these steps read the new state. turnSwitchOn and turnSwitchOff press
 * only when the state differs. A user who is to be passed on must be set before the press.
 */
namespace Zelmar;

/// <summary>A button, or a lever with two positions. It fires its events, or sends a message to another object.</summary>
public class simpleSwitch : Component
{
    public bool buttonEnabled = true;
    /// <summary>A button; otherwise a lever.</summary>
    public bool useSingleSwitch = true;

    public AudioClip pressSound;
    public AudioElement pressAudioElement = new();
    public AudioSource audioSource;

    public bool buttonUsesAnimation = true;
    public bool notUsableWhileAnimationIsPlaying = true;
    public string switchAnimationName = "simpleSwitch";
    /// <summary>
    /// Of a button; a lever plays at 1 or -1.
    /// </summary>
    public float animationSpeed = 1;
    public ClipPlayer buttonAnimation;

    // ---- what it does
    public bool useEngineEvents = true;
    /// <summary>Of a button.</summary>
    public EventList objectToCallFunctions = new();
    /// <summary>Of a lever.</summary>
    public EventList turnOnEvent = new(), turnOffEvent = new();
    public SceneObject objectToActive;
    public string activeFunctionName = "";
    /// <summary>The message carries the switch, so that the receiver knows which one it was.</summary>
    public bool sendThisButton;
    /// <summary>
    /// Sent as its own message ahead of the action, with engine events too, as long as there is an
    /// objectToActive.
    /// </summary>
    public bool sendCurrentUser;

    public deviceStringAction deviceStringActionManager;

    /// <summary>
    /// Flipped by a lever only; a press of a button leaves it as it is.
    /// </summary>
    public bool switchTurnedOn;
    public SceneObject currentPlayer;
    public bool firstAnimationPlay = true;

    protected override void OnStart()
    {
        if (!audioSource) audioSource = GetComponent<AudioSource>();
        pressAudioElement.takeOver(pressSound, audioSource);
        if (!buttonAnimation && buttonUsesAnimation && !string.IsNullOrEmpty(switchAnimationName))
            buttonAnimation = GetComponent<ClipPlayer>();
        if (!deviceStringActionManager) deviceStringActionManager = GetComponent<deviceStringAction>();
    }

    public void setCurrentUser(SceneObject newPlayer) => currentPlayer = newPlayer;
    public void setCurrentPlayer(SceneObject newPlayer) => setCurrentUser(newPlayer);
    public void setButtonEnabledState(bool state) => buttonEnabled = state;

    public void turnSwitchOn()
    {
        // A press that is refused, for instance while the clip is playing, leaves the state
        // unchanged and isn't made up for later.
        if (!switchTurnedOn) activateDevice();
    }

    public void turnSwitchOff()
    {
        if (switchTurnedOn) activateDevice();
    }

    public void setDeviceStringActionState(bool state)
    {
        if (deviceStringActionManager) deviceStringActionManager.changeActionName(state);
    }

    public void activateDevice()
    {
        // With buttonUsesAnimation on, a press needs a ClipPlayer: without one isReady is false
        // and nothing happens.
        if (!buttonEnabled || buttonUsesAnimation && !isReady()) return;
        if (!useSingleSwitch) switchTurnedOn = !switchTurnedOn;
        if (buttonUsesAnimation) playAnimation();
        AudioPlayer.PlayOneShot(pressAudioElement, SceneObject, 1);
        if (!useSingleSwitch) setDeviceStringActionState(switchTurnedOn);

        // The user goes first, so that the receiver already knows him when the action arrives.
        if (sendCurrentUser && currentPlayer && objectToActive) objectToActive.SendMessage("setCurrentUser", currentPlayer);
        // Engine events and the named message exclude each other: objectToActive gets
        // activeFunctionName only when useEngineEvents is off.
        if (useEngineEvents) (useSingleSwitch ? objectToCallFunctions : switchTurnedOn ? turnOnEvent : turnOffEvent).Invoke();
        else if (objectToActive && sendThisButton) objectToActive.SendMessage(activeFunctionName, SceneObject);
        else if (objectToActive) objectToActive.SendMessage(activeFunctionName);
    }

    bool isReady() => buttonAnimation && !(notUsableWhileAnimationIsPlaying && buttonAnimation.IsPlaying(switchAnimationName));

    void playAnimation()
    {
        // Without such a clip nothing moves, but the press still counts.
        if (buttonAnimation[switchAnimationName] is not { } clip) return;
        if (useSingleSwitch)
        {
            clip.Speed = animationSpeed;
            buttonAnimation.Play(switchAnimationName);
            return;
        }
        // A resting clip starts from the end it has to leave: 0 when turning on, 1 when turning
        // off. One still playing keeps its time, so a lever turned back at 0.4 returns from 0.4
        // without a jump.
        if (!buttonAnimation.IsPlaying(switchAnimationName)) clip.NormalizedTime = switchTurnedOn ? 0 : 1;
        clip.Speed = switchTurnedOn ? 1 : -1;
        if (firstAnimationPlay) buttonAnimation.Play(switchAnimationName);
        else buttonAnimation.CrossFade(switchAnimationName);
        firstAnimationPlay = false;
    }
}
