namespace Zelmar;

/// <summary>Where a gear belongs. The first one that comes near is taken out of the hands, turned, and slid on to its axle.</summary>
public class putGear : Component
{
    const float metresPerSecond = 5;

    public bool disposed, engaged;
    /// <summary>Before the axle, and on it.</summary>
    public SceneObject initPos, finalPos;
    public SceneObject parent;
    public EventList eventOnGearPlaced = new();
    public SceneObject gear;
    public Vector3 movePos;
    public grabbedObjectState currentGrabbedObject;

    protected override void OnStart()
    {
        if (initPos) movePos = initPos.Transform.Position;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (gear || !Enabled || !finalPos || !other.GetComponent<rotatoryGear>()) return;
        gear = other.SceneObject;
        currentGrabbedObject = gear.GetComponent<grabbedObjectState>();
        if (currentGrabbedObject) ZLM_Utils.dropObject(currentGrabbedObject.currentHolder, gear);
        if (gear.GetComponent<Body>() is var body && body) SceneObject.DestroyNow(body);
        if (parent) gear.Transform.SetParent(parent.Transform);
        setSolid(false);
        eventOnGearPlaced.Invoke();
        StartRoutine(turn());
    }

    /// <summary>On its way it would push whoever has brought it through the wall.</summary>
    void setSolid(bool state)
    {
        foreach (var part in gear.GetComponentsInChildren<Collider>()) part.Enabled = state;
    }

    IEnumerator turn()
    {
        for (var time = 0f; time < 1;)
        {
            time += Time.Delta;
            gear.Transform.Rotation = Maths.Slerp(gear.Transform.Rotation, finalPos.Transform.Rotation, time);
            yield return null;
        }
        disposed = true;
    }

    protected override void OnFrame()
    {
        if (!disposed || !gear) return;
        gear.Transform.Position = Maths.MoveTowards(gear.Transform.Position, movePos, metresPerSecond * Time.Delta);
        if (!Maths.Same(gear.Transform.Position, movePos)) return;
        if (engaged)
        {
            setSolid(true);
            Enabled = false;
        }
        else movePos = finalPos.Transform.Position;
        engaged = !engaged;
    }
}
