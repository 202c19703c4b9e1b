namespace Zelmar;

public partial class closeCombatSystem
{
    /// <summary>What a limb is, and which limbs an attack uses.</summary>
    public enum colliderPlace { leg, arm, both, right_leg, left_leg, right_arm, left_arm, both_legs, both_arms, in_front }

    public class combatLimbInfo
    {
        public string name;
        public float hitDamage;
        public SceneObject limb;
        public colliderPlace limbType;
        public hitCombat hitCombatManager;
        public Collider trigger;
        public float originalTriggerRadius = 0.15f;
        public Transform originalParent;
        public Vector3 originalLocalPosition;
    }

    /// <summary>A combo: attacks in the order in which presses bring them.</summary>
    public class combatTypeInfo
    {
        public string Name;
        public string combatTypeDescription;
        /// <summary>The fighting style it belongs to.</summary>
        public int combatTypeID;
        public bool attacksUsedOnAir;
        public List<combatAttackInfo> combatAttackInfoList = new();

        public bool useDelayToStartAttackAfterFullCombo;
        public float delayToStartAttackAfterFullCombo;
        public bool useMinTimeToChangeCombo;
        public bool canChangeOfComboWhenPreviousNotComplete = true;
        /// <summary>Otherwise a press that comes too early is kept, and plays when the attack ends.</summary>
        public bool increaseAttackIndexOnlyOnAttackPerformedCorrectly;

        public bool attackActive;
        /// <summary>The presses counted so far.</summary>
        public int currentAttackIndex;
        /// <summary>The attack that plays now.</summary>
        public int comboCounter;
        public bool resetingCombo;
        public bool waitingToStartAttackActive;
        public float lastTimeFullCombo;
    }

    public class combatAttackInfo
    {
        /// <summary>Also its animator state, and what its clip calls back with.</summary>
        public string Name;
        public bool useAttackID;
        public int attackID;
        public colliderPlace limbForAttack;

        // ---- timing
        public float attackDuration;
        public float animationSpeed = 1;
        public float minTimeToPlayNextAttack;
        public bool resetComboIfIncorrectMinTime;
        public bool useDamageTriggerActiveInfo;
        public List<damageTriggerActiveInfo> damageTriggerActiveInfoList = new();

        // ---- the hit
        public bool useExtraDamageMultiplier;
        public float extraDamageMultiplier;
        public int damageReactionID = -1;
        public bool ignoreActivateReactionSystem;
        public bool attackCantBeBlocked;
        public bool ignoreStoreDetectedObjectOnList;
        public bool ignoreForcesToApplyOnAttack;
        public bool getHealthFromDamagingObjects;
        public float healthFromDamagingObjectsMultiplier = 1;

        // ---- the attacker meanwhile
        public bool canMoveWhileAttackActive;
        public bool useRootMotionOnAttack;
        public bool pauseHeadTrackOnAttack;
        public bool pauseHeadTrackLookInOppositeDirection;
        public bool disableGravityOnAttacks;
        public bool useMatchPositionSystem = true;
        public float matchPositionOffset = 1.6f;
        public bool useStaminaOnAttack;
        public float staminaUsedOnAttack;
        public float customRefillStaminaDelayAfterUse;

        // ---- events
        public bool useEventOnAttackStart;
        public EventList eventOnAttackStart = new();
        public bool useDelayOnEventOnAttackStart;
        public float delayOnEventOnAttackStart;
        public bool useEventOnAttackEnd;
        public EventList eventOnAttackEnd = new();
        public bool useDelayOnEventOnAttackEnd;
        public float delayOnEventOnAttackEnd;
        public bool useEventInfoList;
        /// <summary>Each timed event counts its delay from the one before.</summary>
        public bool useAccumulativeDelay;
        public List<eventInfo> eventInfoList = new();
        public bool useEventOnDamage;
        public EventList eventOnDamage = new();
        public bool useRemoteEvent;
        public List<string> remoteEventNameList = new();
        public bool checkObjectsToUseRemoteEventsOnDamage;
        public LayerMask layerToUseRemoteEventsOnDamage;

        /// <summary>A press has already cut into the attack after this one.</summary>
        public bool playingNextAttack;
        internal Routine delayCoroutine;

        public float seconds => Maths.Divide(attackDuration, animationSpeed);
    }

    /// <summary>A moment at which an attack's limbs begin or cease to hurt.</summary>
    public class damageTriggerActiveInfo
    {
        /// <summary>Seconds, or a share of the attack: the component says which.</summary>
        public float delayToActiveTrigger;
        public bool activateDamageTrigger = true;
        public bool setNewTriggerRadius;
        public float newTriggerRadius;
        public bool useCastAllDamageDetection;

        public bool delayTriggered;
        public float calculatedPercentageAttackDuration;
    }

    public class eventInfo
    {
        public float delayToActivate;
        public EventList eventToUse = new();
        public bool sendCurrentPlayerOnEvent;
        public eventParameters.eventToCallWithGameObject eventToSendCurrentPlayer = new();

        public bool eventTriggered;
    }
}
