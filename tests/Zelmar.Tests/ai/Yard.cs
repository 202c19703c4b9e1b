/*
 * Gives the derived tests a common scene: a host, a floor, a navigation mesh and a hero whose lost
 * health can be read as Harm. A test adds its walls, calls Begin, and then spawns enemies through
 * the helpers. The hero is null until Begin has run, so Harm, HeroAt and Hurt must not be used
 * earlier.
 */
using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.Ai;

/// <summary>A floor with the game's hero on it, to which a test adds walls and then enemies.</summary>
public abstract class Yard : IDisposable
{
    const string GunTurret = "Turret";

    /// <summary>
    /// Yields one theory case per enemy name plus the turret, which Attacker spawns by a way of its
    /// own.
    /// </summary>
    public static TheoryData<string> Attackers => [.. Enemies.All.Select(enemy => enemy.Name), GunTurret];

    protected readonly Host host = new(1);
    protected playerComponentsManager hero;

    public void Dispose() => host.Dispose();

    protected Vector3 HeroAt { get => hero.Transform.Position; set => hero.Transform.Position = value; }
    protected float Harm => hero.mainHealth.maxHealthAmount - hero.mainHealth.healthAmount;

    /// <summary>Call it when the walls stand.</summary>
    protected void Begin(Vector3 heroAt = default, bool floor = true)
    {
        var managers = new SceneManagers();
        if (floor) Course.Floor();
        // Comes after the floor and the test's walls, so that the mesh is built with them in
        // place.
        NavigationMesh.Build();
        hero = managers.AddPlayer(Hero.Template, heroAt);
        // Both values start at 1000, so Harm starts at 0; with regeneration and shield off, two
        // hits of 9 read as 18.
        hero.mainHealth.healthAmount = hero.mainHealth.maxHealthAmount = 1000;
        hero.mainHealth.regenerateHealth = hero.mainHealth.useShield = false;
    }

    protected static SceneObject Attacker(string name) =>
        name == GunTurret ? Turret.Spawn(AITurret.weaponType.machineGun, default) : Enemies.Named(name).Spawn(default);

    protected static findObjectivesSystem Enemy(Vector3 feet, float yaw = 0, Enemy kind = null) =>
        (kind ?? Enemies.Thug).Spawn(feet, yaw).GetComponent<findObjectivesSystem>();

    /// <summary>
    /// Instantiates the kind's Hunting object instead of calling Spawn, and searches the children
    /// because the component need not sit on the root.
    /// </summary>
    protected static findObjectivesSystem Hunter(Vector3 feet, Enemy kind = null) =>
        SceneObject.Instantiate((kind ?? Enemies.Thug).Hunting, feet, Quaternion.Identity).GetComponentInChildren<findObjectivesSystem>();

    protected static void Wall(float x, float z, float width, float depth = 0.5f) => Course.Box(new(x, 2, z), new(width, 4, depth), "wall");

    protected void Until(Func<bool> done, float atMost = 20) => Walker.RunUntil(host, done, atMost);

    /// <summary>
    /// Takes 0.3 simulated seconds in all: the key is held for 0.1 and the game runs on for 0.2
    /// after the release.
    /// </summary>
    protected void Tap(Key key)
    {
        Devices.Next.Press(key);
        host.Run(0.1f);
        Devices.Next.Release(key);
        host.Run(0.2f);
    }

    protected static float Apart(Component one, Vector3 place) => Vector3.Distance(one.Transform.Position, place);

    protected void Hurt(Component victim, float amount = 1) =>
        applyDamage.checkToDamageZLMCharacterExternally(amount, victim.SceneObject, hero.SceneObject);
}
