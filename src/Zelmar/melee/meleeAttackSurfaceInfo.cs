/*
 * Holds the settings by which an object answers a weapon that hits it: a name for its surface,
 * whether a thrown weapon sticks, and event lists behind switches of their own. Nothing here looks
 * for hits; a landing throw finds the component, reads its fields and calls its event checks. The
 * name can be swapped during play and put back from a copy taken at start.
 */
namespace Zelmar;

/// <summary>Says what a thing is made of, for the fists and weapons that hit it.</summary>
public class meleeAttackSurfaceInfo : Component
{
    public bool surfaceEnabled = true;
    public string surfaceName;

    // ---- a weapon thrown at it
    public bool useOffsetTransformOnWeaponThrow;
    public Transform offsetTransformOnWeaponThrow;
    public bool useOffsetDistanceOnWeaponThrow;
    public float offsetDistanceOnWeaponThrow;
    public bool disableInstaTeleportOnThisSurface;
    /// <summary>
    /// While this is false the weapon decides for itself. When it is true the next field wins, even
    /// over a weapon set not to attach, unless the target has just died.
    /// </summary>
    public bool setAttachMeleeWeaponOnSurfaceValue;
    public bool attachMeleeWeaponOnSurfaceValue;

    public bool ignoreDurability;
    /// <summary>0 is plain wear.</summary>
    public float extraDurabilityMultiplier;

    public bool useEventOnSurfaceDetected;
    public EventList eventOnSurfaceDeteceted = new();
    public bool useEventOnThrowWeapon;
    public EventList eventOnThrowWeapon = new();
    public bool useEventOnReturnWeapon;
    public EventList eventOnReturnWeapon = new();
    public bool useRemoteEvent;
    public List<string> remoteEventNameList = new();
    public bool useRemoteEventOnWeapon;
    public List<string> remoteEventOnWeaponNameList = new();
    public bool showDebugPrint;

    public bool ignoreSurfaceActive;

    string originalSurfaceName;

    /// <summary>
    /// A name set before this runs becomes the original; restoring before it would put null in
    /// surfaceName.
    /// </summary>
    protected override void OnStart() => originalSurfaceName = surfaceName;

    public string getSurfaceName() => surfaceName;
    /// <summary>
    /// ignoreSurfaceActive wins over surfaceEnabled. A landing throw asks this only if the info
    /// sits elsewhere than on the object struck.
    /// </summary>
    public bool isSurfaceEnabled() => surfaceEnabled && !ignoreSurfaceActive;
    public void setNewSurfaceName(string newName) => surfaceName = newName;
    public void setOriginalSurfaceName() => surfaceName = originalSurfaceName;
    public void setUseRemoteEventState(bool state) => useRemoteEvent = state;
    public void setUseRemoteEventOnWeaponState(bool state) => useRemoteEventOnWeapon = state;

    public void setIgnoreSurfaceActiveState(bool state)
    {
        ignoreSurfaceActive = state;
        if (showDebugPrint) Log.Write($"ignore surface active {state}");
    }

    public void checkEventOnSurfaceDetected()
    {
        if (useEventOnSurfaceDetected) eventOnSurfaceDeteceted.Invoke();
    }

    public void checkEventOnThrowWeapon()
    {
        if (!useEventOnThrowWeapon) return;
        if (showDebugPrint) Log.Write($"event on throw weapon activated {Name}");
        eventOnThrowWeapon.Invoke();
    }

    public void checkEventOnReturnWeapon()
    {
        if (!useEventOnReturnWeapon) return;
        if (showDebugPrint) Log.Write($"event on return weapon activated {Name}");
        eventOnReturnWeapon.Invoke();
    }
}
