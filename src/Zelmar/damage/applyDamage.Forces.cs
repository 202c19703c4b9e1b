namespace Zelmar;

// Explosions and pushes.
public static partial class applyDamage
{
    /// <summary>A blast lifts what it throws, as if it came from that many metres below.</summary>
    const float explosionLift = 3;

    /// <summary>
    /// The damage is the same at the edge as at the centre; the force falls off. Name what you need: the rest is an ordinary blast,
    /// which hurts for <paramref name="explosionDamage"/> and throws with <paramref name="explosionForce"/>.
    /// </summary>
    public static void setExplosion(Vector3 explosionPosition, float explosionRadius, bool userLayerMask, LayerMask layerToSearch,
        SceneObject explosionOwner, bool canDamageProjectileOwner, SceneObject projectileGameObject = null,
        bool killObjectsInRadius = false, bool isExplosive = true, bool isImplosive = false, float explosionDamage = 0,
        bool pushCharacters = true, bool applyExplosionForceToVehicles = true, float explosionForceToVehiclesMultiplier = 0.2f,
        float explosionForce = 0, ForceMode forceMode = ForceMode.Impulse, bool checkObjectsInsideExplosionOwner = false,
        Transform explosionOwnerTransform = null, bool ignoreShield = false, bool checkForRemoteEventsOnObject = false,
        string remoteEventNameToActivate = "", int damageTypeID = -1, bool damageTargetOverTime = false, float damageOverTimeDelay = 0,
        float damageOverTimeDuration = 0, float damageOverTimeAmount = 0, float damageOverTimeRate = 0,
        bool damageOverTimeToDeath = false, bool removeDamageOverTimeState = false)
    {
        var area = new explosionArea(explosionPosition, explosionRadius, userLayerMask ? layerToSearch : LayerMask.All,
            sparedObject: canDamageProjectileOwner ? null : explosionOwner,
            sparedTree: checkObjectsInsideExplosionOwner ? explosionOwnerTransform : null, pullsInwards: isImplosive);

        var hurtCharacters = new HashSet<SceneObject>();
        foreach (var target in area.objectsInReach())
        {
            var character = getCharacter(target);
            if (!character) hurt(target);
            else if (hurtCharacters.Add(character)) hurt(character);
        }

        // searched again: those who have just died lie there as ragdolls now, and their limbs can be pushed
        var pushedVehicles = new HashSet<Body>();
        foreach (var target in area.objectsInReach()) push(target);

        void hurt(SceneObject target)
        {
            // the direction of a hit points back to where it came from
            var (position, direction) = (target.Transform.Position, area.thrownTowards(target));
            if (killObjectsInRadius)
            {
                killCharacter(projectileGameObject, target, -direction, position, explosionOwner, damageConstant: false);
            }
            else
            {
                checkHealth(projectileGameObject, target, explosionDamage, -direction, position, explosionOwner, damageConstant: false,
                    searchClosestWeakSpot: false, ignoreShield, ignoreDamageInScreen: false, canActivateReactionSystemTemporally: false,
                    damageReactionID: -1, damageTypeID);
                if (pushCharacters && checkIfCharacterCanBePushedOnExplosions(target)) pushRagdoll(target, direction);
                if (damageTargetOverTime)
                    setDamageTargetOverTimeState(target, damageOverTimeDelay, damageOverTimeDuration, damageOverTimeAmount,
                        damageOverTimeRate, damageOverTimeToDeath, damageTypeID);
            }
            if (checkForRemoteEventsOnObject) ZLM_Utils.activateRemoteEvent(remoteEventNameToActivate, target);
        }

        void push(SceneObject target)
        {
            var body = bodyToPush(target, vehiclesToo: applyExplosionForceToVehicles);
            if (!body) return;

            var strength = explosionForce * body.Mass;
            if (applyExplosionForceToVehicles && isVehicle(target))
            {
                if (!pushedVehicles.Add(body)) return;
                strength *= explosionForceToVehiclesMultiplier;
            }
            if (isExplosive) body.AddExplosionForce(strength, explosionPosition, explosionRadius, explosionLift, forceMode);
            if (!isImplosive) return;
            var size = projectileGameObject ? projectileGameObject.Transform.LocalScale : Vector3.One;
            body.AddForce(area.thrownTowards(target) * size * strength, forceMode);
        }
    }

    /// <summary>Whom an explosion reaches, and where it throws them.</summary>
    /// <param name="sparedObject">Neither it nor what belongs to it is hurt; none spares nobody.</param>
    /// <param name="sparedTree">Neither it nor anything inside it is hurt.</param>
    readonly record struct explosionArea(Vector3 centre, float radius, LayerMask layers, SceneObject sparedObject, Transform sparedTree,
        bool pullsInwards)
    {
        public IEnumerable<SceneObject> objectsInReach()
        {
            foreach (var collider in Physics.OverlapSphere(centre, radius, layers))
                if (collider && !isSpared(collider.SceneObject)) yield return collider.SceneObject;
        }

        bool isSpared(SceneObject target)
        {
            var whole = getCharacterOrVehicle(target);
            if (!whole) whole = target;
            return sparedObject && (target == sparedObject || whole == sparedObject) ||
                sparedTree && (isPartOf(target.Transform, sparedTree) || whole.Transform == sparedTree);
        }

        public Vector3 thrownTowards(SceneObject target) =>
            (target.Transform.Position - centre).Normalized * (pullsInwards ? -1 : 1);
    }

    static bool isPartOf(Transform part, Transform whole) => part == whole || part.IsBelow(whole);

    // ---- loose bodies

    /// <summary>Players, enemies and friends move by themselves.</summary>
    public static bool canApplyForce(SceneObject objectToCheck) =>
        has(objectToCheck, out Body body) && !body.IsKinematic &&
        !(has(objectToCheck, out characterDamageReceiver part) && part.character && part.character.Tag is "Player" or "enemy" or "friend");

    /// <summary>The body that a push by a tool or a shot acts on, which may spare vehicles.</summary>
    public static Body bodyToPush(SceneObject thing, bool vehiclesToo) =>
        vehiclesToo ? applyForce(thing) : canApplyForce(thing) ? thing.GetComponent<Body>() : null;

    /// <summary>The body that takes a push meant for this object, if any does.</summary>
    public static Body applyForce(SceneObject objectToCheck)
    {
        if (has(objectToCheck, out Body body) && body.IsKinematic) return null;
        if (has(objectToCheck, out vehicleDamageReceiver panel)) return bodyOfVehicle(panel);
        if (!body || !has(objectToCheck, out characterDamageReceiver part) || !part.character || part.isCharacterDead()) return body;
        return part.character.Tag switch
        {
            "Player" => null,
            "enemy" or "friend" => part.characterIsOnRagdollState() ? body : null,
            _ => part.character.GetComponent<Body>(),
        };
    }

    static Body bodyOfVehicle(vehicleDamageReceiver panel) =>
        has(panel.getVehicleWithHealthManagement(), out Body body) && !body.IsKinematic ? body : null;

    /// <summary>The living fall over; the dead, vehicles and loose things are shoved.</summary>
    public static void pushAnyCharacter(SceneObject character, float pushCharacterForce, float pushCharacterRagdollForce, Vector3 direction)
    {
        if (has(character, out Body body) && body.IsKinematic) return;
        if (body && has(character, out characterDamageReceiver part) && !part.isCharacterDead())
        {
            if (hasRagdoll(part.getHealthManager(), out var ragdoll)) ragdoll.pushCharacter(direction * pushCharacterRagdollForce);
            return;
        }
        if (has(character, out vehicleDamageReceiver panel)) body = bodyOfVehicle(panel);
        if (body) body.AddForce(direction * pushCharacterForce * body.Mass, ForceMode.Impulse);
    }

    // ---- ragdolls

    static bool hasRagdoll(health life, out ragdollActivator ragdoll) =>
        ragdoll = life && life.advancedSettings.haveRagdoll ? life.ragdollManager : null;

    static bool hasRagdoll(SceneObject character, out ragdollActivator ragdoll) =>
        hasRagdoll(character ? character.GetComponent<health>() : null, out ragdoll);

    public static void pushCharacter(SceneObject character, Vector3 direction)
    {
        if (hasRagdoll(character, out var ragdoll)) ragdoll.pushCharacter(direction);
    }

    public static void pushCharacterWithoutForce(SceneObject character)
    {
        if (hasRagdoll(character, out var ragdoll)) ragdoll.pushCharacterWithoutForce();
    }

    public static void pushCharacterWithoutForceAndPauseGetUp(SceneObject character)
    {
        if (!hasRagdoll(character, out var ragdoll)) return;
        ragdoll.setForceRegularLayerState(true);
        ragdoll.pushCharacterWithoutForce();
        ragdoll.setCheckGetUpPausedState(true);
    }

    /// <summary>Throws the character over, even if its health says that it can't fall.</summary>
    public static void pushRagdoll(SceneObject character, Vector3 direction)
    {
        if (has(character, out ragdollActivator ragdoll)) ragdoll.pushCharacter(direction);
    }

    public static bool checkIfCharacterCanBePushedOnExplosions(SceneObject character) =>
        has(character, out health life) && life.advancedSettings is { haveRagdoll: true, allowPushCharacterOnExplosions: true };

    public static bool isRagdollActive(SceneObject objectToCheck) =>
        has(objectToCheck, out characterDamageReceiver part) && part.characterIsOnRagdollState();

    public static List<int> getBodyColliderLayerList(SceneObject character) => has(character, out ragdollActivator ragdoll)
        ? ragdoll.getBodyColliderList().ConvertAll(static collider => collider.SceneObject.Layer)
        : null;

    /// <summary>One layer for each collider, as <see cref="getBodyColliderLayerList"/> gave them.</summary>
    public static void setBodyColliderLayerList(SceneObject character, List<int> newLayerList)
    {
        if (newLayerList == null || !has(character, out ragdollActivator ragdoll)) return;
        foreach (var (collider, layer) in ragdoll.getBodyColliderList().Zip(newLayerList)) collider.SceneObject.Layer = layer;
    }

    public static void setBodyColliderLayerList(SceneObject character, int newLayer)
    {
        if (!has(character, out ragdollActivator ragdoll)) return;
        foreach (var collider in ragdoll.getBodyColliderList()) collider.SceneObject.Layer = newLayer;
    }
}
