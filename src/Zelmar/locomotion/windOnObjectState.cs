/*
 * Stores wind direction and force as they are written, but the getters answer zero for both as
 * long as windDetected is false.
 */
namespace Zelmar;

/// <summary>The wind that one object feels. Wind zones write it, sails read it.</summary>
public class windOnObjectState : Component
{
    public bool windDetectEnabled = true;
    public Vector3 windDirection;
    public float windForce;
    public bool windDetected;

    public void setWindDetectedState(bool state)
    {
        // With detection disabled the flag keeps its last value, whatever state is passed.
        if (windDetectEnabled) windDetected = state;
    }

    public void setWindDirectionValues(Vector3 newValue) => windDirection = newValue;
    public void setWindForceValue(float newValue) => windForce = newValue;

    public bool isWindDetected() => windDetected;
    public Vector3 getwindDirection() => windDetected ? windDirection : Vector3.Zero;
    public float getWindForce() => windDetected ? windForce : 0;
}
