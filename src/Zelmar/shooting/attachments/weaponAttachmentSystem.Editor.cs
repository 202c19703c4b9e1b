/*
 * Opens and closes the mode in which attachments are changed, and moves weapon and camera for it.
 * openOrCloseWeaponAttachmentEditor takes one of three ways: the view is first person already, it
 * is switched to first person, or the third-person camera is moved to a transform that the IK
 * weapon supplies. Then runEditor works once a frame: it waits for the movement to end, has the
 * icons placed once, and reads keys and pointers. editingAttachments decides the direction of the
 * movements, so it is set before them.
 */
namespace Zelmar;

// The editor: the weapon is held up, and the camera comes close or looks through the character's eyes.
public partial class weaponAttachmentSystem
{
    public bool canEditWeaponWithoutAttchments = true;
    public bool disableHUDWhenEditingAttachments;
    public AudioClip startEditWeaponSound, stopEditWeaponSound;
    public AudioElement startEditWeaponAudioElement = new(), stopEditWeaponAudioElement = new();

    /// <summary>Metres per second.</summary>
    public float thirdPersonCameraMovementSpeed = 0.8f;
    public bool useSmoothTransitionFreeCamera = true, useSmoothTransitionLockedCamera = true;
    /// <summary>Of a pair, only the right weapon moves the camera, and the left one waits for it.</summary>
    public bool adjustThirdPersonCameraActive = true;
    public bool usingDualWeapon;
    public weaponAttachmentSystem secondaryWeaponAttachmentSystem;

    public bool editingAttachments, movingCamera;
    /// <summary>The icons have yet to be put on the screen.</summary>
    public bool chechAttachmentPlaces;

    Camera mainCamera;
    Transform cameraParentTransform;
    /// <summary>
    /// currentlyOnFirstPerson is read from the manager on opening only, so that closing can still
    /// tell how the editor was opened. movingToFirstPerson means that the weapon has been raised
    /// after a switch of view.
    /// </summary>
    bool currentlyOnFirstPerson, setFirstPersonForAttachmentEditor, movingToFirstPerson;
    float lastTimeAttachmentsActive;
    Routine editorUpdate, mainCameraMovement;

    Transform mainCameraTransform => mainCamera.Transform;
    bool editsInFirstPerson => currentlyOnFirstPerson || setFirstPersonForAttachmentEditor;

    public bool canBeOpened() => canEditWeaponWithoutAttchments || attachmentsActiveInWeapon;
    public void setSecondaryWeaponAttachmentSystem(weaponAttachmentSystem secondary) => secondaryWeaponAttachmentSystem = secondary;
    public void setUsingDualWeaponState(bool state) => usingDualWeapon = state;
    public void setAdjustThirdPersonCameraActiveState(bool state) => adjustThirdPersonCameraActive = state;

    // ---- opening and closing

    public void openOrCloseWeaponAttachmentEditor(bool state)
    {
        // OnStart sets this flag after mainCamera, so the editor does not open before there has
        // been a camera to look up.
        if (!weaponsManagerFound) return;
        setEditing(state);
        if (state)
        {
            lastTimeAttachmentsActive = Time.Now;
            currentlyOnFirstPerson = weaponsManager.isFirstPersonActive();
        }
        setFirstPersonForAttachmentEditor = weaponsManager.setFirstPersonForAttachmentEditor;

        if (state) holdWeaponUp();
        else lowerWeapon();
        playSound(state ? startEditWeaponAudioElement : stopEditWeaponAudioElement);
        weaponsManager.openOrCloseWeaponAttachmentEditor(state, disableHUDWhenEditingAttachments);

        if (state) instantiateAttachmentIcons();
        weaponSystem.enableHUD(!state);
        if (state) editorUpdate = StartRoutine(runEditor());
    }

    /// <summary>At once and in silence. A view that was changed for the editor stays.</summary>
    public void cancelWeaponAttachmentEditor()
    {
        if (!editingAttachments) return;
        setEditing(false);
        IKWeaponManager.stopEditAttachment();
        weaponsManager.cancelWeaponAttachmentEditor(disableHUDWhenEditingAttachments);
        // setEditing has already lowered editingAttachments, so this sends the camera back to the
        // parent it had before.
        if (!editsInFirstPerson) adjustThirdPersonCamera(smoothly: false);
    }

    void setEditing(bool state)
    {
        // The two part later: chechAttachmentPlaces drops when the icons are placed,
        // editingAttachments when the editor closes.
        editingAttachments = chechAttachmentPlaces = state;
        movingToFirstPerson = false;
        // Stopped on opening too, so that two loops never read the same key press.
        StopRoutine(editorUpdate);
        showHoverInfo(null);
        currentWeaponAttachmentsMenu.showIfThere(false);
    }

    void holdWeaponUp()
    {
        if (currentlyOnFirstPerson) IKWeaponManager.enableOrDisableEditAttachment(true);
        else if (setFirstPersonForAttachmentEditor) weaponsManager.setChangeTypeOfViewState();
        else
        {
            weaponsManager.changeCameraStateInPauseManager(false);
            // Remembered before the move, which gives the camera another parent; lowerWeapon needs
            // this one to bring it back.
            cameraParentTransform = mainCameraTransform.Parent;
            moveWeaponAndCamera();
        }
    }

    void lowerWeapon()
    {
        if (currentlyOnFirstPerson) IKWeaponManager.enableOrDisableEditAttachment(false);
        else if (setFirstPersonForAttachmentEditor)
        {
            IKWeaponManager.stopEditAttachment();
            weaponsManager.setChangeTypeOfViewState();
        }
        else moveWeaponAndCamera();
        weaponsManager.changeCameraStateInPauseManager(true);
    }

    // ---- while it is open

    /// <summary>By frames, not by physics steps: those would miss some presses of a key and see others twice.</summary>
    IEnumerator runEditor()
    {
        while (true)
        {
            updateSystem();
            yield return null;
        }
    }

    void updateSystem()
    {
        // Icons are placed once, from positions in the world, so the weapon and in third person
        // the camera must be at rest by then.
        if (chechAttachmentPlaces && !IKWeaponManager.moving)
        {
            if (editsInFirstPerson) settleInFirstPerson();
            else if (!movingCamera) activateAttachmentUIPanels();
        }
        // Not held back by the wait above: number keys work while the weapon is still on its way
        // up.
        updateEditingAttachmentState();
    }

    void settleInFirstPerson()
    {
        if (!weaponsManager.isCameraPlacedInFirstPerson()) return;
        // Opened in first person, the weapon is already up and one pass is enough. After a switch
        // of view it takes two: the first raises the weapon and sets movingToFirstPerson, and the
        // next one that finds it at rest shows the icons.
        if (currentlyOnFirstPerson || movingToFirstPerson)
        {
            activateAttachmentUIPanels();
            weaponsManager.changeCameraStateInPauseManager(false);
            return;
        }
        IKWeaponManager.enableOrDisableEditAttachment(true);
        weaponSystem.enableHUD(false);
        movingToFirstPerson = true;
    }

    // ---- the camera, in third person

    bool canUseSmoothTransition() => weaponsManager.isCameraTypeFree() ? useSmoothTransitionFreeCamera : useSmoothTransitionLockedCamera;

    void moveWeaponAndCamera()
    {
        var smoothly = canUseSmoothTransition();
        if (smoothly) IKWeaponManager.enableOrDisableEditAttachment(editingAttachments);
        else IKWeaponManager.quickEnableOrDisableEditAttachment(editingAttachments);
        adjustThirdPersonCamera(smoothly);
    }

    void adjustThirdPersonCamera(bool smoothly)
    {
        if (!adjustThirdPersonCameraActive) return;
        // An opening move that is still under way would otherwise run alongside the closing one.
        StopRoutine(mainCameraMovement);
        var parent = editingAttachments ? IKWeaponManager.getThirdPersonAttachmentCameraPosition() : cameraParentTransform;
        // The parent is the goal itself: the move is over when the local position is zero and the
        // local rotation is none.
        mainCameraTransform.SetParent(parent);
        if (smoothly) mainCameraMovement = StartRoutine(moveCamera());
        else endCameraMove();
    }

    IEnumerator moveCamera()
    {
        setMovingCamera(true);
        var camera = mainCameraTransform;
        // The time follows from the way: 0.4 metres at 0.8 metres per second take 0.5 seconds.
        var duration = Maths.Divide(Vector3.Distance(camera.Position, camera.Parent.Position), thirdPersonCameraMovementSpeed);
        // Arrival normally ends the loop, and one second beyond the duration is the limit if it is
        // never noticed.
        for (var timer = Time.Delta; timer <= duration + 1 && !hasArrived(); timer += Time.Delta)
        {
            var share = duration > 0 ? timer / duration : 1;
            // Each step starts from where the camera is now, not from where it set out, so the
            // shares add up quickly. With a duration of 0.5 and frames of 0.05 seconds they are
            // 0.1, 0.2 and 0.3, which leave 0.9, 0.72 and 0.504 of the way.
            camera.SetLocalPositionAndRotation(Maths.Lerp(camera.LocalPosition, Vector3.Zero, share),
                Maths.Slerp(camera.LocalRotation, Quaternion.Identity, share));
            yield return null;
        }
        endCameraMove();

        bool hasArrived() => camera.LocalPosition.Length() < 0.01f && Maths.Angle(camera.LocalRotation, Quaternion.Identity) < 0.2f;
    }

    void endCameraMove()
    {
        mainCameraTransform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        setMovingCamera(false);
    }

    void setMovingCamera(bool state)
    {
        movingCamera = state;
        // The other weapon of the pair does not move the camera itself, but updateSystem reads its
        // flag before it places its icons.
        if (usingDualWeapon && secondaryWeaponAttachmentSystem) secondaryWeaponAttachmentSystem.movingCamera = state;
    }

    /// <summary>The camera must not stay behind on a weapon that is gone.</summary>
    protected override void OnDisable()
    {
        // The second test keeps out a left weapon, whose movingCamera is only a copy of the right
        // one's. The move is finished at once, which also lowers the flag on both.
        if (movingCamera && adjustThirdPersonCameraActive && mainCamera) endCameraMove();
    }
}
