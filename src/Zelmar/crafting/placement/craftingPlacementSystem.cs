/*
 * Runs the placement mode. While it is on, OnFrame moves a copy of the thing along the camera's
 * ray and keeps in refusal why it can't stand there; the confirm inputs read that to decide
 * whether one is taken from the bag and built. A copy is begun by preview, which also loads the
 * name, offset, mask and turning rights that belong to it, and ended by removePreview. The inputs
 * have no effect unless the mode is both enabled and active. To leave the mode, this class calls
 * mainCraftingSystem and not its own setPlacementActiveState.
 */
namespace Zelmar;

/// <summary>
/// The mode in which a character puts things up in the world: a copy of the thing follows his aim until he lets go of it. Taking things
/// back is in <c>craftingPlacementSystem.TakingBack.cs</c>, connecting stations in <c>.Stations.cs</c>.
/// </summary>
public partial class craftingPlacementSystem : Component
{
    /// <summary>
    /// Needed for entering the mode and for its inputs, but not for leaving it.
    /// </summary>
    public bool placementEnabled = true;
    public LayerMask layerToPlaceObjects;
    public LayerMask layerToTakeObjectsBack;
    /// <summary>
    /// Also the reach for taking things back and for connecting stations, as they share the same
    /// ray.
    /// </summary>
    public float maxRaycastDistance;
    /// <summary>Away from the surface.</summary>
    public float hitPointOffset;
    /// <summary>In degrees, against the character's up.</summary>
    public float maxSurfaceAngleToPlaceObjects;
    /// <summary>Nothing of the layer below may be in the way.</summary>
    public bool checkForObstacles;
    public LayerMask layerForObstacles;

    /// <summary>
    /// When off, previewNext brings up the next copy right after placing.
    /// </summary>
    public bool disablePlacementModeOnObjectPlaced;
    /// <summary>
    /// Counts only when cancel is pressed with no copy in hand. On its own it makes that press do
    /// nothing.
    /// </summary>
    public bool ignoreDisablePlacementActiveOnCancelInputActionActive;
    /// <summary>With the one before, it starts anew.</summary>
    public bool togglePlacementActiveOnCancelInputActionActive;
    /// <summary>Controls that rest meanwhile.</summary>
    public List<playerActionSystem.inputToPauseOnActionIfo> customInputToPauseOnActionInfoList = new();

    public EventList eventOnEnablePlacement = new();
    public EventList eventOnDisablePlacement = new();
    public bool showDebugPrint;

    // ---- partners

    public craftingSystem mainCraftingSystem;
    public Transform mainCameraTransform;
    public Collider mainPlayerCollider;
    public playerInputManager mainPlayerInputManager;
    public SceneObject playerControllerGameObject;

    // ---- its state

    public bool placementActive;
    /// <summary>
    /// Bars the way into the mode, not out of it.
    /// </summary>
    public bool placementActivePaused;
    public SceneObject currentObjectToPlaceMesh;
    /// <summary>Of the thing whose copy that is.</summary>
    public string nameToPlace = "";
    /// <summary>They stay for the next thing, until he has done with building.</summary>
    public float currentObjectRighRotation;
    public float currentObjectForwardRotation;
    /// <summary>Why it can't stand where he aims; empty when it can.</summary>
    public string refusal = "";

    /// <summary>
    /// How far behind the hit on the character's own collider the second ray begins.
    /// </summary>
    const float beyondOwnCollider = 0.2f;

    /// <summary>
    /// The value of placementActivePaused at the start, to which
    /// setOriginalPlacementActivePausedState returns.
    /// </summary>
    bool originalPlacementActivePausedState;
    /// <summary>
    /// Lets a confirm through in spite of a refusal, and makes it look for a surface to attach to.
    /// </summary>
    bool attachObjectToSurfaceActive;
    LayerMask currentLayerMaskToPlaceObject;
    Vector3 objectToPlacePositionOffset;
    bool objectCanBeRotatedOnYAxis, objectCanBeRotatedOnXAxis;

    craftingUISystem menu => mainCraftingSystem.mainCraftingUISystem;
    inventoryManager bag => mainCraftingSystem.mainInventorymanager;
    bool isUsable => placementEnabled && placementActive;

    protected override void OnStart() => originalPlacementActivePausedState = placementActivePaused;

    // ---- where it is forbidden

    public bool isPlacementActivePaused() => placementActivePaused;
    public void setOriginalPlacementActivePausedState() => placementActivePaused = originalPlacementActivePausedState;
    public void setIgnoreDisablePlacementActiveOnCancelInputActionActiveState(bool state) =>
        ignoreDisablePlacementActiveOnCancelInputActionActive = state;
    public void setTogglePlacementActiveOnCancelInputActionActiveState(bool state) =>
        togglePlacementActiveOnCancelInputActionActive = state;

    /// <summary>
    /// Pausing also asks for a running mode to end; lifting the pause doesn't start it again.
    /// </summary>
    public void setPlacementActivePausedState(bool state)
    {
        placementActivePaused = state;
        if (state) mainCraftingSystem.setPlacementActiveState(false);
    }

    // ---- on and off

    /// <summary>It can always be left.</summary>
    public void setPlacementActiveState(bool state)
    {
        // The && binds before the ||, so only switching on can be refused. A state that already
        // holds returns here, which keeps the events and the pausing of inputs to real changes.
        if (state == placementActive || state && (!placementEnabled || placementActivePaused)) return;
        placementActive = state;
        (state ? eventOnEnablePlacement : eventOnDisablePlacement).Invoke();
        if (mainPlayerInputManager) playerActionSystem.pauseInputs(mainPlayerInputManager, customInputToPauseOnActionInfoList, state);

        forgetTakenBack();
        currentObjectRighRotation = currentObjectForwardRotation = 0;
        if (!state) removePreview();
        // placementActive has its new value by now. The sockets follow it, and stopConnecting
        // afterwards settles the line of a half-made connection by the same value.
        foreach (var socket in SceneObject.FindComponents<craftingSocket>()) socket.showConnection(state);
        stopConnecting();
    }

    // ---- the copy that follows the aim

    /// <summary>Of the thing that is chosen in the menu.</summary>
    public void setCurrentObjectToPlaceMesh(SceneObject template) => preview(template, mainCraftingSystem.getCurrentObjectSelectedName());

    internal void previewSelectedObject()
    {
        var chosen = mainCraftingSystem.getCurrentObjectSelectedName();
        preview(menu.getPreviewByName(chosen), chosen);
    }

    /// <summary>
    /// The old copy goes first, even if there is no template for the new one. In that case nothing
    /// is shown and nameToPlace keeps its former value.
    /// </summary>
    void preview(SceneObject template, string objectName)
    {
        removePreview();
        forgetTakenBack(); // whoever has chosen something else means that
        if (!template) return;
        currentObjectToPlaceMesh = SceneObject.Instantiate(template);
        currentObjectToPlaceMesh.SetActive(false); // until the first look
        nameToPlace = objectName;
        // The menu is asked once for each copy, and followAim works from these fields on every
        // frame.
        objectToPlacePositionOffset = menu.getCurrentObjectToPlacePositionOffsetByName(objectName);
        currentLayerMaskToPlaceObject = menu.checkIfCurrentObjectToPlaceUseCustomLayerMaskByName(objectName)
            ? menu.getCurrentObjectCustomLayerMaskToPlaceObjectByName(objectName)
            : layerToPlaceObjects;
        menu.getCurrentObjectCanBeRotatedValuesByName(objectName, out objectCanBeRotatedOnYAxis, out objectCanBeRotatedOnXAxis);
    }

    /// <summary>
    /// nameToPlace is left alone, because previewNext still needs it after the copy is gone.
    /// </summary>
    void removePreview()
    {
        if (currentObjectToPlaceMesh) SceneObject.Destroy(currentObjectToPlaceMesh);
        currentObjectToPlaceMesh = null;
        refusal = "";
    }

    protected override void OnFrame()
    {
        if (!placementActive) return;
        if (currentObjectToPlaceMesh) followAim();
        pullLine();
    }

    /// <summary>The character himself is looked through.</summary>
    bool aim(LayerMask mask, out RaycastHit hit)
    {
        // If the first hit is the character's own collider, a second ray starts 0.2 behind it with
        // the full range again. With that hit at 1 and a range of 5, it reaches 6.2 from the
        // camera.
        var way = mainCameraTransform.Forward;
        if (!Physics.Raycast(mainCameraTransform.Position, way, out hit, maxRaycastDistance, mask, hitTriggers: false)) return false;
        return hit.Collider != mainPlayerCollider ||
            Physics.Raycast(hit.Point + way * beyondOwnCollider, way, out hit, maxRaycastDistance, mask, hitTriggers: false);
    }

    /// <summary>What moves takes only what is attached to it.</summary>
    const string tooRestless = "That won't stand still";

    void followAim()
    {
        var thing = currentObjectToPlaceMesh.Transform;
        // Stands unless the ray hits something.
        refusal = "Too far away";
        if (aim(currentLayerMaskToPlaceObject, out var hit))
        {
            // The copy is moved before whyNotOn is asked, because isBlocked measures at the copy's
            // position and rotation.
            thing.SetPositionAndRotation(hit.Point + hit.Normal * hitPointOffset + objectToPlacePositionOffset, orientation);
            refusal = whyNotOn(hit);
        }
        // A moving surface still shows the copy, since it can be attached there. The other
        // refusals hide it, and a hidden copy can't be confirmed in either way.
        currentObjectToPlaceMesh.SetActive(refusal is "" or tooRestless);
    }

    /// <summary>
    /// The first reason found wins, and the order matters: tooRestless comes last, so it also says
    /// that slope and obstacles were in order. The attaching confirm relies on this when it passes
    /// over the refusal.
    /// </summary>
    string whyNotOn(RaycastHit hit)
    {
        var up = playerControllerGameObject.GetComponent<playerController>().getCurrentNormal();
        // Measured against the character's own up and not the world's. With a limit of 45, a floor
        // under him gives 0 and passes, while a wall gives 90 and is refused.
        if (Maths.Angle(hit.Normal, up) > maxSurfaceAngleToPlaceObjects) return "Too steep";
        if (checkForObstacles && isBlocked()) return "Something is in the way";
        return hit.Collider.Body ? tooRestless : "";
    }

    /// <summary>By what will stand there, a little smaller, so that it may touch the ground and its neighbours.</summary>
    bool isBlocked()
    {
        // Measured on the template to be built, as the copy may have another shape. Without a
        // template, or with a collider that bulkOf doesn't know, the size is zero and nothing
        // counts as blocking.
        var template = menu.getCurrentObjectToPlaceByName(nameToPlace);
        var (middle, size) = template ? bulkOf(template) : default;
        if (size == default) return false;
        var thing = currentObjectToPlaceMesh.Transform;
        // The collider's middle is turned along with the thing. For a box of height 1 standing on
        // the ground, the raised centre lies at 0.55 and the half height is 0.45, so the test
        // spans 0.1 to 1.0 and misses the ground.
        var centre = thing.Position + Vector3.Transform(middle, thing.Rotation) + Vector3.Up * 0.05f;
        return Physics.OverlapBox(centre, size * 0.45f, thing.Rotation, layerForObstacles, hitTriggers: false).Length > 0;
    }

    /// <summary>
    /// A capsule is taken as the box around it, standing upright: radius 0.5 and height 2 give 1 by
    /// 2 by 1.
    /// </summary>
    static (Vector3 Middle, Vector3 Size) bulkOf(SceneObject template) => template.GetComponent<Collider>() switch
    {
        BoxCollider box => (box.Centre, box.Size),
        CapsuleCollider upright => (upright.Centre, new(upright.Radius * 2, upright.Height, upright.Radius * 2)),
        _ => default,
    };

    // ---- turning it

    Quaternion orientation => objectCanBeRotatedOnXAxis && currentObjectForwardRotation != 0
        ? Maths.AngleAxis(currentObjectForwardRotation, Vector3.Right)
        : Maths.AngleAxis(objectCanBeRotatedOnYAxis ? currentObjectRighRotation : 0, Vector3.Up);

    /// <summary>
    /// Backwards adds 270 instead of taking away 90, because % keeps the sign in C#. So 0 becomes
    /// 270 and never -90, and 270 forwards comes round to 0.
    /// </summary>
    static float turned(float angle, bool forwards) => (angle + (forwards ? 90 : 270)) % 360;

    public void inputRotateObjectToRightOrLeft(bool rightDirection)
    {
        if (!isUsable || !currentObjectToPlaceMesh || !objectCanBeRotatedOnYAxis) return;
        currentObjectRighRotation = turned(currentObjectRighRotation, rightDirection);
        // orientation prefers a tilt that isn't 0, so it has to be cleared for this turn to show.
        currentObjectForwardRotation = 0;
    }

    public void inputRotateObjectToUpOrDown(bool upDirection)
    {
        if (!isUsable || !currentObjectToPlaceMesh || !objectCanBeRotatedOnXAxis) return;
        currentObjectForwardRotation = turned(currentObjectForwardRotation, upDirection);
        // Once the tilt comes round to 0, orientation falls back on this angle; cleared, it leaves
        // the thing upright and unturned.
        currentObjectRighRotation = 0;
    }

    // ---- another thing

    public void inputSelectNextObjectForPlacement() => selectNextOrPreviousObjectForPlacement(true);
    public void inputSelectPreviousObjectForPlacement() => selectNextOrPreviousObjectForPlacement(false);

    /// <summary>
    /// The copy goes before the crafting system is asked, so that none is left over when there is
    /// nothing else to choose.
    /// </summary>
    public void selectNextOrPreviousObjectForPlacement(bool next)
    {
        if (!isUsable) return;
        removePreview();
        if (mainCraftingSystem.selectNextOrPreviousObjectForPlacement(next)) previewSelectedObject();
    }

    // ---- letting go of it

    public void inputConfirmToAttachObjectToSurfaceDetected()
    {
        // The flag holds for the one call below. After something was taken back, that call only
        // brings up its copy, and there is nothing to attach yet.
        attachObjectToSurfaceActive = !objectTakenBack;
        inputConfirmToPlaceObject();
        attachObjectToSurfaceActive = false;
    }

    public void inputConfirmToPlaceObject()
    {
        if (!isUsable) return;
        // After taking back, the first confirm shows the copy and the second places it. preview
        // clears the remembered name, but works on with the value that was passed to it.
        if (objectTakenBack) preview(menu.getPreviewByName(lastObjectTakenBackName), lastObjectTakenBackName);
        else if (currentObjectToPlaceMesh && currentObjectToPlaceMesh.ActiveSelf && (attachObjectToSurfaceActive || refusal == ""))
            confirmToPlaceObject();
    }

    /// <summary>Nothing leaves the bag that doesn't stand afterwards.</summary>
    void confirmToPlaceObject()
    {
        var template = menu.getCurrentObjectToPlaceByName(nameToPlace);
        if (!template) return;
        // The amount that was really removed decides. At 0 the bag had none left, so the copy goes
        // and nothing is built.
        if (bag.removeObjectAmountFromInventoryByName(nameToPlace, 1) == 0)
        {
            removePreview();
            return;
        }

        // before it stands there itself
        var surface = attachObjectToSurfaceActive && aim(menu.getCurrentObjectLayerMaskToAttachObjectByName(nameToPlace), out var hit)
            ? hit.Collider
            : null;
        var place = currentObjectToPlaceMesh.Transform;
        // Takes its place from the copy, which therefore has to last until here.
        var made = SceneObject.Instantiate(template, place.Position, place.Rotation);
        var helper = made.GetComponent<craftedObjectPlacedHelper>();
        if (!helper) helper = made.AddComponent<craftedObjectPlacedHelper>();
        // A template may bring its own helper with a name and an object; only what is blank gets
        // filled in. Taking back later gives the thing by this name and destroys that object.
        if (string.IsNullOrEmpty(helper.objectName)) helper.objectName = nameToPlace;
        if (!helper.mainGameObject) helper.mainGameObject = made;
        // Set before the events, so that whoever hears them finds the thing already placed.
        helper.setObjectPlacedState(true);
        helper.checkEventsOnStateChange(true);
        helper.checkEventsOnStateChangeWithPlayer(true, playerControllerGameObject);
        if (surface) attach(made, surface);
        Log.WriteIf(showDebugPrint, $"placed {nameToPlace}");

        removePreview();
        if (disablePlacementModeOnObjectPlaced) mainCraftingSystem.setPlacementActiveState(false);
        else previewNext();
    }

    /// <summary>The same again while there is another one; else, when the bag is gone through, whatever comes next.</summary>
    void previewNext()
    {
        if (bag.getInventoryObjectAmountByName(nameToPlace) > 0) preview(menu.getPreviewByName(nameToPlace), nameToPlace);
        else if (mainCraftingSystem.placementActiveStatExternallyActive && mainCraftingSystem.selectNextOrPreviousObjectForPlacement(true))
            previewSelectedObject();
    }

    /// <summary>
    /// applyDamage has the first try at finding a parent. Only when it reports failure is the thing
    /// hung on the surface directly, and then the collision between the two has to be switched off
    /// here.
    /// </summary>
    static void attach(SceneObject made, Collider surface)
    {
        if (!applyDamage.setObjectParentOnDetectedSurface(made.Transform, attachToLimbs: true, surface.Transform,
                ignoreCollisionsOnObjects: true))
        {
            made.Transform.SetParent(surface.Transform);
            if (made.GetComponent<Collider>() is { } own) Physics.IgnoreCollision(own, surface);
        }
        // In both cases, so that the thing goes along with its parent and isn't moved by forces.
        if (made.GetComponent<Body>() is { } body) body.IsKinematic = true;
    }

    /// <summary>
    /// Goes back one step at a time: the first press drops the copy, and only a press without one
    /// concerns the mode. By default that leaves it; with both flags set it is switched off and
    /// then on again, in this order because a state that already holds is ignored.
    /// </summary>
    public void inputCancelPlaceObject()
    {
        if (!isUsable) return;
        if (currentObjectToPlaceMesh) removePreview();
        else if (!ignoreDisablePlacementActiveOnCancelInputActionActive) mainCraftingSystem.setPlacementActiveState(false);
        else if (togglePlacementActiveOnCancelInputActionActive)
        {
            mainCraftingSystem.setPlacementActiveState(false);
            mainCraftingSystem.setPlacementActiveStateExternally(true);
        }
    }
}
