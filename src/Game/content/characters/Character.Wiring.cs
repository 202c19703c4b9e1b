namespace Game.Content;

// The framework finds much by name, and does nothing when a name is wrong. So content hands such names through these
// operations, as in "mode.cameraState = character.CameraState(name)": when all features are done, each must be known.
public sealed partial class Character
{
    readonly List<(string Kind, string Name, Func<bool> IsKnown)> expected = [];

    public string CameraState(string name) =>
        Expect("camera state", name, () => View.playerCameraStates.Exists(state => state.Name == name));

    public string AnimatorState(string name) =>
        Expect("animator state", name, () => Animator.Controller.Layers.Exists(layer => layer.States.Exists(state => state.Name == name)));

    public string Layer(string name) => Expect("layer", name, () => Layers.Find(name) >= 0);

    /// <summary>For the kinds of names that a feature keeps.</summary>
    public string Expect(string kind, string name, Func<bool> isKnown)
    {
        expected.Add((kind, name, isKnown));
        return name;
    }

    void CheckWiring()
    {
        foreach (var (kind, name, isKnown) in expected)
            if (!isKnown()) throw WiringException.Unknown(kind, name);
    }
}
