namespace Zelmar;

// Views that the level fixes: rails, top-down and 2.5D. The rig is free until a zone takes it.
public partial class playerCamera
{
    public Transform lockedCameraAxis;
    public Transform lockedCameraPosition;
    public Transform lockedMainCameraTransform;
    public bool moveInXAxisOn2_5d;
    public Vector3 originalLockedCameraPivotPosition;

    public override bool isMoveInXAxisOn2_5d() => moveInXAxisOn2_5d;
    public override Vector3 getOriginalLockedCameraPivotPosition() => originalLockedCameraPivotPosition;
    public override Transform getLockedCameraTransform() => lockedMainCameraTransform;
    public override bool is2_5ViewActive() => !isCameraTypeFree() && NotBuilt.Yet<bool>();
    public bool isTemporalCameraViewToLockedCameraActive() => false;

    public void setFollowingMultipleTargetsState(bool state, bool activatingFunctionFromEditor) => NotBuilt.Yet();
    public void setMultipleTargetsToFollowList(List<Transform> newMultipleTargetsToFollowList, bool activatingFunctionFromEditor) => NotBuilt.Yet();
    public void setLockedMainCameraTransformRotation(Vector3 normal) => NotBuilt.Yet();

    // reached only in a locked view
    void updateLockedCamera() => NotBuilt.Yet();
    void followLockedCamera(float deltaTime) => NotBuilt.Yet();
    void zoomLockedCamera() => NotBuilt.Yet();
    void switchTemporaryFreeView() => NotBuilt.Yet();
}
