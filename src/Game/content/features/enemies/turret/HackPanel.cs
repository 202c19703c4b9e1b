namespace Game.Content;

/// <summary>Hacking a turret: the hero stands still while the arrows are on the screen, and the turret with him.</summary>
sealed class HackPanel : Component
{
    /// <summary>Left, right, up, down.</summary>
    static readonly Texture[] Arrows = [Arrow(new(-1, 0)), Arrow(new(1, 0)), Arrow(new(0, 1)), Arrow(new(0, -1))];

    public enemyHackPanel Panel;
    public hackTerminal Terminal;
    public manageAITarget Eyes;
    public Usable Handle;

    playerController hacker;

    public static void AddTo(AITurret turret)
    {
        var device = new SceneObject("Hack Device", turret.Transform);
        var hack = device.AddComponent<HackPanel>();
        hack.Eyes = turret.targetManager;
        hack.Panel = device.AddComponent<enemyHackPanel>();
        hack.Panel.hackTerinalManager = hack.Terminal = AddTerminal(device.Transform);
        hack.Eyes.hackDevice = device;
        hack.Handle = Usable.AddTo(turret.SceneObject, "Hack", "Turret", reach: 1.5f);
        hack.Handle.Used.Bind(hack, static (hack, user) => hack.Begin(user));

        hack.Terminal.correctHackedlyFunction.Bind(hack.Panel, static panel => panel.setCorrectlyHackedState());
        hack.Terminal.incorrectlyHackedFunction.Bind(hack.Panel, static panel => panel.setIncorrectlyHackedState());
        hack.Panel.startHackFunction.Bind(hack.Eyes, static eyes => eyes.activateHack());
        hack.Panel.correctHackedlyFunction.Bind(hack, static hack => hack.End(success: true));
        hack.Panel.incorrectlyHackedFunction.Bind(hack, static hack => hack.End(success: false));
        turret.GetComponent<health>().deadFuncionCall.Bind(hack.Terminal, static terminal => terminal.stopHacking());
    }

    void Begin(SceneObject user)
    {
        if (hacker || Terminal.hacked) return;
        hacker = user.GetComponent<playerController>();
        characterHold.of(user).take(this, characterHold.hold.movement | characterHold.hold.use, Terminal.stopHacking);
        Eyes.pauseAI(true);
        Terminal.setCurrentPlayer(user);
        Panel.activateHackPanel(true);
    }

    void End(bool success)
    {
        characterHold.of(hacker.SceneObject).giveBack(this);
        Eyes.pauseAI(false);
        Eyes.setHackResult(success);
        if (success) Handle.Withdraw(hacker.SceneObject);
        hacker = null;
    }

    /// <summary>In a game that is taken up again.</summary>
    internal void BeHacked()
    {
        Terminal.hacked = true;
        Eyes.setHackResult(true);
        Handle.Withdraw(ZLM_Utils.findMainPlayerOnScene());
    }

    /// <summary>The game itself, on the hacker's screen.</summary>
    internal static hackTerminal AddTerminal(Transform device)
    {
        var terminal = new SceneObject("Terminal", device).AddComponent<hackTerminal>();
        var screen = Interface.Canvas("Hacking", SortOrders.GameMenus, terminal.Transform);
        terminal.hackHud = screen.SceneObject;
        terminal.icons = Arrows;
        terminal.typeTime = 0.4f;

        // whatever is being hacked does not shine through
        terminal.backGround = Interface.Panel("Panel", screen.Transform, new(560, 260));
        terminal.backGround.Color = terminal.backGround.Color.WithAlpha(1);
        terminal.hackedColor = Theme.Good * 0.7f;
        var panel = terminal.backGround.RectTransform.Pin(new(0.5f, 0.28f), default, new(560, 260));
        terminal.hackText = Widgets.Caption("", panel, Theme.Heading);
        terminal.hackText.RectTransform.AnchoredPosition = new(0, 85);
        terminal.hackText.RichText = false;
        for (var i = 0; i < Arrows.Length; i++)
            Interface.Rectangle("Arrow", panel).Pin(Widgets.Middle, new(i * 120 - 180, -5), new(96)).Plate(Color.White);

        terminal.timeSlider = Widgets.Bar("Time", panel, Theme.Accent);
        terminal.timeSlider.RectTransform.Pin(new(0.5f, 0), new(0, 28), new(480, 14));
        terminal.timeSlider.MaxValue = 40; // four seconds
        screen.SceneObject.SetActive(false);
        return terminal;
    }

    static Texture Arrow(Vector2 way) => Widgets.Shape(64, 64, point =>
    {
        var (along, across) = (Vector2.Dot(point, way), MathF.Abs(point.X * way.Y - point.Y * way.X));
        var head = MathF.Min(0.9f - along - across, along);
        var shaft = MathF.Min(MathF.Min(0.3f - across, along + 0.85f), 0.2f - along);
        return Maths.Clamp01(MathF.Max(head, shaft) * 32 + 0.5f);
    });
}
