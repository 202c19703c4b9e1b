namespace Engine;

/// <summary>
/// Who wants something to go slower or faster for a while. Each holds his pace until he lets go; who is switched off or destroyed holds
/// nothing. Of several the slowest counts, and only where nobody wants it slower may it be faster.
/// </summary>
public sealed class Pace
{
    readonly List<(object Who, float Value)> holders = [];

    public bool IsHeld => holders.Exists(static holder => Counts(holder.Who));

    /// <summary>Takes the place of what he held before. Off, he lets go.</summary>
    public void Hold(object who, float value, bool state = true)
    {
        LetGo(who);
        if (state) holders.Add((who, value));
    }

    /// <summary>Harmless for one who holds nothing.</summary>
    public void LetGo(object who) => holders.RemoveAll(holder => holder.Who == who || holder.Who is EngineObject { Destroyed: true });

    /// <summary>What comes of the pace that it has by itself.</summary>
    public float Of(float own)
    {
        var (slowest, fastest) = (own, own);
        foreach (var (who, wanted) in holders)
            if (Counts(who)) (slowest, fastest) = (MathF.Min(slowest, wanted), MathF.Max(fastest, wanted));
        return slowest < 1 ? slowest : fastest;
    }

    static bool Counts(object who) => who switch
    {
        Component part => part.IsActiveAndEnabled,
        SceneObject thing => !thing.Destroyed && thing.ActiveInHierarchy,
        _ => true,
    };
}
