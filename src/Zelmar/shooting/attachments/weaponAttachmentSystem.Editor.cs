namespace Zelmar;

// The editor: the weapon is held up, the camera comes close, and each place gets a panel of buttons.
public partial class weaponAttachmentSystem
{
    public bool canEditWeaponWithoutAttchments = true;
    public bool canChangeAttachmentWithNumberKeys = true;
    public bool disableHUDWhenEditingAttachments;
    public bool useOffsetPanels;
    public float dualWeaponOffsetScale = 0.5f;
    public AudioClip startEditWeaponSound, stopEditWeaponSound;

    public float thirdPersonCameraMovementSpeed = 0.8f;
    public bool useSmoothTransitionFreeCamera = true, useSmoothTransitionLockedCamera = true;
    public bool adjustThirdPersonCameraActive = true;
    public bool usingDualWeapon;
    public weaponAttachmentSystem secondaryWeaponAttachmentSystem;

    public bool editingAttachments, movingCamera;

    SceneObject currentWeaponAttachmentsMenu;
    Transform cameraParentTransform;
    bool currentlyOnFirstPerson;
    Routine editorUpdate, mainCameraMovement;

    weaponsAttachmentUIManager patterns => weaponsManager.GetComponent<playerComponentsManager>().mainWeaponsAttachmentUIManager;
    Transform lens => weaponsManager.getMainCamera().Transform;
    bool canUseSmoothTransition => weaponsManager.isCameraTypeFree() ? useSmoothTransitionFreeCamera : useSmoothTransitionLockedCamera;

    public bool canBeOpened() => canEditWeaponWithoutAttchments || attachmentsActiveInWeapon;

    public void openOrCloseWeaponAttachmentEditor(bool state)
    {
        editingAttachments = state;
        StopRoutine(editorUpdate);
        if (state) currentlyOnFirstPerson = weaponsManager.isFirstPersonActive();

        if (currentlyOnFirstPerson || canUseSmoothTransition) IKWeaponManager.enableOrDisableEditAttachment(state);
        else IKWeaponManager.quickEnableOrDisableEditAttachment(state);
        weaponsManager.changeCameraStateInPauseManager(!state);
        if (!currentlyOnFirstPerson && adjustThirdPersonCameraActive) adjustThirdPersonCamera(canUseSmoothTransition);

        playSound(state ? startEditWeaponSound : stopEditWeaponSound);
        weaponsManager.openOrCloseWeaponAttachmentEditor(state, disableHUDWhenEditingAttachments);
        weaponSystem.enableHUD(!state);
        if (state) editorUpdate = StartRoutine(runEditor());
        else currentWeaponAttachmentsMenu.showIfThere(false);
    }

    public void cancelWeaponAttachmentEditor()
    {
        if (!editingAttachments) return;
        StopRoutine(editorUpdate);
        editingAttachments = false;
        IKWeaponManager.stopEditAttachment();
        weaponsManager.cancelWeaponAttachmentEditor(disableHUDWhenEditingAttachments);
        currentWeaponAttachmentsMenu.showIfThere(false);
        if (cameraParentTransform) adjustThirdPersonCamera(smoothly: false);
    }

    void adjustThirdPersonCamera(bool smoothly)
    {
        StopRoutine(mainCameraMovement);
        if (!cameraParentTransform) cameraParentTransform = lens.Parent;
        lens.SetParent(editingAttachments ? IKWeaponManager.getThirdPersonAttachmentCameraPosition() : cameraParentTransform);
        mainCameraMovement = StartRoutine(glide(smoothly ? Maths.Divide(lens.LocalPosition.Length(), thirdPersonCameraMovementSpeed) : 0));

        IEnumerator glide(float duration)
        {
            var (place, turn) = (lens.LocalPosition, lens.LocalRotation);
            movingCamera = true;
            for (var seconds = 0f; seconds < duration; seconds += Time.Delta)
            {
                var share = 1 - MathF.Pow(1 - seconds / duration, 3);
                lens.SetLocalPositionAndRotation(place * (1 - share), Maths.Lerp(turn, Quaternion.Identity, share));
                yield return null;
            }
            lens.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
            movingCamera = false;
        }
    }

    IEnumerator runEditor()
    {
        if (!currentWeaponAttachmentsMenu) instantiateAttachmentIcons();
        while (IKWeaponManager.moving || movingCamera) yield return null;
        activateAttachmentUIPanels();
        while (canChangeAttachmentWithNumberKeys)
        {
            yield return null;
            for (var i = 0; i < attachmentInfoList.Count; i++)
                if (Devices.WentDown(Key.Alpha1 + i) && attachmentInfoList[i].attachmentPlaceEnabled) chooseNext(i);
        }
    }

    void chooseNext(int index)
    {
        var place = attachmentInfoList[index];
        var next = place.attachmentPlaceInfoList.Skip(place.currentAttachmentSelectedIndex).FirstOrDefault(each => each.attachmentEnabled);
        setAttachmentState(next != null, index, next?.Name);
    }

    public void checkPressedAttachmentButton(Button pressedButton)
    {
        foreach (var (index, place) in attachmentInfoList.Index())
        {
            if (!place.attachmentPlaceEnabled || !place.attachmentIconManager) continue;
            var wanted = place.attachmentPlaceInfoList.Find(each => each.attachmentSlotManager.slotButton == pressedButton);
            var concerned = wanted != null || place.attachmentIconManager.notAttachmentButton.slotButton == pressedButton;
            if (concerned && wanted != place.chosen) setAttachmentState(wanted != null, index, wanted?.Name);
        }
    }

    // ---- the menu

    void instantiateAttachmentIcons()
    {
        var menu = currentWeaponAttachmentsMenu = copy(patterns.weaponAttachmentsMenu, patterns.weaponAttachmentsMenu.Transform.Parent,
            $"Weapon Attachments Menu ({weaponSystem.weaponSettings.Name})");
        foreach (var (index, place) in attachmentInfoList.Index())
        {
            var icon = place.attachmentIconManager = copy(patterns.attachmentInfoGameObject, menu.Transform,
                $"Attachment Info ({place.Name})").GetComponent<attachmentIconInfo>();
            (icon.attachmentNameText.Content, icon.attachmentNumberText.Content) = (place.Name, (index + 1).ToString());
            if (!string.IsNullOrEmpty(place.noAttachmentText)) icon.notAttachmentButton.attachmentNameText.Content = place.noAttachmentText;
            foreach (var attachment in place.attachmentPlaceInfoList)
            {
                attachment.attachmentSlotManager = copy(patterns.attachmentSlotGameObject, icon.attachmentContent,
                    $"Attachment Slot ({attachment.Name})").GetComponent<attachmentSlotInfo>();
                attachment.attachmentSlotManager.attachmentNameText.Content = attachment.Name.ToUpperInvariant();
            }
            refreshMenu(place);
        }

        static SceneObject copy(SceneObject pattern, Transform parent, string name)
        {
            var made = SceneObject.Instantiate(pattern, pattern.Transform.Position, pattern.Transform.Rotation, parent);
            (made.Name, made.Transform.LocalScale) = (name, Vector3.One);
            return made;
        }
    }

    static void refreshMenu(attachmentPlace place)
    {
        if (!place.attachmentIconManager) return;
        place.attachmentIconManager.SceneObject.SetActive(place.attachmentPlaceEnabled);
        place.attachmentIconManager.notAttachmentButton.attachmentSelectedIcon.SetActive(place.chosen == null);
        foreach (var attachment in place.attachmentPlaceInfoList)
        {
            attachment.attachmentSlotManager.SceneObject.SetActive(attachment.attachmentEnabled);
            attachment.attachmentSlotManager.attachmentSelectedIcon.SetActive(attachment.attachmentActive);
        }
    }

    void activateAttachmentUIPanels()
    {
        currentWeaponAttachmentsMenu.SetActive(true);
        var camera = currentlyOnFirstPerson ? patterns.weaponsCamera : weaponsManager.getMainCamera();
        foreach (var place in attachmentInfoList)
        {
            var offset = usingDualWeapon ? place.dualWeaponOffsetAttachmentPlaceTransform : place.offsetAttachmentPlaceTransform;
            var (spot, icon) = (useOffsetPanels && offset ? offset : place.attachmentPlaceTransform, place.attachmentIconManager.Transform);
            icon.LocalScale = new(usingDualWeapon ? dualWeaponOffsetScale : 1);
            icon.Position = camera.WorldToScreen(spot.Position) with { Z = 0 };
        }
    }
}
