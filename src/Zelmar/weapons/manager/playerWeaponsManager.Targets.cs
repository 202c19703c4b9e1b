/*
 * Casts rays from the main camera and lets what they hit steer the weapon. watchTargets is the
 * entry: it first settles whether firing is forbidden, then, while a weapon is pointed, looks for
 * targets to shoot or to mark. The three checks use lookedAt with their own range and layers. Each
 * remembers its last state or object, so that work is done on a change and not on every call.
 */
namespace Zelmar;

/// <summary>Weapons that mind what they point at: they fire by themselves, refuse to fire, or mark it on the screen.</summary>
public partial class playerWeaponsManager
{
    public bool canMarkTargets;

    public bool currentWeaponCanMarkTargets;
    public bool currentWeaponCanAutoShootOnTag;
    public bool currentWeaponCanWeaponAvoidShootAtTag;
    public bool autoShootOnTagActive;
    public bool avoidShootCurrentlyActive;

    const float defaultMarkerHeight = 2;

    /// <summary>
    /// The object judged last. While it stays in sight its tag is not tested again.
    /// </summary>
    SceneObject previousTargetDetectedOnAutoShootOnTag;
    SceneObject previousObjectToMarkTargetDetected;
    /// <summary>
    /// Whether the running ban on firing has lowered the weapon. Kept apart from the settings
    /// because another weapon may be current when the ban ends.
    /// </summary>
    bool loweredToAvoidShoot;

    bool pointsWeapon => aimingInThirdPerson || carryingWeaponInFirstPerson;

    void watchTargets()
    {
        // Runs before the early return, so a ban on firing is lifted even when the weapon is no
        // longer pointed.
        checkAvoidShootOnTag();
        if (!pointsWeapon)
        {
            resetAutoShootValues();
            return;
        }

        checkAutoShootOnTag();
        checkIfCanMarkTargets();
        // The trigger is pulled again on every call while the target is in sight, which keeps the
        // weapon firing.
        if (autoShootOnTagActive) pullEveryTrigger(true);
    }

    /// <summary>
    /// Returns the object of the first collider hit, or null without a camera or a hit. The ray
    /// starts at the camera and not at the gun, so it follows the middle of the view.
    /// </summary>
    SceneObject lookedAt(float distance, LayerMask layers)
    {
        var eye = getMainCameraTransform();
        return eye && Physics.Raycast(eye.Position, eye.Forward, out var hit, distance, layers) ? hit.Collider.SceneObject : null;
    }

    public void checkAutoShootOnTag()
    {
        var settings = currentWeaponSystem.weaponSettings;
        // A weapon without this ability counts as seeing nothing, so changing to one while firing
        // releases the trigger.
        var seen = currentWeaponCanAutoShootOnTag ? lookedAt(settings.maxDistanceToRaycast, settings.layerToAutoShoot) : null;
        if (!seen)
        {
            resetAutoShootValues();
            return;
        }
        if (seen == previousTargetDetectedOnAutoShootOnTag) return;

        if (settings.firesByItselfAt(seen)) autoShootOnTagActive = true;
        else resetAutoShootValues();
        // Stored after the reset, because resetAutoShootValues clears this field when it stops the
        // firing. The other way round, the same object would be judged again on the next call.
        previousTargetDetectedOnAutoShootOnTag = seen;
    }

    public void resetAutoShootValues()
    {
        // The trigger is released only if this code was pulling it, so shots that the player fires
        // himself are not cut off. Forgetting the target lets firing begin again when the same
        // object comes back into sight.
        if (!autoShootOnTagActive) return;
        pullEveryTrigger(false);
        autoShootOnTagActive = false;
        previousTargetDetectedOnAutoShootOnTag = null;
    }

    /// <summary>Lets go as well when the aim ends or another weapon comes.</summary>
    public void checkAvoidShootOnTag()
    {
        var avoids = currentWeaponCanWeaponAvoidShootAtTag && pointsWeapon && pointsAtWhatIsSpared();
        // The lines below run on a change alone, so they do not overwrite shootWeaponEnabled on
        // every call.
        if (avoids == avoidShootCurrentlyActive) return;

        avoidShootCurrentlyActive = avoids;
        shootWeaponEnabled = !avoids;
        // Noted when the ban begins and used again when it ends. If a weapon that lowers is
        // exchanged for one that does not, the note is still true and the lowered position is
        // switched off. If nothing was lowered, the position is left to whoever set it.
        if (avoids) loweredToAvoidShoot = currentWeaponSystem.weaponSettings.useLowerPositionOnAvoidShoot;
        if (loweredToAvoidShoot) carryWeaponInLowerPositionActive = avoids;
    }

    bool pointsAtWhatIsSpared()
    {
        var settings = currentWeaponSystem.weaponSettings;
        var seen = lookedAt(settings.avoidShootMaxDistanceToRaycast, settings.layertToAvoidShoot);
        if (!seen) return false;

        var owner = applyDamage.getCharacterOrVehicle(seen);
        // For another character or a vehicle the tag of the whole counts, not that of the part
        // hit. The player himself and loose objects are judged by the object hit, below.
        if (owner && owner != getPlayerGameObject()) return settings.avoidShootTagList.Contains(owner.Tag);
        // The ray was cast with this same layer mask, so with avoidShootAtLayerToo on, whatever it
        // hit counts as spared here, whatever its tag.
        return settings.avoidShootTagList.Contains(seen.Tag) ||
            settings.avoidShootAtLayerToo && settings.layertToAvoidShoot.Has(seen.Layer);
    }

    public void checkIfCanMarkTargets()
    {
        if (!canMarkTargets || !currentWeaponCanMarkTargets || !playerScreenObjectivesManager) return;

        var firing = currentWeaponSystem;
        if (!(isThirdPersonView ? firing.canMarkTargetsOnThirdPerson : firing.canMarkTargetsOnFirstPerson)) return;
        // A weapon may ask for aiming before it marks in first person. Aiming in third person
        // passes this test.
        if (!aimingInThirdPerson && firing.aimOnFirstPersonToMarkTarget && !aimingInFirstPerson) return;

        var seen = lookedAt(firing.maxDistanceToMarkTargets, firing.markTargetsLayer);
        // The object stays remembered when the view moves to empty space, so it is looked into
        // again only after another object has been seen.
        if (!seen || seen == previousObjectToMarkTargetDetected) return;
        previousObjectToMarkTargetDetected = seen;

        // The tag is tested on the object hit, while the marker goes to the character or vehicle
        // it belongs to. Without an owner, or with one that is marked already, nothing is added.
        var owner = firing.tagListToMarkTargets.Contains(seen.Tag) ? applyDamage.getCharacterOrVehicle(seen) : null;
        if (!owner || playerScreenObjectivesManager.objectAlreadyOnList(owner)) return;

        // A negative height is taken as unknown: -1 puts the marker at defaultMarkerHeight, which
        // is 2, while 1.8 is used as it is.
        var height = applyDamage.getCharacterHeight(owner);
        addElementToPlayerList(owner, addMapIcon: false, useCloseDistance: false, radiusDistance: 0, showOffScreen: true,
            showMapWindowIcon: false, showDistanceInfo: true, showDistanceOffScreenInfo: false, firing.markTargetName,
            useCustomObjectiveColor: false, Color.White, removeCustomObjectiveColor: true, buildingIndex: -1,
            iconOffset: height < 0 ? defaultMarkerHeight : height, addIconOnRestOfPlayers: false);
        if (firing.useMarkTargetSound) firing.playSound(firing.markTargetAudioElement);
    }

    /// <summary>
    /// Passes its values on unchanged and does nothing for a character without a screen objectives
    /// manager.
    /// </summary>
    public void addElementToPlayerList(SceneObject obj, bool addMapIcon, bool useCloseDistance, float radiusDistance, bool showOffScreen,
        bool showMapWindowIcon, bool showDistanceInfo, bool showDistanceOffScreenInfo, string objectiveIconName,
        bool useCustomObjectiveColor, Color objectiveColor, bool removeCustomObjectiveColor, int buildingIndex, float iconOffset,
        bool addIconOnRestOfPlayers)
    {
        if (!playerScreenObjectivesManager) return;
        playerScreenObjectivesManager.addElementToPlayerList(obj, addMapIcon, useCloseDistance, radiusDistance, showOffScreen,
            showMapWindowIcon, showDistanceInfo, showDistanceOffScreenInfo, objectiveIconName, useCustomObjectiveColor, objectiveColor,
            removeCustomObjectiveColor, buildingIndex, iconOffset, addIconOnRestOfPlayers);
    }

    public void removeLocatedEnemiesIcons(SceneObject obj)
    {
        if (playerScreenObjectivesManager) playerScreenObjectivesManager.removeElementFromListByPlayer(obj);
    }

    public void setCurrentWeaponCanMarkTargetsState(bool state) => currentWeaponCanMarkTargets = state;
    public void setCurrentWeaponCanAutoShootOnTagState(bool state) => currentWeaponCanAutoShootOnTag = state;
    public void setCurrentWeaponCanWeaponAvoidShootAtTagState(bool state) => currentWeaponCanWeaponAvoidShootAtTag = state;
}
