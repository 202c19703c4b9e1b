namespace Game.Content;

/// <summary>The orders, as the hero gives them and as a companion takes them. Every AI can: an enemy may be turned.</summary>
public sealed class Orders : Component
{
    public const string Follow = "Follow", Wait = "Wait", Attack = "Attack", Hide = "Hide", Lend = "Lend", Change = "Morph";
    public static readonly string[] All = [Follow, Wait, Attack, Hide, Lend, Change];

    /// <summary>Metres to his leader, over the ground: who is farther behind leaves every fight, until he is half as near.</summary>
    const float FarBehind = 30;
    /// <summary>For so long he doesn't turn round for whoever shoots after him.</summary>
    const float SecondsToGetAway = 8;

    public findObjectivesSystem Senses;

    bool catchesUp;
    float leftAt;

    AINavMesh Legs => Senses.AINavMeshManager;
    playerController Body => Senses.playerControllerManager;

    public static void AddGiver(Character player)
    {
        var friends = player.Hub.mainFriendListManager = player.Add<friendListManager>();
        friends.friendManagerEnabled = true;
        friends.playerControllerManager = player.Controller;
        friends.mainCollider = player.Controller.mainCollider;
        player.RemoteEventWithObject("Add AI To Friend List Manager").Bind(friends, static (friends, friend) => friends.addFriend(friend));
        player.RemoteEventWithTransform("Remove AI From Friend List Manager")
            .Bind(friends, static (friends, friend) => friends.removeFriend(friend));

        var attack = player.Add<customOrderBehaviorToAttack>();
        attack.tagToLocate = [Tags.Enemy];
        attack.maxDistanceToTarget = 40;
        Enter(Follow, player.Add<customOrderBehaviorToFollow>());
        Enter(Wait, player.Add<customOrderBehaviorToWait>());
        Enter(Attack, attack);
        Enter(Hide, player.Add<customOrderBehaviorToHide>());
        var lend = player.Add<customOrderBehaviorToBorrowWeapon>();
        lend.useParableSpeed = true;
        Enter(Lend, lend);
        Enter(Change, player.Add<ShapeOrder>());

        void Enter(string name, customOrderBehavior behavior) => friends.orderInfoList.Add(new()
        {
            Name = name, orderName = name, closeMenuOnOrderSelected = true, checkCharacterToReceiveOrdersComponent = true,
            useCustomOrderBehavior = true, mainCustomOrderBehavior = behavior, getCustomTargetFromBehavior = true,
            sendPlayerOnOrder = name == Lend,
        });
    }

    public static void AddTaker(Character character)
    {
        var known = character.Hub.mainCharacterToReceiveOrders = character.Add<characterToReceiveOrders>();
        var armed = character.Has<FirearmsFeature>() || character.Has<MeleeFeature>();
        var changes = character.Has<BeastFeature>();
        foreach (var name in All)
            known.characterOrderInfoList.Add(new() { Name = name, orderEnabled = name == Lend ? armed : name != Change || changes });
        if (changes) ShapeOrder.Prepare(character);

        var orders = character.Add<Orders>();
        orders.Senses = character.Hub.mainFindObjectivesSystem;
        orders.Senses.AINavMeshManager.eventOnPartnerFound.Bind(orders, static orders => orders.LeavePost());
        character.RemoteEventWithTransform(Follow).Bind(orders, static (orders, leader) => orders.ComeAlong(leader));
        character.RemoteEventWithTransform(Wait).Bind(orders, static (orders, _) => orders.Stay());
        character.RemoteEventWithTransform(Attack).Bind(orders, static (orders, enemy) => orders.GoFor(enemy));
        character.RemoteEventWithTransform(Hide).Bind(orders, static (orders, place) => orders.TakeCover(place));
    }

    void LeavePost() => Senses.returnToPositionAfterNoEnemiesFound = Senses.returnToPositionWhenNoiseChecked = false;

    void ComeAlong(Transform leader)
    {
        DropEverything(keepsWatch: true);
        Legs.setTargetType(isFriendly: true, isObject: false);
        Legs.follow(leader);
    }

    void Stay()
    {
        DropEverything(keepsWatch: false);
        Legs.wait(null);
    }

    void GoFor(Transform enemy)
    {
        DropEverything(keepsWatch: true);
        Senses.addEnemy(enemy.SceneObject);
        Senses.enemyAlert(enemy.SceneObject);
        Legs.attack(enemy);
    }

    void TakeCover(Transform place)
    {
        DropEverything(keepsWatch: false);
        Legs.setTargetType(isFriendly: false, isObject: true);
        Legs.hide(place);
    }

    /// <summary>One who keeps no watch starts no fight, but still answers a blow.</summary>
    void DropEverything(bool keepsWatch)
    {
        Senses.checkThreatsEnabled = keepsWatch;
        Senses.setCheckTargetsOnTriggerPausedState(!keepsWatch);
        Senses.setPauseTargetDetectionOnTriggerDuration(float.PositiveInfinity);
        Senses.resetAITargets();
    }

    bool IsLeftBehind() => Legs.partner && !HasOrders &&
        ((Legs.partner.Position - Senses.Transform.Position) with { Y = 0 }).Length() > (catchesUp ? FarBehind / 2 : FarBehind);

    bool HasOrders => Legs.attacking || Legs.waiting || Legs.hiding;

    void KeepUp()
    {
        if (IsLeftBehind() != catchesUp)
        {
            catchesUp = !catchesUp;
            leftAt = Time.Now;
            if (!HasOrders) DropEverything(keepsWatch: !catchesUp);
        }
        Senses.useMaxDistanceRangeToDetectTargets = catchesUp && Time.Now < leftAt + SecondsToGetAway;
    }

    protected override void OnFrame()
    {
        KeepUp();
        var isBeast = Body.customCharacterControllerActive;
        if (isBeast && ShapeOrder.NeedsHands(Body)) ShapeOrder.ChangeBack(Body);
        var ducks = Legs.hiding && !Legs.anyTargetToReach() && !isBeast;
        if (ducks != Body.crouching && Body.playerOnGround && !Senses.AIPaused) Body.crouch();
    }
}
