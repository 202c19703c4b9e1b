namespace Game.Content;

/// <summary>Effects on the whole picture, and a stand at which to try them.</summary>
static class Lenses
{
    public static void AddTo(Camera camera)
    {
        var lens = camera.SceneObject;
        var pixels = lens.AddComponent<pixelCameraEffect>();
        pixels.mainShader = Shader.Find("Mosaic");
        pixels.BlockCount = 160;
        var beads = lens.AddComponent<solidCameraEffect>();
        beads.mainShader = Shader.Find("Sprite Mosaic");
        beads.mainTexture = Bead();
        var grey = lens.AddComponent<customCameraEffect>();
        grey.mainMaterial = new(Shader.Find("Grey"));

        var effects = lens.AddComponent<cameraEffectSystem>();
        effects.mainCamera = camera;
        effects.cameraEffectInfoList =
        [
            new() { Name = "Pixels", mainCameraEffect = pixels },
            new() { Name = "Beads", mainCameraEffect = beads },
            new() { Name = "Grey", mainCameraEffect = grey },
        ];
    }

    static Texture Bead()
    {
        const int size = 10;
        var bead = new Texture(size, size);
        for (var i = 0; i < size * size; i++)
        {
            var fromMiddle = (new Vector2(i % size, i / size) - new Vector2((size - 1) / 2f)).Length() / (size / 2f);
            bead.Pixels.AsSpan(i * 4, 3).Fill((byte)Maths.Lerp(255, 110, fromMiddle * fromMiddle * fromMiddle));
            bead.Pixels[i * 4 + 3] = 255;
        }
        bead.Changed();
        return bead;
    }

    public static void AddStand(Site site, Vector3 foot)
    {
        var mesh = new MeshBuilder().In(Paint.Steel).Pillar(Vector3.Zero, 0.2f, 0.06f).Pillar(Vector3.Zero, 0.05f, 1.3f)
            .At(new(0, 1.35f, -0.25f), Quaternion.Euler(80, 0, 0)).In(Paint.Signal).Pillar(Vector3.Zero, 0.07f, 0.55f, topRadius: 0.12f);
        var stand = site.Put(new(mesh.Build("Lens Stand"), new(0.3f, 1.4f, 0.3f)), foot);
        stand.GetComponent<MeshRenderer>().IsStatic = false; // it gets an outline
        site.Spot("Before The Lenses", foot + Vector3.Back);
        var usable = Usable.AddTo(stand, "Change", "Lens");
        usable.Used.Bind(usable.SceneObject.AddComponent<LensChanger>(), static (changer, user) => changer.Change(user));
    }

    /// <summary>The lenses belong to the stand: who walks off sees plainly again.</summary>
    sealed class LensChanger : Component
    {
        cameraEffectSystem effects;

        public void Change(SceneObject user)
        {
            effects = user.GetComponent<playerComponentsManager>().mainPlayerCamera.mainCamera.GetComponent<cameraEffectSystem>();
            if (effects) effects.setNextCameraEffect();
        }

        protected override void OnTriggerExit(Collider other)
        {
            if (effects && other.SceneObject.Tag == Tags.Player) effects.setIfCurrentCameraEffectRemainActive(false);
        }
    }
}
