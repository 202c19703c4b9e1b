namespace Game.Shell;

public sealed class ShopManager : MenuScreen
{
    public static ShopManager instance;

    protected override float BackDelay => 0;

    protected override void OnCreate() => Claim(ref instance);

    public void ShowRewardedVideoAD() => AdsInitializer.AskForReward(RewardKind.Coins);
}
