namespace Game.Content;

/// <summary>
/// Whoever buys, sells, makes or learns something has it saved, though he comes to no other place for an hour. Several of them in a
/// row are saved at once, and a talk ends first: what is paid in it may still be owed.
/// </summary>
sealed class Deals : Component
{
    const float Soon = 1;

    public playerComponentsManager Hub;

    Routine saving;

    public static void AddTo(Character player)
    {
        var deals = player.AddBeside<Deals>("Deals");
        deals.Hub = player.Hub;
        var (shop, workshop) = (player.Get<vendorUISystem>(), player.Get<craftingUISystem>());
        foreach (var done in new[] { shop.eventOnPurchase, shop.eventOnSale, player.Get<playerSkillsUISystem>().eventOnSkillPointsUsed })
            done.Bind(deals, static deals => deals.SaveSoon());
        foreach (var done in new[] { workshop.eventOnObjectCreated, workshop.eventOnObjectRepaired, workshop.eventOnObjectDisassembled })
            done.Bind(deals, static (deals, _) => deals.SaveSoon());
    }

    void SaveSoon()
    {
        if (saving is not { IsRunning: true }) saving = StartRoutine(Save());
    }

    /// <summary>Time stands still in a shop.</summary>
    IEnumerator Save()
    {
        yield return Wait.RealSeconds(Soon);
        yield return Wait.While(() => Hub.mainDialogSystem.dialogActive);
        SceneObject.FindComponent<gameManager>().saveGameWhenReturningHomeMenu();
    }
}
