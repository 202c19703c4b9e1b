namespace Game.Content;

/// <summary>All subjects of the game. Their parts are added to a character, and so run in each frame, in this order.</summary>
public static class Features
{
    public static readonly Feature[] All =
    [
        new HudFeature(),
        new MovementFeature(),
        new ViewFeature(),
        new GravityFeature(),
        new TravelFeature(),
        new StepsFeature(),
        new BreathFeature(),
        new ActionsFeature(),
        new ModesFeature(),
        new DevicesFeature(),
        new LocksFeature(),
        new InventoryFeature(),
        new DestructionFeature(),
        new GrabbingFeature(),
        new ReactionsFeature(),
        new FistsFeature(),
        new MeleeFeature(),
        new FirearmsFeature(),
        new ShootingFeature(),
        new ArsenalFeature(),
        new FittingsFeature(),
        new ArcheryFeature(),
        new GrenadesFeature(),
        new AbilitiesFeature(),
        new PowersFeature(),
        new WebsFeature(),
        new RemoteFeature(),
        new ClimbingFeature(),
        new VehiclesFeature(),
        new BeastFeature(),
        new ShapesFeature(),
        new EnemiesFeature(),
        new MapFeature(),
        new StreetLifeFeature(),
        new FixturesFeature(),
        new FindsFeature(),
        new TradeFeature(),
        new StatsFeature(),
        new SavingFeature(),
        new MissionsFeature(),
    ];
}
