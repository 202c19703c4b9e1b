using Game.City;
namespace Game.Tests;
public class TempTests
{
    [Fact]
    public void Free()
    {
        using var host = new Host(1);
        Content.SceneList.Register();
        Scenes.Load("Gameplay");
        host.Run(0.5f);
        var plan = new CityPlan();
        var text = new System.Text.StringBuilder();
        foreach (var place in new[] { Places.Market, Places.BuildingSite, Places.Garage, Places.Harbour, Places.Corner, Places.Park })
        {
            text.AppendLine(place.Name + "  x from -31 to 31 step 2, z from 31 down");
            for (var z = 31f; z >= -31; z -= 2)
            {
                text.Append($"{z,4} ");
                for (var x = -31f; x <= 31; x += 2)
                {
                    var at = plan.Middle(place) + new Vector3(x, 0, z);
                    var hit = Physics.OverlapCapsule(at + Vector3.UnitY * 0.9f, at + Vector3.UnitY * 1.8f, 0.75f, hitTriggers: false);
                    var roof = Physics.Raycast(at + Vector3.UnitY * 2.5f, Vector3.UnitY, out _, 30, hitTriggers: false);
                    text.Append(hit.Length > 0 ? '#' : roof ? 'r' : '.');
                }
                text.AppendLine();
            }
        }
        string[] mine = ["Fuse", "Board", "Parcel", "Radio", "Mira", "Otto"];
        foreach (var spot in SceneObject.FindComponents<Spot>().Where(s => mine.Any(s.Name.Contains)))
        {
            var at = spot.Transform.Position;
            var hit = Physics.OverlapCapsule(at + Vector3.UnitY * 0.6f, at + Vector3.UnitY * 1.5f, 0.3f);
            text.AppendLine(spot.Name + " " + at + " " + string.Join(", ", hit.Select(h => h.Name)));
        }
        File.WriteAllText("/tmp/e/free.txt", text.ToString());
    }
}
