using Game.City;

namespace Game.Content;

/// <summary>A floating target. It shows every hit, goes under when it has had enough, and comes up again.</summary>
public sealed class TargetBuoy : healthManagement
{
    public const string Mark = "target";
    const float Health = 60, SecondsBelow = 8, Depth = 5, Speed = 2;

    static readonly Prop shape = new(new MeshBuilder().In(Paint.Cream).Pillar(new(0, -0.5f, 0), 0.9f, 1, 0.8f, 12)
        .In(Paint.Lacquer).Pillar(new(0, 0.5f, 0), 0.7f, 1.2f, 0.35f, 12).In(Paint.Cream).Pillar(new(0, 1.7f, 0), 0.35f, 0.5f, 0.2f, 12)
        .Build("Target Buoy"), default);

    float damage, riseTime, sunk, lean;
    Vector3 place;

    public static void Add(Site site, Vector3 water)
    {
        var thing = Figures.Show("Target Buoy", site.Root, shape.Mesh, Paint.Material(Color.White), water);
        thing.Tag = Mark;
        thing.Layer = GameLayers.Vehicles;
        var hull = thing.AddComponent<CapsuleCollider>();
        hull.Radius = 0.75f;
        hull.Height = 2.9f;
        hull.Centre = new(0, 0.85f, 0);
        thing.AddComponent<Body>().IsKinematic = true;
        thing.AddComponent<TargetBuoy>();
    }

    protected override void OnCreate() => place = Transform.Position;

    protected override void OnPhysicsStep()
    {
        var below = Time.Now < riseTime;
        if (!below && damage >= Health) damage = 0;
        sunk = Maths.MoveTowards(sunk, below ? Depth : 0, Speed * Time.Delta);
        lean = Maths.MoveTowards(lean, 0, 30 * Time.Delta);
        var swell = MathF.Sin(Time.Now * 1.3f + place.X);
        Transform.SetPositionAndRotation(place + Vector3.Up * (swell * 0.12f - sunk), Quaternion.Euler(swell * 4 + lean, 0, 0));
    }

    /// <summary>Whatever runs into it pushes it under, and passes.</summary>
    protected override void OnContactStay(Contact contact)
    {
        if (contact.Collider && contact.Collider.SceneObject.Layer == GameLayers.Vehicles) riseTime = MathF.Max(riseTime, Time.Now + 1);
    }

    public override void setDamageWithHealthManagement(float damageAmount, Vector3 fromDirection, Vector3 damagePos, SceneObject attacker,
        SceneObject projectile, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield, bool ignoreDamageInScreen,
        bool damageCanBeBlocked, bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID)
    {
        if (damage >= Health) return;
        damage += damageAmount;
        lean = MathF.Min(lean + damageAmount, 25);
        if (damage >= Health) riseTime = Time.Now + SecondsBelow;
    }

    public override SceneObject getCharacterOrVehicleWithHealthManagement() => SceneObject;
    public override Transform getPlaceToShootWithHealthManagement() => Transform;
    public override SceneObject getPlaceToShootGameObjectWithHealthManagement() => SceneObject;
}
