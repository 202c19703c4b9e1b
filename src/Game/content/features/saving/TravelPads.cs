namespace Game.Content;

/// <summary>A pad at each place of the city. Whoever has stood on one can travel there from the map.</summary>
static class TravelPads
{
    const string Glow = "Glow";
    static readonly Color off = Color.Hex(0x5B6470), light = Color.Hex(0x59E0C5);

    public static void AddTo(CityPlan city)
    {
        var pads = Places.All.ToDictionary(static place => SavedNumbers.Of(place.Name),
            place => Put(city.SiteOf(place), place, new(-9, 0, -30.4f)));
        Memory.Keep(city.Root, "Travel Pads",
            _ => pads.Where(static pad => pad.Value.stationActivated).Select(static pad => (float)pad.Key), (_, found) =>
            {
                foreach (var (number, pad) in pads)
                    if (found.Contains(number) && !pad.stationActivated) pad.activateStation();
            });
    }

    static quickTravelStationSystem Put(Site site, Place place, Vector3 foot)
    {
        var root = new Site("Travel Pad", foot, site.Root);
        root.Decor(plate, Vector3.Zero);
        var ring = root.Decor(Figures.Ring, new(0, 0.09f, 0), scale: new(0.9f));
        ring.Name = "Light";
        ring.GetComponent<MeshRenderer>().SharedMaterial = Paint.Material(light, "Unlit");
        ring.GetComponent<MeshRenderer>().IsStatic = false;
        ring.Transform.LocalScale = new(0.01f);

        var space = Triggers.ForPeople(place.Name + " Pad", root.Root, new(1.6f, 2, 1.6f));
        var pad = space.AddComponent<quickTravelStationSystem>();
        pad.quickTravelTransform = new SceneObject("Arrival", root.Root).Transform;
        pad.quickTravelTransform.LocalPosition = new(0, 1, 1.6f); // beside it, so that the next one can arrive too
        pad.layer = Masks.Ground;
        pad.enterAudioSound = Pickups.Chime;
        pad.audioSource = space.AddComponent<AudioSource>();
        pad.animationName = Glow;
        pad.stationAnimation = root.Root.SceneObject.AddComponent<ClipPlayer>();
        pad.stationAnimation.Clips.Add(new AnimationClip(Glow, 0.6f).Grow(ring.Name, (0, new(0.01f)), (0.6f, new(0.9f))));
        var marker = MapMarkers.Add(space, MapIcons.Beacon, place.Name, "A travel pad: you can go there at once.");
        marker.activateAtStart = false;
        marker.extraIconSizeOnMap = 4;
        pad.mapObjectInformationManager = marker;
        root.Spot("Pad at the " + place.Name, new(0, 0, 3), 180);
        return pad;
    }

    static readonly Mesh plate = new MeshBuilder().In(off).Pillar(Vector3.Zero, 0.95f, 0.05f, sides: 24)
        .In(off * 1.3f).Pillar(Vector3.Zero, 0.7f, 0.07f, sides: 24).Build("Travel Pad");
}
