namespace Game.Content;

/// <summary>The bar at the top: the half of the horizon that one looks at, with what guides one there.</summary>
static class Compass
{
    const float Width = 520, Height = 36;
    /// <summary>Clockwise. They are translated as one text: a row for "E" alone would rename that key too.</summary>
    const string Letters = "N NE E SE S SW W NW";

    public static void AddTo(mapSystem map, Hud hud, mapUISystem panel)
    {
        var bar = hud.Piece(Hud.Region.TopCentre, "Compass", new(Width, Height));
        bar.Plate(Theme.Panel.WithAlpha(0.55f), Height / 2);
        Interface.Rectangle("Ahead", bar).Pin(new(0.5f, 0), new(0, -4), new(3, 10)).Plate(Theme.Ink, 1.5f);
        var inside = Interface.Rectangle("Horizon", bar).Stretch(left: 8, right: 8);
        inside.SceneObject.AddComponent<Mask>();
        inside.SceneObject.AddComponent<CanvasGroup>().BlocksPointer = false; // its icons are copies of those that one taps on the map
        panel.compassWindow = bar.SceneObject;
        panel.compassElementsParent = inside;

        map.compassEnabled = map.showIntermediateDirections = true;
        map.compassScale = Width / 180;
        map.maximumLeftDistance = 22 - Width / 2;
        map.maximumRightDistance = Width / 2 - 22;
        map.compassDirections = new SceneObject("Compass Directions", map.Transform).Transform;
        var lettering = bar.SceneObject.AddComponent<Lettering>();
        (map.northGameObject, panel.north) = Direction("N", 0);
        (map.northeastGameObject, panel.northEast) = Direction("NE", 45);
        (map.eastGameObject, panel.east) = Direction("E", 90);
        (map.southeastGameObject, panel.southEast) = Direction("SE", 135);
        (map.southGameObject, panel.south) = Direction("S", 180);
        (map.southwestGameObject, panel.southWest) = Direction("SW", 225);
        (map.westGameObject, panel.west) = Direction("W", 270);
        (map.northwestGameObject, panel.northWest) = Direction("NW", 315);

        (SceneObject InWorld, SceneObject Letter) Direction(string name, float yaw)
        {
            var inWorld = new SceneObject(name, map.compassDirections);
            inWorld.Transform.LocalPosition = Maths.Yawed(Vector3.Forward, yaw) * 100;
            var isMain = name.Length == 1;
            var letter = Widgets.Caption(name, inside, isMain ? Theme.Body - 2 : Theme.Small - 4);
            lettering.Texts.Add(letter);
            letter.Color = yaw == 0 ? Theme.Accent : Theme.Ink.WithAlpha(isMain ? 1 : 0.7f);
            letter.AsWritten = true;
            return (inWorld, letter.SceneObject);
        }
    }

    sealed class Lettering : Component
    {
        public List<Text> Texts = [];

        int? version;

        protected override void OnLateFrame()
        {
            if (version == Wording.Version) return;
            version = Wording.Version;
            foreach (var (text, letter) in Texts.Zip(Wording.Of(Letters).Split(' '))) text.Content = letter;
        }
    }
}
