namespace Zelmar;

/// <summary>The parts of a machine that spin while it runs.</summary>
public class deviceToActive : Component
{
    const float degreesPerSecond = 200;

    public SceneObject[] centers = [];
    public bool activate;

    protected override void OnFrame()
    {
        if (!activate) return;
        foreach (var part in centers)
            if (part) part.Transform.Rotate(Vector3.Up, degreesPerSecond * Time.Delta);
    }

    public void changeStateMachine(bool state) => activate = state;
}
