using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Game.Content;
using Game.Shell;

namespace Game.Tests;

public sealed class AdvertisingTests : FreshPlayer
{
    AdsInitializer Start(bool consent = true)
    {
        Scenes.Load(SceneList.Consent);
        host.Run(0.1f);
        AdsInitializer.instance.Consent(consent);
        return AdsInitializer.instance;
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Nothing_starts_before_the_answer_and_analytics_only_with_a_yes(bool consent)
    {
        var outside = new Outside();
        Scenes.Load(SceneList.Consent);
        host.Run(1);
        Assert.Empty(outside.Told);

        AdsInitializer.instance.Consent(consent);
        Assert.Equal($"advertising starts, consent {consent}", outside.Told[0]);
        Assert.Equal((consent, SceneList.Splash), (outside.Told.Contains("analytics start"), Scenes.Current.Name));
    }

    [Fact]
    public void A_failed_load_is_tried_again_ever_later()
    {
        var outside = new Outside();
        Start();
        outside.Report(AdKind.Rewarded, AdEvent.Loaded);
        foreach (var seconds in new[] { 2, 4 })
        {
            outside.Told.Clear();
            outside.Report(AdKind.Rewarded, AdEvent.LoadFailed);
            host.Run(seconds - 0.1f);
            Assert.Empty(outside.Told);
            host.Run(0.2f);
            Assert.Equal(["load Rewarded"], outside.Told);
        }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Only_an_interstitial_that_is_ready_covers_and_silences_the_game(bool ready)
    {
        var outside = new Outside();
        var ads = Start();
        if (ready) outside.Ready.Add(AdKind.Interstitial);
        Audio.Volume = 0.5f;
        ads.ShowInterstitialAd();
        ads.ShowInterstitialAd();
        Assert.Equal((ready, ready ? 0 : 0.5f), (ads.adIsLoadingScreen.ActiveSelf, Audio.Volume));
        host.Run(5.2f);
        Assert.Equal((false, 0.5f), (ads.adIsLoadingScreen.ActiveSelf, Audio.Volume));
        Assert.Equal(ready ? 1 : 0, outside.Told.Count(told => told == "show Interstitial"));
    }

    [Theory]
    [InlineData(0.2f, 250), InlineData(2, 0), InlineData(4, 250)]
    public void The_card_with_a_tip_pays_unless_it_is_closed_early_but_a_second_press_does_not_close_it(float pressedAfter, int coins)
    {
        Start(consent: false).ShowRewardedAd(RewardKind.Coins);
        host.Run(pressedAfter);
        if (SceneObject.Find("Advertisement")) UISystem.Selected.GetComponent<Button>().Submit();
        host.Run(4);
        Assert.Equal(coins, Settings.GetInt(Stored.Coins));
        Assert.False(SceneObject.Find("Advertisement"));
    }

    [Theory]
    [InlineData("https://store.example/?id=", "com.other_game.2", true)]
    [InlineData("https://store.example/?id=", "x&y=1", false)]
    [InlineData("https://store.example/?id=", "", false)]
    [InlineData("file:///bin/", "sh", false)]
    [InlineData("", "com.game", false)]
    public void Only_web_pages_with_plain_identifiers_are_opened(string store, string identifier, bool opens)
    {
        var outside = new Outside();
        Addresses.OpenStore(store, identifier);
        Assert.Equal(opens ? [$"open {store}{identifier}"] : [], outside.Told);
    }

    /// <summary>Answers from outside take real time.</summary>
    void Until(Func<bool> done)
    {
        for (var waited = 0; !done() && waited < 3000; waited++)
        {
            host.Frame(0.01f);
            Thread.Sleep(10);
        }
    }

    [Fact]
    public void A_description_gives_its_switches_and_those_of_its_pictures_that_are_sound()
    {
        _ = new Outside();
        using var server = new Server();
        var picture = Png.Encode(new Texture(4, 4));
        server.Files["/good"] = picture;
        server.Files["/damaged"] = picture[..30];
        server.Files["/huge"] = [.. picture, .. new byte[9_000_000]];
        server.Files["/games"] = Encoding.UTF8.GetBytes($$"""
            { "showCP": true, "AdsFrequency": 45, "Custom_Ad_Download_link": ["one"], "Custom_Ad_ScreenShots_URL": ["{{server.At}}/good"],
              "Custom_Ad_Icons_URL": ["{{server.At}}/damaged", "{{server.At}}/good", "{{server.At}}/huge", "file:///etc/passwd"] }
            """);
        GameFiles.Write(CPManager_Script.IconPath(0), picture);
        var answers = new CountedDownloads(Services.Downloads);
        Services.Downloads = answers;
        Settings.SetString("PromotionAddress", server.At + "/games");
        Scenes.Load(SceneList.Consent);
        Until(() => answers.Count >= 6);
        var promotion = CPManager_Script.instance;
        Until(() => promotion.downloadRecord.Count(arrived => arrived) >= 2);
        Assert.Equal([1, 5], promotion.downloadRecord.Index().Where(entry => entry.Item).Select(entry => entry.Index));
        Assert.Equal((45, 0), (Settings.GetInt(Stored.AdsFrequency), Settings.GetInt(Stored.StartShowAds)));
        Assert.Equal(picture, File.ReadAllBytes(CPManager_Script.IconPath(0)));

        promotion.ShowIntersitial_CP();
        var panel = SceneObject.FindComponent<CPLoader_Script>();
        Until(() => panel.GetComponent<Image>().Sprite);
        Assert.Equal((0, 4), (Time.Scale, panel.GetComponent<Image>().Sprite.Width));
        host.Run(5.7f);
        Assert.False(panel.Timer.ActiveSelf);
        panel._CloseAd();
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void Without_an_address_nothing_is_fetched_and_rewards_can_be_had()
    {
        var downloads = new CountedDownloads(null); // any use of it would throw
        Services.Downloads = downloads;
        Start();
        host.Run(1);
        Assert.True(Stored.IsOn(Stored.StartShowAds));
    }

    sealed class CountedDownloads(IDownloads real) : IDownloads
    {
        public int Count;

        public bool IsNetworkReachable => real.IsNetworkReachable;

        public void Fetch(string address, int mostBytes, Action<byte[]> done) => real.Fetch(address, mostBytes, content =>
        {
            done(content);
            Count++;
        });
    }

    /// <summary>On the loopback address.</summary>
    sealed class Server : IDisposable
    {
        public readonly ConcurrentDictionary<string, byte[]> Files = [];
        readonly TcpListener listener = new(IPAddress.Loopback, 0);

        public string At => $"http://{listener.LocalEndpoint}";

        public Server()
        {
            listener.Start();
            Task.Run(async () =>
            {
                while (true) _ = Answer(await listener.AcceptTcpClientAsync());
            });
        }

        async Task Answer(TcpClient client)
        {
            using var stream = client.GetStream();
            var reader = new StreamReader(stream);
            var content = Files[(await reader.ReadLineAsync()).Split(' ')[1]];
            while (await reader.ReadLineAsync() is { Length: > 0 }) { }
            await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {content.Length}\r\n\r\n"));
            await stream.WriteAsync(content);
        }

        public void Dispose() => listener.Dispose();
    }
}
