/*
 * Applies quality level, screen size, window mode and anti-aliasing to the engine, each setter
 * doing nothing while graphicSettingsEnabled is off. Quality and size are picked by name through
 * choose, which marks one entry as current and hands back its index before the engine is touched.
 * The index of the size is used again later, when setGameWindowedState needs a size for the new
 * mode.
 */
namespace Zelmar;

/// <summary>Picture quality and screen size, chosen by the names that a drop-down shows.</summary>
public class graphicQualitySettingsSystem : Component
{
    public abstract class settingInfo
    {
        public string Name;
        /// <summary>
        /// An entry that has this set is not applied again, so one preset to true has no effect
        /// until another has been chosen.
        /// </summary>
        public bool isCurrentSetting;
        public bool useEventsOnStateChange;
        public EventList eventOnStateChange = new();
    }

    public class qualitySettingInfo : settingInfo
    {
        /// <summary>See <see cref="Quality.Level"/>.</summary>
        public int qualityValue;
    }

    public class resolutionSettingInfo : settingInfo
    {
        /// <summary>Width and height in pixels.</summary>
        public Vector2 resolutionValues;
    }

    public bool graphicSettingsEnabled = true;
    public bool canChangeGameWindowedStateEnabled = true;
    public bool canChangeAntiAliasingEnabled = true;
    /// <summary>Off: a window stays a window when it gets another size.</summary>
    public bool fullScreenOnResolutionChange = true;
    public List<qualitySettingInfo> qualitySettingInfoList = new();
    public List<resolutionSettingInfo> resolutionSettingInfoList = new();
    public bool useEventsOnResolutionChange;
    public EventList eventOnResolutionChange = new();
    public bool showDebugPrint;

    public int currentSettingIndex;
    /// <summary>
    /// Starts at 0, so before any choice setGameWindowedState takes the first size in the list.
    /// </summary>
    public int currentResolutionIndex;

    public void setGraphicQualityValue(string settingName)
    {
        if (!choose(qualitySettingInfoList, settingName, "Quality", ref currentSettingIndex)) return;
        var setting = qualitySettingInfoList[currentSettingIndex];
        // When the engine is already at this level, the entry is still marked as current, but its
        // event is not raised.
        if (Quality.Level != setting.qualityValue)
        {
            Quality.Level = setting.qualityValue;
            if (setting.useEventsOnStateChange) setting.eventOnStateChange.Invoke();
        }
        Log.WriteIf(showDebugPrint, $"Quality Settings configured as {setting.Name}");
    }

    public void setScreenResolution(string settingName)
    {
        if (!choose(resolutionSettingInfoList, settingName, "Resolution", ref currentResolutionIndex)) return;
        var setting = resolutionSettingInfoList[currentResolutionIndex];
        var size = setting.resolutionValues;
        // A size that already matches is not set again, and then the window mode stays too,
        // whatever fullScreenOnResolutionChange says.
        if (size != ZLM_Utils.getScreenResolution())
            Screen.SetSize((int)size.X, (int)size.Y, fullScreenOnResolutionChange || Screen.IsFullScreen);
        // Both events follow each newly chosen entry, even if the screen already had that size;
        // the quality event needs a real change of level.
        if (setting.useEventsOnStateChange) setting.eventOnStateChange.Invoke();
        if (useEventsOnResolutionChange) eventOnResolutionChange.Invoke();
        Log.WriteIf(showDebugPrint, $"Resolution Settings configured as {setting.Name}");
    }

    /// <summary>Marks the entry as the current one. False when there is nothing to change.</summary>
    bool choose<T>(List<T> settings, string settingName, string kind, ref int currentIndex) where T : settingInfo
    {
        if (!graphicSettingsEnabled) return false;
        var index = settings.FindIndex(setting => setting.Name == settingName);
        if (index < 0) Log.WriteIf(showDebugPrint, $"{kind} Settings not found {settingName}");
        // An unknown name and the entry already in use both end here, with the marks and the index
        // untouched.
        if (index < 0 || settings[index].isCurrentSetting) return false;
        // Keeps a single entry marked: choosing index 1 of three gives false, true, false.
        for (var i = 0; i < settings.Count; i++) settings[i].isCurrentSetting = i == index;
        currentIndex = index;
        return true;
    }

    /// <summary>True is the full screen. Without a list of sizes, the size stays.</summary>
    public void setGameWindowedState(bool state)
    {
        if (!graphicSettingsEnabled || !canChangeGameWindowedStateEnabled) return;
        // An index outside the list gives null instead of throwing. With an empty list, index 0
        // finds no entry and the present screen size is used.
        var size = resolutionSettingInfoList.ElementAtOrDefault(currentResolutionIndex)?.resolutionValues ??
            ZLM_Utils.getScreenResolution();
        // The chosen size is applied only together with a change of mode.
        if (Screen.IsFullScreen != state) Screen.SetSize((int)size.X, (int)size.Y, state);
        Log.WriteIf(showDebugPrint, $"Windowed Settings configured as {state}");
    }

    public void setAntiAliasingState(string level)
    {
        // Text that is not a number is dropped without a message.
        if (Texts.TryNumber(level, out int samples)) setAntiAliasingState(samples);
    }

    public void setAntiAliasingState(int level)
    {
        if (!graphicSettingsEnabled || !canChangeAntiAliasingEnabled) return;
        Quality.AntiAliasing = level;
        Log.WriteIf(showDebugPrint, $"AntiAliasing Settings configured as {level}");
    }
}
