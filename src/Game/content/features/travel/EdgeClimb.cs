namespace Game.Content;

/// <summary>A way over an edge, along a clip. Nothing else moves the hero meanwhile.</summary>
public abstract class EdgeClimb : Component
{
    public playerController Hero;

    Routine climbing;

    protected bool IsClimbing { get; private set; }

    protected void Climb(IEnumerator way) => climbing = KeepOn(way, Hold);
    public void letGo() => StopRoutine(climbing);

    void Hold(bool state)
    {
        IsClimbing = state;
        Claim(state);
        Hero.setPlayerVelocityToZero();
        Hero.mainRigidbody.IsKinematic = state;
        Hero.enableOrDisablePlayerControllerScript(!state);
        Hero.setOnGroundAnimatorIDValue(true);
        Hero.setLastTimeFalling();
        if (!state) Hero.fitIntoPlace();
    }

    /// <summary>Settles it with whatever else might want the hero.</summary>
    protected abstract void Claim(bool state);
}
