namespace Zelmar;

public partial class headBob : Component
{
}
