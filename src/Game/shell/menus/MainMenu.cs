using static Game.Shell.ScreenActs;

namespace Game.Shell;

public sealed class MainMenu : StartingScreen
{
    public static MainMenu instance;

    public SceneObject exitPanel, shopPanel;
    public string moreGamesLink = "";
    /// <summary>The store's address up to an identifier, and this game's identifier there.</summary>
    public string storePage = "", storeIdentifier = "";

    protected override string StartEvent => "MainMenuStart";

    protected override void OnCreate()
    {
        if (Claim(ref instance) && !Stored.IsOn(Stored.AppOpenShown) && AppOpenManager.instance) AppOpenManager.instance.ShowAdIfReady();
    }

    protected override void OnStart()
    {
        Time.Scale = 1;
        Sound(static sounds => sounds.PlayBgm());
        if (BannerAdsController_Script.instance is var banners && banners && Stored.IsOn(Stored.StartShowAds))
        {
            if (Stored.IsOn(Stored.DualBanner)) banners.LoadDualBanner();
            else banners.LoadSingleBanner();
        }
        base.OnStart();
    }

    public void OnNext()
    {
        ClickOnward();
        ChangeTo(screen.nextScreen);
        Report("MainMenuEnd");
    }

    public override void OnBack()
    {
        Click();
        ShowInterstitial();
        Hide(screen.header);
        Show(exitPanel);
    }

    public void OnCancelExit()
    {
        Click();
        Hide(exitPanel);
        Show(screen.header);
    }

    public void ExitGame()
    {
        Click();
        Host.Quit();
    }

    public void OpenShop() => Open(shopPanel);

    public void MoreGames()
    {
        Click();
        Addresses.Open(moreGamesLink);
    }

    public void RateUs()
    {
        Click();
        Addresses.OpenStore(storePage, storeIdentifier);
    }

    public void ShowRewardedVideoAD() => AdsInitializer.AskForReward(RewardKind.Coins);
}
