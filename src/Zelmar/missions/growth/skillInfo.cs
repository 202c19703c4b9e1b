namespace Zelmar;

public class skillCategoryInfo
{
    public string Name = "";
    public List<skillInfo> skillInfoList = new();
}

/// <summary>Something that is bought for skill points, once or in several steps.</summary>
public class skillInfo
{
    public string Name = "";
    /// <summary>Off: the start does not tell its listeners anything.</summary>
    public bool skillEnabled = true;
    public string skillDescription = "";
    /// <summary>Of the first purchase.</summary>
    public int neededSkillPoints = 1;
    public bool skillUnlocked;
    /// <summary>Bought.</summary>
    public bool skillActive;
    /// <summary>There is nothing more to buy.</summary>
    public bool skillComplete;

    // ---- an amount, which a purchase sets

    public bool useFloatValue;
    public float currentValue, valueToConfigure;
    public eventParameters.eventToCallWithAmount eventToInitializeSkill = new();
    public eventParameters.eventToCallWithAmount eventToIncreaseSkill = new();

    // ---- a flag, which a purchase sets

    public bool useBoolValue;
    public bool currentBoolState, boolStateToConfigure;
    public eventParameters.eventToCallWithBool eventToInitializeBoolSkill = new();
    public eventParameters.eventToCallWithBool eventToActivateBoolSkill = new();
    /// <summary>At the start, in place of the event that passes the flag.</summary>
    public bool useTwoEventsForActiveAndNotActive;
    public EventList eventToInitializeSkillActive = new();
    public EventList eventToInitializeSkillNotActive = new();

    // ---- further steps

    public bool useSkillLevel;
    /// <summary>The step that is bought next; on the last one it stays.</summary>
    public int currentSkillLevel;
    public List<skillLevelInfo> skillLevelInfoList = new();

    public bool skillCompleteFromTemplate;

    /// <summary>How many of its steps are bought.</summary>
    public int stepsBought => currentSkillLevel + (skillComplete ? 1 : 0);

    /// <summary>None: it has no steps, or was not bought yet.</summary>
    skillLevelInfo nextStep => useSkillLevel && skillActive ? skillLevelInfoList.ElementAtOrDefault(currentSkillLevel) : null;

    /// <summary>Of the next purchase.</summary>
    public int cost => !useSkillLevel || !skillActive ? neededSkillPoints : nextStep?.neededSkillPoints ?? 0;

    /// <summary>The step that was bought; none for the first purchase.</summary>
    internal skillLevelInfo buy()
    {
        var step = nextStep;
        if (step != null)
        {
            skillComplete = currentSkillLevel == skillLevelInfoList.Count - 1;
            if (!skillComplete) currentSkillLevel++;
        }
        else if (!useSkillLevel) skillComplete = true;
        skillActive = true;

        if (useFloatValue) eventToIncreaseSkill.Invoke(currentValue = valueToConfigure);
        if (useBoolValue) eventToActivateBoolSkill.Invoke(currentBoolState = boolStateToConfigure);
        if (step is { useFloatValue: true }) step.eventToIncreaseSkill.Invoke(step.currentValue);
        if (step is { useBoolValue: true }) step.eventToActivateBoolSkill.Invoke(step.currentBoolState);
        return step;
    }

    /// <summary>As if everything were bought.</summary>
    internal void complete()
    {
        currentValue = valueToConfigure;
        currentBoolState = boolStateToConfigure;
        skillUnlocked = skillActive = true;
        currentSkillLevel = skillLevelInfoList.Count - 1;
    }

    internal void notifyInitialized()
    {
        if (useFloatValue) eventToInitializeSkill.Invoke(currentValue);
        if (useBoolValue && useTwoEventsForActiveAndNotActive)
            (currentBoolState ? eventToInitializeSkillActive : eventToInitializeSkillNotActive).Invoke();
        else if (useBoolValue) eventToInitializeBoolSkill.Invoke(currentBoolState);
        if (nextStep is { useFloatValue: true } amount) amount.eventToInitializeSkill.Invoke(amount.currentValue);
        if (nextStep is { useBoolValue: true } flag) flag.eventToInitializeBoolSkill.Invoke(flag.currentBoolState);
    }
}

/// <summary>A further step of a skill.</summary>
public class skillLevelInfo
{
    public string skillLevelDescription = "";
    public int neededSkillPoints = 1;

    public bool useFloatValue;
    public float currentValue;
    public eventParameters.eventToCallWithAmount eventToInitializeSkill = new();
    public eventParameters.eventToCallWithAmount eventToIncreaseSkill = new();

    public bool useBoolValue;
    public bool currentBoolState;
    public eventParameters.eventToCallWithBool eventToInitializeBoolSkill = new();
    public eventParameters.eventToCallWithBool eventToActivateBoolSkill = new();
}

/// <summary>The skills with which a kind of character begins.</summary>
public class skillSettingsTemplate : DataAsset
{
    public int characterTemplateID;
    public List<skillTemplateCategoryInfo> skillTemplateCategoryInfoList = new();
}

public class skillTemplateCategoryInfo
{
    public string Name = "";
    public List<skillTemplateInfo> skillTemplateInfoList = new();
}

public class skillTemplateInfo
{
    public string Name = "";
    public bool skillEnabled = true;
    public bool skillComplete;
}
