/*
 * Makes the projectile templates of the cutter and the prototype, with their trails, sparks and
 * sounds. Each maker starts from the generic Make, which turns a mesh into a flying projectile of
 * the wanted type, then sets that type's own values and returns the scene object for a static
 * field to hold. Where a hit needs more than the projectile does itself, abilityFunctionName names
 * a Touch method on a helper component, which checks the hit, adds an effect and passes it on.
 * SpearHold works by frames instead, and limits how long a spear carries a body.
 */
using static Game.Content.SpecialModels;

namespace Game.Content;

/// <summary>What the cutter and the prototype fire.</summary>
static class SpecialShots
{
    /// <summary>
    /// Each radius serves two places. LiftRadius sizes both the effect and the sphere that finds
    /// characters, so that what is seen matches what is lifted; HoleRadius is the pull of the hole
    /// and also the prototype's explosion radius.
    /// </summary>
    public const float LiftRadius = 3.5f, HoleRadius = 6;

    /// <summary>
    /// Has to stand above the templates, because MakeLifter reads it while they are being
    /// initialised.
    /// </summary>
    static readonly Color green = Color.Hex(0x7CF0A8);

    /// <summary>
    /// Payloads recognises the spear by comparing with this very object, so the field must go on
    /// returning the same template and not a new one at each call.
    /// </summary>
    public static readonly SceneObject Plasma = MakePlasma(), Blade = MakeBlade(), Spear = MakeSpear();
    public static readonly SceneObject BlackHole = MakeBlackHole(), Dissolver = MakeDissolver(), Lifter = MakeLifter();

    public static SceneObject LiftEffect => ShotEffects.Effect("Lift", green, LiftRadius, seconds: 3, static effect =>
    {
        var wave = ShotEffects.Puff(effect, "Spot", count: 1, seconds: 0.4f, speed: 0, spread: 0, green, green.WithAlpha(0));
        (wave.StartSize, wave.EndSize) = (1, LiftRadius * 2.5f);
        // Motes are born for 1.6 seconds and live for 1.3, so the last are gone at 2.9, just
        // inside the 3 seconds of the whole effect. The negative gravity makes them rise.
        var motes = ShotEffects.Puff(effect, "Spot", count: 40, seconds: 1.3f, speed: 0.1f, spread: 180, green, Color.White.WithAlpha(0));
        motes.Duration = 1.6f;
        motes.Rate = 110;
        motes.Radius = LiftRadius;
        motes.Gravity = -0.3f;
        motes.StartSize = 0.2f;
    });

    internal static T Make<T>(string name, MeshBuilder shape, string shader = "Unlit") where T : projectileSystem, new()
    {
        // The radius is fixed and does not follow the mesh, so a larger shape alone does not make
        // a larger projectile.
        var shot = Projectiles.Flying<T>(name, shape.Build(name), radius: 0.06f, Paint.Material(Color.White, shader));
        shot.SceneObject.AddComponent<AudioSource>().MinDistance = 6;
        return shot;
    }

    static MeshBuilder Ball(Color color, Vector3 radii) => new MeshBuilder().In(color).Ball(Vector3.Zero, radii);

    static SceneObject MakePlasma()
    {
        var shape = Ball(Cyan, new(0.45f, 0.025f, 0.14f)).In(Color.White).Ball(new(0, 0, 0.03f), new(0.3f, 0.035f, 0.07f));
        var plasma = Make<plasmaCutterProjectile>("Plasma", shape);
        // The three definers mark the plane of the cut: the blade's origin, one point ahead along
        // Z and one to the side along X. They must not fall in one line. As they hang on the mesh,
        // the plane turns with it when the rotor's rotation is given to the shot.
        var blade = plasma.cutPositionTransform = plasma.cutDirectionTransform = plasma.planeDefiner1 = plasma.bulletMesh.Transform;
        plasma.planeDefiner2 = Marks.Put("Tip", blade, Vector3.UnitZ);
        plasma.planeDefiner3 = Marks.Put("Edge", blade, Vector3.UnitX);
        plasma.activateRigidbodiesOnNewObjects = false;
        plasma.forceToApplyToCutPart = 3;
        plasma.forceMode = ForceMode.Impulse;
        plasma.activateDamageOnSlice = plasma.applyForcesOnObjectsDetected = true;
        plasma.damageAmountToApplyOnSlice = 45;
        plasma.addForceMultiplier = 3;
        ShotEffects.Trail(plasma.SceneObject, Cyan, width: 0.1f, seconds: 0.12f);
        return Sparking(plasma, Cyan);
    }

    static SceneObject MakeBlade()
    {
        var shape = Ball(Color.White, new(0.035f, 0.012f, 0.22f)).In(Cyan).Ball(new(0, 0, -0.16f), new(0.09f, 0.03f, 0.06f));
        var blade = Make<nanoBlade>("Nano Blade", shape);
        ShotEffects.Trail(blade.SceneObject, Color.White, width: 0.04f, seconds: 0.1f);
        return Sparking(blade, ShotEffects.Fire);
    }

    static SceneObject MakeSpear()
    {
        // The parts are modelled upright, and the quarter turn lays them along the flight, so Y
        // becomes Z. The shaft runs from -1 to 0.5 and the point from there to 0.75.
        var shape = new MeshBuilder().At(Vector3.Zero, Quaternion.Euler(90, 0, 0))
            .In(Paint.Steel).Pillar(new(0, -1, 0), 0.02f, 1.5f, sides: 6).In(Color.White).Pillar(new(0, 0.5f, 0), 0.05f, 0.25f, 0, sides: 4)
            .In(Theme.Accent).Block(new(0, -1, 0), new(0.16f, 0.22f, 0.01f), 0.2f).Block(new(0, -1, 0), new(0.01f, 0.22f, 0.16f), 0.2f);
        var spear = Make<spearProjectile>("Spear", shape, "Lit");
        spear.layer = Masks.Scenery;
        // The same as the distance from the origin to the spear's point, so change it along with
        // the shape.
        spear.rayDistance = 0.75f;
        spear.carryingRagdollSpeedMultiplier = 0.5f;
        spear.delayToDropSpearIfNotSurfaceFound = 2;
        spear.SceneObject.AddComponent<SpearHold>().Spear = spear;
        return Sparking(spear, ShotEffects.Fire);
    }

    static SceneObject MakeBlackHole()
    {
        var hole = Make<blackHoleProjectile>("Black Hole", Ball(Color.Black, new(0.22f)));
        hole.getObjectsRadius = HoleRadius;
        hole.blackHoleAttractionForce = 1;
        hole.minDistanceToStopAttraction = 1;
        hole.stopBulletTimer = 0.5f;
        hole.timeToOpenBlackHoleAfterShoot = 0.25f;
        hole.timeToActivateOpenParticles = 0.25f;
        hole.timeToCloseBlackHole = 3;
        hole.timeToActivateCloseParticles = 3;
        // Just longer than the 3 seconds set for closing the hole and for its particles. Move
        // these values together.
        hole.blackHoleDuration = 3.05f;
        hole.timeToDestroyParticles = 3;
        hole.tagToLocate = [Tags.Enemy, Tags.PasserBy, Tags.Box];
        (hole.openingBlackHoleParticles, hole.closingBlackHoleParticles) = (MakeMaw(), Explosion.Effect(2));
        var halo = ShotEffects.Stream(hole.SceneObject, "Spot", rate: 70, seconds: 0.3f, speed: 0.6f, spread: 180, Violet,
            Violet.WithAlpha(0));
        (halo.StartSize, halo.EndSize) = (0.5f, 0.1f);
        hole.SceneObject.AddComponent<HoleKeeper>().Hole = hole;
        return hole.SceneObject;
    }

    /// <summary>The open hole: a dark ball in a turning disc, and dust that falls into it.</summary>
    static SceneObject MakeMaw()
    {
        var maw = SceneObject.Template("Maw");
        Figures.Show("Core", maw.Transform, Ball(Color.Black, new(0.6f)).Build("Maw"), Paint.Material(Color.White, "Unlit"));

        const int arms = 3, beads = 22;
        var swirl = new MeshBuilder();
        for (var arm = 0; arm < arms; arm++)
            for (var bead = 0; bead < beads; bead++)
            {
                var share = (float)bead / beads;
                // Three arms start 120 degrees apart and wind outwards by up to 230 degrees.
                // Halfway along, at bead 11, share is 0.5: the bead is turned by 115 degrees, lies
                // 1.35 from the centre and has 0.7 of the full size. The root brings the violet in
                // early, already 0.71 of it there.
                swirl.At(Vector3.Zero, yaw: arm * 360f / arms + share * 230).In(Color.Lerp(Color.White, Violet, MathF.Sqrt(share)))
                    .Ball(new(0, 0, 0.7f + share * 1.3f), new Vector3(0.24f, 0.04f, 0.08f) * (1.2f - share), sides: 6);
            }
        // The slant sits on a parent of the swirl, because the clip sets the swirl's own rotation
        // and would wipe it out.
        var tilt = Marks.Put("Tilt", maw.Transform, Vector3.Zero);
        tilt.LocalRotation = Quaternion.Euler(-30, 0, 15);
        Figures.Show("Swirl", tilt, swirl.Build("Swirl"), Paint.Material(Color.White, "Unlit"))
            .GetComponent<MeshRenderer>().CastsShadow = false;
        var turning = tilt.SceneObject.AddComponent<ClipPlayer>();
        // Frame 24 stands at -360 degrees, the same as frame 0, so the loop closes without a jump.
        // Steps of 15 degrees leave no doubt which way to turn between frames. The clip finds its
        // target by the name "Swirl", which must match the figure above.
        turning.Clip = new AnimationClip("Turn", 0.8f, frames: 25, loops: true)
            .Rotations("Swirl", [.. Enumerable.Range(0, 25).Select(static frame => Quaternion.Euler(0, frame * -15, 0))]);
        turning.PlaysAtStart = true;

        // The negative speed draws the dust inwards: from a radius of 4 it covers 8 * 0.4 = 3.2
        // and ends 0.8 from the centre, just outside the core of 0.6.
        var dust = ShotEffects.Stream(maw, "Spot", rate: 160, seconds: 0.4f, speed: -8, spread: 180, Violet.WithAlpha(0.2f), Violet);
        dust.Radius = 4;
        dust.StartSize = 0.08f;
        dust.EndSize = 0.2f;
        var sound = maw.AddComponent<AudioSource>();
        sound.Clip = WeightlessRoom.Sweep("Maw", 60, 260, seconds: 2.9f);
        sound.PlayOnStart = true;
        sound.MinDistance = 10;
        return maw;
    }

    static SceneObject MakeDissolver()
    {
        var shot = Make<dissolveProjectile>("Dissolver", Ball(Cyan, new(0.07f, 0.07f, 0.12f)));
        shot.layer = Masks.Targets;
        shot.shaderToApply = Shader.Find("Dissolve");
        shot.dissolveColor = Cyan;
        shot.dissolveColorAlpha = 1;
        ShotEffects.Trail(shot.SceneObject, Cyan, width: 0.14f, seconds: 0.2f);
        shot.SceneObject.AddComponent<Unmaking>().Shot = shot;
        shot.abilityFunctionName = nameof(Unmaking.Touch);
        return shot.SceneObject;
    }

    static SceneObject MakeLifter()
    {
        var shot = Make<removeGravityFromCharactersProjectile>("Lifter", Ball(green, new(0.1f)));
        ShotEffects.Trail(shot.SceneObject, green, width: 0.2f, seconds: 0.2f);
        var area = shot.mainAreaEffectOnArea = new SceneObject("Area", shot.Transform).AddComponent<applyEffectOnArea>();
        // Kept off in the template, so that the area does not search for characters while the shot
        // is in flight.
        area.SceneObject.SetActive(false);
        area.useColliderTriggerForDetection = false;
        area.useOverlapSphereForDetection = true;
        area.overlapSphereRadius = LiftRadius;
        area.layerToAffect = Masks.Characters;
        area.sendObjectsDetectedOnEvent = true;
        shot.remoteEventName = GravityFeature.Tumble;
        // Whatever the sphere finds comes back to the shot, one object at a time, and applyEffect
        // deals with it, using the remote event named above.
        area.eventToSendObjectsDetected.Bind(shot, static (shot, thing) => shot.applyEffect(thing));
        return shot.SceneObject;
    }

    /// <summary>A special projectile leaves no sign of its hit by itself.</summary>
    static SceneObject Sparking(projectileSystem shot, Color color)
    {
        var sparks = shot.SceneObject.AddComponent<Sparks>();
        sparks.Shot = shot;
        sparks.Effect = ShotEffects.Impact(color, size: 1.5f);
        // The method is called by name. nameof follows a rename, but the compiler does not check
        // that Touch still takes a Collider.
        shot.abilityFunctionName = nameof(Sparks.Touch);
        return shot.SceneObject;
    }

    /// <summary>
    /// Stands between a hit and the projectile's own handling of it, so the sparks appear first and
    /// the projectile still does its work.
    /// </summary>
    sealed class Sparks : Component
    {
        public projectileSystem Shot;
        public SceneObject Effect;

        public void Touch(Collider surface)
        {
            // A surface that is turned down gets neither sparks nor a hit.
            if (!Shot.canActivateEffect(surface)) return;
            ZLM_PoolingSystem.Spawn(Effect, Transform.Position, Transform.Rotation);
            // nameof yields only the bare method name, so the message also reaches the plasma and
            // spear projectiles on this object, not just the nano blade.
            SceneObject.SendMessage(nameof(nanoBlade.checkObjectDetected), surface);
        }
    }

    /// <summary>Whoever dissolves has died first, or no mission would count him. What holds the city together stays.</summary>
    sealed class Unmaking : Component
    {
        public dissolveProjectile Shot;

        public void Touch(Collider surface)
        {
            if (!Shot.canActivateEffect(surface)) return;
            var thing = surface.SceneObject;
            ZLM_PoolingSystem.Spawn(ShotEffects.Impact(Cyan, size: 1.5f), Transform.Position, Transform.Rotation);
            // The payload itself carries a damage of 0, so the death comes from here, with the
            // shot's owner passed along as the one who caused it.
            if (applyDamage.isCharacter(thing))
                applyDamage.killCharacter(SceneObject, thing, -Transform.Forward, Transform.Position, Shot.currentProjectileInfo.owner,
                    damageConstant: false);

            // Characters, vehicles and things that can be pushed go on to be dissolved. For the
            // rest, such as a wall, the shot just ends.
            if (applyDamage.getCharacterOrVehicle(thing) || applyDamage.canApplyForce(thing)) Shot.checkObjectDetected(surface);
            else Shot.destroyProjectile();
        }
    }

    /// <summary>Lets the body drop before it is cleared away, and at once when there is no wall to pin it to.</summary>
    sealed class SpearHold : Component
    {
        const float SecondsOfFlight = 0.7f, SecondsInAll = 2.5f;

        public spearProjectile Spear;

        float held;

        protected override void OnFrame()
        {
            // Counts only while a body is carried and drops to 0 otherwise, so each body gets its
            // full time.
            held = Spear && Spear.carryingRagdoll ? held + Time.Delta : 0;
            // The limit is chosen anew each frame. With no wall found the body is let go after 0.7
            // seconds; if one is found at 0.5, the limit becomes 2.5 counted from the start of the
            // carry, which leaves 2 seconds on the wall.
            if (held == 0 || held < (Spear.surfaceFound ? SecondsInAll : SecondsOfFlight)) return;
            // The body is released before the spear is destroyed, so that it is no longer held
            // when the spear goes.
            Spear.releaseRagdoll();
            Spear.destroyProjectile();
        }
    }
}
