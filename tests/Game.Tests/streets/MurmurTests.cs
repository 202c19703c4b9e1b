using Game.Content;

namespace Game.Tests;

public sealed class MurmurTests : HeroInCity
{
    [Fact]
    public void A_passer_by_mutters_as_the_hero_comes_past()
    {
        var talk = Hub.mainDialogSystem;
        var person = SceneObject.Instantiate(PassersBy.Templates[0], Position + Vector3.UnitZ * 2, Quaternion.Identity);
        RunUntil(() => talk.dialogActive, 2);
        var line = talk.currentDialogInfoList[0].dialogContent;
        Host.Run(0.5f);
        Assert.InRange(talk.simpleDialogText.Content.Length, "Passer-by: ".Length + 5, "Passer-by: ".Length + line.Length - 1);
        Assert.True(Walks(Key.W));

        person.Transform.Position += Vector3.UnitX * 20;
        RunUntil(() => !talk.dialogActive, 1);
        Assert.False(talk.simpleDialogContent.ActiveSelf);
    }
}
