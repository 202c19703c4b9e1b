/*
 * Switches the turret between its own targeting and a player's control. overrideTurretControlState
 * pauses the target manager and swaps the rotation speed; from then on followRemoteControl turns
 * the aim to where stick or camera point, lets base and head follow, and fires while
 * shootingWeapons is set. The input methods only set that flag or change weapons. Giving control
 * back straightens the head and readies or stows the weapon, depending on whether a target is
 * spotted.
 */
using System.Collections;

namespace Zelmar;

/// <summary>In a player's hands.</summary>
public partial class AITurret
{
    /// <summary>Degrees in a sixtieth of a second, at full stick.</summary>
    public float inputRotationSpeed = 5;
    /// <summary>The least and the greatest pitch.</summary>
    public Vector2 rangeAngleX;
    public float overrideRotationSpeed = 10;
    public float raycastPositionRotationSpeed = 10;
    /// <summary>Ahead of the aim's origin: base and head follow it.</summary>
    public Transform overridePositionToLook;
    public overrideInputManager overrideInput;
    /// <summary>Aims where a camera looks, not with the stick.</summary>
    public bool useCustomInputCameraDirection;
    public Transform currentCameraTransformDirection;

    public bool controlOverriden;
    public bool shootingWeapons;

    const float timeToDeploy = 0.6f;

    /// <summary>Yaw and pitch.</summary>
    Vector2 currentLookAngle;
    /// <summary>
    /// Starts infinitely far back, so weapons that were not switched on through
    /// inputSetWeaponsState have no deploying time to wait for.
    /// </summary>
    float lastTimeWeaponsActivated = float.NegativeInfinity;
    Routine delayedStop;

    public void startOverride() => overrideTurretControlState(true);
    public void stopOverride() => overrideTurretControlState(false);

    public void overrideTurretControlState(bool state)
    {
        // Stands before the early return, so that taking control again also cancels a pending stop
        // when the turret is already controlled.
        cancelDelayedStop();
        if (controlOverriden == state) return;
        controlOverriden = state;
        if (targetManager) targetManager.pauseAI(state);
        currentRotationSpeed = state ? overrideRotationSpeed : orignalRotationSpeed;
        if (state)
        {
            var angles = rayCastPosition.EulerAngles;
            // Starts from the present aim, so the turret does not jump. DeltaAngle brings the
            // pitch into a signed form, 350 becoming -10, which can be compared with rangeAngleX.
            currentLookAngle = new(angles.Y, Maths.DeltaAngle(0, angles.X));
            return;
        }

        shootingWeapons = weaponsActive = false;
        straighten(head);
        if (!targetManager || !targetManager.onSpotted) deactivateWeapon();
        else activateWeapon();
    }

    /// <summary>In real seconds.</summary>
    public void disableOverrideAfterDelay(float delayDuration)
    {
        if (!SceneObject.ActiveInHierarchy) return;
        // A new delay replaces the one still running instead of adding a second stop.
        cancelDelayedStop();
        delayedStop = StartRoutine(stopOverrideLater(delayDuration));
    }

    public void cancelDelayedStop() => StopRoutine(delayedStop);

    IEnumerator stopOverrideLater(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        stopOverride();
    }

    void followRemoteControl()
    {
        if (shootingWeapons)
        {
            var enemy = aimedAt();
            shootWeapon(enemy ? enemy.SceneObject : null, overridePositionToLook, checkTargetOnRaycast: false);
        }
        rayCastPosition.Rotation = Maths.Slerp(rayCastPosition.Rotation, wantedAim(), raycastPositionRotationSpeed * Time.Delta);
        if (overridePositionToLook) turnTowards(overridePositionToLook.Position);
    }

    Quaternion wantedAim()
    {
        // With a camera the stick is not read and currentLookAngle stays as it was.
        if (useCustomInputCameraDirection && currentCameraTransformDirection)
            return Maths.LookRotation(currentCameraTransformDirection.Forward);

        var axisValues = overrideInput ? overrideInput.getCustomMovementAxis() : Vector2.Zero;
        // At full stick and a speed of 5 this makes 300 degrees in a second, whatever the frame
        // rate.
        var turn = axisValues * inputRotationSpeed * ZLM_Utils.nominalFrames;
        // Yaw turns freely; only the pitch is limited.
        currentLookAngle = new(currentLookAngle.X + turn.X, Maths.Clamp(currentLookAngle.Y - turn.Y, rangeAngleX.X, rangeAngleX.Y));
        return Quaternion.Euler(currentLookAngle.Y, currentLookAngle.X, 0);
    }

    /// <summary>At what the player has in the middle of the screen, which may be behind its own back.</summary>
    void aimAlongCamera(Transform shot)
    {
        var (from, direction) = (currentCameraTransformDirection.Position, currentCameraTransformDirection.Forward);
        if (!Physics.Raycast(from, direction, out var hit, layerMask: layer, hitTriggers: false)) return;
        // If the camera's ray first meets the player himself, a second one starts 0.2 behind that
        // point. When either ray finds nothing it needs, the shot keeps its direction.
        var isAttacker = AISight.belongsTo(hit.Collider, turretAttacker);
        if (!isAttacker || Physics.Raycast(hit.Point + direction * 0.2f, direction, out hit, layerMask: layer, hitTriggers: false))
            shot.LookAt(hit.Point);
    }

    public void setNewCurrentCameraTransformDirection(Transform newTransform) => currentCameraTransformDirection = newTransform;

    // ---- the controls

    public void inputSetShootState(bool state) =>
        shootingWeapons = state && weaponsActive && Time.Now > lastTimeWeaponsActivated + timeToDeploy;

    public void inputSetWeaponsState()
    {
        enableOrDisableWeapons(!weaponsActive);
        // Read again after the switch. Weapons on since time 10 accept the trigger only after
        // 10.6; switching them off ends the shooting at once.
        if (weaponsActive) lastTimeWeaponsActivated = Time.Now;
        else shootingWeapons = false;
    }

    /// <summary>
    /// Going back is done by going round: with 3 weapons, two steps forward from the first lead to
    /// the last.
    /// </summary>
    public void inputSetNextOrPreviousWeapon(bool next) => stepWeapon(next ? 1 : weaponCount - 1);
}
