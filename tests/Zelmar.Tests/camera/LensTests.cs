namespace Zelmar.Tests.camera;

/// <summary>One camera, many takers.</summary>
public sealed class LensTests : IDisposable
{
    readonly Host host = new();
    readonly playerCamera rig;
    readonly Transform mount;

    public LensTests()
    {
        var (made, place) = (default(playerCamera), default(Transform));
        Scenes.Populate(() =>
        {
            made = new SceneObject("Rig").AddComponent<playerCamera>();
            made.pivotCameraTransform = new SceneObject("Pivot", made.Transform).Transform;
            place = made.mainCameraTransform = new SceneObject("Mount", made.pivotCameraTransform).Transform;
            made.mainCamera = new SceneObject("Lens", place).AddComponent<Camera>();
            made.playerControllerGameObject = new("Hero");
            made.cameraCanBeUsed = true;
        });
        rig = made;
        mount = place;
        host.Run(0.1f);
    }

    public void Dispose() => host.Dispose();

    Transform Lens => rig.mainCamera.Transform;

    static Transform Place(string name, float x)
    {
        var place = new SceneObject(name).Transform;
        place.Position = new(x, 0, 0);
        return place;
    }

    [Fact]
    public void Who_borrows_last_has_it_and_it_comes_home_to_where_it_belongs_by_then()
    {
        var (car, tripod) = (Place("Car", 10), Place("Tripod", 20));
        var visit = rig.lendLens(tripod);
        var seat = rig.lendLens(car, use: lensUse.seat);
        Assert.Equal((tripod, true, false), (Lens.Parent, visit.hasLens, seat.hasLens));

        visit.giveBack();
        Assert.Equal(car, Lens.Parent);
        Assert.Equal(Vector3.Zero, Lens.Position);
        rig.settleLens(0.5f);
        host.Run(0.6f);
        Assert.Equal(new(10, 0, 0), Lens.Position);

        visit.giveBack();
        seat.giveBack();
        rig.settleLens(0);
        Assert.Equal((mount, Vector3.Zero), (Lens.Parent, Lens.LocalPosition));
    }

    [Theory]
    [InlineData("death"), InlineData("wreck"), InlineData("end of the scene")]
    public void It_is_taken_back_and_the_borrower_restores_what_he_changed(string reason)
    {
        var car = Place("Car", 10);
        Time.Scale = 0;
        rig.lendLens(new SceneObject("Seat", car).Transform, recalled: static () => Time.Scale = 1);
        switch (reason)
        {
            case "death":
                rig.death(true, followHips: false);
                break;
            case "wreck":
                SceneObject.Destroy(car.SceneObject);
                break;
            default:
                SceneObject.DestroyNow(rig.SceneObject);
                Assert.Equal(1, Time.Scale);
                return;
        }
        host.Run(1);
        Assert.Equal((1, mount, Vector3.Zero), (Time.Scale, Lens.Parent, Lens.LocalPosition));
    }
}
