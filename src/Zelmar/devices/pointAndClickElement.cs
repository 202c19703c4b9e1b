namespace Zelmar;

/// <summary>Something that can be clicked on in the point-and-click mode.</summary>
public partial class pointAndClickElement : Component
{
    public SceneObject objectToUse;
    public bool useElementTextInfo;
    public string elementTextInfo = "";
    public bool useCustomElementName;
    public string customElementName = "";
    public bool useOnOffDeviceState;
    public bool useCustomElementMinDistance;
    public float customElementMinDistance;
    public bool disablePanelAfterUse;
    public bool activePanelAfterStopUse;
    public bool isDevice() => NotBuilt.Yet(false);
    public bool isFriend() => NotBuilt.Yet(false);
    public Transform getPositionForNavMesh(Vector3 playerPosition) => NotBuilt.Yet<Transform>();
    public void setHoveringPointAndClickElementState(bool state) => NotBuilt.Yet();
    public bool checkIfRemove() => NotBuilt.Yet(false);
    public void removeElement() => NotBuilt.Yet();
}
