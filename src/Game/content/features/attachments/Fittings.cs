using static Game.Content.Attachments;

namespace Game.Content;

/// <summary>Gives one of the player's guns its places for attachments. Where they are is here; what each does, in the other file.</summary>
sealed partial class Fittings
{
    /// <summary>Panels stand above or below the gun, in shares of the camera's distance.</summary>
    const float Above = 0.37f, Below = -0.36f;
    /// <summary>The camera for guns sees wider than the main one, so the gun is held that much nearer to it.</summary>
    const float NearerInFirstPerson = 0.925f;
    /// <summary>Metres from the grip at which each pistol of a pair is held from the middle, and from the camera.</summary>
    const float PairApart = 0.39f, PairDistance = 0.72f;

    readonly Character player;
    readonly IKWeaponSystem poses;
    readonly playerWeaponSystem gun;
    readonly playerWeaponsManager manager;
    readonly GunHandling handling;
    readonly weaponAttachmentSystem system;
    /// <summary>The point of the gun that the editor looks at, and from how far.</summary>
    readonly Vector3 middle;
    readonly float distance;

    Transform Model => handling.Handled;
    Transform Muzzle => gun.weaponSettings.projectilePosition[0];
    attachmentPlace CurrentPlace => system.attachmentInfoList[^1];

    public static void OnPistol(Character character, IKWeaponSystem poses)
    {
        if (!character.IsPlayer) return;
        var fittings = new Fittings(character, poses, middle: new(0, 0.03f, 0.12f), distance: 0.46f);
        fittings.Place("Muzzle", fittings.Muzzle.LocalPosition, panel: new(0.25f, Above));
        fittings.AddSilencer();
        fittings.Place("Rail", new Placement(0, 0.041f, 0.12f, roll: 180), panel: new(0.15f, Below));
        // without a dot on the screen: there is only one, and a pair of pistols needs two
        fittings.AddLaser(dotOnScreen: false);
        fittings.AddLamp();
    }

    public static void OnRifle(Character character, IKWeaponSystem poses)
    {
        if (!character.IsPlayer) return;
        var fittings = new Fittings(character, poses, middle: new(0, 0.04f, 0.2f), distance: 0.76f);
        fittings.AddUpperPlaces();
        fittings.Place("Magazine", new Vector3(0, 0.01f, 0.122f), panel: new(-0.44f, Below));
        fittings.AddDrum();
        fittings.Place("Under Barrel", new Vector3(0, 0.042f, 0.33f), panel: new(0, Below));
        fittings.AddLauncher();
        fittings.Place("Muzzle", fittings.Muzzle.LocalPosition, panel: new(0.44f, Below));
        fittings.AddSilencer();
    }

    public static void OnSniperRifle(Character character, IKWeaponSystem poses)
    {
        if (!character.IsPlayer) return;
        var fittings = new Fittings(character, poses, middle: new(0, 0.04f, 0.31f), distance: 0.9f);
        fittings.AddUpperPlaces();
        var scope = fittings.system.attachmentInfoList[0].attachmentPlaceInfoList.Find(static each => each.Name == Scope.Name);
        scope.attachmentEnabled = scope.attachmentActive = true;
        fittings.Place("Muzzle", fittings.Muzzle.LocalPosition, panel: new(0.4f, Below));
        fittings.AddSilencer();
    }

    void AddUpperPlaces()
    {
        Place("Sight", new Vector3(0, 0.105f, 0.07f), panel: new(-0.3f, Above));
        CurrentPlace.noAttachmentText = "IRON SIGHTS";
        CurrentPlace.objectToReplace.Add(Model.FindChild(nameof(GunModel.IronSights)).SceneObject);
        AddReflex();
        AddScope();
        Place("Rail", new Vector3(0, 0.105f, 0.29f), panel: new(0.3f, Above));
        AddLaser(dotOnScreen: true);
        AddLamp();
    }

    Fittings(Character player, IKWeaponSystem poses, Vector3 middle, float distance)
    {
        this.player = player;
        this.poses = poses;
        this.middle = middle;
        this.distance = distance;
        gun = poses.weaponSystemManager;
        manager = poses.weaponsManager;
        handling = poses.GetComponent<GunHandling>();
        system = gun.SceneObject.AddComponent<weaponAttachmentSystem>();
        poses.setWeaponAttachmentSystem(system);

        system.mainAudioSource = gun.weaponEffectsSource;
        system.removeAttachmentSound = FittingSounds.TakeOff;
        system.startEditWeaponSound = ShotSounds.Draw;
        system.stopEditWeaponSound = ShotSounds.PutAway;
        system.useOffsetPanels = system.showCurrentAttachmentHoverInfo = system.disableHUDWhenEditingAttachments = true;
        system.thirdPersonCameraMovementSpeed = 2.5f;
        system.dualWeaponOffsetScale = 0.85f;
        FollowGun();
        SetEditPoses();
    }

    void FollowGun()
    {
        var settings = gun.weaponSettings;
        settings.useStartDrawAction = settings.useStopDrawAction = true;
        settings.startDrawAction.Bind(system, static system => system.checkAttachmentsOnDrawWeapon());
        settings.stopDrawAction.Bind(system, static system => system.checkAttachmentsOnKeepWeapon());
        settings.useSecondaryActionOnDownPress = settings.useSecondaryActionOnHoldPress = settings.useSecondaryActionOnUpPress = true;
        settings.secondaryActionOnDownPress.Bind(system, static system => system.useEventOnPressDown());
        settings.secondaryActionOnHoldPress.Bind(system, static system => system.useEventOnPress());
        settings.secondaryActionOnUpPress.Bind(system, static system => system.useEventOnPressUp());
    }

    /// <summary>Every camera sees the gun squarely from the side and at the same size, so that the panels fit around it.</summary>
    void SetEditPoses()
    {
        var (outside, own) = (poses.thirdPersonWeaponInfo, poses.firstPersonWeaponInfo);
        var view = new Placement(middle + Vector3.Right * distance, Quaternion.Euler(0, -90, 0));
        Placement.Of(outside.editAttachmentPosition).Then(view.OnSide(!handling.LeftHanded)).Put(outside.attachmentCameraPosition);
        new Placement(middle.Z, -middle.Y, distance * NearerInFirstPerson, yaw: -90).Put(own.editAttachmentPosition);
        if (!handling.Stance.OneHanded) return;

        foreach (var right in new[] { true, false })
        {
            var held = new Placement(PairApart, 1.35f, 0.34f, yaw: -90).OnSide(right);
            held.Put(outside.getHandInfo(right).editAttachmentPosition);
            new Placement(0, held.Place.Y + middle.Y, held.Place.Z + PairDistance, yaw: 180)
                .Put(outside.getHandInfo(right).attachmentCameraPosition);
            new Placement(PairApart, -middle.Y, PairDistance * NearerInFirstPerson, yaw: -90).OnSide(right)
                .Put(own.getHandInfo(right).editAttachmentPosition);
        }
    }

    /// <summary>The attachments that follow belong to it.</summary>
    /// <param name="panel">Towards the muzzle and up, from the middle of the picture.</param>
    void Place(string name, Placement spot, Vector2 panel)
    {
        var place = new attachmentPlace { Name = name };
        place.attachmentPlaceTransform = place.offsetAttachmentPointTransform = spot.Mark(name + " Place", Model);
        place.offsetAttachmentPlaceTransform = Panel(middle + new Vector3(0, panel.Y, panel.X) * distance);
        if (handling.Stance.OneHanded)
            place.dualWeaponOffsetAttachmentPlaceTransform = Panel(middle + Vector3.Up * (panel.Y * PairDistance));
        system.attachmentInfoList.Add(place);

        Transform Panel(Placement at) => at.Mark(name + " Panel", Model);
    }

    /// <summary>Not owned until it is picked up.</summary>
    attachmentInfo Add(Attachment kind)
    {
        var attachment = new attachmentInfo
        {
            Name = kind.Name,
            attachmentEnabled = false,
            attachmentGameObject = kind.Show(CurrentPlace.attachmentPlaceTransform),
            selectAttachmentSound = FittingSounds.PutOn,
            useAttachmentHoverInfo = true,
            attachmentHoverInfo = kind.Does,
        };
        attachment.attachmentGameObject.SetActive(false);
        CurrentPlace.attachmentPlaceInfoList.Add(attachment);
        return attachment;
    }
}

static class FittingSounds
{
    public static readonly AudioClip PutOn = ShotSounds.Clacks("Attachment On", (0, 700), (0.09f, 2100));
    public static readonly AudioClip TakeOff = ShotSounds.Clacks("Attachment Off", (0, 1900), (0.07f, 650));
    public static readonly AudioClip SwitchOn = ShotSounds.Clacks("Switch On", (0, 2900));
    public static readonly AudioClip SwitchOff = ShotSounds.Clacks("Switch Off", (0, 2200));
}
