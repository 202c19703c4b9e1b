using System.Numerics;
using Game.Content;

namespace Zelmar.Tests.shooting;

/// <summary>A clamped rifle with two places: sights "A", "B" and "C", and the grip "D".</summary>
public sealed class AttachmentTests : IDisposable
{
    readonly Shooter shooter = new(GunRecipes.Rifle);
    readonly weaponAttachmentSystem system;
    readonly SceneObject stockSight = new("Stock Sight");
    readonly List<string> events = [];

    public AttachmentTests()
    {
        shooter.Manager.playerCameraManager = shooter.Manager.SceneObject.AddComponent<playerCamera>();
        system = shooter.Gun.SceneObject.AddComponent<weaponAttachmentSystem>();
        system.assignWeaponToAttachment(shooter.Gun.IKWeaponManager);
        system.attachmentInfoList =
        [
            new() { attachmentPlaceInfoList = [Make("A"), Make("B"), Make("C")], objectToReplace = [null, stockSight] },
            new() { attachmentPlaceInfoList = [Make("D")] },
        ];
    }

    public void Dispose() => shooter.Dispose();

    /// <summary>Each makes the gun fire once a second, and takes that back.</summary>
    attachmentInfo Make(string name)
    {
        var made = new attachmentInfo { Name = name, attachmentGameObject = new(name), useEventOnPressDown = true };
        made.activateEvent.Bind(shooter.Manager, static manager => manager.setFireRate(1));
        made.deactivateEvent.Bind(shooter.Manager, static manager => manager.setOriginalFireRate());
        made.activateEvent.Listen(() => events.Add("+" + name));
        made.deactivateEvent.Listen(() => events.Add("-" + name));
        made.eventOnPressDown.Listen(() => events.Add("!" + name));
        return made;
    }

    attachmentPlace Sights => system.attachmentInfoList[0];
    IEnumerable<attachmentInfo> All => system.attachmentInfoList.SelectMany(place => place.attachmentPlaceInfoList);
    attachmentInfo this[string name] => All.First(each => each.Name == name);
    string Shown => string.Concat(All.Where(each => each.attachmentGameObject.ActiveSelf).Select(each => each.Name));

    (float, string, bool, int) State => (shooter.Settings.fireRate, Shown, stockSight.ActiveSelf, Sights.currentAttachmentSelectedIndex);

    string EventsOf(Action act)
    {
        events.Clear();
        act();
        return string.Join(" ", events);
    }

    string Start() => EventsOf(() => shooter.Host.Run(0.5f));
    void Carry(bool state) => shooter.Gun.setWeaponCarryState(state, firstPersonCarry: false);

    [Fact]
    public void At_the_start_what_is_off_cannot_undo_what_is_on()
    {
        this["A"].attachmentActive = this["C"].attachmentActive = true;
        this["C"].attachmentEnabled = false;
        Time.Scale = 0;
        Assert.Equal("", EventsOf(() => shooter.Host.Run(0.3f)));
        Assert.Equal("-B -D +A", Start());
        Assert.Equal((1, "A", false), (shooter.Settings.fireRate, Shown, stockSight.ActiveSelf));
        Assert.True(system.attachmentsActiveInWeapon);
    }

    [Fact]
    public void A_weapon_that_is_hidden_in_its_first_moments_still_gets_its_attachments()
    {
        this["D"].attachmentActive = true;
        shooter.Host.Run(0.1f);
        system.SceneObject.SetActive(false);
        shooter.Host.Run(1);
        system.SceneObject.SetActive(true);
        Assert.EndsWith("+D", Start());
    }

    [Fact]
    public void A_choice_has_the_last_word_and_no_choice_brings_the_stock_back()
    {
        Start();
        Assert.Equal("-A +B -C +B", EventsOf(() => system.setAttachmentState(true, 0, 1, "B")));
        Assert.Equal((1, "B", false, 2), State);
        Assert.Equal("!B", EventsOf(system.useEventOnPressDown));
        Assert.Equal("", EventsOf(system.useEventOnPressUp));

        system.setAttachmentState(false, 0, 0, "");
        Assert.Equal((0.09f, "", true, 0), State);
    }

    [Fact]
    public void One_that_works_only_in_the_hand_waits_for_the_draw_and_stays_chosen()
    {
        this["D"].onlyEnabledWhileCarrying = true;
        Carry(false);
        Start();
        Assert.Equal("", EventsOf(() => system.setAttachmentState(true, 1, 0, "D")));
        Assert.Equal("", EventsOf(system.useEventOnPressDown));
        Assert.Equal("+D", EventsOf(system.checkAttachmentsOnDrawWeapon));
        Assert.Equal("-D", EventsOf(system.checkAttachmentsOnKeepWeapon));
        Assert.Equal("D", Shown);

        system.checkAttachmentsOnDrawWeapon();
        Assert.Equal("-D", EventsOf(() => system.setAttachmentsState(false, changeCurrentState: true)));
        Assert.Equal("", Shown);
    }

    [Theory]
    [InlineData(true, "D"), InlineData(false, "")]
    public void A_pickup_opens_its_place_and_is_chosen_only_when_asked(bool mountedAtOnce, string shown)
    {
        system.enableOrDisableAllAttachment(false, attachmentPlaceIndex: 1);
        system.setPickedAttachments = mountedAtOnce;
        Start();
        Assert.False(system.attachmentInfoList[1].attachmentPlaceEnabled);

        Assert.False(system.pickupAttachment("A") || system.pickupAttachment("d"));
        Assert.True(system.pickupAttachment("D") && system.attachmentInfoList[1].attachmentPlaceEnabled);
        Assert.Equal((shown, mountedAtOnce), (Shown, system.isAttachmentAlreadyActiveOnWeapon("D")));
        Assert.False(system.pickupAttachment("D"));
    }

    [Fact]
    public void A_saved_list_is_applied_at_the_start_and_a_shorter_one_gives_what_it_has()
    {
        this["A"].attachmentEnabled = false;
        this["B"].attachmentActive = true;
        var saved = system.getPersistanceAttachmentWeaponInfoList();
        saved.RemoveAt(1);
        saved[0].attachmentList.RemoveAt(2);
        this["A"].attachmentEnabled = true;
        this["B"].attachmentActive = false;
        this["D"].attachmentActive = true;

        Assert.Equal("", EventsOf(() => system.initializeAttachmentValues(saved)));
        Assert.Equal("-C +B +D", Start());
        Assert.Equal(("BD", false), (Shown, this["A"].attachmentEnabled));
    }

    // ---- the flashlight

    flashlight Lamp(int rounds)
    {
        var lamp = new SceneObject("Lamp").AddComponent<flashlight>();
        lamp.weaponManager = shooter.Gun;
        lamp.useEnergyRate = 2;
        lamp.amountEnergyUsed = 1;
        lamp.mainLight = new("Light");
        lamp.mainLight.AddComponent<Light>().Intensity = 2;
        lamp.mainLight.SetActive(false);
        shooter.Settings.clipSize = rounds;
        shooter.Settings.autoReloadWhenClipEmpty = false;
        shooter.Host.Run(3);
        return lamp;
    }

    [Fact]
    public void A_flashlight_drains_the_magazine_goes_out_and_comes_back_after_a_reload()
    {
        var lamp = Lamp(rounds: 3);
        lamp.useFlashlightIndicatorPanel = true;
        lamp.mainSlider = Interface.Slider("Battery", null, default);
        lamp.enableOrDisableFlashlightIndicator(true);
        lamp.changeFlashLightState();
        foreach (var (seconds, rounds) in new[] { (0.1f, 2), (1.8f, 2), (0.3f, 1), (2, 0) })
        {
            shooter.Host.Run(seconds);
            Assert.Equal((rounds, rounds, rounds > 0), (shooter.Ammo.Magazine, lamp.mainSlider.Value, lamp.mainLight.ActiveSelf));
        }
        lamp.turnOn();
        Assert.False(lamp.isActivated);

        shooter.Gun.setCurrentProjectilesInMagazine(30);
        Carry(false);
        shooter.Host.Run(0.1f);
        Assert.False(lamp.mainLight.ActiveSelf);
        Carry(true);
        shooter.Host.Run(0.1f);
        Assert.True(lamp.mainLight.ActiveSelf);
    }

    [Fact]
    public void A_flashlight_follows_the_aim_and_keeps_its_high_beam()
    {
        var lamp = Lamp(rounds: 30);
        lamp.useHighIntentity = true;
        lamp.highIntensityAmount = 9;
        lamp.setHighIntensity();
        lamp.setFlashlightState(false);
        lamp.setFlashlightState(true);
        shooter.Camera.Rotation = Quaternion.Euler(10, 40, 0);
        shooter.Host.Run(1);
        Assert.InRange(Maths.Angle(lamp.mainLight.Transform.Forward, shooter.Camera.Forward), 0, 0.5f);
        Assert.Equal(9, lamp.mainFlashlight.Intensity);

        lamp.setOriginalIntensity();
        lamp.setFlashLightInputPausedState(true);
        lamp.changeFlashLightState();
        Assert.Equal((2, true), (lamp.mainFlashlight.Intensity, lamp.isActivated));
    }

    // ---- the laser

    laserAttachment Laser()
    {
        var thing = new SceneObject("Laser", shooter.Gun.Transform);
        thing.AddComponent<LineRenderer>();
        var laser = thing.AddComponent<laserAttachment>();
        laser.weaponManager = shooter.Gun;
        laser.layer = Masks.Targets;
        laser.useLaserDot = true;
        laser.laserDot = new("Dot");
        laser.setLaserEnabledState(true);
        return laser;
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_laser_ends_where_the_camera_looks_unless_its_way_is_blocked(bool followsOwnForward)
    {
        shooter.Manager.useForwardDirectionOnLaserAttachments = followsOwnForward;
        var (laser, contacts) = (Laser(), 0);
        laser.sendMessageOnContact = true;
        laser.contantFunctions.Listen(() => contacts++);
        Sheet.At(z: 10);
        shooter.Host.Run(1);
        Assert.InRange(Vector3.Distance(laser.laserDot.Transform.Position, Shooter.Eye with { Z = 9.99f }), 0, 0.005f);
        Assert.Equal((true, 1), (laser.laserDot.ActiveSelf, contacts));

        Fixtures.Course.Box(Shooter.Muzzle + Vector3.Forward, new(0.3f), "Post");
        shooter.Host.Run(1);
        Assert.Equal((false, false, 2), (laser.hittingSurface, laser.laserDot.ActiveSelf, contacts));
        Assert.Equal(Shooter.Eye.Z + 1000, laser.lRenderer.Points[1].Z, 0.01f);
        Assert.InRange(Maths.Angle(laser.Transform.Forward, Vector3.Forward), 0, 0.1f);

        laser.setLaserEnabledState(false);
        Assert.False(laser.lRenderer.Enabled);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_dot_on_the_screen_lies_over_its_point_and_hides_outside_the_picture(bool screenSpaceCamera)
    {
        var (canvas, view) = (Interface.Canvas("HUD"), shooter.Manager.playerCameraManager);
        var dot = canvas.SceneObject.AddComponent<laserDotOnScreenSystem>();
        view.setCanvasInfo(canvas.Size, screenSpaceCamera, creatingCharactersOnEditor: false);
        dot.mainPlayerCamera = view;
        dot.mainCamera = shooter.Camera.SceneObject.AddComponent<Camera>();
        dot.laserDotIcon = (dot.laserDotIconRectTransform = Interface.Rectangle("Dot", canvas.Transform)).SceneObject;
        dot.setLasetDotIconActiveState(true);

        dot.updateLaserDotPosition(Shooter.Eye + Vector3.Back);
        Assert.False(dot.laserDotIcon.ActiveSelf);
        dot.updateLaserDotPosition(dot.mainCamera.ScreenToWorld(new(-2, 500, 7)));
        Assert.False(dot.laserDotIcon.ActiveSelf);
        dot.updateLaserDotPosition(dot.mainCamera.ScreenToWorld(new(300, 500, 7)));
        Assert.True(dot.laserDotIcon.ActiveSelf);
        Assert.InRange(Vector3.Distance(dot.laserDotIcon.Transform.Position, new(300, 500, 0)), 0, 0.5f);
    }
}
