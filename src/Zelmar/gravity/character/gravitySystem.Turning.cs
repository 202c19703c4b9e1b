namespace Zelmar;

/// <summary>Turning character, camera and model to a new up, and what they hang on meanwhile.</summary>
public partial class gravitySystem
{
    const float modelTurnSpeed = 3;
    const float preservedVelocityFactor = 2;
    /// <summary>One physics step: the controller overwrites what comes sooner.</summary>
    const float preservedVelocityDelay = 0.02f;

    /// <summary>Turning to a new ground; the camera takes no look input meanwhile.</summary>
    public bool rotating;
    public bool playerIsChildOfParentActive;
    /// <summary>The moving surface that carries the character.</summary>
    public SceneObject fatherDetected;

    bool preservingVelocity;
    Vector3 previousRigidbodyVelocity;
    float extraMultiplierPreserveVelocity;
    /// <summary>The turn onto a surface, the turn afloat or the teleport: one at a time.</summary>
    Routine rotateToSurfaceState;
    Routine rotateCharacterState;
    Transform turningPivot;
    /// <summary>Where character and camera hang when nothing carries them.</summary>
    internal Transform homeParent;

    /// <summary>Character and camera hang on it during a turn, so that they turn about the body's middle.</summary>
    Transform externalGravityCenter => turningPivot
        ? turningPivot : turningPivot = new SceneObject("External Gravity Center", Transform).Transform;

    bool hangsOnPivot => turningPivot && Transform.Parent == turningPivot;

    public bool isCharacterRotatingToSurface() => rotating;

    public void setRotatingToSurfaceState(bool state)
    {
        rotating = state;
        playerControllerManager.setCharacterRotatingToSurfaceState(state);
    }

    // ---- onto a surface

    public void checkRotateToSurface(Vector3 normal, float speed) => turn(rotateToSurface(normal, speed));
    public void checkRotateToSurfaceWithoutParent(Vector3 normal, float speed) => turn(rotateToSurfaceWithoutParent(normal, speed));

    void turn(IEnumerator way)
    {
        stopRotateToSurface();
        rotateToSurfaceState = KeepOn(way, on =>
        {
            if (!on) endTurn();
        });
    }

    /// <summary>Ends any kind of turn where it is.</summary>
    public void stopRotateToSurface() => StopRoutine(rotateToSurfaceState);

    /// <summary>
    /// Runs when a turn ends, however it ends. A character that was hidden in the middle of it, as by a cut-scene, stands on the new ground
    /// when he is seen again.
    /// </summary>
    void endTurn()
    {
        var (cutShort, normal) = (rotating && !SceneObject.ActiveInHierarchy, currentRotatingNormal);
        leavePivot();
        if (rotating) setRotatingToSurfaceState(false);
        if (teleportInProcess) endTeleport();
        currentRotatingNormal = currentNormal;
        if (!cutShort) return;
        preservingVelocity = false;
        finishTurn(normal);
    }

    void preserveVelocityThroughTurn(bool state, float factor)
    {
        preservingVelocity = state;
        previousRigidbodyVelocity = mainRigidbody.Velocity;
        extraMultiplierPreserveVelocity = factor;
    }

    Transform hangOnPivot(Vector3 position, Quaternion rotation)
    {
        var pivot = externalGravityCenter;
        pivot.SetParent(correctParent);
        pivot.SetPositionAndRotation(position, rotation);
        setExternalGravityCenterAsParent();
        return pivot;
    }

    IEnumerator rotateToSurface(Vector3 normal, float speed)
    {
        var pivot = hangOnPivot(gravityCenter ? gravityCenter.Position : Transform.Position, Transform.Rotation);
        var (from, to) = (pivot.Rotation, standingOn(pivot, normal));
        foreach (var t in turnSteps(normal, speed))
        {
            pivot.Rotation = Maths.Slerp(from, to, t);
            yield return null;
        }
        leavePivot();
        finishTurn(normal);

        if (preservingVelocity)
        {
            preservingVelocity = false;
            yield return Wait.Seconds(preservedVelocityDelay);
            mainRigidbody.AddForce(extraMultiplierPreserveVelocity * previousRigidbodyVelocity, ForceMode.VelocityChange);
        }
        checkOnGroundOrAirState();
    }

    IEnumerator rotateToSurfaceWithoutParent(Vector3 normal, float speed)
    {
        var rig = playerCameraTransform ? playerCameraTransform : Transform;
        var (bodyFrom, bodyTo) = (Transform.Rotation, standingOn(Transform, normal));
        var (rigFrom, rigTo) = (rig.Rotation, standingOn(rig, normal));
        foreach (var t in turnSteps(normal, speed))
        {
            Transform.Rotation = Maths.Slerp(bodyFrom, bodyTo, t);
            rig.Rotation = Maths.Slerp(rigFrom, rigTo, t);
            yield return null;
        }
        finishTurn(normal);

        if (preservingVelocity) mainRigidbody.Velocity = preservedVelocityFactor * previousRigidbodyVelocity;
        preservingVelocity = false;
    }

    /// <summary>How far a turn has come in each frame. The model straightens up along with it.</summary>
    IEnumerable<float> turnSteps(Vector3 normal, float speed)
    {
        currentRotatingNormal = normal;
        setRotatingToSurfaceState(true);
        StopRoutine(rotateCharacterState);

        var modelFrom = gravityCenter ? gravityCenter.LocalRotation : Quaternion.Identity;
        for (var t = 0f; t < 1;)
        {
            t = speed > 0 ? t + Time.Delta * speed : 1;
            if (gravityCenter) gravityCenter.LocalRotation = Maths.Slerp(modelFrom, Quaternion.Identity, t);
            yield return t;
        }
    }

    /// <summary>
    /// Puts the character upright on the new ground, even if something else has turned him meanwhile, such as getting up from a climb.
    /// </summary>
    void finishTurn(Vector3 normal)
    {
        standUpOn(normal);
        takeNormal(normal);
        playerControllerManager.gravityMultiplier = normalGravityMultiplier;
        gravityPowerActive = powerActivated || !isUsingRegularGravity();
        setRotatingToSurfaceState(false);
        // where nothing looks at the ground below him from now on, nobody would notice that he has left the surface that carries him
        if (!followsSurfaces && !checkSurfaceBelowOnRegularState) leaveSurface();

        if (!playerCameraManager) return;
        playerCameraManager.setLockedMainCameraTransformRotation(normal);
        if (weightless) playerCameraManager.stopShakeCamera();
    }

    void leavePivot()
    {
        if (!turningPivot || turningPivot.Parent == Transform) return;
        if (hangsOnPivot) setCorrectParent();
        else if (playerCameraTransform && playerCameraTransform.Parent == turningPivot) playerCameraTransform.SetParent(correctParent);
        turningPivot.SetParent(Transform);
    }

    // ---- the model alone

    /// <summary>Turns the model's up to that normal; zero brings it back into line with the character.</summary>
    public void checkRotateCharacter(Vector3 normal)
    {
        if (!gravityCenter || Maths.Angle(gravityCenter.Up, Transform.Up) == 0 && !isUsingRegularGravity()) return;
        StopRoutine(rotateCharacterState);
        if (normal == Vector3.Zero && gravityCenter.LocalRotation == Quaternion.Identity) return;
        rotateCharacterState = StartRoutine(rotateCharacter(normal));
    }

    IEnumerator rotateCharacter(Vector3 normal)
    {
        var back = normal == Vector3.Zero;
        var (from, to) = back ? (gravityCenter.LocalRotation, Quaternion.Identity) : (gravityCenter.Rotation,
            standingOn(gravityCenter, normal));
        for (var t = 0f; t < 1;)
        {
            t += modelTurnSpeed * Time.Delta;
            var rotation = t < 1 ? Maths.Slerp(from, to, t) : to;
            if (back) gravityCenter.LocalRotation = rotation;
            else gravityCenter.Rotation = rotation;
            yield return null;
        }
    }

    // ---- parents

    Transform correctParent => playerIsChildOfParentActive && fatherDetected ? fatherDetected.Transform : homeParent;

    /// <summary>Lets that surface carry the character. During a turn it carries the pivot.</summary>
    public void addParent(SceneObject surface)
    {
        var assigned = surface ? surface.GetComponent<parentAssignedSystem>() : null;
        fatherDetected = assigned ? assigned.getAssignedParent() : surface;
        playerIsChildOfParentActive = fatherDetected;

        if (hangsOnPivot) turningPivot.SetParent(correctParent);
        else setCorrectParent();
    }

    public void removeParent() => addParent(null);

    public void setNewParent(Transform newParent)
    {
        var parent = newParent ? newParent : homeParent;
        Transform.SetParent(parent);
        if (playerCameraTransform) playerCameraTransform.SetParent(parent);
    }

    public void setFatherDetectedAsParent() => setNewParent(fatherDetected ? fatherDetected.Transform : null);
    public void setExternalGravityCenterAsParent() => setNewParent(externalGravityCenter);
    public void setNullParent() => setNewParent(null);
    public void setCorrectParent() => setNewParent(correctParent);
}
