/*
 * Builds the gravity gun, with its model and turning prongs, and ties its grabbing to the controls
 * and the charge bar. Load equips the weapon with a gravityGun and an attrackObjectsSystem on the
 * same object; Bind and AddHud look both up on the player afterwards, so they must come later, and
 * do nothing if he has no gun. The fire button works the gun itself, and the reload button its
 * secondary function, whose events AddAttraction leads mostly to the magnet. Two small components
 * then watch the gun and the magnet frame by frame, for the bar and for the aim.
 */
namespace Game.Content;

/// <summary>The gun that throws the scenery.</summary>
public static class GravityGun
{
    /// <summary>
    /// In hundredths of a scene unit, as the model is drawn: where scene units are needed they are
    /// divided by 100, so the prongs begin at 0.38.
    /// </summary>
    const float BarrelHeight = 7.5f, ProngRoot = 38;

    /// <summary>
    /// Static fields are set from top to bottom, so this colour must stay above the prongs, and the
    /// model above the Gun that takes it.
    /// </summary>
    static readonly Color violet = GravityFeature.Violet;
    static readonly AudioClip thump = WeightlessRoom.Sweep("Gravity Throw", 520, 60, seconds: 0.35f);
    static readonly AudioClip hum = WeightlessRoom.Sweep("Gravity Pull", 120, 360, seconds: 0.3f);

    static readonly GunModel model = new("Gravity Gun", static gun => gun
        .In(Paint.Iron).Grip(frame: 4).Slab(4.4f, [(-22, 0), (-22, 9), (14, 11), (14, 4), (-6, 4)]).Tube(2.4f, 14, ProngRoot, BarrelHeight)
        .In(Paint.Cream).Tube(5, 4, 17, BarrelHeight).Tube(4, 31, ProngRoot, BarrelHeight, frontRadius: 5.5f)
        .In(violet).Tube(3.6f, 19, 21, BarrelHeight).Tube(3.6f, 23, 25, BarrelHeight).Tube(3.6f, 27, 29, BarrelHeight)
        .Tube(3, ProngRoot, 41, BarrelHeight, frontRadius: 1))
    {
        // The muzzle lies 0.07 ahead of the prong root, and the prong tips reach 0.38 + 0.16 =
        // 0.54, which is 0.09 beyond it.
        Muzzle = new(0, BarrelHeight / 100, 0.45f),
        Sight = new(0, 0.17f, 0),
        OffHand = GunModels.Rifle.OffHand,
    };

    static readonly Mesh prongs = MakeProngs();

    public static readonly Gun Gun = new("Gravity Gun", model, GunStance.LongGun, Holster.BackOuter, Load) { HiddenWhenKept = true };

    /// <summary>
    /// Three prongs, at 0, 120 and 240 degrees about the barrel. Each goes out from 0.04 to a knee
    /// at 0.085 from the axis, then bends back in to 0.05 at its tip, like a claw.
    /// </summary>
    static Mesh MakeProngs()
    {
        var mesh = new MeshBuilder().In(violet);
        for (var roll = 0; roll < 360; roll += 120)
        {
            var outwards = Vector3.Transform(Vector3.Up, Quaternion.Euler(0, 0, roll));
            var knee = outwards * 0.085f + Vector3.Forward * 0.07f;
            mesh.Bar(outwards * 0.04f, knee, 0.016f).Bar(knee, outwards * 0.05f + Vector3.Forward * 0.16f, 0.012f);
        }
        return mesh.Build("Prongs");
    }

    /// <summary>
    /// The weapon system must be handed to the gun before AddAttraction, which copies it from there
    /// to the magnet.
    /// </summary>
    static void Load(playerWeaponSystem weapon)
    {
        var settings = weapon.weaponSettings;
        var gun = weapon.SceneObject.AddComponent<gravityGun>();
        gun.mainPlayerWeaponSystem = weapon;
        GrabbingFeature.SetHandling(gun);
        gun.holdDistance = 3.5f;
        AddRotor(gun, settings.projectilePosition[0]);
        AddSounds(gun);
        AddAttraction(gun);

        // Drawing and putting away switch the gun's active state; the magnet and the charge bar
        // follow through the gun's own events for it.
        settings.useStartDrawAction = settings.useStopDrawAction = true;
        settings.startDrawAction.Bind(gun, static gun => gun.setWeaponActiveState(true));
        settings.stopDrawAction.Bind(gun, static gun => gun.setWeaponActiveState(false));
        GunRecipes.Tool(weapon, gun, pressed: static gun => gun.inputGrabObject(), held: static gun => gun.inputHoldToLaunchObject(),
            released: static gun => gun.inputReleaseToLaunchObject());
    }

    /// <summary>The prongs turn while it holds something, and spread when there is something to take.</summary>
    static void AddRotor(gravityGun gun, Transform muzzle)
    {
        // The rotor hangs from the muzzle, so its place is the difference of the two: 0.38 - 0.45
        // = -0.07, back at the prong root.
        gun.rotor = new Placement(0, 0, ProngRoot / 100 - model.Muzzle.Z).Mark("Rotor", muzzle);
        gun.rotorRotationSpeed = 240;
        gun.rotorRotationSpeedOnThrowCharge = 900;
        Figures.Show("Prongs", gun.rotor, prongs, Paint.Material(Color.White));

        // The clip finds the prongs by the name they are shown under, and the animation system
        // finds the clip by "Spread", so these names must change together. Z stays at 1: the claw
        // opens, its tips going from 0.05 to 0.075 off the axis, but grows no longer.
        gun.rotor.SceneObject.AddComponent<ClipPlayer>().Clips
            .Add(new AnimationClip("Spread", 0.2f).Grow("Prongs", (0, Vector3.One), (0.2f, new(1.5f, 1.5f, 1))));
        gun.animationSystem = gun.rotor.SceneObject.AddComponent<simpleAnimationSystem>();
        gun.animationSystem.animationName = "Spread";
    }

    static void AddSounds(gravityGun gun)
    {
        var speaker = gun.SceneObject.GetOrAddComponent<AudioSource>();
        gun.useEventOnLaunchObjects = gun.useEventOnObjectGrabbedDropped = true;
        gun.eventOnLaunchObjects.Bind(speaker, static speaker => speaker.PlayOneShot(thump));
        gun.eventOnObjectGrabbed.Bind(speaker, static speaker => speaker.PlayOneShot(hum));
    }

    static void AddAttraction(gravityGun gun)
    {
        var magnet = gun.SceneObject.AddComponent<attrackObjectsSystem>();
        magnet.mainPlayerWeaponSystem = gun.mainPlayerWeaponSystem;
        magnet.attractionRadius = 12;
        magnet.layerToSearch = Masks.LooseThings;
        // Things must have this tag as well as the layer. Loads gives both to what it makes, while
        // HeavyBlock sets just the layer.
        magnet.tagToLocate = [Tags.Box];
        magnet.layerToDamage = Masks.Targets;
        magnet.attractionApplyForce = false;
        magnet.attractionVelocity = 5;
        magnet.maxThrowForce = GrabbingFeature.FullCharge;

        gun.useEventOnChangeGravityGunActiveState = true;
        gun.eventOnGravityGunActive.Bind(magnet, static magnet => magnet.setAttractionEnabledState(true));
        gun.eventOnGravityGunDeactivate.Bind(magnet, static magnet => magnet.setAttractionEnabledState(false));
        // The press is decided by PressSecondary, but holding and letting go are passed straight
        // to the magnet.
        gun.secondaryFunctionEventPressDown.Bind(gun, PressSecondary);
        gun.secondaryFunctionEventPress.Bind(magnet, static magnet => magnet.inputHoldToLaunchObject());
        gun.secondaryFunctionEventPressUp.Bind(magnet, static magnet => magnet.inputReleaseToLaunchObject());
    }

    /// <summary>
    /// One button with two meanings: with a thing in the gun it changes that thing's gravity,
    /// otherwise it starts to gather what lies around. It finds the magnet because both sit on one
    /// object.
    /// </summary>
    static void PressSecondary(gravityGun gun)
    {
        if (gun.isGrabbedObject()) gun.setNewGravityToGrabbedObject();
        else gun.GetComponent<attrackObjectsSystem>().inputGrabObjects();
    }

    /// <summary>Once the player has his guns.</summary>
    internal static void Bind(Character player, Bindings controls)
    {
        var (gun, magnet, hands) = (player.Get<gravityGun>(), player.Get<attrackObjectsSystem>(), player.Hub.mainGrabObjects);
        if (!gun) return;
        var aim = gun.SceneObject.AddComponent<AimWhileHolding>();
        aim.Gun = gun;
        aim.Magnet = magnet;
        aim.Hand = player.Get<GunHand>();
        // Gathered things hang from the camera's pivot and not from the gun, so they stay before
        // the view wherever he looks.
        magnet.attractionPosition = new Placement(0.3f, 0.2f, 2.2f).Mark("Attraction Point", player.View.pivotCameraTransform);
        // Gun and magnet are both told of the thing, since either may be the one that has it.
        hands.eventOnCheckIfDropObject.Bind(gun, static (gun, thing) => gun.checkIfDropObject(thing));
        hands.eventOnCheckIfDropObject.Bind(magnet, static (magnet, thing) => magnet.checkIfDropObject(thing));

        controls.Press("Weapons/Reload", gun, static gun => gun.activateSecondaryFunctionPressDown());
        controls.WhileHeld("Weapons/Reload", gun, static gun => gun.activateSecondaryFunctionPress());
        controls.Release("Weapons/Reload", gun, static gun => gun.activateSecondaryFunctionPressUp());
    }

    internal static void AddHud(Character player, Hud hud)
    {
        var gun = player.Get<gravityGun>();
        if (!gun) return;
        // Gun and magnet share one bar, whichever of them is being charged.
        var bar = gun.powerSlider = player.Get<attrackObjectsSystem>().powerSlider = GrabbingFeature.ChargeBar(hud, "Gravity Gun Charge");
        var charge = gun.SceneObject.AddComponent<ShowsCharge>();
        charge.Bar = bar;
        // The bar must be set before this, because disabling runs OnDisable, which hides it.
        charge.Enabled = false;
        gun.eventOnGravityGunActive.Bind(charge, static charge => charge.Enabled = true);
        gun.eventOnGravityGunDeactivate.Bind(charge, static charge => charge.Enabled = false);
    }

    /// <summary>There is a bar only while there is something in it.</summary>
    sealed class ShowsCharge : Component
    {
        public Slider Bar;

        /// <summary>
        /// Strictly more than the minimum, so a charge at rest shows nothing.
        /// </summary>
        protected override void OnLateFrame() => hudParts.show(Bar, Bar.Value > Bar.MinValue);
        protected override void OnDisable() => hudParts.show(Bar, false);
    }

    /// <summary>From behind, the hero would hide what he holds: so he aims, and is seen over the shoulder.</summary>
    public sealed class AimWhileHolding : Component
    {
        public gravityGun Gun;
        public attrackObjectsSystem Magnet;
        public GunHand Hand;

        protected override void OnFrame()
        {
            // The aim is asked for again in each frame while the gun or the magnet holds
            // something; once both are empty the asking stops. Without a GunHand nothing is done.
            if (Hand && (Gun.isGrabbedObject() || Magnet.carryingObjects)) Hand.HoldAim();
        }
    }
}
