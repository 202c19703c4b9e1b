namespace Zelmar.Tests;

public class SoundTests : IDisposable
{
    readonly Host host = new();
    public void Dispose() => host.Dispose();

    static AudioClip Clip(float seconds = 1, string name = "Clip") => new(name, new float[(int)(seconds * 1000)], 1000);

    /// <summary>Plays sounds elsewhere, and writes them down.</summary>
    public class Recorder : Component, IExternalAudioPlayer
    {
        public List<string> Calls = new();
        public void Play(AudioElement element, SceneObject thing) => Calls.Add($"play {element.audioEventName} on {thing.Name}");
        public void PlayOneShot(AudioElement element, SceneObject thing, float volume) => Calls.Add($"once {volume}");
        public void Stop(AudioElement element, SceneObject thing) => Calls.Add("stop");
        public void Pause(AudioElement element, SceneObject thing) => Calls.Add("pause");
        public void UnPause(AudioElement element, SceneObject thing) => Calls.Add("go on");
    }

    [Fact]
    public void A_sound_keeps_the_source_it_was_first_played_by()
    {
        var (door, gate) = (new SceneObject("Door").AddComponent<AudioSource>(), new SceneObject("Gate").AddComponent<AudioSource>());
        var creak = new AudioElement { clip = Clip() };
        AudioPlayer.Play(creak, door.SceneObject);
        AudioPlayer.Stop(creak, gate.SceneObject);
        Assert.False(door.IsPlaying);
        AudioPlayer.Play(creak, gate.SceneObject);
        Assert.True(door.IsPlaying);
        Assert.False(gate.IsPlaying);

        // without a clip the source plays its own, but none besides
        var plain = new AudioElement();
        gate.Clip = Clip();
        AudioPlayer.PlayOneShot(plain, gate.SceneObject, 1);
        Assert.False(gate.IsPlaying);
        AudioPlayer.Play(plain, gate.SceneObject);
        Assert.True(gate.IsPlaying);
        AudioPlayer.Pause(plain, null);
        Assert.False(gate.IsPlaying);
        AudioPlayer.UnPause(plain, null);
        Assert.True(gate.IsPlaying);

        AudioPlayer.Play(null, door.SceneObject);
        AudioPlayer.Play(new() { audioPlayMethod = AudioPlayMethod.None, clip = Clip() }, door.SceneObject);
    }

    [Fact]
    public void An_external_player_gets_the_sounds_meant_for_it()
    {
        var horn = new SceneObject("Car").AddComponent<AudioElementHolder>();
        horn.audioElement = new() { audioPlayMethod = AudioPlayMethod.External, audioEventName = "honk" };
        horn.Play(); // nobody there
        var recorder = new SceneObject("Sound").AddComponent<Recorder>();
        recorder.SceneObject.AddComponent<AudioManager>();
        var second = new SceneObject("Sound 2").AddComponent<AudioManager>();

        var player = new SceneObject("Button").AddComponent<AudioElementHolderPlayer>();
        player.audioElementHolder = horn;
        player.Play();
        player.PlayOneShot(0.5f);
        player.Pause();
        player.UnPause();
        player.Stop();
        Assert.Equal(["play honk on Car", "once 0.5", "pause", "go on", "stop"], recorder.Calls);
        host.Frame(0.02f);
        Assert.False(second);
    }

    [Theory]
    [InlineData(1, 0.4f, "1 0.6 0.2 0.1 0.1")]
    [InlineData(0.15f, 0.1f, "0.15 0.05 0.1 0.1 0.1")]
    public void Beeps_come_faster_and_higher(float rate, float faster, string intervals)
    {
        var beep = new SceneObject("Bomb").AddComponent<audioClipBip>();
        beep.SceneObject.AddComponent<AudioSource>();
        beep.playRate = rate;
        beep.increasePlayRateSpeed = faster;
        beep.increasePitchSpeed = 0.1f;
        beep.playTime = 3;
        var times = new List<float> { 0 };
        for (; Time.Now < 5; host.Frame(0.002f))
            if (beep.lastTimePlayed != times[^1]) times.Add(beep.lastTimePlayed);
        var heard = times.Zip(times.Skip(1), (from, to) => to - from).Take(5).Select(interval => MathF.Floor(interval * 20) / 20);
        Assert.Equal(intervals, string.Join(' ', heard));
        Assert.InRange(times[^1], 3, 3.2f); // then it is over
        Assert.Equal(1 + 0.1f * (times.Count - 1), beep.mainAudioSource.Pitch, 3);

        beep.increasePlayTime(10);
        Assert.Equal((rate, 1), (beep.playRate, beep.mainAudioSource.Pitch));
    }

    [Fact]
    public void Beeping_that_is_over_can_be_asked_for_again()
    {
        var beep = new SceneObject("Rocket").AddComponent<audioClipBip>();
        beep.playBipAtStart = false;
        beep.playRate = 0.1f;
        beep.SceneObject.SetActive(false);
        beep.playBipOnEnable = true;
        beep.SceneObject.SetActive(true);
        host.Run(1);
        Assert.True(beep.audioPlayed);
        var last = beep.lastTimePlayed;
        beep.increasePlayTime(1);
        host.Run(0.5f);
        Assert.True(beep.lastTimePlayed > last);
    }

    [Fact]
    public void Entering_sounds_once_at_a_time()
    {
        var alarm = new SceneObject("Alarm").AddComponent<playSoundOnTriggerEnter>();
        alarm.SceneObject.AddComponent<BoxCollider>().IsTrigger = true;
        alarm.mainAudioSource = alarm.SceneObject.AddComponent<AudioSource>();
        alarm.soundToPlay = Clip(0.5f);
        alarm.tagListToCheck = ["Player"];
        host.Frame(0.02f);

        void Enter(string tag)
        {
            var visitor = new SceneObject("Visitor") { Tag = tag };
            visitor.AddComponent<SphereCollider>();
            visitor.AddComponent<Body>().IsKinematic = true;
            host.Run(0.1f);
        }
        Enter("dog");
        Assert.False(alarm.playingSound);
        Enter("Player");
        Assert.True(alarm.playingSound && alarm.mainAudioSource.IsPlaying);
        host.Run(0.3f);
        Enter("Player"); // does not begin anew
        host.Run(0.1f);
        Assert.False(alarm.playingSound);
        Enter("Player");
        Assert.True(alarm.playingSound);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(8, true)]
    public void Only_a_hard_knock_sounds(float speed, bool sounds)
    {
        new SceneObject("Ground").AddComponent<BoxCollider>().Size = new(10, 1, 10);
        var barrel = new SceneObject("Barrel");
        barrel.Transform.Position = new(0, 1.1f, 0);
        barrel.AddComponent<SphereCollider>();
        barrel.AddComponent<Body>().Velocity = new(0, -speed, 0);
        var source = barrel.AddComponent<AudioSource>();
        barrel.AddComponent<AudioElementHolder>().audioElement.clip = Clip(5);
        var knock = barrel.AddComponent<playSoundOnCollision>();
        knock.useMinSpeedForSound = true;
        knock.minSpeedForSound = 5;
        host.Run(0.5f);
        Assert.Equal(sounds, source.IsPlaying);
    }

    [Fact]
    public void A_random_sound_comes_from_any_category_or_from_one()
    {
        var voice = new SceneObject("Parrot").AddComponent<simpleSoundSystem>();
        voice.mainAudioSource = voice.SceneObject.AddComponent<AudioSource>();
        voice.playRandomSound(); // it has none
        voice.soundCategoryInfoList = [new() { categoryName = "Words", soundInfoList = [new() { soundClip = Clip(0.1f) }] },
            new() { categoryName = "Songs" }];
        host.Frame(0.02f);
        voice.playRandomSoundFromCategoryByName("Songs");
        voice.playRandomSoundFromCategoryByName("Shouts");
        Assert.False(voice.mainAudioSource.IsPlaying);
        voice.playRandomSoundFromCategoryByName("Words");
        Assert.True(voice.mainAudioSource.IsPlaying);
    }
}
