/*
 * Builds a stack of short texts, some with an icon, from two templates and removes them after a
 * time. Both recieveInfo overloads lead to addLine, which works out the height from the last entry
 * of textList, makes the copies and restarts the shared timer. OnPhysicsStep takes away the oldest
 * line when the timer runs out, and removeOldest moves the others down. Each line's verticalOffset
 * and its position on screen must change together, since the next line is placed from the stored
 * offset.
 */
namespace Zelmar;

/// <summary>Tells the player what was just picked up. New lines come on top; the lowest leaves, one at a time.</summary>
public class pickUpsScreenInfo : Component
{
    public bool pickUpScreenInfoEnabled;
    public bool usedByAI;
    public float durationTimerPerText;
    /// <summary>The oldest makes room for a new one. 0 for no limit.</summary>
    public int mostLines;

    /// <summary>The height of a line.</summary>
    public float verticalDistance;
    public float horizontalOffset;
    /// <summary>Long texts get wider, and every text is shifted by half its width times the multiplier.</summary>
    public bool adjustTextSizeDelta = true;
    public float textSizeDeltaOffsetMultiplier = -1;

    public bool useIconsEnabled;
    public float iconHeight;
    /// <summary>The height of a line with an icon.</summary>
    public float verticalIconOffset;
    public float horizontalIconOffset;

    public SceneObject originalText;
    public SceneObject originalIcon;
    public Transform pickupsInfoParent;
    public playerController mainPlayerController;
    public string textToAddFromEditor = "";

    /// <summary>The oldest first.</summary>
    public List<pickupScreenInfo> textList = new();

    const int lettersThatFit = 12, widthOfLetter = 20;

    /// <summary>
    /// When a line last came or went. One timer serves the whole stack, so a new line also prolongs
    /// the older ones.
    /// </summary>
    float lastTexTime;

    public class pickupScreenInfo
    {
        public RectTransform pickupText;
        public bool hasIcon;
        public RectTransform pickupIcon;
        /// <summary>
        /// Height above the template's position; the oldest line is at 0.
        /// </summary>
        public float verticalOffset;
        public float infoHeight;
    }

    /// <summary>
    /// Switching it off also stops the removal, so lines already shown stay until it is on again.
    /// </summary>
    public void setPickUpScreenInfoEnabled(bool state) => pickUpScreenInfoEnabled = state;
    public void setPickUpScreenInfoEnabledFromEditor(bool state) => pickUpScreenInfoEnabled = state;
    public void setUsedByAIState(bool state) => usedByAI = state;
    public void addTextFromEditor() => recieveInfo(textToAddFromEditor);
    /// <summary>
    /// With no texture given, the icon keeps the one of its template.
    /// </summary>
    public void addTextAndIconFromEditor() => recieveInfo(textToAddFromEditor, null);

    public void recieveInfo(string info) => addLine(info, hasIcon: false, null);
    /// <summary>
    /// With icons disabled this makes a plain text line and ignores the texture.
    /// </summary>
    public void recieveInfo(string info, Texture icon) => addLine(info, useIconsEnabled, icon);

    void addLine(string info, bool hasIcon, Texture icon)
    {
        // Messages that arrive while the menu is open are dropped, not queued.
        if (usedByAI || !pickUpScreenInfoEnabled || mainPlayerController && mainPlayerController.playerMenuActive) return;
        // Decides the distance to a following text line; a following icon line uses its own height
        // instead. With 30 for text and 50 for icons, text, text, icon, text stand at 0, 30, 80
        // and 130.
        var line = new pickupScreenInfo { hasIcon = hasIcon, infoHeight = hasIcon ? verticalIconOffset : verticalDistance };
        if (textList.Count > 0)
            line.verticalOffset = textList[^1].verticalOffset + (hasIcon ? verticalIconOffset : textList[^1].infoHeight);

        // With an icon, the text moves left by the icon's size and offset to make room.
        var text = line.pickupText = copyOf(originalText, horizontalOffset - (hasIcon ? iconHeight + horizontalIconOffset : 0), line);
        text.GetComponentInChildren<Text>().Content = info;
        if (adjustTextSizeDelta)
        {
            // Letters beyond 12 add 20 each: 15 letters widen the text by 60, and 12 or fewer by
            // nothing.
            text.SizeDelta += new Vector2(Math.Max(0, info.Length - lettersThatFit) * widthOfLetter, 0);
            // Must follow the widening, because it uses the new width. At the default -1 a text
            // 260 wide moves 130 to the left.
            text.AnchoredPosition += new Vector2(textSizeDeltaOffsetMultiplier * text.Size.X / 2, 0);
        }
        if (hasIcon) line.pickupIcon = copyOf(originalIcon, horizontalIconOffset, line);
        if (hasIcon && icon) line.pickupIcon.GetComponentInChildren<RawImage>().Texture = icon;

        textList.Add(line);
        lastTexTime = Time.Now;
        // Checked after adding, and one removal suffices because one line came.
        if (mostLines > 0 && textList.Count > mostLines) removeOldest();
    }

    /// <summary>
    /// The template must be a screen element with a RectTransform, or the casts fail.
    /// </summary>
    RectTransform copyOf(SceneObject template, float toTheRight, pickupScreenInfo line)
    {
        var copy = (RectTransform)hudParts.copyUnder(template, pickupsInfoParent).Transform;
        copy.SceneObject.SetActive(true);
        copy.AnchoredPosition = ((RectTransform)template.Transform).AnchoredPosition + new Vector2(toTheRight, line.verticalOffset);
        return copy;
    }

    protected override void OnPhysicsStep()
    {
        // With 3 seconds and lines at 0 and 2, the first leaves just after 5 and the second about
        // 3 seconds later.
        if (!pickUpScreenInfoEnabled || textList.Count == 0 || Time.Now <= lastTexTime + durationTimerPerText) return;
        removeOldest();
        lastTexTime = Time.Now;
    }

    /// <summary>
    /// Needs at least one line in the list; both callers make sure of that.
    /// </summary>
    void removeOldest()
    {
        var oldest = textList[0];
        textList.RemoveAt(0);
        SceneObject.Destroy(oldest.pickupText.SceneObject);
        if (oldest.hasIcon) SceneObject.Destroy(oldest.pickupIcon.SceneObject);

        // The offset of the new lowest line is exactly the gap left below it. Offsets 0, 30 and 80
        // become 0 and 50.
        var heightToRemove = textList.Count > 0 ? textList[0].verticalOffset : 0;
        foreach (var line in textList)
        {
            line.verticalOffset -= heightToRemove;
            line.pickupText.AnchoredPosition -= new Vector2(0, heightToRemove);
            if (line.hasIcon) line.pickupIcon.AnchoredPosition -= new Vector2(0, heightToRemove);
        }
    }
}
