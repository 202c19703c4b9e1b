using static Zelmar.inputManager.buttonType;

namespace Game.Content;

/// <summary>
/// Says what the controls do for a character or a vehicle. A control is named by its group and name, "Movement/Jump".
/// Nothing is bound to a part that is missing.
/// </summary>
public sealed class Bindings
{
    readonly Func<string, inputManager.buttonType, boundAction> find;

    /// <summary>The keys of what is open on the screen, when the game hears none. Menus and work have groups of their own.</summary>
    public readonly Bindings InWindows;

    public Bindings(playerInputManager player)
    {
        player.mouseSensitivity = 0.5f;
        find = Link(player);
        InWindows = new(Link(player, inWindows: true));
    }

    Bindings(Func<string, inputManager.buttonType, boundAction> find) => this.find = find;

    public Bindings(inputActionManager vehicle)
    {
        find = Link(vehicle);
        InWindows = new(Link(vehicle, inWindows: true));
    }

    public Bindings(overrideInputManager remote) => find = Link(remote);

    public void Press<T>(string control, T part, Action<T> call) where T : Component => On(control, getKeyDown, part, call);
    public void Release<T>(string control, T part, Action<T> call) where T : Component => On(control, getKeyUp, part, call);
    /// <summary>In every frame.</summary>
    public void WhileHeld<T>(string control, T part, Action<T> call) where T : Component => On(control, getKey, part, call);

    /// <summary>Tells a part both when a control is pressed and when it is let go.</summary>
    public void Hold<T>(string control, T part, Action<T, bool> call) where T : Component
    {
        if (!part) return;
        Action(control, getKeyDown).buttonEvent.Bind(part, true, call);
        Action(control, getKeyUp).buttonEvent.Bind(part, false, call);
    }

    public void On<T>(string control, inputManager.buttonType press, T part, Action<T> call) where T : Component
    {
        if (part) Action(control, press).buttonEvent.Bind(part, call);
    }

    /// <summary>The entry itself, for its settings.</summary>
    public boundAction Action(string control, inputManager.buttonType press = getKeyDown) => find(control, press);

    static Func<string, inputManager.buttonType, boundAction> Link<TGroup, TAction>(boundActions<TGroup, TAction> owner,
        bool inWindows = false)
        where TGroup : boundActionGroup<TAction>, new()
        where TAction : boundAction, new()
    {
        if (owner.multiAxesList.Count == 0)
            owner.multiAxesList =
                [.. Controls.Table.Groups.Select((group, i) => new TGroup { axesName = group.Name, multiAxesStringIndex = i })];

        return (control, press) =>
        {
            var (group, place) = Controls.Table.PlaceOf(control);
            var actions = owner.multiAxesList[group].axes;
            var worksInWindows = inWindows || owner.multiAxesList[group].axesName is "Menus" or "At Work";
            var found = actions.Find(action => action.axesStringIndex == place && action.buttonPressType == press &&
                action.canBeUsedInWindows == worksInWindows);
            if (found != null) return found;
            var name = Controls.Table.Groups[group].Controls[place].Name;
            actions.Add(new()
            {
                Name = name, actionName = name, axesStringIndex = place, multiAxesStringIndex = group,
                buttonPressType = press, canBeUsedInWindows = worksInWindows
            });
            return actions[^1];
        };
    }
}
