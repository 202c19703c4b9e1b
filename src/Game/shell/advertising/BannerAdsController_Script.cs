/*
 * Keeps at most one banner view for each place on the screen and loads it on request. With consent
 * given, OnStart starts the network, whose callback sets isInitialize and so opens the way for
 * loading. Hiding leaves the views in the dictionary for later loads, and they are disposed of
 * with this component.
 */
namespace Game.Shell;

/// <summary>The menu's banners, from a second network. It is started only for a player who has consented.</summary>
public sealed class BannerAdsController_Script : SingleInstance<BannerAdsController_Script>
{
    /// <summary>Asks for the network's samples in place of our units.</summary>
    public bool isTestMode;
    public bool isInitialize;
    public string BannerIdTL = "", BannerIdTC = "", BannerIdTR = "";
    public string InterstitialId = "", RewardedVideoId = "", AppOpenId = "", RewardedinterstitialId = "";

    readonly Dictionary<BannerPlace, IBanner> views = [];

    protected override void OnBecameInstance()
    {
        if (!isTestMode) return;
        var network = Services.Banners;
        BannerIdTL = BannerIdTC = BannerIdTR = network.SampleUnit("banner");
        InterstitialId = network.SampleUnit("interstitial");
        RewardedVideoId = network.SampleUnit("rewarded");
        AppOpenId = network.SampleUnit("app open");
        RewardedinterstitialId = network.SampleUnit("rewarded interstitial");
    }

    protected override void OnStart()
    {
        if (Stored.IsOn(Stored.ConsentGiven)) Services.Banners.Start(() => isInitialize = true);
    }

    protected override void OnDestroy()
    {
        foreach (var view in views.Values) view.Dispose();
    }

    public void LoadDualBanner()
    {
        Load(BannerIdTL, BannerPlace.TopLeft);
        Load(BannerIdTR, BannerPlace.TopRight);
    }

    public void LoadSingleBanner() => Load(BannerIdTC, BannerPlace.TopCentre);

    public void HideBanners()
    {
        foreach (var view in views.Values) view.Hide();
    }

    void Load(string unit, BannerPlace place)
    {
        // A request made before the network has started is dropped, not queued, so the caller has
        // to ask again.
        if (!isInitialize) return;
        // The view is created on the first load for a place and reused afterwards; a unit changed
        // later doesn't reach it.
        if (!views.TryGetValue(place, out var view)) views[place] = view = Services.Banners.Create(unit, place);
        view.Load();
    }
}
