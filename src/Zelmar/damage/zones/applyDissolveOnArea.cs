/*
 * Gives a target a dissolveObject with this area's settings and starts it. That component is also
 * the mark that the target has been dealt with: when applyEffect meets it again, it adds no second
 * one.
 */
namespace Zelmar;

/// <summary>What comes in burns away.</summary>
public class applyDissolveOnArea : applyEffectOnArea
{
    public Shader shaderToApply;
    public Texture dissolveTexture;
    public Color dissolveColor;
    public float dissolveColorAlpha;
    public float timeToDestroyObject;
    public float dissolveSpeed = 0.2f;

    public override void applyEffect(SceneObject objectToAffect)
    {
        if (objectToAffect.GetComponent<dissolveObject>())
        {
            // Taken off the list, so that repeated passes don't come back to a target that already
            // has the component.
            removeDetectedObject(objectToAffect);
            return;
        }
        var dissolve = objectToAffect.AddComponent<dissolveObject>();
        dissolve.shaderToApply = shaderToApply;
        dissolve.dissolveTexture = dissolveTexture;
        dissolve.dissolveColor = dissolveColor;
        dissolve.dissolveColorAlpha = dissolveColorAlpha;
        dissolve.timeToDestroyObject = timeToDestroyObject;
        dissolve.dissolveSpeed = dissolveSpeed;
        dissolve.activateDissolve(objectToAffect);
    }
}
