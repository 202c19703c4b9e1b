namespace Engine;

public sealed partial class Animator
{
    LayerRun Layer(int layer)
    {
        Bind();
        return layer >= 0 && layer < layers.Length ? layers[layer] : null;
    }

    /// <summary>Enters a state at once. A state the layer lacks is ignored.</summary>
    public void Play(string state, int layer = 0, float normalizedTime = 0) => Play(Id(state), layer, normalizedTime);
    public void Play(int stateId, int layer = 0, float normalizedTime = 0)
    {
        if (Layer(layer)?.Find(stateId) is { } found) layers[layer].Enter(found, 0, normalizedTime);
    }

    /// <summary>Fades into a state in that many seconds, not in a share of the clip.</summary>
    public void CrossFade(string state, float seconds, int layer = 0, float offsetSeconds = 0) =>
        CrossFade(Id(state), seconds, layer, offsetSeconds);
    public void CrossFade(int stateId, float seconds, int layer = 0, float offsetSeconds = 0)
    {
        if (Layer(layer)?.Find(stateId) is { } found) layers[layer].Enter(found, seconds, 0, offsetSeconds);
    }

    public bool HasState(string state, int layer = 0) => Layer(layer)?.Find(Id(state)) != null;

    /// <summary>During a transition this is still the state it comes from.</summary>
    public AnimatorStateInfo GetCurrentState(int layer = 0) => Layer(layer)?.Current ?? default;

    /// <summary>During a transition, the state it leads to.</summary>
    public AnimatorStateInfo GetNextState(int layer = 0) => Layer(layer) is { Fading: true } run ? run.Next : default;
    public bool IsInTransition(int layer = 0) => Layer(layer) is { Fading: true };

    /// <summary>-1 for a name that no layer has.</summary>
    public int LayerIndex(string name)
    {
        Bind();
        return Array.FindIndex(layers, l => l.Layer.Name == name);
    }

    /// <summary>0 leaves the pose below untouched. The first layer always counts fully.</summary>
    public void SetLayerWeight(int layer, float weight)
    {
        if (Layer(layer) is { } run) run.Weight = Maths.Clamp01(weight);
    }
}
