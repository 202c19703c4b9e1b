namespace Game.Content;

/// <summary>The sides: the gang against everybody else.</summary>
public static class Factions
{
    public const string Player = "Player", Gang = "Gang", Companions = "Friend Soldiers", HackedTurrets = "Friend Turrets";
    /// <summary>On nobody's side, until they are attacked.</summary>
    public const string Loners = "Loners";

    public static void Fill(factionSystem table)
    {
        foreach (var name in (string[])[Player, Gang, Companions, HackedTurrets, Loners]) table.addFaction().Name = name;
        table.updateFactionsList(report: false);
        foreach (var faction in table.factionList)
            foreach (var other in faction.relationWithFactions)
                if (faction.Name != Loners && other.factionName != Loners && (faction.Name == Gang || other.factionName == Gang))
                    other.relation = factionSystem.relationType.enemy;
    }

    public static characterFactionManager Join(SceneObject member, string faction)
    {
        var side = member.AddComponent<characterFactionManager>();
        side.factionName = faction;
        return side;
    }
}
