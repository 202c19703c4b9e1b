using Game.City;
using Game.Hero;
using Game.Humanoid;
using Game.Input;
using Game.Screens;

namespace Game.Content;

/// <summary>The open city.</summary>
static class GameplayScene
{
    public const string Name = "Gameplay";

    public static void Build()
    {
        var plan = new CityPlan { Columns = 3, Rows = 3 };
        plan.Special[(0, 1)] = Park.Build;
        plan.Special[(2, 1)] = BuildingSite.Build;
        plan.Build();

        var managers = new SceneObject("Managers");
        var game = managers.AddComponent<gameManager>();
        var players = managers.AddComponent<playerCharactersManager>();
        players.searchPlayersAtStart = true;

        // on the pavement, with the street ahead
        var hero = HeroTemplate.Create(new(-29, CityPlan.Kerb, -28.5f), 0);
        game.useTouchControls = Devices.IsTouchPlatform;
        TouchControls.AddTo(hero.mainPlayerInputManager);
        Controls.AddTo(managers, hero.mainPlayerInputManager);

        game.charactersManager = players;
        game.mainPlayerGameObject = hero.SceneObject;
        game.mainPlayerCameraGameObject = hero.mainPlayerCamera.SceneObject;
        game.currentPlayerCamera = hero.mainPlayerCamera;
        game.layer = HeroController.Ground;

        var mouse = managers.AddComponent<CapturedMouse>();
        mouse.Player = hero.mainPlayerInputManager;
        KnockedOut.AddTo(hero.mainRagdollActivator, mouse);
        KeyHints.AddTo(hero.mainPlayerInputManager);
        HealthBar.AddTo(hero.mainHealth);
        FuelGauge.AddTo(hero.mainJetpackSystem);
        BreathGauges.AddTo(hero);

        SparringPartner.Create(Looks.Thug, new(-28.2f, CityPlan.Kerb, -18.5f), 180, 1);
        SparringPartner.Create(Looks.Brute, new(-29.3f, CityPlan.Kerb, -10.5f), 150, 3);
        SparringPartner.Create(Looks.Trooper, new(-28, CityPlan.Kerb, -3.5f), 200);
    }
}
