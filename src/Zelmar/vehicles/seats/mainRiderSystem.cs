namespace Zelmar;

/// <summary>Everything that can be ridden or driven has seats. Whoever only needs to know what is ridden asks here.</summary>
public abstract class mainRiderSystem : Component
{
    /// <summary>Steered by an outside controller: this object is then the controlled one, and a device below it takes the player.</summary>
    public bool isExternalVehicleController;

    /// <summary>Below that object, or where a socket on it points.</summary>
    public static mainRiderSystem findOn(SceneObject thing)
    {
        var own = thing.GetComponentInChildren<mainRiderSystem>(includeInactive: true);
        var socket = own ? null : thing.GetComponentInChildren<ZLMRiderSocketSystem>(includeInactive: true);
        return socket ? socket.getMainRiderSystem() : own;
    }

    public virtual SceneObject getVehicleCameraGameObject() => null;
    public virtual vehicleGravityControl getVehicleGravityControl() => null;
    public virtual SceneObject getVehicleGameObject() => null;
    public virtual void setTriggerToDetect(Collider newCollider) { }
    public virtual void setPlayerVisibleInVehicleState(bool state) { }
    public virtual void setResetCameraRotationWhenGetOnState(bool state) { }
    public virtual void setEjectPlayerWhenDestroyedState(bool state) { }
    public virtual Transform getCustomVehicleTransform() => null;
    public virtual void setEnteringOnVehicleFromDistanceState(bool state) { }
}
