namespace Game.Content;

/// <summary>The special guns and their attachments.</summary>
public sealed class ArsenalFeature : Feature
{
    const string Attachments = "Weapons/Attachments", SecondFunction = "Weapons/Second Function";
    const float TableHeight = 0.95f, TableLength = 12;
    static readonly Vector3 Table = new(-11, 0, -21);

    public override void AddControls(ControlTable table)
    {
        table.Add(Attachments, Key.K);
        table.Add(SecondFunction, Key.J);
    }

    public override void AddParts(Character player)
    {
        player.Hub.mainWeaponsAttachmentUIManager = player.Add<weaponsAttachmentUIManager>();
    }

    public override void Bind(Character player, Bindings controls)
    {
        var manager = player.Hub.mainPlayerWeaponsManager;
        controls.Press(Attachments, manager, static manager => manager.inputEditWeaponAttachments());
        controls.Press(SecondFunction, manager, static manager => manager.inputActivateSecondaryAction());
    }

    public override void AddHud(Character player, Hud hud)
    {
        ArsenalScreens.AddScope(player, hud);
        ArsenalScreens.AddEditor(player, hud);
    }

    public override void Furnish(CityPlan city)
    {
        var (range, guns) = (city.SiteOf(Places.Range), SpecialGuns.All);
        GunTable.Lay(range, Table, guns);
        InfoPanel.At(range, Table + new Vector3(-TableLength / 2 - 1, 0, -1), "Special guns",
            "[Weapons/Attachments] changes what is on the sniper rifle, the carbine and the prototype.\n" +
            "[Weapons/Second Function] fires below the barrel, turns the cutter, switches the healer, sets off the mine.\n" +
            "The straw is for the cutter.");

        range.Spot("Before The Range's Straw", new(-19.5f, 0, -13));
        for (var i = 0; i < 3; i++) StrawRoll.Put(range, new(-19.5f - i, 0, -7 + i)).Name = $"Range Straw {i + 1}";
        range.Spot("Middle Of The Straw", new(-19.5f, 1.1f, -7));
    }
}
