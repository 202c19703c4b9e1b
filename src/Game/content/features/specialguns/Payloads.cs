/*
 * Cycles one gun through a fixed table of loads, each with its own projectile, damage, speed and
 * firing interval. AddTo prepares the gun once, binds its secondary action to LoadNext and puts in
 * the first load. From then on Load copies the chosen entry into the gun's settings and recolours
 * the tanks, so it needs both Gun and Tanks to be set beforehand.
 */
namespace Game.Content;

/// <summary>What the prototype is loaded with. Its second function goes on to the next, and its tanks show which it is.</summary>
public sealed class Payloads : Component
{
    sealed record Payload(string Name, Color Color, SceneObject Shot, float Damage, float Speed, float SecondsBetweenShots);

    static readonly Payload[] all =
    [
        new("Nano Blade", Color.White, SpecialShots.Blade, Damage: 25, Speed: 55, SecondsBetweenShots: 0.3f),
        new("Spear", Theme.Accent, SpecialShots.Spear, Damage: 60, Speed: 40, SecondsBetweenShots: 1.2f),
        new("Black Hole", Color.Hex(0x2B1450), SpecialShots.BlackHole, Damage: 4, Speed: 17, SecondsBetweenShots: 1.2f),
        new("Dissolver", SpecialModels.Cyan, SpecialShots.Dissolver, Damage: 0, Speed: 30, SecondsBetweenShots: 1.2f),
        new("Lifter", Color.Hex(0x7CF0A8), SpecialShots.Lifter, Damage: 0, Speed: 30, SecondsBetweenShots: 0.8f),
    ];

    public playerWeaponSystem Gun;
    public MeshRenderer Tanks;
    public int Loaded;

    public string LoadedName => all[Loaded].Name;

    internal static void AddTo(playerWeaponSystem gun)
    {
        var (settings, payloads) = (gun.weaponSettings, gun.SceneObject.AddComponent<Payloads>());
        settings.projectileWithAbility = settings.useSecondaryAction = true;
        // Load does not touch the explosion values, so they stay the same whichever payload is in.
        settings.explosionForce = 600;
        settings.explosionRadius = SpecialShots.HoleRadius;
        settings.impactParticles = SpecialShots.LiftEffect; // the lifter alone shows any
        settings.secondaryAction.Bind(payloads, static payloads => payloads.LoadNext());

        var tanks = Figures.Show("Tanks", settings.projectilePosition[0].Parent, SpecialModels.PrototypeTanks(),
            Paint.Material(Color.White));
        payloads.Gun = gun;
        payloads.Tanks = tanks.GetComponent<MeshRenderer>();
        payloads.Load(0);
    }

    public void LoadNext()
    {
        // The remainder wraps the last payload round to the first: with five of them, (4 + 1) % 5
        // is 0.
        Load((Loaded + 1) % all.Length);
        SpecialGuns.Announce(Gun, LoadedName);
    }

    void Load(int index)
    {
        Loaded = index;
        var payload = all[index];
        var settings = Gun.weaponSettings;
        Gun.weaponProjectile = payload.Shot;
        Tanks.SharedMaterial = Paint.Material(payload.Color, "Unlit");
        settings.projectileDamage = payload.Damage;
        settings.projectileSpeed = payload.Speed;
        settings.fireRate = payload.SecondsBetweenShots;
        // Worked out afresh at each load, so the flag goes off again as soon as the spear gives
        // way to the next payload.
        settings.killInOneShot = payload.Shot == SpecialShots.Spear;
    }
}
