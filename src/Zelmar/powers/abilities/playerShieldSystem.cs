/*
 * Runs a barrier with two modes: shieldActive, raised and lowered by presses, and laserActive, a
 * force field against a laser. The methods keep the two apart, since activateLaserForceField
 * clears the first and setShieldState does nothing during the second. updateAbilityState turns the
 * barrier, drains energy and shows the character's own laser. For a laser the order is findOn,
 * setLaser, activateLaserForceField with the point hit, and deactivateLaserForceField at the end.
 */
using static Zelmar.hudParts;

namespace Zelmar;

/// <summary>A barrier in front of the character. It catches shots to throw them back, and takes over a laser that meets it.</summary>
public class playerShieldSystem : abilityInfo
{
    public bool shieldEnabled;
    public bool laserAbilityEnabled = true;
    /// <summary>While it holds shots, a press throws them back instead of lowering the shield.</summary>
    public bool returnProjectilesDetectedEnabled = true;
    public LayerMask layerToDamage;

    public SceneObject shield;
    public armorSurfaceSystem armorSurfaceManager;
    public SceneObject laserPlayerObject;
    public laserPlayer laserPlayerManager;
    public otherPowers mainOtherPowers;
    public Transform pivotCameraTransform;
    public Transform playerCameraTransform;
    public Transform mainCameraTransform;
    public Collider playerCollider;

    public bool shieldActive;
    /// <summary>It is a force field against a laser just now.</summary>
    public bool laserActive;
    public SceneObject currentLaser;
    public Vector3 laserPosition;
    public laserDevice.laserType lasertype;

    bool isUp => shield && shield.ActiveSelf && shieldActive && !laserActive;
    bool holdsProjectiles => armorSurfaceManager && armorSurfaceManager.thereAreProjectilesStored();

    public override void enableAbility() => shieldEnabled = true;
    public override void activateSecondaryActionOnAbility() => returnEnemyProjectiles();

    public override void disableAbility()
    {
        deactivateAbility();
        shieldEnabled = false;
    }

    public override void deactivateAbility()
    {
        // Cleared first, because deactivateLaserForceField shows or hides the barrier by this
        // flag.
        shieldActive = false;
        disableAbilityCurrentActiveFromPressState();
        deactivateLaserForceField();
    }

    public override void useAbilityPressDown()
    {
        // pressDownUseCurrentAbility has already turned the press flag over. With the shield up
        // and shots held it is false here; the shots are thrown, the shield stays, and the last
        // line makes the flag true again.
        if (shieldActive && holdsProjectiles && returnProjectilesDetectedEnabled) returnEnemyProjectiles();
        else
        {
            setActiveShieldState(!shieldActive);
            checkUseEventOnUseAbility();
        }
        // not every press turns it over, and cost and timers go by this
        abilityCurrentlyActiveFromPressDown = shieldActive;
    }

    public override void updateAbilityState()
    {
        if (laserActive && currentLaser)
        {
            var facing = Maths.LookRotation(currentLaser.Transform.Position - shield.Transform.Position);
            shield.Transform.Rotation = Maths.Slerp(shield.Transform.Rotation, facing, 10 * Time.Delta);
        }
        if (isUp)
        {
            followCamera();
            // The call pays for this step itself and gives false only when a draining ability
            // finds no energy left, which lowers the shield.
            if (!mainPlayerAbilitiesSystem.checkAbilityUseEnergyInUpdate(useEnergyOnAbility, useEnergyWithRate, energyAmountUsed))
                deactivateAbility();
        }
        show(laserPlayerObject, laserActive && mainOtherPowers && mainOtherPowers.isAimingPower());
    }

    /// <summary>It tilts up with the view, but not down into the ground.</summary>
    void followCamera() =>
        shield.Transform.Rotation =
            pivotCameraTransform.LocalRotation.X < 0 ? pivotCameraTransform.Rotation : playerCameraTransform.Rotation;

    public void setActiveShieldState(bool state)
    {
        if (!playerCurrentlyBusy) setShieldState(state);
    }

    public void setShieldState(bool state)
    {
        // Raising needs a character that can move, lowering does not. During a force field both
        // are refused.
        if (laserActive || !shieldEnabled || state && !mainPlayerAbilitiesSystem.canMove) return;
        shieldActive = state;
        show(shield, state);
        // Turned at once, or it would show its old direction until the next updateAbilityState.
        if (state) followCamera();
    }

    public void setShieldEnabledState(bool state) => shieldEnabled = state;
    public void setLaserAbilityEnabledState(bool state) => laserAbilityEnabled = state;

    public void returnEnemyProjectiles()
    {
        if (!playerCurrentlyBusy && isUp && holdsProjectiles) armorSurfaceManager.throwProjectilesStored(pointAimedAt());
    }

    Vector3 pointAimedAt()
    {
        const float farAway = 1000;
        var (from, ahead) = (mainCameraTransform.Position, mainCameraTransform.Forward);
        var found = Physics.Raycast(from, ahead, out var hit, layerMask: layerToDamage, hitTriggers: false);
        // The view ray may meet the character first. The second ray starts 0.2 beyond that hit:
        // own collider met at 3, next ray from 3.2. If that finds nothing, the point 1000 ahead of
        // the camera is used.
        if (found && hit.Collider == playerCollider)
            found = Physics.Raycast(hit.Point + ahead * 0.2f, ahead, out hit, layerMask: layerToDamage, hitTriggers: false);
        return found ? hit.Point : from + ahead * farAway;
    }

    // ---- for lasers of the world

    public static playerShieldSystem findOn(SceneObject character, string abilityName)
    {
        var hub = character.GetComponent<playerComponentsManager>();
        var abilities = hub ? hub.getPlayerAbilitiesSystem() : null;
        // Gives null for an unknown name and also for an ability of another class.
        return abilities ? abilities.getAbilityByName(abilityName) as playerShieldSystem : null;
    }

    public void setLaser(SceneObject laserObject, laserDevice.laserType kind)
    {
        currentLaser = laserObject;
        lasertype = kind;
    }

    public void activateLaserForceField(Vector3 hitPoint)
    {
        if (!laserAbilityEnabled || !isCurrentAbility) return;
        shieldActive = false;
        laserActive = true;
        laserPosition = hitPoint;
        disableAbilityCurrentActiveFromPressState();
        show(shield, true);
        // updateAbilityState shows the laser object only while the character aims. Until then the
        // call just stores the hit point, and a later call hands it over.
        if (laserPlayerObject && laserPlayerObject.ActiveSelf) laserPlayerManager.setLaserInfo(lasertype, currentLaser, laserPosition);
    }

    public void deactivateLaserForceField()
    {
        laserActive = false;
        // activateLaserForceField has cleared shieldActive, so after a laser the barrier goes away
        // and has to be raised anew.
        show(shield, shieldActive);
        show(laserPlayerObject, false);
        if (laserPlayerManager) laserPlayerManager.removeLaserInfo();
    }

    public void setLaserRefractionLimit(int newValue) => laserPlayerManager.reflactionLimit = newValue + 1;
}
