namespace Game.Content;

/// <summary>
/// The template of a character while features build it. Its root holds the body, the camera rig and, for a player, the
/// screen. Build it once, keep <see cref="Root"/>, and <see cref="Spawn"/> copies of that.
/// </summary>
public sealed partial class Character
{
    public readonly string Name;
    public readonly Look Look;
    public readonly bool IsPlayer;
    public readonly SceneObject Root;
    /// <summary>The object that moves: it stands between its feet and carries the hub.</summary>
    public readonly SceneObject Body;
    public readonly playerComponentsManager Hub;

    readonly List<Feature> features;

    public playerController Controller => Hub.mainPlayerController;
    public playerInputManager Input => Hub.mainPlayerInputManager;
    /// <summary>An AI has a rig too, to aim with; its camera is off.</summary>
    public playerCamera View => Hub.mainPlayerCamera;
    public health Health => Hub.mainHealth;
    public Animator Animator => Controller.animator;

    /// <param name="own">Features with settings of their own, in place of those in the list, or in addition.</param>
    public static Character Player(string name, Look look, params Feature[] own) => new(name, look, Tags.Player, Carriers.Player, own);

    /// <param name="uses">What it has beyond the features of every AI, with their settings.</param>
    public static Character AI(string name, Look look, string tag, params Feature[] uses) => new(name, look, tag, Carriers.AI, uses);

    /// <summary>A copy of a template in the scene, standing there and looking along the yaw.</summary>
    public static playerComponentsManager Spawn(SceneObject template, Vector3 feet, float yaw = 0)
    {
        // the root stays at the origin; the copy wakes up where it is meant to be
        var original = template.GetComponentInChildren<playerComponentsManager>();
        Place(original, feet, Quaternion.Euler(0, yaw, 0));
        var copy = SceneObject.Instantiate(template);
        Place(original, Vector3.Zero, Quaternion.Identity);
        return copy.GetComponentInChildren<playerComponentsManager>();
    }

    public static void Move(playerComponentsManager character, Transform place) => Move(character, place.Position, place.Rotation);

    /// <summary>Puts a character in the scene somewhere else, at rest, with its view straight ahead.</summary>
    public static void Move(playerComponentsManager character, Vector3 feet, Quaternion rotation)
    {
        var body = character.mainPlayerController;
        // a character who lies limp would get up where he lay
        if (body.ragdollCurrentlyActive && !character.mainHealth.dead) character.mainRagdollActivator.quickGetUp();
        body.letGoOfPlace();
        Place(character, feet, rotation);
        body.mainRigidbody.Velocity = Vector3.Zero;
        body.setCurrentVelocityValue(Vector3.Zero);
    }

    static void Place(playerComponentsManager character, Vector3 position, Quaternion rotation)
    {
        character.Transform.SetPositionAndRotation(position, rotation);
        character.mainPlayerCamera.playerCameraTransform.SetPositionAndRotation(position, rotation);
    }

    Character(string name, Look look, string tag, Carriers kind, Feature[] own)
    {
        GameLayers.Register();
        Name = name;
        Look = look;
        IsPlayer = kind == Carriers.Player;
        Root = SceneObject.Template(IsPlayer ? "Player" : name + " Root");
        Body = new(name, Root.Transform) { Tag = tag };
        Hub = Body.AddComponent<playerComponentsManager>();
        features = Choose(kind, own);
        try
        {
            AddBody();
            AddFeatures();
            CheckWiring();
        }
        catch (WiringException fault)
        {
            throw new WiringException($"Template \"{name}\": {fault.Message}", fault);
        }
    }

    static List<Feature> Choose(Carriers kind, Feature[] own)
    {
        var listed = Features.All
            .Select(feature => Array.Find(own, other => other.GetType() == feature.GetType()) ?? feature)
            .Where(feature => feature.CarriedBy.HasFlag(kind) || own.Contains(feature));
        return [.. listed.Union(own)];
    }

    void AddFeatures()
    {
        foreach (var feature in features) feature.AddParts(this);
        foreach (var feature in features) feature.Wire(this);
        if (!IsPlayer) return;

        var controls = new Bindings(Input);
        foreach (var feature in features) feature.Bind(this, controls);
        var hud = new Hud(Root.Transform);
        TouchControls.AddTo(Input, hud.Screen("Touch Controls", SortOrders.TouchControls));
        foreach (var feature in features) feature.AddHud(this, hud);
        hud.LetFingersThrough();
    }

    // ---- for features

    public bool Has<T>() where T : Feature => features.Exists(static feature => feature is T);

    /// <summary>On the body, beside the hub.</summary>
    public T Add<T>() where T : Component, new() => Body.AddComponent<T>();

    /// <summary>On a new object that moves with the body.</summary>
    public T AddBelow<T>(string name) where T : Component, new() => new SceneObject(name, Body.Transform).AddComponent<T>();

    /// <summary>On a new object below the root, which stays where it is.</summary>
    public T AddBeside<T>(string name) where T : Component, new() => new SceneObject(name, Root.Transform).AddComponent<T>();

    /// <summary>From anywhere in the template; none when it has no such part.</summary>
    public T Get<T>() where T : Component => Root.GetComponentInChildren<T>(includeInactive: true);

    public Transform Bone(HumanBone bone) => Animator.GetBone(bone);

    /// <summary>The event that others fire on this character by that name, to bind calls to.</summary>
    public EventList RemoteEvent(string name) => RemoteEntry(name).eventToActive;

    public EventList<Transform> RemoteEventWithTransform(string name)
    {
        var entry = RemoteEntry(name);
        entry.useTransformOnEvent = true;
        return entry.eventToActiveTransform;
    }

    public EventList<SceneObject> RemoteEventWithObject(string name)
    {
        var entry = RemoteEntry(name);
        entry.useGameObjectOnEvent = true;
        return entry.eventToActiveGameObject;
    }

    remoteEventSystem.eventInfo RemoteEntry(string name)
    {
        var entries = Hub.mainRemoteEventSystem.eventInfoList;
        var entry = entries.Find(entry => entry.Name == name);
        if (entry == null) entries.Add(entry = new() { Name = name });
        return entry;
    }
}
