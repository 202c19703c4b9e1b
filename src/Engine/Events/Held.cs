namespace Engine;

/// <summary>
/// What several may want otherwise for a while. Each holds what he wants until he lets go; who is switched off or destroyed holds
/// nothing. Of several the last counts.
/// </summary>
public class Held<T>
{
    private protected readonly List<(object Who, T Value)> Holders = [];

    public bool IsHeld => Holders.Exists(static holder => Counts(holder.Who));

    /// <summary>Takes the place of what he held before. Off, he lets go.</summary>
    public void Hold(object who, T value, bool state = true)
    {
        LetGo(who);
        if (state) Holders.Add((who, value));
    }

    /// <summary>Harmless for one who holds nothing.</summary>
    public void LetGo(object who) => Holders.RemoveAll(holder => holder.Who == who || holder.Who is EngineObject { Destroyed: true });

    /// <summary>What is so now, where it would be this if nobody held it.</summary>
    public virtual T Of(T own)
    {
        for (var i = Holders.Count - 1; i >= 0; i--)
            if (Counts(Holders[i].Who)) return Holders[i].Value;
        return own;
    }

    private protected static bool Counts(object who) => who switch
    {
        Component part => part.IsActiveAndEnabled,
        SceneObject thing => !thing.Destroyed && thing.ActiveInHierarchy,
        _ => true,
    };
}

/// <summary>
/// How fast something goes. The slowest holder counts, and never makes it faster than it is by itself; who wants it faster has his
/// way where nobody slows it.
/// </summary>
public sealed class Pace : Held<float>
{
    public override float Of(float own)
    {
        var (slowest, fastest) = (1f, 0f);
        foreach (var (who, wanted) in Holders)
            if (Counts(who)) (slowest, fastest) = (MathF.Min(slowest, wanted), MathF.Max(fastest, wanted));
        return slowest < 1 ? MathF.Min(slowest, own) : fastest >= 1 ? fastest : own;
    }
}
