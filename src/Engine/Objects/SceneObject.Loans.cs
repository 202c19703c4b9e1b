namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>It hangs below something on loan: when that is destroyed, this stays behind without a parent.</summary>
    public bool OutlivesParent;
}
