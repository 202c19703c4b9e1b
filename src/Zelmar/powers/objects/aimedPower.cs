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
        var caster = powersManager ? powersManager.SceneObject : null;
        return mainCameraTransform && weaponAids.castPast(caster, mainCameraTransform.sightLine(), layer, out hit, hitTriggers: true);
    }

    protected void showMuzzle()
    {
        if (powersManager) powersManager.createShootParticles();
    }
}
