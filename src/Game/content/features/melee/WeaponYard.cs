/*
 * Builds a practice yard beside the Dojo. AddTo lays out the mat, dummies, stands, straw and
 * panels in places relative to the yard, and leaves the wheel and the weapon stands to its two
 * helpers. The spots mark where to stand before each thing. The dummies' templates are kept in
 * static fields, so a later call can use them again.
 */
namespace Game.Content;

/// <summary>At the Dojo: every melee weapon on a stand, somebody to try it on, and a wall to throw the hammer at.</summary>
static class WeaponYard
{
    const float StandHeight = 0.8f;

    static SceneObject pell, fencer;

    public static void AddTo(Site dojo)
    {
        // Only the template is shared; Dummy.Put below places a dummy from it in each new yard.
        if (!pell) pell = Dummy.Template("Pell", Looks.Thug);
        if (!fencer)
            fencer = Dummy.Template("Fencer", Looks.Brute, new FistsFeature(), new MeleeFeature { Holds = Arms.Bat, Strength = 0.25f });

        var yard = new Site("Weapon Yard", new(13, 0, -12), dojo.Root);
        yard.Box("Mat", Vector3.Zero, new(16, 0.02f, 10), Color.Hex(0x42607A), solid: false);
        yard.Box("Throwing Wall", new(0, 0, 7), new(5, 3.5f, 0.5f), Paint.Wood);
        yard.Spot("Pell Mat", new(-5, 0, -3));
        yard.Spot("Throwing Line", new(0, 0, -3));
        yard.Spot("Fencing", new(5, 0, -3));
        AddTurningTarget(yard);
        Dummy.Put(yard, pell, new(-5, 0, 0));
        Dummy.Put(yard, fencer, new(5, 0, 1));

        // The shield comes after all the arms, so a new arm moves its stand 2.5 to the right. The
        // panels below have fixed places and do not move along.
        foreach (var (i, name) in Arms.All.Select(static arm => arm.Name).Append(Arms.Shield).Index()) AddStand(yard, name, i);

        yard.Box("Oil Stand", new(-7.4f, 0, -6), new(0.6f, StandHeight, 0.6f), Paint.Lacquer);
        // The flask gets its mark 0.14 above the top of the stand, at a height of 0.94.
        Pickups.Stock(Marks.Put(ViperOil.Name, yard.Root, new(-7.4f, StandHeight + 0.14f, -6)).SceneObject, ViperOil.Name);
        yard.Spot("Before The Viper Oil", new(-7.4f, 0, -5));

        // Stands 1.1 before the middle one of the three rolls.
        yard.Spot("Before The Straw", new(-6, 0, 8.4f));
        Loads.Barbell(yard, new(8.6f, 0, 1));
        yard.Spot("Before The Barbell", new(8.6f, 0, 0));
        SawBlade.Put(yard, new(-8.8f, 0, 10.5f));
        foreach (var x in new[] { -7.5f, -6, -4.5f }) StrawRoll.Put(yard, new(x, 0, 9.5f));
        InfoPanel.At(yard, new(-9.5f, 0, 8), "Cutting",
            "The sword cuts straw. While you block with it, [Grab Objects/Heavy Melee Attack] begins and ends aimed cuts: " +
            "turn the line as you would the view, and cut with [Grab Objects/Melee Attack].", reach: 1.5f);

        InfoPanel.At(yard, new(-8.5f, 0, -5.5f), "Melee Weapons",
            "[Grab Objects/Melee Attack] strikes, [Grab Objects/Heavy Melee Attack] strikes hard, [Grab Objects/Block Attack] blocks. " +
            "The shield goes with the sword. Weapons wear out; [Activate Device] takes a new one.");
        InfoPanel.At(yard, new(1.4f, 0, -5.5f), "Hammer",
            "While you block, [Grab Objects/Heavy Melee Attack] throws the hammer, and calls it back. Hold it to mark several enemies. " +
            "[Grab Objects/Block Attack] takes you to where it sticks.", reach: 1.5f);
        InfoPanel.At(yard, new(5, 0, -5.5f), Arms.Staff.Name,
            "With the staff, [Grab Objects/Heavy Melee Attack] sends a bolt where you look. Keep it down for a stream of sparks.",
            reach: 1.5f);
    }

    /// <summary>A target that goes round before the wall. What is thrown at it follows it.</summary>
    static void AddTurningTarget(Site yard)
    {
        // The turn of 90 stands the wheel upright, with its local -Y towards the throwing line. It
        // hangs just before the wall, whose face is at 7 - 0.25 = 6.75. With the target 1.1 out
        // and 0.34 in radius it reaches from about 0.41 to 3.29, within the wall's height of 3.5.
        var hub = Marks.Put("Wheel", yard.Root, new(0, 1.85f, 6.6f), new(90, 0, 0));
        Figures.Show("Spokes", hub, new MeshBuilder().In(Paint.Iron).Block(new(0, -0.03f, 0.55f), new(0.08f, 0.04f, 1.2f))
            .Pillar(new(0, -0.06f, 0), 0.14f, 0.1f).Build("Spokes"), Paint.Material(Color.White));
        // Each smaller disc stands out 0.01 further than the one around it, so the rings show and
        // their faces do not flicker in one plane.
        var rings = new MeshBuilder().In(Color.White).Pillar(new(0, -0.05f, 0), 0.34f, 0.06f, sides: 20)
            .In(Theme.Danger).Pillar(new(0, -0.06f, 0), 0.23f, 0.08f, sides: 20).In(Color.White).Pillar(new(0, -0.07f, 0), 0.1f, 0.1f);
        var target = Figures.Show("Wheel Target", hub, rings.Build("Target"), Paint.Material(Color.White), new(0, 0, 1.1f));
        target.AddComponent<BoxCollider>().Size = new(0.66f, 0.14f, 0.66f);
        // Kinematic, so the turning hub carries it and a hit does not push it away.
        target.AddComponent<Body>().IsKinematic = true;
        target.AddComponent<objectToFollowOnThrowMeleeWeapon>();

        var motor = hub.SceneObject.AddComponent<deviceToActive>();
        motor.centers = [hub.SceneObject];
        var lever = hub.SceneObject.AddComponent<simpleEventSystem>();
        // The button below calls the lever, and the lever's two events pass true or false on to
        // the motor.
        lever.eventToCallOnActivate.Bind(motor, static motor => motor.changeStateMachine(true));
        lever.eventToCallOnDisable.Bind(motor, static motor => motor.changeStateMachine(false));
        Figures.Button(yard, new(3.2f, 0, 5), Theme.Danger, "Turn", "Wheel").Bind(lever, static (lever, _) => lever.activateDevice());
        yard.Spot("Before The Wheel Button", new(3.2f, 0, 4.1f));
    }

    /// <summary>There is always another, for weapons wear out.</summary>
    static void AddStand(Site yard, string name, int place)
    {
        // Place 0 is at x -5, place 1 at -2.5 and place 4 at 5.
        var foot = new Vector3(-5 + 2.5f * place, 0, -7.5f);
        yard.Box("Stand", foot, new(1.4f, StandHeight, 0.6f), Paint.Lacquer);
        // Turned by 180 to look at the stand, which lies towards -Z from here.
        yard.Spot(name + " Stand", foot + new Vector3(0, 0, 0.9f), yaw: 180);
        // The shield stays upright and centred; other weapons are laid on their side and moved
        // 0.35 to the left. The second branch must name Vector3, since var gets its type from
        // there.
        var (shift, turn) = name == Arms.Shield ? (Vector3.Zero, new(0, 180, 0)) : (Vector3.Left * 0.35f, new Vector3(0, 90, 90));
        // The mark is 0.1 above the top of the stand, so the weapon does not start inside it.
        var top = Marks.Put(name + " On Stand", yard.Root, foot + shift + Vector3.Up * (StandHeight + 0.1f), turn);
        Pickups.Stock(top.SceneObject, name);
    }
}
