/*
 * Tests control that passes between two bodies, and an animal whose walk is expressed as input
 * axes. TwoHeroes builds its own scene, with two characters from one template, and AssertPlayed
 * checks the whole outcome of a switch: camera, friend list, keys and following. It moves both
 * characters, so calls in a row continue from wherever the last one left them. Understudy binds
 * the switch events to Steer, which swaps keys and AI legs. The animal test doesn't need these
 * helpers and starts with Begin.
 */
using Game.Content;

namespace Zelmar.Tests.Ai;

/// <summary>Steering that the game has no use for: a second hero to switch to, and an animal with a vehicle's axes.</summary>
public sealed class SteeringTests : Yard
{
    /// <summary>
    /// Names both the remote event on the character and the order in the friend list; the two have
    /// to match for the order to reach the character.
    /// </summary>
    const string Switch = "Switch";

    /// <summary>A hero with an AI's senses and legs, which take over while another is played.</summary>
    sealed class Understudy : Feature
    {
        public override void AddParts(Character character)
        {
            Senses.AddTo(character, Temper.Loyal);
            var handOver = character.Hub.mainSwitchCompanionSystem = character.Add<switchCompanionSystem>();
            handOver.playerControllerManager = character.Controller;
            // The hub is handed over as an argument and the lambda is static, so the handler can't
            // capture anything of the template it is bound on.
            handOver.eventToSetCharacterAsAI.Bind(character.Hub, static hub => Steer(hub, byAI: true));
            handOver.eventToSetCharacterAsPlayer.Bind(character.Hub, static hub => Steer(hub, byAI: false));
            character.RemoteEventWithTransform(Switch).Bind(handOver, static (_, chosen) =>
                SceneObject.FindComponent<playerCharactersManager>().setAsCurrentCharacterToControlByPlayerTransform(chosen));
        }

        public override void Wire(Character character) => Senses.Wire(character);

        /// <summary>
        /// Turns a body over to the AI or back to the player. Keys and AI legs get opposite values,
        /// so one of them steers and the other rests; setting just one would leave the body with
        /// two masters or none.
        /// </summary>
        static void Steer(playerComponentsManager hub, bool byAI)
        {
            hub.mainPlayerController.setUsedByAIState(byAI);
            hub.mainPlayerCamera.setUsedByAIState(byAI);
            hub.mainPlayerCamera.enableOrDisableAICamera(byAI);
            hub.mainPlayerInputManager.inputEnabled = !byAI;
            hub.mainFindObjectivesSystem.AINavMeshManager.pauseAI(!byAI);
        }
    }

    (playerComponentsManager First, playerComponentsManager Second, playerCharactersManager Players) TwoHeroes()
    {
        var managers = new SceneManagers();
        Fixtures.Course.Floor();
        // Built after the floor, which it needs to cover, and before there is anyone to walk on
        // it.
        NavigationMesh.Build();
        var template = Character.Player("Hero", Game.Humanoid.Looks.Hero, new Understudy()).Root;
        // Both come from the same template, so either can be played and either can follow. The
        // second stands four metres aside.
        var (first, second) = (managers.AddPlayer(template, default), Character.Spawn(template, new(4, 0, 0)));
        // Set before the first frames run, since it concerns what happens at the start.
        managers.Players.setCurrentCharacterToControlAndAIAtStart = true;
        host.Run(1.2f);
        return (first, second, managers.Players);
    }

    /// <summary>
    /// Proves that one is played and the other follows: the main camera is his, the companion is on
    /// his list and not the other way round, and the W key moves him while the companion catches
    /// up.
    /// </summary>
    void AssertPlayed(playerComponentsManager played, playerComponentsManager companion)
    {
        Assert.Same(played.mainPlayerCamera.getMainCamera(), Camera.Main);
        Assert.Equal(companion.Transform, Assert.Single(played.mainFriendListManager.friendsList).friendTransform);
        Assert.Empty(companion.mainFriendListManager.friendsList);

        var from = played.Transform.Position;
        Devices.Next.Press(Key.W);
        Until(() => Apart(played, from) > 15, atMost: 5);
        Devices.Next.Release(Key.W);
        Until(() => Apart(companion, played.Transform.Position) < 3.5f, atMost: 5);
        // A second to come to rest. Then he may drift five centimetres at most, which shows that
        // no AI is still moving the played body.
        host.Run(1);
        from = played.Transform.Position;
        host.Run(1);
        Assert.InRange(Apart(played, from), 0, 0.05f);
    }

    [Fact]
    public void Control_passes_to_the_companion_and_back_and_the_other_one_follows()
    {
        var (first, second, _) = TwoHeroes();
        AssertPlayed(first, second);

        // With a menu open the request must be ignored. The same call succeeds below once the menu
        // is closed.
        first.mainPlayerController.playerMenuActive = true;
        first.mainSwitchCompanionSystem.inputSwitchToNextCharacter();
        first.mainPlayerController.playerMenuActive = false;
        Assert.True(second.mainPlayerController.usedByAI);

        first.mainSwitchCompanionSystem.inputSwitchToNextCharacter();
        AssertPlayed(second, first);
        second.mainSwitchCompanionSystem.inputSwitchToNextCharacter();
        AssertPlayed(first, second);
    }

    [Fact]
    public void The_switch_order_hands_control_to_the_one_who_gets_it()
    {
        var (first, second, players) = TwoHeroes();
        var order = first.SceneObject.AddComponent<customOrderBehaviorToSwitchCharacter>();
        order.mainPlayerCharactersManager = players;
        Assert.True(order.checkConditionToShowOrderButton(second.Transform));
        // The managers' transform belongs to no character, so it gets no button.
        Assert.False(order.checkConditionToShowOrderButton(players.Transform));

        // The order has to be in the list before it is given by name. Its behaviour supplies the
        // target, and the remote event then gets the chosen character.
        first.mainFriendListManager.orderInfoList.Add(new()
        {
            Name = Switch, orderName = Switch, useCustomOrderBehavior = true, mainCustomOrderBehavior = order,
            getCustomTargetFromBehavior = true,
        });
        first.mainFriendListManager.setGeneralOrderByName(Switch);
        AssertPlayed(second, first);
    }

    [Fact]
    public void An_animal_walks_to_its_target_and_its_axes_tell_the_way()
    {
        Begin(new(0, 0, -60));
        var animal = Character.AI("Animal", Game.Humanoid.Looks.Thug, Tags.Friend, new FistsFeature(), new BeastFeature());
        var legs = animal.Add<animalAINavmesh>();
        Senses.Connect(legs, animal, animal.Body.Transform);
        legs.mainInputActionManager = animal.Add<inputActionManager>();
        legs.minDistanceToObjects = 1.5f;
        // From here on legs means the spawned animal and no longer the template, and the axes are
        // fetched after this so that they are the living animal's.
        legs = Character.Spawn(animal.Root, default).GetComponent<animalAINavmesh>();
        var axes = legs.mainInputActionManager;
        host.Run(0.3f);
        legs.GetComponentInChildren<customCharacterControllerManager>().setCustomCharacterControllerState(Beast.Shape);

        var goal = new SceneObject("goal").Transform;
        goal.Position = new(18, 0, 24);
        legs.enableCustomNavMeshSpeed(0.5f);
        legs.follow(goal);
        legs.setTargetType(isFriendly: false, isObject: true);
        host.Run(1);
        // The goal lies at (18, 24), 30 m away, so the direction is (0.6, 0.8); at half speed the
        // axes read (0.3, 0.4).
        Assert.InRange(Vector2.Distance(axes.getPlayerMovementAxis(), new(0.3f, 0.4f)), 0, 0.03f);
        Assert.Equal((-1, 1, true), (axes.getFootBrakeValue(), axes.getHandBrakeValue(), legs.onGround));
        Assert.Equal(Vector3.Zero, legs.playerCameraManager.navMeshCurrentLookPos);

        // The legs were told to stop 1.5 m from objects, so two metres is as near as can be asked.
        Until(() => Apart(legs, goal.Position) < 2);
        legs.disableOverrideInputValues();
        // Letting go of the override must also clear the axes, or the last direction would stay
        // pressed.
        Assert.Equal((false, Vector2.Zero), (axes.overrideInputValuesActive, axes.getPlayerMovementAxis()));
    }
}
