namespace Zelmar.Tests.inventory;

/// <summary>A drill over some ore, a battery box, and what they are connected to.</summary>
public sealed class StationTests : IDisposable
{
    const string Ore = "Ore", Battery = "Battery";

    readonly Host host = new();
    readonly inventoryBankSystem store, box;
    readonly materialsZoneSystem ground;
    readonly materialExtractionStationSystem drill;

    public StationTests()
    {
        var catalog = new SceneObject("Managers").AddComponent<inventoryListManager>();
        catalog.addNewCategory();
        foreach (var name in new[] { Ore, Battery })
        {
            var pickup = SceneObject.Template(name + " Pickup");
            pickup.AddComponent<inventoryObject>();
            pickup.AddComponent<pickUpObject>().usePickupIconOnScreen = false;
            catalog.addNewInventoryObject(0, new()
            {
                Name = name,
                inventoryGameObject = SceneObject.Template(name),
                inventoryObjectPrefab = pickup,
            });
        }
        store = Container("Store");
        box = Container("Battery Box");
        ground = new SceneObject("Ground").AddComponent<materialsZoneSystem>();
        ground.materialZoneInfoList.Add(new() { materialName = Ore, materialAmount = 5, maxMaterialAmount = 5 });
        ground.materialExtractionRate = 0.1f;
        ground.materialExtractionAmount = 2;

        drill = new SceneObject("Drill").AddComponent<materialExtractionStationSystem>();
        drill.mainInventoryBankSystem = store;
        host.Run(0.1f);
    }

    public void Dispose() => host.Dispose();

    static inventoryBankSystem Container(string name)
    {
        var made = new SceneObject(name).AddComponent<inventoryBankSystem>();
        made.useInventoryFromThisBank = true;
        return made;
    }

    static int In(inventoryBankSystem container, string name) => Math.Max(0, container.getInventoryObjectAmountByName(name));

    [Fact]
    public void A_drill_takes_what_there_is_and_starts_again_when_there_is_more()
    {
        drill.setExtractionActiveState(true);
        host.Run(1);
        Assert.Equal((5, false, true), (In(store, Ore), drill.stationActive, ground.isMaterialsZoneEmpty()));

        ground.setMaterialsZoneFullState(true);
        drill.setExtractionActiveState(true);
        host.Run(1);
        Assert.Equal(10, In(store, Ore));
    }

    [Fact]
    public void Ore_that_it_may_not_take_is_looked_at_again_when_the_ground_has_filled()
    {
        drill.stationCanOnlyExtractCustomMaterialList = true;
        drill.customMaterialListToExtract = ["Gold"];
        drill.setExtractionActiveState(true);
        host.Run(0.5f);
        Assert.False(drill.stationActive);

        drill.customMaterialListToExtract.Add(Ore);
        ground.setMaterialsZoneFullState(true);
        drill.setExtractionActiveState(true);
        host.Run(1);
        Assert.Equal(5, In(store, Ore));
    }

    [Fact]
    public void Batteries_are_drawn_only_when_they_are_needed_and_new_ones_start_it_again()
    {
        ground.materialZoneInfoList[0].useInfiniteMaterialAmount = true;
        drill.useEnergyToExtract = drill.useEnergyFromInventoryBank = true;
        drill.maxEnergyAmount = 2;
        drill.energyToUseAmount = 1;
        drill.useEnergyRate = 0.2f;
        drill.energyObjectName = Battery;
        drill.inventoryBankEnergySource = box;
        box.addInventoryObjectByName(Battery, 3);
        drill.currentEnergyAmount = 1;

        drill.setExtractionActiveState(true);
        Assert.Equal((true, 3), (drill.stationActive, In(box, Battery)));
        host.Run(3);
        Assert.Equal((false, 0), (drill.stationActive, In(box, Battery)));

        box.addInventoryObjectByName(Battery, 1);
        drill.setExtractionActiveState(true);
        Assert.True(drill.stationActive);
    }

    [Fact]
    public void A_pack_that_is_half_full_is_kept_while_it_rests()
    {
        drill.spawnExtractedObjects = drill.packExtractedObjectsBeforeSpawn = true;
        drill.minAmountToPackToSpawn = 4;
        int Packs() => SceneObject.FindComponents<pickUpObject>().Length;

        drill.setExtractionActiveState(true);
        host.Run(0.05f);
        drill.setExtractionActiveState(false);
        Assert.Equal(0, Packs());
        drill.setExtractionActiveState(true);
        host.Run(1);
        Assert.Equal((1, 1), (Packs(), drill.extractedMaterialInfoList[0].materialAmount));
    }

    [Fact]
    public void Each_outlet_and_each_machine_has_one_line()
    {
        var (first, second) = (Outlet("First"), Outlet("Second"));
        drill.inputSocket = new SceneObject("Input").AddComponent<craftingSocket>();
        var lamp = new SceneObject("Lamp").AddComponent<simpleDeviceStationSystem>();
        lamp.inputSocket = new SceneObject("Lamp Input").AddComponent<craftingSocket>();

        first.connectTo(drill);
        second.connectTo(drill);
        Assert.Equal((false, true, second),
            (first.outputSocket.socketAssigned, second.outputSocket.socketAssigned, drill.currentEnergyStationSystem));

        second.connectTo(lamp);
        Assert.Equal((false, true), (drill.energyStationAssigned, lamp.stationActive));
        SceneObject.DestroyNow(second.SceneObject);
        Assert.False(lamp.stationActive);

        static energyStationSystem Outlet(string name)
        {
            var made = new SceneObject(name).AddComponent<energyStationSystem>();
            made.outputSocket = new SceneObject(name + " Output").AddComponent<craftingSocket>();
            return made;
        }
    }
}
