namespace Zelmar;

/// <summary>A power that acts on what the camera looks at.</summary>
public abstract class aimedPower : Component
{
    public bool powerEnabled = true;
    public LayerMask layer;
    public Transform mainCameraTransform;
    public otherPowers powersManager;

    protected bool findAimed(out RaycastHit hit)
    {
        hit = default;
        return mainCameraTransform && Physics.Raycast(mainCameraTransform.Position, mainCameraTransform.Forward, out hit, layerMask: layer);
    }

    protected void showMuzzle()
    {
        if (powersManager) powersManager.createShootParticles();
    }
}
