namespace Game.Tests;

public class LevelTests
{
    [Fact]
    public void All_levels_can_be_won() => Script.Play(Script.Levels);
}
