/*
 * Holds the settings that steer locking on, the state it is in, and copies of those settings that
 * may be changed for a while. recordLookAtValues fills the copies and has to run before a setter
 * puts one back. Most setters only write a field: they neither start nor end a lock, and what they
 * change takes effect when the lock-on code next reads it.
 */
namespace Zelmar;

// The settings and switches of locking on.
public partial class playerCamera
{
    /// <summary>
    /// Guards setLookAtTargetState in both directions, so a running lock has to be let go before
    /// this is cleared.
    /// </summary>
    public bool lookAtTargetEnabled;
    /// <summary>The player may ask for it.</summary>
    public bool canActivateLookAtTargetEnabled = true;
    /// <summary>
    /// Goes back to false by itself when a search in a free view finds nothing.
    /// </summary>
    public bool lookingAtTarget;
    /// <summary>The player asked for it, not a weapon that helps to aim.</summary>
    public bool lookintAtTargetByInput;
    /// <summary>
    /// May be set while lookingAtPoint is on: aim assist then puts the cursor on it, but the view
    /// follows the point.
    /// </summary>
    public Transform targetToLook;
    public Transform lookAtTargetTransform;
    /// <summary>How hard it steers: off the target, nearly on it, and in locked views.</summary>
    public float lookAtTargetSpeed;
    public float lookCloserAtTargetSpeed = 3;
    public float lookAtTargetSpeed2_5dView = 5;
    public float lookAtTargetSpeedOthersLockedViews = 5;
    public float maxDistanceToFindTarget;
    public bool lookAtBodyPartsOnCharacters;

    /// <summary>On the screen, from its centre.</summary>
    public bool useMaxDistanceToCameraCenter;
    /// <summary>
    /// Changes last until the lock ends or fails; setLookAtTargetState then puts the recorded pair
    /// back.
    /// </summary>
    public float maxDistanceToCameraCenter;

    public bool useTimeToStopAimAssist;
    /// <summary>
    /// Counted from the last setLookAtTargetState, and only for a lock the player didn't ask for.
    /// </summary>
    public float timeToStopAimAssist;
    public bool useTimeToStopAimAssistLockedCamera;
    /// <summary>
    /// Drops the target but leaves the lock on.
    /// </summary>
    public float timeToStopAimAssistLockedCamera;

    /// <summary>The target gets an outline.</summary>
    public bool useObjectToGrabFoundShader;
    public Shader objectToGrabFoundShader;
    public float shaderOutlineWidth;
    public Color shaderOutlineColor;
    public bool pauseOutlineShaderChecking;

    public bool useLookTargetIcon;
    public RectTransform lookAtTargetIconRectTransform;
    public SceneObject lookAtTargetIcon;
    /// <summary>Its two looks.</summary>
    public SceneObject lookAtTargetRegularIconGameObject, lookAtTargetIconWhenNotAiming;
    /// <summary>For the next time the icon is shown.</summary>
    public bool activateIconWhenNotAiming;

    public bool activateStrafeModeIfNoTargetsToLookFound;
    public bool strafeModeActivateFromNoTargetsFoundActive;
    /// <summary>Whoever aims in a locked view gets a target if there is one, and the next if he presses the button.</summary>
    public bool searchingToTargetOnLockedCamera;
    public bool canActiveLookAtTargetOnLockedCamera;

    /// <summary>Called on the target.</summary>
    public bool useRemoteEventsOnLockOn;
    /// <summary>
    /// Sent to the target's own object, once for each change of target.
    /// </summary>
    public List<string> remoteEventOnLockOnStart = new();
    public List<string> remoteEventOnLockOnEnd = new();

    public bool useEventsOnLockOn;
    /// <summary>
    /// Unlike the remote events, these go with the button: inputLookAtTarget invokes them when a
    /// press has changed lookingAtTarget.
    /// </summary>
    public EventList eventOnLockOnStart = new();
    public EventList eventOnLockOnEnd = new();

    public float originalLookAtTargetSpeed;
    public float originalMaxDistanceToFindTarget;
    public bool originalUseLookTargetIcon;
    public bool originalLookAtBodyPartsOnCharactersValue;
    public bool originalUseMaxDistanceToCameraCenter;
    public float originalMaxDistanceToCameraCenter;

    /// <summary>
    /// Run again after a setter, it would take the changed values for the originals.
    /// </summary>
    void recordLookAtValues()
    {
        originalLookAtTargetSpeed = lookAtTargetSpeed;
        originalMaxDistanceToFindTarget = maxDistanceToFindTarget;
        originalUseLookTargetIcon = useLookTargetIcon;
        originalLookAtBodyPartsOnCharactersValue = lookAtBodyPartsOnCharacters;
        originalUseMaxDistanceToCameraCenter = useMaxDistanceToCameraCenter;
        originalMaxDistanceToCameraCenter = maxDistanceToCameraCenter;
        // Without a parent, nothing but the lock-on code's own world pose moves it along.
        if (lookAtTargetTransform) lookAtTargetTransform.SetParent(null);
    }

    /// <summary>
    /// True for a mere point as well. A locked view on a point without a target gives true here and
    /// false from istargetToLookLocated.
    /// </summary>
    public override bool isPlayerLookingAtTarget() => lookingAtTarget;
    public override bool istargetToLookLocated() => targetToLook;
    public override Transform getCurrentTargetToLook() => targetToLook;
    /// <summary>
    /// Moves no outline and sets no flag; setLookAtTargetState does that too.
    /// </summary>
    public void setTargetToLook(Transform newTarget) => targetToLook = newTarget;

    public void setLookAtTargetEnabledState(bool state) => lookAtTargetEnabled = state;
    /// <summary>
    /// Stops the button only; setLookAtTargetState doesn't ask for it.
    /// </summary>
    public void setCanActivateLookAtTargetEnabledState(bool state) => canActivateLookAtTargetEnabled = state;
    /// <summary>
    /// Starts no search yet: the next setLookAtTargetState with true does, and one with false
    /// clears the flag.
    /// </summary>
    public void setLookAtTargetOnLockedCameraState() => searchingToTargetOnLockedCamera = true;
    /// <summary>
    /// Clears the flag without calling strafeFor, which the button's method does on each change.
    /// </summary>
    public void disableStrafeModeActivateFromNoTargetsFoundActive() => strafeModeActivateFromNoTargetsFoundActive = false;

    /// <summary>
    /// Counts in a free view while the target is off centre; the other gains stay as they are.
    /// </summary>
    public void setLookAtTargetSpeedValue(float newValue) => lookAtTargetSpeed = newValue;
    public void setOriginallookAtTargetSpeedValue() => lookAtTargetSpeed = originalLookAtTargetSpeed;
    public void setMaxDistanceToFindTargetValue(float newValue) => maxDistanceToFindTarget = newValue;
    public void setOriginalmaxDistanceToFindTargetValue() => maxDistanceToFindTarget = originalMaxDistanceToFindTarget;
    public void setUseLookTargetIconState(bool state) => useLookTargetIcon = state;
    public void setOriginalUseLookTargetIconValue() => useLookTargetIcon = originalUseLookTargetIcon;
    public void setLookAtBodyPartsOnCharactersState(bool state) => lookAtBodyPartsOnCharacters = state;
    public void setOriginalLookAtBodyPartsOnCharactersState() => lookAtBodyPartsOnCharacters = originalLookAtBodyPartsOnCharactersValue;
    public void setMaxDistanceToCameraCenter(bool useMaxDistance, float maxDistance)
    {
        useMaxDistanceToCameraCenter = useMaxDistance;
        maxDistanceToCameraCenter = maxDistance;
    }

    /// <summary>In pixels.</summary>
    public Vector2 getScreenCenter() => usingScreenSpaceCamera
        ? mainCamera.Viewport.Centre * ZLM_Utils.getScreenResolution()
        : new(Screen.Width / 2, Screen.Height / 2);

    public void checkEventOnLockedOnStart()
    {
        if (useEventsOnLockOn) eventOnLockOnStart.Invoke();
    }

    public void checkEventOnLockOnEnd()
    {
        if (useEventsOnLockOn) eventOnLockOnEnd.Invoke();
    }
}
