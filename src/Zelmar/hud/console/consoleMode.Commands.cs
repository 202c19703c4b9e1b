/*
 * Does the work of commands: printing lists, spawning, killing and clearing the window. The
 * methods that list or spawn things print through createNewCommandText and get their prefabs from
 * a manager that is looked up on first need. Spawning takes no arguments but reads
 * previousTextWritten, so that has to be set before the command runs.
 */
namespace Zelmar;

public partial class consoleMode
{
    public Transform spawnPosition;
    public float maxRadiusToInstantiate;
    /// <summary>The scene's one when empty.</summary>
    public prefabsManager mainPrefabsManager;

    public void showCommandList()
    {
        foreach (var command in commandInfoList) createNewCommandText($"{command.Name} -> {Wording.Of(command.description)}");
    }

    /// <summary>
    /// Empties the window and the history of sent lines. The count of lines must go back to zero as
    /// well, since the scroll position is worked out from it. A command that calls this still has
    /// its executed text printed afterwards, as the first new line.
    /// </summary>
    public void clearCommandList()
    {
        foreach (var line in commandTextGameObjectList) SceneObject.Destroy(line);
        commandTextGameObjectList.Clear();
        setScrollRectPosition(Vector2.Zero);
        numberOfLines = 0;
        previousCommandList.Clear();
        previousCommandListIndex = 0;
    }

    // ---- making things

    bool checkPrefabsManager()
    {
        if (!mainPrefabsManager) mainPrefabsManager = SceneObject.FindComponent<prefabsManager>();
        return mainPrefabsManager;
    }

    /// <summary>Reads the line that was sent last: "spawn", a name and a count.</summary>
    public void spawnObject()
    {
        const string unknown = "That object doesn't exist";
        if (!checkPrefabsManager())
        {
            createNewCommandText("WARNING: No prefabs manager component has been found in the scene, " +
                "make sure this elements has been adde to the level");
            createNewCommandText(unknown);
            return;
        }
        var words = wordsOf(previousTextWritten);
        words.Remove("spawn");
        // "spawn wooden box 3" leaves "wooden box" here and a count of 3. Without a whole number
        // at the end the count is 0, which the test below refuses.
        takeAmount(words, out var count);
        if (words.Count == 0) return;

        var wanted = string.Join(' ', words);
        var info = prefabs().FirstOrDefault(info => string.Equals(info.Name, wanted, StringComparison.OrdinalIgnoreCase));
        if (info == null || !info.prefabGameObject || count < 1)
        {
            createNewCommandText(unknown);
            return;
        }
        var from = spawnPosition ? spawnPosition : Transform;
        for (var i = 0; i < count; i++)
        {
            // With a radius of 2 and an offset of 3, copies land up to 2 away from a point 3
            // ahead.
            var place = from.Position + Chance.InsideUnitSphere * maxRadiusToInstantiate + from.Forward * info.positionToSpawnOffset;
            SceneObject.Instantiate(info.prefabGameObject, place, from.Rotation);
        }
    }

    public void showSpawnObjectsList()
    {
        if (!checkPrefabsManager()) return;
        foreach (var info in prefabs()) createNewCommandText(info.Name);
    }

    /// <summary>
    /// Call checkPrefabsManager first: the manager is used here without a test.
    /// </summary>
    IEnumerable<prefabInfo> prefabs() => mainPrefabsManager.prefabTypeInfoList.SelectMany(static type => type.prefabInfoList);

    // ---- ending things

    public void killAllEnemies() => kill(static life => life.SceneObject.Tag is not ("Player" or "friend"));
    public void killAllCharacters() => kill(static _ => true);

    static void kill(Predicate<health> chosen)
    {
        // Each one is tested at its turn, because an earlier kill may have destroyed it.
        foreach (var life in SceneObject.FindComponents<health>())
            if (life && !life.isDead() && chosen(life)) life.killByButton();
    }

    public void destroyAllVehicles()
    {
        foreach (var vehicle in SceneObject.FindComponents<vehicleHUDManager>()) vehicle.destroyVehicle();
    }
}
