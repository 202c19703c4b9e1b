/*
 * Checks how Instantiate copies a tree of objects and how messages find their methods. Build makes
 * a template with the references a copier can get wrong: to a part of itself, to an outside
 * object, in a circle, and twice to the same note. The copy tests instantiate it and check which
 * references were redirected, which were kept and which data was duplicated. The message test
 * stands apart and uses Door.
 */
namespace Engine.Tests.Objects;

public class CopyingTests
{
    /// <summary>
    /// Not a component, so it belongs to the data of its station and has to be copied along with
    /// it.
    /// </summary>
    class Note
    {
        public string Text = "";
        public Transform Place;
        public Note Next;
    }

    class Station : Component
    {
        public List<Note> Notes = new();
        public Station Neighbour;
        public Transform Outside;
        public EventList OnPing = new();
        public int[] Numbers = [];
        public int Pings;
        /// <summary>
        /// Public, so a copy inherits the count and its own creation adds to it.
        /// </summary>
        public int Created;
        /// <summary>
        /// Private and not copied: the original has run once, yet the copy starts at zero.
        /// </summary>
        int runs;

        public int Runs => runs;
        public void Run() => runs++;
        public void Ping() => Pings++;
        public void Add(int amount) => Pings += amount;
        protected internal override void OnCreate() => Created++;
    }

    static (SceneObject Template, SceneObject Outside) Build()
    {
        var outside = new SceneObject("Outside");
        var template = SceneObject.Template("Post");
        var arm = new SceneObject("Arm", template.Transform) { Tag = "enemy", Layer = 7 };
        arm.Transform.LocalPosition = new(0, 2, 0);
        var first = template.AddComponent<Station>();
        var second = arm.AddComponent<Station>();
        first.Neighbour = second;
        second.Neighbour = first;
        first.Outside = outside.Transform;
        first.Numbers = [1, 2, 3];
        var note = new Note { Text = "a", Place = arm.Transform };
        // Points to itself and is listed twice below; a copier that forgot what it had already
        // copied would loop forever or make two notes.
        note.Next = note;
        first.Notes.Add(note);
        first.Notes.Add(note);
        // The lambdas capture nothing and the target is passed separately, so a copy can aim the
        // binding at its own arm. One call adds 1 + 5 = 6.
        first.OnPing.Bind(second, static s => s.Ping()).Bind(second, 5, static (s, amount) => s.Add(amount));
        first.Run();
        return (template, outside);
    }

    [Fact]
    public void A_copy_stands_for_itself_and_shares_the_rest_of_the_world()
    {
        using var host = new Host();
        var (template, outside) = Build();
        var original = template.GetComponent<Station>();
        // Parts of a template get no creation hook.
        Assert.Equal(0, original.Created);

        var copy = SceneObject.Instantiate(template, new(3, 0, 0), Quaternion.Euler(0, 90, 0));
        var station = copy.GetComponent<Station>();
        var arm = copy.Transform.FindChild("Arm");

        Assert.Equal("Post", copy.Name);
        Assert.Equal(1, station.Created);
        // The arm sits 2 m up on the axis of the yaw, so the turn leaves it above (3, 0, 0).
        Assert.True(Vector3.Distance(new(3, 2, 0), arm.Position) < 1e-5f);
        Assert.Equal(("enemy", 7), (arm.SceneObject.Tag, arm.SceneObject.Layer));
        Assert.Same(arm.GetComponent<Station>(), station.Neighbour);
        Assert.Same(station, station.Neighbour.Neighbour);
        Assert.Same(outside.Transform, station.Outside);
        Assert.Equal(0, station.Runs);

        Assert.NotSame(original.Notes[0], station.Notes[0]);
        Assert.Same(station.Notes[0], station.Notes[1]);
        Assert.Same(station.Notes[0], station.Notes[0].Next);
        // A reference to a part of the template is redirected even from inside a plain object in a
        // list.
        Assert.Same(arm, station.Notes[0].Place);
        station.Numbers[0] = 9;
        Assert.Equal(1, original.Numbers[0]);

        station.OnPing.Invoke();
        Assert.Equal((6, 0), (station.Neighbour.Pings, original.Neighbour.Pings));
    }

    [Fact]
    public void A_live_object_is_copied_as_it_is_now()
    {
        using var host = new Host();
        var (template, _) = Build();
        var first = SceneObject.Instantiate(template);
        first.GetComponent<Station>().Pings = 4;
        first.Transform.FindChild("Arm").SceneObject.SetActive(false);
        var parent = new SceneObject("Yard").Transform;
        parent.Position = new(10, 0, 0);

        var second = SceneObject.Instantiate(first, parent);

        Assert.Equal(4, second.GetComponent<Station>().Pings);
        // The local pose is kept, not the one in the world: zero below a parent at x = 10.
        Assert.Equal(new Vector3(10, 0, 0), second.Transform.Position);
        Assert.False(second.Transform.FindChild("Arm").SceneObject.ActiveSelf);
        // the count came along; an object that is switched off has not been created yet
        Assert.Equal(1, second.Transform.FindChild("Arm").GetComponent<Station>().Created);
        // One came along from the first copy, and its own creation adds the second.
        Assert.Equal(2, second.GetComponent<Station>().Created);
    }

    class Door : Component
    {
        public string Said = "";
        public void Open() => Said += "open;";
        /// <summary>
        /// Private, yet messages must reach it; the type of the argument chooses between the two
        /// Locks.
        /// </summary>
        void Lock(string key) => Said += "lock " + key + ";";
        public void Lock(int code) => Said += "code " + code + ";";
        public void Give(SceneObject thing) => Said += (thing ? thing.Name : "nothing") + ";";
    }

    [Fact]
    public void Messages_find_methods_by_name_and_argument()
    {
        using var host = new Host();
        var house = new SceneObject("House");
        var door = house.AddComponent<Door>();
        var other = new SceneObject("Cellar", house.Transform).AddComponent<Door>();

        house.SendMessage("Open");
        house.SendMessage("Lock", "red");
        house.SendMessage("Lock", 42);
        house.SendMessage("Give", house);
        // Without an argument the parameter gets null, hence "nothing".
        house.SendMessage("Give");
        // Open takes no parameter, so the argument is dropped and the method still runs.
        house.SendMessage("Open", 1f);
        // Neither Lock takes a float, and nobody has a Burn; both messages pass without a trace or
        // an exception.
        house.SendMessage("Lock", 1f);
        house.SendMessage("Burn");
        Assert.Equal("open;lock red;code 42;House;nothing;open;", door.Said);

        house.BroadcastMessage("Open");
        // A single "open;" also proves that the earlier SendMessage calls did not reach the child.
        Assert.Equal("open;", other.Said);
    }
}
