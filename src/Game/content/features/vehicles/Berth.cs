using Game.City;

namespace Game.Content;

/// <summary>Where a vehicle stands ready. When it is lost, another one comes.</summary>
public sealed class Berth : Component
{
    const float SecondsBetweenLooks = 1;

    public SceneObject Template;
    /// <summary>Half the room that it takes, from the berth's middle.</summary>
    public Vector3 Room;
    public vehicleHUDManager Vehicle;

    /// <param name="foot">Where the vehicle's origin comes to be.</param>
    public static Berth Add(Site site, SceneObject template, Vector3 foot, float yaw, Vector3 room)
    {
        if (!SavedVehicles.Knows(template)) throw new WiringException($"\"{template.Name}\" is not in {nameof(SavedVehicles)}");
        var berth = Marks.Put("Berth Of The " + template.Name, site.Root, foot, new(0, yaw, 0)).SceneObject.AddComponent<Berth>();
        berth.Template = template;
        berth.Room = room / 2;
        return berth;
    }

    protected override void OnStart()
    {
        if (Template) StartRoutine(Watch());
    }

    IEnumerator Watch()
    {
        var aMoment = Wait.Seconds(SecondsBetweenLooks);
        if (SavedVehicles.OneArrives) yield return null;
        Vehicle = SavedVehicles.Claim(Template);
        while (true)
        {
            if (!Vehicle && IsFree()) Vehicle = Content.Vehicle.Spawn(Template, Transform.Position, Transform.EulerAngles.Y);
            yield return aMoment;
        }
    }

    /// <summary>Not on top of anybody.</summary>
    bool IsFree() => Physics.OverlapBox(Transform.Position + Vector3.Up * Room.Y, Room, Transform.Rotation,
        Masks.Characters | Masks.Vehicles,
        hitTriggers: false).Length == 0;
}
