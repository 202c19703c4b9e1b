/*
 * Destroys projectiles stuck in a character one at a time, from the end of a shared list. Each
 * addition restarts the single removal routine with the long wait, so steady hits postpone every
 * removal; once one is gone, the shorter wait applies.
 */
namespace Zelmar;

/// <summary>Takes the arrows out of a character after a while, the newest first.</summary>
public partial class projectilesOnCharacterBodyManager : Component
{
    /// <summary>Seconds from the last hit to the first removal.</summary>
    public float timeToRemoveProjectiles = 5;
    public float waitTimeBetweenProjectileRemoving = 2;
    public List<SceneObject> projectilesGameObjectList = new();

    Routine removeCoroutine;
    float currentRemoveProjectileWaitTime;

    public void addProjectileToCharacterBody(SceneObject projectile)
    {
        if (!projectilesGameObjectList.Contains(projectile)) projectilesGameObjectList.Add(projectile);
        currentRemoveProjectileWaitTime = timeToRemoveProjectiles;
        activateProjectileRemove();
    }

    public void activateProjectileRemove()
    {
        // Without this stop, two routines would run side by side and empty the list too fast.
        stopRemoveProjectilesCoroutine();
        removeCoroutine = StartRoutine(removeOneByOne());
    }

    public void stopRemoveProjectilesCoroutine() => StopRoutine(removeCoroutine);

    IEnumerator removeOneByOne()
    {
        var stuck = projectilesGameObjectList;
        while (stuck.Count > 0)
        {
            yield return Wait.Seconds(currentRemoveProjectileWaitTime);
            // The list is public and may have been emptied during the wait; stuck[^1] would then
            // throw.
            if (stuck.Count == 0) yield break;
            SceneObject.Destroy(stuck[^1]);
            stuck.RemoveAt(stuck.Count - 1);
            currentRemoveProjectileWaitTime = waitTimeBetweenProjectileRemoving;
        }
    }
}
