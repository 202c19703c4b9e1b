namespace Zelmar;

/// <summary>A flying blade: it cuts what can be cut along its plane, and hurts and pushes the rest.</summary>
public class plasmaCutterProjectile : specialProjectile
{
    public Material defaultSliceMaterial;
    public float forceToApplyToCutPart;
    public ForceMode forceMode;
    public bool activateRigidbodiesOnNewObjects = true;
    public bool addRigidbodyToBothSlicedObjects;
    public float minDelayToSliceSameObject = 0.01f;
    public bool updateLastObjectSpeed;

    /// <summary>It flies on after a cut.</summary>
    public bool cutMultipleTimesActive;
    public bool useCutLimit;
    public int cutLimit;

    public bool shatterObjectActive;
    public int shatterAmount;
    public bool applyForceOnShatter;
    public bool addSliceComponentToPieces = true;

    // ---- for what is not cut
    public bool activateDamageOnSlice;
    public float damageAmountToApplyOnSlice;
    public bool ignoreShieldOnDamage = true;
    public bool canActivateReactionSystemTemporally;
    public int damageReactionID = -1, damageTypeID = -1;
    public bool applyForcesOnObjectsDetected;
    public float addForceMultiplier;
    public bool applyImpactForceToVehicles;
    public float impactForceToVehiclesMultiplier;
    public bool checkObjectLayerAndTagToApplyForces;
    public LayerMask targetToApplyForceLayer;
    public List<string> tagetToApplyForceTagList = new();

    // ---- the plane
    public Transform cutPositionTransform, cutDirectionTransform;
    public Transform planeDefiner1, planeDefiner2, planeDefiner3;
    public Vector3 cutOverlapBoxSize = new(5, 0.1f, 5);

    readonly List<SceneObject> objectsDetected = new();
    int currentNumberOfCuts;

    public Vector3 positionInWorldSpace => (planeDefiner1.Position + planeDefiner2.Position + planeDefiner3.Position) / 3;
    public Vector3 normalInWorldSpace =>
        Vector3.Cross(planeDefiner2.Position - planeDefiner1.Position, planeDefiner3.Position - planeDefiner1.Position);

    public override void setProjectileSpecialActionActiveState(bool state) => setShatterObjectActiveState(state);
    public void setShatterObjectActiveState(bool state) => shatterObjectActive = state;

    public void checkObjectDetected(Collider col)
    {
        if (!canActivateEffect(col)) return;
        playImpactSound();
        processObject(objectToDamage = col.SceneObject, col, cutPositionTransform.Position);
        if (cutMultipleTimesActive && currentNumberOfCuts < cutLimit) return;

        projectileUsed = projectilePaused = true;
        setKinematicState(true);
        destroyProjectile();
    }

    public void processObject(SceneObject thing, Collider collider, Vector3 cutPosition)
    {
        if (cutMultipleTimesActive && objectsDetected.Contains(thing)) return;
        var surface = thing.GetComponent<surfaceToSlice>();
        if (!surface) surface = sliceSystemUtils.getSurfaceToSlice(thing);

        var resists = surface && !surface.cutSurfaceEnabled;
        if (surface && !resists && surface.sliceCanBeActivated(minDelayToSliceSameObject))
        {
            sliceCurrentObject(surface, collider, cutPosition);
            return;
        }
        if (resists && surface.ignoreRegularDamageIfCutSurfaceNotEnabled) return;

        if (activateDamageOnSlice)
            applyDamage.checkCanBeDamaged(SceneObject, thing, damageAmountToApplyOnSlice, -cutPositionTransform.Forward,
                applyDamage.checkIfDead(thing) ? thing.Transform.Position : cutPosition, shot.owner, damageConstant: true,
                searchClosestWeakSpot: true, ignoreShieldOnDamage, ignoreDamageInScreen: false, damageCanBeBlocked: true,
                canActivateReactionSystemTemporally, damageReactionID, damageTypeID);
        if (!resists && applyForcesOnObjectsDetected) checkForceToApplyOnObject(thing);
    }

    public void checkForceToApplyOnObject(SceneObject thing)
    {
        var listed = targetToApplyForceLayer.Has(thing.Layer) && tagetToApplyForceTagList.Contains(thing.Tag);
        var body = listed || !checkObjectLayerAndTagToApplyForces ? bodyToPush(thing, applyImpactForceToVehicles) : null;
        if (!body) return;
        var share = applyImpactForceToVehicles && applyDamage.isVehicle(thing) ? impactForceToVehiclesMultiplier : 1;
        body.AddForce(cutDirectionTransform.Forward * addForceMultiplier * share * body.Mass, forceMode);
    }

    public void sliceCurrentObject(surfaceToSlice surface, Collider collider, Vector3 cutPosition)
    {
        if (useCutLimit) currentNumberOfCuts++;
        var material = surface.crossSectionMaterial ? surface.crossSectionMaterial : defaultSliceMaterial;

        if (sliceSystemUtils.livingOwnerOf(surface) is var character && character)
        {
            processCharacter(character);
        }
        else if (surface.objectIsCharacter)
        {
            sliceSystemUtils.cutLimb(surface, collider, normalInWorldSpace, positionInWorldSpace, cutPosition, updateLastObjectSpeed);
            surface.checkTimeBulletOnCut();
        }
        else if (shatterObjectActive)
        {
            shatterObject(surface.SceneObject, material);
        }
        else
        {
            cutInTwo(surface, material);
        }
    }

    void cutInTwo(surfaceToSlice surface, Material material)
    {
        var whole = surface.SceneObject;
        sliceSystemUtils.sliceObject(Transform.Position, whole, cutDirectionTransform.Up, material, out var cut, out var one, out var two);
        if (!cut) return;
        surface.checkEventOnCut();
        surface.checkTimeBulletOnCut();

        var bothFall = whole.GetComponent<Body>() || activateRigidbodiesOnNewObjects || addRigidbodyToBothSlicedObjects;
        var force = surface.useCustomForceAmount ? surface.customForceAmount : forceToApplyToCutPart;
        foreach (var piece in (ReadOnlySpan<SceneObject>)[one, two])
        {
            surface.copySurfaceInfo(piece.GetOrAddComponent<surfaceToSlice>());
            if (bothFall || piece.GetComponent<Body>()) fling(piece, force, Transform.Position);
            if (surface.setNewLayerOnCut) piece.Layer = Layers.Find(surface.newLayerOnCut);
            if (surface.setNewTagOnCut) piece.Tag = surface.newTagOnCut;
            if (cutMultipleTimesActive) objectsDetected.Add(piece);
        }
        whole.SetActive(false);
    }

    void fling(SceneObject piece, float force, Vector3 from) =>
        piece.GetOrAddComponent<Body>().AddExplosionForce(force, from, radius: 10, upwards: 1, forceMode);

    public void processCharacter(SceneObject character)
    {
        applyDamage.pushCharacterWithoutForce(character);
        var centre = cutPositionTransform.Position;
        var inBox = Physics.OverlapBox(centre, cutOverlapBoxSize / 2, cutDirectionTransform.Rotation, shot.targetToDamageLayer);
        var limb = sliceSystemUtils.closestLimb(inBox.Where(part => isPartOf(part, character)), centre);
        if (limb && sliceSystemUtils.kill(character)) processObject(limb.SceneObject, limb, centre);
    }

    public void shatterObject(SceneObject thing, Material material)
    {
        List<SceneObject> pieces = [thing];
        for (var pass = 0; pass < shatterAmount; pass++)
            pieces = [.. pieces.SelectMany(piece => randomShatterSingle(piece, material) ?? [piece])];
    }

    public SceneObject[] randomShatterSingle(SceneObject thing, Material material)
    {
        var shards = sliceSystemUtils.shatterObject(thing, thing.Transform.Position, material, shaterActive: true);
        if (shards is not { Length: > 0 }) return null;
        thing.SetActive(false);
        foreach (var shard in shards)
        {
            fling(shard, applyForceOnShatter ? forceToApplyToCutPart : 0, thing.Transform.Position);
            if (addSliceComponentToPieces) shard.GetOrAddComponent<surfaceToSlice>().setCrossSectionMaterial(material);
        }
        return shards;
    }

    public override void resetProjectile()
    {
        base.resetProjectile();
        currentNumberOfCuts = 0;
        objectsDetected.Clear();
    }
}
