namespace Game.Content;

/// <summary>Before the dojo's hall: a gong that everybody bows to, and two mats that turn the hero into a puppet.</summary>
public static class Stage
{
    const float Earshot = 25;

    static readonly Color brass = Color.Hex(0xD9A441);
    static AudioClip boom;

    static AudioClip Boom => boom ? boom : boom = Synth.Make("Gong", 2.5f, static time =>
        (Synth.Sine(time * 116) + 0.6f * Synth.Sine(time * 177) + 0.3f * Synth.Sine(time * 313)) / 2 * Synth.Decay(time, 0.6f), 0.6f);

    public static void Furnish(Site dojo)
    {
        var site = new Site("Stage", new(0, 0, 14), dojo.Root);
        site.Floor(new(0, 0, 2), new(8.4f, 11), Paint.Tatami);
        InfoPanel.At(site, new(-4.6f, 0, -3.5f), "The stage",
            "On the white mat you are made of paper, on the brown one of clay. " +
            "Step on the red mat to bow. [Activate Device] strikes the gong, and everybody bows.", reach: 2.5f);
        AddGong(site, new(0, 0, 6));
        AddBowingMat(site, new(0, 0, 2.5f));

        Mat(site, "Paper Mat", new(-1.9f, 0, -2), 3.4f, Color.Hex(0xF1EDE2)).AddComponent<PaperMat>();
        Mat(site, "Clay Mat", new(1.9f, 0, -2), 3.4f, Color.Hex(0x6B4630)).AddComponent<ClayMat>();
    }

    static SceneObject Mat(Site site, string name, Vector3 foot, float width, Color color)
    {
        site.Box(name, foot, new(width, 0.02f, width), color, solid: false);
        site.Spot("On The " + name, foot);
        // high enough for a jump
        var space = Triggers.ForPeople("Over The " + name, site.Root, new(width - 0.4f, 5, width - 0.4f));
        space.Transform.LocalPosition = foot;
        return space;
    }

    static void AddBowingMat(Site site, Vector3 foot)
    {
        var mat = Mat(site, "Red Mat", foot, 1.2f, Paint.Lacquer);
        var bow = mat.AddComponent<customActionSystemTrigger>();
        bow.activateActionOnEnter = true;
        bow.actionToActivateName = ActionMoves.Bow;
        bow.useMinAngleToActivateAction = true;
        bow.minAngleToActivateAction = 45;

        var steps = mat.AddComponent<eventTriggerSystem>();
        steps.useTagToTrigger = true;
        steps.tagNeededToTrigger = Tags.Player;
        steps.callFunctionEveryTimeTriggered = true;
        var enter = new eventTriggerSystem.eventInfo { sendObjectDetected = true, sendObjectDetectedByEvent = true };
        enter.eventToSendObjectDetected.Bind(bow, static (bow, hero) => bow.setPlayerOnEnter(hero));
        steps.eventList.Add(enter);
    }

    static void AddGong(Site site, Vector3 foot)
    {
        var frame = new MeshBuilder().In(Paint.Lacquer)
            .Block(new(-0.8f, 0, 0), new(0.14f, 2.2f, 0.14f)).Block(new(0.8f, 0, 0), new(0.14f, 2.2f, 0.14f))
            .Block(new(0, 2.05f, 0), new(2.1f, 0.14f, 0.18f))
            .In(Paint.Iron).Block(new(0, 1.8f, 0), new(0.03f, 0.26f, 0.03f))
            .In(brass).Ball(new(0, 1.25f, 0), new(0.6f, 0.6f, 0.05f), sides: 20).Ball(new(0, 1.25f, 0), new(0.16f, 0.16f, 0.1f));
        var gong = site.Put(new Prop(frame.Build("Gong"), new(1.75f, 2.2f, 0.2f)), foot);
        site.Spot("Before The Gong", foot - Vector3.UnitZ * 1.1f);

        var crowd = gong.AddComponent<activateActionOnCharactersOnScene>();
        crowd.characterActionInfoList.Add(
            new() { Name = ActionMoves.Bow, activateAction = true, useMaxDistance = true, maxDistance = Earshot });
        var strike = Usable.AddTo(gong, "Strike", "Gong").Used;
        strike.Bind(gong.AddComponent<AudioSource>(), static (sound, _) => sound.PlayOneShot(Boom));
        strike.Bind(crowd, static (crowd, _) => crowd.activateActionOnCharacters(ActionMoves.Bow));
    }
}
