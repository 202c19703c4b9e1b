/*
 * Equips the sniper rifle, the carbine and the prototype gun with attachments that can be switched
 * on and off. Each entry method makes a Fittings, whose constructor puts a weaponAttachmentSystem
 * on the gun and ties it to the gun's draw, stop-draw and secondary actions. Place then opens a
 * spot, and Add hangs what follows on the spot opened last, so the order of these calls decides
 * what belongs where. An attachment does its work through its activate and deactivate events,
 * which change the gun or a component of the attachment.
 */
namespace Game.Content;

/// <summary>The attachments of one gun: how each looks, and what it changes.</summary>
sealed class Fittings
{
    static readonly Material paint = new(Color.White);

    readonly weaponAttachmentSystem system;
    readonly playerWeaponSystem gun;
    readonly Transform model;

    /// <summary>
    /// The muzzle's distance along the barrel, turned from metres to the centimetres that shapes
    /// are drawn in: a muzzle at 0.58 gives 58.
    /// </summary>
    float MuzzleZ => gun.weaponSettings.projectilePosition[0].LocalPosition.Z * 100;

    /// <summary>
    /// The gun must have its first projectile position already, because the parent of that point is
    /// taken as the model that spots and attachments hang on.
    /// </summary>
    Fittings(IKWeaponSystem poses)
    {
        gun = poses.weaponSystemManager;
        var settings = gun.weaponSettings;
        model = settings.projectilePosition[0].Parent;
        system = gun.SceneObject.AddComponent<weaponAttachmentSystem>();
        poses.setWeaponAttachmentSystem(system);
        (system.mainAudioSource, system.removeAttachmentSound) = (gun.weaponEffectsSource, ShotSounds.PutAway);
        (system.thirdPersonCameraMovementSpeed, system.disableHUDWhenEditingAttachments) = (7, false);

        settings.useStartDrawAction = settings.useStopDrawAction = settings.useSecondaryAction = true;
        settings.startDrawAction.Bind(system, static system => system.checkAttachmentsOnDrawWeapon());
        settings.stopDrawAction.Bind(system, static system => system.checkAttachmentsOnKeepWeapon());
        settings.secondaryAction.Bind(system, static system => system.useEventOnPressDown());
    }

    public static void OnSniperRifle(Character _, IKWeaponSystem poses)
    {
        var fittings = new Fittings(poses);
        fittings.AddScope().attachmentActive = true;
        fittings.AddSilencer();
    }

    public static void OnCarbine(Character _, IKWeaponSystem poses)
    {
        var fittings = new Fittings(poses);
        fittings.AddScope();
        fittings.AddSilencer();
        fittings.AddDrum();
        // Laser, flashlight and launcher open no spot of their own, so all three land on this one;
        // without this line they would join the drum under Magazine.
        fittings.Place("Rail", y: -0.08f, z: 0.5f);
        fittings.AddLaser();
        fittings.AddLamp();
        fittings.AddLauncher();
    }

    public static void OnPrototype(Character character, IKWeaponSystem poses)
    {
        var fittings = new Fittings(poses);
        var (gun, placer) = (fittings.gun, character.Add<manualDetonationMineSystem>());
        // The constructor has already bound this action to the attachment system, so one press
        // reaches both that and the mine placer.
        gun.weaponSettings.secondaryAction.Bind(placer, static placer => placer.activateCurrentMine());
        (gun.weaponSettings.explosionForce, gun.weaponSettings.explosionRadius) = (12, 9);

        fittings.Place("Payload", y: 0.2f, z: 0.7f);
        foreach (var (name, color, shot) in SpecialShots.Payloads)
        {
            var attachment = fittings.Add(name, shape => shape.In(color).Tube(3, 14, 32, y: 9, x: -4.5f).Tube(3, 14, 32, y: 9, x: 4.5f));
            var payload = attachment.attachmentGameObject.AddComponent<Payload>();
            (payload.Gun, payload.Shot) = (gun, shot);
            attachment.activateEvent.Bind(payload, static payload => payload.Load(true));
            attachment.deactivateEvent.Bind(payload, static payload => payload.Load(false));
        }
    }

    sealed class Payload : Component
    {
        public playerWeaponSystem Gun;
        public SceneObject Shot;

        /// <summary>
        /// Going back to the plain bolt ignores which payload is loaded, so when payloads are
        /// swapped, the old one's Load(false) has to run before the new one's Load(true). The
        /// one-shot kill is given just to a shot that carries a spearProjectile, and any other load
        /// clears it.
        /// </summary>
        public void Load(bool state)
        {
            Gun.setNewWeaponProjectile(state ? Shot : SpecialShots.Plain);
            Gun.setProjectileWithAbilityState(state);
            Gun.weaponSettings.killInOneShot = state && Shot.GetComponent<spearProjectile>();
        }
    }

    /// <summary>The attachments that follow belong to it. Its panel stands at that spot.</summary>
    void Place(string name, float y, float z) =>
        system.attachmentInfoList.Add(new() { Name = name, attachmentPlaceTransform = new Placement(0, y, z).Mark(name, model) });

    /// <summary>
    /// Needs a Place call first: [^1] takes the last spot, and on an empty list it throws. The
    /// object hangs on the model, not on the spot, so the numbers of a shape are measured from the
    /// gun's origin. It starts switched off.
    /// </summary>
    attachmentInfo Add(string name, Action<GunShape> shape)
    {
        var thing = new SceneObject(name, model);
        Figures.Show("Model", thing.Transform, GunShape.Build(name, gun => shape(gun.In(Paint.Iron))), paint);
        thing.SetActive(false);
        var attachment = new attachmentInfo { Name = name, attachmentGameObject = thing, selectAttachmentSound = ShotSounds.Draw };
        system.attachmentInfoList[^1].attachmentPlaceInfoList.Add(attachment);
        return attachment;
    }

    /// <summary>
    /// A marker 47 centimetres ahead of the gun's origin, at the front of the laser, flashlight and
    /// launcher, whose shapes end at 46 or 47.
    /// </summary>
    Transform Nose(attachmentInfo attachment) => new Placement(0, 0.02f, 0.47f).Mark("Nose", attachment.attachmentGameObject.Transform);

    attachmentInfo AddScope()
    {
        Place("Sight", y: 0.36f, z: 0);
        var scope = Add("Scope", static shape => shape.Tube(2, -2, 20, y: 14).Tube(2, 20, 27, y: 14, frontRadius: 3).Box(2, 6, 14, 10, 13));
        scope.activateEvent.Bind(gun, static gun => Set(gun, true));
        scope.deactivateEvent.Bind(gun, static gun => Set(gun, false));
        return scope;

        static void Set(playerWeaponSystem gun, bool state) =>
            gun.weaponSettings.sniperSightThirdPersonEnabled = gun.weaponSettings.sniperSightFirstPersonEnabled = state;
    }

    void AddSilencer()
    {
        Place("Muzzle", y: 0.32f, z: 0.5f);
        // Starts 4 behind the muzzle so that it closes over the barrel, and ends 13 beyond it: for
        // a muzzle at 50, from 46 to 63.
        var silencer = Add("Silencer", shape => shape.Tube(2.1f, MuzzleZ - 4, MuzzleZ + 13, y: 7.3f));
        silencer.activateEvent.Bind(gun, static gun => gun.setSilencerState(true));
        silencer.deactivateEvent.Bind(gun, static gun => gun.setSilencerState(false));
    }

    void AddDrum()
    {
        Place("Magazine", y: -0.2f, z: 0);
        var drum = Add("Drum", static shape => shape.Tube(6.5f, 9, 18.5f, y: -8));
        drum.activateEvent.Bind(gun, static gun => gun.setMagazineSize(75));
        drum.deactivateEvent.Bind(gun, static gun => gun.setOriginalMagazineSize());
    }

    void AddLaser()
    {
        var attachment = Add("Laser", static shape => shape.In(Theme.Danger).Box(2.4f, 36, 46, 1, 4.2f));
        var laser = Nose(attachment).SceneObject.AddComponent<laserAttachment>();
        (laser.weaponManager, laser.layer, laser.laserEnabled) = (gun, Masks.Targets, false);
        laser.lRenderer = SpecialGuns.Line(laser.SceneObject, Theme.Danger.WithAlpha(0.7f), width: 0.012f);
        attachment.onlyEnabledWhileCarrying = true;
        attachment.activateEvent.Bind(laser, static laser => laser.setLaserEnabledState(true));
        attachment.deactivateEvent.Bind(laser, static laser => laser.setLaserEnabledState(false));
    }

    void AddLamp()
    {
        var attachment = Add("Flashlight", static shape => shape.Tube(1.8f, 34, 45, y: 2).In(Paint.Cream).Tube(2.5f, 45, 47, y: 2));
        var lamp = attachment.attachmentGameObject.AddComponent<flashlight>();
        (lamp.weaponManager, lamp.infiniteEnergy, lamp.mainLight) = (gun, true, Nose(attachment).SceneObject);
        // The light hangs 2.5 metres ahead of the nose, under the object handed over as mainLight,
        // so it goes dark whenever that object is switched off.
        var light = new Placement(0, 0, 2.5f).Mark("Glow", lamp.mainLight.Transform).SceneObject.AddComponent<Light>();
        (light.Color, light.Intensity, light.Range, light.Shadows) = (Paint.Cream, 2, 6, false);
        attachment.onlyEnabledWhileCarrying = attachment.useEventOnPressDown = true;
        attachment.activateEvent.Bind(lamp, static lamp => lamp.setFlashlightState(true));
        attachment.deactivateEvent.Bind(lamp, static lamp => lamp.setFlashlightState(false));
        attachment.eventOnPressDown.Bind(lamp, static lamp => lamp.changeFlashLightState());
    }

    void AddLauncher()
    {
        var attachment = Add("Launcher", static shape => shape.In(Color.Hex(0x66773F)).Tube(2.8f, 32, 47, y: 1.6f));
        var launcher = attachment.attachmentGameObject.AddComponent<weaponSystem>();
        launcher.SceneObject.AddComponent<AudioSource>();
        // Has to run before the settings further down: it makes the launcher's own transform the
        // point of fire, and they then move that point to the nose and set the ammunition and the
        // launch sound.
        Grenades.Load(launcher);
        launcher.getWeaponComponents(system.weaponsManager);
        var settings = launcher.weaponSettings;
        (settings.projectilePosition, settings.remainAmmo, settings.shootSoundEffect) = ([Nose(attachment)], 12, ShotSounds.Launch);
        (launcher.mainPlayerWeaponSystem, settings.reloadTime, attachment.useEventOnPressDown) = (gun, 1.5f, true);
        attachment.eventOnPressDown.Bind(launcher, static launcher => launcher.inputShootWeaponOnPressDown());
    }
}
