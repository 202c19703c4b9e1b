/*
 * Starts, advances and ends a movement of the door. openDoors and closeDoors set enter or exit and
 * give the leaves their targets or play the clip. OnFrame then calls hasArrived, which moves the
 * leaves, until finishMovement can record the new doorState and clear the flags. Until then
 * doorState holds the old pose, even if the door is turned round halfway. OnFrame also closes a
 * door that has stood open long enough.
 */
namespace Zelmar;

// How the leaves get from one pose to the other.
public partial class doorSystem
{
    /// <summary>A turning leaf covers ten times as many degrees as a sliding one metres.</summary>
    const float degreesForMetre = 10;

    public void openDoors()
    {
        // locked refuses new orders but does not stop a movement under way. So lockNow has to
        // close before it locks, and unlockNow has to unlock before it opens.
        if (disableDoorOpenCloseAction || locked) return;
        enter = moving = true;
        exit = closesOnArrival = false;
        setDeviceStringActionState(true);
        if (movementType == doorMovementType.animation) playDoorAnimation(playForward: true);
        else foreach (var leaf in doorsInfo) aimAtOpened(leaf);

        playSound(openSoundAudioElement);
        if (useEventOnOpenAndClose) openEvent.Invoke();
    }

    /// <summary>
    /// A leaf without its mark keeps the target it has, which measure and closeDoors set to the
    /// closed pose.
    /// </summary>
    void aimAtOpened(singleDoorInfo leaf)
    {
        if (movementType == doorMovementType.rotate && leaf.rotatedPositionFound)
        {
            var mark = leaf.rotatedPosition.Transform;
            // Chosen anew at each opening. A mark turned to (0, 90, 0) gives (0, -90, 0) for a
            // visitor on the forward side.
            leaf.currentTargetRotation = isVisitorInFront() ? Quaternion.Euler(-mark.LocalEulerAngles) : mark.LocalRotation;
        }
        if (movementType == doorMovementType.translate && leaf.openedPositionFound)
            leaf.currentTargetPosition = leaf.openedPosition.Transform.LocalPosition;
    }

    bool isVisitorInFront() => rotateInBothDirections && currentPlayerTransform &&
        Vector3.Dot(Transform.Forward, currentPlayerTransform.Position - Transform.Position) > 0;

    public void closeDoors()
    {
        if (disableDoorOpenCloseAction || locked) return;
        enter = false;
        exit = moving = true;
        setDeviceStringActionState(false);
        if (movementType == doorMovementType.animation) playDoorAnimation(playForward: false);
        foreach (var leaf in doorsInfo)
            (leaf.currentTargetPosition, leaf.currentTargetRotation) = (leaf.originalPosition, leaf.originalRotation);

        playSound(closeSoundAudioElement);
        if (useEventOnOpenAndClose) closeEvent.Invoke();
    }

    public void playDoorAnimation(bool playForward)
    {
        if (!mainAnimation || mainAnimation[animationName] is not { } clip) return;
        if (animationSpeed == 0) animationSpeed = 1;
        clip.Speed = playForward ? animationSpeed : -animationSpeed;
        // A clip that is still playing is only reversed by its new speed. One that has ended is
        // started again and put at its end, since backwards from the start there would be nothing
        // to play.
        if (playForward || mainAnimation.IsPlaying(animationName))
        {
            mainAnimation.CrossFade(animationName);
            return;
        }
        mainAnimation.Play(animationName);
        clip.Time = clip.Length;
    }

    protected override void OnFrame()
    {
        if ((enter || exit) && hasArrived()) finishMovement();
        // While opening and closing is disabled the order is refused, but the condition stays
        // true, so it is repeated each frame and works once allowed.
        if (closeAfterTime && doorState == doorCurrentState.opened && !enter && !exit && Time.Now > lastTimeOpened + timeToClose)
            changeDoorsStateByButton();
    }

    /// <summary>
    /// More than a question: each call moves the sliding or swinging leaves one step, so a second
    /// call in a frame would double their speed.
    /// </summary>
    bool hasArrived()
    {
        if (movementType == doorMovementType.animation) return !mainAnimation || !mainAnimation.IsPlaying(animationName);
        doorsInPosition = 0;
        // A leaf without a mesh counts as arrived, or the count could not reach doorsNumber, which
        // covers the whole list.
        foreach (var leaf in doorsInfo)
            if (!leaf.doorMesh || (movementType == doorMovementType.translate ? slide(leaf) : swing(leaf))) doorsInPosition++;
        return doorsInPosition == doorsNumber;
    }

    bool slide(singleDoorInfo leaf)
    {
        var (place, target) = (leaf.doorMesh.Transform, leaf.currentTargetPosition);
        // Tested before the step, so the frame that brings the leaf to its target still answers
        // false; the next one sets the exact position and answers true.
        var isThere = Maths.Same(place.LocalPosition, target);
        place.LocalPosition = isThere ? target : Maths.MoveTowards(place.LocalPosition, target, openSpeed * Time.Delta);
        return isThere;
    }

    bool swing(singleDoorInfo leaf)
    {
        var (place, target) = (leaf.doorMesh.Transform, leaf.currentTargetRotation);
        var isThere = Maths.Same(place.LocalRotation, target);
        // An openSpeed of 9 turns the leaf 90 degrees a second.
        if (!isThere) place.LocalRotation = Maths.RotateTowards(place.LocalRotation, target, openSpeed * degreesForMetre * Time.Delta);
        else if (exit) place.LocalRotation = leaf.originalRotation;
        return isThere;
    }

    void finishMovement()
    {
        doorState = enter ? doorCurrentState.opened : doorCurrentState.closed;
        if (enter) lastTimeOpened = Time.Now;
        // Cleared after enter has been read and before closeDoors, which sets exit and moving
        // again for the way back.
        enter = exit = moving = false;
        doorsInPosition = 0;
        if (closesOnArrival && doorState == doorCurrentState.opened) closeDoors();
    }
}
