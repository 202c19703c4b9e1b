/*
 * Fills an image with a promoted game's picture from a local file and leads a click to the store.
 * An icon is shown once CPManager_Script has recorded its arrival, tried both on enabling and on
 * the OnDownloaded event, so either order works. A full-screen panel reads its screenshot at once,
 * even one from an earlier run, and counts down before its close button is uncovered.
 */
using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>The picture of a promoted game, as an icon or on a full screen. A click on it opens the game's page in the store.</summary>
public sealed class CPLoader_Script : Component
{
    public enum ADType { Icon, Intersitial, Video }
    public enum ADIndex { AD1, AD2, AD3, AD4, AD5 }

    public ADType ADType_;
    public ADIndex ADIndex_;
    /// <summary>Covers the close button; its first child shows the seconds.</summary>
    public SceneObject Timer;
    public EventList OnDownloaded = new();
    public int i;

    static CPManager_Script Manager => CPManager_Script.instance;

    bool HasArrived => Manager && Manager.downloadRecord[i];

    protected override void OnCreate() => OnDownloaded.Listen(DownloadedCallback);

    protected override void OnEnable()
    {
        // AD1 gives 0 and AD5 gives 4; an undefined value leaves the index as it was set.
        if (Enum.IsDefined(ADIndex_)) i = (int)ADIndex_;
        if (!CPManager_Script.MayPromote)
        {
            Log.Write("No Internet Available");
            SceneObject.SetActive(false);
        }
        else if (ADType_ == ADType.Intersitial)
        {
            ShowPicture(CPManager_Script.ScreenshotPath(i));
            if (Timer) StartRoutine(CountDown());
        }
        else
        {
            DownloadedCallback();
        }
    }

    void DownloadedCallback()
    {
        if (ADType_ == ADType.Icon && HasArrived) ShowPicture(CPManager_Script.IconPath(i));
    }

    void ShowPicture(string path)
    {
        if (!File.Exists(path)) return;
        Png.DecodeSoon(() => File.ReadAllBytes(path), picture =>
        {
            // Decoding ends later, when this component or its image may already be gone.
            if (!this || !picture || GetComponent<Image>() is not { } image || !image) return;
            image.Sprite = picture;
            image.PreserveAspect = true;
            image.Color = Color.White;
        });
    }

    IEnumerator CountDown()
    {
        var text = Timer.Transform.GetChild(0).GetComponent<Text>();
        // Shows 5 down to 0, the last for half a second, so the button is covered for about 5.5
        // seconds.
        for (var left = 5; left >= 0; left--)
        {
            Write(text, left.ToString());
            yield return Wait.RealSeconds(left > 0 ? 1 : 0.5f);
        }
        Hide(Timer);
    }

    public void _DownloadGame()
    {
        if (!Manager) return;
        var identifiers = ADType_ == ADType.Icon ? Manager.Custom_Icon_Ad_Download_link : Manager.Downlaod_links;
        Addresses.OpenStore(Manager.storePage, identifiers.ElementAtOrDefault(i));
    }

    public void _CloseAd()
    {
        // ShowPanel holds time under the panel it creates; this releases it as long as that panel
        // is the root object.
        Time.LetGo(Transform.Root.SceneObject);
        SceneObject.Destroy(Transform.Root.SceneObject);
    }
}
