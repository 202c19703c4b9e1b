namespace Zelmar;

/// <summary>Fires when enough of its keys are pressed: together, or one after the other in a fixed order.</summary>
public class pressMultipleKeysActionInputSystem : Component
{
    public bool checkPressKeysEnabled = true;
    public int numberOfKeysToPress;
    public bool resetNumberOfKeysPressedAtEnd;
    public bool resetNumberOfKeysPressedIfNotCorrectOrder;
    /// <summary>Counting starts again after so many seconds without a press.</summary>
    public bool resetNumberOfKeysAfterDelay;
    public float maxDelayToPressKeys;
    /// <summary>The late press itself does not count either.</summary>
    public bool cancelActionIfMaxDelayReached;
    public EventList eventToUseOnKeysPressed = new();
    public bool showDebugPrint;

    int currentNumberOfKeysPressed;
    float lastTimeKeyPressed;

    public void setCheckPressKeysEnabledState(bool state) => checkPressKeysEnabled = state;

    public void setPressedKeyState(bool state)
    {
        if (!mayCount()) return;
        Log.WriteIf(showDebugPrint, state ? "increasing counter" : "decreasing counter");
        // A key may come up whose press was forgotten for being late.
        count(Math.Max(0, currentNumberOfKeysPressed + (state ? 1 : -1)));
    }

    /// <summary>Keys are numbered from 0 in the order in which they have to be pressed.</summary>
    public void setPressedKeyStateInOrder(int keyNumber)
    {
        if (!mayCount()) return;
        if (keyNumber == currentNumberOfKeysPressed)
        {
            Log.WriteIf(showDebugPrint, "increasing counter");
            count(currentNumberOfKeysPressed + 1);
        }
        else count(resetNumberOfKeysPressedIfNotCorrectOrder ? 0 : currentNumberOfKeysPressed);
    }

    bool mayCount()
    {
        if (!checkPressKeysEnabled) return false;
        if (!checkIfDelayComplete() || !cancelActionIfMaxDelayReached) return true;
        Log.WriteIf(showDebugPrint, "cancelling action");
        return false;
    }

    public bool checkIfDelayComplete()
    {
        if (!resetNumberOfKeysAfterDelay || lastTimeKeyPressed <= 0 || Time.Now <= lastTimeKeyPressed + maxDelayToPressKeys) return false;
        currentNumberOfKeysPressed = 0;
        lastTimeKeyPressed = 0;
        Log.WriteIf(showDebugPrint, "Pressed out of time, cancelling action");
        return true;
    }

    void count(int keys)
    {
        currentNumberOfKeysPressed = keys;
        lastTimeKeyPressed = Time.Now;
        if (keys < numberOfKeysToPress) return;
        if (resetNumberOfKeysPressedAtEnd) currentNumberOfKeysPressed = 0;
        Log.WriteIf(showDebugPrint, "Action activated, reseting");
        eventToUseOnKeysPressed.Invoke();
    }
}
