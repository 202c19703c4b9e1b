namespace Game.Museum;

/// <summary>Buttons and levers. Their place is a point on a wall, and they look along the yaw.</summary>
static class Switches
{
    const string Clip = "simpleSwitch";
    const float Reach = 1.5f;
    static readonly Color plate = Color.Hex(0x39424D);
    static readonly AnimationClip push = new AnimationClip(Clip, 0.3f)
        .Move("Knob", (0, new(0, 0, 0.06f)), (0.12f, new(0, 0, 0.01f)), (0.3f, new(0, 0, 0.06f)));
    static readonly AnimationClip pull = new AnimationClip(Clip, 0.4f).Turn("Handle", (0, new(-50, 0, 0)), (0.4f, new(50, 0, 0)));
    static readonly Mesh buttonPlate = new MeshBuilder().In(plate).Block(new(0, -0.14f, 0), new(0.24f, 0.28f, 0.06f)).Build("Button Plate");
    static readonly Mesh knob = new MeshBuilder().At(Vector3.Zero, Quaternion.Euler(90, 0, 0)).Pillar(Vector3.Zero, 0.07f, 0.05f)
        .Build("Knob");
    static readonly Mesh leverPlate = new MeshBuilder().In(plate).Block(new(0, -0.25f, 0), new(0.22f, 0.5f, 0.1f)).Build("Lever Plate");
    static readonly Mesh handle = new MeshBuilder().In(Paint.Steel).Block(new(0, -0.02f, 0.16f), new(0.05f, 0.05f, 0.32f))
        .In(Paint.Signal).Ball(new(0, 0, 0.34f), new(0.06f)).Build("Handle");

    static AudioClip click;

    static AudioClip Click => click ? click : click = Synth.Make("Switch", 0.12f, static time =>
        (Synth.Noise(time * 3000) + Synth.Sine(time * 190)) * Synth.Decay(time, 0.018f), 0.5f);

    /// <summary>Fires <see cref="simpleSwitch.objectToCallFunctions"/> at each press.</summary>
    public static simpleSwitch Button(Transform parent, Vector3 place, float yaw, string action, string name, Color color,
        float reach = Reach)
    {
        var thing = Show(parent, name, buttonPlate, place, yaw);
        Figures.Show("Knob", thing.Transform, knob, Paint.Material(color), new(0, 0, 0.06f));
        return Make(thing, action, name, push, reach);
    }

    /// <summary>Has two positions, and an event for each.</summary>
    public static simpleSwitch Lever(Transform parent, Vector3 place, float yaw, string on, string off, string name)
    {
        var thing = Show(parent, name, leverPlate, place, yaw);
        Figures.Show("Handle", thing.Transform, handle, Paint.Material(Color.White)).Transform.LocalEulerAngles = new(-50, 0, 0);
        var lever = Make(thing, on, name, pull, Reach);
        lever.useSingleSwitch = false;
        lever.GetComponent<deviceStringAction>().secondaryDeviceAction = off;
        return lever;
    }

    static SceneObject Show(Transform parent, string name, Mesh mesh, Vector3 place, float yaw)
    {
        var thing = Figures.Show(name, parent, mesh, Paint.Material(Color.White), place);
        thing.Transform.LocalRotation = Quaternion.Euler(0, yaw, 0);
        return thing;
    }

    static simpleSwitch Make(SceneObject thing, string action, string name, AnimationClip clip, float reach)
    {
        var moves = thing.AddComponent<ClipPlayer>();
        moves.Clips.Add(clip);
        var made = Usable.Around(thing, action, name, reach).SceneObject.AddComponent<simpleSwitch>();
        made.buttonAnimation = moves;
        made.pressSound = Click;
        made.audioSource = thing.AddComponent<AudioSource>();
        return made;
    }
}
