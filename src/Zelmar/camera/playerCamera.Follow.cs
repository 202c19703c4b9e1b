namespace Zelmar;

public partial class playerCamera
{
    /// <summary>Follows on a damped spring instead of rigidly; third person only.</summary>
    public bool useSmoothCameraFollow;
    public float smoothCameraFollowSpeed;
    public float smoothCameraFollowSpeedOnAim;
    /// <summary>Beyond this distance the damping time is multiplied by the next value.</summary>
    public float smoothCameraFollowMaxDistance;
    public float smoothCameraFollowMaxDistanceSpeed;
    public Vector3 cameraVelocity;
    public bool originalUseSmoothCameraFollowValue;
    public float originalSmoothCameraFollowSpeed;

    /// <summary>When the rig follows: after animation, or in physics steps, instead of in frames.</summary>
    public bool updatePlayerCameraPositionOnLateUpdateActiveState;
    public bool updatePlayerCameraPositionOnFixedUpdateActiveState;

    public bool cameraPositionOffsetActive;
    public bool disableCameraPositionOffsetActive;
    public Vector3 currentCameraPositionOffset;
    public Vector3 currentCameraPositionOffsetLerp;
    public float currentCameraPositionOffsetLerpSpeed;

    /// <summary>Death: glides to the hips, stays there, and glides back when the character lives again.</summary>
    public bool smoothFollow;
    public bool smoothGo;
    public bool smoothReturn;

    public override void setUpdatePlayerCameraPositionOnLateUpdateActiveState(bool state) =>
        updatePlayerCameraPositionOnLateUpdateActiveState = state;
    public override void setUpdatePlayerCameraPositionOnFixedUpdateActiveState(bool state) =>
        updatePlayerCameraPositionOnFixedUpdateActiveState = state;

    bool smoothFollowApplies() => useSmoothCameraFollow && !firstPersonActive;
    bool followsRegularly() => cameraType == typeOfCamera.free && !smoothFollow && !smoothReturn && !smoothFollowApplies();

    void followInFrame()
    {
        if (!targetToFollow) return;
        if (smoothFollow)
        {
            // a little below the hips, so that the body lies in the middle of the picture
            var goal = targetToFollow.Position - Vector3.Up / 1.5f;
            if (!smoothGo) playerCameraTransform.Position = goal;
            else if (glideTo(goal)) smoothGo = false;
        }
        else if (smoothReturn)
        {
            if (glideTo(targetToFollow.Position)) smoothReturn = false;
        }
        else if (followsRegularly() && !updatePlayerCameraPositionOnLateUpdateActiveState &&
            !updatePlayerCameraPositionOnFixedUpdateActiveState)
        {
            updateRegularPlayerCameraPosition();
        }
    }

    /// <summary>The farther the faster, but at least a metre a second. True when it has arrived.</summary>
    bool glideTo(Vector3 goal)
    {
        var speed = MathF.Max(Vector3.Distance(playerCameraTransform.Position, targetToFollow.Position), 1);
        playerCameraTransform.Position = Maths.MoveTowards(playerCameraTransform.Position, goal, speed * currentUpdateDeltaTime);
        return Maths.Same(playerCameraTransform.Position, goal);
    }

    public void updateRegularPlayerCameraPosition()
    {
        if (!targetToFollow) return;
        var position = targetToFollow.Position + playerCameraTransform.TransformDirection(currentState.pivotParentPositionOffset);
        if (cameraPositionOffsetActive)
        {
            currentCameraPositionOffsetLerp =
                Maths.Lerp(currentCameraPositionOffsetLerp, currentCameraPositionOffset, currentCameraPositionOffsetLerpSpeed);
            position += targetToFollow.TransformDirection(currentCameraPositionOffsetLerp);
            if (disableCameraPositionOffsetActive && currentCameraPositionOffsetLerp.Length() < 0.01f) cameraPositionOffsetActive = false;
        }
        playerCameraTransform.Position = position;
    }

    public void updateSmoothPlayerCameraPosition()
    {
        if (!smoothFollowApplies() || !targetToFollow || smoothFollow || smoothReturn) return;
        var time = playerAiming ? smoothCameraFollowSpeedOnAim : smoothCameraFollowSpeed;
        if (Vector3.Distance(playerCameraTransform.Position, targetToFollow.Position) > smoothCameraFollowMaxDistance)
            time *= smoothCameraFollowMaxDistanceSpeed;
        playerCameraTransform.Position = Maths.SmoothDamp(playerCameraTransform.Position, targetToFollow.Position, ref cameraVelocity, time,
            currentFixedUpdateDeltaTime);
    }

    /// <summary>Shifts the whole rig, in the target's own axes.</summary>
    public void setCameraPositionOffsetActiveState(bool state, Vector3 newOffset, float newSpeed)
    {
        if (state) cameraPositionOffsetActive = true;
        disableCameraPositionOffsetActive = !state;
        currentCameraPositionOffset = state ? newOffset : Vector3.Zero;
        currentCameraPositionOffsetLerpSpeed = newSpeed;
        currentCameraPositionOffsetLerp = Vector3.Zero;
    }

    public void death(bool state, bool followHips)
    {
        dead = state;
        if (headBobManager) headBobManager.playerAliveOrDead(state);
        if (state) recallLens();
        if (firstPersonActive) return;
        if (!state)
        {
            smoothFollow = false;
            smoothReturn = true;
            smoothGo = false;
            targetToFollow = playerControllerGameObject.Transform;
        }
        else if (followHips && hipsTransform)
        {
            smoothFollow = true;
            smoothReturn = false;
            smoothGo = true;
            targetToFollow = hipsTransform;
        }
    }

    public void setTargetToFollow(Transform newTargetToFollow)
    {
        targetToFollow = newTargetToFollow;
        playerCameraTransform.Position = newTargetToFollow.Position;
    }

    public void setOriginalTargetToFollow() => setTargetToFollow(playerControllerGameObject.Transform);
    public void setHipsTransform(Transform newHips) => hipsTransform = newHips;
    public void updateHipsTransformInGame(Transform newHips) => hipsTransform = newHips;

    /// <summary>Character and rig ride along on something, or get off when there is no parent.</summary>
    public override void setPlayerAndCameraParent(Transform newParent)
    {
        var character = playerControllerGameObject.Transform;
        character.SetParent(newParent);
        playerCameraTransform.SetParent(newParent);
        if (lockedCameraPivot)
            lockedCameraPivot.SetParent(newParent && !isCameraTypeFree() && lockedView.followPlayerPosition
                ? newParent : lockedCameraElementsParent);
        if (newParent || !Maths.Same(playerControllerManager.getCurrentNormal(), Vector3.Up)) return;
        straighten(character);
        straighten(playerCameraTransform);

        static void straighten(Transform part) => part.Rotation = Maths.FromTo(part.Up, Vector3.Up) * part.Rotation;
    }
}
