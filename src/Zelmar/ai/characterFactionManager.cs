/*
 * Holds no faction data of its own: each of its four methods goes straight to NotBuilt, without
 * reading any argument it is given.
 */
namespace Zelmar;

/// <summary>Which side a character is on.</summary>
public class characterFactionManager : Component
{
    public void addCharacterFromFaction() => NotBuilt.Yet();
    public void removeCharacterDeadFromFaction() => NotBuilt.Yet();
    public void changeCharacterToFaction(string factionToChange) => NotBuilt.Yet();
    public bool isCharacterEnemy(string factionNameToCheck) => NotBuilt.Yet<bool>();
}
