namespace Zelmar;

// Locking the view on a target.
public partial class playerCamera
{
    public bool lookAtTargetEnabled;
    public bool lookingAtTarget;
    public Transform targetToLook;
    public Transform lookAtTargetTransform;
    public bool useLookTargetIcon;
    public RectTransform lookAtTargetIconRectTransform;
    public float lookAtTargetSpeed;
    public float maxDistanceToFindTarget;
    public bool lookAtBodyPartsOnCharacters;
    public float originalLookAtTargetSpeed;
    public float originalMaxDistanceToFindTarget;
    public bool originalUseLookTargetIcon;

    void recordLookAtValues()
    {
        originalLookAtTargetSpeed = lookAtTargetSpeed;
        originalMaxDistanceToFindTarget = maxDistanceToFindTarget;
        originalUseLookTargetIcon = useLookTargetIcon;
        if (lookAtTargetTransform) lookAtTargetTransform.SetParent(null);
    }

    public override bool isPlayerLookingAtTarget() => lookingAtTarget;
    public override bool istargetToLookLocated() => targetToLook;
    public override Transform getCurrentTargetToLook() => targetToLook;
    public void setOriginalmaxDistanceToFindTargetValue() => maxDistanceToFindTarget = originalMaxDistanceToFindTarget;
    public void setOriginalUseLookTargetIconValue() => useLookTargetIcon = originalUseLookTargetIcon;
    public void setOriginallookAtTargetSpeedValue() => lookAtTargetSpeed = originalLookAtTargetSpeed;
    public void setLookAtTargetSpeedValue(float newValue) => lookAtTargetSpeed = newValue;
    public void setMaxDistanceToFindTargetValue(float newValue) => maxDistanceToFindTarget = newValue;
    public void setLookAtTargetEnabledState(bool state) => lookAtTargetEnabled = state;

    public void setLookAtTargetState(bool state, Transform objectToLook) => NotBuilt.Yet();
    public void setLookAtTargetStateInput(bool state) => NotBuilt.Yet();
    public void setLookAtTargetStateManual(bool state, Transform objectToLook) => NotBuilt.Yet();
    public void setLookAtTargetEnabledStateDuration(bool currentState, float duration, bool nextState) => NotBuilt.Yet();
    public void inputLookAtTarget() => NotBuilt.Yet();
    public void inputCheckActivateStrafeModeIfNoTargetsToLookFound() => NotBuilt.Yet();
    public void checkIfPlayerIsLookingAtDeadTarget(bool state) => NotBuilt.Yet();
    public void checkEventOnLockedOnStart() => NotBuilt.Yet();
    public void checkEventOnLockOnEnd() => NotBuilt.Yet();

    // asked only while the view is locked on a target
    void checkChangeTarget() => NotBuilt.Yet();
    void lookAtTarget() => NotBuilt.Yet();
    void scaleLookAtInput() => NotBuilt.Yet();
}
