/*
 * Ties one character to a faction of the scene's factionSystem and answers questions about friends
 * and enemies from there. On start it finds the factionSystem, turns its faction name into an
 * index and joins the member list; on destroy it leaves again. Relation questions go out with the
 * own index and the other side's name. In the other direction, the factionSystem calls back on its
 * members, and those calls reach the character's root as messages. Where no factionSystem is
 * assigned, relation questions answer false and changes of relation do nothing.
 */
namespace Zelmar;

/// <summary>Which side a character is on. In a scene without factions nobody is an enemy.</summary>
public class characterFactionManager : Component
{
    public string factionName = "";
    /// <summary>Follows the name, where the scene has a faction of that name.</summary>
    public int factionIndex;
    public bool checkForFriendlyFactionAttackers = true;
    public bool changeFactionRelationWithFriendlyAttackers = true;
    /// <summary>The character's root, which gets the faction's messages.</summary>
    public Transform characterTransform;
    public string mainManagerName = "Faction System";

    public factionSystem factionManager;
    public string[] factionStringList = [];
    public List<SceneObject> currentDetectedEnemyList = new();

    public bool factionManagerAssigned => factionManager;

    protected override void OnStart() => addCharacterFromFaction();
    protected override void OnDestroy() => removeCharacterDeadFromFaction();

    /// <summary>
    /// Keeps the factionSystem once found. Otherwise it has ZLM_Utils provide one under
    /// mainManagerName and searches the scene, so the result is false when that search comes up
    /// empty.
    /// </summary>
    bool getFactionManager()
    {
        if (factionManager) return true;
        ZLM_Utils.instantiateMainManagerOnSceneWithType(mainManagerName, typeof(factionSystem));
        factionManager = SceneObject.FindComponent<factionSystem>();
        return factionManager;
    }

    // ---- joining and leaving

    public void addCharacterFromFaction()
    {
        // Needed before joining, because the factionSystem reads characterTransform of its members
        // directly, without the fallback of getCharacterTransform.
        if (!characterTransform) characterTransform = Transform;
        // Also finds the factionSystem, so it has to run before the test on the next line.
        changeCharacterToFaction(factionName);
        if (factionManager) factionManager.addCharacterToList(this);
    }

    public void removeCharacterDeadFromFaction()
    {
        clearDetectedEnemyFromFaction();
        if (factionManager) factionManager.removeCharacterToList(this);
    }

    /// <summary>
    /// Name and index change together or not at all: an unknown name leaves both as they were.
    /// </summary>
    public void changeCharacterToFaction(string factionToChange)
    {
        if (!getFactionManager() || !factionManager.checkIfFactionExists(factionToChange)) return;
        factionIndex = factionManager.getFactionIndex(factionToChange);
        factionName = factionToChange;
    }

    public void changeCharacterToFactionAndCleanTargetListIngame(string factionToChange)
    {
        changeCharacterToFaction(factionToChange);
        // Joining twice does no harm, as the list refuses duplicates.
        addCharacterFromFaction();
        // The index must be the new one by now, since the character is looked up among that
        // faction's members.
        if (factionManager) factionManager.removeEnemiesFromCharacter(factionIndex, characterTransform);
    }

    // ---- relations

    public bool isCharacterFriendly(string factionNameToCheck) =>
        factionManager && factionManager.isCharacterFriendly(factionIndex, factionNameToCheck);
    public bool isCharacterEnemy(string factionNameToCheck) =>
        factionManager && factionManager.isCharacterEnemy(factionIndex, factionNameToCheck);
    public bool isCharacterNeutral(string factionNameToCheck) =>
        factionManager && factionManager.isCharacterNeutral(factionIndex, factionNameToCheck);

    /// <summary>
    /// More than a question: it can turn the own faction's relation to the attacker's into enemy,
    /// depending on the faction's flags and the two fields passed.
    /// </summary>
    public bool isAttackerEnemy(string factionNameToCheck) => factionManager &&
        factionManager.isAttackerEnemy(factionIndex, factionNameToCheck, checkForFriendlyFactionAttackers,
        changeFactionRelationWithFriendlyAttackers);

    /// <summary>Asked of a character, or of a vehicle, for which its driver answers and is named.</summary>
    public bool isHostile(SceneObject thing, bool asAttacker, out SceneObject driver)
    {
        // A faction on the thing itself settles it, and driver stays null. The driver is looked
        // for on a thing without one; a driver who has no faction either is still handed out, with
        // false as the answer.
        var other = thing.GetComponent<characterFactionManager>();
        driver = other ? null : driverOf(thing);
        if (driver) other = driver.GetComponent<characterFactionManager>();
        return other && (asAttacker ? isAttackerEnemy(other.factionName) : isCharacterEnemy(other.factionName));
    }

    internal static SceneObject driverOf(SceneObject vehicle)
    {
        var hub = applyDamage.getVehicleHUDManager(vehicle);
        return hub && hub.isBeingDriven ? hub.getCurrentDriver() : null;
    }

    public void changeFactionRelation(string otherFactionName, factionSystem.relationType relation)
    {
        if (factionManager) factionManager.changeFactionRelation(factionIndex, otherFactionName, relation);
    }

    public void setFriendRelationWithFactionByName(string otherFactionName) =>
        setRelation(otherFactionName, factionSystem.relationType.friend);
    public void setEnemyRelationWithFactionByName(string otherFactionName) =>
        setRelation(otherFactionName, factionSystem.relationType.enemy);
    public void setNeutralRelationWithFactionByName(string otherFactionName) =>
        setRelation(otherFactionName, factionSystem.relationType.neutral);

    void setRelation(string otherFactionName, factionSystem.relationType relation)
    {
        changeFactionRelation(otherFactionName, relation);
        if (factionManager) factionManager.removeEnemiesFromNewFriendFaction(factionIndex);
    }

    // ---- who has seen whom

    public void addDetectedEnemyFromFaction(SceneObject enemy)
    {
        // One entry per enemy, so that a single Remove forgets it.
        if (!currentDetectedEnemyList.Contains(enemy)) currentDetectedEnemyList.Add(enemy);
    }

    public void removeDetectedEnemyFromFaction(SceneObject enemy) => currentDetectedEnemyList.Remove(enemy);
    public void clearDetectedEnemyFromFaction() => currentDetectedEnemyList.Clear();

    public bool isCharacterDetectedAsEnemyByOtherFaction(SceneObject characterToCheck) =>
        factionManager && factionManager.isCharacterDetectedAsEnemyByOtherFaction(characterToCheck);

    public bool checkIfCharacterBelongsToFaction(string factionNameToCheck, SceneObject character) =>
        factionManager && factionManager.checkIfCharacterBelongsToFaction(factionNameToCheck, character);

    // ---- to the faction, and from it

    public void alertFactionOnSpotted(float alertCloseFactionRadius, SceneObject target, Vector3 alertPosition)
    {
        if (factionManager) factionManager.alertFactionOnSpotted(factionIndex, alertCloseFactionRadius, target, alertPosition);
    }

    public void removeCharacterAsTargetOnSameFaction(SceneObject characterToCheck)
    {
        if (factionManager) factionManager.removeCharacterAsTargetOnSameFaction(characterToCheck, factionIndex);
    }

    /// <summary>
    /// The message names its receiver's method as text, so renaming enemyAlert over there has to be
    /// repeated here.
    /// </summary>
    public void alertFaction(SceneObject target) => getCharacterTransform().SceneObject.SendMessage("enemyAlert", target);
    public void checkCharactersAround() => getCharacterTransform().SceneObject.SendMessage("checkCharactersAroundAI");

    public void sendSignalToRemoveCharacterAsTargetOnSameFaction(SceneObject characterToCheck) =>
        getCharacterTransform().SceneObject.SendMessage("sendSignalToRemoveCharacterAsTarget", characterToCheck);

    public string getFactionName() => factionName;
    /// <summary>
    /// The fallback serves calls made before addCharacterFromFaction has filled the field.
    /// </summary>
    public Transform getCharacterTransform() => characterTransform ? characterTransform : Transform;
    public string[] getFactionStringList() => factionStringList;

    public void getFactionList()
    {
        // A copy of the names as they are now; factions added later show up after another call.
        if (getFactionManager()) factionStringList = [.. factionManager.factionList.Select(static faction => faction.Name)];
    }
}
