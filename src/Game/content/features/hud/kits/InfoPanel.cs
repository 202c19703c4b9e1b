namespace Game.Content;

/// <summary>A sign in the city that names a station, and tells whoever comes near what can be tried there.</summary>
public static class InfoPanel
{
    public const float BoardWidth = 2.1f;
    /// <summary>Well over the camera that follows the hero, or the board would fill the picture as he walks on.</summary>
    const float BoardFoot = 2.9f, BoardHeight = 0.36f;
    /// <summary>Of the cube on its post. The lens passes there, so the mesh has its middle in it: that tells how near the eye is.</summary>
    const float CubeHeight = 1.65f;
    const float DeskHeight = 1, DeskSlope = 50;

    static readonly Color blue = Color.Hex(0x2F7DE1);
    static readonly Mesh post = MakePost(), desk = MakeDesk();

    /// <param name="text">A control in brackets, [Jump] or [Weapons/Fire], becomes the player's key or button.</param>
    /// <param name="reach">Metres to each side in which it is read.</param>
    public static infoPanelOnScreenSystem At(Site site, Vector3 foot, string title, string text, float reach = 2.5f)
    {
        var sign = new Site("Info " + title, foot, site.Root);
        sign.Decor(post, Vector3.Up * CubeHeight, shader: "Sign");
        var top = new Site("Board", new(0, BoardFoot + BoardHeight / 2, 0), sign.Root);
        var board = top.Box("Info Board", new(0, -BoardHeight / 2, 0), new(BoardWidth, BoardHeight, 0.06f), Paint.Material(blue, "Sign"),
            solid: false).GetComponent<Renderer>();
        foreach (var yaw in new[] { 0, 180 })
            top.Letters(title, Maths.Yawed(new(0, 0, 0.045f), yaw), yaw, size: 0.22f, Color.White).Sign = board;
        var zone = Zone<Sign>(sign.Root, new(reach * 2, 4, reach * 2), title, text);
        zone.Board = top.Root;
        return zone;
    }

    /// <summary>To whoever reads it, its board gives way where a panel lies over it on his screen, as its own text often does.</summary>
    sealed class Sign : infoPanelOnScreenSystem
    {
        static readonly Vector3 corner = new(BoardWidth / 2, BoardHeight / 2, 0);
        /// <summary>A board that is hidden needs more room to come back, or it would flicker at the edge of a panel.</summary>
        const float RoomToReturn = 1.15f;

        public Transform Board;

        protected override void OnLateFrame() => Board.SceneObject.SetActive(!currentPlayer || !IsCovered());

        bool IsCovered()
        {
            var hero = currentPlayer.GetComponent<playerComponentsManager>();
            var (camera, room) = (hero.getPlayerCamera().getMainCamera(), hero.mainPauseManager.GetComponent<screenRoom>());
            var reach = corner * (Board.SceneObject.ActiveSelf ? 1 : RoomToReturn);
            var (least, most) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
            foreach (var side in (ReadOnlySpan<Vector3>)[new(1, 1, 0), new(1, -1, 0), new(-1, 1, 0), new(-1, -1, 0)])
            {
                var seen = camera.WorldToScreen(Board.TransformPoint(reach * side));
                if (seen.Z <= 0) return false;
                (least, most) = (Vector2.Min(least, seen.AsVector2()), Vector2.Max(most, seen.AsVector2()));
            }
            return !room.isFree(new(least.X, least.Y, most.X - least.X, most.Y - least.Y), screenRoom.kind.panel);
        }
    }

    /// <summary>The same indoors: a desk to read from, for whoever looks along the yaw.</summary>
    public static infoPanelOnScreenSystem Desk(Site site, Vector3 foot, float yaw, string title, string text, float reach = 1.5f)
    {
        var sign = new Site("Info " + title, foot, site.Root);
        sign.Root.LocalRotation = Quaternion.Euler(0, yaw, 0);
        sign.Decor(desk, Vector3.Zero);
        var letters = new SceneObject("Letters", sign.Root).AddComponent<WorldText>();
        letters.Transform.SetLocalPositionAndRotation(new(0.075f, DeskHeight + 0.06f, -0.05f), Quaternion.Euler(DeskSlope, 0, 0));
        letters.Text = title;
        letters.Size = MathF.Min(0.09f, 0.9f / title.Length); // a long title would run over the edge
        letters.Color = Theme.Surface;
        letters.Bold = true;
        return Zone(sign.Root, new(reach * 2, 4, reach * 2), title, text);
    }

    static Mesh MakeDesk()
    {
        var wood = Color.Hex(0x4B3A2E);
        return new MeshBuilder().In(wood).Block(Vector3.Zero, new(0.4f, 0.05f, 0.32f))
            .Block(new(0, 0.05f, 0), new(0.09f, DeskHeight - 0.09f, 0.09f)) // not through the board
            .At(new(0, DeskHeight, 0), Quaternion.Euler(DeskSlope, 0, 0)).Block(new(0, -0.2f, 0), new(0.74f, 0.4f, 0.04f))
            .In(Paint.Cream).Block(new(0, -0.17f, -0.025f), new(0.68f, 0.34f, 0.012f))
            .In(blue).Block(new(-0.25f, -0.1f, -0.035f), new(0.12f, 0.2f, 0.012f))
            .In(Color.White).Block(new(-0.25f, -0.075f, -0.045f), new(0.035f, 0.09f, 0.01f))
            .Block(new(-0.25f, 0.035f, -0.045f), new(0.035f, 0.035f, 0.01f)).Build("Info Desk");
    }

    static Mesh MakePost()
    {
        var mesh = new MeshBuilder().In(Theme.Surface).Block(new(0, -CubeHeight, 0), new(0.07f, BoardFoot, 0.05f))
            .In(blue).Block(new(0, -0.15f, 0), new(0.3f));
        // an "i" that goes right through the cube, both ways
        foreach (var yaw in new[] { 0, 90 })
            mesh.At(Vector3.Zero, yaw).In(Color.White)
                .Block(new(0, -0.11f, 0), new(0.05f, 0.14f, 0.31f)).Block(new(0, 0.06f, 0), new(0.05f, 0.05f, 0.31f));
        return mesh.Build("Info Sign");
    }

    /// <summary>Without a sign: a space that stands on a transform.</summary>
    public static infoPanelOnScreenSystem Zone(Transform parent, Vector3 size, string title, string text) =>
        Zone<infoPanelOnScreenSystem>(parent, size, title, text);

    public static T Zone<T>(Transform parent, Vector3 size, string title, string text) where T : infoPanelOnScreenSystem, new()
    {
        var zone = Site.Space("Info Zone", parent, new(0, size.Y / 2, 0), size).AddComponent<T>();
        zone.tagsToCheck.Add(Tags.Player);
        zone.layermaskToCheck = Masks.Characters;
        zone.usePanelNameText = true;
        zone.panelNameText = title;
        zone.panelOnScreenText = text;
        zone.useFixedPanelPosition = true;
        return zone;
    }

    /// <summary>"Default" stands below the top centre; "Little" is for zones whose panel hangs over a point.</summary>
    internal static void AddViewer(Character player, Hud hud)
    {
        var viewer = player.Hub.mainPlayerInfoPanelOnScreenSystem;
        viewer.mainPlayerCamera = player.View;
        viewer.playerInput = player.Input;
        viewer.useFadePanel = true;
        viewer.fadeOnPanelSpeed = 5;
        viewer.fadeOffPanelSpeed = 6;
        viewer.panelGameObjectList.Add(Kind("Default", hud.Piece(Hud.Region.TopCentre, "Info Panel", new(600, 80), rank: 90)));
        var little = Interface.Rectangle("Little Info Panel", Overhead.Group(player, "Info Panels"), new(420, 100));
        little.Pivot = new(0.5f, 0);
        viewer.panelGameObjectList.Add(Kind("Little", little));
        var reader = viewer.SceneObject.AddComponent<Reader>();
        reader.Viewer = viewer;
        reader.Webs = player.Get<Swinger>();
    }

    /// <summary>
    /// Takes a panel away once it has been read, though the player still stands there. Nobody reads on the web: until he is off it, the
    /// panel leaves him the picture.
    /// </summary>
    sealed class Reader : Component
    {
        const float SecondsToNotice = 2.5f, LettersPerSecond = 20;

        public playerInfoPanelOnScreenSystem Viewer;
        public Swinger Webs;

        string text = "";
        float readAt;
        bool isAway;

        protected override void OnLateFrame()
        {
            var panel = Viewer.showPanelInfoActive ? Viewer.panelGameObjectList.Find(static kind => kind.isActive) : null;
            var shown = panel == null ? "" : panel.panelText.Content;
            if (shown != text)
            {
                text = shown;
                readAt = Time.Now + SecondsToNotice + shown.Length / LettersPerSecond;
                isAway = false;
            }
            if (panel != null && isAway != Webs.Travelling) Viewer.fadePanel(panel, fadingPanel: isAway = Webs.Travelling);
            if (isAway) readAt += Time.Delta;
            var saysNothing = panel?.panelText.Shown == ""; // to who plays without a keyboard
            if (panel == null || Time.Now < readAt && !saysNothing) return;
            Viewer.stopUpdateCoroutine();
            Viewer.fadePanel(panel, fadingPanel: true);
        }
    }

    static playerInfoPanelOnScreenSystem.infoPanel Kind(string name, RectTransform panel)
    {
        panel.Plate(Theme.Panel, Theme.Radius * 1.6f);
        panel.Plate(blue.WithAlpha(0.8f), Theme.Radius * 1.6f, Theme.Line);
        panel.Stack(spacing: 3, padding: 14);
        var title = Widgets.Paragraph("", panel, Theme.Small + 2);
        title.Bold = true;
        title.Color = Color.Hex(0x8FC1FF);
        var picture = Interface.Rectangle("Picture", panel, new(0, 120)).Plate(Color.White);
        picture.PreserveAspect = true;
        panel.SceneObject.SetActive(false);
        return new()
        {
            Name = name, panelGameObject = panel.SceneObject, panelRectTransform = panel, panelNameText = title, panelImage = picture,
            panelText = Widgets.Paragraph("", panel, Theme.Small + 1), mainCanvasGroup = panel.SceneObject.AddComponent<CanvasGroup>(),
        };
    }
}
