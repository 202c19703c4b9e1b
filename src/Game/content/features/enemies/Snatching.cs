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
        var search = brain.weaponSearch;
        search.stealWeaponFromCurrentTarget = search.useMaxDistanceToStealWeapon = search.useEventOnSteal = true;
        search.probabilityToStealWeapon = 100;
        search.maxDistanceToGetStealWeapon = 2.5f;
        Sparks.On(search.eventOnStealWeapon, thief, Color.White, Impacts.Parry);
        search.eventOnStealWeapon.Bind(brain, static brain => Gloat(brain));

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
        brain.GetComponentInParent<playerComponentsManager>().SceneObject.GetOrAddComponent<Snatched>();
        brain.pauseAttackDuringXTime(1.5f);
        Messages.Show(VictimOf(brain), Alarm);
    }
}

/// <summary>On a thief: the weapon in his hand is the hero's, who has it back when the thief vanishes with it.</summary>
sealed class Snatched : Component
{
    protected override void OnEnable() => KeepOn(Wait.Seconds(float.PositiveInfinity), here =>
    {
        if (!here && Scenes.InPlay) GiveBack();
    });

    void GiveBack()
    {
        var held = SceneObject.FindComponents<grabPhysicalObjectMeleeAttackSystem>(includeInactive: true)
            .FirstOrDefault(weapon => weapon.getCurrentCharacter() == SceneObject);
        if (!held) return;
        thingTransfer.give(ZLM_Utils.findMainPlayerOnScene(), held.Name, 1);
        SceneObject.Destroy(held.SceneObject);
    }
}
