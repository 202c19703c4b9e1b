using Game.City;

namespace Game.Content;

/// <summary>The open city.</summary>
static class GameplayScene
{
    public const string Name = "Gameplay";

    public static void Build()
    {
        var plan = new CityPlan { Columns = 3, Rows = 3 };
        plan.Special[(0, 1)] = Park.Build;
        plan.Special[(2, 1)] = BuildingSite.Build;
        plan.Build();
    }
}
