/*
 * Holds an AI character's bodyPace at stateAmount for stateDuration seconds, with one routine that
 * starts and ends the hold.
 */
namespace Zelmar;

/// <summary>An AI character moves at a share of its speed for a while.</summary>
public class characterSlowDownVelocity : characterStateAffectedInfo
{
    public bool animationSpeedCanBeChanged = true;
    public playerController mainPlayerController;

    Routine slowing;

    public override void activateStateAffected(float stateDuration, float stateAmount)
    {
        if (!animationSpeedCanBeChanged || !mainPlayerController || !mainPlayerController.usedByAI) return;
        // Ends the earlier wait first; left running, it would run out during the new one and lift
        // the hold too soon.
        StopRoutine(slowing);
        slowing = KeepOn(Wait.Seconds(stateDuration), on =>
        {
            stateAffectedActive = on;
            mainPlayerController.bodyPace.Hold(this, stateAmount, on);
        });
    }
}
