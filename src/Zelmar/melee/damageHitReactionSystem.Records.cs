namespace Zelmar;

public partial class damageHitReactionSystem
{
    public enum hitDamageDirection { front, backward, right, left, anyDirection }

    public class hitReactionInfo
    {
        public string Name;
        public bool reactionEnabled = true;
        /// <summary>A hit that carries this number gets this reaction, whatever its side.</summary>
        public int damageReactionID = -1;
        public string reactionCategory;
        /// <summary>Of the reactions that a hit is hard enough for, the one that asks most plays.</summary>
        public float minAmountToReceiveDamage;
        public hitDamageDirection damageDirection;

        public bool useProbabilityToActivateReaction = true;
        public float probabilityToActivateReaction = 100;
        public float minWaitTimeToPlayHitReactionAgain;
        public bool setReactionDelayUntilNextReaction;
        public float reactionDelayUntilNextReaction;
        public bool ignoreReactionDelayFromPreviousReaction;

        public bool playHitAction;
        public string hitActionName;
        public EventList eventOnHit = new();

        // ---- behind a block
        public bool reactionOnBlock;
        public int blockID;
        public bool useStaminaOnBlock;
        public float staminaToUseMultiplier = 1;
        public eventParameters.eventToCallWithAmount eventToUseStamina = new();

        // ---- behind a block raised just in time
        public bool canUsePerfectBlock;
        public bool activateHitReactionOnPerfectBlock;
        public float probabilityForPerfectBlock = 100;
        public float maxTimeToPerfectBlock = 0.5f;
        public string hitActionNameOnPerfectBlock;
        public EventList eventOnEnablePerfectBlock = new();
        public EventList eventOnDisablePerfectBlock = new();
        public EventList eventOnHitReactionOnPerfectBlock = new();

        // ---- what the attacker is told then
        public bool checkObjectsToUseRemoteEventsOnDamage;
        public LayerMask layerToUseRemoteEventsOnDamage;
        public bool useRemoteEvent;
        public List<string> remoteEventNameList = new();
        public bool useRemoteEventToEnableParryInteraction;
        public List<string> remoteEventToEnableParryInteractionNameList = new();

        public float lastTimeHitReaction;
    }

    public class damageStateInfo
    {
        public string Name;
        public bool damageStateEnabled;
        /// <summary>Least and most damage, both included.</summary>
        public Vector2 damageStateRange;
        public bool useAsDefaultState;
        public EventList eventOnDamageState = new();
    }
}
