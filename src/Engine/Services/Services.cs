using System.Collections.Concurrent;

namespace Engine;

/// <summary>What lies outside the game. Each has a default that asks no company for anything.</summary>
public static class Services
{
    public static IAdvertising Advertising;
    public static IBannerNetwork Banners;
    public static IAnalytics Analytics;
    public static IDownloads Downloads;
    public static IAddressOpener Opener;

    static ConcurrentQueue<Action> answers;

    static Services()
    {
        Clear();
        Host.ResetWithWorld(Clear);
    }

    /// <summary>For work on other threads: what is put here runs with the next frame, unless its world has ended by then.</summary>
    internal static Action<Action> MainThread => answers.Enqueue;

    internal static void Advance()
    {
        while (answers.TryDequeue(out var answer)) answer();
    }

    static void Clear()
    {
        answers = new();
        Advertising = new TipAdvertising();
        Banners = new NoBanners();
        Analytics = new NoAnalytics();
        Downloads = new HttpDownloads();
        Opener = new Browser();
    }
}
