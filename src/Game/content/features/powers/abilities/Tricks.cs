/*
 * Sets up four abilities on a character, one with each Add method. Each takes a ready system,
 * gives it the character's controller, body or camera where it needs them, and ties its events to
 * the effects. Slam and fire wave do their harm through a Shock of their own, stealth shows
 * through a Cloak, and Sparks.On adds a burst and a sound to an event. The button only starts or
 * stops a system; most of what follows hangs on the events.
 */
using static Engine.Synth;

namespace Game.Content;

/// <summary>The hero's smaller abilities: teleport, stealth, the slam and the wave of fire.</summary>
static class Tricks
{
    /// <summary>
    /// Has to stand above ring, which uses it: static fields are filled in the order of the text.
    /// </summary>
    static readonly Color violet = Color.Hex(0x9B6BFF);
    /// <summary>
    /// The quarter turn about x tips both pillars from the y axis to the z axis: a flat disc with a
    /// thin spike that tapers. The mark therefore lies flat on a surface when its forward axis
    /// points out of it.
    /// </summary>
    static readonly Mesh ring = new MeshBuilder().At(Vector3.Zero, Quaternion.Euler(90, 0, 0))
        .In(violet.WithAlpha(0.6f)).Pillar(Vector3.Zero, 0.7f, 0.02f, sides: 24).Pillar(Vector3.Zero, 0.14f, 1.8f, 0.01f)
        .Build("Teleport Mark");

    /// <summary>
    /// Two rising tones, the upper one and a half times the lower at the start and at the end: 300
    /// and 450, then 1400 and 2100.
    /// </summary>
    internal static readonly AudioClip Shimmer = Make("Shimmer", 0.35f,
        static t => (Sine(Glide(t, 300, 1400, 0.35f)) + Sine(Glide(t, 450, 2100, 0.35f))) * Swell(t, 0.35f, 0.03f, 0.3f), 0.4f);
    static readonly AudioClip thunder = Make("Thunder", 0.7f,
        static t => (Sine(Glide(t, 90, 35, 0.7f)) + 0.7f * Noise(t * 900)) * Decay(t, 0.11f));

    public static void AddTeleport(Character character)
    {
        var teleport = character.Ability<playerTeleportSystem>("Teleport", Glyphs.Leap, "Stand, hold to aim, let go to be there.")
            .Costing(15);
        teleport.teleportingEnabled = teleport.updateAbilityActive = teleport.deactivateAbilityWhenChangeToAnother = true;
        teleport.mainPlayerController = character.Controller;
        teleport.playerControllerTransform = character.Body.Transform;
        teleport.mainPlayerCamera = character.View;
        teleport.mainCameraTransform = character.View.mainCameraTransform;
        teleport.mainTimeBullet = character.Get<timeBullet>();
        teleport.teleportLayerMask = Masks.Ground;
        teleport.maxDistanceToTeleport = 60;
        // From the air the reach is little more than a third of that from the ground.
        teleport.maxDistanceToTeleportAir = 22;
        teleport.holdButtonTimeToActivateTeleport = 0.08f;
        teleport.teleportSpeed = 30;
        teleport.teleportRotationSpeed = 30;
        teleport.useBulletTimeOnTeleport = teleport.rotateTowardTeleportPosition = teleport.changeCameraFovOnTeleport = true;
        teleport.cameraFovOnTeleport = 85;
        teleport.cameraFovOnTeleportSpeed = 160;
        teleport.useSmoothCameraFollowStateOnTeleport = false;
        // The teleport's action has to be allowed in the air too, and lasts until it is stopped.
        // Its step leaves movement alone, so that the animation does not compete with the journey.
        character.Action(teleport.actionNameUsedOnTeleport).InTheAirToo().UntilStopped()
            .With(static step => step.actionUsesMovement = false);

        var mark = character.AddBeside<MeshRenderer>("Teleport Mark");
        mark.Mesh = ring;
        mark.SharedMaterial = new Material(Color.White, "Unlit Transparent");
        mark.CastsShadow = false;
        teleport.useTeleportMark = true;
        teleport.teleportMark = mark.SceneObject;
        // Hidden from the start; the teleport has it as teleportMark.
        mark.SceneObject.SetActive(false);

        // it rests after a journey, not after a press that led nowhere
        teleport.useCoolDown = true;
        teleport.coolDownDuration = 1.5f;
        // Both flags are needed: the end event starts the cooldown, and the start event sets off
        // the sparks and the sound.
        teleport.useEventsOnStartTeleport = teleport.useEventsOnEndTeleport = true;
        teleport.eventsOnEndTeleport.Bind(teleport, static teleport => teleport.activateCoolDown());
        Sparks.On(teleport.eventsOnStartTeleport, character, violet, Shimmer);
    }

    public static void AddStealth(Character character)
    {
        var stealth = character.Ability<playerStealthSystem>("Stealth", Glyphs.Unseen, "For ten seconds enemies do not see you.")
            .Lasting(10, rest: 6).Costing(25, toggles: true);
        var cloak = character.Add<Cloak>();
        cloak.Hero = character.Controller;
        // The cloak follows the stealth system's own events and not the button, so it also comes
        // off when the ten seconds run out.
        stealth.eventToActivateStealthMode.Bind(cloak, static cloak => cloak.Wear(true));
        stealth.eventToDeactivateStealthMode.Bind(cloak, static cloak => cloak.Wear(false));
        Sparks.On(stealth.eventToActivateStealthMode, character, Cloak.Tint, Shimmer, speed: 3);
    }

    public static void AddSlam(Character character)
    {
        var slam = character.Add<airAttackToLandSystem>();
        slam.mainPlayerController = character.Controller;
        slam.playerTransform = character.Body.Transform;
        slam.raycastLayermask = Masks.Ground;
        slam.minDistanceToDetectGround = 0.5f;
        slam.downForceAmount = 4;

        // 180 degrees to either side is all round.
        var shock = Shock.AddTo(character, radius: 5, degrees: 180, damage: 35);
        // Brace goes with the start, to hold the soft landing through the fall, and Land with the
        // end, to strike where he comes down. The ability's press only sets the slam going.
        slam.eventOnStartAttack.Bind(shock, slam, static (shock, slam) => shock.Brace(slam));
        // the gravity power would hold him where he comes down, with his feet in the ground
        slam.eventOnStartAttack.Bind(character.Hub, static hub =>
        {
            if (hub.mainGravitySystem.choosingDirection) hub.mainGravitySystem.deactivateGravityPower();
        });
        slam.eventOnEndAttack.Bind(shock, static shock => shock.Land());
        Sparks.On(slam.eventOnEndAttack, character, Color.Hex(0xC9B48A), thunder, speed: 16, size: 0.7f);
        character.Ability("Slam", Glyphs.Slam, "Down from the air, onto all who stand near.").Resting(4).Costing(20)
            .OnPress(slam, static slam => slam.activateAirAttackToLand());
    }

    public static void AddFireWave(Character character)
    {
        // Shock strikes every quarter of a second, so 7 comes to 28 a second for each enemy in the
        // fan.
        var shock = Shock.AddTo(character, radius: 7, degrees: 28, damage: 7);
        var flames = Sparks.Add(shock.Transform, Color.Hex(0xE0661F), rate: 200, speed: 20);
        // A rate makes Sparks.Add start the particles by themselves; here they must wait until
        // Burn plays them. They still loop.
        flames.PlayOnStart = false;
        flames.Spread = 14;
        flames.StartSize = 0.25f;
        // The flames grow as they fly, where other sparks shrink to a quarter.
        flames.EndSize = 1.6f;
        flames.Drag = 1.5f;
        flames.Transform.LocalPosition = new(0.15f, 1.35f, 0.6f);
        shock.Flames = flames;

        var wave = character.Add<simpleThrowFireWaveAbility>();
        wave.eventOnActivateState.Bind(shock, static shock => shock.Burn(true));
        wave.eventOnDeactivateState.Bind(shock, static shock => shock.Burn(false));
        var ability = character.Ability("Fire Wave", Glyphs.Flame, "Burns what is before you for three seconds.")
            .Lasting(3, rest: 5).Costing(30, toggles: true).OnPress(wave, static wave => wave.toggleCurrentState());
        // When the time runs out there is no press to toggle the wave, so the ability's end
        // switches it off. After a press that has already done so, this only asks for the same
        // state again.
        ability.eventToDeactivateAbility.Bind(wave, static wave => wave.setCurrentState(false));
    }
}
