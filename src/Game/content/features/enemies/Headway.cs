namespace Game.Content;

/// <summary>An AI that runs on one spot, because of something that its path knows nothing of, steps aside and tries again.</summary>
sealed class Headway : Component
{
    const float Patience = 1.5f, SecondsAside = 0.9f, Aside = 3;
    const float Step = 0.5f;

    public findObjectivesSystem Senses;

    Vector3 lastPlace;
    float lastMoved;

    AINavMesh Legs => Senses.AINavMeshManager;
    bool Runs => (Senses.onSpotted || Legs.followingPartner) && !Senses.AIPaused && !Senses.canUseAttackActive &&
        !Senses.randomWalkPositionActive && Legs.followingTarget && !Legs.moveNavMeshPaused &&
        Legs.currentMovementDirection != Vector3.Zero;

    public static void AddTo(Character fighter) =>
        fighter.AddBeside<Headway>("Way Round").Senses = fighter.Hub.mainFindObjectivesSystem;

    protected override void OnFrame()
    {
        if (!Senses) return;
        var place = Senses.Transform.Position;
        if (!Runs || Vector3.Distance(place, lastPlace) > Step) (lastPlace, lastMoved) = (place, Time.Now);
        if (Time.Now < lastMoved + Patience) return;

        lastMoved = Time.Now;
        if (!Senses.onSpotted)
        {
            // two companions who try to get round each other would end at a wall, so they don't mind each other for a moment
            Legs.useDynamicObstacleDetection = false;
            CallLater(SecondsAside, () => Legs.useDynamicObstacleDetection = true);
            return;
        }
        var way = Maths.Yawed(Legs.currentMovementDirection with { Y = 0 }, Chance.Pick([-110f, -80, 80, 110])).Normalized;
        if (!NavigationMesh.SamplePosition(place + way * Aside, out var ground, maxDistance: 1)) return;
        Transform.Position = ground;
        Senses.stepAsideTo(Transform);
        CallLater(SecondsAside, () => Senses.setRandomWalkPositionState(0));
    }
}
