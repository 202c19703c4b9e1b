using Game.Humanoid;
using static Engine.Synth;

namespace Game.Content;

/// <summary>A man with an accordion. He plays when somebody comes by, and goes on for a dollar.</summary>
sealed class Busker : Component
{
    const string Tunes = "Tunes", Coins = "Coins";
    const float Beat = 0.22f;

    static readonly string[] thanks =
        ["Thank you, kind mask!", "For you, the one about the lighthouse.", "My mother said I would never earn a dollar."];

    /// <summary>Half tones above the lowest, one for each beat; 0 is a rest.</summary>
    static readonly string[] melodies = ["HAFAHKMKHAFACAF ", "CFHFCFJHFHCAF A ", "MKHKMOMKHFHKF H "];

    static readonly float[] pitches = [.. Enumerable.Range(0, 26).Select(static note => 220 * MathF.Pow(2, note / 12f))];
    static readonly AudioClip coin = ShotSounds.Ring("Coin In A Hat", 2300, 0.25f);
    static readonly AudioClip[] clips =
        [.. melodies.Select(static melody => Make("Accordion", melody.Length * Beat * 2, time => Play(melody, time), 0.3f))];

    public simpleSoundSystem Sounds;
    public randomEventSystem Words;
    public Animator Player;

    playerComponentsManager listener;
    float playsUntil;

    static float Play(string melody, float time)
    {
        var beat = (int)(time / Beat) % melody.Length;
        if (melody[beat] == ' ') return 0;
        var pitch = pitches[melody[beat] - 'A'];
        var reed = Square(time * pitch) * 0.5f + Saw(time * pitch * 1.007f) + Triangle(time * pitch / 2);
        return reed * Swell(time % Beat, Beat, 0.02f, 0.05f);
    }

    public static void AddTo(Site site, Vector3 feet)
    {
        var player = Townsfolk.Stand(site, feet, yaw: 180, "Musician", Looks.Grandpa);
        var person = player.SceneObject;
        var busker = person.AddComponent<Busker>();
        busker.Player = player;
        busker.AddSounds();
        busker.AddThanks();
        AddAccordion(player.GetBone(HumanBone.UpperChest));
        var hat = new MeshBuilder().In(Paint.Iron).Pillar(Vector3.Zero, 0.2f, 0.015f).Pillar(Vector3.Zero, 0.12f, 0.14f, 0.13f)
            .In(Theme.Accent).Pillar(new(0, 0.13f, 0), 0.1f, 0.015f);
        site.Decor(hat.Build("Hat"), feet + Vector3.Back * 0.9f);

        Usable.AddTo(person, "Give 1 $", "Musician", reach: 1.9f).Used.Bind(busker, static (busker, hero) => busker.Take(hero));
        var near = Triggers.ForHero("Within Earshot", person.Transform, new(9, 3, 9));
        var start = new eventTriggerSystem.eventInfo { useEventFunction = true };
        start.eventFunction.Bind(busker, static busker => busker.PlayOn());
        near.eventList.Add(start);
        site.Spot("Before The Musician", feet + Vector3.Back * 1.6f);
    }

    void AddSounds()
    {
        Sounds = SceneObject.AddComponent<simpleSoundSystem>();
        var source = Sounds.mainAudioSource = SceneObject.AddComponent<AudioSource>();
        (source.MinDistance, source.MaxDistance) = (4, 35);
        Sounds.soundCategoryInfoList =
        [
            new() { categoryName = Tunes, soundInfoList = [.. clips.Select(Sound)] },
            new() { categoryName = Coins, soundInfoList = [Sound(coin)] },
        ];

        static simpleSoundSystem.soundInfo Sound(AudioClip clip) => new() { Name = clip.Name, soundClip = clip };
    }

    void AddThanks()
    {
        Words = SceneObject.AddComponent<randomEventSystem>();
        foreach (var line in thanks)
        {
            var said = new randomEventSystem.randomEventInfo { Name = line };
            said.eventToActive.Bind(this, line, static (busker, line) => Messages.Show(busker.listener, line));
            Words.randomEventInfoList.Add(said);
        }
    }

    static void AddAccordion(Transform chest)
    {
        var mesh = new MeshBuilder().In(Theme.Danger);
        foreach (var side in new[] { -1, 1 }) mesh.Block(new(side * 0.2f, -0.15f, 0), new(0.07f, 0.32f, 0.17f));
        for (var fold = -3; fold <= 3; fold++)
            mesh.In(fold % 2 == 0 ? Paint.Cream : Paint.Iron).Block(new(fold * 0.045f, -0.14f, 0), new(0.045f, 0.3f, 0.15f));
        Figures.Show("Accordion", chest, mesh.Build("Accordion"), Paint.Material(Color.White), new(0, -0.1f, 0.27f));
    }

    /// <summary>His hands move only as long as he plays.</summary>
    void PlayOn()
    {
        if (Time.Now < playsUntil) return;
        playsUntil = Time.Now + clips[0].Length;
        Sounds.playRandomSoundFromCategoryByName(Tunes);
        Player.SetBool("Dialogue Active", true);
        Player.Play(TalkMoves.Plead);
        CallLater(clips[0].Length, () => Player.SetBool("Dialogue Active", false));
    }

    void Take(SceneObject hero)
    {
        listener = hero.GetComponent<playerComponentsManager>();
        if (!listener.mainCurrencySystem.canSpendMoneyAmount(1))
        {
            Messages.Show(listener, Messages.TooExpensive);
            return;
        }
        listener.mainCurrencySystem.useMoney(1);
        Sounds.playRandomSoundFromCategoryByName(Coins);
        Words.callRandomEvent();
        PlayOn();
    }
}
