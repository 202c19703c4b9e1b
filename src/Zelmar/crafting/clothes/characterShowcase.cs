namespace Zelmar;

/// <summary>
/// Shows a character to his own player, for menus in which he is dressed: the lens goes before him, he is seen also from first person,
/// and turns with the hand. Whatever ends the show, he stands and looks as before.
/// </summary>
public sealed class characterShowcase
{
    const float glideSeconds = 0.4f;
    /// <summary>Degrees to radians, as the speed of turning is measured.</summary>
    const float turnShare = 0.017453292f;

    readonly Component menu;
    readonly playerComponentsManager hub;
    readonly Transform model;

    lensLoan loan;
    SceneObject place;
    Quaternion facing;
    bool animatorBefore, unscaled;
    Action<bool> hideMeshes;
    mouseCursorController hand;

    playerController body => hub.mainPlayerController;

    /// <param name="model">What turns.</param>
    public characterShowcase(Component menu, playerComponentsManager hub, Transform model)
    {
        this.menu = menu;
        this.hub = hub;
        this.model = model;
        facing = model.LocalRotation;
        hand = SceneObject.FindComponent<mouseCursorController>();
        characterHold.of(hub.SceneObject).take(menu, characterHold.hold.headTrack | characterHold.hold.prompt);
    }

    /// <param name="idleID">-1 leaves the one he has.</param>
    public void pose(int idleID, bool inUnscaledTime)
    {
        unscaled = inUnscaledTime;
        if (unscaled) body.setAnimatorUnscaledTimeState(true);
        if (idleID < 0) return;
        holdIdle(idleID, true);
    }

    void holdIdle(int idleID, bool state)
    {
        body.idleHold.Hold(this, idleID, state);
        body.updateIdleIDOnAnimator();
    }

    /// <summary>Who looks out of his own eyes is hidden, and his body at rest.</summary>
    /// <param name="hideMeshes">Takes whether the body is hidden.</param>
    public void showInFirstPerson(Action<bool> hideMeshes)
    {
        if (!body.firstPersonActive) return;
        this.hideMeshes = hideMeshes;
        animatorBefore = body.animator.Enabled;
        hideMeshes(false);
        body.pausePlayerRotateToCameraDirectionOnFirstPersonActive = true;
        body.setAnimatorState(true);
    }

    /// <summary>From a place beside him, as he stood at first. Where the lens is carried off, by death for one, the menu closes.</summary>
    public void lookFrom(Vector3 offset, Vector3 angles, Action recalled)
    {
        var front = model.Parent ? model.Parent.Rotation * facing : facing;
        if (!place) place = new("Character View");
        place.Transform.SetPositionAndRotation(model.Position + Vector3.Transform(offset, front), front * Quaternion.Euler(angles));
        var view = hub.mainPlayerCamera;
        if (loan is not { isRunning: true }) loan = view.lendLens(place.Transform, recalled);
        view.settleLens(glideSeconds);
    }

    /// <returns>How far the hand has moved.</returns>
    public Vector2 turnByHand(float speed)
    {
        if (!hand) return Vector2.Zero;
        var axis = hand.getMouseAxis();
        turn(-speed * turnShare * axis.X);
        return axis;
    }

    public void turn(float degrees) => model.LocalRotation *= Quaternion.Euler(0, degrees, 0);

    public void end()
    {
        if (loan is { isRunning: true })
        {
            loan.giveBack();
            hub.mainPlayerCamera.settleLens(glideSeconds);
        }
        if (place) SceneObject.Destroy(place);
        if (!hub || !model) return;

        characterHold.of(hub.SceneObject).giveBack(menu);
        model.LocalRotation = facing;
        if (unscaled) body.setAnimatorUnscaledTimeState(false);
        holdIdle(0, false);
        if (hideMeshes == null) return;
        hideMeshes(true);
        body.pausePlayerRotateToCameraDirectionOnFirstPersonActive = false;
        body.setAnimatorState(animatorBefore);
    }
}
