namespace Game.Content;

/// <summary>The poses that all guns of a <see cref="GunStance"/> share, as the pose data that is pasted onto each.</summary>
static class GunPresets
{
    public const string ThirdPerson = "Third Person", FirstPerson = "First Person";

    public static string HalfOfPair(bool right) => right ? "Right Hand" : "Left Hand";
    public static string SeenHalfOfPair(bool right) => "Seen In " + HalfOfPair(right);

    public static (string Name, Placement Spot)[] Carried(GunStance stance) =>
    [
        ("Carry", stance.Carry), ("Run", stance.Run), ("Aim", stance.Aim), ("Blocked", stance.Blocked),
        ("Feeler", new(stance.Aim.Place.X, stance.Aim.Place.Y, 0)),
        ("Shown", new(0.12f, 1.35f, 0.4f, yaw: -70)),
        ("Editor's View", new(-0.2f, 1.45f, 1.3f, pitch: 3, yaw: 165)),
    ];

    public static (string Name, Placement Spot)[] Seen(GunStance stance) =>
    [
        ("Carry", stance.Seen), ("Run", stance.SeenRunning), ("Strike", stance.SeenStriking), ("Crouch", Crouched(stance)),
        ("Away", Away(stance)),
        ("Jump", stance.Seen.Moved(0, 0.015f, 0, pitch: -4)),
        ("Land", stance.Seen.Moved(0, -0.03f, 0, pitch: 4)),
        ("Blocked", stance.SeenRunning.Moved(0, -0.02f, -0.04f)),
        ("Feeler", new(0.05f, -0.08f, 0)),
    ];

    public static Placement Away(GunStance stance) => stance.Seen.Moved(0.05f, -0.35f, -0.15f, pitch: 45);
    public static Placement Crouched(GunStance stance) => stance.Seen.Moved(-0.02f, 0.005f, -0.015f, roll: 10);

    /// <summary>One list for each view and hand.</summary>
    public static weaponTransformData Of(GunStance stance, bool leftHanded)
    {
        var preset = new weaponTransformData { weaponID = 0 };
        Add(ThirdPerson, Carried(stance), right: !leftHanded);
        Add(FirstPerson, Seen(stance), right: true);
        if (!stance.OneHanded) return preset;
        foreach (var right in new[] { true, false })
        {
            Add(HalfOfPair(right), Carried(stance.OneHanded), right);
            Add(SeenHalfOfPair(right), Seen(stance.OneHanded), right);
        }
        return preset;

        void Add(string list, (string Name, Placement Spot)[] poses, bool right) => preset.objectsTransformInfoList.Add(new()
        {
            Name = list,
            objectTransformInfoList = [.. poses.Select(pose => pose.Spot.OnSide(right))
                .Select(static spot => new objectTransformInfo { objectPosition = spot.Place, objectRotation = spot.Turn })],
        });
    }
}
