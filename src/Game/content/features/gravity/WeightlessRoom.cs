using static Engine.Synth;

namespace Game.Content;

/// <summary>A glass box with a door in its south side, and three buttons for its gravity.</summary>
public sealed class WeightlessRoom : Component
{
    const float Half = 4.5f, Height = 8, DoorWidth = 3, DoorHeight = 5;

    static readonly AudioClip rising = Sweep("Gravity Off", 90, 420), sinking = Sweep("Gravity On", 420, 90);

    public zeroGravityRoomSystem Room;

    public static AudioClip Sweep(string name, float from, float to, float seconds = 0.6f) =>
        Make(name, seconds, t => Sine(Glide(t, from, to, seconds)) * Swell(t, seconds, 0.05f, seconds * 0.7f), loudest: 0.35f);

    public static void AddTo(Site site)
    {
        AddWalls(site);
        var room = AddRoom(site);
        foreach (var corner in Kit.Corners(2, 2))
            room.objectsInsideList.Add(Loads.Crate(site, corner + new Vector3(0, 4 + corner.X / 2, 0)));
        room.objectsInsideList[0].Name = "Room Crate";

        site.Spot("Weightless Room", new(0, 0, -Half - 2));
        InfoPanel.At(site, new(2.8f, 0, -Half - 1), "Weightless",
            "Inside you float where you look. [Jump] takes you to the wall ahead, [Normal Gravity] turns you upright. " +
            "The buttons switch the room.", reach: 2);
        Button(0, GravityFeature.Violet, "Weightless").Bind(room, static (room, _) => room.setZeroGravityStateOnRoom());
        Button(1, Theme.Good, "Normal Gravity").Bind(room, static (room, _) => room.setRegularGravityStateOnRoom());
        Button(2, Theme.Accent, "Upside Down").Bind(room, static (room, _) => room.setCustomGravityStateOnRoom());

        EventList<SceneObject> Button(int place, Color color, string name)
        {
            var foot = new Vector3(-2.1f - place * 1.4f, 0, -Half - 0.8f);
            site.Spot($"Before The {name} Button", foot - new Vector3(0, 0, 0.7f));
            return Figures.Button(site, foot, color, "Press", name);
        }
    }

    static void AddWalls(Site site)
    {
        var glass = Paint.Material(GravityFeature.Violet.WithAlpha(0.16f), "Transparent");
        for (var yaw = -90; yaw <= 90; yaw += 90)
            site.Box("Glass", Maths.Yawed(new(0, 0, Half), yaw), new(2 * Half, Height, 0.1f), glass, yaw);
        foreach (var side in new[] { -1, 1 })
            site.Box("Glass", new(side * (Half + DoorWidth / 2) / 2, 0, -Half), new(Half - DoorWidth / 2, Height, 0.1f), glass);
        site.Box("Glass", new(0, DoorHeight, -Half), new(DoorWidth, Height - DoorHeight, 0.1f), glass);

        site.Box("Roof", new(0, Height, 0), new(2 * Half + 0.4f, 0.3f, 2 * Half + 0.4f), Paint.Cream);
        site.Box("Floor", default, new(2 * Half, 0.02f, 2 * Half), Color.Lerp(GravityFeature.Violet, Color.White, 0.5f), solid: false);
        foreach (var corner in Kit.Corners(Half, Half)) site.Box("Post", corner, new(0.3f, Height, 0.3f), Paint.Cream);
        foreach (var side in new[] { -1, 1 })
            site.Box("Door Post", new(side * DoorWidth / 2, 0, -Half), new(0.2f, DoorHeight, 0.2f), Paint.Cream, solid: false);
        site.Box("Lintel", new(0, DoorHeight, -Half), new(DoorWidth + 0.2f, 0.2f, 0.2f), Paint.Cream, solid: false);
    }

    static zeroGravityRoomSystem AddRoom(Site site)
    {
        // the trigger is wider than the room's own bounds, so whatever leaves the trigger has left the room as well
        var space = Site.Space("Room", site.Root, new(0, Height / 2, 0), new(2 * Half - 0.8f, Height, 2 * Half - 0.8f));
        var room = space.AddComponent<WeightlessRoom>().Room = space.AddComponent<zeroGravityRoomSystem>();
        foreach (var corner in Kit.Corners(Half - 1.2f, Half - 1.2f)) room.addRoomPoint().LocalPosition = corner;
        room.lowestPointPosition = new Placement(0, -1, 0).Mark("Lowest", room.Transform);
        room.highestPointPoisition = room.gravityDirectionTransform = new Placement(0, Height, 0).Mark("Highest", room.Transform);

        room.roomHasZeroGravity = true;
        room.playerTag = Tags.Player;
        room.charactersTagList = [Tags.Player];
        room.nonAffectedObjectsTagList = [Tags.Enemy, Tags.Friend, Tags.Vehicle];
        room.addForceToObjectsOnZeroGravityState = true;
        room.forceDirectionToObjectsOnZeroGravity = room.Transform;
        room.forceAmountToObjectOnZeroGravity = 0.7f;
        room.forceModeToObjectsOnZeroGravity = ForceMode.VelocityChange;

        room.useSounds = room.useSoundsOnCharacters = true;
        room.mainAudioSource = space.AddComponent<AudioSource>();
        room.mainAudioSource.MinDistance = 8;
        room.zeroGravitySound = room.customGravitySound = room.soundOnEntering = rising;
        room.regularGravitySound = room.soundOnExiting = sinking;
        return room;
    }

    /// <summary>Shots don't count, since they fly their own way. What the hero carries does.</summary>
    static bool IsAffected(Collider other)
    {
        if (other.SceneObject.Tag == Tags.Player) return true;
        var isLoose = Masks.LooseThings.Has(other.SceneObject.Layer) || other.GetComponent<grabbedObjectState>();
        return isLoose && !other.IsTrigger && other.GetComponent<Body>() is { IsKinematic: false };
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (Room && IsAffected(other)) Room.checkObjectToAdd(other.SceneObject);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (!Room) return;
        if (other.IsActiveAndEnabled) Room.checkObjectToRemove(other.SceneObject);
        else Room.forgetCharacter(other.SceneObject);
        if (other.SceneObject.Tag != Tags.Player) return;

        // nobody reports the limbs of a character who became a ragdoll in here
        foreach (var limb in Room.objectsInsideList.FindAll(thing => thing && thing.Transform.IsBelow(other.Transform)))
            Room.checkObjectToRemove(limb);
    }
}
