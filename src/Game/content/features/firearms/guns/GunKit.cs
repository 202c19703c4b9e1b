namespace Game.Content;

/// <summary>Gives a character guns that it can wear, draw, aim, reload and strike with, in both views.</summary>
public static class GunKit
{
    public const string Blow = "Gun Blow";

    /// <summary>The trunk behind a blow. The arms go where the gun takes them.</summary>
    public static void AddClips() => Moves.Add(Blow, () => new KeyPoses(Stances.Stand)
        .Key(0)
        .Key(GunHandling.WoundUp, (ref p) => (p.Spine, p.Head) = (new(-4, 26, 0), new(4, -22, 0)))
        .Key(GunHandling.Lands, (ref p) => (p.Spine, p.Head) = (new(16, -26, 0), new(-10, 22, 0)))
        .Key(GunHandling.Lands + 0.1f, (ref p) => p.Spine = new(14, -30, 0))
        .Key(GunHandling.BlowEnds, (ref p) => p = Stances.Stand));

    public static void AddStates(HumanController animator) => animator.Action(Blow, upperBody: true);

    /// <summary>Makes the places where guns hang, and the guns. The manager has yet to list them.</summary>
    public static IKWeaponSystem[] AddTo(Character character, playerWeaponsManager manager, params Gun[] guns)
    {
        if (!manager.weaponsParent) Prepare(character, manager);
        return Array.ConvertAll(guns, gun => new GunMaker(character, manager, gun).Make());
    }

    static void Prepare(Character character, playerWeaponsManager manager)
    {
        // poses are told from the feet, but go with the chest
        manager.thirdPersonParent = character.Bone(HumanBone.UpperChest);
        Placement feet = -Skeleton.Place(HumanBone.UpperChest);
        manager.weaponsTransformInThirdPerson = feet.Mark("Guns In Third Person", manager.thirdPersonParent);
        manager.weaponsParent = feet.Mark("Guns", manager.thirdPersonParent);
        manager.firstPersonParent = manager.mainCameraTransform = character.View.mainCameraTransform;
        manager.weaponsTransformInFirstPerson = new SceneObject("Guns In First Person", manager.firstPersonParent).Transform;

        manager.rightHandTransform = character.Bone(HumanBone.RightHand);
        manager.leftHandTransform = character.Bone(HumanBone.LeftHand);
        manager.rightHandMountPoint = new SceneObject("Gun In Right Hand", manager.rightHandTransform).Transform;
        manager.leftHandMountPoint = new SceneObject("Gun In Left Hand", manager.leftHandTransform).Transform;

        character.Add<GunArms>().Animator = character.Animator;
        character.Action(Blow, category: CustomAction.Weapon)
            .With(step => step.stopShootOnFireWeapons = true)
            .At(0, manager, Swing)
            .At(GunHandling.Lands, manager, static manager => manager.checkMeleeAttackExternally());
        if (character.IsPlayer)
        {
            manager.weaponsCamera = AddCamera(character.View);
            manager.weaponsLayer = "Weapons";
        }
    }

    static void Swing(playerWeaponsManager manager)
    {
        foreach (var gun in manager.GetComponent<GunArms>().Guns) gun.Strike();
    }

    /// <summary>Draws the gun over the world, so that it never sinks into a wall.</summary>
    static Camera AddCamera(playerCamera view)
    {
        const int guns = 1 << GameLayers.Weapons;
        view.mainCamera.CullingMask &= ~guns;
        var camera = new SceneObject("Gun Camera", view.mainCameraTransform).AddComponent<Camera>();
        camera.Enabled = false;
        camera.Clear = CameraClear.Depth;
        camera.CullingMask = guns;
        camera.Depth = view.mainCamera.Depth + 1;
        // as far as the beam of a laser is seen
        camera.NearPlane = 0.02f;
        camera.FarPlane = 200;
        camera.FieldOfView = 66;
        view.cameraList.Add(camera);
        return camera;
    }
}
