/*
 * Casts a beam in each frame and sorts what it meets in meet or miss. A player in the beam gets a
 * force field at the point of contact, and its distance is remembered. assignLaser then shortens
 * the ray to that distance, and the beam rests there until something steps in before its end,
 * which breaks the connection. Damage is dealt along the way, whichever of these states holds.
 * Disabling lets go of both shield and connection.
 */
namespace Zelmar;

/// <summary>A fixed beam that stops at the first surface. A player's shield can catch it, and hand it on to a receiver.</summary>
public class laserDevice : laser
{
    /// <summary>
    /// Handed to the shield when it first catches the beam.
    /// </summary>
    public enum laserType { simple, refraction }

    /// <summary>The colour of a beam's material.</summary>
    public const string tint = "_TintColor";
    /// <summary>The length of a beam that meets nothing.</summary>
    internal const float farAway = 1000;
    /// <summary>How far the one who handed the beam on must step away, before their own body can break it.</summary>
    const float clearance = 1;

    public LayerMask layer;
    public bool laserEnabled = true;
    public laserType lasertype;
    /// <summary>Carries the beam on from where it was caught.</summary>
    public SceneObject laserConnector;
    public bool enablePlayerShield = true;
    public string shieldAbilityName = "Shield";

    /// <summary>In each frame of a sixtieth of a second.</summary>
    public float damageAmount;
    public bool ignoreShield;
    public int damageTypeID = -1;
    /// <summary>
    /// canDamageEverything makes the other three irrelevant.
    /// </summary>
    public bool canDamagePlayer, canDamageCharacters, canDamageVehicles, canDamageEverything;
    public bool canKillWithOneHit;

    public bool sendMessageOnContact;
    /// <summary>Whenever it reaches something new.</summary>
    public EventList contantFunctions = new();

    // ---- state

    /// <summary>It ends at its connector.</summary>
    public bool assigned;
    /// <summary>
    /// True while a player holds the beam, even one without a shield system.
    /// </summary>
    public bool forceFieldEnabled;
    /// <summary>
    /// playerDetected changes only when the beam reaches something new or nothing.
    /// </summary>
    public bool hittingSurface, playerDetected;
    /// <summary>
    /// Kept after the player leaves the beam, so that the same one returning needs no new shield
    /// lookup.
    /// </summary>
    public SceneObject currentPlayer;

    playerShieldSystem currentPlayerShieldSystem;
    SceneObject lastObjectDetected;
    Vector3 hitPointPosition;
    /// <summary>
    /// rayDistance is endless while free and ends at the connection while assigned. hitDistance is
    /// the length last held at a player.
    /// </summary>
    float rayDistance = float.PositiveInfinity, hitDistance;
    /// <summary>
    /// Lets the one who handed the beam on stand in it without breaking it.
    /// </summary>
    bool playerStillAtConnection;

    protected override void OnStart() => StartRoutine(laserAnimation());

    protected override void OnFrame()
    {
        if (!laserEnabled || !lRenderer) return;
        // Since an assigned ray ends at the connection, any hit then means that something has come
        // between.
        hittingSurface = Physics.Raycast(Transform.Position, Transform.Forward, out var hit, rayDistance, layer, hitTriggers: false);
        // Has to come before the branch below, as it may take back the hit.
        if (playerStillAtConnection) checkPlayerAtConnection(hit);
        if (hittingSurface) meet(hit);
        else miss();

        lRenderer.PointCount = 2;
        lRenderer.SetPoint(0, Transform.Position);
        lRenderer.SetPoint(1, hitPointPosition);
        animateLaser();
    }

    void checkPlayerAtConnection(RaycastHit hit)
    {
        // Height is left out: a player 0.6 metres aside and 1.2 below the point counts as 0.6
        // away, which is still within the clearance of 1. Once false, it stays so until the next
        // assignLaser.
        playerStillAtConnection = assigned && currentPlayer &&
            Maths.ProjectOnPlane(currentPlayer.Transform.Position - hitPointPosition, currentPlayer.Transform.Up).Length() < clearance;
        if (playerStillAtConnection && hittingSurface && hit.Transform == currentPlayer.Transform) hittingSurface = false;
    }

    void meet(RaycastHit hit)
    {
        laserDistance = hit.Distance;
        hitPointPosition = hit.Point;
        var thing = hit.Collider.SceneObject;
        // Comes first, because playerDetected decides the branches and the damage below.
        if (thing != lastObjectDetected) notice(thing, hit.Transform.SceneObject);

        // A connection is broken by whatever is hit, a player included; the force field can start
        // in the next frame at the earliest.
        if (assigned) breakConnection();
        else if (playerDetected) holdAtForceField(hit);
        else if (forceFieldEnabled) releaseForceField();

        if (canDamageEverything || canDamagePlayer && playerDetected || canDamageCharacters && applyDamage.isCharacter(thing) ||
            canDamageVehicles && applyDamage.isVehicle(thing))
            burn(thing);
    }

    void miss()
    {
        playerDetected = false;
        lastObjectDetected = null;
        // Nothing in the way is the normal case for a connected beam. Keeping hitPointPosition
        // leaves its end drawn at the connection.
        if (assigned) return;
        if (forceFieldEnabled) releaseForceField();
        rayDistance = float.PositiveInfinity;
        laserDistance = farAway;
        hitPointPosition = Transform.Position + Transform.Forward * farAway;
    }

    void notice(SceneObject thing, SceneObject whole)
    {
        lastObjectDetected = thing;
        if (sendMessageOnContact) contantFunctions.Invoke();
        // The tag is read from the object of the hit transform, while changes are noticed by the
        // collider's own object.
        playerDetected = whole.Tag == "Player";
        if (!playerDetected || currentPlayer == whole) return;

        if (forceFieldEnabled) releaseForceField(); // another one steps into the beam before whoever held it
        currentPlayer = whole;
        currentPlayerShieldSystem = playerShieldSystem.findOn(whole, shieldAbilityName);
    }

    void burn(SceneObject thing)
    {
        // Nothing is hurt while time stands still.
        if (Time.Delta == 0) return;
        if (canKillWithOneHit)
            applyDamage.killCharacter(SceneObject, thing, -Transform.Forward, hitPointPosition, SceneObject, damageConstant: false);
        else
            applyDamage.checkHealth(SceneObject, thing, damageAmount * ZLM_Utils.nominalFrames, -Transform.Forward, hitPointPosition,
                SceneObject, damageConstant: true, searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false,
                canActivateReactionSystemTemporally: false, damageReactionID: -1, damageTypeID);
    }

    // ---- the player's shield

    void holdAtForceField(RaycastHit hit)
    {
        // The shield learns of its laser once per contact, before its field is activated.
        if (!forceFieldEnabled && currentPlayerShieldSystem) currentPlayerShieldSystem.setLaser(SceneObject, lasertype);
        forceFieldEnabled = true;
        // Refreshed in each frame, because assignLaser may come at any moment and uses the latest
        // length.
        hitDistance = hit.Distance;
        if (enablePlayerShield && currentPlayerShieldSystem) currentPlayerShieldSystem.activateLaserForceField(hit.Point);
    }

    void releaseForceField()
    {
        forceFieldEnabled = false;
        if (enablePlayerShield && currentPlayerShieldSystem) currentPlayerShieldSystem.deactivateLaserForceField();
    }

    // ---- the connection

    /// <summary>Sent by whoever has handed the beam on: it now ends where they held it.</summary>
    public void assignLaser()
    {
        // Relies on a length stored by holdAtForceField: a beam caught at 7.5 metres reaches only
        // 7.5 metres from now on.
        assigned = true;
        playerStillAtConnection = true;
        rayDistance = hitDistance;
        releaseForceField();
    }

    /// <summary>
    /// Also called by the connector when it ends. Without the endless ray, the beam would go on
    /// stopping at the old connection.
    /// </summary>
    public void setAssignLaserState(bool state)
    {
        assigned = state;
        if (!state) rayDistance = float.PositiveInfinity;
    }

    void breakConnection()
    {
        // The state is cleared before the connector is told, and its own call back to
        // setAssignLaserState then changes nothing more.
        setAssignLaserState(false);
        var connector = laserConnector ? laserConnector.GetComponent<laserConnector>() : null;
        if (connector) connector.disableRefractionState();
    }

    public void disableLaser()
    {
        laserEnabled = false;
        if (lRenderer) lRenderer.Enabled = false;
        letGo();
    }

    /// <summary>
    /// The shield and the connector belong to other objects and would otherwise stay on without a
    /// beam.
    /// </summary>
    protected override void OnDisable() => letGo();

    void letGo()
    {
        if (forceFieldEnabled) releaseForceField();
        if (assigned) breakConnection();
        // The next hit counts as new, even on the same thing.
        lastObjectDetected = null;
    }
}
