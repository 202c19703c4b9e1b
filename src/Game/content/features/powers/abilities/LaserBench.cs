/*
 * Builds a test stand for lasers: a red beam, a blue one that refracts, a red and a green lamp, a
 * cube that sends out green, and a button that sets the number of bounces. AddTo makes the trigger
 * and its LaserBench first, because AddDevice and AddSlider enter what they build in its Powered
 * list. All of that starts switched off; Shine turns it on when the player enters the trigger and
 * off when he leaves. The lamps and the cube stay on throughout, since they only answer to beams.
 */
using Game.City;

namespace Game.Content;

/// <summary>In the north of the Lab: beams to catch with the shield, and what waits for them. They shine while the hero is near.</summary>
public sealed class LaserBench : Component
{
    /// <summary>
    /// Height is that of the beams above the floor, and Span the distance between the two posts of
    /// a device, which stand at -1.8 and 1.8.
    /// </summary>
    const float Height = 1.2f, Span = 3.6f;

    static readonly Color red = Color.Hex(0xFF3B30), green = Color.Hex(0x3BE36B), blue = Color.Hex(0x3B8BFF);

    /// <summary>
    /// What Shine switches. Whatever is entered here must start switched off, or it would show
    /// before the first visit.
    /// </summary>
    public List<SceneObject> Powered = [];

    protected override void OnTriggerEnter(Collider other) => Shine(other, true);
    protected override void OnTriggerExit(Collider other) => Shine(other, false);

    void Shine(Collider visitor, bool state)
    {
        // Others who walk through the trigger neither light the beams nor put them out.
        if (visitor.SceneObject.Tag != Tags.Player) return;
        foreach (var one in Powered) one.SetActive(state);
    }

    internal static void AddTo(Site lab)
    {
        var site = new Site("Laser Bench", new(-8.6f, 0, 15), lab.Root);
        var bench = Triggers.ForPeople("Laser Switch", site.Root, new(14, 6, 20)).AddComponent<LaserBench>();
        site.Floor(new(0, 0, 1.5f), new(5.2f, 11), Paint.Lino);
        InfoPanel.At(site, new(1.8f, 0, -4.4f), "Lasers",
            "Choose Shield with [Ability Wheel] and Powers with [Weapon Wheel]. Step into a beam and aim with [Aim Power] at the lamp " +
            "of its colour, or at the cube. The blue beam bounces as often as its button says.", reach: 1.5f);

        bench.AddDevice(site, "Red", red, laserDevice.laserType.simple, z: -3);
        bench.AddDevice(site, "Blue", blue, laserDevice.laserType.refraction, z: 4);
        AddReceiver(site, "Red", red, new(-1.7f, 2.4f, 6.3f));
        // No device here shines green, so this lamp needs a beam that has gone through the cube.
        AddReceiver(site, "Green", green, new(1.2f, 2.4f, 6.3f));
        // At the height of the beams, so that one turned aside on the level can meet it.
        AddCube(site, new(-1, Height, -0.8f));
        site.Spot("Behind The Red Lens", new(-0.75f, 0, -3));
        site.Spot("In The Cube's Beam", new(-1, 0, 2));
        bench.AddSlider(site, new(1.8f, 0, 2.6f));
    }

    void AddDevice(Site site, string name, Color color, laserDevice.laserType kind, float z)
    {
        foreach (var side in new[] { -1, 1 }) site.Box("Post", new(side * Span / 2, 0, z), new(0.3f, Height + 0.25f, 0.3f), Paint.Steel);
        // The lens is 0.16 high and stands 0.08 below Height, so its middle lies on the beam.
        site.Box("Lens", new(-Span / 2, Height - 0.08f, z), new(0.4f, 0.16f, 0.16f), color, solid: false);
        site.Spot($"In The {name} Beam", new(0, 0, z));

        var device = Emitter(name + " Laser", site.Root, color);
        // The lens is 0.4 long, so adding 0.2 sets the source at its end face, at -1.6. The
        // quarter turn points it across to the other post.
        device.Transform.SetLocalPositionAndRotation(new(-Span / 2 + 0.2f, Height, z), Quaternion.Euler(0, 90, 0));
        device.lasertype = kind;
        Powered.Add(device.SceneObject);
    }

    /// <summary>Switched off, with its connector.</summary>
    internal static laserDevice Emitter(string name, Transform parent, Color color)
    {
        // The connector is an object of its own beside the device, not below it, and the device
        // gets it by reference. Both come back switched off: the caller must see to it that the
        // device is switched on, as the bench does through Powered and the cube through its own
        // fields.
        var device = Beam<laserDevice>(name);
        var connector = Beam<laserConnector>(name + " Connector");
        device.layer = Masks.Ground | Masks.Characters;
        device.laserConnector = connector.SceneObject;
        connector.layer = Masks.Ground;
        connector.lRenderer.InWorldSpace = false;
        return device;

        T Beam<T>(string title) where T : laser, new()
        {
            var thing = new SceneObject(title, parent);
            // Off before the component is added, so that the beam does not show before its line
            // and widths are set.
            thing.SetActive(false);
            var part = thing.AddComponent<T>();
            part.lRenderer = AddLine(thing, color);
            part.minWidth = 0.6f;
            part.maxWidth = 0.07f;
            return part;
        }
    }

    internal static LineRenderer AddLine(SceneObject thing, Color color)
    {
        var line = thing.AddComponent<LineRenderer>();
        // A new material for each line, because the colour is written into the material: with a
        // shared one, the last colour set would tint every beam.
        line.SharedMaterial = new(Color.White, "Line");
        line.SharedMaterial.SetColor(laserDevice.tint, color);
        return line;
    }

    internal static laserReceiver AddReceiver(Site site, string name, Color color, Vector3 middle)
    {
        // The pole stops 0.35 below the middle, short of the core: for a middle at 2.4 it is 2.05
        // high.
        site.Box("Pole", middle with { Y = 0 }, new(0.12f, middle.Y - 0.35f, 0.12f), Paint.Steel, solid: false);
        var thing = new SceneObject(name + " Receiver", site.Root);
        thing.Transform.LocalPosition = middle;
        thing.AddComponent<SphereCollider>().Radius = 0.45f;
        Figures.Show("Core", thing.Transform, Shapes.Box, Paint.Material(Color.White)).Transform.LocalScale = new(0.5f);

        var receiver = thing.AddComponent<laserReceiver>();
        receiver.colorNeeded = color;
        // The receiver gets the lamp as an object and a method name, so Lamp has to sit on this
        // same object and Light has to keep its single bool. With nameof the name follows a
        // renaming.
        receiver.objectToConnect = thing;
        receiver.activeFunctionName = nameof(Lamp.Light);
        // Sparks with a rate play and loop by themselves, so switching their object on and off is
        // all that Light has to do.
        var lamp = thing.AddComponent<Lamp>();
        (lamp.Glow = Sparks.Add(thing.Transform, color, rate: 90, speed: 5).SceneObject).SetActive(false);
        return receiver;
    }

    /// <summary>It turns any beam green.</summary>
    static void AddCube(Site site, Vector3 middle)
    {
        site.Box("Pole", middle with { Y = 0 }, new(0.12f, middle.Y - 0.25f, 0.12f), Paint.Steel, solid: false);
        // A block stands on the point it is given, so it is lowered by half its height. That
        // centres it on the object, where the box collider of the same size lies.
        var mesh = new MeshBuilder().Block(new(0, -0.25f, 0), new(0.5f)).Build("Refraction Cube");
        var thing = Figures.Show("Refraction Cube", site.Root, mesh, Paint.Material(Color.White), middle);
        thing.AddComponent<BoxCollider>().Size = new(0.5f);

        // The emitter hangs below the cube and is not entered in Powered: the cube receives it and
        // its connector and decides when it shines.
        var (cube, emitter) = (thing.AddComponent<refractionCube>(), Emitter("Cube Laser", thing.Transform, green));
        cube.refractionCubeColor = green;
        cube.cubeLaserDeviceGameObject = emitter.SceneObject;
        cube.cubeLaserConnectorGameObject = emitter.laserConnector;
    }

    void AddSlider(Site site, Vector3 foot)
    {
        var board = Interface.Canvas("Bounces", SortOrders.Hud, site.Root);
        board.Mode = CanvasMode.World;
        board.RectTransform.Size = new(240, 110);
        board.Transform.SetLocalPositionAndRotation(foot + Vector3.Up * 1.5f, Quaternion.Identity);
        // Brings the board from 240 by 110 down to 0.96 by 0.44 units in the world.
        board.Transform.LocalScale = new(0.004f);
        Interface.Rectangle("Board", board.Transform).Stretch().Plate(Theme.Panel, Theme.Radius);

        var bounces = board.SceneObject.AddComponent<setLaserRefractions>();
        bounces.textValue = Widgets.Caption("1", board.Transform, 48);
        bounces.textValue.RectTransform.Pin(new(0.5f, 1), default, new(200, 66));
        var slider = Widgets.Bar("Bounce Slider", board.Transform, blue);
        ((RectTransform)slider.Transform).Pin(new(0.5f, 0), new(0, 16), new(200, 20));
        slider.WholeNumbers = true;
        slider.MaxValue = 5;
        slider.Value = 1;
        // Bound after the first value is set; the caption therefore starts with its own "1" to
        // agree with the slider.
        slider.OnChange.Bind(bounces, slider, static (bounces, slider) => bounces.getSliderValue(slider));

        board.SceneObject.SetActive(false);
        Powered.Add(board.SceneObject);

        site.Spot("Before The Bounce Button", foot + Vector3.Back * 0.8f);
        // The user is bound before the step, so that the bounces know their player when the slider
        // reports its change. The remainder makes the steps go round from 1 to 5: 4 % 5 + 1 is 5,
        // and 5 % 5 + 1 is 1 again, never 0.
        Figures.Button(site, foot, blue, "Press", "Bounces")
            .Bind(bounces, static (bounces, user) => bounces.setCurrentPlayer(user))
            .Bind(slider, static (slider, _) => slider.Value = slider.Value % slider.MaxValue + 1);
    }

    sealed class Lamp : Component
    {
        public SceneObject Glow;

        public void Light(bool state) => Glow.SetActive(state);
    }
}
