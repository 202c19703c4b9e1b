using static Zelmar.characterHold;

namespace Zelmar;

/// <summary>
/// Brings the player's eye and a thing together while he uses it: the camera goes to the thing, or the thing comes to the camera.
/// Meanwhile the character stands still, with its weapon away and the cursor free.
/// </summary>
public abstract class closeLook : Component
{
    // ---- the way there and back

    public bool smoothCameraMovement = true;
    /// <summary>Takes the same time over any distance: one by <see cref="fixedLerpMovementSpeed"/> seconds.</summary>
    public bool useFixedLerpMovement = true;
    public float fixedLerpMovementSpeed = 2;
    /// <summary>Otherwise metres per second, by the view that the player comes from.</summary>
    public float cameraMovementSpeedThirdPerson = 1;
    public float cameraMovementSpeedFirstPerson = 0.2f;

    // ---- what becomes of the character and its screen

    public bool disablePlayerMeshGameObject = true;
    public bool disableSecondaryPlayerHUD = true;
    public bool disableAllPlayerHUD;
    public bool disableInteractionTouchButtonOnUsingDevice;
    public bool setNewMouseCursorControllerSpeed;
    public float newMouseCursroControllerSpeed;

    public bool keepWeaponsIfCarrying;
    public bool drawWeaponsIfPreviouslyCarrying;
    public bool keepOnlyIfPlayerIsOnFirstPerson;
    /// <summary>The weapon is simply gone, instead of being put away by hand.</summary>
    public bool disableWeaponsDirectlyOnStart;

    // ---- state

    public bool deviceEnabled;
    public SceneObject currentPlayer;
    protected playerComponentsManager mainPlayerComponentsManager;
    protected bool firstPersonActive;
    bool carryingWeaponsPreviously;

    public virtual void setCurrentPlayer(SceneObject player)
    {
        currentPlayer = player;
        if (player) mainPlayerComponentsManager = player.GetComponent<playerComponentsManager>();
    }

    public abstract void moveCamera(bool state);

    /// <summary>A player who is struck down, or loses the thing, gets his own view back.</summary>
    protected override void OnDisable()
    {
        if (deviceEnabled) moveCamera(false);
    }

    protected void holdPlayer(hold more)
    {
        firstPersonActive = mainPlayerComponentsManager.mainPlayerController.firstPersonActive;
        putWeaponAway();

        var parts = hold.closeUse | more;
        if (disablePlayerMeshGameObject) parts |= hold.body;
        if (disableInteractionTouchButtonOnUsingDevice) parts |= hold.prompt;
        if (disableAllPlayerHUD) parts |= hold.wholeHUD;
        else if (disableSecondaryPlayerHUD) parts |= hold.secondaryHUD;
        characterHold.of(currentPlayer).take(this, parts, () => moveCamera(false));

        var menus = mainPlayerComponentsManager.mainPauseManager;
        if (setNewMouseCursorControllerSpeed && menus) menus.setMouseCursorControllerSpeedOnGameValue(newMouseCursroControllerSpeed);
    }

    protected void letPlayerGo()
    {
        if (!currentPlayer) return;
        characterHold.of(currentPlayer).giveBack(this);
        drawWeaponAgain();

        var menus = mainPlayerComponentsManager.mainPauseManager;
        if (setNewMouseCursorControllerSpeed && menus) menus.setOriginalMouseCursorControllerSpeedOnGameValue();
        var finder = mainPlayerComponentsManager.mainUsingDevicesSystem;
        if (finder) finder.checkIfRemoveDeviceFromList();
    }

    // ---- the weapon in hand

    bool mindsWeapons => keepWeaponsIfCarrying && (firstPersonActive || !keepOnlyIfPlayerIsOnFirstPerson) &&
        mainPlayerComponentsManager.mainPlayerWeaponsManager;

    void putWeaponAway()
    {
        if (!mindsWeapons) return;
        var weapons = mainPlayerComponentsManager.mainPlayerWeaponsManager;
        carryingWeaponsPreviously = weapons.isUsingWeapons();
        if (!carryingWeaponsPreviously) return;
        if (disableWeaponsDirectlyOnStart) weapons.checkIfDisableCurrentWeapon();
        else weapons.checkIfKeepSingleOrDualWeapon();
    }

    void drawWeaponAgain()
    {
        var standing = mainPlayerComponentsManager.mainPlayerController.canRagdollMove;
        if (mindsWeapons && drawWeaponsIfPreviouslyCarrying && carryingWeaponsPreviously && standing)
            mainPlayerComponentsManager.mainPlayerWeaponsManager.checkIfDrawSingleOrDualWeapon();
        carryingWeaponsPreviously = false;
    }

    // ---- gliding

    protected const float closeEnough = 0.01f, alignedEnough = 0.2f;

    protected static bool isThere(Transform thing, Vector3 position, Quaternion rotation) =>
        Vector3.Distance(thing.LocalPosition, position) < closeEnough && Maths.Angle(thing.LocalRotation, rotation) < alignedEnough;

    /// <summary>Within its parent. The goal is asked for in each frame, since it may move meanwhile.</summary>
    protected IEnumerator glide(Transform thing, Func<(Vector3 Position, Quaternion Rotation)> goal)
    {
        var (startPosition, startRotation) = (thing.LocalPosition, thing.LocalRotation);
        var speed = firstPersonActive ? cameraMovementSpeedFirstPerson : cameraMovementSpeedThirdPerson;
        var seconds = useFixedLerpMovement ? 1 / fixedLerpMovementSpeed : Vector3.Distance(startPosition, goal().Position) / speed;

        for (var elapsed = 0f; thing && !isThere(thing, goal().Position, goal().Rotation);)
        {
            elapsed += Time.Delta;
            var (position, rotation) = goal();
            if (elapsed >= seconds + (useFixedLerpMovement ? 0 : 1)) break;

            // a move by speed starts anew from where the thing is, and so slows down towards its end
            var (from, turnedFrom) = useFixedLerpMovement ? (startPosition, startRotation) : (thing.LocalPosition, thing.LocalRotation);
            var share = elapsed / seconds;
            thing.SetLocalPositionAndRotation(Maths.Lerp(from, position, share), Maths.Slerp(turnedFrom, rotation, share));
            yield return null;
        }
        if (thing) thing.SetLocalPositionAndRotation(goal().Position, goal().Rotation);
    }
}
