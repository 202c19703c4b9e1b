using static Game.City.Grounds;

namespace Game.City;

/// <summary>Sand between concrete walls, with a high backstop in the north.</summary>
static class ShootingRange
{
    public static Arena Build(Site site)
    {
        Pavements.Lay(site, Paint.Path);
        Gate(site, Places.Range, Paint.Awnings[1]);
        for (var side = 1; side < 4; side++) Wall(site, side, side == 2 ? 1.2f : 3.5f, Paint.Concrete, Paint.Signal);
        site.Box("Backstop", On(0, 0, 26.2f), new(53, 8, 1.6f), Paint.Concrete);
        site.Ramp("Bank", On(0, 0, 23.8f), new(53, 3.6f, 3.2f), Paint.Path, 0);
        for (var lane = -3; lane <= 3; lane++)
        {
            site.Box("Board", On(0, lane * 7, 25.35f, 5), new(2, 2, 0.1f), lane % 2 == 0 ? Paint.Lacquer : Paint.Iron, solid: false);
            site.Letters((lane + 4).ToString(), On(0, lane * 7, 25.25f, 6), 180, 1.7f, Paint.Cream);
        }
        return Arena.Open(site, Places.Range);
    }
}
