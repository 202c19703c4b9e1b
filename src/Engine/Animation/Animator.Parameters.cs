namespace Engine;

public sealed partial class Animator
{
    float[] parameters = [];

    float[] before = [];

    internal ReadOnlySpan<float> Parameters => parameters;

    /// <summary>As they were in the last advance.</summary>
    internal ReadOnlySpan<float> ParametersBefore => before;

    int IndexOf(int id)
    {
        Bind();
        return Controller ? Controller.IndexOf(id) : -1;
    }

    float Get(int id) => IndexOf(id) is >= 0 and var index ? parameters[index] : 0;

    void Set(int id, float value)
    {
        // one that is not a number would spread into every bone
        if (float.IsFinite(value) && IndexOf(id) is >= 0 and var index) parameters[index] = value;
    }

    /// <summary>Transitions and blends see it at the next advance.</summary>
    public void SetFloat(string name, float value) => Set(Id(name), value);
    public void SetFloat(int id, float value) => Set(id, value);

    /// <summary>Moves towards the value in about the damping time.</summary>
    public void SetFloat(string name, float value, float dampTime, float deltaTime) => SetFloat(Id(name), value, dampTime, deltaTime);
    public void SetFloat(int id, float value, float dampTime, float deltaTime)
    {
        if (IndexOf(id) is not (>= 0 and var index)) return;
        // Nine tenths of the way in the damping time.
        var share = dampTime <= 0 ? 1 : 1 - MathF.Exp(-2.3f * MathF.Max(deltaTime, 0) / dampTime);
        Set(id, parameters[index] + (value - parameters[index]) * share);
    }

    public void SetInteger(string name, int value) => Set(Id(name), value);
    public void SetInteger(int id, int value) => Set(id, value);
    public void SetBool(string name, bool value) => Set(Id(name), value ? 1 : 0);
    public void SetBool(int id, bool value) => Set(id, value ? 1 : 0);

    /// <summary>Stays set until a transition uses it.</summary>
    public void SetTrigger(string name) => Set(Id(name), 1);
    public void SetTrigger(int id) => Set(id, 1);

    public float GetFloat(string name) => Get(Id(name));
    public float GetFloat(int id) => Get(id);
    public int GetInteger(string name) => (int)Get(Id(name));
    public int GetInteger(int id) => (int)Get(id);
    public bool GetBool(string name) => Get(Id(name)) != 0;
    public bool GetBool(int id) => Get(id) != 0;

    internal void UseTriggers(AnimatorTransition transition) => transition.UseTriggers(Controller, parameters);
}
