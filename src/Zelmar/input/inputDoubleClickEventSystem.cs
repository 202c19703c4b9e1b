namespace Zelmar;

/// <summary>Fires once the button it is bound to has been pressed often enough in time.</summary>
public class inputDoubleClickEventSystem : Component
{
    public bool checkDoubleClickEnabled = true;
    public int numberOfClicksToActivateInput;
    /// <summary>Seconds from one press to the next.</summary>
    public float maxTimeBetweenClicks = 0.4f;
    /// <summary>Counts the seconds from the first press to the last instead.</summary>
    public bool useMaxTimeDuringAllClicks;
    public float maxTimeForAllClicks;
    public EventList eventOnActivateInput = new();

    int currentNumberOfClicks;
    /// <summary>The last press, or the first of those that count together.</summary>
    float lastTimeClickUsed = float.NegativeInfinity;

    public void checkClickInput()
    {
        if (!checkDoubleClickEnabled) return;
        if (useMaxTimeDuringAllClicks) countInWindow();
        else countByGaps();
    }

    void countByGaps()
    {
        var pressedInTime = Time.Now < lastTimeClickUsed + maxTimeBetweenClicks;
        currentNumberOfClicks = pressedInTime ? currentNumberOfClicks + 1 : 1;
        lastTimeClickUsed = Time.Now;
        if (currentNumberOfClicks < numberOfClicksToActivateInput) return;
        currentNumberOfClicks = 0;
        eventOnActivateInput.Invoke();
    }

    void countInWindow()
    {
        if (currentNumberOfClicks == 0) lastTimeClickUsed = Time.Now;
        currentNumberOfClicks++;
        var pressedInTime = Time.Now - lastTimeClickUsed < maxTimeForAllClicks;
        var enough = currentNumberOfClicks >= numberOfClicksToActivateInput;
        if (!enough && pressedInTime) return;

        currentNumberOfClicks = 0;
        Log.Write(!enough ? "too much wait" : pressedInTime ? "pressed in time" : "amount pressed, but too much wait");
        if (enough && pressedInTime) eventOnActivateInput.Invoke();
    }
}
