namespace Game.Museum;

/// <summary>A tap turns a shard by a quarter. What is let go on another one slides off it, or nobody would find that again.</summary>
sealed class LooseShards : Component
{
    const float LongestTap = 0.3f, Still = 14; // seconds, pixels
    const float QuarterTime = 0.18f, Slide = 0.7f;
    /// <summary>How far a shard's middle may be from that of the table.</summary>
    static readonly Vector2 room = new(0.74f, 0.32f);

    public puzzleSystem Puzzle;
    public float Apart;

    Touch landed;
    float landedAt;
    bool isHeld;

    protected override void OnFrame()
    {
        if (Puzzle.usingPuzzle) FollowFingers();
        else isHeld = false;
        if (!isHeld) SlideApart();
    }

    void FollowFingers()
    {
        foreach (var touch in touchJoystick.getTouches())
        {
            if (touch.Phase == TouchPhase.Began)
            {
                landed = touch;
                landedAt = Time.Now;
                isHeld = true;
            }
            if (touch.Finger != landed.Finger || touch.Phase is not (TouchPhase.Ended or TouchPhase.Canceled)) continue;
            isHeld = false;
            if (Time.Now - landedAt < LongestTap && Vector2.Distance(landed.Position, touch.Position) < Still) Tap(touch.Position);
        }
    }

    void Tap(Vector2 pixel)
    {
        var ray = Camera.Main.ScreenRay(pixel);
        if (!Physics.Raycast(ray.Origin, ray.Direction, out var hit, Puzzle.maxRaycastDistance, Puzzle.layer, hitTriggers: false)) return;
        var shard = Puzzle.dragableElements.Find(shard => shard == hit.Collider.SceneObject);
        if (shard && IsLoose(shard)) StartRoutine(TurnQuarter(shard.Transform));
    }

    static IEnumerator TurnQuarter(Transform shard)
    {
        var from = shard.LocalRotation;
        var goal = Quaternion.Euler(0, MathF.Round(from.ToEuler().Y / 90) * 90 - 90, 0);
        for (var share = 0f; share < 1 && shard; share += Time.Delta / QuarterTime)
        {
            shard.LocalRotation = Maths.Slerp(from, goal, Maths.Ease(share));
            yield return null;
        }
        if (shard) shard.LocalRotation = goal;
    }

    static bool IsLoose(SceneObject shard) => shard.ActiveSelf && shard.GetComponent<Body>() is { IsKinematic: false };

    void SlideApart()
    {
        var shards = Puzzle.dragableElements;
        for (var i = 0; i < shards.Count; i++)
            for (var j = i + 1; j < shards.Count; j++)
                if (IsLoose(shards[i]) && IsLoose(shards[j])) Part(shards[i].Transform, shards[j].Transform);
    }

    void Part(Transform one, Transform other)
    {
        var way = other.LocalPosition - one.LocalPosition;
        var (x, z) = (Apart - MathF.Abs(way.X), Apart - MathF.Abs(way.Z));
        if (x <= 0 || z <= 0) return;
        var step = MathF.Min(MathF.Min(x, z), Slide * Time.Delta) / 2;
        var push = x < z ? new Vector3(way.X < 0 ? -step : step, 0, 0) : new Vector3(0, 0, way.Z < 0 ? -step : step);
        Move(one, -push);
        Move(other, push);
    }

    static void Move(Transform shard, Vector3 push)
    {
        var place = shard.LocalPosition + push;
        shard.LocalPosition = place with { X = Math.Clamp(place.X, -room.X, room.X), Z = Math.Clamp(place.Z, -room.Y, room.Y) };
    }
}
