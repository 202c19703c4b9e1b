namespace Game.Content;

/// <summary>The plan's streets as chains of nodes: one at each junction, and one half way along each block, where cars appear.</summary>
static class RoadNodes
{
    /// <summary>The road is felt for from here, and the tyres roll here.</summary>
    static readonly Vector3 aboveAsphalt = new(0, 0.01f, 0);

    public static void Lay(CityPlan city)
    {
        var root = new SceneObject("Road Nodes", city.Root).Transform;
        var junctions = city.Junctions.ToDictionary(junction => junction, junction =>
        {
            var (northwards, eastwards) = (Add(root, junction.Middle), Add(root, junction.Middle));
            (northwards.crossing, eastwards.crossing) = (eastwards, northwards);
            return (Northwards: northwards, Eastwards: eastwards);
        });

        // free places go to the nodes that were made first, which must not all lie in the south-west
        var streets = city.Streets.ToArray();
        new System.Random(8).Shuffle(streets);
        foreach (var street in streets)
        {
            Node End(Junction junction) => street.Yaw == 0 ? junctions[junction].Northwards : junctions[junction].Eastwards;
            var (from, middle, to) = (End(street.From), Add(root, street.Middle), End(street.To));
            (middle.previousNode, middle.nextNode) = (from.Transform, to.Transform);
            from.nextNode = to.previousNode = middle.Transform;

            var mark = middle.SceneObject.AddComponent<SphereCollider>();
            mark.IsTrigger = true;
            mark.Notices = 0;
            mark.Radius = 0.05f;
        }
    }

    static Node Add(Transform root, Vector3 place)
    {
        var node = new SceneObject("Road Node", root) { Layer = GameLayers.RoadNodes }.AddComponent<Node>();
        node.Transform.Position = place + aboveAsphalt;
        node.widthDistance = CityPlan.LaneOffset;
        return node;
    }
}
