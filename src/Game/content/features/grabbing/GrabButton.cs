namespace Game.Content;

/// <summary>One button takes, puts down and throws. However long the press that took a thing lasts, it does not let go of it.</summary>
public sealed class GrabButton : Component
{
    public grabObjects Hands;
    public playerController Hero;
    public Swinger Webs;

    bool pressedWithFullHands;

    /// <summary>For the water, a wing, a web, a rope or a wall.</summary>
    bool NeedsHisHands => Hero.isHeld() || Hero.swimModeActive || Webs.Hook.grapplingHookActive || Webs.Zip.grapplingHookActive ||
        Hero.externalControllBehaviorActive &&
        Hero.currentExternalControllerBehavior is paragliderSystem or climbRopeSystem or wallSlideJumpSystem;

    protected override void OnPhysicsStep()
    {
        if (Hands && Hands.isCarryingRegularPhysicalObject() && NeedsHisHands) Hands.dropObject();
    }

    /// <summary>
    /// The same button also gets into a boat. A swimmer who presses it too early must not grab the boat, or he would push it along before
    /// him.
    /// </summary>
    public void PressForUse()
    {
        Hands.canGrabVehicles = !Hero.swimModeActive;
        Press();
        Hands.canGrabVehicles = true;
    }

    public void Press()
    {
        pressedWithFullHands = Hands.isGrabbedObject();
        if (pressedWithFullHands) return;

        // only a thing within reach of the hands is carried in them; anything farther off floats
        var carries = Hands.grabObjectsPhysicallyEnabled;
        Hands.grabObjectsPhysicallyEnabled &= Hands.physicalObjectToGrabFound();
        Hands.inputGrabObject();
        Hands.grabObjectsPhysicallyEnabled = carries;
    }

    public void Hold()
    {
        if (pressedWithFullHands) Hands.inputHoldToLaunchObject();
    }

    /// <summary>Gives a floating thing a gravity of its own. With a thing in the hands the same button strikes.</summary>
    public void GiveOwnGravity()
    {
        if (Hands.isGrabbedObject() && !Hands.carryingPhysicalObject) Hands.checkGrabbedObjectAction();
    }

    public void Release()
    {
        if (pressedWithFullHands) Hands.inputReleaseToLaunchObject();
        pressedWithFullHands = false;
    }
}
