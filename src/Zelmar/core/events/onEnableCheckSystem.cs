namespace Zelmar;

/// <summary>Fires an event whenever its object is switched on.</summary>
public class onEnableCheckSystem : Component
{
    public bool checkEnabled;
    public EventList eventOnEnabled = new();

    protected override void OnEnable()
    {
        if (checkEnabled) eventOnEnabled.Invoke();
    }
}
