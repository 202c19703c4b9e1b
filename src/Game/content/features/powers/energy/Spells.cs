/*
 * Makes a row of three spells that is cast as a single power. AddClips and AddStates register the
 * animations, and AddTo builds the magic system, lists the spells in order and ties the moment at
 * which each one lands to its shock, sparks and sound. A cast runs from the power to CastNext,
 * which checks timing and energy, and from there into the magic system. The three names link clip,
 * state, action and list entry, so they have to agree everywhere.
 */
using static Game.Content.Glyphs;
using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>Three spells in a row: a lash with either hand, and then a ring that slows everybody near.</summary>
static class Spells
{
    const string RightLash = "Right Lash", LeftLash = "Left Lash", Nova = "Nova";
    public const float LashDamage = 16, RingDamage = 20;
    /// <summary>
    /// Used for the poses and for the moment of the hit alike, so that the two stay together.
    /// LashLands has to stay between the fixed keys at 0.1 and 0.36, and NovaLands between 0.24 and
    /// 0.62, or the keys fall out of order.
    /// </summary>
    const float LashLands = 0.2f, LashEnds = 0.55f, NovaLands = 0.38f, NovaEnds = 0.9f;

    static readonly Color Magenta = Color.Hex(0xE257FF);

    public static void AddClips()
    {
        Moves.Add(RightLash, Lash);
        Moves.Add(LeftLash, static () => Lash().Mirrored());
        Moves.Add(Nova, static () => new KeyPoses(Stand)
            .Key(0)
            .Key(0.24f, static (ref p) => (p.Right, p.Left, p.Spine) = (Gathered, Gathered, new(18, 0, 0)))
            .Key(NovaLands, static (ref p) => (p.Right, p.Left, p.Spine, p.Head) = (Flung, Flung, new(-14, 0, 0), new(-12, 0, 0)))
            .Key(0.62f, static (ref p) => p.Spine.X = -10)
            .Key(NovaEnds, static (ref p) => p = Stand));
    }

    static BodyPose.Arm Gathered => new(55, -8, 0, 125, 0, 1);
    static BodyPose.Arm Flung => new(-22, 52, 0, 14, -70, 0) { Wrist = -45 };

    static KeyPoses Lash() => new KeyPoses(Stand)
        .Key(0, static (ref p) => p.Right = new(60, 10, 0, 70, 0, 0.5f))
        .Key(0.1f, static (ref p) => (p.Right, p.Spine.Y) = (new(20, 50, 0, 115, 0, 0.9f), 26))
        .Key(LashLands, static (ref p) => (p.Right, p.Spine) = (new(92, 14, 0, 4, -70, 0) { Wrist = -50, Reach = 14 }, new(8, -26, 0)))
        .Key(0.36f, static (ref p) => p.Right.Elbow = 14)
        .Key(LashEnds, static (ref p) => p = Stand);

    public static void AddStates(HumanController animator)
    {
        foreach (var name in new[] { RightLash, LeftLash, Nova }) animator.Action(name, upperBody: true);
    }

    public static Power AddTo(Character caster)
    {
        var magic = caster.Add<magicSpellActionSystem>();
        // The spells draw on the same energy as the thrown powers.
        magic.mainOtherPowers = caster.Hub.mainOtherPowers;
        magic.mainPlayerController = caster.Controller;
        magic.mainRemoteEventSystem = caster.Hub.mainRemoteEventSystem;
        magic.useEnergyOnMagic = magic.setPreviousStrafeModeOnDisableMagicSystem = true;
        magic.resetIndexIfNotAttackAfterDelay = true;
        magic.delayToResetIndexAfterAttack = 0.8f;
        ModesFeature.OnMode(caster, ModesFeature.Powers, magic, static (magic, on) => magic.enableOrDisableMagicSystem(on));

        // The system walks through its list by index, so the lashes have to be added before the
        // ring.
        AddLashes(caster, magic);
        AddNova(caster, magic);
        var star = Draw(Ring(0, 0, 0.9f, 32), Line(0, 0.68f, 0.4f, -0.55f, -0.65f, 0.21f, 0.65f, 0.21f, -0.4f, -0.55f, 0, 0.68f));
        // Cost and pause are zero because the magic system charges and times each spell itself. A
        // whole row takes 10 + 10 + 25 = 45 energy, so a full store of 100 lasts for two.
        var power = Power.Named("Spells", star, Magenta, cost: 0, secondsBetween: 0, sound: null,
            "Two lashes, then a ring that slows all near.");
        power.useRecoil = power.useShake = false;
        return power.Calling(magic, CastNext);
    }

    /// <summary>Left to itself, the system would cut the last spell short, and cast on credit.</summary>
    static void CastNext(magicSpellActionSystem magic)
    {
        var cost = magic.magicSpellActionInfoList[magic.currentAttackIndex].energyAmountUsed;
        // Index 0 during an attack means that the row has wrapped round and its last spell still
        // plays, so the press is dropped. At the other indexes a press may go on into the row.
        // Energy equal to the cost is enough: at 25 the ring is cast, at 24 nothing happens.
        if (magic.attackInProcess && magic.currentAttackIndex == 0 || magic.mainOtherPowers.getCurrentEnergyAmount() < cost) return;
        magic.useMagicSpell("");
    }

    static void AddLashes(Character caster, magicSpellActionSystem magic)
    {
        // One shock serves both lashes, as they differ only in the hand and in where the sparks
        // appear.
        var shock = Shock.AddTo(caster, radius: 6.5f, degrees: 35, LashDamage);
        foreach (var name in new[] { RightLash, LeftLash })
        {
            var lands = Add(caster, magic, name, cost: 10, LashLands, LashEnds).Bind(shock, static shock => shock.Strike());
            var sparks = Show(lands, caster, PowerSounds.Whoosh);
            sparks.Spread = 24;
            sparks.Transform.LocalPosition = new(name == RightLash ? 0.2f : -0.2f, 1.35f, 0.7f);
        }
    }

    static void AddNova(Character caster, magicSpellActionSystem magic)
    {
        var shock = Shock.AddTo(caster, radius: 7, degrees: 180, RingDamage);
        var slow = shock.SceneObject.AddComponent<setCharacterAffectedState>();
        slow.characterStateAffectedName = "Character Slow Down Velocity";
        slow.stateDuration = 5;
        slow.stateAmount = 0.3f;
        // Struck hands over each victim, so the slowing goes to those who were hit and not to the
        // caster, on whose shock the component sits.
        shock.Struck.Bind(slow, static (slow, victim) => slow.checkObjectDetected(victim));

        var lands = Add(caster, magic, Nova, cost: 25, NovaLands, NovaEnds).Bind(shock, static shock => shock.Strike());
        lands.Bind(caster.Hub, static hub => CameraShakes.Play(hub, CameraShakes.Thump));
        Show(lands, caster, PowerSounds.Shove).Burst = 220;
    }

    /// <summary>Not as a glow, which would be white in daylight.</summary>
    static ParticleSystem Show(EventList moment, Character caster, AudioClip sound)
    {
        var sparks = Sparks.On(moment, caster, Magenta, sound, speed: 23, size: 0.26f);
        sparks.SharedMaterial = Paint.Material(Color.White, "Spot");
        return sparks;
    }

    /// <returns>The moment at which it lands.</returns>
    static EventList Add(Character caster, magicSpellActionSystem magic, string name, float cost, float lands, float ends)
    {
        // A new attack may break off one that is still playing, which lets the second lash start
        // before the first has ended.
        caster.Action(name, category: CustomAction.Attack).Interrupting(CustomAction.Attack);
        // The next spell has to wait until 0.08 seconds after this one lands, so no hit is lost to
        // haste. A lash lands at 0.2 and lets the next start at 0.28, about halfway through its
        // 0.55 seconds.
        magic.magicSpellActionInfoList.Add(new()
        {
            Name = name, useCustomAction = true, customActionName = name, energyAmountUsed = cost,
            delayToActiveEvent = lands, minDelayBeforeNextAttack = lands + 0.08f, attackDuration = ends,
        });
        // The entry just added is the last in the list. Callers bind the shock and the sparks to
        // its event.
        return magic.magicSpellActionInfoList[^1].eventOnMagicUsed;
    }
}
