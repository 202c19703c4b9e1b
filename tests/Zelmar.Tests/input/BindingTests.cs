/*
 * Changes keys the way the menu does it: a row starts editing, a device key goes down, and the
 * result is saved. The tests then compare three places that can disagree, namely the text and keys
 * of the row, the action in scene.Table, and the binding file on disk. A row keeps a new key to
 * itself until a save copies it to the table. Each InputScene receives a setup delegate, and
 * setups are joined with +, so withMenu runs before what a test adds.
 */
namespace Zelmar.Tests;

/// <summary>The player's own keys: the file that keeps them and the menu that changes them.</summary>
public class BindingTests
{
    /// <summary>
    /// Worked out on each use, so it follows GameFiles.Folder. Some tests write or read this file
    /// themselves, outside of any scene.
    /// </summary>
    static string BindingFile => Path.Combine(GameFiles.Folder, "Input", "Input File 3-01.txt");

    /// <summary>
    /// Builds one page and one row as patterns and hands them to the player; the menu's real pages
    /// and rows are made from them and reached through Row.
    /// </summary>
    static readonly Action<InputScene> withMenu = scene =>
    {
        var menu = Interface.Canvas("Menu").SceneObject;
        var page = SceneObject.Rectangle("Page", menu.Transform).AddComponent<editInputPanelInfo>();
        page.buttonsParent = page.Transform;
        var row = Interface.Button("Row", page.Transform, new(400, 40)).SceneObject.AddComponent<editButtonInput>();
        row.actionNameText = Interface.Text("", row.Transform, new(200, 40));
        row.actionKeyText = Interface.Text("", row.Transform, new(200, 40));
        page.editButtonInputGameObject = row.SceneObject;
        scene.Player.editInputMenu = menu;
        scene.Player.editInputPanelPrefab = page.SceneObject;
    };

    static editButtonInput Row(InputScene scene, int page, int row) => scene.Table.multiAxesEditButtonInputList[page].buttonsList[row];

    /// <summary>
    /// Two steps pass before the press, so that editing is under way, and one after it, so that the
    /// key is read. Editing has ended on return unless the key was refused or press did nothing, in
    /// which case the row still waits.
    /// </summary>
    static void Rebind(InputScene scene, editButtonInput row, Action press)
    {
        scene.Table.startEditingInput(row.SceneObject);
        scene.Step();
        scene.Step();
        press();
        scene.Step();
    }

    /// <summary>
    /// Two scenes follow each other as two starts of the game, and only the file connects them. The
    /// block around the first matters: it must be disposed before the second one reads.
    /// </summary>
    [Fact]
    public void A_changed_key_is_there_at_the_next_start()
    {
        using (var scene = new InputScene(withMenu + (scene => scene.Table.multiAxesList[1].axes[0].showActionInRebindPanel = false)))
        {
            // The file is there before any key has been changed, so the first start writes it.
            Assert.True(File.Exists(BindingFile));
            Rebind(scene, Row(scene, 0, 0), () => Devices.Next.Press(Key.F5));
            // The row already shows F5 while the table still answers to Space;
            // checkIfSaveInputAfterRebind carries the change over.
            Assert.Equal(("F5", Key.Space), (Row(scene, 0, 0).actionKeyText.Content, scene.Table.multiAxesList[0].axes[0].key));
            scene.Table.checkIfSaveInputAfterRebind();
        }
        using (var scene = new InputScene(scene => scene.Listen(0, 0, inputManager.buttonType.getKeyDown)))
        {
            // More than keys is kept: the flag set during the first setup has to come back from
            // the file as well.
            Assert.False(scene.Table.multiAxesList[1].axes[0].showActionInRebindPanel);
            Devices.Next.Press(Key.F5);
            scene.Step();
            Assert.Equal(1, scene.TakeFired());
        }
    }

    /// <summary>
    /// Space is stored as the default, replaced by B and brought back. Space must fire with no save
    /// or restart in between.
    /// </summary>
    [Fact]
    public void Going_back_to_the_default_keys_counts_at_once()
    {
        using var scene = new InputScene(scene => scene.Listen(0, 0, inputManager.buttonType.getKeyDown));
        scene.Table.saveCurrentInputAsDefault();
        scene.Table.changeKeyValue("B", 0, 0);
        scene.Table.setCurrentInputToDefault();
        Devices.Next.Press(Key.Space);
        scene.Step();
        Assert.Equal(1, scene.TakeFired());
    }

    [Fact]
    public void Default_keys_of_an_older_game_leave_no_rows_without_an_action()
    {
        using var scene = new InputScene(withMenu);
        // The default table knows a single action, while the menu has four rows on two pages. Rows
        // with no counterpart must be switched off, leaving one of the four active, and saving
        // afterwards must not disturb the B that was loaded.
        GameFiles.WriteGraphs(BindingFile.Replace("Input File", "Default Input File"),
            new List<inputManager.multiAxes> { new() { axesName = "Move", axes = [new() { Name = "Jump", key = Key.B }] } });
        scene.Table.setCurrentInputToDefault();
        scene.Table.saveButtonsInput();
        Assert.Equal([true, false, false, false],
            scene.Table.multiAxesEditButtonInputList.SelectMany(page => page.buttonsList).Select(row => row.editButtonInputActive));
        Assert.Equal(Key.B, scene.Table.multiAxesList[0].axes[0].key);
    }

    /// <summary>
    /// Covers two kinds of damage: a file that can be parsed but holds a cast button value of 99,
    /// and one that is plain text. Both must lead to a single error, working standard keys and an
    /// untouched file.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_damaged_file_changes_nothing(bool readable)
    {
        // Written before any scene exists, so the folder may be missing; CreateDirectory does
        // nothing when it is there.
        Directory.CreateDirectory(Path.GetDirectoryName(BindingFile));
        if (readable)
            GameFiles.WriteGraphs(BindingFile,
                new List<inputManager.multiAxes> { new() { axesName = "Move",
                axes = [new() { Name = "Jump", joystickButton = (inputManager.joystickButtons)99 }] } });
        else File.WriteAllText(BindingFile, "not a table");
        // A copy beside the file would be a second match in the search below and could be used in
        // place of the damaged one. Delete does not complain if there is none.
        File.Delete(BindingFile + ".copy");
        var before = File.ReadAllBytes(BindingFile);
        var errors = 0;
        void Count(string line, LogKind kind) => errors += kind == LogKind.Error ? 1 : 0;
        // The listener is attached only around the construction of the scene, so the count covers
        // errors of loading and nothing later.
        Log.Written += Count;
        using var scene = new InputScene(scene => scene.Listen(0, 0, inputManager.buttonType.getKeyDown));
        Log.Written -= Count;

        Assert.Equal(1, errors);
        // it may have been set aside, but it is kept
        var kept = Assert.Single(Directory.GetFiles(Path.GetDirectoryName(BindingFile), Path.GetFileName(BindingFile) + "*"));
        Assert.Equal(before, File.ReadAllBytes(kept));
        // Removes the damaged file, or a later test could start from it.
        File.Delete(kept);
        Devices.Next.Press(Key.Space);
        scene.Step();
        Assert.Equal(1, scene.TakeFired());
    }

    [Fact]
    public void A_key_of_another_action_is_refused_when_that_is_asked_for()
    {
        using var scene = new InputScene(withMenu + (scene => scene.Table.checkInputKeyDuplicatedOnRebindAction = true));
        var row = Row(scene, 0, 0);
        // Escape belongs to "Pause", so it is refused and the row goes on waiting with "..."
        // instead of ending the edit. The next key must not count as a duplicate merely because
        // this action has it already.
        Rebind(scene, row, () => Devices.Next.Press(Key.Escape));
        Assert.Equal((true, "..."), (scene.Table.editingInput, row.actionKeyText.Content));
        Assert.Equal(("Escape", "Pause"), (scene.Table.refusedKey, scene.Table.ownerOfRefusedKey));
        Devices.Next.Press(Key.Space); // its own
        scene.Step();
        Assert.Equal((false, "Space"), (scene.Table.editingInput, row.actionKeyText.Content));
    }

    /// <summary>Or nobody would get at the menus, and at his keys, any more.</summary>
    [Fact]
    public void The_pause_is_not_opened_by_what_works_in_it()
    {
        using var scene = new InputScene(withMenu + (scene =>
        {
            scene.Table.pauseActionName = "Pause";
            scene.Table.reservedKeys["Escape"] = "Pause";
            scene.Table.checkInputKeyDuplicatedOnRebindAction = true;
        }));
        Devices.Next.Connect(1, "Pad");
        scene.Step();
        var row = Row(scene, 1, 0);
        // B is refused on account of "Menu", not of a player action: a button that works inside
        // the menus may not open the pause. X is free and is taken.
        Rebind(scene, row, () => Devices.Next.Press(1, GamepadButton.B));
        Assert.Equal((true, "B", "Menu"), (scene.Table.editingInput, scene.Table.refusedKey, scene.Table.ownerOfRefusedKey));
        Devices.Next.Press(1, GamepadButton.X);
        scene.Step();
        Rebind(scene, row, () => Devices.Next.Press(Key.F5));
        // Saves F5 in place of Escape, so Escape has left the pause action. Its reservation names
        // "Pause", which is why this row may still take it back; the gamepad key X is kept apart
        // and stays.
        scene.Table.saveButtonsInput();
        Rebind(scene, row, () => Devices.Next.Press(Key.Escape)); // it can come back
        Assert.Equal((false, "Escape", "X"), (scene.Table.editingInput, row.keyboardActionKey, row.gamepadActionKey));

        var neighbour = Row(scene, 1, 1);
        // The neighbouring action takes Return with the same checks switched on, so the
        // restriction on the pause row is not spread to others.
        Rebind(scene, neighbour, () => Devices.Next.Press(Key.Return));
        Assert.Equal((false, "Return"), (scene.Table.editingInput, neighbour.keyboardActionKey));
    }

    [Fact]
    public void A_key_of_an_action_that_has_no_row_is_taken_too()
    {
        using var scene = new InputScene(withMenu + (scene =>
        {
            scene.Table.checkInputKeyDuplicatedOnRebindAction = true;
            // Page 1 is left out of the menu, so "Map" has no row. M must be refused all the same,
            // which means the search has to go through the table and not just the rows.
            scene.Table.multiAxesList[1].multiAxesEditPanelActive = false;
        }));
        Rebind(scene, Row(scene, 0, 0), () => Devices.Next.Press(Key.M));
        Assert.Equal((true, "Map"), (scene.Table.editingInput, scene.Table.ownerOfRefusedKey));
    }

    [Fact]
    public void With_a_gamepad_its_buttons_and_the_keys_can_be_changed_and_cancelling_brings_the_old_one_back()
    {
        using var scene = new InputScene(withMenu);
        Devices.Next.Connect(1, "Pad");
        scene.Step();
        scene.Table.setEditInputMenuOpenedState(true);
        scene.Table.openInputMenu();
        var row = Row(scene, 0, 0);
        Assert.Equal("A", row.actionKeyText.Content);
        Rebind(scene, row, () => Devices.Next.Press(Key.F5));
        // With a pad connected the row shows its gamepad key, yet a keyboard key is accepted too.
        // Each device has its own slot: F5 is shown, A remains.
        Assert.Equal((false, "F5", "A"), (scene.Table.isEditingInput(), row.actionKeyText.Content, row.gamepadActionKey));
        Rebind(scene, row, () =>
        {
            // A trigger and the D-pad act in the same frame, and the D-pad is the one expected to
            // be taken.
            Devices.Next.Triggers(1, 1, 0);
            Devices.Next.DPad(1, 0, -1);
        });
        Assert.Equal("BottomDPadY", row.actionKeyText.Content);
        // Cancelling undoes the latest change only: the gamepad slot goes back to A, and F5 from
        // the earlier edit remains.
        scene.Table.cancelEditingInput();
        Assert.Equal(("F5", "A"), (row.keyboardActionKey, row.gamepadActionKey));

        // Lets both go first, since an axis still held could be read as the next answer in place
        // of Y.
        Devices.Next.Triggers(1, 0, 0);
        Devices.Next.DPad(1, 0, 0);
        Rebind(scene, row, () => Devices.Next.Press(1, GamepadButton.Y));
        scene.Table.saveButtonsInput();
        Assert.Equal((inputManager.joystickButtons.Y, Key.F5),
            (scene.Table.multiAxesList[0].axes[0].joystickButton, scene.Table.multiAxesList[0].axes[0].key));
    }

    [Fact]
    public void A_new_key_outlasts_a_second_thought_about_another_row_and_a_gamepad_plugged_in()
    {
        using var scene = new InputScene(withMenu);
        scene.Table.setEditInputMenuOpenedState(true);
        Rebind(scene, Row(scene, 0, 0), () => Devices.Next.Press(Key.F5));
        // The empty press leaves the second row waiting, and cancelling it must not take the
        // unsaved F5 of the first row along. Nor may the pad that is connected next, although it
        // changes what rows display.
        Rebind(scene, Row(scene, 0, 1), () => { });
        scene.Table.cancelEditingInput();
        Devices.Next.Connect(1, "Pad");
        scene.Step();
        scene.Table.checkIfSaveInputAfterRebind();
        Assert.Equal([(Key.F5, inputManager.joystickButtons.A), (Key.Q, inputManager.joystickButtons.RightTrigger)],
            scene.Table.multiAxesList[0].axes.Select(action => (action.key, action.joystickButton)));
    }

    /// <summary>
    /// A waiting row shows "..." in place of a key name. Saving must not turn that into a binding,
    /// so Space stays.
    /// </summary>
    [Fact]
    public void Saving_while_a_row_waits_keeps_its_key()
    {
        using var scene = new InputScene(withMenu);
        Rebind(scene, Row(scene, 0, 0), () => { });
        scene.Table.saveButtonsInput();
        Assert.Equal(Key.Space, scene.Table.multiAxesList[0].axes[0].key);
    }
}
