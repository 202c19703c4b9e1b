namespace Zelmar;

/// <summary>The character's body: capsule, meshes, bones, and turning on the spot for a scripted action.</summary>
public partial class playerController
{
    public bool usingExternalCharacterMeshList;
    public List<SceneObject> externalCharacterMeshList = new();

    float currentHeight;
    bool checkCharacterMeshIfGeneratedOnStartInitialized;
    Routine rotateCharacterCoroutine;
    Routine changeAnimSpeedMultiplierCoroutine;
    Routine resetInputCoroutine;

    // ---- capsule

    public void scaleCapsule(bool state) => setPlayerColliderCapsuleScale(state ? capsuleHeightOnCrouch : originalHeight);

    public void setPlayerColliderCapsuleScale(float capsuleHeight)
    {
        capsule.Height = currentHeight = capsuleHeight;
        capsule.Centre = Vector3.UnitY * capsuleHeight * 0.5f;
    }

    public void setOriginalPlayerColliderCapsuleScale() => scaleCapsule(false);

    public void setOriginalPlayerColliderCapsuleScaleIfCrouchNotActive()
    {
        if (!crouching) scaleCapsule(false);
        else if (healthManager) healthManager.changePlaceToShootPosition(true);
    }

    public void setPlayerColliderCapsuleCenter(Vector3 newValue) => capsule.Centre = newValue;
    /// <summary>0, 1, 2: lies along x, y or z.</summary>
    public void setPlayerCapsuleColliderDirection(int newDirection) => capsule.Axis = newDirection;
    public void setPlayerCapsuleColliderRadius(float newValue) => capsule.Radius = newValue;
    public void setOriginalPlayerCapsuleColliderRadius() => capsule.Radius = originalRadius;
    public float getCharacterHeight() => originalHeight;
    public void setCharacterRadius(float newValue) => characterRadius = newValue;
    public float getCharacterRadius() => characterRadius;

    public void setPlaceToShootPositionOffset(float newValue)
    {
        if (!healthManager) return;
        if (newValue > 0) healthManager.setPlaceToShootPositionOffset(newValue);
        else healthManager.changePlaceToShootPosition(false);
    }

    public Collider getMainCollider() => mainCollider;
    public bool isMainColliderEnabled() => mainCollider.Enabled;

    /// <summary>A ragdoll keeps it off.</summary>
    public void setMainColliderState(bool state)
    {
        if (!state || canRagdollMove) mainCollider.Enabled = state;
    }

    public void setMainColliderTriggerState(bool state) => mainCollider.IsTrigger = state;

    /// <summary>Off and on, so that the triggers around notice the character anew.</summary>
    public void reactivateColliderIfPossible()
    {
        if (!mainCollider.Enabled || !canRagdollMove) return;
        setMainColliderState(false);
        setMainColliderState(true);
    }

    // ---- meshes and head

    public void setCharacterMeshGameObjectState(bool state)
    {
        collectGeneratedMeshes();
        if (usingExternalCharacterMeshList) show(externalCharacterMeshList, state);
        else
        {
            show([characterMeshGameObject], state);
            show(extraCharacterMeshGameObject, state);
        }
        if (useEventsOnEnableDisableCharacterMeshes) (state ? eventOnEnableCharacterMeshes : eventOnDisableCharacterMeshes).Invoke();
    }

    public bool isCharacterMeshShown => usingExternalCharacterMeshList
        ? externalCharacterMeshList.Exists(static mesh => mesh && mesh.ActiveSelf)
        : characterMeshGameObject && characterMeshGameObject.ActiveSelf;

    void collectGeneratedMeshes()
    {
        if (checkCharacterMeshIfGeneratedOnStartInitialized) return;
        checkCharacterMeshIfGeneratedOnStartInitialized = true;
        if (!checkCharacterMeshIfGeneratedOnStart || !objectToCheckCharacterIfGeneratedOnStart) return;
        foreach (var child in objectToCheckCharacterIfGeneratedOnStart.Transform.Children)
            if (child.GetComponent<SkinnedMeshRenderer>()) extraCharacterMeshGameObject.Add(child.SceneObject);
    }

    static void show(List<SceneObject> meshes, bool state)
    {
        foreach (var mesh in meshes)
            if (mesh && mesh.ActiveSelf != state) mesh.SetActive(state);
    }

    public void setCharacterMeshGameObjectStateOnlyIfThirdPersonActive(bool state)
    {
        if (!firstPersonActive) setCharacterMeshGameObjectState(state);
    }

    public void setCharacterMeshesListToDisableOnEventState(bool state) => characterMeshesListToDisableOnEvent.Invoke(state);
    public void setCharacterMeshGameObject(SceneObject characterMesh) => characterMeshGameObject = characterMesh;
    public SceneObject getCharacterMeshGameObject() => characterMeshGameObject;
    public void setUsingExternalCharacterMeshListState(bool state) => usingExternalCharacterMeshList = state;
    public void setExternalCharacterMeshList(List<SceneObject> newList) => externalCharacterMeshList = newList;
    public void setUsingGenericModelActiveState(bool state) => usingGenericModelActive = state;
    public bool isUsingGenericModelActive() => usingGenericModelActive;

    /// <summary>True hides the head, which would block a first-person view.</summary>
    public void changeHeadScale(bool state)
    {
        if (drivingRemotely) return;
        headScaleChanged = state;
        if (head) head.LocalScale = state ? Vector3.Zero : Vector3.One;
    }

    public bool isHeadScaleChanged() => headScaleChanged;

    // ---- bones, animator, body

    public Transform getCharacterHumanBone(HumanBone boneToFind) => animator ? animator.GetBone(boneToFind) : null;
    public Transform getRightHandTransform() => handTransform(HumanBone.RightHand);
    public Transform getLeftHandTransform() => handTransform(HumanBone.LeftHand);

    Transform handTransform(HumanBone hand)
    {
        var bone = getCharacterHumanBone(hand);
        if (bone || !weaponsManagerLocated) return bone;
        return hand == HumanBone.RightHand ? weaponsManager.rightHandTransform : weaponsManager.leftHandTransform;
    }

    public Animator getCharacterAnimator() => animator;
    public Body getRigidbody() => mainRigidbody;
    public void setAnimatorState(bool state) => animator.Enabled = state;

    public void resetAnimator()
    {
        if (!animator) return;
        animator.Rebind();
        animator.Advance(0);
        animator.SetBool(drivingAnimatorName, driving);
    }

    public void setAnimatorUnscaledTimeState(bool state) =>
        animator.UpdateMode = state ? AnimatorUpdateMode.UnscaledTime : AnimatorUpdateMode.Normal;
    public void playerCrossFadeInFixedTime(string actionName) => animator.CrossFade(actionName, 0.1f);

    public void destroyCharacterAtOnce()
    {
        var own = SceneObject;
        foreach (var thing in (SceneObject[])[playerManagersParentGameObject, playerCameraGameObject, own])
            if (thing) SceneObject.DestroyNow(thing);
    }

    public void setPlayerVelocityToZero()
    {
        setRigidbodyVelocityToZero();
        currentVelocity = velocityChange = Vector3.Zero;
    }

    public void setRigidbodyVelocityToZero() => mainRigidbody.Velocity = Vector3.Zero;
    public void setCurrentVelocityValue(Vector3 newValue) => currentVelocity = newValue;
    public void setVelocityChangeValue(Vector3 newValue) => velocityChange = newValue;
    /// <summary>Upwards, as the character sees it.</summary>
    public float getVerticalSpeed() => playerTransform.InverseTransformDirection(mainRigidbody.Velocity).Y;
    public float getCurrentScaleTime() => ZLM_Utils.getCurrentDeltaTime();

    // ---- turning on the spot

    /// <summary>
    /// Lets the animator turn the character until it faces as the given transform does. The amounts are turn values for the animator.
    /// </summary>
    public void rotateCharacterTowardDirection(Transform directionTransform, float minRotationAngle, float minRotationAmount,
        float maxRotationAmount)
    {
        stopRotateCharacterTowardDirectionCoroutine();
        rotateCharacterCoroutine =
            KeepOn(rotateToward(directionTransform, minRotationAngle, minRotationAmount, maxRotationAmount), turnOnTheSpot);
    }

    /// <summary>Ends the turn and gives control back, even if no turn is under way.</summary>
    public void stopRotateCharacterTowardDirectionCoroutine()
    {
        LetGoOf(rotateCharacterCoroutine);
        turnOnTheSpot(false);
    }

    /// <summary>
    /// Ends a turn that is under way, for whoever needs the character next. One that isn't turning stays as he is, such as one who reels
    /// under a blow.
    /// </summary>
    public void endTurnOnTheSpot() => StopRoutine(rotateCharacterCoroutine);

    void turnOnTheSpot(bool state)
    {
        applyRootMotionAlwaysActive = actionActiveWithMovement = actionActive = state;
        setCanMoveState(!state);
        if (state) return;
        setOverrideTurnAmount(0, false);
        lastTimeActionActive = Time.Now;
    }

    IEnumerator rotateToward(Transform directionTransform, float minRotationAngle, float minRotationAmount, float maxRotationAmount)
    {
        resetPlayerControllerInput();
        resetOtherInputFields();
        while (directionTransform)
        {
            var angle = Maths.SignedAngle(playerTransform.Forward, directionTransform.Forward, playerTransform.Up);
            if (MathF.Abs(angle) <= minRotationAngle) yield break;
            var amount = MathF.Min(MathF.Abs(angle) * Maths.Deg2Rad, maxRotationAmount);
            setOverrideTurnAmount(MathF.Max(amount, minRotationAmount) * MathF.Sign(angle), true);
            yield return null;
        }
    }

    // ---- a slower or faster character for a while

    // whoever wants him slower or faster holds one of these paces, and lets go of nothing but his own hold

    /// <summary>How fast he goes, on the scale of <see cref="walkSpeed"/>, in first and third person.</summary>
    public readonly Pace gaitPace = new();
    /// <summary>How fast his clips play while he goes on foot.</summary>
    public readonly Pace stepPace = new();
    /// <summary>How fast all his clips play, at rest and in the air too.</summary>
    public readonly Pace bodyPace = new();

    float gait => Maths.Clamp01(MathF.Min(walkSpeed, gaitPace.Of(1)));
    float paceOfSteps(float own) => bodyPace.Of(stepPace.Of(own));
    public float getAnimSpeedMultiplier() => paceOfSteps(animSpeedMultiplier);
    /// <summary>His speed counts at rest and in the air too.</summary>
    public bool overrideAnimationSpeedActive => speedOverridden || bodyPace.IsHeld;

    bool speedOverridden;

    // for powers, which know him by these messages alone

    public void setReducedVelocity(float newValue) => stepPace.Hold(this, newValue);
    public void setNormalVelocity() => stepPace.LetGo(this);
    public void setOverrideAnimationSpeedActiveState(bool state) => speedOverridden = state;

    public void setAnimSpeedMultiplierValue(float newValue) => setReducedVelocity(newValue);
    public void setMoveSpeedMultiplierValue(float newValue) => moveSpeedMultiplier = newValue;
    public void setAnimatorSpeedUpdatePausedState(bool state) => animatorSpeedUpdatePaused = state;
    public void updateCurrentAnimatorSpeed(float newSpeed) => currentAnimatorSpeed = newSpeed;
    public bool isAnimSpeedMultiplierChangedDuringXTimeActive() => changeAnimSpeedMultiplierCoroutine is { IsRunning: true };

    /// <summary>Keeps the reduced velocity for that many seconds, at rest and in the air too.</summary>
    public void setNewAnimSpeedMultiplierDuringXTime(float newValue)
    {
        stopSetNewAnimSpeedMultiplierDuringXTimeCoroutine();
        changeAnimSpeedMultiplierCoroutine = KeepOn(Wait.Seconds(newValue), overrideSpeed);
    }

    void overrideSpeed(bool state)
    {
        setOverrideAnimationSpeedActiveState(state);
        if (state) return;
        setNormalVelocity();
        if (usedByAI) setCanMoveAIState(true);
    }

    /// <summary>The reduced velocity stays, for his steps.</summary>
    public void stopSetNewAnimSpeedMultiplierDuringXTimeCoroutine()
    {
        LetGoOf(changeAnimSpeedMultiplierCoroutine);
        setOverrideAnimationSpeedActiveState(false);
    }

    public void setRegularAnimSpeedMultiplier()
    {
        if (!overrideAnimationSpeedActive) return;
        LetGoOf(changeAnimSpeedMultiplierCoroutine);
        overrideSpeed(false);
    }

    // ---- coming to rest

    public void smoothResetPlayerControllerInput()
    {
        StopRoutine(resetInputCoroutine);
        resetInputCoroutine = StartRoutine(easeInputToZero());
    }

    IEnumerator easeInputToZero()
    {
        while (horizontalInput != 0 || verticalInput != 0)
        {
            var step = 2 * getCurrentDeltaTime();
            horizontalInput = Maths.MoveTowards(horizontalInput, 0, step);
            verticalInput = Maths.MoveTowards(verticalInput, 0, step);
            yield return null;
        }
    }
}
