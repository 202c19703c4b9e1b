namespace Zelmar;

/// <summary>The usual driver of an alternate body: pace, turn, and whether it moves, jumps or falls.</summary>
public class customCharacterControllerSystem : customCharacterControllerBase
{
    /// <summary>Values of "State" that every such animator knows.</summary>
    public const int moving = 1, falling = 3;

    public string horizontalAnimatorName = "Horizontal";
    public string verticalAnimatorName = "Vertical";
    public string stateAnimatorName = "State";
    public string groundedStateAnimatorName = "Grounded";
    public string movementAnimatorName = "Movement";
    public int jumpState = 2;

    /// <summary>For drivers that are built on this one; it uses none of them itself.</summary>
    public string speedMultiplierAnimatorName = "SpeedMultiplier";
    public int movementState = moving;
    public int fallState = falling;
    public int deathState = 10;

    public int currentState;

    int horizontalAnimatorID, verticalAnimatorID, stateAnimatorID, groundedStateAnimatorID, movementAnimatorID;
    bool valuesInitialized;

    protected void initializeValues()
    {
        if (valuesInitialized) return;
        valuesInitialized = true;
        horizontalAnimatorID = Animator.Id(horizontalAnimatorName);
        verticalAnimatorID = Animator.Id(verticalAnimatorName);
        stateAnimatorID = Animator.Id(stateAnimatorName);
        groundedStateAnimatorID = Animator.Id(groundedStateAnimatorName);
        movementAnimatorID = Animator.Id(movementAnimatorName);
    }

    public override void setCharacterControllerActiveState(bool state)
    {
        base.setCharacterControllerActiveState(state);
        if (!state) return;
        initializeValues();

        // the animator starts afresh, and has to be told again
        currentState = 0;
    }

    public override void updateCharacterControllerState()
    {
        updateAnimatorFloatValueLerping(horizontalAnimatorID, turnAmount, animatorTurnInputLerpSpeed, Time.PhysicsStep);
        updateAnimatorFloatValueLerping(verticalAnimatorID, forwardAmount, animatorForwardInputLerpSpeed, Time.PhysicsStep);
        updateAnimatorBoolValue(groundedStateAnimatorID, onGround);
        updateAnimatorBoolValue(movementAnimatorID, playerUsingInput);
    }

    // it goes by pace and turn alone
    public override void updateMovementInputValues(Vector3 newValues) { }
    public override void updateHorizontalVerticalInputValues(Vector2 newValues) { }

    public override void activateJumpAnimatorState() => changeState(jumpState);

    public override void updateOnGroundValue(bool state)
    {
        onGround = state;
        if (onGround && currentState != moving) changeState(moving);
        else if (!onGround && currentState is (moving or 0)) changeState(falling);
    }

    void changeState(int state)
    {
        currentState = state;
        updateAnimatorIntegerValue(stateAnimatorID, state);
    }
}
