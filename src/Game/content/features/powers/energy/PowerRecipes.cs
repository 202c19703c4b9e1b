/*
 * Builds the thrown powers from a name, an icon, costs and flags, and finishes them with Throwing,
 * which adds the projectile's look, damage and speed. PowersFeature calls these methods while it
 * equips a character: Bolt for the player and for AIs, the rest for the player. The methods keep
 * no state between calls, so a change to a returned power does not reach a later one through this
 * class.
 */
using static Game.Content.Glyphs;

namespace Game.Content;

/// <summary>The powers that throw something: their numbers, their looks and their sounds.</summary>
public static class PowerRecipes
{
    /// <summary>
    /// The crystal in PowerYard teaches the power by this same name, so both sides have to use the
    /// constant.
    /// </summary>
    public const string SeekersName = "Seekers";

    public static readonly Color Violet = Color.Hex(0xA66BFF);

    public static readonly Texture BoltIcon =
        Draw(Line(0.25f, 0.9f, -0.5f, -0.12f, -0.05f, -0.12f, -0.25f, -0.9f, 0.5f, 0.18f, 0.05f, 0.18f, 0.25f, 0.9f));

    /// <summary>One after another while the button is held.</summary>
    public static Power Bolt(Color color, float damage, float speed)
    {
        // At 0.26 seconds apart, holding gives nearly four bolts a second for about 23 energy, so
        // a store of 100 is spent in a little over four seconds if nothing flows back.
        var bolt = Power.Named("Energy Bolt", BoltIcon, color, cost: 6, secondsBetween: 0.26f, PowerSounds.Bolt, "Hold to keep casting.");
        bolt.automatic = true;
        return bolt.Throwing(PowerEffects.Orb(color, radius: 0.13f), damage, speed);
    }

    public static Power Volley()
    {
        var green = Color.Hex(0x3FE08F);
        var icon = Draw(Line(0, -0.85f, 0, 0.35f), Ring(0, 0.62f, 0.2f), Line(0, -0.85f, -0.5f, 0), Ring(-0.66f, 0.24f, 0.2f),
            Line(0, -0.85f, 0.5f, 0), Ring(0.66f, 0.24f, 0.2f));
        var volley = Power.Named("Homing Volley", icon, green, cost: 30, secondsBetween: 0.1f, PowerSounds.Volley,
            "Hold and sweep over enemies, then let go.");
        volley.isHommingProjectile = true;
        volley.homingProjectilesMaxAmount = 5;
        volley.tagToLocate = [Tags.Enemy];
        volley.useCustomReticle = true;
        volley.customReticle = Draw([Ring(0, 0, 0.62f, 32), .. Rays(4, 0.45f, 0.9f)]);
        return volley.Throwing(PowerEffects.Orb(green, radius: 0.15f), damage: 42, speed: 24);
    }

    /// <summary>Three small ones at a press, which find the nearest enemy in sight by themselves.</summary>
    public static Power Seekers()
    {
        var gold = Color.Hex(0xFFC933);
        var icon = Draw(Ring(0.45f, 0.45f, 0.35f), Line(-0.8f, -0.8f, -0.7f, -0.1f, -0.35f, 0.3f, -0.05f, 0.42f),
            Line(-0.8f, -0.8f, -0.1f, -0.7f, 0.3f, -0.35f, 0.42f, -0.05f));
        var seekers = Power.Named(SeekersName, icon, gold, cost: 6, secondsBetween: 0.12f, PowerSounds.Spark,
            "Three sparks that find the nearest enemy.");
        seekers.automatic = seekers.useBurst = seekers.isSeeker = seekers.useProjectileSpread = true;
        // Three hits at 11 damage make 33 for one press, still less than the 42 of a single volley
        // orb.
        seekers.burstAmount = 3;
        seekers.spreadAmount = 12;
        seekers.waitTimeToSearchTarget = 0.08f;
        seekers.tagToLocate = [Tags.Enemy];
        return seekers.Throwing(PowerEffects.Orb(gold, radius: 0.08f), damage: 11, speed: 24);
    }

    public static Power FireBomb()
    {
        var orange = Color.Hex(0xFF7A2E);
        var bomb = Power.Named("Fire Bomb", Flame, orange, cost: 35, secondsBetween: 0.5f, PowerSounds.Whoosh, "Aim to see where it lands.")
            .Throwing(PowerEffects.Orb(orange, radius: 0.2f), damage: 5, speed: 20);
        // The orb itself carries only 5 damage, and the blast brings the other 60. Explosive
        // changes the power in place, so its result needs no assignment.
        GunRecipes.Explosive(bomb, damage: 60, radius: 4);
        // The arc that these flags ask for is set up in PowersFeature.WirePlayer, which runs for
        // the player only.
        bomb.launchProjectile = bomb.useParableSpeed = bomb.useMaxDistanceWhenNoSurfaceFound = true;
        (bomb.activateLaunchParableThirdPerson, bomb.activateLaunchParableFirstPerson) = (true, true);
        bomb.maxDistanceWhenNoSurfaceFound = 30;
        return bomb;
    }

    public static Power Frost()
    {
        var icon = Draw([.. Rays(6, 0, 0.9f), Ring(0, 0, 0.45f, 6)]);
        var frost = Power.Named("Frost", icon, Chill.Ice, cost: 20, secondsBetween: 0.4f, PowerSounds.Frost,
            "Freezes an enemy for five seconds.").Throwing(Chill.Shard, damage: 0, speed: 45);
        frost.projectileWithAbility = true;
        frost.impactSoundEffect = PowerSounds.Frost;
        // Longer than the 0.5 seconds of the Frost clip that plays on impact, so the sound has
        // time to end.
        frost.impactDisableTimer = 0.8f;
        return frost;
    }
}
