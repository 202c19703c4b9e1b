namespace Zelmar;

/// <summary>A character that another controller steers: its stick is whatever that one passes on, and its body is that one's.</summary>
public class ZLMCharacterController : playerController
{
    public customCharacterControllerBase mainCustomCharacterControllerBase;

    bool characterInitialized;
    Vector2 customAxisValues;
    Vector2 customRawAxisValues;

    public override void setMainAxisValues() => axisValues = customAxisValues;
    public override void setMainRawAxisValues() => rawAxisValues = customRawAxisValues;
    public override void setAIMainAxisValues() => axisValues = customAxisValues;
    public override void setMainAIRawAxisValues() => rawAxisValues = customRawAxisValues;
    public override void updateOverrideInputValues(Vector2 inputValues, bool state) { }

    public override void setCustomAxisValues(Vector2 newValue)
    {
        customAxisValues = newValue;
        customRawAxisValues = new(sign(newValue.X), sign(newValue.Y));

        static float sign(float value) => value > 0 ? 1 : value < 0 ? -1 : 0;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (characterInitialized) return;
        characterInitialized = true;
        CallLater(0.3f, takeOn);
    }

    /// <summary>The other body, once both have settled.</summary>
    void takeOn()
    {
        var other = mainCustomCharacterControllerBase;
        if (!other) return;
        other.setCharacterControllerActiveState(true);
        other.updateOnGroundValue(playerOnGround);
        setCustomCharacterControllerActiveState(true, other);

        animator.Controller = other.originalAnimatorController;
        animator.Avatar = other.originalAvatar;

        if (other.setCapsuleColliderValues)
        {
            setPlayerColliderCapsuleScale(other.capsuleColliderHeight);
            setPlayerCapsuleColliderDirection(other.capsuleColliderDirection);
            setPlayerColliderCapsuleCenter(other.capsuleColliderCenter);
            setPlayerCapsuleColliderRadius(other.capsuleColliderRadius);
        }

        setCharacterMeshGameObjectState(false);
        setCharacterMeshesListToDisableOnEventState(false);
    }
}
