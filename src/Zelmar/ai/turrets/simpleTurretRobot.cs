/*
 * Unfolds or folds two weapons by handing each one's ClipPlayer, its clip name and the direction
 * to AITurret.playDeployClip; the button flips a stored state, while the other two calls name the
 * direction outright.
 */
namespace Zelmar;

/// <summary>A turret for show: a button unfolds its weapons, and folds them again.</summary>
public class simpleTurretRobot : Component
{
    public SceneObject machineGun;
    public SceneObject cannon;
    public bool activated;

    /// <summary>
    /// Looked up afresh on each use, and null while no gun is assigned.
    /// </summary>
    ClipPlayer machineGunAnim => machineGun ? machineGun.GetComponent<ClipPlayer>() : null;
    ClipPlayer cannonAnim => cannon ? cannon.GetComponent<ClipPlayer>() : null;

    public void pressButton() => play(activated = !activated);
    public void activateWeapon() => play(unfolds: true);
    public void deactivateWeapon() => play(unfolds: false);

    void play(bool unfolds)
    {
        AITurret.playDeployClip(machineGunAnim, "activateMachineGun", unfolds);
        AITurret.playDeployClip(cannonAnim, "activateCannon", unfolds);
    }

    public void stopAnimations()
    {
        if (machineGunAnim) machineGunAnim.Stop();
        if (cannonAnim) cannonAnim.Stop();
    }
}
