/*
 * Cuts what a shot has hit, and provides the steps that sliceTool and its blades use as well.
 * processObjectToSlice tells three cases apart: a living character is pushed over, killed and then
 * processed again at its nearest limb; a limb of a dead one goes through cutLimb to its
 * simpleSliceSystem; any other thing goes to sliceObject. damageUncut and pushUncut serve blades
 * that meet something they can't cut. The class keeps no state between calls.
 */
namespace Zelmar;

/// <summary>The cut of a shot, and the steps that it shares with blades.</summary>
public static partial class sliceSystemUtils
{
    public static void processObjectToSlice(SceneObject objectToCheck, Collider objectCollider, Vector3 slicePosition,
        Quaternion sliceRotation, float minDelayToSliceSameObject, Vector3 sliceUpDirection, Vector3 sliceRightDirection,
        Vector3 sliceForwardDirection, float forceToApplyToCutPart, LayerMask targetToDamageLayer, bool randomSliceDirection,
        bool showSliceGizmo, bool activateRigidbodiesOnNewObjects)
    {
        process(objectToCheck, objectCollider);

        void process(SceneObject thing, Collider collider)
        {
            // Something without a surface, with cutting disabled or cut too recently is passed
            // over. Unlike a blade, a shot does no damage or push here in return.
            var surface = thing.GetComponent<surfaceToSlice>();
            if (surface && surface.cutSurfaceEnabled && surface.sliceCanBeActivated(minDelayToSliceSameObject))
                sliceCurrentObject(surface, collider);
        }

        void sliceCurrentObject(surfaceToSlice surface, Collider collider)
        {
            // The living must be tested first, because their surfaces have objectIsCharacter set
            // too.
            if (livingOwnerOf(surface) is var character && character)
            {
                processCharacter(character);
            }
            else if (surface.objectIsCharacter)
            {
                const float span = 0.2f;
                // Three points about the hit span a plane through the right and forward
                // directions. With the hit at the origin, right (1,0,0) and forward (0,0,1), they
                // are (-0.2,0,0), (0.2,0,0) and (0,0,-0.2). The normal becomes (0,-0.08,0), so it
                // runs along the up axis but is not of length 1.
                var (left, right) = (slicePosition - sliceRightDirection * span, slicePosition + sliceRightDirection * span);
                var behind = slicePosition - sliceForwardDirection * span;
                cutLimb(surface, collider, Vector3.Cross(behind - left, right - left), (left + right + behind) / 3, slicePosition,
                    updateLastObjectSpeed: true);
                surface.checkTimeBulletOnCut();
            }
            else
            {
                // Without randomSliceDirection the angle is 0, and the plane's normal is
                // sliceUpDirection itself.
                var turn = Quaternion.Euler(sliceForwardDirection * (randomSliceDirection ? Chance.Range(0, 361) : 0));
                sliceObject(slicePosition, surface.SceneObject, Vector3.Transform(sliceUpDirection, turn), null, out _, out _, out _);
            }
        }

        void processCharacter(SceneObject character)
        {
            // The push comes before the search, so that the box is searched with the character
            // already pushed. All this happens within one call, whereas a blade waits for the end
            // of the frame.
            applyDamage.pushCharacterWithoutForce(character);
            var near = Physics.OverlapBox(slicePosition, new(0.1f), sliceRotation, targetToDamageLayer);
            if (showSliceGizmo)
            {
                Log.Write($"objects detected amount {near.Length}");
                foreach (var collider in near) Log.Write(collider.Name);
            }

            var limb = closestLimb(near, slicePosition);
            // With no limb near the hit the character has been pushed but is not killed. After a
            // successful kill its limb takes the branch for dead characters.
            if (!limb || !kill(character)) return;
            if (showSliceGizmo) Log.Write($"body part detected {limb.Name}");
            process(limb.SceneObject, limb);
        }
    }

    /// <summary>
    /// Null has three meanings: the surface is not a character's, no owner was found, or the owner
    /// is dead. Callers look at objectIsCharacter next to tell a dead limb from a plain thing.
    /// </summary>
    internal static SceneObject livingOwnerOf(surfaceToSlice surface)
    {
        var owner = surface.objectIsCharacter ? applyDamage.getCharacterOrVehicle(surface.SceneObject) : null;
        return owner && !applyDamage.checkIfDead(owner) ? owner : null;
    }

    /// <summary>
    /// Measures to the collider's transform, not to its surface; squares give the same order as
    /// distances. Null when no collider belongs to a character.
    /// </summary>
    internal static Collider closestLimb(IEnumerable<Collider> colliders, Vector3 position) =>
        colliders.Where(static collider => applyDamage.isCharacter(collider.SceneObject))
            .MinBy(collider => Vector3.DistanceSquared(collider.Transform.Position, position));

    /// <summary>False for a character that can't be killed. A blade would otherwise fell it and try again for ever.</summary>
    internal static bool kill(SceneObject character)
    {
        applyDamage.killCharacter(character);
        return applyDamage.checkIfDead(character);
    }

    /// <summary>
    /// The normal need not have length 1. The limb's velocity is read before the cut and is zero
    /// without a body. checkEventOnCut follows even when the surface has no mainSimpleSliceSystem.
    /// </summary>
    internal static void cutLimb(surfaceToSlice surface, Collider collider, Vector3 normal, Vector3 planePosition, Vector3 slicePosition,
        bool updateLastObjectSpeed)
    {
        var body = surface.GetComponent<Body>();
        if (surface.mainSimpleSliceSystem)
            surface.mainSimpleSliceSystem.activateSlice(collider, normal, planePosition, slicePosition, updateLastObjectSpeed,
                body ? body.Velocity : Vector3.Zero);
        surface.checkEventOnCut();
    }

    // ---- what no blade divides

    public static void damageUncut(SceneObject blade, SceneObject thing, float amount, Vector3 cutForward, Vector3 cutPosition,
        SceneObject attacker, bool ignoreShield, bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID) =>
        applyDamage.checkCanBeDamaged(blade, thing, amount, -cutForward,
            applyDamage.checkIfDead(thing) ? thing.Transform.Position : cutPosition, attacker, damageConstant: true,
            searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false, damageCanBeBlocked: true,
            canActivateReactionSystemTemporally, damageReactionID, damageTypeID);

    /// <param name="push">For each kilogram.</param>
    public static void pushUncut(SceneObject thing, Vector3 push, ForceMode mode, bool vehiclesToo, float vehicleMultiplier)
    {
        var body = applyDamage.bodyToPush(thing, vehiclesToo);
        if (!body) return;
        if (vehiclesToo && applyDamage.isVehicle(thing)) push *= vehicleMultiplier;
        // Multiplying by the mass makes light and heavy things gain the same speed under a mode
        // that takes mass into account: a push of 3 becomes 6 for 2 kilograms and 30 for 10.
        body.AddForce(push * body.Mass, mode);
    }
}
