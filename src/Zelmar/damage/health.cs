namespace Zelmar;

/// <summary>
/// The health of a character, or of anything else that can be broken. All that hurts it ends in
/// <see cref="setDamage"/>.
/// </summary>
public partial class health : healthManagement
{
    public float healthAmount = 100;
    /// <summary>0 takes the health it starts with.</summary>
    public float maxHealthAmount = 100;

    // ---- every hit

    public bool generalDamageMultiplerEnabled = true;
    public bool generalDamageMultiplerActive;
    public float generalDamageMultiplier = 1;
    /// <summary>Hits are still worked out after death: for bodies that can be cut up.</summary>
    public bool receiveDamageEvenDead;

    public bool useDamageTypeCheck;
    public List<damageTypeInfo> damageTypeInfoList = new();
    /// <summary>Immune to everything that is not in the list.</summary>
    public bool checkOnlyDamageTypesOnDamageReceived;

    // ---- blocking

    public bool blockDamageActive;
    /// <summary>The share of a hit that a block takes away; 1 is all of it.</summary>
    public float blockDamageProtectionAmount;
    public bool useMaxBlockRangeAngle;
    /// <summary>Degrees, the whole width in front.</summary>
    public float maxBlockRangeAngle;
    public bool useEventsOnDamageBlocked;
    /// <summary>Gets what came through.</summary>
    public EventList<float> eventOnDamageBlocked = new();

    // ---- regeneration

    public bool regenerateHealth;
    /// <summary>A little every frame, by <see cref="regenerateSpeed"/>, instead of <see cref="regenerateAmount"/> at a time.</summary>
    public bool constantRegenerate;
    public float regenerateSpeed;
    /// <summary>Seconds of quiet before it starts, and between two portions.</summary>
    public float regenerateTime;
    public float regenerateAmount;

    // ---- invincibility

    public bool invincible;
    public bool temporalInvincibilityActive;
    public bool useEventsOnInvincibleStateChange;
    public EventList eventOnInvicibleOn = new();
    public EventList eventOnInvicibleOff = new();

    /// <summary>A hit early in a timed invincibility, such as a perfect dodge, has its own answer.</summary>
    public bool checkEventsOnTemporalInvincibilityActive;
    public bool useEventOnDamageReceivedWithTemporalInvincibility;
    public float maxDelayBetweenDamageReceivedAndInvincibilityStateActive;
    public EventList eventOnDamageReceivedWithTemporalInvincibility = new();
    public bool sendAttackerOnEventDamageReceivedWithTemporalInvincibility;
    public EventList<SceneObject> eventToSendAttackerOnDamageReceivedWithTemporalInvincibility = new();

    // ---- shield

    public bool useShield;
    public shieldSystem mainShieldSystem;
    public bool useEventOnDamageShield;
    public EventList eventOnDamageShield = new();
    public bool useEventOnDamageShieldWithAttacker;
    public EventList<SceneObject> eventOnDamageShieldWithAttacker = new();

    // ---- weak spots and falls

    public advancedSettingsClass advancedSettings = new();
    public bool showWeakSpotsInScannerMode;
    public SceneObject weakSpotMesh;
    public float weakSpotMeshAlphaValue;
    public bool sendInfoToCharacterCustomizationOnDamageEnabled;

    // ---- hard landings and collisions

    public bool receiveDamageFromCollisionsEnabled;
    public float minTimeToReceiveDamageOnImpact;
    public float minVelocityToReceiveDamageOnImpact;
    /// <summary>Damage for each m/s.</summary>
    public float receiveDamageOnImpactMultiplier;

    // ---- sedation

    public bool canBeSedated = true;
    public bool awakeOnDamageIfSedated;
    public bool useEventOnSedate;
    public EventList sedateStartEvent = new();
    public EventList sedateEndEvent = new();

    // ---- what others are told

    /// <summary>By anything that hurts, whether a shield holds it or not.</summary>
    public EventList eventOnHit = new();
    public bool useEventOnDamageEnabled = true;
    public EventList eventOnDamage = new();
    public bool useEventOnDamageWithAmount;
    public EventList<float> eventOnDamageWithAmount = new();
    public bool useEventOnDamageWithAttacker;
    public EventList<SceneObject> eventOnDamageWithAttacker = new();

    public bool useExtraDamageFunctions;
    public List<damageFunctionInfo> extraDamageFunctionList = new();
    public bool useEventOnHealthValueList;
    public List<eventOnHealthValue> eventOnHealthValueList = new();
    public EventList<float> eventToSendCurrentHealthAmount = new();

    public bool useDamageHitReaction;
    public damageHitReactionSystem mainDamageHitReactionSystem;

    // ---- death and resurrection

    public bool dead;
    public EventList deadFuncionCall = new();
    public bool useExtraDeadFunctions;
    public float delayInExtraDeadFunctions;
    public EventList extraDeadFunctionCall = new();
    public bool useEventWithAttackerOnDeath;
    public EventList<SceneObject> eventWithAttackerOnDeath = new();

    public EventList resurrectFunctionCall = new();
    public bool resurrectAfterDelayEnabled;
    public float resurrectDelay;
    public EventList eventToResurrectAfterDelay = new();
    public bool pauseResurrectAfterDelay;

    // ---- what it looks like

    /// <summary>Particles where a hit lands.</summary>
    public SceneObject damagePrefab;
    /// <summary>Lies on the character, and stays on the ground where it died.</summary>
    public SceneObject scorchMarkPrefab;
    public string mainDecalManagerName = "Decal Manager";
    public decalManager impactDecalManager;
    public int impactDecalIndex;
    public string impactDecalName = "";

    // ---- where to aim

    public Transform placeToShoot;
    /// <summary>Makes such a place when none is given.</summary>
    public bool placeToShootActive = true;

    // ---- the bar above the head

    public enemySettings settings = new();
    public string mainManagerName = "Health Bar Manager";
    public healthBarManagementSystem healthBarManager;
    public bool setHealthBarAsNotVisibleAtStart;
    public bool useHealthSlideInfoOnScreen;
    public string enemyTag = "enemy";
    public string friendTag = "friend";

    // ---- the bar in the character's own HUD

    public Slider healthSlider;
    public Text healthSliderText;
    public bool useCircleHealthSlider;
    public Image circleHealthSlider;
    public bool hideHealthSliderWhenNotDamageReceived;
    public float timeToHideHealthSliderAfterDamage;
    public RectTransform mainHealthSliderParent;
    public RectTransform hiddenHealthSliderParent;
    public RectTransform mainHealthSliderTransform;

    // ---- the character

    public bool objectIsCharacter = true;
    public playerController playerControllerManager;
    public ragdollActivator ragdollManager;
    public damageInScreen damageInScreenManager;
    public playerStatsSystem playerStatsManager;
    public string healthStatName = "Current Health";
    public string maxHealthStatName = "Max Health";
    public inventoryCharacterCustomizationSystem mainInventoryCharacterCustomizationSystem;

    public bool checkDamageReceiverOnChildrenTransform;
    /// <summary>On the character's own object.</summary>
    public characterDamageReceiver mainDamageReceiver;
    public List<characterDamageReceiver> damageReceiverList = new();
    public List<characterDamageReceiver> customDamageReceiverList = new();
    public List<Transform> customTransformListDamageReceiver = new();

    public Transform debugDamageSourceTransform;
    public bool showDamageReceivedDebugInfo;

    // ---- state

    /// <summary>Health with what pickups have promised but not yet given.</summary>
    public float auxHealthAmount;
    public float lastDamageTime;
    public float lastTimeDead;
    public string characterName = "";

    public bool damageBlocked;
    public bool damageCompletelyBlocked;

    public bool receivingDamageOverTimeActive => damageOverTimeCoroutine is { IsRunning: true };
    public bool sedateActive;
    public bool sedateUntilReceiveDamageState;
    /// <summary>0 while it lasts until the next hit.</summary>
    public float currentSedateDuration;
}
