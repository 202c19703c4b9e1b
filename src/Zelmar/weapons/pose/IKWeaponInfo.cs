namespace Zelmar;

/// <summary>
/// How a firearm is held in one view. Speeds are shares of the way per second, so that 10 takes a tenth of a second,
/// unless they say otherwise.
/// </summary>
public class IKWeaponInfo : weaponPoses
{
    public SceneObject weapon;

    /// <summary>Metres per second.</summary>
    public float drawWeaponMovementSpeed = 2;
    public float aimMovementSpeed;
    public bool useSwayInfo = true;

    // ---- something in front of the muzzle

    public bool checkSurfaceCollision;
    public float collisionMovementSpeed = 10;
    public bool hideCursorOnCollision;

    // ---- running, jumping, crouching

    public bool useRunPosition;
    public float runMovementSpeed = 10;
    public bool hideCursorOnRun;
    /// <summary>Read by nobody: it tells whoever tunes the weapon that there is a set for running, which has its own switch.</summary>
    public bool useRunSwayInfo;
    public bool useNewFovOnRun;
    /// <summary>Degrees per second, and degrees. Those of the first-person hold count in both views.</summary>
    public float changeFovSpeed;
    public float newFovOnRun;

    public bool useJumpPositions;
    public float jumpStartMovementSpeed = 3;
    public float jumpEndtMovementSpeed = 3;
    public float resetJumpMovementSped = 3;
    /// <summary>Seconds.</summary>
    public float delayAtJumpEnd = 0.4f;

    public bool useCrouchPosition;
    public float crouchMovementSpeed = 5;

    // ---- how the character moves with it

    public bool canRunWhileCarrying = true;
    public bool canRunWhileAiming = true;
    public bool useNewCarrySpeed;
    public float newCarrySpeed;
    public bool useNewAimSpeed;
    public float newAimSpeed;
    public bool useNewIdleID;
    public int newIdleID;

    // ---- recoil

    public bool weaponHasRecoil = true;
    /// <summary>There and back, at twice the usual speed: 5 takes a tenth of a second.</summary>
    public float recoilSpeed = 5;
    public float endRecoilSpeed = 4;
    public bool useExtraRandomRecoil;
    /// <summary>This and the next three only with the one above.</summary>
    public bool useExtraRandomRecoilPosition = true;
    /// <summary>At most, in metres: to either side, up and back.</summary>
    public Vector3 extraRandomRecoilPosition;
    public bool useExtraRandomRecoilRotation = true;
    /// <summary>At most, in degrees: up, and to either side.</summary>
    public Vector3 extraRandomRecoilRotation;

    // ---- aiming

    /// <summary>First person: aim through the sight while one is in use.</summary>
    public bool useSightPosition;
    public Transform sightPosition;
    public Transform sightRecoilPosition;

    public bool useWeaponRotationPoint;
    public Transform weaponRotationPointHeadLookTarget;
    public weaponRotationPointInfo rotationPointInfo = new();
    /// <summary>The manager turns it while the character fires on the run.</summary>
    public Transform weaponPivotPoint;

    public bool useCustomThirdPersonAimActive;
    public string customDefaultThirdPersonAimRightStateName;
    public string customDefaultThirdPersonAimLeftStateName;
    public bool useCustomThirdPersonAimCrouchActive;
    public string customDefaultThirdPersonAimRightCrouchStateName;
    public string customDefaultThirdPersonAimLeftCrouchStateName;

    // ---- drawing and holstering with the character's actions instead of a path

    public bool useDrawKeepWeaponAnimation;
    public string drawWeaponActionName;
    public string keepWeaponActionName;
    /// <summary>Seconds into the action at which it changes hands, and back.</summary>
    public float delayToPlaceWeaponOnHandOnDrawAnimation = 1;
    public float delayToPlaceWeaponOnKeepAnimation = 1;

    // ---- a blow with the weapon

    public bool useMeleeAttack;
    public float meleeAttackStartMovementSpeed;
    public float meleeAttackEndMovementSpeed;
    public float meleeAttackEndDelay;
    /// <summary>Third person strikes only this way.</summary>
    public bool useActionSystemForMeleeAttack;
    public string meleeAttackActionName;
    public bool useMeleeAttackShakeInfo;

    public bool useCustomMeleeAttackLayer;
    public LayerMask customMeleeAttackLayer;
    public bool useCapsuleRaycast;
    /// <summary>The length of the ray, or the radius of the capsule.</summary>
    public float meleeAttackRaycastDistance;
    public float meleeAttackCapsuleDistance = 1.5f;
    /// <summary>Everything this near to the point that was hit is struck.</summary>
    public float meleeAttackRaycastRadius;

    public float meleeAttackDamageAmount;
    public bool meleeAttackIgnoreShield;
    public bool canActivateReactionSystemTemporally;
    public int damageReactionID = -1;
    public int damageTypeID = -1;
    public bool ignoreDamageValueOnLayer;
    public LayerMask layerToIgnoreDamage;

    public bool applyMeleeAtackForce;
    /// <summary>For each kilogram of what is struck.</summary>
    public float meleeAttackForceAmount;
    public ForceMode meleeAttackForceMode;
    public bool meleeAttackApplyForceToVehicles;
    /// <summary>For every four kilograms of a vehicle.</summary>
    public float meleAttackForceToVehicles;

    public bool useRemoteEvent;
    public List<string> remoteEventNameList = new();
    public bool useRemoteEventToEnableParryInteraction;
    public List<string> remoteEventToEnableParryInteractionNameList = new();
    public bool checkObjectsToUseRemoteEventsOnDamage;
    public LayerMask layerToUseRemoteEventsOnDamage;

    public bool useMeleeAttackSound;
    public AudioClip meleeAttackSurfaceSound;
    public AudioElement meleeAttackSurfaceAudioElement = new();
    public AudioClip meleeAttackAirSound;
    public AudioElement meleeAttackAirAudioElement = new();
    public bool useMeleeAttackParticles;
    public SceneObject meleeAttackParticles;

    // ---- the off hand, while attachments are edited and when one gives it another grip

    public SceneObject leftHandMesh;
    public Transform leftHandParent;
    public SceneObject extraLeftHandMesh;
    public Transform extraLeftHandMeshParent;
    public Transform leftHandEditPosition;
    /// <summary>Metres per second.</summary>
    public float editAttachmentMovementSpeed = 2;
    public float editAttachmentHandSpeed = 6;
    public bool usingSecondPositionForHand;
    public Transform secondPositionForHand;

    // ---- in one hand

    /// <summary>The IK pass takes the grip from the record of the weapon's hand.</summary>
    public bool dualWeaponActive;
    public bool usedOnRightHand;
    /// <summary>Read by nobody: it is a note for whoever tunes the weapon. Any weapon with poses for both hands can be paired.</summary>
    public bool canBeUsedAsDualWeapon;
    public dualWeaponInfo rightHandDualWeaopnInfo = new();
    public dualWeaponInfo leftHandDualWeaponInfo = new();
    public bool usingWeaponAsOneHandWield;
    public float changeOneOrTwoHandWieldSpeed = 5;

    public dualWeaponInfo getHandInfo(bool rightHand) => rightHand ? rightHandDualWeaopnInfo : leftHandDualWeaponInfo;

    public void InitializeAudioElements()
    {
        if (meleeAttackSurfaceSound) meleeAttackSurfaceAudioElement.clip = meleeAttackSurfaceSound;
        if (meleeAttackAirSound) meleeAttackAirAudioElement.clip = meleeAttackAirSound;
    }
}
