namespace Zelmar;

public partial class grabbedObjectMeleeAttackSystem
{
    /// <summary>How this character handles one kind of weapon.</summary>
    public class grabbedWeaponInfo : meleeMovementInfo
    {
        public string Name = "";
        /// <summary>Off: he goes on strafing after the weapon has left his hand.</summary>
        public bool setPreviousStrafeModeOnDropObject;

        // ---- with a shield
        public bool weaponCanUseShield;
        public string regularMovementBlockShieldActionName = "";
        public int strafeMovementBlockShieldID;
        /// <summary>The numbers by which the hit reactions know this block.</summary>
        public int shieldIDFreeMovement, shieldIDStrafeMovement;
        /// <summary>No weapon at all: it stands in the hand so that a shield can be used alone.</summary>
        public bool isEmptyWeaponToUseOnlyShield;

        // ---- taking it up and putting it away
        public bool useEventsOnGrabDropObject;
        public EventList eventOnGrabObject = new();
        public EventList eventOnDropObject = new();
        public bool useEventsOnKeepOrDrawMeleeWeapon;
        public EventList eventsOnKeepMeleeWeapon = new();
        public EventList eventsOnDrawMeleeWeapon = new();
        /// <summary>Called on the weapon.</summary>
        public bool useRemoteEventsOnGrabObject, useRemoteEventsOnDropObject;
        public List<string> remoteEventOnGrabObject = new();
        public List<string> remoteEventOnDropObject = new();

        // ---- attacking
        public bool attacksCantBeBlocked;
        public List<int> attackIDCantBeBlockedList = new();
        public bool useEventsOnDamageDetected;
        public bool checkObjectsToUseRemoteEventsOnDamage;
        public LayerMask layerToUseRemoteEventsOnDamage;
        public List<eventOnDamageInfo> eventOnDamageInfoList = new();
        public bool useRangeAttackID;
        public List<rangeAttackInfo> rangeAttackInfoList = new();
        public bool useEventsOnPressDownState, useEventsOnPressUpState;
        public EventList eventOnPressDownState = new();
        public EventList eventOnPressUpState = new();
        public bool useMeleeWeaponAttackInfoList;
        public bool setInitialWeaponAttackInfoList;
        public int initialWeaponAttackInfoListIndex;
        public List<meleeWeaponAttackInfo> meleeWeaponAttackInfoList = new();
        public bool useEventOnEmptyDurability;
        public EventList eventOnEmptyDurability = new();

        // ---- healing
        public bool getHealthFromDamagingObjects, getHealthFromBlocks, getHealthFromPerfectBlocks;
        public float healthFromDamagingObjectsMultiplier = 1, healthAmountFromBlocks = 1, healthAmountFromPerfectBlocks = 1;

        // ---- defence
        public bool useEventsOnDeflectProjectile;
        public EventList eventsOnDeflectProjectile = new();
        public bool ignoreParryOnPerfectBlock;

        // ---- local poses: in the hand, of its copy on the body, and of the weapon itself on the body
        public bool useCustomGrabbedWeaponReferencePosition;
        public Transform customGrabbedWeaponReferencePosition;
        public bool useCustomReferencePositionToKeepObjectMesh;
        public Transform customReferencePositionToKeepObjectMesh;
        public bool useCustomReferencePositionToKeepObject;
        public Transform customReferencePositionToKeepObject;
    }

    /// <summary>What follows when the attack of that number does damage.</summary>
    public class eventOnDamageInfo
    {
        public int damageInfoID;
        public EventList eventOnDamageDetected = new();
        /// <summary>Called on what was hit.</summary>
        public bool useRemoteEvent;
        public List<string> remoteEventNameList = new();
    }

    public class rangeAttackInfo
    {
        public int rangeAttackID;
        public EventList eventOnRangeAttack = new();
        public EventList eventOnDisableRangeAttack = new();
    }

    public void addEventOnDamageInfoList(string weaponTypeName)
    {
        if (grabbedWeaponInfoList.Find(info => info.Name == weaponTypeName) is { eventOnDamageInfoList: var events })
            events.Add(new() { damageInfoID = events.Count });
    }
}
