/*
 * Builds the small map on the HUD and hands its pieces to the map's panel, then sets the map
 * system up for a round window. The window, picture and camera are shared with the large map, so
 * MapView keeps running for both: each frame it picks a film that fits the present size, and late
 * in the frame it places what belongs to the small map alone. AddTo must run before
 * MapScreen.Fill, which hangs its cursor into the window made here.
 */
namespace Game.Content;

/// <summary>The map's window as it is on the HUD: round, with the hero's arrow in the middle and what he looks at before it.</summary>
static class Minimap
{
    /// <summary>The window has this shape both here and in the menu; here a round mask cuts its sides off.</summary>
    public const float Aspect = 4 / 3f;
    const float Diameter = 270;

    public static void AddTo(Character player, Hud hud, mapUISystem panel)
    {
        var piece = hud.Piece(Hud.Region.TopRight, "Minimap", new(Diameter));
        TouchControls.TappedBy(piece, player.Input, "Menus/Map");
        panel.mapContent = piece.SceneObject;
        // 360 by 270: the circle inside shows the middle 270 of the picture's width, and the rest
        // is masked away.
        var window = panel.mapWindow = Interface.Rectangle("Map Window", piece, new(Diameter * Aspect, Diameter));
        panel.mapCircleTransform = Interface.Rectangle("Circle", window, new(Diameter));
        panel.mapCircleTransform.SceneObject.AddComponent<Mask>().Round = true;
        panel.mapRender = Interface.Rectangle("Map Picture", panel.mapCircleTransform, window.Size);

        var view = piece.SceneObject.AddComponent<MapView>();
        view.Rim = Widgets.Disc("Rim", window, Diameter + 8, Theme.Panel.WithAlpha(1), border: 7).SceneObject; // over the mask's hard edge
        view.Cone = Interface.Rectangle("View", window, new(150)).Show(MapIcons.Shape.Cone, Color.White.WithAlpha(0.55f)).RectTransform;
        view.Map = player.Hub.mainMapSystem;
        view.Eye = player.View.mainCamera;
        view.Picture = panel.mapRender.SceneObject.AddComponent<RawImage>();
        panel.playerMapIcon = Interface.Rectangle("Hero", window);
        panel.playerIconChild = Interface.Rectangle("Arrow", panel.playerMapIcon, new(34)).Show(MapIcons.Shape.Arrow, Color.White)
            .RectTransform;
        panel.currenMapIconPressed = Widgets.Disc("Selected", window, 52, Theme.Accent, border: 3).RectTransform;
        panel.currenMapIconPressed.SceneObject.SetActive(false);

        var map = view.Map;
        map.usingCircleMap = true;
        map.miniMapWindowWithMask = true;
        map.miniMapWindowSmoothOpening = false;
        map.showOffScreenIcons = true;
        // 135 - 6 = 129, so the radius ends just inside the mask's edge.
        map.circleMapRadius = Diameter / 2 - 6;
        map.borderOffScreen = 20;
        map.iconSize = 26;
        map.offScreenIconSize = 22;
        map.openMapIconSizeMultiplier = 1.25f;
        map.changeIconSizeSpeed = 12;
        map.showIconsOn3dView = true;
        map.hideOffscreenIconsOn3dView = true;
    }

    /// <summary>Films the map only while it is seen and only as finely as needed, and turns the cone of sight.</summary>
    sealed class MapView : Component
    {
        public mapSystem Map;
        public Camera Eye;
        public RawImage Picture;
        public RectTransform Cone;
        public SceneObject Rim;

        /// <summary>
        /// One film for each state, so that opening and closing the map does not force a new one
        /// each time.
        /// </summary>
        RenderTexture small, large;

        protected override void OnFrame()
        {
            // The picture's height after scaling, rounded up to a multiple of 3 so that four
            // thirds of it is a whole number: 271 becomes 273, and the width 364.
            var height = (int)MathF.Ceiling(Picture.RectTransform.Size.Y * Picture.Transform.WorldScale.Y / 3) * 3;
            // A ref, so that the assignment below fills the field itself. Comparing heights is
            // enough, as the width follows from the height.
            ref var film = ref Map.mapOpened ? ref large : ref small;
            if (!film || film.Height != height) film = new((int)MathF.Round(height * Aspect), height) { Repeats = false };
            Picture.Texture = Map.mainMapCamera.Target = film;
            Map.mainMapCamera.Enabled = Picture.IsActiveAndEnabled;
            // On the HUD the picture lets a press through to the piece beneath, where a tap is
            // bound to the map's menu.
            Picture.PointerTarget = Map.mapOpened;
        }

        protected override void OnLateFrame()
        {
            Rim.SetActive(!Map.mapOpened);
            Cone.SceneObject.SetActive(!Map.mapOpened);
            Cone.Position = Map.mainMapUISystem.playerMapIcon.Position;
            // Yaw grows clockwise but a rotation on the screen grows anticlockwise, hence map
            // minus eye. With the map at 0 and the eye at 90 the cone turns by -90, a quarter to
            // the right; if the map turns with the eye, it stays upright.
            Cone.LocalRotation = Quaternion.Euler(0, 0, Map.mapCamera.Transform.EulerAngles.Y - Eye.Transform.EulerAngles.Y);
        }

        /// <summary>
        /// OnFrame no longer runs once this is disabled, so the camera has to be stopped here or it
        /// would go on filming. The tests pass over a map or camera that is already gone.
        /// </summary>
        protected override void OnDisable()
        {
            if (Map && Map.mainMapCamera) Map.mainMapCamera.Enabled = false;
        }
    }
}
