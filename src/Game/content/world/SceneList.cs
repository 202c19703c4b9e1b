/*
 * Ties the name of each scene to the method that builds it, with six scenes numbered by the order
 * of their registration and three more kept out of the numbering.
 */
namespace Game.Content;

/// <summary>The scenes in build order: the number of a scene stands in saved games.</summary>
public static class SceneList
{
    public const string Consent = "Consent", Splash = "Splash", Menu = "Menu", Gameplay = "Gameplay", Museum = "Museum",
        Loading = "Loading Screen Scene";

    public static void Register()
    {
        GameLayers.Register();
        // A scene put between these six would shift the numbers after it; a seventh belongs below
        // Loading.
        Scenes.Register(Consent, ConsentScene.Build);
        Scenes.Register(Splash, SplashScene.Build);
        Scenes.Register(Menu, MenuScene.Build);
        Scenes.Register(Gameplay, GameplayScene.Build);
        Scenes.Register(Museum, MuseumScene.Build);
        Scenes.Register(Loading, LoadingScene.Build);

        Scenes.RegisterUnnumbered(InterfaceSheet.Name, InterfaceSheet.Build);
        Scenes.RegisterUnnumbered(ClipSheet.Name, ClipSheet.Build);
        Scenes.RegisterUnnumbered(SceneChoice.Name, SceneChoice.Build);
        RollCall.Hold();
    }
}
