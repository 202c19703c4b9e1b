namespace Game.Content;

/// <summary>Who fights with his hands and can't get to his target steps back and throws stones at it.</summary>
sealed class StoneThrowing : Component
{
    const float Reach = 16, Damage = 8;
    /// <summary>Who is higher up or farther off than that is out of reach of a blow.</summary>
    const float TooHigh = 1.2f, TooFar = 2.5f;
    /// <summary>Whoever stands so much lower is struck at over his head.</summary>
    const float TooLow = 1;
    /// <summary>From nearer, the edge above him would be in the way.</summary>
    const float Nearest = 6;
    /// <summary>Seconds: until he gives up the way, with his arm back, and after a throw.</summary>
    const float Patience = 1.5f, WindUp = 0.7f, Rest = 1.8f;
    const float SecondsBetweenLooks = 0.4f, SecondsOfAStone = 8;

    static SceneObject Stone => field ? field : field = GrenadesFeature.Stone(Damage);

    public findObjectivesSystem Senses;

    readonly NavigationPath way = new();
    float nextLook, lastOnHisWay;
    bool standsOff, throws;

    AINavMesh Legs => Senses.AINavMeshManager;
    Animator Animator => Senses.playerControllerManager.animator;
    bool CanHit => standsOff && Senses.currentDistanceToTarget < Reach && Senses.checkIfTargetVisible(0);

    bool IsHigherUp => Senses.targetToAttack.Transform.Position.Y - Senses.Transform.Position.Y > TooHigh;

    public static void AddTo(Character fighter) => fighter.Add<StoneThrowing>().Senses = fighter.Hub.mainFindObjectivesSystem;

    protected override void OnFrame()
    {
        if (!Senses || !standsOff && !Senses.onSpotted) return;
        if (Time.Now >= nextLook) Look();
        if (!standsOff) return;
        Senses.lookAtCurrentPlaceToShoot();
        if (!throws && CanHit) StartRoutine(Throw());
    }

    void Look()
    {
        nextLook = Time.Now + SecondsBetweenLooks;
        if (!IsShutOut()) lastOnHisWay = Time.Now;
        if (standsOff == Time.Now > lastOnHisWay + Patience) return;
        standsOff = !standsOff;
        var keepsOff = standsOff && IsHigherUp;
        Legs.minDistanceToMoveBack = keepsOff ? Nearest : 0;
        if (keepsOff) Legs.enableCustomMinDistance(Nearest + 1);
        else Legs.disableCustomMinDistance();
    }

    bool IsShutOut()
    {
        if (!Senses.onSpotted || Senses.AIPaused || Senses.AIDead || !Senses.targetToAttack) return false;
        var (feet, target) = (Senses.Transform.Position, Senses.targetToAttack.Transform.Position);
        var arrives = NavigationMesh.CalculatePath(feet, target, way) && way.Status == PathStatus.Complete;
        if (IsHigherUp) return !arrives;
        var end = way.Corners.Count > 0 ? way.Corners[^1] : feet;
        if (!arrives) return Vector3.Distance(end, target) > TooFar;
        // into water a way is complete that ends at its edge: once he stands there, he gets no nearer
        return Vector3.Distance(feet, end) < 1 && (!Senses.insideMinDistanceToAttack || feet.Y - target.Y > TooLow);
    }

    IEnumerator Throw()
    {
        throws = true;
        try
        {
            Animator.SetBool(ThrowingArm.WindingUp, true);
            yield return Wait.Seconds(WindUp);
            Animator.SetBool(ThrowingArm.WindingUp, false);
            if (!CanHit) yield break;
            Animator.SetTrigger(ThrowingArm.Lobs);
            Launch();
            yield return Wait.Seconds(Rest);
        }
        finally
        {
            Animator.SetBool(ThrowingArm.WindingUp, false);
            throws = false;
        }
    }

    void Launch()
    {
        var (from, target) = (Transform.TransformPoint(new(0.35f, 1.8f, 0.5f)), Senses.placeToShoot.Position);
        var stone = SceneObject.Instantiate(Stone, from, Maths.LookRotation(target - from));
        stone.GetComponent<Body>().Velocity = ZLM_Utils.getParableSpeed(from, target, Transform.Forward, Transform,
            objectiveFoundOnRaycast: true, useMaxDistanceWhenNoSurfaceFound: false, maxDistanceWhenNoSurfaceFound: 0);
        var own = Senses.playerControllerManager.mainCollider;
        Physics.IgnoreCollision(stone.GetComponent<Collider>(), own, ignore: true);
        stone.GetComponent<launchedObjects>().setCurrentPlayerAndCollider(SceneObject, own);
        SceneObject.Destroy(stone, SecondsOfAStone);
    }
}
