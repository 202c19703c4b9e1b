using static Engine.Key;
using Pad = Zelmar.inputManager.joystickButtons;

namespace Game.Content;

/// <summary>Everything a player can do, and with what. What is rare lives on a wheel, not on a key of its own.</summary>
public static class Controls
{
    public static readonly ControlTable Table = MakeTable();

    static ControlTable MakeTable()
    {
        var table = new ControlTable();
        OnFoot(table);
        Fighting(table);
        Driving(table);
        Menus(table);
        TouchControls.AddButtons(table);
        foreach (var feature in Features.All) feature.AddControls(table);
        return table;
    }

    static void OnFoot(ControlTable table)
    {
        table.Add("Movement/Jump", Space, Pad.A);
        table.Add("Movement/Run", LeftShift, Pad.LeftStickClick);
        table.Add("Movement/Crouch", C, Pad.BottomDPadY);
        table.Add("Movement/Walk", CapsLock);
        table.Add("Movement/Dash", Q, Pad.B);
        table.Add("Camera/Change View", V);
        table.Add("Camera/Lock On", Mouse2, Pad.RightStickClick);
        table.Add("World/Activate Device", E, Pad.Y);
        table.Add("Abilities/Use Ability", F, Pad.RightBumper);
        // the mouse wheel steps through them too
        table.Add("Quick Slots/Previous Slot", Key.None, Pad.LeftDPadX);
        table.Add("Quick Slots/Next Slot", Key.None, Pad.RightDPadX);
    }

    /// <summary>The same three buttons, whatever is in the hands.</summary>
    static void Fighting(ControlTable table)
    {
        Add("Close Combat", "Attack", "Block", "Heavy Attack");
        Add("Grab Objects", "Melee Attack", "Block Attack", "Heavy Melee Attack");
        Add("Weapons", "Fire", "Aim", "Reload");

        void Add(string group, string attack, string guard, string third)
        {
            table.Add($"{group}/{attack}", Mouse0, Pad.RightTrigger);
            table.Add($"{group}/{guard}", Mouse1, Pad.LeftTrigger);
            table.Add($"{group}/{third}", R, Pad.X);
        }
    }

    static void Driving(ControlTable table)
    {
        // on the keyboard these are the walking keys
        table.Add("Vehicle/Accelerate", Key.None, Pad.RightTrigger);
        table.Add("Vehicle/Brake", Key.None, Pad.LeftTrigger);
        table.Add("Vehicle/Handbrake", Space, Pad.A);
        table.Add("Vehicle/Boost", LeftShift, Pad.LeftStickClick);
        table.Add("Vehicle/Jump", Q, Pad.B);
        table.Add("Vehicle/Horn", R, Pad.X);
        table.Add("Vehicle/Change View", V, Pad.RightStickClick);
    }

    static void Menus(ControlTable table)
    {
        table.Add("Menus/Pause", Escape, Pad.Start);
        table.Add("Menus/Weapon Wheel", Tab, Pad.LeftBumper);
        table.Add("Menus/Ability Wheel", X, Pad.TopDPadY);
        table.Add("Menus/Inventory", I, Pad.Back);
        table.Add("Menus/Map", M);
    }

    /// <summary>
    /// Adds the scene's action table, linked to the buttons on the player's screen if there are any. The game manager must
    /// be there: it says where the player's own keys lie.
    /// </summary>
    public static inputManager AddTo(SceneObject managers, playerInputManager player = null)
    {
        var table = managers.AddComponent<inputManager>();
        table.mainGameManager = SceneObject.FindComponent<gameManager>(); // it wakes only when the scene is built
        table.allowKeyboardAndGamepad = true;
        table.pauseActionName = "Pause";
        table.checkInputKeyDuplicatedOnRebindAction = true;
        table.groupsMayShareKeys = Table.AreOfOtherSituations;
        table.shownNames = new() { ["Run"] = "Sprint", ["Activate Device"] = "Use" };
        table.shownKeys = KeyLabels.OfKeys.Concat(Devices.KeyPrints).ToDictionary();
        table.shownButtons = KeyLabels.OfButtons;
        foreach (var key in new[] { W, A, S, D, UpArrow, LeftArrow, DownArrow, RightArrow }) table.reservedKeys[key.ToString()] = "Move";
        table.reservedKeys[F1.ToString()] = "Help";
        table.reservedKeys[Escape.ToString()] = "Pause";
        table.multiAxesList = Table.Groups.Select(group => new inputManager.multiAxes
        {
            axesName = group.Name,
            axes = group.Controls.Select(control => new inputManager.Axes
            {
                Name = control.Name,
                key = control.Key,
                keyButton = control.Key.ToString(),
                joystickButton = control.Button,
                // the mouse wheel cannot be replaced by a key
                showActionInRebindPanel = control.Key != Key.None,
            }).ToList(),
        }).ToList();
        if (player) LinkTouchButtons(table, player.getTouchPanelsList());
        return table;
    }

    static void LinkTouchButtons(inputManager table, List<touchPanelsInfo> panels)
    {
        foreach (var panel in panels)
        {
            var buttons = panel.touchPanel.GetComponentsInChildren<touchButtonListener>(includeInactive: true);
            table.touchButtonList.AddRange(buttons);
            table.touchButtonsInfoList.Add(new() { Name = panel.Name, touchButtonList = [.. buttons] });
            for (var i = 0; i < buttons.Length; i++)
                foreach (var control in Table.TouchButtons.Find(button => button.Name == buttons[i].Name).Controls)
                {
                    var action = Find(table, control);
                    action.touchButtonPanelIndex = table.touchButtonsInfoList.Count;
                    action.touchButtonIndex = i;
                    action.touchButtonPanel = panel.Name;
                    action.touchButtonName = buttons[i].Name;
                }
        }
    }

    /// <summary>A control in the scene's table, with the key that the player has given it.</summary>
    public static inputManager.Axes Find(inputManager table, string control)
    {
        var (group, place) = Table.PlaceOf(control);
        return table.multiAxesList[group].axes[place];
    }

    static (int Scene, List<inputManager.multiAxes> Table) stored;

    /// <summary>In the menus, where no table stands: with the key that the player's file says. None if that says nothing.</summary>
    public static inputManager.Axes FindStored(string control)
    {
        if (stored.Scene != Scenes.LoadCount)
            stored = (Scenes.LoadCount, GameFiles.TryReadGraph<List<inputManager.multiAxes>>(inputManager.usualPath, out var table)
                ? table : []);
        var group = stored.Table.Find(group => control.StartsWith(group?.axesName + "/"));
        return group?.axes?.Find(action => control == $"{group.axesName}/{action?.Name}");
    }
}
