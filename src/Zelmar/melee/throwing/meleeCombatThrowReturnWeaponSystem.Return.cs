/*
 * Brings a thrown weapon back to the hand. returnObject decides whether a recall is allowed, while
 * the end of a target chain enters directly at startReturn. comeBack then runs the steps in order:
 * pay stamina, wait, pull the weapon out, fly, and put it into the hand. The weapon can be given
 * up during any wait, so it is tested again after each. objectThrown stays true until takeBack,
 * and returningThrownObject keeps a second recall or a new throw out meanwhile.
 */
namespace Zelmar;

/// <summary>Back into the hand, straight or along a curve.</summary>
public partial class meleeCombatThrowReturnWeaponSystem
{
    /// <summary>Seconds after the launch before one that still flies can be called back.</summary>
    const float earliestRecall = 0.6f;
    /// <summary>Seconds over its time after which the weapon is put into the hand, wherever it is.</summary>
    const float returnOvertime = 2;

    /// <summary>How near it has come: in metres, or as the share of the curve.</summary>
    static readonly (float metres, float share) stopsSpinning = (4, 0.6f), leavesCurve = (2.5f, 0.7f), isCaught = (0.1f, 0.95f);

    /// <summary>
    /// Checked only when a recall is asked for; a return that is under way goes on.
    /// </summary>
    public bool returnObjectEnabled = true;
    /// <summary>
    /// Flying the curve also needs useSplineForReturn on the weapon.
    /// </summary>
    public bool useSplineToReturnObject;
    /// <summary>Below the character. Its first point is moved to the weapon.</summary>
    public BezierSpline splineToReturnObject;
    /// <summary>Below the hand: what the weapon flies to.</summary>
    public Transform handPositionReference;

    public bool applyDamageOnSurfaceDetectedOnReturnEnabled = true;
    public bool applyDamageOnObjectReturnPathEnabled = true;
    public float generalDamageMultiplierOnObjectReturn = 1, generalDamageMultiplierOnReturnPath = 1;

    public bool useStaminaOnReturnObjectEnabled = true;
    public string returnObjectStaminaState = "Return Grabbed Object";
    public float staminaToUseOnReturnObject = 10;
    public float customRefillStaminaDelayAfterReturn;

    public bool returningThrownObject;
    /// <summary>
    /// Compared with lastTimeObjectThrown to tell whether the weapon was launched since it last
    /// came back.
    /// </summary>
    public float lastTimeObjectReturn;

    /// <summary>
    /// Cleared at each return, so one thing is hit at most once on the way.
    /// </summary>
    readonly List<SceneObject> detectedObjectsOnReturn = new();
    Routine returnCoroutine;

    bool hasCurve => useSplineToReturnObject && splineToReturnObject;

    /// <summary>
    /// A custom reference on the melee system wins over the one for the current view. It is looked
    /// up anew at each use, so a change of view during the flight counts when the weapon is seated.
    /// </summary>
    Transform poseInHand => melee.getCustomGrabbedWeaponReferencePosition() is var own && own
        ? own : currentGrabPhysicalObjectSystem.referencePositionFor(mainGrabObjects.isFirstPersonActive());

    public void returnObject()
    {
        if (!returnObjectEnabled || !objectThrown || returningThrownObject || melee.cuttingModeActive || !weapon.canReturnObject) return;
        // objectThrown is already true during the wind-up, so the launch time and the parent have
        // to show that the weapon is really out of the hand.
        var hasLeft = lastTimeObjectThrown > lastTimeObjectReturn && !weapon.Transform.IsBelow(character.Transform);
        // Turning round in the air: launched at 10.0, a call at 10.5 is refused and one at 10.7
        // may pass. If a surface was found for the throw, the weapon must also be set to ignore
        // it.
        var mayTurnRound = weapon.canReturnWeaponIfNoSurfaceFound && hasLeft && Time.Now > lastTimeObjectThrown + earliestRecall &&
            (weapon.ignoreIfSurfaceFoundToReturnWeapon || !surfaceDetecetedOnObjectThrown);

        if (!surfaceDetected && !surfaceNotFound && !mayTurnRound)
        {
            Log.WriteIf(showDebugPrint,
                $"can't activate return {surfaceDetected} {surfaceNotFound} {(bool)surfaceDetecetedOnObjectThrown}");
            return;
        }
        // The flight runs in this routine too and would otherwise keep working on the weapon
        // during the return.
        StopRoutine(throwCoroutine);
        startReturn();
    }

    void startReturn()
    {
        StopRoutine(returnCoroutine);
        returnCoroutine = StartRoutine(comeBack());
    }

    IEnumerator comeBack()
    {
        // surfaceDetecetedOnObjectThrown is left alone, as pullOut still needs it.
        surfaceDetected = surfaceNotFound = settingNextTargetFromListToTrack = false;
        returningThrownObject = true;
        if (useStaminaOnReturnObjectEnabled)
            melee.spendStamina(returnObjectStaminaState, staminaToUseOnReturnObject, customRefillStaminaDelayAfterReturn);
        // Kept in a local because the weapon may be gone when the finally block needs the name.
        var call = weapon.startReturnActionName;
        if (weapon.useStartReturnActionName) mainPlayerController.activateCustomAction(call);
        try
        {
            yield return Wait.Seconds(weapon.delayToReturnObject);
            if (!weapon) yield break;

            pullOut(surfaceDetecetedOnObjectThrown);
            weapon.checkEventOnReturn(true);
            // Comes before flyHome, which measures its time from the distance to this point.
            handPositionReference.seat(currentGrabPhysicalObjectSystem.getCurrentObjectParent(), poseInHand);
            if (hasCurve) layCurve();

            yield return flyHome();
            if (weapon) takeBack();
        }
        finally
        {
            // also when the weapon was given up on its way
            stopCalling(call);
        }
    }

    /// <summary>Ends the action with which he calls the weapon. If he is in another one by now, that goes on.</summary>
    void stopCalling(string call)
    {
        if (mainPlayerController.getCurrentActionName() == call) mainPlayerController.stopCustomAction(call);
    }

    void pullOut(SceneObject stuckIn)
    {
        // From here on the code alone moves the weapon: without collider, gravity and parent,
        // nothing else pulls at it.
        weapon.setMainObjectColliderEnabledState(false);
        weaponBody.UseGravity = false;
        weaponBody.IsKinematic = true;
        weapon.Transform.SetParent(null);
        trigger.setCurrentExtraDamageValue(0);
        trigger.setCurrentState(false);
        detectedObjectsOnReturn.Clear();

        if (stuckIn)
        {
            if (surfaceOf(stuckIn) is var surface && surface) surface.checkEventOnReturnWeapon();
            if (weapon.useRemoteEventOnReturn) ZLM_Utils.activateRemoteEvents(weapon.remoteEventOnReturnNameList, stuckIn);
            // Damage for tearing it out needs a weapon that was really attached, besides both
            // switches and a valid target.
            if (applyDamageOnSurfaceDetectedOnReturnEnabled && isAttachedToSurface && weapon.applyDamageOnSurfaceDetectedOnReturn &&
                trigger.checkObjectDetection(stuckIn, isTrigger: false))
            {
                trigger.setNewHitDamage(generalDamageMultiplierOnObjectReturn * weapon.damageOnSurfaceDetectedOnReturn);
                trigger.activateDamage(stuckIn);
            }
        }
        // Must follow the damage above, which uses the same trigger; the other way round, things
        // on the path would get the damage meant for the surface.
        if (weapon.applyDamageOnObjectReturnPath)
            trigger.setNewHitDamage(generalDamageMultiplierOnReturnPath * weapon.damageOnObjectReturnPath);
    }

    void layCurve()
    {
        var curve = splineToReturnObject.Transform;
        curve.LookAt(weapon.Transform.Position);
        // Only the turn to the side is kept, so a weapon high above or far below does not tilt the
        // curve.
        curve.LocalEulerAngles = new(0, curve.LocalEulerAngles.Y, 0);
        splineToReturnObject.setInitialSplinePoint(weapon.Transform.Position);
    }

    IEnumerator flyHome()
    {
        var (root, hand) = (weapon.Transform, handPositionReference);
        float distance() => Vector3.Distance(root.Position, hand.Position);
        var duration = Maths.Divide(distance(), weapon.useSplineForReturn ? weapon.returnSplineSpeed : weapon.returnSpeed);
        // Fixed at the start. A straight flight of 20 m at speed 10 has 2 s, and is cut off after
        // 4 s.
        var deadline = Time.Now + duration + returnOvertime;
        float t = 0, progress = 0;
        bool righting = false, close = false, caught = false;
        // On a straight flight progress stays 0 and only the metres count. On the curve either is
        // enough: at 6 m with a share of 0.65 the spinning already stops.
        bool isWithin((float metres, float share) mark) => distance() < mark.metres || progress > mark.share;

        while (weapon)
        {
            // The straight flight moves by the share t of what is left, not of the whole way, so
            // it starts gently, speeds up and follows a moving hand.
            t += duration > 0 ? Time.Delta / duration : 1;
            turnOnWayBack(righting, t);
            if (hasCurve && weapon.useSplineForReturn && !close)
            {
                // The value acts as the seconds for the whole curve: at 2, a frame of 0.02 s adds
                // 0.01, and a larger value is slower.
                progress += weapon.returnSplineSpeed > 0 ? Time.Delta / weapon.returnSplineSpeed : 1;
                root.Position = splineToReturnObject.GetPoint(progress);
            }
            else root.SetPositionAndRotation(Maths.Lerp(root.Position, hand.Position, t), Maths.Lerp(root.Rotation, hand.Rotation, t));

            righting |= isWithin(stopsSpinning);
            // Happens once, and the curve is not taken up again. With 2.4 m left and a speed of
            // 4.8 the new duration is 0.5 s; t runs on from where it was.
            if (!close && (close = isWithin(leavesCurve))) duration = Maths.Divide(distance(), weapon.resetObjectRotationSpeed);
            var isBack = distance() < 0.01f && Maths.Angle(root.Rotation, hand.Rotation) < 0.2f || Time.Now > deadline;
            // isBack is included so that a return ended by the deadline still gets its catch, and
            // gets it once.
            if (!caught && (caught = isBack || isWithin(isCaught))) beginCatch();

            hitOnWayBack((hand.Position - root.Position).Normalized);
            if (isBack) yield break;
            yield return null;
        }
    }

    void turnOnWayBack(bool righting, float t)
    {
        // The root goes to the pose of the hand while the pivot turns by itself, so the pivot has
        // to be back at zero rotation before the catch.
        if (righting) pivot.LocalRotation = Maths.Lerp(pivot.LocalRotation, Quaternion.Identity, t);
        else if (weapon.returnObjectWithRotation) pivot.Rotate(Vector3.Right, weapon.returnObjectRotationSpeed * Time.Delta);
        else pivot.Rotation = Maths.Lerp(pivot.Rotation, Maths.LookRotation(pivot.Position - character.Transform.Position), t);
    }

    void beginCatch()
    {
        melee.checkGrabbedWeaponInfoStateAtStart(weapon.weaponInfoName, checkIfWeaponThrown: false);
        stopCalling(weapon.startReturnActionName);
        if (weapon.useEndReturnActionName) mainPlayerController.activateCustomAction(weapon.endReturnActionName);
    }

    void hitOnWayBack(Vector3 direction)
    {
        if (applyDamageOnObjectReturnPathEnabled && weapon.applyDamageOnObjectReturnPath)
        {
            foreach (var hit in checkSurfacesDetectedRaycast(weapon.capsuleCastRadius, main: true))
            {
                if (!canMeet(hit) || detectedObjectsOnReturn.Contains(hit.SceneObject)) continue;
                detectedObjectsOnReturn.Add(hit.SceneObject);
                hitAndPushAside(hit.SceneObject, direction);
            }
        }
        // Runs in each frame of the flight and does not depend on the damage switches.
        if (weapon.useCutOnReturnObject && mainSliceSystem) weapon.cutWith(mainSliceSystem);
    }

    void takeBack()
    {
        // Seats it exactly, also after a deadline that struck far from the hand.
        weapon.Transform.seat(currentGrabPhysicalObjectSystem.getCurrentObjectParent(), poseInHand);
        (weapon.Transform.LocalScale, pivot.LocalRotation) = (sizeInHand, Quaternion.Identity);
        returningThrownObject = objectThrownTravellingToTarget = false;
        weapon.checkEventOnReturn(false);
        setThrownEverywhere(false);
        if (!weapon.disableMeleeObjectCollider) melee.setGrabbedObjectClonnedColliderEnabledState(true);
        setForce(Vector3.Zero, 0, 0);

        // From now on returnObject sees the weapon as not launched, until a later launch time is
        // set.
        lastTimeObjectReturn = Time.Now;
        if (melee.shieldActive) melee.setShieldParentState(inHand: true);
        melee.enableOrDisableDualWieldMeleeWeaponObject(true);
        if (useEventsOnThrowReturnObject) eventOnReturnObject.Invoke();
    }

    public float getLastTimeObjectReturn() => lastTimeObjectReturn;
    public void setReturnObjectEnabledState(bool state) => returnObjectEnabled = state;
    public void setApplyDamageOnSurfaceDetectedOnReturnEnabledState(bool state) => applyDamageOnSurfaceDetectedOnReturnEnabled = state;
    /// <summary>
    /// Read in each frame, so it also changes a return in progress.
    /// </summary>
    public void setApplyDamageOnObjectReturnPathEnabledState(bool state) => applyDamageOnObjectReturnPathEnabled = state;
    public void setGeneralDamageMultiplierOnObjectReturnValue(float newValue) => generalDamageMultiplierOnObjectReturn = newValue;
    /// <summary>
    /// Read when the weapon is pulled out, so a change during the flight counts from the next
    /// return.
    /// </summary>
    public void setGeneralDamageMultiplierOnReturnPathValue(float newValue) => generalDamageMultiplierOnReturnPath = newValue;
}
