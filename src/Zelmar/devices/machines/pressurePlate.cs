/*
 * Lists the bodies in its trigger and, while usingPlate is set, compares the height of plate with
 * finalPosition in each frame. Crossing minDistance invokes unlockFunctionCall on the way down and
 * lockFunctionCall on the way up. Nothing here moves the plate; the code only reads where it is.
 */
namespace Zelmar;

/// <summary>A plate that things press down by their weight.</summary>
public class pressurePlate : Component
{
    /// <summary>Metres by which it may stay above its lowest place.</summary>
    public float minDistance;
    public List<string> tagsToIgnore = ["Player"];
    /// <summary>Down, and up again.</summary>
    public EventList unlockFunctionCall = new(), lockFunctionCall = new();

    public bool usingPlate;
    public bool activeFunctionCalled, disableFunctionCalled;
    public List<SceneObject> objects = new();
    /// <summary>What is pressed down.</summary>
    public SceneObject plate;
    public Transform finalPosition;
    public List<Collider> colliders = new();

    Routine watch;

    protected override void OnStart()
    {
        colliders = [.. GetComponentsInChildren<Collider>()];
        var surface = plate ? plate.GetComponent<Collider>() : null;
        if (!surface) return;
        // Without this the plate would collide with the other colliders of its own object.
        foreach (var other in colliders)
            if (other != surface) Physics.IgnoreCollision(surface, other);
    }

    bool counts(SceneObject thing) => thing.GetComponent<Body>() && !tagsToIgnore.Contains(thing.Tag);

    protected override void OnTriggerEnter(Collider other)
    {
        var thing = other.SceneObject;
        if (!counts(thing) || thing == plate) return;
        // Something that arrives within the second after the last one left cancels the pending
        // stop, which would otherwise end the watch with a weight on the plate.
        StopRoutine(watch);
        usingPlate = true;
        if (!objects.Contains(thing)) objects.Add(thing);
    }

    protected override void OnTriggerExit(Collider other)
    {
        // Things that were not counted are not in the list, so Remove returns false and their
        // leaving changes nothing.
        if (!objects.Remove(other.SceneObject) || objects.Count > 0) return;
        StopRoutine(watch);
        watch = StartRoutine(stopWatching());
    }

    /// <summary>It needs a moment to rise.</summary>
    IEnumerator stopWatching()
    {
        yield return Wait.Seconds(1);
        usingPlate = false;
    }

    protected override void OnFrame()
    {
        if (!usingPlate || !plate || !finalPosition) return;
        var isDown = plate.Transform.Position.Y - finalPosition.Position.Y < minDistance;
        // Calls only on a change. The flag starts as false, so a plate that begins raised does not
        // invoke lockFunctionCall.
        if (isDown == activeFunctionCalled) return;
        activeFunctionCalled = isDown;
        disableFunctionCalled = !isDown;
        (isDown ? unlockFunctionCall : lockFunctionCall).Invoke();
    }
}
