/*
 * Moves the engine arms and handles switching and buttons for the flyer. The buttons only store
 * heightInput, rollDirection and usingRollInput; the physics step turns these into motion and
 * calls turnEngines while the engine runs. Changing the driver or switching off goes through
 * letGo, which clears the stored input and gives the body back to gravity.
 */
namespace Zelmar;

/// <summary>The flyer's engines on their arms, its switches, and the buttons that only it has.</summary>
public partial class flyingController
{
    /// <summary>Degrees for a full push, and the margin of their limits.</summary>
    public float engineArmRotationAmountForward, engineArmRotationAmountRight, engineArmExtraRotationAmount;
    public float engineArmRotationSpeed;
    /// <summary>Degrees a second.</summary>
    public float engineRotationSpeed = 10;
    public Transform leftEngineTransform, rightEngineTransform, leftEngineArmTransform, rightEngineArmTransform;

    void turnEngines()
    {
        // Turning tilts the arms against each other: with motorInput 0 and rollDirection 1 the
        // left gets -1 and the right 1. Height is mirrored between them, while moving sideways
        // leans both the same way.
        tilt(leftEngineArmTransform, motorInput - rollDirection, heightInput - horizontalAxis);
        tilt(rightEngineArmTransform, motorInput + rollDirection, -(heightInput + horizontalAxis));
        if (leftEngineTransform) leftEngineTransform.Rotate(Vector3.Up, engineRotationSpeed * Time.Delta);
        if (rightEngineTransform) rightEngineTransform.Rotate(Vector3.Up, engineRotationSpeed * Time.Delta);
    }

    void tilt(Transform arm, float ahead, float aside)
    {
        if (!arm) return;
        // The forward push is scaled by engineArmRotationAmountRight and the sideways push by
        // engineArmRotationAmountForward, so tune them crosswise.
        var goal = Quaternion.Euler(angle(ahead, engineArmRotationAmountRight), 0, angle(aside, engineArmRotationAmountForward));
        arm.LocalRotation = Maths.Lerp(arm.LocalRotation, goal, Time.Delta * engineArmRotationSpeed);

        // Two inputs can add up to a push of 2. With an amount of 30 and a margin of 10, the 60
        // degrees are cut to 40.
        float angle(float push, float amount) =>
            Maths.Clamp(push * amount, -amount - engineArmExtraRotationAmount, amount + engineArmExtraRotationAmount);
    }

    public void stopVehicleParticles()
    {
        stopExhausts();
        foreach (var flame in otherCarParts.boostingParticles) flame.Loop = false;
    }

    // ---- on and off

    public override void changeVehicleState()
    {
        base.changeVehicleState();
        letGo();
    }

    public override void turnOnOrOff(bool state, bool previouslyTurnedOn)
    {
        base.turnOnOrOff(state, previouslyTurnedOn);
        // Uses isTurnedOn as the base call has left it, so this has to come second.
        if (mainVehicleGravityControl) mainVehicleGravityControl.setCheckDownSpeedActiveState(!isTurnedOn);
    }

    public override void setTurnOnState() => prepareEngineSounds(loop: true, play: true);

    public override void setTurnOffState(bool previouslyTurnedOn)
    {
        base.setTurnOffState(previouslyTurnedOn);
        if (previouslyTurnedOn) stopEngineSounds();
        levers.letGo();
        letGo();
    }

    /// <summary>Nobody holds its buttons any more, and it falls.</summary>
    void letGo()
    {
        // Needed because turn ignores a button released after the driver has left; the old turn
        // would otherwise still be stored. If the engine still runs, hover decides about gravity
        // again in its next step.
        heightInput = 0;
        rollDirection = 0;
        usingRollInput = false;
        floatOnAir(false);
    }

    public override void disableVehicle()
    {
        prepareEngineSounds(loop: false, play: false);
        base.disableVehicle();
        stopVehicleParticles();
    }

    public override float getCurrentSpeed() => currentSpeed;
    /// <summary>
    /// With the engine off it counts as grounded even in the air, since hover no longer renews
    /// groundFound.
    /// </summary>
    public override bool isVehicleOnGround() => groundFound || !isTurnedOn;

    // ---- the driver's buttons

    /// <summary>It only sounds: a friend would find no seat.</summary>
    public override void inputHorn()
    {
        if (driving) honk();
    }

    public void inputIncreaseHeightState(bool state) => setHeightInput(state ? 1 : 0);
    public void inputDecreaseHeightState(bool state) => setHeightInput(state ? -1 : 0);

    void setHeightInput(float value)
    {
        // A release gets through in any state, so that no climb or descent sticks; a press needs a
        // running engine and an obeyed driver.
        if (value == 0 || obeysDriver && isTurnedOn) heightInput = value;
    }

    public void inputSetRotateToLeftState(bool state) => turn(state, 1);
    public void inputSetRotateToRightState(bool state) => turn(state, -1);

    void turn(bool state, float direction)
    {
        if (driving && isTurnedOn)
        {
            rollDirection = state ? direction : 0;
            // While this is set, readPilot leaves rollDirection to the button instead of the
            // camera.
            usingRollInput = state;
        }
    }
}
