/*
 * Keeps a whole-number balance, mirrors it to the stat and animates a panel that shows it. The
 * balance changes at once; only the display lags, with moneyToAdd holding what is still to be
 * counted and previousMoneyAmount the number on show. A new amount restarts the panel routine,
 * which carries on from these two fields. useMoney changes the balance and the stat but leaves the
 * panel alone.
 */
namespace Zelmar;

/// <summary>A character's money, in whole units, and the panel that counts up to it. A stat mirrors it, and is what gets saved.</summary>
public class currencySystem : Component
{
    public int currentMoneyAmount;
    public string statName = "Money";
    public string extraStringContent = "$";

    public bool showTotalMoneyAmountOnChange;
    public float timeToShowTotalMoneyAmount;
    public bool increaseMoneyTextSmoothly;
    /// <summary>Seconds between two steps of the count.</summary>
    public float increaseMoneyTextRate = 0.01f;
    public float delayToStartIncreasMoneyText = 0.5f;

    public EventList eventOnReceiveMoney = new();
    /// <summary>With a text such as "+25$".</summary>
    public eventParameters.eventToCallWithString eventOnReceiveMoneyWithString = new();

    public SceneObject totalMoneyAmountPanel;
    public Text totalMoneyAmountText;
    public playerStatsSystem playerStatsManager;

    const int mostSingleSteps = 900;
    const int usualExtraStep = 12;

    /// <summary>What the count still has to show; below 0 it counts down.</summary>
    int moneyToAdd;
    /// <summary>The number that the count shows.</summary>
    int previousMoneyAmount;
    bool firstAmountAssigned;
    bool previousMoneyToAddChecked = true;
    float customMoneyChangeSpeed;
    Routine panelRoutine;

    public float getCurrentMoneyAmount() => currentMoneyAmount;
    public bool canSpendMoneyAmount(float amount) => currentMoneyAmount >= (int)amount;
    public void initializeMoneyAmount(float value) => currentMoneyAmount = (int)value;
    /// <summary>
    /// Doesn't call updateStat, so a value that comes from the stat manager isn't sent back to it.
    /// </summary>
    public void updateMoneyAmountWithoutUpdatingStatManager(int statId, float value) => currentMoneyAmount = (int)value;

    /// <summary>Quietly: no event, no panel.</summary>
    public bool useMoney(float amount)
    {
        if (!canSpendMoneyAmount(amount)) return false;
        // Cuts off the fraction just as canSpendMoneyAmount does: 10.9 counts as 10 in both, so a
        // balance of 10 ends at 0.
        currentMoneyAmount -= (int)amount;
        updateStat();
        return true;
    }

    /// <param name="customSpeed">Added to each step of a long count.</param>
    public void increaseTotalMoneyAmount(float extraValue, float customSpeed)
    {
        customMoneyChangeSpeed = customSpeed;
        increaseTotalMoneyAmount(extraValue);
    }

    /// <summary>A negative amount takes money away, also more than there is.</summary>
    public void increaseTotalMoneyAmount(float extraValue)
    {
        if (increaseMoneyTextSmoothly && moneyToAdd == 0)
        {
            previousMoneyToAddChecked = false;
            // Taken before the balance changes, and only when no count is pending. During a count
            // the new amount is added to moneyToAdd instead, and the shown number runs on without
            // a jump.
            previousMoneyAmount = currentMoneyAmount;
        }
        currentMoneyAmount += (int)extraValue;

        eventOnReceiveMoney.Invoke();
        eventOnReceiveMoneyWithString.Invoke((extraValue > 0 ? "+" : "-") + Texts.Of(MathF.Abs(extraValue)) + extraStringContent);
        updateStat();

        if (!showTotalMoneyAmountOnChange) return;
        if (increaseMoneyTextSmoothly) moneyToAdd += (int)extraValue;
        showTotalMoneyAmountPanel();
    }

    void updateStat()
    {
        if (playerStatsManager) playerStatsManager.updateStatValue(statName, currentMoneyAmount);
    }

    // ---- the panel

    public void showTotalMoneyAmountPanel()
    {
        stopShowTotalMoneyAmountPanelCoroutine();
        panelRoutine = KeepOn(showTotal(), on => hudParts.show(totalMoneyAmountPanel, on));
    }

    public void stopShowTotalMoneyAmountPanelCoroutine() => LetGoOf(panelRoutine);

    void write(int amount) => inventoryTexts.write(totalMoneyAmountText, $"{amount} {extraStringContent}");

    IEnumerator showTotal()
    {
        if (!firstAmountAssigned) write(previousMoneyAmount);
        firstAmountAssigned = true;

        if (increaseMoneyTextSmoothly)
        {
            // Only a fresh count waits. Amounts that arrive once counting has begun restart the
            // routine without this delay.
            if (!previousMoneyToAddChecked) yield return Wait.Seconds(delayToStartIncreasMoneyText);
            previousMoneyToAddChecked = true;

            var stepSize = stepFor(Math.Abs(moneyToAdd));
            while (moneyToAdd != 0)
            {
                // The clamp makes the last step fit: 1000 to count, without a custom speed, gives
                // a stepSize of 14, so 71 steps cover 994 and the last one 6.
                var step = Math.Clamp(moneyToAdd, -stepSize, stepSize);
                moneyToAdd -= step;
                write(previousMoneyAmount += step);
                yield return Wait.Seconds(increaseMoneyTextRate);
            }
        }
        // Ends on the true balance, which useMoney may have lowered during the count.
        write(currentMoneyAmount);

        yield return Wait.Seconds(timeToShowTotalMoneyAmount);
        customMoneyChangeSpeed = 0;
    }

    int stepFor(int distance)
    {
        if (distance <= mostSingleSteps) return 1;
        // For 1800 this is 1 + 2 + 12 = 15, or 1 + 2 + 50 = 53 with a custom speed of 50. The
        // outer Max keeps a negative speed from giving a step below 1.
        return Math.Max(1, 1 + distance / mostSingleSteps + (customMoneyChangeSpeed == 0 ? usualExtraStep : (int)customMoneyChangeSpeed));
    }
}
