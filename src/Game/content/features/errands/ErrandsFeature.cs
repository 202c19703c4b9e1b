namespace Game.Content;

/// <summary>People who talk, and errands for whoever has the time: in free mode, beside the missions against the clock.</summary>
public sealed class ErrandsFeature : Feature
{
    /// <summary>How well the hero talks others round.</summary>
    public const string Persuasion = "Persuasion";

    public override void AddClips() => TalkMoves.Add();
    public override void AddStates(HumanController animator) => TalkMoves.AddStates(animator);
    public override void AddControls(ControlTable table) => table.Add(ErrandScreens.Control, Key.F3);

    public override void AddParts(Character player)
    {
        var hub = player.Hub;
        hub.mainObjectiveLogSystem = player.AddBeside<objectiveLogSystem>("Errands");
        hub.mainObjectiveLogSystem.saveCurrentPlayerMissionsToSaveFile = true;
        hub.mainObjectiveLogSystem.checkMinLevelOnMissions = true;
        hub.mainObjectiveStationUISystem = hub.mainObjectiveLogSystem.SceneObject.AddComponent<objectiveStationUISystem>();
        hub.mainDialogSystem = player.AddBeside<dialogSystem>("Talks");
    }

    public override void Wire(Character player)
    {
        var (hub, log, board) = (player.Hub, player.Hub.mainObjectiveLogSystem, player.Hub.mainObjectiveStationUISystem);
        log.playerControllerObject = board.playerControllerObject = player.Body;
        log.playerControllerManager = board.playerControllerManager = player.Controller;
        log.pauseManager = board.pauseManager = hub.mainPauseManager;
        board.usingDevicesManager = hub.mainUsingDevicesSystem;
        board.mainObjectiveLogSystem = log;
        board.mainPlayerExperienceSystem = hub.mainPlayerExperienceSystem;
        player.Health.deadFuncionCall.Bind(log, static log => Hurry.End(log, except: null));

        var talk = hub.mainDialogSystem;
        talk.playerObject = player.Body;
        talk.mainPlayerController = player.Controller;
        talk.mainAnimator = player.Animator;
        talk.pauseManager = hub.mainPauseManager;
        talk.usingDevicesManager = hub.mainUsingDevicesSystem;
        talk.mainPlayerStatsSystem = hub.mainPlayerStatsSystem;

        var clock = player.AddBelow<AudioSource>("Timer Audio Source");
        clock.SpatialBlend = 0;
        hub.mainPlayerStatesManager.audioSourceList.Add(new() { audioSourceName = clock.Name, audioSource = clock });

        hub.mainPlayerStatsSystem.statInfoList.Add(new()
        {
            Name = Persuasion, useCustomStatTypeForEvents = true, customStatType = player.Add<persuasionSystem>(),
        });
        SavingFeature.Add<saveMissionsInfo>(player, "Missions").mainObjectiveLogSystem = log;
        SavingFeature.Add<saveDialogInfo>(player, "Dialogs");
    }

    public override void Bind(Character player, Bindings controls) =>
        controls.Press(ErrandScreens.Control, player.Hub.mainObjectiveLogSystem, static log => log.inputOpenOrCloseObjectiveMenu());

    public override void AddHud(Character player, Hud hud)
    {
        ErrandHud.AddTo(player, hud);
        ErrandScreens.AddLog(player, hud);
        ErrandScreens.AddBoard(player, hud);
        ErrandScreens.AddGiver(player, hud);
        TalkPanel.AddTo(player, hud);
    }

    public override void AddManagers(SceneManagers managers)
    {
        managers.Add<objectiveManager>("Mission Manager").missionScene = Scenes.Current.BuildIndex;
        var talks = managers.Add<dialogManager>("Dialog Manager");
        talks.dialogScene = Scenes.Current.BuildIndex;
        talks.SceneObject.AddComponent<Register>();
    }

    /// <summary>Enters all who have a number, once everybody is there.</summary>
    sealed class Register : Component
    {
        protected override void OnCreate()
        {
            var talks = GetComponent<dialogManager>();
            foreach (var talk in SceneObject.FindComponents<dialogContentSystem>(includeInactive: true))
            {
                if (!talk.dialogOwner || !SavedNumbers.Dialogs.TryGetValue(talk.dialogOwner.Name, out var number)) continue;
                talk.assignIDToDialog(number);
                talk.assignDialogContentScene(talks.dialogScene);
                talks.dialogContentSystemList.Add(talk);
            }
        }
    }

    public override void Furnish(CityPlan city)
    {
        if (ModeSelection.modeNumber == ModeSelection.MissionMode) return;
        NoticeBoard.AddTo(city, Places.Market, new(4.9f, 0, -20.5f), yaw: 180, LostParcels.AddTo(city));
        NoticeBoard.AddTo(city, Places.BuildingSite, new(-13, 0, -23.5f), yaw: 180, PowerCut.AddTo(city));
        NoticeBoard.AddTo(city, Places.Garage, new(-15, 0, 19.5f), yaw: 180, HotWheels.AddTo(city));
        RooftopRound.AddTo(city);
        StickyFingers.AddTo(city);
        OldRadios.AddTo(city);
    }

    public override void Furnish(MuseumPlan museum)
    {
        if (ModeSelection.modeNumber != ModeSelection.MissionMode) AfterHours.AddTo(museum);
    }
}
