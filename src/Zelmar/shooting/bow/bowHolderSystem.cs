namespace Zelmar;

/// <summary>On a bow: the arrows that it takes, and the events on which its string and its sounds hang.</summary>
public class bowHolderSystem : Component
{
    /// <summary>The kind of arrow that it comes out with.</summary>
    public int bowWeaponID;
    public bool canUseMultipleArrowType;
    public List<int> bowWeaponIDList = new();

    public EventList eventOnLoadArrow = new();
    public EventList eventOnFireArrow = new();
    public EventList eventOnStartAim = new();
    public EventList eventOnEndAim = new();
    public EventList eventOnCancelBowAction = new();
    public bool showDebugPrint;

    public int getBowWeaponID() => bowWeaponID;

    public void checkEventOnLoadArrow() => raise(eventOnLoadArrow, "Event On Load Arrow");
    public void checkEventOnFireArrow() => raise(eventOnFireArrow, "Event On Fire Arrow");
    public void checkEventOnStartAim() => raise(eventOnStartAim, "Event On Start Aim");
    public void checkEventOnEndAim() => raise(eventOnEndAim, "Event On End Aim");
    public void checkEventOnCancelBowAction() => raise(eventOnCancelBowAction, "Event On Cancel Bow Action");

    void raise(EventList calls, string text)
    {
        calls.Invoke();
        if (showDebugPrint) Log.Write(text);
    }
}
