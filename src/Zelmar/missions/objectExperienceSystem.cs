/*
 * Pays a configured reward to a player. sendExperienceToAttacker is the heart of it: it settles
 * who receives, swaps a vehicle for its driver, looks up the playerComponentsManager there and
 * hands each kind of reward that is switched on to the system that handles it. The kinds do not
 * depend on one another, so a player without a skills system still gets experience. Experience,
 * money and skill points can be fixed or drawn from a range by draw. Nothing here records that a
 * reward was paid, so a caller that wants it paid once has to see to that itself.
 */
namespace Zelmar;

/// <summary>What a beaten enemy, a finished mission or a found thing is worth, to whoever has earned it.</summary>
public class objectExperienceSystem : Component
{
    // ---- experience, with a number that floats up

    public bool useExperienceRandomRange;
    /// <summary>
    /// X and Y are the bounds passed to Chance.Range. Left at zero it counts as no range, and
    /// experienceAmount is paid instead.
    /// </summary>
    public Vector2 experienceRandomRange;
    public int experienceAmount;
    public bool useTransformAsExpTextPosition = true;
    /// <summary>
    /// Passed along with the experience. When empty, the first payout sets it to this component's
    /// own Transform and keeps it.
    /// </summary>
    public Transform objectTransform;
    public string extraExperienceText = "";

    // ---- money

    public bool useMoneyRandomRange;
    public Vector2 moneyRandomRange;
    public int moneyAmount;

    // ---- things

    public bool giveInventoryObject;
    public string inventoryObjectName = "";
    public int inventoryObjectAmount;
    public bool giveInventoryObjectList;
    public List<inventoryElementInfo> inventoryElementInfoList = new();
    public bool getInventoryObjectsFromInventoryBank;
    /// <summary>
    /// When empty, inventoryElementInfoList is used even if the bank is asked for.
    /// </summary>
    public inventoryBankSystem mainInventoryBankSystem;
    /// <summary>Beside the giver, when empty.</summary>
    public Transform positionToInstantiateInventoryObjectPickup;
    public float maxRadiusToInstantiate, forceAmount, forceRadius;
    public ForceMode inventoryObjectForceMode;
    /// <summary>They are scattered, and the player picks them up.</summary>
    public bool spawnAllInventoryObjects;

    // ---- strength

    public bool refillStamina, refillFullStamina;
    public float staminaAmountToRefill;
    public bool increaseInventorySlotsAmount;
    public int extraInventorySlotsAmount;
    public bool increaseInventoryWeightLimit;
    public float extraWeightLimit;
    public bool increaseStatsValues;
    public List<statInfo> statInfoList = new();

    // ---- what the player can do from now on

    public bool getSkillPoints, useSkillPointsRandomRange;
    public Vector2 skillPointsRandomRange;
    public int skillPointsAmount;
    public bool getSkill;
    public string skillToGetName = "";
    public bool showMessageOnGetSkill;
    public string messageOnGetSkill = "";
    public bool getAbility;
    public string abilityToGetName = "";
    public bool showMessageOnGetAbility;
    public string messageOnGetAbility = "";
    public bool getCraftingRecipes;
    public List<string> craftingRecipesList = new();

    // ---- to whom

    public bool setPlayerManually;
    /// <summary>
    /// Replaces the player passed to sendExperienceToPlayer; a direct call to
    /// sendExperienceToAttacker does not read it.
    /// </summary>
    public SceneObject playerToConfigure;
    /// <summary>
    /// Counts only while setPlayerManually is on and no receiver was passed on.
    /// </summary>
    public bool searchPlayerByTagIfNotAssigned = true;
    /// <summary>
    /// Overrules the receiver, even one that was passed in or set by hand.
    /// </summary>
    public bool sendAlwaysToMainPlayer;

    public bool useEventOnReward;
    /// <summary>
    /// Invoked last, when the rewards are handed out; not at all when no player was found.
    /// </summary>
    public EventList eventtOnReward = new();

    public class inventoryElementInfo
    {
        public string Name = "";
        public int inventoryObjectAmount;
    }

    /// <summary>A change to one of the player's stats.</summary>
    public class statInfo
    {
        public string Name = "";
        public bool statIsAmount = true;
        public float statExtraValue;
        public bool useRandomRange;
        /// <summary>From x to y.</summary>
        public Vector2 randomRange;
        public bool newBoolState;
    }

    // ---- asking for it

    public void sendExperienceToPlayer(SceneObject player) => sendExperienceToAttacker(setPlayerManually ? playerToConfigure : player);

    /// <summary>
    /// Does nothing unless setPlayerManually is on, as there is no other player to fall back on.
    /// </summary>
    public void sendExperienceToPlayerManually()
    {
        if (setPlayerManually) sendExperienceToAttacker(playerToConfigure);
    }

    /// <summary>
    /// Pays everything that is switched on to the attacker, its driver or the main player. Without
    /// a receiver, or with one that has no playerComponentsManager, it returns before anything is
    /// paid or any event is invoked.
    /// </summary>
    public void sendExperienceToAttacker(SceneObject attacker)
    {
        // The && parts belong together: sendAlwaysToMainPlayer is enough alone, while the search
        // for a missing receiver needs both other flags. An attacker that is missing with
        // setPlayerManually off stays missing, and the next line ends the call.
        if (sendAlwaysToMainPlayer || !attacker && setPlayerManually && searchPlayerByTagIfNotAssigned)
            attacker = ZLM_Utils.findMainPlayerOnScene();
        if (!attacker) return;
        // Has to be set before giveExperience, which passes it on.
        if (!objectTransform) objectTransform = Transform;
        // A vehicle earns for whoever drives it. Without a driver the vehicle itself is kept as
        // receiver and must have the playerComponentsManager.
        var driver = applyDamage.isVehicle(attacker) ? applyDamage.getVehicleDriver(attacker) : null;
        if (driver) attacker = driver;
        var hub = attacker.GetComponent<playerComponentsManager>();
        if (!hub) return;

        giveExperience(hub);
        if (moneyAmount != 0 && hub.mainCurrencySystem)
            hub.mainCurrencySystem.increaseTotalMoneyAmount(draw(useMoneyRandomRange, moneyRandomRange) ?? moneyAmount);
        if (giveInventoryObject) giveThings(hub);
        if (refillStamina) applyDamage.setStamina(staminaAmountToRefill, attacker, refillFullStamina);
        if (increaseInventorySlotsAmount) applyDamage.addInventoryExtraSpace(attacker, extraInventorySlotsAmount);
        if (increaseInventoryWeightLimit) applyDamage.increaseInventoryBagWeight(extraWeightLimit, attacker);
        if (increaseStatsValues) ZLM_Utils.increaseStatsByList(attacker.Transform, true, statInfoList);
        giveSkills(hub);
        if (getCraftingRecipes) ZLM_Utils.addNewBlueprintsUnlockedList(attacker, craftingRecipesList);
        if (useEventOnReward) eventtOnReward.Invoke();
    }

    /// <summary>A whole number out of the range; none when there is no range.</summary>
    static int? draw(bool useRange, Vector2 range) =>
        useRange && range != Vector2.Zero ? (int)MathF.Round(Chance.Range(range.X, range.Y)) : null;

    void giveExperience(playerComponentsManager hub)
    {
        // With the range on and set to (10, 20), a draw of 14.6 is rounded to 15. With the range
        // off or at (0, 0), draw returns null and experienceAmount counts.
        var amount = draw(useExperienceRandomRange, experienceRandomRange) ?? experienceAmount;
        // An amount of zero is not sent on at all, so extraExperienceText is not passed either.
        if (amount != 0 && hub.mainPlayerExperienceSystem)
            hub.mainPlayerExperienceSystem.getExperienceAmount(amount, objectTransform, useTransformAsExpTextPosition, extraExperienceText);
    }

    void giveSkills(playerComponentsManager hub)
    {
        if (getSkillPoints && hub.mainPlayerExperienceSystem)
            hub.mainPlayerExperienceSystem.getSkillPoints(draw(useSkillPointsRandomRange, skillPointsRandomRange) ?? skillPointsAmount);
        if (getSkill && hub.mainPlayerSkillsSystem)
        {
            hub.mainPlayerSkillsSystem.getSkillByName(skillToGetName);
            // With skillToGetName "Dash", the message "Learned -SKILLNAME-" is shown as "Learned
            // Dash".
            if (showMessageOnGetSkill) tell(hub, messageOnGetSkill = messageOnGetSkill.Replace("-SKILLNAME-", skillToGetName));
        }
        if (getAbility && hub.mainPlayerAbilitiesSystem)
        {
            hub.mainPlayerAbilitiesSystem.enableAbilityByName(abilityToGetName);
            if (showMessageOnGetAbility) tell(hub, messageOnGetAbility = messageOnGetAbility.Replace("-ABILITYNAME-", abilityToGetName));
        }
    }

    /// <summary>
    /// Comes after the grant, so a player without mainPickUpsScreenInfo still has the skill or
    /// ability and merely sees no message.
    /// </summary>
    static void tell(playerComponentsManager hub, string message)
    {
        if (hub.mainPickUpsScreenInfo) hub.mainPickUpsScreenInfo.recieveInfo(message);
    }

    // ---- things

    void giveThings(playerComponentsManager hub)
    {
        if (!positionToInstantiateInventoryObjectPickup) positionToInstantiateInventoryObjectPickup = Transform;
        // One named thing, the bank's contents or the configured list, in this order of choice.
        // Configured amounts are raised to at least 1 and stored, so 0 gives one piece; amounts
        // from the bank are passed as they are, and a null bank list gives nothing.
        if (!giveInventoryObjectList) give(hub, inventoryObjectName, inventoryObjectAmount = Math.Max(1, inventoryObjectAmount));
        else if (getInventoryObjectsFromInventoryBank && mainInventoryBankSystem)
            foreach (var thing in mainInventoryBankSystem.getBankInventoryListFromFullBank() ?? []) give(hub, thing.Name, thing.amount);
        else
            foreach (var thing in inventoryElementInfoList)
                give(hub, thing.Name, thing.inventoryObjectAmount = Math.Max(1, thing.inventoryObjectAmount));
    }

    /// <summary>What does not fit into the bag lies beside the giver.</summary>
    void give(playerComponentsManager hub, string name, int amount)
    {
        // Set by giveThings before the first call. Both branches use the same place, radius and
        // forces, so a new setting for scattering has to be passed in both.
        var place = positionToInstantiateInventoryObjectPickup;
        if (spawnAllInventoryObjects)
            applyDamage.giveInventoryObjectToCharacter(hub.SceneObject, name, amount, place, forceAmount, maxRadiusToInstantiate,
                inventoryObjectForceMode, forceRadius, spawnAllInventoryObjects);
        else
            thingTransfer.give(hub.SceneObject, name, amount, new thingsOnGround(place, Vector3.Up)
            {
                spread = maxRadiusToInstantiate,
                forceAmount = forceAmount,
                forceRadius = forceRadius,
                forceMode = inventoryObjectForceMode,
            });
    }
}
