/*
 * Decides what happens to each collider that a blade meets: cut it, damage it, push it or leave it
 * alone. A subclass first takes a plane, which copies the transforms into the current values, and
 * then calls processObject for what it found. Things and dead limbs are cut at once through
 * sliceSystemUtils. A living character is felled, and a routine hands it to the subclass's
 * cutFallenCharacter at the end of the frame. That routine reads the same current values, so a
 * plane taken in between changes the later cut.
 */
namespace Zelmar;

/// <summary>What all blades share: the plane that cuts, and the damage and push for what can't be cut.</summary>
public abstract class sliceTool : Component
{
    // ---- the plane
    /// <summary>Half the box about the plane in which things are cut.</summary>
    public Vector3 cutOverlapBoxSize = new(5, 0.1f, 5);
    public Transform cutPositionTransform;
    /// <summary>Its right is where the blade pushes.</summary>
    public Transform cutDirectionTransform;
    /// <summary>
    /// These give the tilt of the cut, while the transforms above place and turn the box in which
    /// things are found. The two should be moved together.
    /// </summary>
    public Transform planeDefiner1, planeDefiner2, planeDefiner3;
    public LayerMask targetToDamageLayer;
    public float minDelayToSliceSameObject = 0.3f;
    public bool ignoreTimeBulletOnRegularSlice;
    public bool showDebugPrint;

    // ---- for whoever divides the mesh
    public Material defaultSliceMaterial;
    public bool activateRigidbodiesOnNewObjects;
    public bool updateLastObjectSpeed;
    public float forceToApplyToCutPart, forceRadius, forceUp;

    // ---- where there is no cut
    public bool activateDamageOnSlice;
    public float damageAmountToApplyOnSlice;
    public bool ignoreShieldOnDamage = true;
    public bool canActivateReactionSystemTemporally;
    public int damageReactionID = -1;
    public int damageTypeID = -1;

    public bool applyForcesOnObjectsDetected;
    public float addForceMultiplier;
    public ForceMode forceMode;
    public bool applyImpactForceToVehicles;
    public float impactForceToVehiclesMultiplier;
    /// <summary>
    /// When set, a thing is pushed only if both its layer and its tag are listed below; one of them
    /// is not enough.
    /// </summary>
    public bool checkObjectLayerAndTagToApplyForces;
    public LayerMask targetToApplyForceLayer;
    public List<string> tagetToApplyForceTagList = new();

    // ---- the cut under way
    protected Vector3 currentCutPosition, currentCutForward, currentCutDirection, currentCutOverlapBoxSize;
    protected Quaternion currentCutRotation = Quaternion.Identity;
    Vector3 currentPlaneDefiner1, currentPlaneDefiner2, currentPlaneDefiner3;

    /// <summary>Who is blamed for the damage.</summary>
    protected abstract SceneObject attacker { get; }
    protected virtual bool slowsTime => !ignoreTimeBulletOnRegularSlice;
    /// <summary>
    /// Asked before anything else: true spares the thing the damage and the push as well as the
    /// cut.
    /// </summary>
    protected abstract bool skips(SceneObject thing);
    /// <summary>
    /// Called after a cut and also when a living character starts to fall, in which case
    /// ofDeadCharacter is false. It is true for a limb whose owner was not found alive.
    /// </summary>
    protected virtual void tellOfCut(bool ofDeadCharacter) { }
    /// <summary>Cuts a character that now lies as a ragdoll, whose limbs are among the colliders in the box.</summary>
    protected abstract void cutFallenCharacter(SceneObject character, Collider[] inBox);

    protected void takeOwnPlane() =>
        takePlane(cutOverlapBoxSize, cutPositionTransform, cutDirectionTransform, planeDefiner1, planeDefiner2, planeDefiner3);

    protected void takePlane(Vector3 boxSize, Transform position, Transform direction, Transform point1, Transform point2, Transform point3)
    {
        // The cut is placed by the first transform that is set: the position, then the direction,
        // then the blade's own.
        var place = position ? position : direction ? direction : Transform;
        currentCutPosition = place.Position;
        currentCutRotation = place.Rotation;
        currentCutForward = place.Forward;
        currentCutOverlapBoxSize = boxSize;
        // An empty direction or point leaves the value from the plane taken before, so a plane
        // that is to stand on its own needs all four.
        if (direction) currentCutDirection = direction.Right;
        if (point1) currentPlaneDefiner1 = point1.Position;
        if (point2) currentPlaneDefiner2 = point2.Position;
        if (point3) currentPlaneDefiner3 = point3.Position;
    }

    /// <summary>
    /// The size is in halves: the default (5, 0.1, 5) searches a slab 10 wide, 0.2 thick and 10
    /// deep.
    /// </summary>
    protected Collider[] collidersInBox() =>
        Physics.OverlapBox(currentCutPosition, currentCutOverlapBoxSize, currentCutRotation, targetToDamageLayer);

    // ---- one object

    protected void processObject(Collider collider, Vector3 slicePosition)
    {
        var thing = collider.SceneObject;
        if (skips(thing)) return;

        var surface = thing.GetComponent<surfaceToSlice>();
        var ready = surface && surface.sliceCanBeActivated(minDelayToSliceSameObject);
        Log.WriteIf(showDebugPrint, $"processing object {thing.Name}");
        Log.WriteIf(showDebugPrint, surface ? $"Surface cut enabled state {surface.cutSurfaceEnabled} can activate slice {ready}"
            : $"Surface to slice not found on {thing.Name}");

        // The disabled surface is tested first, because ready doesn't take cutSurfaceEnabled into
        // account. Such a thing can be damaged but is not pushed. The last branch takes things
        // without a surface and those cut less than the minimum delay ago.
        if (surface && !surface.cutSurfaceEnabled)
        {
            if (!surface.ignoreRegularDamageIfCutSurfaceNotEnabled) damage(thing);
        }
        else if (ready)
        {
            sliceCurrentObject(surface, collider, slicePosition);
        }
        else
        {
            damage(thing);
            push(thing);
        }
    }

    void sliceCurrentObject(surfaceToSlice surface, Collider collider, Vector3 slicePosition)
    {
        // The order of the points sets the side to which the normal points: (0,0,0), (1,0,0) and
        // (0,0,1) give (0,-1,0), and swapping the last two gives (0,1,0). Points in one line give
        // a zero normal, which defines no plane.
        var normal = Vector3.Cross(currentPlaneDefiner2 - currentPlaneDefiner1, currentPlaneDefiner3 - currentPlaneDefiner1);
        var living = sliceSystemUtils.livingOwnerOf(surface);
        if (living)
        {
            processCharacter(living);
        }
        else if (surface.objectIsCharacter)
        {
            Log.WriteIf(showDebugPrint,
                $"SLICING {surface.Name} is character {true} is dead {applyDamage.checkIfDead(surface.SceneObject)}");
            // The mean of the three points lies in their plane, so it can stand for the plane
            // together with the normal.
            var centre = (currentPlaneDefiner1 + currentPlaneDefiner2 + currentPlaneDefiner3) / 3;
            sliceSystemUtils.cutLimb(surface, collider, normal, centre, slicePosition, updateLastObjectSpeed);
            if (slowsTime) surface.checkTimeBulletOnCut();
        }
        else
        {
            // The surface's own material goes before the blade's default.
            var inside = surface.crossSectionMaterial ? surface.crossSectionMaterial : defaultSliceMaterial;
            sliceSystemUtils.sliceObject(slicePosition, surface.SceneObject, normal, inside, out _, out _, out _);
        }
        // Uses living as it was read above, so a character that has just begun to fall is not
        // reported as dead.
        tellOfCut(ofDeadCharacter: surface.objectIsCharacter && !living);
    }

    /// <summary>
    /// The limbs of a living character have no colliders that a blade could find. So it falls first, and is cut at the end of the frame.
    /// </summary>
    public void processCharacter(SceneObject currentCharacter)
    {
        StartRoutine(fellAndCut());

        IEnumerator fellAndCut()
        {
            applyDamage.pushCharacterWithoutForceAndPauseGetUp(currentCharacter);
            yield return Wait.EndOfFrame;
            // The character may have been destroyed during the wait.
            if (!currentCharacter) yield break;

            // The box is searched anew, since the colliders that led here were found before the
            // fall.
            var inBox = collidersInBox();
            Log.WriteIf(showDebugPrint, $"activating ragdoll on {currentCharacter.Name}");
            Log.WriteIf(showDebugPrint, "\n\n");
            foreach (var collider in inBox) Log.WriteIf(showDebugPrint, $"checking {collider.Name}");
            cutFallenCharacter(currentCharacter, inBox);
        }
    }

    void damage(SceneObject thing)
    {
        if (activateDamageOnSlice)
            sliceSystemUtils.damageUncut(SceneObject, thing, damageAmountToApplyOnSlice, currentCutForward, currentCutPosition, attacker,
                ignoreShieldOnDamage, canActivateReactionSystemTemporally, damageReactionID, damageTypeID);
    }

    void push(SceneObject thing)
    {
        if (!applyForcesOnObjectsDetected) return;
        var listed = targetToApplyForceLayer.Has(thing.Layer) && tagetToApplyForceTagList.Contains(thing.Tag);
        if (checkObjectLayerAndTagToApplyForces && !listed) return;
        Log.WriteIf(showDebugPrint, thing.Name);
        // The push runs along the right of the direction transform and is meant for each kilogram,
        // as pushUncut multiplies it by the mass. If no direction was ever given, it is zero.
        sliceSystemUtils.pushUncut(thing, currentCutDirection * addForceMultiplier, forceMode, applyImpactForceToVehicles,
            impactForceToVehiclesMultiplier);
    }
}
