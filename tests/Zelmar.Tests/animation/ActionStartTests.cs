/*
 * Checks which characters an action reaches, which action they end up playing, and when its events
 * fire. Actors come from Crowd and actions from Actor.Action or Learn. Some tests drive an
 * actionSystem directly through its player list, others go through a scene-wide call, a trigger
 * zone or the actor's own playerActionSystem. The actions last half a second, and the waits in
 * between are chosen to fall before or after that end.
 */
namespace Zelmar.Tests.animation;

/// <summary>Who is handed an action, and which.</summary>
public sealed class ActionStartTests : IDisposable
{
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Places the actors 2 apart along X, so four stand at 0, 2, 4 and 6, and lets the game run 0.3
    /// seconds before a test uses them.
    /// </summary>
    Actor[] Crowd(int count)
    {
        var crowd = Enumerable.Range(0, count).Select(i => new Actor(new(2 * i, 0, 0))).ToArray();
        host.Run(0.3f);
        return crowd;
    }

    [Fact]
    public void An_action_that_is_switched_off_lets_go_of_everybody()
    {
        var (crowd, action, emptied) = (Crowd(4), Actor.Action("Wave"), 0);
        action.useEventsOnPlayerInsideOutside = true;
        action.eventOnPlayerOutside.Listen(() => emptied++);
        // Registers the actor with the action, which then shows in the actor's actionFound and in
        // the action's playerList.
        foreach (var actor in crowd) action.setPlayerActionActive(actor.Object);
        Assert.All(crowd, actor => Assert.True(actor.Actions.actionFound));

        action.disableAction();
        Assert.All(crowd, actor => Assert.False(actor.Actions.actionFound));
        // The outside event fires once for the whole crowd, when the list has been emptied, and
        // not four times.
        Assert.Equal((0, 1), (action.playerList.Count, emptied));
    }

    [Fact]
    public void The_button_reaches_everybody_though_each_start_shortens_the_list()
    {
        var (crowd, action) = (Crowd(4), Actor.Action("Wave"));
        action.sendCurrentPlayerOnEvent = true;
        // The listener takes a player off the list while the action is still working through it. A
        // plain index loop over the shrinking list would reach the first and third of four and
        // miss the others.
        action.eventToSendCurrentPlayer.Listen(action.removePlayerFromList);
        foreach (var actor in crowd) action.setPlayerActionActive(actor.Object);

        action.inputPlayCurrentAnimationWithoutCheckingIfExistsOnaDeviceList();
        Assert.All(crowd, actor => Assert.True(actor.Actions.actionActive));
    }

    [Fact]
    public void A_call_to_all_reaches_those_near_enough_and_an_unknown_one_nobody()
    {
        var crowd = Crowd(4);
        foreach (var actor in crowd) actor.Learn("Wave");
        var call = new SceneObject("call").AddComponent<activateActionOnCharactersOnScene>();
        // The call stands at the origin and the actors at 0, 2, 4 and 6. The second is on the
        // ignore list and the fourth is beyond 5, which leaves the first and the third.
        call.characterActionInfoList.Add(new()
        {
            Name = "Wave", activateAction = true, useMaxDistance = true, maxDistance = 5,
            ignoreCharacters = true, characterObjectToIgnoreList = [crowd[1].Object]
        });

        call.activateActionOnCharacters("Wave");
        Assert.Equal([true, false, true, false], crowd.Select(actor => actor.Actions.actionActive));
        // The wave lasts 0.5 seconds, so it is over by now and an active action further down could
        // come from the unknown name alone.
        host.Run(0.7f);
        call.activateActionOnCharacters("Juggle");
        Assert.DoesNotContain(crowd, actor => actor.Actions.actionActive);
    }

    /// <summary>
    /// The limit is 10 degrees. 8 is within it; 175 is not, but lies 5 from the opposite direction
    /// and passes once that counts too; -90 is 90 away from both.
    /// </summary>
    [Theory]
    [InlineData(8, false, true), InlineData(175, false, false), InlineData(175, true, true), InlineData(-90, true, false)]
    public void A_zone_starts_its_action_for_whoever_faces_its_way(float yaw, bool oppositeToo, bool starts)
    {
        var actor = Crowd(1)[0];
        actor.Learn("Wave");
        var zone = Actor.Mark(default, yaw: yaw).SceneObject.AddComponent<customActionSystemTrigger>();
        // Written in lower case although the actor learned "Wave", so the lookup has to ignore
        // case for the action to start.
        zone.actionToActivateName = "wave";
        zone.activateActionOnEnter = true;
        zone.checkOppositeAngle = oppositeToo;
        zone.useMinAngleToActivateAction = true;
        zone.minAngleToActivateAction = 10;
        zone.setPlayerOnEnter(actor.Object);
        Assert.Equal(starts, actor.Actions.actionActive);
    }

    [Fact]
    public void An_action_that_may_not_interrupt_gets_its_turn_afterwards()
    {
        var actor = Crowd(1)[0];
        actor.Learn("Wave");
        // Nod must be able to start without the button, since nobody presses it when its turn
        // comes.
        actor.Learn("Nod").mainActionSystem.actionInfoList[0].useInteractionButtonToActivateAnimation = false;
        actor.Actions.activateCustomAction("Wave");
        actor.Actions.activateCustomAction("Nod");
        // At 0.3 seconds the wave is still running; at 0.7 it has ended and Nod, half a second
        // long as well, is in the middle of its turn.
        host.Run(0.3f);
        Assert.Equal("Wave", actor.Actions.currentActionName);
        host.Run(0.4f);
        Assert.Equal((true, "Nod"), (actor.Actions.actionActive, actor.Actions.currentActionName));
    }

    [Fact]
    public void The_version_that_is_chosen_gets_the_category_and_the_right_to_interrupt()
    {
        var actor = Crowd(1)[0];
        actor.Learn("Wave");
        var flinch = actor.Learn("Flinch");
        // Kept for the last assertion: once the random list is in use, the action system that came
        // with Learn is not among the versions chosen from, and must stay unchanged.
        var unused = flinch.mainActionSystem;
        flinch.useRandomActionSystemList = flinch.followActionsOrder = true;
        flinch.canInterruptOtherActionActive = flinch.useCategoryToCheckInterrupt = true;
        flinch.categoryName = "Reaction";
        flinch.actionCategoryListToInterrupt = ["Others"];
        // With followActionsOrder set the two are taken in turn, so the third flinch is back at
        // "Left".
        flinch.randomActionSystemList = [Actor.Action("Left"), Actor.Action("Right")];

        foreach (var side in new[] { "Left", "Right", "Left" })
        {
            actor.Actions.activateCustomAction("Wave");
            host.Run(0.1f);
            actor.Actions.activateCustomAction("Flinch");
            // Neither version was given a category of its own, so "Reaction" must have been handed
            // over from the flinch entry when the version was chosen.
            Assert.Equal((side, "Reaction"), (actor.Actions.currentActionName, actor.Actions.currentActionSystem.categoryName));
            host.Run(0.7f);
        }
        Assert.False(unused.canInterruptOtherActionActive);
    }

    [Theory]
    [InlineData(false, 0.2f), InlineData(true, 0.4f)]
    public void Timed_events_count_from_the_start_or_from_each_other(bool accumulative, float second)
    {
        var actor = Crowd(1)[0];
        var step = actor.Learn("Wave").mainActionSystem.actionInfoList[0];
        step.useEventInfoList = true;
        step.useAccumulativeDelay = accumulative;
        // Both delays are 0.2. Counted from the start, both events come at 0.2; counted from each
        // other, the second comes at 0.2 + 0.2 = 0.4.
        step.eventInfoList = [new() { delayToActivate = 0.2f }, new() { delayToActivate = 0.2f }];
        var (start, times) = (Time.Now, new List<float>());
        foreach (var timed in step.eventInfoList) timed.eventToUse.Listen(() => times.Add(Time.Now - start));

        actor.Actions.activateCustomAction("Wave");
        host.Run(1);
        Assert.Equal([0.2f, second], times, static (a, b) => MathF.Abs(a - b) < 0.05f);
    }
}
