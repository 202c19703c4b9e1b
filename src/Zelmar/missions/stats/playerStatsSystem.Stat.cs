namespace Zelmar;

public partial class playerStatsSystem
{
    /// <summary>An amount or a flag, and who hears of its changes.</summary>
    public class statInfo
    {
        public string Name = "";
        public bool statIsAmount = true;
        public float currentValue;
        /// <summary>The part of the amount that is not saved.</summary>
        public float extraCurrentValue;
        public bool currentBoolState;
        /// <summary>What it is without that which is worn; none while nothing changes it.</summary>
        internal bool? ownBoolState;

        public bool useMaxAmount;
        public float maxAmount;
        public bool useOtherStatAsMaxAmount;
        public string otherStatAsMaxAmountName = "";

        /// <summary>Off: at the start the listeners are only called, and keep their own value.</summary>
        public bool initializeStatWithThisValue = true;
        public eventParameters.eventToCallWithAmount eventToInitializeStat = new();
        public eventParameters.eventToCallWithBool eventToInitializeBoolStat = new();
        public EventList eventToInitializeStatOnComponent = new();
        public EventList eventToInitializeBoolStatOnComponent = new();

        // ---- these pass the change, as it was asked for
        public eventParameters.eventToCallWithAmount eventToIncreaseStat = new();
        public eventParameters.eventToCallWithAmount eventToUseStat = new();
        public eventParameters.eventToCallWithAmount eventToAddAmount = new();
        public eventParameters.eventToCallWithBool eventToActivateBoolStat = new();

        /// <summary>A component hears all of the above, in place of the events.</summary>
        public bool useCustomStatTypeForEvents;
        public statType customStatType;

        // ---- these pass the stat's index and its new value
        public bool useEventToSendValueOnUpdateStat;
        public eventParameters.eventToCallWithIntAndFloat eventToSendValueOnUpdateStat = new();
        public bool useEventToSendValueOnUpdateStatExternally;
        public eventParameters.eventToCallWithIntAndFloat eventToSendValueOnUpdateStatExternally = new();

        internal void notifyIncreased(float amount) => notify(eventToIncreaseStat, amount, static (to, by) => to.eventToIncreaseStat(by));
        internal void notifyUsed(float amount) => notify(eventToUseStat, amount, static (to, by) => to.eventToUseStat(by));
        internal void notifyAdded(float amount) => notify(eventToAddAmount, amount, static (to, by) => to.eventToAddAmount(by));
        internal void notifyActivated(bool on) => notify(eventToActivateBoolStat, on, static (to, on) => to.eventToActivateBoolStat(on));

        internal void notifyInitialized()
        {
            if (!initializeStatWithThisValue) notifyWithoutValue();
            else if (statIsAmount) notify(eventToInitializeStat, currentValue, static (to, value) => to.eventToInitializeStat(value));
            else notify(eventToInitializeBoolStat, currentBoolState, static (to, on) => to.eventToInitializeBoolStat(on));
        }

        void notifyWithoutValue()
        {
            if (!useCustomStatTypeForEvents)
                (statIsAmount ? eventToInitializeStatOnComponent : eventToInitializeBoolStatOnComponent).Invoke();
            else if (customStatType && statIsAmount) customStatType.eventToInitializeStatOnComponent();
            else if (customStatType) customStatType.eventToInitializeBoolStatOnComponent();
        }

        void notify<T>(EventList<T> calls, T value, Action<statType, T> tell)
        {
            if (!useCustomStatTypeForEvents) calls.Invoke(value);
            else if (customStatType) tell(customStatType, value);
        }
    }
}

/// <summary>The values with which a kind of character begins.</summary>
public class statsSettingsTemplate : DataAsset
{
    public int characterTemplateID;
    public List<statTemplateInfo> statTemplateInfoList = new();
}

public class statTemplateInfo
{
    public string Name = "";
    public float currentValue;
    public bool currentBoolState;
}
