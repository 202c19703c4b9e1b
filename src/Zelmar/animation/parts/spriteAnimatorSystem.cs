/*
 * Swaps a character's mesh for a sprite and drives the sprite's animator from the player
 * controller. setSpriteAnimatorActiveState makes the swap in both directions and is the gate for
 * the rest: OnFrame does nothing until it has switched the sprite on. Each frame then runs in a
 * fixed order: read the controller into the state fields, turn the sprite to the camera, class the
 * viewing angle if asked, mirror the picture, and write it all to the animator. The parameter ids
 * come from OnStart, so the names must be set before it.
 */
namespace Zelmar;

/// <summary>Shows a character as a flat picture that faces the camera, with an animator of its own.</summary>
public class spriteAnimatorSystem : Component
{
    /// <summary>A short stop is no reason to change the picture.</summary>
    const float movingAfterInput = 0.4f;
    /// <summary>
    /// Seconds during which a jump is kept up even on the ground, because the character may still
    /// be standing there in the frames after the press.
    /// </summary>
    const float shortestJump = 0.5f;

    public bool spriteAnimatorEnabled = true;
    /// <summary>Tells the animator from which side the camera sees the character.</summary>
    public bool adjustSpriteToRotationToCameraDirection;
    public float jumpAnimationDuration = 1;

    public string groundState = "Grounded";
    public string movingState = "Moving";
    public string airSpeedState = "Air Speed Y";
    public string jumpState = "Jump";
    public string runState = "Run";
    public string cameraAngleState = "Camera Angle";

    /// <summary>What the sprite's states are called, for whoever makes its animator. Only the parameters above are written.</summary>
    public string idleAnimatorName = "Idle";
    public string walkAnimatorName = "Walk";
    public string jumpAnimatorName = "Jump";
    public string onAirUpAnimatorName = "On Air Up";
    public string onAirDownAnimatorName = "On Air Down";
    public string landAnimatorName = "Land";

    public EventList eventOnSpriteEnabled = new();
    public EventList eventOnSpriteDisabled = new();

    public playerController mainPlayerController;
    public playerWeaponsManager mainPlayerWeaponsManager;
    public Transform mainCameraTransform;
    public Animator mainAnimator;
    public Animator mainSpriteAnimator;
    public SceneObject playerSpriteGameObject;
    public Transform playerSpriteTransform;
    public Transform movementLastDirection;

    // ---- state

    public bool spriteAnimatorActive;
    public bool playerOnGround;
    public bool playerIsMoving;
    public bool playerHasJumped;
    public bool jumpActive;
    public bool runActive;
    public float airSpeed;
    public Vector2 axisValues;
    public float currentCameraAngle;
    /// <summary>Seen from behind (0), half from behind, from the side, or from the front (3).</summary>
    public float currentCameraAngleValue;

    Vector3 originalSpriteScale;
    float lastTimeOnAir;
    /// <summary>
    /// Minus infinity, so that a character without any input yet does not count as moving in the
    /// first 0.4 seconds.
    /// </summary>
    float lastTimeMoving = float.NegativeInfinity;
    int groundID, movingID, airSpeedID, jumpID, runID, cameraAngleID;

    protected override void OnStart()
    {
        // The mirroring in OnFrame starts from this scale each time, so signs and sizes do not
        // build up over the frames.
        if (playerSpriteTransform) originalSpriteScale = playerSpriteTransform.LocalScale;
        groundID = Animator.Id(groundState);
        movingID = Animator.Id(movingState);
        airSpeedID = Animator.Id(airSpeedState);
        jumpID = Animator.Id(jumpState);
        runID = Animator.Id(runState);
        cameraAngleID = Animator.Id(cameraAngleState);
    }

    protected override void OnFrame()
    {
        if (!spriteAnimatorActive) return;
        readController();

        var away = playerSpriteTransform.Position - mainCameraTransform.Position;
        // For a sprite whose Up is (0, 1, 0) this gives the angles (0, yaw, 0).
        playerSpriteTransform.EulerAngles = yawOf(away) * playerSpriteTransform.Up;
        if (adjustSpriteToRotationToCameraDirection) measureCameraAngle();
        // Without sideways input the sprite keeps the side it faced last; a sign of 0 could
        // flatten or flip it.
        if (axisValues.X != 0)
            playerSpriteTransform.LocalScale = originalSpriteScale with { X = originalSpriteScale.X * Maths.Sign(axisValues.X) };
        updateAnimator();
    }

    /// <summary>
    /// Degrees around the vertical, with 0 along Z: a direction of (1, 0, 0) gives 90. Height plays
    /// no part.
    /// </summary>
    static float yawOf(Vector3 direction) => MathF.Atan2(direction.X, direction.Z) * Maths.Rad2Deg;

    void readController()
    {
        var body = mainPlayerController;
        playerOnGround = body.playerOnGround;
        if (body.isPlayerUsingInput()) lastTimeMoving = Time.Now;
        playerIsMoving = Time.Now < lastTimeMoving + movingAfterInput;
        runActive = body.running;
        airSpeed = body.getVerticalSpeed();
        axisValues = body.axisValues;

        playerHasJumped = body.jumpInput;
        // The start time is taken only when a jump begins, so holding the input does not prolong
        // it.
        if (playerHasJumped && !jumpActive)
        {
            jumpActive = true;
            lastTimeOnAir = Time.Now;
        }
        var jumping = Time.Now - lastTimeOnAir;
        // And binds before or here. A jump ends after 0.5 seconds if he stands or falls, and after
        // jumpAnimationDuration if he is in the air, even while still rising.
        if ((playerOnGround || airSpeed < 0) && jumping > shortestJump || !playerOnGround && jumping > jumpAnimationDuration)
            jumpActive = false;
    }

    void measureCameraAngle()
    {
        // Without input the last direction stays, so a standing character can still be seen from
        // another side as the camera goes round him.
        if (!Maths.Same(axisValues, Vector2.Zero))
            movementLastDirection.EulerAngles = new(0, yawOf(mainPlayerController.currentMoveInput), 0);
        currentCameraAngle = Maths.SignedAngle(mainCameraTransform.Forward, movementLastDirection.Forward, mainCameraTransform.Up);
        currentCameraAngleValue = classOf(currentCameraAngle);
    }

    /// <summary>
    /// The sign is dropped, so left and right fall in one class. A bound belongs to the class above
    /// it: -45 gives 1, 60 gives 2, 150 gives 3.
    /// </summary>
    public static int classOf(float cameraAngle) => MathF.Abs(cameraAngle) switch { < 30 => 0, < 60 => 1, < 150 => 2, _ => 3 };

    public void updateAnimator()
    {
        mainSpriteAnimator.SetBool(groundID, playerOnGround);
        mainSpriteAnimator.SetBool(movingID, playerIsMoving);
        // The only value written with damping, which keeps a sudden change of speed from showing
        // as a jerk between the air pictures.
        mainSpriteAnimator.SetFloat(airSpeedID, airSpeed, 0.1f, Time.Delta);
        mainSpriteAnimator.SetBool(jumpID, jumpActive);
        mainSpriteAnimator.SetBool(runID, runActive);
        mainSpriteAnimator.SetFloat(cameraAngleID, currentCameraAngleValue);
    }

    public void setSpriteAnimatorActiveState(bool state)
    {
        // A repeated state is ignored, so the events run only on a real change. With
        // spriteAnimatorEnabled off, calls of both kinds are ignored.
        if (!spriteAnimatorEnabled || state == spriteAnimatorActive) return;
        spriteAnimatorActive = mainSpriteAnimator.Enabled = state;

        // a character that has fallen meanwhile, or is in first person, stays without its animator
        var body = mainPlayerController;
        mainAnimator.Enabled = !state && body.usingAnimator && !body.ragdollCurrentlyActive;
        body.useFirstPersonPhysicsInThirdPersonActive = state;
        body.setCharacterMeshGameObjectStateOnlyIfThirdPersonActive(!state);
        body.setCharacterMeshesListToDisableOnEventState(!state);
        body.useRootMotionActive = !state;
        if (mainPlayerWeaponsManager) mainPlayerWeaponsManager.enableOrDisableEnabledWeaponsMesh(!state);

        playerSpriteGameObject.SetActive(state);
        // Last, so that listeners find the mesh, the weapons and the sprite already switched.
        checkEventState(state);
    }

    public void setSpriteAnimatorActiveStateFromEditor(bool state) => setSpriteAnimatorActiveState(state);
    public void checkEventState(bool state) => (state ? eventOnSpriteEnabled : eventOnSpriteDisabled).Invoke();
}
