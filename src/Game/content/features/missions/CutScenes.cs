namespace Game.Content;

/// <summary>The two moments in which the player only watches.</summary>
static class CutScenes
{
    const float Loudness = 0.6f;

    /// <summary>Along the street on which the first mission begins, high over it. Switched off.</summary>
    public static SceneObject Landing(CustomGameManager game, Transform start)
    {
        const float seconds = 7, height = 42;
        var intro = new SceneObject("Landing Intro").AddComponent<Intro_CutScene>();
        intro.SceneObject.SetActive(false);
        var drop = new Vector3(-8.3f, height, -110);
        // on a stage of its own, for he sees it fly on
        var flight = Stage("Flight", intro.Transform, start, seconds: 11);
        flight.SceneObject.AddComponent<DisableDestroyAfterTime>().life = flight.Duration;
        var plane = new SceneObject("Aircraft", flight.Transform).Transform;
        Aircraft.AddTo(plane);
        var roar = flight.SceneObject.AddComponent<Fading>();
        roar.Sound = AddSound(flight.SceneObject, Aircraft.Roar);
        roar.From = seconds - 1;
        roar.To = flight.Duration;
        flight.Move(plane)
            .Key(0, drop + new Vector3(90, 26, -190)).Key(3, drop + new Vector3(14, 10, -100))
            .Key(seconds - 1, drop + new Vector3(0, 4, 0)).Key(8, drop + new Vector3(0, 22, 110))
            .Key(flight.Duration, drop + new Vector3(-120, 260, 700));

        var timeline = Stage("Approach", intro.Transform, start, seconds);
        // black until the hero and his screen are out of the way
        timeline.Move(AddCamera(timeline, black: 0.55f), looksAt: plane)
            .Key(0, drop + new Vector3(116, 32, -200)).Key(1.6f, drop + new Vector3(66, 24, -168))
            .Key(3.4f, drop + new Vector3(-12, 20, -101)).Key(seconds - 1, drop + new Vector3(-2, 7, -25))
            .Key(seconds, drop + new Vector3(0, 6, 4));

        intro.playableDirector = timeline;
        intro.timelineParentObject = timeline.SceneObject;
        intro.playerController = game.player;
        intro.shipPos = new SceneObject("Drop", intro.Transform).Transform;
        intro.shipPos.SetPositionAndRotation(start.TransformPoint(drop), start.Rotation);
        intro.gamePlayData = [game.canvasesParent];
        intro.eventOnEjected
            .Bind(game, static game => game.SetPlayerPrefsForLanded())
            .Bind(game.player.GetComponent<paragliderSystem>(), static glider => glider.StartRoutine(Fall(glider)));
        return intro.SceneObject;
    }

    /// <summary>Nobody's first second in the game should need a key.</summary>
    static IEnumerator Fall(paragliderSystem glider)
    {
        // until now he stood in the street, and here he is in the air
        glider.mainPlayerController.setPlayerOnGroundState(false);
        glider.mainPlayerController.setOnGroundAnimatorIDValue(false);
        yield return Wait.Seconds(0.7f);
        if (!glider.mainPlayerController.externalControllBehaviorActive) glider.inputToggletParagliderActiveState();
    }

    /// <summary>A car races down the street, swerves in at the gate where the hero will stand, and stays there. Switched off.</summary>
    public static Timeline Getaway(Transform mission, Transform gate)
    {
        var timeline = Stage("Getaway", mission, gate, seconds: 5);
        timeline.SceneObject.SetActive(false);
        var camera = AddCamera(timeline, black: 0);
        // the car is not a part of the scene, which goes when it is over
        var way = new SceneObject("Getaway Way", mission).Transform;
        way.SetPositionAndRotation(gate.Position, gate.Rotation);
        var car = new SceneObject("Getaway Car", way) { Layer = GameLayers.Vehicles }.Transform;
        car.SceneObject.SetActive(false);
        timeline.SceneObject.AddComponent<Brings>().Car = car.SceneObject;
        CarModel.Show(CarShape.Saloon, car, Color.Hex(0x23262D));
        Traffic.AddBulk(car.SceneObject, CarShape.Saloon, belly: 0.2f);
        AddSound(car.SceneObject, VehicleSounds.Engine(110));
        car.SceneObject.AddComponent<Swerve>();
        const float road = -CityPlan.Kerb;
        timeline.Move(car)
            .Key(0, new(-75, road, -8.3f)).Key(1.6f, new(-36, road, -8.3f)).Key(2.7f, new(-10, road, -8.3f))
            .Key(3.3f, new(-1.5f, road, -4)).Key(3.9f, new(0, 0, 3)).Key(5, new(0, 0, 16));
        timeline.Move(camera, looksAt: car).Key(0, new(-40, 2.2f, -12)).Key(2.2f, new(-4, 2.4f, -12)).Key(5, new(3, 3.5f, -6));
        return timeline;
    }

    /// <summary>Plays over and over while its object is on, and is heard alike from everywhere.</summary>
    static AudioSource AddSound(SceneObject owner, AudioClip clip)
    {
        var source = owner.AddComponent<AudioSource>();
        source.Clip = clip;
        source.Loop = true;
        source.PlayOnStart = true;
        source.SpatialBlend = 0;
        source.Volume = Loudness;
        return source;
    }

    static Timeline Stage(string name, Transform parent, Transform origin, float seconds)
    {
        var timeline = new SceneObject(name, parent).AddComponent<Timeline>();
        timeline.Transform.SetPositionAndRotation(origin.Position, origin.Rotation);
        timeline.Duration = seconds;
        return timeline;
    }

    /// <summary>It draws over the player's.</summary>
    /// <param name="black">Seconds before the picture fades in.</param>
    static Transform AddCamera(Timeline timeline, float black)
    {
        var camera = new SceneObject("Cut-Scene Camera", timeline.Transform).AddComponent<Camera>();
        camera.Depth = 50;
        camera.FieldOfView = 50;
        camera.FarPlane = 1200;
        camera.CullingMask = Masks.Visible;

        var frame = Interface.Canvas("Black Bars", SortOrders.Missions, timeline.Transform).Transform;
        foreach (var edge in new[] { 0, 1 }) Cards.Plate("Bar", frame, new(0.5f, edge), default, new(6000, 110), Color.Black);
        var curtain = Cards.Plate("Curtain", frame, new(0.5f), default, new(6000), Color.Black).SceneObject.AddComponent<Fading>();
        curtain.Picture = curtain.GetComponent<Image>();
        curtain.From = black;
        curtain.To = black + 0.5f;
        return camera.Transform;
    }

    /// <summary>Takes a picture or a sound away, between two times after its start.</summary>
    sealed class Fading : Component
    {
        public Image Picture;
        public AudioSource Sound;
        public float From, To;

        float age;

        protected override void OnFrame()
        {
            age += Time.Delta;
            var left = 1 - Maths.InverseLerp(From, To, age);
            if (Picture) Picture.Color.A = left;
            if (Sound) Sound.Volume = left * Loudness;
        }
    }

    sealed class Brings : Component
    {
        public SceneObject Car;

        protected override void OnEnable() => Car.SetActive(true);
    }

    /// <summary>The getaway car's tyres, as it turns in at the gate, and the end of its engine.</summary>
    sealed class Swerve : Component
    {
        protected override void OnStart()
        {
            var engine = GetComponent<AudioSource>();
            CallLater(2.8f, () => engine.PlayOneShot(VehicleSounds.Skid));
            CallLater(5, engine.Stop);
        }
    }
}
