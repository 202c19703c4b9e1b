namespace Game.Museum;

/// <summary>The foyer's clock strikes midnight soon after the hero has come in, and his view glides to the vault and back.</summary>
sealed class NightClock : Component
{
    const float Radius = 0.62f;
    const int Strokes = 4;

    static AudioClip stroke;

    static AudioClip Stroke => stroke ? stroke : stroke = Synth.Make("Clock Stroke", 2.2f, static time =>
        (Synth.Sine(time * 196) + 0.5f * Synth.Sine(time * 294) + 0.25f * Synth.Sine(time * 523)) * Synth.Decay(time, 0.5f), 0.5f);

    public clock Clock;
    public AudioSource Voice;
    /// <summary>A player who has opened this door knows what he is here for.</summary>
    public doorSystem WayIn;
    public pauseOrResumePlayerControllerAndCameraSystem Watch;

    bool hasStruck;

    public static void AddTo(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Foyer);
        var face = new MeshBuilder().In(Paint.Signal * 0.8f).Pillar(new(0, -0.05f, 0), Radius + 0.07f, 0.08f, sides: 40)
            .In(Paint.Cream).Pillar(new(0, 0.03f, 0), Radius, 0.02f, sides: 40).In(Paint.Iron);
        for (var hour = 0; hour < 12; hour++)
            face.At(Vector3.Zero, hour * 30).Block(new(0, 0.05f, Radius * 0.86f), new(hour % 3 == 0 ? 0.05f : 0.025f, 0.004f, 0.11f));
        var thing = Figures.Show("Night Clock", site.Root, face.Build("Clock Face"), Paint.Material(Color.White),
            Rooms.Foyer.At(0, away: 0.06f, up: 4.45f));
        // it turns about its own up, which looks into the room
        thing.Transform.LocalRotation = Maths.LookRotation(Vector3.Up, Vector3.Back);
        Hand("hours", 0.06f, 0.34f, 0.06f, Paint.Iron);
        Hand("minutes", 0.045f, 0.5f, 0.075f, Paint.Iron);
        Hand("seconds", 0.015f, 0.54f, 0.09f, Paint.Lacquer);

        var night = thing.AddComponent<NightClock>();
        night.Clock = thing.AddComponent<clock>();
        night.Voice = thing.AddComponent<AudioSource>();
        night.Clock.hours = 23;
        night.Clock.minutes = 59;
        night.Clock.seconds = 52;
        (night.Voice.MinDistance, night.Voice.MaxDistance) = (8, 60);
        night.Watch = AddFlight(museum);
        NightSounds.Put(thing.Transform, Vector3.Zero, NightSounds.Tick, reach: 14);
        night.WayIn = museum.DoorOf(Doorways.Hall);

        void Hand(string name, float wide, float length, float height, Color color) => Figures.Show(name, thing.Transform,
            new MeshBuilder().In(color).Block(new(0, height, length / 2 - 0.06f), new(wide, 0.012f, length)).Build("Hand"),
            Paint.Material(Color.White));
    }

    /// <summary>The view cuts to the vault, lingers there, and cuts back.</summary>
    static pauseOrResumePlayerControllerAndCameraSystem AddFlight(MuseumPlan museum)
    {
        var flight = new SceneObject("Flight To The Vault", museum.Root).AddComponent<cameraWaypointSystem>();
        flight.movementSpeed = 0.5f;
        flight.rotationSpeed = 3;
        var star = Marks.Put("Star", museum.Root, Rooms.Vault.Middle + new Vector3(0, 1.4f, 0));
        foreach (var place in (ReadOnlySpan<Vector3>)[new(3.6f, 7.7f, 2.2f), new(2.4f, 7.9f, 2.9f)])
            flight.waypointList.Add(new()
            {
                waypointTransform = Marks.Put("View", museum.Root, place),
                usePointToLook = true, pointToLook = star,
                smoothTransitionToNextPoint = flight.waypointList.Count > 0,
            });

        var watch = flight.SceneObject.AddComponent<pauseOrResumePlayerControllerAndCameraSystem>();
        watch.cameraIsMoved = watch.useEventOnPause = watch.disableDynamiUIElements = true;
        watch.eventToSendCamera.Bind(flight, static (flight, camera) => flight.setCurrentCameraTransform(camera));
        watch.eventOnPause.Bind(flight, static flight => flight.checkMovementCoroutine(true));
        flight.useEventOnEnd = true;
        flight.eventOnEnd.Bind(watch, static watch => watch.resetCameraPosition());
        return watch;
    }

    protected override void OnFrame()
    {
        if (hasStruck || Clock.hours != 0) return;
        hasStruck = true;
        StartRoutine(Strike());
    }

    IEnumerator Strike()
    {
        StartRoutine(ShowVault());
        for (var i = 0; i < Strokes; i++)
        {
            Voice.PlayOneShot(Stroke);
            yield return Wait.Seconds(1.3f);
        }
    }

    /// <summary>Only who is still in the foyer sees it: elsewhere it might be his death. Nobody is interrupted in a talk.</summary>
    IEnumerator ShowVault()
    {
        var hero = ZLM_Utils.findMainPlayerOnScene().GetComponent<playerController>();
        while (hero.usingDevice || hero.playerMenuActive) yield return Wait.Seconds(0.5f);
        if (WayIn.locked && Rooms.Foyer.Holds(hero.Transform.Position)) Watch.pauseOrPlayPlayerComponents(true);
    }
}
