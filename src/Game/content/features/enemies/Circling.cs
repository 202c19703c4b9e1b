namespace Game.Content;

/// <summary>While it is somebody else's turn, a fighter keeps to a ring round his target, midway between his two neighbours.</summary>
sealed class Circling : Component
{
    const float Radius = 3.2f, JoinsWithin = 6;
    /// <summary>Degrees by which he heads along the ring at a time: more would lead him through its middle.</summary>
    const float LongestStep = 35;
    const float Pace = 0.8f, SecondsBetweenLooks = 0.3f;

    public findObjectivesSystem Senses;

    AIBrain brain;
    AIAroundManager turns;
    bool circles;
    float nextLook;

    AINavMesh Legs => Senses.AINavMeshManager;

    bool Waits => Senses.onSpotted && !Senses.AIPaused && !Senses.searchingWeapon && brain && brain.waitToActivateAttackActive &&
        !Senses.isAIBehaviorAttackInProcess() && turns && turns.SceneObject == Senses.targetToAttack;

    public static void AddTo(Character fighter) =>
        fighter.AddBeside<Circling>("Place In The Ring").Senses = fighter.Hub.mainFindObjectivesSystem;

    protected override void OnFrame()
    {
        if (!Senses || !circles && !Senses.onSpotted) return;
        if (Time.Now >= nextLook) Look();
        if (!circles) return;
        if (Waits) Senses.lookAtCurrentPlaceToShoot();
        else Leave();
    }

    void Look()
    {
        nextLook = Time.Now + SecondsBetweenLooks;
        if (!brain || !brain.systemActive) brain = Array.Find(Senses.GetComponents<AICombatBrain>(), static brain => brain.systemActive);
        turns = Senses.targetToAttack ? Senses.targetToAttack.GetComponent<AIAroundManager>() : null;
        if (Waits && IsNear(Senses.Transform) && FindPlace()) Join();
        else if (circles) Leave();
    }

    void Join()
    {
        circles = true;
        Senses.stepAsideTo(Transform);
        Legs.enableCustomNavMeshSpeed(Pace);
    }

    void Leave()
    {
        circles = false;
        Senses.setRandomWalkPositionState(0);
        Legs.disableCustomNavMeshSpeed();
    }

    Vector3 Bearing(Transform fighter) => (fighter.Position - turns.Transform.Position) with { Y = 0 };
    bool IsNear(Transform fighter) => fighter && Vector3.Distance(fighter.Position, turns.Transform.Position) < JoinsWithin;

    /// <summary>Where a wall or an edge breaks the ring he stays where he is on it. False when there is no room at all.</summary>
    bool FindPlace()
    {
        var own = Bearing(Senses.Transform).Normalized;
        var (left, right) = (360f, 360f);
        foreach (var other in turns.charactersAround)
        {
            if (other == Senses.Transform || !IsNear(other)) continue;
            var angle = (Maths.SignedAngle(own, Bearing(other), Vector3.Up) + 360) % 360;
            (left, right) = (MathF.Min(left, 360 - angle), MathF.Min(right, angle));
        }
        return TryPlace(Maths.Yawed(own, Maths.Clamp((right - left) / 2, -LongestStep, LongestStep))) || TryPlace(own);
    }

    bool TryPlace(Vector3 bearing)
    {
        var middle = turns.Transform.Position;
        if (!NavigationMesh.SamplePosition(middle + bearing * Radius, out var ground, maxDistance: 1)) return false;
        if (Physics.Linecast(ground + Vector3.Up, middle + Vector3.Up, Masks.Ground, hitTriggers: false)) return false;
        Transform.Position = ground;
        return true;
    }
}
