/*
 * Gives a character powers and the energy for them, and connects them to controls, touch buttons,
 * the HUD and saved state. AddParts comes first: it creates the otherPowers component and puts it
 * in the hub, where Wire, Bind and AddHud find it. Wire then links it to the character's other
 * systems and hands the player the powers. An AI gets a single bolt and endless energy, while a
 * player starts with eight powers and can find two more. All of these pass through Give, so the
 * order of the calls decides the slots.
 */
using Game.City;
using static Zelmar.inputManager.buttonType;
using Pad = Zelmar.inputManager.joystickButtons;

namespace Game.Content;

/// <summary>
/// Powers that are cast from the hand, and the energy that they and the abilities draw on. An AI gets an energy bolt that never
/// runs dry by <c>new PowersFeature { Damage = 9 }</c>, and any other power by <see cref="Give"/>.
/// </summary>
public sealed class PowersFeature : Feature
{
    /// <summary>
    /// AddControls declares the controls under these names and Bind looks them up. Texts on screen
    /// quote the part after the slash, such as [Aim Power], so a new name has to reach them too.
    /// </summary>
    const string Cast = "Powers/Cast", Aim = "Powers/Aim Power", Choose = "Powers/Power Wheel", LetGo = "Powers/Let Go Of Power";
    const int Slots = 10;

    /// <summary>Of an AI's bolt. It is slow enough to be dodged.</summary>
    public float Damage = 10, Speed = 18;
    public Color Color = Color.Hex(0xFF5C9A);

    /// <summary>Onto the next free slot of a template that has this feature, if there is one.</summary>
    public static otherPowers.Powers Give(Character character, otherPowers.Powers power)
    {
        var all = character.Hub.mainOtherPowers.shootsettings.powersList;
        // Counts only powers that have a slot, so those still to be found use up no number.
        var taken = all.Count(other => other.powerAssigned);
        // This can only take a slot away: a power that arrives unassigned stays so. With three
        // slots taken the next power gets key 4; with ten taken it gets no key, but still joins
        // the list, where it can be found by name.
        power.powerAssigned &= power.powerEnabled && taken < Slots;
        power.numberKey = power.powerAssigned ? taken + 1 : otherPowers.Powers.noKey;
        all.Add(power);
        return power;
    }

    public override void AddClips() => Spells.AddClips();

    public override void AddStates(HumanController animator) => Spells.AddStates(animator);

    public override void AddControls(ControlTable table)
    {
        table.Add(Cast, Key.Mouse0, Pad.RightTrigger);
        table.Add(Aim, Key.Mouse1, Pad.LeftTrigger);
        table.Add(Choose, Key.R, Pad.X);
        table.Add(LetGo, Key.J);
        table.AddTouch("Cast", "Choose", TouchControls.LowerRight, TouchControls.AboveThumb, 110, Choose);
        table.AddTouch("Cast", "Cast", TouchControls.LowerRight, TouchControls.UnderThumb, 190, Cast);
        table.AddTouch("Cast", "Aim", TouchControls.LowerRight, TouchControls.FarAboveThumb, 110, Aim);
        // The touch buttons above are in the group "Cast", and this scheme shows them by listing
        // that group.
        table.TouchSchemes[PowerHand.TouchScheme] = ["Move", "Carry", "Cast", .. TouchControls.Everywhere];
    }

    public override void AddParts(Character character)
    {
        // Give reads the component from the hub, so this has to be set before the first power is
        // given.
        var powers = character.Hub.mainOtherPowers = character.Add<otherPowers>();
        var (settings, shots) = (powers.settings, powers.shootsettings);
        settings.aimModeEnabled = settings.shootEnabled = settings.changePowersEnabled = true;
        shots.powerAmount = 100;
        shots.maxPowerAmount = 100;
        shots.powersSlotsAmount = Slots;
        shots.targetToDamageLayer = Masks.Targets;
        powers.layerToDamage = Masks.Targets;
        powers.targetForScorchLayer = Masks.Ground;
        AddHands(character, powers);

        if (character.IsPlayer) SetUpForPlayer(character, powers);
        else
        {
            // With endless energy the bolt's cost of 6 never stops an AI; only the time between
            // shots holds it back.
            powers.usedByAI = powers.powersModeActive = powers.infinitePower = true;
            Give(character, PowerRecipes.Bolt(Color, Damage, Speed));
        }
    }

    static void SetUpForPlayer(Character player, otherPowers powers)
    {
        powers.regeneratePower = powers.constantRegenerate = powers.canFirePowersWithoutAiming = true;
        powers.regenerateTime = 0.8f;
        powers.regenerateSpeed = 20;
        powers.timeToStopAimAfterStopFiring = 1.4f;
        // those are the quick slots'
        powers.changePowersWithNumberKeysActive = false;
        // These three are fetched again with Get in WirePlayer, GiveWhenFound, Bind and AddHud, so
        // they have to be added here, before any of those run.
        player.Add<PowerHand>().Powers = powers;
        player.Add<PowerWheel>();
        player.Add<powersAndAbilitiesSystem>();
        powers.shootsettings.minSwipeDist = 60;
    }

    static void AddHands(Character character, otherPowers powers)
    {
        var (hands, shots) = (powers.aimsettings, powers.shootsettings);
        (hands.rightHand, hands.leftHand) = (new("Right Palm", character.Bone(HumanBone.RightHand)),
            new("Left Palm", character.Bone(HumanBone.LeftHand)));
        hands.rightHand.Transform.LocalPosition = hands.leftHand.Transform.LocalPosition = new(0, -0.08f, 0);
        // Hangs on the right palm, so shots and their sound start wherever the animation has moved
        // the hand.
        shots.shootZone = new SceneObject("Shoot Zone", hands.rightHand.Transform).Transform;
        // Hangs on the camera instead, since the hand's own place need not be in view in first
        // person: a little to the right, below the middle and one unit ahead.
        shots.firstPersonShootPosition = new SceneObject("Palm In First Person", character.View.mainCameraTransform).Transform;
        shots.firstPersonShootPosition.LocalPosition = new(0.42f, -0.34f, 1);

        // PowerWheel plays the ticks of its slots through this source too.
        var voice = powers.shootZoneAudioSource = shots.shootZone.SceneObject.AddComponent<AudioSource>();
        voice.Volume = 0.7f;
        voice.MinDistance = 6;
        voice.MaxDistance = 80;
    }

    /// <summary>
    /// Reads systems from the hub and the character that other features add, so it has to run after
    /// all parts are there. The upper body rotation is needed, because its target is read at once;
    /// only the gravity system may be missing.
    /// </summary>
    public override void Wire(Character character)
    {
        var hub = character.Hub;
        var powers = hub.mainOtherPowers;
        powers.playerControllerManager = character.Controller;
        powers.playerCollider = character.Controller.mainCollider;
        powers.playerCameraManager = character.View;
        powers.mainCameraTransform = character.View.mainCameraTransform;
        powers.IKSystemManager = hub.mainIKSystem;
        powers.headTrackManager = hub.mainHeadTrack;
        powers.playerInput = character.Input;
        powers.headBobManager = hub.mainHeadBob;
        powers.grabObjectsManager = hub.mainGrabObjects;
        powers.weaponsManager = hub.mainPlayerWeaponsManager;
        powers.playerStatsManager = hub.mainPlayerStatsSystem;
        powers.upperBodyRotationManager = character.Get<upperBodyRotationSystem>();
        powers.headLookWhenAiming = true;
        powers.headLookSpeed = 4;
        powers.headLookTarget = powers.upperBodyRotationManager.objectToFollow;
        // The links go both ways: the view, the ragdoll and gravity also need to know the powers.
        character.View.powersManager = hub.mainRagdollActivator.powersManager = powers;
        if (hub.mainGravitySystem) hub.mainGravitySystem.powers = powers;

        if (character.IsPlayer) WirePlayer(character, powers);
    }

    static void WirePlayer(Character player, otherPowers powers)
    {
        var hand = player.Get<PowerHand>();
        hand.Bar = player.Get<inventoryQuickAccessSlotsSystem>();
        ModesFeature.OnMode(player, ModesFeature.Powers, hand, static (hand, on) => hand.SetMode(on));
        powers.parable = GrenadesFeature.AddArc(player, new SceneObject("Power Arc", player.Body.Transform).Transform);

        // The order here is the order of the slots and number keys: the violet bolt is 1, the
        // volley 2, and so on to the spells at 8. That leaves two of the ten slots for the powers
        // still to be found.
        Power[] known =
        [
            PowerRecipes.Bolt(PowerRecipes.Violet, damage: 18, speed: 55), PowerRecipes.Volley(), PowerRecipes.FireBomb(),
            PowerRecipes.Frost(), ObjectPowers.Shove(player), ObjectPowers.Tether(player), ObjectPowers.Swap(player), Spells.AddTo(player),
        ];
        foreach (var power in known) Give(player, power);
        GiveWhenFound(player, PowerRecipes.Seekers());
        GiveWhenFound(player, ObjectPowers.FarHand(player));
        Memory.KeepOf(player, hand, "Powers", static hand => hand.Tell(), static (hand, state) => hand.Recall(state));
    }

    static void GiveWhenFound(Character player, Power power)
    {
        // Switched off before Give sees it, so Give lets it have no slot and no key. It waits in
        // the list until its name is enabled, which calls Learn on the hand.
        power.powerEnabled = false;
        var gift = new powersAndAbilitiesSystem.powerInfo { Name = Give(player, power).Name };
        gift.eventToEnable.Bind(player.Get<PowerHand>(), power.Name, static (hand, name) => hand.Learn(name));
        gift.eventToDisable.Bind(player.Hub.mainOtherPowers, power.Name, static (own, name) => own.disableRegularPowerListElement(name));
        player.Get<powersAndAbilitiesSystem>().powerInfoList.Add(gift);
    }

    public override void Bind(Character player, Bindings controls)
    {
        var hand = player.Get<PowerHand>();
        controls.Press(Cast, hand, static hand => hand.PressCast());
        controls.WhileHeld(Cast, hand, static hand => hand.HoldCast());
        controls.Press(Aim, hand, static hand => hand.PressAim());
        controls.WhileHeld(Aim, hand, static hand => hand.HoldAim());
        // Bound for windows as well, because the wheel is itself registered as a menu; otherwise
        // letting go of the button would not be heard while it is open.
        controls.InWindows.Hold(Choose, player.Get<PowerWheel>(), static (wheel, held) => wheel.Hold(held));
        // Does nothing in other windows, since Edit returns at once unless the wheel is open.
        controls.InWindows.Press(Aim, player.Get<PowerWheel>(), static wheel => wheel.Edit());

        const string next = "Quick Slots/Next Slot";
        var powers = player.Hub.mainOtherPowers;
        controls.Press(LetGo, powers, static powers => powers.inputActivateSecondaryAction());
        controls.Press(next, powers, static powers => powers.inputNextOrPreviousPowerByButton(true));
        controls.Press("Quick Slots/Previous Slot", powers, static powers => powers.inputNextOrPreviousPowerByButton(false));
        // Both directions of the mouse wheel hang on the one control for the next slot: turning it
        // the negative way goes forward, the positive way back.
        controls.On(next, negMouseWheel, powers, static powers => powers.inputNextOrPreviousPowerByMouse(true));
        controls.On(next, posMouseWheel, powers, static powers => powers.inputNextOrPreviousPowerByMouse(false));
    }

    /// <summary>
    /// PowerWheel.AddTo reads the number of slots and the audio source that AddParts set, so the
    /// HUD has to be built after the parts.
    /// </summary>
    public override void AddHud(Character player, Hud hud)
    {
        PowerDisplay.AddTo(hud, player);
        PowerWheel.AddTo(hud, player);
    }

    public override void Furnish(CityPlan city) => PowerYard.AddTo(city.SiteOf(Places.Lab));
}
