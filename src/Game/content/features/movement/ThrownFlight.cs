namespace Game.Content;

/// <summary>
/// Keeps the hero on the arc that a jump pad threw it on, or that it had from a fast craft. Its own jumps are heavier than the world and
/// can be steered: a pad would miss, and steering would brake it in the air.
/// </summary>
public sealed class ThrownFlight : Component
{
    /// <summary>What a jump pad calls on whom it throws.</summary>
    public const string EventName = "Thrown On An Arc";

    const float LiftOffSeconds = 0.1f;

    public playerController Hero;

    bool flying, landsSoftly;
    float since;

    public static void AddTo(playerComponentsManager hub)
    {
        var flight = hub.SceneObject.AddComponent<ThrownFlight>();
        flight.Hero = hub.mainPlayerController;
        var entry = new remoteEventSystem.eventInfo { Name = EventName };
        entry.eventToActive.Bind(flight, static flight => flight.Begin(landsSoftly: true));
        hub.mainRemoteEventSystem = hub.SceneObject.GetOrAddComponent<remoteEventSystem>();
        hub.mainRemoteEventSystem.eventInfoList.Add(entry);
    }

    public void Begin(bool landsSoftly)
    {
        this.landsSoftly = landsSoftly;
        since = Time.Now;
        Hero.removeJumpInputState(); // the throw is no jump
        Hero.setJumpsAmountValue(0);
        Hero.setPlayerOnGroundState(false);
        Hero.setcheckOnGroundStatePausedState(true); // or the ground would hold on to the feet
        Set(true);
    }

    protected override void OnPhysicsStep()
    {
        if (!flying) return;
        if (Time.Now > since + LiftOffSeconds) Hero.setcheckOnGroundStatePausedState(false);
        if (!Hero.playerOnGround && !IsCaught && !Hero.isDead && !Hero.driving && Hero.jumpsAmount == 0) return;
        Hero.setcheckOnGroundStatePausedState(false);
        Set(false);
    }

    /// <summary>
    /// Something else carries him now, such as a web, a ladder, a glider or another gravity. The world's gravity, by which he was thrown,
    /// would pull at him as well.
    /// </summary>
    bool IsCaught => Hero.externalControllBehaviorActive || Hero.ignoreExternalActionsActiveState || Hero.gravityPowerActive ||
        Hero.isPlayerOnFFOrZeroGravityModeOn() || !Maths.Same(Hero.getCurrentNormal(), Vector3.UnitY);

    void Set(bool state)
    {
        flying = state;
        Hero.weightHold.Hold(this, true, state);
        Hero.flightHold.Hold(this, true, state);
        Hero.softLanding.Hold(this, true, state && landsSoftly);
        Hero.mainRigidbody.UseGravity = state;
    }
}
