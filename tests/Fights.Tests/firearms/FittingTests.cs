using System.Numerics;
using Game.Content;
using Zelmar;

namespace Game.Tests;

/// <summary>The hero's rifle with all that fits on it, its editor, and the scope.</summary>
public sealed class FittingTests : IDisposable
{
    readonly Gunner hero = new();

    public FittingTests() => hero.Draw("Rifle");

    public void Dispose() => hero.EndWithoutComplaints();

    playerWeaponsManager Manager => hero.Guns;
    playerCamera View => hero.Hub.mainPlayerCamera;
    weaponAttachmentSystem Fitted => Manager.currentIKWeapon.mainWeaponAttachmentSystem;
    weaponInfo Settings => Manager.currentWeaponSystem.weaponSettings;
    simpleSniperSightSystem Sight => Manager.mainSimpleSniperSightSystem;
    string Mounted => string.Join(" ", Fitted.attachmentInfoList.Select(place => place.chosen?.Name).OfType<string>());

    attachmentInfo Find(string name) => Fitted.attachmentInfoList.SelectMany(place => place.attachmentPlaceInfoList).First(each =>
        each.Name == name);

    Vector2 TileOf(string name) => Find(name).attachmentSlotManager.slotButton.Transform.Position.AsVector2();

    void Own(params string[] names)
    {
        Fitted.setPickedAttachments = false;
        foreach (var name in names) Assert.True(Manager.pickupAttachment("", name));
    }

    void Mount(string name) => Assert.True(Manager.pickupAttachment("", name));

    void UntilOpen()
    {
        hero.Until(() => Fitted.editingAttachments && !Fitted.chechAttachmentPlaces, "the panels are there");
        hero.Host.Run(0.6f);
    }

    void Open()
    {
        hero.Press(Key.K);
        UntilOpen();
    }

    void AssertBackInPlay()
    {
        hero.Host.Run(1.5f);
        Assert.False(Manager.editingWeaponAttachments || hero.Body.playerMenuActive || hero.Body.gamePaused);
        Assert.True(hero.Body.canMove && hero.IsReady, hero.ToString());
        Assert.Same(View.mainCameraTransform, View.mainCamera.Transform.Parent);
        Assert.InRange(View.mainCamera.Transform.LocalPosition.Length(), 0, 0.03f);
        Assert.DoesNotContain(SceneObject.FindComponents<Text>(), text => text.Content is "Done" or "NONE");
    }

    void Aim(bool state)
    {
        Devices.Next.Set(Key.Mouse1, state);
        hero.Host.Run(0.8f);
    }

    // ---- the editor

    [Fact]
    public void The_mouse_reads_about_a_choice_and_takes_it()
    {
        Own("Scope", "Drum");
        Open();
        Devices.Next.PlaceMouse(TileOf("Drum"));
        hero.Host.Run(0.1f);
        Assert.True(Fitted.attachmentHoverInfoText.IsActiveAndEnabled);
        Assert.Equal(Attachments.Drum.Does, Fitted.attachmentHoverInfoText.Content);

        hero.Press(Key.Mouse0);
        Assert.Equal(("Drum", 30), (Mounted, hero.Rounds));
        Assert.True(Find("Drum").attachmentSlotManager.attachmentSelectedIcon.ActiveSelf);
        Assert.Equal(2, SceneObject.FindComponents<attachmentIconInfo>().Length);

        Devices.Next.PlaceMouse(new(5, 5));
        hero.Host.Run(0.1f);
        Assert.False(Fitted.attachmentHoverInfoText.IsActiveAndEnabled);
        hero.Press(Key.Escape);
        AssertBackInPlay();
    }

    [Fact]
    public void A_number_key_steps_through_what_is_owned_and_changes_no_gun()
    {
        Own("Scope", "Laser", "Lamp");
        Open();
        foreach (var (key, mounted) in new[] { (1, "Scope"), (1, ""), (2, "Laser"), (2, "Lamp"), (3, "Lamp"), (2, "") })
        {
            hero.Press(Key.Alpha0 + key);
            Assert.Equal(mounted, Mounted);
        }
        hero.Press(Key.K);
        AssertBackInPlay();
        Assert.Equal("Rifle", Manager.currentWeaponName);
    }

    [Fact]
    public void A_gamepad_holds_its_button_to_edit_and_taps_it_for_the_lamp()
    {
        Own("Lamp");
        hero.Hub.mainPlayerInputManager.playerID = 1;
        Devices.Next.Connect(1, "Pad");
        hero.Host.Run(0.2f);
        Tap(GamepadButton.Y, seconds: 0.6f);
        UntilOpen();
        Devices.Next.DPad(1, 1, 0);
        hero.Host.Run(0.1f);
        Devices.Next.DPad(1, 0, 0);
        Assert.True(Fitted.attachmentHoverInfoText.IsActiveAndEnabled);
        Tap(GamepadButton.A);
        Assert.Equal("Lamp", Mounted);
        Tap(GamepadButton.B);
        AssertBackInPlay();
        Assert.InRange(hero.Hub.Transform.Position.Length(), 0, 0.2f);

        var lamp = Find("Lamp").attachmentGameObject.GetComponent<flashlight>();
        Assert.True(lamp.isActivated);
        Tap(GamepadButton.Y);
        Assert.False(lamp.isActivated || Manager.editingWeaponAttachments);

        // before a crate the button belongs to the hands
        Loads.Crate(new("Yard", hero.Hub.Transform.Position, null), hero.Hub.Transform.Forward * 0.9f);
        hero.Host.Run(1);
        Tap(GamepadButton.Y, seconds: 0.6f);
        hero.Host.Run(1);
        Assert.True(hero.Hub.mainGrabObjects.isGrabbedObject());
        Assert.False(lamp.isActivated || Manager.editingWeaponAttachments);

        void Tap(GamepadButton button, float seconds = 0.1f)
        {
            Devices.Next.Press(1, button);
            hero.Host.Run(seconds);
            Devices.Next.Release(1, button);
            hero.Host.Run(0.1f);
        }
    }

    [Fact]
    public void A_finger_opens_chooses_and_closes()
    {
        Own("Silencer");
        hero.Hub.mainPauseManager.input = hero.Hub.mainPlayerInputManager.input;
        hero.Hub.mainPauseManager.pause();
        hero.Hub.mainPauseManager.switchControls();
        Devices.IsTouchPlatform = true;
        hero.Host.Run(0.5f);

        Tap(PlaceOf("Mods"));
        UntilOpen();
        Assert.Empty(SceneObject.FindComponents<touchButtonListener>());
        Tap(TileOf("Silencer"));
        Assert.Equal("Silencer", Mounted);
        Assert.True(Fitted.attachmentHoverInfoText.IsActiveAndEnabled);
        Tap(PlaceOf("Done"));
        AssertBackInPlay();

        Tap(PlaceOf("Mods"));
        UntilOpen();

        static Vector2 PlaceOf(string label) =>
            SceneObject.FindComponents<Text>().Single(text => text.Content == label).Transform.Position.AsVector2();

        void Tap(Vector2 place)
        {
            Devices.Next.Touch(1, place);
            hero.Host.Run(0.1f);
            Devices.Next.Lift(1);
            hero.Host.Run(0.1f);
        }
    }

    [Theory]
    [InlineData("Rifle", false), InlineData("Rifle", true), InlineData("Sniper Rifle", false), InlineData("Pistol", true)]
    [InlineData("Second Pistol", false), InlineData("both", false), InlineData("both", true)]
    public void The_panels_fit_every_window_and_their_lines_end_on_the_gun(string gun, bool firstPerson)
    {
        if (firstPerson) hero.Press(Key.V);
        hero[gun == "both" ? "Second Pistol" : gun].setWeaponEnabledState(true);
        hero.Host.Run(1);
        hero.Draw(gun == "both" ? "Pistol" : gun);
        if (gun == "both") hero.Press(Key.N);
        hero.Host.Run(2);
        Manager.enableAllAttachmentsInCurrentWeapon();
        var camera = firstPerson ? Manager.weaponsCamera : View.mainCamera;

        foreach (var (width, height) in new[] { (800, 600), (1920, 1080) })
        {
            Screen.SetSize(width, height);
            hero.Host.Run(0.1f);
            hero.Press(Key.K);
            hero.Host.Run(2);
            var places = Manager.weaponsList.Where(each => each.weaponUsesAttachment && each.editingAttachments)
                .SelectMany(each => each.mainWeaponAttachmentSystem.attachmentInfoList).ToArray();
            Assert.Equal(gun switch { "Rifle" => 5, "both" => 4, "Sniper Rifle" => 3, _ => 2 }, places.Length);

            var panels = places.Select(place => (RectTransform)place.attachmentIconManager.attachmentContent)
                .Select(panel => (Middle: panel.Position.AsVector2(), Half: panel.Size * panel.WorldScale.X / 2)).ToArray();
            foreach (var (i, panel) in panels.Index())
            {
                Assert.InRange(panel.Middle.X, panel.Half.X, width - panel.Half.X);
                Assert.InRange(panel.Middle.Y, panel.Half.Y, height - panel.Half.Y);
                Assert.DoesNotContain(panels[..i], other =>
                    Vector2.Abs(other.Middle - panel.Middle) - other.Half - panel.Half is { X: < 0, Y: < 0 });

                var line = places[i].attachmentIconManager.attachmentLineTransform;
                var spot = camera.WorldToScreen(places[i].attachmentPlaceTransform.Position) with { Z = 0 };
                Assert.InRange(Vector3.Distance(line.TransformPoint(Vector3.Down * line.Size.Y), spot), 0, height * 0.012f);
            }
            hero.Press(Key.K);
            AssertBackInPlay();
        }
    }

    [Fact]
    public void Before_a_wall_the_hero_edits_through_his_own_eyes_and_gets_his_view_back()
    {
        Own("Drum");
        Gunner.Box("Wall", new(0, 2, 1.3f), new(6, 4, 0.2f));
        Open();
        Assert.True(View.firstPersonActive && Manager.weaponsCamera.Enabled);
        var gun = Manager.currentIKWeapon;
        Assert.InRange(Vector3.Distance(gun.weaponTransform.Position, gun.firstPersonWeaponInfo.editAttachmentPosition.Position), 0, 0.02f);
        hero.Press(Key.Alpha3);
        hero.Press(Key.K);
        AssertBackInPlay();
        Assert.Equal((false, "Drum"), (View.firstPersonActive, Mounted));
        Assert.All(gun.thirdPersonWeaponInfo.handsInfo,
            grip => Assert.InRange(Vector3.Distance(grip.handTransform.Position, grip.position.Position), 0, 0.04f));
    }

    [Theory]
    [InlineData(Key.K, false), InlineData(Key.Escape, false), InlineData(Key.Escape, true)]
    public void Who_closes_it_again_at_once_is_back_in_play(Key key, bool beforeWall)
    {
        if (beforeWall) Gunner.Box("Wall", new(0, 2, 1.3f), new(6, 4, 0.2f));
        foreach (var after in new[] { 0.02f, 0.1f, 0.3f })
        {
            hero.Press(Key.K);
            hero.Host.Run(after);
            hero.Press(key);
            Assert.False(Manager.editingWeaponAttachments);
            AssertBackInPlay();
            Assert.False(View.firstPersonActive);
        }
    }

    [Theory]
    [InlineData(0.1f), InlineData(2)]
    public void A_fall_ends_the_editing_and_the_camera_is_back_on_its_mount(float after)
    {
        Own("Drum");
        hero.Press(Key.K);
        hero.Host.Run(after);
        hero.Hub.mainRagdollActivator.pushCharacterWithoutForce();
        hero.Host.Run(0.1f);
        Assert.Same(View.mainCameraTransform, View.mainCamera.Transform.Parent);
        Assert.False(hero.Body.canMove || hero.Body.headTrackCanBeUsed, "he is free while he lies");
        hero.Until(() => hero.IsReady && hero.Body.canMove && !hero.Body.ragdollCurrentlyActive, "up again", atMost: 12);
        AssertBackInPlay();
    }

    [Fact]
    public void An_editor_for_fitted_guns_only_can_still_be_closed_on_a_bare_one()
    {
        Fitted.canEditWeaponWithoutAttchments = false;
        hero.Press(Key.K);
        Assert.False(Manager.editingWeaponAttachments);
        Mount("Drum");
        Open();
        hero.Press(Key.Alpha3);
        hero.Press(Key.K);
        AssertBackInPlay();
    }

    // ---- what they do

    [Fact]
    public void Each_attachment_changes_the_gun_and_taking_it_off_changes_it_back()
    {
        var bare = State();
        foreach (var name in new[] { "Reflex", "Silencer", "Drum", "Laser", "Launcher" }) Mount(name);
        hero.Press(Key.R);
        hero.Host.Run(2.5f);
        Assert.Equal((75, bare.Damage * 0.85f, false, false, true, true), State());
        Assert.Equal(30 + 180, Settings.clipSize + Settings.remainAmmo);

        for (var place = 0; place < Fitted.attachmentInfoList.Count; place++) Fitted.setAttachmentState(false, place, 0, "");
        Assert.Equal(bare, State());
        Assert.Equal(180, Settings.remainAmmo);

        (int Rounds, float Damage, bool Flash, bool Spread, bool Sight, bool Panel) State() => (hero.Rounds, Settings.projectileDamage,
            Settings.useMuzzleFlash, Settings.useProjectileSpread, Manager.currentWeaponSystem.isUsingSight(),
            Manager.attachmentPanel.ActiveSelf);
    }

    [Fact]
    public void Laser_and_launcher_go_away_with_their_gun_and_come_back_with_it()
    {
        Mount("Laser");
        Mount("Launcher");
        var beam = Find("Laser").attachmentGameObject.GetComponentInChildren<LineRenderer>();
        foreach (var gun in new[] { "Pistol", "Rifle", "Shotgun" })
        {
            hero.Draw(gun);
            Assert.Equal((gun == "Rifle", gun == "Rifle"), (beam.Enabled, Manager.attachmentPanel.ActiveSelf));
        }
    }

    [Fact]
    public void An_empty_launcher_takes_grenades_out_of_the_bag()
    {
        Mount("Launcher");
        var (launcher, bag) = (Find("Launcher").attachmentGameObject.GetComponent<weaponSystem>(), hero.Hub.mainInventoryManager);
        hero.Give(Grenades.Name, 1);
        launcher.weaponSettings.remainAmmo = 1;
        Aim(true);
        foreach (var (loaded, inBag) in new[] { (1, true), (1, false), (0, false) })
        {
            hero.Press(Key.J);
            hero.Host.Run(2.5f);
            Assert.Equal((loaded, inBag), (launcher.getClipSize(), bag.getInventoryObjectAmountByName(Grenades.Name) > 0));
        }
    }

    // ---- the scope

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_scope_narrows_the_view_pauses_for_a_reload_and_gives_all_back(bool firstPerson)
    {
        Mount("Scope");
        if (firstPerson) hero.Press(Key.V);
        hero.Host.Run(2);
        var before = State();

        Aim(true);
        Assert.Equal(($"Sniper Camera View {(firstPerson ? "First" : "Third")} Person", 10, false, true), State());
        hero.Press(Key.Mouse0);
        hero.Host.Run(0.3f);
        hero.Press(Key.R);
        hero.Host.Run(0.5f);
        Assert.False(Sight.sniperSightPanelGameObject.ActiveSelf);
        hero.Host.Run(2.5f);
        Assert.Equal(10, View.mainCamera.FieldOfView);
        Aim(false);
        Assert.Equal(before, State());

        (string, float, bool, bool) State() => (View.currentStateName, MathF.Round(View.mainCamera.FieldOfView),
            Manager.weaponsCamera.Enabled, View.pauseChangeCameraFovActive && View.ignoreMainCameraFovOnSetCameraState);
    }

    [Fact]
    public void A_shot_from_the_hip_leaves_the_scope_alone_until_the_gun_is_aimed()
    {
        Mount("Scope");
        Devices.Next.Press(Key.Mouse0);
        hero.Host.Run(0.6f);
        Assert.True(hero.Rounds < 30 && !Sight.sniperSightActive);
        Aim(true);
        Assert.Equal(10, View.mainCamera.FieldOfView);
    }

    [Fact]
    public void A_change_of_view_ends_the_scope_in_the_new_view()
    {
        Mount("Scope");
        var before = (View.currentStateName, View.mainCamera.FieldOfView);
        hero.Press(Key.V);
        hero.Host.Run(2);
        Aim(true);
        hero.Press(Key.V);
        Aim(false);
        Assert.Equal(before, (View.currentStateName, View.mainCamera.FieldOfView));
        Assert.False(Manager.weaponsCamera.Enabled);
    }

    [Fact]
    public void Switching_the_scope_off_cancels_a_pending_switch_on()
    {
        var before = (View.currentStateName, View.mainCamera.FieldOfView);
        Sight.enableOrDisableSniperSight(true);
        Sight.enableOrDisableSniperSight(false);
        hero.Host.Run(0.05f);
        Assert.Equal(before, (View.currentStateName, View.mainCamera.FieldOfView));
    }
}
