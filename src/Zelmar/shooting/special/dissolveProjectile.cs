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

    public bool objectToDissolveFound;
    dissolveObject currentDissolveObject;

    public void dissolveObject(SceneObject thing) => checkObjectDetected(thing.GetComponent<Collider>());
    public void destroyObject() => destroyProjectile();

    public void checkObjectDetected(Collider col)
    {
        if (!spendOn(col)) return;
        setKinematicState(true);
        var target = applyDamage.getCharacterOrVehicle(objectToDamage);
        if (!target && col.GetComponent<Body>()) target = objectToDamage;
        if (!target || !layer.Has(objectToDamage.Layer) || target.GetComponent<dissolveObject>())
        {
            destroyProjectile();
            return;
        }

        var effect = currentDissolveObject = target.AddComponent<dissolveObject>();
        (effect.shaderToApply, effect.dissolveTexture) = (shaderToApply, dissolveTexture);
        (effect.dissolveColor, effect.dissolveColorAlpha) = (dissolveColor, dissolveColorAlpha);
        (effect.timeToDestroyObject, effect.dissolveSpeed) = (timeToDestroyObject, dissolveSpeed);
        effect.activateDissolve(target);
        objectToDissolveFound = true;
        checkProjectilesParent();
    }

    protected override void OnFrame()
    {
        if (!objectToDissolveFound) base.OnFrame();
        else if (!currentDissolveObject || currentDissolveObject.currentFadeValue >= MathF.Min(1, timeToDestroyObject)) destroyObject();
    }

    public override void resetProjectile()
    {
        base.resetProjectile();
        (objectToDissolveFound, currentDissolveObject) = (false, null);
    }
}
