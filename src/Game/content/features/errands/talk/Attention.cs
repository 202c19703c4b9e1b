namespace Game.Content;

/// <summary>
/// While two are talking, the hero faces the other one, and both are in the picture. It lies on the talk's panel: cursor, view and legs
/// are taken as that opens, and given back however it closes.
/// </summary>
sealed class Attention : Component
{
    /// <summary>Seconds. A player may press twice to begin a talk or to go on in it: the second press doesn't choose an answer.</summary>
    const float Pause = 0.3f;
    const float GlideSeconds = 0.45f, DegreesPerSecond = 400;
    const float Height = 1.72f, ArmsLength = 1;
    /// <summary>
    /// Places for the lens, seen from the hero. The first is over his left shoulder, where the answers hide only him; the others are for
    /// where that has no room.
    /// </summary>
    static readonly Vector3[] places = [new(-1.05f, Height, -1.3f), new(1.05f, Height, -1.3f), new(-1.6f, Height, 0), new(1.6f, Height, 0)];

    public dialogSystem Talk;
    public playerComponentsManager Hero;
    public Transform ViewPoint;

    float opened;
    lensLoan lens;

    menuPause Menus => Hero.mainPauseManager;
    Transform Speaker => Talk.currentDialogContentSystem && Talk.currentDialogContentSystem.dialogOwner
        ? Talk.currentDialogContentSystem.dialogOwner.Transform : null;

    protected override void OnEnable()
    {
        opened = Time.Now;
        Hold(true);
        if (!Speaker) return;
        Frame(Speaker.Position);
        lens = Hero.mainPlayerCamera.lendLens(ViewPoint);
        Hero.mainPlayerCamera.settleLens(GlideSeconds);
    }

    protected override void OnDisable()
    {
        if (!Scenes.Current.IsLoaded || !Host.IsPlaying) return;
        Hold(false);
        if (lens == null) return;
        lens.giveBack();
        lens = null;
        Hero.mainPlayerCamera.settleLens(GlideSeconds);
    }

    void Hold(bool state)
    {
        Menus.openOrClosePlayerMenu(state, blurUIParent: null, useBlurUIPanel: false);
        Menus.setIngameMenuOpenedState(TalkPanel.Name, state, activateEvents: true);
        Menus.enableOrDisablePlayerMenu(state, pausePlayerMovement: false, ignoreActionActiveCheck: true);
        var hold = characterHold.of(Hero.SceneObject);
        if (state) hold.take(this, characterHold.hold.movement | characterHold.hold.wholeHUD | characterHold.hold.use);
        else hold.giveBack(this);
    }

    void Frame(Vector3 speaker)
    {
        var facing = Maths.LookRotation((speaker - Hero.Transform.Position) with { Y = 0 });
        var face = speaker + Vector3.Up * 1.45f;
        var lens = places.Select(place => Behind(place, facing)).MinBy(lens => IsHidden(face, lens) ? 2 : IsInHisArms(lens) ? 1 : 0);
        var aim = face + Vector3.Transform(new(0.3f, 0, 0), facing);
        ViewPoint.SetPositionAndRotation(lens, Maths.LookRotation(aim - lens));
    }

    /// <summary>Nearer to the hero where a wall is in the way.</summary>
    Vector3 Behind(Vector3 shoulder, Quaternion facing)
    {
        var hero = Hero.Transform.Position;
        var head = hero + Vector3.Up * shoulder.Y;
        var way = Vector3.Transform(shoulder, facing) + hero - head;
        if (Physics.Raycast(head, way.Normalized, out var wall, way.Length() + 0.2f, Masks.Scenery, hitTriggers: false))
            way = way.Normalized * MathF.Max(0, wall.Distance - 0.2f);
        return head + way;
    }

    bool IsInHisArms(Vector3 lens) => Vector3.Distance(lens, Hero.Transform.Position + Vector3.Up * Height) < ArmsLength;

    static bool IsHidden(Vector3 face, Vector3 lens) =>
        Physics.Raycast(lens, (face - lens).Normalized, Vector3.Distance(face, lens), Masks.Scenery, hitTriggers: false);

    protected override void OnFrame()
    {
        if (Speaker) Face(Speaker.Position - Hero.Transform.Position);
        LeadOn();
        if (Talk.firstChoice) GetComponent<HoldsFocus>().Home = Talk.firstChoice.Transform;
    }

    /// <summary>The key that opens a talk also goes on to the next line.</summary>
    void LeadOn()
    {
        if (!Menus.input || Time.Now < opened + Pause) return;
        if (!Devices.WentDown(Controls.Find(Menus.input, "World/Activate Device").key)) return;
        var focus = UISystem.Selected ? UISystem.Selected.GetComponent<Control>() : null;
        if (!focus) return;
        UISystem.IsWalked = true;
        focus.Submit();
    }

    public void Answer(Button answer)
    {
        if (Time.Now >= Talk.lineShownAt + Pause) Talk.setDialogContentAnswer(answer);
    }

    void Face(Vector3 way)
    {
        var yaw = Hero.Transform.EulerAngles.Y;
        var left = Maths.DeltaAngle(yaw, MathF.Atan2(way.X, way.Z) * Maths.Rad2Deg);
        var most = DegreesPerSecond * Time.Delta;
        if (MathF.Abs(left) > 1) Hero.Transform.EulerAngles = new(0, yaw + Math.Clamp(left, -most, most), 0);
    }
}
