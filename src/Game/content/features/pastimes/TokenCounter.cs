/*
 * Shows the pocket's token count on a panel that stays hidden until a coin is picked up. AddTo
 * builds the panel and binds the pocket's events: a picked coin runs Count, which shows the panel
 * and refreshes the number, and dropping the coins hides it again.
 */
namespace Game.Content;

/// <summary>How many brass tokens the hero has in his pocket. Nothing is seen of it without one.</summary>
sealed class TokenCounter : Component
{
    public coinPocketSystem Pocket;
    public showValuesOnScreenSystem Line;

    public static void AddTo(Character player, Hud hud)
    {
        var panel = hud.Piece(Hud.Region.TopRight, "Tokens", new(170, 40), rank: 7);
        panel.Plate(Theme.Panel, 20);
        var line = player.Add<showValuesOnScreenSystem>();
        line.valueTextPanel = panel.SceneObject;
        line.valueText = Widgets.Caption("", panel, Theme.Body);
        line.addExtraString = true;
        line.extraString = " tokens";

        var counter = panel.SceneObject.AddComponent<TokenCounter>();
        counter.Pocket = player.Get<coinPocketSystem>();
        counter.Line = line;
        counter.Pocket.useEventsOnPickedCoin = true;
        counter.Pocket.eventOnPickedCoin.Bind(counter, static counter => counter.Count());
        counter.Pocket.eventOnDropAllCoins.Bind(panel.SceneObject, static panel => panel.SetActive(false));
        panel.SceneObject.SetActive(false);
        Memory.KeepOf(player, counter.Pocket, "Tokens", static pocket => [pocket.getCoinAmount()], static (pocket, state) =>
        {
            // The stored amount is added to what the pocket holds, not set in its place, and a
            // stored 0 is left out.
            if (state[0] > 0) pocket.addCoinAmount((int)state[0]);
        });
    }

    void Count()
    {
        SceneObject.SetActive(true);
        Line.updateValueAmount(Pocket.getCoinAmount());
    }
}
