using System.Numerics;
using Game.City;
using Game.Content;

namespace Game.Tests;

/// <summary>Whatever cuts an action short, and whenever, the hero has all his controls afterwards.</summary>
public sealed class InterruptionTests : HeroInCity
{
    playerActionSystem Actions => Hub.mainPlayerActionSystem;

    [Theory]
    [InlineData("hit"), InlineData("knock-down"), InlineData("death"), InlineData("water"), InlineData("pause"), InlineData("inventory")]
    [InlineData("beast"), InlineData("stop")]
    public void Actions_in_the_city(string by)
    {
        (string Move, float After)[] moments =
            [("Vault", 0.05f), ("Vault", 0.35f), ("Climb Up", 0.6f), ("Sit Down", 0.1f), ("Sitting", 0.3f), ("Stand Up", 0.2f)];
        var before = Faculties();
        foreach (var (move, after) in moments)
        {
            Begin(move);
            Host.Run(after);
            Assert.True(Actions.actionActive, move + " was over too soon");
            Interrupt(by);
            if (Actions.waitingForNextPlayerInput || Actions.currentActionName == "Sit Down") Tap(Key.Space);
            Host.Run(0.3f);
            RunUntil(() => !Actions.actionActive, 5);
            Assert.Empty(Physics.OverlapSphere(Position + Vector3.UnitY * 0.6f, 0.15f, Masks.Scenery, hitTriggers: false));
            ExpectControls(before, $"{by} in {move}");
        }
    }

    [Theory]
    [InlineData("nothing"), InlineData("hit"), InlineData("knock-down"), InlineData("death"), InlineData("water"), InlineData("beast")]
    public void What_the_first_step_took_comes_back_when_the_second_is_ended_by(string by)
    {
        var action = new SceneObject("Trial").AddComponent<actionSystem>();
        var (greedy, modest) = (WorldActions.AddStep(action, ActionMoves.SitDown), WorldActions.AddStep(action, ActionMoves.StandUp));
        greedy.useInteractionButtonToActivateAnimation = modest.pausePlayerMovementInput = modest.pausePlayerCameraViewChange = false;
        modest.disableIKOnFeet = modest.disableIKOnHands = modest.disableHeadBob = modest.pauseHeadBob = false;
        greedy.increaseActionIndexAfterComplete = modest.resumePlayerAfterAction = modest.removeActionOnEnd = true;
        greedy.pausePlayerActionsInput = greedy.pauseInteractionButton = greedy.resetPlayerMovementInput = true;
        greedy.pausePlayerCameraRotationInput = greedy.pausePlayerCameraActionsInput = greedy.ignorePivotCameraCollision = true;
        greedy.disablePlayerGravity = greedy.disableHUDOnAction = greedy.disableDamageReactionDuringAction = true;

        var before = Faculties();
        action.activateCustomAction(Hub.SceneObject);
        RunUntil(() => Actions.currentActionInfo == modest, 2);
        Assert.False(Hub.mainPlayerCamera.cameraCanRotate);
        if (by != "nothing") Interrupt(by);
        ExpectControls(before, by);
    }

    [Fact]
    public void Every_action_by_name_is_cut_short_by_another()
    {
        var names = Actions.customActionStateInfoDictionaryList.Select(entry => entry.Name).ToArray();
        var (before, chance, started) = (Faculties(), new Random(1), 0);
        foreach (var name in names)
        {
            Actions.activateCustomAction(name);
            Host.Run(0.05f + 0.2f * chance.NextSingle());
            if (Actions.actionActive) started++;
            var other = names[chance.Next(names.Length)];
            Actions.activateCustomAction(other);
            Host.Run(0.1f);
            // one of them may have waited for its turn
            for (var i = 0; i < 2; i++) Actions.stopAllActions();
            Host.Run(0.1f);
            Assert.Equal((name, other, before), (name, other, Faculties()));
        }
        Assert.InRange(started, names.Length * 3 / 4, names.Length);
        ExpectControls(before, "all of them");
    }

    void Begin(string move)
    {
        var bench = move is not ("Vault" or "Climb Up");
        GoTo(bench ? "Before The Bench" : "Obstacle Course");
        if (bench) Tap(Key.E);
        else Set(Key.W, true);
        if (move == "Stand Up")
        {
            RunUntil(() => Actions.currentActionName == "Sitting", 4);
            Host.Run(0.3f);
            Set(Key.S, true);
        }
        RunUntil(() => Actions.actionActive && Actions.currentActionName == move, 6);
        Devices.Next.ReleaseAll();
    }

    void Interrupt(string by)
    {
        switch (by)
        {
            case "hit":
                Actions.activateCustomAction(Actions.customActionStateCategoryInfoList.SelectMany(group => group.actionStateInfoList)
                    .First(custom => custom.categoryName == CustomAction.Reaction).Name);
                break;
            case "knock-down":
                Hub.mainRagdollActivator.pushCharacter(Vector3.UnitX * 4);
                RunUntil(() => Hero.ragdollCurrentlyActive, 1);
                RunUntil(() => !Hero.ragdollCurrentlyActive && Hero.canMove, 15);
                break;
            case "death":
                Hub.mainHealth.killByButton();
                RunUntil(() => Hub.mainPauseManager.dead, 10);
                Host.Run(0.2f);
                Tap(Key.Return);
                RunUntil(() => !Hero.isDead && Hero.canMove, 10);
                break;
            case "water":
                Flood();
                break;
            case "pause" or "inventory":
                Tap(by == "pause" ? Key.Escape : Key.I);
                if (Hero.gamePaused || Hero.playerMenuActive) Tap(Key.Escape);
                break;
            case "beast":
                Hub.GetComponent<Shapeshifter>().Become(Transformations.Beast);
                Host.Run(0.7f);
                Hub.GetComponent<Shapeshifter>().Become(Transformations.Hero);
                break;
            default:
                Actions.stopAllActions();
                break;
        }
    }

    /// <summary>The park's pool comes to him.</summary>
    void Flood()
    {
        var pool = SceneObject.FindComponent<swimTriggerSystem>().swimZoneTransform;
        var place = pool.Position;
        pool.Position = Position + Vector3.UnitY * 2.5f;
        RunUntil(() => Hero.swimModeActive, 3);
        Host.Run(0.3f);
        pool.Position = place;
        RunUntil(() => !Hero.swimModeActive, 3);
    }

    void GoTo(string spot)
    {
        Character.Move(Hub, Spot.Find(spot).Transform);
        Host.Run(0.6f);
    }

    void ExpectControls(string before, string after)
    {
        RunUntil(() => !Actions.actionActive, 5);
        GoTo("Avenue South");
        RunUntil(() => Hero.playerOnGround, 2);
        Assert.Equal((after, before), (after, Faculties()));
        Assert.True(Turns(), "the view does not turn after " + after);
        Assert.True(Walks(Key.W), "he does not walk after " + after);
        Set(Key.Space, true, 0.25f);
        Assert.False(Hero.playerOnGround, "he does not jump after " + after);
        Set(Key.Space, false);
        RunUntil(() => Hero.playerOnGround, 3);
    }

    /// <summary>All that an action may take away.</summary>
    string Faculties() => string.Join(", ",
        $"moves {Hero.canMove}", $"input {Hero.canUseInput()}", $"no gravity {Hero.gravityForcePaused}",
        $"no ground {Hero.checkOnGroungPaused}", $"solid {Hero.mainCollider.Enabled && !Hero.mainCollider.IsTrigger}",
        $"no actions {Actions.activateCustomActionsPaused}", $"no reactions {Hub.mainDamageHitReactionSystem.damageReactionPaused}",
        $"no looks {Hub.mainHeadTrack.externalHeadTrackPauseActive}", $"no feet {Actions.mainIKFootSystem.IKFootPaused}",
        $"presses {Hero.playerActionsInputEnabled}", $"uses {Hub.mainUsingDevicesSystem.useDeviceButtonEnabled}",
        $"camera keys {Hub.mainPlayerCamera.cameraActionsInputEnabled}", $"view held {Hub.mainPlayerCamera.pausePlayerCameraViewChange}",
        $"through walls {Hub.mainPlayerCamera.ignorePivotCameraCollisionActive}",
        $"no HUD {characterHold.of(Hub.SceneObject).isHeld(characterHold.hold.wholeHUD)}",
        $"bobs {Hub.mainHeadBob.headBobCanBeUsed}", $"no hands {Actions.mainHandsOnSurfaceIKSystem.adjustHandsPaused}",
        $"view {Hub.mainPlayerCamera.isChangeCameraViewEnabled()}",
        "off: " + string.Join(" ", Actions.mainPlayerInputManager.multiAxesList.Where(group => !group.currentlyActive)
            .Select(group => group.axesName)));
}
