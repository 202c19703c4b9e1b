namespace Zelmar;

/// <summary>
/// Everything that can be ridden or driven has seats. Whoever only needs to know what is ridden asks here.
/// <para>The files follow a rider's way: Seats (what is known of them), Places (where to get off), Boarding, Actions (with
/// animations).</para>
/// </summary>
public abstract partial class mainRiderSystem : Component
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

    public bool showDebugPrint;

    /// <summary>What moves below the seats.</summary>
    protected abstract SceneObject ridden { get; }
    protected abstract Body rideBody { get; }
    protected abstract Vector3 rideUp { get; }
    /// <summary>What is in the way of one who gets off, and what they stand on.</summary>
    protected abstract LayerMask getOffLayers { get; }

    // ---- for whoever rides anything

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
