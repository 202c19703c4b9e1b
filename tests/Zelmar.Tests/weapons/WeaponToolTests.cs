/*
 * Checks four weapon-editing components by building small object trees under one "Gun" object,
 * calling the components' methods directly and asserting on the resulting transforms, names and
 * children. xUnit creates a new instance of the class for each test and disposes it afterwards, so
 * the host and the weapon are never shared between tests. Within a test the call order matters,
 * because copy calls fill the state that later paste calls read.
 */
namespace Zelmar.Tests;

public sealed class WeaponToolTests : IDisposable
{
    /// <summary>
    /// Field initializers run in textual order, so the host exists before the weapon object is
    /// constructed.
    /// </summary>
    readonly Host host = new();
    readonly SceneObject weapon = new("Gun");

    public void Dispose() => host.Dispose();

    /// <summary>
    /// With no parent given, the part hangs directly under the weapon; Part("Aim", markers) gives
    /// Gun &gt; Markers &gt; Aim.
    /// </summary>
    SceneObject Part(string name, SceneObject parent = null) => new(name, (parent ? parent : weapon).Transform);

    [Fact]
    public void Stored_poses_come_back_only_to_the_weapon_they_were_taken_from()
    {
        var markers = Part("Markers");
        var aim = Part("Aim", markers).Transform;
        var tool = weapon.AddComponent<weaponTransformInfoSystem>();
        tool.weaponID = 3;
        tool.newListToAddParent = markers.Transform;
        // Seeds the data with weapon 5's entry while the tool has ID 3; the copy must leave only
        // "Markers", not append to this list.
        tool.mainWeaponTransformData = new() { weaponID = 5, objectsTransformInfoList = [new() { Name = "Of another" }] };
        tool.addNewList();
        aim.LocalPosition = new(1, 2, 3);
        tool.copyTransformValuesToBuffer();
        Assert.Equal("Markers", Assert.Single(tool.mainWeaponTransformData.objectsTransformInfoList).Name);

        aim.LocalPosition = Vector3.Zero;
        // The stored data now belongs to weapon 3, so pasting as weapon 5 must leave the zeroed
        // position alone.
        tool.weaponID = 5;
        tool.pasteTransformValuesToBuffer();
        Assert.Equal(Vector3.Zero, aim.LocalPosition);

        tool.weaponID = 3;
        // Despite the empty list added here, the paste must restore (1, 2, 3) and end with a count
        // of 1.
        tool.addNewEmptyList();
        tool.pasteTransformValuesToBuffer();
        Assert.Equal((new Vector3(1, 2, 3), 1), (aim.LocalPosition, tool.numberOfElements));
    }

    [Fact]
    public void A_pose_is_copied_from_one_marker_to_another()
    {
        var (from, to) = (Part("From").Transform, Part("To").Transform);
        from.LocalPosition = new(1, 2, 3);
        var poses = weapon.AddComponent<IKWeaponSystem>();
        poses.weaponsManager = new SceneObject("Hero").AddComponent<playerWeaponsManager>();
        poses.copyTransformValuesToBuffer(from);
        poses.pasteTransformValuesToBuffer(to);
        Assert.Equal(from.LocalPosition, to.LocalPosition);
    }

    [Theory]
    [InlineData(false, "New Stock")]
    [InlineData(true, "Mesh")]
    public void A_grip_outlives_the_part_that_it_sat_on(bool removed, string newParent)
    {
        var builder = weapon.AddComponent<weaponBuilder>();
        var mesh = builder.weaponMeshParent = Part("Mesh");
        // The grip starts as a child of the stock, so it has to be reparented to survive the
        // stock's removal.
        SceneObject stock = Part("Stock", mesh), strap = Part("Strap", mesh), grip = Part("Grip", stock);
        builder.weaponPartInfoList.Add(new()
        {
            weaponMeshParent = mesh.Transform, currentWeaponMesh = stock, extraWeaponPartMeshesList = [strap],
            containsIKTransform = true, IKPositionsListOnMesh = [grip.Transform],
            removeWeaponPartIfNoNewMesh = removed, newWeaponMesh = removed ? null : SceneObject.Template("New Stock"),
        });

        builder.adjustWeaponParts();
        // The objects convert to bool, giving false once destroyed, so this requires both the
        // stock and the extra strap to be gone.
        Assert.False(stock || strap);
        Assert.Equal(newParent, grip.Transform.Parent.Name);
    }

    [Fact]
    public void A_pickup_has_the_model_without_the_arms()
    {
        var poses = weapon.AddComponent<IKWeaponSystem>();
        poses.weaponGameObject = Part("Weapon");
        var settings = poses.weaponGameObject.AddComponent<playerWeaponSystem>().weaponSettings;
        settings.Name = "Carbine";
        settings.weaponMesh = Part("Mesh", poses.weaponGameObject);
        Part("Barrel", settings.weaponMesh);
        var arms = Part("Arms", settings.weaponMesh);
        // Arms sits beside Barrel under Mesh and is listed for removal, so Barrel alone should
        // remain in the pickup.
        settings.weaponMesh.AddComponent<weaponPartstToRemoveOnPickupCreation>().objectListToRemove.Add(arms);
        poses.emtpyWeaponPrefab = SceneObject.Template("Empty");
        poses.emtpyWeaponPrefab.AddComponent<weaponPickup>();

        poses.createWeaponPrefab();
        var pickup = SceneObject.Instantiate(poses.weaponPrefabModel);
        Assert.Equal(("Carbine Pickup (No Inventory)", "Carbine"), (pickup.Name, pickup.GetComponent<weaponPickup>().weaponName));
        Assert.Equal("Barrel", Assert.Single(pickup.Transform.FindChild("Mesh").Children).Name);
        // The weapon's own arms must still exist: stripping may affect only the pickup's copy.
        Assert.True(arms);
    }
}
