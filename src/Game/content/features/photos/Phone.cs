/*
 * Defines the phone as a gun whose trigger takes a picture. Load turns the weapon into a
 * smartphone device, and drawing or putting it away turns that device on or off. AddScreen films
 * through a camera at the muzzle on to a small quad facing the holder, while LooksAlong keeps that
 * camera on the device's aim. KnowSights casts a ray while the phone is on and sends landmarks the
 * event that makes them hint.
 */
namespace Game.Content;

/// <summary>The phone: carried and aimed like a pistol, and its trigger takes the picture.</summary>
static class Phone
{
    const float Up = 0.095f;

    static readonly Color black = Color.Hex(0x20242B), silver = Color.Hex(0xC6CDD4);
    /// <summary>
    /// Two clicks of noise, the second shifted by 0.07 s, which is half of the clip's 0.14 s.
    /// </summary>
    public static readonly AudioClip Shutter = Synth.Make("Shutter", 0.14f,
        static time => Synth.Noise(time * 6000) * (Synth.Decay(time, 0.01f) + Synth.Decay(time - 0.07f, 0.012f)), 0.35f);

    static readonly GunModel model = new("Phone", static phone => phone
        .In(black).Grip(frame: 4.4f).Box(2, -0.4f, 1, 4, 6).Box(15.4f, 0, 1, 5.6f, 13.4f)
        .In(silver).Box(15.8f, 0.2f, 0.8f, 5.4f, 13.6f).Tube(1.1f, 1, 1.5f, y: 11.8f))
    {
        Muzzle = new(0, Up, 0.03f),
        Sight = new(0, Up, -0.005f),
        OffHand = GunModels.Pistol.OffHand,
    };

    /// <summary>
    /// Has to stay below the model: static fields are set in the order they are written, and
    /// further up this would receive null.
    /// </summary>
    public static readonly Gun Gun = new("Phone", model, GunStance.Handgun, Holster.Hip, Load)
    {
        HiddenWhenKept = true, LiesElsewhere = true, Kick = 0, Rise = 0, Zoom = 50,
    };

    static void Load(playerWeaponSystem weapon)
    {
        var settings = weapon.weaponSettings;
        var phone = weapon.SceneObject.AddComponent<smartphoneDevice>();
        phone.weaponManager = weapon;
        phone.canMakePhotos = phone.usePhotoSound = phone.canUseFlash = phone.canUseZoom = phone.checkObjectFoundOnCapture = true;
        phone.photoSound = Shutter;
        phone.mainAudioSource = weapon.SceneObject.GetOrAddComponent<AudioSource>();
        phone.minZoomAmount = 18;
        phone.maxZoomAmout = 55;
        phone.zoomSpeed = 16;
        // The same mask and range as the finder in KnowSights, so a sight that is announced is
        // also within reach of the picture.
        phone.layerToCheckObjectFound = Landmark.Sight;
        phone.rayDistanceToCheckObjectFound = Landmark.SeenFrom;
        AddScreen(phone, settings.projectilePosition[0]);
        KnowSights(phone);

        settings.useStartDrawAction = settings.useStopDrawAction = true;
        settings.startDrawAction.Bind(phone, static phone => phone.turnOn());
        settings.stopDrawAction.Bind(phone, static phone => phone.turnOff());
        GunRecipes.Tool(weapon, phone, pressed: static phone => phone.takePhoto());
    }

    /// <summary>It tells its owner of a sight in the middle of the picture.</summary>
    static void KnowSights(smartphoneDevice phone)
    {
        var finder = phone.mainEventObjectFoundOnRaycastSystem = phone.SceneObject.AddComponent<eventObjectFoundOnRaycastSystem>();
        finder.layerToCheckObjectFound = Landmark.Sight;
        finder.rayDistanceToCheckObjectFound = Landmark.SeenFrom;
        // Aiming must send just the remote event. With the capture check on as well, pointing the
        // phone at a sight could pay for it without a picture.
        finder.checkEventsOnFoundCaptureSystem = false;
        finder.checkEventsOnRemoteEventSystem = true;
        finder.remoteEventToCall = Landmark.InPicture;
        phone.useEventsOnSmartphoneTurnOnOff = true;
        phone.eventOnSmartphoneTurnedOn.Bind(finder, static finder =>
        {
            // The checking is allowed first and then started; turning the phone off withdraws it
            // again.
            finder.setCheckObjectsEnabledState(true);
            finder.activateRaycastDetectionOnUpdate();
        });
        phone.eventOnSmartphoneTurnedOff.Bind(finder, static finder => finder.setCheckObjectsEnabledState(false));
    }

    static void AddScreen(smartphoneDevice phone, Transform lensPlace)
    {
        // Twice as wide as high, like the quad in MakeScreen (0.144 by 0.072), so the picture is
        // not stretched.
        var film = new RenderTexture(384, 192);
        var eye = phone.smartphoneMainCamera = new SceneObject("Phone Camera", lensPlace).AddComponent<Camera>();
        eye.Target = film;
        eye.FieldOfView = 50;
        // Leaves out the weapons' layer, or things held close to the lens would stand in the
        // picture.
        eye.CullingMask = Masks.Visible & ~(1 << GameLayers.Weapons);
        eye.Shadows = false;
        (eye.NearPlane, eye.FarPlane) = (0.3f, 700);
        eye.SceneObject.AddComponent<LooksAlong>();

        var screen = new SceneObject("Phone Screen", lensPlace).AddComponent<MeshRenderer>();
        // Set back from the lens, on the holder's side.
        screen.Transform.LocalPosition = new(0, 0, -0.034f);
        screen.Mesh = MakeScreen();
        screen.SharedMaterial = new(Color.White, "Unlit") { Texture = film };
        screen.CastsShadow = false;
        phone.smartphoneScreenCanvas = screen.SceneObject;

        var flash = phone.cameraFlash = new("Flash", lensPlace);
        var light = flash.AddComponent<Light>();
        light.Kind = LightKind.Spot;
        light.Range = 14;
        light.SpotAngle = 90;
        light.Intensity = 1.4f;
        // They begin switched off, so the camera does not draw into the film before the phone is
        // turned on.
        foreach (var part in new[] { flash, screen.SceneObject, eye.SceneObject }) part.SetActive(false);
    }

    /// <summary>Towards whoever holds it.</summary>
    static Mesh MakeScreen()
    {
        // Half the width and half the height, as the corners lie around the middle.
        var (x, y) = (0.072f, 0.036f);
        // The corners run bottom left, top left, top right, bottom right. Both triangles share the
        // diagonal from 0 to 2 and turn the same way; turning one round would make it face away
        // from the other.
        var mesh = new Mesh
        {
            Name = "Phone Screen",
            Vertices = [new(-x, -y, 0), new(-x, y, 0), new(x, y, 0), new(x, -y, 0)],
            Normals = [Vector3.Back, Vector3.Back, Vector3.Back, Vector3.Back],
            TextureCoordinates = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        mesh.Changed();
        return mesh;
    }

    /// <summary>A hand is never quite still; the picture goes where its owner looks.</summary>
    public sealed class LooksAlong : Component
    {
        smartphoneDevice phone;

        protected override void OnStart() => phone = SceneObject.GetComponentInParent<smartphoneDevice>();

        protected override void OnLateFrame()
        {
            // Set late in the frame, after the hand has moved, and in world space, so the sway
            // inherited from the weapon is overridden. Without an aim to follow, the lens keeps
            // the hand's rotation.
            if (phone && phone.raycastTransform) Transform.Rotation = phone.raycastTransform.Rotation;
        }
    }
}
