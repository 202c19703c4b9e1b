namespace Zelmar;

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

public partial class followObjectPositionUpdateSystem : Component
{
    public Transform objectToFollow;
}

public partial class simpleActionButton : Component
{
}

public partial class otherPowers
{
    public bool canMove;
    public bool isActionActiveInPlayer() => NotBuilt.Yet(false);
    public void inputSetAimPowerState(bool state) => NotBuilt.Yet();
    public void inputHoldOrReleaseShootPower(bool holdingButton) => NotBuilt.Yet();
    public void inputHoldShootPower() => NotBuilt.Yet();
}
