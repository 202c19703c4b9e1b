namespace Zelmar;

/// <summary>What the scanner has to say about an object. The record can be kept in the player's database.</summary>
public class scanElementInfo : Component
{
    [Serializable]
    public class elementInfo
    {
        public string name = "";
        public string info = "";
        public bool read;
        /// <summary>0 while it is not stored.</summary>
        public int id;
    }

    public elementInfo dataObject = new();
    /// <summary>The character or vehicle whose weak spots are shown.</summary>
    public SceneObject scannedObject;
    public bool useEventFunction;
    public EventList eventFunction = new();
    public bool showDebugPrint;

    /// <summary>Its record is in the database.</summary>
    public bool objectScanned;

    static string path => Path.Combine(GameFiles.Folder, "dataBase.txt");

    protected override void OnStart() => findIn(getList() ?? []);

    /// <summary>Ids are handed out in play: after a restart a record is known by its words.</summary>
    void findIn(List<elementInfo> records)
    {
        if (records.Find(record => record.name == dataObject.name && record.info == dataObject.info) is not { } stored) return;
        objectScanned = true;
        dataObject.id = stored.id;
        dataObject.read |= stored.read;
    }

    public bool isScanned() => dataObject.read;

    public void scanObject()
    {
        dataObject.read = true;
        if (useEventFunction && eventFunction.BoundCount > 0) eventFunction.Invoke();
    }

    // ---- the database

    /// <summary>None while the file can't be opened: then it must not be written over.</summary>
    public List<elementInfo> getList() => saveFiles.read<elementInfo>(path);

    public void saveElement()
    {
        if (getList() is not { } records) return;
        findIn(records);
        if (objectScanned) return;

        dataObject.id = records.Select(static record => record.id).DefaultIfEmpty().Max() + 1;
        records.Add(dataObject);
        GameFiles.KeepGraphs(path, records);
        objectScanned = true;
    }

    public void removeELement()
    {
        if (getList() is not { } records) return;
        records.Remove(records.Find(record => record.id == dataObject.id));
        objectScanned = false;
        dataObject.id = 0;
        saveList(records);
    }

    public void saveList(List<elementInfo> records)
    {
        GameFiles.KeepGraphs(path, records);
        readDataBase();
    }

    public void readDataBase()
    {
        if (showDebugPrint) getList()?.ForEach(static record => Log.Write($"{record.id} {record.info}"));
    }
}
