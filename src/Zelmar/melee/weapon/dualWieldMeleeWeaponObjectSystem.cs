namespace Zelmar;

/// <summary>The second blade of a pair: in the left hand while the first is held, and beside it otherwise.</summary>
public class dualWieldMeleeWeaponObjectSystem : Component
{
    public hitCombat mainHitCombat;
    public Transform meleeWeaponObject;
    public Transform meleeWeaponParent;
    /// <summary>Its local pose in the hand, and under its parent.</summary>
    public Transform meleeWeaponHandTransformReference, meleeWeaponTransformReference;
    public Transform raycastCheckTransfrom, mainDamagePositionTransform;
    public List<Transform> raycastCheckTransfromList = new();
    public Transform cutPositionTransform, cutDirectionTransform;
    public Transform planeDefiner1, planeDefiner2, planeDefiner3;

    public grabbedObjectMeleeAttackSystem currentGrabbedObjectMeleeAttackSystem;
    public Transform leftHandMountPoint;

    readonly hitTriggerBox box = new();

    public void enableDualWieldMeleeweapobObject(grabbedObjectMeleeAttackSystem holder, bool useEventsOnDamageDetected)
    {
        currentGrabbedObjectMeleeAttackSystem = holder;
        holder.adoptTrigger(mainHitCombat);
        box.take(mainHitCombat);
        holder.hearFrom(mainHitCombat, useEventsOnDamageDetected);

        leftHandMountPoint = holder.leftHandMountPoint;
        meleeWeaponObject.seat(leftHandMountPoint, meleeWeaponHandTransformReference);
        enableOrDisableDualWieldMeleeWeaponObject(true);
    }

    public void disableDualWieldMeleeweapobObject()
    {
        mainHitCombat.setMainColliderEnabledState(false);
        enableOrDisableDualWieldMeleeWeaponObject(true);
        meleeWeaponObject.seat(meleeWeaponParent, meleeWeaponTransformReference);
    }

    public void enableOrDisableDualWieldMeleeWeaponObject(bool state)
    {
        if (meleeWeaponObject) meleeWeaponObject.SceneObject.SetActive(state);
    }

    /// <summary>
    /// While it is wielded, the blade hangs on the hand and not below its weapon: it would stay there when the weapon goes.
    /// </summary>
    protected override void OnDestroy()
    {
        if (meleeWeaponObject) SceneObject.Destroy(meleeWeaponObject.SceneObject);
    }

    public void setHitCombatScale(Vector3 size) => box.resize(size);
    public void setHitCombatOffset(Vector3 centre) => box.move(centre);
    public void setOriginalHitCombatScale() => box.resize(box.originalHitCombatColliderSize);
    public void setOriginalHitCombatOffset() => box.move(box.originalHitCombatColliderCenter);

    internal hitTriggerBox triggerBox => box;
}

/// <summary>A blade's hit trigger, whose box attacks reshape and move, and how it was when the blade was taken up.</summary>
class hitTriggerBox
{
    Transform place, home;
    Vector3 positionAtHome;

    public BoxCollider currentHitCombatBoxCollider;
    public Vector3 originalHitCombatColliderSize, originalHitCombatColliderCenter;

    public void take(hitCombat trigger)
    {
        var collider = trigger.getMainCollider();
        var box = currentHitCombatBoxCollider = collider ? collider.GetComponent<BoxCollider>() : null;
        if (box) (originalHitCombatColliderSize, originalHitCombatColliderCenter) = (box.Size, box.Centre);
        place = trigger.Transform;
        (home, positionAtHome, isAway) = (place.Parent, place.LocalPosition, false);
    }

    public bool isAway { get; private set; }

    public void sendTo(Transform limb)
    {
        place.seat(limb);
        isAway = true;
    }

    public void bringHome()
    {
        if (!isAway) return;
        isAway = false;
        place.seat(home);
        place.LocalPosition = positionAtHome;
        if (!home) SceneObject.Destroy(place.SceneObject); // the weapon that it belongs to has gone meanwhile
    }

    public void resize(Vector3 size)
    {
        if (currentHitCombatBoxCollider) currentHitCombatBoxCollider.Size = size;
    }

    public void move(Vector3 centre)
    {
        if (currentHitCombatBoxCollider) currentHitCombatBoxCollider.Centre = centre;
    }

    public void restore()
    {
        resize(originalHitCombatColliderSize);
        move(originalHitCombatColliderCenter);
    }
}

static class meleeSeating
{
    /// <summary>Under that parent, in the local pose of the reference; without one, right on it.</summary>
    public static void seat(this Transform thing, Transform parent, Transform reference = null)
    {
        if (!thing) return;
        thing.SetParent(parent);
        if (reference) thing.SetLocalPositionAndRotation(reference.LocalPosition, reference.LocalRotation);
        else thing.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
    }
}
