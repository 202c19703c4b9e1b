/*
 * Runs each timed job as a routine of its own that counts up the seconds, shows them in a row if
 * there is one, and makes the things at the end. A job is in craftObjectInTimeInfoList from its
 * start until its time is up, and that list is what gets saved. Restored jobs enter the same list
 * and go through the same routine.
 */
namespace Zelmar;

/// <summary>Jobs that take their time. They go on while the menu is closed.</summary>
public partial class craftingUISystem
{
    public List<craftObjectInTimeInfo> craftObjectInTimeInfoList = new();

    const float secondsBeforeRestoredJobs = 0.5f;

    public class craftObjectInTimeInfo
    {
        public string objectName;
        public string objectCategoryName;
        public int amount;
        /// <summary>Seconds for one piece.</summary>
        public float timeToCraftObject;
        public Routine craftObjectCoroutine;
        public bool objectCreatedOnWorkbench;
        public int workbenchID;
        public craftingObjectButtonInfo currentCraftingObjectButtonInfo;

        /// <summary>
        /// Seconds spent on all pieces together. When saved they are shared out: 4 pieces of 10
        /// seconds with 20 worked are saved as 10 - 20 / 4 = 5 seconds each, so the restored job
        /// takes the remaining 4 * 5 = 20.
        /// </summary>
        internal float secondsWorked;
    }

    /// <summary>
    /// The time is filled in even if the recipe isn't a timed one, so the returned value decides.
    /// An unknown recipe gives false and 0.
    /// </summary>
    public bool isObjectCreatedInTime(string categoryName, string objectName, out float time)
    {
        var blueprint = findBlueprint(categoryName, objectName);
        time = blueprint ? blueprint.timeToCraftObject : 0;
        return blueprint && blueprint.craftObjectInTime;
    }

    public void craftObjectInTime(float time)
    {
        // The choice, the amount and the bench are noted in the job now, because the player may
        // choose something else or leave before it ends.
        var atBench = menuOpenedFromWorkbench && currentCraftingWorkbenchSystem;
        craftObjectInTimeInfoList.Add(new()
        {
            objectName = currentObjectSelectedName,
            objectCategoryName = currentObjectCategorySelectedName,
            amount = currentAmountToCreate,
            timeToCraftObject = time,
            objectCreatedOnWorkbench = atBench,
            workbenchID = atBench ? currentCraftingWorkbenchSystem.workbenchID : 0,
        });
        begin(craftObjectInTimeInfoList[^1]);
    }

    void begin(craftObjectInTimeInfo job) => job.craftObjectCoroutine = StartRoutine(work(job));

    IEnumerator work(craftObjectInTimeInfo job)
    {
        var total = job.timeToCraftObject * job.amount;
        // May be null when there is no template for rows; the job then runs unseen.
        var row = job.currentCraftingObjectButtonInfo = freeJobRow();
        if (row)
        {
            row.assign(job.objectCategoryName, job.objectName, mainCraftingSystem.mainInventorymanager);
            row.showProgress(total, total);
        }
        // With a total of 0 the loop is skipped and the things are made at once.
        while (job.secondsWorked < total)
        {
            job.secondsWorked += Time.Delta;
            if (row) row.showProgress(MathF.Max(0, total - job.secondsWorked), total);
            yield return null;
        }

        // Taken off the list before the things are made, so that a finished job is no longer
        // counted or saved.
        craftObjectInTimeInfoList.Remove(job);
        if (row) row.release();
        var done = createObjects(job.amount, job.objectCategoryName, job.objectName, job.objectCreatedOnWorkbench, job.workbenchID);
        // The things are made in any case; the message and the new lists are left out while the
        // menu is closed.
        if (!menuOpened) yield break;
        if (done) announceSuccess(job.objectName, job.amount);
        else announceFailure(job.objectName);
        refreshLists();
    }

    // ---- for saved games

    public bool anyObjectToCraftInTimeActive() => craftObjectInTimeInfoList.Count > 0;

    /// <summary>What is left of each.</summary>
    public List<craftObjectInTimeSimpleInfo> getCraftObjectInTimeInfoList() =>
        craftObjectInTimeInfoList.ConvertAll(static job => new craftObjectInTimeSimpleInfo
        {
            objectName = job.objectName,
            objectCategoryName = job.objectCategoryName,
            amount = job.amount,
            timeToCraftObject = job.timeToCraftObject - job.secondsWorked / job.amount,
            objectCreatedOnWorkbench = job.objectCreatedOnWorkbench,
            workbenchID = job.workbenchID,
        });

    public void setCraftObjectInTimeInfoList(List<craftObjectInTimeSimpleInfo> newList)
    {
        var restored = newList.ConvertAll(static saved => new craftObjectInTimeInfo
        {
            objectName = saved.objectName,
            objectCategoryName = saved.objectCategoryName,
            amount = saved.amount,
            timeToCraftObject = saved.timeToCraftObject,
            objectCreatedOnWorkbench = saved.objectCreatedOnWorkbench,
            workbenchID = saved.workbenchID,
        });
        // Listed at once, though work begins a little later, so that saving in between still finds
        // them.
        craftObjectInTimeInfoList.AddRange(restored);
        CallLater(secondsBeforeRestoredJobs, () => restored.ForEach(begin));
    }
}
