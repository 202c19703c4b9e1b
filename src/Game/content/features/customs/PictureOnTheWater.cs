using Game.City;

namespace Game.Content;

/// <summary>
/// Boxes on masts, far apart on the water. From one spot on the customs house they line up into an anchor, and a photo of it opens the
/// safe.
/// </summary>
static class PictureOnTheWater
{
    const float Nearest = 72, Farthest = 118, EyeHeight = 1.6f;
    /// <summary>Of one box at the middle distance.</summary>
    const float Size = 2.4f;
    static readonly string[] anchor =
    [
        "..###..",
        "..#.#..",
        ".#####.",
        "...#...",
        "#..#..#",
        "##.#.##",
        ".#####.",
    ];

    static readonly Vector3 spot = new(4, CustomsHouse.Roof, -22.4f);

    public static void AddTo(Site site)
    {
        var eye = spot + Vector3.Up * EyeHeight;
        var middle = eye + new Vector3(0, -3, -95);
        var puzzle = Site.Space("Picture Spot", site.Root, spot + new Vector3(0, 1.5f, 0), new(26, 3, 7))
            .AddComponent<cameraPerspectiveSystem>();
        puzzle.positionToStay = site.Spot("Where To Stand", spot, yaw: 180).Transform;
        puzzle.positionToLook = Marks.Put("Middle Of The Picture", site.Root, middle);
        puzzle.maxDistance = 1.3f;
        puzzle.maxAngle = 14;
        puzzle.layerForUsers = Masks.Characters;
        AddBoxes(site, puzzle, eye, middle);
        AddSounds(puzzle);
        AddSafe(site, puzzle, new(12, CustomsHouse.Roof, -23));
    }

    static void AddBoxes(Site site, cameraPerspectiveSystem puzzle, Vector3 eye, Vector3 middle)
    {
        var dice = new System.Random(11);
        var distance = Vector3.Distance(eye, middle);
        for (var row = 0; row < anchor.Length; row++)
            for (var column = 0; column < anchor[row].Length; column++)
            {
                if (anchor[row][column] != '#') continue;
                var seen = middle + new Vector3(3 - column, 3 - row, 0) * Size;
                var away = Maths.Lerp(Nearest, Farthest, dice.NextSingle()) / distance;
                var place = eye + (seen - eye) * away;
                var size = Size * away * 1.02f;
                site.Box("Box On The Water", place - Vector3.Up * size / 2, new(size), Paint.Lacquer, solid: false);
                var foot = CityPlan.SeaLevel - CityPlan.Kerb;
                site.Box("Mast", place with { Y = foot }, new(0.3f, place.Y - size / 2 - foot, 0.3f), Paint.Iron, solid: false);
                if (row is 0 or 6 || column is 0 or 6) puzzle.objectToLookList.Add(Marks.Put("Part Of The Picture", site.Root, place));
            }
    }

    static void AddSounds(cameraPerspectiveSystem puzzle)
    {
        AudioSource Speaker()
        {
            var speaker = puzzle.SceneObject.AddComponent<AudioSource>();
            speaker.Volume = 0.35f;
            return speaker;
        }
        puzzle.useProximitySound = true;
        puzzle.proximitySound = ShotSounds.Ring("Beep", pitch: 660, seconds: 0.08f);
        puzzle.useCaptureSound = true;
        puzzle.captureSound = ShotSounds.Ring("Safe Opens", pitch: 880, seconds: 0.8f);
        puzzle.bipAudioSource = Speaker();
        puzzle.captureAudioSource = Speaker();
    }

    static void AddSafe(Site site, cameraPerspectiveSystem puzzle, Vector3 foot)
    {
        // a back and a rim, so that one can look in
        foreach (var (at, size) in new (Vector3, Vector3)[]
        {
            (new(0, 0, -0.45f), new(1.2f, 1.3f, 0.1f)), (new(0, 0, 0), new(1.2f, 0.1f, 1)), (new(0, 1.2f, 0), new(1.2f, 0.1f, 1)),
            (new(-0.55f, 0, 0), new(0.1f, 1.3f, 1)), (new(0.55f, 0, 0), new(0.1f, 1.3f, 1)),
        }) site.Box("Safe", foot + at, size, Paint.Iron);

        var closed = new SceneObject("Closed Door", site.Root);
        var open = new SceneObject("Open Door", site.Root);
        foreach (var (door, place, yaw) in new[] { (closed, new Vector3(0, 0, 0.5f), 0f), (open, new Vector3(-0.95f, 0, 0.95f), 70f) })
        {
            var leaf = site.Box("Door", foot + place, new(1.16f, 1.28f, 0.08f), Paint.Steel, yaw, solid: door == closed);
            var grip = foot + place + Maths.Yawed(new(0, 0.6f, 0.08f), yaw);
            var wheel = site.Box("Handle", grip, new(0.3f, 0.06f, 0.06f), Paint.Signal, yaw, solid: false);
            leaf.GetComponent<MeshRenderer>().IsStatic = wheel.GetComponent<MeshRenderer>().IsStatic = false;
            leaf.Transform.SetParent(door.Transform);
            wheel.Transform.SetParent(door.Transform);
        }
        open.SetActive(false);

        puzzle.disableObjectOnCapture = puzzle.activateObjectOnCapture = puzzle.useEventFunction = true;
        puzzle.objectToDisableList.Add(closed);
        puzzle.objectToActiveList.Add(open);
        var inside = Marks.Put("Inside The Safe", site.Root, foot + new Vector3(0, 0.12f, 0));
        puzzle.eventFunction.Bind(inside, static inside => Fill(inside));
        Memory.Keep(puzzle, "Customs Safe", puzzle => [puzzle.captureTakenCorrectly ? 1 : 0, inside.ChildCount], (puzzle, state) =>
        {
            if (state[0] == 0) return;
            puzzle.captureTakenCorrectly = true;
            closed.SetActive(false);
            open.SetActive(true);
            if (state[1] > 0) LayMoney(inside);
        });
        site.Spot("Before The Safe", foot + new Vector3(0, 0, 1.6f), yaw: 180);
    }

    static void LayMoney(Transform inside)
    {
        var template = Loot.All.pickUpTypeList.Find(static entry => entry.Name == Loot.Money).pickUpObject;
        var money = SceneObject.Instantiate(template, inside.Position + Vector3.Up * 0.3f, Quaternion.Identity, inside);
        money.GetComponent<pickUpObject>().amount = 80;
    }

    static void Fill(Transform inside)
    {
        LayMoney(inside);
        var hero = ZLM_Utils.findMainPlayerOnScene();
        if (hero) Messages.Show(hero.GetComponent<playerComponentsManager>(), "The safe on the roof has opened");
    }
}
