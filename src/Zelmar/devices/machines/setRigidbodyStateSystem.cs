/*
 * Turns kinematic bodies into moving ones and can then push or blast them. The calls for the whole
 * list go through bodies(), which passes over empty entries and objects without a Body, while
 * addForceToThis works on the component's own object. Both kinds of push end in push().
 */
namespace Zelmar;

/// <summary>Sets still things free, and pushes or blasts them.</summary>
public class setRigidbodyStateSystem : Component
{
    public ForceMode forceMode;
    public float forceAmount;
    public float explosionRadius;
    /// <summary>How far below the centre a blast seems to come from.</summary>
    public float explosioUpwardAmount;
    public bool checkToAddRigidbodyIfNotFound;
    public bool unparentRigidbody;
    public List<SceneObject> rigidbodyList = new();

    /// <summary>
    /// Evaluated anew by each foreach, so a change to the list counts from the next call.
    /// </summary>
    IEnumerable<Body> bodies() => rigidbodyList.Where(static thing => thing).Select(static thing => thing.GetComponent<Body>())
        .Where(static body => body);

    /// <summary>Whatever the state, they are free afterwards.</summary>
    public void setKinematicState(bool state)
    {
        foreach (var body in bodies()) body.IsKinematic = false;
    }

    public void addForce(Transform forceDirection)
    {
        foreach (var body in bodies()) push(body, forceDirection);
    }

    void push(Body body, Transform forceDirection)
    {
        // A kinematic body doesn't answer to forces, so it must be freed first.
        body.IsKinematic = false;
        body.AddForce(forceDirection.Up * forceAmount, forceMode);
    }

    public void addExplosiveForce(Transform explosionCenter)
    {
        foreach (var body in bodies())
        {
            body.IsKinematic = false;
            body.AddExplosionForce(forceAmount, explosionCenter.Position, explosionRadius, explosioUpwardAmount, forceMode);
        }
    }

    public void addForceToThis(Transform forceDirection)
    {
        var body = checkToAddRigidbodyIfNotFound ? SceneObject.GetOrAddComponent<Body>() : GetComponent<Body>();
        // Without a body the object also keeps its parent.
        if (!body) return;
        if (unparentRigidbody) Transform.SetParent(null);
        push(body, forceDirection);
    }
}
