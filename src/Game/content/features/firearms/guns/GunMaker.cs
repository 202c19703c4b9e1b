namespace Game.Content;

/// <summary>Makes one gun for one character: its objects here, its poses in the files of the two views. The weapon builder
/// fits model and name, the pose tool pastes the preset of its stance; neither stays on the finished gun.</summary>
sealed partial class GunMaker(Character character, playerWeaponsManager manager, Gun gun)
{
    readonly GunModel model = gun.Model;
    IKWeaponSystem poses;
    playerWeaponSystem firing;
    GunHandling handling;
    weaponTransformInfoSystem poseTool;

    Transform Root => poses.Transform;

    public IKWeaponSystem Make()
    {
        AddObjects();
        AddThirdPerson();
        if (character.IsPlayer)
        {
            AddFirstPerson();
            SetShakes();
        }
        PastePreset();
        // it waits at its holster, below the object that it comes back to when it is drawn
        gun.Holster.Kept.OnSide(!gun.LeftHanded).Put(firing.Transform);
        gun.Finish?.Invoke(character, poses);
        return poses;
    }

    void AddObjects()
    {
        poses = new SceneObject(gun.Name, manager.weaponsParent).AddComponent<IKWeaponSystem>();
        firing = new SceneObject("Weapon", Root).AddComponent<playerWeaponSystem>();
        var mesh = new SceneObject("Mesh", firing.Transform);
        var handled = Build(mesh);
        poseTool = Root.SceneObject.AddComponent<weaponTransformInfoSystem>();

        poses.weaponName = gun.Name;
        poses.weaponGameObject = firing.SceneObject;
        poses.weaponTransform = firing.Transform;
        poses.weaponSystemManager = firing;
        poses.weaponsManager = manager;
        poses.layer = Masks.Scenery | Masks.Vehicles;
        poses.hideWeaponIfKeptInThirdPerson = gun.HiddenWhenKept;
        // the hand's way to the holster hangs below this object, so it has to stay with the body
        poses.parentWeaponOutsidePlayerBodyWhenNotActive = false;
        poses.ignoreCrouchWhileWeaponActive = false;

        handling = Root.SceneObject.AddComponent<GunHandling>();
        handling.Poses = poses;
        handling.Handled = handled;
        handling.Model = model;
        handling.Stance = gun.Stance;
        handling.Magazine = handled.FindChild(nameof(model.Magazine));
        handling.Slide = handled.FindChild(nameof(model.Slide));
        handling.Round = handled.FindChild(nameof(model.Round)).SceneObject;
        handling.LeftHanded = gun.LeftHanded;
        character.Get<GunArms>().Guns.Add(handling);

        var settings = firing.weaponSettings;
        settings.weaponMesh = mesh;
        settings.weaponParent = character.Bone(gun.Holster.Bone);
        firing.useHumanBodyBonesEnum = true;
        firing.weaponParentBone = gun.Holster.Bone;
        firing.layer = Masks.Targets;
        settings.projectilePosition.Add(((Placement)model.Muzzle).Mark("Muzzle", handled));
        settings.shellPosition.Add(((Placement)model.ShellPort).Mark("Shell Port", handled));
        gun.Load(firing);
        if (settings.weaponUsesAmmo)
            settings.ammoName = gun.Ammo?.Name ?? throw new WiringException($"the gun \"{gun.Name}\" has a magazine and no ammunition");
        settings.numberKey = Array.IndexOf(Guns.All, gun) + 1;
    }

    /// <summary>Answers with the model as it sits in the gun. The manager lists all guns at once, later.</summary>
    Transform Build(SceneObject mesh)
    {
        var drawing = SceneObject.Template(gun.Name + " Model");
        var drawn = model.Make(drawing.Transform);
        var part = new weaponBuilder.partInfo { Name = "Model", weaponMeshParent = mesh.Transform, newWeaponMesh = drawn };
        var name = drawn.Name;

        var builder = Root.SceneObject.AddComponent<weaponBuilder>();
        builder.weaponName = gun.Name;
        builder.mainIKWeaponSystem = poses;
        builder.mainPlayerWeaponSystem = firing;
        builder.weaponMeshParent = mesh;
        builder.weaponPartInfoList = [part];
        builder.showDebugLog = false;
        builder.buildWeapon();
        SceneObject.DestroyNow(builder);
        SceneObject.DestroyNow(drawing);
        part.currentWeaponMesh.Name = name;
        return part.currentWeaponMesh.Transform;
    }

    /// <summary>A marker for each of these poses, which <see cref="PastePreset"/> puts in its place.</summary>
    Transform AddMarkers(string list, (string Name, Placement Spot)[] preset)
    {
        var group = new SceneObject(list, Root).Transform;
        foreach (var pose in preset) _ = new SceneObject(pose.Name, group);
        poseTool.newListToAddName = list;
        poseTool.newListToAddParent = group;
        poseTool.addNewList();
        return group;
    }

    void PastePreset()
    {
        poseTool.mainWeaponTransformData = GunPresets.Of(gun.Stance, gun.LeftHanded);
        poseTool.showDebugLog = false;
        poseTool.pasteTransformValuesToBuffer();
        SceneObject.DestroyNow(poseTool);
    }

    /// <summary>What is the same in both views.</summary>
    void SetRecoilAndBlow(IKWeaponInfo view)
    {
        // a leg of the recoil lasts half a second divided by its speed
        view.recoilSpeed = 14;
        view.endRecoilSpeed = 0.5f / gun.Settles;
        view.useExtraRandomRecoil = true;
        view.extraRandomRecoilPosition = new Vector3(0.1f, 0.1f, 0.2f) * gun.Kick;
        view.extraRandomRecoilRotation = new(0.25f * gun.Rise, 0.7f, 2);

        view.useMeleeAttack = view.useCustomMeleeAttackLayer = view.canActivateReactionSystemTemporally = view.applyMeleeAtackForce = true;
        view.customMeleeAttackLayer = Masks.Targets;
        view.meleeAttackRaycastDistance = 1.7f;
        view.meleeAttackRaycastRadius = 0.05f;
        view.meleeAttackDamageAmount = gun.BlowDamage;
        view.meleeAttackForceAmount = 3;
        view.meleeAttackForceMode = ForceMode.Impulse;

        // as a punch sounds and looks
        var (air, flesh) = (SurfaceOf(Impacts.Air), SurfaceOf(Impacts.Flesh));
        view.useMeleeAttackSound = view.useMeleeAttackParticles = true;
        view.meleeAttackAirSound = air.soundsList[0];
        view.meleeAttackSurfaceSound = flesh.soundsList[0];
        view.meleeAttackParticles = flesh.particlesOnSurface;

        static grabbedObjectMeleeAttackSystem.surfaceInfoOnMeleeAttack SurfaceOf(string name) =>
            Impacts.Surfaces().Find(surface => surface.surfaceName == name);
    }

    /// <summary>The harder a gun kicks, the more the picture jolts.</summary>
    void SetShakes()
    {
        poses.sameValueBothViews = true;
        poses.thirdPersonshotShakeInfo = Shake(degrees: gun.Kick * 12, seconds: gun.Settles);
        poses.thirdPersonWeaponInfo.useMeleeAttackShakeInfo = poses.firstPersonWeaponInfo.useMeleeAttackShakeInfo = true;
        (poses.thirdPersonMeleeAttackShakeInfo, poses.firstPersonMeleeAttackShakeInfo) = (Shake(0.7f, 0.15f), Shake(1.2f, 0.15f));

        static weaponShotShakeInfo Shake(float degrees, float seconds) =>
            new() { shotForce = 45, shakeSmooth = 20, shakeDuration = seconds, shakeRotation = new Vector3(1, 0.3f, 0.6f) * degrees };
    }

    Placement Kicked(Placement pose, float share = 1) =>
        pose.Moved(0, gun.Kick * share * 0.15f, -gun.Kick * share, pitch: -gun.Rise * share);

    /// <summary>A smooth way through the spots. Between two of them the gun turns to the second.</summary>
    static BezierSpline Way(string name, Transform parent, params Placement[] spots)
    {
        var way = new SceneObject(name, parent).AddComponent<BezierSpline>();
        way.setAnchors(Array.ConvertAll(spots, spot => spot.Place));
        way.lookDirectionList = [.. spots.Skip(1).Select(spot => spot.Mark("Look", way.Transform))];
        return way;
    }
}
