/*
 * Gives each character its reactions to being hit, in two strengths for four sides. AddClips,
 * AddStates and Reel build the same names, "Hit " or "Stagger " plus a side, so clip, animator
 * state, action and reaction entry find each other by text alone. AddParts puts the reaction
 * system into the hub, ties health and ragdoll events to Footing, then lists the reactions; Wire
 * adds a slow-down state to those who are not the player.
 */
using Side = Zelmar.damageHitReactionSystem.hitDamageDirection;

namespace Game.Content;

/// <summary>Everybody reels under a blow, by its side and its strength, whether or not he can fight back.</summary>
public sealed class ReactionsFeature : Feature
{
    /// <summary>What a hit may carry as its reaction number.</summary>
    public const int KnockDown = 1, ThrownOff = 2;
    /// <summary>The remote event for an attacker whose blow was parried.</summary>
    public const string Parried = "Parried";
    /// <summary>From this damage on one staggers.</summary>
    public const float HeavyBlow = 24;

    /// <summary>
    /// Side is where the blow comes from and Way is where it drives the body, so the two point
    /// opposite ways: a blow from the left pushes to the right.
    /// </summary>
    static readonly (string Name, Side Side, Vector3 Way)[] sides =
    [
        ("Front", Side.front, Vector3.Back), ("Back", Side.backward, Vector3.Forward),
        ("Left", Side.left, Vector3.Right), ("Right", Side.right, Vector3.Left),
    ];

    public override Carriers CarriedBy => Carriers.Everyone;

    public override void AddClips()
    {
        foreach (var (name, _, way) in sides)
        {
            // The pose is built later from the captured way, which is a fresh variable on each
            // pass, so each clip keeps its own direction.
            Moves.Add("Hit " + name, () => Reels.Flinch(way));
            Moves.Add("Stagger " + name, () => Reels.Stagger(way));
        }
    }

    public override void AddStates(HumanController animator)
    {
        foreach (var (name, _, _) in sides)
        {
            animator.Action("Hit " + name);
            animator.Action("Stagger " + name);
        }
    }

    public override void AddParts(Character character)
    {
        // The hub must hold the system before the loop below, because Reel reads it back from
        // there.
        var reactions = character.Hub.mainDamageHitReactionSystem = character.Add<damageHitReactionSystem>();
        reactions.playerControllerTransform = character.Body.Transform;
        reactions.mainPlayerActionSystem = character.Hub.mainPlayerActionSystem;
        character.Health.useDamageHitReaction = true;
        character.Health.mainDamageHitReactionSystem = reactions;
        character.Add<meleeAttackSurfaceInfo>().surfaceName = Impacts.Flesh;
        var arrows = character.Hub.mainProjectilesOnCharacterBodyManager = character.Add<projectilesOnCharacterBodyManager>();
        arrows.timeToRemoveProjectiles = 20;

        var footing = character.Add<Footing>();
        footing.Hub = character.Hub;
        reactions.useMainEventOnHitReactionFound = true;
        // Footing is handed over as the bound target, so the static lambdas capture nothing. Its
        // Hub is set before any event can reach it.
        reactions.mainEventOnHitReactionFound.Bind(footing, static footing => footing.Struck());
        character.Health.useEventOnDamageWithAttacker = true;
        character.Health.eventOnDamageWithAttacker.Bind(footing, static (footing, attacker) => footing.Hurt(attacker));
        character.Health.ragdollManager.eventOnEnterRagdoll.Bind(footing, static footing => footing.GoLimp());
        if (!character.IsPlayer) character.Health.deadFuncionCall.Bind(footing, static footing => footing.Die());

        // a player is back in the fight sooner than he looks
        var share = character.IsPlayer ? 0.55f : 0.85f;
        foreach (var (name, side, _) in sides)
        {
            // Share shortens the action, not the clip. A flinch of 0.6 s holds a player for 0.33 s
            // and others for 0.51 s; a stagger of 0.95 s holds them for about 0.52 s and 0.81 s.
            Reel(character, "Hit " + name, Reels.FlinchSeconds * share).damageDirection = side;
            var heavy = Reel(character, "Stagger " + name, Reels.StaggerSeconds * share);
            heavy.damageDirection = side;
            heavy.minAmountToReceiveDamage = HeavyBlow;
            // Of the four staggers just the front one gets a number, so asking for ThrownOff can
            // mean no other entry.
            if (side == Side.front) heavy.damageReactionID = ThrownOff;
        }

        // It has no action of its own to play: Footing.Fall does the work. Its category replaces
        // the default one that Add fills in, which sets it apart from the reactions chosen by
        // side.
        var floored = Add(reactions, "Knocked Down");
        floored.reactionCategory = "By Number";
        floored.damageReactionID = KnockDown;
        floored.eventOnHit.Bind(footing, static footing => footing.Fall());

        // A parried attacker gets the front stagger by its number, with HeavyBlow as the damage,
        // so the amount meets that entry's own minimum of 24.
        character.RemoteEvent(Parried).Bind(reactions,
            static reactions => reactions.activateDamageReactionByID(HeavyBlow, default, null, ThrownOff));
    }

    public override void Wire(Character character)
    {
        const string slowed = "Character Slow Down Velocity";
        var effects = character.Hub.mainCharacterPropertiesSystem;
        // The lookup by name keeps the state from being listed twice if another part has already
        // added one.
        if (character.IsPlayer || effects.getCharacterStateAffectedInfoByName(slowed)) return;

        var state = character.Add<characterSlowDownVelocity>();
        state.stateAffectedName = slowed;
        state.mainPlayerController = character.Controller;
        effects.characterStateAffectedInfoList.Add(state);
    }

    /// <summary>
    /// Registers one name twice, as an action with its duration and as a reaction that plays this
    /// action. It returns the reaction so that the caller can set side, threshold and number.
    /// </summary>
    static damageHitReactionSystem.hitReactionInfo Reel(Character character, string name, float seconds)
    {
        character.Action(name, category: CustomAction.Reaction).Lasting(seconds)
            .Interrupting(CustomAction.Reaction, CustomAction.Attack, CustomAction.Weapon);
        var reaction = Add(character.Hub.mainDamageHitReactionSystem, name);
        reaction.playHitAction = true;
        reaction.hitActionName = name;
        // a burst of shots is one flinch
        reaction.minWaitTimeToPlayHitReactionAgain = 0.2f;
        return reaction;
    }

    public static damageHitReactionSystem.hitReactionInfo Add(damageHitReactionSystem reactions, string name)
    {
        reactions.hitReactionInfoList.Add(new() { Name = name, reactionCategory = reactions.defaultCategoryReaction });
        // The entry returned is the very object in the list, so what callers set on it afterwards
        // takes effect there.
        return reactions.hitReactionInfoList[^1];
    }
}
