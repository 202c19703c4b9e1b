namespace Engine;

public enum AdKind { Interstitial, Rewarded, AppOpen }
public enum AdEvent { Loaded, LoadFailed, Displayed, Clicked, Hidden, DisplayFailed, RevenuePaid, RewardReceived }
public enum BannerPlace { TopLeft, TopCentre, TopRight }

/// <summary>Whoever provides advertisements. It answers on the main thread, perhaps inside the call.</summary>
public interface IAdvertising
{
    event Action<AdKind, AdEvent> Reported;

    void Start(string key, string userId, bool hasConsent, Action started);
    void Load(AdKind kind, string unit);
    bool IsReady(AdKind kind, string unit);
    void Show(AdKind kind, string unit);

    /// <param name="width">Pixels; 0 for the usual.</param>
    void CreateBanner(string unit, BannerPlace place, Color background, float width = 0);
    void SetBannerShown(string unit, bool shown);
}

/// <summary>A second provider, of banners only.</summary>
public interface IBannerNetwork
{
    /// <summary>The unit that shows a test advertisement of that format.</summary>
    string SampleUnit(string format);
    void Start(Action started);
    IBanner Create(string unit, BannerPlace place);
}

public interface IBanner : IDisposable
{
    void Load();
    void Hide();
}

/// <summary>A network that never starts, and so is never asked for a banner.</summary>
sealed class NoBanners : IBannerNetwork
{
    public string SampleUnit(string format) => "";
    public void Start(Action started) { }
    public IBanner Create(string unit, BannerPlace place) => throw new InvalidOperationException("The banner network has not started");
}
