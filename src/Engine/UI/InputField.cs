/*
 * Holds one line of text, edits it and draws it with a caret. Submit starts typing and selects the
 * field; Type applies input through the Text setter, which raises OnChange. End stops typing and
 * raises OnEnd, while disabling stops it without that event.
 */
namespace Engine;

/// <summary>A line to type in. Return or a click elsewhere ends it.</summary>
public sealed class InputField : Control
{
    public EventList<string> OnChange = new();
    public EventList<string> OnEnd = new();
    [SceneData] string text = "";
    public string Hint = "";
    public int MostLetters = 200;
    public bool IsTyping { get; private set; }

    public string Text
    {
        get => text;
        // Null becomes empty and overlong text is cut before the comparison, so typing into a full
        // field raises no OnChange.
        set
        {
            value ??= "";
            if (value.Length > MostLetters) value = value[..MostLetters];
            if (text == value) return;
            text = value;
            OnChange.Invoke(value);
        }
    }

    public override void Submit()
    {
        IsTyping = true;
        UISystem.Selected = SceneObject;
    }

    internal void Type(string letters, bool backspace, bool done)
    {
        // A surrogate pair at the end goes as one: "a" and an emoji, length 3, becomes "a".
        if (backspace && text.Length > 0) Text = text[..^(text.Length > 1 && char.IsSurrogate(text[^1]) ? 2 : 1)];
        if (letters.Length > 0) Text += letters;
        if (done) End();
    }

    internal void End()
    {
        if (!IsTyping) return;
        IsTyping = false;
        OnEnd.Invoke(text);
    }

    protected internal override void OnDisable()
    {
        IsTyping = false;
        base.OnDisable();
    }

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        opacity = Opacity(opacity);
        DrawPlate(list, place, Min, Max, Theme.SurfacePressed, opacity);
        var empty = text.Length == 0 && !IsTyping;
        var shown = (empty ? Wording.Of(Hint) : text).AsSpan();
        // Characters drop off the front until the rest fits, which keeps the end of the text and
        // the caret in view.
        var room = RectTransform.Size.X - Theme.Gap * 2;
        while (shown.Length > 0 && Engine.Text.WidthOf(shown, Theme.Body) > room) shown = shown[1..];
        var at = new Vector2(Min.X + Theme.Gap, (Min.Y + Max.Y) / 2);
        Engine.Text.DrawLine(list, place, shown, at, Theme.Body, (empty ? Theme.QuietInk : Theme.Ink).WithAlpha(opacity));
        // Blinks: drawn for the first 0.6 of each second.
        if (!IsTyping || Time.UnscaledNow % 1 > 0.6f) return;
        var caret = at.X + Engine.Text.WidthOf(shown, Theme.Body) + 2;
        list.Box(place, new(caret, at.Y - Theme.Body * 0.55f), new(caret + 2, at.Y + Theme.Body * 0.55f), Theme.Accent);
    }
}
