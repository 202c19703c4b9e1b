/*
 * Moves the character to the thrown weapon and then calls the weapon back. activateTeleport picks
 * the destination and hands the movement to mainPlayerTeleportSystem; watchTeleport follows it
 * frame by frame, ends it when the character is near enough or held up, and starts the recall. The
 * destination is fixed at the start, so a weapon that moves on is not followed.
 */
namespace Zelmar;

/// <summary>Going after the weapon, on the flight of the teleport ability.</summary>
public partial class meleeCombatThrowReturnWeaponSystem
{
    /// <summary>Seconds. Somebody who has been almost at the weapon for that long is held up by something.</summary>
    const float heldUpTime = 0.5f;

    public bool teleportPlayerOnThrowEnabled = true;
    public bool grabMeleeWeaponOnTeleportPositionReached = true;
    public float teleportSpeed = 10;
    public float cameraFovOnTeleport = 70, cameraFovOnTeleportSpeed = 5;
    public float minDistanceToStopTeleport = 1;
    public bool teleportInstantlyToPosition;
    public bool useSmoothCameraFollowStateOnTeleport = true;
    public float smoothCameraFollowDuration = 3;
    public EventList eventOnStartTeleport = new();
    public EventList eventOnEndTeleport = new();
    public playerTeleportSystem mainPlayerTeleportSystem;

    /// <summary>
    /// Lasts a frame longer than the flag of the same name in the teleport ability.
    /// </summary>
    public bool teleportInProcess;

    Routine teleportCoroutine;

    public void inputActivateTeleport()
    {
        if (takesInput && objectThrown && !melee.attackInProcess && teleportPlayerOnThrowEnabled) activateTeleport();
    }

    /// <summary>
    /// Checks only that ability and weapon exist; the conditions for the player's input are in
    /// inputActivateTeleport.
    /// </summary>
    public void activateTeleport()
    {
        if (!mainPlayerTeleportSystem || !weapon) return;
        StopRoutine(teleportCoroutine);

        var surface = surfaceDetecetedOnObjectThrown ? surfaceDetecetedOnObjectThrown.GetComponent<meleeAttackSurfaceInfo>() : null;
        // A surface can name its own landing place; otherwise the weapon's position is used.
        var hasLanding = surface && surface.useOffsetTransformOnWeaponThrow && surface.offsetTransformOnWeaponThrow;
        var teleportPosition = hasLanding ? surface.offsetTransformOnWeaponThrow.Position : weapon.Transform.Position;
        var teleportDistanceOffset = surface && surface.useOffsetDistanceOnWeaponThrow ? surface.offsetDistanceOnWeaponThrow : 0;

        mainPlayerTeleportSystem.teleportPlayer(character.Transform, teleportPosition, checkPositionAngle: false, changeFov: true,
            cameraFovOnTeleport, cameraFovOnTeleportSpeed, teleportSpeed, rotatePlayerTowardPosition: true, teleportInstantlyToPosition,
            useActionSystemOnTeleportValue: true, useSmoothCameraFollowStateOnTeleport, smoothCameraFollowDuration, teleportDistanceOffset);
        teleportCoroutine = StartRoutine(watchTeleport(teleportPosition));
    }

    IEnumerator watchTeleport(Vector3 target)
    {
        eventOnStartTeleport.Invoke();
        teleportInProcess = true;
        for (var almostThereAt = float.PositiveInfinity; mainPlayerTeleportSystem.teleportInProcess;)
        {
            var distance = Vector3.Distance(character.Transform.Position, target);
            // Infinity means not near yet, and Min keeps the first moment. With a stop distance of
            // 1 the clock starts below 2 m, and moving away again does not reset it.
            if (distance < minDistanceToStopTeleport + 1) almostThereAt = MathF.Min(almostThereAt, Time.Now);
            var heldUp = Time.Now > almostThereAt + heldUpTime;
            if (heldUp) Log.WriteIf(showDebugPrint, "too much time without moving");
            if (heldUp || distance < minDistanceToStopTeleport)
            {
                mainPlayerTeleportSystem.resumeIfTeleportActive();
                break;
            }
            yield return null;
        }

        yield return null;
        teleportInProcess = false;
        // Without the test for objectThrown, a weapon already back in the hand would be thrown
        // again. The recall still has to pass the checks of returnObject.
        if (grabMeleeWeaponOnTeleportPositionReached && objectThrown) inputThrowOrReturnObject();
        eventOnEndTeleport.Invoke();
    }
}
