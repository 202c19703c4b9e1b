/*
 * Creates a companion turret on first use, shows or hides it, and passes the character's fire
 * input on to it. setFlyingTurretActiveState hands it the attacker, camera direction and control
 * mode each time, so changes made meanwhile take effect then. The fire button takes over control,
 * and letting go can give it back after a delay.
 */
namespace Zelmar;

/// <summary>A turret that flies along with a character, and fires by itself or at its word.</summary>
public class flyingTurretSystem : Component
{
    public SceneObject flyingTurretPrefab;
    public Transform objectToFollow;
    public Transform currentCameraTransformDirection;

    /// <summary>It starts out in the character's hands.</summary>
    public bool setManualFireOnTurretEnabled;
    public bool manualFireInputEnabled;
    public bool reactivateAutoShootAfterDelay;
    public float delayToReactivateAutoShoot;

    public bool flyingTurretActive;
    public bool manualControlActive;

    SceneObject flyingTurretObject;
    AITurret currentAITurret;

    public void enableOrDisableFlyingTurret() => setFlyingTurretActiveState(!flyingTurretActive);

    public void setFlyingTurretActiveState(bool state)
    {
        if (!currentAITurret && !createTurret()) return;
        // Switched on for the set-up even if it is to be hidden; the last line sets the wanted
        // state.
        flyingTurretObject.SetActive(true);
        currentAITurret.setNewTurretAttacker(objectToFollow.SceneObject);
        currentAITurret.setNewCurrentCameraTransformDirection(currentCameraTransformDirection);
        currentAITurret.overrideTurretControlState(setManualFireOnTurretEnabled);

        manualControlActive = manualFireInputEnabled;
        if (manualFireInputEnabled && state) switchWeaponsOn();
        // The trigger is let go before the object is switched off, so that a held button doesn't
        // outlast it.
        if (!state) currentAITurret.inputSetShootState(false);
        flyingTurretActive = state;
        flyingTurretObject.SetActive(state);
    }

    bool createTurret()
    {
        if (!flyingTurretPrefab || !objectToFollow) return false;
        // An object remains here if the prefab had no AITurret; it is replaced, so failed attempts
        // don't pile up.
        SceneObject.Destroy(flyingTurretObject);
        flyingTurretObject = SceneObject.Instantiate(flyingTurretPrefab, objectToFollow.Position, objectToFollow.Rotation);
        var follower = flyingTurretObject.GetComponentInChildren<followObjectPositionUpdateSystem>();
        if (follower) follower.objectToFollow = objectToFollow;
        // Null converts to false, which makes the caller stop before using the turret.
        return currentAITurret = flyingTurretObject.GetComponentInChildren<AITurret>();
    }

    void switchWeaponsOn()
    {
        // Asked first, so repeated presses leave weapons that are out alone.
        if (!currentAITurret.weaponsActive) currentAITurret.inputSetWeaponsState();
    }

    public void enableOrDisableManualStateOnTurret(bool state)
    {
        if (!currentAITurret) return;
        manualControlActive = state;
        currentAITurret.overrideTurretControlState(state);
    }

    /// <summary>The fire button, pressed and let go.</summary>
    public void enableOrDisableManualFireOnTurret(bool state)
    {
        if (!flyingTurretActive || !manualFireInputEnabled || !currentAITurret) return;
        if (state)
        {
            // Control is taken before the weapons and the trigger are touched.
            currentAITurret.startOverride();
            switchWeaponsOn();
        }
        currentAITurret.inputSetShootState(state);
        if (!state && reactivateAutoShootAfterDelay) currentAITurret.disableOverrideAfterDelay(delayToReactivateAutoShoot);
    }

    public void inputToggleManualFire()
    {
        // Asks the turret instead of manualControlActive, because a delayed release can end the
        // override without this component being told.
        if (flyingTurretActive && currentAITurret) enableOrDisableManualStateOnTurret(!currentAITurret.controlOverriden);
    }
}
