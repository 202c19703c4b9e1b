namespace Game.Shell;

/// <summary>The keys under which the shell keeps what it knows between runs, spelt as they stand in the players' files.</summary>
public static class Stored
{
    public const string CurrentLevel = "CurrentLevel", LevelsDone = "LevelsDone", Coins = "LevelPoints";
    /// <summary>1 once the landing intro was played.</summary>
    public const string PlayedForFirst = "PlayedForFirst";
    /// <summary>1 when the hero has left the aircraft, 2 when he has been told his first objective.</summary>
    public const string FirstLanding = "FirstLanding";
    /// <summary>With a transformation's number behind it; holds that number once it is unlocked.</summary>
    public const string UnlockedTransformation = "UnlockedTranform";
    /// <summary>With an ability's name behind it; 1 once the hero has found that one.</summary>
    public const string FoundAbility = "Found ";

    public const string ConsentTaken = "ConsentTaken", ConsentGiven = "ConsentGiven", AppOpenShown = "AppOpenShown";

    // copied from the promotion description
    public const string StartShowAds = "StartShowAds", AdsFrequency = "AdsFrequency", DualBanner = "DualBanner";
    public const string HideInit = "HideInit", ShowCP = "ShowCP";
    public const string AdsPriority = "AdsPriority", InitOpen = "Init_Open", ShowAppOpen = "ShowAppOpen", InitFlow = "InitFlow";

    public static bool IsOn(string key) => Settings.GetInt(key) == 1;

    public static void AddCoins(int amount) => Settings.SetInt(Coins, Settings.GetInt(Coins) + amount);
}
