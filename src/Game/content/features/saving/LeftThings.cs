namespace Game.Content;

/// <summary>
/// What has come into the scene in play stays where it is: put up, dropped, thrown, or given to somebody whose bag was full. All of it is
/// remembered in one row of numbers.
/// </summary>
sealed class LeftThings : Component
{
    /// <summary>The thing's own number, its place, its angles, and how many numbers follow.</summary>
    const int Head = 8;

    public static void AddTo(string scene) => Memory.Keep(new SceneObject("Left Things").AddComponent<LeftThings>(),
        "Left In The " + scene, static _ => All().SelectMany(static thing => thing), static (_, state) => Recall(state), after: 0);

    static IEnumerable<float[]> All()
    {
        foreach (var placed in SceneObject.FindComponents<craftedObjectPlacedHelper>())
        {
            var life = placed.GetComponent<health>();
            if (!placed.isObjectPlaced() || life && life.dead) continue;
            yield return At(placed.Transform, Buildables.NumberOf(placed.objectName), life ? [life.healthAmount] : []);
        }
        foreach (var thing in SceneObject.FindComponents<inventoryObject>())
        {
            var gun = thing.GetComponent<weaponOnInventory>();
            if (thing.wasOwned && thing.GetComponent<pickUpObject>() is var pickup && pickup && !pickup.touched)
                yield return At(pickup.Transform, ThingNumbers.Of(thing.inventoryObjectInfo, pickup.amount, gun ? gun.remainingAmmo : -1));
        }
        // also one that is still in the air
        foreach (var arrow in SceneObject.FindComponents<LandedArrow>())
            if (arrow.TakenAs is { } name)
                yield return At(arrow.Transform, ThingNumbers.Of(Catalog.All[name], 1, magazine: -1));
        // a weapon that was thrown lies there itself, without a pickup; one that was snatched from the hero lies where its thief is
        foreach (var weapon in SceneObject.FindComponents<grabPhysicalObjectMeleeAttackSystem>()
            .Where(static weapon => !weapon.getCurrentCharacter() && IsHis(weapon))
            .Concat(SceneObject.FindComponents<Snatched>().Select(static thief => thief.Weapon)))
            if (weapon && Pickups.RecordOf(weapon) is { } worn)
                yield return At(weapon.Transform, ThingNumbers.Of(worn, 1, magazine: -1));
    }

    /// <summary>
    /// Whether somebody has left this thing here, such as the hero. Things that belong to the place, and what fallen enemies leave, don't
    /// count.
    /// </summary>
    public static bool IsHis(Component thing) =>
        thing.GetComponent<inventoryObject>() is var pickup && pickup ? pickup.wasOwned : !thing.GetComponent<Abandoned>();

    static float[] At(Transform place, float number, params float[] more)
    {
        var (middle, angles) = (Lift.AtFoot(place), place.EulerAngles);
        return [number, middle.X, middle.Y, middle.Z, angles.X, angles.Y, angles.Z, more.Length, .. more];
    }

    static float[] At(Transform place, float[] thing) => At(place, thing[0], thing[1..]);

    static void Recall(ReadOnlySpan<float> state)
    {
        while (state.Length >= Head)
        {
            var (place, angles) = (new Vector3(state[1], state[2], state[3]), new Vector3(state[4], state[5], state[6]));
            var more = (int)state[Head - 1];
            Make(state[0], place, Quaternion.Euler(angles), state.Slice(Head, more));
            state = state[(Head + more)..];
        }
    }

    static void Make(float number, Vector3 place, Quaternion rotation, ReadOnlySpan<float> more)
    {
        if (number >= 0 && number < Buildables.All.Length)
        {
            var name = Buildables.All[(int)number].Name;
            var building = SceneObject.Instantiate(Buildables.Of(name).Built, place, rotation);
            PutUp(building, name);
            if (more is [var health]) SetHealth(building.GetComponent<health>(), health);
        }
        else if (ThingNumbers.Read([number, .. more]) is { } thing) Pickups.Leave(thing, place, rotation);
    }

    /// <summary>It can be taken back, as when it was put up by hand.</summary>
    static void PutUp(SceneObject building, string name)
    {
        var helper = building.GetOrAddComponent<craftedObjectPlacedHelper>();
        helper.objectName = name;
        helper.mainGameObject = building;
        helper.setObjectPlacedState(true);
    }

    static void SetHealth(health life, float amount) =>
        life.CallLater(Memory.WakingTime, () => life.addHealth(amount - life.healthAmount));

    // ---- from older games, which had an entry of its own for each building

    public static elementsOnSceneData Buildings => field ? field : field = new()
    {
        elementsOnSceneInfoList =
        [
            new()
            {
                elementOnSceneCategoryName = "Put Up",
                elementOnSceneInfoList = [.. Buildables.All.Select(static (buildable, number) =>
                    new elementOnSceneInfo { elementPrefabID = number, elementPrefab = Buildables.Of(buildable.Name).Built })],
            },
        ],
    };

    protected override void OnStart()
    {
        foreach (var element in SceneObject.FindComponents<elementOnScene>().Where(static element => element.useElementPrefabID))
        {
            PutUp(element.SceneObject, Buildables.All[element.elementPrefabID].Name);
            SceneObject.Destroy(element);
        }
    }
}
