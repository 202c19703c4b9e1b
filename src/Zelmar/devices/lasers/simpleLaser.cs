/*
 * Runs five steps in each frame: animateLaser, aim, trace, compare and draw. aim finds what the
 * camera looks at and turns towards it, and trace finds what the beam meets, with its contact
 * events and damage. compare checks whether the laser has a free line to the camera's target and
 * may withdraw the hit, so draw has to come last. Its answer in sameObjectFound also decides
 * whether aim turns in the next frame.
 */
namespace Zelmar;

/// <summary>A beam that points ahead, or to where the camera looks. It ends at the first surface, and may sting it at a fixed
/// rate.</summary>
public class simpleLaser : laser
{
    /// <summary>
    /// The second value lifts the dot off the surface, so that the two don't flicker through each
    /// other.
    /// </summary>
    const float farAway = 1000, dotAboveSurface = 0.01f;

    public bool laserEnabled = true;
    /// <summary>The share of the remaining turn that it makes in a second.</summary>
    public float laserRotationSpeed = 20;
    /// <summary>
    /// The beam follows its own forward axis instead of the way to the camera's target.
    /// </summary>
    public bool useForwardDirection;
    public LayerMask layer;
    /// <summary>It follows the camera.</summary>
    public bool laserCanBeUsed;
    public Transform mainCameraTransform;

    // ---- what it does to what it meets
    public bool useObjectsToIgnoreList;
    /// <summary>
    /// These get neither damage nor remote events, yet they still stop the beam and count as
    /// contact.
    /// </summary>
    public List<SceneObject> objectsToIgnoreList = new();
    public bool applyDamageActive;
    public float damageAmount;
    /// <summary>Seconds from one sting to the next.</summary>
    public float applyDamageRate;
    public bool ignoreShield;
    public int damageTypeID = -1;
    public bool sendMessageOnContact;
    public EventList contactFunctions = new();
    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameList = new();

    // ---- its end
    /// <summary>Each of its axes scales the same axis of the reference's up.</summary>
    public Vector3 hitPointOffset;
    /// <summary>
    /// Without it hitPointOffset has no effect.
    /// </summary>
    public Transform offsetReference;
    public bool useLaserDot, useLaserDotIconOnScreen;
    public SceneObject laserDot;
    public laserDotOnScreenSystem mainLaserDotOnScreenSystem;

    // ---- state
    public float rayDistance;
    /// <summary>
    /// Where aim wants to turn; the transform follows it gradually.
    /// </summary>
    public Quaternion targetRotation;
    /// <summary>From the laser to what the camera looks at. None until it has followed one.</summary>
    public Vector3 hitPointCameraDirection;
    public SceneObject objectDetectedByCamera, objectDetectedByLaser;
    /// <summary>The laser has a free line to what the camera sees.</summary>
    public bool sameObjectFound;
    /// <summary>
    /// Set by trace, but compare can take it back within the same frame.
    /// </summary>
    public bool hittingSurface;
    public RaycastHit hit;
    public Vector3 hitPointPosition, currentHitNormal;
    /// <summary>
    /// The first belongs to trace and the second to compare, whose rays can differ when
    /// useForwardDirection is set.
    /// </summary>
    public SceneObject lastObjectDetected, lastSurfaceDetected;
    public bool laserDotActive;
    public float lastTimeDamageApplied;

    protected override void OnStart()
    {
        // Needed before the first frame, since every cast is limited by it.
        rayDistance = float.PositiveInfinity;
        StartRoutine(laserAnimation());
    }

    public void setLaserEnabledState(bool state)
    {
        laserEnabled = state;
        // without points there is nothing to see, also when somebody shows the whole room again
        if (lRenderer)
        {
            lRenderer.Enabled = state;
            lRenderer.PointCount = 0;
        }
        // Starts from rest each time, whether switched on or off.
        Transform.LocalRotation = Quaternion.Identity;
        if (!state) showDot(false);
        // Forgets the last sting, so a beam switched on again needn't wait out the old interval.
        lastTimeDamageApplied = 0;
    }

    protected override void OnFrame()
    {
        if (!laserEnabled) return;
        // Works with the laserDistance of the frame before, as trace comes later.
        animateLaser();
        aim();
        trace();
        compare();
        draw();
    }

    // ---- where it points

    bool cast(Vector3 from, Vector3 way, out RaycastHit found)
    {
        found = default;
        // A zero direction means that no camera has been followed yet, and counts as meeting
        // nothing.
        return way != Vector3.Zero && Physics.Raycast(from, way, out found, rayDistance, layer, hitTriggers: false);
    }

    /// <summary>
    /// With a speed of 20 and a Time.Delta of 0.02, it covers 0.4 of the remaining turn.
    /// </summary>
    Quaternion turned(Quaternion from, Quaternion to) => Maths.Slerp(from, to, Time.Delta * laserRotationSpeed);

    void turnToRest() => Transform.LocalRotation = turned(Transform.LocalRotation, Quaternion.Identity);

    void aim()
    {
        objectDetectedByCamera = null;
        if (!laserCanBeUsed || !mainCameraTransform)
        {
            // Without a camera hitPointCameraDirection keeps its last value.
            if (sameObjectFound) turnToRest();
            return;
        }
        // Holds when the camera sees nothing; otherwise the line from the laser to the seen point
        // replaces it, because the laser doesn't sit where the camera does.
        hitPointCameraDirection = mainCameraTransform.Forward;
        if (cast(mainCameraTransform.Position, mainCameraTransform.Forward, out var seen))
        {
            hitPointCameraDirection = (seen.Point - Transform.Position).Normalized;
            objectDetectedByCamera = seen.Collider.SceneObject;
            currentHitNormal = seen.Normal;
        }
        targetRotation = Maths.LookRotation(hitPointCameraDirection);
        // Uses the answer of the last frame; while the line is blocked, compare turns the laser to
        // rest instead.
        if (sameObjectFound) Transform.Rotation = turned(Transform.Rotation, targetRotation);
    }

    // ---- what it meets

    void trace()
    {
        hittingSurface = cast(Transform.Position, useForwardDirection ? Transform.Forward : hitPointCameraDirection, out hit);
        if (!hittingSurface) return;
        // Multiplied axis by axis: an up of (0, 1, 0) and an offset of (0.5, 0.2, 0) move the
        // point by (0, 0.2, 0).
        hitPointPosition = hit.Point + (offsetReference ? offsetReference.Up * hitPointOffset : Vector3.Zero);
        currentHitNormal = hit.Normal;
        laserDistance = hit.Distance;
        var thing = hit.Collider.SceneObject;
        if (thing != lastObjectDetected)
        {
            lastObjectDetected = thing;
            if (sendMessageOnContact) contactFunctions.Invoke();
        }
        if (applyDamageActive && Time.Now > lastTimeDamageApplied + applyDamageRate) sting(thing);
    }

    bool isIgnored(SceneObject thing) => useObjectsToIgnoreList && objectsToIgnoreList.Contains(thing);

    /// <summary>Walls don't count as stung: whoever steps into the beam is hurt at once.</summary>
    void sting(SceneObject thing)
    {
        // Something that can't be damaged leaves the clock alone, but an ignored thing restarts it
        // without being hurt. With a rate of 0.5, whoever follows an ignored thing into the beam
        // may wait up to half a second.
        if (!isIgnored(thing) && !applyDamage.objectCanBeDamaged(thing)) return;
        lastTimeDamageApplied = Time.Now;
        if (isIgnored(thing)) return;
        // Takes the true point of contact, without the offset used for drawing.
        applyDamage.checkHealth(SceneObject, thing, damageAmount, -Transform.Forward, hit.Point, SceneObject, damageConstant: true,
            searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false, canActivateReactionSystemTemporally: false,
            damageReactionID: -1, damageTypeID);
    }

    void compare()
    {
        objectDetectedByLaser = cast(Transform.Position, hitPointCameraDirection, out var seen) ? seen.Collider.SceneObject : null;
        // Two nulls match as well: a laser that never followed a camera finds nothing on either
        // side, and so keeps the hit from trace.
        sameObjectFound = objectDetectedByLaser == objectDetectedByCamera;
        if (objectDetectedByLaser != lastSurfaceDetected)
        {
            // Nothing is stored too, so a thing that leaves the line and returns gets its events
            // again.
            lastSurfaceDetected = objectDetectedByLaser;
            callRemoteEvents(lastSurfaceDetected);
        }
        if (sameObjectFound) return;
        // Something blocks the way to the camera's target, so the beam is drawn as if it had met
        // nothing.
        hittingSurface = false;
        turnToRest();
    }

    /// <summary>
    /// Called on each change, also to nothing, hence the check for a missing thing.
    /// </summary>
    void callRemoteEvents(SceneObject thing)
    {
        if (!useRemoteEventOnObjectsFound || !thing || isIgnored(thing)) return;
        var events = thing.GetComponent<remoteEventSystem>();
        if (!events) return;
        foreach (var name in remoteEventNameList) events.callRemoteEvent(name);
    }

    // ---- the picture

    void draw()
    {
        if (!hittingSurface) laserDistance = farAway;
        // With a camera, a beam that meets nothing ends 1000 metres along the camera's view, so
        // that it runs towards the middle of the picture.
        var onward = laserCanBeUsed && mainCameraTransform ? mainCameraTransform : Transform;
        if (lRenderer)
        {
            lRenderer.PointCount = 2;
            lRenderer.SetPoint(0, Transform.Position);
            lRenderer.SetPoint(1, hittingSurface ? hitPointPosition : onward.Position + onward.Forward * farAway);
        }
        showDot(hittingSurface);
        // Also ends here when useLaserDot is off, since the dot then never becomes active.
        if (!laserDotActive) return;
        if (useLaserDotIconOnScreen && mainLaserDotOnScreenSystem) mainLaserDotOnScreenSystem.updateLaserDotPosition(hitPointPosition);
        if (laserDot) laserDot.Transform.SetPositionAndRotation(hitPointPosition + currentHitNormal * dotAboveSurface,
            Maths.LookRotation(currentHitNormal, Transform.Up));
    }

    void showDot(bool state)
    {
        // Acts only on a change, so draw can call it in each frame.
        if (!useLaserDot || state == laserDotActive) return;
        laserDotActive = state;
        // Either the icon on the screen or the object in the scene is shown, not both.
        if (!useLaserDotIconOnScreen) laserDot.showIfThere(state);
        else if (mainLaserDotOnScreenSystem) mainLaserDotOnScreenSystem.setLasetDotIconActiveState(state);
    }
}
