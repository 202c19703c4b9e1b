/*
 * Carries the vehicle through the air to a new floor, in one of two kinds of search.
 * activateGravityPower starts a powered flight, during which OnPhysicsStep does not pull;
 * checkFall starts a search straight below, during which the pull goes on. In both,
 * searchingSurface makes OnFrame call searchSurface until a ray finds a floor; then arriveAt ends
 * the search and a turn routine sets the new up. deactivateGravityPower leads back to
 * regularGravity.
 */
namespace Zelmar;

/// <summary>The flight to a new floor, by the driver's wish or after a long fall.</summary>
public partial class vehicleGravityControl
{
    const string regularShake = "Regular Gravity Control", quickShake = "Quick Gravity Control";
    const float fastestAlongUp = 40;

    public bool searchNewSurfaceOnHighFallSpeed = true;
    public bool checkDownSpeedActive = true;
    public bool shakeCameraOnHighFallSpeed = true;
    public float minSpeedToShakeCamera = 10;
    /// <summary>Solid only while it looks for a floor.</summary>
    public Collider gravityCenterCollider;

    // ---- state

    // It is off; or it flies, by its driver's wish; or it has landed, and stays on for the new floor. One that falls far from such a
    // floor looks for another below it. Wherever it lands, the search is over.

    /// <summary>In flight, and after the landing until it is switched off.</summary>
    public bool gravityPowerActive;
    /// <summary>In flight only.</summary>
    public bool powerActivated;
    /// <summary>In flight, and in a long fall; the second in the fall only.</summary>
    public bool searchingSurface, searchingNewSurfaceBelow;
    /// <summary>In flight, until it touches something: that may still turn it.</summary>
    public bool searchAround;
    /// <summary>
    /// Adds accelerateSpeed along forwardAxisMovement in moveInTheAir. A landing leaves it set; the
    /// driver's release or switching the power off clears it.
    /// </summary>
    public bool accelerating;

    /// <summary>
    /// The first is the line of flight, set at the start and again by the first contact. The other
    /// two are the axes the driver steers along.
    /// </summary>
    Vector3 forwardAxisMovement, forwardAxisCamera, rightAxisCamera;

    bool obeysDriver => gravityControlEnabled && settings.canUseGravityControl;

    public bool isGravityPowerActive() => gravityPowerActive;
    public void setCheckDownSpeedActiveState(bool state) => checkDownSpeedActive = state;

    public void changeGravityControlState(bool state)
    {
        gravityControlEnabled = state;
        // On the ground the power and the current up stay as they are; only in the air does losing
        // control end the flight.
        if (state || OnGround) return;
        deactivateGravityPower();
        accelerating = false;
    }

    public void inputEnableOrDisableGravityControl(bool state)
    {
        if (!obeysDriver) return;
        if (!state) deactivateGravityPower();
        else if (pivot) activateGravityPower(pivot.Forward, pivot.Right);
    }

    public void inputIncreasOrDecreaseGravitySpeed(bool increase)
    {
        // && binds before ||, so this refuses when the driver has no control, or when there is
        // neither a search nor an active power.
        if (!obeysDriver || !searchingSurface && !gravityPowerActive) return;
        accelerating = increase;
        shakeCamera(increase ? quickShake : regularShake);
    }

    public void activateGravityPower(Vector3 direction, Vector3 right)
    {
        // a moment later: at once, the collider would find the floor that the vehicle is leaving
        CallLater(0.2f, () => setCenterCollider(searchingSurface));
        searchingNewSurfaceBelow = circumnavigableSurfaceFound = false;
        removeParent();
        forwardAxisMovement = direction;
        rightAxisCamera = right;
        searchingSurface = searchAround = gravityPowerActive = powerActivated = true;
        shakeCamera(regularShake);
        takeControl(true);
    }

    public void deactivateGravityPower()
    {
        if (!gravityPowerActive && !searchingSurface && isUsingRegularGravity()) return;
        // Must be read before changeNormal below, after which the gravity would count as regular.
        // It tells rotateToSurface to give the speed back, since OnFrame holds the velocity at
        // zero during a turn.
        conservateSpeed = !isUsingRegularGravity();
        endSearch();
        accelerating = circumnavigableSurfaceFound = recalculatingSurface = gravityPowerActive = false;
        removeParent();
        if (conservateSpeed) startTurn(rotateToSurface(regularGravity, turnSpeed));
        changeNormal(regularGravity);
    }

    /// <summary>
    /// Bends the flight towards the first solid, motionless thing touched, so that the short ray of
    /// searchSurface can reach it. Clearing searchAround makes later contacts count for nothing.
    /// The contact must hold at least one point.
    /// </summary>
    public void setCollisionDetected(Contact collision)
    {
        var other = collision.Collider;
        if (!searchingSurface || !searchAround || other.SceneObject.Tag == "Player" || other.Body || other.IsTrigger) return;
        forwardAxisMovement = (collision.Points[0].Point - centre).Normalized;
        searchAround = false;
    }

    // ---- on the way

    void searchSurface()
    {
        if (pivot)
        {
            forwardAxisCamera = pivot.Up;
            rightAxisCamera = pivot.Right;
        }
        // A fall search looks from the vehicle's position along its own down; a flight looks from
        // its centre along the line of flight. The fall search is steered from OnPhysicsStep
        // instead of here.
        var (from, direction) = searchingNewSurfaceBelow ? (Transform.Position, -currentNormal) : (centre, forwardAxisMovement);
        if (!searchingNewSurfaceBelow)
            moveInTheAir(forwardAxisMovement * (settings.speed * gravityForce * weight), settings.speed, weight, forwardAxisMovement);
        // The ray is only vehicleRadius long, so the flight goes on until the floor is that near.
        if (!findFloor(from, direction, settings.vehicleRadius, out var hit)) return;
        arriveAt(hit);
        if (!Maths.Same(hit.Normal, currentNormal)) startTurn(rotateToSurface(hit.Normal, turnSpeed));
    }

    float weight => Maths.Divide(mainRigidbody.Mass, settings.massDivider);

    void moveInTheAir(Vector3 velocity, float speedFactor, float massFactor, Vector3 direction)
    {
        // Without an action manager the driver's share is zero and the given velocity alone
        // counts.
        var axes = actionManager ? actionManager.getPlayerMovementAxis() : Vector2.Zero;
        velocity += Maths.ClampLength(forwardAxisCamera * axes.Y + rightAxisCamera * axes.X, 1) * (settings.speed * weight * speedFactor);
        if (accelerating) velocity += forwardAxisMovement * (settings.accelerateSpeed * massFactor);
        var alongUp = MathF.Abs(Vector3.Dot(velocity, Transform.Up));
        // Takes the excess off along the given direction. Falling at 60 with direction down adds
        // 40 - 60 = -20 along it, which leaves 40.
        if (alongUp > fastestAlongUp) velocity += direction * (fastestAlongUp - alongUp);
        // Approaches the wanted velocity by degrees: a delta of 0.02 covers 4% of the difference.
        mainRigidbody.Velocity = Maths.Lerp(mainRigidbody.Velocity, velocity, 2 * Time.Delta);
    }

    void checkFall()
    {
        // Speed along the vehicle's own down, so climbing gives a negative number. With up (0, 1,
        // 0), a velocity of (0, -12, 0) gives 12, past both defaults of 10.
        var fallSpeed = -Vector3.Dot(mainRigidbody.Velocity, Transform.Up);
        if (checkDownSpeedActive && shakeCameraOnHighFallSpeed && fallSpeed > minSpeedToShakeCamera) shakeCamera(regularShake);
        if (!searchNewSurfaceOnHighFallSpeed || fallSpeed <= settings.velocityToSearch) return;
        // With regular gravity a long fall is just a fall, and a search that is under way is not
        // started again.
        if (searchingNewSurfaceBelow || isUsingRegularGravity()) return;
        setCenterCollider(true);
        searchingNewSurfaceBelow = searchingSurface = true;
        recalculatingSurface = circumnavigableSurfaceFound = false;
        takeControl(true);
    }

    void arriveAt(RaycastHit floor)
    {
        // Callers that want the old speed must read it before this method, which stops the
        // vehicle. It turns nothing: the caller starts the turn.
        endSearch();
        mainRigidbody.Velocity = Vector3.Zero;
        var surface = floor.Collider.SceneObject;
        if (surface.Tag == settings.tagForCircumnavigate) circumnavigableSurfaceFound = true;
        if (surface.Tag == settings.tagForMovingObjects) addParent(surface);
        surfaceNormal = floor.Normal;
    }

    void endSearch()
    {
        // gravityPowerActive is left alone, so after a landing the vehicle still clings to its new
        // floor.
        searchingSurface = searchingNewSurfaceBelow = searchAround = powerActivated = false;
        setCenterCollider(false);
        takeControl(false);
        calmCamera();
    }

    void setCenterCollider(bool state)
    {
        if (gravityCenterCollider) gravityCenterCollider.Enabled = state;
    }

    void takeControl(bool state)
    {
        if (mainVehicleController) mainVehicleController.changeGravityControlUse(state);
    }

    void shakeCamera(string shakeName)
    {
        if (vehicleCameraManager) vehicleCameraManager.usingBoost(true, shakeName, useCameraShake: true, moveCameraAway: true);
    }

    void calmCamera()
    {
        if (vehicleCameraManager) vehicleCameraManager.usingBoost(false, "stopShake", useCameraShake: true, moveCameraAway: true);
    }
}
