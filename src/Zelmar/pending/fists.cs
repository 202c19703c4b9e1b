namespace Zelmar;

public partial class grabbedObjectMeleeAttackSystem
{
    public bool canGrabMeleeObjectsEnabled;
    public Transform rightHandMountPoint;
    public Transform leftHandMountPoint;
    public void setNewGrabPhysicalObjectSystem(grabPhysicalObjectSystem weapon) => NotBuilt.Yet();
    public void setNewGrabPhysicalObjectMeleeAttackSystem(grabPhysicalObjectMeleeAttackSystem weapon) => NotBuilt.Yet();
    public void removeGrabPhysicalObjectMeleeAttackSystem() => NotBuilt.Yet();
    public void checkToKeepWeaponWithoutCheckingInputActive() => NotBuilt.Yet();
    public void checkGrabbedMeleeWeaponLocalPositionRotationValues() => NotBuilt.Yet();
    public Transform getCustomReferencePositionToKeepObject() => NotBuilt.Yet<Transform>();
    public Transform getCustomGrabbedWeaponReferencePosition() => NotBuilt.Yet<Transform>();
    public void checkEventWhenKeepingOrDrawingMeleeWeapon(bool keep) => NotBuilt.Yet();
    public void activateReturnProjectilesOnContact() => NotBuilt.Yet();
}

public partial class grabPhysicalObjectMeleeAttackSystem : Component
{
    public bool keepGrabbedObjectState;
}

public partial class railMechanism : Component
{
    public float displaceRailSpeed;
    public void setUsingRailState(bool state) => NotBuilt.Yet();
}

public partial class rotatoryGear : Component
{
    public bool rotationEnabled;
}

public partial class movableDoor : Component
{
    public Vector2 limitXAxis;
    public float rotationSpeed;
}

public partial class pickUpObject
{
    public void activateObjectTrigger() => NotBuilt.Yet();
}

public partial class otherPowers
{
    public void useAimMode() => NotBuilt.Yet();
}
