/*
 * Turns calls about a hit object into calls on the healthManagement component it carries. Nearly
 * all methods follow one path: find fetches that receiver, the receiver does the work, and a
 * missing one gives the method's empty answer. Damage runs from Hurt to checkHealth to
 * checkCanBeDamaged, each step filling in or passing on more arguments, while killing, sedating
 * and damage over time go to the receiver directly. A few questions skip the receiver and read
 * another component through has. The class keeps no state of its own, so health, shield and
 * promised amounts all live in the components.
 */
namespace Zelmar;

/// <summary>
/// Damages, heals, kills and questions whatever was hit. A wall takes it in silence: what cannot be damaged answers
/// with false, 0 or none. Only the given object itself is asked, so pass the one that was really touched.
/// </summary>
public static partial class applyDamage
{
    // ---- damage

    /// <summary>
    /// A plain hit: it can be blocked, a shield takes it first, and each one counts. <see cref="checkHealth"/> can be told more.
    /// </summary>
    /// <param name="by">Who is to blame, if anybody.</param>
    /// <param name="from">What struck; else the attacker himself.</param>
    /// <param name="at">Where; else on the side from which it comes.</param>
    public static void Hurt(SceneObject target, float amount, SceneObject by, SceneObject from = null, Vector3? at = null)
    {
        const float skin = 0.3f;
        // A target that is already gone is no error, since its position is read below.
        if (!target) return;
        // Must come before back is worked out, so that a hit without a projectile still has a
        // direction, the one towards the attacker.
        if (!from) from = by;
        var middle = target.Transform.Position;
        // Points from the hit back to its source, not the way the blow travels. With neither a
        // source nor an attacker it is zero, and place then falls on the middle.
        var back = from ? (from.Transform.Position - (at ?? middle)).Normalized : Vector3.Zero;
        // With the target at (0, 0, 0), the source at (0, 0, 10) and no place given, back is (0,
        // 0, 1) and place is (0, 0, 0.3). A given place is used unchanged.
        var place = at ?? middle + back * skin;
        checkHealth(from, target, amount, back, place, by, damageConstant: true, searchClosestWeakSpot: false, ignoreShield: false,
            ignoreDamageInScreen: false, canActivateReactionSystemTemporally: false, damageReactionID: -1, damageTypeID: -1);
    }

    /// <summary>The target may block the hit; see <see cref="checkCanBeDamaged"/> for hits that can't be blocked.</summary>
    public static void checkHealth(SceneObject projectile, SceneObject objectToDamage, float damageAmount, Vector3 direction,
        Vector3 position, SceneObject projectileOwner, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield,
        bool ignoreDamageInScreen, bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID) =>
        checkCanBeDamaged(projectile, objectToDamage, damageAmount, direction, position, projectileOwner, damageConstant,
        searchClosestWeakSpot, ignoreShield, ignoreDamageInScreen, true, canActivateReactionSystemTemporally,
        damageReactionID, damageTypeID);

    /// <summary>True when there was something to damage, whether or not it lost any health.</summary>
    public static bool checkCanBeDamaged(SceneObject projectile, SceneObject objectToDamage, float damageAmount, Vector3 direction,
        Vector3 position, SceneObject projectileOwner, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield,
        bool ignoreDamageInScreen, bool damageCanBeBlocked, bool canActivateReactionSystemTemporally,
        int damageReactionID, int damageTypeID)
    {
        // The only way to false. A receiver that blocks the hit or loses nothing still gives true,
        // so don't read the result as harm done.
        if (!find(objectToDamage, out var receiver)) return false;
        // The receiver wants the owner before the projectile, while this method takes the
        // projectile first. Both are SceneObjects, so the compiler won't notice if they are
        // swapped.
        receiver.setDamageWithHealthManagement(damageAmount, direction, position, projectileOwner, projectile, damageConstant,
            searchClosestWeakSpot, ignoreShield, ignoreDamageInScreen, damageCanBeBlocked, canActivateReactionSystemTemporally,
            damageReactionID, damageTypeID);
        return true;
    }

    /// <summary>
    /// For damage without a real impact: the direction is fixed to the Z axis, the place is the
    /// character's own position and there is no projectile. Unlike Hurt, it asks for the closest
    /// weak spot and doesn't set damageConstant.
    /// </summary>
    public static void checkToDamageZLMCharacterExternally(float damageAmount, SceneObject characterToDamage, SceneObject attacker)
    {
        if (find(characterToDamage, out var receiver))
            receiver.setDamageWithHealthManagement(damageAmount, Vector3.UnitZ, characterToDamage.Transform.Position, attacker, null,
                damageConstant: false, searchClosestWeakSpot: true, ignoreShield: false, ignoreDamageInScreen: false,
                damageCanBeBlocked: true, canActivateReactionSystemTemporally: false, damageReactionID: -1, damageTypeID: -1);
    }

    /// <summary>
    /// The form for a death with a known cause; the receiver gets the blow's details along with the
    /// order.
    /// </summary>
    public static void killCharacter(SceneObject projectile, SceneObject objectToDamage, Vector3 direction, Vector3 position,
        SceneObject attacker, bool damageConstant)
    {
        if (find(objectToDamage, out var receiver))
            receiver.killCharacterWithHealthManagement(projectile, direction, position, attacker, damageConstant);
    }

    /// <summary>
    /// The short form, for when nobody and nothing is to blame. Breakable things use it on
    /// themselves when they go to pieces.
    /// </summary>
    public static void killCharacter(SceneObject objectToDamage)
    {
        if (find(objectToDamage, out var receiver)) receiver.killCharacterWithHealthManagement();
    }

    public static void setDamageTargetOverTimeState(SceneObject objectToDamage, float damageOverTimeDelay, float damageOverTimeDuration,
        float damageOverTimeAmount, float damageOverTimeRate, bool damageOverTimeToDeath, int damageTypeID)
    {
        // Delay, duration, amount and rate are four floats in a row, in the same order on both
        // sides. Keep it so, as a mix-up would still compile.
        if (find(objectToDamage, out var receiver))
            receiver.setDamageTargetOverTimeStateWithHealthManagement(damageOverTimeDelay, damageOverTimeDuration, damageOverTimeAmount,
                damageOverTimeRate, damageOverTimeToDeath, damageTypeID);
    }

    public static void removeDamagetTargetOverTimeState(SceneObject objectToDamage)
    {
        // Can be called without knowing whether an effect is running on a wall or anything else
        // that has no receiver: nothing happens there.
        if (find(objectToDamage, out var receiver)) receiver.removeDamagetTargetOverTimeStateWithHealthManagement();
    }

    public static void sedateCharacter(SceneObject objectToDamage, Vector3 position, float sedateDelay, bool useWeakSpotToReduceDelay,
        bool sedateUntilReceiveDamage, float sedateDuration)
    {
        // Position and useWeakSpotToReduceDelay travel together, so pass the place that was really
        // hit and not just the character's middle.
        if (find(objectToDamage, out var receiver))
            receiver.sedateCharacterithHealthManagement(position, sedateDelay, useWeakSpotToReduceDelay,
                sedateUntilReceiveDamage, sedateDuration);
    }

    // ---- healing and pickups

    public static void setHeal(float healAmount, SceneObject objectToHeal)
    {
        // The amount goes on as it is; any limit is the receiver's business.
        if (find(objectToHeal, out var receiver)) receiver.setHealWithHealthManagement(healAmount);
    }

    public static void setShield(float shieldAmount, SceneObject objectToAddAmount)
    {
        if (find(objectToAddAmount, out var receiver)) receiver.setShieldWithHealthManagement(shieldAmount);
    }

    /// <summary>How much of a health pickup fits; it counts as promised from now on.</summary>
    public static float getHealthAmountToPick(SceneObject character, float amount) =>
        find(character, out var receiver) ? receiver.getHealthAmountToPickWithHealthManagement(amount) : 0;

    /// <summary>
    /// Changes the promised amount by hand. getHealthAmountToPick already counts what it returns,
    /// so adding that result here again would count it twice.
    /// </summary>
    public static void addAuxHealthAmount(SceneObject character, float amount)
    {
        if (find(character, out var receiver)) receiver.addAuxHealthAmountWithHealthManagement(amount);
    }

    /// <summary>The same for a shield pickup.</summary>
    public static float getShieldAmountToPick(SceneObject character, float amount)
    {
        // Asks for a characterDamageReceiver, not for any healthManagement, so a vehicle or crate
        // without one gets 0. The character must not be null, as find isn't there to catch it.
        var receiver = character.GetComponent<characterDamageReceiver>();
        if (!receiver) return 0;

        // The room left and the offer go in, and the part that is taken comes out.
        var taken = fitAndTell(receiver.getShieldAmountToLimit(), amount);
        // Books the amount before the caller has applied it, so that a later pickup can take it
        // into account. Calling this just to look therefore changes the character.
        receiver.addAuxShieldAmount(taken);
        return taken;
    }

    // ---- questions

    public static healthManagement getHealthManagement(SceneObject objectToDamage) => objectToDamage.GetComponent<healthManagement>();
    /// <summary>
    /// True as soon as there is a receiver, even if it is already dead.
    /// </summary>
    public static bool objectCanBeDamaged(SceneObject objectToCheck) => find(objectToCheck, out _);

    /// <summary>
    /// False for a wall too, so false doesn't prove that something is alive. Ask objectCanBeDamaged
    /// as well where that matters.
    /// </summary>
    public static bool checkIfDead(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) && receiver.checkIfDeadWithHealthManagement();

    /// <summary>For things whose health sits on a child, such as spawned objects and mounts.</summary>
    public static bool checkIfDeadOnObjectChilds(SceneObject objectToCheck)
    {
        // Takes the first receiver that the search comes upon, so with several children only that
        // one decides. The object itself must not be null.
        var receiver = objectToCheck.GetComponentInChildren<healthManagement>();
        return receiver && receiver.checkIfDeadWithHealthManagement();
    }

    public static bool checkIfMaxHealth(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) && receiver.checkIfMaxHealthWithHealthManagement();
    /// <summary>
    /// A wall also gives 0, which looks the same as having no health left.
    /// </summary>
    public static float getCurrentHealthAmount(SceneObject character) =>
        find(character, out var receiver) ? receiver.getCurrentHealthAmountWithHealthManagement() : 0;
    public static float getMaxHealthAmount(SceneObject character) =>
        find(character, out var receiver) ? receiver.getMaxHealthAmountWithHealthManagement() : 0;
    public static float getAuxHealthAmount(SceneObject character) =>
        find(character, out var receiver) ? receiver.getAuxHealthAmountWithHealthManagement() : 0;

    public static bool isCharacter(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) && receiver.isCharacterWithHealthManagement();
    public static SceneObject getCharacter(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) ? receiver.getCharacterWithHealthManagement() : null;
    /// <summary>
    /// Saves asking isCharacter and isVehicle in turn when either will do; null when there is no
    /// receiver.
    /// </summary>
    public static SceneObject getCharacterOrVehicle(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) ? receiver.getCharacterOrVehicleWithHealthManagement() : null;

    /// <summary>
    /// Null without a receiver, so an aiming caller needs a place of its own to fall back on, such
    /// as the object's position.
    /// </summary>
    public static Transform getPlaceToShoot(SceneObject objectToDamage) =>
        find(objectToDamage, out var receiver) ? receiver.getPlaceToShootWithHealthManagement() : null;
    public static SceneObject getPlaceToShootGameObject(SceneObject objectToDamage) =>
        find(objectToDamage, out var receiver) ? receiver.getPlaceToShootGameObjectWithHealthManagement() : null;

    public static bool isCharacterInRagdollState(SceneObject character) =>
        find(character, out var receiver) && receiver.isCharacterInRagdollState();
    public static Transform getCharacterRootMotionTransform(SceneObject character) =>
        find(character, out var receiver) ? receiver.getCharacterRootMotionTransform() : null;

    public static bool characterHasWeakSpotList(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) && receiver.characterHasWeakSpotListWithHealthManagement();
    /// <summary>
    /// Gives null, not an empty list, when there is no receiver: test it before looping.
    /// </summary>
    public static List<health.weakSpot> getCharacterWeakSpotList(SceneObject objectToCheck) =>
        find(objectToCheck, out var receiver) ? receiver.getCharacterWeakSpotListWithHealthManagement() : null;
    public static bool checkIfWeakSpotListContainsTransform(SceneObject objectToCheck, Transform transformToCheck) =>
        find(objectToCheck, out var receiver) && receiver.checkIfWeakSpotListContainsTransformWithHealthManagement(transformToCheck);
    public static bool checkIfDamagePositionIsCloseEnoughToWeakSpotByName(SceneObject objectToCheck, Vector3 collisionPosition,
        List<string> weakSpotNameList, float maxDistanceToWeakSpot) =>
        find(objectToCheck, out var receiver) &&
        receiver.checkIfDamagePositionIsCloseEnoughToWeakSpotByNameWithHealthManagement(collisionPosition, weakSpotNameList,
        maxDistanceToWeakSpot);
    /// <summary>
    /// A Vector3 can't be null, so healthManagement.noPosition stands for no answer. Compare with
    /// it before using the result as a place.
    /// </summary>
    public static Vector3 getClosestWeakSpotPositionToPosition(SceneObject objectToCheck, Vector3 positionToCheck,
        List<string> weakListNameToCheck, bool checkWeakListName, float maxDistanceToBodyPart) =>
        find(objectToCheck, out var receiver)
        ? receiver.getClosestWeakSpotPositionToPositionWithHealthManagement(positionToCheck, weakListNameToCheck, checkWeakListName,
        maxDistanceToBodyPart) : healthManagement.noPosition;

    /// <summary>
    /// The character's component wins if both are there. When it doesn't know the name, the vehicle
    /// isn't asked.
    /// </summary>
    public static AudioSource getAudioSource(SceneObject objectToCheck, string audioSourceName) =>
        has(objectToCheck, out playerStatesManager character) ? character.getAudioSourceElement(audioSourceName)
        : has(objectToCheck, out vehicleHUDManager vehicle) ? vehicle.getAudioSourceElement(audioSourceName) : null;
    /// <summary>
    /// Reads originalHeight, not a height measured now; -1 means there is no playerController.
    /// </summary>
    public static float getCharacterHeight(SceneObject objectToCheck) =>
        has(objectToCheck, out playerController controller) ? controller.originalHeight : -1;
    public static playerController getPlayerControllerComponent(SceneObject objectToCheck) =>
        has(objectToCheck, out playerController controller) ? controller : null;

    /// <summary>A thing that is let go in a room without gravity floats there.</summary>
    public static void checkGravityRoomForGrabbedObject(SceneObject grabbedObject, SceneObject playerControllerGameObject)
    {
        // Outside such a room nothing is touched, and not even a grabbedObjectState is added.
        if (!has(playerControllerGameObject, out gravitySystem gravity) || !gravity.playerInsideGravityRoom) return;
        var state = grabbedObject.GetOrAddComponent<grabbedObjectState>();
        // Holder, flag and room are in place before checkGravityRoomState is called, and the grab
        // is ended only after it. Keep that order when adding a step.
        state.setCurrentHolder(playerControllerGameObject);
        state.setInsideZeroGravityRoomState(true);
        state.setCurrentZeroGravityRoom(gravity.currentZeroGravityRoom);
        state.checkGravityRoomState();
        state.setGrabbedState(false);
        // Comes last and only for things with a Body; the state above is set either way.
        if (has(grabbedObject, out Body body)) body.UseGravity = false;
    }

    /// <summary>
    /// Every receiver lookup passes here, so null objects and objects without healthManagement are
    /// treated alike.
    /// </summary>
    static bool find(SceneObject thing, out healthManagement receiver) => has(thing, out receiver);
    /// <summary>
    /// The assignment doubles as the answer: part is null when the thing is null or lacks the
    /// component, and a null converts to false.
    /// </summary>
    static bool has<T>(SceneObject thing, out T part) where T : Component => part = thing ? thing.GetComponent<T>() : null;

    /// <summary>
    /// Runs pick only when the hub exists, so pick may use it without a test. A hub whose chosen
    /// part is empty gives false as well.
    /// </summary>
    static bool inHub<T>(SceneObject character, Func<playerComponentsManager, T> pick, out T part) where T : Component =>
        part = has(character, out playerComponentsManager hub) ? pick(hub) : null;
}
