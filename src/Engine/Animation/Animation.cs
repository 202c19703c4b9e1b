namespace Engine;

/// <summary>What the animators and clip players of a frame do, in one go.</summary>
public static class Animation
{
    static readonly List<Animator> animators = [];
    static readonly List<ClipPlayer> players = [];

    internal static void Add(Animator animator) => animators.Add(animator);
    internal static void Remove(Animator animator) => Forget(animators, animator);
    internal static void Add(ClipPlayer player) => players.Add(player);
    internal static void Remove(ClipPlayer player) => Forget(players, player);

    /// <summary>Before the solver of each physics step: animators that move with physics.</summary>
    internal static void AdvancePhysics()
    {
        for (var i = 0; i < animators.Count; i++)
            if (animators[i] is { UpdateMode: AnimatorUpdateMode.Physics } animator)
                Guard.Run(animator, static a => ((Animator)a).Step(Time.Delta));
    }

    internal static void Advance()
    {
        for (var i = 0; i < players.Count; i++)
            if (players[i] is { } player) Guard.Run(player, static p => ((ClipPlayer)p).Step(Time.Delta));
        for (var i = 0; i < animators.Count; i++)
            if (animators[i] is { } animator) Guard.Run(animator, static a => ((Animator)a).StepFrame());
        animators.RemoveAll(static a => a is null);
        players.RemoveAll(static p => p is null);
    }

    // A hook may switch animators off while the list is being walked.
    static void Forget<T>(List<T> list, T item) where T : class
    {
        var at = list.IndexOf(item);
        if (at >= 0) list[at] = null;
    }
}
