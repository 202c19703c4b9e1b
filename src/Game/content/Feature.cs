namespace Game.Content;

/// <summary>
/// One subject of the game, with all that it brings. Every phase is optional, and each runs for all features before the
/// next one begins. A feature keeps no state: its fields are settings, and it finds its parts again through the character.
/// </summary>
public abstract class Feature
{
    /// <summary>Who has the feature without asking. An AI names the other features that it uses: see <see cref="Character.AI"/>.</summary>
    public virtual Carriers CarriedBy => Carriers.Player;

    // ---- once for the whole game

    /// <summary>Its clips, by <see cref="Moves.Add(string, Func{KeyPoses})"/>.</summary>
    public virtual void AddClips() { }

    /// <summary>Its animator parameters, actions and states.</summary>
    public virtual void AddStates(HumanController animator) { }

    /// <summary>Controls and touch buttons that only this feature uses. Those that many share stand in <see cref="Controls"/>.</summary>
    public virtual void AddControls(ControlTable table) { }

    /// <summary>What of it one can own.</summary>
    public virtual void AddItems(Catalog catalog) { }

    // ---- once for each character template; nothing here is in a scene, and no hook has run

    /// <summary>Adds its components and enters them in the hub. The body is there; other features' parts may not be yet.</summary>
    public virtual void AddParts(Character character) { }

    /// <summary>Connects its parts with those of other features. A character may lack any of them.</summary>
    public virtual void Wire(Character character) { }

    /// <summary>For a player: what the controls do.</summary>
    public virtual void Bind(Character player, Bindings controls) { }

    /// <summary>For a player: its piece of the screen, and its menus.</summary>
    public virtual void AddHud(Character player, Hud hud) { }

    // ---- each time the city is loaded

    /// <summary>What exists once in the scene.</summary>
    public virtual void AddManagers(SceneManagers managers) { }

    /// <summary>What it puts into the city.</summary>
    public virtual void Furnish(CityPlan city) { }

    /// <summary>What else is in the city for who has time for it. It would stand in the way of a mission, or win it.</summary>
    public virtual void FurnishForFreePlay(CityPlan city) { }

    /// <summary>What it puts into the museum, each time that is loaded.</summary>
    public virtual void Furnish(MuseumPlan museum) { }
}

[Flags]
public enum Carriers { Nobody = 0, Player = 1, AI = 2, Everyone = Player | AI }
