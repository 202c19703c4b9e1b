namespace Game.City;

/// <summary>Makes a moving platform carry people, vehicles and loose things.</summary>
public static class Carrier
{
    static readonly LayerMask carried = Masks.Ground | Masks.Characters;

    /// <summary>The space stands on the platform's origin.</summary>
    public static updateRigidbodyStateInsideRigidbodySystem Add(SceneObject platform, Vector3 space)
    {
        var aboard = Site.Space("Aboard", platform.Transform, new(0, space.Y / 2 + 0.05f, 0), space);
        var carrier = aboard.AddComponent<updateRigidbodyStateInsideRigidbodySystem>();
        carrier.layerMask = carried;
        carrier.mainTransform = carrier.mainParent = platform.Transform;
        carrier.mainRigidbody = platform.GetComponent<Body>();
        return carrier;
    }
}
