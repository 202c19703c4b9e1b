namespace Zelmar;

public partial class playerController : Component
{
    public int playerID;
    public bool isDead;
    public bool playerMenuActive;
    public bool usingSubMenu;

    public bool checkIfPlayerDeadFromHealthComponent() => NotBuilt.Yet<bool>();
}
