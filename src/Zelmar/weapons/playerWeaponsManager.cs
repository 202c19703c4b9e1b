/*
 * Keeps the firearm state of a character in plain public fields, with the calls beneath them by
 * which other code asks about the weapons or gives them orders. Setting a field from outside
 * changes just that value and sets nothing else going. The methods pass straight on to
 * NotBuilt.Yet without touching the fields: a query names its result type there, a command uses
 * the plain form. No order among the calls is checked here.
 */
namespace Zelmar;

/// <summary>A character's firearms: which it has, which is in its hands, and what it does with it.</summary>
public partial class playerWeaponsManager : Component
{
    /// <summary>
    /// Carrying and aiming have a flag for each view. The four are independent, so a change of view
    /// doesn't carry a value over from one to the other by itself.
    /// </summary>
    public bool carryingWeaponInThirdPerson;
    public bool carryingWeaponInFirstPerson;
    public bool aimingInThirdPerson;
    public bool aimingInFirstPerson;
    public bool usingDualWeapon;
    public bool reloadingWithAnimationActive;
    public bool editingWeaponAttachments;
    public bool playerRunningWithNewFov;

    public bool drawKeepWeaponWhenModeChanged;
    public bool ignoreCrouchWhileWeaponActive;
    public bool ignoreUseDrawKeepWeaponAnimation;
    /// <summary>Weapons in use at death are drawn again after revival.</summary>
    public bool drawWeaponWhenResurrect;

    public bool running;
    public bool carryWeaponInLowerPositionActive;
    /// <summary>
    /// Starts true, where the flags around it start false, so a new component has it set without a
    /// call. Whoever clears it has to set it again.
    /// </summary>
    public bool fireWeaponsInputActive = true;

    public Transform rightHandTransform;
    public Transform leftHandTransform;
    public RectTransform cursorRectTransform;
    /// <summary>
    /// Created with the component, so it is empty rather than null until weapons are added, and can
    /// be walked at once.
    /// </summary>
    public List<IKWeaponSystem> weaponsList = new();

    /// <summary>
    /// The type argument has to be written out in these queries: C# doesn't infer it from the
    /// return type.
    /// </summary>
    public SceneObject getPlayerGameObject() => NotBuilt.Yet<SceneObject>();
    public bool isUsingWeapons() => NotBuilt.Yet<bool>();
    public bool isPlayerCarringWeapon() => NotBuilt.Yet<bool>();
    public bool isPlayerUsingWeapon(string weaponNameToCheck) => NotBuilt.Yet<bool>();
    public bool isAimingWeapons() => NotBuilt.Yet<bool>();
    public bool isCharacterShooting() => NotBuilt.Yet<bool>();
    public bool checkIfWeaponsAvailable() => NotBuilt.Yet<bool>();
    public bool checkIfWeaponStateIsBusy() => NotBuilt.Yet<bool>();
    public bool currentWeaponIsMoving() => NotBuilt.Yet<bool>();
    public bool weaponsAreMoving() => NotBuilt.Yet<bool>();
    public bool currentWeaponUsesHeadLookWhenAiming() => NotBuilt.Yet<bool>();
    public Vector3 getCurrentHeadLookTargetPosition() => NotBuilt.Yet<Vector3>();
    public float getCurrentWeaponHeadLookSpeed() => NotBuilt.Yet<float>();

    /// <summary>
    /// The commands return nothing, so a caller that needs to know the outcome has to ask one of
    /// the queries.
    /// </summary>
    public void selectWeaponByName(string weaponName, bool drawWeaponIfPossible) => NotBuilt.Yet();
    public void checkIfDrawSingleOrDualWeapon() => NotBuilt.Yet();
    public void checkIfKeepSingleOrDualWeapon() => NotBuilt.Yet();
    public void checkIfDisableCurrentWeapon() => NotBuilt.Yet();
    public void checkIfDrawWeaponWithAnimationAfterAction() => NotBuilt.Yet();
    public void setWeaponsModeActive(bool state) => NotBuilt.Yet();
    public void setDeadState(bool state) => NotBuilt.Yet();
    public void setActionActiveState(bool state) => NotBuilt.Yet();
    public void setLastTimeFired() => NotBuilt.Yet();

    public void inputAimWeapon() => NotBuilt.Yet();
    public void setAimWeaponState(bool aimingWeapon) => NotBuilt.Yet();
    public void setHoldShootWeaponState(bool state) => NotBuilt.Yet();
    public void resetWeaponFiringAndAimingIfPlayerDisabled() => NotBuilt.Yet();

    public void setWeaponsJumpStartPositionState(bool state) => NotBuilt.Yet();
    public void setWeaponsJumpEndPositionState(bool state) => NotBuilt.Yet();
    public void weaponReadyToMove() => NotBuilt.Yet();
    public void weaponReadyToMoveDirectlyOnDrawHand() => NotBuilt.Yet();
    /// <summary>
    /// A pair has two weapons, so the caller says which one is meant: true for the right, false for
    /// the left.
    /// </summary>
    public void dualWeaponReadyToMove(bool isRightWeapon) => NotBuilt.Yet();
    public void dualWeaponReadyToMoveDirectlyOnDrawHand(bool isRightWeapon) => NotBuilt.Yet();
    public void setCurrentWeaponsParent(bool isFirstPerson) => NotBuilt.Yet();

    public void enableOrDisableIKOnHands(bool state) => NotBuilt.Yet();
    public void enableOrDisableIKOnWeaponsDuringAction(bool state) => NotBuilt.Yet();
    public void resetWeaponHandIKWeight() => NotBuilt.Yet();

    public void enableOrDisableCurrentWeaponsMesh(bool state) => NotBuilt.Yet();
    public void enableOrDisableEnabledWeaponsMesh(bool state) => NotBuilt.Yet();
    public void enableOrDisableWeaponsMesh(bool state) => NotBuilt.Yet();
    public void setWeaponPartLayer(SceneObject weaponPart) => NotBuilt.Yet();
    public void changeWeaponsCameraFov(bool increaseFov, float targetFov, float speed) => NotBuilt.Yet();

    public void inputDrawWeapon() => NotBuilt.Yet();
    /// <summary>The fire button went down (true) or up.</summary>
    public void inputHoldOrReleaseShootWeapon(bool holdingButton) => NotBuilt.Yet();
}
