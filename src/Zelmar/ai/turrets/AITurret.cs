/*
 * Drives the turret frame by frame, from the state of its target manager. The manager announces
 * changes by message, to setOnSpottedState and cancelCheckSuspectTurret, which bring the weapon
 * out or fold it; in between, guard reads the manager's fields to turn, shoot or spin idly.
 * OnStart fixes the normal turning speed and the attacker before the weapons are prepared. A dead
 * turret only fades and clears its shells.
 */
namespace Zelmar;

/// <summary>
/// A gun on a turning base. Its <see cref="manageAITarget"/> says whom to shoot; it deploys its weapon, follows and fires.
/// </summary>
public partial class AITurret : Component
{
    /// <summary>What its aim can meet.</summary>
    public LayerMask layer;
    public float rotationSpeed = 10;

    public Transform rotatingBase;
    public Transform head;
    public Transform rayCastPosition;
    public manageAITarget targetManager;
    public Body mainRigidbody;
    public AudioSource audioSource;
    /// <summary>Whom its shots are put down to; none: the turret.</summary>
    public SceneObject turretAttacker;

    public bool dead;
    public float currentRotationSpeed;
    /// <summary>
    /// Scales the firing timer and the rotor; turning goes by currentRotationSpeed.
    /// </summary>
    public float speedMultiplier = 1;

    const float idleSpin = 3;

    float orignalRotationSpeed;

    bool hasParts => rotatingBase && head && rayCastPosition;

    protected override void OnStart()
    {
        // setNormalVelocity returns to the value remembered here, even if rotationSpeed is changed
        // later.
        currentRotationSpeed = orignalRotationSpeed = rotationSpeed;
        // Called even when the attacker is already filled in, because this also makes it the owner
        // of the beam.
        setNewTurretAttacker(turretAttacker ? turretAttacker : SceneObject);
        prepareWeapons();
    }

    protected override void OnFrame()
    {
        // Stands before the test for dead, so that shells on the ground still disappear after the
        // turret's end.
        removeOldShells();
        if (dead) fadeParts();
        if (dead || !hasParts) return;

        if (targetManager && !targetManager.paused) guard();
        checkIfDropped();
        if (controlOverriden) followRemoteControl();
    }

    void guard()
    {
        if (targetManager.onSpotted)
        {
            if (!targetManager.placeToShoot) return;
            turnTowards(targetManager.placeToShoot.Position);
            shootWeapon(targetManager.enemyToShoot, targetManager.placeToShoot, checkTargetOnRaycast: true);
            if (typeWeaponChoosed == weaponType.laser) show(laserBeam, true);
            // Catches a currentWeapon changed during the fight; the new weapon is out of its folds
            // before it fires.
            if (typeWeaponChoosed != currentWeapon) activateWeapon();
            return;
        }

        // The base holds still while a suspect is watched. At the default speed it spins by 10 * 3
        // = 30 a second.
        if (!targetManager.checkingThreat) rotatingBase.Rotate(Vector3.Up, currentRotationSpeed * idleSpin * Time.Delta);
        if (!isDeploying) hideAims();
    }

    void turnTowards(Vector3 point)
    {
        // The height difference is taken out for the base, which would otherwise tip over towards
        // the target; the head follows the full direction.
        AISight.turn(rotatingBase, Maths.ProjectOnPlane(point - rotatingBase.Position, Transform.Up), Transform.Up, currentRotationSpeed);
        AISight.turn(head, point - head.Position, Transform.Up, currentRotationSpeed);
    }

    // ---- messages of the target finder

    public void setOnSpottedState(bool state)
    {
        if (dead) return;
        if (state)
        {
            activateWeapon();
            return;
        }
        straighten(head);
        deactivateWeapon();
    }

    /// <summary>
    /// Reached by its name through SendMessage, so the two must be renamed together.
    /// </summary>
    public void cancelCheckSuspectTurret() => setOnSpottedState(false);

    // ---- slowed by a power

    /// <summary>The value replaces the turning speed, it doesn't scale it.</summary>
    public void setReducedVelocity(float speedMultiplierValue) => currentRotationSpeed = speedMultiplier = speedMultiplierValue;
    public void setNormalVelocity()
    {
        currentRotationSpeed = orignalRotationSpeed;
        speedMultiplier = 1;
    }

    public void setNewTurretAttacker(SceneObject newAttacker)
    {
        // Projectiles read this at launch, so those already in flight keep their former owner.
        turretAttacker = newAttacker;
        var beam = laserBeam ? laserBeam.GetComponent<enemyLaser>() : null;
        if (beam) beam.setOwner(newAttacker);
    }

    static void show(SceneObject part, bool state)
    {
        if (part) part.SetActive(state);
    }
}
