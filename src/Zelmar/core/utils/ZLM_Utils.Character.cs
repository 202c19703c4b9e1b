namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>A component on the character's own object, or none.</summary>
    static T on<T>(SceneObject thing) where T : Component => thing ? thing.GetComponent<T>() : null;

    /// <summary>A part of the character that carries this hub, wherever it sits; or none.</summary>
    static T part<T>(SceneObject character, Func<playerComponentsManager, T> choose) where T : Component
    {
        var hub = on<playerComponentsManager>(character);
        return hub ? choose(hub) : null;
    }

    static T part<T>(Transform character, Func<playerComponentsManager, T> choose) where T : Component =>
        character ? part(character.SceneObject, choose) : null;

    // ---- body

    /// <summary>0 for what is no character.</summary>
    public static float getCharacterRadius(Transform characterToCheck)
    {
        var controller = characterToCheck ? characterToCheck.GetComponent<playerController>() : null;
        return controller ? controller.characterRadius : 0;
    }

    public static Transform getMountPointTransformByName(string mountPointName, Transform characterTransform)
    {
        var points = part(characterTransform, static hub => hub.mainBodyMountPointsSystem);
        return points ? points.getMountPointTransformByName(mountPointName) : null;
    }

    public static Transform getHumanoBoneMountPointTransformByName(string mountPointName, Transform characterTransform)
    {
        var points = part(characterTransform, static hub => hub.mainBodyMountPointsSystem);
        return points ? points.getHumanoBoneMountPointTransformByName(mountPointName) : null;
    }

    /// <summary>Gives a loose object the gravity of the round surface that the player walks on.</summary>
    public static void setGravityValueOnObjectFromPlayerValues(artificialObjectGravity newArtificialObjectGravity,
        SceneObject currentPlayer, float gravityForceForCircumnavigationOnProjectile)
    {
        var gravity = on<gravitySystem>(currentPlayer);
        if (!gravity || !gravity.circumnavigableSurfaceFound || !gravity.currentSurfaceBelowPlayer) return;
        newArtificialObjectGravity.setUseCenterPointActiveState(true, gravity.currentSurfaceBelowPlayer);
        newArtificialObjectGravity.setGravityForceValue(false, gravityForceForCircumnavigationOnProjectile);
    }

    // ---- abilities

    public static void enableOrDisableAbilityGroupByName(Transform characterTransform, bool state, List<string> abilityNameList)
    {
        var abilities = part(characterTransform, static hub => hub.mainPlayerAbilitiesSystem);
        if (abilities) abilities.enableOrDisableAbilityGroupByName(abilityNameList, state);
    }

    public static void activateAbilityByName(Transform characterTransform, string abilityName, bool abilityIsTemporallyActivated)
    {
        var abilities = part(characterTransform, static hub => hub.mainPlayerAbilitiesSystem);
        if (abilities) abilities.inputSelectAndPressDownNewAbilityTemporally(abilityName, abilityIsTemporallyActivated);
    }

    public static bool checkIfAbilitiesOnUseOrCooldown(Transform characterTransform, string abilityName)
    {
        var abilities = part(characterTransform, static hub => hub.mainPlayerAbilitiesSystem);
        return abilities && abilities.checkIfAbilitiesOnUseOrCooldown(abilityName);
    }

    // ---- stats

    /// <summary>-1 when there is no such stat.</summary>
    public static float getStateValueByName(string statNameToShow, SceneObject playerGameobject)
    {
        var stats = part(playerGameobject, static hub => hub.mainPlayerStatsSystem);
        return stats ? stats.getStatValue(statNameToShow) : -1;
    }

    /// <summary>The state is not looked at: each entry says what it does.</summary>
    public static void increaseStatsByList(Transform characterTransform, bool state, List<objectExperienceSystem.statInfo> statInfoList)
    {
        var stats = part(characterTransform, static hub => hub.mainPlayerStatsSystem);
        if (!stats) return;
        foreach (var info in statInfoList)
        {
            if (!info.statIsAmount)
            {
                stats.enableOrDisableBoolPlayerStat(info.Name, info.newBoolState);
                continue;
            }
            var amount = info.useRandomRange ? MathF.Round(Chance.Range(info.randomRange.X, info.randomRange.Y)) : info.statExtraValue;
            stats.increasePlayerStat(info.Name, amount);
        }
    }

    // ---- using things

    /// <summary>Uses a device or takes a pickup at once, from any distance and without looking at it first.</summary>
    public static void useObjectExternally(SceneObject currentPlayer, SceneObject objectToUse)
    {
        var devices = on<usingDevicesSystem>(currentPlayer);
        if (!devices) return;
        var inventory = on<inventoryManager>(currentPlayer);
        var examineBeforeStore = inventory && inventory.examineObjectBeforeStoreEnabled;
        var useMinDistance = devices.useMinDistanceToUseDevices;
        if (inventory) inventory.examineObjectBeforeStoreEnabled = false;

        // a pickup only lets itself be taken by whom it has noticed
        var place = objectToUse.Transform.Parent ? objectToUse.Transform.Parent : objectToUse.Transform;
        var pickup = place.GetComponentInChildren<pickUpObject>();
        if (pickup)
        {
            pickup.getComponents();
            pickup.checkTriggerInfoByGameObject(currentPlayer);
        }

        devices.useMinDistanceToUseDevices = false;
        devices.clearDeviceList();
        devices.addDeviceToList(objectToUse);
        devices.updateClosestDeviceList();
        devices.useCurrentDevice(objectToUse);

        devices.useMinDistanceToUseDevices = useMinDistance;
        if (inventory) inventory.examineObjectBeforeStoreEnabled = examineBeforeStore;
    }
}
