namespace Game.Content;

/// <summary>Content names something that is not there. Left alone, that feature would be silently dead.</summary>
public sealed class WiringException(string message, Exception cause = null) : Exception(message, cause)
{
    public static WiringException Unknown(string kind, string name) => new($"there is no {kind} \"{name}\"");
}
