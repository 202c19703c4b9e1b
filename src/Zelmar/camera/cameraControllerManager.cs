namespace Zelmar;

/// <summary>
/// What the rest of a character asks of the camera that follows it. A camera that lacks a value answers -1, false or none.
/// </summary>
public abstract class cameraControllerManager : Component
{
    public virtual bool isFirstPersonActive() => false;
    public virtual bool isMoveInXAxisOn2_5d() => false;
    /// <summary>A side view has sent him to its plane, and he is on his way.</summary>
    public virtual bool isPlayerMovingOntoPlane() => false;
    public virtual Vector3 getOriginalLockedCameraPivotPosition() => Vector3.Zero;
    public virtual void changeCameraFov(bool state) { }
    public virtual Transform getLockedCameraTransform() => null;
    public virtual void crouch(bool isCrouching) { }
    public virtual void setMainCameraFovStartAndEnd(float startTargetValue, float endTargetValue, float speed) { }
    public virtual float getOriginalCameraFov() => -1;
    public virtual bool isPlayerLookingAtTarget() => false;
    public virtual void setShakeCameraState(bool state, string stateName) { }
    public virtual float getLastTimeMoved() => -1;
    public virtual void setDrivingState(bool state) { }
    public virtual bool is2_5ViewActive() => false;
    public virtual bool istargetToLookLocated() => false;
    public virtual void setPlayerAndCameraParent(Transform newParent) { }
    public virtual void stopShakeCamera() { }
    public virtual Transform getCurrentTargetToLook() => null;
    public virtual void setUpdatePlayerCameraPositionOnLateUpdateActiveState(bool state) { }
    public virtual void setUpdatePlayerCameraPositionOnFixedUpdateActiveState(bool state) { }
}
