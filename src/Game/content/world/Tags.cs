namespace Game.Content;

/// <summary>The framework knows these tags as they are spelt here.</summary>
public static class Tags
{
    public const string Player = "Player", Enemy = "enemy", Friend = "friend";
    public const string Vehicle = "vehicle", Device = "device";
    /// <summary>What can be grabbed.</summary>
    public const string Box = "box";
    /// <summary>Ground that carries whoever stands on it, and ground that can be walked round.</summary>
    public const string Moving = "moving", Sphere = "sphere";
    /// <summary>The life in the streets.</summary>
    public const string Traffic = "Vehicle", PasserBy = "Human";
}
