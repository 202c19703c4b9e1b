/*
 * Keeps a building, a floor and their mapCreator, and hands the two transforms to that mapCreator
 * together with the object set last.
 */
namespace Zelmar;

/// <summary>On a trigger: what passes through shows on this building's and floor's map from then on.</summary>
public class buildingAndFloorObjectInfoSystem : Component
{
    public mapCreator mapCreatorManager;
    public Transform buildingParent;
    public Transform floorParent;
    public SceneObject currentObjectToChangeBuildingInfo;

    public void setBuildingFloorInfo(Transform newBuildingParent, Transform newFloorParent, mapCreator newMapCreator)
    {
        buildingParent = newBuildingParent;
        floorParent = newFloorParent;
        mapCreatorManager = newMapCreator;
    }

    public void setCurrentObjectToChangeBuildingInfo(SceneObject newObject) => currentObjectToChangeBuildingInfo = newObject;

    /// <summary>
    /// Call setCurrentObjectToChangeBuildingInfo first, as the object stays set from one call to
    /// the next; without a mapCreatorManager nothing happens.
    /// </summary>
    public void setBuildingAndFloorInfoToObject()
    {
        if (mapCreatorManager)
            mapCreatorManager.setBuildingAndFloorInfoToObject(currentObjectToChangeBuildingInfo, buildingParent, floorParent);
    }
}
