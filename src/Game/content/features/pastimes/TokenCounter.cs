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
        (line.valueTextPanel, line.valueText) = (panel.SceneObject, Widgets.Caption("", panel, Theme.Body));
        (line.addExtraString, line.extraString) = (true, " tokens");

        var counter = panel.SceneObject.AddComponent<TokenCounter>();
        (counter.Pocket, counter.Line) = (player.Get<coinPocketSystem>(), line);
        counter.Pocket.useEventsOnPickedCoin = true;
        counter.Pocket.eventOnPickedCoin.Bind(counter, static counter => counter.Count());
        counter.Pocket.eventOnDropAllCoins.Bind(panel.SceneObject, static panel => panel.SetActive(false));
        panel.SceneObject.SetActive(false);
    }

    void Count()
    {
        SceneObject.SetActive(true);
        Line.updateValueAmount(Pocket.getCoinAmount());
    }
}
