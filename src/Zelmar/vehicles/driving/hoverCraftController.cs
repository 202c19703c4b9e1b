namespace Zelmar;

/// <summary>A hovercraft: engines carry it over land and water, and two levers steer it. Its speed is in metres a second.</summary>
public class hoverCraftController : hoverVehicleController
{
    public float maxSteeringTorque = 1400;
    /// <summary>Degrees that it banks at full steering.</summary>
    public float rollOnTurns = 10;
    /// <summary>For each degree that is missing from it.</summary>
    public float rollOnTurnsTorque = 20;
    /// <summary>Ends its turning when the steering is let go, and on the brake.</summary>
    public float steerBrakingTorque = 1400, brakingTorque;
    public float rollCompensationTorque = 10;
    public float timeToFlip = 2;

    public float audioEngineSpeed;
    public float engineMinVolume = 0.5f, engineMaxVolume = 1;
    public float minAudioPitch = 0.5f, maxAudioPitch = 1.2f;

    public float maxForwardAcceleration = 20;
    public float maxReverseAcceleration = 15;
    public float maxBrakingDeceleration = 30;
    /// <summary>0: it coasts.</summary>
    public float autoBrakingDeceleration;
    public float maxSpeed = 30;
    /// <summary>A share of the thrust, by the share of the top speed.</summary>
    public Curve accelerationCurve;
    public float verticalReduction = 10;
    public float maxPitchAngle = 45;
    /// <summary>Drag along its own axes.</summary>
    public Vector3 extraRigidbodyForce;

    public List<hoverEngineSettings> hoverEngineList = new();
    public OtherCarParts otherCarParts = new();
    public hoverCraftSettings settings = new();

    public class hoverEngineSettings : hoverEngine;

    public class OtherCarParts : engineParts
    {
        public Transform rightHandLebar, leftHandLebar;
    }

    public class hoverCraftSettings
    {
        /// <summary>What the engines feel for.</summary>
        public LayerMask layer;
        /// <summary>Degrees that a lever swings, at half a push.</summary>
        public float steerAngleLimit;
        /// <summary>The share of its thrust with no ground below.</summary>
        public float inAirMovementMultiplier;
    }

    readonly steeringLevers levers = new();

    protected override engineParts parts => otherCarParts;
    protected override IReadOnlyList<hoverEngine> engines => hoverEngineList;
    protected override bool mayBoost => true;

    protected override hoverTuning tuning => new()
    {
        layer = settings.layer,
        steeringTorque = maxSteeringTorque,
        yawDamping = steerBrakingTorque,
        rollOnTurns = rollOnTurns,
        rollOnTurnsTorque = rollOnTurnsTorque,
        maxSpeed = maxSpeed,
        maxForwardAcceleration = maxForwardAcceleration,
        maxReverseAcceleration = maxReverseAcceleration,
        maxBrakingDeceleration = maxBrakingDeceleration,
        autoBrakingDeceleration = autoBrakingDeceleration,
        accelerationCurve = accelerationCurve,
        inAirMovementMultiplier = settings.inAirMovementMultiplier,
        steepestClimb = maxPitchAngle,
        climbReduction = verticalReduction,
        drag = extraRigidbodyForce,
        timeToFlip = timeToFlip,
        audioEngineSpeed = audioEngineSpeed,
        audioVolume = new(engineMinVolume, engineMaxVolume),
        audioPitch = new(minAudioPitch, maxAudioPitch),
    };

    public override void vehicleUpdate()
    {
        base.vehicleUpdate();
        if (!vehicleDestroyed)
            levers.follow(otherCarParts.leftHandLebar, otherCarParts.rightHandLebar, horizontalAxis, motorInput, settings.steerAngleLimit);
    }

    public override void vehicleFixedUpdate()
    {
        base.vehicleFixedUpdate();
        updateExhausts(puffsBelow: 20, smokesAbove: 10, throttle: 0.1f);
    }

    protected override void level(Vector3 up)
    {
        var roll = -degreesAbove(Transform.Right, up) * rollCompensationTorque;
        mainRigidbody.AddRelativeTorque(new(degreesAbove(Transform.Forward, up), 0, anyOnGround ? roll : roll / 2));
    }

    protected override void brake()
    {
        dampYaw(brakingTorque);
        base.brake();
    }

    /// <summary>It only sounds: a friend would find no seat.</summary>
    public override void inputHorn()
    {
        if (driving) honk();
    }

    public override void setTurnOffState(bool previouslyTurnedOn)
    {
        base.setTurnOffState(previouslyTurnedOn);
        levers.letGo();
    }
}
