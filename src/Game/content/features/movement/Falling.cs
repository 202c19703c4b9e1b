namespace Game.Content;

/// <summary>
/// A second jump in the air is a somersault. Long falls end in a free fall, flat on the wind and faster with the sprint button;
/// crouching just before the ground rolls the landing off.
/// </summary>
public static class Falling
{
    public static void AddTo(playerComponentsManager hub)
    {
        AddFreeFall(hub);
        AddRoll(hub);

        var hero = hub.mainPlayerController;
        hero.useEventOnJump = true;
        hero.eventOnJump.Bind(hero, static hero =>
        {
            if (hero.getLastDoubleJumpTime() == Time.Now) hero.animator.CrossFade("Air Roll", 0.1f);
        });
    }

    static void AddFreeFall(playerComponentsManager hub)
    {
        var fall = hub.SceneObject.AddComponent<freeFallCharacterActivator>();
        fall.mainPlayerController = hub.mainPlayerController;
        fall.mainPlayerCamera = hub.mainPlayerCamera;
        fall.minTimeOnAirToActivateFreeFall = 1.6f;
        fall.useMinFallSpeedToActivateState = true;
        fall.minFallSpeedToActivateState = 22;
        fall.fallTurboMultiplier = 5;
        fall.useMaxFallSpeed = true;
        fall.maxFallSpeed = 65;
    }

    static void AddRoll(playerComponentsManager hub)
    {
        var roll = hub.SceneObject.AddComponent<rollOnLandingSystem>();
        roll.mainPlayerController = hub.mainPlayerController;
        roll.playerTransform = hub.mainPlayerController.Transform;
        roll.raycastLayermask = hub.mainPlayerController.layer;
        roll.rollOnLandingCheckDuration = 0.45f;
        roll.distanceFromGroundToActivateRollOnLanding = 0.5f;
        roll.eventsOnRollOnLandingThirdPerson.Bind(hub.mainPlayerController, static hero => hero.animator.CrossFade("Land Roll", 0.08f));
    }
}
