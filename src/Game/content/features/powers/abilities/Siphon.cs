/*
 * Links the hero's health to that of an enemy through drainStatSystem, and draws the beam between
 * them. AddTo sets up the hero's side and the held button. MakeDrainable must have prepared an
 * enemy, giving him a stat for the drain to take from and the two remote events that halt and
 * release him. While the drain is active, OnLateFrame redraws the beam and breaks off when the
 * enemy is out of reach.
 */
namespace Game.Content;

/// <summary>Draws the strength out of an enemy and into the hero, as long as the button is held, and the enemy towards him.</summary>
sealed class Siphon : Component
{
    public const string Ability = "Siphon";
    const string Weaken = "Weaken", Recover = "Recover";
    /// <summary>
    /// Bite and Gain count for each beat of 0.2 seconds: the enemy loses 15 a second and the hero
    /// wins 10.
    /// </summary>
    const float Reach = 18, Bite = 3, Gain = 2, SecondsEach = 0.2f;

    static readonly Color red = Color.Hex(0xFF4D6A);

    public drainStatSystem Drain;
    public Transform Chest;
    public LineRenderer Line;

    public static void AddTo(Character hero)
    {
        var drain = hero.Add<drainStatSystem>();
        drain.drainEnabled = true;
        drain.activateDrainCoroutineDirectly = true;
        drain.layerToCheck = Masks.Ground | Masks.Characters;
        drain.maxDrainDistance = Reach;
        drain.drainStatRate = SecondsEach;
        drain.statsInfoList.Add(new()
        {
            statToIncrease = hero.Health.healthStatName,
            increaseStatAmount = Gain,
            statToDrainList = [hero.Health.healthStatName],
            drainStatAmount = -Bite,
        });
        drain.moveObjectCloserToPlayer = true;
        drain.moveObjectSpeed = 0.7f;
        drain.minDistanceToMove = 2.5f;
        drain.eventOnStartDrain.Bind(drain, static drain => drain.setMoveObjectActiveState(true));
        drain.useRemoteEventOnObjectsFound = true;
        // These names must match the remote events that MakeDrainable binds on the enemy, or he
        // would walk on while he is drained.
        drain.remoteEventNameListOnStart = [Weaken];
        drain.remoteEventNameListOnEnd = [Recover];
        drain.playerTransform = hero.Body.Transform;
        drain.mainCameraTransform = hero.View.mainCameraTransform;

        var siphon = hero.AddBelow<Siphon>("Siphon Beam");
        siphon.Drain = drain;
        siphon.Chest = hero.Bone(HumanBone.Chest);
        var line = siphon.Line = siphon.SceneObject.AddComponent<LineRenderer>();
        // The points run from the enemy to the hero, so the beam is thin at the enemy and widens
        // towards the chest.
        line.StartWidth = 0.05f;
        line.EndWidth = 0.16f;
        line.StartColor = line.EndColor = red;
        Sparks.On(drain.eventOnStartDrain, hero, red, Tricks.Shimmer, speed: 2);
        hero.Ability(Ability, Glyphs.Drop, "Hold it on an enemy: his strength becomes yours.").Costing(15)
            .OnHold(siphon, static (siphon, held) => siphon.Hold(held));
    }

    /// <summary>Gives an enemy what can be drawn out of him.</summary>
    public static void MakeDrainable(Character enemy)
    {
        var (life, stats) = (enemy.Health, enemy.Add<playerStatsSystem>());
        enemy.Hub.mainPlayerStatsSystem = life.playerStatsManager = stats;
        // Named like the enemy's health stat. AddTo asks for the stat by the hero's name for
        // health, so the two names must agree for the drain to find it.
        var strength = new playerStatsSystem.statInfo { Name = life.healthStatName, currentValue = life.healthAmount };
        // What is drawn from the stat becomes real damage to the enemy's health here.
        strength.eventToUseStat.Bind(life, static (life, less) => Hurt(life, less));
        stats.statInfoList.Add(strength);

        var legs = enemy.Hub.mainFindObjectivesSystem.AINavMeshManager;
        enemy.RemoteEvent(Weaken).Bind(legs, static legs => legs.pauseAI(true));
        enemy.RemoteEvent(Recover).Bind(legs, static legs =>
        {
            // One who died of the drain stays paused; otherwise his body would be set walking
            // again.
            if (!legs.AIDead) legs.pauseAI(false);
        });
    }

    /// <summary>
    /// The hero is named as the attacker, though the blow comes from no weapon of his, and shields
    /// do not count against it.
    /// </summary>
    static void Hurt(health life, float less) => applyDamage.checkHealth(life.SceneObject, life.SceneObject, less, life.Transform.Forward,
        life.Transform.Position + Vector3.Up, ZLM_Utils.findMainPlayerOnScene(), damageConstant: true, searchClosestWeakSpot: false,
        ignoreShield: true, ignoreDamageInScreen: false, canActivateReactionSystemTemporally: false, damageReactionID: -1,
        damageTypeID: -1);

    void Hold(bool held)
    {
        // checkTargetToDrain works as a switch, so it is called only when the wanted state
        // differs. After the beam has broken off by distance, letting go of the button thus does
        // not start it anew.
        if (held != Drain.drainActive) Drain.checkTargetToDrain();
    }

    protected override void OnLateFrame()
    {
        if (!Line) return;
        var target = Drain.drainActive ? Drain.detectedGameObjectList.Find(static target => target) : null;
        // Cleared before the checks, so that the beam vanishes as soon as there is no target.
        Line.Points.Clear();
        if (!target) return;
        if (Vector3.Distance(target.Transform.Position, Chest.Position) > Reach)
        {
            Hold(false);
            return;
        }
        // it sags and trembles like a thread
        var (from, to) = (target.Transform.Position + Vector3.Up * 1.2f, Chest.Position);
        for (var i = 0; i <= 10; i++)
        {
            // The bow is 0 at both ends and 0.25 in the middle, at i = 5, so the ends stay fixed
            // while the sine of the time swings the rest up and down.
            var bow = MathF.Sin(MathF.PI * i / 10) * 0.25f;
            Line.Points.Add(Maths.Lerp(from, to, i / 10f) + Vector3.Up * bow * MathF.Sin(Time.Now * 9 + i * 0.6f));
        }
    }
}
