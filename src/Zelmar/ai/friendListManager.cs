namespace Zelmar;

/// <summary>The companions that follow a player, as its menu lists them.</summary>
public class friendListManager : Component
{
    public void removeAllFriends() => NotBuilt.Yet();
}
