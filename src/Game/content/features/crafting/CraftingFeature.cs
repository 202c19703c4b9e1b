namespace Game.Content;

/// <summary>Things are made of other things, and some of them are put up in the city.</summary>
public sealed class CraftingFeature : Feature
{
    public const string Build = "Build";

    static readonly Texture icon = Glyphs.Draw(Glyphs.Line(-0.75f, -0.75f, -0.75f, 0.1f, 0.75f, 0.1f, 0.75f, -0.75f, -0.75f, -0.75f),
        Glyphs.Line(0, -0.75f, 0, 0.1f), Glyphs.Line(0, 0.3f, 0, 0.85f), Glyphs.Line(-0.27f, 0.58f, 0.27f, 0.58f));

    public override void AddControls(ControlTable table) => BuildMode.AddControls(table);

    public override void AddClips() => CraftMoves.Add();
    public override void AddStates(HumanController animator) => CraftMoves.AddStates(animator);

    public override void AddItems(Catalog catalog)
    {
        Recipes.Enter(catalog);
        Buildables.Enter(catalog);
    }

    public override void AddParts(Character player)
    {
        var craft = player.Hub.mainCraftingSystem = player.Add<craftingSystem>();
        craft.craftingSystemEnabled = true;
        CraftMoves.Use(craft);
        craft.useOnlyBlueprintsUnlocked = craft.useEventOnUnlockBlueprint = true;
        craft.extraMessageOnUnlockBlueprint = "can be made at a crafting bench now";
        craft.allowAllObjectCategoriesToCraftAtAnyMomentEnabled = false;
        craft.objectCategoriesToCraftAvailableAtAnyMoment.AddRange(Recipes.Anywhere);

        craft.mainCraftingPlacementSystem = player.Add<craftingPlacementSystem>();
        BuildMode.AddTo(player);
        var build = player.Ability(Build, icon,
                "Puts up what you have made: barricades, sentries and the like. It also connects machines.")
            .OnPress(player.Get<BuildMode>(), static mode => mode.Toggle());
        // building ends when he takes another ability or another shape, or falls
        build.deactivateAbilityWhenChangeToAnother = build.useEventOnDeactivateAbility = true;
        build.eventOnDeactivateAbility.Bind(craft, static craft => craft.setPlacementActiveState(false));

        // a heavy blow knocks materials loose
        var search = player.Add<searchMeleeSurfaceSystem>();
        search.searchSurfaceEnabled = false; // the blow itself has been heard already
        search.checkForMaterialsZoneToExtract = true;
        search.maxDetectionDistanceToExtract = MaterialPile.Reach;
        search.playerTransform = player.Body.Transform;
    }

    public override void Wire(Character player)
    {
        var (hub, craft) = (player.Hub, player.Hub.mainCraftingSystem);
        craft.mainInventorymanager = hub.mainInventoryManager;
        craft.pauseManager = hub.mainPauseManager;
        craft.playerGameObject = player.Body;
        craft.mainPlayerController = player.Controller;
        craft.mainPlayerStatsSystem = hub.mainPlayerStatsSystem;
        craft.eventOnUnlockBlueprint.Bind(hub.mainInventoryManager, static (bag, text) => bag.showObjectMessage(text, 3));
        player.Get<searchMeleeSurfaceSystem>().mainGrabbedObjectMeleeAttackSystem = hub.mainGrabbedObjectMeleeAttackSystem;
        BuildMode.Wire(player);

        // the game goes on while he makes things, and so do his enemies
        player.Health.eventOnHit.Bind(craft, static craft => craft.stopUsingWorkbenchOnDamageReceived());
        craft.eventToStopUsingWorkbenchOnDamageReceived.Bind(craft, static craft => craft.mainCraftingUISystem.closeMenuPanelIfOpened());
        craft.eventOnCloseWorkbench.Bind(craft, static craft =>
        {
            craft.setOpenFromWorkbenchState(false, null);
            craft.setCurrentcurrentCraftingWorkbenchSystem(null);
        });
    }

    public override void Bind(Character player, Bindings controls) => BuildMode.Bind(player.Hub.mainCraftingSystem, controls);

    public override void AddHud(Character player, Hud hud)
    {
        CraftingScreen.AddTo(player, hud);
        BuildMode.AddHud(player, hud);
    }

    public override void FurnishForFreePlay(CityPlan city)
    {
        BuildMode.Forbid(city.SiteOf(Places.Market));
        var site = city.SiteOf(Places.BuildingSite);
        Bench.AddTo(site, "Site Bench", new(-15.5f, 0, -1.6f), yaw: 180, number: 1, keeps: true);
        Bench.AddTo(city.SiteOf(Places.Lab), "Lab Bench", new(-20, 0, -12.5f), yaw: 90, number: 2, keeps: false);
        PowerPlant.AddTo(site, new(-24, 0, -3));

        MaterialPile.AddTo(site, new(-18, 0, -11.5f), Materials.Wood);
        MaterialPile.AddTo(city.SiteOf(Places.Harbour), new(-18, 0, -5), Materials.Scrap);
        MaterialPile.AddTo(city.SiteOf(Places.Park), new(10, 0, 13), Supplies.Herb);
        MaterialPile.AddTo(city.SiteOf(Places.Lab), new(-13, 0, -6), Materials.Crystal);
    }
}
