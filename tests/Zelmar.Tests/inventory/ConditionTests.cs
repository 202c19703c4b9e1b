namespace Zelmar.Tests.inventory;

public sealed class ConditionTests : IDisposable
{
    readonly Host host = new(1);
    readonly List<bool> results = [];

    public void Dispose() => host.Dispose();

    T Condition<T>() where T : ZLMConditionInfo, new()
    {
        var condition = new SceneObject("Condition").AddComponent<T>();
        condition.conditionCheckEnabled = true;
        condition.layermaskToCheck = LayerMask.All;
        condition.eventOnConditionComplete.Listen(() => results.Add(true));
        condition.eventOnConditionNotComplete.Listen(() => results.Add(false));
        return condition;
    }

    static playerComponentsManager Player()
    {
        var player = new SceneObject("Player");
        player.AddComponent<CapsuleCollider>();
        var hub = player.AddComponent<playerComponentsManager>();
        hub.mainZLMConditionSystem = player.AddComponent<ZLMConditionSystem>();
        hub.mainCurrencySystem = player.AddComponent<currencySystem>();
        hub.mainGrabbedObjectMeleeAttackSystem = player.AddComponent<grabbedObjectMeleeAttackSystem>();
        return hub;
    }

    static void Enter(ZLMConditionInfo condition, Component visitor) =>
        condition.checkTriggerInfo(visitor.GetComponent<Collider>(), isEnter: true);

    static void Leave(ZLMConditionInfo condition, Component visitor) =>
        condition.checkTriggerInfo(visitor.GetComponent<Collider>(), isEnter: false);

    [Fact]
    public void A_purchase_is_made_with_exactly_the_price_and_only_while_there_is_something()
    {
        var (shop, player) = (Condition<ZLMVendorConditionSystem>(), Player());
        shop.vendorObjectPrice = 20;
        shop.vendorObjectAmount = 1;
        player.mainCurrencySystem.currentMoneyAmount = 60;
        Enter(shop, player);
        player.mainZLMConditionSystem.refreshConditionSystemCheckStatus();
        Assert.Equal([true, false], results);
        host.Run(2);
        Assert.Equal(40, player.mainCurrencySystem.getCurrentMoneyAmount());
    }

    [Fact]
    public void A_crate_does_not_take_the_players_place()
    {
        var (gate, player) = (Condition<ZLMCurrencyConditionSystem>(), Player());
        Enter(gate, player);
        var crate = new SceneObject("Crate").AddComponent<BoxCollider>();
        Enter(gate, crate);
        Leave(gate, crate);
        Assert.Equal(player.SceneObject, gate.currentPlayer);
        Leave(gate, player);
        Assert.False(gate.currentPlayer);
    }

    [Fact]
    public void While_he_stays_each_change_is_reported_once()
    {
        var (gate, player) = (Condition<ZLMMeleeConditionSystem>(), Player());
        gate.checkConditionOnCoroutine = true;
        gate.checkBothConditionsOnCoroutineUpdate = true;
        gate.checkIfWeaponOnHand = true;
        Enter(gate, player);
        foreach (var inHand in new[] { true, false, true })
        {
            host.Run(0.2f);
            player.mainGrabbedObjectMeleeAttackSystem.carryingObject = inHand;
        }
        host.Run(0.2f);
        Assert.Equal([false, true, false, true], results);
        Leave(gate, player);
        host.Run(0.2f);
        Assert.Equal((4, false), (results.Count, gate.coroutineUpdateInProcess));
    }
}
