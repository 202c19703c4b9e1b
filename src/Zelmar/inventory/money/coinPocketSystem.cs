namespace Zelmar;

/// <summary>Coins that a character has collected and can lose all at once. They are no money.</summary>
public class coinPocketSystem : Component
{
    public int currentCointAmount;
    public bool pickCoinsEnabled = true;

    public EventList eventOnDropAllCoins = new();
    public eventParameters.eventToCallWithInteger eventToSetAmountOfCoins = new();
    public bool useEventsOnPickedCoin;
    public EventList eventOnPickedCoin = new();

    public int getCoinAmount() => currentCointAmount;
    public bool canPickCoins() => pickCoinsEnabled;
    public void setPickCoinsEnabledState(bool state) => pickCoinsEnabled = state;

    public void addCoinAmount(int amount)
    {
        currentCointAmount += amount;
        if (useEventsOnPickedCoin) eventOnPickedCoin.Invoke();
    }

    public void dropAllCoins()
    {
        if (currentCointAmount < 1) return;
        eventToSetAmountOfCoins.Invoke(currentCointAmount);
        eventOnDropAllCoins.Invoke();
        currentCointAmount = 0;
    }
}

/// <summary>A coin for the pocket. Its own trigger's event tells it who came.</summary>
public class simpleCoinPickup : Component
{
    public int coinAmount = 1;
    public SceneObject coinGameObject;

    bool taken;

    public void checkToPickCoin(SceneObject character)
    {
        var pocket = character ? character.GetComponentInChildren<coinPocketSystem>() : null;
        if (taken || !pocket || !pocket.canPickCoins()) return;
        taken = true;
        pocket.addCoinAmount(coinAmount);
        SceneObject.Destroy(coinGameObject);
    }
}
