using static Engine.Key;
using Pad = Zelmar.inputManager.joystickButtons;

namespace Game.Input;

/// <summary>Everything a player can do, and with what: the one place where keys and gamepad buttons are chosen.</summary>
public static class Controls
{
    public sealed record Control(string Name, Key Key, Pad Button = Pad.None);
    public sealed record Group(string Name, params Control[] Controls);

    /// <summary>Some names are known to the rest of the game: "Block Attack" in "Grab Objects", and "Activate Device".</summary>
    public static readonly Group[] Groups =
    [
        new("Movement",
            new("Jump", Space, Pad.A),
            new("Run", LeftShift, Pad.LeftStickClick),
            new("Crouch", C, Pad.BottomDPadY),
            new("Walk", CapsLock),
            new("Dash", Q, Pad.B)),
        new("Travel",
            new("Fly", F, Pad.TopDPadY),
            new("Jetpack", J, Pad.RightDPadX),
            new("Paraglider", G, Pad.LeftDPadX)),
        new("Camera",
            new("Change View", V, Pad.Back),
            new("Zoom", Mouse2, Pad.RightStickClick),
            new("Camera Closer", Key.None),
            new("Camera Farther", Key.None)),
        new("Fight",
            new("Attack", Mouse0, Pad.X),
            new("Heavy Attack", R, Pad.RightBumper),
            new("Aim", Mouse1, Pad.LeftTrigger),
            new("Fire", Mouse0, Pad.RightTrigger),
            new("Draw Weapon", H)),
        new("Grab Objects",
            new Control("Block Attack", LeftControl, Pad.LeftBumper)),
        new("World",
            new("Activate Device", E, Pad.Y),
            new("Slow Motion", T)),
        new("Menus",
            new Control("Pause", Escape, Pad.Start)),
    ];

    /// <summary>
    /// Adds the scene's action table, linked to the buttons on the player's screen if there are any. The game manager must
    /// be there: it says where the player's own keys lie.
    /// </summary>
    public static inputManager AddTo(SceneObject managers, playerInputManager player = null)
    {
        var table = managers.AddComponent<inputManager>();
        table.allowKeyboardAndGamepad = true;
        table.multiAxesList = Groups.Select(group => new inputManager.multiAxes
        {
            axesName = group.Name,
            axes = group.Controls.Select(control => new inputManager.Axes
            {
                Name = control.Name,
                key = control.Key,
                keyButton = control.Key.ToString(),
                joystickButton = control.Button,
                // the wheel cannot be replaced by a key
                showActionInRebindPanel = control.Key != Key.None,
            }).ToList(),
        }).ToList();
        if (player) LinkTouchButtons(table, player.getTouchPanelsList());
        TakeOldKeys(table);
        return table;
    }

    /// <summary>A touch button stands for the control whose name it bears.</summary>
    static void LinkTouchButtons(inputManager table, List<touchPanelsInfo> panels)
    {
        var actions = table.multiAxesList.SelectMany(group => group.axes).ToDictionary(action => action.Name);
        foreach (var panel in panels)
        {
            var buttons = panel.touchPanel.GetComponentsInChildren<touchButtonListener>(true);
            table.touchButtonList.AddRange(buttons);
            table.touchButtonsInfoList.Add(new() { Name = panel.Name, touchButtonList = [.. buttons] });
            for (var i = 0; i < buttons.Length; i++)
            {
                var action = actions[buttons[i].Name];
                (action.touchButtonPanelIndex, action.touchButtonIndex) = (table.touchButtonsInfoList.Count, i);
                (action.touchButtonPanel, action.touchButtonName) = (panel.Name, action.Name);
            }
        }
    }

    /// <summary>
    /// The player's file holds a whole table. After an update of the game that may be another one than ours: then it only
    /// gives its keys to the actions that still exist.
    /// </summary>
    static void TakeOldKeys(inputManager table)
    {
        table.getGameManagerSettings();
        if (!GameFiles.TryReadGraph<List<inputManager.multiAxes>>(table.getDataPath(table.saveFileName), out var old)) return;
        if (Shape(old).SequenceEqual(Shape(table.multiAxesList))) return;

        table.loadOption = inputManager.loadType.loadEditorConfig;
        var before = old.Where(group => group?.axes != null).SelectMany(group => group.axes).Where(action => action?.Name != null).ToLookup(action => action.Name);
        foreach (var action in table.multiAxesList.SelectMany(group => group.axes))
        {
            if (before[action.Name].FirstOrDefault() is not { } own || !Enum.IsDefined(own.key) || !Enum.IsDefined(own.joystickButton)) continue;
            (action.key, action.joystickButton) = (own.key, own.joystickButton);
        }
    }

    static IEnumerable<string> Shape(List<inputManager.multiAxes> table) =>
        table.SelectMany(group => (group?.axes ?? []).Select(action => $"{group.axesName}/{action?.Name}/{action?.touchButtonPanelIndex}/{action?.touchButtonIndex}"));

    /// <summary>The control's place in the table.</summary>
    public static (int Group, int Action) PlaceOf(string name)
    {
        for (var group = 0; group < Groups.Length; group++)
        {
            var action = Array.FindIndex(Groups[group].Controls, control => control.Name == name);
            if (action >= 0) return (group, action);
        }
        throw new ArgumentException($"There is no control called {name}");
    }
}
