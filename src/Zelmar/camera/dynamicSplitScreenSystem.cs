/*
 * Compares the distance of two players with splitDistance in each physics step and switches
 * between one shared picture and two halves. Beyond it the line, the second half and camera2 are
 * shown, and splitView shifts each rig towards its own player; within it shareView lets the rigs
 * follow both. maxDistanceReached remembers which of the two the rigs are set to, so followBoth
 * runs only on a change. The angle of the line depends on the view: from the side, from above, or
 * 0 for any other.
 */
namespace Zelmar;

/// <summary>Two players on one screen: one picture while they are close, else two, with a line that turns as they move about.</summary>
public class dynamicSplitScreenSystem : Component
{
    public bool dynamicSplitScreenActive = true;
    public float splitDistance = 5;
    public LayerMask secondPlayerCameraCullingMask, regularCameraCullingMask;

    /// <summary>The line between the halves.</summary>
    public SceneObject splitter;
    /// <summary>The second player's half, which turns with the line.</summary>
    public SceneObject split;
    public Color splitterColor;
    public float splitterWidth;
    public float screenRotationSpeed = 20;

    public bool usingTopDownView;
    public Vector3 extraPositionOffset1TopDown, extraPositionOffset2TopDown;

    public bool using2_5dView;
    public bool movingOnXAxis;
    public bool reverseMovementDirection;
    public float minHorizontalAxisDistanceToOffset2_5d;
    public float horizontaAxisOffset2_5d;
    public float maxHorizontalDistanceForVerticalSplit = 20;
    /// <summary>Degrees, beyond that distance and within it.</summary>
    public Vector2 farScreenRotationClampValues, closeScreenRotationClampValues;

    public Transform player1, player2;
    public playerCamera mainPlayerCameraManager1, mainPlayerCameraManager2;
    public Camera camera1, camera2;

    /// <summary>
    /// True while each rig follows its own player. followBoth keeps it in step with the rigs.
    /// </summary>
    public bool maxDistanceReached;
    public float currentDistance;
    public float currentScreenRotation;

    Vector3 currentExtraPositionOffset1, currentExtraPositionOffset2;

    Vector3 gap => player1.Position - player2.Position;
    /// <summary>
    /// Signed, as the side that player 1 is on is read from it.
    /// </summary>
    float currentHorizontalDistance => movingOnXAxis ? gap.X : gap.Z;
    bool player1OnLeftSide => reverseMovementDirection ? currentHorizontalDistance >= 0 : currentHorizontalDistance <= 0;
    bool player1OnLowerPosition => gap.Y <= 0;
    bool closeVerticalPosition => MathF.Abs(gap.Y) < 0.5f;

    public void setDynamicSplitScreenActiveState(bool state)
    {
        Enabled = dynamicSplitScreenActive = state;
        // A disabled component gets no more steps, so the rigs have to be brought back together
        // here.
        if (!state) shareView();
    }

    public void setDynamicSplitScreenActiveState(bool state, SceneObject newPlayer1, SceneObject newPlayer2,
        bool creatingCharactersOnEditor)
    {
        // Comes before the new players are taken, so that switching off releases the rigs that
        // were split until now.
        setDynamicSplitScreenActiveState(state);
        take(newPlayer1, ref player1, ref mainPlayerCameraManager1, ref camera1);
        take(newPlayer2, ref player2, ref mainPlayerCameraManager2, ref camera2);
        if (newPlayer2 && camera2) camera2.CullingMask = state ? secondPlayerCameraCullingMask : regularCameraCullingMask;
        Log.Write($"Setting dynamic split camera state as {state}");

        // Changes all three fields or none: a character without a hub or a camera leaves the
        // earlier player in place.
        static void take(SceneObject character, ref Transform player, ref playerCamera rig, ref Camera camera)
        {
            var hub = character ? character.GetComponent<playerComponentsManager>() : null;
            if (hub && hub.mainPlayerCamera)
            {
                player = hub.Transform;
                rig = hub.mainPlayerCamera;
                camera = hub.mainPlayerCamera.mainCamera;
            }
        }
    }

    protected override void OnStart()
    {
        if (!camera1 || !camera2) dynamicSplitScreenActive = false;
        if (!dynamicSplitScreenActive) return;
        (camera1.Depth, camera2.Depth) = (1, 0);
        if (!splitter) return;
        // A var pattern also matches null, so the second test is what guards against a missing
        // component.
        if (splitter.GetComponent<Canvas>() is var canvas && canvas) canvas.SortOrder = 2;
        if (splitter.GetComponent<Image>() is var line && line)
            (line.Color, line.RectTransform.SizeDelta) = (splitterColor, line.RectTransform.SizeDelta with { Y = splitterWidth });
    }

    protected override void OnPhysicsStep()
    {
        if (!dynamicSplitScreenActive || !player1 || !player2 || !mainPlayerCameraManager1 || !mainPlayerCameraManager2)
        {
            // Also reached when a player disappears during a split; the rig that remains goes back
            // to the shared view.
            shareView();
            return;
        }
        currentDistance = gap.Length();
        // The angles divide by the distance. Two players on the same spot therefore keep the last
        // angle.
        if (currentDistance > 0) currentScreenRotation = using2_5dView ? angleFromTheSide() : usingTopDownView ? angleFromAbove() : 0;
        if (splitter)
            splitter.Transform.LocalRotation = Maths.Lerp(splitter.Transform.LocalRotation, Quaternion.Euler(0, 0, currentScreenRotation),
                Time.Delta * screenRotationSpeed);

        var apart = currentDistance > splitDistance;
        hudParts.show(splitter, apart);
        hudParts.show(split, apart);
        if (camera2) camera2.Enabled = apart;
        if (apart) splitView();
        else shareView();
    }

    /// <summary>
    /// Rounding can push the ratio just past 1, where the arcsine is not a number.
    /// </summary>
    float asin(float side) => MathF.Asin(Math.Clamp(side / currentDistance, -1, 1)) * Maths.Rad2Deg;
    float acos(float side) => 90 - asin(side);
    /// <summary>
    /// Player 1 straight to the left gives 90, to the right -90. The two formulas meet at 0 when he
    /// is ahead on Z, and at 180 and -180, the same line, when he is behind.
    /// </summary>
    float angleFromAbove() => gap.X <= 0 ? acos(gap.Z) : asin(gap.Z) - 90;

    float angleFromTheSide()
    {
        var limits =
            currentDistance > maxHorizontalDistanceForVerticalSplit ? farScreenRotationClampValues : closeScreenRotationClampValues;
        // The right side is half a turn on, so the halves swap and the limits move along. With
        // limits of -45 and 45 and 6 of 10 metres sideways, the left gives -36.9 and the right
        // 143.1, within 135 and 225.
        return player1OnLeftSide
            ? Maths.Clamp(asin(currentHorizontalDistance), limits.X, limits.Y)
            : Maths.Clamp(acos(currentHorizontalDistance) + 90, limits.X + 180, limits.Y + 180);
    }

    /// <summary>Each rig follows its own player, drawn a little towards the other.</summary>
    void splitView()
    {
        if (!maxDistanceReached) followBoth(false);
        // Half the way to the other player, but at most half of splitDistance on each axis. With
        // 5, a gap of 12 on X gives -2.5 and not -6. At a distance of just 5 both rigs aim at the
        // midpoint, so the split begins without a jump.
        var inwards = Vector3.Clamp(-gap / 2, new(-splitDistance / 2), new(splitDistance / 2));
        if (usingTopDownView)
            (currentExtraPositionOffset1, currentExtraPositionOffset2) = (extraPositionOffset1TopDown, extraPositionOffset2TopDown);
        if (using2_5dView) inwards.Y = 0;
        if (using2_5dView && movingOnXAxis) spreadUpAndDown();

        var (rig1, rig2) = (mainPlayerCameraManager1, mainPlayerCameraManager2);
        // The rig takes an offset from its own place, so its position is subtracted from the
        // wanted one.
        rig1.extraPositionOffset = player1.Position + inwards + currentExtraPositionOffset1 - rig1.Transform.Position;
        rig2.extraPositionOffset = player2.Position - inwards + currentExtraPositionOffset2 - rig2.Transform.Position;
    }

    void spreadUpAndDown()
    {
        // Fades with the sideways distance: an offset of 2 and a minimum distance of 4 give 1.5 at
        // 1 metre and 0 at 4.
        var height = Maths.Lerp(horizontaAxisOffset2_5d, 0, Maths.Divide(currentHorizontalDistance, minHorizontalAxisDistanceToOffset2_5d));
        currentExtraPositionOffset1.Y =
            currentExtraPositionOffset2.Y = closeVerticalPosition ? Maths.Lerp(height, 0, Time.Delta * 3) : height;
        if (closeVerticalPosition) return;
        // Both hold the same height until here, and one is turned downwards. If player 1 is left
        // and lower, or right and higher, it is player 2's; otherwise his own.
        if (player1OnLeftSide == player1OnLowerPosition) currentExtraPositionOffset2.Y *= -1;
        else currentExtraPositionOffset1.Y *= -1;
    }

    void shareView()
    {
        // Does nothing if the view is already shared, so it can be called in every step.
        if (maxDistanceReached) followBoth(true);
    }

    void followBoth(bool state)
    {
        maxDistanceReached = !state;
        foreach (var rig in (ReadOnlySpan<playerCamera>)[mainPlayerCameraManager1, mainPlayerCameraManager2])
        {
            if (!rig) continue;
            rig.setFollowingMultipleTargetsState(state, activatingFunctionFromEditor: false);
            // Takes away the shift that the split view gave the rig, which would otherwise stay on
            // in the shared picture.
            rig.extraPositionOffset = Vector3.Zero;
        }
    }
}
