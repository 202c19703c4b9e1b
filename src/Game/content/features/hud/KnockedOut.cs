namespace Game.Content;

/// <summary>Comes up when the hero lies still after a defeat, and lets the player go on.</summary>
sealed class KnockedOut : Component
{
    public ragdollActivator Hero;
    public CapturedMouse Mouse;
    public SceneObject Panel;
    public Button GoOn;

    public static void AddTo(Hud hud, ragdollActivator hero, CapturedMouse mouse)
    {
        var canvas = hud.Screen("Knocked Out", SortOrders.Pause);
        var screen = canvas.SceneObject.AddComponent<KnockedOut>();
        (screen.Hero, screen.Mouse) = (hero, mouse);

        var panel = Interface.Panel("Panel", canvas.Transform, new(620, 270));
        panel.RectTransform.AnchoredPosition = new(0, 210); // the body lies in the middle of the picture
        screen.Panel = panel.SceneObject;
        var title = Interface.Text("Down, but not out", panel.Transform, new(560, 80), Theme.Heading, TextAnchor.MiddleCentre);
        title.RectTransform.AnchoredPosition = new(0, 55);
        title.Bold = true;
        screen.GoOn = Interface.Button("Get up", panel.Transform, new(300, Theme.RowHeight + 8), true);
        screen.GoOn.RectTransform.AnchoredPosition = new(0, -55);
        screen.GoOn.OnClick.Bind(screen, static screen => screen.GetUp());

        screen.Panel.SetActive(false);
        hero.eventOnDeath.Bind(screen, static screen => screen.Open());
    }

    public void Open()
    {
        Panel.SetActive(true);
        Mouse.Release();
        UISystem.Selected = GoOn.SceneObject;
    }

    /// <summary>A click beside the button must not leave a player without a mouse lying there.</summary>
    protected override void OnFrame()
    {
        if (Panel.ActiveSelf && !UISystem.Selected) UISystem.Selected = GoOn.SceneObject;
    }

    public void GetUp()
    {
        UISystem.Selected = null;
        Panel.SetActive(false);
        Mouse.Capture();
        Hero.checkLastCheckpoint();
    }
}
