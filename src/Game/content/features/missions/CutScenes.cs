namespace Game.Content;

/// <summary>The two moments in which the player only watches.</summary>
static class CutScenes
{
    static readonly Mesh aircraft = MakeAircraft();

    /// <summary>Along the street on which the first mission begins, high over it. Switched off.</summary>
    public static SceneObject Landing(CustomGameManager game, Transform start)
    {
        const float seconds = 7, height = 42;
        var intro = new SceneObject("Landing Intro").AddComponent<Intro_CutScene>();
        intro.SceneObject.SetActive(false);
        var timeline = Stage("Flight", intro.Transform, start, seconds, out var camera);
        var plane = Actor("Aircraft", timeline, aircraft, Color.White);
        var drop = new Vector3(-8.3f, height, -110);
        timeline.Move(plane)
            .Key(0, drop + new Vector3(70, 26, -190)).Key(3, drop + new Vector3(14, 9, -96))
            .Key(seconds - 1, drop + new Vector3(0, 3, 0)).Key(seconds, drop + new Vector3(0, 5, 32));
        timeline.Move(camera, looksAt: plane)
            .Key(0, drop + new Vector3(92, 40, -222)).Key(3, drop + new Vector3(-4, 15, -116))
            .Key(seconds - 1, drop + new Vector3(0, 7, -20));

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
        // he stood in the street until now, and must not be taken for landed
        glider.mainPlayerController.setPlayerOnGroundState(false);
        glider.mainPlayerController.setOnGroundAnimatorIDValue(false);
        yield return Wait.Seconds(0.7f);
        if (!glider.mainPlayerController.externalControllBehaviorActive) glider.inputToggletParagliderActiveState();
    }

    /// <summary>A car races down the street, and swerves in at the gate where the hero will stand. Switched off.</summary>
    public static Timeline Getaway(Transform mission, Transform gate)
    {
        var timeline = Stage("Getaway", mission, gate, seconds: 5, out var camera);
        timeline.SceneObject.SetActive(false);
        var car = new SceneObject("Getaway Car", timeline.Transform).Transform;
        CarModel.Show(CarShape.Sports, car, Color.Hex(0x23262D));
        const float road = -CityPlan.Kerb;
        timeline.Move(car)
            .Key(0, new(-75, road, -8.3f)).Key(1.6f, new(-36, road, -8.3f)).Key(2.7f, new(-10, road, -8.3f))
            .Key(3.3f, new(-1.5f, road, -4)).Key(3.9f, new(0, 0, 3)).Key(4.7f, new(0, 0, 7));
        timeline.Move(camera, looksAt: car).Key(0, new(-40, 2.2f, -12)).Key(2.2f, new(-4, 2.4f, -12)).Key(5, new(3, 3.5f, -6));
        return timeline;
    }

    /// <summary>Its camera draws over the player's.</summary>
    static Timeline Stage(string name, Transform parent, Transform origin, float seconds, out Transform eye)
    {
        var timeline = new SceneObject(name, parent).AddComponent<Timeline>();
        timeline.Transform.SetPositionAndRotation(origin.Position, origin.Rotation);
        timeline.Duration = seconds;
        var camera = new SceneObject("Cut-Scene Camera", timeline.Transform).AddComponent<Camera>();
        (camera.Depth, camera.FieldOfView, camera.FarPlane, camera.CullingMask) = (50, 50, 1200, Masks.Visible);
        eye = camera.Transform;

        var frame = Interface.Canvas("Black Bars", SortOrders.Missions, timeline.Transform).Transform;
        foreach (var edge in new[] { 0, 1 }) Cards.Plate("Bar", frame, new(0.5f, edge), default, new(6000, 110), Color.Black);
        return timeline;
    }

    static Transform Actor(string name, Timeline stage, Mesh mesh, Color tint)
    {
        var actor = new SceneObject(name, stage.Transform).AddComponent<MeshRenderer>();
        (actor.Mesh, actor.SharedMaterial) = (mesh, Paint.Material(tint));
        return actor.Transform;
    }

    /// <summary>A transport in the hero's colours.</summary>
    static Mesh MakeAircraft()
    {
        Color hull = Color.Hex(0xE8E4DA), teal = Color.Hex(0x12808A), dark = Color.Hex(0x15233A);
        var builder = new MeshBuilder().In(hull).Ball(Vector3.Zero, new(1.5f, 1.5f, 8), 20)
            .In(dark).Ball(new(0, 0.65f, 4.9f), new(0.85f, 0.65f, 1.7f), 14)
            .In(teal).At(new(0, 0.5f, -6.2f), Quaternion.Euler(-22, 0, 0))
            .Block(Vector3.Zero, new(0.25f, 3.4f, 2.6f), new Vector2(0.6f, 0.45f));
        foreach (var side in new[] { -1, 1 })
        {
            var outwards = Quaternion.Euler(0, side * 10, side * -88);
            builder.In(teal).At(new(0, 0.9f, 1), outwards).Block(Vector3.Zero, new(0.35f, 10, 3.6f), new Vector2(0.4f, 0.4f));
            builder.At(new(0, 0.6f, -6.3f), outwards).Block(Vector3.Zero, new(0.2f, 3.6f, 1.9f), new Vector2(0.5f, 0.5f));
            builder.At(new(side * 3.8f, 0.4f, 0.9f)).In(hull).Ball(Vector3.Zero, new(0.7f, 0.7f, 2), 14)
                .In(Theme.Accent).Ball(new(0, 0, -1.6f), new(0.42f, 0.42f, 0.6f));
        }
        return builder.Build("Aircraft");
    }
}
