namespace Zelmar;

/// <summary>Markers on the screen that show where to go.</summary>
public partial class playerScreenObjectivesSystem : Component
{
    public void addElementToPlayerList(SceneObject obj, bool addMapIcon, bool useCloseDistance, float radiusDistance, bool showOffScreen,
        bool showMapWindowIcon, bool showDistanceInfo, bool showDistanceOffScreenInfo, string objectiveIconName,
        bool useCustomObjectiveColor, Color objectiveColor, bool removeCustomObjectiveColor, int buildingIndex, float iconOffset,
        bool addIconOnRestOfPlayers) => NotBuilt.Yet();
    public void removeElementFromListByPlayer(SceneObject objectToCheck) => NotBuilt.Yet();
    public void removeElementListFromListByPlayer(List<Transform> objectToCheckList) => NotBuilt.Yet();
    public void pauseOrResumeShowObjectives(bool state) => NotBuilt.Yet();
}
