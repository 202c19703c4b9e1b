namespace Game.Content;

/// <summary>What the hero's skills do to him. Each sets a whole state, so that it can be set again after loading.</summary>
sealed class Strengths : Component
{
    const float HarderByStep = 0.25f, Bounces = 0.75f;

    public playerComponentsManager Hub;
    public Swinger Swinger;
    public NetThrower Nets;
    public timeBullet Clock;

    bool keepsCool;
    float quietBeforeHealing, healingSpeed, hurtsBy = 1;

    protected override void OnCreate()
    {
        var life = Hub.mainHealth;
        life.generalDamageMultiplerActive = true;
        quietBeforeHealing = life.regenerateTime;
        healingSpeed = life.regenerateSpeed;
    }

    // ---- web

    public void ReelFaster(bool learned) => Swinger.SetPace(learned ? 1.35f : 1);
    public void ThrowTwoNets(bool learned) => Nets.CatchesTwo = learned;
    public void Sling(bool learned) => Swinger.Sling = learned ? 4.5f : 0;

    // ---- fight

    public void HitAsHardAsLearned()
    {
        var harder = 1 + Hub.mainPlayerSkillsSystem.getSkillInfoByName(Skills.HeavyHands).stepsBought * HarderByStep;
        Hub.mainCloseCombatSystem.generalAttackDamageMultiplier = harder;
        var weapon = Hub.mainGrabbedObjectMeleeAttackSystem;
        weapon.setGeneralAttackDamageMultiplierValue(harder);
        weapon.setGeneralDamageOnSurfaceDetectedOnThrowValue(harder);
        weapon.setGeneralDamageMultiplierOnObjectReturnValue(harder);
    }

    /// <summary>Others change the same number while he has another shape.</summary>
    public void BearMore(bool learned)
    {
        var now = learned ? Bounces : 1;
        Hub.mainHealth.generalDamageMultiplier *= now / hurtsBy;
        hurtsBy = now;
    }

    public void HealFaster(bool learned)
    {
        Hub.mainHealth.regenerateTime = quietBeforeHealing * (learned ? 0.4f : 1);
        Hub.mainHealth.regenerateSpeed = healingSpeed * (learned ? 2 : 1);
    }

    public void KeepCool(bool learned) => keepsCool = learned;

    public void Dodged()
    {
        if (keepsCool) Clock.activateTimeBulletXSeconds(timeBulletDuration: 1.6f, timeScale: 0.35f);
    }

    // ---- city

    public void TalkBetter() => Hub.mainPlayerStatsSystem.increasePlayerStat(ErrandsFeature.Persuasion, 1);
    public void CarryMore() => Hub.mainInventoryManager.addInventoryExtraSpace(8);
    public void LandSoftly(bool learned) => Hub.mainPlayerController.applyFallDamageEnabled = !learned;
}
