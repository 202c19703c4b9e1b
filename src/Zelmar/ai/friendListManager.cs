namespace Zelmar;

public partial class friendListManager : Component
{
}
