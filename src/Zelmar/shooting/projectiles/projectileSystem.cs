namespace Zelmar;

/// <summary>
/// One shot on its way, until it hits or is spent. A shooter takes it from the pool, calls <see cref="checkToResetProjectile"/>
/// and <see cref="setProjectileInfo"/>, and then lets it fly (<see cref="initializeProjectile"/>) or puts it where its own ray
/// hit (<see cref="rayCastShoot"/>). One that never flies needs neither body nor collider.
/// </summary>
public partial class projectileSystem : Component
{
    const float never = float.PositiveInfinity;
    const float defaultRotationSpeed = 10;
    static readonly Vector3 parkingPlace = new(0, 3000, 0);

    public bool setContinuousSpeculativeIngame;
    /// <summary>For projectiles with an ability: the method that starts it, and the one that gets each contact.</summary>
    public string abilityFunctionNameAtStart;
    public string abilityFunctionName;

    /// <summary>Flies by the record of its template, whatever the shooter says.</summary>
    public bool useCustomValues;
    public projectileInfo currentProjectileInfo;

    public string armorSurfaceLayer = "Armor Surface";
    public bool disableProjectileMeshOnImpact = true;

    /// <summary>Not raised by the projectile itself, which knows only impacts.</summary>
    public bool useLayerMaskCollision;
    public LayerMask layerMaskCollision;
    public bool useEventOnCollision;
    public EventList eventOnCollision = new();

    public bool useLayerMaskImpact;
    public LayerMask layerMaskImpact;
    public bool useEventOnImpact;
    public EventList eventOnImpact = new();
    public bool sendObjectDetectedOnImpactEvent;
    public eventParameters.eventToCallWithGameObject objectDetectedOnImpactEvent = new();
    public bool useEventOnExplosion;
    public EventList evenOnExplosion = new();
    public bool useEventOnAdhereToSurface;
    public eventParameters.eventToCallWithGameObject eventOnAdhereToSurface = new();
    public bool useEventOnProjectileFiredExternally;
    public EventList eventOnProjectileFiredExternally = new();

    /// <summary>How sharply a homing projectile turns.</summary>
    public float rotationSpeed = defaultRotationSpeed;
    public float targetPositionOffset = 0.1f;

    // ---- its parts; those left empty are looked for

    public Body mainRigidbody;
    public Collider mainCollider;
    public TrailRenderer mainTrailRenderer;
    /// <summary>The first child.</summary>
    public SceneObject bulletMesh;
    /// <summary>The second child: what lies about after the impact.</summary>
    public SceneObject secondaryBulletMesh;
    public MeshCollider secondaryBulletMeshCollider;
    public mapObjectInformation mainMapObjectInformation;
    public audioClipBip audioClipBipManager;
    public projectileImpactSystem mainProjectileImpactSystem;
    /// <summary>Part of the projectile; or a template, and then each shot has a trail of its own.</summary>
    public fakeProjectileTrailSystem fakeProjectileTrail;

    // ---- this flight

    public SceneObject objectToDamage;
    /// <summary>It has spent its hit.</summary>
    public bool projectileUsed;
    /// <summary>Something holds it: no contact counts and its time stands still.</summary>
    public bool projectilePaused;
    public Vector3 projectileLocalRotation;

    protected bool projectileInitialized;
    protected bool projectileCaptured;
    protected float lastTimeFired = -1;
    bool projectileRemovedPreviously;
    bool collisionDetectionChecked;

    bool partsFound;
    bool templateUsesGravity;
    projectileInfo templateInfo;
    projectileInfo reusableInfo;
    artificialObjectGravity gravityOfThisFlight;

    projectileInfo info => currentProjectileInfo;

    protected override void OnCreate() => findParts();

    void findParts()
    {
        if (partsFound) return;
        partsFound = true;
        getProjectileComponents(calledFromEditor: false);
        templateUsesGravity = mainRigidbody && mainRigidbody.UseGravity;
        if (useCustomValues) templateInfo = info?.copy();
    }

    public void getProjectileComponents(bool calledFromEditor)
    {
        if (!mainRigidbody) mainRigidbody = GetComponent<Body>();
        if (!mainCollider) mainCollider = GetComponentInChildren<Collider>();
        if (!mainTrailRenderer) mainTrailRenderer = GetComponent<TrailRenderer>();
        if (!mainMapObjectInformation) mainMapObjectInformation = GetComponent<mapObjectInformation>();
        if (!audioClipBipManager) audioClipBipManager = GetComponentInChildren<audioClipBip>(includeInactive: true);
        if (!mainProjectileImpactSystem) mainProjectileImpactSystem = GetComponentInChildren<projectileImpactSystem>(includeInactive: true);
        if (!bulletMesh) bulletMesh = meshAt(0);
        if (!secondaryBulletMesh) secondaryBulletMesh = meshAt(1);
        if (secondaryBulletMesh && !secondaryBulletMeshCollider)
            secondaryBulletMeshCollider = secondaryBulletMesh.GetComponentInChildren<MeshCollider>(includeInactive: true);
    }

    SceneObject meshAt(int index)
    {
        if (index >= Transform.ChildCount) return null;
        var child = Transform.GetChild(index).SceneObject;
        return child.GetComponent<projectileImpactSystem>() || child.GetComponent<fakeProjectileTrailSystem>() ? null : child;
    }

    // ---- what a shooter tells it

    /// <summary>The same record at every flight, so that firing makes no garbage. It still holds the last shot.</summary>
    public projectileInfo getReusableInfo() => reusableInfo ??= new();

    public void setProjectileInfo(projectileInfo newInfo)
    {
        if (useCustomValues) return;
        currentProjectileInfo = newInfo;
        lastTimeFired = Time.Now;
    }

    /// <summary>A gravity that lasts for this flight only.</summary>
    public artificialObjectGravity takeOwnGravity()
    {
        var gravity = GetComponent<artificialObjectGravity>();
        return gravity ? gravity : gravityOfThisFlight = SceneObject.AddComponent<artificialObjectGravity>();
    }

    public void setProjectileOnwer(SceneObject newOwner) => info.owner = newOwner;
    public void setTargetToDamageLayer(LayerMask newLayer) => info.targetToDamageLayer = newLayer;
    public void setNewProjectileDamage(float newDamage) => info.projectileDamage = newDamage;
    public void setProjectileDamageMultiplier(float multiplier) => info.projectileDamage *= multiplier;

    public void setUseCustomIgnoreTags(bool state, List<string> tagsToIgnore)
    {
        info.useCustomIgnoreTags = state;
        info.customTagsToIgnoreList = tagsToIgnore;
    }

    public void setProjectileLocalRotation(Vector3 eulerAngles) => projectileLocalRotation = eulerAngles;
    public void setProjectileUsedState(bool state) => projectileUsed = state;
    public bool isProjectileUsed() => projectileUsed;
    public Body getProjectileRigibody() => mainRigidbody;
    public void setProjectileParent(Transform newParent) => Transform.SetParent(newParent);

    /// <summary>For projectiles that have a second way to behave.</summary>
    public virtual void setProjectileSpecialActionActiveState(bool state) { }

    // ---- its body

    public void setKinematicState(bool state)
    {
        if (mainRigidbody) mainRigidbody.IsKinematic = state;
    }

    public void setUseGravityState(bool state)
    {
        if (mainRigidbody) mainRigidbody.UseGravity = state;
    }

    /// <summary>On: it is a loose thing that falls. Off: it stays where it is.</summary>
    public void enableOrDisableProjectileCollider(bool state)
    {
        checkCollisionDetectionMode();
        setKinematicState(!state);
        setUseGravityState(state);
        enableOrDisableSecondaryMeshCollider(state);
    }

    public void enableOrDisableSecondaryMeshCollider(bool state)
    {
        if (secondaryBulletMeshCollider) secondaryBulletMeshCollider.Enabled = state;
    }

    public void checkCollisionDetectionMode()
    {
        if (collisionDetectionChecked) return;
        collisionDetectionChecked = true;
        if (setContinuousSpeculativeIngame && mainRigidbody) mainRigidbody.CollisionDetection = CollisionDetection.ContinuousSpeculative;
    }

    void halt()
    {
        checkCollisionDetectionMode();
        setKinematicState(true);
    }

    static void show(SceneObject part, bool state)
    {
        if (part) part.SetActive(state);
    }

    void showTrail(bool state)
    {
        if (mainTrailRenderer) mainTrailRenderer.Enabled = state;
    }

    // ---- the end, and the next beginning

    /// <summary>Stops it after a hit. It stays for that long, or until its sound is over.</summary>
    public void disableBullet(float seconds)
    {
        var sound = info.impactAudioElement?.clip;
        info.noImpactDisableTimer = sound ? MathF.Max(seconds, sound.Length) : seconds;
        if (info.breakThroughObjects && !projectileUsed) return;
        halt();
        if (disableProjectileMeshOnImpact) show(bulletMesh, false);
    }

    public void destroyProjectile()
    {
        checkMapIcon();
        projectileInitialized = false;
        if (projectileRemovedPreviously) return;
        if (info is not { projectilesPoolEnabled: true })
        {
            SceneObject.Destroy(SceneObject);
            return;
        }

        ZLM_PoolingSystem.Despawn(SceneObject);
        resetProjectile();
        setKinematicState(false);
        Transform.Position = parkingPlace;
        projectileRemovedPreviously = true;
    }

    public void checkToResetProjectile()
    {
        findParts();
        projectileCaptured = false;
        if (!projectileRemovedPreviously) return;
        resetProjectile();
        createMapIconInfo();
    }

    /// <summary>For one that is taken up and thrown on. A fuse that burns goes on burning.</summary>
    public void makeReadyToFireAgain() => projectileInitialized = projectileUsed = false;

    public virtual void resetProjectile()
    {
        show(bulletMesh, true);
        show(secondaryBulletMesh, false);
        currentProjectileInfo = templateInfo?.copy();
        projectileInitialized = projectileUsed = projectilePaused = projectileCaptured = false;
        projectileRemovedPreviously = collisionDetectionChecked = false;
        forgetFlight();
        forgetImpacts();

        if (gravityOfThisFlight) SceneObject.DestroyNow(gravityOfThisFlight);
        setUseGravityState(templateUsesGravity);
        if (mainRigidbody) mainRigidbody.Velocity = mainRigidbody.AngularVelocity = Vector3.Zero;
        if (Transform.Parent) Transform.SetParent(null);
        if (mainTrailRenderer) mainTrailRenderer.Clear();
    }

    // ---- who else hears of it

    public void createMapIconInfo()
    {
        if (mainMapObjectInformation) mainMapObjectInformation.createMapIconInfo();
    }

    public void checkMapIcon()
    {
        if (mainMapObjectInformation) mainMapObjectInformation.removeMapObject();
    }

    public void checkRemoteEventOnProjectile(string eventName) => ZLM_Utils.activateRemoteEvent(eventName, SceneObject);
    public void checkRemoteEventsOnProjectile(List<string> eventNames) => ZLM_Utils.activateRemoteEvents(eventNames, SceneObject);

    public void checkEventOnProjectileFiredExternally()
    {
        if (useEventOnProjectileFiredExternally) eventOnProjectileFiredExternally.Invoke();
    }
}
