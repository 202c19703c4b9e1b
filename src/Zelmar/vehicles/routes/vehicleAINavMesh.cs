namespace Zelmar;

/// <summary>
/// An AI driver. It steers for a marker, which lies on its path over the navigation mesh or is carried along a circuit, and gives
/// the vehicle the same axes that a player would. Its speeds are in miles an hour.
/// </summary>
public class vehicleAINavMesh : AINavMesh
{
    public const float mphPerMetre = 2.2369363f;

    public enum BrakeCondition { NeverBrake, TargetDirectionDifference, TargetDistance }

    public bool vehicleAIActive = true;
    /// <summary>On a circuit too, the way to the marker is found on the navigation mesh.</summary>
    public bool useNavmeshActive;
    public bool autoBrakeOnRemoveTarget;
    public float maxSpeed;

    public BrakeCondition m_BrakeCondition = BrakeCondition.TargetDistance;
    /// <summary>The share of its speed that is left at full caution.</summary>
    public float m_CautiousSpeedFactor = 0.05f;
    public float m_CautiousMaxAngle = 50;
    public float m_CautiousMaxDistance = 100;
    public float m_CautiousAngularVelocityFactor = 30;

    public float m_SteerSensitivity = 0.05f, m_AccelSensitivity = 0.04f, m_BrakeSensitivity = 1;
    // nobody drives quite straight, or quite evenly
    public float m_LateralWanderDistance = 3, m_LateralWanderSpeed = 0.1f;
    public float m_AccelWanderAmount = 0.1f, m_AccelWanderSpeed = 0.1f;
    /// <summary>For a driver who keeps his lane: he swerves at least so far from a vehicle that he touches.</summary>
    public float minAvoidDistance;

    public bool m_StopWhenTargetReached;
    public float m_ReachTargetThreshold = 2;

    public inputActionManager mainInputActionManager;
    public vehicleHUDManager mainVehicleHudManager;
    public Body m_Rigidbody;
    public Transform vehicleTransform;
    public Transform m_Target;

    // ---- state

    public bool driving;
    public bool usingTrackActive;
    public Vector2 currentInputValues;
    public float currentSpeed;
    public float cautiousnessRequired;

    float m_RandomPerlin;
    float m_AvoidOtherCarTime, m_AvoidOtherCarSlowdown, m_AvoidPathOffset;

    bool canDrive => mainInputActionManager && m_Rigidbody;
    Vector3 levelMove => AIMoveInput.moveInput with { Y = 0 };

    protected override void OnCreate()
    {
        base.OnCreate();
        m_RandomPerlin = Chance.Value * 100;
        if (!m_Rigidbody) m_Rigidbody = GetComponent<Body>();
        if (!vehicleTransform) vehicleTransform = Transform;
    }

    protected override void OnStart()
    {
        base.OnStart();
        setUsedByAIState(true);
    }

    // ---- on a circuit

    protected override void OnPhysicsStep()
    {
        if (!vehicleAIActive || !usingTrackActive || !canDrive) return;
        if (!m_Target || !driving)
        {
            letGo(overrideState: true);
            return;
        }
        var offset = driveToMarker(m_BrakeCondition,
            useNavmeshActive ? levelMove.Length() : Vector3.Distance(m_Target.Position, vehicleTransform.Position));
        if (m_StopWhenTargetReached && offset.Length() < m_ReachTargetThreshold) driving = false;
    }

    // ---- over the navigation mesh

    public override void updateAIControllerInputValues()
    {
        if (usingTrackActive || !canDrive) return;
        if (!followingTarget || !m_Target) letGo(overrideState: true);
        else
        {
            m_Target.Position = pathCorners.Count > 0 ? pathCorners[Math.Min(1, pathCorners.Count - 1)]
                : (currentTarget ? currentTarget : vehicleTransform).Position;
            m_Target.Rotation = Maths.LookRotation(levelMove, Vector3.Up, m_Target.Rotation);
            driveToMarker(BrakeCondition.TargetDistance, levelMove.Length());
        }
        if (mainVehicleHudManager) setOnGroundState(mainVehicleHudManager.isVehicleOnGround());
    }

    /// <summary>It has no eyes to turn.</summary>
    public override void updateAICameraInputValues() { }

    public override void removeTarget()
    {
        base.removeTarget();
        if (autoBrakeOnRemoveTarget && mainVehicleHudManager) mainVehicleHudManager.activateAutoBrakeOnGetOff();
    }

    // ---- wheel and pedals

    /// <summary>Answers where it aims, as the vehicle sees it.</summary>
    Vector3 driveToMarker(BrakeCondition rule, float distance)
    {
        currentSpeed = m_Rigidbody.Velocity.Length() * mphPerMetre;
        cautiousnessRequired = caution(rule, distance);
        var desiredSpeed = Maths.Lerp(maxSpeed, maxSpeed * m_CautiousSpeedFactor, cautiousnessRequired);

        var avoids = Time.Now < m_AvoidOtherCarTime;
        if (avoids) desiredSpeed *= m_AvoidOtherCarSlowdown;
        var aside = avoids ? m_AvoidPathOffset : m_LateralWanderDistance * (2 * wander(m_LateralWanderSpeed) - 1);
        var aim = vehicleTransform.InverseTransformPoint(m_Target.Position + m_Target.Right * aside);

        var sensitivity = desiredSpeed < currentSpeed ? m_BrakeSensitivity : m_AccelSensitivity;
        var throttle = Maths.Clamp((desiredSpeed - currentSpeed) * sensitivity, -1, 1) *
            (1 - m_AccelWanderAmount + wander(m_AccelWanderSpeed) * m_AccelWanderAmount);
        var steer = Maths.Clamp(MathF.Atan2(aim.X, aim.Z) * Maths.Rad2Deg * m_SteerSensitivity, -1, 1);

        // rolling backwards too fast, the brake pedal would only reverse harder
        if (throttle < 0 && Vector3.Dot(m_Rigidbody.Velocity, vehicleTransform.Forward) < 0) throttle = -throttle;
        currentInputValues = new(steer, throttle);
        mainInputActionManager.overrideInputValues(currentInputValues, newFootBrake: throttle, newHandBrake: 0, overrideState: true);
        return aim;
    }

    float wander(float speed) => Maths.Noise(Time.Now * speed, m_RandomPerlin);

    /// <summary>From 0, for full speed, to 1.</summary>
    float caution(BrakeCondition rule, float distance)
    {
        if (rule == BrakeCondition.NeverBrake) return 0;
        var spinningAngle = m_Rigidbody.AngularVelocity.Length() * m_CautiousAngularVelocityFactor;
        if (rule == BrakeCondition.TargetDistance)
            return MathF.Max(Maths.InverseLerp(0, m_CautiousMaxAngle, spinningAngle),
                Maths.InverseLerp(m_CautiousMaxDistance, 0, distance));
        var heading = m_Rigidbody.Velocity.Length() > maxSpeed * 0.1f ? m_Rigidbody.Velocity : vehicleTransform.Forward;
        return Maths.InverseLerp(0, m_CautiousMaxAngle, MathF.Max(spinningAngle, Maths.Angle(m_Target.Forward, heading)));
    }

    void letGo(bool overrideState)
    {
        currentInputValues = Vector2.Zero;
        if (mainInputActionManager)
            mainInputActionManager.overrideInputValues(Vector2.Zero, newFootBrake: -1, newHandBrake: 1, overrideState);
    }

    protected override void OnContactStay(Contact contact) => setCollisionDetected(contact);

    /// <summary>For a second it steers away from another vehicle, and slows down if that is ahead.</summary>
    public void setCollisionDetected(Contact contact)
    {
        var other = contact.Collider.Body;
        if (!other || !applyDamage.isVehicle(other.SceneObject)) return;
        var where = vehicleTransform.InverseTransformPoint(other.Transform.Position);
        m_AvoidOtherCarTime = Time.Now + 1;
        m_AvoidOtherCarSlowdown = where.Z > 0 ? 0.5f : 1;
        m_AvoidPathOffset = -MathF.Max(m_LateralWanderDistance, minAvoidDistance) * Maths.Sign(where.X);
    }

    // ---- switches

    public void SetTarget(Transform newTarget)
    {
        m_Target = newTarget;
        driving = true;
    }
    public void setDrivingState(bool state) => driving = state;
    public void setUsingTrackActive(bool state) => usingTrackActive = state;
    public void setVehicleAIActiveState(bool state) => vehicleAIActive = state;

    public void setUsedByAIState(bool state)
    {
        if (mainVehicleHudManager) mainVehicleHudManager.setUsedByAIState(state);
    }

    public void enableOrDisableAIObject(bool state)
    {
        if (SceneObject.ActiveSelf == state) return;
        if (state) SceneObject.SetActive(true);
        pauseAI(!state);
        SceneObject.SetActive(state);
        setUsedByAIState(state);
        if (!state) letGo(overrideState: false);
    }
}
