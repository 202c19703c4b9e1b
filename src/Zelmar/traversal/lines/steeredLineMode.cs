namespace Zelmar;

/// <summary>Rope and beam: the stick moves the character along the line, and a line that moves carries it along.</summary>
public abstract class steeredLineMode : lineMode
{
    public bool systemEnabled = true;
    /// <summary>Metres per second of the way onto the line.</summary>
    public float adjustPlayerToMovementSpeed = 5;
    public bool movementPausedDebug;

    // ---- state

    public bool movementSystemActive => behaviorCurrentlyActive;
    public bool adjustingPlayerToMovement => placing;
    public float verticalInput;
    /// <summary>The sign that makes "forward" on the stick mean forward on the line.</summary>
    public int movementDirectionMultiplier = 1;
    public float targetRotation;
    public bool setPlayerAsChildActive;
    public Transform playerParentTransform;

    Transform previousParent;
    bool parented;

    public virtual void setMovementSystemActivestate(bool state)
    {
        if (systemEnabled) switchMode(state);
    }

    public override void setExternalForceActiveState(bool state) => setMovementSystemActivestate(state);
    public override void setExternalForceEnabledState(bool state) => setMovementEnabledState(state);

    public void setMovementEnabledState(bool state)
    {
        if (!state) setMovementSystemActivestate(false);
        systemEnabled = state;
    }

    public void setSetPlayerAsChildStateState(bool state, Transform newParent)
    {
        setPlayerAsChildActive = state;
        playerParentTransform = newParent;
    }

    /// <summary>
    /// Makes the character a child of the line, if the zone says so. At the end it is given back, whatever the zone says by then.
    /// </summary>
    protected override void getOnOrOff(bool state)
    {
        targetRotation = 0;
        if (state && setPlayerAsChildActive && playerParentTransform)
        {
            parented = true;
            previousParent = mainPlayerController.currentTemporalPlayerParent;
            mainPlayerController.setPlayerAndCameraParent(playerParentTransform);
        }
        else if (!state && parented)
        {
            mainPlayerController.setPlayerAndCameraParent(previousParent ? previousParent : null);
            parented = false;
            previousParent = null;
        }
    }

    /// <summary>False when there is nothing to do in this step.</summary>
    protected bool readInput()
    {
        if (!beginStep(movementPausedDebug)) return false;
        verticalInput = mainPlayerController.rawAxisValues.Y * movementDirectionMultiplier;
        followAim(!isFirstPersonActive && mainPlayerController.isPlayerAiming());
        return true;
    }

    protected void moveTowards(Vector3 target, float speed) =>
        playerTransform.Position = Maths.MoveTowards(playerTransform.Position, target, speed * currentAimSpeedMultipler * Time.Delta);
}
