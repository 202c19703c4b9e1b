namespace Game.Content;

/// <summary>
/// A thief's way to a weapon. His melee brain would take it at a touch, so it gets its say only when one of his punches has got
/// through: who blocks or dodges keeps his own. He drops it when he falls.
/// </summary>
static class Snatching
{
    const string Alarm = "The thief has your weapon. Knock him down!";

    public static void AddTo(Character thief, AIMeleeCombatSystemBrain brain)
    {
        brain.stealWeaponFromCurrentTarget = brain.useMaxDistanceToStealWeapon = brain.useEventOnSteal = true;
        brain.probabilityToStealWeapon = 100;
        brain.maxDistanceToGetStealWeapon = 2.5f;
        Sparks.On(brain.eventOnStealWeapon, thief, Color.White, Impacts.Parry);
        brain.eventOnStealWeapon.Bind(brain, static brain => Gloat(brain));

        foreach (var blow in thief.Hub.mainCloseCombatSystem.combatTypeInfoList.SelectMany(static combo => combo.combatAttackInfoList))
            blow.eventOnDamage.Bind(brain, static brain => Snatch(brain));
    }

    static playerComponentsManager VictimOf(AIBrain brain) =>
        brain.mainFindObjectivesSystem.targetToAttack is var target && target ? target.GetComponent<playerComponentsManager>() : null;

    static void Snatch(AIMeleeCombatSystemBrain brain)
    {
        var victim = VictimOf(brain);
        var held = victim ? victim.mainGrabbedObjectMeleeAttackSystem : null;
        if (brain.systemActive || !held || !held.carryingObject || held.blockActive || held.objectThrown) return;
        brain.mainFindObjectivesSystem.setMeleeAttackMode();
        brain.checkNoMeleeWeaponsAvailableState();
    }

    static void Gloat(AIMeleeCombatSystemBrain brain)
    {
        brain.pauseAttackDuringXTime(1.5f);
        var (hero, victim) = (ZLM_Utils.findMainPlayerOnScene().GetComponent<playerComponentsManager>(), VictimOf(brain));
        // thieves steal from each other, too
        if (victim != hero && !victim.GetComponent<Snatched>()) return;
        brain.GetComponentInParent<playerComponentsManager>().SceneObject.GetOrAddComponent<Snatched>();
        Messages.Show(hero, Alarm);
    }
}

/// <summary>On a thief: the weapon that he carries is the hero's, who has it back when the thief vanishes with it.</summary>
sealed class Snatched : Component
{
    /// <summary>In his hand, or put away while he lies limp. None once he has let it fall.</summary>
    public grabPhysicalObjectMeleeAttackSystem Weapon =>
        GetComponent<meleeWeaponsGrabbedManager>().meleeWeaponGrabbedInfoList is [{ weaponStored: var stored }, ..] && stored
            ? stored.GetComponent<grabPhysicalObjectMeleeAttackSystem>() : null;

    protected override void OnEnable() => KeepOn(Wait.Seconds(float.PositiveInfinity), here =>
    {
        if (!here && Scenes.InPlay) GiveBack();
    });

    /// <summary>It falls as a thing for the bag, so that its owner can take it with another weapon in his hand.</summary>
    public static void LetFall(grabPhysicalObjectMeleeAttackSystem weapon)
    {
        Pickups.Leave(Pickups.RecordOf(weapon), weapon.Transform.Position, weapon.Transform.Rotation);
        SceneObject.Destroy(weapon.SceneObject);
    }

    void GiveBack()
    {
        var weapon = Weapon;
        if (!weapon) return;
        thingTransfer.give(ZLM_Utils.findMainPlayerOnScene().GetComponent<playerComponentsManager>(), Pickups.RecordOf(weapon), 1);
        SceneObject.Destroy(weapon.SceneObject);
    }
}
