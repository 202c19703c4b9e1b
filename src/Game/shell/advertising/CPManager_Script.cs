/*
 * Fetches a description of promoted games, copies its switches into fields and settings, and
 * downloads up to five icons and five screenshots. The path runs from OnStart through
 * TakeDescription to FetchPicture; Keep then writes the file, and Arrived records it and tells the
 * icon loaders. Other classes read the switches from the settings, so those of the last
 * description received stay in force until another arrives. ShowIntersitial_CP opens a panel and
 * holds the game's time until the panel is closed.
 */
using System.Text;

namespace Game.Shell;

/// <summary>Downloads the description of other games and their pictures, and shows one of them on a full screen when asked.</summary>
public sealed class CPManager_Script : SingleInstance<CPManager_Script>
{
    /// <summary>Of icons, and of screenshots.</summary>
    public const int Count = 5;
    const int MostTextBytes = 256 * 1024, MostPictureBytes = 8 * 1024 * 1024;

    /// <summary>Without one, nothing is ever fetched.</summary>
    public string DataBaseURL = "";
    /// <summary>The store's address up to a game's identifier.</summary>
    public string storePage = "";
    public string JsonFile;
    public Games extractedData;
    public List<string> Downlaod_links = [], Custom_Icon_Ad_Download_link = [], ScreenShots_URL = [], Icons_URL = [];
    /// <summary>Templates, one for each game.</summary>
    public SceneObject[] IntersitialAdPanel = [];
    /// <summary>The panel whose turn is next.</summary>
    public int adshown;
    public bool filesDownloaded;
    public bool showAds = true, showCP, doubleBanner = true, hideInit;
    /// <summary>What has arrived in this run: first the icons, then the screenshots.</summary>
    public bool[] downloadRecord = new bool[2 * Count];
    public int init_Flow = 1;
    public bool showAppOpen = true;
    public int init_Open, AdsFrequency, adPriority;

    public static string IconPath(int i) => $"{GameFiles.Folder}/Icon{i}.png";
    public static string ScreenshotPath(int i) => $"{GameFiles.Folder}/SS{i}.png";

    public static bool MayPromote => Stored.IsOn(Stored.ShowCP) && Services.Downloads.IsNetworkReachable;

    protected override void OnBecameInstance() => SceneObject.KeepAcrossScenes();

    protected override void OnStart()
    {
        // Gives the lists blank entries to index before a description arrives, or when none does.
        foreach (var list in new[] { Downlaod_links, Custom_Icon_Ad_Download_link, ScreenShots_URL, Icons_URL })
            list.AddRange(Enumerable.Repeat("", Count));
        if (DataBaseURL == "") return;
        if (Services.Downloads.IsNetworkReachable) Services.Downloads.Fetch(DataBaseURL, MostTextBytes, TakeDescription);
        else Log.Write("No Internet Available");
    }

    void TakeDescription(byte[] content)
    {
        if (content == null) return;
        // A leading byte order mark would make the JSON parser reject the text.
        var text = Encoding.UTF8.GetString(content).TrimStart('\uFEFF');
        // Malformed text, and the JSON literal null, end here with the earlier lists and stored
        // switches untouched.
        if (Games.Parse(text) is not { } games) return;
        JsonFile = text;
        extractedData = games;
        CopySwitches(games);
        StoreSwitches();

        Downlaod_links = AtMostFive(games.Custom_Ad_Download_link);
        Custom_Icon_Ad_Download_link = AtMostFive(games.Custom_Icon_Ad_Download_link);
        ScreenShots_URL = AtMostFive(games.Custom_Ad_ScreenShots_URL);
        Icons_URL = AtMostFive(games.Custom_Ad_Icons_URL);
        for (var i = 0; i < Icons_URL.Count; i++) FetchPicture(Icons_URL[i], IconPath(i), i);
        // Screenshots use the second half of the record: number 2 goes to slot 7.
        for (var i = 0; i < ScreenShots_URL.Count; i++) FetchPicture(ScreenShots_URL[i], ScreenshotPath(i), Count + i);

        // A missing list becomes empty and one of seven keeps its first five, so the slots used
        // stay within the ten of downloadRecord.
        static List<string> AtMostFive(List<string> list) => [.. (list ?? []).Take(Count)];
    }

    void CopySwitches(Games games)
    {
        // A key missing from the description arrives as false or 0 and replaces the field's
        // initial value, even where that is true or 1.
        showAds = games.Start_Showing_Ads;
        showCP = games.showCP;
        doubleBanner = games.doubleBanner;
        hideInit = games.hideInterstitials;
        init_Flow = games.interstitial_Flow;
        showAppOpen = games.showAppOpen;
        init_Open = games.init_Open;
        AdsFrequency = games.AdsFrequency;
        adPriority = games.Ad_Priority;
    }

    void StoreSwitches()
    {
        Settings.SetInt(Stored.AdsPriority, adPriority);
        Settings.SetInt(Stored.InitOpen, init_Open);
        Settings.SetInt(Stored.AdsFrequency, AdsFrequency);
        Settings.SetInt(Stored.DualBanner, doubleBanner ? 1 : 0);
        Settings.SetInt(Stored.HideInit, hideInit ? 1 : 0);
        Settings.SetInt(Stored.StartShowAds, showAds ? 1 : 0);
        Settings.SetInt(Stored.ShowCP, showCP ? 1 : 0);
        Settings.SetInt(Stored.ShowAppOpen, showAppOpen ? 1 : 0);
        Settings.SetInt(Stored.InitFlow, init_Flow);
    }

    /// <summary>Downloads a picture. If what arrives is none, the file of an earlier run stays.</summary>
    void FetchPicture(string address, string path, int record) => Services.Downloads.Fetch(address, MostPictureBytes,
        content => Png.DecodeSoon(() => content, picture =>
        {
            // Decoding only proves that the bytes are a picture; the bytes themselves are written
            // as received. The arrival is recorded after the write succeeds, because loaders read
            // the file.
            if (picture && Keep(path, content)) Arrived(record);
        }));

    static bool Keep(string path, byte[] content)
    {
        // A disk or permission fault costs just this picture; other exceptions pass through.
        try
        {
            GameFiles.Write(path, content);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture {path} cannot be kept: {fault.Message}");
            return false;
        }
    }

    void Arrived(int record)
    {
        downloadRecord[record] = true;
        // Slots from 5 up are screenshots, for which no loader waits. For an icon, every icon
        // loader found is told, and each checks its own slot before showing anything.
        if (record >= Count) return;
        foreach (var loader in SceneObject.FindComponents<CPLoader_Script>())
            if (loader.ADType_ == CPLoader_Script.ADType.Icon) loader.OnDownloaded.Invoke();
    }

    // ---- full-screen panels

    public void ShowIntersitial_CP(int i) => ShowPanel(i);

    /// <summary>The games take turns; one whose screenshot has not arrived in this run is waited for.</summary>
    public void ShowIntersitial_CP()
    {
        // The turn moves on only after a panel was opened, so a refused one is tried again. With
        // five links, 4 is followed by 0; the minimum of 1 avoids a division by zero when the list
        // is empty.
        if (downloadRecord[Count + adshown] && ShowPanel(adshown)) adshown = (adshown + 1) % Math.Max(1, Downlaod_links.Count);
    }

    bool ShowPanel(int i)
    {
        // As an unsigned number a negative index becomes huge, so -1 fails the same comparison as
        // one past the end.
        if (Stored.IsOn(Stored.HideInit) || !MayPromote || (uint)i >= IntersitialAdPanel.Length) return false;
        // The new panel is the key of the hold; CPLoader_Script lets go of it in _CloseAd before
        // destroying the panel.
        Time.Hold(SceneObject.Instantiate(IntersitialAdPanel[i]), 0);
        return true;
    }
}

/// <summary>Keeps its object when another scene is loaded.</summary>
public sealed class DontDestroyCP : Component
{
    protected override void OnCreate() => SceneObject.KeepAcrossScenes();
}
