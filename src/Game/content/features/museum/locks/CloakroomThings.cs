namespace Game.Museum;

/// <summary>A lamp without its bulb, and a station that restores whoever stands in it. Whatever is here can be tapped as well.</summary>
public static class CloakroomThings
{
    /// <summary>It lies in a drawer, and fits the lamp.</summary>
    public const string Bulb = "Light Bulb";

    internal static void Enter(Catalog catalog)
    {
        var look = new MeshBuilder().In(Paint.Steel).Pillar(Vector3.Zero, 0.03f, 0.05f)
            .In(Color.Hex(0xFFF0C2)).Ball(new(0, 0.1f, 0), new(0.06f, 0.07f, 0.06f));
        var record = Catalog.Needed(
            catalog.Add(Catalog.Supplies, Bulb, "Fits the lamp in the museum's cloakroom.", ThingModels.Of(Bulb, look)));
        record.weight = 0.1f;
        record.canBeUsed = true; // by what wants it
        Pickups.Make<inventoryPickup>(record);
    }

    public static void Furnish(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Cloakroom);
        AddLamp(site, museum.LampsOf(Rooms.Cloakroom));
        AddRecharger(site);
        site.Spot("Before The Lamp", Rooms.Cloakroom.At(2, along: 2, away: 1.3f), yaw: 180);
        site.Spot("Recharger", Rooms.Cloakroom.At(3, along: -2.5f, away: 0.9f), yaw: 270);
    }

    // ---- the lamp

    static void AddLamp(Site site, RoomLamps lamps)
    {
        var look = new MeshBuilder().In(Paint.Iron).Pillar(Vector3.Zero, 0.2f, 0.04f).Pillar(Vector3.Zero, 0.02f, 1.5f)
            .In(Paint.Wood * 1.2f).Pillar(new(0, 1.42f, 0), 0.24f, 0.32f, 0.13f);
        var lamp = site.Put(new(look.Build("Lamp"), new(0.4f, 1.7f, 0.4f)), Rooms.Cloakroom.At(2, along: 2, away: 0.5f));
        lamp.GetComponent<MeshRenderer>().IsStatic = false;
        var light = lamp.AddComponent<LampLight>();
        light.Room = lamps;

        // first it wants its bulb, then it is a switch
        var socket = Usable.Around(lamp, "Fit Bulb", "Lamp", reach: 1.2f);
        var wants = socket.SceneObject.AddComponent<useInventoryObject>();
        wants.useInventoryType = useInventoryObject.useInventoryObjectType.button;
        wants.inventoryObjectNeededList.Add(new() { Name = Bulb, useObjectNeededName = true, objectNeededName = Bulb, amountNeeded = 1 });
        wants.objectUsedMessage = "It fits";
        wants.useCustomObjectNotFoundMessage = true;
        wants.objectNotFoundMessage = "The bulb is missing. One must lie in a drawer.";
        wants.mainCollider = socket.GetComponent<Collider>();
        wants.deviceStringActionManager = socket;

        var knob = Usable.Around(lamp, "Switch", "Lamp", reach: 1.2f);
        var device = knob.SceneObject.AddComponent<simpleLamp>();
        LockSounds.AddVoice(knob.SceneObject);
        device.switchSound = LockSounds.Switch;
        device.lampLight = new SceneObject("Lamp Light", lamp.Transform);
        device.lampLight.SetActive(false);
        light.Lit = device.lampLight;
        knob.SceneObject.SetActive(false);
        light.Socket = socket.SceneObject;
        light.Knob = device;
        wants.unlockFunctionCall.Bind(light, static light => light.TakeBulb());
        Memory.Keep(light, "Cloakroom Lamp", static light => !light.Socket.ActiveSelf, static light => light.TakeBulb());
        Taps.Add(lamp, socket.SceneObject);
        Taps.Add(lamp, knob.SceneObject);
    }

    // ---- the recharger

    static void AddRecharger(Site site)
    {
        var place = Rooms.Cloakroom.At(3, along: -2.5f, away: 0.75f);
        var look = new MeshBuilder().In(Paint.Steel).Pillar(Vector3.Zero, 0.62f, 0.08f, sides: 24)
            .In(Theme.Good).Pillar(new(0, 0.08f, 0), 0.5f, 0.01f, sides: 24)
            .In(Paint.Steel).Block(new(0, 0, 0.62f), new(0.5f, 2.3f, 0.12f)).Block(new(0, 2.2f, 0.25f), new(0.5f, 0.1f, 0.8f));
        var thing = site.Put(new(look.Build("Recharger")), place, yaw: 270);
        thing.GetComponent<MeshRenderer>().IsStatic = false;

        var space = Site.Space("Inside", thing.Transform, new(0, 1, 0), new(1.1f, 2, 1.1f));
        var station = space.AddComponent<rechargerStation>();
        station.healSpeed = 25;
        station.sound = LockSounds.Charging;
        LockSounds.AddVoice(space);
        AddRing(station);

        var button = Usable.AddTo(thing, "Recharge", "Recharger", reach: 1.1f);
        station.button = button.SceneObject;
        button.Used.Bind(station, static (station, _) => station.healPlayer());
        Taps.Add(thing, button.SceneObject);
    }

    /// <summary>Comes down over him while he is charged.</summary>
    static void AddRing(rechargerStation station)
    {
        var ring = Figures.Show("Charging Ring", station.Transform, Figures.Ring, new(Theme.Good, "Unlit"), new(0, 2.1f, 0));
        ring.Transform.LocalScale = new(0.55f, 1, 0.55f);
        var clip = new AnimationClip("Charge", 1.2f);
        clip.Move("Charging Ring", (0, new(0, 2.1f, 0)), (1.2f, new(0, 0.15f, 0)));
        station.SceneObject.AddComponent<ClipPlayer>().Clips.Add(clip);
        station.animationName = clip.Name;
    }
}

/// <summary>The whole room is lit by one lamp.</summary>
sealed class LampLight : Component
{
    public RoomLamps Room;
    public SceneObject Lit, Socket;
    public simpleLamp Knob;

    public void TakeBulb()
    {
        Socket.SetActive(false);
        Knob.SceneObject.SetActive(true);
        Knob.lampPlaced();
        Knob.activateDevice();
    }

    protected override void OnFrame()
    {
        if (Room.IsOn != Lit.ActiveSelf) Room.Switch(Lit.ActiveSelf);
    }
}
