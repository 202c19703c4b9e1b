namespace Zelmar;

/// <summary>Beside the collider of whoever has ears.</summary>
public interface IHearsNoise
{
    void checkNoisePosition(Vector3 noisePosition, float noiseDecibels, bool forceNoiseDetection, int noiseID);
}
