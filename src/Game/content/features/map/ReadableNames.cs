namespace Game.Content;

/// <summary>
/// The names of places are part of the map's picture. On the large map an icon steps aside for them, all but the mark that somebody has
/// set just there. On the small one it lets them shine through, the more so if nobody looks for it; only who has an errand stands out.
/// </summary>
sealed class ReadableNames : Component
{
    /// <summary>Metres: from a place's own icon down to its name, and the name's size.</summary>
    public const float Below = 20, LetterSize = 11;

    const float LetterWidth = 0.3f * LetterSize, HalfHeight = LetterSize * 0.55f, Pause = 0.1f, Faint = 0.22f, FaintGuide = 0.5f;

    public mapSystem Map;
    float nextLook;

    protected override void OnLateFrame()
    {
        if (Time.UnscaledNow < nextLook) return;
        nextLook = Time.UnscaledNow + Pause;
        foreach (var entry in Map.mapObjects)
            if (entry.mapObject && entry.mapIcon && entry.typeName != MapIcons.Place) ClearName(entry, StepOffName(entry));
    }

    void ClearName(mapSystem.mapObjectInfo entry, float step)
    {
        var stepsAside = Map.mapOpened && entry.typeName != MapIcons.Mark;
        entry.offset = Vector3.Forward * (stepsAside ? step : 0);
        if (entry.typeName != MapIcons.Errands && entry.mapIcon.GetComponent<RawImage>() is var icon && icon)
            icon.Color = icon.Color.WithAlpha(step == 0 || stepsAside ? 1 : entry.hideOffScreen ? Faint : FaintGuide);
    }

    /// <summary>How far north it would have to lie to cover no name, or south if that is nearer; 0 when it covers none.</summary>
    float StepOffName(mapSystem.mapObjectInfo entry)
    {
        var radius = entry.mapIcon.Size.Y / 2 * MetresPerUnit;
        foreach (var sign in Map.mapObjects)
        {
            if (sign.typeName != MapIcons.Place || !sign.mapObject) continue;
            var fromName = entry.mapObject.Transform.Position - sign.mapObject.Transform.Position + Vector3.Forward * Below;
            var clear = HalfHeight + radius;
            if (MathF.Abs(fromName.X) < Wording.Of(sign.name).Length * LetterWidth + radius && MathF.Abs(fromName.Z) < clear)
                return MathF.CopySign(clear, fromName.Z) - fromName.Z;
        }
        return 0;
    }

    /// <summary>Of the screen's, on the map as it is now.</summary>
    float MetresPerUnit => 2 * Map.mainMapCamera.OrthographicSize / MathF.Max(1, Map.mainMapUISystem.mapRender.Size.Y);
}
