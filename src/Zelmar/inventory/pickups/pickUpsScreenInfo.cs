namespace Zelmar;

/// <summary>Tells the player what was just picked up.</summary>
public class pickUpsScreenInfo : Component
{
    public void recieveInfo(string info) => NotBuilt.Yet();
}
