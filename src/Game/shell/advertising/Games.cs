using System.Text.Json;

namespace Game.Shell;

/// <summary>The description of other games to promote, and this game's advertising switches. The names are the document's keys.</summary>
public sealed class Games
{
    public bool Start_Showing_Ads;
    public string Indetifier_ID;
    public int Ad_Priority;
    public List<string> Custom_Ad_ScreenShots_URL, Custom_Ad_Icons_URL;
    /// <summary>Store identifiers: of the games on full-screen panels, and of those shown as icons.</summary>
    public List<string> Custom_Ad_Download_link, Custom_Icon_Ad_Download_link;
    public bool showCP, doubleBanner, hideInterstitials;
    public int interstitial_Flow;
    public bool showAppOpen;
    public int init_Open, AdsFrequency;

    static readonly JsonSerializerOptions options = new() { IncludeFields = true };

    /// <summary>None for a text that is no such description.</summary>
    public static Games Parse(string json)
    {
        try
        {
            return JsonSerializer.Deserialize<Games>(json, options);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
