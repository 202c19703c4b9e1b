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

public partial class artificialObjectGravity
{
    public void setActiveState(bool state) => NotBuilt.Yet();
    public void enableGravity(LayerMask surfaces, PhysicsMaterial frictionMaterial, Vector3 direction) => NotBuilt.Yet();
}

public partial class zeroGravityRoomSystem
{
    public void setObjectInsideState(SceneObject objectInside) => NotBuilt.Yet();
    public void removeObjectFromRoom(SceneObject objectToRemove) => NotBuilt.Yet();
}

public partial class objectToPlaceSystem : Component
{
    public void setObjectInGrabbedState(bool state) => NotBuilt.Yet();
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

public partial class launchedObjects : Component
{
    public void setCurrentPlayerAndCollider(SceneObject player, Collider playerCollider) => NotBuilt.Yet();
}

public partial class pickUpObject
{
    public void activateObjectTrigger() => NotBuilt.Yet();
}

public partial class otherPowers
{
    public void useAimMode() => NotBuilt.Yet();
}
