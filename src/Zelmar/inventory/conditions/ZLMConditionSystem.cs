namespace Zelmar;

/// <summary>Remembers the condition trigger in which a player has last been, so that it can be asked again.</summary>
public class ZLMConditionSystem : Component
{
    public bool conditionSystemEnabled = true;
    public ZLMConditionInfo currentZLMConditionInfo;

    public void setCurrentZLMConditionInfo(ZLMConditionInfo newInfo)
    {
        if (conditionSystemEnabled) currentZLMConditionInfo = newInfo;
    }

    public void checkIfConditionComplete()
    {
        if (conditionSystemEnabled && currentZLMConditionInfo) currentZLMConditionInfo.checkIfConditionComplete();
    }

    public void refreshConditionSystemCheckStatus() => checkIfConditionComplete();
}
