/*
 * Cuts, shatters, damages or pushes what a flying projectile meets. checkObjectDetected takes a
 * contact and hands it to processObject, which finds the surfaceToSlice and either sends the thing
 * to sliceCurrentObject or treats it as uncut. A living character takes a detour: processCharacter
 * kills it and passes its closest limb back to processObject. currentSurfaceToSlice carries the
 * surface between these steps, so sliceCurrentObject depends on processObject having run just
 * before. The cut counter and the list of pieces last for a flight and are cleared by
 * resetProjectile, while objectShattered is renewed at each accepted contact.
 */
namespace Zelmar;

/// <summary>A flying blade: it cuts what can be cut along its plane, and hurts and pushes the rest.</summary>
public class plasmaCutterProjectile : specialProjectile
{
    public Material defaultSliceMaterial;
    public float forceToApplyToCutPart;
    public ForceMode forceMode;
    /// <summary>Templates may set it; pieces are always pushed within 10 m.</summary>
    public float forceRadius;
    public bool activateRigidbodiesOnNewObjects = true;
    /// <summary>
    /// Either this or activateRigidbodiesOnNewObjects is enough to loosen the nearer half too; the
    /// farther one gets a Body regardless.
    /// </summary>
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

    public bool showGizmo;
    public Color gizmoColor = Color.Red;

    /// <summary>The pieces of this flight, which are not cut again.</summary>
    readonly List<SceneObject> objectsDetected = new();
    List<SceneObject> objectsToShatter = new();
    surfaceToSlice currentSurfaceToSlice;
    int currentNumberOfCuts;
    bool objectShattered;

    public Vector3 positionInWorldSpace => (planeDefiner1.Position + planeDefiner2.Position + planeDefiner3.Position) / 3;
    /// <summary>
    /// Not normalised: its length is twice the area of the triangle, and it is zero if the three
    /// points lie on one line. Their order sets the side: (0,0,0), (1,0,0), (0,0,1) give (0,-1,0),
    /// and swapping the last two gives (0,1,0).
    /// </summary>
    public Vector3 normalInWorldSpace =>
        Vector3.Cross(planeDefiner2.Position - planeDefiner1.Position, planeDefiner3.Position - planeDefiner1.Position);

    public override void setProjectileSpecialActionActiveState(bool state) => setShatterObjectActiveState(state);
    public void setShatterObjectActiveState(bool state) => shatterObjectActive = state;

    public void checkObjectDetected(Collider col)
    {
        if (!canActivateEffect(col)) return;
        objectShattered = false;
        playImpactSound();
        processObject(objectToDamage = col.SceneObject, col, cutPositionTransform.Position);
        // With useCutLimit on and a cutLimit of 3, the contact that brings the count to 3 ends the
        // flight. Things that were merely hurt or pushed do not add to the count.
        if (cutMultipleTimesActive && currentNumberOfCuts < cutLimit) return;

        projectileUsed = projectilePaused = true;
        setKinematicState(true);
        destroyProjectile();
    }

    public void processObject(SceneObject thing, Collider collider, Vector3 cutPosition)
    {
        if (cutMultipleTimesActive && objectsDetected.Contains(thing)) return;
        var surface = currentSurfaceToSlice = thing.GetComponent<surfaceToSlice>();
        if (!surface) surface = currentSurfaceToSlice = sliceSystemUtils.getSurfaceToSlice(thing);

        // A surface that is switched off resists: it may be hurt but is not pushed. One that
        // sliceCanBeActivated refuses does not resist, and falls through to damage and push like a
        // thing without a surface.
        var resists = surface && !surface.cutSurfaceEnabled;
        if (surface && !resists && surface.sliceCanBeActivated(minDelayToSliceSameObject))
        {
            var material = surface.crossSectionMaterial ? surface.crossSectionMaterial : defaultSliceMaterial;
            sliceCurrentObject(thing, collider, material, cutPosition);
            return;
        }
        if (resists && surface.ignoreRegularDamageIfCutSurfaceNotEnabled) return;

        if (activateDamageOnSlice)
            sliceSystemUtils.damageUncut(SceneObject, thing, damageAmountToApplyOnSlice, cutPositionTransform.Forward, cutPosition,
                shot.owner, ignoreShieldOnDamage, canActivateReactionSystemTemporally, damageReactionID, damageTypeID);
        if (!resists && applyForcesOnObjectsDetected) checkForceToApplyOnObject(thing);
    }

    public void checkForceToApplyOnObject(SceneObject thing)
    {
        // Both must match, the layer and the tag, so an empty tag list lets nothing through while
        // the check is on.
        var listed = targetToApplyForceLayer.Has(thing.Layer) && tagetToApplyForceTagList.Contains(thing.Tag);
        if (checkObjectLayerAndTagToApplyForces && !listed) return;
        sliceSystemUtils.pushUncut(thing, cutDirectionTransform.Forward * addForceMultiplier, forceMode, applyImpactForceToVehicles,
            impactForceToVehiclesMultiplier);
    }

    /// <summary>By the surface that <see cref="processObject"/> has found.</summary>
    public void sliceCurrentObject(SceneObject thing, Collider collider, Material material, Vector3 cutPosition)
    {
        var surface = currentSurfaceToSlice;
        if (!surface) return;
        if (useCutLimit) currentNumberOfCuts++;

        // The order matters: a living owner must die before a limb can come off, and shattering is
        // left for what is no character's. The var pattern matches null too, hence the second
        // test.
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
            shatterObject(thing, material);
        }
        else
        {
            cutInTwo(thing, surface, material);
        }
    }

    void cutInTwo(SceneObject whole, surfaceToSlice surface, Material material)
    {
        sliceSystemUtils.sliceObject(Transform.Position, whole, cutDirectionTransform.Up, material, out var cut, out var one, out var two);
        if (!cut) return;
        surface.checkEventOnCut();
        surface.checkTimeBulletOnCut();

        foreach (var piece in (ReadOnlySpan<SceneObject>)[one, two])
        {
            piece.Transform.SetParent(whole.Transform.Parent);
            piece.Transform.SetPositionAndRotation(whole.Transform.Position, whole.Transform.Rotation);
            // The pieces inherit the settings of the whole, so that a later projectile can cut
            // them again.
            surface.copySurfaceInfo(piece.GetOrAddComponent<surfaceToSlice>());
            makeSolid(piece, asBox: surface.useBoxCollider);
            if (surface.setNewLayerOnCut) piece.Layer = Layers.Find(surface.newLayerOnCut);
            if (surface.setNewTagOnCut) piece.Tag = surface.newTagOnCut;
            if (cutMultipleTimesActive) objectsDetected.Add(piece);
        }

        var force = surface.useCustomForceAmount ? surface.customForceAmount : forceToApplyToCutPart;
        var bothFall = whole.GetComponent<Body>() || activateRigidbodiesOnNewObjects || addRigidbodyToBothSlicedObjects;
        // Measured from the pivot of the whole: for a pillar that stands on its pivot, with halves
        // centred 1 m and 3 m up, the upper one is flung and the lower may stay standing. At equal
        // distances two counts as the farther.
        var (farther, nearer) = distanceOf(one) > distanceOf(two) ? (one, two) : (two, one);
        fling(farther, force, Transform.Position);
        if (bothFall) fling(nearer, force, Transform.Position);
        whole.SetActive(false);

        // both have the place of the whole, so only their shapes tell which is the foot
        float distanceOf(SceneObject piece) => Vector3.Distance(whole.Transform.Position,
            piece.GetComponent<Collider>() is var shape && shape ? shape.Bounds.Centre : piece.Transform.Position);
    }

    /// <summary>Unless the slicer has given it a collider.</summary>
    static void makeSolid(SceneObject piece, bool asBox)
    {
        var look = piece.GetComponent<MeshRenderer>();
        if (piece.GetComponent<Collider>() || !look || !look.Mesh) return;
        if (asBox)
        {
            var box = piece.AddComponent<BoxCollider>();
            (box.Centre, box.Size) = (look.Mesh.Bounds.Centre, look.Mesh.Bounds.Size);
        }
        else
        {
            var hull = piece.AddComponent<MeshCollider>();
            hull.Mesh = look.Mesh;
            // A Body may be put on the piece next, and physics engines commonly demand a convex
            // shape for a moving mesh.
            hull.Convex = true;
        }
    }

    /// <summary>
    /// Adds the missing Body, so even a force of 0 makes a piece loose.
    /// </summary>
    void fling(SceneObject piece, float force, Vector3 from) =>
        piece.GetOrAddComponent<Body>().AddExplosionForce(force, from, radius: 10, upwards: 1, forceMode);

    public void processCharacter(SceneObject character)
    {
        applyDamage.pushCharacterWithoutForce(character);
        var centre = cutPositionTransform.Position;
        // OverlapBox takes half sizes: the default (5, 0.1, 5) becomes (2.5, 0.05, 2.5), a thin
        // slab in the plane of the cut. If no limb lies in it, the character is neither killed nor
        // cut here.
        var inBox = Physics.OverlapBox(centre, cutOverlapBoxSize / 2, cutDirectionTransform.Rotation, shot.targetToDamageLayer);
        var limb = sliceSystemUtils.closestLimb(inBox.Where(part => isPartOf(part, character)), centre);
        if (limb && sliceSystemUtils.kill(character)) processObject(limb.SceneObject, limb, centre);
    }

    public void shatterObject(SceneObject thing, Material material)
    {
        if (objectShattered) return;
        objectShattered = true;
        thing.Transform.SetParent(null);
        objectsToShatter = [thing];
        // Each pass breaks the results of the last: if pieces give 4 shards each, 2 passes turn 1
        // into 4 and then 16. With 0 passes the thing is merely detached from its parent.
        for (var pass = 0; pass < shatterAmount; pass++) randomShatter(material);
    }

    /// <summary>One pass: what breaks is replaced by its shards.</summary>
    public void randomShatter(Material material) =>
        objectsToShatter = [.. objectsToShatter.SelectMany(piece => randomShatterSingle(piece, material) ?? [piece])];

    public SceneObject[] randomShatterSingle(SceneObject thing, Material material)
    {
        var shards = sliceSystemUtils.shatterObject(thing, thing.Transform.Position, material, shaterActive: true);
        // Null tells randomShatter to keep the piece as it is, so something that does not break is
        // not lost from the list.
        if (shards is not { Length: > 0 }) return null;
        thing.SetActive(false);
        foreach (var shard in shards)
        {
            makeSolid(shard, asBox: false);
            fling(shard, applyForceOnShatter ? forceToApplyToCutPart : 0, thing.Transform.Position);
            if (addSliceComponentToPieces) shard.GetOrAddComponent<surfaceToSlice>().setCrossSectionMaterial(material);
        }
        return shards;
    }

    /// <summary>
    /// The projectile may fly again, and a piece still listed from the last flight would be passed
    /// over in the next.
    /// </summary>
    public override void resetProjectile()
    {
        base.resetProjectile();
        currentNumberOfCuts = 0;
        objectsDetected.Clear();
    }
}
