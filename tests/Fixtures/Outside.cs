namespace Game.Tests;

/// <summary>Every service outside the game, writing down what it is told.</summary>
sealed class Outside : IAdvertising, IAnalytics, IAddressOpener
{
    public readonly List<string> Told = [];
    public readonly HashSet<AdKind> Ready = [];

    public event Action<AdKind, AdEvent> Reported;

    public Outside()
    {
        Services.Advertising = this;
        Services.Analytics = this;
        Services.Opener = this;
        Services.Downloads = new Online();
    }

    public void Report(AdKind kind, AdEvent what) => Reported?.Invoke(kind, what);

    public void Start(string key, string userId, bool hasConsent, Action started)
    {
        Told.Add($"advertising starts, consent {hasConsent}");
        started();
    }

    public void Load(AdKind kind, string unit) => Told.Add($"load {kind}");
    public bool IsReady(AdKind kind, string unit) => Ready.Contains(kind);
    public void Show(AdKind kind, string unit) => Told.Add($"show {kind}");
    public void CreateBanner(string unit, BannerPlace place, Color background, float width = 0) => Told.Add($"create {place}");
    public void SetBannerShown(string unit, bool shown) => Told.Add($"banner {unit} {shown}");
    public void Start() => Told.Add("analytics start");
    public void Design(string name) => Told.Add(name);
    public void Progression(Progress status, string name) => Told.Add($"{status} {name}");
    public void Open(Uri webAddress) => Told.Add($"open {webAddress}");

    /// <summary>The loopback address is in reach on a machine without a network too.</summary>
    sealed class Online : HttpDownloads
    {
        public override bool IsNetworkReachable => true;
    }
}

/// <summary>A world whose player has never played, and leaves nothing stored for the next test.</summary>
public abstract class FreshPlayer : IDisposable
{
    protected readonly Host host = new(1);

    protected FreshPlayer()
    {
        Settings.DeleteAll();
        Content.SceneList.Register();
    }

    public void Dispose()
    {
        host.Dispose();
        Settings.DeleteAll();
    }
}
