namespace Zelmar;

/// <summary>Lets pickups unlock a power by name, whatever part of the character it lives in.</summary>
public class powersAndAbilitiesSystem : Component
{
    public class powerInfo
    {
        public string Name;
        public EventList eventToEnable = new();
        public EventList eventToDisable = new();
    }

    public List<powerInfo> powerInfoList = [];

    public void enableGeneralPower(string powerName) => find(powerName)?.eventToEnable.Invoke();
    public void disableGeneralPower(string powerName) => find(powerName)?.eventToDisable.Invoke();

    powerInfo find(string powerName) => powerInfoList.Find(power => power.Name == powerName);
}
