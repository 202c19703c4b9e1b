/*
 * Throws one shared kind of fireball, which Make puts together when the class is first used. Throw
 * takes a pooled projectile for each shot and readies it in a fixed order: reset, power, prey,
 * start.
 */
namespace Game.Content;

/// <summary>Ember's fire. It keeps after its prey, and bursts on whatever it meets.</summary>
static class Fireball
{
    static readonly Power fire = Make();

    public static void Throw(otherPowers thrower, Vector3 from, Vector3 goal, Transform prey)
    {
        var aim = Maths.LookRotation(goal - from);
        ZLM_PoolingSystem.Spawn(fire.shootParticles, from, aim);
        thrower.shootZoneAudioSource.PlayOneShot(fire.shootSoundEffect);

        thrower.currentProjectile = ZLM_PoolingSystem.Spawn(fire.projectile, from, aim);
        var ball = thrower.currentProjectile.GetComponent<projectileSystem>();
        // A pooled ball may have flown before, so it is reset before it gets anything new.
        ball.checkToResetProjectile();
        ball.setProjectileInfo(thrower.setPowerProjectileInfo(fire));
        if (prey) ball.setEnemy(prey.SceneObject);
        ball.initializeProjectile();
    }

    static Power Make()
    {
        var power = new Power { Color = EmberBody.Orange, isSeeker = true, shootSoundEffect = ShapeSounds.Flare }
            .Throwing(PowerEffects.Orb(EmberBody.Orange, radius: 0.22f), damage: 0, speed: 48);
        // The ball itself does no damage; the 40 come from the blast.
        GunRecipes.Explosive(power, damage: 40, radius: 2.2f);
        power.shootParticles = PowerEffects.Flash(power.Color);
        // At speed 48 that is about 77 units of flight, enough for the 60 that EmberShape aims
        // over.
        power.noImpactDisableTimer = 1.6f;
        power.InitializeAudioElements(shootSource: null);
        return power;
    }
}
