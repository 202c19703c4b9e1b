using static Zelmar.findObjectivesSystem;

namespace Game.Content;

/// <summary>One kind of enemy. What its arms bring, it uses as the hero does.</summary>
/// <param name="Color">Of its button on the Drill Ground.</param>
/// <param name="Arms">The features it fights with; it gets a brain for each.</param>
public sealed record Enemy(string Name, Look Look, Temper Temper, float Health, Color Color, params Feature[] Arms)
{
    static readonly Dictionary<(string Name, bool Hunts), SceneObject> templates = [];

    /// <summary>The template of one that minds its own business until it sees or hears the hero.</summary>
    public SceneObject OnGuard => Kept(hunts: false);

    /// <summary>The template of one that knows where the hero is, and never gives up.</summary>
    public SceneObject Hunting => Kept(hunts: true);

    /// <summary>Into the scene, on guard. What is returned is what moves and can be hurt.</summary>
    public SceneObject Spawn(Vector3 feet, float yaw = 0) =>
        SceneObject.Instantiate(OnGuard, feet, Quaternion.Euler(0, yaw, 0)).GetComponentInChildren<health>().SceneObject;

    SceneObject Kept(bool hunts) =>
        templates.TryGetValue((Name, hunts), out var known) ? known : templates[(Name, hunts)] = MakeTemplate(hunts);

    /// <summary>A template of the caller's own, to add to.</summary>
    public SceneObject MakeTemplate(bool hunts)
    {
        var mind = new EnemiesFeature { Temper = Temper, Faction = Factions.Gang, Hunts = hunts };
        var enemy = Character.AI(Name, Look, Tags.Enemy, [mind, .. Arms]);
        enemy.Health.healthAmount = enemy.Health.maxHealthAmount = Health;
        Visor.MakeScannable(enemy);
        Siphon.MakeDrainable(enemy);
        Loot.AddTo(enemy);
        GrowthFeature.Reward(enemy);
        Drowning.AddTo(enemy);
        return enemy.Root;
    }

    /// <summary>He would just stand there with grenades, a bow or a phone, say, or with powers that his temper makes nothing of.</summary>
    public void ExpectToFight()
    {
        foreach (var arm in Arms)
        {
            if (arm is not (FistsFeature or MeleeFeature or FirearmsFeature or PowersFeature or AbilitiesFeature))
                throw new WiringException($"\"{Name}\" has no brain for {arm.GetType().Name}");
            if (arm is FirearmsFeature { Gun: { Shoots: false } gun })
                throw new WiringException($"\"{Name}\" can't fight with \"{gun.Name}\"");
        }

        var hasFists = Arms.Any(static arm => arm is FistsFeature);
        if (!hasFists && Arms.Any(static arm => arm is MeleeFeature))
            throw new WiringException($"\"{Name}\" has a {nameof(MeleeFeature)}, which needs a {nameof(FistsFeature)}");
        if (!hasFists && !Arms.Any(arm => arm is FirearmsFeature || arm is PowersFeature && Temper.Style == AIAttackType.powers))
            throw new WiringException($"\"{Name}\" has nothing to fight with that suits his temper");
    }

    public override string ToString() => Name;
}
