namespace Game.Content;

/// <summary>Guns and boxes of ammunition as things in the inventory.</summary>
public static class GunItems
{
    const float WearOfAShot = 0.05f;

    public static void Enter(Catalog catalog, Gun gun)
    {
        var model = SceneObject.Template(gun.Name);
        gun.Model.Make(model.Transform);
        var weight = MathF.Round(ModelIcon.BoundsOf(model).Size.Z * 4, 1);
        catalog.AddFirearm(gun.Name, "A gun. Every shot wears it a little.", model, weight).useDurability = true;
    }

    public static void EnterAmmunition(Catalog catalog)
    {
        foreach (var gun in Guns.Fed)
        {
            var (name, rounds, paint) = gun.Ammo;
            var record = catalog.Add(Catalog.Ammunition, name, "Combine it with its gun.", ThingModels.AmmoBox(name, Color.Hex(paint)));
            record.amountPerUnit = rounds;
            record.weight = 0.4f;
            record.newBehaviorOnCombineMessage = "-OBJECT-: -AMOUNT- more rounds";
            record.canBeCombined = record.useNewBehaviorOnCombine = true;
            var kind = Pickups.Make<ammoPickup>(record);
            kind.ammoName = gun.Name;
            kind.SceneObject.AddComponent<ammoOnInventory>().mainAmmoPickup = kind;
        }
    }

    /// <summary>The hero's guns live in his inventory, and the quick slots choose among them.</summary>
    public static void Wire(Character player, playerWeaponsManager manager)
    {
        manager.playerInventoryManager = player.Hub.mainInventoryManager;
        manager.storePickedWeaponsOnInventory = manager.notActivateWeaponsAtStart = manager.checkDurabilityOnObjectEnabled = true;
        manager.drawWeaponWhenPicked = manager.changeToNextWeaponWhenEquipped = manager.activateDualWeaponsEnabled = true;
        foreach (var weapon in manager.weaponsList)
        {
            var (gun, record) = (weapon.weaponSystemManager, Catalog.All[weapon.getWeaponSystemName()]);
            var wear = gun.mainDurabilityInfo = weapon.SceneObject.AddComponent<durabilityInfoOnFireWeapons>();
            wear.objectName = record.Name;
            wear.mainCharacterGameObject = player.Body;
            wear.durabilityAmount = wear.maxDurabilityAmount = record.maxDurabilityAmount;
            gun.useObjectDurability = true;
            gun.durabilityUsedOnAttack = WearOfAShot;
            gun.setWeaponInventorySlotIcon(record.icon);
        }

        var hand = player.Get<GunHand>();
        hand.Bar = player.Get<inventoryQuickAccessSlotsSystem>();
        hand.Bar.eventToSetFireWeaponsMode.Bind(hand, static hand => hand.Take());
        manager.playerInventoryManager.eventOnInventoryListChange.Bind(hand,
            static hand => hand.NoticePistols(hand.Manager.playerInventoryManager));
        Memory.KeepOf(player, player.Get<GunHand>(), "Pair Of Guns", static hand => hand.Pairs, static (hand, pairs) => hand.Recall(pairs));
        Memory.KeepOf(player, hand, "Two Pistols", static hand => [hand.ArePistolsPaired ? 1 : 0],
            static (hand, state) => hand.RecallPistols(paired: state[0] > 0));
        // also of those that he has put into a locker
        Memory.KeepOf(player, manager, "Magazines", static manager => manager.weaponsList.SelectMany(static gun =>
            new float[] { SavedNumbers.Of(gun.getWeaponSystemName()), gun.getProjectilesInMagazine() }), static (manager, state) =>
            {
                foreach (var saved in state.Chunk(2))
                {
                    var known = manager.weaponsList.Find(gun => SavedNumbers.Of(gun.getWeaponSystemName()) == saved[0]);
                    var gun = known ? known.weaponSystemManager : null;
                    if (gun) gun.setAllAmmo(gun.getProjectilesInMagazine() + gun.weaponSettings.remainAmmo, (int)saved[1]);
                }
            });
        foreach (var (slot, gun) in FirearmsFeature.FirstGuns.Index()) InventoryFeature.Give(player, gun.Name, quickSlot: slot);
    }
}
