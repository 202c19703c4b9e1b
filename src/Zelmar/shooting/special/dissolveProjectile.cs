/*
 * Fades out what it hits by adding a dissolveObject component to the target, handing over its own
 * settings and starting the effect. From then on OnFrame only watches the fade value and removes
 * the projectile when it is far enough along; until a target is found, the base class handles the
 * frame.
 */
namespace Zelmar;

/// <summary>Burns away the character, vehicle or loose thing that it hits.</summary>
public class dissolveProjectile : specialProjectile
{
    public LayerMask layer;
    public Shader shaderToApply;
    public Texture dissolveTexture;
    public Color dissolveColor;
    public float dissolveColorAlpha;
    public float timeToDestroyObject = 0.9f;
    public float dissolveSpeed = 1;
    /// <summary>What its shader calls them. The effect has its own copies of these names.</summary>
    public string dissolveShaderFieldName = "_Amount";
    public string dissolveShaderTextureFieldName = "_DissolveTexture";
    public string dissolveShaderColorFieldName = "_DissolveColor";
    public string dissolveShaderAlphaColorFieldName = "_DissolveColorAlpha";

    public bool objectToDissolveFound;
    public SceneObject objectToDissolve;
    public float currentFadeValue = 1;
    dissolveObject currentDissolveObject;

    public void dissolveObject(SceneObject thing) => checkObjectDetected(thing.GetComponent<Collider>());
    public void destroyObject() => destroyProjectile();

    public void checkObjectDetected(Collider col)
    {
        if (!spendOn(col)) return;
        setKinematicState(true);
        var target = applyDamage.getCharacterOrVehicle(objectToDamage);
        // A loose thing counts only if the collider has a Body of its own, so plain scenery gives
        // no target and just ends the projectile.
        if (!target && col.GetComponent<Body>()) target = objectToDamage;
        // The layer is tested on the object that was hit, not on the character or vehicle it
        // belongs to. A target already dissolving is refused, so it never gets a second effect
        // from here.
        if (!target || !layer.Has(objectToDamage.Layer) || target.GetComponent<dissolveObject>())
        {
            destroyProjectile();
            return;
        }

        var effect = currentDissolveObject = target.AddComponent<dissolveObject>();
        effect.shaderToApply = shaderToApply;
        effect.dissolveTexture = dissolveTexture;
        effect.dissolveColor = dissolveColor;
        effect.dissolveColorAlpha = dissolveColorAlpha;
        effect.timeToDestroyObject = timeToDestroyObject;
        effect.dissolveSpeed = dissolveSpeed;
        // a limp body no longer hangs below its character
        if (target.GetComponent<ragdollActivator>() is var ragdoll && ragdoll && ragdoll.isRagdollActive())
        {
            effect.useGameObjectList = true;
            effect.gameObjectList = [ragdoll.characterBody];
        }
        // Comes after all settings are copied, so that the effect starts with these values and not
        // its defaults.
        effect.activateDissolve(objectToDissolve = target);
        objectToDissolveFound = true;
        checkProjectilesParent();
    }

    protected override void OnFrame()
    {
        if (!objectToDissolveFound)
        {
            base.OnFrame(); // a miss must end too
            return;
        }
        // If the effect is gone, perhaps along with its target, the fade counts as complete and
        // the projectile ends too.
        currentFadeValue = currentDissolveObject ? currentDissolveObject.currentFadeValue : 1;
        // timeToDestroyObject is compared with the fade value here: at 0.9, a fade of 0.5 goes on
        // and 0.95 ends it. A setting above 1 still ends at 1.
        if (currentFadeValue >= 1 || currentFadeValue > timeToDestroyObject) destroyObject();
    }

    public override void resetProjectile()
    {
        base.resetProjectile();
        // Left true with no effect, OnFrame would read a fade of 1 and end the next flight in its
        // first frame.
        objectToDissolveFound = false;
        objectToDissolve = null;
        currentDissolveObject = null;
        currentFadeValue = 1;
    }
}
