/*
 * Moves the weapon's mesh according to the input given to setWeaponSway, so that it lags behind
 * the mouse, bobs with the steps and drifts when nothing happens. setCurrentSwayInfo picks the
 * settings for the view and the pace; setWeaponSway filters the input, then swayPosition and
 * swayRotation each build a target and ease the mesh towards it. The glides at the end write to
 * the same transform, so they share one routine handle, and setWeaponSway leaves the mesh alone
 * while resetingWeaponSwayValue is set. initializeComponents has to come first, as it finds the
 * mesh and chooses the first settings.
 */
namespace Zelmar;

// Sway, bob and idle drift move only the mesh, so they add to whatever pose the weapon is in.
public partial class IKWeaponSystem
{
    public weaponSwayInfo firstPersonSwayInfo = new();
    public weaponSwayInfo runFirstPersonSwayInfo = new();
    public weaponSwayInfo thirdPersonSwayInfo = new();
    public weaponSwayInfo runThirdPersonSwayInfo = new();

    /// <summary>After some seconds without input the weapon drifts on a slow wave.</summary>
    public bool useWeaponIdle;
    /// <summary>
    /// Seconds, counted from lastTimeMoved: with 3, a last input at 10 s lets the drift begin just
    /// after 13 s.
    /// </summary>
    public float timeToActiveWeaponIdle = 3;
    public Vector3 idlePositionAmount;
    public Vector3 idleRotationAmount;
    public Vector3 idleSpeed;

    public Transform mainWeaponMeshTransform;
    public bool weaponSwayPaused;
    public bool idleActive;
    public bool resetingWeaponSwayValue;

    weaponSwayInfo currentSwayInfo = new();
    bool currentlyUsingSway;
    bool playerMoving;
    float lastTimePlayerMoving;
    /// <summary>The bob. It keeps its last value under a set without one.</summary>
    Vector3 mainSwayTargetPosition;
    /// <summary>
    /// The tilt from walking, in degrees. Like the bob, it keeps its last value under a set without
    /// one.
    /// </summary>
    Vector3 swayTilt;
    Routine swayValueCoroutine;

    const float leastInput = 0.01f;
    /// <summary>Seconds after the last input for which the mesh still follows at the rates for moving.</summary>
    const float swayFollowThrough = 0.6f;

    /// <summary>True for the view's walking set, false for its running set.</summary>
    public void setCurrentSwayInfo(bool state)
    {
        var walking = isFirstPersonActive() ? firstPersonSwayInfo : thirdPersonSwayInfo;
        var running = isFirstPersonActive() ? runFirstPersonSwayInfo : runThirdPersonSwayInfo;
        var chosen = state ? walking : running;
        // A set without sway leaves currentSwayInfo as it was and makes setWeaponSway return
        // early, so the mesh stays where it is.
        currentlyUsingSway = chosen.useSway;
        if (currentlyUsingSway) currentSwayInfo = chosen;
    }

    public void setWeaponSwayPausedState(bool state) => weaponSwayPaused = state;

    public void setWeaponSway(float mouseX, float mouseY, float vertical, float horizontal, bool running, bool shooting, bool onGround,
        bool externalShakingActive, bool usingDevice, bool isThirdPersonView, bool canMove)
    {
        // While resetingWeaponSwayValue is set a glide owns the mesh, and easing it here too would
        // pull it two ways.
        if (weaponSwayPaused || !currentlyUsingSway || !currentSwayInfo.useSway || resetingWeaponSwayValue) return;
        if (!carrying || !mainWeaponMeshTransform || isThirdPersonView && isDeactivateIKIfNotAimingActive()) return;
        if (isThirdPersonView && isUsingDualWeapon())
        {
            // Position and rotation both return at the rate for rotation.
            bringMeshToRest(Time.Delta * currentSwayInfo.resetSwayRotationSmooth);
            return;
        }

        Vector2 look = new(mouseX, mouseY), move = new(horizontal, vertical);
        var standsStill = isNoInput(move);
        // This has to see the input before third person drops part of it below, or looking around
        // would not end the drift there.
        if (useWeaponIdle) trackIdle(standsStill && isNoInput(look) && onGround, externalShakingActive, mayIdle: !usingDevice && canMove);
        if (isThirdPersonView)
        {
            // In third person the mesh answers to forward and backward movement alone.
            look = Vector2.Zero;
            move.X = 0;
        }

        // Small looks count as none and large ones as a full unit: with a minimum of 0.1, 0.05
        // becomes 0, 0.4 stays and -3 becomes -1.
        look = new(swayingPartOf(look.X), swayingPartOf(look.Y));
        var hurries = running && !aiming;
        var atRest = !playerMoving && Time.Now > lastTimePlayerMoving + swayFollowThrough;
        if (currentSwayInfo.usePositionSway || currentSwayInfo.useBobPosition) swayPosition(look, move, hurries, onGround, atRest);
        if (currentSwayInfo.useRotationSway || currentSwayInfo.useBobRotation) swayRotation(look, move, hurries, shooting, atRest);

        // The animator states belong to first person without aiming. A jump counts as idle there,
        // whatever the input.
        if (isThirdPersonView || aiming) return;
        if (standsStill || !onGround) checkIdleAnimatorState(true);
        else if (running) checkRunAnimatorState(true);
        else checkWalkAnimatorState(true);
    }

    static bool isNoInput(Vector2 input) => MathF.Abs(input.X) < leastInput && MathF.Abs(input.Y) < leastInput;

    /// <summary>
    /// From 0 to 1: a move of (0.5, 0.3) gives 0.8, and a full diagonal is cut from 2 to 1.
    /// </summary>
    static float strengthOf(Vector2 move) => Maths.Clamp01(MathF.Abs(move.X) + MathF.Abs(move.Y));

    float swayingPartOf(float look) => MathF.Abs(look) > currentSwayInfo.minMouseAmountForSway ? Maths.Clamp(look, -1, 1) : 0;

    /// <summary>
    /// The wave is read from the clock, so it needs no state of its own. An amount of 0.1 with
    /// multiplier 0.5 swings between -0.05 and 0.05.
    /// </summary>
    public Vector3 getSwayPosition(Vector3 speed, Vector3 amount, float multiplier) => amount * Vector3.Sin(speed * Time.Now) * multiplier;

    void bringMeshToRest(float share) => mainWeaponMeshTransform.SetLocalPositionAndRotation(
        Maths.Lerp(mainWeaponMeshTransform.LocalPosition, Vector3.Zero, share),
        Maths.Slerp(mainWeaponMeshTransform.LocalRotation, Quaternion.Identity, share));

    void trackIdle(bool isCalm, bool isShaken, bool mayIdle)
    {
        playerMoving = !isCalm;
        if (playerMoving) lastTimePlayerMoving = Time.Now;
        // Shaking from outside delays the drift but doesn't count as movement of the player.
        if (playerMoving || isShaken) setLastTimeMoved();
        idleActive = isCalm && mayIdle && !moving && Time.Now > lastTimeMoved + timeToActiveWeaponIdle;
    }

    void swayPosition(Vector2 look, Vector2 move, bool hurries, bool onGround, bool atRest)
    {
        var sway = currentSwayInfo;
        var target = Vector3.Zero;
        if (sway.usePositionSway)
        {
            // The minus sign makes the mesh trail behind the look. At factor 0.05 and running
            // multiplier 2, a look of 1 gives -0.1, which a maximum of 0.06 cuts to -0.06.
            var lag = -look * new Vector2(sway.swayPositionVertical, sway.swayPositionHorizontal);
            if (hurries) lag *= sway.swayPositionRunningMultiplier;
            var most = sway.swayPositionMaxAmount;
            target = new(Maths.Clamp(lag.X, -most, most), Maths.Clamp(lag.Y, -most, most), 0);
        }
        if (sway.useBobPosition) mainSwayTargetPosition = onGround && !isNoInput(move) ? bob(move, hurries) : Vector3.Zero;
        target += mainSwayTargetPosition;

        // This scales the bob a second time, after bobPositionPercentageAiming: two settings of
        // 0.5 leave a quarter of it.
        if (aiming) target *= sway.swayPositionPercentageAiming;
        else target += sway.movingExtraPosition * new Vector3(Math.Sign(move.X), 0, MathF.Abs(move.Y) > leastInput ? Math.Sign(move.Y) : 0);
        // The drift replaces the target instead of adding to it. It comes before the clamp, so the
        // limits hold for it too.
        if (idleActive && !moving) target = getSwayPosition(idleSpeed, idlePositionAmount, 1);
        if (sway.useSwayPositionClamp)
        {
            target.X = within(sway.swayPositionHorizontalClamp, target.X);
            target.Y = within(sway.swayPositionVerticalClamp, target.Y);
        }
        var rate = atRest ? sway.resetSwayPositionSmooth : sway.swayPositionSmooth;
        // A step covers a share of what is left, so the mesh slows as it nears: rate 10 over 0.02
        // s covers a fifth.
        mainWeaponMeshTransform.LocalPosition = Maths.Lerp(mainWeaponMeshTransform.LocalPosition, target, Time.Delta * rate);
    }

    Vector3 bob(Vector2 move, bool hurries)
    {
        var sway = currentSwayInfo;
        var share = aiming ? sway.bobPositionPercentageAiming : 1;
        // The running multiplier and the share for aiming don't meet, since hurries is false while
        // aiming.
        if (hurries) share *= sway.bobPositionRunningMultiplier;
        if (sway.useInputMultiplierForBobPosition) share *= strengthOf(move);
        return getSwayPosition(sway.bobPositionSpeed, sway.bobPositionAmount, share);
    }

    void swayRotation(Vector2 look, Vector2 move, bool hurries, bool shooting, bool atRest)
    {
        var sway = currentSwayInfo;
        var angles = Vector3.Zero;
        if (sway.useRotationSway) angles = new(look.Y * sway.swayRotationVertical, 0, look.X * sway.swayRotationHorizontal);
        // The running multiplier goes on before the tilt is added, because tilt applies one of its
        // own.
        if (hurries) angles *= sway.swayRotationRunningMultiplier;
        if (sway.useBobRotation) swayTilt = shooting ? Vector3.Zero : tilt(move, hurries);
        angles += swayTilt;

        if (aiming) angles *= sway.swayRotationPercentageAiming;
        if (idleActive && !moving) angles = getSwayPosition(idleSpeed, idleRotationAmount, 1);
        if (sway.useSwayRotationClamp)
        {
            angles.X = within(sway.swayRotationClampX, angles.X);
            angles.Z = within(sway.swayRotationClampZ, angles.Z);
        }
        var share = Time.Delta * (atRest ? sway.resetSwayRotationSmooth : sway.swayRotationSmooth);
        mainWeaponMeshTransform.LocalRotation = Maths.Lerp(mainWeaponMeshTransform.LocalRotation, Quaternion.Euler(angles), share);
    }

    /// <summary>
    /// Follows the input directly, without a wave. With useInputMultiplierForBobRotation the input
    /// counts twice: half forward at 4 degrees gives 4 * 0.5 * 0.5 = 1.
    /// </summary>
    Vector3 tilt(Vector2 move, bool hurries)
    {
        var sway = currentSwayInfo;
        var share = aiming ? sway.bobRotationPercentageAiming : 1;
        if (hurries) share *= sway.bobRotationRunningMultiplier;
        if (sway.useInputMultiplierForBobRotation) share *= strengthOf(move);
        return new Vector3(sway.bobRotationVertical * move.Y, 0, sway.bobRotationHorizontal * move.X) * share;
    }

    /// <summary>
    /// X is the lower limit and Y the upper: (-0.1, 0.2) turns 0.3 into 0.2.
    /// </summary>
    static float within(Vector2 limits, float value) => Maths.Clamp(value, limits.X, limits.Y);

    // ---- bringing the mesh to rest, or to a pose

    public void checkIfResetWeaponSway()
    {
        if (aiming && !isFirstPersonActive()) resetSwayValue();
    }

    public void resetSwayValue()
    {
        // The previous glide has to go first, or two routines would move the mesh to different
        // places.
        stopResetSwayValue();
        if (mainWeaponMeshTransform)
            swayValueCoroutine = KeepOn(glideMesh(Vector3.Zero, Quaternion.Identity, onArc: true), on => resetingWeaponSwayValue = on);
    }

    public void stopResetSwayValue()
    {
        LetGoOf(swayValueCoroutine);
        resetingWeaponSwayValue = false;
    }

    /// <summary>
    /// The reference pose is read once, at the call, so later movement of the reference is not
    /// followed. This glide doesn't raise resetingWeaponSwayValue; weaponSwayPaused is what can
    /// hold the sway off meanwhile.
    /// </summary>
    public void setWeaponMeshPositionRotation(Transform referenceTransform)
    {
        stopResetSwayValue();
        swayValueCoroutine = StartRoutine(glideMesh(referenceTransform.LocalPosition, referenceTransform.LocalRotation, onArc: false));
    }

    public void stopSetWeaponMeshPositionRotation() => LetGoOf(swayValueCoroutine);

    IEnumerator glideMesh(Vector3 position, Quaternion rotation, bool onArc)
    {
        // a mesh that is only turned has no way to go: it takes as long as the aim
        var way = Vector3.Distance(mainWeaponMeshTransform.Position, weaponTransform.Position);
        // The way is measured to the weapon's own origin, not to the requested position. At speed
        // 2, a way of 0.5 takes 0.25 s, and one below arrivalDistance counts as 1 and takes 0.5 s.
        var duration = Maths.Divide(way < arrivalDistance ? 1 : way, viewInfo.aimMovementSpeed);
        return glide(mainWeaponMeshTransform, position, rotation, duration, onArc);
    }
}
