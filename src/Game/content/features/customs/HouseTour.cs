using Game.City;
using hold = Zelmar.characterHold.hold;

namespace Game.Content;

/// <summary>A button that shows the whole house in a flight.</summary>
sealed class HouseTour : Component
{
    public cameraWaypointSystem Flight;
    SceneObject visitor;
    float unhurt;

    public static void AddTo(Site site, Vector3 foot)
    {
        var tour = site.Root.SceneObject.AddComponent<HouseTour>();
        var flight = tour.Flight = new SceneObject("House Tour", site.Root).AddComponent<cameraWaypointSystem>();
        flight.movementSpeed = 6.5f;
        flight.rotationSpeed = 3;
        tour.Add(new(-12, 2.6f, -18), look: new(-6, 1.5f, -21.5f));
        tour.Add(new(-4.6f, 2.2f, -21.6f), look: new(10, 1.4f, -21.5f));
        tour.Add(new(14, 2.4f, -21.6f), look: new(18, 1.6f, -19));
        tour.Add(new(17.2f, 2, -20.6f), look: new(17, 1.6f, -10));
        tour.Add(new(17.2f, 2.2f, -16), look: new(4, 0, -4));
        tour.Add(new(16, 8, 3), look: new(4, 0, -8));
        tour.Add(new(13, 8, -40), look: new(10, 6.5f, -21), cut: true);
        tour.Add(new(-10, 9, -38), look: new(-8, 9, -21));
        tour.Add(new(-4, 15.5f, -14), look: new(0, 9, -90), cut: true);
        tour.Add(new(0, 15, -20), look: new(0, 9, -90));
        Figures.Button(site, foot, Theme.Accent, "Look round", "House Tour").Bind(tour, static (tour, user) => tour.Use(user));
        site.Spot("Before The House Tour", foot + Vector3.Back);
    }

    void Add(Vector3 place, Vector3 look, bool cut = false)
    {
        var point = new cameraWaypointSystem.cameraWaypointInfo
        {
            waypointTransform = Marks.Put("Tour Point", Flight.Transform, place),
            usePointToLook = true,
            pointToLook = Marks.Put("Tour Sight", Flight.Transform, look),
            smoothTransitionToNextPoint = !cut,
        };
        Flight.waypointList.Add(point);
    }

    void Use(SceneObject user)
    {
        if (visitor) Flight.checkMovementCoroutine(false);
        else Begin(user);
    }

    void Begin(SceneObject user)
    {
        visitor = user;
        characterHold.of(user).take(this, hold.movement | hold.use | hold.view | hold.headBob | hold.wholeHUD | hold.marks | hold.prompt,
            endUse: () => Flight.checkMovementCoroutine(false));
        Flight.setCurrentCameraTransform(user.GetComponent<playerComponentsManager>().mainPlayerCamera.mainCamera.SceneObject);
        Flight.checkMovementCoroutine(true);
        unhurt = user.GetComponent<health>().healthAmount;
    }

    /// <summary>Gives the visitor his view back when the flight is over, however it ended. It ends at once if he is hurt.</summary>
    protected override void OnFrame()
    {
        if (!visitor) return;
        if (visitor.GetComponent<health>().healthAmount < unhurt) Flight.checkMovementCoroutine(false);
        if (Flight.isFlying) return;
        characterHold.of(visitor).giveBack(this);
        visitor = null;
    }
}
