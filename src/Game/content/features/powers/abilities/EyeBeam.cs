namespace Game.Content;

/// <summary>Laser vision as one sees and feels it: a red beam from the head to what the view rests on, which burns.</summary>
public sealed class EyeBeam : Component
{
    const float Reach = 40, DamagePerSecond = 30, Width = 0.06f;
    static readonly Color red = Color.Hex(0xFF3B30);

    public SceneObject Hero;
    public Transform Head, View, Spot;
    public LineRenderer Line;

    protected override void OnLateFrame()
    {
        if (!Line) return;
        // from beside the hero, so that he is not in his own way
        var from = View.Position + View.Forward * (Vector3.Dot(Head.Position - View.Position, View.Forward) + 0.6f);
        var hits = Physics.Raycast(from, View.Forward, out var hit, Reach, Masks.Ground | Masks.Characters, hitTriggers: false);
        Spot.Position = hits ? hit.Point : from + View.Forward * Reach;
        // out of his own eyes it comes in from below, or the lens would be inside it
        var isOwnView = Vector3.Distance(View.Position, Head.Position) < 0.5f;
        Line.StartWidth = isOwnView ? Width / 4 : Width;
        Line.SetPoint(0, isOwnView ? View.Position + View.Forward * 0.3f - View.Up * 0.25f : Head.Position + Head.Up * 0.08f);
        Line.SetPoint(1, Spot.Position);
        if (!hits || Time.Delta == 0 || projectileSystem.isPartOf(hit.Collider, Hero)) return;
        applyDamage.checkHealth(SceneObject, hit.Collider.SceneObject, DamagePerSecond * Time.Delta, -View.Forward, hit.Point, Hero,
            damageConstant: true, searchClosestWeakSpot: false, ignoreShield: false, ignoreDamageInScreen: true,
            canActivateReactionSystemTemporally: false, damageReactionID: -1, damageTypeID: -1);
    }

    internal static void AddTo(Character character)
    {
        var beam = character.AddBelow<EyeBeam>("Eye Beam");
        beam.Hero = character.Body;
        beam.Head = character.Bone(HumanBone.Head);
        beam.View = character.View.mainCameraTransform;
        var line = beam.Line = beam.SceneObject.AddComponent<LineRenderer>();
        line.PointCount = 2;
        line.EndWidth = 0.12f;
        line.StartColor = red;
        line.EndColor = red;
        beam.Spot = Sparks.Add(beam.Transform, ShotEffects.Fire, rate: 120, size: 0.25f).Transform;
        beam.SceneObject.SetActive(false);

        var vision = character.Add<laserVisionSystem>();
        vision.laserObject = beam.SceneObject;
        vision.laserPositionTransform = beam.View;
        vision.laserDirectionTransform = beam.View;
        vision.mainLayermask = Masks.Ground;
        vision.laserRaycastDistance = Reach;
        vision.minLaserMovementToActivateSlice = 0.3f;
        AddCut(character, vision, beam.View);

        var ability = character.Ability("Laser Vision", Glyphs.Eye, "Burns and cuts what you look at for four seconds.")
            .Lasting(4, rest: 5).Costing(30, toggles: true).OnPress(vision, static vision => vision.toggleLaserVisionActiveState());
        ability.eventToDeactivateAbility.Bind(vision, static vision => vision.setLaserVisionActiveState(false));
    }

    /// <summary>A flat box about the spot, in the plane of view and sweep.</summary>
    static void AddCut(Character character, laserVisionSystem vision, Transform view)
    {
        var plane = vision.cutParentRefence = new SceneObject("Laser Cut", view).Transform;
        vision.cutPositionTransform = vision.cutDirectionTransform = vision.planeDefiner1 = Point(new(0, 0, 1.5f));
        (vision.planeDefiner2, vision.planeDefiner3) = (Point(new(0, 0, 2.5f)), Point(new(1, 0, 1.5f)));
        vision.cutOverlapBoxSize = new(1.5f, 0.1f, 1.5f);
        vision.mainSliceSystem = plane.SceneObject.AddComponent<sliceSystem>();
        vision.mainSliceSystem.playerGameObject = character.Body;
        vision.mainSliceSystem.targetToDamageLayer = Masks.LooseThings;
        vision.mainSliceSystem.activateRigidbodiesOnNewObjects = true;

        Transform Point(Vector3 place)
        {
            var point = new SceneObject("Point", plane).Transform;
            point.LocalPosition = place;
            return point;
        }
    }
}
