/*
 * Turns wall walking on for a tagged character that enters the trigger, or off where the zone is
 * set to stop it. Both trigger events go through findsWalker, which drops whatever the zone does
 * not serve and gets the wall run component from the character's hub. Entering may also set an
 * animation speed and a forced state, which leaving takes back.
 */
namespace Zelmar;

/// <summary>A zone that switches the wall walk of those who enter on or off.</summary>
public class gravityWallRunTriggerSystem : Component
{
    public string tagToCheck;
    public bool wallRunningZoneActive = true;
    public bool activateRunAction;
    public bool stopWallRunningOnEnter;
    public bool stopWallRunningOnExit;
    public bool setNewAnimSpeedMultiplierOnWallRun;
    public float animSpeedMultiplierOnWallRun = 2;
    public bool setForceWalkWallActiveExternally;

    public SceneObject currentPlayer;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!findsWalker(other, out var walker)) return;
        // A stopping zone ends here, so neither the speed nor the forced state is set.
        if (stopWallRunningOnEnter)
        {
            walker.enableOrDisableWalkWallExternally(false, activateRunAction: false);
            return;
        }

        if (setNewAnimSpeedMultiplierOnWallRun) walker.setAnimSpeedMultiplierOnWallRunValue(animSpeedMultiplierOnWallRun);
        if (setForceWalkWallActiveExternally) walker.setForceWalkWallActiveExternallyState(true);
        walker.enableOrDisableWalkWallExternally(true, activateRunAction);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (!findsWalker(other, out var walker)) return;
        if (stopWallRunningOnExit) walker.enableOrDisableWalkWallExternally(false, activateRunAction: false);
        if (setNewAnimSpeedMultiplierOnWallRun) walker.setOriginalAnimSpeedMultiplierOnWallRunValue();
        // Cleared on every served exit, even if this zone did not force it.
        walker.setForceWalkWallActiveExternallyState(false);
    }

    bool findsWalker(Collider other, out gravityWallRunSystem walker)
    {
        walker = null;
        if (!wallRunningZoneActive || other.SceneObject.Tag != tagToCheck) return false;
        currentPlayer = other.SceneObject;
        var hub = currentPlayer.GetComponent<playerComponentsManager>();
        // Assigns and tests at once: without a hub or a wall run component the result is false,
        // though currentPlayer is already set.
        return walker = hub ? hub.mainGravityWallRunSystem : null;
    }
}
