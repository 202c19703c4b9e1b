/*
 * Deals damage around a character, once or in a steady beat. Strike is the blow itself: Land adds
 * a landing animation to it, and Burn repeats it until told to stop. AddTo sets the hero and the
 * measures of the blow; whoever uses Burn must set Flames first. A slam calls Brace when it starts
 * and Land when it ends.
 */
namespace Game.Content;

/// <summary>Hurts the enemies in a fan before the hero, or all round him.</summary>
public sealed class Shock : Component
{
    const float BurnsEvery = 0.25f;

    public playerController Hero;
    public float Radius, Damage;
    /// <summary>To either side.</summary>
    public float Degrees;
    public ParticleSystem Flames;
    /// <summary>The number of the reaction that it forces on them, if any.</summary>
    public int Reaction = -1;
    /// <summary>With each one whom it hurts.</summary>
    public EventList<SceneObject> Struck = new();

    Routine burning;

    internal static Shock AddTo(Character character, float radius, float degrees, float damage)
    {
        var shock = character.AddBelow<Shock>("Shock");
        shock.Hero = character.Controller;
        shock.Radius = radius;
        shock.Degrees = degrees;
        shock.Damage = damage;
        return shock;
    }

    public void Land()
    {
        Strike();
        if (!Hero.swimModeActive) Hero.animator.CrossFade("Landing Hard", 0.05f);
    }

    /// <summary>However the slam ends.</summary>
    public void Brace(airAttackToLandSystem slam)
    {
        KeepOn(Falling(), state => Hero.softLanding.Hold(this, true, state));

        IEnumerator Falling()
        {
            // A frame passes before the flag is first read, in case the slam raises it only after
            // its start event.
            do yield return null;
            while (slam.attackLandingInProcess);
            yield return Wait.Seconds(0.2f); // the ground is noticed a step later
        }
    }

    public void Burn(bool state)
    {
        // The old routine goes first, so that a second call with true does not strike at double
        // pace. KeepBurning has no end of its own.
        StopRoutine(burning);
        if (state) burning = StartRoutine(KeepBurning());
        else Flames.Stop();
    }

    IEnumerator KeepBurning()
    {
        Flames.Play();
        while (true)
        {
            WebMoves.PlayCast(Hero, fromSeconds: 0.1f);
            Strike();
            yield return Wait.Seconds(BurnsEvery);
        }
    }

    public void Strike()
    {
        var chest = Transform.Position + Transform.Up;
        foreach (var body in Physics.OverlapSphere(chest, Radius, Masks.Characters, hitTriggers: false))
        {
            var (victim, place) = (body.SceneObject, body.Bounds.Centre);
            // The angle runs from straight ahead to the middle of the body, so 28 covers a fan of
            // 56 degrees, and 180 leaves nobody out.
            if (victim.Tag is Tags.Player or Tags.Friend || Maths.Angle(Transform.Forward, place - chest) > Degrees) continue;
            // Scenery between chest and body shields the victim.
            if (Physics.Linecast(chest, place, Masks.Scenery, hitTriggers: false)) continue;
            // With Reaction at -1 no reaction is allowed; any number from 0 up is passed on and
            // forced.
            applyDamage.checkHealth(SceneObject, victim, Damage, (chest - place).Normalized, place, Hero.SceneObject, damageConstant: false,
                searchClosestWeakSpot: false, ignoreShield: false, ignoreDamageInScreen: false,
                canActivateReactionSystemTemporally: Reaction >= 0, damageReactionID: Reaction, damageTypeID: -1);
            Struck.Invoke(victim);
        }
    }
}
