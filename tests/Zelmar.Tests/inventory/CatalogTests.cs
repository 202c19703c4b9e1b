namespace Zelmar.Tests.inventory;

public class CatalogTests : IDisposable
{
    readonly Host host = new();
    readonly inventoryListManager catalog;

    public CatalogTests()
    {
        var template = SceneObject.Template("Catalog").AddComponent<inventoryListManager>();
        template.inventoryCategoryInfoList = [new() { Name = "Weapons" }, new() { Name = "Ammo" }];
        template.addNewInventoryObject(1, new() { Name = "Shells", amountPerUnit = 30, storeTotalAmountPerUnit = true });
        template.addNewInventoryObject(0, new() { Name = "Pistol" });
        template.addNewInventoryObject(0, new() { Name = "Rifle", useDurability = true, maxDurabilityAmount = 60 });
        catalog = SceneObject.Instantiate(template);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_flat_list_shares_the_records_of_the_categories_in_their_order()
    {
        Assert.Equal(["Pistol 0 0", "Rifle 0 1", "Shells 1 0"], catalog.inventoryList.Select(Place));
        Assert.Same(catalog.getInventoryInfoFromName("Rifle"), catalog.getInventoryInfoFromCategoryListByName("Rifle"));
        catalog.removeInventoryObject(0, 0);
        Assert.Equal(["Rifle 0 0", "Shells 1 0"], catalog.inventoryList.Select(Place));

        static string Place(inventoryInfo record) => $"{record.Name} {record.categoryIndex} {record.elementIndex}";
    }

    [Fact]
    public void Only_the_question_whether_a_name_exists_ignores_its_case()
    {
        Assert.True(catalog.existInventoryInfoFromName("rifle"));
        Assert.Null(catalog.getInventoryInfoFromName("rifle"));
        Assert.Equal((60, -1), (catalog.getMaxDurabilityValueOnObjectByName("Rifle"),
            catalog.getMaxDurabilityValueOnObjectByName("Pistol")));
    }

    [Theory]
    [InlineData("Rifle", 1, 0, "Rifle"), InlineData("Renamed", 1, 0, "Shells"), InlineData("Gone", 1, 5, null), InlineData(null, -1, 0,
        null)]
    public void A_row_finds_its_record_by_name_and_only_then_by_its_place(string name, int category, int element, string found) =>
        Assert.Equal(found, catalog.getInventoryInfoOfRow(new() { Name = name, categoryIndex = category, elementIndex = element })?.Name);

    [Fact]
    public void A_copy_has_every_field_but_the_widgets_and_templates()
    {
        var source = new inventoryInfo();
        var fields = typeof(inventoryInfo).GetFields().Where(field => field.FieldType.IsPrimitive || field.FieldType == typeof(string));
        foreach (var field in fields)
            field.SetValue(source, field.GetValue(source) is bool flag ? !flag : Convert.ChangeType(7, field.FieldType));
        source.inventoryObjectPrefab = source.inventoryGameObject = SceneObject.Template("Model");

        var copy = new inventoryInfo(source);
        Assert.All(fields, field => Assert.Equal(field.GetValue(source), field.GetValue(copy)));
        Assert.Equal((source.inventoryGameObject, null), (copy.inventoryGameObject, copy.inventoryObjectPrefab));

        copy.resetInventoryInfo();
        Assert.Equal(("Empty Slot", 0, -1, false), (copy.Name, copy.amount, copy.quickAccessSlotIndex, copy.canBeExamined));
    }

    [Fact]
    public void A_spawned_pickup_carries_its_own_copy_of_the_record()
    {
        var template = SceneObject.Template("Pickup");
        template.AddComponent<pickUpObject>();
        var record = catalog.getInventoryInfoFromName("Shells");
        Assert.Null(inventoryListManager.spawnInventoryObject(template, catalog.Transform, 90, record));

        template.AddComponent<inventoryObject>();
        template.AddComponent<deviceStringAction>();
        var made = inventoryListManager.spawnInventoryObject(template, catalog.Transform, 90, record);
        var pickup = made.GetComponent<pickUpObject>();
        Assert.Equal(("Shells (inventory)", "Shells"), (made.Name, made.GetComponent<deviceStringAction>().deviceName));
        Assert.Equal((90, 30), (made.GetComponent<inventoryObject>().inventoryObjectInfo.amount, record.amountPerUnit));
        Assert.Equal((30, false), (pickup.amountPerUnit, pickup.useAmountPerUnit));
    }
}
