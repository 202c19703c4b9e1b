namespace Game.Content;

public sealed partial class Character
{
    /// <summary>
    /// Gives the character a custom action, as in <c>character.Action("Reload").At(0.6f, gun, static gun => gun.fill())</c>.
    /// </summary>
    /// <param name="state">Made by <see cref="HumanController.Action"/>; without one, the state of the action's name.</param>
    public CustomAction Action(string name, string state = null, string category = CustomAction.Others) =>
        new(this, name, state ?? name, category);

    /// <summary>For a setting that names a custom action: some feature of this character must give it.</summary>
    public string ActionName(string name) => Expect("custom action", name, () => Hub.mainPlayerActionSystem.findCustomAction(name) != null);
}
