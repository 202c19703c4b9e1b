namespace Zelmar;

/// <summary>Drives a character down until it meets the ground, or the water.</summary>
public class airAttackToLandSystem : Component
{
    /// <summary>Metres per second, added in each frame.</summary>
    public float downForceAmount = 5;
    public LayerMask raycastLayermask;
    public float minDistanceToDetectGround;
    public EventList eventOnStartAttack = new();
    public EventList eventOnEndAttack = new();

    public playerController mainPlayerController;
    public Transform playerTransform;

    public bool attackLandingInProcess => attackCoroutine is { IsRunning: true };

    Routine attackCoroutine;

    bool groundIsNear => Physics.Raycast(playerTransform.Position + playerTransform.Up * 0.2f, -playerTransform.Up,
        minDistanceToDetectGround, raycastLayermask, hitTriggers: false);

    public void activateAirAttackToLand()
    {
        stopActivateAirAttackToLand();
        attackCoroutine = StartRoutine(attack());
    }

    public void stopActivateAirAttackToLand() => StopRoutine(attackCoroutine);

    IEnumerator attack()
    {
        eventOnStartAttack.Invoke();
        // a character that lands on the rim of something has no ground below its middle
        while (!groundIsNear && !mainPlayerController.playerOnGround && !mainPlayerController.swimModeActive)
        {
            if (Time.Delta > 0) mainPlayerController.addExternalForce(-playerTransform.Up * downForceAmount);
            yield return null;
        }
        yield return null;
        eventOnEndAttack.Invoke();
    }
}
