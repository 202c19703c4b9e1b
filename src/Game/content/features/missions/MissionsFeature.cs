namespace Game.Content;

/// <summary>The game around the city: missions against the clock, free mode, and the screens that begin and end them.</summary>
public sealed class MissionsFeature : Feature
{
    public override void AddParts(Character player)
    {
        var game = player.AddBeside<CustomGameManager>("Missions");
        game.levelData = Levels.Table;
        game.player = player.Body;
        game.playerCam = player.View.mainCamera;
        game.playerHealth = player.Health;
        game.SceneObject.AddComponent<CountdownTimer>();
        game.SceneObject.AddComponent<PauseLinks>().Player = player.Hub;
        ShellSounds.AddTo(game.SceneObject, ShellSounds.MissionMusic);
        player.Add<customPlayerData_Script>().isPlayer = true;

        var height = player.Add<GroundDistanceChecker>();
        height.groundLayer = Masks.Ground;
        height.raycastDistance = 10;
        height.anim = player.Animator;
    }

    public override void Wire(Character player)
    {
        var game = player.Get<CustomGameManager>();
        game.hudNavigation = player.Hub.mainPlayerScreenObjectivesSystem;
        game.playerStatesManager = player.Hub.mainPlayerStatesManager;
        game.playerAbilitiesSystem = player.Hub.mainPlayerAbilitiesSystem;
        game.inventoryQuickAccessSlotsSystem = player.Get<inventoryQuickAccessSlotsSystem>();
        game.eventOnFightWon.Bind(player.Hub, static hero =>
        {
            if (!hero.mainHealth.dead) Messages.Show(hero, "You have won this fight");
        });
        player.Health.resurrectFunctionCall.Bind(game, static game => game.EndFight());
    }

    public override void AddHud(Character player, Hud hud)
    {
        MissionHud.AddTo(player, hud);
        MissionCards.AddTo(player, hud);
    }

    public override void Furnish(CityPlan city)
    {
        var game = SceneObject.FindComponent<CustomGameManager>();
        if (ModeSelection.modeNumber == ModeSelection.NoMode) return;
        Missions.Offer(city);
        // where a new game in free mode begins
        var start = new SceneObject("Free Game Start").Transform;
        start.Position = CityPlan.StartFeet;
        start.SceneObject.SetActive(false); // the welcome waits here until the player has confirmed the objective, which would hide it
        game.playerSpawnPoints = [start];
        if (ModeSelection.modeNumber == ModeSelection.FreeMode) Welcome(start);
        game.landingTimeline = CutScenes.Landing(game, city.ArenaOf(Places.Corner).Start.Transform);
    }

    public override void Furnish(MuseumPlan museum) => SceneObject.FindComponent<CustomGameManager>().missionsHere = false;

    static void Welcome(Transform start) => InfoPanel.Zone<Greeting>(start, new(3), "Welcome",
        "Guns lie at the Range, blades at the Dojo, new abilities at the Lab. [Map] shows the way.\n" +
        "Hold [Weapon Wheel] for your weapons and powers.\n" +
        "Whoever is under a turning ! has an errand for you.").showPanelInfoOnlyFirstTime = true;

    /// <summary>Nobody stands still to read it as his game begins, so it goes along for a while.</summary>
    sealed class Greeting : infoPanelOnScreenSystem
    {
        const float Seconds = 10;

        protected override void OnTriggerExit(Collider other) => CallLater(Seconds, () => checkTriggerInfo(other, isEnter: false));
    }

    /// <summary>The shell's pause and the framework's are one: the framework's menu opens, and the shell hears of it.</summary>
    sealed class PauseLinks : Component
    {
        public playerComponentsManager Player;

        protected override void OnStart()
        {
            if (ModeSelection.modeNumber == ModeSelection.NoMode) return;
            var (game, menus, screen) = (GetComponent<CustomGameManager>(), Player.mainPauseManager, PauseScreen.Of(Player));
            menus.eventOnPauseGame.Listen(game.Pause);
            menus.eventOnResumeGame.Listen(game.Resume);
            screen.OnRestart = screen.Resume;
            screen.OnRestart += game.Restart;
            screen.AsksBeforeRestart = ModeSelection.modeNumber == ModeSelection.FreeMode;
            screen.OnHome = screen.Resume;
            screen.OnHome += game.Home;
            screen.OnQuit = game.Quit;
            // in free mode a defeat ends nothing, and he gets up at the last checkpoint
            if (ModeSelection.modeNumber == ModeSelection.MissionMode)
                screen.OnDeath = Player.GetComponent<customPlayerData_Script>().OnPlayerDeath;
        }
    }
}
