namespace Game.Content;

/// <summary>
/// A crate on the tower crane's rope swings to and fro over the top floor. It knocks down whoever neither looks nor ducks.
/// </summary>
sealed class SwungLoad : Component
{
    const float Rope = 20.3f, Degrees = 15, Size = 1.3f, SeenFrom = 120;
    /// <summary>To and fro. Whom it has knocked down has time to get up and step aside.</summary>
    const float Seconds = 13;
    /// <summary>Metres per second. It swings slower, but has to catch up when somebody has been in its way.</summary>
    const float Fastest = 5;

    public Transform Hook;
    public Body Crate;

    /// <summary>It rests while nobody looks, and goes on from there.</summary>
    float swungFor;

    public static void AddTo(Site building)
    {
        // below the end of the jib
        var hook = Marks.Put("Load Hook", building.Root, new(0.9f, 34.7f, 7.5f));
        Figures.Show("Rope", hook, new MeshBuilder().Bar(Vector3.Zero, Vector3.Down * Rope, 0.05f).Build("Rope"),
            Paint.Material(Paint.Iron));
        var look = new MeshBuilder().In(Paint.Wood).Block(Vector3.Down * Size, new(Size)).In(Paint.Signal)
            .Block(Vector3.Down * Size * 0.6f, new(Size + 0.02f, 0.16f, Size + 0.02f));
        var crate = Figures.Show("Swung Load", building.Root, look.Build("Load"), Paint.Material(Color.White),
            hook.LocalPosition + Vector3.Down * Rope);
        crate.Layer = GameLayers.LooseThings;
        var bulk = crate.AddComponent<BoxCollider>();
        (bulk.Centre, bulk.Size) = (Vector3.Down * Size / 2, new(Size));
        var load = crate.AddComponent<SwungLoad>();
        load.Hook = hook;
        load.Crate = crate.AddComponent<Body>();
        load.Crate.Mass = 300;
        load.Crate.UseGravity = false;
        load.Crate.FreezeRotation = true;

        var blow = crate.AddComponent<damageCharacterOnCollision>();
        blow.killCharacterOnCollision = blow.addForceToRigidbodies = false;
        blow.applyDamageWhenPushCharacter = blow.pushCharacterOnCollision = true;
        blow.useMinimumCollisionSpeed = true;
        blow.minimumCollisionSpeed = 1.5f;
        blow.applyFixedDamageValue = true;
        blow.fixedDamageValue = 8;
        blow.extraForceOnCollision = 4;
        blow.useRemoteEventOnObjectsFound = true;
        blow.remoteEventNameList = [Dizziness.Name];
        building.Spot("In The Load's Way", new(0.9f, 12, 7.5f), yaw: 90);
    }

    /// <summary>It is sent along its arc with a speed of its own, or it would only shove.</summary>
    protected override void OnPhysicsStep()
    {
        if (!Hook) return;
        if (!Camera.Main || Vector3.Distance(Camera.Main.Transform.Position, Hook.Position) > SeenFrom)
        {
            if (Crate.Velocity != Vector3.Zero) Crate.Velocity = Vector3.Zero; // and it falls asleep
            return;
        }
        swungFor += Time.Delta;
        var lean = Degrees * MathF.Sin(swungFor * MathF.Tau / Seconds);
        Hook.LocalEulerAngles = new(0, 0, lean);
        Crate.Velocity = Maths.ClampLength((Hook.TransformPoint(Vector3.Down * Rope) - Transform.Position) / Time.Delta, Fastest);
    }
}
