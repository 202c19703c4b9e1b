using Game.City;

namespace Game.Content;

/// <summary>Where a web can hold: on the houses of the city's plan. Nobody aims at twenty metres a second, so this does it.</summary>
public sealed class Anchors : Component
{
    /// <summary>Metres. A hold lies at least so far above the hero and ahead of him, and no farther away than the last.</summary>
    const float Above = 4, Ahead = 6, Reach = 62;
    /// <summary>How much a metre to the side counts against a hold, and how many metres it is worth to change hands.</summary>
    const float SideWeight = 0.7f, OtherHandBonus = 3;

    public List<Bounds> Houses = [];

    /// <summary>The point of a house nearest to the one wished for, with nothing between it and hand or eye.</summary>
    /// <param name="lastSide">1 when the last web went to the right, -1 to the left.</param>
    public bool Find(Vector3 hand, Vector3 eye, Vector3 wish, int lastSide, out Vector3 hold)
    {
        var heading = ((wish - hand) with { Y = 0 }).Normalized;
        var right = Vector3.Cross(Vector3.Up, heading);
        var least = float.MaxValue;
        hold = default;
        foreach (var house in Houses)
        {
            // a little inside, so that a ray to it meets the wall below the roof's edge
            var point = Vector3.Clamp(wish, house.Min + new Vector3(0.4f), house.Max - new Vector3(0.4f));
            if (!IsOfUse(point - hand, heading)) continue;

            var aside = Vector3.Dot(point - wish, right);
            var cost = (point - wish - right * aside * (1 - SideWeight)).Length() - (aside * lastSide < 0 ? OtherHandBonus : 0);
            if (cost >= least || !Physics.Linecast(eye, point, out var hit, Masks.Scenery, hitTriggers: false)) continue;
            cost += Vector3.Distance(hit.Point, point);
            if (cost >= least || !IsOfUse(hit.Point - hand, heading)) continue;
            if (!Physics.Linecast(hand, hit.Point + hit.Normal * 0.3f, Masks.Scenery, hitTriggers: false))
            {
                hold = hit.Point;
                least = cost;
            }
        }
        return least < float.MaxValue;
    }

    static bool IsOfUse(Vector3 way, Vector3 heading) => way.Y > Above && Vector3.Dot(way, heading) > Ahead && way.Length() < Reach;
}
