/*
 * Finds the part of a character that a pickup or reward concerns, mostly through inHub, and hands
 * the amount to it; where that part is missing, nothing is given. Things go from
 * giveInventoryObjectToCharacter to giveThings, which chooses between the inventory and the ground
 * and reports how many units went to each. The ammunition methods add what fits to the weapon's
 * auxiliary count before they return it, so calling them is a commitment and not a mere question.
 * Money and experience take either the given amount or a whole number drawn from a range.
 * keepInReach stands apart: it pulls a released object back from a wall.
 */
namespace Zelmar;

// What pickups and rewards give a character: things, ammunition, money, experience.
public static partial class applyDamage
{
    /// <summary>Keeps what a character lets go of on his side of a wall. Otherwise it could appear behind it, and be lost.</summary>
    /// <param name="room">Metres that it takes up around its middle.</param>
    public static void keepInReach(Transform character, SceneObject thing, float room = 0.3f)
    {
        // Only a body with a playerController is handled, because its layer steers the ray below
        // and its mainCollider is needed at the end.
        if (character.GetComponent<playerController>() is not playerController body) return;
        var shape = thing.GetComponent<Collider>();
        // The collider's centre is preferred because an object's own position may lie at its edge.
        var middle = shape ? shape.Bounds.Centre : thing.Transform.Position;
        // Gives the point on the character's own up axis at the thing's height: only the local Y
        // survives the trip there and back. For an upright, unscaled character at (10, 0, 5) and a
        // middle at (10.4, 1.2, 5) it is (10, 1.2, 5), and way becomes (0.4, 0, 0).
        var within = character.TransformPoint(Vector3.Up * character.InverseTransformPoint(middle).Y);
        var way = middle - within;
        // With way 0.4 long and room 0.3 the ray reaches 0.7 m, so a wall at 0.6 m counts although
        // the middle has not reached it. All hits are examined, since something movable may stand
        // in front of the wall.
        if (!Array.Exists(Physics.RaycastAll(within, way, way.Length() + room, body.layer, hitTriggers: false), isWall)) return;

        // Shifting by way, instead of setting the position to within, brings the middle onto the
        // axis even where the object's position is not its middle. It now sits inside the
        // character, so the collision between the two must be switched off; nothing here switches
        // it on again.
        thing.Transform.Position -= way;
        if (shape && body.mainCollider) Physics.IgnoreCollision(shape, body.mainCollider);

        // what can be pushed aside is no wall, but a vehicle is one
        static bool isWall(RaycastHit hit) => !canApplyForce(hit.Collider.SceneObject) || isVehicle(hit.Collider.SceneObject);
    }

    /// <summary>
    /// True when all of it went into the inventory. Where not all fits in, all of it falls on the ground, or nothing is given when the
    /// inventory is full.
    /// </summary>
    public static bool giveInventoryObjectToCharacter(SceneObject character, string inventoryObjectName, int inventoryObjectAmount,
        Transform positionToInstantiateInventoryObjectPickup, float forceAmount, float maxRadiusToInstantiate,
        ForceMode inventoryObjectForceMode, float forceRadius, bool spawnAllInventoryObjects)
    {
        // Comes before the place is chosen, because the fallback reads character.Transform.
        // giveThings looks the inventory up again for itself.
        if (!findInventory(character, out _)) return false;
        var place = positionToInstantiateInventoryObjectPickup ? positionToInstantiateInventoryObjectPickup : character.Transform;
        var ground = new thingsOnGround(place)
        {
            spread = maxRadiusToInstantiate,
            forceAmount = forceAmount,
            forceRadius = forceRadius,
            forceMode = inventoryObjectForceMode,
        };
        var given = giveThings(character, inventoryObjectName, inventoryObjectAmount, ground, spawnAllInventoryObjects);
        // Asking for 0 units gives false even though 0 were stored, and so does a full drop on the
        // ground.
        return given.stored > 0 && given.stored == inventoryObjectAmount;
    }

    /// <summary>The same, with the numbers of units.</summary>
    internal static (int stored, int dropped) giveThings(SceneObject character, string objectName, int units, thingsOnGround ground,
        bool spawnAllInventoryObjects)
    {
        if (!findInventory(character, out var inventory)) return (0, 0);
        var listed = inventory.getInventoryInfoByName(objectName);
        // && binds before ||, so an unlisted name goes to thingTransfer even when everything
        // should be spawned. A listed one goes there only if all its units can be stored and
        // spawning was not asked for.
        if (listed == null || !spawnAllInventoryObjects && inventory.checkIfObjectCanBeStored(listed.inventoryGameObject, units))
            return thingTransfer.give(character, objectName, units, ground);
        // Five units that can't be stored are all offered to the ground while the inventory still
        // has room for something, and none when it is full. spawnAllInventoryObjects skips that
        // test.
        return (0, spawnAllInventoryObjects || !inventory.isInventoryFull() ? ground.receive(listed, units) : 0);
    }

    /// <summary>Always false: no object was stored.</summary>
    public static bool addInventoryExtraSpace(SceneObject character, int extraInventorySlotsAmount)
    {
        if (findInventory(character, out var inventory)) inventory.addInventoryExtraSpace(extraInventorySlotsAmount);
        return false;
    }

    /// <summary>
    /// The warning does not end the search: inHub still receives the missing character and decides
    /// the result.
    /// </summary>
    static bool findInventory(SceneObject character, out inventoryManager inventory)
    {
        if (!character)
            Log.Write("WARNING: not character has being sent to the function to get inventory objects, " +
                "make sure a player has been assigned");
        return inHub(character, static hub => hub.getInventoryManager(), out inventory);
    }

    public static void increaseInventoryBagWeight(float weightToIncrease, SceneObject objectToAddAmount)
    {
        if (inHub(objectToAddAmount, static hub => hub.getInventoryWeightManager(), out var bag))
            bag.increaseInventoryBagWeight(weightToIncrease);
    }

    public static void increaseStrengthAmountAndUpdateStat(float strengthToIncrease, SceneObject objectToAddAmount)
    {
        if (inHub(objectToAddAmount, static hub => hub.getGrabObjects(), out var hands))
            hands.increaseStrengthAmountAndUpdateStat(strengthToIncrease);
    }

    // ---- ammunition: how much of a pickup fits, which counts as promised from now on

    public static int getPlayerWeaponAmmoAmountToPick(playerWeaponsManager weaponsManager, string weaponName, int ammoAmuntToAdd)
    {
        // Where two enabled weapons share the name, the later one in the list gets the ammunition.
        var weapon = weaponsManager.weaponsList.FindLast(held => held.isWeaponEnabled() && held.getWeaponSystemName() == weaponName);
        var gun = weapon ? weapon.getWeaponSystemManager() : null;
        if (!gun || !gun.canIncreaseRemainAmmo()) return 0;

        // Room for 12 and a pickup of 30 give 12; room for 30 and a pickup of 12 give 12 as well.
        // The cast drops any fraction, so rounding can't exceed the room.
        var taken = (int)fitAndTell(gun.ammoAmountToMaximumLimit(), ammoAmuntToAdd);
        if (taken > 0) gun.addAuxRemainAmmo(taken);
        return taken;
    }

    public static int getVehicleWeaponAmmoAmountToPick(vehicleWeaponSystem weaponsManager, string weaponName, int ammoAmuntToAdd)
    {
        // A mounted weapon carries its own enabled flag and Name, while its limits are asked of
        // the weapon system, which takes the weapon as an argument.
        var weapon = weaponsManager.weapons.FindLast(mounted => mounted.enabled && mounted.Name == weaponName);
        if (weapon == null || !weaponsManager.canIncreaseRemainAmmo(weapon)) return 0;

        var taken = (int)fitAndTell(weaponsManager.ammoAmountToMaximumLimit(weapon), ammoAmuntToAdd);
        if (taken > 0) weaponsManager.addAuxRemainAmmo(weapon, taken);
        return taken;
    }

    // ---- money and experience

    public static void setMoney(float moneyAmount, SceneObject objectToAddAmount, bool useMoneyRandomRange, Vector2 moneyRandomRange)
    {
        // With the random range on, moneyAmount is ignored.
        if (inHub(objectToAddAmount, static hub => hub.getCurrencySystem(), out var purse))
            purse.increaseTotalMoneyAmount(useMoneyRandomRange ? drawWhole(moneyRandomRange) : moneyAmount);
    }

    /// <summary>
    /// The cast cuts a fixed amount down, 7.9 to 7, while a drawn one is whole already.
    /// </summary>
    public static void setExperience(float experienceAmount, SceneObject objectToAddAmount, Transform objectTransform,
        bool useExperienceRandomRange, Vector2 experienceRandomRange)
    {
        if (findExperience(objectToAddAmount, out var experience))
            experience.getExperienceAmount((int)(useExperienceRandomRange ? drawWhole(experienceRandomRange) : experienceAmount),
                objectTransform, useTransformAsExpTextPosition: true, extraExperienceText: "");
    }

    public static void setExperienceMultiplier(float experienceMultiplierAmount, SceneObject objectToAddAmount,
        float experienceMultiplierDuration)
    {
        if (findExperience(objectToAddAmount, out var experience))
            experience.setExperienceMultiplier(experienceMultiplierAmount, experienceMultiplierDuration);
    }

    /// <summary>
    /// Fractions are cut off, so 2.9 gives 2 points and 0.5 gives 0.
    /// </summary>
    public static void setSkillPoints(float skillPointsAmount, SceneObject objectToAddAmount)
    {
        if (findExperience(objectToAddAmount, out var experience)) experience.getSkillPoints((int)skillPointsAmount);
    }

    static bool findExperience(SceneObject character, out playerExperienceSystem experience) =>
        inHub(character, static hub => hub.getPlayerExperienceSystem(), out experience);

    /// <summary>
    /// Halves go to the even neighbour: 2.5 becomes 2, and 3.5 becomes 4. Rounding can leave the
    /// range, as 1.2 to 1.4 gives 1.
    /// </summary>
    static float drawWhole(Vector2 range) => MathF.Round(Chance.Range(range.X, range.Y));
}
