using Pad = Zelmar.inputManager.joystickButtons;

namespace Game.Content;

/// <summary>Attachments and their editor, the scope and the flashlight. A gun gets its places from <see cref="Fittings"/>.</summary>
public sealed class AttachmentsFeature : Feature
{
    public const string Editor = "Weapons/Attachments", SecondFunction = "Weapons/Second Function";

    public override void AddControls(ControlTable table)
    {
        table.Add(Editor, Key.K, Pad.Y);
        table.Add(SecondFunction, Key.J, Pad.Y);
        table.AddTouch("Shoot", "Mods", TouchControls.LowerRight, new(-600, 505), 90, Editor);
        table.AddTouch("Shoot", "Alt", TouchControls.LowerRight, new(-625, 385), 110, SecondFunction);
    }

    public override void AddParts(Character player)
    {
        player.Hub.mainWeaponsAttachmentUIManager = player.Add<weaponsAttachmentUIManager>();
        player.Add<laserDotOnScreenSystem>();
        player.Add<FittingButtons>();
    }

    public override void Wire(Character player)
    {
        var manager = player.Get<FittingButtons>().Manager = player.Hub.mainPlayerWeaponsManager;
        manager.useUniversalAttachments = true;
        manager.saveWeaponAttachmentsInfoToSaveFile = manager.loadWeaponAttachmentsInfoFromSaveFile = true;
    }

    public override void Bind(Character player, Bindings controls)
    {
        var buttons = player.Get<FittingButtons>();
        controls.InWindows.Press(Editor, buttons, static buttons => buttons.PressEditor());
        controls.Press(SecondFunction, buttons, static buttons => buttons.PressSecond());
        controls.WhileHeld(SecondFunction, buttons, static buttons => buttons.HoldSecond());
        controls.Release(SecondFunction, buttons, static buttons => buttons.ReleaseSecond());
        controls.Press("Menus/Back", buttons, static buttons => buttons.Screen.Close());
    }

    public override void AddHud(Character player, Hud hud)
    {
        ScopePicture.AddTo(player, hud);
        FittingsHud.AddLaserDot(player, hud);
        FittingsHud.AddMountedWeapon(player.Hub.mainPlayerWeaponsManager);
        FittingsHud.AddBattery(player.Hub.mainPlayerWeaponsManager);
        player.Get<FittingButtons>().Screen = FittingScreen.AddTo(player, hud);
    }

    /// <summary>Along the west wall, with its front to the yard.</summary>
    public override void Furnish(CityPlan city)
    {
        var corner = new Site("Attachments", new(-24, 0, -19.5f), city.SiteOf(Places.Range).Root);
        corner.Root.LocalRotation = Quaternion.Euler(0, -90, 0);
        GunTable.Lay(corner, Vector3.Zero,
            [.. GunTable.WithAmmunition(FittedGuns.All), .. Attachments.All.Select(static each => each.Pickup)]);
        corner.Box("Tool Board", new(0, 0, 0.5f), new(12, 2.2f, 0.08f), Paint.Cream);
        corner.Sign("ATTACHMENTS", new(0, 2.2f, 0.5f), new(5.5f, 0.7f), yaw: 180, Paint.Awnings[1]);
        Workbench.Put(corner, new(8.5f, 0, 0));
        InfoPanel.At(corner, new(7, 0, -1.2f), "Attachments",
            "Draw a pistol or a rifle and take an attachment: it goes on at once.\n" +
            "The workbench changes them, and so does holding [Weapons/Attachments] anywhere.\n" +
            "[Weapons/Second Function] switches a lamp and fires the launcher, which refills from your grenades.", reach: 1.5f);
    }
}
