using System.Numerics;
using Game.City;
using Game.Content;
using Game.Humanoid;

namespace Game.Tests;

public sealed class TemplateTests : IDisposable
{
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    /// <summary>The game never waits for the warm-up, so it would not notice if that broke off halfway.</summary>
    [Fact]
    public Task The_warm_up_gets_through_all_of_the_game() => Warmup.Start(typeof(Zelmar.playerController).Assembly, typeof(Hero).Assembly);

    sealed class Mistake(string kind) : Feature
    {
        public override void AddStates(HumanController animator)
        {
            animator.Action("Idle", 77001);
            animator.Action("Walk", 77001);
        }

        public override void Wire(Character character)
        {
            if (kind == "camera state") character.CameraState("Nowhere/Nothing");
            if (kind == "animator state") character.AnimatorState("Nowhere/Nothing");
            if (kind == "layer") character.Layer("Nowhere/Nothing");
            if (kind == "place") Spot.Find("Nowhere/Nothing");
        }

        public override void Bind(Character player, Bindings controls)
        {
            if (kind == "control") controls.Action("Nowhere/Nothing");
        }
    }

    [Theory]
    [InlineData("camera state"), InlineData("animator state"), InlineData("layer"), InlineData("place"), InlineData("control")]
    public void An_unknown_name_is_an_error_that_names_the_template(string kind)
    {
        var fault = Assert.Throws<WiringException>(() => Character.Player("Tester", Looks.Hero, new Mistake(kind)));
        Assert.Equal($"Template \"Tester\": there is no {kind} \"Nowhere/Nothing\"", fault.Message);
    }

    [Fact]
    public void An_action_number_is_used_once() =>
        Assert.Contains("77001", Assert.Throws<WiringException>(() => new HumanController([new Mistake("")])).Message);

    [Fact]
    public void Copies_of_an_AI_stand_by_themselves_and_are_deaf_to_the_keys()
    {
        var template = Character.AI("Extra", Looks.Thug, Tags.Enemy).Root;
        playerComponentsManager first = null, second = null;
        Scenes.Populate(() =>
        {
            new Site("Yard", Vector3.Zero, null).Box("Floor", new(0, -1, 0), new(60, 1, 60), Color.White);
            new SceneManagers().AddPlayer(Hero.Template, new(0, 0, -20));
            (first, second) = (Character.Spawn(template, new(-5, 0, 0)), Character.Spawn(template, new(5, 0, 0), 90));
        });
        Devices.Next.Press(Key.W);
        host.Run(1);
        first.mainHealth.killByButton();
        host.Run(2);

        Assert.InRange(first.mainPlayerController.animator.GetBone(HumanBone.Head).Position.Y, 0, 0.6f);
        Assert.InRange(second.mainPlayerController.animator.GetBone(HumanBone.Head).Position.Y, 1.3f, 2);
        Assert.InRange(Vector3.Distance(second.Transform.Position, new(5, 0, 0)), 0, 0.1f);
        Assert.Equal(1, SceneObject.FindComponent<playerCharactersManager>().getPlayerListCount());
        Assert.Single(SceneObject.FindComponents<Camera>(), camera => camera.Enabled && camera.SceneObject.Tag == "MainCamera");
    }
}
