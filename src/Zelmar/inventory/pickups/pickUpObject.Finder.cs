/*
 * Decides who has reached the pickup and whether he may have it. Colliders come in through the
 * trigger callback or through setCurrentUser, and both ways end in checkTriggerInfo. It tries
 * player, then vehicle, then character, and the first match fills the finder fields that the
 * taking code and pickupType read later. If touching is enough, control goes straight on to
 * mainPickupType; otherwise the pickup waits for pickObjectByButton. gameObjectDetected stops the
 * same visitor from being handled twice until he leaves or another takes his place.
 */
namespace Zelmar;

/// <summary>Who has come: a player, a vehicle with its driver, or an AI character.</summary>
public partial class pickUpObject
{
    public enum pickUpMode { trigger, button }

    /// <summary>
    /// With button, getComponents turns takeWithTrigger off during set-up, whatever value was
    /// configured.
    /// </summary>
    public pickUpMode pickUpOption;
    public bool takeWithTrigger = true;

    public bool usableByAnything;
    public bool usableByPlayer = true;
    public bool usableByVehicles = true;
    public bool usableByCharacters;
    public string playerTag = "Player";
    public string friendTag = "friend";
    public string enemyTag = "enemy";

    /// <summary>The driver, when a vehicle has come.</summary>
    public SceneObject player;
    public SceneObject vehicle;
    public SceneObject npc;
    /// <summary>
    /// Set at once for a player, but for a vehicle or character only when
    /// confirmTakePickupByTrigger runs.
    /// </summary>
    public SceneObject finder;
    public bool finderIsPlayer, finderIsVehicle, finderIsCharacter;
    public vehicleHUDManager vehicleHUD;
    public List<SceneObject> playerFoundList = new();

    pickUpsScreenInfo pickUpsScreenInfoManager;
    SceneObject gameObjectDetected;

    /// <summary>
    /// Looked up afresh on each use because player changes with the visitor; for a vehicle it
    /// belongs to the driver. Null without a player, so callers test it first.
    /// </summary>
    usingDevicesSystem playerDevices => player ? player.GetComponent<usingDevicesSystem>() : null;

    public void setFinderType(bool isPlayer, bool isVehicle, bool isCharacter)
    {
        finderIsPlayer = isPlayer;
        finderIsVehicle = isVehicle;
        finderIsCharacter = isCharacter;
    }

    /// <summary>
    /// Needs the flags from setFinderType, so it is meaningful only after a visitor was recognised.
    /// It refuses once removePickupFromLevel has run, and when no pickupType is linked.
    /// </summary>
    public bool checkIfCanBePicked()
    {
        var allowed = usableByAnything || usableByPlayer && finderIsPlayer || usableByVehicles && finderIsVehicle ||
            usableByCharacters && finderIsCharacter;
        if (allowed) Log.WriteIf(showDebugPrint, "picup can be used by the character detected");
        return allowed && !removed && mainPickupType;
    }

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other);

    protected override void OnTriggerExit(Collider other)
    {
        playerFoundList.Remove(other.SceneObject);
        // a character who was refused may need the thing when it comes back
        if (other.SceneObject == gameObjectDetected) gameObjectDetected = null;
    }

    /// <summary>
    /// Things on the IgnoreRaycast layer would otherwise push the pickup about or be blocked by it.
    /// </summary>
    protected override void OnContactEnter(Contact contact)
    {
        if (contact.Collider.SceneObject.Layer == Layers.IgnoreRaycast) passThrough(contact.Collider);
    }

    void passThrough(Collider other)
    {
        if (other && mainCollider) Physics.IgnoreCollision(other, mainCollider);
    }

    /// <summary>The device finder says who pressed the button.</summary>
    public void setCurrentUser(SceneObject newUser)
    {
        if (newUser) Log.WriteIf(showDebugPrint, $"setting current user {newUser.Name}");
        checkTriggerInfoByGameObject(newUser);
    }

    /// <summary>
    /// An object without a collider is ignored, as is null, because recognition works on colliders.
    /// </summary>
    public void checkTriggerInfoByGameObject(SceneObject objectToCheck)
    {
        if (objectToCheck && objectToCheck.GetComponent<Collider>() is { } collider) checkTriggerInfo(collider);
    }

    public void checkTriggerInfo(Collider col)
    {
        // The amount was already booked when the flight began, so a second visitor must not start
        // another taking.
        if (touched) return;
        if (col.SceneObject == gameObjectDetected)
        {
            Log.WriteIf(showDebugPrint, $"character already set as current detected, cancelling the repeat of assignment {col.Name}");
            return;
        }
        // A visitor can arrive before OnStart, and takeWithTrigger below is final only after
        // set-up. Repeated calls cost nothing.
        getComponents();
        // A vehicle that is found but has no driver ends the search here; it is not tried as a
        // character. An unrecognised collider leaves gameObjectDetected as it was.
        if (!meetPlayer(col) && !(vehicleBehind(col) is var found && found ? meetDriver(found) : meetCharacter(col))) return;

        // Remembered even if the taking below is refused, so a visitor with several colliders does
        // not ask again with each of them.
        gameObjectDetected = col.SceneObject;
        // from behind the wheel nobody can press a button, so the thing is taken by touching it
        if ((takeWithTrigger || finderIsVehicle) && checkIfCanBePicked()) mainPickupType.takePickupByTrigger();
    }

    bool meetPlayer(Collider col)
    {
        // Trigger colliders are skipped, since a player's sensing zones would otherwise count as
        // his body.
        if (!usableByAnything && !usableByPlayer || col.IsTrigger || col.SceneObject.Tag != playerTag) return false;
        setFinderType(isPlayer: true, isVehicle: false, isCharacter: false);
        setPlayer(finder = col.SceneObject);
        if (!playerFoundList.Contains(player)) playerFoundList.Add(player);
        return true;
    }

    /// <summary>
    /// Null also when vehicles are not admitted, and then the collider can still pass as a
    /// character.
    /// </summary>
    vehicleHUDManager vehicleBehind(Collider col) =>
        usableByAnything || usableByVehicles ? applyDamage.getVehicleHUDManager(col.SceneObject) : null;

    /// <summary>An empty vehicle takes nothing.</summary>
    bool meetDriver(vehicleHUDManager found)
    {
        var driver = found.isBeingDriven ? found.getCurrentDriver() : null;
        if (!driver) return false;

        setFinderType(isPlayer: false, isVehicle: true, isCharacter: false);
        // the whole vehicle, not the part that touches: a hull has no tank
        vehicleHUD = found;
        vehicle = found.SceneObject;
        setPlayer(driver);
        return true;
    }

    bool meetCharacter(Collider col)
    {
        if (!usableByAnything && !usableByCharacters) return false;
        var tag = col.SceneObject.Tag;
        // An AINavMesh on the collider's object is proof enough, whatever the tag and even for a
        // trigger. Without it, the collider must be solid and carry the friend or enemy tag.
        if (!col.GetComponent<AINavMesh>() && (col.IsTrigger || tag != enemyTag && tag != friendTag)) return false;
        setFinderType(isPlayer: false, isVehicle: false, isCharacter: true);
        npc = col.SceneObject;
        return true;
    }

    void setPlayer(SceneObject found)
    {
        player = found;
        if (found.GetComponent<playerComponentsManager>() is { } hub) pickUpsScreenInfoManager = hub.mainPickUpsScreenInfo;
    }

    /// <summary>
    /// Reaches the players still listed as being in the trigger, not only the latest one; destroyed
    /// entries are skipped.
    /// </summary>
    public void removeDeviceFromListExternalCall(SceneObject device)
    {
        foreach (var found in playerFoundList)
            if (found && found.GetComponent<usingDevicesSystem>() is { } devices) devices.removeDeviceFromListExternalCall(device);
    }
}
