/*
 * Runs the consent step and then the interstitial, rewarded and banner advertisements through one
 * advertising service. Once the consent question has been answered, in this run or an earlier one,
 * StartServices starts the service with LoadAds as its callback and moves on to the next scene.
 * LoadAds subscribes Hear to the service's reports; from then on Hear reloads after an
 * advertisement closes or fails, and pays rewards. A rewarded request keeps its kind and its
 * fallback in fields until a report settles it, so one request is tracked at a time.
 */
using static Game.Shell.ScreenActs;

namespace Game.Shell;

public enum RewardKind { Coins, Transformation, ExtraTime }

/// <summary>
/// Asks for the player's consent, then loads and shows advertisements and pays their rewards, for the whole run.
/// No failure of theirs reaches the player. Keys and identifiers are never logged.
/// </summary>
public sealed class AdsInitializer : SingleInstance<AdsInitializer>
{
    public const int RewardCoins = 250;

    public string interstitialId = "YOUR_AD_UNIT_ID", rewardedId = "YOUR_AD_UNIT_ID";
    public string bannerIdTR = "YOUR_BANNER_AD_UNIT_ID", bannerIdTL = "YOUR_BANNER_AD_UNIT_ID", bannerIdTC = "YOUR_BANNER_AD_UNIT_ID";
    public int retryAttempt = 1;
    public string privacyPolicy = "";
    public SceneObject consentCanvas;
    /// <summary>Of the rewarded advertisement that is being shown.</summary>
    public RewardKind rewardType;
    public string sdkKey = "";
    /// <summary>Covers the screen around an interstitial.</summary>
    public SceneObject adIsLoadingScreen;
    public string appOpenId = "AppOpenId";

    bool started, listening, covering;
    /// <summary>What whoever waits for a reward does when none comes.</summary>
    Action withoutReward;

    static IAdvertising Service => Services.Advertising;

    protected override void OnBecameInstance()
    {
        SceneObject.KeepAcrossScenes();
        Settings.SetInt(Stored.AppOpenShown, 0);
        var answered = Stored.IsOn(Stored.ConsentTaken);
        Show(consentCanvas, !answered);
        if (answered) StartServices();
    }

    protected override void OnDestroy() => Service.Reported -= Hear;

    // ---- consent

    public void Consent(bool consent)
    {
        Hide(consentCanvas);
        Settings.SetInt(Stored.ConsentGiven, consent ? 1 : 0);
        Settings.SetInt(Stored.ConsentTaken, 1);
        StartServices();
    }

    public void ShowPrivacyPolicy() => Addresses.Open(privacyPolicy);

    void StartServices()
    {
        var consent = Stored.IsOn(Stored.ConsentGiven);
        // Set before the service starts, because LoadAds, which is its callback, returns at once
        // while this is false.
        started = true;
        Service.Start(sdkKey, "USER_ID", consent, LoadAds);
        if (consent) Services.Analytics.Start();
        LoadNextScene();
    }

    // ---- loading

    public void LoadAds()
    {
        if (!started) return;
        // LoadAds can be called again; the flag keeps Hear subscribed once, since a second
        // subscription would pay each reward twice.
        if (!listening) Service.Reported += Hear;
        listening = true;
        Load(AdKind.Interstitial);
        Load(AdKind.Rewarded);
    }

    string UnitOf(AdKind kind) => kind == AdKind.Rewarded ? rewardedId : interstitialId;
    void Load(AdKind kind) => Service.Load(kind, UnitOf(kind));
    /// <summary>
    /// The stored switch comes from the description that CPManager_Script downloads; while it is
    /// not 1, advertisements are still loaded but count as not ready.
    /// </summary>
    bool IsReady(AdKind kind) => started && Stored.IsOn(Stored.StartShowAds) && Service.IsReady(kind, UnitOf(kind));

    void Hear(AdKind kind, AdEvent what)
    {
        // AppOpenManager loads that kind itself; let through, it would be paired with the
        // interstitial's unit by UnitOf.
        if (kind == AdKind.AppOpen) return;
        switch (what)
        {
            case AdEvent.Loaded:
                retryAttempt = 0;
                Log.Write(kind == AdKind.Rewarded ? "RV loaded" : "Interstitial Loaded");
                break;
            case AdEvent.LoadFailed:
                // The delay doubles with each failure in a row: 2, 4, 8 and so on after a
                // successful load, up to 64. With the field's initial 1, a failure before any load
                // waits 4. Both kinds share the counter.
                CallLater(1 << Math.Min(6, ++retryAttempt), () => Load(kind));
                break;
            case AdEvent.Hidden or AdEvent.DisplayFailed:
                if (kind == AdKind.Rewarded) GiveUpReward();
                Load(kind);
                break;
            case AdEvent.RewardReceived when kind == AdKind.Rewarded:
                // Cleared before paying, so that a Hidden report that follows finds no fallback to
                // run.
                withoutReward = null;
                PayReward();
                break;
        }
    }

    // ---- showing

    public void ShowInterstitialAd()
    {
        if (!covering && IsReady(AdKind.Interstitial) && Services.Downloads.IsNetworkReachable) StartRoutine(Interstitial());
    }

    IEnumerator Interstitial()
    {
        // Read before the sound is turned off. A second run during this one would read 0 and
        // restore that, which is why the covering flag bars it.
        var volume = Audio.Volume;
        covering = true;
        Show(adIsLoadingScreen);
        Audio.Volume = 0;
        try
        {
            yield return Wait.RealSeconds(2);
            // Asked again, because two seconds have passed since the first check.
            if (IsReady(AdKind.Interstitial)) Service.Show(AdKind.Interstitial, interstitialId);
            yield return Wait.RealSeconds(3);
        }
        finally
        {
            Hide(adIsLoadingScreen);
            Audio.Volume = volume;
            covering = false;
        }
    }

    /// <param name="otherwise">Runs when no advertisement can be shown, or it ends without its reward.</param>
    public static void AskForReward(RewardKind kind, Action otherwise = null)
    {
        if (instance) instance.ShowRewardedAd(kind, otherwise);
        else otherwise?.Invoke();
    }

    public void ShowRewardedAd(RewardKind no, Action otherwise = null)
    {
        if (!IsReady(AdKind.Rewarded))
        {
            otherwise?.Invoke();
            return;
        }
        rewardType = no;
        withoutReward = otherwise;
        Service.Show(AdKind.Rewarded, rewardedId);
    }

    void GiveUpReward()
    {
        var call = withoutReward;
        // Cleared before the call, so that a fallback which asks for another reward doesn't have
        // its new request wiped.
        withoutReward = null;
        call?.Invoke();
    }

    void PayReward()
    {
        var game = CustomGameManager.instance;
        switch (rewardType)
        {
            case RewardKind.Coins:
                Stored.AddCoins(RewardCoins);
                if (MainMenu.instance) MainMenu.instance.UpdateCoinText();
                if (ShopManager.instance) ShopManager.instance.UpdateCoinText();
                break;
            // Pays once per game object, as long as its given flag stays set; without a running
            // game neither this nor extra time pays anything.
            case RewardKind.Transformation when game && !game.given:
                game.given = true;
                game.SetUnlockTranPrefs();
                break;
            case RewardKind.ExtraTime when game:
                game.GrantExtraTime();
                break;
        }
    }

    // ---- banners

    public void InitializeBannerAds()
    {
        Service.CreateBanner(bannerIdTC, BannerPlace.TopCentre, Color.Black, Screen.Width);
        Service.CreateBanner(bannerIdTR, BannerPlace.TopRight, Color.Clear);
        Service.CreateBanner(bannerIdTL, BannerPlace.TopLeft, Color.Clear);
    }

    public void ShowBannerAdMenu()
    {
        if (Stored.IsOn(Stored.StartShowAds)) SwapBanners(hidden: [bannerIdTL, bannerIdTR], shown: [bannerIdTC]);
    }

    public void ShowBannerAdGP()
    {
        if (Stored.IsOn(Stored.StartShowAds)) SwapBanners(hidden: [bannerIdTC], shown: [bannerIdTL, bannerIdTR]);
    }

    /// <summary>
    /// Doesn't ask for the stored switch, so banners can be hidden even after advertisements were
    /// turned off.
    /// </summary>
    public void HideBannerAd() => SwapBanners(hidden: [bannerIdTC, bannerIdTL, bannerIdTR], shown: []);

    static void SwapBanners(string[] hidden, string[] shown)
    {
        foreach (var unit in hidden) Service.SetBannerShown(unit, false);
        foreach (var unit in shown) Service.SetBannerShown(unit, true);
    }
}
