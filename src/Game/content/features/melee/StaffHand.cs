namespace Game.Content;

/// <summary>
/// The hero's side of a weapon that also shoots. Its heavy blow sends a bolt, and if the button stays down, a stream of sparks follows.
/// It runs only while such a weapon is in the hand.
/// </summary>
public sealed class StaffHand : Component
{
    /// <summary>The numbers of the range attacks.</summary>
    public const int Bolt = 1, Stream = 2;

    const string Reticle = "Sparks";

    public static readonly Color Glow = Color.Hex(0xB58CFF);
    static readonly SceneObject bolt = Projectiles.Bolt("Staff Bolt", Glow, radius: 0.14f);
    static readonly SceneObject spark = Projectiles.Bolt("Staff Spark", Glow, radius: 0.05f);

    public meleeWeaponRangeAttacksManager Ranged;

    HeldButton heavyButton;
    bool mayStream;

    grabbedObjectMeleeAttackSystem Melee => Ranged.mainGrabbedObjectMeleeAttackSystem;
    playerController Body => Ranged.mainPlayerController;

    // ---- building

    /// <summary>Both leave at the weapon's tip.</summary>
    public static void AddAttacks(SceneObject weapon, float length)
    {
        var tip = Marks.Put("Tip", weapon.Transform, new(0, 0, length - 0.1f));
        weapon.AddComponent<meleeWeaponRangeAttacksSystem>().rangeWeaponInfoList =
        [
            new() { Name = nameof(Bolt), rangeWeaponID = Bolt, projectilePosition = [tip] },
            new() { Name = nameof(Stream), rangeWeaponID = Stream, projectilePosition = [tip] },
        ];
    }

    public static void AddTo(Character player, grabbedObjectMeleeAttackSystem melee)
    {
        var (hand, ranged) = (player.Add<StaffHand>(), player.Add<meleeWeaponRangeAttacksManager>());
        hand.Ranged = ranged;
        hand.Enabled = false;
        ranged.mainGrabbedObjectMeleeAttackSystem = melee;
        ranged.mainPlayerCamera = player.View;
        ranged.mainPlayerController = player.Controller;
        ranged.mainHeadTrack = player.Hub.mainHeadTrack;

        var blast = AddShooter(player, ranged, Bolt, bolt, damage: 35, pitch: 700);
        blast.mainSimpleWeaponSystem.weaponSettings.canActivateReactionSystemTemporally = true;
        var sparks = AddShooter(player, ranged, Stream, spark, damage: 4, pitch: 1900);
        sparks.useStrafeMode = true;
        sparks.mainSimpleWeaponSystem.weaponSettings.fireRate = 0.1f;

        ranged.useEventsOnAim = ranged.callEventsOnDisableRangeAttacksState = true;
        ranged.eventOnStartAiming.Bind(ranged, static ranged => ranged.enableCustomReticle(Reticle));
        ranged.eventOnStopAiming.Bind(ranged, static ranged => ranged.disableCustomReticle(Reticle));
        player.Action(Swings.Channel, category: CustomAction.Weapon).UntilStopped().Interrupting(CustomAction.Attack);

        foreach (var (_, kind) in Arms.All.Zip(melee.grabbedWeaponInfoList).Where(static pair => pair.First.Casts))
        {
            kind.useEventsOnGrabDropObject = kind.useRangeAttackID = true;
            kind.eventOnGrabObject.Bind(hand, static hand => hand.SetArmed(true));
            kind.eventOnDropObject.Bind(hand, static hand => hand.SetArmed(false));
            kind.rangeAttackInfoList.Add(new() { rangeAttackID = Bolt });
            kind.rangeAttackInfoList[0].eventOnRangeAttack.Bind(hand, static hand => hand.SendBolt());
        }
    }

    static meleeWeaponRangeAttacksManager.rangeWeaponSystemInfo AddShooter(Character player, meleeWeaponRangeAttacksManager ranged, int id,
        SceneObject projectile, float damage, float pitch)
    {
        var shooter = player.AddBelow<simpleWeaponSystem>(projectile.Name + " Shooter");
        GunRecipes.Simple(shooter, projectile, damage, speed: 32);
        shooter.mainPlayerWeaponsManager = player.Hub.mainPlayerWeaponsManager;
        shooter.Enabled = false;
        shooter.weaponsEffectsSource = shooter.SceneObject.AddComponent<AudioSource>();

        var shot = shooter.weaponSettings;
        shot.shootParticles = ShotEffects.MuzzleFlash(Glow, 0.3f);
        shot.impactParticles = ShotEffects.Impact(Glow);
        shot.shootSoundEffect = Synth.Make(projectile.Name, 0.2f,
            t => Synth.Saw(Synth.Glide(t, pitch, pitch / 4, 0.2f)) * Synth.Decay(t, 0.04f), loudest: 0.3f);
        ranged.rangeWeaponSystemInfoList.Add(new() { Name = projectile.Name, rangeWeaponID = id, mainSimpleWeaponSystem = shooter });
        return ranged.rangeWeaponSystemInfoList[^1];
    }

    public static void AddReticle(Character player, Hud hud)
    {
        var ring = Widgets.Disc("Sparks Reticle", hud.Canvas.Transform, 40, Glow, border: 3).SceneObject;
        ring.SetActive(false);
        player.View.customReticleInfoList.Add(new() { Name = Reticle, customReticleObject = ring });
    }

    // ---- playing

    public void HoldHeavy() => heavyButton.Hold();

    void SetArmed(bool armed)
    {
        EndStream();
        Ranged.setMeleeWeaponRangeAttackManagerActiveState(armed);
        GetComponent<ShoulderView>().HoldsAimedWeapon = Enabled = armed;
    }

    void SendBolt()
    {
        Ranged.fireCurrentRangeWeaponByAttackRangeID(Bolt);
        mayStream = true;
    }

    protected override void OnFrame()
    {
        if (!Ranged) return;
        var (held, streams) = (heavyButton.IsDown, Ranged.firingCurrentSimpleWeaponSystem);
        // he turns to where the camera looks, since his bolts fly there
        if (Melee.attackInProcess && Melee.currentAttackInfo.Name == Swings.Cast.Name) GetComponent<Wielder>().FaceWhereHeLooks();

        if (!held || streams && Body.getCurrentActionName() != Swings.Channel) EndStream();
        else if (mayStream && !Melee.attackInProcess) BeginStream();
    }

    void BeginStream()
    {
        mayStream = false;
        Body.activateCustomAction(Swings.Channel);
        Ranged.inputSetAimState(true);
        Ranged.startFireCurrentRangeWeaponByAttackRangeID(Stream);
    }

    void EndStream()
    {
        mayStream = false;
        if (!Ranged.firingCurrentSimpleWeaponSystem) return;
        Ranged.stopFireCurrentRangeWeapon();
        Ranged.inputSetAimState(false);
        if (Body.getCurrentActionName() == Swings.Channel) Body.stopCustomAction(Swings.Channel);
    }
}
