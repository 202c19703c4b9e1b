/*
 * Builds the editor's menu, places it over the weapon and turns input into choices. The first
 * opening copies the shared patterns and stores an icon on each place and a slot on each
 * attachment; later openings only refresh them. When weapon and camera are at rest,
 * activateAttachmentUIPanels shows the menu and projects each enabled place onto the screen.
 * Number keys and buttons meet in checkPressedAttachmentButton, which finds the indexes for
 * setAttachmentState, and refreshIcon then marks the result.
 */
namespace Zelmar;

// The editor's menu: an icon for each place, with a button for each choice.
public partial class weaponAttachmentSystem
{
    const float secondsBeforeHoverInfo = 0.5f;
    /// <summary>
    /// Keys are counted on from Key.Alpha1, so a tenth place can be changed only by its buttons.
    /// </summary>
    const int numberKeys = 9;

    public bool canChangeAttachmentWithNumberKeys = true;
    public bool showCurrentAttachmentHoverInfo;
    /// <summary>The icons stand off the weapon, each with a line to its place.</summary>
    public bool useOffsetPanels;
    /// <summary>1 divided by the length of a line as it is made.</summary>
    public float UILinesScaleMultiplier = 0.1f;
    public float dualWeaponOffsetScale = 0.5f;

    public SceneObject weaponAttachmentsMenu, attachmentInfoGameObject, attachmentSlotGameObject;
    public Transform attachmentHoverInfoPanelGameObject;
    public Text attachmentHoverInfoText;
    public Camera weaponsCamera;

    /// <summary>This weapon's copy, from the first opening on.</summary>
    public SceneObject currentWeaponAttachmentsMenu;
    public List<SceneObject> attachmentIconGameObjectList = new();

    int currentAmountAttachments;
    attachmentInfo currentHoverAttachmentInfo;
    /// <summary>
    /// Holds the hits of one finger at a time, and findAttachmentAmongHits reads them before the
    /// next finger is looked up.
    /// </summary>
    readonly List<SceneObject> captureRaycastResults = new();

    public void assignWeaponAttachmentUI()
    {
        var hub = weaponsManager ? weaponsManager.GetComponent<playerComponentsManager>() : null;
        var shared = hub ? hub.mainWeaponsAttachmentUIManager : null;
        // Without the shared manager the fields keep what they had.
        if (!shared) return;
        weaponAttachmentsMenu = shared.weaponAttachmentsMenu;
        attachmentInfoGameObject = shared.attachmentInfoGameObject;
        attachmentSlotGameObject = shared.attachmentSlotGameObject;
        attachmentHoverInfoPanelGameObject = shared.attachmentHoverInfoPanelGameObject;
        attachmentHoverInfoText = shared.attachmentHoverInfoText;
        weaponsCamera = shared.weaponsCamera;
    }

    // ---- building

    void instantiateAttachmentIcons()
    {
        // Without a pattern nothing is built: currentAmountAttachments stays 0, which keeps the
        // number keys from reaching places that have no icon.
        if (!currentWeaponAttachmentsMenu && weaponAttachmentsMenu)
        {
            currentWeaponAttachmentsMenu = copy(weaponAttachmentsMenu, weaponAttachmentsMenu.Transform.Parent,
                $"Weapon Attachments Menu ({weaponSystem.weaponSettings.Name})");
            // Hidden until activateAttachmentUIPanels has a position for the icons.
            currentWeaponAttachmentsMenu.SetActive(false);
            foreach (var (index, place) in attachmentInfoList.Index()) addIcon(place, number: index + 1);
            currentAmountAttachments = attachmentInfoList.Count;
        }
        foreach (var place in attachmentInfoList) refreshIcon(place);
    }

    void addIcon(attachmentPlace place, int number)
    {
        var made = copy(attachmentInfoGameObject, currentWeaponAttachmentsMenu.Transform, $"Attachment Info ({place.Name})");
        attachmentIconGameObjectList.Add(made);
        var icon = place.attachmentIconManager = made.GetComponent<attachmentIconInfo>().attachmentIconManager;
        (icon.attachmentNameText.Content, icon.attachmentNumberText.Content) = (place.Name, number.ToString());
        // One column more than there are attachments, for the button that leaves the place bare: 3
        // attachments give 4 columns.
        if (icon.attachmentContent.GetComponent<GridLayout>() is { } grid) grid.Columns = place.attachmentPlaceInfoList.Count + 1;

        foreach (var attachment in place.attachmentPlaceInfoList)
        {
            // Made for attachments the player does not own as well. refreshIcon hides those, and a
            // pickup then only has to show them.
            attachment.attachmentSlotManager = copy(attachmentSlotGameObject, icon.attachmentContent,
                $"Attachment Slot ({attachment.Name})").GetComponent<attachmentSlotInfo>().attachmentSlotManager;
            attachment.attachmentSlotManager.attachmentNameText.Content = attachment.Name.ToUpperInvariant();
        }
    }

    static SceneObject copy(SceneObject pattern, Transform parent, string name)
    {
        var made = SceneObject.Instantiate(pattern, parent.Position, parent.Rotation, parent);
        made.Name = name;
        // The scale is set anew, so that the pattern's own does not carry over to the copy.
        made.Transform.LocalScale = Vector3.One;
        return made;
    }

    static void refreshIcon(attachmentPlace place)
    {
        // showChoice comes here from the initial state on, before the menu has been built, so a
        // place without an icon is normal.
        if (place.attachmentIconManager is not { } icon) return;
        // A place with nothing to offer is hidden and not left out, because a pickup can open it
        // later.
        icon.iconRectTransform.SceneObject.SetActive(place.attachmentPlaceEnabled && place.offersAnything);
        icon.notAttachmentButton.attachmentSelectedIcon.SetActive(place.chosen == null);
        if (!string.IsNullOrEmpty(place.noAttachmentText)) icon.notAttachmentButton.attachmentNameText.Content = place.noAttachmentText;
        foreach (var attachment in place.attachmentPlaceInfoList)
        {
            attachment.attachmentSlotManager.slotButton.SceneObject.SetActive(attachment.attachmentEnabled);
            attachment.attachmentSlotManager.attachmentSelectedIcon.SetActive(attachment.attachmentActive);
        }
    }

    // ---- placing, once for each opening

    void activateAttachmentUIPanels()
    {
        // Lowered here, so that updateSystem does not place the icons again in the next frame.
        chechAttachmentPlaces = false;
        currentWeaponAttachmentsMenu.showIfThere(true);
        var screen = new hudProjection(editsInFirstPerson && weaponsCamera ? weaponsCamera : mainCamera,
            weaponsManager.isUsingScreenSpaceCamera(), weaponsManager.getMainCanvasSizeDelta());
        foreach (var place in attachmentInfoList)
            if (place.attachmentPlaceEnabled && place.attachmentIconManager != null) placeIcon(place, screen);
    }

    void placeIcon(attachmentPlace place, hudProjection screen)
    {
        var icon = place.attachmentIconManager;
        var (panel, point, line) = (icon.iconRectTransform, icon.attachmentPointTransform, icon.attachmentLineTransform);
        panel.LocalScale = new(usingDualWeapon ? dualWeaponOffsetScale : 1);
        if (point) point.SceneObject.SetActive(useOffsetPanels);
        if (line) line.SceneObject.SetActive(useOffsetPanels);

        // With offset panels the icon goes to a transform beside the weapon, with a separate one
        // for pairs; without them it sits on the place itself.
        var anchor = !useOffsetPanels ? place.attachmentPlaceTransform
            : usingDualWeapon ? place.dualWeaponOffsetAttachmentPlaceTransform : place.offsetAttachmentPlaceTransform;
        screen.put(panel, anchor.Position, frame: panel.Parent);
        if (!useOffsetPanels) return;

        // The point has to be placed first, since the line's direction and length are measured to
        // it.
        screen.put(point, place.offsetAttachmentPointTransform.Position, frame: panel.Parent);
        var way = point.AnchoredPosition - line.AnchoredPosition;
        // The angle is counted from straight down, which suits a line that hangs downwards when
        // unturned. A way of (0, -50) gives 0 degrees, and (50, 0) gives 90, which turns it to the
        // right.
        line.LocalRotation = Quaternion.Euler(0, 0, MathF.Atan2(way.X, -way.Y) * Maths.Rad2Deg);
        // Only the length is stretched. With a multiplier of 0.1, for a line made 10 long, a way
        // of 50 gives a scale of 5.
        line.LocalScale = new(1, way.Length() * UILinesScaleMultiplier, 1);
    }

    // ---- choosing

    void updateEditingAttachmentState()
    {
        for (var i = 0; canChangeAttachmentWithNumberKeys && i < Math.Min(currentAmountAttachments, numberKeys); i++)
            if (Devices.WentDown(Key.Alpha1 + i) && attachmentInfoList[i].attachmentPlaceEnabled) pressNextChoice(attachmentInfoList[i]);

        if (showCurrentAttachmentHoverInfo && Time.Now > lastTimeAttachmentsActive + secondsBeforeHoverInfo && !IKWeaponManager.moving)
            followPointers();
    }

    void pressNextChoice(attachmentPlace place)
    {
        // currentAttachmentSelectedIndex is 0 for a bare place and counts attachments from 1, so
        // skipping that many starts right behind the current one. With the first of three chosen,
        // the search begins at the second. When no usable one is left, the bare button is pressed,
        // and the next press starts again from the front.
        var next = place.attachmentPlaceInfoList.Skip(place.currentAttachmentSelectedIndex).FirstOrDefault(each => each.attachmentEnabled);
        checkPressedAttachmentButton((next?.attachmentSlotManager ?? place.attachmentIconManager.notAttachmentButton).slotButton);
    }

    public void checkPressedAttachmentButton(Button pressedButton)
    {
        foreach (var (placeIndex, place) in attachmentInfoList.Index())
        {
            if (!place.attachmentPlaceEnabled || place.attachmentIconManager == null) continue;
            var bare = place.attachmentIconManager.notAttachmentButton.slotButton == pressedButton;
            // For the bare button this finds the first usable attachment, merely to have a valid
            // index; the empty name passed on below takes everything off. A place without a usable
            // attachment does not react.
            var index = place.attachmentPlaceInfoList.FindIndex(each =>
                each.attachmentEnabled && (bare || each.attachmentSlotManager.slotButton == pressedButton));
            if (index < 0) continue;

            var attachment = place.attachmentPlaceInfoList[index];
            // A slot is judged by currentlyActive, so an attachment that is chosen but waits for
            // the weapon to be drawn can be pressed again.
            if (bare ? place.currentAttachmentSelectedIndex != 0 : !attachment.currentlyActive)
                setAttachmentState(!bare, placeIndex, index, bare ? "" : attachment.Name);
            else if (showDebugPrint) Log.Write("attachment already active, cancel setup");
            return;
        }
    }

    // ---- what a pointer rests on

    void followPointers()
    {
        var fingers = touchJoystick.getTouches();
        for (var i = 0; i < fingers.Count; i++)
        {
            // A touch that has only just begun, or is ending, changes nothing.
            if (fingers[i].Phase is not (TouchPhase.Moved or TouchPhase.Stationary)) continue;
            UISystem.ElementsAt(fingers[i].Position, captureRaycastResults);
            var pointedAt = findAttachmentAmongHits();
            // of a pair, each weapon takes down only what it has put up itself
            if (pointedAt != currentHoverAttachmentInfo || pointedAt is { useAttachmentHoverInfo: true }) showHoverInfo(pointedAt);
        }
    }

    attachmentInfo findAttachmentAmongHits()
    {
        foreach (var place in attachmentInfoList)
            foreach (var attachment in place.attachmentPlaceInfoList)
                if (place.attachmentPlaceEnabled && attachment.attachmentSlotManager is { } slot &&
                    captureRaycastResults.Contains(slot.slotButton.SceneObject)) return attachment;
        return null;
    }

    void showHoverInfo(attachmentInfo attachment)
    {
        // Null is a normal value here: it takes the panel down, as setEditing does on opening and
        // closing.
        currentHoverAttachmentInfo = attachment;
        var panel = attachmentHoverInfoPanelGameObject;
        if (!panel) return;
        var shown = attachment is { useAttachmentHoverInfo: true };
        // Only when the panel appears, so that it is drawn over its siblings; while it stays up
        // their order is left alone.
        if (shown && !panel.SceneObject.ActiveSelf) panel.SetAsLastSibling();
        panel.SceneObject.SetActive(shown);
        if (!shown) return;
        panel.Position = attachment.attachmentSlotManager.attachmentHoverInfoPanelPosition.Position;
        attachmentHoverInfoText.Content = attachment.attachmentHoverInfo;
    }
}
