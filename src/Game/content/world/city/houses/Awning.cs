namespace Game.City;

/// <summary>Cloth over a door. It carries nobody, so it rolls up to its wall for who climbs past, and for the view of a brawl.</summary>
public sealed class Awning : Component
{
    const float HalfWidth = 3.4f, Depth = 2, Top = 3.4f, RolledUp = 0.06f, RollSeconds = 0.15f, StaysSeconds = 1;

    float lastAsked;
    Routine rolling;

    public static void MakeWayFor(Vector3 feet)
    {
        foreach (var awning in SceneObject.FindComponents<Awning>())
            if (awning.IsInTheWayOf(feet)) awning.MakeWay();
    }

    bool IsInTheWayOf(Vector3 feet)
    {
        var place = Transform.InverseTransformPoint(feet);
        return MathF.Abs(place.X) < HalfWidth && place.Y < Top && place.Z > 0 && place.Z * Transform.LocalScale.Z < Depth;
    }

    void MakeWay()
    {
        lastAsked = Time.Now;
        if (rolling is not { IsRunning: true }) rolling = StartRoutine(Roll());
    }

    IEnumerator Roll()
    {
        GetComponent<MeshRenderer>().IsStatic = false;
        do
        {
            yield return null;
            var (scale, wanted) = (Transform.LocalScale, Time.Now < lastAsked + StaysSeconds ? RolledUp : 1);
            Transform.LocalScale = scale with { Z = Maths.MoveTowards(scale.Z, wanted, Time.Delta / RollSeconds) };
        }
        while (Transform.LocalScale.Z < 1 || Time.Now < lastAsked + StaysSeconds);
    }
}
