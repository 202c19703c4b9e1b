namespace Zelmar.Tests.damage;

public sealed class CuttingTests : IDisposable
{
    readonly Target target = new(static life => life.SceneObject.AddComponent<BoxCollider>());

    public void Dispose() => target.Dispose();

    [Theory]
    [InlineData(true, false, 100), InlineData(false, false, 90), InlineData(false, true, 100)]
    public void A_blade_hurts_only_what_it_cannot_cut(bool canBeCut, bool ignoresDamage, float healthLeft)
    {
        var surface = target.Health.SceneObject.AddComponent<surfaceToSlice>();
        surface.cutSurfaceEnabled = canBeCut;
        surface.ignoreRegularDamageIfCutSurfaceNotEnabled = ignoresDamage;
        var blade = new SceneObject("Blade").AddComponent<sliceSystem>();
        blade.targetToDamageLayer = LayerMask.All;
        blade.activateDamageOnSlice = true;
        blade.damageAmountToApplyOnSlice = 10;
        target.Host.Run(0.5f);

        var edge = blade.Transform;
        blade.setCustomCutTransformValues(Vector3.One, edge, edge, edge, edge, edge);
        blade.activateCut();
        Assert.Equal((canBeCut, healthLeft), (blade.anyObjectDetectedOnLastSlice(), target.Health.healthAmount));
        Assert.Single(blade.getLastCollidersListDetected());
        Assert.Empty(blade.getLastCollidersListDetected());
    }

    [Fact]
    public void A_sweep_blocks_the_next_cut_but_not_after_the_mode_was_off()
    {
        var (mode, cuts) = (new SceneObject("Hero").AddComponent<cuttingModeSystem>(), 0);
        mode.cuttingPanelFirstReferenceTransform = new SceneObject("Marker").Transform;
        mode.eventOnCutting.Listen(() => cuts++);
        mode.setCuttingModeActiveState(true);
        mode.inputActivateCut();
        mode.inputActivateCut();
        Assert.Equal(1, cuts);

        mode.setCuttingModeActiveState(false);
        mode.setCuttingModeActiveState(true);
        mode.inputActivateCut();
        target.Host.Run(1);
        Assert.Equal(2, cuts);
        Assert.Equal(-1.3f, mode.cuttingPanelFirstReferenceTransform.LocalPosition.X, 0.02f);
    }
}
