namespace Game.Museum;

/// <summary>A chest with a padlock before it. Inside lies what the mosaic lacks.</summary>
public sealed class ShardChest : Component
{
    const float OpenAngle = 105, OpenSeconds = 0.8f;
    /// <summary>As saves know it; full is open, with the shard still in it.</summary>
    const float Locked = 0, Empty = 1, Full = 2;
    static readonly Color iron = Color.Hex(0x4A4F57), brass = Color.Hex(0xC29A4B);

    public Transform Lid;
    public SceneObject Padlock, Shard;
    public Usable Content;

    public bool IsOpen => Content.SceneObject.ActiveSelf;

    public static void Add(Site site, Vector3 place, float yaw, string code, puzzleSystem mosaic, SceneObject shard)
    {
        var box = new MeshBuilder().In(Paint.Wood * 0.75f).Block(Vector3.Zero, new(0.9f, 0.06f, 0.55f)).In(Paint.Wood);
        foreach (var side in new[] { -1, 1 })
            box.Block(new(side * 0.42f, 0, 0), new(0.06f, 0.45f, 0.55f)).Block(new(0, 0, side * 0.25f), new(0.84f, 0.45f, 0.05f));
        var thing = site.Put(new(box.Build("Chest"), new(0.9f, 0.5f, 0.55f)), place, yaw);
        thing.Name = "Shard Chest";
        var chest = thing.AddComponent<ShardChest>();
        chest.Lid = Marks.Put("Lid", thing.Transform, new(0, 0.45f, 0.275f));
        var lid = new MeshBuilder().In(Paint.Wood * 0.9f).Block(new(0, 0, -0.275f), new(0.9f, 0.14f, 0.55f), 0.85f).In(iron);
        foreach (var side in new[] { -0.3f, 0.3f }) lid.Block(new(side, 0, -0.275f), new(0.06f, 0.15f, 0.56f), 0.87f);
        Figures.Show("Lid", chest.Lid, lid.Build("Chest Lid"), Paint.Material(Color.White));

        chest.Shard = shard;
        chest.Padlock = AddPadlock(thing.Transform, new(0, 0.4f, -0.33f), code, chest);
        chest.Content = Usable.AddTo(thing, "Take", "Shard", reach: 1.3f);
        chest.Content.Used.Bind(chest, static (chest, user) => chest.Take(user));
        chest.Content.SceneObject.SetActive(false);
        Memory.Keep(chest, "Shard Chest", static chest => [chest.Padlock.ActiveSelf ? Locked : chest.Shard.ActiveSelf ? Empty : Full],
            static (chest, state) => chest.Recall(state[0]));
    }

    // ---- opening

    public void Open() => StartRoutine(SwingOpen());

    void Recall(float state)
    {
        if (state == Locked) return;
        Padlock.SetActive(false);
        (state == Empty ? Shard : Content.SceneObject).SetActive(true);
        Lid.LocalRotation = Quaternion.Euler(OpenAngle, 0, 0);
    }

    IEnumerator SwingOpen()
    {
        var lockInHand = Padlock.GetComponentInChildren<moveDeviceToCamera>();
        yield return Wait.Until(() => lockInHand.isHome);
        Padlock.SetActive(false);
        for (var share = 0f; share < 1; share += Time.Delta / OpenSeconds)
        {
            Lid.LocalRotation = Quaternion.Euler(Maths.Ease(share) * OpenAngle, 0, 0);
            yield return null;
        }
        Content.SceneObject.SetActive(true);
    }

    void Take(SceneObject user)
    {
        Content.Withdraw(user);
        Shard.SetActive(true);
        user.GetComponent<usingDevicesSystem>().checkShowObjectMessage("The last shard lies on the mosaic's table now", 4);
    }

    // ---- the padlock

    static SceneObject AddPadlock(Transform chest, Vector3 place, string code, ShardChest opens)
    {
        var look = new MeshBuilder().In(brass).Block(new(0, -0.07f, 0), new(0.15f, 0.1f, 0.035f)).In(iron)
            .Block(new(-0.045f, 0.03f, 0), new(0.014f, 0.06f, 0.014f)).Block(new(0.045f, 0.03f, 0), new(0.014f, 0.06f, 0.014f))
            .Block(new(0, 0.085f, 0), new(0.104f, 0.014f, 0.014f));
        var padlock = Figures.Show("Padlock", chest, look.Build("Padlock"), Paint.Material(Color.White), place);
        var device = Station.AddToHandy(padlock, "Use", "Padlock", distance: 0.4f);
        device.disableAndRemoveDeviceWhenUnlock = true;

        var wheels = device.SceneObject.AddComponent<padlockSystem>();
        wheels.correctCode = code;
        wheels.numbersPerWheel = 10;
        wheels.rotateWheelSpeed = 5;
        wheels.waitDelayAfterUnlock = 0.8f;
        wheels.allowToUseKeyboard = wheels.allowKeyboardControls = true;
        wheels.useSwipeToRotateWheels = wheels.useSwipeAndClickForWheels = true;
        wheels.minSwipeDist = 30;
        wheels.audioSource = LockSounds.AddVoice(device.SceneObject);
        wheels.corretPassSound = LockSounds.Right;
        wheels.keyPressSound = LockSounds.Wheel;
        for (var i = 0; i < code.Length; i++)
            AddWheel(wheels, padlock.Transform, new((i - (code.Length - 1) / 2f) * 0.042f, -0.02f, -0.008f));
        AddMark(wheels, padlock.Transform);

        device.functionToUseDevice.Bind(wheels, static wheels => wheels.activatePadlock());
        device.unlockFunctionCall.Bind(opens, static opens => opens.Open());
        return padlock;
    }

    /// <summary>Its digits stand on the rim, each a tenth of a turn after the one before.</summary>
    static void AddWheel(padlockSystem padlock, Transform body, Vector3 place)
    {
        const float radius = 0.024f, wide = 0.034f;
        var shape = new MeshBuilder().In(Color.Hex(0x1E2126)).At(new(0, 0, -wide / 2), Quaternion.Euler(90, 0, 0))
            .Pillar(Vector3.Zero, radius, wide, sides: 20).Build("Number Wheel");
        var wheel = Figures.Show($"Wheel {padlock.wheels.Count + 1}", body, shape, Paint.Material(Color.White), place);
        wheel.Transform.LocalRotation = Quaternion.Euler(0, 90, 0);
        wheel.AddComponent<BoxCollider>().Size = new(2.4f * radius, 2.4f * radius, wide);
        for (var digit = 0; digit < 10; digit++)
        {
            var (sine, cosine) = MathF.SinCos(digit * MathF.Tau / 10);
            var letter = new SceneObject("Digit", wheel.Transform).AddComponent<WorldText>();
            letter.Transform.SetLocalPositionAndRotation(new Vector3(cosine, sine, 0) * (radius + 0.001f),
                Maths.LookRotation(new(-cosine, -sine, 0), new Vector3(-sine, cosine, 0)));
            letter.Text = digit.ToString();
            letter.Size = 0.017f;
            letter.Color = Paint.Cream;
            letter.Bold = true;
        }
        padlock.wheels.Add(new() { name = "Wheel", wheelTransform = wheel.Transform });
    }

    /// <summary>Shows which wheel the keys turn.</summary>
    static void AddMark(padlockSystem padlock, Transform body)
    {
        var arrow = new MeshBuilder().In(Paint.Lacquer).Block(Vector3.Zero, new(0.016f, 0.012f, 0.006f), 0.1f).Build("Wheel Mark");
        padlock.currentWheelMarkOffset = new(0, -0.043f, -0.014f);
        padlock.currentWheelMark = Figures.Show("Mark", body, arrow, Paint.Material(Color.White),
            padlock.wheels[0].wheelTransform.LocalPosition + padlock.currentWheelMarkOffset).Transform;
    }
}
