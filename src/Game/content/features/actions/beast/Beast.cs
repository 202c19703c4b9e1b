/*
 * Switches the hero's body and speeds over to the beast and back, and tilts the beast while it
 * runs. On the way in, setCharacterControllerActiveState keeps the hero's leap in ownLeap; on the
 * way out it gives it back through SetLeap. OnLateFrame works only between those two calls, on the
 * hero that the first one found.
 */
namespace Game.Content;

/// <summary>The hero on four legs: almost twice as fast, with a long leap and a pounce.</summary>
public sealed class Beast : customCharacterControllerSystem
{
    public const string Shape = "Beast";

    public Transform Skeleton, Neck;

    playerController hero;
    (float air, float sprintAir, float jump, float sprintJump) ownLeap;
    float lean;

    public override void setCharacterControllerActiveState(bool state)
    {
        // A second call with the same state must do nothing: it would read the beast's values into
        // ownLeap, and the hero's own would be lost.
        if (state == characterControllerActive) return;
        Skeleton.SceneObject.SetActive(state);
        base.setCharacterControllerActiveState(state);

        hero = mainAnimator.GetComponent<playerController>();
        hero.crouchInputPaused = state;
        AllowWings(hero.GetComponent<playerComponentsManager>(), !state);
        if (state) ownLeap = (hero.originalAirSpeed, hero.sprintAirSpeed, hero.originalJumpPower, hero.sprintJumpPower);
        hero.setNoAnimatorGeneralMovementSpeed(BeastMoves.GallopSpeed / hero.noRootRunMovementSpeed, setOriginalValue: !state);
        SetLeap(state ? (BeastMoves.GallopSpeed, BeastMoves.SprintSpeed, 12, 13.5f) : ownLeap);
    }

    static void AllowWings(playerComponentsManager character, bool state)
    {
        if (character.mainParagliderSystem) character.mainParagliderSystem.paragliderModeEnabled = state;
        if (character.mainFlySystem) character.mainFlySystem.flyModeEnabled = state;
        if (character.mainJetpackSystem) character.mainJetpackSystem.jetpackEnabled = state;
    }

    /// <summary>After a sprint he returns to the original values.</summary>
    void SetLeap((float air, float sprintAir, float jump, float sprintJump) leap)
    {
        (hero.airSpeed, hero.sprintAirSpeed, hero.jumpPower, hero.sprintJumpPower) = leap;
        (hero.originalAirSpeed, hero.originalJumpPower) = (leap.air, leap.jump);
        hero.noAnimatorAirSpeed = hero.originalNoAnimatorAirSpeed = leap.air;
    }

    /// <summary>It leans into a curve, and its head goes first.</summary>
    protected override void OnLateFrame()
    {
        if (!characterControllerActive || hero.ragdollCurrentlyActive) return;
        lean = Maths.Lerp(lean, Maths.Clamp(turnAmount, -1, 1), 8 * Time.Delta);
        // The roll grows with speed, from none when standing to 14 * 1.5 = 21 degrees in the
        // sharpest curve.
        Skeleton.LocalRotation = Quaternion.Euler(0, 0, -lean * 14 * MathF.Min(forwardAmount, 1.5f));
        // This turns whatever rotation the neck has now, so the clip must set the neck anew each
        // frame, or the turns would add up.
        Neck.Rotation = Maths.AngleAxis(lean * 35, hero.Transform.Up) * Neck.Rotation;
    }
}
