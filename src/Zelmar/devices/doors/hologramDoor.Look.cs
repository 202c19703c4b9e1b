/*
 * Writes the panel's texts and changes the colours and opacity of its graphics, at once or over
 * several frames. changeTransparency fades, setHologramColors blends towards the original or the
 * locked colours, and starting either stops its previous run. Starting a fade also stops a colour
 * change, and changingColors then tells the fade to restore the original colours of hologramParts
 * first.
 */
namespace Zelmar;

// Texts, colours and fading.
public partial class hologramDoor
{
    /// <summary>Opacity per second: a fade takes a quarter of a second, and leaves a shimmer.</summary>
    const float alphaSpeed = 3;

    public void setHologramText(string newState)
    {
        foreach (var text in hologramText) text.Content = newState;
    }

    public void setHologramTransparencyAtOnce(bool state)
    {
        // True hides. From -1, a small first step of a later fade is clamped to 0, so fading in
        // starts without delay.
        var alpha = state ? -1 : 1;
        foreach (var part in hologramParts.Concat<Graphic>(hologramText).Concat(otherHologramParts))
            part.Color = part.Color.WithAlpha(alpha);
    }

    public void stopChangeTransparency() => StopRoutine(changeTransparencyCoroutine);
    public void stopSetHologramColors() => StopRoutine(setHologramColorsCoroutine);

    public void startChangeTransparencyCoroutine(bool state)
    {
        stopChangeTransparency();
        // Both routines write the same colours. A colour change stopped here does not reach its
        // last line and leaves changingColors true.
        stopSetHologramColors();
        changeTransparencyCoroutine = StartRoutine(changeTransparency(state ? -alphaSpeed : alphaSpeed));
    }

    public void startSetHologramColorsCoroutine(bool useUnlockedColors)
    {
        stopSetHologramColors();
        setHologramColorsCoroutine = StartRoutine(setHologramColors(useUnlockedColors));
    }

    IEnumerator changeTransparency(float speed)
    {
        if (changingColors)
        {
            // a change of colour was cut short
            for (var i = 0; i < hologramParts.Length; i++) hologramParts[i].Color = originalRawImageColors[i];
            changingColors = false;
        }
        for (var progress = 0f; progress < 1;)
        {
            var step = Time.Delta * speed;
            // progress sets the duration, step the opacity. With fadeHologramSpeed at 4, the fade
            // lasts a quarter of a second and a part at 1 ends near 0.25.
            progress += Time.Delta * fadeHologramSpeed;
            // Original colours are matched by index, so they must be in the order of the parts;
            // their opacity is the upper limit.
            for (var i = 0; i < hologramParts.Length; i++) addAlpha(hologramParts[i], step, originalRawImageColors[i].A);
            foreach (var text in hologramText) addAlpha(text, step, most: 1);
            for (var i = 0; i < otherHologramParts.Length; i++) addAlpha(otherHologramParts[i], step, originalImageColors[i].A);
            yield return null;
        }
    }

    static void addAlpha(Graphic part, float step, float most) =>
        part.Color = part.Color.WithAlpha(Maths.Clamp(part.Color.A + step, 0, most));

    IEnumerator setHologramColors(bool useUnlockedColors)
    {
        changingColors = true;
        for (var progress = 0f; progress < 1;)
        {
            progress += Time.Delta * fadeHologramSpeed;
            blend(hologramParts, originalRawImageColors);
            if (!hologramOccupied) foreach (var text in hologramText) addAlpha(text, progress, most: 1);
            blend(otherHologramParts, originalImageColors);
            yield return null;

            void blend(Graphic[] parts, Color[] originals)
            {
                // Blends from the present colour, not the first one, so the steps compound: with
                // progress at 0.25, 0.5, 0.75 and 1, the remaining difference is 75, 37.5, about 9
                // and 0 percent.
                for (var i = 0; i < parts.Length; i++)
                    parts[i].Color = Color.Lerp(parts[i].Color, useUnlockedColors ? originals[i] : lockedColor, progress);
            }
        }
        changingColors = false;
    }
}
