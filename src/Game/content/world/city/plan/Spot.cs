namespace Game.City;

/// <summary>A named point of the city where somebody can stand, and the way he looks there.</summary>
public sealed class Spot : Component
{
    public const string Start = "Start";

    public float Yaw => Transform.EulerAngles.Y;

    public static Spot Find(string name)
    {
        foreach (var spot in SceneObject.FindComponents<Spot>())
            if (spot.Name == name) return spot;
        throw WiringException.Unknown("place", name);
    }
}
