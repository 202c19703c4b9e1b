namespace Game.Content;

/// <summary>
/// The way that a blade takes in a swing. It turns by a quarter circle between two frames, so the poses in between are worked out:
/// they say whom it hits, and draw the streak behind it.
/// </summary>
sealed class BladePath
{
    const float DegreesApart = 12, Thickness = 0.14f;
    /// <summary>Nobody aims a swing up or down, so it also takes what stands that much below it: a crate, a crouching man.</summary>
    const float Dip = 0.5f;
    const float StreakSeconds = 0.13f, StreakFrom = 0.45f;
    /// <summary>Its inner edge hangs that much lower: from behind, a level one would be seen edge on.</summary>
    const float StreakSag = 0.2f;
    const int MostPoses = 32;

    readonly record struct Pose(Vector3 Hilt, Vector3 Way, float Time);

    /// <summary>As the fighter sees them, so that his closing in draws no streak. The newest last.</summary>
    readonly List<Pose> poses = new(MostPoses);
    readonly Collider[] touched = new Collider[16];

    Pose? last;
    MeshRenderer streak;

    /// <summary>In every frame of an attack, once the pose stands. A weapon points along z.</summary>
    public void Follow(Transform fighter, Transform blade, float length, hitCombat edge)
    {
        var now = new Pose(fighter.InverseTransformPoint(blade.Position), fighter.InverseTransformDirection(blade.Forward), Time.Now);
        var from = last ?? now;
        last = now;
        var turn = Maths.FromTo(from.Way, now.Way);
        var steps = edge.currentlyEnabled && Time.Delta > 0 ? 1 + (int)(Maths.Angle(from.Way, now.Way) / DegreesApart) : 0;
        for (var step = 1; step <= steps; step++)
        {
            var share = step / (float)steps;
            var pose = new Pose(Maths.Lerp(from.Hilt, now.Hilt, share),
                Vector3.Transform(from.Way, Maths.Slerp(Quaternion.Identity, turn, share)), Maths.Lerp(from.Time, now.Time, share));
            if (poses.Count == MostPoses) poses.RemoveAt(0);
            poses.Add(pose);
            Cut(edge, fighter.TransformPoint(pose.Hilt), fighter.TransformPoint(pose.Hilt + pose.Way * length), fighter.Up);
        }
        while (poses.Count > 0 && poses[0].Time < Time.Now - StreakSeconds) poses.RemoveAt(0);
        Draw(fighter, length);
    }

    public void End()
    {
        last = null;
        poses.Clear();
        if (streak) streak.Enabled = false;
    }

    /// <summary>Hits what lies along that line, each thing once while the edge is sharp.</summary>
    public void Cut(hitCombat edge, Vector3 hilt, Vector3 tip, Vector3 up, float thickness = Thickness)
    {
        // a blow may cost the weapon
        for (var below = 0f; below <= Dip && edge && edge.currentlyEnabled; below += Dip)
        {
            var count = Physics.OverlapCapsule(hilt - up * below, tip - up * below, thickness, touched, edge.layerMask, hitTriggers: false);
            foreach (var thing in touched.AsSpan(0, count))
                if (edge && thing && !edge.detectedObjectList.Contains(thing.SceneObject)) edge.checkTriggerInfo(thing, isEnter: true);
        }
    }

    void Draw(Transform fighter, float length)
    {
        if (streak) streak.Enabled = poses.Count > 1;
        if (poses.Count < 2) return;
        if (!streak) streak = MakeStreak(fighter);

        var mesh = streak.Mesh;
        for (var i = 0; i < MostPoses; i++)
        {
            var pose = poses[Math.Min(i, poses.Count - 1)];
            var fresh = 1 - (Time.Now - pose.Time) / StreakSeconds;
            mesh.Vertices[2 * i] = pose.Hilt + pose.Way * length * Maths.Lerp(1, StreakFrom, fresh) + Vector3.Down * StreakSag * fresh;
            mesh.Vertices[2 * i + 1] = pose.Hilt + pose.Way * length * 1.05f;
            mesh.Colors[2 * i] = Color.White.WithAlpha(0.1f * fresh);
            mesh.Colors[2 * i + 1] = Color.White.WithAlpha(0.8f * fresh);
        }
        mesh.Changed();
    }

    static MeshRenderer MakeStreak(Transform fighter)
    {
        var streak = new SceneObject("Streak", fighter).AddComponent<MeshRenderer>();
        streak.SharedMaterial = City.Paint.Material(Color.White, "Unlit Transparent");
        streak.CastsShadow = false;
        streak.Mesh = new()
        {
            Vertices = new Vector3[2 * MostPoses],
            Colors = new Color[2 * MostPoses],
            Triangles = [.. Enumerable.Range(0, 2 * MostPoses - 2).SelectMany(static corner => new[] { corner, corner + 1, corner + 2 })],
        };
        return streak;
    }
}
