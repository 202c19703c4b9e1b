/*
 * Keeps one icon on a player's screen for each pickup announced to it. It registers with the
 * pickUpManager on creation and then receives pickups through setPickUpIcon. The work is split in
 * two: the physics step decides which icons are visible, since that may need a line cast, and the
 * late frame moves the visible ones. Entries are found by index or by ID; an index holds only
 * until the next removal, while the ID is what is reported to the manager.
 */
namespace Zelmar;

/// <summary>One player's icons over the pickups near him.</summary>
public class playerPickupIconManager : Component
{
    /// <summary>
    /// The order counts: isSeen treats whatever comes after distance as having no range limit.
    /// </summary>
    public enum checkIconType { raycast, distance, always_visible, nothing }

    public bool showIconsActive = true;
    public bool showIconsPaused;
    public checkIconType checkIcontype;
    /// <summary>With the next: what hides a pickup.</summary>
    public LayerMask layer;
    public LayerMask layerForFirstPerson;
    public float maxDistanceIconEnabled;
    public bool useCanvasGroupOnIcons;

    public string mainManagerName = "Pickup Manager";
    public string mainPanelName = "Pickup Objects Icons";
    /// <summary>The template of an icon.</summary>
    public SceneObject pickUpIconObject;
    public Transform pickupObjectIconParent;

    public Camera mainCamera;
    public pickUpManager mainPickupManager;
    public playerController playerControllerManager;
    public playerCamera mainPlayerCamera;

    public List<pickUpIconInfo> pickUpIconList = new();

    /// <summary>
    /// Makes the search for the panel happen at most once, even if it found nothing.
    /// </summary>
    bool mainPanelParentChecked;

    bool isDrawing => showIconsActive && !showIconsPaused && mainCamera;

    public void setShowIconsActiveState(bool state) => showIconsActive = state;

    protected override void OnCreate()
    {
        if (!mainPickupManager) mainPickupManager = hudParts.findManager<pickUpManager>(mainManagerName);
        // Without a manager no pickups would be announced, so drawing is switched off.
        if (mainPickupManager) mainPickupManager.addNewPlayer(this);
        else showIconsActive = false;
    }

    protected override void OnStart()
    {
        if (!mainCamera && mainPlayerCamera) mainCamera = mainPlayerCamera.getMainCamera();
    }

    /// <summary>
    /// True pauses. The whole panel is hidden and the single icons keep their state, so nothing has
    /// to be rebuilt on resuming.
    /// </summary>
    public void pauseOrResumeShowIcons(bool state)
    {
        showIconsPaused = state;
        hudParts.show(pickupObjectIconParent, !state);
    }

    // ---- the list

    public void setPickUpIcon(SceneObject target, Texture texture, int objectID, SceneObject iconPrefab)
    {
        if (checkIcontype == checkIconType.nothing) return;
        if (!pickupObjectIconParent && !mainPanelParentChecked && playerControllerManager)
            pickupObjectIconParent = hudParts.findGroup(playerControllerManager.SceneObject, mainPanelName);
        mainPanelParentChecked = true;
        // Without a panel the pickup gets no entry, and later calls for its ID find nothing.
        if (!pickupObjectIconParent) return;

        var made = hudParts.copyUnder(iconPrefab ? iconPrefab : pickUpIconObject, pickupObjectIconParent);
        made.SetActive(true);
        // The icon template must carry a pickUpIcon, whose own info object becomes the list entry.
        var icon = made.GetComponent<pickUpIcon>().pickUpElementInfo;
        icon.target = target;
        icon.targetTransform = target.Transform;
        icon.ID = objectID;
        // Has to be true here, or enableOrDisableIcon below would see no change and leave the new
        // icon showing.
        icon.iconActive = true;
        if (texture) icon.pickupIconImage.Texture = texture;
        pickUpIconList.Add(icon);
        // until the next look says where it belongs
        enableOrDisableIcon(false, pickUpIconList.Count - 1);
    }

    /// <summary>
    /// Sets only the flag; the icon follows at the next physics step. An index outside the list is
    /// ignored.
    /// </summary>
    public void setPauseState(bool state, int index)
    {
        if (pickUpIconList.ElementAtOrDefault(index) is { } icon) icon.paused = state;
    }

    public void removeAtTargetByID(int objectID)
    {
        // An unknown ID is no error, so removing the same pickup twice does no harm.
        if (pickUpIconList.Find(each => each.ID == objectID) is not { } icon) return;
        if (icon.iconObject) SceneObject.Destroy(icon.iconObject);
        pickUpIconList.Remove(icon);
    }

    public void removeAtTarget(int index)
    {
        if (pickUpIconList.ElementAtOrDefault(index) is not { } icon)
        {
            Log.Warning("WARNING: the index to remove in player pickup icon manager is not correct, check the object picked to see " +
                "if the icon is configured correctly");
            return;
        }
        // Removed here before the manager is told, so a request from it for the same ID would find
        // nothing left to do.
        removeAtTargetByID(icon.ID);
        if (mainPickupManager) mainPickupManager.removeElementFromPickupListCalledByPlayer(icon.ID);
    }

    /// <summary>
    /// The index must be valid. An unchanged state returns early, which spares the screen work in
    /// most physics steps.
    /// </summary>
    public void enableOrDisableIcon(bool state, int index)
    {
        var icon = pickUpIconList[index];
        if (icon.iconActive == state) return;
        icon.iconActive = state;
        hudParts.show(icon.iconObject, useCanvasGroupOnIcons ? icon.mainCanvasGroup : null, state);
    }

    // ---- which are seen, and where

    protected override void OnPhysicsStep()
    {
        if (!isDrawing) return;
        var currentLayer = playerControllerManager && playerControllerManager.firstPersonActive ? layerForFirstPerson : layer;
        // Backwards, because removeAtTarget shortens the list: taking out entry 3 of 5 moves only
        // entry 4, which was already handled.
        for (var i = pickUpIconList.Count - 1; i >= 0; i--)
        {
            var icon = pickUpIconList[i];
            // The pickup was destroyed without its icon being taken away.
            if (!icon.target) removeAtTarget(i);
            else enableOrDisableIcon(!icon.paused && icon.target.ActiveInHierarchy && isSeen(icon, currentLayer), i);
        }
    }

    bool isSeen(pickUpIconInfo icon, LayerMask currentLayer)
    {
        var targetPosition = icon.targetTransform.Position;
        var cameraPosition = mainCamera.ViewStart(targetPosition);
        // always_visible passes at any distance; raycast and distance accept up to and including
        // the maximum.
        var inRange = checkIcontype > checkIconType.distance || Vector3.Distance(targetPosition, cameraPosition) <= maxDistanceIconEnabled;
        // Each type needs the pickup to be on the screen. Only raycast also asks for a free line
        // to the camera, and triggers do not block it, or a pickup's own trigger zone could hide
        // it.
        return inRange && hudParts.project(mainCamera, targetPosition, out _) &&
            (checkIcontype != checkIconType.raycast || !Physics.Linecast(targetPosition, cameraPosition, currentLayer, hitTriggers: false));
    }

    // in every frame, or they would lag behind the picture
    protected override void OnLateFrame() => updateScreenValues();

    /// <summary>Puts each icon where the screen shows its pickup, whatever size the screen has by now.</summary>
    public void updateScreenValues()
    {
        if (!isDrawing) return;
        foreach (var icon in pickUpIconList)
        {
            // Visibility dates from the last physics step, and the pickup may have been destroyed
            // since, so the target is tested again.
            if (icon.iconActive && icon.target)
                hudParts.place(icon.iconObject.Transform, mainCamera.WorldToScreen(hudParts.drawnPosition(icon.targetTransform)));
        }
    }
}
