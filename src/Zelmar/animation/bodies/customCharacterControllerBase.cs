namespace Zelmar;

/// <summary>An alternate body for a character, which takes the controller's movement values and animates itself.</summary>
public class customCharacterControllerBase : Component
{
    public bool characterControllerEnabled = true;
    public float forwardAmountMultiplier = 1;

    /// <summary>Which values the character controller passes in.</summary>
    public bool updateForwardAmountInputValueFromPlayerController;
    public bool updateTurnAmountInputValueFromPlayerController;
    public bool updateUsingInputValueFromPlayerController;

    public float placeToShootOffset;
    public bool setCapsuleColliderValues;
    public Vector3 capsuleColliderCenter;
    public float capsuleColliderRadius;
    public float capsuleColliderHeight;
    /// <summary>0, 1, 2: lies along x, y or z.</summary>
    public int capsuleColliderDirection;

    public AnimatorController originalAnimatorController;
    public Avatar originalAvatar;

    public bool characterControllerActive;
    public Vector3 movementInput;
    public float horizontalInput;
    public float verticalInput;
    public bool playerUsingInput;
    public float forwardAmount;
    public float turnAmount;
    public bool onGround;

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
    public virtual void setCharacterControllerActiveState(bool state) => NotBuilt.Yet();
}
