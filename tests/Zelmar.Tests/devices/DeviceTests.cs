using Game.Content;
using Game.Humanoid;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.devices;

public class DeviceTests : IDisposable
{
    readonly Host host = new();
    readonly usingDevicesSystem finder;
    readonly List<string> uses = [];

    public DeviceTests()
    {
        Course.Floor();
        Scenes.Populate(static () => new SceneManagers().AddPlayer(Hero.Template, Vector3.Zero));
        finder = SceneObject.FindComponent<usingDevicesSystem>();
        host.Run(0.1f);
    }

    public void Dispose() => host.Dispose();

    string Prompt => finder.iconButton.ActiveSelf ? $"{finder.actionText.Content} {finder.objectNameText.Content}" : "";

    Usable Lever(string name, float x, float z = 0)
    {
        var lever = new SceneObject(name).AddComponent<MeshRenderer>();
        lever.SharedMaterial = new(Color.Red);
        lever.Transform.Position = new(x, 1, z);
        var usable = Usable.AddTo(lever.SceneObject, "Pull", name, reach: 2);
        usable.Used.Listen(user => uses.Add(user == finder.SceneObject ? name : "a stranger"));
        host.Run(0.1f);
        return usable;
    }

    static string Look(Usable lever) => lever.GetComponentInParent<MeshRenderer>().Drawn[0].Shader.Name;

    void Remove(Usable lever)
    {
        lever.Transform.Parent.Position += new Vector3(0, 0, 50);
        host.Run(0.1f);
    }

    [Fact]
    public void The_nearest_is_shown_outlined_and_used_and_the_button_stays_until_the_last_is_left()
    {
        finder.keepInteractionTouchButtonAlwaysActive = false;
        var (far, near) = (Lever("Far", 1.5f), Lever("Near", -1));
        finder.inputActivateDevice();
        Assert.Equal(("Pull Near", "Lit", "Outlined"), (Prompt, Look(far), Look(near)));

        Remove(far);
        Assert.True(finder.touchButton.ActiveSelf);
        Remove(near);
        finder.inputActivateDevice();
        Assert.Equal(("", "Lit", false), (Prompt, Look(near), finder.touchButton.ActiveSelf));
        Assert.Equal(["Near"], uses);
    }

    [Fact]
    public void What_is_in_reach_stays_there_when_he_tumbles_no_more()
    {
        Lever("Near", -1);
        var ball = finder.GetComponent<playerComponentsManager>().mainGravitySystem.gravityCenterCollider;
        foreach (var tumbles in new[] { true, false })
        {
            ball.Enabled = tumbles;
            host.Run(0.1f);
            Assert.Equal("Pull Near", Prompt);
        }
    }

    [Theory]
    [InlineData("destroyed"), InlineData("switched off"), InlineData("trigger off")]
    public void What_vanishes_makes_way_for_the_next(string how)
    {
        var near = Lever("Near", 1);
        Lever("Far", 1.5f);
        if (how == "destroyed") SceneObject.Destroy(near.SceneObject);
        else if (how == "switched off") near.SceneObject.SetActive(false);
        else near.GetComponent<Collider>().Enabled = false;
        host.Run(0.1f);
        Assert.Equal("Pull Far", Prompt);
    }

    [Theory]
    [InlineData("nothing", true), InlineData("distance", false), InlineData("angle", false), InlineData("wall", false)]
    public void A_device_may_refuse_from_where_the_character_stands(string rule, bool chosen)
    {
        var options = Lever("Lever", 1.8f).Prompt;
        Course.Box(new(1, 1, 0), new(0.1f, 2, 2));
        finder.ignoreCheckIfObstacleBetweenDeviceAndPlayer = false;
        options.useCustomMinDistanceToUseDevice = rule == "distance";
        options.customMinDistanceToUseDevice = 1;
        options.useCustomMinAngleToUse = rule == "angle";
        options.customMinAngleToUseDevice = 45;
        options.useRelativeDirectionBetweenPlayerAndObject = true;
        options.checkIfObstacleBetweenDeviceAndPlayer = rule == "wall";
        host.Run(0.1f);
        Assert.Equal(chosen, finder.hasDeviceToUse());
    }

    [Theory]
    [InlineData(0.5f, 0), InlineData(1.2f, 1)]
    public void A_held_device_is_used_only_after_its_whole_time(float held, int used)
    {
        var options = Lever("Valve", 1).Prompt;
        options.useHoldInteractionButton = true;
        options.holdInteractionButtonDuration = 1;
        finder.inputActivateDevice();
        host.Run(held);
        Assert.Equal(used == 0 ? held : 0, finder.iconButtonInfoList[0].holdInteractionSlider.FillAmount, tolerance: 0.05f);
        finder.inputReleaseToPickObjectsAround();
        host.Run(1);
        Assert.Equal(used, uses.Count);
    }

    [Fact]
    public void A_prompt_that_is_not_fixed_stands_over_its_device_while_that_is_on_the_screen()
    {
        finder.useFixedDeviceIconPosition = false;
        var lever = Lever("Lever", 1, z: 1);
        host.Run(1);
        var expected = finder.mainCamera.WorldToScreen(new(1, 2, 1)) with { Z = 0 };
        Assert.InRange(Vector3.Distance(expected, finder.iconButtonRectTransform.Position), 0, 2);

        lever.Prompt.actionOffset = 30;
        host.Run(0.1f);
        Assert.Equal("", Prompt);
    }

    [Fact]
    public void Parts_are_looked_for_while_any_device_has_them()
    {
        var (panel, other) = (Lever("Panel", 1), Lever("Other", -1.5f));
        panel.Prompt.useRaycastToDetectDeviceParts = other.Prompt.useRaycastToDetectDeviceParts = true;
        Remove(other);

        var eye = finder.mainCameraTransform;
        var button = Course.Box(eye.Position + eye.Forward * 0.5f, new(0.2f));
        button.IsTrigger = true;
        Usable.Describe(button.SceneObject, "Press", "Button");
        button.SceneObject.AddComponent<Usable>().Used.Listen(_ => uses.Add("Button"));
        host.Run(0.1f);
        finder.inputActivateDevice();
        Assert.Equal("Press Button", Prompt);
        Assert.Equal(["Button"], uses);
    }

    [Fact]
    public void After_a_part_was_used_the_options_of_its_device_count()
    {
        var panel = Lever("Panel", 1).Prompt;
        panel.useRaycastToDetectDeviceParts = panel.hideIconOnPress = true;
        var eye = finder.mainCameraTransform;
        var button = Course.Box(eye.Position + eye.Forward * 0.5f, new(0.2f));
        button.IsTrigger = true;
        Usable.Describe(button.SceneObject, "Press", "Button");
        host.Run(0.1f);
        finder.inputActivateDevice();
        Assert.Equal(("Press", false), (finder.actionText.Content, finder.getIconButtonCanBeShownState()));
        panel.hideIconOnPress = false;
        panel.showIconOnStopUseDevice = true;
        finder.inputActivateDevice();
        Assert.True(finder.getIconButtonCanBeShownState());
    }

    [Fact]
    public void A_named_button_runs_the_first_interaction_that_it_stands_for()
    {
        var chest = Lever("Chest", 1);
        chest.Prompt.useMultipleInteraction = true;
        chest.Prompt.multipleInteractionNameList = ["Open", "Search"];
        finder.multipleInteractionInfoList = [new() { inputName = "Second", multipleInteractionNameList = ["Search", "Kick"] }];
        finder.inputActivateDeviceByName("Second");
        Assert.Empty(uses);

        var interactions = chest.SceneObject.AddComponent<multipleInteractionSystem>().interactionInfoList;
        foreach (var name in new[] { "Open", "Search", "Kick" })
        {
            interactions.Add(new() { Name = name });
            interactions[^1].eventOnInteraction.Listen(() => uses.Add(name));
        }
        finder.inputActivateDeviceByName("Second");
        Assert.Equal(["Search", "Chest"], uses);
    }

    [Fact]
    public void In_a_pause_only_actions_marked_for_it_fire()
    {
        finder.useInteractionActions = true;
        finder.interactionActionInfoList = [new() { Name = "Plain" }, new() { Name = "Marked", canBeUsedOnGamePaused = true }];
        foreach (var action in finder.interactionActionInfoList) action.eventOnInteraction.Listen(() => uses.Add(action.Name));
        finder.playerControllerManager.gamePaused = true;
        characterHold.of(finder.SceneObject).take(finder, characterHold.hold.keys);
        finder.inputActivateDevice();
        Assert.Equal(["Marked"], uses);
    }

    [Fact]
    public void An_outline_stays_for_the_other_player_and_goes_when_that_one_is_destroyed()
    {
        var lever = Lever("Lever", 1);
        var second = Character.Spawn(Character.AI("Second", Looks.Hero, Tags.Friend).Root, new(9, 0, 0));
        lever.GetComponent<outlineObjectSystem>().setOutlineState(true, finder.deviceFoundShader, 1, Color.Red,
            second.mainPlayerController);
        Remove(lever);
        Assert.Equal("Outlined", Look(lever));
        SceneObject.Destroy(second.Transform.Root.SceneObject);
        host.Run(0.1f);
        Assert.Equal("Lit", Look(lever));
    }
}

public class ElectronicDeviceTests : IDisposable
{
    readonly Host host = new();
    readonly electronicDevice device = new SceneObject("Terminal").AddComponent<electronicDevice>();
    readonly Collider first = Player(), second = Player();

    static Collider Player() => new SceneObject("Player") { Tag = "Player" }.AddComponent<SphereCollider>();

    public void Dispose() => host.Dispose();

    [Fact]
    public void An_ordinary_device_runs_from_the_first_who_comes_to_the_last_who_goes()
    {
        var states = new List<bool>();
        device.functionToUseDevice.Listen(() => states.Add(device.usingDevice));
        device.checkTriggerInfo(first, isEnter: true);
        device.checkTriggerInfo(second, isEnter: true);
        device.activateDevice();
        device.checkTriggerInfo(first, isEnter: false);
        Assert.Equal([true], states);
        device.checkTriggerInfo(second, isEnter: false);
        Assert.Equal([true, false], states);
    }

    [Fact]
    public void One_that_moves_the_camera_keeps_its_user_but_knows_who_stands_by()
    {
        device.useMoveCameraToDevice = true;
        device.checkTriggerInfo(first, isEnter: true);
        Assert.False(device.usingDevice);
        device.activateDevice();
        device.checkTriggerInfo(second, isEnter: true);
        device.checkTriggerInfo(first, isEnter: false);
        Assert.Equal((true, first.SceneObject), (device.usingDevice, device.currentPlayer));
        Assert.Equal([second.SceneObject], device.playerFoundList);

        SceneObject.Destroy(first.SceneObject);
        host.Run(0.1f);
        Assert.False(device.usingDevice);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void During_a_use_it_ignores_who_comes(bool movesCamera)
    {
        var greetings = 0;
        device.useMoveCameraToDevice = movesCamera;
        device.activateEventOnTriggerEnter = true;
        device.triggerEnterEvent.Listen(() => greetings++);
        device.checkTriggerInfo(first, isEnter: true);
        device.setDeviceState(true);
        device.checkTriggerInfo(second, isEnter: true);
        Assert.Equal((1, first.SceneObject, 2), (greetings, device.currentPlayer, device.playerFoundList.Count));
    }

    [Fact]
    public void A_user_who_walks_off_with_the_camera_ends_the_use_though_another_stands_by()
    {
        device.useMoveCameraToDevice = device.disableDeviceWhenStopUsing = true;
        device.checkTriggerInfo(first, isEnter: true);
        device.activateDevice();
        device.checkTriggerInfo(second, isEnter: true);
        device.checkTriggerInfo(first, isEnter: false);
        Assert.Equal((false, second.SceneObject), (device.usingDevice, device.currentPlayer));
    }
}
