namespace Game.Content;

/// <summary>A way over an edge, along a clip. Nothing else moves the hero meanwhile; whatever takes him over ends it.</summary>
public abstract class EdgeClimb : Component, ICharacterHold
{
    public playerController Hero;

    Routine climbing;

    protected bool IsClimbing { get; private set; }

    protected void Climb(IEnumerator way)
    {
        Hold(true);
        climbing = StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return way;
            Hold(false);
        }
    }

    public void letGo()
    {
        StopRoutine(climbing);
        Hold(false);
    }

    protected override void OnDisable()
    {
        if (IsClimbing && Hero) letGo();
    }

    void Hold(bool state)
    {
        IsClimbing = state;
        Hero.setHold(this, state);
        Hero.setPlayerVelocityToZero();
        Hero.mainRigidbody.IsKinematic = state;
        Hero.enableOrDisablePlayerControllerScript(!state);
        Hero.setOnGroundAnimatorIDValue(true);
        Hero.setLastTimeFalling();
        OnHold(state);
    }

    protected virtual void OnHold(bool state) { }
}
