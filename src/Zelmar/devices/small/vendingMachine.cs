namespace Zelmar;

/// <summary>Gives out an object for each request, or one of each kind.</summary>
public class vendingMachine : Component
{
    public SceneObject objectToSpawn;
    public bool spawnObjectList;
    public List<SceneObject> objectListToSpawn = new();
    public Transform spawnPosition;
    /// <summary>Metres around it in which an object may land.</summary>
    public float radiusToSpawn;

    /// <summary>The request with this number, and each later one, is in vain.</summary>
    public bool useSpawnLimitAmount;
    public int spawnLimitAmount;
    public int currentSpawnAmount;

    public void getObject()
    {
        if (!spawnObjectList) give(objectToSpawn);
        else objectListToSpawn.ForEach(give);
    }

    void give(SceneObject template)
    {
        if (!template || useSpawnLimitAmount && ++currentSpawnAmount >= spawnLimitAmount) return;
        var aside = Chance.InsideUnitCircle * radiusToSpawn;
        var given = SceneObject.Instantiate(template, spawnPosition.Position + new Vector3(aside.X, 0, aside.Y), spawnPosition.Rotation);
        given.SetActive(true);
    }
}
