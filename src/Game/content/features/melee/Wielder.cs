namespace Game.Content;

/// <summary>
/// Stands between the buttons and the weapon in the hand. A press that comes a little early is kept until it can count, and in the
/// mode "Melee" the weapon is out whenever the hands are free.
/// </summary>
public sealed class Wielder : Component
{
    const float PressLasts = 0.45f;
    /// <summary>With nothing in the hand for that long, he goes back to his fists.</summary>
    const float EmptyHandedFor = 0.6f;
    /// <summary>From further away a thrown weapon comes back unasked.</summary>
    const float Leash = 50;

    public playerComponentsManager Hub;
    public Boxer Boxer;
    /// <summary>Only the hero has these three.</summary>
    public cuttingModeSystem Cuts;
    public ThrowingArm Thrower;
    public dashSystem Dash;

    string wish, heardWeapon;
    float wishedAt, armedAt, closedInAt, shownDraw;
    bool awayForNow, wantsThrow;
    (bool Right, bool Left) fingers;
    grabPhysicalObjectMeleeAttackSystem stowed, seenOnBack;

    public bool IsThrowing => Thrower && Thrower.NeedsHand;

    grabbedObjectMeleeAttackSystem Melee => Hub.mainGrabbedObjectMeleeAttackSystem;
    meleeWeaponsGrabbedManager Carrier => Hub.mainMeleeWeaponsGrabbedManager;
    playerController Body => Hub.mainPlayerController;

    bool HandsBusy => Body.TravelsByHand || Body.swimModeActive || Body.driving || Body.ladderFound ||
        Body.ragdollCurrentlyActive || Hub.IsTalking;

    bool IsFree => !HandsBusy && !IsThrowing &&
        (Melee.blockActive || Melee.attackInProcess || !Body.actionActive ||
        Time.Now < Melee.lastTimeAttackComplete + 0.2f && Body.getCurrentActionName() == Melee.currentAttackInfo?.Name);

    protected override void OnStart()
    {
        if (!Hub) return;
        // one list of whom to spare, for fists and weapons
        Melee.customTagsToIgnoreList = Hub.mainCloseCombatSystem.customTagsToIgnoreList;
        Melee.customTagsToIgnoreList.Clear();
        Melee.customTagsToIgnoreList.Add(SceneObject.Tag);
    }

    // ---- the buttons

    public void Press(string attackType)
    {
        if (!Melee.carryingObject || Melee.currentMeleeWeapon.attackInfoList.Count == 0) return;
        if (Melee.objectThrown) Melee.inputThrowOrReturnObject();
        else if (Melee.cuttingModeActive && attackType == MeleeFeature.Regular) Cuts.inputActivateCut();
        else if (Melee.cuttingModeActive) Melee.inputEnableOrDisableCuttingMode();
        else if (attackType == MeleeFeature.Heavy && Melee.blockActive && Melee.currentMeleeWeapon.canThrowObject) BeginThrow();
        else if (attackType == MeleeFeature.Heavy && Melee.blockActive && Melee.currentMeleeWeapon.canActivateCuttingMode) BeginCuts();
        else
        {
            wish = attackType;
            wishedAt = Time.Now;
        }
    }

    void BeginThrow()
    {
        Melee.disableBlockStateInProcess();
        Melee.inputPressDownThrowObject();
        wantsThrow = true;
    }

    void BeginCuts()
    {
        Melee.disableBlockStateInProcess();
        Melee.inputEnableOrDisableCuttingMode();
    }

    public void ReleaseHeavy()
    {
        if (wantsThrow) Melee.inputPressUpThrowObject();
        wantsThrow = false;
    }

    public void FollowThrown()
    {
        if (Melee.objectThrown && Melee.mainMeleeCombatThrowReturnWeaponSystem.surfaceDetected && IsFree) Melee.inputActivateTeleport();
    }

    public void HoldBlock()
    {
        if (Melee.carryingObject && !Melee.blockActive && !Melee.attackInProcess && wish == null && IsFree && !Boxer.WantsOtherWeapon)
            Melee.inputActivateBlock();
    }

    /// <summary>For a dash.</summary>
    public void BreakOff()
    {
        wish = null;
        if (!Melee.attackInProcess) return;
        Melee.disableCurrentAttackInProcess();
        Body.stopCustomAction(Melee.currentAttackInfo.customActionName);
    }

    // ---- every frame

    protected override void OnFrame()
    {
        if (!Hub) return;
        if (!Body.usedByAI) FollowMode();
        // a dash may break off an attack, but no other action, such as a guard or a spell: nothing would end that
        if (Dash) Dash.canUseDashWhileActionActive = Melee.attackInProcess;
        var weapon = Melee.currentMeleeWeapon;
        var inLeftHand = weapon && !weapon.mainGrabPhysicalObjectSystem.useRightHandForObjectParent;
        CloseFingers(weapon && !Melee.objectThrown && !inLeftHand, inLeftHand || Melee.isDualWieldWeapon || Melee.shieldActive);
        Stow(IsThrowing && !Melee.objectThrown && !inLeftHand ? weapon : null);
        if (!weapon) return;

        if (weapon.weaponName != heardWeapon) SoundLike(heardWeapon = weapon.weaponName);
        // an AI's brain asks for its attacks directly
        weapon.attacksEnabled = IsFree;
        // a bullet's ray would end at it even while it is switched off
        if (weapon.mainArmoreSurfaceSystem is var armor && armor) armor.mainCollider.Enabled = armor.armorActive;
        if (shownDraw != Melee.lastTimeDrawMeleeWeapon && Time.Now > Melee.lastTimeDrawMeleeWeapon + Swings.AtShoulder) ShowDrawn();
        if (wish != null) Strike();
        if (Melee.attackInProcess && !Body.usedByAI && Time.Now > closedInAt + 0.08f && UntilSharp > 0) CloseIn();
        if (Melee.blockActive) KeepGuard();
        if (Melee.cuttingModeActive) MindCuts();
        if (Melee.objectThrown) MindThrown(weapon.Transform);
        else if (Body.isPlayerOnFirstPerson())
            MoveInView(weapon.Transform, weapon.mainGrabPhysicalObjectSystem.referencePositionFirstPerson);
    }

    /// <summary>While the hand throws something else, its weapon is seen on the back. Sheathing it would be too slow.</summary>
    void Stow(grabPhysicalObjectMeleeAttackSystem weapon)
    {
        if (weapon != stowed)
        {
            if (stowed) stowed.enableOrDisableWeaponMeshActiveState(true);
            stowed = weapon;
            if (stowed) stowed.enableOrDisableWeaponMeshActiveState(false);
        }

        // asked in each frame, since the view may change while he throws
        var onBack = Body.isPlayerOnFirstPerson() ? null : weapon;
        if (onBack == seenOnBack) return;
        ShowOnBack(seenOnBack, false);
        ShowOnBack(seenOnBack = onBack, true);
    }

    void ShowOnBack(grabPhysicalObjectMeleeAttackSystem weapon, bool state)
    {
        if (weapon && weapon == Melee.currentMeleeWeapon)
            Carrier.enableOrDisableMeleeWeaponMeshOnCharacterBodyByNameAndInstantiateMesh(state, weapon.weaponName);
    }

    void SoundLike(string weaponName)
    {
        if (Arms.Named(weaponName) is not { } arm) return;
        Melee.surfaceInfoOnMeleeAttackList = arm.Timbre.Surfaces();
        foreach (var surface in Melee.surfaceInfoOnMeleeAttackList) surface.prepareSounds(Melee.mainAudioSource);
    }

    void CloseFingers(bool right, bool left)
    {
        if (fingers == (right, left)) return;
        fingers = (right, left);
        Body.animator.SetInteger("Right Hand Grabbing ID", right ? 1 : 0);
        Body.animator.SetInteger("Left Hand Grabbing ID", left ? 1 : 0);
    }

    /// <summary>By the clock and not by the draw's action, which another action may have kept from playing.</summary>
    void ShowDrawn()
    {
        shownDraw = Melee.lastTimeDrawMeleeWeapon;
        Melee.activateEndDrawAnimation();
    }

    void Strike()
    {
        var before = Melee.lastTimeAttackActive;
        if (Melee.blockActive) Melee.disableBlockStateInProcess();
        else Melee.activateGrabbedObjectMeleeAttack(Body.playerOnGround ? wish : MeleeFeature.InTheAir);
        if (Melee.lastTimeAttackActive != before || Time.Now > wishedAt + PressLasts) wish = null;
    }

    void CloseIn()
    {
        closedInAt = Time.Now;
        Boxer.Opponents.LookAround();
        var attack = Melee.currentAttackInfo;
        if (Body.playerOnGround && attack.useMatchPositionSystem) Boxer.Opponents.Match.activateMatchPosition(attack.matchPositionOffset);
    }

    /// <summary>As an attack begins.</summary>
    public void Approach()
    {
        CloseIn();
        if (!Body.playerOnGround && Melee.currentAttackInfo.useMatchPositionSystem)
            Boxer.Swoop((Swings.AirSlash.Gap, Swings.AirSlash.Contact - Smithy.Early));
    }

    /// <summary>Seconds until the running attack hurts. Its list for the air is the same whichever hand strikes.</summary>
    float UntilSharp => Melee.currentAttackInfo.attackOnAirDamageTriggerActiveInfoList is [var sharp, ..]
        ? Melee.lastTimeAttackActive + sharp.delayToActiveTrigger - Time.Now : 0;

    /// <summary>In first person no arm is seen, so the weapon moves by itself.</summary>
    void MoveInView(Transform weapon, Transform rest)
    {
        (Vector3 Shift, Vector3 Turn) pose =
            Melee.blockActive ? (new(0, 0.2f, 0), new(-15, -80, 0)) :
            !Melee.attackInProcess || UntilSharp < -0.25f ? (Vector3.Zero, rest.LocalEulerAngles) :
            UntilSharp > 0.06f ? (new(0.2f, 0.25f, -0.1f), new(-65, 70, 0)) : (new(-0.55f, 0.05f, 0.1f), new(10, -70, 0));
        var share = 1 - MathF.Exp(-16 * Time.Delta);
        weapon.SetLocalPositionAndRotation(Maths.Lerp(weapon.LocalPosition, rest.LocalPosition + pose.Shift, share),
            Maths.Slerp(weapon.LocalRotation, Quaternion.Euler(pose.Turn), share));
    }

    void KeepGuard()
    {
        if (Boxer.WantsOtherWeapon) Melee.disableBlockStateInProcess();
        else if (!Body.usedByAI) Melee.checkIfBlockInputIsCurrentlyInUse();
        Boxer.FaceNearest();
    }

    void MindThrown(Transform weapon)
    {
        var thrower = Melee.mainMeleeCombatThrowReturnWeaponSystem;
        if (thrower.surfaceNotFound || Vector3.Distance(weapon.Position, Transform.Position) > Leash) thrower.returnObject();
        if (weapon.IsBelow(Transform)) FaceWhereHeLooks();
    }

    /// <summary>The view stands still meanwhile, so whatever needs him elsewhere ends it.</summary>
    void MindCuts()
    {
        var walksOff = Body.isPlayerUsingInput() && Body.running;
        if (walksOff || !Body.playerOnGround || Body.ragdollCurrentlyActive || Body.isDead) Melee.enableOrDisableCuttingMode(false);
        else FaceWhereHeLooks();
    }

    public void FaceWhereHeLooks()
    {
        var ahead = Maths.ProjectOnPlane(Melee.mainCameraTransform.Forward, Transform.Up);
        Transform.Rotation =
            Maths.RotateTowards(Transform.Rotation, Maths.LookRotation(ahead, Transform.Up, Transform.Rotation), 900 * Time.Delta);
    }

    // ---- the mode

    /// <summary>The weapon is in the hand already, or about to be chosen.</summary>
    public void EnterMode()
    {
        if (Carrier.meleeWeaponsGrabbedManagerActive) return;
        Carrier.setDrawMeleeWeaponsPausedState(true);
        ModesFeature.Enter(Hub.mainPlayerStatesManager, ModesFeature.Melee);
    }

    void FollowMode()
    {
        var active = Carrier.meleeWeaponsGrabbedManagerActive;
        if (!active || Melee.carryingObject || Carrier.isDrawWaiting || awayForNow) armedAt = Time.Now;
        awayForNow &= active;
        if (!active) return;

        if (HandsBusy && !Melee.objectThrown)
        {
            // a fall puts the weapon away before this is reached
            awayForNow |= Time.Now < armedAt + EmptyHandedFor;
            if (!Melee.carryingObject) return;
            // without a clip, which would take the place of the one for climbing
            Melee.removeDrawKeepWeaponAnimationInfo();
            Carrier.checkToKeepWeaponWithoutCheckingInputActive();
        }
        else if (awayForNow && !HandsBusy && !Body.actionActive && Body.playerOnGround)
        {
            awayForNow = false;
            if (!Hub.mainGrabObjects.isGrabbedObject()) Carrier.checkIfDrawWeapon();
        }
        else if (Time.Now > armedAt + EmptyHandedFor && !Body.actionActive)
            Hub.mainPlayerStatesManager.setPlayerModeByName(ModesFeature.Combat);
    }
}
