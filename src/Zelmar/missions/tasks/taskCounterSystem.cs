/*
 * Keeps a count and a complete flag, both changed in increaseMultipleTaskCounter, where the other
 * counting methods end up. Named tasks switch their own flag first and then count by one. An event
 * fires only when the count crosses numberOfTasks, upwards or, if allowed, back down.
 */
namespace Zelmar;

public class taskInfo
{
    public string taskName = "";
    public bool taskComplete;
}

/// <summary>Counts what is done, by name or not, and tells when it is enough.</summary>
public class taskCounterSystem : Component
{
    public bool taskCounterEnabled = true;
    public int numberOfTasks;
    public List<taskInfo> taskInfoList = new();
    public int currentTaskCounter;
    public bool taskComplete;
    public bool showDebugPrint;
    public EventList eventOnTaskCounterComplete = new();
    /// <summary>What is complete can be undone again by counting down.</summary>
    public bool checkIfUndoTaskComplete;
    public EventList eventOnUndoTaskComplete = new();

    public void increaseTaskCounter() => increaseMultipleTaskCounter(1);
    public void decreaseTaskCounter() => increaseMultipleTaskCounter(-1);
    public void decreaseMultipleTaskCounter(int amount) => increaseMultipleTaskCounter(-amount);
    /// <summary>
    /// Adds the full number to what is there: from 2 of 5 the count becomes 7, and it then takes 3
    /// single steps down to undo it.
    /// </summary>
    public void completeTaskCounter() => increaseMultipleTaskCounter(numberOfTasks);

    public void increaseMultipleTaskCounter(int amount)
    {
        if (!taskCounterEnabled || taskComplete && !(checkIfUndoTaskComplete && amount < 0)) return;
        Log.WriteIf(showDebugPrint, $"{(amount > 0 ? "Increasing" : "Decreasing")} Task Counter In {Math.Abs(amount)}");
        currentTaskCounter = Math.Max(currentTaskCounter + amount, 0);

        var isEnough = currentTaskCounter >= numberOfTasks;
        // Only a crossing fires. With 3 tasks, 2 plus 2 gives 4 and completes; down to 3 is still
        // enough, and 2 undoes it.
        if (isEnough == taskComplete) return;
        taskComplete = isEnough;
        Log.WriteIf(showDebugPrint, isEnough ? "Task Complete" : "Undoing task Complete");
        (isEnough ? eventOnTaskCounterComplete : eventOnUndoTaskComplete).Invoke();
    }

    public void addTaskCompleteState(string taskName) => setTaskState(taskName, state: true);
    public void removeTaskCompleteState(string taskName) => setTaskState(taskName, state: false);

    void setTaskState(string taskName, bool state)
    {
        // For named tasks the list decides the number, over any value set by hand.
        numberOfTasks = taskInfoList.Count;
        // Of equal names, each call takes the first that is still in the other state. Unknown
        // names and repeats count nothing.
        if (taskInfoList.Find(task => task.taskName == taskName && task.taskComplete != state) is not { } found) return;
        found.taskComplete = state;
        increaseMultipleTaskCounter(state ? 1 : -1);
    }
}
