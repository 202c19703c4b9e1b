namespace Zelmar;

/// <summary>A character's own up direction: walls and ceilings can be its ground.</summary>
public partial class gravitySystem : gravityObjectManager
{
    /// <summary>What every ray of this component looks for.</summary>
    public LayerMask layer;
    public Vector3 regularGravity = Vector3.UnitY;
    public float rotateToSurfaceSpeed = 2;
    public float rotateToRegularGravitySpeed = 2;

    public bool startWithNewGravity;
    public bool usePlayerRotation;
    public bool adjustRotationToSurfaceFound;
    public Vector3 newGravityToStart;

    public bool changeModelColor;
    /// <summary>For each material of the model: whether it takes the colour of changed gravity.</summary>
    public List<bool> materialToChange = new();
    public Color powerColor;

    public bool useEventsOnUseGravityPowerStateChange;
    public EventList eventsOnUseGravityPowerStateEnabled = new();
    public EventList eventsOnUseGravityPowerStateDisabled = new();
    public bool usedByAI;

    /// <summary>The pivot that the model hangs on.</summary>
    public Transform gravityCenter;
    public SphereCollider gravityCenterCollider;
    public Renderer playerRenderer;
    public Collider playerCollider;
    public Body mainRigidbody;
    public playerController playerControllerManager;
    public playerInputManager playerInput;
    public playerCamera playerCameraManager;
    public Transform playerCameraTransform;
    public Transform pivotCameraTransform;
    public Transform mainCameraTransform;
    public otherPowers powers;
    public playerWeaponsManager weaponsManager;
    public grabObjects grabObjectsManager;

    /// <summary>The character's up.</summary>
    public Vector3 currentNormal = Vector3.UnitY;
    /// <summary>The up that it is turning to.</summary>
    public Vector3 currentRotatingNormal = Vector3.UnitY;
    /// <summary>Gravity is changed, or being changed.</summary>
    public bool gravityPowerActive;
    public bool onGround;
    public bool dead;
    public bool firstPersonView;
    public setGravity currentSetGravityManager;
    public bool updateCurrentNormalByExternalTransformActive;
    public Transform currentUpdateCurrentNormalByExternalTransform;
    public bool ignoreRecalculateSurface;

    float normalGravityMultiplier;
    Color originalPowerColor;
    Routine changeColorState;

    bool weightless => zeroGravityModeOn || freeFloatingModeOn;

    protected override void OnCreate()
    {
        if (playerControllerManager) normalGravityMultiplier = playerControllerManager.gravityMultiplier;
    }

    protected override void OnStart()
    {
        if (!playerControllerManager || !mainRigidbody)
        {
            Enabled = false;
            return;
        }

        if (!playerCameraTransform && playerCameraManager) playerCameraTransform = playerCameraManager.Transform;
        mainRigidbody.FreezeRotation = true;
        originalPowerColor = powerColor;
        homeParent = Transform.Parent;

        if (startWithNewGravity) takeStartGravity();
        if (startWithZeroGravityMode) setZeroGravityModeOnState(true);
        currentRotatingNormal = currentNormal;
        registerArrow();
    }

    void takeStartGravity()
    {
        if (!usePlayerRotation)
        {
            setNormal(newGravityToStart);
            return;
        }

        var normal = -Transform.Up;
        if (adjustRotationToSurfaceFound && Physics.Raycast(Transform.Position, -Transform.Up, out var ground, layerMask: layer))
            normal = ground.Normal;
        if (!Maths.Same(Transform.Up, currentNormal)) setNormal(normal);
    }

    protected override void OnFrame()
    {
        if (arrow) updateArrow();
        if (lifting) updateLift();
        if (searchingSurface) searchSurface();
        checkHighFall();

        if (adheres) adhereToSurface();

        if (updateCurrentNormalByExternalTransformActive && currentUpdateCurrentNormalByExternalTransform)
            takeNormal(currentUpdateCurrentNormalByExternalTransform.Up);
        if (ignoreRecalculateSurface) recalculatingSurface = gravityPowerActive = false;
        if (zeroGravityModeOn && !onGround && !rotating) takeNormal(Transform.Up);

        if (isAskew()) leanTo(playerControllerManager.currentNormal, circumnavigateRotationSpeed * Time.Delta);

        updateChoosing();
        if (rotating && !playerControllerManager.isPlayerRunning()) mainRigidbody.Velocity = Vector3.Zero;
        checkSurfaceBelow();
    }

    /// <summary>
    /// Nobody turns him now, yet he lies as something has left him: a floor that tilts, a car that fell, a turn that another one refused.
    /// </summary>
    bool isAskew()
    {
        var hero = playerControllerManager;
        var isTurnedHere = rotating || powerActivated || adheres && surfaceNormal != Vector3.Zero;
        return !isTurnedHere && !weightless && !isTurnedByOthers(hero) && Maths.Angle(Transform.Up, hero.currentNormal) > 1;
    }

    /// <summary>An action or a way of travelling holds his body as it needs it.</summary>
    static bool isTurnedByOthers(playerController hero) => !hero.canMove || hero.addExtraRotationPaused || hero.actionActive ||
        hero.externalControllBehaviorActive || hero.flyModeActive || hero.swimModeActive || hero.driving;

    // ---- a new up

    /// <summary>At once, with character and camera.</summary>
    public void setNormal(Vector3 normal)
    {
        if (normal == Vector3.Zero) return;
        standUpOn(normal);
        takeNormal(normal);

        gravityPowerActive |= !isUsingRegularGravity();
        changeColor(!isUsingRegularGravity());
        currentSetGravityManager = null;
    }

    void standUpOn(Vector3 normal)
    {
        Transform.Rotation = standingOn(Transform, normal);
        if (playerCameraTransform) playerCameraTransform.Rotation = standingOn(playerCameraTransform, normal);
    }

    /// <summary>Smoothly, ending any flight. Ignored during a turn.</summary>
    public void changeGravityDirectionDirectly(Vector3 normal, bool preserveVelocity)
    {
        if (rotating || normal == Vector3.Zero) return;

        var turns = !Maths.Same(normal, currentNormal);
        preserveVelocityThroughTurn(preserveVelocity && turns, preservedVelocityFactor);
        endFlight();
        if (turns) playerControllerManager.letGoOfSurface(); // it would hold his body as it is
        if (turns) checkRotateToSurface(normal, rotateToSurfaceSpeed);
        changeColor(!Maths.Same(normal, regularGravity));
    }

    public void changeGravityDirectionDirectlyInvertedValue(Vector3 direction, bool preserveVelocity) =>
        changeGravityDirectionDirectly(-direction, preserveVelocity);

    /// <summary>While on, up is the up of that transform. Switching off settles on it, or on regular gravity if that is near.</summary>
    public void setUpdateCurrentNormalByExternalTransformState(bool state, Transform externalTransform, bool ignoreRecalculateSurfaceState)
    {
        updateCurrentNormalByExternalTransformActive = state;
        currentUpdateCurrentNormalByExternalTransform = externalTransform;
        ignoreRecalculateSurface = state && ignoreRecalculateSurfaceState;
        if (state) return;

        var normal = externalTransform ? externalTransform.Up : currentNormal;
        takeNormal(normal);
        // he keeps the transform's up, unless that is the regular one, or he stands upright already because something has moved him
        // elsewhere
        if (MathF.Min(Maths.Angle(normal, regularGravity), Maths.Angle(Transform.Up, regularGravity)) >= 1) return;
        // a turn to the transform's up may still be under way
        stopRotateToSurface();
        setNormal(regularGravity);
        gravityPowerActive = powerActivated;
    }

    void takeNormal(Vector3 normal)
    {
        currentNormal = currentRotatingNormal = normal;
        if (playerControllerManager) playerControllerManager.setCurrentNormalCharacter(normal);
    }

    /// <summary>That up, with the same right. Where the new up is the old right, the same forward instead.</summary>
    internal static Quaternion standingOn(Transform body, Vector3 normal)
    {
        var forward = Vector3.Cross(body.Right, normal);
        return Maths.LookRotation(forward.LengthSquared() > 1e-4f ? forward : Maths.ProjectOnPlane(body.Forward, normal), normal);
    }

    // ---- what others tell it

    public override void onGroundOrOnAir(bool state)
    {
        onGround = state;
        if (playerCameraManager) playerCameraManager.onGroundOrOnAir(state);
        if (!state || !playerControllerManager) return;

        calmCamera();
        turning = accelerating = false;
        recalculatingSurface = (circumnavigableSurfaceFound || playerIsChildOfParentActive) && followsSurfaces;
        playerControllerManager.gravityMultiplier = normalGravityMultiplier;
        checkRotateCharacter(Vector3.Zero);
        gravityPowerActive |= !isUsingRegularGravity();
    }

    public void checkOnGroundOrAirState() => onGroundOrOnAir(playerControllerManager.isPlayerOnGround());

    public void death(bool state)
    {
        dead = state;
        if (!dead) return;
        deactivateGravityPower();
        hovering = turning = false;
        checkRotateCharacter(Vector3.Zero);
    }

    public void setPowerActivateState(bool state)
    {
        powerActivated = state;
        checkEventsOnUseGravityPowerStateChange(state);
    }

    public void checkEventsOnUseGravityPowerStateChange(bool state)
    {
        if (useEventsOnUseGravityPowerStateChange)
            (state ? eventsOnUseGravityPowerStateEnabled : eventsOnUseGravityPowerStateDisabled).Invoke();
    }

    // ---- the colour of changed gravity

    public void changeColor(bool state)
    {
        if (!changeModelColor) return;
        StopRoutine(changeColorState);
        if (!playerRenderer) return;
        powerColor = state ? originalPowerColor : Color.White;
        changeColorState = StartRoutine(blendToPowerColor());
    }

    IEnumerator blendToPowerColor()
    {
        var materials = playerRenderer.Materials;
        if (materials.Length < materialToChange.Count) yield break;

        try
        {
            for (var t = 0f; t < 1;)
            {
                blend(t += Time.Delta);
                yield return null;
            }
        }
        finally
        {
            // hidden meanwhile, he comes back in the new colour
            if (!SceneObject.ActiveInHierarchy) blend(1);
        }

        void blend(float t)
        {
            for (var i = 0; i < materialToChange.Count; i++)
                if (materialToChange[i] && materials[i].HasProperty("_Color"))
                    materials[i].Color = Color.Lerp(materials[i].Color, powerColor, t);
        }
    }

    public void setMeshCharacter(SceneObject characterMesh)
    {
        if (characterMesh) playerRenderer = characterMesh.GetComponent<Renderer>();
    }

    // ---- plain access

    public override Vector3 getCurrentNormal() => currentNormal;
    public override Transform getGravityCenter() => gravityCenter;
    public override bool isSearchingSurface() => searchingSurface;
    public override bool isPlayerSearchingGravitySurface() => powerActivated;
    public Vector3 getRegularGravity() => regularGravity;
    public Vector3 getCurrentRotatingNormal() => currentRotatingNormal;
    public bool isUsingRegularGravity() => Maths.Same(currentNormal, regularGravity);
    public bool isGravityPowerActive() => gravityPowerActive;
    public setGravity getCurrentSetGravityManager() => currentSetGravityManager;

    /// <summary>Here only: the controller keeps its own.</summary>
    public void setCurrentNormal(Vector3 normal) => currentNormal = normal;
    public void updateCurrentRotatingNormal(Vector3 normal) => currentRotatingNormal = normal;
    public void setCurrentSetGravityManager(setGravity zone) => currentSetGravityManager = zone;
    public void setIgnoreRecalculateSurfaceState(bool state) => ignoreRecalculateSurface = state;
    public void setFirstPersonView(bool state) => firstPersonView = state;
    public void setUsedByAIState(bool state) => usedByAI = state;
    public void startOverride() => overrideTurretControlState(true);
    public void stopOverride() => overrideTurretControlState(false);
    public void overrideTurretControlState(bool state) => usedByAI = !state;
}
