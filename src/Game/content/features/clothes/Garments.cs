using Game.City;
using Game.Humanoid;

namespace Game.Content;

/// <summary>All that the hero can wear, and what each piece does for him.</summary>
static class Garments
{
    public const string Hood = "Hood", Cap = "Cap", Helmet = "Helmet", Vest = "Vest", Pads = "Pads", Belt = "Belt", Pack = "Pack";
    /// <summary>The full set.</summary>
    public const string Armour = "Armour";
    public const string Head = "Head", Chest = "Chest", Limbs = "Limbs", Waist = "Waist", Back = "Back";
    /// <summary>Damage that a vest stops a part of.</summary>
    public const string Shots = "Shots";
    public const int ShotsID = 1;

    static readonly Color cloth = Color.Hex(0x3A4256), plate = Color.Hex(0xA9B1BD), dark = Color.Hex(0x23252D);

    public static readonly Garment[] All =
    [
        new(Hood, Head, Clothes.Hood, BodyPart.Cap, cloth),
        new(Cap, Head, Clothes.Cap, BodyPart.Cap, Color.Hex(0xC8553D)),
        new(Helmet, Head, Clothes.Helmet, BodyPart.Head, plate)
        {
            Covers = static at => at.Y > 1.592f,
            Thicker = 0.01f,
            Trim = static (at, color) => at.Z > -0.012f && MathF.Abs(at.Y - 1.685f) < 0.024f ? dark : color,
        },
        new(Vest, Chest, Clothes.Vest, BodyPart.Trunk, cloth)
        {
            Covers = static at => at.Y > 1.195f + 0.25f * MathF.Abs(at.X) && at.Y < 1.457f && MathF.Abs(at.X) < 0.155f,
            Trim = static (at, color) => MathF.Abs(at.Y - 1.33f) < 0.02f ? Paint.Signal : color,
        },
        new(Pads, Limbs, Clothes.Pads, BodyPart.Armour, plate) { Sample = static at => at.X > 0 && at.Y > 1 },
        new(Belt, Waist, Clothes.Belt, BodyPart.Pack, Paint.Wood),
        new(Pack, Back, Clothes.Pack, BodyPart.Pack, Color.Hex(0x5F6B3C)) { Shift = new(0, 0, 0.035f) },
    ];

    public static void Enter(Catalog catalog)
    {
        Garment.Prepare();
        Add(catalog, Hood, 60, 0.4f, "Whoever wears it can go unseen for a while.");
        Add(catalog, Cap, 10, 0.2f, "Keeps the sun out of your eyes.");
        Add(catalog, Helmet, 70, 2, "15 more health.", wear: 120);
        Add(catalog, Vest, 120, 5, "30 more health, and shots hurt less.", wear: 200);
        Add(catalog, Pads, 60, 2, "15 more health. A full set with helmet and vest.", wear: 120);
        Add(catalog, Belt, 50, 1, "You can lift 700 kg more, even a van.");
        Add(catalog, Pack, 80, 1, "You can carry 25 kg more.");
    }

    static void Add(Catalog catalog, string name, int dollars, float weight, string description, float wear = 0)
    {
        var garment = Array.Find(All, garment => garment.Name == name);
        var record = Catalog.Price(catalog.Add(Catalog.Clothes, name, description, garment.MakeModel()), dollars);
        record.isArmorClothAccessory = record.canBeEquiped = record.setMaximumAmountPerSlot = true;
        record.maximumAmountPerSlot = 1;
        record.weight = weight;
        record.useDurability = wear > 0;
        record.durabilityAmount = record.maxDurabilityAmount = wear;

        var pickup = Pickups.Make<armorClothPickup>(record);
        pickup.objectName = name;
        pickup.categoryName = garment.Region;
        pickup.SceneObject.AddComponent<armorClothOnInventory>().mainArmorClothPickup = pickup;
    }

    // ---- what they do

    public static void AddGifts(Character player)
    {
        var (hub, wardrobe) = (player.Hub, player.Hub.mainInventoryCharacterCustomizationSystem);
        var health = player.Health.maxHealthStatName;
        wardrobe.mainArmorClothPieceTemplateData = new();
        wardrobe.mainFullArmorClothTemplateData = new();

        Gives(Hood, new armorClothStatsInfo
        {
            activateAbility = true,
            abilityToActivateName = Stealth,
            useRemoteEvent = true,
            remoteEventNameListOnUnequip = [KeepFound],
        });
        player.RemoteEvent(KeepFound).Bind(hub.mainPlayerAbilitiesSystem, static abilities =>
        {
            // while he wore it, he may also have found the ability itself, which he keeps
            if (Shell.Stored.IsOn(Shell.Stored.FoundAbility + Stealth)) abilities.enableAbilityByName(Stealth);
            // the button for abilities must always have one
            if (!abilities.hasCurrentAbility)
                abilities.setCurrentAbilityByName(abilities.getAbilityByName(Stealth).abilityEnabled ? Stealth : Abilities.Web);
        });
        Gives(Helmet, More(health, 15));
        Gives(Vest, More(health, 30), new armorClothStatsInfo { damageTypeName = Shots, increaseDamageType = true, extraDamageType = 5 });
        Gives(Pads, More(health, 15));
        Gives(Belt, More(hub.mainGrabObjects.strengthAmountStatName, 700));
        Gives(Pack, More(hub.mainInventoryWeightManager.inventoryWeightLimitStatName, 25));
        wardrobe.mainFullArmorClothTemplateData.fullArmorClothTemplateList.Add(new()
        {
            Name = Armour, fullArmorPiecesList = [Helmet, Vest, Pads], armorClothStatsInfoList = [More(health, 20)],
        });

        void Gives(string piece, params armorClothStatsInfo[] gifts) =>
            wardrobe.mainArmorClothPieceTemplateData.armorClothPieceTemplateList.Add(new()
            {
                Name = piece,
                armorClothStatsInfoList = [.. gifts]
            });
    }

    const string Stealth = "Stealth", KeepFound = "Keep Found Stealth";

    static armorClothStatsInfo More(string stat, float amount) => new() { Name = stat, statAmount = amount };
}
