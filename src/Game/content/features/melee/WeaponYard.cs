namespace Game.Content;

/// <summary>At the Dojo: every melee weapon on a stand, somebody to try it on, and a wall to throw the hammer at.</summary>
static class WeaponYard
{
    const float StandHeight = 0.8f;

    static SceneObject pell, fencer;

    public static void AddTo(Site dojo)
    {
        if (!pell) pell = Dummy.Template("Pell", Looks.Thug);
        if (!fencer)
            fencer = Dummy.Template("Fencer", Looks.Brute, new FistsFeature(), new MeleeFeature { Holds = Arms.Bat, Strength = 0.25f });

        var yard = new Site("Weapon Yard", new(13, 0, -12), dojo.Root);
        yard.Box("Mat", Vector3.Zero, new(16, 0.02f, 10), Color.Hex(0x42607A), solid: false);
        yard.Box("Throwing Wall", new(0, 0, 7), new(5, 3.5f, 0.5f), Paint.Wood);
        yard.Spot("Pell Mat", new(-5, 0, -3));
        yard.Spot("Throwing Line", new(0, 0, -3));
        yard.Spot("Fencing", new(5, 0, -3));
        Dummy.Put(yard, pell, new(-5, 0, 0));
        Dummy.Put(yard, fencer, new(5, 0, 1));

        for (var i = 0; i < Arms.All.Length; i++)
        {
            var top = Stand(yard, Arms.All[i].Name, i);
            SceneObject.Instantiate(Smithy.Template(Arms.All[i]), yard.Root.TransformPoint(top + new Vector3(-0.35f, 0.1f, 0)),
                Quaternion.Euler(0, 90, 90));
        }

        var shield = Site.Space("Shield Place", yard.Root, Vector3.Zero, new(1.6f, 1, 1.8f));
        shield.Transform.LocalPosition = Stand(yard, Arms.Shield, Arms.All.Length) + Vector3.Up * 0.3f;
        shield.AddComponent<ShieldPlace>();
        Smithy.Model(Arms.Shield, Arms.DrawShield, shield.Transform);

        InfoPanel.At(yard, new(-8.5f, 0, -5.5f), "Melee Weapons",
            "[Grab Objects/Melee Attack] strikes, [Grab Objects/Heavy Melee Attack] strikes hard, [Grab Objects/Block Attack] blocks. " +
            "The shield goes with the sword. Put one weapon away to take another.");
        InfoPanel.At(yard, new(2.5f, 0, -3), "Hammer",
            "While you block, [Grab Objects/Heavy Melee Attack] throws the hammer, and calls it back. Hold it to mark several enemies. " +
            "[Grab Objects/Block Attack] takes you to where it sticks.");
    }

    /// <summary>Returns the middle of its top.</summary>
    static Vector3 Stand(Site yard, string name, int place)
    {
        var foot = new Vector3(-5 + 3 * place, 0, -7.5f);
        yard.Box("Stand", foot, new(1.4f, StandHeight, 0.6f), Paint.Lacquer);
        yard.Spot(name + " Stand", foot + new Vector3(0, 0, 0.9f), yaw: 180);
        return foot + Vector3.Up * StandHeight;
    }
}

/// <summary>Whoever steps up to it takes the shield.</summary>
public sealed class ShieldPlace : Component
{
    protected override void OnTriggerEnter(Collider other)
    {
        var carrier = other.SceneObject.Tag == Tags.Player ? other.GetComponent<meleeWeaponsGrabbedManager>() : null;
        if (carrier && carrier.equipShield(Arms.Shield)) SceneObject.SetActive(false);
    }
}
