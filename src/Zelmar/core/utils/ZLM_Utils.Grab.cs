namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>Whoever holds the object lets go of it.</summary>
    public static void checkDropObject(SceneObject objectToDrop) => NotBuilt.Yet();
    /// <summary>Drops the object if it is the one held.</summary>
    public static void dropObject(SceneObject currentPlayer, SceneObject objectToDrop) => NotBuilt.Yet();
    public static void dropObject(SceneObject currentPlayer) => NotBuilt.Yet();
    public static bool checkIfObjectCanBePlaced(SceneObject currentPlayer, SceneObject objectToDrop) => NotBuilt.Yet(true);
    public static void dropObjectIfNotGrabbedPhysically(SceneObject currentPlayer, bool dropIfGrabbedPhysicallyWithIK) => NotBuilt.Yet();
    /// <summary>Puts the held object away for an action, or takes it back in hand.</summary>
    public static void checkIfKeepGrabbedObjectDuringAction(SceneObject currentPlayer, bool keepGrabbedObjectOnActionIfNotDropped, bool keepGrabbedObject) => NotBuilt.Yet();
    public static void disableKeepGrabbedObjectStateAfterAction(SceneObject currentPlayer) => NotBuilt.Yet();
    public static void grabPhysicalObjectExternally(SceneObject currentPlayer, SceneObject objectToGrab) => NotBuilt.Yet();

    // ---- weapons in hand

    public static void keepMeleeWeaponGrabbed(SceneObject currentPlayer) => NotBuilt.Yet();
    public static void drawMeleeWeaponGrabbed(SceneObject currentPlayer) => NotBuilt.Yet();
    public static void drawMeleeWeaponGrabbedCheckingAnimationDelay(SceneObject currentPlayer) => NotBuilt.Yet();
    public static void enableOrDisableMeleeWeaponMeshActiveState(SceneObject currentPlayer, bool state) => NotBuilt.Yet();
    public static void enableOrDisableFireWeaponMeshActiveState(SceneObject currentPlayer, bool state) => NotBuilt.Yet();
    /// <summary>True when it switched the IK of a carried weapon off.</summary>
    public static bool enableOrDisableIKOnWeaponsDuringAction(SceneObject currentPlayer, bool state) => NotBuilt.Yet<bool>();
    public static weaponObjectInfo getMeleeWeaponObjectInfo(string weaponName, meleeWeaponsGrabbedManager mainMeleeWeaponsGrabbedManager) => NotBuilt.Yet<weaponObjectInfo>();
}
