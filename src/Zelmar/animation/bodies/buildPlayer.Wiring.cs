/*
 * Hands the new model's bones, animator and mesh to the components that use them, one method for
 * each concern. buildCharacter calls these methods after putModelIn has found the animator and the
 * mesh, and before finish empties the bones. Most reach their component through the hub, which is
 * set at the start of a build, so they cannot be called before one.
 */
namespace Zelmar;

/// <summary>Who gets which bone. A part that the character lacks is passed over.</summary>
public partial class buildPlayer
{
    playerComponentsManager hub => currentPlayerComponentsManager;

    public void setMainBodyMountPoints()
    {
        var mountPoints = hub.mainBodyMountPointsSystem;
        if (!mountPoints) return;
        // The mount points look up their bones through this animator, so it is handed over before
        // they are hung.
        mountPoints.setNewAnimator(newModelAnimator);
        mountPoints.setCharacterBodyMountPointsInfoList();
    }

    public void setPowerSettings()
    {
        if (hub.mainOtherPowers)
        {
            hub.mainOtherPowers.aimsettings.leftHand = leftHand.SceneObject;
            hub.mainOtherPowers.aimsettings.rightHand = rightHand.SceneObject;
        }
        if (!hub.mainGravitySystem || !currentSkinnedMeshRenderer) return;
        // One true for each material of the mesh: three materials give three entries.
        hub.mainGravitySystem.materialToChange = [.. currentSkinnedMeshRenderer.SharedMaterials.Select(_ => true)];
        hub.mainGravitySystem.setMeshCharacter(currentSkinnedMeshRenderer.SceneObject);
    }

    public void setRagdollElements()
    {
        var bones = GetComponent<ragdollBuilder>();
        if (bones)
        {
            bones.getAnimator(newModelAnimator);
            bones.setRagdollActivator(hub.mainRagdollActivator);
            bones.createRagdoll();
        }
        // Does not depend on the builder: an activator gets the new body even where no ragdoll is
        // created.
        if (hub.mainRagdollActivator) hub.mainRagdollActivator.setCharacterBody(newCharacterModel, newModelAnimator);
    }

    public void setIKFootElements()
    {
        // Inactive children count, because a character in a scene is switched off while it is
        // built.
        var feet = GetComponentInChildren<IKFootSystem>(includeInactive: true);
        if (feet) feet.setLegsInfo(hips, rightLowerLeg, leftLowerLeg, rightFoot, leftFoot, rightToes, leftToes);
    }

    public void setWeapons()
    {
        var weapons = hub.mainPlayerWeaponsManager;
        if (!weapons) return;
        weapons.setThirdPersonParent(chest);
        weapons.setRightHandTransform(rightHand);
        weapons.setLeftHandTransform(leftHand);
        weapons.setWeaponList();
        // With weapons enabled, each weapon keeps its own state; nothing is switched on here.
        if (hasWeaponsEnabled) return;
        foreach (var weapon in weapons.weaponsList) weapon.weaponEnabled = false;
    }

    public void setIKUpperBodyComponents()
    {
        var bend = character.GetComponent<upperBodyRotationSystem>();
        if (!bend) return;
        bend.spineTransform = spine;
        bend.chestTransform = chest;
        // World up as seen from the chest, rounded to whole numbers, gives the chest's own upright
        // axis: (0.02, 0.98, -0.17) becomes (0, 1, 0). This relies on a chest that stands nearly
        // upright; at 45 degrees two parts are about 0.71 and the result would be (1, 1, 0).
        bend.setNewChestUpVectorValue(Vector3.Round(chest.InverseTransformDirection(Vector3.Up)));
    }

    public void setMapSystemComponents()
    {
        if (hub.mainMapSystem) hub.mainMapSystem.searchBuildingList();
    }

    public void setHealthWeakSpots()
    {
        if (hub.mainHealth && !buildPlayerType) hub.mainHealth.setHumanoidWeaKSpots();
    }

    public void setHeadTrackInfo()
    {
        if (hub.mainHeadTrack) hub.mainHeadTrack.setHeadTransform(head);
    }

    public void setPlayerControllerComponents()
    {
        if (currentSkinnedMeshRenderer) hub.mainPlayerController.setCharacterMeshGameObject(currentSkinnedMeshRenderer.SceneObject);
    }

    public void setPlayerGrabPhysicalObjectComponents()
    {
        var handle = grabPhysicalObject ? grabPhysicalObject.GetComponent<grabPhysicalObjectSystem>() : null;
        if (!handle) return;
        var model = newCharacterModel.Transform;
        handle.setCharacter(character);
        // Prefers the hips' parent, as long as it lies inside the model; hips without a parent, or
        // with one outside the model, fall back to the model itself.
        handle.setCharacterBody(hips.Parent && hips.Parent.IsBelow(model) ? hips.Parent : model);
        handle.setObjectToGrabParent(hips.SceneObject);
    }

    public void setPlayerCullingSystem()
    {
        var view = hub.mainPlayerController.playerCameraGameObject;
        var culling = view ? view.GetComponent<playerCullingSystem>() : null;
        if (!culling || !currentSkinnedMeshRenderer) return;
        culling.playerGameObjectList = [currentSkinnedMeshRenderer.SceneObject];
        culling.storePlayerRendererFromEditor();
    }

    public void setCharacterCustomizationManager()
    {
        var wardrobe = hub.mainInventoryCharacterCustomizationSystem;
        if (wardrobe) wardrobe.mainCharacterCustomizationManager = GetComponentInChildren<characterCustomizationManager>();
    }
}
