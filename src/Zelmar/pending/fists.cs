namespace Zelmar;

public partial class headTrack
{
    public bool lookInOppositeDirectionOutOfRange;
}
