namespace Zelmar;

/// <summary>The room's floor plan and height, and the tools that lay them out.</summary>
public partial class zeroGravityRoomSystem
{
    /// <summary>For debugging: whether an object is over the floor plan.</summary>
    public class objectInfo
    {
        public Transform objectTransform;
        public bool isInside;
    }

    /// <summary>The corners, in order. They count where they stand at the start.</summary>
    public List<Transform> roomPointsList = new();
    public Transform highestPointPoisition, lowestPointPosition;
    public Transform roomPointsParent;
    public float offsetOnNewRoomPoint = 2;

    public bool debugModeActive;
    public bool debugModeListActive;
    public List<objectInfo> objectInfoList = new();

    List<Vector2> roomPoints2DList = new();

    void fixFloorPlan() => roomPoints2DList = roomPointsList.ConvertAll(static point => new Vector2(point.Position.X, point.Position.Z));

    bool contains(Vector3 position) => ContainsPoint(position.X, position.Z) && checkInsideFarthestPosition(position);

    /// <summary>Over the floor plan: a line from there along x crosses its edges an odd number of times.</summary>
    public bool ContainsPoint(float x, float z)
    {
        var inside = false;
        for (int i = 0, j = roomPoints2DList.Count - 1; i < roomPoints2DList.Count; j = i++)
        {
            var (a, b) = (roomPoints2DList[i], roomPoints2DList[j]);
            inside ^= z >= a.Y != z >= b.Y && x < a.X + (z - a.Y) * (b.X - a.X) / (b.Y - a.Y);
        }
        return inside;
    }

    public bool checkInsideFarthestPosition(Vector3 position) =>
        lowestPointPosition && highestPointPoisition
        && position.Y > lowestPointPosition.Position.Y && position.Y < highestPointPoisition.Position.Y;

    void addDebugRecord(Transform thing)
    {
        if (!objectInfoList.Exists(record => record.objectTransform == thing)) objectInfoList.Add(new() { objectTransform = thing });
    }

    void updateDebugRecords()
    {
        foreach (var record in objectInfoList)
            record.isInside = record.objectTransform && ContainsPoint(record.objectTransform.Position.X, record.objectTransform.Position.Z);
    }

    // ---- for whoever builds a room

    public Transform addRoomPoint() => addRoomPoint(roomPointsList.Count - 1);

    /// <summary>A new corner after that one, a little way off.</summary>
    public Transform addRoomPoint(int afterIndex)
    {
        var point = new SceneObject("", roomPointsParent ? roomPointsParent : Transform).Transform;
        if (afterIndex >= 0) point.LocalPosition = roomPointsList[afterIndex].LocalPosition + new Vector3(1, 0, 1) * offsetOnNewRoomPoint;
        roomPointsList.Insert(afterIndex + 1, point);
        renameRoomPoints();
        return point;
    }

    public void removeRoomPoint(int index)
    {
        SceneObject.DestroyNow(roomPointsList[index].SceneObject);
        roomPointsList.RemoveAt(index);
    }

    public void removeAllRoomPoints()
    {
        while (roomPointsList.Count > 0) removeRoomPoint(0);
    }

    public void renameRoomPoints()
    {
        for (var i = 0; i < roomPointsList.Count; i++) roomPointsList[i].Name = $"{i + 1}";
    }
}
