namespace Game.Content;

/// <summary>
/// Changes how the hero is shown for as long as he walks about on it. Whatever needs his real body (a fall, a weapon, an
/// action, another shape) ends that at once.
/// </summary>
abstract class PuppetMat : Component
{
    playerComponentsManager puppet;

    protected abstract void Show(playerComponentsManager hero, bool asPuppet);

    protected override void OnTriggerStay(Collider other)
    {
        if (puppet || other.SceneObject.Tag != Tags.Player || other.GetComponent<playerComponentsManager>() is not { } hero) return;
        if (OnlyWalks(hero)) Show(puppet = hero, asPuppet: true);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (puppet && other.SceneObject == puppet.SceneObject) LetGo();
    }

    protected override void OnFrame()
    {
        if (puppet && !OnlyWalks(puppet)) LetGo();
    }

    void LetGo()
    {
        Show(puppet, asPuppet: false);
        puppet = null;
    }

    static bool OnlyWalks(playerComponentsManager hero)
    {
        var body = hero.mainPlayerController;
        var handsBusy = hero.mainIKSystem.usingHands || hero.mainCloseCombatSystem.combatPlaying ||
            hero.mainGrabbedObjectMeleeAttackSystem.carryingObject;
        var bodyBusy = body.isDead || body.ragdollCurrentlyActive || body.actionActive || body.crouching ||
            body.externalControlBehaviorForAirTypeActive;
        return !handsBusy && !bodyBusy && !body.firstPersonActive && hero.GetComponent<Shapeshifter>().Current == Transformations.Hero;
    }
}

/// <summary>The hero moves in jerks, like a figure that is filmed picture by picture.</summary>
sealed class ClayMat : PuppetMat
{
    const int PicturesPerSecond = 7;

    protected override void Show(playerComponentsManager hero, bool asPuppet)
    {
        var clay = hero.SceneObject.GetOrAddComponent<pauseAnimationSystem>();
        if (asPuppet)
        {
            clay.animator = hero.mainPlayerController.animator;
            clay.setNumberOfFrames(PicturesPerSecond);
            clay.storeCharacterBones();
            clay.transformList.AddRange(new[] { HumanBone.LeftUpperArm, HumanBone.RightUpperArm, HumanBone.LeftUpperLeg,
                HumanBone.RightUpperLeg }.Select(clay.animator.GetBone));
        }
        clay.setPauseAnimationActiveState(asPuppet);
    }
}

/// <summary>The hero is a figure cut from paper.</summary>
sealed class PaperMat : PuppetMat
{
    protected override void Show(playerComponentsManager hero, bool asPuppet)
    {
        var paper = hero.GetComponent<spriteAnimatorSystem>();
        (paper ? paper : PaperHero.AddTo(hero)).setSpriteAnimatorActiveState(asPuppet);
    }
}
