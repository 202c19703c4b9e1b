/*
 * Passes requests about what a character carries to its grabObjects component, or to the weapon
 * parts reached through its hub. A drop can start from the object, whose grabbedObjectState names
 * the holder, or from the character; both ways end in checkIfDropObject. Melee weapons are
 * sheathed only when something is held and drawn only when nothing is. Methods that are given a
 * character look the component up on each call and leave a character without it alone.
 */
namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>Whoever holds the object lets go of it.</summary>
    public static void checkDropObject(SceneObject objectToDrop)
    {
        var state = on<grabbedObjectState>(objectToDrop);
        if (state) dropObject(state.currentHolder, objectToDrop);
    }

    /// <summary>Only this object: anything else stays in hand.</summary>
    public static void dropObject(SceneObject currentPlayer, SceneObject objectToDrop)
    {
        var hands = on<grabObjects>(currentPlayer);
        if (hands) hands.checkIfDropObject(objectToDrop);
    }

    public static void dropObject(SceneObject currentPlayer)
    {
        var hands = on<grabObjects>(currentPlayer);
        if (hands) hands.checkIfDropObject();
    }

    /// <summary>
    /// A character without hands answers true, as nothing there can object to the placing.
    /// </summary>
    public static bool checkIfObjectCanBePlaced(SceneObject currentPlayer, SceneObject objectToDrop)
    {
        var hands = on<grabObjects>(currentPlayer);
        return !hands || hands.checkIfObjectCanBePlaced(objectToDrop);
    }

    public static void dropObjectIfNotGrabbedPhysically(SceneObject currentPlayer, bool dropIfGrabbedPhysicallyWithIK)
    {
        var hands = on<grabObjects>(currentPlayer);
        if (!hands) return;
        // A load that is not carried physically is dropped whatever the flag says. A physical one
        // is dropped only when its IK is on and the caller allows it: with IK on and the flag
        // false it stays in hand.
        if (!hands.carryingPhysicalObject || hands.IKSystemEnabledOnCurrentGrabbedObject && dropIfGrabbedPhysicallyWithIK)
            hands.checkIfDropObject();
    }

    /// <summary>Puts away what is held before an action, and takes it up again after it.</summary>
    public static void checkIfKeepGrabbedObjectDuringAction(SceneObject currentPlayer, bool keepGrabbedObjectOnActionIfNotDropped,
        bool keepGrabbedObject)
    {
        var hands = on<grabObjects>(currentPlayer);
        if (hands && keepGrabbedObjectOnActionIfNotDropped && hands.isGrabbedObject()) hands.keepOrCarryGrabbebObject(keepGrabbedObject);
    }

    /// <summary>
    /// The second half of the pair: the first flag is fixed to true, so only the hands and what
    /// they hold decide whether the false gets through.
    /// </summary>
    public static void disableKeepGrabbedObjectStateAfterAction(SceneObject currentPlayer) =>
        checkIfKeepGrabbedObjectDuringAction(currentPlayer, keepGrabbedObjectOnActionIfNotDropped: true, keepGrabbedObject: false);

    public static void grabPhysicalObjectExternally(SceneObject currentPlayer, SceneObject objectToGrab)
    {
        var hands = on<grabObjects>(currentPlayer);
        // Full hands refuse: what they hold stays, and the new object is not taken.
        if (hands && !hands.isGrabbedObject()) hands.grabPhysicalObjectExternally(objectToGrab);
    }

    // ---- weapons in hand

    /// <summary>Sheathes a held melee weapon; anything else held is dropped.</summary>
    public static void keepMeleeWeaponGrabbed(SceneObject currentPlayer)
    {
        var hands = on<grabObjects>(currentPlayer);
        if (!hands || !hands.isGrabbedObject()) return;
        if (hands.mainGrabbedObjectMeleeAttackSystem) hands.mainGrabbedObjectMeleeAttackSystem.drawOrKeepMeleeWeapon();
        // Asked again because sheathing may have emptied the hands; only what is still held gets
        // dropped.
        if (hands.isGrabbedObject()) hands.checkIfDropObject();
    }

    public static void drawMeleeWeaponGrabbed(SceneObject currentPlayer)
    {
        var melee = meleeOfEmptyHands(currentPlayer);
        if (melee) melee.drawOrKeepMeleeWeaponWithoutCheckingInputActive();
    }

    public static void drawMeleeWeaponGrabbedCheckingAnimationDelay(SceneObject currentPlayer)
    {
        var melee = meleeOfEmptyHands(currentPlayer);
        if (melee) melee.drawMeleeWeaponGrabbedCheckingAnimationDelay();
    }

    /// <summary>
    /// Null for full hands as much as for missing ones, so both drawing methods do nothing while
    /// something is held.
    /// </summary>
    static grabbedObjectMeleeAttackSystem meleeOfEmptyHands(SceneObject currentPlayer)
    {
        var hands = on<grabObjects>(currentPlayer);
        return hands && !hands.isGrabbedObject() ? hands.mainGrabbedObjectMeleeAttackSystem : null;
    }

    public static void enableOrDisableMeleeWeaponMeshActiveState(SceneObject currentPlayer, bool state)
    {
        var melee = part(currentPlayer, static hub => hub.mainGrabbedObjectMeleeAttackSystem);
        if (melee && melee.carryingObject) melee.enableOrDisableWeaponMeshActiveState(state);
    }

    public static void enableOrDisableFireWeaponMeshActiveState(SceneObject currentPlayer, bool state)
    {
        var weapons = part(currentPlayer, static hub => hub.mainPlayerWeaponsManager);
        if (weapons && weapons.isUsingWeapons()) weapons.enableOrDisableCurrentWeaponsMesh(state);
    }

    /// <summary>True when it switched the hand IK of a carried weapon off, so that the caller switches it on again.</summary>
    public static bool enableOrDisableIKOnWeaponsDuringAction(SceneObject currentPlayer, bool state)
    {
        var weapons = part(currentPlayer, static hub => hub.mainPlayerWeaponsManager);
        // Switching on skips the test for a carried weapon, switching off needs one. With state
        // false and a weapon carried the result is true; with state true it is false.
        if (!weapons || !state && !weapons.isPlayerCarringWeapon()) return false;
        weapons.enableOrDisableIKOnWeaponsDuringAction(state);
        return !state;
    }

    public static weaponObjectInfo getMeleeWeaponObjectInfo(string weaponName, meleeWeaponsGrabbedManager mainMeleeWeaponsGrabbedManager) =>
        mainMeleeWeaponsGrabbedManager.getWeaponGrabbedByName(weaponName);
}
