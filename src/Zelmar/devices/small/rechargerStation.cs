/*
 * Refills a player's health and energy over time after a press of its button. Entry stores the
 * player and his components, and OnFrame switches the button's collider on once he lacks
 * something. healPlayer starts the filling, heal adds a share each frame, and stopHealing ends it
 * when both are full or he leaves. The clip plays forward at the start and backward after the end.
 */
namespace Zelmar;

/// <summary>Fills up health and energy of the player who stands in it. Its button works only for one who needs it.</summary>
public class rechargerStation : Component
{
    /// <summary>Of both, each second.</summary>
    public float healSpeed;
    public string animationName = "";
    public AudioClip sound;
    public AudioElement soundAudioElement = new();
    public SceneObject button;

    public SceneObject player;
    /// <summary>
    /// fullyHealed means that a filling has ended, even if by leaving early. It blocks healPlayer
    /// until OnFrame finds a need again.
    /// </summary>
    public bool healing, fullyHealed, inside;

    health currentHealth;
    otherPowers powerManager;
    ClipPlayer mainAnimation;
    AudioSource mainAudioSource;
    Collider buttonCollider;
    bool playingAnimationForward;

    protected override void OnStart()
    {
        mainAudioSource = GetComponent<AudioSource>();
        soundAudioElement.takeOver(sound, mainAudioSource);
        mainAnimation = GetComponent<ClipPlayer>();
        if (button) buttonCollider = button.GetComponent<Collider>();
        // Off until OnFrame finds someone inside who needs it.
        if (buttonCollider) buttonCollider.Enabled = false;
    }

    /// <summary>
    /// Whoever lacks the component counts as having no need, here and for energy.
    /// </summary>
    bool needsHealth => currentHealth && applyDamage.getCurrentHealthAmount(player) < applyDamage.getMaxHealthAmount(player);
    bool needsEnergy => powerManager && powerManager.getCurrentEnergyAmount() < powerManager.getMaxEnergyAmount();

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.Tag != "Player") return;
        player = other.SceneObject;
        powerManager = player.GetComponent<otherPowers>();
        currentHealth = player.GetComponent<health>();
        inside = true;
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.SceneObject != player) return;
        inside = false;
        if (healing) stopHealing();
    }

    /// <summary>Bound to the button.</summary>
    public void healPlayer()
    {
        if (!inside || fullyHealed) return;
        healing = playingAnimationForward = true;
        playClip(1);
        AudioPlayer.Play(soundAudioElement, SceneObject);
        // Loops while filling; stopHealing only ends the loop and doesn't cut the sound off.
        if (mainAudioSource) mainAudioSource.Loop = true;
        if (buttonCollider) buttonCollider.Enabled = false;
    }

    void stopHealing()
    {
        healing = false;
        fullyHealed = true;
        if (mainAudioSource) mainAudioSource.Loop = false;
    }

    void playClip(float speed)
    {
        if (!mainAnimation || mainAnimation[animationName] is not { } clip) return;
        clip.Speed = speed;
        // Played backward, the clip has to begin at its end.
        clip.Time = speed < 0 ? clip.Length : 0;
        mainAnimation.Play(animationName);
    }

    protected override void OnFrame()
    {
        // A player destroyed inside may cause no exit, so this is checked each frame.
        if (inside && !player) inside = false;
        if (healing) heal();
        else if (inside && buttonCollider && !buttonCollider.Enabled && (needsHealth || needsEnergy))
        {
            fullyHealed = false;
            buttonCollider.Enabled = true;
        }

        // Waits for the forward clip to finish, even when the filling was shorter. Clearing the
        // flag makes the way back play once.
        if (!mainAnimation || !playingAnimationForward || !fullyHealed || mainAnimation.IsPlaying(animationName)) return;
        playingAnimationForward = false;
        playClip(-1);
    }

    void heal()
    {
        // Both needs are read before anything is added, so the filling ends in the frame after the
        // last share. A healSpeed of 10 and a frame of 0.02 seconds give 0.2 to each that is
        // lacking.
        var (health, energy) = (needsHealth, needsEnergy);
        if (health) currentHealth.getHealth(healSpeed * Time.Delta);
        if (energy) powerManager.getEnergy(healSpeed * Time.Delta);
        if (!health && !energy) stopHealing();
    }
}
