namespace Game.Content;

/// <summary>How the hero flies: 18 m/s to where the camera looks, 45 with the sprint button, still in the air when let go.</summary>
public static class HeroFlight
{
    const float AirDrag = 1.5f;

    public static flySystem AddTo(playerComponentsManager hub)
    {
        var hero = hub.mainPlayerController;
        var flight = hub.mainFlySystem = TravelFeature.Mode<flySystem>(hub, "Fly");
        flight.mainPlayerController = hero;
        flight.playerTransform = hero.Transform;
        flight.mainRigidbody = hero.mainRigidbody;
        flight.playerCameraTransform = hero.playerCameraTransform;
        flight.mainPlayerCamera = hub.mainPlayerCamera;
        flight.mainCameraTransform = Heading.Of(hero);
        flight.mainDashSystem = hero.GetComponent<dashSystem>();
        if (hero.GetComponent<Burst>() is var burst && burst) burst.Flight = flight;
        hero.SceneObject.AddComponent<Touchdown>().Flight = flight;
        if (hub.mainRagdollActivator) flight.COM = hub.mainRagdollActivator.playerCOM;

        // forces divided by the drag are speeds
        flight.flyForce = 18 * AirDrag;
        flight.flyVerticalSpeedMultiplier = flight.flyHorizontalSpeedMultiplier = 1;
        flight.flyTurboSpeed = 2.5f;
        flight.maxFlyVelocity = 45 * AirDrag;
        flight.flyMoveUpSpeed = flight.flyMoveDownSpeed = 12 * AirDrag;
        flight.airFriction = 2;
        flight.flyRotationSpeedTowardCameraDirection = 4;

        flight.setNewDashID = true;
        flight.newDashID = HeroDash.InFlight;
        // stretched out, and off the ground
        flight.eventOnStateEnabled.Bind(hero, static hero =>
        {
            if (hero.crouching) hero.crouch();
        });
        flight.eventOnStateEnabled.Bind(hero.mainRigidbody, static body => body.AddForce(body.Transform.Up * 5, ForceMode.VelocityChange));
        TravelFeature.AddDragBetween(hero, flight.eventOnStateEnabled, flight.eventOnStateDisabled, AirDrag);
        return flight;
    }
}
