namespace Game.Content;

/// <summary>Something to walk up to and use: <c>Usable.AddTo(lever, "Pull", "Lever").Used.Bind(...)</c>.</summary>
public sealed class Usable : Component
{
    /// <summary>With the character that used it.</summary>
    public EventList<SceneObject> Used = new();
    public deviceStringAction Prompt;

    SceneObject user;

    /// <summary>For a thing that only needs to hear of its use.</summary>
    public static Usable AddTo(SceneObject thing, string action, string name, float reach = 1.5f)
    {
        var prompt = Around(thing, action, name, reach);
        var usable = prompt.SceneObject.AddComponent<Usable>();
        usable.Prompt = prompt;
        return usable;
    }

    /// <summary>A new child of the thing, with a round trigger. What answers "activateDevice" belongs on that child.</summary>
    public static deviceStringAction Around(SceneObject thing, string action, string name, float reach = 1.5f)
    {
        var space = new SceneObject(name + " Reach", thing.Transform) { Layer = GameLayers.Devices, Tag = Tags.Device };
        space.Transform.LocalScale = Vector3.One / thing.Transform.WorldScale;
        var trigger = space.AddComponent<SphereCollider>();
        trigger.IsTrigger = true;
        trigger.Radius = reach;
        return Describe(space, action, name, shown: thing);
    }

    /// <summary>Prompt and outline alone, for a device that has its own tag and trigger, as a vehicle does.</summary>
    public static deviceStringAction Describe(SceneObject device, string action, string name, SceneObject shown = null)
    {
        var outline = device.AddComponent<outlineObjectSystem>();
        outline.meshParent = shown;
        outline.ignoreParticles = outline.ignoreLineRenderer = true;

        var prompt = device.AddComponent<deviceStringAction>();
        prompt.setDeviceAction(action);
        prompt.deviceName = name;
        prompt.showIcon = prompt.showTouchIconButton = prompt.reloadDeviceActionOnPress = true;
        return prompt;
    }

    /// <summary>It has served its purpose: the prompt goes, also for the character that still stands there.</summary>
    public void Withdraw(SceneObject character)
    {
        character.GetComponent<playerComponentsManager>().mainUsingDevicesSystem.removeDeviceFromList(SceneObject);
        SceneObject.SetActive(false);
    }

    // the finder calls these two by name
    public void setCurrentUser(SceneObject character) => user = character;
    public void activateDevice() => Used.Invoke(user);
}
