namespace Zelmar;

public partial class playerCharactersManager
{
    public void setNumberOfPlayers(bool creatingCharactersOnEditor) => NotBuilt.Yet();
    public void addExtraPlayerOnSceneForMultiplayer(int numberOfExtraPlayers) => NotBuilt.Yet();

    public cameraStates getCameraStateByName(string cameraStateName) => cameraStatesList.Find(state => state.Name == cameraStateName);
    public void setCameraConfiguration(bool creatingCharactersOnEditor) => NotBuilt.Yet();
    public void updateHUD(bool creatingCharactersOnEditor) => NotBuilt.Yet();
    public void updateCanvasValuesByPlayer(SceneObject playerControllerGameObject, SceneObject pauseManagerObject, SceneObject newCanvasPanel) => NotBuilt.Yet();

    public void enableOrDisableSingleCameraState(bool state, bool creatingCharactersOnEditor) => NotBuilt.Yet();
    public void enableOrDisableDynamicSplitCameraState(bool state, bool creatingCharactersOnEditor) => NotBuilt.Yet();
}
