namespace Zelmar;

public partial class headTrack : OnAnimatorIKComponent
{
}
