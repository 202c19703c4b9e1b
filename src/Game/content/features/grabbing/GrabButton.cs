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

    /// <summary>It also takes one aboard: a swimmer who pressed it too soon would lift the boat, and push it along before him.</summary>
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

        // what is out of reach floats, rather than jumping into the hands
        var carries = Hands.grabObjectsPhysicallyEnabled;
        Hands.grabObjectsPhysicallyEnabled &= Hands.physicalObjectToGrabFound();
        Hands.inputGrabObject();
        Hands.grabObjectsPhysicallyEnabled = carries;
    }

    public void Hold()
    {
        if (pressedWithFullHands) Hands.inputHoldToLaunchObject();
    }

    /// <summary>Only what floats: the same button strikes with what is in the hands.</summary>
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
