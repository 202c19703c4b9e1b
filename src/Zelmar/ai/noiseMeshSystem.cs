namespace Zelmar;

/// <summary>Shows noises as rings that spread over the ground.</summary>
public class noiseMeshSystem : Component
{
    public void addNoiseMesh(float scaleMultiplier, Vector3 position, float noiseExpandSpeed) => NotBuilt.Yet();
}
