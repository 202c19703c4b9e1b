namespace Game.Content;

/// <summary>One punch or kick: how it looks, and the moments of its clip, in seconds.</summary>
/// <param name="WoundUp">The limb is drawn back furthest.</param>
/// <param name="Over">The body is back in its guard.</param>
/// <param name="Strength">Times the fighter's plain damage.</param>
/// <param name="Gap">Metres between the two capsules from which it lands on the body.</param>
public sealed record Blow(string Name, Func<KeyPoses> Poses, closeCombatSystem.colliderPlace Limb, float WoundUp, float Contact, float Over,
    float Strength, float Gap)
{
    /// <summary>What an AI takes from its first move to the contact: time enough to see it coming, and answer.</summary>
    public const float AnnouncedContact = 0.55f;
    /// <summary>The guard stays up that long after a blow, for who doesn't move on.</summary>
    public const float Lingering = 0.25f;

    public bool InTheAir { get; init; }
    public bool KnocksDown { get; init; }
    /// <summary>Struck with a weapon, so its clip has nothing to tell the fists.</summary>
    public bool Armed { get; init; }
    /// <summary>Seconds added to the wind-up.</summary>
    float Held { get; init; }

    /// <summary>The same blow as an AI throws it: drawn back slowly and held there, then as fast as ever.</summary>
    public Blow Announced()
    {
        var held = AnnouncedContact - Contact;
        return this with
        {
            Name = "Announced " + Name,
            Held = held,
            WoundUp = WoundUp + held,
            Contact = AnnouncedContact,
            Over = Over + held,
            // an AI has come close long before this blow lands, so the step that belongs to the blow needs room, too
            Gap = Gap + 0.1f,
        };
    }

    public AnimationClip Record(string name)
    {
        var poses = Poses().Key(Over - Held + Lingering);
        var seconds = Over + Lingering;
        var clip = Recorder.Record(name, seconds, false, share => poses.At(PoseTime(share * seconds)));
        if (Armed) return clip;
        clip.Event(0, nameof(closeCombatSystem.setAttackStartState), Name);
        // a little early: the combo's own timer runs out at the very end
        clip.Event(Over - 0.06f, nameof(closeCombatSystem.setAttackEndState), Name);
        return clip;
    }

    float PoseTime(float time) =>
        Held == 0 || time >= WoundUp ? time - Held : (WoundUp - Held) * (1 - MathF.Pow(1 - time / WoundUp, 2.5f));
}
