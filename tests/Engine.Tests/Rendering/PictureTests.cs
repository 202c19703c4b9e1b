namespace Engine.Tests.Rendering;

public class PictureTests : IDisposable
{
    readonly Host host = new();
    public void Dispose() => host.Dispose();

    sealed class Walker : Component
    {
        public float Step = 0.1f;
        protected internal override void OnPhysicsStep() => Transform.Position += new Vector3(Step, 0, 0);
    }

    [Fact]
    public void WhatMovesInStepsIsDrawnEvenly()
    {
        var walker = new SceneObject("Walker").AddComponent<Walker>();
        var hat = new SceneObject("Hat");
        hat.Transform.SetParent(walker.Transform, false);
        host.Run(0.1f);

        var drawn = new List<float>();
        for (int i = 0; i < 50; i++)
        {
            host.Frame(0.007f);
            DrawnPoses.Begin();
            drawn.Add(hat.Transform.DrawnToWorld.Translation.X);
        }
        // 0.1 m in 0.02 s is 0.035 m in each frame, whatever step it falls into.
        for (int i = 1; i < drawn.Count; i++) Assert.Equal(0.035f, drawn[i] - drawn[i - 1], 3);
    }

    sealed class Follower : Component
    {
        public Transform Target;
        protected internal override void OnLateFrame() => Transform.Position = Target.Position - Vector3.UnitZ;
    }

    [Fact]
    public void AFollowerKeepsItsDistanceInThePicture()
    {
        var walker = new SceneObject("Walker").AddComponent<Walker>();
        var rig = new SceneObject("Rig").AddComponent<Follower>();
        rig.Target = walker.Transform;
        rig.Transform.DrawnWith = walker.Transform;
        var camera = new SceneObject("Camera", rig.Transform).AddComponent<Camera>();
        for (int i = 0; i < 20; i++)
        {
            host.Frame(0.007f);
            DrawnPoses.Begin();
            Assert.Equal(walker.Transform.DrawnToWorld.Translation.X, camera.Transform.DrawnToWorld.Translation.X, 4);
            Assert.Equal(0.5f, camera.WorldToViewport(walker.Transform.DrawnToWorld.Translation).X, 3);
        }
    }

    [Fact]
    public void JumpsAndFrameWritesAreDrawnAtOnce()
    {
        var walker = new SceneObject("Walker").AddComponent<Walker>();
        walker.Step = 50;
        host.Frame(0.03f);
        DrawnPoses.Begin();
        Assert.Equal(walker.Transform.Position, walker.Transform.DrawnToWorld.Translation);

        walker.Step = 0.1f;
        host.Frame(0.02f);
        walker.Transform.Position = new(7, 0, 0);
        DrawnPoses.Begin();
        Assert.Equal(7, walker.Transform.DrawnToWorld.Translation.X);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void ScreenAndWorldAgree(bool orthographic, bool ownProjection)
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.SetPositionAndRotation(new(3, 4, -5), Quaternion.Euler(20, 30, 0));
        camera.Orthographic = orthographic;
        camera.Viewport = new(0.5f, 0, 0.5f, 1);
        if (ownProjection) camera.Projection = Projection.Perspective(35, camera.Aspect, 0.1f, 100);

        var point = camera.Transform.TransformPoint(new(0.4f, 0.3f, 6));
        var onScreen = camera.WorldToScreen(point);
        Assert.True(onScreen.X > Screen.Width * 0.75f && onScreen.Y > Screen.Height / 2f);
        Assert.Equal(6, onScreen.Z, 3);
        Assert.True(Vector3.Distance(point, camera.ScreenToWorld(onScreen)) < 0.01f);

        var clip = Vector4.Transform(new Vector4(0.4f, 0.3f, 6, 1), camera.ViewToClip);
        var viewport = camera.WorldToViewport(point);
        Assert.Equal(clip.X / clip.W * 0.5f + 0.5f, viewport.X, 4);
        Assert.Equal(clip.Y / clip.W * 0.5f + 0.5f, viewport.Y, 4);
    }

    [Fact]
    public void RenderersAreListedWhileTheyShow()
    {
        var thing = new SceneObject("Thing");
        var renderer = thing.AddComponent<MeshRenderer>();
        Assert.Equal(1, Engine.Rendering.Renderers.Length);
        renderer.Enabled = false;
        Assert.Equal(0, Engine.Rendering.Renderers.Length);
        renderer.Enabled = true;
        SceneObject.Instantiate(thing);
        SceneObject.DestroyNow(thing);
        Assert.Equal(1, Engine.Rendering.Renderers.Length);
    }

    [Fact]
    public void WritingIntoARenderersMaterialsTouchesNoOther()
    {
        var paint = new Material(Color.Red);
        MeshRenderer one = Made(), two = Made();
        one.SharedMaterial = paint;
        two.Material = paint;
        Assert.Same(paint, two.Drawn[0]);
        one.Material.Color = Color.Blue;
        two.Materials[0].Color = Color.Green;
        Assert.Equal([Color.Red, Color.Blue, Color.Green], [paint.Color, one.Drawn[0].Color, two.Drawn[0].Color]);

        var copy = SceneObject.Instantiate(one);
        one.Material.Color = Color.Black;
        Assert.Equal(Color.Blue, copy.Drawn[0].Color);
        var given = one.Materials;
        given[0].Color = Color.White;
        one.Materials = given;
        Assert.Same(given[0], one.Material);

        static MeshRenderer Made() => new SceneObject("Thing").AddComponent<MeshRenderer>();
    }

    [Theory]
    [InlineData(0, 0, 10, 1, true)]
    [InlineData(0, 0, -10, 1, false)]
    [InlineData(0, 0, -10, 24, true)]   // the camera is inside
    [InlineData(12, 0, 10, 1, false)]
    [InlineData(12, 0, 10, 8, true)]
    [InlineData(0, 7.5f, 10, 1, false)]
    [InlineData(0, 0, 120, 10, false)]  // too far to be drawn
    [InlineData(0, -300, 50, 600, true)] // larger than the view, no corner inside
    public void ABoxIsSeenWhenSomeOfItIsInTheView(float x, float y, float z, float size, bool seen)
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.FarPlane = 100;
        camera.Transform.SetPositionAndRotation(new(5, 1, 2), Quaternion.Euler(0, 90, 0));
        Assert.Equal(seen, camera.Sees(new(camera.Transform.TransformPoint(new(x, y, z)), new(size))));
    }
}
