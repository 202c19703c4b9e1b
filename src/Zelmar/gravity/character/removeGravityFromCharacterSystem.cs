/*
 * Throws a ragdoll upwards with a spin and keeps its gravity off for removeGravityDuration.
 * activateRemoveGravity makes the character limp for that time and starts tumble, which pushes
 * once and then counts the frames, slowing the rise if asked to.
 */
namespace Zelmar;

/// <summary>Makes a character go limp and tumble upwards without weight for a while.</summary>
public class removeGravityFromCharacterSystem : Component
{
    const float restingSpeed = 0.05f;

    public float removeGravityDuration = 5;
    /// <summary>The speed at which it rises.</summary>
    public float extraGravityForce = 5;
    public float extraTorqueForce = 8;
    public ForceMode torqueForceMode;
    /// <summary>After a delay the rise slows down, and the character hangs in the air.</summary>
    public bool pauseExtraForceAfterDelay;
    public float pauseExtraForceDelay;
    public float pauseExtraForceSpeed = 3;

    public ragdollActivator mainRagdollActivator;
    public Transform characterTransform;

    Routine removeGravityCoroutine;

    public void activateRemoveGravity()
    {
        // Ends a tumble still going on, so that only one drives the ragdoll and a repeated call
        // starts the full time anew.
        StopRoutine(removeGravityCoroutine);
        if (!mainRagdollActivator) return;
        mainRagdollActivator.pushCharacterWithoutForceXAmountOfTime(removeGravityDuration);
        removeGravityCoroutine = KeepOn(tumble(characterTransform ? characterTransform : Transform),
            on => mainRagdollActivator.enableOrDisableRagdollGravityState(!on));
    }

    IEnumerator tumble(Transform character)
    {
        var ragdoll = mainRagdollActivator;
        var rise = character.Up * extraGravityForce;
        var torque = (character.Forward + character.Right) * extraTorqueForce;
        ragdoll.setVelocityToRagdollInDirection(rise);
        if (ragdoll.getHipsRigidbody() is var hips && hips) hips.AddRelativeTorque(torque, torqueForceMode);

        var slowsDown = false;
        // Even without slowing down the loop has work to do: it makes the routine last for the
        // whole duration.
        for (var elapsed = 0f; elapsed < removeGravityDuration;)
        {
            elapsed += Time.Delta;
            if (slowsDown && rise.Length() > restingSpeed)
            {
                // The step is the elapsed time times the speed. At 1 second and speed 3, a rise of
                // 5 drops to 2 in that frame.
                rise = Maths.MoveTowards(rise, Vector3.Zero, elapsed * pauseExtraForceSpeed);
                ragdoll.carryRagdoll(rise);
            }
            // Set after the check above, so slowing begins one frame after the delay is reached.
            slowsDown = pauseExtraForceAfterDelay && elapsed >= pauseExtraForceDelay;
            yield return null;
        }
    }
}
