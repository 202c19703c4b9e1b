using static Engine.Synth;

namespace Game.Content;

/// <summary>A box of rockets with a button. It beeps ever faster, and whoever still leans over it then sees stars.</summary>
sealed class Fireworks : Component
{
    const float SecondsToGo = 3.2f, FlightSeconds = 1.1f, Height = 19;
    const int Rockets = 7;

    static readonly Color[] colors = [Theme.Accent, Color.Hex(0xFF5A4E), Color.Hex(0xB58CFF), Color.Hex(0x9CF06A), Color.Hex(0xFF6FD8)];
    static readonly AudioClip beep = Make("Rocket Beep", 0.06f, static time => Square(time * 1500) * Decay(time, 0.03f), 0.2f);
    static readonly AudioClip whistle = Make("Rocket Whistle", FlightSeconds, static time =>
        (Noise(time * 5000) * 0.5f + Sine(Glide(time, 900, 1900, FlightSeconds))) * Swell(time, FlightSeconds, 0.05f, 0.6f), 0.25f);
    static readonly AudioClip bang = Make("Rocket Bang", 1.4f, static time =>
        Noise(time * 900) * Decay(time, 0.18f) + 0.4f * Noise(time * 7000) * Decay(time % 0.13f, 0.02f) * Decay(time, 0.5f), 0.6f);

    static SceneObject rocket;

    public audioClipBip Fuse;
    public eventInfoSystem Salvo;
    public randomEventSystem Kinds;
    public remoteEventSearcher Blast;

    static SceneObject Rocket => rocket ? rocket : rocket = MakeRocket();

    static SceneObject MakeRocket()
    {
        var made = SceneObject.Template("Firework Rocket");
        var trail = ShotEffects.Stream(made, "Spot", rate: 70, seconds: 0.5f, speed: 1, spread: 180, Color.White, Theme.Accent);
        (trail.StartSize, trail.EndSize) = (0.3f, 0.05f);
        made.AddComponent<AudioSource>().MinDistance = 15;
        return made;
    }

    public static void AddTo(Site site, Vector3 foot)
    {
        var mesh = new MeshBuilder().In(Theme.Danger).Block(Vector3.Zero, new(1.1f, 0.5f, 0.7f));
        for (var i = 0; i < Rockets; i++)
            mesh.In(colors[i % colors.Length]).Pillar(new(-0.42f + i * 0.14f, 0.5f, i % 2 * 0.2f - 0.1f), 0.045f, 0.16f)
                .Pillar(new(-0.42f + i * 0.14f, 0.66f, i % 2 * 0.2f - 0.1f), 0.055f, 0.09f, 0);
        var thing = site.Put(new(mesh.Build("Fireworks"), new(1.1f, 0.5f, 0.7f)), foot);
        thing.GetComponent<MeshRenderer>().IsStatic = false;

        var box = thing.AddComponent<Fireworks>();
        box.AddFuse();
        box.AddKinds();
        box.AddSalvo();
        Usable.AddTo(thing, "Light", "Fireworks", reach: 1.6f).Used.Bind(box, static (box, _) => box.Light());
        site.Spot("Before The Fireworks", foot + Vector3.Back * 1.3f);
    }

    void AddFuse()
    {
        Fuse = SceneObject.AddComponent<audioClipBip>();
        Fuse.mainAudioSource = SceneObject.AddComponent<AudioSource>();
        Fuse.playBipAtStart = false;
        Fuse.soundClip = beep;
        Fuse.playRate = 0.6f;
        Fuse.increasePlayRateSpeed = 0.06f;
        Fuse.increasePitchSpeed = 0.05f;
    }

    void AddKinds()
    {
        Kinds = SceneObject.AddComponent<randomEventSystem>();
        foreach (var color in colors)
        {
            var kind = new randomEventSystem.randomEventInfo();
            kind.eventToActive.Bind(this, color, static (box, color) => box.StartRoutine(box.Fly(color)));
            Kinds.randomEventInfoList.Add(kind);
        }
    }

    /// <summary>The first rocket makes those dizzy who stand too near.</summary>
    void AddSalvo()
    {
        Blast = SceneObject.AddComponent<remoteEventSearcher>();
        Blast.remoteEventSearcherInfoList =
            [new() { Name = Dizziness.Name, remoteEventToCall = Dizziness.Name, radiusToSearch = 1.8f, radiusLayer = Masks.Characters }];

        Salvo = SceneObject.AddComponent<eventInfoSystem>();
        for (var i = 0; i < Rockets; i++)
        {
            var start = new eventInfoSystem.eventInfo { delayToActivate = SecondsToGo + i * 0.55f };
            start.eventToUse.Bind(Kinds, static kinds => kinds.callRandomEvent());
            if (i == 0) start.eventToUse.Bind(Blast, static blast => blast.activateRemoteEventSearcher(Dizziness.Name));
            Salvo.eventInfoList.Add(start);
        }
    }

    /// <summary>It opens, hangs in the air for a moment, and sinks.</summary>
    static SceneObject Star(Color color) => ShotEffects.Effect("Firework Star", color, 1, seconds: 2.4f, star =>
    {
        foreach (var (count, speed, tint) in new[] { (130, 15, color), (50, 7, Color.White) })
        {
            var sparks = ShotEffects.Puff(star, "Spot", count, seconds: 1.6f, speed, spread: 180, tint, color.WithAlpha(0));
            sparks.StartSize = 0.95f;
            sparks.EndSize = 0.2f;
            sparks.Drag = 1.7f;
            sparks.Gravity = 0.25f;
            sparks.LifetimeSpread = 0.4f;
        }
    });

    void Light()
    {
        if (Salvo.eventInProcess) return;
        Fuse.increasePlayTime(SecondsToGo);
        Salvo.activateActionEventInfoList();
    }

    IEnumerator Fly(Color color)
    {
        var from = Transform.Position + Vector3.Up * 0.8f;
        var to = from + new Vector3(Chance.Range(-9f, 9), Height + Chance.Range(-5f, 5), Chance.Range(-9f, 9));
        var flying = ZLM_PoolingSystem.Spawn(Rocket, from, Quaternion.Identity);
        var sound = flying.GetComponent<AudioSource>();
        sound.PlayOneShot(whistle);
        try
        {
            for (var time = 0f; time < FlightSeconds; time += Time.Delta)
            {
                flying.Transform.Position = Maths.Lerp(from, to, MathF.Sin(time / FlightSeconds * MathF.PI / 2));
                yield return null;
            }
            ZLM_PoolingSystem.Spawn(Star(color), to, Quaternion.Identity);
            sound.PlayOneShot(bang);
            yield return Wait.Seconds(bang.Length);
        }
        finally
        {
            ZLM_PoolingSystem.Despawn(flying);
        }
    }
}
