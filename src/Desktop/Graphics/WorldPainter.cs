using System.Runtime.InteropServices;
using Engine;

namespace Desktop.Graphics;

/// <summary>Draws the scene through a camera: shadow map, solid things, sky, then what one can look through.</summary>
sealed unsafe class WorldPainter(InterfacePainter letters)
{
    /// <summary>Something to look through or at from one side: part of a mesh, a ribbon, or writing in the world.</summary>
    readonly record struct Layered(float Distance, Batch Batch, uint Instance, Renderer Ribbon = null, UIDrawList Writing = null, Matrix4x4 Place = default);
    readonly record struct Call(BatchKey Key, int FirstByte, int Count, UIDrawList Writing = null, Matrix4x4 Place = default, float PixelsPerUnit = 0);

    const float NearShadowRadius = 20;

    readonly SceneTable table = new();
    readonly DepthMap shadows = new(SunView.MapSize * 2, SunView.MapSize, unit: 2, compares: true),
        heights = new(SunView.OverheadSize, SunView.OverheadSize, unit: 0, compares: false), overhead = new(SunView.OverheadSize, SunView.OverheadSize, unit: 6, compares: false);
    readonly ShaderProgram depth = new("frame vertex", "depth"), depthSkinned = new("frame vertex", "depth", "SKINNED"), sky = new("frame screen", "frame light sky"), spread = new("screen", "overhead");
    readonly Texture clouds = CloudPicture.Make();
    readonly int frameBuffer = Gl.Make(Gl.GenBuffers), instanceBuffer = Gl.Make(Gl.GenBuffers), nothing = Gl.Make(Gl.GenVertexArrays);

    readonly List<uint> stream = new();
    readonly List<Batch> solid = new();
    readonly List<Layered> layered = new();
    readonly List<Call> calls = new();
    readonly Ribbons ribbons = new();
    readonly List<DebugLine> colliders = new();
    FrameData frame;
    Lighting lighting;

    /// <summary>Call once per picture, before the first camera.</summary>
    public void Update() => table.Update();

    public void Draw(Camera camera, RenderTarget target)
    {
        var pose = camera.Transform.DrawnToWorld;
        Matrix4x4.Decompose(pose, out _, out var turn, out var eye);
        var forward = Vector3.Transform(Vector3.UnitZ, turn);
        var worldToClip = Matrix4x4.CreateLookToLeftHanded(eye, forward, Vector3.Transform(Vector3.UnitY, turn)) * camera.ViewToClip;

        Light(camera, eye, forward);
        if (lighting.HasFlag(Lighting.Shadows)) DrawShadows(camera.CullingMask);
        frame.WorldToClip = worldToClip;
        Matrix4x4.Invert(worldToClip, out frame.ClipToWorld);
        SendFrame();

        target.Bind();
        var part = camera.Viewport;
        int x = (int)MathF.Round(part.X * target.Width), y = (int)MathF.Round(part.Y * target.Height);
        int width = (int)MathF.Round((part.X + part.Width) * target.Width) - x, height = (int)MathF.Round((part.Y + part.Height) * target.Height) - y;
        Gl.Viewport(x, y, width, height);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(x, y, width, height);
        Clear(camera);
        Collect(new Frustum(worldToClip), camera.CullingMask, eye, camera.Orthographic ? 0 : 0.0012f);
        DrawSolid();
        if (camera.Clear == CameraClear.Sky) DrawSky();
        DrawLayered(eye, worldToClip, height);
        Gl.Disable(Gl.ScissorTest);
    }

    static void Clear(Camera camera)
    {
        Gl.DepthMask(1);
        Gl.ColorMask(1, 1, 1, 1);
        var color = camera.Background;
        Gl.ClearColor(color.R, color.G, color.B, color.A);
        if (camera.Clear == CameraClear.Nothing) return;
        Gl.Clear(camera.Clear == CameraClear.Color ? Gl.ColorBufferBit | Gl.DepthBufferBit : Gl.DepthBufferBit);
    }

    // ---- light

    void Light(Camera camera, Vector3 eye, Vector3 forward)
    {
        var day = Daylight.Current;
        var (towardsSun, sun) = (Vector3.Normalize(day.TowardsSun), (Vector4)(day.Sun * day.SunIntensity));
        bool shadow = day.ShadowStrength > 0 && Quality.Level > 0;
        int lamps = 0;
        frame.LampPlace = default;
        foreach (var light in Nearest(eye))
        {
            var way = light.Transform.DrawnToWorld;
            var facing = Vector3.Normalize(new Vector3(way.M31, way.M32, way.M33));
            if (light.Kind == LightKind.Sun)
            {
                (towardsSun, sun, shadow) = (-facing, light.Color * light.Intensity, shadow && light.Shadows);
                continue;
            }
            if (lamps == 8) continue;
            frame.LampPlace[lamps] = new(way.Translation, light.Range);
            frame.LampLight[lamps] = Linear(light.Color) * light.Intensity;
            frame.LampLight[lamps].W = light.Kind == LightKind.Spot ? MathF.Cos(light.SpotAngle * MathF.PI / 360) : -1;
            frame.LampDirection[lamps++] = new(facing, 0);
        }

        lighting = (shadow ? Lighting.Shadows : 0) | (shadow && Quality.Level > 1 ? Lighting.Overhead : 0) | (lamps > 0 ? Lighting.Lamps : 0);
        frame.Eye = new(eye, Time.UnscaledNow);
        frame.EyeForward = new(forward, camera.Orthographic ? 1 : 0);
        frame.SunDirection = new(towardsSun, day.ShadowStrength);
        frame.SunLight = Linear(sun);
        frame.SkyLight = Linear(day.FromAbove);
        frame.GroundLight = Linear(day.FromBelow);
        frame.Zenith = ((Vector4)day.Zenith) with { W = day.Clouds };
        frame.Horizon = ((Vector4)day.Horizon) with { W = camera.Orthographic ? 0 : day.Haze };
        float reach = MathF.Max(day.ShadowDistance, NearShadowRadius * 1.5f);
        frame.NearShadow = new(eye + forward * NearShadowRadius * 0.7f, NearShadowRadius);
        frame.FarShadow = new(eye + forward * reach * 0.7f, reach);
        frame.Overhead = new(SunView.SnapOverhead(eye + forward * NearShadowRadius * 0.7f, NearShadowRadius), NearShadowRadius);
    }

    static Vector4 Linear(Vector4 color) => color * color;

    static IEnumerable<Light> Nearest(Vector3 eye)
    {
        var lights = SceneObject.FindComponents<Light>();
        return lights.Length <= 8 ? lights.Where(light => light.Enabled)
            : lights.Where(light => light.Enabled).OrderBy(light => Vector3.DistanceSquared(light.Transform.Position, eye) - light.Range * light.Range);
    }

    void SendFrame()
    {
        Gl.BindBuffer(Gl.UniformBuffer, frameBuffer);
        Gl.Upload<FrameData>(Gl.UniformBuffer, [frame], Gl.StreamDraw);
        Gl.BindBufferBase(Gl.UniformBuffer, 0, frameBuffer);
    }

    // ---- what is seen

    void Collect(in Frustum frustum, LayerMask layers, Vector3 eye, float smallest)
    {
        layered.Clear();
        foreach (var batch in table.Batches) batch.Clear();
        foreach (var renderer in Rendering.Renderers)
        {
            if (!layers.Has(renderer.SceneObject.Layer)) continue;
            if (renderer.DrawState is not Shown shown)
            {
                if (Ribbons.CentreOf(renderer) is { } centre) layered.Add(new(Vector3.Distance(centre, eye), null, 0, renderer));
                else if (renderer is WorldText text && text.Text.Length > 0)
                    layered.Add(new(Vector3.Distance(text.Transform.Position, eye), null, 0, null, text.DrawList, text.Transform.DrawnToWorld));
                continue;
            }
            if (!frustum.Sees(shown.Centre, shown.Radius)) continue;
            float distance = Vector3.Distance(shown.Centre, eye);
            if (shown.Radius < distance * smallest) continue;
            foreach (ref var part in shown.Parts.AsSpan())
            {
                if (part.Batch.Key.Look.Blends) layered.Add(new(distance, part.Batch, part.Instance));
                else part.Batch.Add(part.Instance, distance - shown.Radius);
                part.Hull?.Add(part.Instance, distance);
            }
        }
        foreach (var canvas in UISystem.Canvases)
            if (canvas.Mode == CanvasMode.World && layers.Has(canvas.SceneObject.Layer))
                layered.Add(new(Vector3.Distance(canvas.Transform.Position, eye), null, 0, null, canvas.DrawList, canvas.Transform.DrawnToWorld));
        GatherSolid();
    }

    void GatherSolid()
    {
        solid.Clear();
        stream.Clear();
        foreach (var batch in table.Batches)
        {
            if (batch.Count == 0) continue;
            batch.Sort();
            solid.Add(batch);
        }
        solid.Sort(static (a, b) => a.Nearest.CompareTo(b.Nearest));
        foreach (var batch in solid) batch.MoveTo(stream);
    }

    void SendStream()
    {
        Gl.BindBuffer(Gl.ArrayBuffer, instanceBuffer);
        Gl.Upload<uint>(Gl.ArrayBuffer, CollectionsMarshal.AsSpan(stream), Gl.StreamDraw);
    }

    // ---- drawing

    void DrawShadows(LayerMask layers)
    {
        var towardsSun = new Vector3(frame.SunDirection.X, frame.SunDirection.Y, frame.SunDirection.Z);
        Gl.Enable(Gl.DepthTest);
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.Disable(Gl.Blend);
        Gl.Enable(Gl.CullFace);
        Gl.CullFaceMode(Gl.Back);
        Gl.Enable(Gl.PolygonOffsetFill);
        Gl.PolygonOffset(1, 1);
        shadows.Begin();
        for (int part = 0; part < 2; part++)
        {
            var ball = part == 0 ? frame.NearShadow : frame.FarShadow;
            var view = SunView.Of(towardsSun, new(ball.X, ball.Y, ball.Z), ball.W);
            (part == 0 ? ref frame.WorldToNearShadow : ref frame.WorldToFarShadow) = view * SunView.ToMap(part);
            Gl.Viewport(part * SunView.MapSize, 0, SunView.MapSize, SunView.MapSize);
            DrawCasters(view, layers, part == 0 ? 0 : ball.W * 0.003f);
        }
        if (lighting.HasFlag(Lighting.Overhead)) LookFromAbove(layers);
        Gl.Disable(Gl.PolygonOffsetFill);
    }

    void LookFromAbove(LayerMask layers)
    {
        heights.Begin();
        DrawCasters(SunView.Overhead(new(frame.Overhead.X, frame.Overhead.Y, frame.Overhead.Z), frame.Overhead.W), layers, 0.1f);
        overhead.Begin();
        heights.BindTexture();
        spread.Use();
        Gl.Disable(Gl.CullFace);
        Gl.DepthFunc(Gl.Always);
        Gl.BindVertexArray(nothing);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
        Gl.DepthFunc(Gl.LessOrEqual);
        Rendering.DrawCalls++;
    }

    void DrawCasters(in Matrix4x4 view, LayerMask layers, float smallest)
    {
        frame.WorldToClip = view;
        SendFrame();
        CollectCasters(new Frustum(view), layers, smallest);
        SendStream();
        foreach (var batch in solid)
        {
            (batch.Key.Skinned ? depthSkinned : depth).Use();
            Draw(batch.Key, batch.FirstByte, batch.Count);
        }
    }

    void CollectCasters(in Frustum frustum, LayerMask layers, float smallest)
    {
        foreach (var batch in table.Batches) batch.Clear();
        foreach (var renderer in Rendering.Renderers)
        {
            if (!renderer.CastsShadow || renderer.DrawState is not Shown shown || shown.Radius < smallest) continue;
            if (!layers.Has(renderer.SceneObject.Layer) || !frustum.Sees(shown.Centre, shown.Radius)) continue;
            foreach (ref var part in shown.Parts.AsSpan())
                if (part.Shadow.Key.Look is { CastsShadow: true, Blends: false }) part.Shadow.Add(part.Instance, 0);
        }
        GatherSolid();
    }

    void DrawSolid()
    {
        SendStream();
        shadows.BindTexture();
        overhead.BindTexture();
        Gl.Enable(Gl.DepthTest);
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.Disable(Gl.Blend);
        foreach (var batch in solid)
        {
            Prepare(batch.Key);
            Draw(batch.Key, batch.FirstByte, batch.Count);
        }
    }

    void DrawSky()
    {
        sky.Use();
        Textures.Bind(5, clouds);
        Gl.BindVertexArray(nothing);
        Gl.Disable(Gl.CullFace);
        Gl.DepthMask(0);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
        Rendering.DrawCalls++;
    }

    /// <summary>From back to front; neighbours that are drawn alike still share a call.</summary>
    void DrawLayered(Vector3 eye, in Matrix4x4 worldToClip, int height)
    {
        if (layered.Count == 0 && !PhysicsLines.Shown) return;
        layered.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        stream.Clear();
        calls.Clear();
        ribbons.Begin(eye, worldToClip);
        foreach (var thing in layered)
        {
            if (thing.Writing is not null)
            {
                float closeness = height * new Vector3(worldToClip.M12, worldToClip.M22, worldToClip.M32).Length() / 2 / MathF.Max(0.1f, thing.Distance);
                calls.Add(new(default, 0, 0, thing.Writing, thing.Place, closeness * new Vector3(thing.Place.M21, thing.Place.M22, thing.Place.M23).Length()));
            }
            else if (thing.Ribbon is not null) AddRibbon(thing.Ribbon);
            else AddInstance(thing);
        }
        if (PhysicsLines.Shown) AddColliders(eye);
        SendStream();
        ribbons.Send();
        foreach (var call in calls) Make(call, worldToClip);
        Gl.DepthMask(1);
        Gl.Disable(Gl.Blend);
    }

    void AddInstance(in Layered thing)
    {
        stream.Add(thing.Instance);
        if (calls.Count > 0 && calls[^1] is var last && last.Writing is null && last.Key == thing.Batch.Key) calls[^1] = last with { Count = last.Count + 1 };
        else calls.Add(new(thing.Batch.Key, stream.Count * 4 - 4, 1));
    }

    void AddColliders(Vector3 eye)
    {
        colliders.Clear();
        PhysicsLines.Collect(colliders, eye);
        stream.Add(table.Identity);
        calls.Add(new(ribbons.Add(colliders), stream.Count * 4 - 4, 1));
    }

    void AddRibbon(Renderer renderer)
    {
        var key = ribbons.Add(renderer);
        if (key.Count == 0) return;
        if (calls.Count > 0 && calls[^1] is var last && last.Key == key with { First = last.Key.First, Count = last.Key.Count })
        {
            calls[^1] = last with { Key = last.Key with { Count = last.Key.Count + key.Count } };
            return;
        }
        stream.Add(table.Identity);
        calls.Add(new(key, stream.Count * 4 - 4, 1));
    }

    void Make(in Call call, in Matrix4x4 worldToClip)
    {
        if (call.Writing is not null)
        {
            letters.Draw(call.Writing, call.Place * worldToClip, call.PixelsPerUnit, null);
            return;
        }
        Gl.Enable(Gl.Blend);
        Gl.DepthMask(0);
        Gl.BlendFuncSeparate(Gl.SourceAlpha, call.Key.Look.Adds ? Gl.One : Gl.OneMinusSourceAlpha, Gl.One, Gl.OneMinusSourceAlpha);
        Prepare(call.Key);
        Draw(call.Key, call.FirstByte, call.Count);
    }

    void Prepare(in BatchKey key)
    {
        var program = key.Look.Program(key, lighting);
        program.Use();
        program.Set("uvScaleOffset", key.UvScaleOffset);
        if (key.Texture is not null) Textures.Bind(0, key.Texture);
        if (key.Second is not null) Textures.Bind(1, key.Second);
        if (key.Look.TwoSided) Gl.Disable(Gl.CullFace); else Gl.Enable(Gl.CullFace);
        Gl.CullFaceMode(key.Look.IsHull ? Gl.Front : Gl.Back);
    }

    void Draw(in BatchKey key, int firstByte, int count)
    {
        Gl.FrontFace(key.Mirrored ? Gl.CounterClockwise : Gl.Clockwise);
        key.Mesh.Draw(key.First, key.Count, instanceBuffer, firstByte, count);
    }
}
