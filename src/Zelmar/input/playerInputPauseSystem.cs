namespace Zelmar;

/// <summary>Switches named sets of a player's action groups off, and later on again those that were on.</summary>
public class playerInputPauseSystem : Component
{
    public class inputCategoryInfo
    {
        public string Name;
        public List<inputInfo> inputInfoList = new();
        internal bool paused;
    }

    public class inputInfo
    {
        public string inputName;
        public bool previousActiveState;
    }

    public List<inputCategoryInfo> inputCategoryInfoList = new();
    public playerInputManager mainPlayerInputManager;

    /// <summary>A second pause changes nothing: the first one knows what was on.</summary>
    public void pauseInputByCategory(string categoryName)
    {
        foreach (var category in inputCategoryInfoList)
        {
            if (category.Name != categoryName || category.paused) continue;
            category.paused = true;
            foreach (var info in category.inputInfoList)
                info.previousActiveState = mainPlayerInputManager.setPlayerInputMultiAxesStateAndGetPreviousState(false, info.inputName);
        }
    }

    public void resumeInputByCategory(string categoryName)
    {
        foreach (var category in inputCategoryInfoList)
        {
            if (category.Name != categoryName) continue;
            category.paused = false;
            foreach (var info in category.inputInfoList)
                if (info.previousActiveState) mainPlayerInputManager.setPlayerInputMultiAxesState(true, info.inputName);
        }
    }
}
