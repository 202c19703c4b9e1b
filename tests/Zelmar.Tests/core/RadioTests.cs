/*
 * Runs a radioSystem together with a songsManager that gathers clips from the scene and sound
 * files from a temporary folder. Tests usually call Make, which builds and wires both, and then
 * advance the Host so that songs load and play. The fields songs and radio stay null until Make
 * has run. Clips made by Song last one second unless told otherwise, which is what the run times
 * in the tests are measured against.
 */
namespace Zelmar.Tests;

public class RadioTests : IDisposable
{
    readonly Host host = new();
    /// <summary>
    /// Created afresh for each test object and deleted with its contents in Dispose, after the host
    /// has been shut down.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("music").FullName;
    songsManager songs;
    radioSystem radio;

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// At 1000 samples a second the array length is the duration in milliseconds, so the default
    /// clip has 1000 samples.
    /// </summary>
    static AudioClip Song(string name, float seconds = 1) => new(name, new float[(int)(seconds * 1000)], 1000);

    /// <summary>
    /// The action in set runs last, once songs and radio exist and are wired, so a test can
    /// override what is assigned here before Populate returns.
    /// </summary>
    void Make(Action set = null, params string[] names) => Scenes.Populate(() =>
    {
        new SceneObject("Game").AddComponent<gameManager>();
        songs = new SceneObject("Songs").AddComponent<songsManager>();
        songs.absolutePathBuild = folder;
        songs.useInternalSongsList = true;
        songs.internalClips = [.. names.Select(name => Song(name))];

        radio = new SceneObject("Radio").AddComponent<radioSystem>();
        radio.currentSongNameText = SceneObject.Rectangle("Name").AddComponent<Text>();
        radio.songLenghtSlider = SceneObject.Rectangle("Progress").AddComponent<Slider>();
        radio.playButton = new SceneObject("Play");
        radio.pauseButton = new SceneObject("Pause");
        radio.songListElementParent = SceneObject.Rectangle("List");
        radio.songListElement = SceneObject.Rectangle("Entry");
        SceneObject.Rectangle("Label", radio.songListElement.Transform).AddComponent<Text>();
        set?.Invoke();
    });

    /// <summary>
    /// The name text counts only while playingSong is true, so a stopped radio reads as empty
    /// whatever the label shows.
    /// </summary>
    string Playing => radio.playingSong ? radio.currentSongNameText.Content : "";

    /// <summary>16-bit mono, a second of silence.</summary>
    void WriteWave(string name)
    {
        using var file = new BinaryWriter(File.Create(Path.Combine(folder, name)));
        file.Write("RIFF"u8);
        // The RIFF size leaves out its own first 8 bytes: 4 for WAVE, 24 for the format chunk and
        // 8 for the data header make 36, plus the samples.
        file.Write(36 + 16000);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)1);
        file.Write(8000);
        // Bytes a second: 8000 samples of 2 bytes each. The data length below is the same number,
        // hence one second.
        file.Write(16000);
        file.Write((short)2);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(16000);
        file.Write(new byte[16000]);
    }

    void WaitForSongs()
    {
        // Files load in real time while a frame here advances only a millisecond, so the loop
        // sleeps between frames. It gives up after 500 rounds, and the assertion below then
        // reports the failure instead of hanging.
        for (var i = 0; i < 500 && !songs.songsLoaded; i++)
        {
            host.Frame(0.001f);
            Thread.Sleep(2);
        }
        host.Frame(0.001f);
        Assert.True(songs.allSongsLoaded());
    }

    [Fact]
    public void Only_sound_files_that_can_be_read_are_songs()
    {
        WriteWave("Rain.on.me.wav");
        // The upper-case ending keeps this one out: the expected list below does not contain it,
        // though its content is a valid wave.
        WriteWave("Shouted.WAV");
        File.WriteAllText(Path.Combine(folder, "Broken.wav"), "no sound");
        File.WriteAllText(Path.Combine(folder, "Notes.txt"), "");
        Make(null, "Anthem");
        WaitForSongs();
        Assert.Equal(["Anthem", "Rain.on.me.wav"], radio.audioElements.Select(song => song.clip.Name));
        // An entry is named after the clip up to its first dot, so Rain.on.me.wav shows as Rain
        // while the clip keeps its full name.
        Assert.Equal(["Song List Element (Anthem)", "Song List Element (Rain)"],
            radio.songListElementParent.Transform.Children.Select(entry => entry.Name));
    }

    [Fact]
    public void A_radio_can_play_from_the_start_with_the_scenes_own_songs()
    {
        Make(() =>
        {
            // A folder that does not exist must not keep the internal clips from loading.
            songs.absolutePathBuild = folder + "/nowhere";
            radio.playSongsOnStart = radio.playSongsOnActive = true;
        }, "One", "Two");
        host.Run(0.1f);
        Assert.Equal("One", Playing);
        Assert.True(radio.source.IsPlaying);
        Assert.True(radio.pauseButton.ActiveSelf && !radio.playButton.ActiveSelf);
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "One")]
    public void Songs_follow_each_other_to_the_end_of_the_list(bool repeat, string afterTheLast)
    {
        Make(() => radio.repeatList = repeat, "One", "Two");
        radio.setRadioActiveState(true);
        host.Run(0.1f);
        radio.playCurrentSong();
        // Each song lasts a second. After 0.5 the slider stands near the middle, after 1.2 the
        // second song is playing, and after 2.2 that one has ended too.
        host.Run(0.5f);
        Assert.InRange(radio.songLenghtSlider.Value, 0.4f, 0.6f);
        host.Run(0.7f);
        Assert.Equal("Two", Playing);
        host.Run(1);
        Assert.Equal(afterTheLast, Playing);
        // The index returns to the first song in both cases; repeatList decides only whether it
        // plays on.
        Assert.Equal(0, radio.currentIndex);
        Assert.Equal(!repeat, radio.playButton.ActiveSelf);
    }

    [Fact]
    public void A_paused_song_goes_on_where_it_was()
    {
        Make(null, "One", "Two");
        radio.setRadioActiveState(true);
        host.Run(0.1f);
        radio.playCurrentSong();
        host.Run(0.5f);
        radio.pauseCurrentSong();
        // Three times the length of the song: if the pause did not hold its position, the second
        // song would have begun.
        host.Run(3);
        Assert.Equal("One", Playing);
        radio.playCurrentSong();
        host.Run(0.3f);
        Assert.Equal("One", Playing);
        // The slider is moved between these two state calls, and setSongPart takes its value over.
        // From 0.2 another 0.5 seconds stays inside the song; from the earlier 0.8 it would have
        // run past the end.
        radio.setMovingSongLenghtSliderState(true);
        radio.songLenghtSlider.Value = 0.2f;
        radio.setSongPart();
        radio.setMovingSongLenghtSliderState(false);
        host.Run(0.5f);
        Assert.Equal("One", Playing);

        radio.pauseCurrentSong();
        radio.setNextSong();
        host.Run(0.1f);
        Assert.Equal("Two", Playing);
        radio.setRadioActiveState(false);
        Assert.False(radio.source.IsPlaying);
    }

    [Fact]
    public void Each_entry_of_the_list_plays_its_own_song()
    {
        // Two equal names, and one that begins with the same word, so an entry looked up by name
        // could lead to the wrong index.
        Make(null, "Song Two", "Song", "Song");
        host.Run(0.1f);
        var entries = radio.songListElementParent.Transform.Children;
        radio.selectSongOnList(entries[1].SceneObject);
        Assert.Equal((1, "Song"), (radio.currentIndex, Playing));
        // A click may land on the label inside an entry, so a child has to lead to its entry.
        radio.selectSongOnList(entries[2].GetChild(0).SceneObject);
        Assert.Equal(2, radio.currentIndex);
        // An object that is no entry leaves the selection as it was.
        radio.selectSongOnList(radio.SceneObject);
        Assert.Equal(2, radio.currentIndex);

        // Both directions wrap: from 2 forward to 0, and from 0 back to 2.
        radio.setNextSong();
        Assert.Equal(0, radio.currentIndex);
        radio.setPreviousSong();
        Assert.Equal(2, radio.currentIndex);
        radio.setRandomSong();
        Assert.NotEqual(2, radio.currentIndex);
    }

    [Fact]
    public void Reading_the_folder_again_lists_each_song_once()
    {
        for (var i = 0; i < 3; i++) WriteWave($"{i}.wav");
        Make(null, "Anthem");
        // One frame lets the first reading begin, so both reloads are asked for before it is known
        // to be complete. Songs gathered by more than one reading would show up as duplicates.
        host.Frame(0.001f);
        songs.ReloadSounds();
        songs.ReloadSounds();
        WaitForSongs();
        host.Run(0.1f);
        Assert.Equal(["0", "1", "2", "Anthem"],
            radio.songListElementParent.Transform.Children.Select(entry => entry.GetComponentInChildren<Text>().Content).Order());
        Assert.Equal(4, radio.audioElements.Count);
    }

    [Fact]
    public void A_radio_keeps_its_own_songs_when_there_are_no_others()
    {
        Make(() => radio.clips = [Song("Mine")]);
        host.Run(0.1f);
        radio.playCurrentSong();
        Assert.Equal("Mine", Playing);
    }

    [Fact]
    public void Without_songs_a_radio_is_silent()
    {
        // This radio has no songsManager, texts or buttons to talk to, and has to get through its
        // start without them.
        new SceneObject("Radio").AddComponent<radioSystem>().playSongsOnStart = true;
        host.Run(0.1f);
        Make();
        host.Run(0.1f);
        radio.setRadioActiveState(true);
        radio.playCurrentSong();
        radio.setNextSong();
        radio.setPreviousSong();
        host.Run(0.1f);
        Assert.Equal("", Playing);
    }
}
