/*
 * Keeps the table of factions with the relations that each holds towards the others, and the list
 * of characters that have joined. Questions come in with the asker's index and the other faction's
 * name, and are answered from the asker's own relations, so two factions can think differently of
 * each other. Changes to a relation, alerts and lost targets are passed on to the members
 * concerned, who forward them to their characters. After factions are added or removed,
 * updateFactionsList has to run to bring names, relations and their indexes into line.
 */
namespace Zelmar;

/// <summary>The scene's factions, what each thinks of the others, and who belongs to them.</summary>
public class factionSystem : Component
{
    /// <summary>
    /// The first value is what a new relationInfo starts with, so the order decides that new
    /// relations are friendly.
    /// </summary>
    public enum relationType { friend, enemy, neutral }

    /// <summary>A faction's place in here is its index.</summary>
    public List<factionInfo> factionList = new();
    /// <summary>
    /// The names as of the last update. updateFactionsList also takes the old count from its
    /// length, so refreshing it beforehand hides what was added.
    /// </summary>
    public string[] factionStringList = [];
    public List<characterFactionManager> characterFactionManagerList = new();

    public class factionInfo
    {
        public string Name = "New Faction";
        /// <summary>A friend or a neutral who attacks a member counts as that member's enemy.</summary>
        public bool turnToEnemyIfAttack;
        /// <summary>And the attacker's whole faction is an enemy of this one from then on.</summary>
        public bool turnFactionToEnemy;
        public bool friendlyFireTurnIntoEnemies;
        public List<relationInfo> relationWithFactions = new();
    }

    public class relationInfo
    {
        public string factionName = "";
        /// <summary>
        /// Derived from the name by updateFactionsList; the lookups in this class compare names.
        /// </summary>
        public int factionIndex;
        public relationType relation;
    }

    // ---- relations; a faction that no relation names is an enemy, and neutral too

    public bool isCharacterFriendly(int ownFactionIndex, string factionName) =>
        isOwn(ownFactionIndex, factionName) || relationOf(ownFactionIndex, factionName) == relationType.friend;

    /// <summary>
    /// A bad index has been ruled out by isOther, so a null relation means here that no entry
    /// exists, and that counts as enemy.
    /// </summary>
    public bool isCharacterEnemy(int ownFactionIndex, string factionName) =>
        isOther(ownFactionIndex, factionName) && relationOf(ownFactionIndex, factionName) is relationType.enemy or null;

    public bool isCharacterNeutral(int ownFactionIndex, string factionName) =>
        isOther(ownFactionIndex, factionName) && relationOf(ownFactionIndex, factionName) is relationType.neutral or null;

    public bool isAttackerEnemy(int ownFactionIndex, string factionName, bool checkForFriendlyFactionAttackers,
        bool changeFactionRelationWithFriendlyAttackers)
    {
        if (!exists(ownFactionIndex)) return false;
        var own = factionList[ownFactionIndex];
        // Within one faction the flag alone decides, and the relations aren't asked.
        if (own.Name == factionName) return own.friendlyFireTurnIntoEnemies;
        if (isCharacterEnemy(ownFactionIndex, factionName)) return true;
        if (!checkForFriendlyFactionAttackers || !own.turnToEnemyIfAttack) return false;

        // Once written, later attacks by that faction are answered by the isCharacterEnemy test
        // above. Without turnFactionToEnemy a neutral attacker is an enemy for this call, while
        // the relation stays neutral.
        if (changeFactionRelationWithFriendlyAttackers && own.turnFactionToEnemy)
            changeFactionRelation(ownFactionIndex, factionName, relationType.enemy);
        return true;
    }

    /// <summary>
    /// One-sided: the other faction's relation to this one stays. Where no entry has that name none
    /// is created, yet the members still look around again.
    /// </summary>
    public void changeFactionRelation(int ownFactionIndex, string otherFactionName, relationType newRelation)
    {
        if (!isOther(ownFactionIndex, otherFactionName)) return;
        foreach (var entry in factionList[ownFactionIndex].relationWithFactions)
            if (entry.factionName == otherFactionName) entry.relation = newRelation;
        foreach (var member in membersOf(ownFactionIndex)) member.checkCharactersAround();
    }

    bool exists(int index) => index >= 0 && index < factionList.Count;
    bool isOwn(int index, string factionName) => exists(index) && factionList[index].Name == factionName;
    bool isOther(int index, string factionName) => exists(index) && factionList[index].Name != factionName;

    /// <summary>
    /// Null stands for no entry as well as for an index outside the table; with two entries of one
    /// name the first counts.
    /// </summary>
    relationType? relationOf(int index, string factionName)
    {
        if (!exists(index)) return null;
        foreach (var entry in factionList[index].relationWithFactions)
            if (entry.factionName == factionName) return entry.relation;
        return null;
    }

    // ---- members

    public void addCharacterToList(characterFactionManager character)
    {
        if (!characterFactionManagerList.Contains(character)) characterFactionManagerList.Add(character);
    }

    public void removeCharacterToList(characterFactionManager character) => characterFactionManagerList.Remove(character);

    /// <summary>A list of its own: whoever is told something may change sides on hearing it.</summary>
    List<characterFactionManager> membersOf(int index) =>
        characterFactionManagerList.FindAll(member => member && member.factionIndex == index);

    public void removeEnemiesFromNewFriendFaction(int ownFactionIndex)
    {
        foreach (var member in membersOf(ownFactionIndex)) ZLM_Utils.removeEnemiesFromNewFriendFaction(member.characterTransform);
    }

    public void removeEnemiesFromCharacter(int ownFactionIndex, Transform characterTransform)
    {
        if (membersOf(ownFactionIndex).Exists(member => member.characterTransform == characterTransform))
            ZLM_Utils.removeEnemiesFromNewFriendFaction(characterTransform);
    }

    public void alertFactionOnSpotted(int ownFactionIndex, float alertCloseFactionRadius, SceneObject target, Vector3 alertPosition)
    {
        // A member exactly at the radius is alerted too; the distance runs from alertPosition, not
        // from the target.
        foreach (var member in membersOf(ownFactionIndex))
            if (Vector3.Distance(member.characterTransform.Position, alertPosition) <= alertCloseFactionRadius) member.alertFaction(target);
    }

    /// <summary>Whoever has nothing against the character's faction lets go of it.</summary>
    public void removeCharacterAsTargetOnSameFaction(SceneObject characterToCheck, int ownFactionIndex)
    {
        if (!exists(ownFactionIndex)) return;
        // Members of the same faction, friends and neutrals get the signal; a member whose faction
        // has no entry for this one counts as an enemy and is passed over.
        foreach (var member in characterFactionManagerList.ToArray())
            if (member && !isCharacterEnemy(member.factionIndex, factionList[ownFactionIndex].Name))
                member.sendSignalToRemoveCharacterAsTargetOnSameFaction(characterToCheck);
    }

    public bool checkIfCharacterBelongsToFaction(string factionName, SceneObject character)
    {
        var member = character ? character.GetComponent<characterFactionManager>() : null;
        return member && member.factionName == factionName;
    }

    public bool isCharacterDetectedAsEnemyByOtherFaction(SceneObject characterToCheck)
    {
        foreach (var member in characterFactionManagerList)
            if (member && member.currentDetectedEnemyList.Contains(characterToCheck)) return true;
        return false;
    }

    // ---- by name

    public int getFactionIndex(string factionName) => factionList.FindIndex(faction => faction.Name == factionName);
    public bool checkIfFactionExists(string factionName) => getFactionIndex(factionName) >= 0;
    public bool checkIfFactionExistsInStringList(string factionName) => factionStringList.Contains(factionName);
    public bool factionContainsRelation(int factionIndex, string factionName) =>
        isOwn(factionIndex, factionName) || relationOf(factionIndex, factionName) != null;

    // ---- building the table

    public factionInfo addFaction()
    {
        factionList.Add(new());
        return factionList[^1];
    }

    public void removeFaction(int index)
    {
        // Later factions move down an index: with 1 removed, 3 becomes 2. updateFactionsList then
        // renews the indexes in the relations.
        if (exists(index)) factionList.RemoveAt(index);
    }

    public void updateFactionListNames() => factionStringList = [.. factionList.Select(static faction => faction.Name)];

    /// <summary>After factions were added or removed: each has one relation to every other, a new one as a friend.</summary>
    public void updateFactionsList(bool report = true)
    {
        // Has to be taken before the names are refreshed: 5 factions against 3 old names give 2.
        var added = factionList.Count - factionStringList.Length;
        updateFactionListNames();
        say(added > 0 ? added + " factions were added" : added < 0
            ? -added + " factions were removed" : "No factions were added or removed");

        for (var i = 0; i < factionList.Count; i++)
        {
            var relations = factionList[i].relationWithFactions;
            // A renamed faction loses its old relations here and comes back below under the new
            // name, as a friend.
            relations.RemoveAll(entry => !checkIfFactionExists(entry.factionName));
            foreach (var other in factionStringList)
            {
                // The own faction counts as contained, so none gets a relation to itself.
                if (factionContainsRelation(i, other)) continue;
                relations.Add(new() { factionName = other });
                say("New relation to configure on " + factionList[i].Name + " and " + other + " has been added");
            }
            // Comes last, since removed factions have shifted the places of those behind them.
            foreach (var entry in relations) entry.factionIndex = getFactionIndex(entry.factionName);
        }

        void say(string text)
        {
            if (report) Log.Write(text);
        }
    }
}
