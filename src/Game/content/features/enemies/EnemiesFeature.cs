namespace Game.Content;

/// <summary>Those whom the game steers: their senses, their ways and their brains; and what a player needs to be among them.</summary>
public sealed class EnemiesFeature : Feature
{
    /// <summary>Without one, an AI character just stands there, and is on nobody's side.</summary>
    public Temper Temper;
    public string Faction = Factions.Gang;
    /// <summary>Finds the hero wherever he is.</summary>
    public bool Hunts;

    public override Carriers CarriedBy => Carriers.Everyone;

    public override void AddControls(ControlTable table)
    {
        table.Add(OrdersMenu.Control, Key.O);
        table.Add(PointAndClick.Control, Key.P);
    }

    public override void AddParts(Character character)
    {
        if (character.IsPlayer)
        {
            character.Hub.mainCharacterFactionManager = Factions.Join(character.Body, Factions.Player);
            AddTurns(character);
            Orders.AddGiver(character);
            PointAndClick.AddTo(character);
        }
        else if (Temper != null)
        {
            character.Hub.mainCharacterFactionManager = Factions.Join(character.Body, Faction);
            Senses.AddTo(character, Temper);
            Orders.AddTaker(character);
            if (Hunts) character.Add<Hunter>().Senses = character.Hub.mainFindObjectivesSystem;
        }
    }

    public override void Wire(Character character)
    {
        if (character.IsPlayer) PointAndClick.Wire(character);
        else if (Temper != null)
        {
            Senses.Wire(character);
            Brains.AddTo(character, Temper);
        }
    }

    /// <summary>One strikes while the others circle him.</summary>
    static void AddTurns(Character player)
    {
        var turns = player.Add<AIAroundManager>();
        turns.timeToAssignAttackToNextAI = 1.6f;
        player.RemoteEventWithTransform("Add Character Around").Bind(turns, static (turns, enemy) => turns.addCharacterAround(enemy));
        player.RemoteEventWithTransform("Remove Character Around").Bind(turns, static (turns, enemy) => turns.removeCharacterAround(enemy));
    }

    public override void Bind(Character player, Bindings controls)
    {
        controls.Press(OrdersMenu.Control, player.Hub.mainFriendListManager, static friends => friends.inputOpenOrCloseFriendListMenu());
        controls.InWindows.Press(PointAndClick.Control, player.Get<PointAndClick>(), static pointer => pointer.Toggle());
    }

    public override void AddHud(Character player, Hud hud)
    {
        OrdersMenu.AddTo(player, hud);
        PointAndClick.AddHud(player, hud);
    }

    public override void AddManagers(SceneManagers managers)
    {
        Factions.Fill(managers.Add<factionSystem>("Faction System"));
        managers.Add<noiseMeshSystem>("Noise Mesh Manager", atStart: false).noiseMeshPrefab = DrillGround.NoiseRing();
    }

    public override void FurnishForFreePlay(CityPlan city)
    {
        DrillGround.AddTo(city.SiteOf(Places.Plaza));
        CompanionYard.AddTo(city.SiteOf(Places.Dojo));
        TurretYard.AddTo(city.SiteOf(Places.Lab));
    }
}
