namespace Zelmar;

/// <summary>Its children that are tagged "moving" go round the sun.</summary>
public class solarSystem : Component
{
    /// <summary>How far from the sun a planet has the speed that is told.</summary>
    const float usualDistance = 20;

    public SceneObject sun;
    /// <summary>Degrees per second.</summary>
    public float speed;
    /// <summary>The farther, the slower.</summary>
    public bool useDistance;
    public List<SceneObject> planets = new();

    protected override void OnStart() => planets.AddRange(GetComponentsInChildren<Transform>()
        .Where(static part => part.SceneObject.Tag == "moving").Select(static part => part.SceneObject));

    protected override void OnFrame()
    {
        if (!sun) return;
        var centre = sun.Transform.Position;
        foreach (var planet in planets)
        {
            var distance = Vector3.Distance(centre, planet.Transform.Position);
            var pace = useDistance ? Maths.Divide(speed, distance / usualDistance) : speed;
            planet.Transform.RotateAround(centre, planet.Transform.Up, pace * Time.Delta);
        }
    }
}
