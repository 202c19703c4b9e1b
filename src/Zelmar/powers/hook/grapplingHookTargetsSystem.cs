/*
 * Keeps a list of hook targets in reach, each with its own screen icon, and picks one of them
 * after each frame. Trigger volumes add and remove entries; OnLateFrame tests which are visible,
 * moves their icons and passes the one nearest to the screen's centre to lockOn. lockOn is where
 * the choice changes: it swaps the icons and tells the hooks and the teleport. closestTargetInfo
 * and closestTarget change there together, and both are null when nothing is chosen.
 */
using static Zelmar.hudParts;

namespace Zelmar;

/// <summary>Of the targets in reach, marks the one nearest to the middle of the screen, and hands it to hooks and teleport.</summary>
public class grapplingHookTargetsSystem : Component
{
    public bool showGrapplingHookTargetsActive = true;
    public bool checkObstaclesToGrapplingHookTargets;
    public LayerMask layerForThirdPerson;
    public LayerMask layerForFirstPerson;
    public SceneObject grapplingHookTargetIcon;
    public Transform grapplingHookTargetIconsParent;

    public List<grapplingHookSystem> grapplingHookSystemList = new();
    public playerTeleportSystem mainPlayerTeleportSystem;
    public playerCamera mainPlayerCamera;
    public Camera mainCamera;
    public Transform mainCameraTransform;

    public List<grapplingHookTargetInfo> grapplingHookTargetInfoList = new();
    public bool showGrapplingHookTargetsPaused;
    public Transform closestTarget;

    public class grapplingHookTargetInfo
    {
        public Transform targetTransform;
        public RectTransform targetRectTransform;
        /// <summary>
        /// When false, the target stays in the list but can't be chosen.
        /// </summary>
        public bool targetCanBeShown = true;
        public Vector3 positionOffset;
        public bool targetVisible;
        public bool iconCurrentlyEnabled;
    }

    grapplingHookTargetInfo closestTargetInfo;

    public bool hookTargetsDetected => grapplingHookTargetInfoList.Count > 0;

    protected override void OnStart()
    {
        if (!mainCamera && mainPlayerCamera) mainCamera = mainPlayerCamera.getMainCamera();
        // Depends on the line before, which may just have found the camera.
        if (!mainCameraTransform && mainCamera) mainCameraTransform = mainCamera.Transform;
    }

    public void addNewGrapplingHookTarget(Transform targetTransform)
    {
        // a collider that is switched off and on again enters a second time
        if (grapplingHookTargetInfoList.Exists(target => target.targetTransform == targetTransform)) return;
        var icon = copyUnder(grapplingHookTargetIcon, grapplingHookTargetIconsParent);
        icon.Name = "Grappling Hook Target " + grapplingHookTargetInfoList.Count;
        // The icon stays hidden until lockOn chooses its target, so being in reach alone shows
        // nothing.
        icon.SetActive(false);
        // The cast requires an icon whose transform is a RectTransform, as interface elements
        // have.
        grapplingHookTargetInfoList.Add(new() { targetTransform = targetTransform, targetRectTransform = (RectTransform)icon.Transform });
    }

    public void removeNewGrapplingHookTarget(Transform targetTransform)
    {
        if (grapplingHookTargetInfoList.Find(target => target.targetTransform == targetTransform) is not { } leaving) return;
        // Has to precede the destruction, because lockOn still hides this icon. It also frees the
        // hooks when the last target leaves, since OnLateFrame does nothing with an empty list.
        if (leaving == closestTargetInfo) lockOn(null);
        SceneObject.Destroy(leaving.targetRectTransform.SceneObject);
        grapplingHookTargetInfoList.Remove(leaving);
    }

    public void pauseOrResumeShowGrapplingHookTargets(bool state)
    {
        showGrapplingHookTargetsPaused = state;
        show(grapplingHookTargetIconsParent, !state);
        // While paused OnLateFrame makes no choice, so without this the hooks would keep aiming at
        // the last target. After resuming, the next late frame chooses again.
        if (state) lockOn(null);
    }

    public void enableGrapplingHookTargets() => enableOrDisableGrapplingHookTargets(true);
    public void disableGrapplingHookTargets() => enableOrDisableGrapplingHookTargets(false);

    public void enableOrDisableGrapplingHookTargets(bool state)
    {
        foreach (var target in grapplingHookTargetInfoList)
        {
            show(target.targetTransform, state);
            target.iconCurrentlyEnabled = state;
        }
    }

    /// <summary>
    /// Acts on whatever closestTargetInfo holds at the time, and does nothing when no target is
    /// chosen.
    /// </summary>
    public void setCurrentGrapplingHookTargetState(bool state)
    {
        if (closestTargetInfo == null) return;
        closestTargetInfo.iconCurrentlyEnabled = state;
        show(closestTargetInfo.targetRectTransform, state);
    }

    protected override void OnLateFrame()
    {
        if (!showGrapplingHookTargetsActive || showGrapplingHookTargetsPaused || !hookTargetsDetected) return;

        grapplingHookTargetInfo closest = null;
        var (minDistanceToTarget, centerScreen) = (float.MaxValue, centerOf(mainCamera));
        foreach (var target in grapplingHookTargetInfoList)
        {
            target.targetVisible = isVisible(target, out var screenPoint);
            if (!target.targetVisible) continue;
            place(target.targetRectTransform, screenPoint);

            // Depth is dropped, so only the distance on the screen counts, not how far away the
            // target is. With the centre at (960, 540), a target at (1000, 570) is 50 away and
            // beats one at (960, 600), which is 60 away.
            var distance = Vector3.Distance(mainCamera.WorldToScreen(target.targetTransform.Position) with { Z = 0 }, centerScreen);
            // Strictly less, so of two equally near targets the one that was added first wins.
            if (distance < minDistanceToTarget)
            {
                closest = target;
                minDistanceToTarget = distance;
            }
        }
        // closest is still null when no target was visible, which drops the former choice.
        lockOn(closest);
    }

    /// <summary>
    /// The cheap tests come first and the ray last. screenPoint is only meaningful when the result
    /// is true.
    /// </summary>
    bool isVisible(grapplingHookTargetInfo target, out Vector3 screenPoint)
    {
        screenPoint = default;
        if (!target.targetCanBeShown || !target.targetTransform || !target.targetTransform.SceneObject.ActiveInHierarchy) return false;
        var point = target.targetTransform.Position + target.positionOffset;
        if (!project(mainCamera, point, out screenPoint)) return false;

        var currentLayer = mainPlayerCamera.isFirstPersonActive() ? layerForFirstPerson : layerForThirdPerson;
        // The line runs from the target towards the camera, and any collider of the chosen layers
        // in between hides the target. The layers differ by view, so first and third person can
        // ignore different things.
        return !checkObstaclesToGrapplingHookTargets ||
            !Physics.Linecast(point, mainCamera.ViewStart(point), currentLayer, hitTriggers: false);
    }

    void lockOn(grapplingHookTargetInfo target)
    {
        // The same target is usually chosen frame after frame; returning here means hooks and
        // teleport are told only of changes.
        if (target == closestTargetInfo) return;
        // The order matters: this hides the icon of the old target, and after closestTargetInfo
        // has changed the same method shows the new one.
        setCurrentGrapplingHookTargetState(false);
        closestTargetInfo = target;
        closestTarget = target?.targetTransform;
        setCurrentGrapplingHookTargetState(true);

        foreach (var hook in grapplingHookSystemList) hook.setGrapplingHookTarget(closestTarget);
        if (mainPlayerTeleportSystem) mainPlayerTeleportSystem.setTeleportHookTarget(closestTarget);
    }
}
