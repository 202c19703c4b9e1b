namespace Zelmar;

/// <summary>Which way is up for a character or a vehicle.</summary>
public class gravityObjectManager : Component
{
    public virtual void onGroundOrOnAir(bool state) { }
    public virtual bool isSearchingSurface() => false;
    public virtual void disableGravityPowerIfOnAir() { }
    /// <summary>Stands the character upright at once, even if his floor is a wall or a ceiling.</summary>
    public virtual void standUpright() { }
    public virtual Vector3 getCurrentNormal() => Vector3.Zero;
    public virtual Transform getGravityCenter() => null;
    public virtual bool isPlayerSearchingGravitySurface() => false;
}
