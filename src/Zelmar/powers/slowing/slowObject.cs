/*
 * Passes a slow-down on to the slowObjectsColor component that runs it. Requests come through
 * activateStateAffected, with the colours set here, or straight to slowDown with the caller's own.
 * The running component then reads the custom speed, the ignored meshes and the events back from
 * this one.
 */
namespace Zelmar;

/// <summary>Marks anything as something that can be slowed down or frozen.</summary>
public class slowObject : characterStateAffectedInfo
{
    public bool useCustomSlowSpeed;
    public float customSlowSpeed;
    /// <summary>Hears the speed messages, with all below it. This object when empty.</summary>
    public SceneObject objectToCallFunction;
    public bool useSlowObjectColor = true;
    public Color customSlowObjectsColor;
    public bool useMeshesToIgnore;
    public List<Transform> meshesToIgnore = [];
    public EventList eventOnReducedSpeed = new();
    public EventList eventOnRegularSpeed = new();

    /// <summary>
    /// The two numbers change places on the way: 6 seconds at 0.2 arrive as speedFactor 0.2 and
    /// seconds 6.
    /// </summary>
    public override void activateStateAffected(float stateDuration, float stateAmount) =>
        slowDown(useSlowObjectColor, customSlowObjectsColor, stateAmount, stateDuration);

    public void slowDown(bool tinted, Color tint, float speedFactor, float seconds)
    {
        var target = getObjectToCallFunction();
        // A second hit finds the running driver and restarts it, so the original colours it has
        // stored are kept.
        var driver = target.GetComponent<slowObjectsColor>();
        if (!driver) driver = target.AddComponent<slowObjectsColor>();
        driver.startSlowObject(tinted, tint, speedFactor, seconds, this);
    }

    public SceneObject getObjectToCallFunction() => objectToCallFunction ? objectToCallFunction : SceneObject;
    public bool isUseCustomSlowSpeedEnabled() => useCustomSlowSpeed;
    public float getCustomSlowSpeed() => customSlowSpeed;
    public bool useMeshesToIgnoreEnabled() => useMeshesToIgnore;
    /// <summary>
    /// Empty entries are skipped; a part counts if it is a listed transform or lies below one.
    /// </summary>
    public bool checkChildsObjectsToIgnore(Transform part) => meshesToIgnore.Exists(mesh => mesh && (part == mesh || part.IsBelow(mesh)));
    public void checkEventOnReducedSpeed() => eventOnReducedSpeed.Invoke();
    public void checkEventOnRegularSpeed() => eventOnRegularSpeed.Invoke();
}
