/*
 * Lets an AI with a staff switch between casting bolts and striking. AddTo ties the brain's attack
 * from a distance to a heavy blow, and that blow's range attack to SendBolt, which launches a
 * pooled projectile at the target. Each late frame moves the glow to the tip of the staff while a
 * cast gathers, and now and then ChooseDistance decides between the two ways of fighting. Brain
 * and senses both keep that choice and must be changed together.
 */
namespace Game.Content;

/// <summary>An AI's side of a staff that shoots: from afar its heavy blow sends a bolt, and close by it is a stick.</summary>
sealed class Conjuring : Component
{
    /// <summary>He changes to blows within the first, and back beyond the second.</summary>
    const float Close = 2.8f, Far = 4.5f;
    /// <summary>He stops for a target that he sees within his reach, and stays until it is so much farther.</summary>
    const float Slack = 3;
    const float BoltSpeed = 18, SecondsBetweenLooks = 0.2f;

    /// <summary>
    /// One bolt serves all who conjure, so nothing that belongs to a single caster may be stored in
    /// it.
    /// </summary>
    static readonly Power bolt = MakeBolt();

    public AIMeleeCombatSystemBrain Brain;
    public float Damage, Reach;
    public SceneObject Glow;

    float nextLook;

    findObjectivesSystem Senses => Brain.mainFindObjectivesSystem;
    grabbedObjectMeleeAttackSystem Melee => Brain.mainGrabbedObjectMeleeAttackSystem;

    bool HoldsStaff => Melee.carryingObject && Melee.currentMeleeWeapon.weaponName == Arms.Staff.Name;
    /// <summary>
    /// A point on the staff's own long axis, 0.08 short of its end, turned into world space. It is
    /// valid only while a weapon is held.
    /// </summary>
    Vector3 Tip => Melee.currentMeleeWeapon.Transform.TransformPoint(new(0, 0, Arms.Staff.Length - 0.08f));

    public static void AddTo(Character character, AIMeleeCombatSystemBrain brain, Temper temper)
    {
        var conjuring = character.Add<Conjuring>();
        conjuring.Brain = brain;
        conjuring.Damage = temper.ShotDamage;
        conjuring.Reach = temper.Distance.Y;
        // The glow hangs from the body and not from the staff, so OnLateFrame has to carry it to
        // the tip.
        conjuring.Glow = new("Staff Glow", character.Body.Transform);
        Sparks.Add(conjuring.Glow.Transform, bolt.Color, rate: 90, speed: 1.5f, size: 0.22f);
        conjuring.Glow.SetActive(false);

        var senses = brain.mainFindObjectivesSystem;
        // he stops before he casts: on the move he would go where he looks, whatever lies between
        senses.minDistanceToLookAtTarget = senses.minDistanceToMeleeAtDistance = senses.minDistanceToEnemyUsingMeleeAtDistance =
            temper.Distance.Y + Slack + 1;
        brain.meleeAttackAtDistanceRate = temper.Rest.Y;
        brain.minWaitTimeToAimMeleeWeaponAfterDraw = 0.5f;
        brain.eventToMeleeAttackAtDistance.Bind(brain, static brain => brain.useAttack(MeleeFeature.Heavy));

        var staff = conjuring.Melee.grabbedWeaponInfoList.Find(static kind => kind.Name == Arms.Staff.Name);
        staff.useRangeAttackID = true;
        staff.rangeAttackInfoList.Add(new() { rangeAttackID = StaffHand.Bolt });
        // The entry just added is taken to be the first, so the staff's list must be empty before
        // this.
        staff.rangeAttackInfoList[0].eventOnRangeAttack.Bind(conjuring, static conjuring => conjuring.SendBolt());
        // Heavy is left out because it is the cast, which the handler above asks for by name. What
        // he picks for himself close by is a plain blow.
        brain.meleeAttackTypes = [MeleeFeature.Regular];
    }

    static Power MakeBolt()
    {
        var power = new Power { Color = StaffHand.Glow };
        // The damage is 0 because casters differ: SendBolt writes each one's own into the shot.
        return power.Throwing(PowerEffects.Orb(power.Color, radius: 0.15f), damage: 0, BoltSpeed);
    }

    void SendBolt()
    {
        // The target can be lost between the start of the blow and this moment. Then the cast
        // comes to nothing, as there is no direction to send it in.
        if (!Senses.placeToShoot) return;
        var shot = new projectileInfo { owner = SceneObject, targetToDamageLayer = Masks.Targets, projectilesPoolEnabled = true };
        bolt.describeShot(shot);
        // Set after describeShot, so that the caster's damage has the last word over the bolt's 0.
        shot.projectileDamage = Damage;
        shot.forwardDirection = (Senses.placeToShoot.Position - Tip).Normalized;
        var ball = ZLM_PoolingSystem.Spawn(bolt.projectile, Tip, Maths.LookRotation(shot.forwardDirection))
            .GetComponent<projectileSystem>();
        // A pooled ball may have flown before, so it is reset first, then told about this shot,
        // and only then started.
        ball.checkToResetProjectile();
        ball.setProjectileInfo(shot);
        ball.initializeProjectile();
        Melee.mainAudioSource.PlayOneShot(PowerSounds.Bolt);
    }

    protected override void OnLateFrame()
    {
        if (!Brain) return;
        // He glows from the start of a cast until Smithy.Early before the blow's announced
        // contact. Without a staff in hand, or in a blow close by, there is no glow.
        var gathers = Melee.attackInProcess && Brain.currentMeleeWeaponAtDistance && HoldsStaff &&
            Time.Now < Melee.lastTimeAttackActive + Blow.AnnouncedContact - Smithy.Early;
        if (gathers) Glow.Transform.Position = Tip;
        if (gathers != Glow.ActiveSelf) Glow.SetActive(gathers);
        if (Senses.onSpotted && !Melee.attackInProcess && Time.Now >= nextLook) ChooseDistance();
    }

    void ChooseDistance()
    {
        nextLook = Time.Now + SecondsBetweenLooks;
        // The limits depend on what he does now, so that he doesn't waver at the edge. With a
        // Reach of 10 he takes up casting between 4.5 and 10, but keeps it between 2.8 and 13. At
        // a distance of 4 he simply goes on as he was.
        var (least, most) = Brain.currentMeleeWeaponAtDistance ? (Close, Reach + Slack) : (Far, Reach);
        var distance = Senses.currentDistanceToTarget;
        // The checks for sight and room come last, so they are made only when staff and distance
        // already allow a cast.
        var fromAfar = HoldsStaff && distance > least && distance < most &&
            Senses.checkIfTargetVisible(0) && LineOfFire.HasRoom(Senses, radius: 0.6f);
        if (fromAfar == Brain.currentMeleeWeaponAtDistance) return;
        Brain.setCurrentMeleeWeaponAtDistanceState(fromAfar);
        Senses.setMeleeAttackModeAtDistanceState(fromAfar);
    }
}
