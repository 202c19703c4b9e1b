/*
 * Spends itself on the first contact that counts, then switches on its area and disables itself
 * after the shot's delay; applyEffect raises the remote event for one object.
 */
namespace Zelmar;

/// <summary>Opens an area in which characters lose their weight.</summary>
public class removeGravityFromCharactersProjectile : specialProjectile
{
    public string remoteEventName = "Remove Gravity From Character";
    public applyEffectOnArea mainAreaEffectOnArea;

    public void checkObjectDetected(Collider col)
    {
        if (!spendOn(col)) return;
        openArea(true);
        creatImpactParticles();
        disableBullet(shot.impactDisableTimer);
    }

    public void applyEffect(SceneObject objectToAffect) => ZLM_Utils.activateRemoteEvent(remoteEventName, objectToAffect);

    void openArea(bool state)
    {
        if (!mainAreaEffectOnArea) return;
        mainAreaEffectOnArea.SceneObject.SetActive(state);
        mainAreaEffectOnArea.setEffectActiveState(state);
    }

    public override void resetProjectile()
    {
        base.resetProjectile();
        // Otherwise the next flight would start with the area already working.
        openArea(false);
    }
}
