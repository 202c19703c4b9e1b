/*
 * Equips a computer-controlled character to fight, with one brain for each combat system that its
 * hub holds. AddTo builds the brains first, then picks the attack type from those that came into
 * being, and last sets distances and helpers for fighting from afar or up close. Each brain is
 * joined to the senses through a behaviour component: that holds the brain, and the senses hold
 * the behaviour. Add, AddFighter and AddStriker are layers of shared settings, and the temper
 * supplies what differs from one enemy to the next.
 */
using static Zelmar.findObjectivesSystem;

namespace Game.Content;

/// <summary>A brain for each way of fighting that a character's other features have given it.</summary>
static class Brains
{
    const string Shield = "Shield";
    /// <summary>
    /// The reach is 0.5 more than the distance he keeps, so a fighter who has closed in stands well
    /// within striking range and a small step of his target doesn't take him out of it.
    /// </summary>
    const float FistsReach = 1.7f, FistsDistance = 1.2f;

    public static void AddTo(Character character, Temper temper)
    {
        var hub = character.Hub;
        var senses = hub.mainFindObjectivesSystem;
        // The dodge comes before the brains, because AddFighter asks for the dashSystem while it
        // makes each of them. A dash added later would not be picked up.
        if (temper.Dodges) AddDodge(character);
        if (hub.mainCloseCombatSystem) AddFists(character, temper);
        if (hub.mainGrabbedObjectMeleeAttackSystem) AddMelee(character, temper);
        if (hub.mainPlayerWeaponsManager) AddFirearms(character, temper);
        if (hub.mainOtherPowers) AddPowers(character, temper);
        if (hub.mainPlayerAbilitiesSystem) AddShield(character);

        senses.minDistanceToCloseCombat = FistsReach;
        senses.minDistanceToEnemyUsingCloseCombat = FistsDistance;
        // The style is a wish that counts only if its brain exists, so this must follow the calls
        // above, which fill these fields. A temper that asks for powers on a character with guns
        // but no powers gets weapons, and with neither it gets closeCombat. Any other style also
        // becomes weapons as soon as there is a firearms brain.
        senses.attackType =
            temper.Style == AIAttackType.melee && senses.mainMeleAIBehavior ? AIAttackType.melee :
            temper.Style == AIAttackType.powers && senses.mainPowerAIBehavior ? AIAttackType.powers :
            senses.mainWeaponAIBehavior ? AIAttackType.weapons : AIAttackType.closeCombat;
        if (senses.attackType is AIAttackType.weapons or AIAttackType.powers)
        {
            FightFromAfar(senses, temper);
            AddCrossfire(character, temper);
        }
        else
        {
            FightUpClose(senses);
            Circling.AddTo(character);
            if (!temper.Conjures) StoneThrowing.AddTo(character);
        }
        Headway.AddTo(character);
    }

    static void AddCrossfire(Character character, Temper temper)
    {
        // Added after the brains, since it looks them up here. Either of the two may be missing,
        // and Crossfire checks each before it uses it.
        var fire = character.Add<Crossfire>();
        fire.Senses = character.Hub.mainFindObjectivesSystem;
        // The pause of one who shoots alone. Crossfire lengthens it by 0.6 of itself for each
        // other shooter it counts: once he has fired, two others at the same target make a rest of
        // 1 into 2.2.
        fire.Rest = temper.Rest.X;
        (fire.GunBrain, fire.PowersBrain) = (fire.GetComponent<AIFireWeaponsSystemBrain>(), fire.GetComponent<AIPowersSystemBrain>());
        fire.Guns = character.Root.GetComponentsInChildren<playerWeaponSystem>(includeInactive: true);
    }

    static void FightUpClose(findObjectivesSystem senses)
    {
        senses.addAndRemoveEnemyAroundToDetectedPlayers = true;
        senses.minDistanceToMelee = 2;
        senses.minDistanceToEnemyUsingMelee = 1.5f;
    }

    /// <summary>Shooters take no turns: their slow fire is what spares the hero.</summary>
    static void FightFromAfar(findObjectivesSystem senses, Temper temper)
    {
        // The distances are nested so that he is ready before he arrives. With a Distance.Y of 10
        // he draws and looks at his target within 25, aims and shoots within 17, and walks up to
        // 10.
        var reach = temper.Distance.Y + 7;
        senses.minDistanceToEnemyUsingWeapons = senses.minDistanceToEnemyUsingPowers = temper.Distance.Y;
        senses.minDistanceToAim = senses.minDistanceToShoot = reach;
        senses.minDistanceToDraw = senses.minDistanceToLookAtTarget = senses.maxRaycastDistanceToAttackOnPlace = reach + 8;
        senses.minAngleToTargetToAttack = 20;
        // the way that somebody backs away from his target doesn't count as a detour
        senses.minDistanceToAttackOnPlace += temper.Distance.X;
        // Both limits are added to what the component already holds, so running this twice for one
        // character would widen them twice.
        senses.maxDistanceToAttackOnPlace += temper.Distance.X;

        senses.AINavMeshManager.minDistanceToMoveBack = temper.Distance.X;
        var line = senses.SceneObject.AddComponent<LineOfFire>();
        line.Senses = senses;
        line.Shyness = temper.Distance.X;
        // This reads the attack type, which AddTo must have settled before it calls here.
        line.NeedsRoom = senses.attackType == AIAttackType.powers;
        // the body turns after the eyes, which it carries along: if it turned slowly, it would swing to and fro for a second after each
        // dodge
        if (temper.Dodges) senses.lookAtTargetSpeed = 30;
    }

    /// <summary>
    /// The part that all brains share. The senses must already be on the hub with their
    /// AINavMeshManager set, as both are copied from there.
    /// </summary>
    static T Add<T>(Character character) where T : AIBrain, new()
    {
        var brain = character.Add<T>();
        brain.mainFindObjectivesSystem = character.Hub.mainFindObjectivesSystem;
        brain.mainAINavmeshManager = brain.mainFindObjectivesSystem.AINavMeshManager;
        return brain;
    }

    /// <summary>
    /// Adds what every fighting brain needs beyond its own weapon: strolling between attacks and
    /// rolling out of the way. The paired numbers are the shortest and longest time or distance to
    /// draw from.
    /// </summary>
    static T AddFighter<T>(Character character, Temper temper) where T : AICombatBrain, new()
    {
        var brain = Add<T>(character);
        brain.randomWalkWaitTime = new(0.5f, 1.5f);
        brain.randomWalkDuration = new(0.6f, 1);
        brain.randomWalkRadius = new(2.5f, 3.5f);
        brain.rollEnabled = temper.Dodges;
        brain.mainDashSystem = character.Get<dashSystem>();
        brain.randomRollWaitTime = new(2.5f, 4.5f);
        brain.minWaitTimeAfterRollActive = 0.6f;
        // Five ways to roll, none with a positive second number. The slanted ones are about 0.99
        // long, so they carry him as far as the straight ones of length 1.
        brain.rollMovementDirectionList = [new(1, 0), new(-1, 0), new(0.7f, -0.7f), new(-0.7f, -0.7f), new(0, -1)];
        return brain;
    }

    /// <summary>
    /// Adds the rhythm of blows and blocking that fists and melee weapons have in common.
    /// </summary>
    static T AddStriker<T>(Character character, Temper temper) where T : AIHandToHandBrain, new()
    {
        var brain = AddFighter<T>(character, temper);
        brain.useRandomTimeBetweenAttacks = brain.useWaitTimeBetweenFullCombos = brain.useRandomAttack = true;
        brain.makeFullCombos = temper.Combos;
        // Rest bounds the pause after a single blow and after a full combo alike. Combos therefore
        // change how many blows fall between two pauses, not how long a pause lasts.
        brain.minRandomTimeBetweenAttacks = brain.minRandomTimeBetweenFullCombos = temper.Rest.X;
        brain.maxRandomTimeBetweenAttacks = brain.maxRandomTimeBetweenFullCombos = temper.Rest.Y;
        brain.blockEnabled = temper.Blocks;
        brain.randomBlockWaitTime = new(1.5f, 3);
        brain.randomBlockDuration = new(1, 1.8f);
        return brain;
    }

    static void AddFists(Character character, Temper temper)
    {
        var brain = AddStriker<AICloseCombatSystemBrain>(character, temper);
        brain.mainCloseCombatSystem = character.Hub.mainCloseCombatSystem;
        brain.maxTimeToResetAttacksState = 3;
        var shapes = character.Hub.mainCustomCharacterControllerManager;
        // Only a character that can take on other bodies has this manager. The brain's blocking
        // must be set by now, because ThinkInEveryShape notes it down.
        if (shapes) ThinkInEveryShape(shapes, brain);
        var plug = character.Add<closeCombatAIBehavior>();
        plug.mainAICloseCombatSystemBrain = brain;
        brain.mainFindObjectivesSystem.mainCloseCombatAIBehavior = plug;
    }

    /// <summary>
    /// Lets the brain fight in another body as well. When it leaves that body, it gets back what that has changed, such as its wish to
    /// block.
    /// </summary>
    static void ThinkInEveryShape(customCharacterControllerManager shapes, AICloseCombatSystemBrain brain)
    {
        shapes.mainAICloseCombatSystemBrain = brain;
        shapes.useEventsOnStateChange = true;
        // The wish to block is read once, here, and handed to the handler as a value. Whatever
        // another body does to blockEnabled later can't alter what is given back.
        shapes.eventOnCustomCharacterExit.Bind(brain, brain.blockEnabled, static (brain, blocks) =>
        {
            var senses = brain.mainFindObjectivesSystem;
            brain.setBlockEnabledState(blocks);
            // The same two distances that AddTo sets at the start, so he leaves the other body
            // with his own reach.
            senses.setNewMinDistanceToCloseCombat(FistsReach);
            senses.setNewMinDistanceToEnemyUsingCloseCombat(FistsDistance);
            senses.setCloseCombatAttackMode();
        });
    }

    static void AddMelee(Character character, Temper temper)
    {
        var brain = AddStriker<AIMeleeCombatSystemBrain>(character, temper);
        var senses = brain.mainFindObjectivesSystem;
        // Conjuring reaches the weapons through this field of the brain, so it has to be filled
        // before Conjuring.AddTo is called below.
        brain.mainGrabbedObjectMeleeAttackSystem = character.Hub.mainGrabbedObjectMeleeAttackSystem;
        brain.attackEnabled = true;
        // Conjuring.AddTo replaces this list with Regular alone, so it must stay after this line
        // or a conjurer would get his heavy blows back.
        brain.meleeAttackTypes = [MeleeFeature.Regular, MeleeFeature.Heavy];
        brain.checkCurrentTargetState = brain.activateBlockIfTargetAttack = temper.Blocks;
        brain.randomBlockDurationIfTargetAttack = new(0.8f, 1.2f);
        brain.randomWaitTimeToActivateBlockIfTargetAttack = new(2, 4);

        GoOnWithFists(brain);
        // One who steals doesn't look for weapons lying about and gets Snatching instead. Both
        // kinds fall back on their fists.
        if (!temper.Steals) FetchWhatLiesNear(brain, brain.weaponSearch);
        if (temper.Steals) Snatching.AddTo(character, brain);
        if (temper.Conjures) Conjuring.AddTo(character, brain, temper);

        var plug = character.Add<meleeAIBehavior>();
        plug.mainAIMeleeCombatSystemBrain = brain;
        // AddTo chooses melee only if this field is set.
        senses.mainMeleAIBehavior = plug;
    }

    /// <summary>Has the AI pick up a weapon nearby when it is disarmed. What the hero has left there stays his.</summary>
    static void FetchWhatLiesNear(AICombatBrain brain, AIWeaponSearch search)
    {
        // The filter is asked about a weapon during the search, so something the hero leaves
        // behind after this setup is covered as well.
        search.mayTakeWeapon = static weapon => !LeftThings.IsHis(weapon);
        brain.searchWeaponsPickupsOnLevelIfNoWeaponsAvailable = brain.useMaxDistanceToGetPickupWeapon = true;
        brain.maxDistanceToGetPickupWeapon = 12;
    }

    /// <summary>Has the AI fight with its fists when it is disarmed and has found no other weapon.</summary>
    static void GoOnWithFists(AICombatBrain brain)
    {
        brain.useEventsOnNoWeaponsAvailable = brain.useEventsOnNoWeaponsAvailableAfterCheckWeaponsOnScene = true;
        // The handler changes only the attack mode of the senses. The brain stays in place, so its
        // search for a weapon can go on serving him.
        brain.eventOnNoWeaponsAvailable.Bind(brain.mainFindObjectivesSystem, static senses => senses.setCloseCombatAttackMode());
    }

    static void AddFirearms(Character character, Temper temper)
    {
        var brain = AddFighter<AIFireWeaponsSystemBrain>(character, temper);
        brain.mainPlayerWeaponsManager = character.Hub.mainPlayerWeaponsManager;
        brain.attackEnabled = brain.keepWeaponsIfNotTargetsToAttack = true;
        // Only a starting value: where AddTo also adds a Crossfire, that overwrites it while he
        // has a target within range.
        brain.fireWeaponAttackRate = temper.Rest.X;
        GoOnWithFists(brain);
        FetchWhatLiesNear(brain, brain.weaponSearch);
        // a companion keeps his gun in his hand, because only then can the hero borrow it
        brain.mainAINavmeshManager.eventOnPartnerFound.Bind(brain, static brain =>
        {
            brain.keepWeaponsIfNotTargetsToAttack = false;
            brain.setDrawOrHolsterWeaponState(true);
        });
        // Inactive guns are included, so one that is put away at this moment gets the temper's
        // damage too. The loop runs once, over the guns that he has now.
        foreach (var gun in character.Root.GetComponentsInChildren<playerWeaponSystem>(includeInactive: true))
            gun.weaponSettings.projectileDamage = gun.weaponSettings.explosionDamage = temper.ShotDamage;

        var plug = character.Add<weaponsAIBehavior>();
        plug.mainAIFireWeaponsSystemBrain = brain;
        brain.mainFindObjectivesSystem.mainWeaponAIBehavior = plug;
    }

    static void AddPowers(Character character, Temper temper)
    {
        var brain = AddFighter<AIPowersSystemBrain>(character, temper);
        brain.mainOtherPowers = character.Hub.mainOtherPowers;
        brain.attackRate = temper.Rest.X;
        WindUp.AddTo(character, brain, EnemyLooks.Bolt);
        var plug = character.Add<powersAIBehavior>();
        plug.mainAIPowersSystemBrain = brain;
        brain.mainFindObjectivesSystem.mainPowerAIBehavior = plug;
    }

    static void AddShield(Character character)
    {
        // Made with Add and not AddFighter: this brain works beside the one that attacks, which
        // already does the strolling and rolling.
        var brain = Add<AIAbilitiesSystemBrain>(character);
        brain.mainPlayerAbilitiesSystem = character.Hub.mainPlayerAbilitiesSystem;
        brain.mainPlayerController = character.Controller;
        brain.systemActive = brain.attackEnabled = brain.mainFindObjectivesSystem.useAbilitiesBehavior = true;
        brain.currentMinDistanceToAttack = 20;
        brain.randomAttackRangeRate = new(4, 7);
        // The input is held for 2 seconds and the ability lasts 2.2, which leaves 0.2 for the
        // second press to take effect before the end event. That event is bound below and needs
        // useEventsOnAbility.
        brain.AIAbilityInfoList.Add(new()
        {
            Name = Shield, abilityInputToggleType = true, timeToHoldAndReleaseAbilityInput = 2, abilityDuration = 2.2f,
            useEventsOnAbility = true,
        });
        // if the shield has caught a shot, the second press only throws that back, so the shield is taken down here
        brain.AIAbilityInfoList[0].eventOnAbilityEnd.Bind(character.Get<playerShieldSystem>(), static shield => shield.deactivateAbility());

        var plug = character.Add<abilitiesAIBehavior>();
        plug.mainAIAbilitiesSystemBrain = brain;
        brain.mainFindObjectivesSystem.abilitiesAIBehavior = plug;
    }

    /// <summary>The hero's dash, without its tug at the camera.</summary>
    static void AddDodge(Character character)
    {
        HeroDash.AddTo(character.Hub);
        // The Burst must exist by now, so this has to follow HeroDash.AddTo.
        character.Get<Burst>().View = null;
    }
}
