namespace Game.Content;

/// <summary>Signs above a head: a symbol on a coloured badge, with a short sound.</summary>
public static class StateIcons
{
    static AudioClip question, alarm;
    static SceneObject letter;

    /// <summary>With "Wondering" and "Surprised". Every character has it already; turrets and cameras ask for it.</summary>
    public static characterStateIconSystem AddTo(SceneObject owner, float height)
    {
        var icons = new SceneObject("State Icons", owner.Transform).AddComponent<characterStateIconSystem>();
        icons.Transform.LocalPosition = new(0, height, 0);
        icons.mainAudioSource = icons.SceneObject.AddComponent<AudioSource>();
        icons.mainAudioSource.Volume = 0.35f;
        Add(icons, "Wondering", "?", Theme.Accent, seconds: 3, question ? question : question = Chirp("Question", 420, 640));
        Add(icons, "Surprised", "!", Theme.Danger, seconds: 1.5f, alarm ? alarm : alarm = Chirp("Alarm", 880, 1180));
        return icons;
    }

    /// <param name="seconds">0: until another takes its place.</param>
    public static void Add(characterStateIconSystem icons, string name, string symbol, Color color, float seconds = 0,
        AudioClip sound = null)
    {
        var icon = new SceneObject(name, icons.Transform);
        Write(icon, symbol, Theme.AccentInk, new(0.02f, -0.025f, 0.02f));
        Write(icon, symbol, color, Vector3.Zero);
        icon.SetActive(false);
        icons.characterStateInfoList.Add(new()
        {
            Name = name, iconGameObjectThirdPerson = icon,
            hideAfterTime = seconds > 0, hideAfterTimeAmount = seconds, useSound = sound, stateClip = sound,
        });
    }

    static void Write(SceneObject icon, string symbol, Color color, Vector3 offset)
    {
        var text = new SceneObject("Symbol", icon.Transform).AddComponent<WorldText>();
        text.Text = symbol;
        text.Color = color;
        text.Size = 0.7f;
        text.Bold = true;
        text.Transform.LocalPosition = offset;
    }

    static AudioClip Chirp(string name, float from, float to) =>
        Synth.Make(name, 0.2f, time => Synth.Triangle(Synth.Glide(time, from, to, 0.1f)) * Synth.Swell(time, 0.2f, 0.01f, 0.1f));

    /// <summary>Letters rise from one who is sedated.</summary>
    public static void AddSleep(health life, Transform head)
    {
        var sleep = new SceneObject("Sleep Icons", life.Transform).AddComponent<sleepingStateIconSystem>();
        sleep.healthManager = life;
        sleep.parentToAttach = head;
        sleep.spawnPosition = sleep.Transform;
        sleep.sleepIcon = letter ? letter : letter = MakeLetter();
        sleep.lifeTime = 2.1f;
        sleep.spawnRate = 0.7f;
        sleep.maxNumberOfIconsAtTime = 3;
        sleep.spawnPositionOffset = 0.25f;
        sleep.increaseSizeSpeed = 0.6f;
        sleep.movementSpeed = 1;
        sleep.verticalSpeed = 0.4f;
        sleep.horizontalMovementAmount = 0.3f;
        sleep.horizontalMovementSpeed = 3;
        sleep.changeTextColorToDuration = true;
        sleep.endColor = Theme.Danger;

        life.useEventOnSedate = true;
        life.sedateStartEvent.Bind(sleep, static sleep => sleep.setSleepState(true));
        life.sedateEndEvent.Bind(sleep, static sleep => sleep.setSleepState(false));
    }

    static SceneObject MakeLetter()
    {
        var text = SceneObject.Template("Sleep Icon").AddComponent<WorldText>();
        text.Text = "Z";
        text.Bold = true;
        return text.SceneObject;
    }
}
