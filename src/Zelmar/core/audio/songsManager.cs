namespace Zelmar;

/// <summary>Gathers the player's own music, the .ogg and .wav files of a folder, and the songs that the scene brings.</summary>
public class songsManager : Component
{
    /// <summary>Reads the folder also in a scene that loads no saved games.</summary>
    public bool loadSoundsInFolderEnabled = true;
    /// <summary>Below the folder the game was started in.</summary>
    public string absolutePathBuild = ".";
    public List<string> validExtensions = new() { ".ogg", ".wav" };

    public bool useInternalSongsList;
    public List<AudioClip> internalClips = new();
    public List<AudioElement> internalAudioElements = new();

    public List<AudioClip> clips = new();
    /// <summary>What a radio plays: the scene's songs first, then the files as they finish loading.</summary>
    public List<AudioElement> audioElements = new();
    public bool songsLoaded;

    public gameManager gameSystemManager;
    public bool showDebugPrint;

    public string absolutePath;
    /// <summary>How many songs are expected.</summary>
    public int numberOfSongs;

    protected override void OnStart()
    {
        if (clips.Count > 0) audioElements = elementsOf(clips);
        if (internalClips.Count > 0) internalAudioElements = elementsOf(internalClips);

        if (!gameSystemManager) gameSystemManager = SceneObject.FindComponent<gameManager>();
        if (gameSystemManager && (gameSystemManager.loadEnabled || loadSoundsInFolderEnabled))
        {
            absolutePath = absolutePathBuild;
            ReloadSounds();
        }
        else
        {
            if (useInternalSongsList) audioElements.AddRange(internalAudioElements);
            songsLoaded = true;
        }
    }

    static List<AudioElement> elementsOf(List<AudioClip> clips) => clips.ConvertAll(static clip => new AudioElement { clip = clip });

    /// <summary>Reads the folder anew.</summary>
    public void ReloadSounds()
    {
        StopAllRoutines(); // files still loading from the last time would be listed twice
        songsLoaded = false;
        audioElements.Clear();
        if (useInternalSongsList) audioElements.AddRange(internalAudioElements);

        string[] files = [];
        if (Directory.Exists(absolutePath)) files = Directory.GetFiles(absolutePath).Where(IsValidFileType).ToArray();
        else if (showDebugPrint) Log.Write($"Directory with song files doesn't exist. If you want to use the radio system, place some " +
            $".wav files on the folder {absolutePath}");
        numberOfSongs = audioElements.Count + files.Length;
        foreach (var file in files) StartRoutine(LoadFile(file));
        checkIfAllLoaded();
    }

    /// <summary>One of several that run side by side. A file that cannot be read is not waited for.</summary>
    public IEnumerator LoadFile(string path)
    {
        var clip = AudioClip.Load(path);
        while (!clip.IsReady && !clip.IsBroken) yield return null;
        if (clip.IsReady) audioElements.Add(new() { clip = clip });
        else numberOfSongs--;
        checkIfAllLoaded();
    }

    void checkIfAllLoaded() => songsLoaded = audioElements.Count >= numberOfSongs;

    /// <summary>The list itself.</summary>
    public List<AudioElement> getSongsList() => audioElements;
    public bool allSongsLoaded() => songsLoaded;
    /// <summary>Letter case counts.</summary>
    public bool IsValidFileType(string fileName) => validExtensions.Contains(Path.GetExtension(fileName));
}
