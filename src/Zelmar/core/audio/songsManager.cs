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
        if (clips.Count > 0) audioElements = clips.ConvertAll(static clip => new AudioElement { clip = clip });
        if (internalClips.Count > 0) internalAudioElements = internalClips.ConvertAll(static clip => new AudioElement { clip = clip });

        if (!gameSystemManager) gameSystemManager = SceneObject.FindComponent<gameManager>();
        if (!gameSystemManager || !gameSystemManager.loadEnabled && !loadSoundsInFolderEnabled) return;
        absolutePath = absolutePathBuild;
        ReloadSounds();
    }

    /// <summary>Reads the folder anew.</summary>
    public void ReloadSounds() => NotBuilt.Yet();

    /// <summary>The list itself.</summary>
    public List<AudioElement> getSongsList() => audioElements;
    public bool allSongsLoaded() => songsLoaded;
    /// <summary>Letter case counts.</summary>
    public bool IsValidFileType(string fileName) => validExtensions.Contains(Path.GetExtension(fileName));
}
