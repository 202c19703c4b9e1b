/*
 * Builds the wheel's panel and entries once and wires them to the game. AddTo needs the ModeWheel
 * and Shapeshifter that ShapesFeature.AddParts has put on the player. The order of building is the
 * numbering: quick slots, Fists, Powers, then shapes, and Fill, PointAt and Choose all count on
 * it. The shell's own wheels are kept beside the panel and get their arrays filled from the same
 * entries.
 */
using static Game.Content.Glyphs;

namespace Game.Content;

public sealed partial class ModeWheel
{
    /// <summary>So many slots have room at their full size.</summary>
    const int RoomyCount = 12;

    static readonly Texture fist = Draw(
        Line(-0.4f, -0.85f, -0.4f, -0.5f, -0.7f, -0.1f, -0.7f, 0.55f, -0.5f, 0.7f, 0.5f, 0.7f, 0.7f, 0.55f,
            0.7f, -0.2f, 0.4f, -0.5f, 0.4f, -0.85f),
        Line(-0.35f, 0.7f, -0.35f, 0.15f), Line(0, 0.7f, 0, 0.15f), Line(0.35f, 0.7f, 0.35f, 0.15f),
        Line(-0.7f, 0.1f, 0.1f, 0.1f, 0, -0.2f));

    internal static void AddTo(Character player, Hud hud)
    {
        var own = player.Get<ModeWheel>();
        own.Hub = player.Hub;
        own.Game = player.Get<CustomGameManager>();
        own.Shifter = player.Get<Shapeshifter>();
        GameMenu.Register(player, MenuName, own, static own => own.Close()).canUsePreviousNextMenuButtons = false;

        own.Canvas = hud.Screen(MenuName, SortOrders.GameMenus);
        var panel = Cards.Cover("Mode Panel", own.Canvas.Transform, Color.Clear);
        own.Game.modePanel = panel.SceneObject;
        own.Game.modePanel.SetActive(false);
        // A click beside the entries closes the wheel and changes nothing.
        own.OnClick(panel, Nothing);

        var look = new Wheel(panel);
        own.Pointer = look.Pointer;
        own.Title = look.Title;
        own.Detail = look.Detail;
        // Empty slots keep their numbers but stay hidden; Fill gives a slot its weapon's icon and
        // name when there is one.
        for (var slot = 0; slot < Fists; slot++) own.AddEntry(look, "", fist);
        own.AddEntry(look, "Fists", fist);
        own.AddEntry(look, "Powers", PowerRecipes.BoltIcon);
        // Must stand between Powers and the shapes: it copies the entries made so far, and the
        // shell's wheels are to know no shapes.
        own.AddShellWheels(player, look);
        own.AddShapes(look);

        own.Waiting = new("Waiting For Reward", hud.Root);
        // Has to start switched off, because OnFrame takes an active one with time running for the
        // end of an offer.
        own.Waiting.SetActive(false);
        own.Waiting.AddComponent<HoldsThePlayer>().Menus = player.Hub.mainPauseManager;
    }

    void OnClick(Transform button, int entry) =>
        button.SceneObject.AddComponent<PointerEvents>().OnClick.Bind(this, entry, static (wheel, entry) => wheel.Choose(entry));

    Wheel.Slot AddEntry(Wheel look, string label, Texture icon)
    {
        // The place is provisional. Fill spreads the shown entries evenly each time the wheel
        // opens, and PointAt shrinks them beyond twelve: fifteen would get 12/15, a scale of 0.8.
        var slot = look.AddSlot(0, RoomyCount, label, icon);
        slot.Icon.RectTransform.Size *= 0.8f;
        // Read before the entry is added, so the count is the index that it is about to get.
        OnClick(slot.Place, Entries.Count);
        Entries.Add(new() { Place = slot.Place, Icon = slot.Icon, Label = slot.Label, Chosen = slot.Chosen });
        return slot;
    }

    /// <summary>They are not on the panel: each takes its choice again whenever it comes on, and lets time run.</summary>
    void AddShellWheels(Character player, Wheel look)
    {
        Modes = player.AddBeside<SelectModeWheel>("Shell Wheels");
        Guns = Modes.SceneObject.AddComponent<SelectWeaponWheel>();
        Blades = Modes.SceneObject.AddComponent<SelectMeleeWheel>();
        Guns.Enabled = Blades.Enabled = false;
        // One name for each quick slot, as Fill writes them by slot number.
        Guns.weaponNames = new string[Fists];
        Blades.meleeNames = new string[Fists];
        Modes.selectedBtnHighlighters = Guns.selectedBtnSprites = Blades.selectedBtnSprites = [.. Entries.Select(entry => entry.Chosen)];
        Modes.titleText = Guns.nameText = Blades.nameText = Title;

        Modes.currentMode = SelectModeWheel.CurrentMode.Combat;
        Modes.weaponSprites = [.. Entries.Select(entry => entry.Icon.Texture)];
        Modes.selectedWeaponSprite = [Interface.Rectangle("In Hand", look.Root, new(150)).Plate(Color.White)];
    }

    /// <summary>A locked shape lies under a dark disc with a padlock; an unlocked one shines in its colour.</summary>
    void AddShapes(Wheel look)
    {
        var buttons = Game.transformsCheck = Game.modePanel.AddComponent<Rewarded_Transformations>();
        // Shape n becomes entry FirstShape + n, and Choose subtracts FirstShape again. Both button
        // arrays grow in the same order, so n finds its discs there too.
        foreach (var shape in Transformations.All)
        {
            var slot = AddEntry(look, shape.Name, shape.Icon);
            var open = Widgets.Disc("Unlocked", slot.Place, slot.Place.Size.X, shape.Color);
            // Behind the icon, which the locked disc is meant to cover.
            open.Transform.SetAsFirstSibling();
            var locked = Widgets.Disc("Locked", slot.Place, slot.Place.Size.X, Theme.Panel.WithAlpha(0.55f));
            Cards.Padlock(locked.Transform, new(1, 1), new(-4, -18));
            locked.SceneObject.SetActive(false);
            buttons.actualTransformsBtns = [.. buttons.actualTransformsBtns, open.SceneObject];
            buttons.dummyTransformsBtns = [.. buttons.dummyTransformsBtns, locked.SceneObject];
        }
    }
}
