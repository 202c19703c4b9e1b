namespace Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }

/// <summary>A finger on the screen; pixels, origin bottom left. An ended one is listed for one more frame.</summary>
public record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Delta = default)
{
    /// <summary>No finger has this number.</summary>
    public static readonly Touch None = new(-1, TouchPhase.Canceled, default);
}
