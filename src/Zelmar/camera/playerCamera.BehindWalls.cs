namespace Zelmar;

// With something close behind the character the camera is pulled in so far that he drops out of the picture. So only the camera goes
// there, by which he aims and finds things. The lens below it stays back on the same line of sight, and looks through what is there.
public partial class playerCamera
{
    /// <summary>
    /// Metres from the pivot: no wall brings the lens closer, though a state may. 0: the lens goes wherever the camera goes.
    /// </summary>
    public float nearestLens;
    /// <summary>Doors and window sills stand out from a wall that far, and what he carries on his back from his middle.</summary>
    const float wallTrim = 0.4f, carriedBehind = 0.35f;
    /// <summary>What was hit lower is ground. The lens stays above it.</summary>
    const float ankleHeight = 0.35f;
    const float wallFadeSeconds = 0.15f;

    /// <summary>How far the lens hangs behind the camera; before it when below 0.</summary>
    float lensRetreat;

    /// <summary>A wall moves the camera at once, but the lens glides.</summary>
    void leaveLensBehind(float wayOfCamera)
    {
        if (nearestLens > 0 && !lensIsMount) lensRetreat += wayOfCamera;
    }

    void keepLensBack()
    {
        if (nearestLens <= 0 || lensIsMount) return;
        var isStopped = collisionSurfaceFound && lensLoans.Count == 0;
        var isOnGround = isStopped && Vector3.Dot(hit.Point - playerCameraTransform.Position, playerCameraTransform.Up) < ankleHeight;
        moveLensBack(isStopped && !isOnGround
            ? MathF.Min(nearestLens, -currentState.camPositionOffset.Z) + mainCameraTransform.LocalPosition.Z
            : 0, most: isOnGround ? 0 : float.MaxValue);

        var looksThrough = isStopped && lensRetreat > 0;
        if (looksThrough) mainCamera.CutAway = surfaceOf(hit);
        mainCamera.CutShare = Maths.MoveTowards(mainCamera.CutShare, looksThrough ? 1 : 0, currentLateUpdateDeltaTime / wallFadeSeconds);
    }

    void moveLensBack(float goal, float most)
    {
        const float nearEnough = 0.001f;
        var before = lensRetreat;
        lensRetreat = Maths.Lerp(lensRetreat, MathF.Max(goal, 0), currentLateUpdateDeltaTime * movementLerpSpeed);
        lensRetreat = MathF.Abs(lensRetreat) < nearEnough ? 0 : MathF.Min(lensRetreat, most);
        if (before == 0 && lensRetreat == 0 || lensLoans.Count > 0 || lensIsSettling || lockedCameraMoving) return;
        // aside and up it may sway
        mainCamera.Transform.LocalPosition = mainCamera.Transform.LocalPosition with { Z = lensRest.Z };
    }

    /// <summary>Upright, also where the edge of a car was hit; only below a roof it is the roof.</summary>
    Plane surfaceOf(in RaycastHit hit)
    {
        const float overhang = -0.7f, nearlyLevel = 0.3f;
        var (away, up) = (hit.Normal, playerCameraTransform.Up);
        if (Vector3.Dot(away, up) > overhang)
        {
            away = Maths.ProjectOnPlane(away, up);
            if (away.Length() < nearlyLevel) away = playerCameraTransform.Forward;
        }
        away = away.Normalized;
        var room = Vector3.Dot(playerCameraTransform.Position - hit.Point, away);
        return new(away, -Vector3.Dot(hit.Point, away) - Math.Clamp(room - carriedBehind, 0, wallTrim));
    }
}
