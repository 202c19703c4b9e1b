/*
 * Runs a slow-down from the first hit to its own removal. startSlowObject fills the fields,
 * broadcasts the reduced speed and collects the materials to tint. OnFrame then counts timer
 * through a slowed phase and a shorter return phase, told apart by changeToSlow, until end
 * restores colours and speed. A new start in either phase goes back to the beginning of the slowed
 * one.
 */
namespace Zelmar;

/// <summary>One running slow-down: tints the object, tells it its speed, and goes when the time is up.</summary>
public class slowObjectsColor : Component
{
    /// <summary>A speed factor below this is a freeze.</summary>
    public const float frozenBelow = 0.09f;
    /// <summary>
    /// With slowDownDuration 6 the slowed phase lasts 4.8 seconds and the return 1.2. Only the
    /// colour returns in the second phase: the normal speed isn't broadcast before end.
    /// </summary>
    const float slowedShare = 0.8f;

    public string setNormalVelocityString = "setNormalVelocity";
    public string setReducedVelocityString = "setReducedVelocity";
    public string setCanMoveAIStateString = "setCanMoveAIState";
    public string setOverrideAnimationSpeedActiveStateString = "setOverrideAnimationSpeedActiveState";

    public Color slowColor;
    public float slowValue;
    public float slowDownDuration;
    public bool changeToSlow = true;
    public bool useSlowObjectColor;

    readonly List<(Material material, Color originalColor)> tintedParts = [];
    slowObject slowObjectManager;
    SceneObject objectToCallFunction;
    bool renderPartsStored, frozen;
    float timer;

    public bool changeToNormal => !changeToSlow;

    public void startSlowObject(bool useSlowObjectColorValue, Color newSlowColor, float newSlowValue, float newSlowDownDuration,
        slowObject newSlowObjectComponent)
    {
        useSlowObjectColor = useSlowObjectColorValue;
        slowColor = newSlowColor;
        slowDownDuration = newSlowDownDuration;
        timer = 0;
        changeToSlow = true;
        slowObjectManager = newSlowObjectComponent;
        objectToCallFunction = slowObjectManager.getObjectToCallFunction();
        slowValue = slowObjectManager.useCustomSlowSpeed ? slowObjectManager.customSlowSpeed : newSlowValue;
        // Fires at each hit, also while already slowed, whereas the regular event comes once, in
        // end.
        slowObjectManager.checkEventOnReducedSpeed();

        objectToCallFunction.BroadcastMessage(setReducedVelocityString, slowValue);
        // A factor of 0.05 freezes, 0.2 doesn't. A milder hit leaves frozen as it was, so end
        // still knows that there is a freeze to lift.
        if (slowValue < frozenBelow) setFrozen(true);
        // Stored once only: at a second hit the materials are already tinted, and the tint would
        // be taken for the original colour.
        if (useSlowObjectColor && !renderPartsStored) storeRenderParts();
    }

    protected override void OnFrame()
    {
        timer += Time.Delta;
        if (useSlowObjectColor)
            foreach (var (material, originalColor) in tintedParts)
                material.Color = Color.Lerp(material.Color, changeToSlow ? slowColor : originalColor, timer);

        if (changeToSlow && timer >= slowedShare * slowDownDuration)
        {
            timer = 0;
            changeToSlow = false;
        }
        else if (changeToNormal && timer >= (1 - slowedShare) * slowDownDuration) end();
    }

    void storeRenderParts()
    {
        renderPartsStored = true;
        foreach (var part in GetComponentsInChildren<Renderer>())
        {
            if (slowObjectManager.useMeshesToIgnore && slowObjectManager.checkChildsObjectsToIgnore(part.Transform)) continue;
            foreach (var material in part.Materials)
                if (material && material.HasProperty("_Color")) tintedParts.Add((material, material.Color));
        }
    }

    void setFrozen(bool state)
    {
        frozen = state;
        objectToCallFunction.BroadcastMessage(setCanMoveAIStateString, !state);
        objectToCallFunction.BroadcastMessage(setOverrideAnimationSpeedActiveStateString, state);
    }

    void end()
    {
        // A short return can end before the lerp arrives: with 2 seconds in all, timer gets only
        // to about 0.4. So the exact colours are put back here.
        foreach (var (material, originalColor) in tintedParts) material.Color = originalColor;
        if (objectToCallFunction)
        {
            objectToCallFunction.BroadcastMessage(setNormalVelocityString);
            // also when a milder slow-down has followed the freeze
            if (frozen) setFrozen(false);
        }
        if (slowObjectManager) slowObjectManager.checkEventOnRegularSpeed();
        // at once, or a hit later in this frame would restart a driver that is about to go
        SceneObject.DestroyNow(this);
    }
}
