/*
 * Finds the candidate for the next grab in two ways and shows it by outline, icon, cursor and
 * weight. Things in reach of the hands are collected in a list, from which
 * getClosestPhysicalObjectToGrab chooses one; updateAimedSearch casts a ray while the player aims,
 * and stands back when the hands have a choice or something is held. Both ways share one outline
 * record and one weight panel, so an old outline is restored before a new one is set. The choices
 * end up in currentPhysicalObjectToGrabFound and currentObjectToGrabFound.
 */
namespace Zelmar;

/// <summary>What would be grabbed now, and how the player is shown it.</summary>
public partial class grabObjects
{
    public bool canGrabVehicles = true;
    public bool getClosestDeviceToCameraCenter;
    public bool useMaxDistanceToCameraCenter;
    public float maxDistanceToCameraCenter;

    // ---- outline, icon and key
    public bool useObjectToGrabFoundShader;
    public Shader objectToGrabFoundShader;
    public float shaderOutlineWidth;
    public Color shaderOutlineColor;
    public bool showGrabObjectIconEnabled;
    public SceneObject grabObjectIcon;
    public RectTransform iconRectTransform;
    public Text keyText;
    public SceneObject touchButtonIcon;
    public string grabObjectActionName = "Grab Object";
    public string extraTextStartActionKey = "[";
    public string extraTextEndActionKey = "]";

    // ---- cursors
    public bool useCursor = true;
    public SceneObject cursor;
    public RectTransform cursorRectTransform;
    public SceneObject foundObjectToGrabCursor;
    public SceneObject grabbedObjectCursor;

    // ---- weight
    public bool showCurrentObjectWeight;
    public SceneObject weightPanel;
    public Text currentObjectWeightText;
    public Color regularWeightTextColor;
    public Color tooHeavyWeightTextColor;

    /// <summary>What lies within reach of the hands, and the one chosen of it.</summary>
    public List<SceneObject> physicalObjectToGrabFoundList = new();
    public SceneObject currentPhysicalObjectToGrabFound;
    public float currentObjectWeight;

    /// <summary>
    /// The one outline now shown by this component. restoreOutline needs it to switch the right one
    /// off.
    /// </summary>
    outlineObjectSystem currentOutlineObjectSystem;
    bool weigthPanelActive;
    bool grabObjectIconActive;

    protected override bool takesVehicles => canGrabVehicles;

    public bool isCurrentObjectToGrabFound(SceneObject objectToCheck) =>
        objectToCheck == currentObjectToGrabFound || objectToCheck == currentPhysicalObjectToGrabFound;

    // ---- within reach of the hands

    public bool physicalObjectToGrabFound() => currentPhysicalObjectToGrabFound;
    public bool objectInphysicalObjectToGrabFoundList(SceneObject objectToCheck) => physicalObjectToGrabFoundList.Contains(objectToCheck);

    public void addCurrentPhysicalObjectToGrabFound(SceneObject objectToAdd)
    {
        // Kept free of duplicates, so that one removal is enough to take a thing out of reach.
        if (!physicalObjectToGrabFoundList.Contains(objectToAdd)) physicalObjectToGrabFoundList.Add(objectToAdd);
    }

    public void removeCurrentPhysicalObjectToGrabFound(SceneObject objectToRemove)
    {
        if (physicalObjectToGrabFoundList.Remove(objectToRemove) && objectToRemove == currentObjectToGrabFound)
            currentObjectToGrabFound = null;
        // If others remain, the choice is left to the next search, which compares what is still in
        // the list.
        if (physicalObjectToGrabFoundList.Count == 0) choosePhysicalObject(null);
    }

    public void clearPhysicalObjectToGrabFoundList()
    {
        physicalObjectToGrabFoundList.Clear();
        currentObjectToGrabFound = null;
        choosePhysicalObject(null);
    }

    void updateFoundPhysicalObjects()
    {
        var index = physicalObjectToGrabFoundList.Count > 0 ? getClosestPhysicalObjectToGrab() : -1;
        // The icon is placed with each update in which something is chosen, but switched on or off
        // only when its visibility changes.
        var shown = index >= 0 && showGrabObjectIconEnabled && placeIcon(physicalObjectToGrabFoundList[index].Transform.Position);
        if (shown != grabObjectIconActive) enableOrDisableIconButton(shown);
    }

    /// <summary>Chooses, and gives the place in the list; -1 for none.</summary>
    public int getClosestPhysicalObjectToGrab()
    {
        // Full hands leave the present choice as it is and report none.
        if (carryingPhysicalObject) return -1;
        // Destroyed things go first, because their positions are read below and the index returned
        // must fit the cleaned list.
        physicalObjectToGrabFoundList.RemoveAll(static found => !found);

        // With a free camera, and if asked for, nearness is measured on the screen from its
        // centre; otherwise in the world from the character.
        var onScreen = getClosestDeviceToCameraCenter && mainCamera && playerCameraManager && playerCameraManager.isCameraTypeFree();
        // At 1920 by 1080 this is the point (960, 540).
        var screenCentre = new Vector3(ZLM_Utils.getScreenResolution() / 2, 0);
        var closest = -1;
        // The limit applies to the screen measure only: with 200, a thing 250 away from the centre
        // is not chosen, even if it is alone.
        var minDistanceToTarget = onScreen && useMaxDistanceToCameraCenter ? maxDistanceToCameraCenter : float.PositiveInfinity;
        for (var i = 0; i < physicalObjectToGrabFoundList.Count; i++)
        {
            var position = physicalObjectToGrabFoundList[i].Transform.Position;
            var distance = onScreen ? Vector3.Distance(mainCamera.WorldToScreen(position), screenCentre) : Vector3.Distance(position,
                Transform.Position);
            // A strict comparison, so of two equally near things the one earlier in the list wins.
            if (distance < minDistanceToTarget)
            {
                closest = i;
                minDistanceToTarget = distance;
            }
        }

        var chosen = closest < 0 ? null : physicalObjectToGrabFoundList[closest];
        // An unchanged choice is not set again, which spares switching the outline off and on.
        if (chosen != currentPhysicalObjectToGrabFound) choosePhysicalObject(chosen);
        return closest;
    }

    /// <summary>
    /// Replaces the choice together with its display. Null takes away the outline and the weight
    /// panel.
    /// </summary>
    void choosePhysicalObject(SceneObject chosen)
    {
        restoreOutline();
        currentPhysicalObjectToGrabFound = chosen;
        if (!chosen)
        {
            checkDisableWeightPanel();
            return;
        }

        setKeyText(true);
        outline(chosen);
        if (!useInfiniteStrength) checkObjectWeight(chosen);
    }

    /// <summary>False where that point is not in the picture.</summary>
    bool placeIcon(Vector3 position)
    {
        if (!mainCamera || !iconRectTransform || !playerCameraManager) return false;
        var point = mainCamera.WorldToViewport(position);
        // Viewport coordinates run from 0 to 1 across the picture, and Z is positive in front of
        // the camera. The edges count as outside.
        if (point is not { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 }) return false;

        if (playerCameraManager.isUsingScreenSpaceCamera())
            iconRectTransform.AnchoredPosition = new Vector2(point.X - 0.5f, point.Y - 0.5f) * playerCameraManager.getMainCanvasSizeDelta();
        else iconRectTransform.Position = mainCamera.WorldToScreen(position) with { Z = 0 };
        return true;
    }

    public void enableOrDisableIconButton(bool state)
    {
        show(grabObjectIcon, state);
        grabObjectIconActive = state;
    }

    public void setKeyText(bool state)
    {
        // Needs both the text and the player's input; without either, the touch icon is not
        // changed.
        if (!keyText || !playerInput) return;
        var touch = playerInput.isUsingTouchControls();
        show(touchButtonIcon, touch);
        show(keyText.SceneObject, !touch);
        if (!touch)
            keyText.Content = state ? extraTextStartActionKey + playerInput.getButtonKey(grabObjectActionName) + extraTextEndActionKey : "";
    }

    // ---- aimed at

    public void setAimingState(bool state)
    {
        aiming = state;
        if (!aiming || carryingPhysicalObject) recentreCursor();
        if (aiming) return;

        if (carryingPhysicalObject) show(grabbedObjectCursor, false);
        loseFocus();
        // loseFocus returns early without focus, so an outline set by the choice of the hands is
        // taken off here.
        restoreOutline();
        currentObjectToGrabFound = null;
    }

    void updateAimedSearch()
    {
        if (!aiming)
        {
            // With the aim off, a panel still open and belonging to no choice of the hands is
            // closed.
            if (weigthPanelActive && !currentPhysicalObjectToGrabFound) checkDisableWeightPanel();
            return;
        }

        if (cursorRectTransform && playerCameraManager && !playerCameraManager.isCameraTypeFree()
            && playerCameraManager.currentLockedCameraCursor)
            cursorRectTransform.Position = playerCameraManager.currentLockedCameraCursor.Position;
        // What is held, or already chosen by the hands, comes before what is aimed at.
        if (objectHeld || currentPhysicalObjectToGrabFound || !grabObjectsEnabled) return;

        var found = aimRay(mainCameraTransform, out var hit) ? hit.Collider.SceneObject : null;
        // The same target is not handled twice. A miss goes on, so that the focus is taken away
        // below.
        if (found && found == currentObjectToGrabFound) return;

        // Stored before the type test, so a thing that fails it is not tested again while the ray
        // stays on it.
        currentObjectToGrabFound = found;
        if (found && checkTypeObject(found)) focusOn(found);
        else loseFocus();
    }

    void focusOn(SceneObject found)
    {
        // The ray may hit a part. Outline and weight go by the character or vehicle it belongs to,
        // or else by the whole thing.
        var owner = applyDamage.getCharacterOrVehicle(found);
        if (!owner) owner = wholeOf(found);

        // A thing that is also within reach of the hands gets its outline from
        // choosePhysicalObject.
        if (!physicalObjectToGrabFoundList.Contains(owner))
        {
            restoreOutline();
            outline(owner);
        }
        if (!useInfiniteStrength) checkObjectWeight(owner);
        show(foundObjectToGrabCursor, true);
        objectFocus = true;
    }

    void loseFocus()
    {
        // Without focus there is nothing to undo, and an outline or panel shown for the hands must
        // survive a missed ray.
        if (!objectFocus) return;
        objectFocus = false;
        show(foundObjectToGrabCursor, false);
        restoreOutline();
        checkDisableWeightPanel();
    }

    void recentreCursor()
    {
        if (cursorRectTransform) cursorRectTransform.LocalPosition = Vector3.Zero;
    }

    public void enableOrDisableGeneralCursorFromExternalComponent(bool state)
    {
        if (useCursor) show(cursor, state);
    }

    // ---- outline

    void outline(SceneObject found)
    {
        if (!useObjectToGrabFoundShader) return;
        currentOutlineObjectSystem = found.GetComponentInChildren<outlineObjectSystem>();
        if (currentOutlineObjectSystem)
            currentOutlineObjectSystem.setOutlineState(true, objectToGrabFoundShader, shaderOutlineWidth, shaderOutlineColor,
                playerControllerManager);
    }

    void restoreOutline()
    {
        // Nothing recorded means nothing to restore, so it can be called before each new outline.
        if (!currentOutlineObjectSystem) return;
        // the device finder may be showing the same outline
        if (!usingDevicesManager || !usingDevicesManager.isCurrentDeviceToUseFound(currentOutlineObjectSystem.getMeshParent()))
            currentOutlineObjectSystem.setOutlineState(false, null, 0, Color.White, playerControllerManager);
        // Forgotten even if the device finder keeps the outline lit; from then on it is no longer
        // this component's to switch off.
        currentOutlineObjectSystem = null;
    }

    // ---- weight

    public void checkObjectWeight(SceneObject objectToCheck)
    {
        if (!showCurrentObjectWeight) return;
        var properties = objectToCheck.GetComponent<grabObjectProperties>();
        // A thing without properties counts as 0, and the panel is hidden for a weight of 0.
        currentObjectWeight = properties ? properties.getObjectWeight() : 0;

        weigthPanelActive = currentObjectWeight > 0;
        show(weightPanel, weigthPanelActive);
        if (!weigthPanelActive || !currentObjectWeightText) return;
        currentObjectWeightText.Content = $"{currentObjectWeight}Kg";
        // Uses the same limit as isLightEnough: with strength 50, a weight of 50 has the regular
        // colour and 51 the one for too heavy.
        currentObjectWeightText.Color = strengthAmount < currentObjectWeight ? tooHeavyWeightTextColor : regularWeightTextColor;
    }

    public void checkDisableWeightPanel()
    {
        if (!showCurrentObjectWeight) return;
        show(weightPanel, false);
        weigthPanelActive = false;
    }
}
