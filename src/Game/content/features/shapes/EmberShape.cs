/*
 * Lets the hero fly and throw fire while he wears this shape. AddTo builds it once and registers
 * its player mode; Shapeshifter then calls Take with true on the way in and false on the way out.
 * ThrowFire is called for as long as the attack button is held, and itself decides whether a ball
 * leaves the hand.
 */
namespace Game.Content;

/// <summary>In the air at once and faster than the hero, with fire in place of fists.</summary>
public sealed class EmberShape : HeroShape
{
    public const string ModeName = "Fire";
    const float Haste = 1.5f, SecondsPerThrow = 0.6f, Reach = 60, WidestAngle = 14;

    public Transform Hand;

    float nextThrow, ownForce;

    flySystem Flight => Hub.mainFlySystem;

    public override void Take(bool state)
    {
        base.Take(state);
        GetComponent<ShoulderView>().AimsAnyway = state;
        // Must be read before the next line raises it. Leaving the shape puts this value back, so
        // a true has to come before each false, and two in a row would multiply the haste.
        if (state) ownForce = Flight.flyForce;
        Flight.flyForce = state ? ownForce * Haste : ownForce;
        Body.fallDamageEnabled = Hub.mainParagliderSystem.paragliderModeEnabled = !state;
        Flight.enableOrDisableFlyingMode(state && !Body.swimModeActive);
    }

    public void ThrowFire()
    {
        // The button is bound in all shapes, so the mode check keeps the others from throwing. The
        // time is set only after both checks, so a refused throw costs no wait.
        if (Hub.mainPlayerStatesManager.currentPlayersModeName != ModeName || Time.Now < nextThrow) return;
        if (!Body.canMove || Body.playerIsBusy() || Body.swimModeActive || Body.ragdollCurrentlyActive || Body.isDead) return;
        nextThrow = Time.Now + SecondsPerThrow;

        var eye = Body.mainCameraTransform;
        var prey = NetThrower.PreyInView(Body, Hand.Position, Reach, WidestAngle);
        // Without prey the ball goes where the camera looks, not where the hand points: to the
        // scenery within 60, or else to a point 60 ahead.
        var goal = prey ? prey.Position
            : Physics.Raycast(eye.Position, eye.Forward, out var hit, Reach, Masks.Scenery, hitTriggers: false) ? hit.Point
            : eye.Position + eye.Forward * Reach;
        Fireball.Throw(Hub.mainOtherPowers, Hand.Position, goal, prey);

        var ahead = Maths.ProjectOnPlane(eye.Forward, Transform.Up);
        if (!Body.isMoving) Transform.Rotation = Maths.LookRotation(ahead, Transform.Up, Transform.Rotation);
        WebMoves.PlayCast(Body);
    }

    /// <summary>
    /// Goes through player.Hub, because the shape's own Hub is set only after this returns.
    /// </summary>
    internal static EmberShape AddTo(Character player)
    {
        var ember = player.Add<EmberShape>();
        var flight = player.Ability("Blaze", Glyphs.Wings, "Fly on wings of fire. Use it again to stop.")
            .OnPress(player.Hub.mainFlySystem, static flight => flight.enableOrDisableFlyingMode(!flight.flyModeActive));
        ember.Abilities = [flight];
        ember.Sound = ShapeSounds.Flare;
        ember.Mode = ModeName;
        ember.Hand = player.Bone(HumanBone.RightHand);
        player.Hub.mainPlayerStatesManager.playersMode.Add(new() { nameMode = ModeName });
        // from above and aside, or the wings would hide what he aims at
        ember.AddView(player, "Ember", pivot: new(0.7f, 2.4f, 0), back: 4.6f);
        ember.Eyes = new(0, 0.05f, 0.18f);
        ember.Hint = "[Close Combat/Attack] throws fire, [Use Ability] lands";
        return ember;
    }
}
