/*
 * Equips a character to fight unarmed: it registers clips and animator states, builds the combat
 * components, and binds the player's keys. The entries in Blows drive it, as a blow's name ties
 * together its clip, its state and its attack, while its numbers set timing, strength and
 * distance. AddStates looks up clips that AddClips has registered, and Wire and Bind fetch
 * components that AddParts has added, so those have to come first. Players and AI characters get
 * different blows, damage and target matching, and the dodge and the combos in the air are for
 * players.
 */
using Side = Zelmar.damageHitReactionSystem.hitDamageDirection;

namespace Game.Content;

/// <summary>Fighting with bare hands. An AI that uses it gets slower blows, which a player can see coming.</summary>
public sealed class FistsFeature : Feature
{
    /// <summary>The names of the combos, on the ground and in the air.</summary>
    public const string Punch = "Punch", Kick = "Kick";

    /// <summary>Seconds before the contact in which a limb hurts already, and after it in which it still does.</summary>
    const float Early = 0.035f, Late = 0.08f;
    /// <summary>A blow is seen through for that long before the next may cut in.</summary>
    const float FollowThrough = 0.1f;

    /// <summary>Of a plain punch. Without one, a player fells a thug with five blows, and a thug a player with twelve.</summary>
    public float? Damage { get; init; }

    public override void AddClips()
    {
        foreach (var blow in Blows.All) Moves.Add(blow.Name, blow.Record);
        Moves.Add("Block", Reels.Block);
        Moves.Add("Block Hit", Reels.BlockHit);
        Moves.Add("Parry", Reels.Parry);
        Moves.Add(Burst.BackStep, Reels.BackStep);
    }

    public override void AddStates(HumanController animator)
    {
        // This state is looked up and not made here, so it must be in the animator before the
        // blows are linked to it.
        var airborne = animator.Body.States.Find(state => state.Name == "Airborne");
        // plain states and no actions: the end of a block ends its action, and would take the blow that follows it along
        foreach (var blow in Blows.All)
        {
            var state = animator.Body.State(blow.Name, Moves.Get(blow.Name));
            // The share of the state after which the blow itself is done and the rest is
            // lingering. If Over is three times Lingering, that is 0.75, and a player who wants to
            // walk may leave a blow on the ground from 0.675 on instead of waiting for 0.96.
            var over = blow.Over / (blow.Over + Blow.Lingering);
            if (!blow.InTheAir) state.To(animator.Grounded, 0.25f).After(0.96f);
            if (!blow.InTheAir) state.To(animator.Grounded, 0.15f).When("Movement Input Active").After(over * 0.9f);
            state.To(airborne, 0.2f).After(over).Unless("OnGround");
            if (blow.InTheAir) state.To(animator.Grounded, 0.15f).After(over).When("OnGround");
        }

        animator.Action(Burst.BackStep);
        var block = animator.Action("Block");
        foreach (var name in new[] { "Block Hit", "Parry" })
        {
            var state = animator.Body.State(name, Moves.Get(name));
            // If the block has ended meanwhile, no action is active and the character goes back to
            // standing from halfway. Otherwise the state plays nearly to its end and returns to
            // the raised guard.
            state.To(animator.Grounded, 0.2f).After(0.5f).Unless("Action Active");
            state.To(block, 0.1f).After(0.9f);
        }
    }

    public override void AddParts(Character character)
    {
        var fists = character.Hub.mainCloseCombatSystem = character.Add<closeCombatSystem>();
        fists.combatSystemEnabled = true;
        fists.playerControllerManager = character.Controller;
        fists.playerInput = character.Input;
        fists.mainHealth = character.Health;
        // A player may also attack off the ground, which the air combos below need; an AI gets no
        // such combos.
        fists.playerOnGroundToActivateAttack = !character.IsPlayer;
        fists.useAnimationPercentageDuration = false;
        fists.useMatchTargetSystemOnAttack = true;
        fists.surfaceInfoOnMeleeAttackList = Impacts.Surfaces();
        fists.mainAudioSource = character.AddBelow<AudioSource>("Blows");
        fists.mainAudioSource.SpatialBlend = character.IsPlayer ? 0.3f : 1;

        var boxer = character.Add<Boxer>();
        boxer.Hub = character.Hub;
        boxer.Opponents = character.Add<Opponents>();
        boxer.Opponents.Fists = fists;
        // Opponents fills the list of characters in this same matching component, which the combat
        // system then uses to close in. It has to be set before the combos are added, because
        // their events bind it.
        boxer.Opponents.Match = fists.mainMatchPlayerToTargetSystem = AddMatching(character);

        // A Damage that is set counts for players and AI alike, even if it is 0; the defaults
        // stand in for null alone.
        AddLimbs(character, fists, Damage ?? (character.IsPlayer ? 18 : 8));
        AddCombo(boxer, Punch, character.IsPlayer ? Blows.Punches : Blows.AnnouncedPunches);
        AddCombo(boxer, Kick, character.IsPlayer ? Blows.Kicks : Blows.AnnouncedKicks);
        // The air combos carry the same names as those on the ground, so one key serves both;
        // attacksUsedOnAir tells them apart.
        if (character.IsPlayer) AddCombo(boxer, Punch, Blows.AirPunches);
        if (character.IsPlayer) AddCombo(boxer, Kick, Blows.AirKicks);
        // This comes last, since the parry binds the Boxer and the audio source that were added
        // above.
        AddBlock(character, fists);
    }

    static matchPlayerToTargetSystem AddMatching(Character character)
    {
        var match = character.Add<matchPlayerToTargetSystem>();
        match.playerTransform = character.Body.Transform;
        match.mainPlayerController = character.Controller;
        match.mainPlayerCamera = character.View;
        match.mainPlayerInputManager = character.Input;
        match.useMoveInputAsDirectionToClosestTarget = character.IsPlayer;
        (match.matchSpeed, match.maxDistanceToMatchPosition) = character.IsPlayer ? (6.5f, 3.4f) : (1.6f, 3);
        match.adjustRotationEvenIfNotMoved = true;
        // The character turns towards a target from farther away than it moves to one: at 4 metres
        // it faces him but stays where it is.
        match.maxDistanceToMatchRotation = 4.5f;
        // No angle is greater than 180 degrees, so this rules out no direction, not even straight
        // behind.
        match.maxAngleToMatchRotation = 181;
        return match;
    }

    static void AddLimbs(Character character, closeCombatSystem fists, float damage)
    {
        var limb = SceneObject.Template("Hit Combat");
        limb.Layer = Layers.IgnoreRaycast;
        var trigger = limb.AddComponent<hitCombat>();
        trigger.mainCollider = trigger.mainSphereCollider = limb.AddComponent<SphereCollider>();
        trigger.mainCollider.IsTrigger = true;
        // or the second hit of the same fist within a moment would not count
        trigger.configureDamageAsConstant = true;

        fists.getCombatPrefabs(limb);
        // Arms and legs start from the same damage; what sets a kick apart from a punch is the
        // Strength of the blow.
        fists.defaultArmHitDamage = fists.defaultLegHitDamage = damage;
        fists.layerMaskToDamage = Masks.Targets;
        fists.addForceMultiplier = 2.5f;
        fists.useCustomIgnoreTags = true;
        fists.setCanActivateReactionSystemTemporallyState = fists.canActivateReactionSystemTemporally = true;
        fists.assignBasicCombatTriggers();
        character.Add<RestingLimbs>().Fists = fists;

        // what is felled flies the way that the trigger points: on along the limb
        foreach (var place in fists.combatLimbList.Select(entry => entry.limb.Transform))
            place.Rotation = Maths.LookRotation(place.Position - place.Parent.Parent.Position, Vector3.Forward);
    }

    /// <summary>
    /// The first blow decides for the whole combo whether it belongs in the air, so the array must
    /// not be empty or mix blows of both kinds. Its order is the order of the combo.
    /// </summary>
    static void AddCombo(Boxer boxer, string name, Blow[] blows) => boxer.Hub.mainCloseCombatSystem.combatTypeInfoList.Add(new()
    {
        Name = name,
        attacksUsedOnAir = blows[0].InTheAir,
        useMinTimeToChangeCombo = !blows[0].InTheAir,
        combatAttackInfoList = [.. blows.Select(blow => Attack(boxer, blow))],
    });

    static closeCombatSystem.combatAttackInfo Attack(Boxer boxer, Blow blow)
    {
        // The limb hurts in a short window around the contact. With a Contact of 0.3 it is
        // switched on at 0.265 and off at 0.38, and the next blow may start at 0.4. FollowThrough
        // must stay longer than Late, or the next blow could cut in while this one still hurts.
        // The trigger times are delays, so Contact has to be greater than Early.
        var attack = new closeCombatSystem.combatAttackInfo
        {
            Name = blow.Name,
            limbForAttack = blow.Limb,
            attackDuration = blow.Over,
            minTimeToPlayNextAttack = blow.Contact + FollowThrough,
            useExtraDamageMultiplier = true,
            extraDamageMultiplier = blow.Strength,
            damageReactionID = blow.KnocksDown ? ReactionsFeature.KnockDown : -1,
            matchPositionOffset = blow.Gap,
            useRootMotionOnAttack = !blow.InTheAir,
            disableGravityOnAttacks = blow.InTheAir,
            pauseHeadTrackOnAttack = true,
            useEventOnAttackStart = true,
            useEventOnDamage = true,
            useDamageTriggerActiveInfo = true,
            damageTriggerActiveInfoList =
            [
                new() { delayToActiveTrigger = blow.Contact - Early, setNewTriggerRadius = true, newTriggerRadius = 0.24f },
                new() { delayToActiveTrigger = blow.Contact + Late, activateDamageTrigger = false },
            ],
        };
        // Looking around anew at the start of the attack drops opponents who have since died,
        // walked off or gone behind a wall.
        attack.eventOnAttackStart.Bind(boxer.Opponents, static opponents => opponents.LookAround());
        if (blow.InTheAir)
            attack.eventOnAttackStart.Bind(boxer, (blow.Gap, blow.Contact - Early), static (boxer, blow) => boxer.Swoop(blow));
        attack.eventOnDamage.Bind(boxer, blow.Strength, static (boxer, strength) => boxer.Land(strength));
        // Blows in the air are left out here, as Swoop gets their gap and timing instead.
        if (!blow.InTheAir && !boxer.Hub.mainPlayerController.usedByAI) KeepAfterTarget(attack, boxer.Opponents.Match, blow);
        return attack;
    }

    /// <summary>A player's blow follows who reels away from it. An AI's goes where one stood, and can be stepped out of.</summary>
    static void KeepAfterTarget(closeCombatSystem.combatAttackInfo attack, matchPlayerToTargetSystem match, Blow blow)
    {
        const float every = 0.08f;
        attack.useEventInfoList = true;
        // Aims again every 0.08 seconds and stops before the limb begins to hurt. With a Contact
        // of 0.3 the limit is 0.265, which gives three corrections, at 0.08, 0.16 and 0.24. A blow
        // with a Contact of 0.115 or less gets none.
        for (var time = every; time < blow.Contact - Early; time += every)
        {
            attack.eventInfoList.Add(new() { delayToActivate = time });
            attack.eventInfoList[^1].eventToUse.Bind(match, blow.Gap, static (match, gap) => match.activateMatchPosition(gap));
        }
    }

    static void AddBlock(Character character, closeCombatSystem fists)
    {
        fists.blockEnabled = true;
        fists.blockDamageProtectionAmount = 1;
        fists.mainMeleeCombatBlockInputName = "Block";
        fists.useMaxBlockRangeAngle = true;
        // The quarter circle that remains lies behind the character, and the reaction "Block
        // Passed" answers blows from there.
        fists.maxBlockRangeAngle = 270;
        // A block has no length of its own, so its action runs on until something stops it.
        character.Action(fists.blockActionName, "Block", CustomAction.Attack).UntilStopped();

        fists.useEventsOnBlockDamage = true;
        SoundLikeGuard(character, fists.eventOnBlockActivate, fists.eventOnBlockDeactivate);
        AddGuard(character, fists.blockID, "Block Hit", "Parry");
    }

    /// <summary>Between the two events, a blow on this character is heard and seen to meet a guard.</summary>
    public static void SoundLikeGuard(Character character, EventList raised, EventList lowered)
    {
        var skin = character.Body.GetComponent<meleeAttackSurfaceInfo>();
        // The attacker's list of surfaces has an entry of this name, which supplies the sounds and
        // sparks. A name that is missing there would find neither.
        raised.Bind(skin, static skin => skin.setNewSurfaceName(Impacts.Guard));
        lowered.Bind(skin, static skin => skin.setOriginalSurfaceName());
    }

    /// <summary>The reactions of the guard with that number, and its animator states for a blow taken and a blow parried.</summary>
    public static damageHitReactionSystem.hitReactionInfo AddGuard(Character character, int blockID, string taken, string parried)
    {
        // The character needs its Boxer and its combat system with an audio source by now, because
        // the parry below binds them at once.
        var reactions = character.Hub.mainDamageHitReactionSystem;
        var fromBehind = ReactionsFeature.Add(reactions, "Block Passed");
        fromBehind.reactionOnBlock = true;
        fromBehind.damageDirection = Side.backward;
        fromBehind.blockID = blockID;
        // Footing.Struck reads this flag: a reaction to a block that has it set ends the attack
        // and the block, so a blow from behind breaks the guard.
        fromBehind.playHitAction = true;
        fromBehind.hitActionName = character.ActionName("Hit Back");

        // these reactions only play a state: an action of their own would end that of the block
        var blocked = ReactionsFeature.Add(reactions, taken);
        blocked.reactionOnBlock = true;
        blocked.damageDirection = Side.anyDirection;
        blocked.blockID = blockID;
        blocked.eventOnHit.Bind(character.Animator, taken, static (animator, state) => animator.CrossFade(state, 0.04f));

        // Nobody but a player can parry, and only within 0.28 seconds.
        blocked.canUsePerfectBlock = character.IsPlayer;
        blocked.maxTimeToPerfectBlock = 0.28f;
        blocked.useRemoteEvent = true;
        blocked.remoteEventNameList = [ReactionsFeature.Parried];
        blocked.eventOnHitReactionOnPerfectBlock
            .Bind(character.Animator, parried, static (animator, state) => animator.CrossFade(state, 0.04f))
            .Bind(character.Get<Boxer>(), static boxer => boxer.Jolt(2))
            .Bind(character.Hub.mainCloseCombatSystem.mainAudioSource, Impacts.Parry, static (source, ring) => source.PlayOneShot(ring));
        // Handed back so that a caller can go on to adjust the reaction for its own kind of guard.
        return blocked;
    }

    public override void Wire(Character character)
    {
        var fists = character.Hub.mainCloseCombatSystem;
        fists.mainHeadTrack = character.Hub.mainHeadTrack;
        ModesFeature.OnMode(character, ModesFeature.Combat, fists, static (fists, on) => fists.setCurrentPlayerMode(on));

        var ragdoll = character.Hub.mainRagdollActivator;
        ragdoll.combatManager = fists;
        // Going limp and dying are separate events, and either has to end attacks, block and
        // closing in.
        foreach (var down in new[] { ragdoll.eventOnEnterRagdoll, ragdoll.eventOnDeath })
            down.Bind(character.Get<Footing>(), static footing => footing.StopFighting());
        // The dodge hooks into Burst, which this class does not add itself, so it waits for the
        // wiring.
        if (character.IsPlayer) AddDodge(character);
    }

    static void AddDodge(Character player)
    {
        var reward = player.Add<perfectDodgeSystem>();
        reward.mainPlayerController = player.Controller;
        reward.slowDownSpeedDurationOnCharacters = 2.5f;
        reward.useCoolDown = true;
        reward.coolDownAmount = 3;
        reward.useEventsOnStateChange = true;
        reward.eventOnPerfectDodgeEnabled.Bind(player.Hub.mainCloseCombatSystem.mainAudioSource, Impacts.Dodge,
            static (source, sound) => source.PlayOneShot(sound));

        // One of two ways to a perfect dodge: here a blow does arrive, within 0.15 seconds of the
        // dash making the player invincible. Dodger covers the other, where the dash carries him
        // away before the fist touches him. Both end in activatePerfectDodge.
        player.Health.useEventOnDamageReceivedWithTemporalInvincibility = true;
        player.Health.maxDelayBetweenDamageReceivedAndInvincibilityStateActive = 0.15f;
        player.Health.eventOnDamageReceivedWithTemporalInvincibility.Bind(reward, static reward => reward.activatePerfectDodge());

        var dodger = player.Add<Dodger>();
        dodger.Hub = player.Hub;
        dodger.Opponents = player.Get<Opponents>();
        dodger.Reward = reward;
        // Burst and Dodger share the player's one Opponents, so both see the same list and the
        // same nearest opponent.
        player.Get<Burst>().Opponents = dodger.Opponents;
        player.Get<Burst>().Begins.Bind(dodger, static dodger => dodger.Dash());
    }

    public override void Bind(Character player, Bindings controls)
    {
        var boxer = player.Get<Boxer>();
        // The name passed on has to be that of a combo from AddCombo, hence the shared constants.
        controls.Press("Close Combat/Attack", boxer, static boxer => boxer.Press(Punch));
        controls.Press("Close Combat/Heavy Attack", boxer, static boxer => boxer.Press(Kick));
        // Raising the guard goes through the Boxer for as long as the key is down, while letting
        // go lowers it directly in the combat system.
        controls.WhileHeld("Close Combat/Block", boxer, static boxer => boxer.HoldBlock());
        controls.Release("Close Combat/Block", player.Hub.mainCloseCombatSystem, static fists => fists.inputSetBlockState(false));
    }

    public override void Furnish(CityPlan city) => Dummy.Furnish(city.SiteOf(Places.Dojo));
}
