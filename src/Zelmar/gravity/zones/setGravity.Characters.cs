namespace Zelmar;

/// <summary>What the zone does to a character.</summary>
public partial class setGravity
{
    public bool setGravityMode = true;
    /// <summary>The zone does not act twice in a row on the same character.</summary>
    public bool storeSetGravityManager = true;
    public bool setZeroGravity;
    public bool disableZeroGravity;
    /// <summary>The character turns where it is, instead of flying to a surface.</summary>
    public bool changeGravityDirectionActive;
    public bool preservePlayerVelocity = true;
    public bool setTargetParent;
    public bool rotateToSurfaceSmoothly = true;
    public bool setCustomGravityForceOnCharactersEnabled;

    // ---- a glide onto the surface that a ray finds
    public bool movePlayerToGravityPosition;
    public Transform raycastPositionToGetGravityPosition;
    public LayerMask layermaskToGetGravityPosition;
    public float teleportSpeed;
    public float rotationSpeed;

    // ---- how the character follows surfaces from now on
    public bool setCircumnavigateSurfaceState, circumnavigateSurfaceState;
    public bool setCheckSurfaceInFrontState, checkSurfaceInFrontState;
    public bool setCheckSurfaceBelowLedgeState, checkSurfaceBelowLedgeState;

    void changeCharacter(SceneObject character, bool isEnter)
    {
        var (controller, gravity) = (character.GetComponent<playerController>(), character.GetComponent<gravitySystem>());
        if (!controller || !gravity) return;
        if (controller.driving)
        {
            // a driver turns with his seat; out of the zone he must only be upright for when he gets off
            if (!isEnter && setRegularGravity) gravity.setNormal(Vector3.Up);
            return;
        }

        // whoever leaves gets his own strength of gravity back, even if the zone has nothing else to do with him
        if (setCustomGravityForceOnCharactersEnabled && setCustomGravityForce)
            controller.setGravityForceValue(setOriginal: !isEnter, customGravityForce);

        if (storeSetGravityManager)
        {
            if (gravity.currentSetGravityManager == this) return;
            gravity.setCurrentSetGravityManager(isEnter ? this : null);
        }

        if (setCheckSurfaceInFrontState) gravity.setCheckSurfaceInFrontState(checkSurfaceInFrontState);
        if (setCheckSurfaceBelowLedgeState) gravity.setCheckSurfaceBelowLedgeState(checkSurfaceBelowLedgeState);
        if (setCircumnavigateSurfaceState) gravity.setCircumnavigateSurfaceState(circumnavigateSurfaceState);
        if (setGravityMode) changeGravityMode(gravity);
    }

    void changeGravityMode(gravitySystem gravity)
    {
        if (setRegularGravity && gravity.zeroGravityModeOn) gravity.setZeroGravityModeOnState(false);
        else if (setRegularGravity) gravity.deactivateGravityPower();
        else if (setZeroGravity) gravity.setZeroGravityModeOnState(true);
        else if (movePlayerToGravityPosition) glideOntoSurface(gravity);
        else
        {
            if (disableZeroGravity) gravity.setZeroGravityModeOnStateWithOutRotation(false);
            if (changeGravityDirectionActive) turnInPlace(gravity);
            else sendOff(gravity);
        }
    }

    void glideOntoSurface(gravitySystem gravity)
    {
        var ray = raycastPositionToGetGravityPosition;
        if (ray && Physics.Raycast(ray.Position, ray.Forward, out var hit, layerMask: layermaskToGetGravityPosition))
            gravity.teleportPlayer(hit.Point, teleportSpeed, hit.Normal, rotationSpeed);
    }

    void turnInPlace(gravitySystem gravity)
    {
        var normal = -getGravityDirection(gravity.Transform.Position);
        if (!Maths.Same(gravity.currentNormal, normal)) gravity.changeGravityDirectionDirectly(normal, preservePlayerVelocity);
        if (setTargetParent && targetParent) gravity.addParent(targetParent.SceneObject);
    }

    void sendOff(gravitySystem gravity)
    {
        var states = gravity.GetComponent<playerStatesManager>();
        if (states)
        {
            states.checkPlayerStates(disableWeaponsValue: true, disableAimModeValue: true, disableGrabModeValue: true,
                disableScannerModeValue: true, resetAnimatorStateValue: true, disableGravityPowerValue: false, disablePowersValue: true,
                disablePlayerModesValue: true);
        }

        var direction = getGravityDirection(gravity.Transform.Position);
        if (rotateToSurfaceSmoothly) gravity.changeOnTrigger(direction, Transform.Right);
        else gravity.setNormal(direction);
    }
}
