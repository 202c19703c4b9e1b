/*
 * Exercises named events on scene objects: remoteEventSystem answers calls by name,
 * remoteEventActivator sends them to one object, remoteEventSearcher sends them to objects around
 * it, and randomEventSystem fires by chance. Make puts an event system and a Receiver on one
 * object, and Entry binds an event to that Receiver. Each answer adds a text to Heard, so the
 * tests read from that list which events ran and in what order.
 */
namespace Zelmar.Tests;

public class RemoteEventTests : IDisposable
{
    readonly Host host = new();
    public void Dispose() => host.Dispose();

    /// <summary>Writes down what reached it.</summary>
    public class Receiver : Component
    {
        public List<string> Heard = new();
    }

    /// <summary>
    /// Binds all three kinds of event, so Heard shows which was invoked: the plain answer, "bool
    /// True" or "amount 3". The receiver is handed over as an argument and not captured by the
    /// lambdas, which lets a copied object answer with its own receiver.
    /// </summary>
    static remoteEventSystem.eventInfo Entry(Receiver receiver, string name, string answer, bool enabled = true)
    {
        var info = new remoteEventSystem.eventInfo { Name = name, eventEnabled = enabled };
        info.eventToActive.Bind(receiver, answer, static (r, text) => r.Heard.Add(text));
        info.eventToActiveBool.Bind(receiver, static (r, state) => r.Heard.Add("bool " + state));
        info.eventToActiveAmount.Bind(receiver, static (r, amount) => r.Heard.Add("amount " + amount));
        return info;
    }

    static (remoteEventSystem Events, Receiver Receiver) Make(string name = "Door")
    {
        var door = new SceneObject(name);
        return (door.AddComponent<remoteEventSystem>(), door.AddComponent<Receiver>());
    }

    [Fact]
    public void The_first_enabled_entry_answers()
    {
        var (events, receiver) = Make();
        events.eventInfoList = [Entry(receiver, "Open", "off", enabled: false), Entry(receiver, "Open", "first"),
            Entry(receiver, "Open", "second")];
        events.eventInfoList[1].disableEventAfterActivation = true;

        // Names are matched by letter case, so this call gets no answer.
        events.callRemoteEvent("open");
        // The entry that is off is passed over and "first" answers, then switches itself off. The
        // next call therefore falls to "second".
        events.callRemoteEvent("Open");
        events.callRemoteEvent("Open");
        Assert.Equal(["first", "second"], receiver.Heard);

        events.setDisabledEventState("Open"); // finds the entry that is off already
        events.callRemoteEvent("Open");
        // "second" is still on and answers a third time, because the call above stopped at the
        // first entry of that name.
        Assert.Equal(3, receiver.Heard.Count);

        events.remoteEventsEnabled = false;
        events.callRemoteEvent("Open");
        Assert.Equal(3, receiver.Heard.Count);
    }

    [Fact]
    public void A_call_with_a_value_reaches_only_the_event_of_its_kind()
    {
        var (events, receiver) = Make();
        var entry = Entry(receiver, "Light", "plain");
        // The entry now takes a bool, so a call with an amount adds nothing to Heard.
        entry.useBoolOnEvent = true;
        events.eventInfoList = [entry];

        events.callRemoteEventWithBool("Light", true);
        events.callRemoteEventWithAmount("Light", 3);
        Assert.Equal(["bool True"], receiver.Heard);

        entry.disableEventAfterActivation = true;
        events.callRemoteEventWithAmount("Light", 3); // answers with nothing, and that was its one answer
        events.callRemoteEventWithBool("Light", false);
        Assert.Equal(["bool True"], receiver.Heard);
    }

    [Fact]
    public void Events_at_the_start_wait_until_the_neighbours_have_started()
    {
        var (events, receiver) = Make();
        events.eventInfoList = [Entry(receiver, "Open", "open"), Entry(receiver, "Light", "light")];
        events.activateRemoteEventsOnStart = true;
        // The order here is the reverse of eventInfoList, so the result shows that this list sets
        // the order.
        events.remoteEventsOnStartList = ["Light", "Open"];
        host.Frame(0.02f);
        Assert.Equal(["light", "open"], receiver.Heard);
    }

    [Fact]
    public void A_template_keeps_its_own_events()
    {
        var template = SceneObject.Template("Lamp");
        // This receiver sits on the template. The copy's events must reach the receiver of the
        // copy and leave this one empty.
        var original = template.AddComponent<Receiver>();
        template.AddComponent<remoteEventSystem>().eventInfoList.Add(Entry(original, "Light", "on"));

        var copy = SceneObject.Instantiate(template);
        ZLM_Utils.activateRemoteEvents(["Light", "Light"], copy);
        Assert.Equal(["on", "on"], copy.GetComponent<Receiver>().Heard);
        Assert.Empty(original.Heard);
    }

    [Fact]
    public void An_activator_sends_a_list_of_calls_to_one_object()
    {
        var (events, receiver) = Make();
        events.eventInfoList = [Entry(receiver, "Open", "open"), Entry(receiver, "Light", "light")];
        events.eventInfoList[1].useAmountOnEvent = true;

        var activator = new SceneObject("Lever").AddComponent<remoteEventActivator>();
        activator.remoteEventToCall = "Open";
        // The object passed here is remembered: callEvent below takes no argument and still
        // reaches it.
        activator.callRemoteEvent(events.SceneObject);

        activator.useRemoveEventInfoList = true;
        activator.useSameRemoteEvenToCall = false;
        // With both flags set, the amount is what the Light entry hears, since that entry takes
        // amounts. The list is worked through in order.
        activator.removeEventInfoList = [new() { remoteEventToCall = "Light", useAmount = true, amountValue = 2, useBool = true },
            new() { remoteEventToCall = "Open" }];
        activator.callEvent();
        Assert.Equal(["open", "amount 2", "open"], receiver.Heard);

        activator.assignObjectManually = true; // to nobody
        activator.callEvent();
        Assert.Equal(3, receiver.Heard.Count);
    }

    [Fact]
    public void A_searcher_calls_what_stands_around_it()
    {
        var (near, heardNear) = Make("Near");
        var (far, heardFar) = Make("Far");
        var (friend, heardFriend) = Make("Friend");
        friend.SceneObject.Tag = "friend";
        // The searcher stands at the origin with a radius of 3, so 10 is out of reach. Near and
        // Friend are both within it, and only the tag spares Friend.
        far.Transform.Position = new(10, 0, 0);
        foreach (var (events, receiver) in new[] { (near, heardNear), (far, heardFar), (friend, heardFriend) })
        {
            events.SceneObject.AddComponent<SphereCollider>();
            events.eventInfoList = [Entry(receiver, "Burn", "burn")];
        }

        var searcher = new SceneObject("Fire").AddComponent<remoteEventSearcher>();
        searcher.remoteEventSearcherInfoList =
        [
            new() { Name = "Flame", remoteEventToCall = "nothing", radiusToSearch = 50, radiusLayer = LayerMask.All },
            new() { Name = "Flame", remoteEventToCall = "Burn", radiusToSearch = 3, radiusLayer = LayerMask.All, ignoreCharacters = true,
            tagsToIgnore = ["friend"] },
        ];
        searcher.activateRemoteEventSearcher("Flame");
        searcher.activateRemoteEventSearcher("Smoke"); // not the last one again
        Assert.Equal(["burn"], heardNear.Heard);
        Assert.Empty(heardFar.Heard);
        Assert.Empty(heardFriend.Heard);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(50, 380, 620)]
    [InlineData(100, 1000, 1000)]
    public void A_random_event_keeps_to_its_probability(float percent, int least, int most)
    {
        var random = new SceneObject("Dice").AddComponent<randomEventSystem>();
        random.randomEventInfoList = [new() { useProbabilityToActivateEvent = true, probabilityToActivateEvent = percent }];
        var fired = 0;
        random.randomEventInfoList[0].eventToActive.Listen(() => fired++);
        for (var i = 0; i < 1000; i++) random.callRandomEvent();
        Assert.InRange(fired, least, most);
    }
}
