namespace Zelmar;

/// <summary>An alternate body for a character, which takes the controller's movement values and animates itself.</summary>
public partial class customCharacterControllerBase : Component
{
    public bool characterControllerEnabled = true;
    /// <summary>Seconds in which the animator takes over a new pace or turn.</summary>
    public float animatorForwardInputLerpSpeed = 0.1f;
    public float animatorTurnInputLerpSpeed = 0.1f;
    /// <summary>Times the pace that the animator is shown.</summary>
    public float forwardAmountMultiplier = 1;

    /// <summary>Which values the character controller passes in.</summary>
    public bool updateForwardAmountInputValueFromPlayerController;
    public bool updateTurnAmountInputValueFromPlayerController;
    public bool updateUsingInputValueFromPlayerController;

    // ---- the model

    /// <summary>Its root; this object when empty.</summary>
    public SceneObject characterGameObject;
    public List<SceneObject> characterMeshesList = new();
    /// <summary>From the character, in its own axes: metres, and degrees.</summary>
    public Vector3 charactetPositionOffset;
    public Vector3 characterRotationOffset;

    /// <summary>The character's animator, and what that plays in this shape.</summary>
    public Animator mainAnimator;
    public AnimatorController originalAnimatorController;
    public Avatar originalAvatar;

    // ---- its size, in metres

    /// <summary>How much lower others aim at it than at the character itself.</summary>
    public float placeToShootOffset;
    /// <summary>Off: the character keeps its own capsule, and the next four do nothing.</summary>
    public bool setCapsuleColliderValues;
    public Vector3 capsuleColliderCenter;
    public float capsuleColliderRadius;
    public float capsuleColliderHeight;
    /// <summary>0, 1, 2: lies along x, y or z.</summary>
    public int capsuleColliderDirection;
    /// <summary>How far others keep off it.</summary>
    public float characterRadius;
    /// <summary>With <see cref="setAIValues"/> only. 0: the bar stays where it is.</summary>
    public float healthBarOffset;

    // ---- its pace

    /// <summary>Its clips move it, and the speeds below do nothing.</summary>
    public bool useRootMotion = true;
    public float noRootWalkMovementSpeed;
    public float noRootRunMovementSpeed;
    public float noRootSprintMovementSpeed;
    public float noRootCrouchMovementSpeed;
    public float noRootWalkStrafeMovementSpeed;
    public float noRootRunStrafeMovementSpeed;

    // ---- what else changes with it

    /// <summary>For a player only, not with <see cref="setAIValues"/>.</summary>
    public bool setNewCameraStates;
    public string newCameraStateThirdPerson = "";
    public string newCameraStateFirstPerson = "";
    public int customActionCategoryID;
    public int combatTypeID;
    public Transform parentForCombatDamageTriggers;
    public string customRagdollInfoName = "";
    public string playerModeName = "Combat";
    public bool hiddenFromAIAttacks;

    /// <summary>It is an AI's body: it fights by the values below, and never blocks.</summary>
    public bool setAIValues;
    /// <summary>Seconds.</summary>
    public float maxRandomTimeBetweenAttacks;
    public float minRandomTimeBetweenAttacks;
    /// <summary>Metres: how near it goes, and from where it strikes.</summary>
    public float newMinDistanceToEnemyUsingCloseCombat;
    public float newMinDistanceToCloseCombat;
    /// <summary>Metres above its feet: where it looks from.</summary>
    public float raycastPositionOffset = 1;

    public bool useEventsOnStateChange;
    public EventList eventOnCharacterControllerActivated = new();
    public EventList eventOnCharacterControllerDeactivated = new();
    public bool useEventToSendCharacterObjectOnStart;
    public eventParameters.eventToCallWithGameObject eventToSendCharacterObjectOnStart = new();
    public eventParameters.eventToCallWithGameObject eventToSendCharacterObjectOnEnd = new();
    public EventList eventOnInstantiateCustomCharacterObject = new();

    // ---- state

    public bool characterControllerActive;
    public Vector3 movementInput;
    public float horizontalInput;
    public float verticalInput;
    public bool playerUsingInput;
    public float forwardAmount;
    public float turnAmount;
    public bool onGround;

    public SceneObject model => characterGameObject ? characterGameObject : SceneObject;

    public virtual void updateCharacterControllerState() { }
    public virtual void updateCharacterControllerAnimator() { }
    public virtual void updateMovementInputValues(Vector3 newValues) => movementInput = newValues;
    public virtual void updateHorizontalVerticalInputValues(Vector2 newValues) =>
        (horizontalInput, verticalInput) = (newValues.X, newValues.Y);
    public virtual void activateJumpAnimatorState() { }
    public virtual void updateForwardAmountInputValue(float newValue) => forwardAmount = forwardAmountMultiplier * newValue;
    public virtual void updateTurnAmountInputValue(float newValue) => turnAmount = newValue;
    public virtual void updateOnGroundValue(bool state) => onGround = state;
    public virtual void updatePlayerUsingInputValue(bool state) => playerUsingInput = state;
    public virtual void setForwardAmountMultiplierValue(float newValue) => forwardAmountMultiplier = newValue;
    public virtual void resetAnimatorState() { }

    public virtual void setCharacterControllerActiveState(bool state)
    {
        if (!characterControllerEnabled) return;
        characterControllerActive = state;
        checkEventsOnStateChange(state);
        showMeshes(state);
    }

    public void showMeshes(bool state)
    {
        foreach (var mesh in characterMeshesList)
            if (mesh && mesh.ActiveSelf != state) mesh.SetActive(state);
    }

    public void checkEventsOnStateChange(bool state)
    {
        if (useEventsOnStateChange) (state ? eventOnCharacterControllerActivated : eventOnCharacterControllerDeactivated).Invoke();
        if (useEventToSendCharacterObjectOnStart)
            (state ? eventToSendCharacterObjectOnStart : eventToSendCharacterObjectOnEnd).Invoke(model);
    }

    public void updateAnimatorFloatValue(int animatorID, float value) => mainAnimator.SetFloat(animatorID, value);
    public void updateAnimatorIntegerValue(int animatorID, int value) => mainAnimator.SetInteger(animatorID, value);
    public void updateAnimatorBoolValue(int animatorID, bool value) => mainAnimator.SetBool(animatorID, value);

    public void updateAnimatorFloatValueLerping(int animatorID, float value, float dampTime, float deltaTime) =>
        mainAnimator.SetFloat(animatorID, value, dampTime, deltaTime);
}
