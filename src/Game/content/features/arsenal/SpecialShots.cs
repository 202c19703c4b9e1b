/*
 * Makes the shot templates for the prototype gun and the plasma cutter. Plain and Plasma are the
 * standard loads, and Payloads lists those that OnPrototype turns into attachments, one row each.
 * Make gives Plasma and the payloads what they have in common: a mesh, a projectile of the wanted
 * type and an AudioSource. A method of its own then sets what a kind needs beyond that. The
 * templates are built once, as static fields, and shared by the guns that fire them.
 */
namespace Game.Content;

/// <summary>What the cutter and the prototype fire.</summary>
static class SpecialShots
{
    /// <summary>
    /// Has to stay above the templates, which are built from these colours while the static fields
    /// are filled in the order written.
    /// </summary>
    static readonly Color cyan = Color.Hex(0x3FD8F0), violet = Color.Hex(0x9A5CF0);

    public static readonly SceneObject Plain = Projectiles.Bolt("Prototype Bolt", violet, radius: 0.06f);
    public static readonly SceneObject Plasma = MakePlasma();

    public static readonly (string Name, Color Color, SceneObject Shot)[] Payloads =
    [
        ("Nano Blade", Paint.Steel, Make<nanoBlade>("Nano Blade", Paint.Steel, new(0.1f, 0.01f, 0.16f)).SceneObject),
        ("Spear", Paint.Wood, MakeSpear()),
        ("Black Hole", Color.Black, MakeBlackHole()),
        ("Dissolver", cyan, MakeDissolver()),
        ("Remote Mine", Theme.Danger, MakeMine()),
    ];

    static T Make<T>(string name, Color color, Vector3 size) where T : projectileSystem, new()
    {
        var mesh = new MeshBuilder().In(color).Ball(Vector3.Zero, size).Build(name);
        var shot = Projectiles.Flying<T>(name, mesh, radius: 0.06f, Paint.Material(Color.White, "Unlit"));
        shot.SceneObject.AddComponent<AudioSource>();
        return shot;
    }

    static SceneObject MakePlasma()
    {
        var plasma = Make<plasmaCutterProjectile>("Plasma", cyan, new(0.45f, 0.02f, 0.12f));
        // One transform gives the place and direction of the cut and the first point of its plane.
        // With Tip one unit along Z and Edge one along X, the plane is the flat of the blade,
        // which is wide in X and thin in Y, so turning the shot turns the cut.
        var blade = plasma.cutPositionTransform = plasma.cutDirectionTransform = plasma.planeDefiner1 = plasma.bulletMesh.Transform;
        plasma.planeDefiner2 = Smithy.Mark("Tip", blade, Vector3.UnitZ);
        plasma.planeDefiner3 = Smithy.Mark("Edge", blade, Vector3.UnitX);
        (plasma.activateRigidbodiesOnNewObjects, plasma.forceToApplyToCutPart, plasma.forceMode) = (false, 3, ForceMode.Impulse);
        plasma.activateDamageOnSlice = plasma.applyForcesOnObjectsDetected = true;
        (plasma.damageAmountToApplyOnSlice, plasma.addForceMultiplier) = (45, 3);
        return plasma.SceneObject;
    }

    static SceneObject MakeSpear()
    {
        var spear = Make<spearProjectile>("Spear", Paint.Wood, new(0.025f, 0.025f, 0.7f));
        (spear.layer, spear.carryingRagdollSpeedMultiplier, spear.delayToDropSpearIfNotSurfaceFound) = (Masks.Scenery, 0.6f, 2);
        return spear.SceneObject;
    }

    static SceneObject MakeBlackHole()
    {
        var hole = Make<blackHoleProjectile>("Black Hole", Color.Black, new(0.4f));
        (hole.getObjectsRadius, hole.blackHoleAttractionForce, hole.minDistanceToStopAttraction) = (9, 0.8f, 1.2f);
        (hole.stopBulletTimer, hole.timeToOpenBlackHoleAfterShoot, hole.timeToCloseBlackHole) = (0.4f, 0.1f, 3);
        (hole.timeToActivateCloseParticles, hole.blackHoleDuration, hole.timeToDestroyParticles) = (3, 3.1f, 2);
        (hole.tagToLocate, hole.closingBlackHoleParticles) = ([Tags.Enemy, "box"], Explosion.Effect(2));
        var halo = ShotEffects.Puff(hole.SceneObject, "Spot", count: 0, seconds: 0.6f, speed: 3, spread: 180, violet, violet.WithAlpha(0));
        (halo.Loop, halo.Rate, halo.StartSize) = (true, 90, 0.4f);
        return hole.SceneObject;
    }

    static SceneObject MakeDissolver()
    {
        var shot = Make<dissolveProjectile>("Dissolver", cyan, new(0.08f));
        (shot.layer, shot.shaderToApply) = (Masks.Characters | Masks.LooseThings, Shader.Find("Dissolve"));
        (shot.dissolveColor, shot.dissolveColorAlpha) = (cyan, 1);
        return shot.SceneObject;
    }

    /// <summary>It sticks, and reports to the gun of whoever fired it.</summary>
    static SceneObject MakeMine()
    {
        var shot = Make<laserMine>("Remote Mine", Theme.Danger, new(0.12f, 0.12f, 0.06f));
        var mine = shot.SceneObject.AddComponent<manualDetonationMineObject>();
        // The method is handed over as a name, not a delegate, so MineReport has to sit on the
        // shot's own object; nameof keeps the two in step when Report is renamed.
        shot.abilityFunctionNameAtStart = nameof(MineReport.Report);
        shot.SceneObject.AddComponent<MineReport>();
        mine.eventToActivateMine.Bind(shot, static shot =>
        {
            // The blast comes before the destruction, because position and owner are read from the
            // shot.
            Explosion.At(shot.Transform.Position, radius: 4, damage: 90, shot.currentProjectileInfo.owner);
            shot.destroyProjectile();
        });
        return shot.SceneObject;
    }

    sealed class MineReport : Component
    {
        /// <summary>
        /// The earlier mine goes first: activateCurrentMine acts on the one set before, and then
        /// this one takes its place. In the other order a mine would set itself off on being laid.
        /// The owner must carry the manualDetonationMineSystem that OnPrototype adds.
        /// </summary>
        public void Report()
        {
            var placer = GetComponent<laserMine>().currentProjectileInfo.owner.GetComponent<manualDetonationMineSystem>();
            placer.activateCurrentMine();
            placer.setCurrentMine(SceneObject);
        }
    }
}
