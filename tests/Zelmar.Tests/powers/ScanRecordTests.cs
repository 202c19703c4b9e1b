namespace Zelmar.Tests.powers;

public sealed class ScanRecordTests : IDisposable
{
    readonly Host host = new();
    readonly string file = Path.Combine(GameFiles.Folder, "dataBase.txt");

    string[] SetAside => Directory.GetFiles(GameFiles.Folder, "dataBase.txt.damaged*");

    public void Dispose()
    {
        File.Delete(file);
        foreach (var aside in SetAside) File.Delete(aside);
        host.Dispose();
    }

    static scanElementInfo Thing(string name, bool stored = true)
    {
        var thing = new SceneObject().AddComponent<scanElementInfo>();
        thing.dataObject.name = name;
        if (stored) thing.saveElement();
        return thing;
    }

    [Fact]
    public void Ids_stay_unique_and_records_are_known_again()
    {
        var (a, b) = (Thing("a"), Thing("b"));
        a.removeELement();
        Thing("c");
        Assert.Equal([("b", 2), ("c", 3)], b.getList().Select(record => (record.name, record.id)));

        var again = Thing("b", stored: false);
        host.Run(0.1f);
        Assert.Equal((true, 2), (again.objectScanned, again.dataObject.id));
    }

    [Fact]
    public void A_file_of_other_records_is_not_read()
    {
        GameFiles.WriteGraphs(file, new List<inputManager.multiAxes> { new() });
        Assert.Empty(Thing("a", stored: false).getList());
        Assert.Single(SetAside);
    }

    [Fact]
    public void A_damaged_file_is_kept_aside()
    {
        GameFiles.Write(file, "nonsense");
        Assert.Single(Thing("a").getList());
        Assert.Equal("nonsense", File.ReadAllText(Assert.Single(SetAside)));
    }
}
