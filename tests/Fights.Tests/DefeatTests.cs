/*
 * Kills the hero in the Gameplay scene, once on foot and once in flight, lets the body settle,
 * then revives him with Return and checks that he stands and walks. The stages form one sequence,
 * each starting from the state the last one left. Fly and Hold feed keys to the shared
 * Devices.Next, and host.Run lets the game react to them.
 */
using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>The hero goes down where he stands, and gets up there when the player says so.</summary>
public sealed class DefeatTests : IDisposable
{
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Down_but_not_out(bool flying)
    {
        SceneList.Register();
        Scenes.Load("Gameplay");
        host.Run(1);
        var hero = SceneObject.FindWithTag("Player");
        var hips = hero.GetComponent<Animator>().GetBone(HumanBone.Hips);
        if (flying) Fly();

        var place = hero.Transform.Position;
        hero.GetComponent<health>().killByButton();
        host.Run(8);
        var way = hips.Position - place;
        // Drift is measured on the ground plane alone; a flier may land up to 25 away, a walker 2.
        Assert.InRange((way with { Y = 0 }).Length(), 0, flying ? 25 : 2);
        Assert.InRange(hips.Position.Y, 0, 0.6f);

        Hold(Key.Return, 0.1f);
        host.Run(6);
        Assert.Equal(1, hips.Position.Y - hero.Transform.Position.Y, 0.1f);
        Assert.True(Vector3.Dot(hips.Up, Vector3.UnitY) > 0.95f, "he does not stand upright");
        Assert.False(hero.GetComponent<playerController>().externalControllBehaviorActive, "he still flies");

        // Taken anew, because he may have come to rest away from where he was killed.
        place = hero.Transform.Position;
        Hold(Key.W, 1);
        Assert.InRange(Vector3.Distance(place, hero.Transform.Position), 2, 8);
        Assert.Equal(place.Y, hero.Transform.Position.Y, 0.3f);
    }

    void Fly()
    {
        SceneObject.FindComponent<playerAbilitiesSystem>().enableAbilityByName(Game.Content.Abilities.Fly);
        SceneObject.FindComponent<playerAbilitiesSystem>().setCurrentAbilityByName(Game.Content.Abilities.Fly);
        Hold(Key.F, 0.1f);
        Hold(Key.Space, 1);
        Hold(Key.W, 0.5f);
    }

    void Hold(Key key, float seconds)
    {
        Devices.Next.Press(key);
        host.Run(seconds);
        Devices.Next.Release(key);
        // Lets the game see the key up before another goes down.
        host.Run(0.05f);
    }
}
