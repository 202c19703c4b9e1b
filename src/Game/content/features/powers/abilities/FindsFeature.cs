using Game.City;
using Game.Shell;

namespace Game.Content;

/// <summary>Most abilities must be found. They hover where they are best tried; who has touched one keeps it for good.</summary>
public sealed class FindsFeature : Feature
{
    const float Apart = 1.3f;

    /// <summary>Each row begins so far from a spot, and runs eastwards.</summary>
    static readonly (string Spot, Vector3 Offset, string[] Abilities)[] rows =
    [
        ("Before The Meteorite", new(-3.2f, 0, -2.5f), ["Teleport", "Stealth", "Slam", "Fire Wave", "Laser Vision"]),
        ("Before The Meteorite", new(-3.2f, 0, 1.5f), [Abilities.Jetpack, "Scanner", Siphon.Ability]),
        ("Remote Yard", new(0.4f, 0, -2.2f), [RemoteFeature.Sphere, RemoteFeature.Control]),
        ("Gravity Tower", new(0, 0, -2), [GravityAbilities.Gravity]),
        ("Running Wall", new(2, 0, 0), [GravityAbilities.WallWalk]),
        ("Before The Crates", new(2, 0, 1.5f), [GrabAbilities.Telekinesis, GrabAbilities.Gather]),
        ("Avenue Roof", new(3, 0, 3), [Abilities.Fly]),
    ];

    static SceneObject Template => field ? field : field = MakeTemplate();

    public static IEnumerable<string> All => rows.SelectMany(static row => row.Abilities);

    /// <summary>For this life only: nothing is stored.</summary>
    public static void GiveAll(playerAbilitiesSystem abilities) => abilities.enableAbilityGroupByName([.. All]);

    static bool IsFound(string ability) => Stored.IsOn(Stored.FoundAbility + ability);

    public override void AddParts(Character player) => player.Add<Memory>();

    public override void Wire(Character player)
    {
        var abilities = player.Get<Memory>().Abilities = player.Hub.mainPlayerAbilitiesSystem;
        foreach (var name in All)
            (abilities.getAbilityByName(name) is var ability && ability ? ability : throw WiringException.Unknown("ability", name))
                .abilityEnabled = false;
    }

    public override void Furnish(CityPlan city)
    {
        foreach (var (spot, offset, abilities) in rows)
            for (var i = 0; i < abilities.Length; i++)
                if (!IsFound(abilities[i]))
                    Lay(abilities[i], Spot.Find(spot).Transform.Position + offset + new Vector3(i * Apart, 1.1f, 0));
    }

    static void Lay(string ability, Vector3 middle)
    {
        var thing = SceneObject.Instantiate(Template, middle, Quaternion.Identity);
        thing.Name = ability + " Find";
        thing.GetComponent<Find>().abilityName = ability;
        foreach (var label in thing.GetComponentsInChildren<WorldText>()) label.Text = ability;
        // a dozen of them lie in one block
        MapMarkers.Add(thing, MapIcons.Ability, ability).extraIconSizeOnMap = -9;
    }

    static SceneObject MakeTemplate()
    {
        var gem = new MeshBuilder().In(MapIcons.AbilityColor).Pillar(default, 0.16f, 0.24f, 0, sides: 6)
            .Pillar(Vector3.Down * 0.24f, 0.001f, 0.24f, 0.16f, sides: 6);
        var pickup = Pickups.ByTouch<Find>("Ability", ThingModels.Of("Ability", gem), expires: false).mainPickupObject;
        pickup.staticPickUp = true;
        pickup.usePickupIconOnScreen = false;
        pickup.usableByVehicles = false;

        var board = Figures.Show("Board", pickup.Transform, Shapes.Box, Paint.Material(Paint.Iron), Vector3.Up * 0.42f).Transform;
        board.LocalScale = new(0.7f, 0.13f, 0.02f);
        var near = pickup.SceneObject.AddComponent<NamedFromNear>();
        near.Parts.Add(board.SceneObject);
        foreach (var yaw in new[] { 0, 180 })
        {
            var place = Marks.Put("Label", pickup.Transform, Maths.Yawed(new(0, 0.42f, -0.02f), yaw), new(0, yaw, 0));
            var label = place.SceneObject.AddComponent<WorldText>();
            label.Size = 0.09f;
            label.Bold = true;
            near.Parts.Add(place.SceneObject);
        }
        return pickup.SceneObject;
    }

    /// <summary>A dozen gems hover side by side, and their names would hide what lies behind, above all the hero.</summary>
    sealed class NamedFromNear : Component
    {
        const float TooNear = 1.5f, Reach = 9;

        public List<SceneObject> Parts = [];

        protected override void OnFrame()
        {
            var isNear = Camera.Main &&
                Vector3.Distance(Camera.Main.Transform.Position, Transform.Position) is > TooNear and < Reach;
            if (Parts[0].ActiveSelf == isNear) return;
            foreach (var part in Parts) part.SetActive(isNear);
        }
    }

    sealed class Find : abilityPickup
    {
        /// <summary>Another shape has its own abilities, and would drop this one.</summary>
        public override bool checkIfCanBePicked() =>
            base.checkIfCanBePicked() && hub.GetComponent<Shapeshifter>() is { Current: Transformations.Hero };

        protected override string give()
        {
            Settings.SetInt(Stored.FoundAbility + abilityName, 1);
            mainPickupObject.pickupIcon = hub.mainPlayerAbilitiesSystem.getAbilityByName(abilityName).abilityTexture;
            return base.give();
        }
    }

    sealed class Memory : Component
    {
        public playerAbilitiesSystem Abilities;

        protected override void OnCreate()
        {
            if (Abilities) Abilities.enableAbilityGroupByName([.. All.Where(IsFound)]);
        }
    }
}
