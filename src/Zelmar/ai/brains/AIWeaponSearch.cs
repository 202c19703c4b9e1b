namespace Zelmar;

/// <summary>What a brain knows of its own kind of weapon, for <see cref="AIWeaponSearch"/>.</summary>
interface IWeaponSeeker
{
    AICombatBrain brain { get; }
    /// <summary>For the log: "fire" or "melee".</summary>
    string weaponKind { get; }

    bool hasWeapons();
    bool canUse(string weaponName);
    /// <summary>Weapons that lie about and pass the test, in scene order.</summary>
    List<(string name, SceneObject thing)> findWeapons(Func<Component, bool> isNear);
    /// <summary>False when it is nothing that can be taken.</summary>
    bool take(SceneObject weapon);
    void repair(string weaponName);

    /// <summary>None when the character holds nothing of this kind, or nothing that can be stolen.</summary>
    string stealableWeaponOf(playerComponentsManager victim);
    /// <summary>Makes an AI victim let go of it, and equips it.</summary>
    /// <param name="owned">What the victim's bag knew of it, if he has one.</param>
    void steal(playerComponentsManager victim, string weaponName, inventoryInfo owned);
}

/// <summary>What a character without a weapon does about it: fetch one that lies about, or take its target's.</summary>
public class AIWeaponSearch
{
    /// <summary>Without one, it takes whatever lies about.</summary>
    public Func<Component, bool> mayTakeWeapon;
    /// <summary>A weapon that the character has dropped itself: it may take that up in any case.</summary>
    internal Component droppedWeapon;

    public bool characterHasWeapons;
    public bool searchingWeapon;
    /// <summary>The level is searched once for each weapon lost.</summary>
    public bool checkIfSearchWeapon;
    public SceneObject currentWeaponToGet;

    const float reach = 1;
    const float timeToTakeUp = 0.75f;

    string currentWeaponNameToPick = "";
    float lastTimeWeaponPicked = float.NegativeInfinity;

    internal void check(IWeaponSeeker seeker)
    {
        var brain = seeker.brain;
        if (!brain.systemActive || searchingWeapon || checkIfSearchWeapon) return;
        if (Time.Now < lastTimeWeaponPicked + timeToTakeUp)
        {
            Log.WriteIf(brain.showDebugPrint, "NO; WAITING TO WEAPON PICKED\n\n");
            return;
        }

        characterHasWeapons = seeker.hasWeapons();
        if (!characterHasWeapons) getWeapon(seeker);
        brain.mainFindObjectivesSystem.lookingAtTargetPosition = false;
    }

    void getWeapon(IWeaponSeeker seeker)
    {
        var brain = seeker.brain;
        if (!brain.stealWeaponOnlyIfNotPickupsLocated && checkIfStealWeaponFromCurrentTarget(seeker)) return;
        tellThatThereIsNone(afterSearch: false);

        if (brain.searchWeaponsPickupsOnLevelIfNoWeaponsAvailable)
        {
            if (searchLevel(seeker) || stealsAsLastResort()) return;
            if (brain.useEventOnNoWeaponToPickFromScene) brain.eventOnNoWeaponToPickFromScene.Invoke();
        }

        if (stealsAsLastResort()) return;
        Log.WriteIf(brain.showDebugPrint, "no weapons located or out of range, activating no weapons detected mode");
        tellThatThereIsNone(afterSearch: true);

        bool stealsAsLastResort() => brain.stealWeaponOnlyIfNotPickupsLocated && checkIfStealWeaponFromCurrentTarget(seeker);

        void tellThatThereIsNone(bool afterSearch)
        {
            if (brain.useEventsOnNoWeaponsAvailable && brain.useEventsOnNoWeaponsAvailableAfterCheckWeaponsOnScene == afterSearch)
                brain.eventOnNoWeaponsAvailable.Invoke();
        }
    }

    // ---- fetching

    bool searchLevel(IWeaponSeeker seeker)
    {
        var brain = seeker.brain;
        checkIfSearchWeapon = true;
        Log.WriteIf(brain.showDebugPrint, "checking if weapons found on scene");
        var found = seeker.findWeapons(weapon => (weapon == droppedWeapon || mayTakeWeapon?.Invoke(weapon) != false) &&
            (!brain.useMaxDistanceToGetPickupWeapon || distance(brain, weapon.Transform) <= brain.maxDistanceToGetPickupWeapon));
        Log.WriteIf(brain.showDebugPrint, found.Count > 0 ? "weapons found on scene" : "no pickups or physical objects found");

        foreach (var (name, thing) in found)
        {
            Log.WriteIf(brain.showDebugPrint, $"checking if weapon with name {name} can be used");
            if (!seeker.canUse(name)) Log.WriteIf(brain.showDebugPrint, $"weapon {name} can't be used");
            else if (!brain.mainAINavmeshManager.updateCurrentNavMeshPath(thing.Transform.Position))
                Log.WriteIf(brain.showDebugPrint, $"weapon to use located {name}, but can't be reached");
            else
            {
                goFor(brain, name, thing);
                return true;
            }
        }
        return false;
    }

    void goFor(AIBrain brain, string name, SceneObject weapon)
    {
        Log.WriteIf(brain.showDebugPrint, $"weapon to use located {name}, setting searching weapon state on AI");
        currentWeaponNameToPick = name;
        currentWeaponToGet = weapon;
        searchingWeapon = brain.mainFindObjectivesSystem.searchingWeapon = true;

        var movement = brain.mainAINavmeshManager;
        movement.setTarget(weapon.Transform);
        movement.setTargetType(isFriendly: false, isObject: true);
        movement.lookAtTaget(false);
    }

    /// <summary>Takes the weapon up on arrival. One that somebody else has taken ends the search too.</summary>
    internal void update(IWeaponSeeker seeker)
    {
        if (!searchingWeapon) return;
        var brain = seeker.brain;
        if (currentWeaponToGet && (distance(brain, currentWeaponToGet.Transform) >= reach || !seeker.take(currentWeaponToGet))) return;

        var senses = brain.mainFindObjectivesSystem;
        characterHasWeapons = seeker.hasWeapons();
        searchingWeapon = senses.searchingWeapon = checkIfSearchWeapon = false;
        currentWeaponToGet = null;

        var target = senses.targetToAttack;
        senses.resetAITargets();
        // the character has its back to its enemy now, and must not have forgotten it
        senses.enemyAlert(target);

        seeker.repair(currentWeaponNameToPick);
        lastTimeWeaponPicked = Time.Now;
        Log.WriteIf(brain.showDebugPrint, "Weapon picked, resuming state on AI");
    }

    /// <summary>A pickup is used like a device.</summary>
    internal static void takePickup(AIBrain brain, SceneObject pickup)
    {
        Log.WriteIf(brain.showDebugPrint, $"picking weapon {pickup.Name}");
        brain.mainFindObjectivesSystem.takeObject(handleOf(pickup));
    }

    /// <summary>The part of a thing that is used: its button, or whatever else carries its prompt.</summary>
    internal static SceneObject handleOf(SceneObject thing)
    {
        Component handle = thing.GetComponentInChildren<simpleActionButton>();
        if (!handle) handle = thing.GetComponentInChildren<deviceStringAction>();
        return handle ? handle.SceneObject : thing;
    }

    static float distance(AIBrain brain, Transform other) =>
        Vector3.Distance(brain.mainAINavmeshManager.AITransform.Position, other.Position);

    // ---- stealing

    bool checkIfStealWeaponFromCurrentTarget(IWeaponSeeker seeker)
    {
        var brain = seeker.brain;
        if (!brain.stealWeaponFromCurrentTarget) return false;
        Log.WriteIf(brain.showDebugPrint, "Checking probability to steal weapon");
        if (brain.probabilityToStealWeapon <= Chance.Range(0, 100)) return false;

        Log.WriteIf(brain.showDebugPrint, "AI can check if steal object, checking target state");
        var target = brain.mainFindObjectivesSystem.targetToAttack;
        if (!target) return false;
        if (brain.useMaxDistanceToStealWeapon && distance(brain, target.Transform) > brain.maxDistanceToGetStealWeapon) return false;
        var victim = target.GetComponent<playerComponentsManager>();
        if (!victim || !victim.mainPlayerController) return false;

        if (seeker.stealableWeaponOf(victim) is not { } name) return refuse($"target is not using {seeker.weaponKind} weapons");
        Log.WriteIf(brain.showDebugPrint, $"target is using {seeker.weaponKind} weapons, checking weapon it self");
        Log.WriteIf(brain.showDebugPrint, $"{name} is the weapon detected, checking if can be picked");
        if (!seeker.canUse(name)) return refuse("AI can't use weapon from target");

        // the weapon in the victim's hand, not a spare that lies in his bag
        inventoryInfo owned = null;
        if (!victim.mainPlayerController.usedByAI && victim.mainInventoryManager is var bag && bag && bag.slotInUse(name) is { } held)
        {
            bag.updateDurabilityAmountStateOnAllInventoryObjects();
            owned = new(held);
            bag.release(held, 1);
        }
        seeker.steal(victim, name, owned);
        Log.WriteIf(brain.showDebugPrint, "weapon stolen from target");
        if (brain.useEventOnSteal) brain.eventOnStealWeapon.Invoke();
        return true;

        bool refuse(string reason)
        {
            Log.WriteIf(brain.showDebugPrint, reason);
            return false;
        }
    }
}
