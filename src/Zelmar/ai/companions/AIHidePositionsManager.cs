namespace Zelmar;

/// <summary>The places of a level where companions go when they are told to hide.</summary>
public class AIHidePositionsManager : Component
{
    public List<Transform> hidePositionList = new();

    /// <summary>A metre ahead of the last one.</summary>
    public Transform addNewWayPoint()
    {
        var place = new SceneObject((hidePositionList.Count + 1).ToString(), Transform).Transform;
        place.Position = hidePositionList.Count == 0 ? Transform.Position : hidePositionList[^1].Position + hidePositionList[^1].Forward;
        hidePositionList.Add(place);
        return place;
    }
}
