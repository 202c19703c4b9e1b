using Game.Content;

namespace Zelmar.Tests.shooting;

public class CutterTests
{
    static Shooter Cutter(Action<plasmaCutterProjectile> change) => new(GunRecipes.Pistol, gun =>
    {
        var plasma = Projectiles.Flying<plasmaCutterProjectile>("Plasma", Shapes.Box, radius: 0.05f, material: null);
        plasma.cutPositionTransform = plasma.cutDirectionTransform = plasma.Transform;
        plasma.activateDamageOnSlice = true;
        plasma.damageAmountToApplyOnSlice = 7;
        plasma.activateRigidbodiesOnNewObjects = false;
        change(plasma);
        gun.weaponSettings.useRayCastShoot = false;
        gun.weaponSettings.projectileWithAbility = true;
        GunRecipes.Flying(gun, plasma.SceneObject, damage: 0, speed: 30);
    });

    static SceneObject Board(float z)
    {
        var stand = new SceneObject("Stand");
        stand.Transform.Position = new(0, 0, z);
        Cuttable.Make("Board", stand.Transform, new MeshBuilder().Block(Vector3.Zero, new(6, 3, 0.2f)).Build("Board"), Color.White);
        return stand;
    }

    [Theory]
    [InlineData(false, 1), InlineData(true, 3)]
    public void It_cuts_each_board_once_up_to_its_limit_and_the_feet_stay_standing(bool fliesOn, int cut)
    {
        using var shooter = Cutter(plasma =>
        {
            plasma.cutMultipleTimesActive = fliesOn;
            plasma.useCutLimit = true;
            plasma.cutLimit = 3;
        });
        SceneObject[] stands = [Board(6), Board(8), Board(10), Board(12)];
        shooter.Fire(thenWait: 0.6f);
        Assert.Equal(stands.Select((_, i) => i < cut ? (2, 1) : (1, 0)),
            stands.Select(stand => (stand.Transform.ChildCount, stand.GetComponentsInChildren<Body>().Count())));
    }

    [Theory]
    [InlineData(false, 7), InlineData(true, 0)]
    public void What_resists_the_cut_is_hurt_unless_it_is_spared_that_too(bool spared, float damage)
    {
        using var shooter = Cutter(_ => { });
        var sheet = Sheet.At(6);
        var surface = sheet.SceneObject.AddComponent<surfaceToSlice>();
        surface.cutSurfaceEnabled = false;
        surface.ignoreRegularDamageIfCutSurfaceNotEnabled = spared;
        shooter.Fire(thenWait: 0.6f);
        Assert.Equal(damage, sheet.Damage);
        Assert.False(SceneObject.FindComponent<plasmaCutterProjectile>());
    }

    [Fact]
    public void The_rotor_goes_up_and_down_in_turn_and_is_deaf_while_it_turns()
    {
        using var host = new Host();
        var cutter = new SceneObject("Cutter").AddComponent<plasmaCutterSystem>();
        cutter.mainRotor = cutter.Transform;
        cutter.useFixedVerticalHorizontalRotations = true;
        cutter.rotationSpeed = 4;
        host.Run(0.1f);
        foreach (var degrees in new[] { 90, 0, 90 })
        {
            cutter.changeRotorRotation();
            cutter.changeRotorRotation();
            host.Run(1.2f);
            Assert.Equal(degrees, Maths.Angle(cutter.Transform.Up, Vector3.Up), tolerance: 0.3f);
        }
    }
}
