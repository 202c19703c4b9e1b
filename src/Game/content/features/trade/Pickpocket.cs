using static Game.Content.Glyphs;

namespace Game.Content;

/// <summary>Takes the weapon of whoever the hero is locked on, or else of the nearest enemy.</summary>
public sealed class Pickpocket : Component
{
    public const string Disarm = "Disarm";
    const float Reach = 3.5f, Rest = 4;

    static readonly Texture icon = Draw(Line(-0.8f, -0.8f, 0.15f, 0.15f), Line(-0.55f, -0.2f, -0.2f, -0.55f),
        Line(0.2f, 0.8f, 0.8f, 0.8f, 0.8f, 0.2f), Line(0.35f, 0.35f, 0.8f, 0.8f));

    public stealObjectFromCharacterSystem Thief;
    public Opponents Opponents;

    public static void AddTo(Character hero)
    {
        var hands = hero.Add<Pickpocket>();
        var thief = hands.Thief = hero.Add<stealObjectFromCharacterSystem>();
        thief.probabilityToStealWeapon = 100;
        thief.takesFirearmsThatAreOwned = true;
        thief.useMaxDistanceToStealWeapon = true;
        thief.maxDistanceToGetStealWeapon = Reach;
        thief.minWaitTimeToActivateSteal = Rest;
        // not the one that gives enemies their turns
        thief.mainAIAroundManager = hero.AddBelow<AIAroundManager>("Victims");
        thief.mainAIAroundManager.onlyStoreAIAndIgnoreToSetStates = true;
        hero.Ability(Disarm, icon, "Takes the weapon out of an enemy's hands. You have to be close to him.")
            .OnPress(hands, static hands => hands.Grab());
    }

    public static void Wire(Character hero)
    {
        hero.Get<Pickpocket>().Opponents = hero.Get<Opponents>();
        var thief = hero.Get<stealObjectFromCharacterSystem>();
        thief.mainPlayerController = hero.Controller;
        thief.mainInventoryManager = hero.Hub.mainInventoryManager;
        thief.mainPlayerCamera = hero.View;
        thief.mainCamera = hero.View.mainCamera;
        thief.useEventOnSteal = true;
        thief.eventOnStealWeapon.Bind(hero.Hub, static hub => Messages.Show(hub, "Disarmed"));
    }

    public void Grab()
    {
        Opponents.LookAround();
        var (victims, seen) = (Thief.mainAIAroundManager, Opponents.Match.charactersAround);
        foreach (var other in victims.charactersAround.Except(seen).ToArray()) victims.removeCharacterAround(other);
        foreach (var other in seen) victims.addCharacterAround(other);

        // a view can be locked on somebody behind a wall, and a fixed view on nobody but the place that is aimed at
        var body = Thief.mainPlayerController;
        var target = body.isPlayerLookingAtTarget() ? body.getCurrentTargetToLook() : null;
        var locked = target ? target.GetComponentInParent<playerComponentsManager>() : null;
        if (!locked || seen.Contains(locked.Transform)) Thief.activateStealFromCharacter();
    }
}
