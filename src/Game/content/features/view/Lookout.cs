using static Zelmar.characterHold;

namespace Game.Content;

/// <summary>A screen that lends the hero another eye: his view flies to a beacon, which flashes, and circles it at his will.</summary>
public sealed class Lookout : Component
{
    public simpleMoveCameraToPosition Flight;
    public overrideCameraController Orbit;
    public overrideInputManager Remote;
    public simpleLensFlareSystem Flare;
    public deviceStringAction Prompt;

    playerComponentsManager watcher;
    float switchedAt = -1;

    public static Lookout AddTo(Site site, Vector3 foot, Vector3 beacon)
    {
        var stand = site.Put(new(new MeshBuilder().In(Paint.Steel).Pillar(Vector3.Zero, 0.05f, 1.2f)
            .In(Paint.Iron).Block(new(0, 1.15f, 0), new(0.62f, 0.44f, 0.08f))
            .In(Paint.Glass).Block(new(0, 1.19f, -0.01f), new(0.54f, 0.36f, 0.08f)).Build("Lookout"), new(0.3f, 1.5f, 0.3f)), foot);
        stand.GetComponent<MeshRenderer>().IsStatic = false; // it gets an outline
        site.Spot("Before The Lookout", foot + Vector3.Back);

        var lookout = stand.AddComponent<Lookout>();
        var use = Usable.AddTo(stand, "Watch", "Lookout");
        use.Used.Bind(lookout, static (lookout, user) => lookout.Begin(user));
        lookout.Prompt = use.Prompt;
        lookout.Prompt.secondaryDeviceAction = "Leave";
        lookout.Remote = stand.AddComponent<overrideInputManager>();
        lookout.Remote.activateActionScreen = false;
        new Bindings(lookout.Remote).Press("World/Activate Device", lookout, static lookout => lookout.PressAgain());

        lookout.AddBeacon(site, beacon);
        return lookout;
    }

    void AddBeacon(Site site, Vector3 lamp)
    {
        site.Decor(new MeshBuilder().In(Paint.Steel).Pillar(Vector3.Zero, 0.05f, lamp.Y)
            .In(Paint.Signal).Ball(Vector3.Up * lamp.Y, new(0.16f)).Build("Beacon"), lamp with { Y = 0 });
        var top = Marks.Put("Beacon Lamp", site.Root, lamp);
        Flare = top.SceneObject.AddComponent<simpleLensFlareSystem>();
        Flare.lensFlareGameObject = new("Flare", top);
        var glare = ShotEffects.Puff(Flare.lensFlareGameObject, "Spot", count: 1, seconds: 0.3f, speed: 0, spread: 0,
            Color.Hex(0xFFF2C0, 0.6f), Color.Hex(0xFFD257, 0));
        glare.Loop = true;
        glare.Rate = 14;
        glare.StartSize = 1.2f;
        glare.EndSize = 3.2f;
        Flare.lensFlareGameObject.SetActive(false);

        Orbit = Steerable.AddOrbit(Remote, top, height: 0, distance: 9);
        Orbit.xLimits = new(-15, 80);
        Flight = Orbit.cameraTransform.SceneObject.AddComponent<simpleMoveCameraToPosition>();
    }

    /// <summary>The same button begins and ends, and one press must not do both.</summary>
    bool JustSwitched => Time.Now < switchedAt + 0.2f;

    void Begin(SceneObject user)
    {
        if (watcher || JustSwitched) return;
        watcher = user.GetComponent<playerComponentsManager>();
        Flight.setCurrentPlayer(user);
        Flare.enableOrDisableLesnFlare(true);
        Switch(true);
        StartRoutine(MindWatcher(watcher.mainHealth, watcher.mainHealth.healthAmount));
    }

    /// <summary>A player who is hurt or taken away needs his own eyes.</summary>
    IEnumerator MindWatcher(health life, float before)
    {
        while (watcher)
        {
            if (life.healthAmount < before || Vector3.Distance(watcher.Transform.Position, Transform.Position) > 3) End();
            yield return null;
        }
    }

    void PressAgain()
    {
        if (!JustSwitched) End();
    }

    void End()
    {
        if (!watcher) return;
        Switch(false);
        watcher = null;
    }

    void Switch(bool state)
    {
        switchedAt = Time.Now;
        Flight.moveCamera(state);
        Orbit.setCameraActiveState(state);
        Remote.overrideControlState(state, watcher.SceneObject);
        var held = characterHold.of(watcher.SceneObject);
        if (state) held.take(this, hold.movement | hold.gently | hold.use | hold.view, endUse: End);
        else held.giveBack(this);
        Prompt.changeActionName(state);
        watcher.mainUsingDevicesSystem.reloadDeviceStringActionOnPlayer(Prompt.SceneObject);
    }
}
