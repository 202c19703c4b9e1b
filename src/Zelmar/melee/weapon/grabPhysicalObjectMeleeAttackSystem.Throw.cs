/*
 * Holds the settings of the throw and the return, and does the small part of the flight that
 * belongs to the weapon: its events, its trail and the objectThrown flag. Whoever moves the weapon
 * calls checkEventOnThrow and checkEventOnReturn with true at the start and false at the end. Both
 * go through tellOfFlight, which invokes the matching event and switches the trail. The flag is
 * separate and has to be set with setObjectThrownState.
 */
namespace Zelmar;

/// <summary>How it flies and comes back, and the trail that it leaves.</summary>
public partial class grabPhysicalObjectMeleeAttackSystem
{
    // ---- the throw
    public bool canThrowObject;
    /// <summary>Metres a second, when it is thrown as an impulse.</summary>
    public float throwSpeed;
    /// <summary>With 0 the throw's action has to call the launch.</summary>
    public float delayToThrowObject;
    public float maxTimeOnAirIfNoSurfaceFound;
    public bool useThrowActionName;
    public string throwActionName = "";
    public bool throwObjectWithRotation = true;
    /// <summary>Degrees a second.</summary>
    public float throwObjectRotationSpeed = 500;
    public bool rotateObjectToThrowDirection;
    public bool rotateWeaponToSurfaceLocatedWhenCloseEnough;
    public bool useCutOnThrowObject;

    // ---- marking targets while the button is held
    public bool holdToThrowObjectEnabled;
    public bool locateObjectstToTrackOnHoldEnabled;
    public LayerMask layerToLocateObjectsToTrack;
    public float maxRaycastDistanceToLocateObjectToTrack;
    public float followObjectOnThrowMeleeWeaponSpeed = 45;

    // ---- what it meets
    /// <summary>It flies on through whatever has a body.</summary>
    public bool ignoreRigidbodiesOnThrowWeapon;
    public bool pushCharactersDetectedOnIgnoreRigidbodiesOnThrowWeapon;
    public float pushCharactersDetectedOnIgnoreRigidbodiesOnThrowWeaponMultiplier = 1;
    public string pushCharactersDetectedOnIgnoreRigidbodiesOnThrowWeaponMessageNameToSend = "pushCharacter";
    public float damageOnSurfaceDetectedOnThrow;
    public float forceToApplyToSurfaceFound, forceExtraToApplyOnVehiclesFound;
    public bool ignoreAttachToLocatedObjectOnThrow;
    public Transform attachToCharactersReferenceTransform;
    public float attachToSurfaceAdjustSpeed = 5;
    public bool useRemoteEventOnThrow;
    public List<string> remoteEventOnThrowNameList = new();

    // ---- the way back
    public bool canReturnObject;
    public bool canReUseObjectIfNotReturnActive = true;
    public bool canReturnWeaponIfNoSurfaceFound, ignoreIfSurfaceFoundToReturnWeapon;
    public bool returnWeaponIfObjectDetected;
    public float delayToReturnObject;
    /// <summary>Metres a second: on its way, and on the last stretch.</summary>
    public float returnSpeed, resetObjectRotationSpeed;
    public bool useSplineForReturn = true;
    /// <summary>The seconds that the curve takes.</summary>
    public float returnSplineSpeed;
    public bool returnObjectWithRotation = true;
    public float returnObjectRotationSpeed = 500;
    public bool useStartReturnActionName, useEndReturnActionName;
    public string startReturnActionName = "", endReturnActionName = "";
    public bool useCutOnReturnObject;
    public bool applyDamageOnSurfaceDetectedOnReturn;
    public float damageOnSurfaceDetectedOnReturn;
    public bool applyDamageOnObjectReturnPath = true;
    public float damageOnObjectReturnPath = 20;
    public bool pushCharactersDetectedOnIgnoreRigidbodiesOnReturnWeapon;
    public float pushCharactersDetectedOnIgnoreRigidbodiesOnReturnWeaponMultiplier = 1;
    public string pushCharactersDetectedOnIgnoreRigidbodiesOnReturnWeaponMessageNameToSend = "pushCharacter";
    public bool useRemoteEventOnReturn;
    public List<string> remoteEventOnReturnNameList = new();

    // ---- going after it
    public bool teleportPlayerOnThrowEnabled = true;
    public bool throwWeaponQuicklyAndTeleportIfSurfaceFound;
    public float extraSpeedOnThrowWeaponQuicklyAndTeleport = 6;

    /// <summary>
    /// One switch for all four events below; the trail has its own.
    /// </summary>
    public bool useEventsOnThrowReturn;
    public EventList eventOnThrowStart = new();
    public EventList eventOnThrowEnd = new();
    public EventList eventOnReturnStart = new();
    public EventList eventOnReturnEnd = new();

    public bool useTrailOnThrowReturn;
    /// <summary>
    /// A divisor in fadeTrail, so a higher value makes the trail fade more slowly. With 0 or less
    /// it is gone in one step.
    /// </summary>
    public float trailSpeed = 10;
    public TrailRenderer mainTraileRenderer;

    public bool objectThrown;

    /// <summary>
    /// The running fade, kept so that the next change of the trail can stop it.
    /// </summary>
    Routine trailCoroutine;

    public void setObjectThrownState(bool state) => objectThrown = state;
    public bool isObjectThrown() => objectThrown;

    public void checkEventOnThrow(bool state) => tellOfFlight(state, state ? eventOnThrowStart : eventOnThrowEnd);
    public void checkEventOnReturn(bool state) => tellOfFlight(state, state ? eventOnReturnStart : eventOnReturnEnd);

    void tellOfFlight(bool flying, EventList told)
    {
        if (useEventsOnThrowReturn) told.Invoke();
        if (useTrailOnThrowReturn) setTrailActiveState(flying);
    }

    /// <summary>
    /// Puts the trail out without invoking the events of a throw or return that ends.
    /// </summary>
    public void checkDisableTrail()
    {
        if (useTrailOnThrowReturn) setTrailActiveState(false);
    }

    public void stopDisableTrailCoroutine() => LetGoOf(trailCoroutine);

    public void setTrailActiveState(bool state)
    {
        // Comes first, so that an old fade can neither shorten the trail that is now switched on
        // nor disable it at its end.
        stopDisableTrailCoroutine();
        if (!mainTraileRenderer) return;

        // A fade leaves the length at 0 or below, so a new flight has to start from the full
        // length again.
        if (state) mainTraileRenderer.Length = 1;
        // Enabled without a renderer before it is this component's own flag. While it is set the
        // trail goes out at once; otherwise it fades.
        if (state || Enabled) mainTraileRenderer.Enabled = state;
        else trailCoroutine = StartRoutine(fadeTrail());
    }

    IEnumerator fadeTrail()
    {
        // With finally the renderer is also disabled when the fade is disposed of halfway, not
        // just when the length has run out.
        try
        {
            for (var t = 0f; mainTraileRenderer.Length > 0;)
            {
                // The step itself grows, so the fade speeds up. With trailSpeed 10 and frames of
                // 0.02 seconds, t is 0.002, 0.004, 0.006 and so on; the sum passes 1 in the 32nd
                // frame, after about 0.64 seconds.
                t += trailSpeed > 0 ? Time.Delta / trailSpeed : 1;
                mainTraileRenderer.Length -= t;
                yield return null;
            }
        }
        finally
        {
            mainTraileRenderer.Enabled = false;
        }
    }
}
