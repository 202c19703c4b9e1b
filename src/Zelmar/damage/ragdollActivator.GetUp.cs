/*
 * Brings a fallen or dead character back onto its feet: getUp ends the ragdoll or the death
 * animation, and quickGetUp does the same without a blend. After a ragdoll,
 * setTransitionToAnimation stores the pose of the limbs and starts the get-up clip, and
 * OnLateFrame fades that pose out until currentState is animated. From then on enableBehaviour
 * links the steps: while it is set, finishGettingUp, run by OnFrame, waits for getUpDelay and then
 * returns control and input. The camera routines lower the first-person view to the ground and
 * lift it again, and dropCamera remembers that it is down.
 */
namespace Zelmar;

/// <summary>From the limbs' pose into the animation, without a jump, and back to the player.</summary>
public partial class ragdollActivator
{
    /// <summary>Seconds for which the animator is asked to get up. Asked any longer, it would lie down and begin again.</summary>
    const float getUpRequestTime = 0.5f;

    /// <summary>The whole skeleton but the hips: fingers and feet, which fell with the limbs, must not jump either.</summary>
    (Transform transform, Quaternion ragdollRotation)[] bones = [];
    /// <summary>
    /// In the world. goAlong shifts it with a floor that is moved by hand, so that the blend
    /// doesn't pull the body back to where the floor was.
    /// </summary>
    Vector3 ragdolledHipPosition;
    Vector3 ragdolledDirection;
    Quaternion ragdolledHipRotation;
    float ragdollingEndTime = -1;

    /// <summary>The body is animated again, the player still has to wait.</summary>
    bool enableBehaviour;
    /// <summary>
    /// Starts both waits of finishGettingUp: getUpRequestTime for the animator and getUpDelay for
    /// the player.
    /// </summary>
    float lastTimeStateEnabled;

    /// <summary>
    /// Reached when the timer of waitToGetUp runs out, or directly from setcheckToGetUpState for an
    /// AI character. The state is alive at once, but outside first person the input returns only
    /// with finishGettingUp.
    /// </summary>
    public void getUp()
    {
        // OnFrame switches the component of an AI character off once its dead body has been made
        // limp. Left off, neither the blend nor the final wait would run.
        Enabled = true;
        // A player who comes through setcheckToGetUpState is already resurrected and counts as
        // fallen by now, so this doesn't happen twice.
        if (playerState == healthState.dead && healthManager) healthManager.resurrect();
        if (tagInLife != null) SceneObject.Tag = tagInLife;
        // die fills the tag only while it is null, so it is emptied here for the next death to
        // record the current one.
        tagInLife = null;
        playerState = healthState.alive;
        onGround = false;
        if (mainCollider) mainCollider.IsTrigger = false;
        setLimbsActive(true);
        releaseHips();

        var firstPerson = isFirstPersonActive;
        // A limp body has to be blended back. After a death animation there is no limb pose to
        // blend: in first person control returns at once, otherwise the get-up clip plays first.
        if (currentState != ragdollState.animated)
        {
            enableOrDisableRagdoll(false);
        }
        else if (currentTypeOfDeath == deathType.mecanim)
        {
            if (firstPerson) enableComponentsFromGettingUp(true);
            else getUpFromDeathAnimation();
        }

        damageDirection = Vector3.Zero;
        resetLastTimeMoved();
        if (weaponsManager) weaponsManager.setDeadState(false);
        if (firstPerson && playerInput) playerInput.inputCurrentlyActive = true;
    }

    /// <summary>
    /// While an external parent is set, keepPlaceOnFloor doesn't carry the body. Clearing it hands
    /// that task back, and the hips return below the skeleton before their pose is stored for the
    /// blend.
    /// </summary>
    void releaseHips()
    {
        if (!ragdollExternalParent) return;
        ragdollExternalParent = null;
        if (currentRootMotion) currentRootMotion.SetParent(skeleton);
        if (currentHipsRigidbody) currentHipsRigidbody.IsKinematic = false;
    }

    void getUpFromDeathAnimation()
    {
        if (mainAnimator)
        {
            mainAnimator.SetBool(deathAnimatorName, false);
            mainAnimator.SetBool(useGetUpFromBellyAfterDeathActive ? getUpFromBellyAnimatorName : getUpFromBackAnimatorName, true);
        }
        // currentState is animated already, so OnLateFrame has nothing to do and OnFrame goes
        // straight to finishGettingUp.
        enableBehaviour = true;
        lastTimeStateEnabled = Time.Now;
    }

    // ---- the blend

    void rememberRagdollPose()
    {
        var found = new List<Transform>();
        if (!usingExtraRagdollActive && mainAnimator)
            for (var bone = HumanBone.Hips; bone < HumanBone.Count; bone++)
                if (mainAnimator.GetBone(bone) is { } transform) found.Add(transform);
        foreach (var part in currentBodyParts)
            if (part.transform && !found.Contains(part.transform)) found.Add(part.transform);

        // The hips are left out because blendToAnimation moves them separately, in the world. The
        // stored rotations are local, so these bones follow wherever the hips go.
        found.RemoveAll(bone => bone == currentRootMotion || bone == currentCharacterBody || !bone.IsBelow(currentRootMotion));
        bones = found.ConvertAll(bone => (bone, bone.LocalRotation)).ToArray();
    }

    /// <summary>
    /// The pose must be stored before the animator is enabled further down, since the animator
    /// would overwrite it and the blend would have nothing to start from.
    /// </summary>
    public void setTransitionToAnimation()
    {
        setSettling(false);
        setKinematic(true);
        foreach (var part in currentBodyParts)
            (part.storedPosition, part.storedRotation) = (part.transform.Position, part.transform.Rotation);
        rememberRagdollPose();
        ragdolledHipPosition = currentRootMotion.Position;
        ragdolledHipRotation = currentRootMotion.Rotation;
        ragdolledDirection = feetToHead();

        ragdollingEndTime = Time.Now;
        setPlayerRotationOnGetUp();
        currentState = ragdollState.blendToAnim;

        if (!mainAnimator) return;
        mainAnimator.Enabled = true;
        mainAnimator.SetBool(deathAnimatorName, false);
        // While this is set, finishGettingUp leaves the two get-up parameters alone as well.
        if (pauseAnimatorStatesToGetUp) return;
        var getUp = isLyingOnBelly() ? getUpFromBellyAnimatorName : getUpFromBackAnimatorName;
        mainAnimator.SetBool(getUp, true);
        // at once, since a blend with what the animator did before the fall would lift the body
        mainAnimator.Play(getUp);
    }

    /// <summary>
    /// The stored front of the hips, turned into the world, points against the character's up when
    /// he lies face down. Hips without an entry count as lying on the back.
    /// </summary>
    bool isLyingOnBelly()
    {
        var up = playerControllerManager ? playerControllerManager.getCurrentNormal() : Vector3.UnitY;
        return frontOfHips.TryGetValue(currentRootMotion, out var front) &&
            Vector3.Dot(currentRootMotion.TransformDirection(front), up) < 0;
    }

    /// <summary>
    /// Flattened, because only the direction along the ground matters for turning the body. Zero
    /// when a transform is missing, and placeBodyUnderRagdoll then leaves the rotation as it is.
    /// </summary>
    Vector3 feetToHead() => headTransform && leftFootTransform && rightFootTransform
        ? (headTransform.Position - (leftFootTransform.Position + rightFootTransform.Position) / 2) with { Y = 0 }
        : Vector3.Zero;

    protected override void OnLateFrame()
    {
        if (currentState == ragdollState.animated || !currentRootMotion) return;
        // Comes before the blend, which aims at the hip position that this may shift.
        keepPlaceOnFloor();
        if (currentState == ragdollState.blendToAnim) blendToAnimation();
    }

    void blendToAnimation()
    {
        var time = Time.Now - ragdollingEndTime - mecanimToGetUpTransitionTime;
        if (time <= 0) placeBodyUnderRagdoll();
        carryCharacterTo(currentCharacterBody.Position);

        // Stays 1 until the transition time is over, then falls to 0. With a transition of 0.1 and
        // a blend time of 0.5, 0.35 seconds after the ragdoll ended time is 0.25 and the share
        // 0.5. A blend time of 0 switches over in one step and avoids the division.
        var ragdollShare = 1 - Maths.Clamp01(ragdollToMecanimBlendTime > 0 ? time / ragdollToMecanimBlendTime : time > 0 ? 1 : 0);
        currentRootMotion.SetPositionAndRotation(
            Maths.Lerp(currentRootMotion.Position, ragdolledHipPosition, ragdollShare),
            Maths.Slerp(currentRootMotion.Rotation, ragdolledHipRotation, ragdollShare));
        foreach (var bone in bones)
            bone.transform.LocalRotation = Maths.Slerp(bone.transform.LocalRotation, bone.ragdollRotation, ragdollShare);

        if (ragdollShare > 0) return;
        // Must precede the next call, which hangs the body below this transform again: turning the
        // transform after that would turn the body too.
        setPlayerRotationOnGetUp();
        setPlayerToRegularState();
        currentState = ragdollState.animated;
        if (playerControllerManager) playerControllerManager.fitIntoPlace();
    }

    /// <summary>Puts the animated body where the ragdoll lies, looking the same way, on the ground.</summary>
    void placeBodyUnderRagdoll()
    {
        var body = currentCharacterBody;
        if (usingExtraRagdollActive && currentExtraRagdollsInfo.rotationYOffset != 0) body.Rotation = yawOf(body.Rotation);
        else if (feetToHead() is var animated && animated != Vector3.Zero && ragdolledDirection != Vector3.Zero)
            body.Rotation = Maths.AngleAxis(Maths.SignedAngle(animated, ragdolledDirection, Vector3.UnitY), Vector3.UnitY) * body.Rotation;

        // Brings the body to where the ragdoll's hips lie, but only along the ground. How high the hips are says nothing: on his side he
        // has them higher than in the clip, so the feet are put onto the ground below.
        var place = body.Position + ragdolledHipPosition - currentRootMotion.Position;
        if (playerControllerManager) place = playerControllerManager.on2_5dPlane(place);
        // At the height of the hips, the way that is checked for walls runs level.
        place = shortOfWalls(place with { Y = ragdolledHipPosition.Y });
        var ground = float.NegativeInfinity;
        // The ray reaches from 0.5 above the hips to 1.2 below them, and the highest hit that
        // isn't part of the body counts. With hips at 1 and hits at 0.8 and 0, the feet go to 0.8.
        foreach (var hit in Physics.RaycastAll(place + Vector3.UnitY * 0.5f, -Vector3.UnitY, 1.7f, layer))
            if (!hit.Transform.IsBelow(body)) ground = MathF.Max(ground, hit.Point.Y);
        const float lyingHips = 0.15f;
        body.Position = place with { Y = float.IsFinite(ground) ? ground : place.Y - lyingHips };
        setPlayerRotationOnGetUp();
    }

    /// <summary>
    /// The place for the feet, but on this side of a wall. A body whose feet touch a wall would otherwise get up behind it.
    /// </summary>
    Vector3 shortOfWalls(Vector3 feet)
    {
        const float roomToStand = 0.35f;
        var way = feet - ragdolledHipPosition;
        var far = way.Length();
        if (far < 0.01f) return feet;
        var free = far;
        // The ray is longer than the way, so a wall just behind the target counts too. For a way
        // of 1, a wall at 1.2 leaves 0.85 of it, and one at 0.2 leaves none.
        foreach (var hit in Physics.RaycastAll(ragdolledHipPosition, way, far + roomToStand, layer, hitTriggers: false))
            if (!hit.Transform.IsBelow(currentCharacterBody)) free = MathF.Min(free, MathF.Max(0, hit.Distance - roomToStand));
        return ragdolledHipPosition + way * (free / far);
    }

    public void setPlayerRotationOnGetUp()
    {
        var offset = usingExtraRagdollActive ? currentExtraRagdollsInfo.rotationYOffset : 0;
        Transform.Rotation = yawOf(currentCharacterBody.Rotation) * Maths.AngleAxis(offset, Vector3.UnitY);
    }

    public void setPlayerToRegularState()
    {
        // Moved before the body is attached, since it would otherwise take the body along.
        Transform.Position = currentCharacterBody.Position;
        currentCharacterBody.SetParent(playerCOM ? playerCOM : Transform);
        // in the pose that it had below its parent before the fall, even if it was leaning in flight then
        if (placeOfBody is var (position, rotation)) currentCharacterBody.SetLocalPositionAndRotation(position, rotation);
        placeOfBody = null;
        if (dropCamera) dropOrPickCamera(false);
        reactiveMainCollider();
        enableBehaviour = true;
        if (cameraManager) cameraManager.death(false, currentTypeOfDeath == deathType.ragdoll);
        lastTimeStateEnabled = Time.Now;
    }

    /// <summary>Off and on again, so that everything it stands in notices it anew.</summary>
    public void reactiveMainCollider()
    {
        if (!mainCollider) return;
        mainCollider.Enabled = false;
        mainCollider.Enabled = true;
    }

    // ---- handing the character back

    void finishGettingUp()
    {
        // With a getUpDelay of 2, the parameters are cleared from 0.5 seconds on, while the player
        // waits until 2.
        if (Time.Now > lastTimeStateEnabled + getUpRequestTime && !pauseAnimatorStatesToGetUp && mainAnimator)
        {
            mainAnimator.SetBool(getUpFromBellyAnimatorName, false);
            mainAnimator.SetBool(getUpFromBackAnimatorName, false);
        }
        if (Time.Now <= lastTimeStateEnabled + getUpDelay) return;

        enableBehaviour = false;
        if (previouslyRagdolled) returnFromRagdoll();
        else
        {
            // With false it doesn't free the character, so that follows separately.
            enableComponentsFromGettingUp(false);
            setCharacterFree();
        }

        if (!usedByAI && playerInput) playerInput.inputCurrentlyActive = true;
        reactiveMainCollider();
    }

    /// <summary>Gives the character back to the player. The camera was given back when he stood up.</summary>
    void returnFromRagdoll()
    {
        previouslyRagdolled = false;
        if (gravityManager) gravityManager.death(false);
        if (powersManager) powersManager.death(false);
        setCharacterAwake(true);
        setCharacterFree();
        eventOnExitRagdoll.Invoke();
        if (healthManager && playerControllerManager && !playerControllerManager.characterControlOverrideActive)
            healthManager.setSliderVisibleState(true);
        // In first person, pickCameraUp draws them once the view is up again.
        if (!isFirstPersonActive) checkDrawWeaponsWhenResurrect();
    }

    void setCharacterFree()
    {
        canMove = true;
        if (!playerControllerManager) return;
        playerControllerManager.canRagdollMove = true;
        playerControllerManager.ragdollCurrentlyActive = false;
    }

    /// <summary>
    /// The parameter hides the property of the same name, so what the caller passes decides here.
    /// </summary>
    public void enableComponentsFromGettingUp(bool isFirstPersonActive)
    {
        if (playerControllerManager) playerControllerManager.Enabled = true;
        tellDeath(false, currentTypeOfDeath == deathType.ragdoll);
        if (isFirstPersonActive && dropCamera) dropOrPickCamera(false);
        setCharacterAwake(true);
        if (!isFirstPersonActive) return;
        reactiveMainCollider();
        setCharacterFree();
    }

    /// <summary>
    /// On its feet at once: a checkpoint is about to take it elsewhere. The player's input follows after the usual delay.
    /// </summary>
    public void quickGetUp()
    {
        if (playerState == healthState.dead && healthManager) healthManager.resurrect();
        releaseHips();
        // Clears dropCamera. Otherwise setPlayerToRegularState would start the slow way up.
        pickCameraAtOnce();
        setPlayerRotationOnGetUp();
        // Also sets enableBehaviour, through which finishGettingUp later returns the input.
        setPlayerToRegularState();
        onGround = false;
        currentState = ragdollState.animated;
        playerState = healthState.alive;
        setLimbsActive(true);
        tellDeath(false, currentTypeOfDeath == deathType.ragdoll);

        setSettling(false);
        setKinematic(true);
        if (mainAnimator)
        {
            mainAnimator.Enabled = true;
            mainAnimator.SetBool(deathAnimatorName, false);
        }

        if (playerControllerManager) playerControllerManager.Enabled = true;
        setCharacterAwake(true);
        setCharacterFree();
        damageDirection = Vector3.Zero;
        resetLastTimeMoved();
        if (weaponsManager) weaponsManager.setDeadState(false);
        // Keeps that later finishGettingUp from drawing the weapons.
        carryinWeaponsPreviously = false;
    }

    /// <summary>Whoever just got up has not been idle.</summary>
    public void resetLastTimeMoved()
    {
        if (playerControllerManager) playerControllerManager.setLastTimeMoved();
        if (cameraManager) cameraManager.setLastTimeMoved();
        if (powersManager) powersManager.setLastTimeFired();
        if (weaponsManager) weaponsManager.setLastTimeFired();
    }

    /// <summary>
    /// The flag is used up by drawing, so a second call does nothing until another fall sets it.
    /// </summary>
    public void checkDrawWeaponsWhenResurrect()
    {
        if (!carryinWeaponsPreviously || !weaponsManager || !weaponsManager.drawWeaponWhenResurrect ||
            !weaponsManager.checkIfWeaponsAvailable()) return;
        weaponsManager.setWeaponsModeActive(true);
        carryinWeaponsPreviously = false;
    }

    // ---- in first person the view falls to the ground with the body

    /// <summary>Of the whole way in a second.</summary>
    const float cameraDropSpeed = 3;
    const float cameraHeightOnGround = 0.3f;

    bool dropCamera;
    Vector3 originalFirtPersonPivotPosition;
    Routine dropOrPickCameraMovement;

    public void dropOrPickCamera(bool state)
    {
        if (!mainCameraTransform || !cameraManager) return;
        StopRoutine(dropOrPickCameraMovement);
        // Only on the way down from the pivot. Once detached, the camera's local position is one
        // in the world and would spoil the way back.
        if (state && !dropCamera) originalFirtPersonPivotPosition = mainCameraTransform.LocalPosition;
        dropCamera = state;
        dropOrPickCameraMovement = StartRoutine(state ? dropCameraToGround() : pickCameraUp());
    }

    IEnumerator dropCameraToGround()
    {
        mainCameraTransform.SetParent(null);
        var start = mainCameraTransform.Position;
        // With no ground below, the view stays where it is, detached, until it is picked up.
        if (!Physics.Raycast(start, -Vector3.UnitY, out var ground, layerMask: layer)) yield break;

        var target = ground.Point + Transform.Up * cameraHeightOnGround;
        for (var i = 0f; i < 1;)
        {
            // At 60 frames a second i grows by 0.05, so the way takes 20 frames.
            i += Time.Delta * cameraDropSpeed;
            mainCameraTransform.Position = Maths.Lerp(start, target, i);
            yield return null;
        }
    }

    IEnumerator pickCameraUp()
    {
        // Attached first, so that start is measured from the pivot and the view follows it while
        // rising.
        mainCameraTransform.SetParent(cameraManager.pivotCameraTransform);
        var start = mainCameraTransform.LocalPosition;
        for (var i = 0f; i < 1;)
        {
            i += Time.Delta * cameraDropSpeed;
            // The position runs evenly from start, but the rotation is taken from its current
            // value each time and so closes in faster: after steps to 0.25 and 0.5, only 0.375 of
            // the turn is left.
            mainCameraTransform.SetLocalPositionAndRotation(
                Maths.Lerp(start, originalFirtPersonPivotPosition, i),
                Maths.Slerp(mainCameraTransform.LocalRotation, Quaternion.Identity, i));
            yield return null;
        }
        checkDrawWeaponsWhenResurrect();
    }

    void pickCameraAtOnce()
    {
        if (!dropCamera || !isFirstPersonActive) return;
        StopRoutine(dropOrPickCameraMovement);
        mainCameraTransform.SetParent(cameraManager.pivotCameraTransform);
        mainCameraTransform.SetLocalPositionAndRotation(originalFirtPersonPivotPosition, Quaternion.Identity);
        dropCamera = false;
    }
}
