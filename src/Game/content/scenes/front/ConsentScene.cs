namespace Game.Content;

/// <summary>
/// The first scene: asks for consent once, and starts what lasts for the whole run. Addresses, keys and identifiers are stored
/// settings; the game comes without any, and so asks nobody for anything.
/// </summary>
static class ConsentScene
{
    public const string StorePage = "StorePageAddress", StoreIdentifier = "StoreIdentifier", MoreGames = "MoreGamesAddress";

    public static void Build()
    {
        Look.PrepareMeanwhile([.. Looks.All.Union(Enemies.All.Select(static enemy => enemy.Look)), EnemyLooks.Companion]);
        Warmup.Start(typeof(playerController).Assembly, typeof(Hero).Assembly);
        Backdrop.AddPlainCamera();
        if (Services.Advertising is TipAdvertising tips)
        {
            tips.Tips = LoadingScreen.Tips;
            tips.SortOrder = SortOrders.Advertisement;
        }
        AddPromotion();

        var ads = new SceneObject("Advertising").AddComponent<AdsInitializer>();
        ads.sdkKey = Settings.GetString("AdsKey");
        ads.interstitialId = Settings.GetString("InterstitialUnit", ads.interstitialId);
        ads.rewardedId = Settings.GetString("RewardedUnit", ads.rewardedId);
        ads.bannerIdTL = Settings.GetString("LeftBannerUnit", ads.bannerIdTL);
        ads.bannerIdTC = Settings.GetString("CentreBannerUnit", ads.bannerIdTC);
        ads.bannerIdTR = Settings.GetString("RightBannerUnit", ads.bannerIdTR);
        ads.privacyPolicy = Settings.GetString("PrivacyPolicyAddress");
        ads.consentCanvas = Question(ads);
        ads.adIsLoadingScreen = AdCover(ads.Transform);

        var opening = ads.SceneObject.AddComponent<AppOpenManager>();
        opening.appOpenId = Settings.GetString("AppOpenUnit", opening.appOpenId);
    }

    static void AddPromotion()
    {
        var promotion = new SceneObject("Promotion").AddComponent<CPManager_Script>();
        promotion.DataBaseURL = Settings.GetString("PromotionAddress");
        promotion.storePage = Settings.GetString(StorePage);
        promotion.IntersitialAdPanel = [.. Enum.GetValues<CPLoader_Script.ADIndex>().Select(PromotionPanel)];
        // no description will switch advertising on, and rewards come by it
        if (promotion.DataBaseURL == "") Settings.SetInt(Stored.StartShowAds, 1);
    }

    static SceneObject Question(AdsInitializer ads)
    {
        var canvas = Interface.Canvas("Consent").Transform;
        Backdrop.AddDusk(canvas);
        Cards.Logo(canvas, new(0.5f), new(0, 330), TextAnchor.MiddleCentre);
        var card = Cards.Dialog("Question", canvas, "Before you play", Theme.Ink, new(1000, 440));
        card.Parent.GetComponent<Image>().Color = Color.Clear;
        card.AnchoredPosition = new(0, -90);
        Cards.Line(card, "May the game note how it is played, and choose advertisements that suit you? " +
            "You can play all of it either way.", fromTop: 150, Theme.Body + 4, Theme.QuietInk, height: 140);

        var buttons =
            ads.privacyPolicy == "" ? Cards.Buttons(card, "Accept", "Decline") : Cards.Buttons(card, "Accept", "Decline", "Privacy");
        buttons[0].OnClick.Bind(ads, static ads => ads.Consent(true));
        buttons[1].OnClick.Bind(ads, static ads => ads.Consent(false));
        if (buttons.Length > 2) buttons[2].OnClick.Bind(ads, static ads => ads.ShowPrivacyPolicy());
        return card.Whole();
    }

    static SceneObject AdCover(Transform parent)
    {
        var canvas = Interface.Canvas("Advertisement Cover", SortOrders.Advertisement, parent);
        var cover = Cards.Cover("Cover", canvas.Transform, Cards.Night);
        Interface.Text("An advertisement follows", cover, new(1200, 80), Theme.Heading, TextAnchor.MiddleCentre);
        canvas.SceneObject.SetActive(false);
        return canvas.SceneObject;
    }

    static SceneObject PromotionPanel(CPLoader_Script.ADIndex index)
    {
        var template = SceneObject.Template("Promoted Game");
        var canvas = Interface.Canvas("Panel", SortOrders.Advertisement, template.Transform);
        var cover = Cards.Cover("Cover", canvas.Transform, Cards.Night);
        var close = Interface.Button("Close", cover, default);
        close.RectTransform.Pin(new(0.5f, 0), new(0, Theme.Margin), Cards.ButtonSize);
        var loader = PromotedPicture(cover, index, new(1400, 780));
        loader.ADType_ = CPLoader_Script.ADType.Intersitial;
        close.OnClick.Bind(loader, static loader => loader._CloseAd());

        var timer = Cards.Plate("Timer", cover, new(0.5f, 0), new(0, Theme.Margin), Cards.ButtonSize, Theme.SurfacePressed, Theme.Radius);
        timer.PointerTarget = true;
        Interface.Text("", timer.Transform, Cards.ButtonSize, Theme.Heading, TextAnchor.MiddleCentre);
        loader.Timer = timer.SceneObject;
        return template;
    }

    /// <summary>Unseen until its picture has come.</summary>
    public static CPLoader_Script PromotedPicture(Transform parent, CPLoader_Script.ADIndex index, Vector2 size)
    {
        var picture = Cards.Plate("Picture", parent, new(0.5f), default, size, Color.Clear).SceneObject;
        var loader = picture.AddComponent<CPLoader_Script>();
        loader.ADIndex_ = index;
        var button = picture.AddComponent<Button>();
        button.Bare = true;
        button.OnClick.Bind(loader, static loader => loader._DownloadGame());
        return loader;
    }
}
