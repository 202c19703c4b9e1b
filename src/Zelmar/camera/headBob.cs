/*
 * Holds the switches and the idle time for the sway of a view. The methods neither read nor write
 * these fields: each passes straight on to NotBuilt.Yet and leaves its arguments unused, so a call
 * changes no setting here.
 */
namespace Zelmar;

/// <summary>Sways the first-person view with the steps, and shakes it.</summary>
public class headBob : Component
{
    public bool headBobEnabled;
    public bool headBobCanBeUsed = true;
    public bool useDynamicIdle;
    public float timeToActiveDynamicIdle;
    public bool externalShakingActive;

    public void setState(string stateName) => NotBuilt.Yet();
    public void setDefaultState() => NotBuilt.Yet();
    public void setFirstOrThirdHeadBobView(bool state) => NotBuilt.Yet();
    public void playerAliveOrDead(bool state) => NotBuilt.Yet();
    public void stopAllHeadbobMovements() => NotBuilt.Yet();
    public void stopBobTransform() => NotBuilt.Yet();
    public void setShotShakeState(weaponShotShakeInfo newShakeInfo) => NotBuilt.Yet();
    public void pauseHeadBodWithDelay(float delayAmount) => NotBuilt.Yet();
}
