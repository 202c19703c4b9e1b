namespace Zelmar;

/// <summary>Stays where it lands, until its time or its energy is spent.</summary>
public class laserMine : specialProjectile
{
    /// <summary>Showing it, and counting its contacts, is up to the template.</summary>
    public SceneObject laserBeam;
    public bool disableByTime;
    public float timeToDisable;
    public bool infiniteEnergy;
    public int numberOfContactsToDisable;
    public int currentNumberOfContacts;

    public void checkObjectDetected(Collider col)
    {
        if (!spendOn(col)) return;
        setKinematicState(true);
        if (shot.adhereToSurface) attachProjectileToSurface();
        if (disableByTime) disableBullet(timeToDisable);
        else projectilePaused = true;
    }

    /// <summary>Something has touched its beam.</summary>
    public void increaseNumberOfContacts()
    {
        if (infiniteEnergy || shot == null || ++currentNumberOfContacts < numberOfContactsToDisable) return;
        disableBullet(0);
        projectilePaused = false;
    }

    public override void resetProjectile()
    {
        base.resetProjectile();
        currentNumberOfContacts = 0;
    }
}
