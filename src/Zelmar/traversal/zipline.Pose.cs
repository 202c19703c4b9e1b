namespace Zelmar;

public partial class zipline
{
    /// <summary>How the rider hangs below the handle.</summary>
    public class IKZiplineInfo
    {
        public List<IKGoalsZiplinePositions> IKGoals = new();
        public List<IKHintsZiplinePositions> IKHints = new();
        public Transform bodyPosition;
    }

    public class IKGoalsZiplinePositions
    {
        public string Name = "";
        public IKGoal limb;
        public Transform position;
    }

    public class IKHintsZiplinePositions
    {
        public string Name = "";
        public IKHint limb;
        public Transform position;
    }
}
