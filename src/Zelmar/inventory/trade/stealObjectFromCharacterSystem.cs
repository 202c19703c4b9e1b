namespace Zelmar;

/// <summary>Takes the weapon out of another character's hands. An event or an ability sets it off.</summary>
public class stealObjectFromCharacterSystem : Component
{
    public bool stealEnabled = true;
    /// <summary>In percent.</summary>
    public float probabilityToStealWeapon;
    public bool stealCurrentWeapon = true;
    /// <summary>A firearm that the thief has already becomes a second one in his bag.</summary>
    public bool takesFirearmsThatAreOwned;
    /// <summary>A stolen blade is in his hand without being drawn.</summary>
    public bool ignoreDrawOnStealWeapon = true;

    public bool useMaxDistanceToStealWeapon;
    public float maxDistanceToGetStealWeapon;
    /// <summary>In pixels, for a target that the camera isn't locked on.</summary>
    public bool useMaxDistanceToCameraCenter;
    public float maxDistanceToCameraCenter;
    /// <summary>Seconds after a success.</summary>
    public float minWaitTimeToActivateSteal = 2;

    public bool useEventOnSteal;
    public EventList eventOnStealWeapon = new();
    public bool showDebugPrint;

    public AIAroundManager mainAIAroundManager;
    public playerController mainPlayerController;
    public inventoryManager mainInventoryManager;
    public playerCamera mainPlayerCamera;
    public Camera mainCamera;

    float lastTimeObjectStolen;

    /// <summary>Says why not.</summary>
    bool refuse(string text)
    {
        Log.WriteIf(showDebugPrint, text);
        return false;
    }

    public void activateStealFromCharacter()
    {
        var waits = lastTimeObjectStolen > 0 && Time.Now < lastTimeObjectStolen + minWaitTimeToActivateSteal;
        if (stealEnabled && !waits && stealCurrentWeapon && checkIfStealWeaponFromCurrentTarget()) lastTimeObjectStolen = Time.Now;
    }

    /// <returns>Whether a weapon was taken.</returns>
    public bool checkIfStealWeaponFromCurrentTarget()
    {
        Log.WriteIf(showDebugPrint, "Checking probability to steal weapon");
        if (probabilityToStealWeapon <= Chance.Range(0, 100)) return false;
        Log.WriteIf(showDebugPrint, "AI can check if steal object, checking target state");

        var target = findTarget();
        if (!target || useMaxDistanceToStealWeapon && distanceTo(target) > maxDistanceToGetStealWeapon) return false;
        var victim = target.GetComponentInParent<playerComponentsManager>();
        if (!victim || !victim.mainPlayerController) return false;

        if (!(victim.mainPlayerController.playerUsingMeleeWeapons ? stealBlade(victim) : stealFirearm(victim))) return false;
        Log.WriteIf(showDebugPrint, "weapon stolen from target");
        if (useEventOnSteal) eventOnStealWeapon.Invoke();
        return true;
    }

    // ---- the target

    float distanceTo(Transform target) => Vector3.Distance(mainPlayerController.Transform.Position, target.Position);

    Transform findTarget()
    {
        if (mainPlayerController.isPlayerLookingAtTarget()) return mainPlayerController.getCurrentTargetToLook();
        if (!mainAIAroundManager) return null;

        mainAIAroundManager.dropWhere(static other => !other || applyDamage.checkIfDead(other.SceneObject));
        return Enumerable.Reverse(mainAIAroundManager.charactersAround).Where(isNearCentre).MinBy(distanceTo);
    }

    bool isNearCentre(Transform other)
    {
        if (!useMaxDistanceToCameraCenter || !mainPlayerCamera || !mainPlayerCamera.isCameraTypeFree()) return true;
        var centerScreen = new Vector3(mainPlayerCamera.getScreenCenter(), 0);
        return Vector3.Distance(mainCamera.WorldToScreen(other.Position), centerScreen) < maxDistanceToCameraCenter;
    }

    // ---- his weapon

    bool stealBlade(playerComponentsManager victim)
    {
        Log.WriteIf(showDebugPrint, "target is using weapons, checking weapon it self");
        var held = victim.mainGrabbedObjectMeleeAttackSystem;
        if (!held || !held.weaponsCanBeStolenFromCharacter) return false;

        var hand = ignoreDrawOnStealWeapon ? mainPlayerController.GetComponent<grabbedObjectMeleeAttackSystem>() : null;
        if (hand) hand.setCheckDrawKeepWeaponAnimationPauseState(true);
        if (!takeFrom(victim, held.getCurrentMeleeWeaponName()))
        {
            if (hand) hand.setCheckDrawKeepWeaponAnimationPauseState(false);
            return false;
        }

        if (victim.mainPlayerController.usedByAI)
        {
            held.dropMeleeWeaponsExternallyWithoutResultAndDestroyIt();
            // or the victim's brain would go on swinging the weapon that it no longer has
            if (victim.GetComponentInChildren<AIMeleeCombatSystemBrain>() is { } robbed) robbed.updateWeaponsAvailableState();
        }
        if (victim.mainMeleeWeaponsGrabbedManager) victim.mainMeleeWeaponsGrabbedManager.checkEventOnWeaponStolen();
        return true;
    }

    bool stealFirearm(playerComponentsManager victim)
    {
        var guns = victim.mainPlayerWeaponsManager;
        if (!guns || !victim.mainPlayerController.isPlayerUsingWeapons()) return refuse("target is not using weapons");
        Log.WriteIf(showDebugPrint, "target is using weapons, checking weapon it self");
        if (!guns.weaponsCanBeStolenFromCharacter) return false;
        // an AI that can't drop its gun would keep it, and there would be two
        if (victim.mainPlayerController.usedByAI && !guns.canDropCurrentWeapon) return false;

        var weaponName = guns.currentWeaponName;
        Log.WriteIf(showDebugPrint, $"{weaponName} is the weapon detected, checking if can be picked");
        var ownGuns = mainInventoryManager.weaponsManager;
        if (!takesFirearmsThatAreOwned && !(ownGuns && ownGuns.checkIfWeaponCanBePicked(weaponName)))
            return refuse("can't use weapon from target");
        if (!takeFrom(victim, weaponName)) return false;

        if (victim.mainPlayerController.usedByAI) guns.dropCurrentWeaponExternallyWithoutResultAndDestroyIt();
        guns.checkEventOnWeaponStolen();
        return true;
    }

    /// <summary>Only what the thief has room for. A character without a bag of its own has just what it holds.</summary>
    bool takeFrom(playerComponentsManager victim, string weaponName)
    {
        var owner = victim.mainInventoryManager;
        if (victim.mainPlayerController.usedByAI || !owner) return mainInventoryManager.tryToPickUpObjectByName(weaponName, 1) > 0;
        owner.readAllWear();
        return owner.slotInUse(weaponName) is { } slot && thingTransfer.move(slot, 1, owner, mainInventoryManager) > 0;
    }
}
