namespace Zelmar.Tests.camera;

public sealed class PhotoTests : IDisposable
{
    readonly Host host = new();
    readonly string folder = Path.Combine(GameFiles.Folder, "Gallery Test");
    readonly cameraCaptureSystem gallery = new SceneObject("Gallery").AddComponent<cameraCaptureSystem>();

    public PhotoTests()
    {
        Directory.CreateDirectory(folder);
        gallery.captureFolderName = "Gallery Test";
        gallery.captureSlotPrefab = SceneObject.Rectangle("Slot");
        var slot = gallery.captureSlotPrefab.AddComponent<captureSlot>();
        slot.gallery = gallery;
        slot.captureInfo.slotGameObject = slot.SceneObject;
        slot.captureInfo.button = slot.SceneObject.AddComponent<Button>();
        slot.captureInfo.capture = SceneObject.Rectangle("Picture", slot.Transform).AddComponent<RawImage>();
        gallery.expandedCaptureMenu = SceneObject.Rectangle("Large");
        gallery.expandedCaptureImage = gallery.expandedCaptureMenu.AddComponent<RawImage>();
    }

    public void Dispose() => host.Dispose();

    void Keep(string name, bool damaged = false)
    {
        var picture = Png.Encode(new Texture(480, 270));
        File.WriteAllBytes(Path.Combine(folder, name), damaged ? picture[..40] : picture);
        File.SetCreationTimeUtc(Path.Combine(folder, name), new DateTime(2020, 1, 1).AddDays(name[0]));
    }

    string Listed()
    {
        gallery.openCaptureGallery();
        host.Frame(0.01f);
        gallery.closeCaptureGallery(); // before all are read
        gallery.openCaptureGallery();
        host.Run(0.3f);
        Assert.DoesNotContain(gallery.captureList, static slot => !slot.capture.Texture);
        return string.Join(" ", gallery.captureList.Select(slot => slot.fileName));
    }

    [Fact]
    public void The_gallery_follows_the_folder()
    {
        host.Run(0.1f);
        foreach (var name in new[] { "a.png", "b.png", "notes.txt", "c.png" }) Keep(name);
        Keep("d.png", damaged: true);
        Assert.Equal("a.png b.png c.png", Listed());
        Assert.Equal(240, gallery.captureList[0].capture.Texture.Width);

        // as many as before, but not the same
        File.Delete(Path.Combine(folder, "a.png"));
        Keep("e.png");
        using (new FileStream(Path.Combine(folder, "e.png"), FileMode.Open, FileAccess.ReadWrite, FileShare.None)) // a virus scanner
            Assert.Equal("b.png c.png", Listed());
        Assert.Equal("b.png c.png e.png", Listed());

        gallery.getSaveButtonSelected(gallery.captureList[1].button);
        gallery.expandCapture();
        var deleted = gallery.expandedCaptureImage.Texture;
        gallery.deleteExpandedCapture();
        Assert.NotSame(deleted, gallery.expandedCaptureImage.Texture);
        Assert.Equal((false, "e.png"),
            (File.Exists(Path.Combine(folder, "c.png")), gallery.captureList[gallery.currentCaptureIndex].fileName));
        gallery.deleteExpandedCapture();
        gallery.deleteExpandedCapture();
        Assert.Equal(("", false), (Listed(), gallery.expandedCaptureMenu.ActiveSelf));
    }

    [Theory]
    [InlineData(1, 2), InlineData(0, 0.1f)]
    public void A_flight_along_a_curve_ends_and_leaves_the_curve_as_it_was(float speed, float seconds)
    {
        var flight = new SceneObject("Flight").AddComponent<cameraWaypointSystem>();
        flight.currentCameraTransform = new SceneObject("Camera") { Transform = { Position = new(0, 5, 0) } }.Transform;
        flight.spline = flight.SceneObject.AddComponent<BezierSpline>();
        flight.spline.setAnchors(new(0, 0, 0), new(0, 0, 10));
        flight.addNewWayPoint();
        var ended = 0;
        flight.useBezierCurve = true;
        flight.useEventOnEnd = true;
        flight.bezierDuration = 1.5f;
        flight.movementSpeed = speed;
        flight.eventOnEnd.Listen(() => ended++);
        flight.checkMovementCoroutine(true);
        host.Run(seconds);
        Assert.Equal((1, Vector3.Zero), (ended, flight.spline.points[0]));
        Assert.Equal(10, flight.currentCameraTransform.Position.Z, tolerance: 0.2f);

        flight.movementSpeed = 1;
        flight.checkMovementCoroutine(true);
        host.Run(0.2f);
        flight.checkMovementCoroutine(false);
        Assert.Equal(Vector3.Zero, flight.spline.points[0]);
    }

    /// <summary>Six metres wide.</summary>
    static cameraPerspectiveSystem Spot(float x)
    {
        var spot = new SceneObject("Spot") { Transform = { Position = new(x, 0, 0) } }.AddComponent<cameraPerspectiveSystem>();
        var volume = spot.SceneObject.AddComponent<BoxCollider>();
        volume.IsTrigger = true;
        volume.Size = new(6, 6, 6);
        spot.positionToStay = spot.Transform;
        spot.layerForUsers = LayerMask.All;
        return spot;
    }

    static SceneObject Photographer()
    {
        var hero = new SceneObject("Hero") { Transform = { Position = new(20, 0, 0) } };
        hero.AddComponent<Body>().IsKinematic = true;
        hero.AddComponent<SphereCollider>();
        hero.AddComponent<playerComponentsManager>().mainPlayerCamera = new SceneObject("Rig").AddComponent<playerCamera>();
        return hero;
    }

    [Fact]
    public void Where_two_spots_touch_the_phone_looks_for_the_picture_of_the_one_he_is_in()
    {
        var (left, right) = (Spot(0), Spot(5));
        var hero = Photographer();
        var phone = new SceneObject("Phone", hero.Transform).AddComponent<smartphoneDevice>();
        foreach (var (x, spot) in new[] { (0f, left), (2.5f, right), (0f, left), (2.5f, right), (5f, right), (20f, null) })
        {
            hero.Transform.Position = new(x, 0, 0);
            host.Run(0.2f);
            Assert.Same(spot, phone.currentPerspectiveSystem);
        }
    }

    /// <summary>In a vehicle he has no collider, and leaves the volume without touching it.</summary>
    [Fact]
    public void The_spot_for_a_picture_forgets_who_is_carried_off()
    {
        var (spot, hero) = (Spot(0), Photographer());
        var touch = hero.GetComponent<SphereCollider>();
        foreach (var x in new[] { 1, 20, 2 })
        {
            touch.Enabled = x != 20;
            hero.Transform.Position = new(x, 0, 0);
            host.Run(0.2f);
            Assert.Equal(x != 20, spot.playerInside);
        }
    }
}
