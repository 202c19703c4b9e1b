namespace Zelmar;

/// <summary>The records of an attack. Weapons may share them, so nothing of a running attack is written into them.</summary>
public partial class grabPhysicalObjectMeleeAttackSystem
{
    public class attackInfo
    {
        public string Name = "";
        public string attackType = "";
        public float attackDamage;
        public int damageReactionID = -1;
        public int damageTypeID = -1;
        /// <summary>From this one's start to the next one's.</summary>
        public float minDelayBeforeNextAttack;
        public bool playerOnGroundToActivateAttack = true;
        public bool pauseSoundIfAttackOnAir;

        // ---- when it is sharp
        public List<damageTriggerActiveInfo> damageTriggerActiveInfoList = new();
        public List<damageTriggerActiveInfo> dualWieldDamageTriggerActiveInfoList = new();
        public List<damageTriggerActiveInfo> attackOnAirDamageTriggerActiveInfoList = new();
        /// <summary>One window in place of the lists.</summary>
        public bool useSingleSlashDamageInfo;
        public float delayToActivateSingleSlashDamageTrigger, delayToDeactivateSingleSlashDamageTrigger;
        /// <summary>Hits again whom it has hit in this window.</summary>
        public bool ignoreDetectedObjectsOnList;

        // ---- how it is played
        public bool useCustomAction;
        public string customActionName = "";
        public float attackDuration, attackAnimationSpeed = 1;
        public float attackDurationOnAir, attackAnimationSpeedOnAir = 1;
        public float staminaUsedOnAttack, customRefillStaminaDelayAfterUse;
        public bool useMatchPositionSystem = true;
        public float matchPositionOffset = 1.6f;
        public bool useEventOnCancelAttack;
        public EventList eventOnCancelAtatck = new();
        /// <summary>Called on the holder as it begins.</summary>
        public bool useRemoteEvent;
        public List<string> remoteEventNameList = new();

        // ---- what else a hit does
        public bool useCutModeOnAttack;
        public bool getHealthFromDamagingObjects;
        public float healthFromDamagingObjectsMultiplier = 1;
        public bool pushCharactersOnDamage;
        public string messageNameToSend = "pushCharacter";
        public float pushForceAmount = 4;
        public bool useProbabilityToPushCharacters;
        public float probability = 1;
        /// <summary>Along the holder's right, up and forward.</summary>
        public bool useExtraPushDirection;
        public Vector3 extraPushDirection;
        public float extraPushForce;
        public bool ignoreMeleeWeaponAttackDirection;
        public bool useIgnoreTagsToPush;
        public List<string> tagsToIgnorePush = new();
    }

    /// <summary>One moment of an attack at which the hit trigger is switched, reshaped or moved.</summary>
    public class damageTriggerActiveInfo
    {
        public float delayToActiveTrigger;
        public bool activateDamageTrigger = true;

        public bool setNewTriggerScale;
        public Vector3 newTriggerScale, newTriggerOffset;
        public bool setOriginalScale = true;

        /// <summary>Sweeps in each frame until this moment has come.</summary>
        public bool checkSurfacesWithCapsuleRaycast;
        public float checkSurfaceCapsuleRaycastRadius;

        public bool changeDamageTriggerToLimb;
        public HumanBone limbToPlaceTrigger;
        public bool placeTriggerInFrontOfCharacter;

        public bool useEventOnAttack;
        public EventList eventOnAtatck = new();

        public bool useRangeAttackID, disableRangeAttackID;
        public int rangeAttackID, rangeAttackIDToDisable;

        /// <summary>With all settings, and without the event.</summary>
        public damageTriggerActiveInfo copy()
        {
            var twin = (damageTriggerActiveInfo)MemberwiseClone();
            twin.useEventOnAttack = false;
            twin.eventOnAtatck = new();
            return twin;
        }
    }
}
