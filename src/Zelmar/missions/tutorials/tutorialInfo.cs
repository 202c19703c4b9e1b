namespace Zelmar;

/// <summary>Some pages that explain a thing.</summary>
public class tutorialInfo
{
    public string Name = "";
    /// <summary>The frame of all its pages.</summary>
    public SceneObject panelGameObject;
    public List<panelInfo> tutorialPanelList = new();

    public bool unlockCursorOnTutorialActive;

    // ---- turning its pages

    /// <summary>By the action that calls <see cref="playerTutorialSystem.callNextTutorialPanel"/>.</summary>
    public bool useActionButtonToMoveThroughTutorial;
    public bool pressAnyButtonToNextTutorial;
    /// <summary>Before that, keys do nothing. Real seconds.</summary>
    public float timeToEnableKeys = 1;

    public float openTutorialDelay;
    public bool setCustomTimeScale;
    public float customTimeScale;

    public bool useSoundOnTutorialOpen;
    public AudioClip soundOnTutorialOpen;
    public AudioElement onTutorialOpenAudioElement = new();

    public bool playTutorialOnlyOnce;
    public bool tutorialPlayed;

    // ---- videos, one to a page

    public bool containsVideo;
    public List<videoInfo> videoInfoList = new();
    public bool setNextPanelWhenVideoEnds;
    public int currentVideoIndex;

    public class panelInfo
    {
        public string Name = "";
        public SceneObject panelGameObject;
    }

    /// <summary>Remembered between runs.</summary>
    string key => "Tutorial Seen: " + Name;

    internal bool wasSeen => tutorialPlayed || Settings.GetInt(key) != 0;

    internal void markSeen()
    {
        tutorialPlayed = true;
        if (playTutorialOnlyOnce) Settings.SetInt(key, 1);
    }

    internal void showPage(int index, bool state)
    {
        if (tutorialPanelList.ElementAtOrDefault(index) is { } page) hudParts.show(page.panelGameObject, state);
    }
}

/// <summary>A film, as a page asks for it.</summary>
public class videoInfo
{
    public string Name = "New Video";
    public RawImage videoRawImage;
    public bool useVideoAudio = true;
    public float videoAudioVolume = 1;
    public bool loopVideo = true;
}
