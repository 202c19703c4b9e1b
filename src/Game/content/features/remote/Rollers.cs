/*
 * Builds the physical side of what rolls: the unseen frame for crates, the Lab's steel ball and
 * its striped mesh. Make is the common core: it adds a body and an overrideController, gets input
 * and view from Steerable.Make, and binds the keys. Frame passes the result through Spinning,
 * while Ball hangs it on a child of a ball that already has a body and a shape.
 */
using Game.City;

namespace Game.Content;

/// <summary>What rolls under remote control: any crate in a frame that nobody sees, and the Lab's own ball.</summary>
public static class Rollers
{
    public const string Hint = "[Movement/Jump] jump    [Dash] dash    [Run] faster    [Crouch] brake    [Use Ability] let go";

    /// <summary>
    /// Shared by the collider, the height of the ball above its foot, the bands and the ground ray,
    /// so these stay in step when it changes.
    /// </summary>
    const float Radius = 0.5f;

    public static readonly Color Glow = Color.Hex(0x5CE1E8);

    static readonly PhysicsMaterial rubber = new() { DynamicFriction = 1, StaticFriction = 1, Bounciness = 0.25f };

    /// <summary>A box does not roll by being pushed, so this one spins it.</summary>
    public static SceneObject Frame => field ? field : field = Spinning(Make(SceneObject.Template("Rolling Frame"), kilograms: 10));

    /// <summary>A loose ball that brings its own, heavier controller.</summary>
    public static SceneObject Ball(Site site, Vector3 foot)
    {
        // The foot is a point on the floor, so the centre goes one radius higher: a foot at height
        // 0 puts it at 0.5.
        var ball = Figures.Show("Steel Ball", site.Root, Striped(Paint.Steel, Paint.Signal), Paint.Material(Color.White),
            foot + Vector3.Up * Radius);
        ball.Layer = GameLayers.LooseThings;
        AddShape(ball);
        var body = ball.AddComponent<Body>();
        body.Mass = 40;
        body.AngularDrag = 1.5f;
        ball.AddComponent<objectToOverrideSystem>();
        // The controller is a child with a body of its own. Make leaves that body kinematic, so it
        // does not fall away from the ball while nobody steers.
        Make(new("Ball Controller", ball.Transform), kilograms: 40);
        return ball;
    }

    public static overrideController Make(SceneObject thing, float kilograms)
    {
        var roller = thing.AddComponent<overrideController>();
        var body = roller.mainRigidbody = thing.AddComponent<Body>();
        body.Mass = kilograms;
        body.Drag = 0.6f;
        body.AngularDrag = 0.5f;
        body.MaxAngularVelocity = 50;
        body.IsKinematic = true;
        body.CollisionDetection = CollisionDetection.Continuous;

        // The seat comes before the lines below, which take their camera, ray origin and input
        // from it.
        var seat = Steerable.Make(thing, Hint, height: 1, distance: 4.2f);
        roller.overrideCameraTransform = roller.overrideCameraParentTransform = roller.raycastPosition = seat.Orbit.Transform;
        roller.overrideInput = seat.Input;
        roller.controllerMeshParent = thing.Transform;
        roller.layerMask = Masks.Ground;
        // Reaches a quarter past the radius, 0.75 in all, so that the ground is still found on
        // small bumps.
        roller.raycastDistance = Radius + 0.25f;

        roller.moveSpeedMultiplier = 0.22f;
        // Grows with the weight, 50 for the frame and 200 for the ball, whereas jump and impulse
        // are the same for both.
        roller.airControlAmount = kilograms * 5;
        roller.runSpeed = 1.8f;
        roller.jumpPower = 380;
        roller.impulseForce = 450;
        roller.impulseCoolDown = 1;
        roller.canRun = roller.canJump = roller.canImpulse = roller.damageObjectsEnabled = true;
        roller.collisionForceLimit = 5;
        roller.damageObjectsMultiplier = 3;
        roller.canActivateReactionSystemTemporally = true;

        seat.Input.startOverrideFunction.Bind(roller, static roller => roller.changeControllerState(true));
        seat.Input.stopOverrideFunction.Bind(roller, static roller => roller.changeControllerState(false));
        seat.Controls.Press("Movement/Jump", roller, static roller => roller.inputJump());
        seat.Controls.Press("Movement/Dash", roller, static roller => roller.inputImpulse());
        // The callback gets the state of the key, so running and braking end when it is let go.
        // Jump and dash act once for each press.
        seat.Controls.Hold("Movement/Run", roller, static (roller, held) => roller.inputRunState(held));
        seat.Controls.Hold("Movement/Crouch", roller, static (roller, held) => roller.inputSetBrakeState(held));
        return roller;
    }

    /// <summary>
    /// Goes on top of Make and serves Frame alone; the controller of Ball does without these
    /// settings.
    /// </summary>
    static SceneObject Spinning(overrideController roller)
    {
        roller.useAngularVelocity = roller.applyForceOnAngularVelocity = true;
        roller.angularVelocityRotationSpeed = 12;
        roller.forceMultiplierOnAngularVelocity = 1;
        return roller.SceneObject;
    }

    static SphereCollider AddShape(SceneObject thing)
    {
        var shape = thing.AddComponent<SphereCollider>();
        shape.Radius = Radius;
        shape.Material = rubber;
        return shape;
    }

    /// <summary>Its bands show that it rolls.</summary>
    public static Mesh Striped(Color ball, Color bands)
    {
        var mesh = new MeshBuilder().In(ball).Ball(default, new(Radius), 24).In(bands);
        // Each band is a flat disc through the middle, from 0.04 below it to 0.04 above, turned to
        // lie along Z or X. It is 0.005 wider than the ball, so only its rim shows, and the two
        // rims cross.
        foreach (var turn in new Vector3[] { new(90, 0, 0), new(0, 0, 90) })
            mesh.At(default, Quaternion.Euler(turn)).Pillar(new(0, -0.04f, 0), Radius + 0.005f, 0.08f, sides: 24);
        return mesh.Build("Striped Ball");
    }
}
