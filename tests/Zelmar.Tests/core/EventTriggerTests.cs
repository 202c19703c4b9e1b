/*
 * Checks the components that turn a visit, a call or the passing of time into further calls. Most
 * tests take a trigger and a Lamp from Make, fill the trigger's lists with Step, set it off
 * directly or by moving a Visitor, and compare the Lamp's record. The later tests do the same for
 * eventInfoSystem, simpleEventSystem and onEnableCheckSystem with plain counters or strings.
 * Whatever waits for a delay or for physics needs host.Run before its result can be read.
 */
namespace Zelmar.Tests;

public class EventTriggerTests : IDisposable
{
    readonly Host host = new();
    public void Dispose() => host.Dispose();

    /// <summary>What triggers call by name.</summary>
    public class Lamp : Component
    {
        /// <summary>
        /// Kept in the order of arrival, so tests can check the sequence as well as the number of
        /// calls.
        /// </summary>
        public List<string> Calls = new();
        public void on() => Calls.Add("on");
        public void off() => Calls.Add("off");
        public void pointAt(SceneObject target) => Calls.Add("at " + target.Name);
    }

    static (eventTriggerSystem Trigger, Lamp Lamp) Make()
    {
        var lamp = new SceneObject("Lamp").AddComponent<Lamp>();
        var trigger = new SceneObject("Trigger").AddComponent<eventTriggerSystem>();
        // Steps then run inside the activating call, and tests can look at the lamp without
        // running the host. The test of delays turns this off again.
        trigger.dontUseDelay = true;
        return (trigger, lamp);
    }

    static eventTriggerSystem.eventInfo Step(Lamp lamp, params string[] functions) =>
        new() { objectToCall = lamp.SceneObject, functionNameList = [.. functions] };

    static SceneObject Visitor(string tag = "Player")
    {
        var visitor = new SceneObject("Visitor") { Tag = tag };
        visitor.AddComponent<SphereCollider>();
        // Kinematic, so the visitor stays where a test puts it instead of falling. It starts 10
        // units out, clear of a volume at the origin.
        visitor.AddComponent<Body>().IsKinematic = true;
        visitor.Transform.Position = new(10, 0, 0);
        return visitor;
    }

    [Fact]
    public void A_volume_for_both_has_steps_for_entering_and_for_leaving()
    {
        var (trigger, lamp) = Make();
        trigger.SceneObject.AddComponent<BoxCollider>().IsTrigger = true;
        trigger.triggerEventType = eventTriggerSystem.triggerType.both;
        trigger.callFunctionEveryTimeTriggered = true;
        trigger.useTagToTrigger = true;
        trigger.tagNeededToTrigger = "Player";
        // Lamp has no method of the second name. The call must pass without an error and leave
        // nothing in the record.
        trigger.enterEventList = [Step(lamp, "on", "nobody has this")];
        trigger.exitEventList = [Step(lamp, "off")];

        var (player, dog) = (Visitor(), Visitor("dog"));
        // In, out and in again. The dog makes the same moves, so ignoring the tag would record
        // each call twice.
        foreach (var place in new Vector3[] { default, new(10, 0, 0), default })
        {
            // Runs before each move, so that every position, the starting one outside included, is
            // seen by physics before it changes. The run after the loop does this for the last
            // one.
            host.Run(0.1f);
            player.Transform.Position = dog.Transform.Position = place;
        }
        host.Run(0.1f);
        Assert.Equal(["on", "off", "on"], lamp.Calls);
    }

    [Fact]
    public void A_trigger_for_leaving_runs_the_common_list()
    {
        var (trigger, lamp) = Make();
        trigger.triggerEventType = eventTriggerSystem.triggerType.exit;
        trigger.justCallOnTrigger = true;
        trigger.eventList = [Step(lamp, "off")];
        // A decoy: a trigger of type exit takes its steps from eventList, and exitEventList
        // matters only for type both. An "on" in the record would show the wrong list was used.
        trigger.exitEventList = [Step(lamp, "on")];
        trigger.checkTriggerEventEnterType(lamp.SceneObject);
        Assert.Empty(lamp.Calls);
        trigger.checkTriggerEventExitType(lamp.SceneObject);
        trigger.checkTriggerEventExitType(lamp.SceneObject); // it has fired
        Assert.Equal(["off"], lamp.Calls);
        trigger.resetEventTriggered();
        trigger.checkTriggerEventExitType(lamp.SceneObject);
        Assert.Equal(["off", "off"], lamp.Calls);
    }

    [Fact]
    public void Steps_wait_for_their_delays_and_a_new_activation_starts_over()
    {
        var (trigger, lamp) = Make();
        trigger.dontUseDelay = false;
        trigger.useSameDelay = true;
        // Each step waits 2 seconds after the one before, so they fall at 2, 4 and 6. After 2.1
        // seconds one has run, after 6.1 all three.
        trigger.generalDelay = 2;
        trigger.callFunctionEveryTimeTriggered = true;
        trigger.eventList = [Step(lamp, "on"), Step(lamp, "off"), Step(lamp, "on")];

        trigger.activateEvent();
        host.Run(2.1f);
        Assert.Equal(["on"], lamp.Calls);
        host.Run(4);
        Assert.Equal(["on", "off", "on"], lamp.Calls);

        // The first step runs at 2 seconds, making four calls. The new activation at 3 drops the
        // rest: otherwise the second step would have run at 4, before the check at 4.5.
        trigger.activateEvent();
        host.Run(3);
        trigger.activateEvent();
        host.Run(1.5f);
        Assert.Equal(4, lamp.Calls.Count);
        trigger.stopAllEventsAndDisableTriggerSystem();
        // Once stopped, the trigger ignores new activations too, so the count stays at 4.
        trigger.activateEvent();
        host.Run(10);
        Assert.Equal(4, lamp.Calls.Count);
    }

    [Fact]
    public void A_step_passes_on_who_came()
    {
        var (trigger, lamp) = Make();
        trigger.justCallOnTrigger = true;
        var visitor = Visitor();
        // The remote event is looked up through the visitor's hub, not on the step's receiver.
        // Here the hub points to a system on the lamp so that everything lands in one record.
        visitor.AddComponent<playerComponentsManager>().mainRemoteEventSystem = lamp.SceneObject.AddComponent<remoteEventSystem>();
        var greeted = new remoteEventSystem.eventInfo { Name = "Greet" };
        greeted.eventToActive.Bind(lamp, static l => l.Calls.Add("greeted"));
        lamp.GetComponent<remoteEventSystem>().eventInfoList.Add(greeted);

        var step = Step(lamp, "on");
        step.sendObjectDetected = true;
        step.sendObjectDetectedFunction = nameof(Lamp.pointAt);
        step.useRemoteEvent = true;
        step.remoteEventNameList = ["Greet"];
        trigger.eventList = [step];

        trigger.setObjectOnTriggerEnterExternally(visitor);
        // The order within a step is fixed: first the visitor is passed on, then the remote
        // events, then the named functions.
        Assert.Equal(["at Visitor", "greeted", "on"], lamp.Calls);
    }

    [Fact]
    public void One_receiver_can_stand_for_those_of_all_steps()
    {
        var (trigger, lamp) = Make();
        trigger.useSameObjectToCall = true;
        trigger.sameObjectToCall = lamp.SceneObject;
        trigger.callFunctionEveryTimeTriggered = true;
        var below = new SceneObject("Bulb", lamp.Transform).AddComponent<Lamp>();
        // Neither step has a receiver of its own; both use sameObjectToCall. A plain call reaches
        // the lamp alone, a broadcast also its child, so the bulb hears only "off".
        trigger.eventList = [new() { functionNameList = ["on"] },
            new() { useBroadcastMessage = true, broadcastMessageStringList = ["off"] }];
        trigger.activateEvent();
        Assert.Equal(["on", "off"], lamp.Calls);
        Assert.Equal(["off"], below.Calls);

        trigger.useSameFunctionInList = true;
        trigger.sameFunctionList = ["pointAt"];
        // The step names no function, so pointAt comes from the shared list, and objectToSend
        // becomes its argument.
        trigger.eventList = [new() { sendGameObject = true, objectToSend = below.SceneObject, useEventFunction = true }];
        trigger.activateEvent();
        Assert.Equal("at Bulb", lamp.Calls[^1]);

        // The call now goes to the trigger's own object, which has no Lamp. The record stays at
        // three: on, off and at Bulb.
        trigger.callThisObject = true; // nobody there listens
        trigger.activateEvent();
        Assert.Equal(3, lamp.Calls.Count);
    }

    [Theory]
    [InlineData(9, 1)]
    [InlineData(8, 0)]
    public void A_trigger_can_look_at_certain_layers_only(int layer, int calls)
    {
        var (trigger, lamp) = Make();
        trigger.useLayerMask = true;
        // A mask with only bit 9 set, so a visitor on layer 9 passes and one on layer 8 does not.
        trigger.layerMask = 1 << 9;
        trigger.justCallOnTrigger = true;
        trigger.eventList = [Step(lamp, "on")];
        var visitor = Visitor();
        visitor.Layer = layer;
        trigger.setObjectOnTriggerEnterExternally(visitor);
        Assert.Equal(calls, lamp.Calls.Count);
    }

    [Fact]
    public void A_function_can_be_hung_on_a_tag()
    {
        var (trigger, lamp) = Make();
        // Sets function, receiver and tag in one call; no list of steps has to be filled.
        trigger.setSimpleFunctionByTag("on", lamp.SceneObject, "Player");
        trigger.checkTriggerEventEnterType(Visitor("dog"));
        Assert.Empty(lamp.Calls);
        trigger.checkTriggerEventEnterType(Visitor());
        Assert.Equal(["on"], lamp.Calls);
    }

    /// <summary>
    /// The delays are 1, 1.5 and 3. Counted from the start, the events fall at 1, 1.5 and 3;
    /// counted from one another, at 1, 2.5 and 5.5. Hence one of them has fired after two seconds
    /// in the second case, and two after four.
    /// </summary>
    [Theory]
    [InlineData(false, "0 1", "0 1 2")]
    [InlineData(true, "0", "0 1")]
    public void Delayed_events_count_from_the_start_or_from_one_another(bool accumulative, string afterTwo, string afterFour)
    {
        var events = new SceneObject("Events").AddComponent<eventInfoSystem>();
        events.useAccumulativeDelay = accumulative;
        var fired = new List<int>();
        foreach (var delay in new[] { 1, 1.5f, 3 })
        {
            // The count is read before the event is added, so number is its index in the list.
            var (info, number) = (new eventInfoSystem.eventInfo { delayToActivate = delay }, events.eventInfoList.Count);
            info.eventToUse.Listen(() => fired.Add(number));
            events.eventInfoList.Add(info);
        }

        events.activateActionEventInfoList();
        host.Run(2);
        Assert.Equal(afterTwo, string.Join(' ', fired));
        host.Run(2);
        Assert.Equal(afterFour, string.Join(' ', fired));
        host.Run(2);
        Assert.Equal("0 1 2", string.Join(' ', fired));
        Assert.False(events.eventInProcess);
    }

    /// <summary>
    /// With an empty list no last event comes along to end the process, so the flag must not be
    /// left set.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_delayed_events_are_over_at_once(bool accumulative)
    {
        var events = new SceneObject("Events").AddComponent<eventInfoSystem>();
        events.useAccumulativeDelay = accumulative;
        events.activateActionEventInfoList();
        Assert.False(events.eventInProcess);
    }

    /// <summary>
    /// The event restarts the list from inside its own call, so it fires at 1, 2 and 3 seconds. The
    /// end of the old run must not clear the flag or the wait of the new one, which is why
    /// eventInProcess is still true at 3.5.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_delayed_event_can_start_them_over(bool accumulative)
    {
        var events = new SceneObject("Events").AddComponent<eventInfoSystem>();
        events.useAccumulativeDelay = accumulative;
        events.eventInfoList.Add(new() { delayToActivate = 1 });
        var fired = 0;
        events.eventInfoList[0].eventToUse.Listen(() =>
        {
            fired++;
            events.activateActionEventInfoList();
        });
        events.activateActionEventInfoList();
        host.Run(3.5f);
        Assert.Equal(3, fired);
        Assert.True(events.eventInProcess);
        events.stopCheckActionEventInfoList();
        host.Run(2);
        Assert.Equal(3, fired);
    }

    [Fact]
    public void A_switch_takes_turns()
    {
        var lever = new SceneObject("Lever").AddComponent<simpleEventSystem>();
        var calls = "";
        lever.eventToCallOnActivate.Listen(() => calls += "on ");
        lever.eventToCallOnDisable.Listen(() => calls += "off ");
        lever.regularEventToCall.Listen(() => calls += "pulled ");
        lever.callEvent();
        lever.callEvent();
        lever.useDelayToEvent = true;
        lever.delayToEvent = 1;
        // The wait begins at 0 and is started over at 0.5, so it ends at 1.5: nothing has come at
        // 1.4, and "on" is there at 1.6.
        lever.activateDevice();
        host.Run(0.5f);
        lever.activateDevice(); // starts the wait over
        host.Run(0.9f);
        Assert.Equal("on off ", calls);
        host.Run(0.2f);
        lever.useEventsOnActivateAndDisabled = false;
        // callEvent does not wait, even with the delay switched on. The regular event also leaves
        // activated as the last "on" set it.
        lever.callEvent();
        Assert.Equal("on off on pulled ", calls);
        Assert.True(lever.activated);
    }

    [Fact]
    public void Switching_an_object_on_can_fire_an_event()
    {
        var thing = new SceneObject("Thing");
        // Switched off before the component is added, so that only the loop below enables it. Two
        // of the three rounds have the check on, which makes two events.
        thing.SetActive(false);
        var check = thing.AddComponent<onEnableCheckSystem>();
        var fired = 0;
        check.eventOnEnabled.Listen(() => fired++);
        foreach (var enabled in new[] { true, true, false })
        {
            check.checkEnabled = enabled;
            thing.SetActive(true);
            thing.SetActive(false);
        }
        Assert.Equal(2, fired);
    }
}
