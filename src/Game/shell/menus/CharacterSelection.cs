using static Game.Shell.ScreenActs;

namespace Game.Shell;

public sealed class CharacterSelection : MenuScreen
{
    public static CharacterSelection instance;

    protected override string StartEvent => "CharacterSelectionStart";

    protected override void OnCreate() => Claim(ref instance);

    public void OnNext()
    {
        ClickOnward();
        ShowInterstitial();
        ChangeTo(screen.nextScreen);
        Report("CharacterSelectionEnd");
    }
}
