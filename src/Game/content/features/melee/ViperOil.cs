/*
 * Adds the oil to the catalog and prepares both sides of its effect. Enter makes the item and its
 * pickup, LetTake gives a weapon the poisoned damage type, and MakeSensitive makes a body respond
 * to it. The effect needs the last two together, joined by the id Venom.
 */
namespace Game.Content;

/// <summary>Rubbed on a blade or a bat, it makes each hit hurt twice as much, for half a minute.</summary>
static class ViperOil
{
    /// <summary>
    /// Also ties the pickup to the weapon's entry, so both must use this constant.
    /// </summary>
    public const string Name = "Viper Oil";

    const int Venom = 2;
    /// <summary>
    /// The item's description says half a minute in words and does not follow this value.
    /// </summary>
    const float Seconds = 30;

    static readonly Color green = Color.Hex(0x6FBF3F);

    public static void Enter(Catalog catalog)
    {
        // Each part starts where the last one ends: 0.16, then 0.21, up to 0.26.
        var flask = new MeshBuilder().In(green).Pillar(Vector3.Zero, 0.07f, 0.16f).Pillar(new(0, 0.16f, 0), 0.07f, 0.05f, 0.03f)
            .In(Paint.Wood).Pillar(new(0, 0.21f, 0), 0.03f, 0.05f);
        var record = catalog.Add(Catalog.Supplies, Name, "For the weapon in your hand: it hurts twice as much for half a minute.",
            ThingModels.Of(Name, flask));
        record.canBeUsed = record.useNewBehaviorOnUse = record.canBePlaceOnQuickAccessSlot = record.canBeSetOnQuickSlots = true;
        record.newBehaviorOnUseMessage = "Your weapon drips with venom";
        record.newBehaviorOnUnableToUseMessage = "Take a weapon first";
        record.weight = 0.2f;
        var kind = Pickups.Make<meleeWeaponConsumablePickup>(record);
        kind.weaponConsumableName = Name;
        kind.SceneObject.AddComponent<meleeWeaponConsumableOnInventory>().mainMeleeWeaponConsumablePickup = kind;
    }

    public static void LetTake(grabPhysicalObjectMeleeAttackSystem weapon)
    {
        weapon.useGeneralDamageTypeID = true;
        var poisoned = new grabPhysicalObjectMeleeAttackSystem.damageTypeAndReactionInfo
        {
            Name = Name, buffObjectName = Name, damageTypeID = Venom, useDamageTypeDuration = true, damageTypeDuration = Seconds,
            useEventToDeactivateDamageType = true,
        };
        // Ends the venom by setting another id than Venom.
        poisoned.eventToDeactivateDamageType.Bind(weapon, static weapon => weapon.setNewGeneralDamageTypeID(-1));
        // Adds without looking for an earlier entry, so call this once for each weapon.
        weapon.damageTypeAndReactionInfoList.Add(poisoned);
    }

    /// <summary>A resistance just below 0 doubles the damage.</summary>
    public static void MakeSensitive(health life)
    {
        life.useDamageTypeCheck = true;
        life.damageTypeInfoList.Add(new() { Name = Name, damageTypeID = Venom, damageTypeResistance = -0.001f });
    }
}
