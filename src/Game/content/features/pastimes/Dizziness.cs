namespace Game.Content;

/// <summary>After a knock on the head: for some seconds stars go round it, and the legs are slow.</summary>
static class Dizziness
{
    /// <summary>The state, and the remote event that brings it.</summary>
    public const string Name = "Dizzy";

    const float Seconds = 4, Pace = 0.65f;

    public static void AddTo(Character player)
    {
        var stars = AddStars(player.Bone(HumanBone.Head));
        var dizzy = new playerStateSystem.playerStateInfo { Name = Name, useStateDuration = true, stateDuration = Seconds };
        dizzy.eventOnStateStart.Bind(stars, static stars => stars.SceneObject.SetActive(true))
            .Bind(player.Controller, static hero => hero.stepPace.Hold(Name, Pace));
        dizzy.eventOnStateEnd.Bind(stars, static stars => stars.SceneObject.SetActive(false))
            .Bind(player.Controller, static hero => hero.stepPace.LetGo(Name));

        var states = player.Add<playerStateSystem>();
        states.playerStateInfoList.Add(dizzy);
        player.RemoteEvent(Name).Bind(states, static states => states.setPlayerState(Name));
    }

    static deviceToActive AddStars(Transform head)
    {
        var ring = Marks.Put("Stars", head, new(0, 0.27f, 0)).SceneObject;
        var star = new MeshBuilder().In(Theme.Accent).Pillar(new(0, -0.012f, 0), 0.05f, 0.024f, sides: 5).Build("Star");
        for (var i = 0; i < 4; i++)
            Figures.Show("Star", ring.Transform, star, Paint.Material(Color.White, "Unlit"), Maths.Yawed(new(0, 0, 0.2f), i * 90))
                .Transform.LocalRotation = Quaternion.Euler(70, i * 90, 0);
        var turning = ring.AddComponent<deviceToActive>();
        turning.centers = [ring];
        turning.activate = true;
        ring.SetActive(false);
        return turning;
    }
}
