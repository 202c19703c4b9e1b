using Game.Humanoid;

namespace Game.Content;

/// <summary>
/// The arms that the hero sees of himself with bare hands, a blade or a power; guns bring arms of their own. They are his body's, so
/// his animator wakes for them, without a say in how he moves.
/// </summary>
public sealed class SeenArms : Component
{
    public const string Hand = "Own Hand";

    static readonly Dictionary<Build, Mesh> made = [];

    public playerComponentsManager Hub;
    public SkinnedMeshRenderer Body, Arms;

    public static void AddTo(Character player)
    {
        var seen = player.Add<SeenArms>();
        seen.Hub = player.Hub;
        seen.Body = player.Controller.characterMeshGameObject.GetComponent<SkinnedMeshRenderer>();
        seen.Arms = new SceneObject("Seen Arms", seen.Body.Transform.Parent).AddComponent<SkinnedMeshRenderer>();
        seen.Arms.Bones = seen.Body.Bones;
        seen.Arms.RootBone = seen.Body.RootBone;
        seen.Arms.CastsShadow = false;
        seen.Arms.SceneObject.SetActive(false);
    }

    void Wear(Look look)
    {
        if (!made.TryGetValue(look.Build, out var mesh) || !mesh) made[look.Build] = mesh = Cut(look.Build);
        Arms.Mesh = mesh;
        Arms.SharedMaterial = look.Material;
    }

    static Mesh Cut(Build build)
    {
        var body = BodyMesh.Of(build);
        var skin = body.Near;
        var arms = new Mesh
        {
            Name = "Seen Arms",
            Vertices = skin.Vertices,
            Normals = skin.Normals,
            TextureCoordinates = skin.TextureCoordinates,
            BoneWeights = skin.BoneWeights,
            BindPoses = skin.BindPoses,
            Triangles = [.. skin.Triangles.Where((_, corner) => body.Parts[corner / 3] is
                BodyPart.LeftArm or BodyPart.LeftHand or BodyPart.RightArm or BodyPart.RightHand)],
        };
        arms.Changed();
        return arms;
    }

    playerController Hero => Hub.mainPlayerController;
    playerCamera View => Hub.mainPlayerCamera;

    /// <summary>On his own feet or a creature's back; at a wheel, or steering something from afar, others show or hide him.</summary>
    bool IsFirstPerson =>
        View.isFirstPersonActive() && !View.dead && !SitsInVehicle && !Hero.drivingRemotely && !Hero.overridingElement;

    bool SitsInVehicle => Hero.driving && (!Hero.getCurrentVehicle() || Hero.getCurrentVehicle().GetComponent<vehicleHUDManager>());

    /// <summary>A device, a mirror, a talk or a photographer may have the lens, and see him whole.</summary>
    bool LensIsInHisEyes => Vector3.Distance(View.getMainCamera().Transform.Position, View.pivotCameraTransform.Position) < 0.6f;

    protected override void OnFrame()
    {
        var (firstPerson, melee) = (IsFirstPerson, Hub.mainMeleeWeaponsGrabbedManager.mainGrabbedObjectMeleeAttackSystem);
        var looksOut = firstPerson && LensIsInHisEyes;
        var weapon = looksOut && melee && !melee.objectThrown ? melee.currentMeleeWeapon : null;
        HoldWeapon(weapon);
        var look = Transformations.All[GetComponent<Shapeshifter>().Current].Look ?? Looks.Hero;
        var casts = looksOut && !weapon && Hub.mainOtherPowers && Hub.mainOtherPowers.powersModeActive;
        HoldPower(casts ? look : null);
        var armsShow = looksOut && !weapon && !casts && !Hub.mainPlayerWeaponsManager.isUsingWeapons() &&
            !Hero.customCharacterControllerActive;
        if (Arms.SceneObject.ActiveSelf != armsShow) Arms.SceneObject.SetActive(armsShow);
        if (armsShow) Wear(look);
        if (!firstPerson) return;

        Hub.mainPlayerWeaponsManager.weaponsCamera.CullingMask = looksOut ? 1 << GameLayers.Weapons : 0;
        if (Hero.isCharacterMeshShown == looksOut) Hero.setCharacterMeshGameObjectState(!looksOut);
        Hero.setAnimatorState(!looksOut || armsShow || Hero.usingAnimator);
    }

    // ---- a power glows before his eyes: the hand below it

    Look casting;
    SceneObject palm;

    void HoldPower(Look look)
    {
        if (look == casting) return;
        casting = look;
        if (palm) SceneObject.Destroy(palm);
        if (look is null) return;

        var glow = Hub.mainOtherPowers.shootsettings.firstPersonShootPosition;
        var hand = Placement.Holding(new(0, -0.06f, 0), along: new(-0.2f, 0.25f, 1), back: new(0.4f, -1, 0));
        palm = hand.Mark(Hand, glow).SceneObject;
        OwnArms.AddTo(palm.Transform, look, right: true, Placement.Of(glow).Then(hand));
    }

    // ---- a weapon for close combat moves before his eyes by itself: this arm goes with it

    grabPhysicalObjectMeleeAttackSystem held;
    SceneObject arm;
    Transform carriedAt, rest;

    void HoldWeapon(grabPhysicalObjectMeleeAttackSystem weapon)
    {
        if (weapon == held && (!weapon || arm)) return;
        if (arm) SceneObject.Destroy(arm);
        held = weapon;
        if (!weapon) return;

        carriedAt = weapon.Transform.Parent;
        rest = weapon.mainGrabPhysicalObjectSystem.referencePositionFirstPerson;
        var asSeen = Placement.Of(carriedAt).Then(Placement.Of(rest));
        var toWeapon = Quaternion.Conjugate(asSeen.Turn);
        var grip = Placement.Holding(Vector3.Zero, along: Vector3.Transform(new(-0.25f, 0.35f, 1), toWeapon),
            back: Vector3.Transform(Vector3.Right, toWeapon));
        arm = new(Hand, weapon.Transform);
        OwnArms.AddTo(grip.Mark("Grip", arm.Transform), Looks.Hero, right: true, asSeen.Then(grip));
    }

    /// <summary>The wrist does most of a swing: an arm as stiff as the blade would sweep through the picture.</summary>
    protected override void OnLateFrame()
    {
        const float stiffness = 0.25f;
        if (arm && held && carriedAt && rest)
            arm.Transform.Rotation = Maths.Slerp(carriedAt.Rotation * rest.LocalRotation, held.Transform.Rotation, stiffness);
    }
}
