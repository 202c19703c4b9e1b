/*
 * Covers two ways of getting objects from templates by name. mainManagerAdministrator supplies
 * managers a scene needs, and the tests count Weather components to see that asking again makes no
 * second one. prefabsManager looks templates up in named categories, spawns them and searches them
 * by part of a name. Calls go partly through ZLM_Utils, which has to find the component in the
 * scene, and partly to the component itself.
 */
namespace Zelmar.Tests;

public class SceneManagerTests : IDisposable
{
    readonly Host host = new();
    public void Dispose() => host.Dispose();

    public class Weather : Component;

    static mainManagerAdministrator Make(bool atStart = false)
    {
        var template = SceneObject.Template("Weather Prefab");
        template.AddComponent<Weather>();
        mainManagerAdministrator administrator = null;
        Scenes.Populate(() =>
        {
            administrator = new SceneObject("Managers").AddComponent<mainManagerAdministrator>();
            administrator.mainManagerInfoList.Add(
                new() { Name = "Weather Manager", mainManagerPrefab = template, spawnManagerOnAwakeEnabled = atStart });
            // An entry without a template stays in the list for the tests, so calls that make all
            // managers must pass over it.
            administrator.mainManagerInfoList.Add(new() { Name = "No Template" });
        });
        return administrator;
    }

    static int Count => SceneObject.FindComponents<Weather>().Length;
    static void Ask(string name = "Weather Manager") => ZLM_Utils.instantiateMainManagerOnSceneWithType(name, typeof(Weather));

    [Fact]
    public void A_manager_is_made_once_when_it_is_asked_for()
    {
        Ask(); // nobody there to make it
        Make();
        // The name is matched by letter case, unlike the lookups of prefabsManager further down.
        Ask("weather manager");
        Assert.Equal(0, Count);
        Ask();
        Ask();
        Assert.Equal(1, Count);
        Assert.True(SceneObject.Find("Weather Prefab"));
    }

    [Fact]
    public void A_manager_can_be_there_from_the_start()
    {
        Make(atStart: true);
        // No frame has run yet, so the manager must exist as soon as the scene has been populated.
        Assert.Equal(1, Count);
    }

    [Fact]
    public void What_the_scene_has_is_taken()
    {
        new SceneObject("My Weather").AddComponent<Weather>();
        var administrator = Make();
        Ask();
        Assert.Equal(1, Count);
        // The component already in the scene is entered in the list as the manager, so asking for
        // all of them adds nothing either.
        Assert.IsType<Weather>(administrator.mainManagerInfoList[0].mainManagerOnScene);
        administrator.addAllMainManagersToScene();
        Assert.Equal(1, Count);
    }

    [Fact]
    public void All_managers_can_stand_below_one_object()
    {
        var administrator = Make();
        administrator.placeManagersInParent = true;
        ZLM_Utils.addAllMainManagersToScene();
        // The second call must find the managers and their parent again, or there would be two
        // roots of that name.
        ZLM_Utils.addAllMainManagersToScene();
        Assert.Equal("Main Managers Prefabs", SceneObject.FindComponent<Weather>().Transform.Parent.Name);
        Assert.Single(Scenes.Current.Roots, root => root.Name == "Main Managers Prefabs");
    }

    // ---- templates by name

    static prefabsManager MakeTemplates()
    {
        var manager = new SceneObject("Templates").AddComponent<prefabsManager>();
        // Truck stands in both categories with different letter case and offsets 1 and 2, which
        // shows whose entry a lookup takes. Boat has a name but no template.
        manager.prefabTypeInfoList =
        [
            new() { Name = "Vehicles", prefabInfoList = [Entry("Sports Car", 0.5f), Entry("Truck", 1), new() { Name = "Boat" }] },
            new() { Name = "Carts", prefabInfoList = [Entry("TRUCK", 2), Entry("Rickshaw", 0)] },
        ];
        return manager;
    }

    static prefabInfo Entry(string name, float offset) =>
        new() { Name = name, prefabGameObject = SceneObject.Template(name), positionToSpawnOffset = offset };

    [Fact]
    public void The_first_template_of_a_name_counts_whatever_its_letter_case()
    {
        var manager = MakeTemplates();
        Assert.Equal("Truck", ZLM_Utils.spawnObjectFromPrefabsManager("tRuck").Name);
        Assert.Equal(1, manager.getPrefabSpawnOffset("truck"));
        Assert.Null(manager.getPrefabGameObject("Tank"));
        // An unknown name gives an offset of 0, the same as an entry whose offset is 0, so only
        // getPrefabGameObject tells the two apart.
        Assert.Equal(0, manager.getPrefabSpawnOffset("Tank"));

        manager.spawnPrefabByName("truck");
        // The manager stands at the origin, and the offset of 1 from the first Truck entry raises
        // the copy by that much.
        Assert.Equal(new(0, 1, 0), SceneObject.Find("Truck").Transform.Position);
        var objects = Scenes.Current.Roots.Length;
        manager.spawnPrefabByName("Boat");
        manager.spawnPrefabByName("Tank");
        // The index 7 lies beyond both lists. Like the missing template and the unknown name, it
        // has to leave the number of roots unchanged.
        manager.placePrefabInScene(1, 7);
        Assert.Equal(objects, Scenes.Current.Roots.Length);
    }

    [Theory]
    [InlineData("car", null, "Vehicles: Sports Car")]
    [InlineData(null, "CAR", "Carts: TRUCK, Rickshaw")]
    [InlineData(" ", null, "")]
    [InlineData("tank", null, "")]
    public void Searching_finds_templates_by_part_of_a_name(string name, string category, string expected)
    {
        var manager = MakeTemplates();
        manager.prefabNameToSearch = name;
        manager.prefabCategoryNameToSearch = category;
        if (category == null) manager.makePrefabsSearchByName();
        else manager.makePrefabsSearchByCategory();
        Assert.Equal(expected, string.Join("; ",
            manager.prefabSearchResultList.Select(
            type => $"{type.Name}: {string.Join(", ", type.prefabInfoList.Select(info => info.Name))}")));
        // The flag says that a search has run, not that it found something.
        Assert.True(manager.searchComplete);
    }
}
