namespace Game.Content;

/// <summary>The picture through a scope. While it is up the view turns slowly, or nobody could hold it on anything.</summary>
sealed class ScopePicture : Component
{
    const float Diameter = 1000, TurnSpeed = 0.6f;

    static readonly Texture rim = Widgets.Shape(256, 256, static at => MathF.Pow(Maths.InverseLerp(0.72f, 0.97f, at.Length()), 5));

    public playerCamera View;

    public static void AddTo(Character player, Hud hud)
    {
        var (manager, sight) = (player.Hub.mainPlayerWeaponsManager, player.Add<simpleSniperSightSystem>());
        manager.mainSimpleSniperSightSystem = sight;
        sight.mainPlayerCamera = player.View;
        sight.mainPlayerController = player.Controller;
        sight.weaponsCamera = manager.weaponsCamera;

        AddCameraStates(player.View, sight);
        player.Add<Guard>().Manager = manager;

        var panel = Interface.Rectangle("Scope", hud.Canvas.Transform).Pin(Widgets.Middle, default, new(Diameter));
        panel.SetAsFirstSibling();
        Draw(panel);
        panel.SceneObject.AddComponent<ScopePicture>().View = player.View;
        (sight.sniperSightPanelGameObject = panel.SceneObject).SetActive(false);
    }

    /// <summary>On the line of the ordinary aim, so that what was under the reticle is under the hairs.</summary>
    static void AddCameraStates(playerCamera view, simpleSniperSightSystem sight)
    {
        var (own, outside) = (sight.sniperCameraFirstPersonStateName, sight.sniperCameraThirdPersonStateName);
        Add(own, like: view.defaultFirstPersonStateName, behind: 0);
        Add(own + ScopeOnGun.Crouched, like: view.defaultFirstPersonCrouchStateName, behind: 0);
        Add(outside, like: view.defaultThirdPersonAimRightStateName, behind: 0.2f);
        Add(outside + ScopeOnGun.Crouched, like: view.defaultThirdPersonAimRightCrouchStateName, behind: 0.2f);

        void Add(string name, string like, float behind) => view.playerCameraStates.Add(
            new(view.playerCameraStates.Find(state => state.Name == like)) { Name = name, camPositionOffset = Vector3.Back * behind });
    }

    static void Draw(RectTransform panel)
    {
        panel.Plate(Color.Black).Sprite = rim;
        foreach (var side in new[] { Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY })
        {
            const float beyond = Diameter * 3;
            var (along, across) = (Vector2.Abs(side), Vector2.One - Vector2.Abs(side));
            Bar(side * ((Diameter + beyond) / 2 - 2), new(beyond));
            Bar(side * 265, along * 470 + across * 2);
            Bar(side * 380, along * 240 + across * 7);
            for (var tick = 1; tick <= 4; tick++) Bar(side * (20 + tick * 48), along * 2 + across * 14);
        }

        void Bar(Vector2 place, Vector2 size) => Interface.Rectangle("Bar", panel).Pin(Widgets.Middle, place, size).Plate(Color.Black);
    }

    protected override void OnFrame()
    {
        if (View) View.changeRotationSpeedValue(TurnSpeed, TurnSpeed);
    }

    protected override void OnDisable()
    {
        if (View) View.setOriginalRotationSpeed();
    }

    /// <summary>Nothing of the scope outlasts the aim.</summary>
    sealed class Guard : Component
    {
        public playerWeaponsManager Manager;

        protected override void OnLateFrame()
        {
            if (!Manager) return;
            var (sight, view) = (Manager.mainSimpleSniperSightSystem, Manager.playerCameraManager);
            // if the view changes during an aim, the gun looks up the settings of the new view when it ends, and may forget the scope
            if (sight.sniperSightActive && !Manager.isAimingWeapons()) sight.disableSniperSight();
        }
    }
}
