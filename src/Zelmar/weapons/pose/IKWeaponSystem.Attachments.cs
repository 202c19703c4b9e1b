/*
 * Raises the weapon into its edit pose and lowers it again, while the off hand goes to its edit
 * place or back to its grip. This is done over time by two routines, one for the weapon and one
 * for the hand, or in one step by the quick variant. They share editingAttachments, which picks
 * both the pose and the place of the hand, so it has to be set before either is asked for. The
 * rest keeps the second grip and the link to the weapon's attachment system.
 */
namespace Zelmar;

// While its attachments are edited the weapon is held up, and the off hand gets out of the way.
public partial class IKWeaponSystem
{
    public weaponAttachmentSystem mainWeaponAttachmentSystem;
    public bool weaponUsesAttachment;
    public bool editingAttachments;

    Routine handAttachmentCoroutine;

    Transform editOrCarryPose => editingAttachments ? posesOf(viewInfo).editAttachmentPosition : carryPoseInView;
    /// <summary>
    /// Tells how the weapon is carried, not where it is now: it stays true while the weapon is held
    /// up for editing, which is why checkIfIKHandsIsActive asks for editingAttachments as well.
    /// </summary>
    bool liesInHand => !isFirstPersonActive() && checkIfDeactivateIKIfNotAimingActive();

    public bool checkIfIKHandsIsActive() => !liesInHand || editingAttachments;
    public Transform getThirdPersonAttachmentCameraPosition() => thirdPersonPoses.attachmentCameraPosition;

    public void enableOrDisableEditAttachment(bool state)
    {
        // The weapon's routine goes first because it sets editingAttachments, which the hand's
        // routine reads to choose its place.
        startMovement(editAttachmentCoroutine(state));
        if (!liesInHand) moveHandForAttachment();
        setLastTimeMoved();
    }

    IEnumerator editAttachmentCoroutine(bool state)
    {
        disableOtherWeaponsStates();
        editingAttachments = state;
        // Off the hand before it moves, or the hand would carry it along on the way to the edit
        // pose.
        if (liesInHand && state) takeWeaponFromHand(drawGrips, Transform);

        if (checkIfIKHandsIsActive())
        {
            moving = true;
            var speed = viewInfo.editAttachmentMovementSpeed;
            yield return approach(editOrCarryPose, speed, onArc: false);
            if (mainWeaponMeshTransform)
            {
                // The mesh returns to the weapon's origin at the same speed: 0.5 m off at 2 m/s
                // takes 0.25 s. Just the distance counts, so a mesh that is turned but not moved
                // gets a duration of zero.
                var duration = Maths.Divide(Vector3.Distance(mainWeaponMeshTransform.Position, weaponTransform.Position), speed);
                yield return glide(mainWeaponMeshTransform, Vector3.Zero, Quaternion.Identity, duration, onArc: true);
            }
            moving = false;
        }

        // Reached with work left just when editing ends for a weapon that lies in the hand. It has
        // skipped the movement above, and goes straight back to the draw hand with the arms let
        // go.
        if (!liesInHand || state) yield break;
        handWeaponToDrawHand();
        setArmsTargetValue(0, 0);
    }

    public void quickEnableOrDisableEditAttachment(bool state)
    {
        stopWeaponMovement();
        // Set before the snap and before prepareOffHand, since both choose their target by it.
        editingAttachments = state;
        if (liesInHand && state) takeWeaponFromHand(drawGrips, Transform);
        snapTo(editOrCarryPose);
        resetWeaponMeshTransform();
        if (liesInHand && !state) checkDeactivateIKIfNotAiming();

        if (!viewInfo.leftHandMesh) return;
        // A glide still under way would overwrite the place given next.
        StopRoutine(handAttachmentCoroutine);
        placeOffHand(viewInfo, prepareOffHand());
    }

    /// <summary>For an editor that is cancelled: everything stays where it is, only the off hand is back on its grip.</summary>
    public void stopEditAttachment()
    {
        if (!editingAttachments) return;
        stopWeaponMovement();
        StopRoutine(handAttachmentCoroutine);
        // The stopped routine no longer gets to the line that clears moving, so it is done here.
        moving = editingAttachments = false;
        setLastTimeMoved();
        var thirdPerson = thirdPersonWeaponInfo;
        // Editing in third person hung the hand on the edit position. It needs its own parent back
        // first, or the zero place below would be counted from there.
        if (thirdPerson.leftHandMesh && thirdPerson.leftHandParent)
            thirdPerson.leftHandMesh.Transform.SetParent(thirdPerson.leftHandParent);
        if (thirdPerson.leftHandMesh) placeOffHand(thirdPerson, Vector3.Zero);
        if (firstPersonWeaponInfo.leftHandMesh) placeOffHand(firstPersonWeaponInfo, Vector3.Zero);
    }

    // ---- the off hand

    public void moveHandForAttachment()
    {
        if (!viewInfo.leftHandMesh) return;
        StopRoutine(handAttachmentCoroutine);
        handAttachmentCoroutine = StartRoutine(moveHandForAttachmentCoroutine());
    }

    IEnumerator moveHandForAttachmentCoroutine()
    {
        // Read once, so that the glide and what follows it deal with the same hand even if the
        // view changes meanwhile.
        var view = viewInfo;
        var firstPerson = view == firstPersonWeaponInfo;
        var hand = view.leftHandMesh.Transform;
        var extraMesh = firstPerson ? view.extraLeftHandMesh : null;
        // The extra mesh travels with the hand both ways: it is hung on it before the glide out,
        // and given back after the glide home.
        if (editingAttachments && extraMesh) extraMesh.Transform.SetParent(hand);

        // Comes before the distance is measured, because in third person it changes the parent
        // that the local position counts from. With 0.3 m to go at a speed of 6, the glide takes
        // 0.05 s.
        var place = prepareOffHand();
        var duration = Maths.Divide(Vector3.Distance(hand.LocalPosition, place), view.editAttachmentHandSpeed);
        yield return glide(hand, place, firstPerson ? hand.LocalRotation : Quaternion.Identity, duration, onArc: true);
        if (!editingAttachments && extraMesh) extraMesh.Transform.SetParent(view.extraLeftHandMeshParent);
    }

    /// <summary>Hangs the off hand where it belongs now, and gives the local position that it has to reach.</summary>
    Vector3 prepareOffHand()
    {
        var view = viewInfo;
        // In first person the hand keeps its parent and just the target differs, so
        // leftHandEditPosition has to be placed in the same local space as the hand.
        if (view == firstPersonWeaponInfo) return editingAttachments ? view.leftHandEditPosition.LocalPosition : gripPlaceOfOffHand(view);

        // The elbows are let go while editing and taken back afterwards, on the weapon and on the
        // IK system alike.
        var elbowWeight = editingAttachments ? 0 : 1;
        setElbowsIKTargetValue(elbowWeight, elbowWeight);
        weaponsManager.IKManager.setElbowsIKTargetValue(elbowWeight, elbowWeight);
        view.leftHandMesh.Transform.SetParent(editingAttachments ? view.leftHandEditPosition : view.leftHandParent);
        return editingAttachments ? Vector3.Zero : gripPlaceOfOffHand(view);
    }

    /// <summary>
    /// Without a second grip in use, or with none assigned, the place is the origin of the hand's
    /// parent.
    /// </summary>
    static Vector3 gripPlaceOfOffHand(IKWeaponInfo view) =>
        view.usingSecondPositionForHand && view.secondPositionForHand ? view.secondPositionForHand.LocalPosition : Vector3.Zero;

    void placeOffHand(IKWeaponInfo view, Vector3 place)
    {
        view.leftHandMesh.Transform.LocalPosition = place;
        if (view == thirdPersonWeaponInfo) view.leftHandMesh.Transform.LocalRotation = Quaternion.Identity;
    }

    public void checkHandsPosition()
    {
        // A weapon that lacks the hand mesh in either view is passed over; otherwise the hand of
        // the view in use is placed.
        if (thirdPersonWeaponInfo.leftHandMesh && firstPersonWeaponInfo.leftHandMesh) placeOffHand(viewInfo, gripPlaceOfOffHand(viewInfo));
    }

    /// <summary>An attachment, such as a foregrip, gives the off hand another place.</summary>
    public void setUsingSecondPositionHandState(bool state) =>
        thirdPersonWeaponInfo.usingSecondPositionForHand = firstPersonWeaponInfo.usingSecondPositionForHand = state;

    public void setNewSecondPositionHandTransformFirstPerson(Transform newTransform) => setSecondGrip(firstPersonWeaponInfo, newTransform);
    public void setNewSecondPositionHandTransformThirdPerson(Transform newTransform) => setSecondGrip(thirdPersonWeaponInfo, newTransform);

    void setSecondGrip(IKWeaponInfo view, Transform grip)
    {
        view.secondPositionForHand = grip;
        // During editing the hand is off its grip, so the new one is just stored and counts when
        // editing ends.
        if (!editingAttachments) checkHandsPosition();
    }

    // ---- the link to the attachments

    public weaponAttachmentSystem getWeaponAttachmentSystem() => mainWeaponAttachmentSystem;
    public void removeAttachmentSystem() => setWeaponAttachmentSystem(null);

    /// <summary>
    /// Null takes the link away and clears weaponUsesAttachment with it.
    /// </summary>
    public void setWeaponAttachmentSystem(weaponAttachmentSystem attachmentSystem)
    {
        mainWeaponAttachmentSystem = attachmentSystem;
        weaponUsesAttachment = attachmentSystem;
        if (weaponUsesAttachment) attachmentSystem.assignWeaponToAttachment(this);
    }

    public void checkIfWeaponAttachmentAssigned()
    {
        if (mainWeaponAttachmentSystem) return;
        setWeaponAttachmentSystem(weaponGameObject.GetComponentInChildren<weaponAttachmentSystem>());
        Log.Write((weaponUsesAttachment ? "Weapon Attachment found on the weapon " : "No Weapon Attachment found on the weapon ")
            + getWeaponSystemName());
    }

    /// <summary>
    /// False without an attachment system or when the attachment is already active; otherwise the
    /// system's own answer.
    /// </summary>
    public bool pickupAttachment(string attachmentName) => mainWeaponAttachmentSystem
        && !isAttachmentAlreadyActiveOnWeapon(attachmentName) && mainWeaponAttachmentSystem.pickupAttachment(attachmentName);

    public bool isAttachmentAlreadyActiveOnWeapon(string attachmentName) =>
        mainWeaponAttachmentSystem && mainWeaponAttachmentSystem.isAttachmentAlreadyActiveOnWeapon(attachmentName);

    public bool checkAttachmentsHUD()
    {
        if (mainWeaponAttachmentSystem) mainWeaponAttachmentSystem.checkAttachmentsHUD();
        // Tells whether there is an attachment system, not what its check found.
        return mainWeaponAttachmentSystem;
    }

    public void enableAllAttachments()
    {
        if (mainWeaponAttachmentSystem) mainWeaponAttachmentSystem.enableAllAttachments();
    }

    public void checkSniperSightUsedOnWeapon(bool state) => weaponsManager.checkSniperSightUsedOnWeapon(state);
    public void setCameraPositionMouseWheelEnabledState(bool state) => weaponsManager.setCameraPositionMouseWheelEnabledState(state);
}
