namespace Game.Shell;

/// <summary>The side of a road, as seen from each node to its next one. One drives on the right, so the left side runs backwards.</summary>
public enum WayMove { Right = 2, Left = 3 }

/// <summary>A point on the middle line of a road. Vehicles are placed at those that have a collider.</summary>
public sealed class Node : Component
{
    public const string TwoWay = "TwoWay";

    public Transform previousNode, nextNode;
    /// <summary>From the middle line to the middle of a lane.</summary>
    public float widthDistance;
    public string mode = TwoWay;
    /// <summary>At a junction: the other road's node in the same place.</summary>
    public Node crossing;

    List<AIVehicle> queue;

    /// <summary>Who is in the junction or waits for it, in the order of their coming. Both of its nodes have the same.</summary>
    internal List<AIVehicle> Queue => queue ??= crossing.queue ?? [];

    /// <summary>Where that side of the road leads; none at its end, and against a one-way road.</summary>
    public Transform Neighbour(WayMove way) => way == WayMove.Right ? nextNode : mode == TwoWay ? previousNode : null;
}
