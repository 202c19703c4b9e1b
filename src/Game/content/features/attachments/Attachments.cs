/*
 * Describes seven gun attachments, each by a name, a text and a shape, and makes the pickups that
 * offer them. An Attachment builds its mesh and its pickup when they are first asked for and then
 * keeps them; the icon comes from the pickup. Each pickup carries an Offer, which looks every
 * frame at the gun in the player's hands and hides the prompt while that attachment is on it. The
 * measures that other code may need, such as where a lens or a mouth lies, are public constants.
 */
namespace Game.Content;

/// <summary>Something that goes on a gun. It is drawn from the point where it is fastened, and looks the same on every gun.</summary>
/// <param name="Does">What the editor says of it.</param>
public sealed record Attachment(string Name, string Does, Action<GunShape> Shape)
{
    /// <summary>On a table, or it is overlooked.</summary>
    const float Enlarged = 1.8f;

    /// <summary>
    /// Filled at the first Show and shared by later ones. As an instance field of a record it
    /// counts in equality and hash code, so both change once it is filled.
    /// </summary>
    Mesh mesh;
    SceneObject pickup;

    /// <summary>It goes straight onto the gun in the hand, and never into the bag.</summary>
    public SceneObject Pickup => pickup ? pickup : pickup = MakePickup();
    public Texture Icon => Pickup.GetComponent<pickUpObject>().pickupIcon;

    public SceneObject Show(Transform parent) =>
        Figures.Show(Name, parent, mesh ? mesh : mesh = GunShape.Build(Name, Shape), Paint.Material(Color.White));

    SceneObject MakePickup()
    {
        var model = SceneObject.Template(Name);
        // The scale goes on the figure, not on the template above it, so the template's own scale
        // stays as it is.
        Show(model.Transform).Transform.LocalScale = new(Enlarged);
        var kind = Pickups.UsedAtOnce<weaponAttachmentPickup>(Name, model);
        kind.attachmentName = Name;
        var offer = kind.SceneObject.AddComponent<Offer>();
        offer.Attachment = Name;
        // Has to be an object other than the Offer's own: switching that off would stop OnFrame
        // too, and the prompt could not come back.
        offer.Prompt = kind.GetComponentInChildren<Usable>().SceneObject;
        return kind.SceneObject;
    }

    /// <summary>What is on his gun already he isn't offered again.</summary>
    sealed class Offer : Component
    {
        public string Attachment;
        public SceneObject Prompt;

        playerWeaponsManager hands;

        protected override void OnStart() => hands = ZLM_Utils.findMainPlayerOnScene().GetComponent<playerWeaponsManager>();

        protected override void OnFrame() => Prompt.SetActive(hands.usingDualWeapon || !IsOn(hands.currentIKWeapon));

        bool IsOn(IKWeaponSystem gun)
        {
            // No gun, or a gun without an attachment system, counts as not having it, so the
            // prompt shows.
            if (!gun || !gun.mainWeaponAttachmentSystem) return false;
            foreach (var place in gun.mainWeaponAttachmentSystem.attachmentInfoList)
                foreach (var each in place.attachmentPlaceInfoList)
                    if (each.attachmentEnabled && each.Name == Attachment) return true;
            return false;
        }
    }
}

public static class Attachments
{
    /// <summary>Centimetres from the point of fastening.</summary>
    public const float ReflexDot = 4.6f, SilencerLength = 14, LampLens = 5, LauncherMouth = 13, LauncherBore = -3;

    static readonly Color black = Color.Hex(0x2A2E35), steel = Color.Hex(0xB8C0C8), glass = Color.Hex(0x58B8E8), bore = Color.Hex(0x08090B);
    static readonly Color red = Color.Hex(0xE8402C), olive = Color.Hex(0x66773F), amber = Color.Hex(0xFFB021);

    /// <summary>
    /// ReflexDot lies halfway up the red posts, which run from 2.3 to 6.9, so moving one means
    /// moving the other.
    /// </summary>
    public static readonly Attachment Reflex = new("Reflex", "A clear view when you aim through your own eyes.", static shape => shape
        .In(black).Box(3, -4, 4, 0, 1.6f).Box(4.6f, 1, 4, 1.6f, 2.3f)
        .In(red).Box(0.4f, 1.6f, 3.6f, 2.3f, 6.9f, x: -2.1f).Box(0.4f, 1.6f, 3.6f, 2.3f, 6.9f, x: 2.1f).Box(4.6f, 1.6f, 3.6f, 6.6f, 7)
        .Tube(0.1f, 2.5f, 2.6f, y: ReflexDot).In(steel).Box(3.4f, -2.6f, -1.2f, 0.3f, 1.2f));

    public static readonly Attachment Scope = new("Scope", "Brings what you aim at six times nearer.", static shape => shape
        .In(steel).Box(2, -5, -3, 0, 3).Box(2, 3, 5, 0, 3).Tube(1.9f, -5, -3, y: 4).Tube(1.9f, 3, 5, y: 4).Box(1.8f, -1, 1, 5, 6.8f)
        .In(black).Tube(2.3f, -12, -8, y: 4).Tube(1.6f, -8, 7, y: 4).Tube(1.6f, 7, 11, y: 4, frontRadius: 2.9f).Tube(2.9f, 11, 15, y: 4)
        .In(glass).Tube(2.5f, 14.9f, 15.1f, y: 4).Tube(1.9f, -12.1f, -11.9f, y: 4).Tube(2.95f, 12, 12.8f, y: 4));

    /// <summary>
    /// The dark bore runs from a fixed 13.9 to 0.1 past SilencerLength, to show in front of the
    /// tube's end. When the constant changes, the 13.9 has to follow, as do 4.9 in Lamp and 12.9 in
    /// Launcher.
    /// </summary>
    public static readonly Attachment Silencer = new("Silencer", "Nobody hears your shots. They hurt a little less.", static shape => shape
        .In(steel).Tube(1.3f, -2, 0.5f, y: 0).In(black).Tube(2, 0.5f, SilencerLength, y: 0)
        .In(steel).Tube(2.05f, 2, 3, y: 0).Tube(2.05f, 11.5f, 12.5f, y: 0).In(bore).Tube(0.7f, 13.9f, SilencerLength + 0.1f, y: 0));

    /// <summary>
    /// The three discs get wider as their radius shrinks, 7, 7.4 and 8, so amber stands 0.2 and
    /// steel 0.5 out of the black on either side.
    /// </summary>
    public static readonly Attachment Drum = new("Drum", "Holds 75 rounds, from the next reload on.", static shape => shape
        .In(black).Box(2.6f, -3.4f, 3.4f, -4, 2).Slab(7, Round(radius: 7, y: -9))
        .In(amber).Slab(7.4f, Round(radius: 4.6f, y: -9)).In(steel).Slab(8, Round(radius: 1.6f, y: -9)));

    public static readonly Attachment Laser = new("Laser", "Every shot goes where the dot is, even from the hip.", static shape => shape
        .In(black).Box(2.6f, -4, 3.5f, 0, 0.7f).In(red).Box(2.4f, -4, 3, 0.6f, 2.7f)
        .In(black).Box(2.5f, -2.6f, -1.6f, 0.6f, 2.8f).In(steel).Tube(0.8f, 3, LampLens, y: 1.5f));

    public static readonly Attachment Lamp = new("Lamp", "Lights what you aim at. [Weapons/Second Function] switches it.", static shape =>
        shape.In(black).Box(2, -3, 1, 0, 0.7f).In(amber).Tube(1.1f, -5, 1.5f, y: 1.5f)
            .In(black).Tube(1.1f, 1.5f, 3, y: 1.5f, frontRadius: 1.5f).Tube(1.5f, 3, LampLens, y: 1.5f)
            .In(Paint.Cream).Tube(1.25f, 4.9f, LampLens + 0.1f, y: 1.5f));

    public static readonly Attachment Launcher = new("Launcher", "Aim, and [Weapons/Second Function] lobs a grenade.", static shape => shape
        .In(black).Box(3, -12, 6, -1.2f, 0.4f).Box(4.4f, -13, -8, -5.6f, -0.6f)
        .In(olive).Tube(2.6f, -8, LauncherMouth, y: LauncherBore).In(amber).Tube(2.65f, 9, 10.5f, y: LauncherBore)
        .In(black).Tube(2.75f, -5, -4, y: LauncherBore).Tube(2.75f, -2, -1, y: LauncherBore).Tube(2.75f, 1, 2, y: LauncherBore)
        .In(bore).Tube(2.1f, 12.9f, LauncherMouth + 0.1f, y: LauncherBore));

    /// <summary>
    /// Has to come after the seven above: static fields are filled in the order written, and it
    /// would hold nulls otherwise.
    /// </summary>
    public static readonly Attachment[] All = [Reflex, Scope, Silencer, Drum, Laser, Lamp, Launcher];

    /// <summary>
    /// Fourteen points round a circle, as depth and height, beginning at the top. For radius 7 and
    /// y -9, i = 0 gives (0, -2) and i = 7 about (0, -16); i stops at 13, because 14 would repeat
    /// the first point.
    /// </summary>
    static (float Z, float Y)[] Round(float radius, float y) =>
        [.. Enumerable.Range(0, 14).Select(i => (radius * MathF.Sin(i * MathF.Tau / 14), y + radius * MathF.Cos(i * MathF.Tau / 14)))];
}
