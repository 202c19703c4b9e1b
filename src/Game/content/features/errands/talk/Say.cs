namespace Game.Content;

/// <summary>One line of a <see cref="Conversation"/>. Lines lead to the next one, unless they say otherwise.</summary>
public sealed record Say(string Text)
{
    /// <summary>By which others lead here.</summary>
    public string Id;
    /// <summary>One of the <see cref="TalkMoves"/>.</summary>
    public string Gesture = TalkMoves.Explain;
    public Answer[] Answers = [];

    /// <summary>The line after this one, if it is not the next; of several, one by chance.</summary>
    public string[] Then = [];
    /// <summary>It is said once. Whoever is led here again comes to this line instead.</summary>
    public string Once;
    public bool Ends;

    /// <summary>What is left of it: jumps to other conversations, and events.</summary>
    public Action<dialogInfo> Does;
}

/// <summary>Something the hero can answer.</summary>
/// <param name="To">The line that it leads to.</param>
public sealed record Answer(string Text, string To)
{
    /// <summary>
    /// Where it leads if somebody says no, who is asked by <see cref="dialogLineInfo.eventToSendPlayerToCondition"/>.
    /// </summary>
    public string Otherwise;
    public bool Once;
    public Action<dialogLineInfo> Does;
}
