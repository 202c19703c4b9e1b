namespace Zelmar;

/// <summary>A radio with a small screen: it plays the songs of the <see cref="songsManager"/> one after another.</summary>
public class radioSystem : Component
{
    const string noSong = "...";

    /// <summary>0 to 1.</summary>
    public float radioVolume;
    /// <summary>Switches itself on as soon as the songs are known.</summary>
    public bool playSongsOnStart;
    /// <summary>Plays as soon as it is switched on.</summary>
    public bool playSongsOnActive;
    public bool playSongsRandomly;
    /// <summary>Goes on after the last song.</summary>
    public bool repeatList;
    public string mainManagerName = "Songs Manager";

    /// <summary>Songs of its own, until those of the manager are known.</summary>
    public List<AudioClip> clips = new();
    public List<AudioElement> audioElements = new();
    public AudioSource source;
    public songsManager mainSongsManager;

    // ---- its screen

    public Scrollbar volumeScrollbar;
    public Text currentSongNameText;
    public Slider songLenghtSlider;
    public SceneObject playButton;
    public SceneObject pauseButton;
    public SceneObject songListContent;
    public SceneObject songListElementParent;
    /// <summary>What the entries of the list are copied from.</summary>
    public SceneObject songListElement;

    // ---- state

    public bool radioActive;
    /// <summary>A song is on, playing or paused.</summary>
    public bool playingSong;
    public bool songPaused;
    public float currentSongLength;
    public int currentIndex;
    /// <summary>The player is dragging the slider.</summary>
    public bool movingSongLenghtSlider;
    public bool songsLoaded;
    /// <summary>False without a manager to take songs from.</summary>
    public bool radioCanBeUsed = true;
    public AudioElement _currentSongAudioElement = new();

    readonly List<SceneObject> songListEntries = new();

    protected override void OnStart()
    {
        if (songListElement) songListElement.SetActive(false);
        InitializeAudioElements();
        if (volumeScrollbar) volumeScrollbar.Value = radioVolume;

        if (!mainSongsManager) mainSongsManager = SceneObject.FindComponent<songsManager>();
        if (!mainSongsManager)
        {
            ZLM_Utils.instantiateMainManagerOnSceneWithType(mainManagerName, typeof(songsManager));
            mainSongsManager = SceneObject.FindComponent<songsManager>();
        }
        radioCanBeUsed = mainSongsManager;
        showName(noSong);
    }

    public void InitializeAudioElements()
    {
        if (!source) source = SceneObject.AddComponent<AudioSource>();
        if (clips.Count > 0) audioElements = clips.ConvertAll(static clip => new AudioElement { clip = clip });
        foreach (var song in audioElements) song.audioSource = source;
        _currentSongAudioElement.audioSource = source;
    }

    protected override void OnFrame()
    {
        if (!radioCanBeUsed) return;
        if (radioActive && playingSong) followSong();

        // the manager may read its folder again later
        if (mainSongsManager && songsLoaded != mainSongsManager.songsLoaded)
        {
            songsLoaded = mainSongsManager.songsLoaded;
            if (songsLoaded) getSongsList();
        }
        if (!playSongsOnStart || !songsLoaded) return;
        playSongsOnStart = false;
        setRadioActiveState(true);
    }

    void followSong()
    {
        if (!movingSongLenghtSlider) showProgress();
        // a short song can be over between two frames
        if (songPaused || progress <= 0.99f && source.IsPlaying) return;

        if (currentIndex < audioElements.Count - 1 || repeatList)
        {
            setNextSong();
            return;
        }
        stopCurrentSong();
        currentIndex = 0;
        setPlayPauseButtonState(true);
    }

    float progress => Maths.Divide(source.Time, currentSongLength);

    // ---- the list of songs

    /// <summary>Takes over the manager's own list, unless there is nothing in it, and shows what can be played.</summary>
    public void getSongsList()
    {
        var songs = mainSongsManager.getSongsList();
        if (songs.Count > 0) audioElements = songs;
        foreach (var entry in songListEntries) SceneObject.Destroy(entry);
        songListEntries.Clear();
        if (!songListElement || !songListElementParent) return;
        foreach (var song in audioElements)
        {
            var songName = displayName(song);
            var entry = SceneObject.Instantiate(songListElement, songListElementParent.Transform);
            entry.Name = $"Song List Element ({songName})";
            entry.Transform.LocalScale = Vector3.One;
            entry.Transform.LocalPosition = Vector3.Zero;
            entry.SetActive(true);
            var text = entry.GetComponentInChildren<Text>();
            if (text) text.Content = songName;
            songListEntries.Add(entry);
        }
    }

    /// <summary>The file's name up to its first dot.</summary>
    static string displayName(AudioElement song) => song.clip.Name.Split('.')[0];

    /// <summary>Plays the song of the entry that was pressed.</summary>
    public void selectSongOnList(SceneObject songButtonPressed)
    {
        var index = songListEntries.FindIndex(entry => songButtonPressed && songButtonPressed.Transform.IsBelow(entry.Transform));
        if (index < 0) return;
        currentIndex = index;
        PlayCurrent();
    }

    // ---- playing

    public void PlayCurrent()
    {
        if (currentIndex >= audioElements.Count) currentIndex = 0;
        if (audioElements.Count == 0) return;
        _currentSongAudioElement = audioElements[currentIndex];
        _currentSongAudioElement.audioSource = source;
        source.Time = 0;
        AudioPlayer.Play(_currentSongAudioElement, SceneObject);
        showName(displayName(_currentSongAudioElement));
        playingSong = true;
        songPaused = false;
        currentSongLength = _currentSongAudioElement.clip.Length;
        showProgress();
    }

    /// <summary>Goes on where it was paused, or begins.</summary>
    public void playCurrentSong()
    {
        if (playingSong) AudioPlayer.UnPause(_currentSongAudioElement, SceneObject);
        else PlayCurrent();
        songPaused = false;
    }

    public void pauseCurrentSong()
    {
        songPaused = true;
        AudioPlayer.Pause(_currentSongAudioElement, SceneObject);
    }

    public void stopCurrentSong()
    {
        AudioPlayer.Stop(_currentSongAudioElement, SceneObject);
        playingSong = false;
        if (songLenghtSlider) songLenghtSlider.Value = 0;
    }

    public void setNextSong() => step(1);
    public void setPreviousSong() => step(-1);

    void step(int way)
    {
        var count = audioElements.Count;
        if (count == 0) return;
        if (playSongsRandomly) setRandomSongIndex();
        else currentIndex = (currentIndex + way + count) % count;
        setPlayPauseButtonState(false);
        PlayCurrent();
    }

    public void setRandomSong()
    {
        setRandomSongIndex();
        PlayCurrent();
    }

    /// <summary>Another one than now, where there is one.</summary>
    public void setRandomSongIndex()
    {
        for (var tries = 0; tries < 100; tries++)
        {
            var index = Chance.Range(0, audioElements.Count);
            if (index == currentIndex) continue;
            currentIndex = index;
            return;
        }
        Log.Write("loop error");
    }

    // ---- controls

    public void setRadioActiveState(bool state)
    {
        radioActive = state;
        if (state)
        {
            if (!playSongsOnActive) return;
            if (playSongsRandomly) setRandomSongIndex();
            PlayCurrent();
            setPlayPauseButtonState(false);
            return;
        }
        if (playingSong)
        {
            stopCurrentSong();
            setPlayPauseButtonState(true);
        }
        if (songListContent) songListContent.SetActive(false);
    }

    public void setOnlyRadioActiveState(bool state) => radioActive = state;
    public void setPlaySongsRandomlyState(bool state) => playSongsRandomly = state;
    public void setRepeatListState(bool state) => repeatList = state;

    public void setRadioVolume()
    {
        radioVolume = volumeScrollbar.Value;
        if (_currentSongAudioElement.audioSource) _currentSongAudioElement.audioSource.Volume = radioVolume;
    }

    public void setMovingSongLenghtSliderState(bool state)
    {
        if (playingSong) movingSongLenghtSlider = state;
    }

    /// <summary>Goes to where the slider was dragged.</summary>
    public void setSongPart()
    {
        if (playingSong) source.Time = _currentSongAudioElement.clip.Length * songLenghtSlider.Value;
    }

    /// <summary>True shows the play button, false the pause button.</summary>
    public void setPlayPauseButtonState(bool state)
    {
        if (playButton) playButton.SetActive(state);
        if (pauseButton) pauseButton.SetActive(!state);
    }

    void showName(string songName)
    {
        if (currentSongNameText) currentSongNameText.Content = songName;
    }

    void showProgress()
    {
        if (songLenghtSlider) songLenghtSlider.Value = progress;
    }
}
