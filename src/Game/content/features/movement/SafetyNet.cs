using Game.City;
using Game.Museum;

namespace Game.Content;

/// <summary>
/// Brings back whoever and whatever has left the city or the museum: through its ground, by whatever way, or up into the sky while his
/// gravity is turned over.
/// </summary>
public sealed class SafetyNet : Component
{
    /// <summary>Metres: well below the floor of the sea, and well above the towers.</summary>
    const float Bottom = -12, Top = 300;
    const float Pause = 0.5f;
    /// <summary>A vehicle is let down onto its springs.</summary>
    const float DropHeight = 1;

    readonly List<playerController> people = [];
    readonly List<vehicleHUDManager> vehicles = [];
    readonly List<inventoryObject> things = [];
    readonly List<grabPhysicalObjectMeleeAttackSystem> weapons = [];
    readonly List<ComesBack> loads = [];
    float nextLook;

    protected override void OnFrame()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + Pause;

        SceneObject.FindComponents(vehicles);
        foreach (var vehicle in vehicles)
            if (vehicle.mainRigidbody && HasLeft(vehicle.Transform)) Return(vehicle);

        SceneObject.FindComponents(people);
        foreach (var person in people)
            if (!person.driving && HasLeft(BodyOf(person)) && !applyDamage.checkIfDead(person.SceneObject)) Return(person);

        SceneObject.FindComponents(things);
        foreach (var thing in things)
            if (HasLeft(thing.Transform)) Return(thing.GetComponentInParent<Body>());
        SceneObject.FindComponents(weapons);
        foreach (var weapon in weapons)
            if (!weapon.getCurrentCharacter() && HasLeft(weapon.Transform)) Return(weapon.GetComponent<Body>());
        SceneObject.FindComponents(loads);
        foreach (var load in loads)
            if (load.IsLost || IsOutside(load.Transform.Position)) load.Return();
    }

    static bool HasLeft(Transform body) => body.Position.Y < Bottom || body.Position.Y > Top && body.Up.Y < 0 ||
        IsOutside(body.Position + body.Up / 2);

    /// <summary>On the museum's roof, for example.</summary>
    static bool IsOutside(Vector3 place) => Scenes.Current.Name == SceneList.Museum && Rooms.At(place) == null;

    /// <summary>A limp body moves away from its character's own place: then the hips tell where he is.</summary>
    static Transform BodyOf(playerController person) =>
        person.ragdollCurrentlyActive && person.animator.GetBone(HumanBone.Hips) is var hips && hips ? hips : person.Transform;

    public static void Return(playerController person)
    {
        var ground = standingRoom.near(FirmGroundNear(BodyOf(person).Position), person.SceneObject, Masks.Ground);
        Character.Move(person.GetComponent<playerComponentsManager>(), ground, Facing(person.Transform));
    }

    static void Return(vehicleHUDManager vehicle)
    {
        if (vehicle.vehicleGravitymanager is var gravity && gravity) gravity.deactivateGravityPower();
        var place = FirmGroundNear(vehicle.Transform.Position) + Vector3.Up * DropHeight;
        vehicle.Transform.SetPositionAndRotation(place, Facing(vehicle.Transform));
        vehicle.mainRigidbody.Velocity = vehicle.mainRigidbody.AngularVelocity = Vector3.Zero;
    }

    static void Return(Body thing)
    {
        if (!thing || thing.IsKinematic) return;
        thing.Transform.Position = FirmGroundNear(thing.Transform.Position) + Vector3.Up * DropHeight;
        thing.Velocity = thing.AngularVelocity = Vector3.Zero;
    }

    static Quaternion Facing(Transform body) => Quaternion.Euler(0, body.EulerAngles.Y, 0);

    /// <summary>From there one can walk anywhere: no roof, no ship, and no hollow below a flight of stairs.</summary>
    public static Vector3 FirmGroundNear(Vector3 position)
    {
        var (start, way) = (Spot.Find(Spot.Start).Transform.Position, new NavigationPath());
        return NavigationMesh.SamplePosition(position with { Y = 0 }, out var nearest, maxDistance: Outskirts.Reach) &&
            NavigationMesh.CalculatePath(start, nearest, way) ? way.Corners[^1] : start;
    }
}
