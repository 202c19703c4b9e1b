/*
 * Offers the carrying state as public fields, next to calls for dropping, placing and keeping a
 * thing that each go straight to NotBuilt.Yet. None of these methods reads or writes the fields,
 * so their values come from whoever sets them.
 */
namespace Zelmar;

/// <summary>Picks things up, carries them and throws them.</summary>
public partial class grabObjects : Component
{
    public bool carryingPhysicalObject;
    public bool IKSystemEnabledOnCurrentGrabbedObject;
    public bool grabObjectsInputPaused;
    public bool pauseCameraMouseWheelWhileObjectGrabbed;
    public grabbedObjectMeleeAttackSystem mainGrabbedObjectMeleeAttackSystem;

    public bool isGrabbedObject() => NotBuilt.Yet<bool>();
    public void dropObject() => NotBuilt.Yet();
    public void checkIfDropObject(SceneObject objectToCheck) => NotBuilt.Yet();
    public void checkIfDropObject() => NotBuilt.Yet();
    public void checkToDropObjectIfNotPhysicalWeaponElseKeepWeapon() => NotBuilt.Yet();
    /// <summary>
    /// Hands true to NotBuilt.Yet, unlike isGrabbedObject, which names only the type of its result.
    /// </summary>
    public bool checkIfObjectCanBePlaced(SceneObject objectToCheck) => NotBuilt.Yet(true);
    public void grabPhysicalObjectExternally(SceneObject objectToGrab) => NotBuilt.Yet();
    public void keepOrCarryGrabbebObject(bool keepGrabbedObject) => NotBuilt.Yet();
    public void checkPhysicalObjectGrabbedPosition(bool firstPersonActive) => NotBuilt.Yet();
    public void enableOrDisableGeneralCursorFromExternalComponent(bool state) => NotBuilt.Yet();
    public void increaseStrengthAmountAndUpdateStat(float newValue) => NotBuilt.Yet();
}
