/*
 * Describes one melee weapon to the character that uses it: mostly settings, with a little state
 * about who carries it and how. The methods are thin. They check the switch or the part they need,
 * do nothing where it is missing, and otherwise pass the call on to the armor surface, the grab
 * system, the stats or the cutter. What concerns the holder is reached through currentCharacter,
 * so setCurrentCharacter has to come before the strafe calls. The attack list can be the very same
 * object as that of a template and is then shared with it.
 */
namespace Zelmar;

/// <summary>A melee weapon: what it is and what it can do. Whoever holds it reads these settings and plays its attacks.</summary>
public partial class grabPhysicalObjectMeleeAttackSystem : weaponObjectInfo
{
    public string weaponName = "";
    /// <summary>Its kind. Whoever is to hold it needs a weapon info of that name.</summary>
    public string weaponInfoName = "";
    public bool hideWeaponMeshWhenNotUsed;
    public bool disableMeleeObjectCollider = true;

    // ---- attacks
    public bool attacksEnabled = true;
    /// <summary>
    /// May be the template's own list after either of the two copy methods, so adding or changing
    /// an attack here then changes it there too.
    /// </summary>
    public List<attackInfo> attackInfoList = new();
    public meleeWeaponAttackInfo mainMeleeWeaponAttackInfoTemplate;
    public bool useRandomAttackIndex;
    public bool onlyAttackIfNoPreviousAttackInProcess;
    public float minDelayBetweenAttacks = 0.5f;
    public bool resetIndexIfNotAttackAfterDelay;
    public float delayToResetIndexAfterAttack;
    public bool objectUsesStaminaOnAttacks = true;
    /// <summary>The delays of its attacks are shares of their duration: of 1, or of 100.</summary>
    public bool useAnimationPercentageDuration, useAnimationPercentageOver100;
    public bool useGeneralDamageTypeID;
    /// <summary>
    /// Overwritten by setNewGeneralDamageTypeID and by a buff that is taken; the last one to write
    /// wins.
    /// </summary>
    public int generalDamageTypeID = -1;
    public bool useMatchPositionSystemOnAllAttacks;
    public float matchPositionOffsetOnAllAttacks = 1.6f;
    /// <summary>Of the sweeps in an attack, and of what it meets in flight.</summary>
    public float capsuleCastRadius = 1, capsuleCastDistance = 2;
    public bool isDualWieldWeapon;
    public dualWieldMeleeWeaponObjectSystem mainDualWieldMeleeWeaponObjectSystem;

    // ---- blocking
    public bool canUseBlock;
    public string blockActionName = "";
    public int blockID;
    /// <summary>The share of a hit that is kept off.</summary>
    public float blockDamageProtectionAmount = 1, reducedBlockDamageProtectionAmount = 0.1f;
    public bool useMaxBlockRangeAngle;
    public float maxBlockRangeAngle = 360;

    // ---- sending shots back
    public bool deflectProjectilesEnabled;
    public armorSurfaceSystem mainArmoreSurfaceSystem;
    public bool deflectProjectilesOnBlockEnabled;
    public bool useDurationToDeflectProjectilesOnBlock;
    public float durationToDeflecltProjectilesOnBlock;
    /// <summary>
    /// Without it the two methods that set the trigger's shape do nothing, and the four vectors
    /// below go unused by them.
    /// </summary>
    public bool adjustTriggerScaleValuesEnabled;
    public Vector3 deflectProjectilesTriggerCenter, deflectProjectilesTriggerSize;
    public Vector3 deflectProjectilesOnBlockTriggerCenter, deflectProjectilesOnBlockTriggerSize;

    // ---- cutting
    public bool canActivateCuttingMode;
    public Vector3 cutOverlapBoxSize;
    public Transform cutPositionTransform, cutDirectionTransform;
    public Transform planeDefiner1, planeDefiner2, planeDefiner3;

    // ---- drawing and sheathing
    public bool useDrawKeepWeaponAnimation;
    public string drawWeaponActionName = "", keepWeaponActionName = "";
    public bool useEventsOnKeepOrDrawMeleeWeapon;
    public EventList eventsOnKeepMeleeWeapon = new();
    public EventList eventsOnDrawMeleeWeapon = new();
    public bool useAbilitiesListToEnableOnWeapon, useAbilitiesListToDisableOnWeapon;
    public List<string> abilitiesListToEnableOnWeapon = new();
    public List<string> abilitiesListToDisableOnWeapon = new();
    public bool useObjectStatsSystemEnabled;
    public objectStatsSystem mainObjectStatsSystem;

    // ---- its parts
    public SceneObject weaponMesh;
    /// <summary>Shown on the body in place of <see cref="weaponMesh"/>.</summary>
    public bool useCustomWeaponMeshToInstantiate;
    public SceneObject customWeaponMeshToInstantiate;
    public hitCombat mainHitCombat;
    public Collider mainObjectCollider;
    public grabPhysicalObjectSystem mainGrabPhysicalObjectSystem;
    /// <summary>It spins about this in flight.</summary>
    public Transform objectRotationPoint, objectRotationPointParent;
    /// <summary>Sweeps begin here, and run along its forward axis.</summary>
    public Transform raycastCheckTransfrom, raycastCheckTransformParent;
    /// <summary>Where the rays start that look for the very point of a hit.</summary>
    public List<Transform> raycastCheckTransfromList = new();
    public Transform mainDamagePositionTransform;
    public Transform referencePositionToKeepObjectMesh;

    // ---- now
    public bool keepGrabbedObjectState;
    public bool secondaryAbilityActive;
    /// <summary>
    /// Decides alone whether the weapon counts as carried, and is the way to the bearer.
    /// </summary>
    public SceneObject currentCharacter;
    public bool useCustomReferencePositionToKeepObjectMesh;
    public Transform customReferencePositionToKeepObjectMesh;
    /// <summary>
    /// On the clock of Time.Now, and 0 until the first drop is noted.
    /// </summary>
    public float lastTimeWeaponDropped;

    public override string getWeaponName() => weaponName;
    public override bool isMeleeWeapon() => true;

    public int getAttackListCount() => attackInfoList.Count;
    public hitCombat getMainHitCombat() => mainHitCombat;
    /// <summary>
    /// Returns the part that handles grabbing, not this weapon, whatever the method's name
    /// suggests.
    /// </summary>
    public grabPhysicalObjectSystem getGrabPhysicalObjectMeleeAttackSystem() => mainGrabPhysicalObjectSystem;
    public void setKeepOrCarryGrabbebObjectState(bool state) => keepGrabbedObjectState = state;
    public bool iskeepGrabbedObjectStateActive() => keepGrabbedObjectState;
    public void setSecondaryAbilityActiveState(bool state) => secondaryAbilityActive = state;
    public bool isSecondaryAbilityActive() => secondaryAbilityActive;
    public void setNewGeneralDamageTypeID(int newValue) => generalDamageTypeID = newValue;
    public void setCurrentCharacter(SceneObject character) => currentCharacter = character;
    public SceneObject getCurrentCharacter() => currentCharacter;
    public bool isWeaponCarriedByCharacter() => currentCharacter;
    public float getLastTimeWeaponDropped() => lastTimeWeaponDropped;
    public void setLastTimeWeaponDropped() => lastTimeWeaponDropped = Time.Now;

    /// <summary>
    /// Looked up anew at each use, so it follows currentCharacter at once. It is null without a
    /// character, and also for a character that has no playerComponentsManager.
    /// </summary>
    grabbedObjectMeleeAttackSystem bearer =>
        currentCharacter ? currentCharacter.GetComponent<playerComponentsManager>()?.mainGrabbedObjectMeleeAttackSystem : null;

    /// <summary>Whether its holder faces the camera without it, too, and so will go on when it has left his hand.</summary>
    public bool wasStrafeModeActivePreviously() => bearer && bearer.strafesWithoutWeapon;

    /// <summary>
    /// The state is kept by the bearer, not by the weapon, so this has to be called while
    /// currentCharacter is still set. Without a bearer the value is dropped, and
    /// wasStrafeModeActivePreviously answers false.
    /// </summary>
    public void setPreviousStrafeModeState(bool state)
    {
        if (bearer) bearer.strafesWithoutWeapon = state;
    }

    /// <summary>
    /// Sets the switch and the transform together, so that passing false and null clears both.
    /// </summary>
    public void setUseCustomReferencePositionToKeepObjectMesh(bool state, Transform reference)
    {
        useCustomReferencePositionToKeepObjectMesh = state;
        customReferencePositionToKeepObjectMesh = reference;
    }

    public void setMainObjectColliderEnabledState(bool state)
    {
        if (mainObjectCollider) mainObjectCollider.Enabled = state;
    }

    public void enableOrDisableWeaponMeshActiveState(bool state)
    {
        if (weaponMesh) weaponMesh.SetActive(state);
    }

    /// <summary>
    /// True invokes the event for putting the weapon away, false the one for drawing it.
    /// </summary>
    public void checkEventWhenKeepingOrDrawingMeleeWeapon(bool keep)
    {
        if (useEventsOnKeepOrDrawMeleeWeapon) (keep ? eventsOnKeepMeleeWeapon : eventsOnDrawMeleeWeapon).Invoke();
    }

    public void addObjectStatsToMainManager()
    {
        if (useObjectStatsSystemEnabled && mainObjectStatsSystem) mainObjectStatsSystem.addObjectStatsToMainManager();
    }

    /// <summary>Cuts what is in its box, along its own plane.</summary>
    internal void cutWith(sliceSystem cutter)
    {
        // The cutter is handed in by the caller and may hold the values of another cut, so this
        // weapon's box and plane have to be set before each cut.
        cutter.setCustomCutTransformValues(cutOverlapBoxSize, cutPositionTransform, cutDirectionTransform, planeDefiner1, planeDefiner2,
            planeDefiner3);
        cutter.activateCutExternally();
    }

    // ---- sending shots back

    public void setRegularDeflectProjectilesTriggerScaleValues() =>
        shapeArmor(deflectProjectilesTriggerCenter, deflectProjectilesTriggerSize);

    /// <summary>
    /// Nothing remembers the former shape: after a block the regular values have to be set again
    /// with the method above.
    /// </summary>
    public void setBlockDeflectProjectilesTriggerScaleValues() =>
        shapeArmor(deflectProjectilesOnBlockTriggerCenter, deflectProjectilesOnBlockTriggerSize);

    void shapeArmor(Vector3 centre, Vector3 size)
    {
        if (adjustTriggerScaleValuesEnabled && mainArmoreSurfaceSystem) mainArmoreSurfaceSystem.setTriggerScaleValues(centre, size);
    }

    public void activateReturnProjectilesOnContact()
    {
        if (deflectProjectilesEnabled && mainGrabPhysicalObjectSystem) mainGrabPhysicalObjectSystem.activateReturnProjectilesOnContact();
    }

    /// <summary>
    /// Sends back what the armor surface has stored. Once the guard is passed, playerTransform must
    /// not be null, as its SceneObject is read.
    /// </summary>
    public void sendReturnProjectilesOnContactInfo(Transform playerTransform, Transform cameraTransform)
    {
        if (!deflectProjectilesEnabled || !mainArmoreSurfaceSystem) return;
        // The owner is set before the throw, so that the projectiles leave when the surface
        // already belongs to this player.
        mainArmoreSurfaceSystem.setNewArmorOwner(playerTransform.SceneObject);
        mainArmoreSurfaceSystem.throwProjectilesStoredCheckingDirection(playerTransform, cameraTransform);
    }

    // ---- shared attack lists

    public void setNewMeleeWeaponAttackInfoTemplate(meleeWeaponAttackInfo template) => mainMeleeWeaponAttackInfoTemplate = template;

    /// <summary>
    /// Takes over the list itself, not a copy, so weapons with the same template share their
    /// attacks. A missing template or an empty list leaves the weapon's attacks alone: a weapon
    /// with 3 attacks keeps them when the template has 0.
    /// </summary>
    public void copyTemplateToWeaponAttackInfo()
    {
        var template = mainMeleeWeaponAttackInfoTemplate;
        if (template && template.mainMeleeWeaponInfo.mainAttackInfoList is { Count: > 0 } attacks) attackInfoList = attacks;
    }

    /// <summary>
    /// The other direction, and by reference as well: from here on the template holds this weapon's
    /// list. Its name is replaced too, while the other values in mainMeleeWeaponInfo stay. A weapon
    /// without attacks writes nothing, so it cannot empty a template.
    /// </summary>
    public void copyWeaponInfoToTemplate()
    {
        var template = mainMeleeWeaponAttackInfoTemplate;
        if (!template || attackInfoList.Count == 0) return;
        template.Name = weaponName;
        template.mainMeleeWeaponInfo.mainAttackInfoList = attackInfoList;
    }
}
