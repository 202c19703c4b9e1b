/*
 * Watches the window's focus and, when it returns, shows an app open advertisement or, if none is
 * ready, asks for one to be loaded for a later call.
 */
namespace Game.Shell;

/// <summary>The advertisement on opening the game, and on coming back to it.</summary>
public sealed class AppOpenManager : SingleInstance<AppOpenManager>
{
    public string appOpenId = "App Open ID";

    bool inBackground;

    protected override void OnFrame()
    {
        // The flag still holds the previous frame's state, so each return triggers one attempt.
        if (inBackground && Screen.HasFocus) ShowAdIfReady();
        inBackground = !Screen.HasFocus;
    }

    public void ShowAdIfReady()
    {
        if (!Stored.IsOn(Stored.ConsentTaken)) return;
        if (Services.Advertising.IsReady(AdKind.AppOpen, appOpenId))
        {
            Services.Advertising.Show(AdKind.AppOpen, appOpenId);
            Settings.SetInt(Stored.AppOpenShown, 1);
            return;
        }
        Log.Write("Not Ready || Ads Hidden");
        Services.Advertising.Load(AdKind.AppOpen, appOpenId);
    }
}
