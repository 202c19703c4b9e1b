/*
 * Builds and edits the point list while keeping it at three points per curve plus one, with one
 * mode per anchor. Indices divisible by 3 are anchors, and the points next to them are their
 * handles. SetControlPoint and SetControlPointMode write first and then let enforceMode re-aim the
 * opposite handle; handlesOf finds the pair, across the seam if the path is a loop. AddCurve and
 * removeCurve change points and modes together and finish by assigning Loop, which joins the ends
 * again.
 */
namespace Zelmar;

/// <summary>Laying a path out. Everything here is in the object's own frame.</summary>
public partial class BezierSpline
{
    /// <summary>How far a new curve reaches beyond the end, and how long its handles are.</summary>
    public float newPointOffset = 0.2f;
    public float newPointBezierOffset = 0.2f;

    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            if (!loop || CurveCount < 1) return;
            // The end takes over the first anchor's mode, and the write below puts the end anchor
            // on the first. Unless the mode is Free, the last handle then stays and handle 1 is
            // re-aimed from it.
            modes[^1] = modes[0];
            SetControlPoint(0, points[0]);
        }
    }

    /// <summary>Replaces the path by a smooth one through these anchors.</summary>
    public void setAnchors(params ReadOnlySpan<Vector3> anchors)
    {
        points.Clear();
        modes.Clear();
        for (var i = 0; i < anchors.Length; i++)
        {
            var (before, after) = (Math.Max(i - 1, 0), Math.Min(i + 1, anchors.Length - 1));
            // An end has itself as its missing neighbour, so the divisor is 3 there and 6 in
            // between. Max avoids a division by zero for a lone anchor, which gives one point and
            // no curve. Anchors at 0, 3 and 6 on a line give points at 0, 1, 2, 3, 4, 5 and 6.
            var handle = (anchors[after] - anchors[before]) / (3 * Math.Max(after - before, 1));
            if (before < i) points.Add(anchors[i] - handle);
            points.Add(anchors[i]);
            if (after > i) points.Add(anchors[i] + handle);
            modes.Add(BezierControlPointMode.Mirrored);
        }
    }

    /// <summary>Back to one straight curve.</summary>
    public void Reset() => setAnchors(Vector3.Zero, Vector3.Forward * (newPointOffset + 2 * newPointBezierOffset));

    public void AddCurve()
    {
        if (CurveCount < 1)
        {
            Reset();
            return;
        }

        var end = points[^1];
        // The path goes on in the direction in which it arrives. With the default offsets the new
        // points lie 0.2, 0.4 and 0.6 beyond the old end.
        var onward = (end - points[^2]).Normalized;
        points.Add(end + onward * newPointBezierOffset);
        points.Add(points[^1] + onward * newPointOffset);
        points.Add(points[^1] + onward * newPointBezierOffset);
        modes.Add(modes[^1]);
        // The old end is now an inner anchor: its incoming handle stays, and the new outgoing one
        // is fitted to it by the mode.
        enforceMode(points.Count - 4);
        // Assigning the same value still runs the setter, which pulls the new end onto the start
        // of a loop.
        Loop = loop;
    }

    /// <summary>Takes off the last curve, unless it is the only one.</summary>
    public void removeCurve()
    {
        if (CurveCount < 2) return;
        points.RemoveRange(points.Count - 3, 3);
        modes.RemoveAt(modes.Count - 1);
        // CurveCount is already the reduced one here, so a list that had one entry per curve is
        // now one too long.
        if (lookDirectionList.Count > CurveCount) lookDirectionList.RemoveAt(lookDirectionList.Count - 1);
        Loop = loop;
    }

    /// <summary>Gives every curve a look transform in its middle, turned along it.</summary>
    public void alignLookDirection()
    {
        for (var curve = 0; curve < CurveCount; curve++)
        {
            if (curve == lookDirectionList.Count) lookDirectionList.Add(new SceneObject("Look Direction", Transform).Transform);
            // The middle of the curve's share: with 4 curves, t is 0.125, 0.375, 0.625 and 0.875.
            var t = (curve + 0.5f) / CurveCount;
            lookDirectionList[curve].SetPositionAndRotation(GetPoint(t), Maths.LookRotation(GetDirection(t), Transform.Up));
        }
    }

    public Vector3 GetControlPoint(int index) => points[index];

    /// <summary>An anchor takes its handles along.</summary>
    public void SetControlPoint(int index, Vector3 point)
    {
        if (index % 3 == 0)
        {
            // Taken before the anchor is overwritten. At an end of an open path one handle index
            // falls outside the list and is skipped.
            var offset = point - points[index];
            var (before, after) = handlesOf(index);
            if (before >= 0) points[before] += offset;
            if (after < points.Count) points[after] += offset;
            if (loop && (index == 0 || index == points.Count - 1)) points[0] = points[^1] = point;
        }
        points[index] = point;
        enforceMode(index);
    }

    /// <summary>
    /// An anchor and the handles beside it share a mode: indices 2, 3 and 4 all give 1.
    /// </summary>
    public BezierControlPointMode GetControlPointMode(int index) => modes[(index + 1) / 3];

    public void SetControlPointMode(int index, BezierControlPointMode mode)
    {
        var anchor = (index + 1) / 3;
        modes[anchor] = mode;
        if (loop && (anchor == 0 || anchor == modes.Count - 1)) modes[0] = modes[^1] = mode;
        enforceMode(index);
    }

    (int before, int after) handlesOf(int anchor) =>
        loop && (anchor == 0 || anchor == points.Count - 1) ? (points.Count - 2, 1) : (anchor - 1, anchor + 1);

    void enforceMode(int index)
    {
        var mode = GetControlPointMode(index);
        var anchor = (index + 1) / 3 * 3;
        var (before, after) = handlesOf(anchor);
        if (mode == BezierControlPointMode.Free || before < 0 || after >= points.Count) return;

        // The handle being edited stays and the other gives way; for the anchor itself the
        // incoming one stays. Index 7 belongs to anchor 6, so 7 is kept and 5 moves.
        var (kept, enforced) = index <= anchor ? (before, after) : (after, before);
        var away = points[anchor] - points[kept];
        // Mirrored copies the kept handle's length, Aligned only its direction. With the kept
        // handle at 1, the anchor at 3 and the other at 4, mirroring puts that one at 5 and
        // aligning leaves it at 4.
        if (mode == BezierControlPointMode.Aligned) away = away.Normalized * Vector3.Distance(points[anchor], points[enforced]);
        points[enforced] = points[anchor] + away;
    }
}
