using Game.Content;
using Game.Shell;

namespace Game.Tests;

public sealed class MurmurTests : HeroInCity
{
    [Fact]
    public void A_passer_by_mutters_as_the_hero_comes_past_and_runs_from_his_shots()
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

        Tap(Key.Alpha1);
        Set(Key.Mouse1, true, 1);
        Assert.False(person.GetComponent<AICharacterControl>().IsFleeing);
        Set(Key.Mouse0, true, 0.3f);
        Assert.True(person.GetComponent<AICharacterControl>().IsFleeing);
    }

    [Fact]
    public void A_passer_by_does_not_walk_with_both_feet_ahead_of_his_hips()
    {
        var person = SceneObject.Instantiate(PassersBy.Templates[0], Position + Vector3.UnitX * 2, Quaternion.Identity);
        SceneObject.DestroyNow(person.GetComponent<AICharacterControl>());
        Host.Run(0.1f);
        var bones = person.GetComponentInChildren<Animator>();
        for (var frame = 0; frame < 150; frame++)
        {
            person.GetComponent<Stride>().Move(Vector3.Forward, running: false);
            Host.Frame(1 / 60f);
            Assert.InRange(MathF.Min(Ahead(HumanBone.LeftFoot), Ahead(HumanBone.RightFoot)), -1, 0.05f);
        }
        Assert.InRange(person.GetComponent<Stride>().Speed, 1, 2);

        float Ahead(HumanBone foot) => bones.GetBone(foot).Position.Z - bones.GetBone(HumanBone.Hips).Position.Z;
    }
}
