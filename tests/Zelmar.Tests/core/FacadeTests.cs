/*
 * Checks the static helpers of ZLM_Utils, each test on its own small scene. The first half covers
 * helpers that search the scene or act on characters, UI and meshes, including their answers when
 * something is missing. The second half is geometry: throws, clamped lengths and angles, with
 * expected values that can be worked out by hand.
 */
namespace Zelmar.Tests;

public class FacadeTests : IDisposable
{
    readonly Host host = new();
    public void Dispose() => host.Dispose();

    [Fact]
    public void A_pause_is_lifted_by_its_own_priority_or_a_higher_one()
    {
        var hero = Cast.Add().mainPlayerController;
        var guard = Cast.Add(usedByAI: true).mainPlayerController;
        // Pauses only characters driven by AI, and leaves its priority on them. Lifting with 3 is
        // too weak against 5; lifting with 5 works and sets the stored priority back to 0.
        ZLM_Utils.pauseOrResumeAIOnScene(true, 5);
        Assert.True(guard.overrideAnimationSpeedActive);
        Assert.False(hero.overrideAnimationSpeedActive);
        ZLM_Utils.pauseOrResumeAIOnScene(false, 3);
        Assert.True(guard.overrideAnimationSpeedActive);
        ZLM_Utils.pauseOrResumeAIOnScene(false, 5);
        Assert.False(guard.overrideAnimationSpeedActive);
        Assert.Equal(0, guard.pauseCharacterPriority);

        ZLM_Utils.pauseOrResumeAllCharactersScene(true);
        Assert.True(guard.overrideAnimationSpeedActive && hero.overrideAnimationSpeedActive);
    }

    [Fact]
    public void Only_one_root_has_the_component_looked_for()
    {
        new SceneObject("Empty");
        var hidden = new SceneObject("Hidden");
        hidden.SetActive(false);
        var lamps = new[] { new SceneObject("Lamp", hidden.Transform).AddComponent<Light>(),
            new SceneObject("Lamp").AddComponent<Light>() };
        // Roots are searched in order, inactive children included. Empty adds a null, Hidden gives
        // its lamp, and the search ends there, so the second lamp is missing. The plural form
        // below collects both without nulls.
        Assert.Equal([null, lamps[0]], ZLM_Utils.FindObjectOfTypeAll<Light>());
        Assert.Equal(lamps, ZLM_Utils.FindObjectsOfTypeAll<Light>());
    }

    [Fact]
    public void Whoever_lacks_a_part_has_the_neutral_answer()
    {
        // Three ways to lack a part: no object at all, an object without a hub, and a hub whose
        // part is not set.
        foreach (var player in new[] { null, new SceneObject("Crate"), Cast.Add().SceneObject })
        {
            Assert.Equal(-1, ZLM_Utils.getStateValueByName("Strength", player));
            Assert.Equal(-1, ZLM_Utils.getInventoryObjectAmountByName("Key", player));
            Assert.True(ZLM_Utils.checkIfObjectCanBePlaced(player, player));
            Assert.False(ZLM_Utils.enableOrDisableIKOnWeaponsDuringAction(player, false));
            Assert.Null(ZLM_Utils.getBlueprintsUnlockedListValue(player));
            // These two return nothing to compare; they pass by not throwing.
            ZLM_Utils.useObjectExternally(player, player);
            ZLM_Utils.dropObject(player);
        }
        Assert.Equal("English", ZLM_Utils.getCurrentLanguage());
    }

    [Theory]
    [InlineData(true, false, true)]
    [InlineData(false, false, false)]
    [InlineData(true, true, false)]
    public void Only_a_gamepad_needs_something_selected(bool usingGamepad, bool ignoreGamepad, bool selected)
    {
        var button = SceneObject.Rectangle("Button");
        // Something else is selected first, so that clearing the selection can be told from
        // leaving it alone. Without a gamepad, or when it is to be ignored, the result is null.
        UISystem.Selected = SceneObject.Rectangle("Other");
        ZLM_Utils.setSelectedGameObjectOnUI(ignoreGamepad, usingGamepad, button, false);
        Assert.Same(selected ? button : null, UISystem.Selected);
    }

    [Fact]
    public void A_bent_mesh_can_be_copied_stiff()
    {
        var sleeve = new SceneObject("Sleeve").AddComponent<SkinnedMeshRenderer>();
        sleeve.Mesh = new();
        // The empty slot must be dropped, and the red material copied, so that changing the piece
        // leaves the sleeve as it was. The mesh itself is shared.
        sleeve.SharedMaterials = [new(Color.Red), null];
        ZLM_Utils.createPieceMeshesObjectsFromSetByName(sleeve.SceneObject, "Piece");
        var piece = SceneObject.Find("Piece");
        var stiff = Assert.Single(piece.GetComponents<Renderer>()) as MeshRenderer;
        Assert.Same(sleeve.Mesh, stiff.Mesh);
        Assert.Equal(Color.Red, Assert.Single(stiff.SharedMaterials).Color);
        Assert.NotSame(sleeve.SharedMaterials[0], stiff.SharedMaterials[0]);
    }

    // ---- geometry

    [Theory]
    [InlineData(20, 0, 20, 4.905f)]
    [InlineData(0, 20, 0, 24.905f)]
    [InlineData(0, 0, 0, 0)]
    public void A_throw_takes_a_second_for_20_metres(float x, float y, float speedX, float speedY)
    {
        // Distance over 20 gives the time. For 20 metres that is one second, in which gravity
        // takes 0.5 * 9.81 = 4.905, so this much is added upwards: 20 metres straight up need
        // 24.905. A distance of 0 must give 0 and not a division by zero.
        var camera = new SceneObject("Camera").Transform;
        var speed = ZLM_Utils.getParableSpeed(Vector3.One, Vector3.One + new Vector3(x, y, 0), default, camera,
            objectiveFoundOnRaycast: true, useMaxDistanceWhenNoSurfaceFound: false, 0);
        Assert.Equal(speedX, speed.X, 3);
        Assert.Equal(speedY, speed.Y, 3);
        Assert.Equal(0, speed.Z, 3);
    }

    [Fact]
    public void A_throw_at_nothing_goes_forward_or_not_at_all()
    {
        var camera = new SceneObject("Camera").Transform;
        Vector3 Throw(bool anyway) => ZLM_Utils.getParableSpeed(default, new(9, 9, 9), Vector3.UnitZ, camera, false, anyway, 20);
        // Minus one on all axes is the answer for no throw, so callers must not use it as a speed.
        // When thrown anyway, the target is ignored and the maximum distance of 20 is taken along
        // Z.
        Assert.Equal(-Vector3.One, Throw(false));
        Assert.Equal(20, Throw(true).Z, 3);
    }

    /// <summary>
    /// The vector (3, 4, 0) is 5 long. A least length of 6 scales it by 1.2, a greatest of 4 by
    /// 0.8, and between 1 and 10 it stays. Zero has no direction to stretch, so it remains zero
    /// even below the least length.
    /// </summary>
    [Theory]
    [InlineData(10, 6, 3.6f, 4.8f)]
    [InlineData(4, 1, 2.4f, 3.2f)]
    [InlineData(10, 1, 3, 4)]
    public void A_length_is_kept_between_two(float most, float least, float x, float y)
    {
        Assert.True(Maths.Same(new Vector3(x, y, 0), ZLM_Utils.ClampMagnitude(new(3, 4, 0), most, least)));
        Assert.Equal(Vector3.Zero, ZLM_Utils.ClampMagnitude(default, most, least));
    }

    /// <summary>
    /// Angles above 90 are folded back: (-1, 1) lies 135 degrees from X and gives 180 - 135 = 45.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(-1, 1, 45)]
    [InlineData(0, 1, 90)]
    public void Opposite_directions_are_one_line(float x, float y, float degrees) =>
        Assert.Equal(degrees, ZLM_Utils.getAngle(Vector3.UnitX, new(x, y, 0)), 2);
}
