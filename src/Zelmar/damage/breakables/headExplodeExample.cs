/*
 * Hides a body part by scaling its transform to zero, which shrinks its children too; explode may
 * start slow motion first, while explodeBodyPart leaves time alone.
 */
namespace Zelmar;

/// <summary>Makes one head vanish, on request in slow motion.</summary>
public class headExplodeExample : Component
{
    public bool useTimeBullet = true;
    public float timeBulletDuration = 3;
    public float timeScale = 0.2f;
    public Transform headTransform;

    public void explode()
    {
        if (useTimeBullet) ZLM_Utils.activateTimeBulletXSeconds(timeBulletDuration, timeScale);
        explodeBodyPart(headTransform);
    }

    public void explodeBodyPart(Transform objectToExplode)
    {
        if (objectToExplode) objectToExplode.LocalScale = Vector3.Zero;
    }
}
