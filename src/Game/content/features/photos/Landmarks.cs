/*
 * Sets up five trigger spaces in the city that pay coins once when photographed. Add gives each
 * space two listeners: a capture found on it leads to Pay, and the phone's remote event leads to
 * Hint. What has been paid is kept in the settings under the sight's name, and messages go through
 * PhotoStudio so that they show in photo mode too.
 */
using Game.City;
using Game.Shell;

namespace Game.Content;

/// <summary>Five sights of the city that pay for their first picture, once for good.</summary>
sealed class Landmark : Component
{
    const int Coins = 50;
    const string Taken = "Photo of ";

    /// <summary>How far off a picture still counts, and what hides a sight.</summary>
    public const float SeenFrom = 260;
    /// <summary>
    /// Scenery is in the mask so that a wall in front stops the ray before it reaches a sight.
    /// </summary>
    public static LayerMask Sight => Masks.Scenery | 1 << GameLayers.Landmarks;

    /// <summary>What a phone tells a thing that comes into its picture.</summary>
    public const string InPicture = "In A Phone's Picture";

    public string Called = "";

    /// <summary>
    /// Kept in memory, unlike IsTaken, so an untaken sight can hint again after it is built anew.
    /// </summary>
    bool wasHinted;
    bool IsTaken => Settings.GetInt(Taken + Called) == 1;

    public static void AddAll(CityPlan city)
    {
        Add(city.SiteOf(Places.Plaza), "Clock Tower", new(0, 13, 0), new(6, 26, 6));
        Add(city.SiteOf(Places.Harbour), "Great Crane", new(-22, 14, -55), new(14, 28, 14));
        Add(city.SiteOf(Places.BuildingSite), "Tower Crane", new(23, 20, 23), new(8, 40, 8));
        Add(city.SiteOf(Places.Lab), "Dish", new(12, 18, 24), new(14, 12, 14));
        Add(city.SiteOf(Places.Avenue), "Helipad", Avenue.Helipad, new(20, 12, 20));
    }

    static void Add(Site site, string name, Vector3 middle, Vector3 size)
    {
        var space = Site.Space(name + " Sight", site.Root, middle, size);
        space.Layer = GameLayers.Landmarks;
        var landmark = space.AddComponent<Landmark>();
        // The name is part of the settings key, so renaming a sight would let it pay a second
        // time.
        landmark.Called = name;
        var noticed = space.AddComponent<eventObjectFoundOnCaptureSystem>();
        noticed.eventToCallOnCapture.Bind(landmark, static landmark => landmark.Pay());

        var hint = new remoteEventSystem.eventInfo { Name = InPicture };
        hint.eventToActive.Bind(landmark, static landmark => landmark.Hint());
        space.AddComponent<remoteEventSystem>().eventInfoList.Add(hint);
    }

    void Hint()
    {
        if (!IsTaken && !wasHinted) Tell("A sight! Take its picture");
        wasHinted = true;
    }

    static void Tell(string text)
    {
        var hero = ZLM_Utils.findMainPlayerOnScene();
        if (hero) PhotoStudio.Tell(hero.GetComponent<playerComponentsManager>(), text);
    }

    void Pay()
    {
        if (IsTaken) return;
        // Marked before the coins are added, so a further capture finds it taken and returns
        // above.
        Settings.SetInt(Taken + Called, 1);
        Stored.AddCoins(Coins);
        Tell($"A sight worth {Coins} coins!");
    }
}
