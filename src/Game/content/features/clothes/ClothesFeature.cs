/*
 * Gives the player a wardrobe, a body whose build can be changed, and armour that wears where it
 * is hit. AddParts puts every garment on the skin, lists skin and garments with the customization
 * manager, and stores the wardrobe in the hub. Wire runs on top of that: it takes the wardrobe
 * from the hub and finds the clothes by name, then ties them to the costume, culling, camera,
 * health and saving. The items come from Garments, the shapes from BodyForms, and the place to
 * change them from Mirror.
 */
using Game.City;
using Game.Humanoid;

namespace Game.Content;

/// <summary>Clothes and armour, and a body to one's own taste.</summary>
public sealed class ClothesFeature : Feature
{
    public override void AddItems(Catalog catalog) => Garments.Enter(catalog);

    public override void AddParts(Character player)
    {
        var bones = player.Hub.mainRagdollActivator.characterBody;
        var looks = bones.AddComponent<characterCustomizationManager>();
        var wardrobe = player.Hub.mainInventoryCharacterCustomizationSystem = player.Add<inventoryCharacterCustomizationSystem>();
        wardrobe.mainPlayerComponentsManager = player.Hub;
        wardrobe.mainCharacterCustomizationManager = looks;

        var skin = player.Controller.characterMeshGameObject.GetComponent<SkinnedMeshRenderer>();
        looks.mainCharacterBaseInfo.characterObjectInfoList.Add(new()
        {
            Name = "Skin", typeName = "Skin",
            elementObject = skin.SceneObject
        });
        // Has to come before AddForms, which looks up each shape's index in the mesh: without the
        // shapes it would store -1 for all of them. The mesh is shared, so a second call adds
        // nothing.
        BodyForms.AddToSkin();
        AddForms(looks, skin);

        // The name and the place under the skin are what Wire searches for; change them in both.
        // One material serves all garments.
        var (all, material) = (new SceneObject("Clothes", skin.Transform), new Material(Color.White, "Lit") { Name = "Clothes" });
        foreach (var garment in Garments.All)
        {
            // The garment's mesh must carry the forms when it comes back, or it would not follow
            // the body and skin would show through.
            var worn = garment.PutOn(skin, all.Transform, material);
            AddForms(looks, worn);
            // A region's group is made when its first garment turns up, and later ones join it.
            // Two garments for the chest and one for the head give two groups.
            var group = looks.characterObjectTypeInfoList.Find(group => group.Name == garment.Region);
            if (group == null) looks.characterObjectTypeInfoList.Add(group = new()
            {
                Name = garment.Region,
                categoryName = garment.Region
            });
            group.characterObjectInfoList.Add(new() { Name = garment.Name, typeName = garment.Region, elementObject = worn.SceneObject });
        }
    }

    /// <summary>
    /// One entry for each mesh, with a slider from 0 to 100 for each form. Indices are looked up
    /// once, so a mesh's shapes must not be reordered afterwards.
    /// </summary>
    static void AddForms(characterCustomizationManager looks, SkinnedMeshRenderer mesh) => looks.characterBlendShapeTypeInfoList.Add(new()
    {
        Name = mesh.Name,
        mainSkinnedMeshRenderer = mesh,
        characterBlendShapeInfoList = [.. BodyForms.Names.Select(name => new characterBlendShapeInfo
        {
            Name = name, blendShapeIndex = BodyForms.IndexIn(mesh.Mesh, name), blendShapeLimits = new(0, 100),
        })],
    });

    public override void Wire(Character player)
    {
        var (hub, wardrobe) = (player.Hub, player.Hub.mainInventoryCharacterCustomizationSystem);
        hub.mainInventoryManager.mainInventoryCharacterCustomizationSystem = wardrobe;
        var clothes = player.Controller.characterMeshGameObject.Transform.FindChild("Clothes");
        player.Get<Costume>().Clothes = clothes.SceneObject;
        // Garments that are switched off at this moment are included; otherwise they would escape
        // culling once they are put on.
        player.Get<playerCullingSystem>()
            .rendererParts.AddRange(clothes.SceneObject.GetComponentsInChildren<Renderer>(includeInactive: true));

        var view = player.View;
        view.useEventOnThirdFirstPersonViewChange = true;
        // Tells the wardrobe of each change of view, with true for first person. The wardrobe is
        // passed as the bound argument, so nothing is captured.
        view.setFirstPersonEvent.Bind(wardrobe, static wardrobe => wardrobe.checkCameraViewToFirstOrThirdPerson(true));
        view.setThirdPersonEvent.Bind(wardrobe, static wardrobe => wardrobe.checkCameraViewToFirstOrThirdPerson(false));

        Garments.AddGifts(player);
        AddSpots(player);
        var keeper = player.Add<characterCustomizationBlendshapesHelper>();
        keeper.playerGameObject = player.Body;
        SavingFeature.Add<savePlayerBlendshapesInfo>(player, "Body").mainCharacterCustomizationBlendshapesHelper = keeper;
    }

    /// <summary>Armour wears where it is hit, and stops a part of some kinds of damage.</summary>
    static void AddSpots(Character player)
    {
        var life = player.Health;
        life.mainInventoryCharacterCustomizationSystem = player.Hub.mainInventoryCharacterCustomizationSystem;
        life.sendInfoToCharacterCustomizationOnDamageEnabled = life.advancedSettings.useWeakSpots = life.useDamageTypeCheck = true;
        // With a resistance of 0 the body itself takes shots in full; only what is worn can lessen
        // them.
        life.damageTypeInfoList.Add(new() { Name = Garments.Shots, damageTypeID = Garments.ShotsID, damageTypeResistance = 0 });
        // Seven bones share three regions, so a hit on the left lower leg and one on the right
        // lower arm wear down the same armour. The multiplier of 1 leaves the damage as it is:
        // these spots serve to tell the armour where it was hit, not to hurt more.
        foreach (var (region, bone) in new[]
        {
            (Garments.Head, HumanBone.Head), (Garments.Chest, HumanBone.UpperChest), (Garments.Chest, HumanBone.Spine),
            (Garments.Limbs, HumanBone.LeftLowerArm), (Garments.Limbs, HumanBone.RightLowerArm),
            (Garments.Limbs, HumanBone.LeftLowerLeg), (Garments.Limbs, HumanBone.RightLowerLeg),
        })
            life.advancedSettings.weakSpots.Add(new()
            {
                name = bone.ToString(),
                spotTransform = player.Bone(bone),
                damageMultiplier = 1,
                sendValueToArmorClothSystemOnDamage = true,
                armorClothCategoryName = region,
            });
    }

    public override void AddHud(Character player, Hud hud) => Mirror.AddTo(player, hud);

    public override void Furnish(CityPlan city) => Mirror.Put(city.SiteOf(Places.Market), new(23.7f, 0, 11.5f), yaw: -90);
}
