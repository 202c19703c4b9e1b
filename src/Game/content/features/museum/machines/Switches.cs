namespace Game.Museum;

/// <summary>Buttons. Their place is a point on a wall, and they look along the yaw.</summary>
static class Switches
{
    static readonly AnimationClip push = new AnimationClip("simpleSwitch", 0.3f)
        .Move("Knob", (0, new(0, 0, 0.06f)), (0.12f, new(0, 0, 0.01f)), (0.3f, new(0, 0, 0.06f)));
    static readonly Mesh plate = new MeshBuilder().In(Color.Hex(0x39424D)).Block(new(0, -0.14f, 0), new(0.24f, 0.28f, 0.06f))
        .Build("Button Plate");
    static readonly Mesh knob = new MeshBuilder().At(Vector3.Zero, Quaternion.Euler(90, 0, 0)).Pillar(Vector3.Zero, 0.07f, 0.05f)
        .Build("Knob");

    static AudioClip click;

    static AudioClip Click => click ? click : click = Synth.Make("Switch", 0.12f, static time =>
        (Synth.Noise(time * 3000) + Synth.Sine(time * 190)) * Synth.Decay(time, 0.018f), 0.5f);

    /// <summary>Fires <see cref="simpleSwitch.objectToCallFunctions"/> at each press.</summary>
    public static simpleSwitch Button(Transform parent, Vector3 place, float yaw, string action, string name, Color color,
        float reach = 1.5f)
    {
        var thing = Figures.Show(name, parent, plate, Paint.Material(Color.White), place);
        thing.Transform.LocalRotation = Quaternion.Euler(0, yaw, 0);
        Figures.Show("Knob", thing.Transform, knob, Paint.Material(color), new(0, 0, 0.06f));
        var moves = thing.AddComponent<ClipPlayer>();
        moves.Clips.Add(push);
        var made = Usable.Around(thing, action, name, reach).SceneObject.AddComponent<simpleSwitch>();
        made.buttonAnimation = moves;
        made.pressSound = Click;
        made.audioSource = thing.AddComponent<AudioSource>();
        return made;
    }
}
