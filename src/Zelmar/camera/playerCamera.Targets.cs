namespace Zelmar;

// Choosing what to lock on to.
public partial class playerCamera
{
    public List<string> tagToLookList = new();
    /// <summary>What hides a target; on request also where targets are searched.</summary>
    public LayerMask layerToLook;
    public bool useLayerToSearchTargets;
    public bool searchPointToLookComponents;
    public LayerMask pointToLookComponentsLayer;

    public bool lookOnlyIfTargetOnScreen;
    public bool checkObstaclesToTarget;
    /// <summary>Off: the nearest wins.</summary>
    public bool getClosestToCameraCenter;
    /// <summary>Names of weak spots.</summary>
    public List<string> bodyPartsToLook = new();

    public bool canChangeTargetToLookWithCameraAxis;
    /// <summary>Look input in the time of one physics step.</summary>
    public float minimumCameraDragToChangeTargetToLook = 1;
    public float waitTimeToNextChangeTargetToLook = 0.5f;
    public bool useOnlyHorizontalCameraDragValue;
    public bool showDebugPrint;

    /// <summary>All that the last search accepted.</summary>
    public List<Transform> targetsListToLookTransform = new();
    public int currentTargetToLookIndex;

    bool selectingTargetToLookWithMouseActive;
    float lastTimeChangeCurrentTargetToLook;

    static Transform aimPointOf(Transform target) => applyDamage.getPlaceToShoot(target.SceneObject) is var point && point ? point : target;

    float distanceTo(Transform target) => Vector3.Distance(playerCameraTransform.Position, target.Position);
    bool isOnScreen(Vector3 point) => hudParts.project(mainCamera, point, out _);

    /// <summary>Pixels from the middle of the screen, with the depth in metres as z.</summary>
    Vector3 offCentre(Transform point) => mainCamera.WorldToScreen(point.Position) - new Vector3(getScreenCenter(), 0);

    bool isCentralEnough(Transform point) => !useMaxDistanceToCameraCenter || offCentre(point).Length() < maxDistanceToCameraCenter;

    void gatherTargets(Func<Transform, bool> accepts)
    {
        var centre = playerCameraTransform.Position;
        var near = useLayerToSearchTargets
            ? Physics.OverlapSphere(centre, maxDistanceToFindTarget, layerToLook).Select(static collider => collider.SceneObject)
            : tagToLookList.SelectMany(SceneObject.FindAllWithTag).Where(thing => distanceTo(thing.Transform) < maxDistanceToFindTarget);
        var tagged = near.Where(thing => thing != playerControllerGameObject && tagToLookList.Contains(thing.Tag))
            .Where(static thing => !applyDamage.checkIfDead(thing)).Select(static thing => thing.Transform);
        var marked = (searchPointToLookComponents ? Physics.OverlapSphere(centre, maxDistanceToFindTarget, pointToLookComponentsLayer) : [])
            .Where(static collider => collider.IsTrigger).Select(static collider => collider.GetComponent<pointToLook>())
            .Where(static marker => marker && marker.isPointToLookEnabled()).Select(static marker => marker.getPointToLookTransform());
        targetsListToLookTransform = [.. tagged.Concat(marked).Distinct().Where(accepts)];
    }

    // ---- the free camera

    public bool getClosestTargetToLook()
    {
        gatherTargets(target => isInView(target, aimPointOf(target).Position));
        var chosen = getClosestToCameraCenter
            ? targetsListToLookTransform.Where(target => lookAtBodyPartsOnCharacters || isCentralEnough(aimPointOf(target)))
                .MinBy(target => offCentre(aimPointOf(target)).Length())
            : targetsListToLookTransform.MinBy(distanceTo);
        if (!chosen) return false;

        checkRemoveEventOnLockedOnStart(chosen);
        checkTargetToLookShader(chosen);
        targetToLook = lookAtBodyPartsOnCharacters ? mostCentralBodyPart(chosen) : null;
        if (targetToLook) return true;

        targetToLook = aimPointOf(chosen);
        if (lookAtBodyPartsOnCharacters && getClosestToCameraCenter && !isCentralEnough(targetToLook)) targetToLook = null;
        return targetToLook;
    }

    bool isInView(Transform target, Vector3 point)
    {
        if (lookOnlyIfTargetOnScreen && !isOnScreen(point)) return false;
        if (!checkObstaclesToTarget || !Physics.Linecast(point, mainCameraTransform.Position, out var obstacle, layerToLook)) return true;
        if (showDebugPrint) Log.Write($"obstacle detected {obstacle.Collider.Name} {target.Name}");
        return false;
    }

    Transform mostCentralBodyPart(Transform target) => (applyDamage.getCharacterWeakSpotList(target.SceneObject) ?? [])
        .Where(spot => spot.spotTransform && bodyPartsToLook.Contains(spot.name)).Select(static spot => spot.spotTransform)
        .Where(isCentralEnough).MinBy(spot => offCentre(spot).Length());

    /// <summary>One flick of the look input goes on to the next target; the input has to rest before the next one counts.</summary>
    public void checkChangeCurrentTargetToLook()
    {
        const float rest = 0.09f;
        if (!canChangeTargetToLookWithCameraAxis || !cameraCanBeUsed || !targetToLook || !playerInput || Time.Delta == 0) return;
        var drag = playerInput.getPlayerMouseAxis() * (Time.PhysicsStep / Time.Delta);
        var currentAxisValuesMagnitude = drag.Length();
        if (currentAxisValuesMagnitude > minimumCameraDragToChangeTargetToLook && !selectingTargetToLookWithMouseActive)
        {
            selectingTargetToLookWithMouseActive = true;
            changeTargetTowards(drag);
        }
        else if (currentAxisValuesMagnitude < rest && Time.Now > lastTimeChangeCurrentTargetToLook + waitTimeToNextChangeTargetToLook)
        {
            selectingTargetToLookWithMouseActive = false;
        }
    }

    void changeTargetTowards(Vector2 drag)
    {
        var others = targetsListToLookTransform
            .Where(target => target && aimPointOf(target) != targetToLook && !applyDamage.checkIfDead(target.SceneObject))
            .Select(target => (target, side: offCentre(aimPointOf(target)) with { Z = 0 }))
            .OrderBy(static other => other.side.Length());
        var next = (useOnlyHorizontalCameraDragValue
            ? others.Where(other => other.side.X * drag.X > 0).OrderBy(static other => MathF.Abs(other.side.X))
            : others.OrderBy(other => Maths.Angle(other.side, new(drag, 0)))).FirstOrDefault().target;
        if (!next)
        {
            setLookAtTargetState(true, null);
            return;
        }

        checkRemoveEventOnLockOnEnd();
        currentTargetToLookIndex = targetsListToLookTransform.IndexOf(next);
        setLookAtTargetState(true, next);
        targetToLook = aimPointOf(next);
        lastTimeChangeCurrentTargetToLook = Time.Now;
        checkRemoveEventOnLockedOnStart(next);
    }

    // ---- locked views

    public bool getClosestTargetToLookOnLockedCamera()
    {
        currentTargetToLookIndex = 0;
        gatherTargets(isInLockedView);
        targetsListToLookTransform = [.. targetsListToLookTransform.OrderBy(distanceTo)];
        if (targetsListToLookTransform.Count == 0) return false;
        takeTarget(targetsListToLookTransform[0]);
        return true;
    }

    bool isInLockedView(Transform target)
    {
        const float aboveGround = 0.5f;
        var (view, point) = (currentLockedCameraAxisInfo, target.Position + target.Up * aboveGround);
        var start = playerCameraTransform.Position + playerCameraTransform.Up * aboveGround;
        if (Physics.Linecast(start, point, out var obstacle, layerToLook) && obstacle.Transform != target) return false;
        if (!view.lookOnlyIfTargetOnScreen) return true;

        var eye = mainCameraTransform.Position;
        return isOnScreen(target.Position) && (!view.lookOnlyIfTargetVisible ||
            Physics.Raycast(eye, point - eye, out var seen, layerMask: layerToLook) && seen.Transform == target);
    }
}
