namespace Zelmar;

/// <summary>
/// Turns a character's animated body into a ragdoll and back: when it dies, and when something throws it off its
/// feet. While the ragdoll lies, the character's other components rest.
/// </summary>
public partial class ragdollActivator : Component
{
    public enum healthState { alive, dead, fallen }
    public enum ragdollState { animated, ragdolled, blendToAnim }
    /// <summary>As a ragdoll, or by an animation.</summary>
    public enum deathType { ragdoll, mecanim }

    // ---- death

    public deathType typeOfDeath = deathType.ragdoll;
    public bool usedByAI;
    /// <summary>Seconds on the ground before the death menu.</summary>
    public float timeToShowMenu;
    /// <summary>The menu waits until the body lies still...</summary>
    public bool checkPlayerOnGroundToGetUp = true;
    /// <summary>...and so does getting up, but no longer than that many seconds more: a body may slide or fall for ever.</summary>
    public float longestWaitForGround = 10;
    public bool ignoreIfRagdollOnGroundToShowDeathMenu;
    public bool activateRagdollAfterDeath;
    public float delayToActivateRagdollAfterDeath;

    public EventList eventOnEnterRagdoll = new();
    public EventList eventOnExitRagdoll = new();
    public EventList eventOnDeath = new();

    public bool useDeathSound = true;
    public AudioClip deathSound;
    public AudioSource mainAudioSource;
    public AudioElement deathSoundAudioElement = new();

    // ---- the ragdoll

    /// <summary>The ground.</summary>
    public LayerMask layer;
    /// <summary>m/s downwards; 0 is no limit.</summary>
    public float maxRagdollVelocity;
    /// <summary>m/s of the limb that was hit.</summary>
    public float extraForceOnRagdoll;
    public bool applyForceOnRagdollActive = true;
    /// <summary>On the limbs of what lies there and is not a player.</summary>
    public string tagForColliders = "";
    public bool overrideNotUseGraviytOnRagdollActive;
    public bool overrideUseGraviytOnRagdollActive;

    public bool canMoveCharacterOnRagdollState;
    public float moveCharacterOnRagdollStateForceAmount;
    public ForceMode moveCharacterOnRagdollStateForceMode;

    public bool ragdollCanReceiveDamageOnImpact;
    public float minTimeToReceiveDamageOnImpact;
    public float minVelocityToReceiveDamageOnImpact;
    public float receiveDamageOnImpactMultiplier;
    public float minTimToReceiveImpactDamageAgain;

    // ---- getting up

    /// <summary>Seconds of lying still.</summary>
    public float timeToGetUp;
    /// <summary>Slower than this, m/s, is lying still.</summary>
    public float maxVelocityToGetUp;
    public float ragdollToMecanimBlendTime = 0.5f;
    /// <summary>Seconds before the blend, in which the body is put under the ragdoll.</summary>
    public float mecanimToGetUpTransitionTime = 0.05f;
    /// <summary>Until the player can move again.</summary>
    public float getUpDelay = 2;
    public bool checkGetUpPaused;
    public bool pauseAnimatorStatesToGetUp;
    public bool useGetUpFromBellyAfterDeathActive;

    /// <summary>The animator's parameters; the states in which it gets up are called the same.</summary>
    public string getUpFromBellyAnimatorName = "Get Up From Belly";
    public string getUpFromBackAnimatorName = "Get Up From Back";
    public string deathAnimatorName = "Dead";
    public string actionIDAnimatorName = "Action ID";
    public int deathAnimationID = 1534;

    // ---- the body: entry i of both lists belongs to the same bone

    public ragdollBuilder mainRagdollBuilder;
    public List<bodyPart> bodyParts = new();
    public List<Collider> colliderBodyParts = new();
    public List<Body> rigidbodyBodyParts = new();

    public SceneObject characterBody;
    /// <summary>What the body hangs on while it is animated.</summary>
    public Transform playerCOM;
    /// <summary>The hips.</summary>
    public Transform rootMotion;
    public Body hipsRigidbody;
    public Transform headTransform;
    public Transform leftFootTransform;
    public Transform rightFootTransform;

    /// <summary>Bodies that this character can take instead of its own.</summary>
    public List<extraRagdollsInfo> extraRagdollsInfoList = new();

    // ---- the character's other components, each of which may be missing

    public playerWeaponsManager weaponsManager;
    public Transform mainCameraTransform;
    public playerStatesManager statesManager;
    public health healthManager;
    public Collider mainCollider;
    public playerInputManager playerInput;
    public Animator mainAnimator;
    public playerController playerControllerManager;
    public playerCamera cameraManager;
    public otherPowers powersManager;
    public gravitySystem gravityManager;
    public IKSystem IKSystemManager;
    public Body mainRigidbody;
    public footStepManager stepsManager;
    public closeCombatSystem combatManager;

    public bool checkpointManagerStateEnabled = true;
    public checkpointSystem checkpointManager;

    // ---- state

    public ragdollState currentState;
    public healthState playerState;
    public bool onGround;
    public bool canMove = true;
    /// <summary>There is a ragdoll.</summary>
    public bool ragdollAdded;
    public bool sedateActive;

    public bool usingExtraRagdollActive;
    public int currentExtraRagdollActiveIndex = -1;
    public extraRagdollsInfo currentExtraRagdollsInfo;
    public Body currentHipsRigidbody;
    public Transform currentRootMotion;
    public Transform currentCharacterBody;

    /// <summary>One bone, with the pose in which the ragdoll left it.</summary>
    public class bodyPart
    {
        public string name = "";
        public Transform transform;
        public Vector3 storedPosition;
        public Quaternion storedRotation = Quaternion.Identity;
    }

    public class extraRagdollsInfo
    {
        public string Name = "";
        public bool isCurrentRagdoll;
        public SceneObject characterBody;
        public Transform rootMotion;
        public Body hipsRigidbody;
        /// <summary>Degrees between where this body looks and where the character does.</summary>
        public float rotationYOffset;
        public List<bodyPart> bodyParts = new();
        public List<Collider> colliderBodyParts = new();
        public List<Body> rigidbodyBodyParts = new();
    }

    public void setUseDeathSoundState(bool state) => useDeathSound = state;
    public void setOverrideNotUseGraviytOnRagdollActiveState(bool state) => overrideNotUseGraviytOnRagdollActive = state;
    public void setOverrideUseGraviytOnRagdollActiveState(bool state) => overrideUseGraviytOnRagdollActive = state;
    public void setApplyForceOnRagdollActiveState(bool state) => applyForceOnRagdollActive = state;
    public void setForceRegularLayerState(bool state) => forceRegularLayerState = state;
    public void setIgnoreIfRagdollOnGroundToShowDeathMenuState(bool state) => ignoreIfRagdollOnGroundToShowDeathMenu = state;
    public void setUsedByAIState(bool state) => usedByAI = state;
    public void setDeathAnimationID(int newValue) => deathAnimationID = newValue;
    public void setPauseAnimatorStatesToGetUpState(bool state) => pauseAnimatorStatesToGetUp = state;
    public void setDeathWithRagdollActiveState(bool state) => typeOfDeath = state ? deathType.ragdoll : deathType.mecanim;
}
