/*
 * Lays out a practice yard for the powers in the Lab and runs its two switches. AddTo builds the
 * site once and gives the PowerYard component its marks and its ball. After that the ground button
 * calls CallDummies and the knob on the mast calls TossBall. The crystals work without the
 * component, since their pickups carry the name of the power they teach.
 */
using Game.City;

namespace Game.Content;

/// <summary>The Lab's east side: dummies on call, things to push and tie, two powers to find, and a switch out of reach.</summary>
public sealed class PowerYard : Component
{
    const float SecondsOfFlight = 4;

    /// <summary>
    /// Built at the first call and kept for later ones; being static, it is shared by all yards.
    /// </summary>
    static SceneObject dummy;

    public Transform[] Marks = [];
    public SceneObject Ball;

    /// <summary>
    /// One place for each mark. CallDummies uses the mark's index here, so a fourth mark in AddTo
    /// needs a longer array.
    /// </summary>
    readonly playerComponentsManager[] called = new playerComponentsManager[3];
    Routine flight;

    /// <summary>Fresh ones, in place of the last.</summary>
    public void CallDummies()
    {
        if (!dummy) dummy = Character.AI("Volunteer", Looks.Thug, Tags.Enemy).Root;
        foreach (var (i, mark) in Marks.Index())
        {
            // The component may sit below the top of the character, so the root is destroyed to
            // take all of it away. At the first call the places are empty and nothing is
            // destroyed.
            if (called[i]) SceneObject.Destroy(called[i].Transform.Root.SceneObject);
            // The marks lie at z 5.5 and the casting line at z -4, so the half turn makes the
            // volunteers face whoever casts.
            called[i] = Character.Spawn(dummy, mark.Position, yaw: Transform.EulerAngles.Y + 180);
        }
    }

    public void TossBall()
    {
        // Without this, the wait of the last toss would still run: a second press after three
        // seconds would lose its ball one second later.
        StopRoutine(flight);
        Ball.SetActive(false);
        // Speed left over from the last flight would otherwise add to the new throw.
        Ball.GetComponent<Body>().Velocity = Vector3.Zero;
        Ball.SetActive(true);
        flight = StartRoutine(PutBallAway());
    }

    IEnumerator PutBallAway()
    {
        yield return Wait.Seconds(SecondsOfFlight);
        Ball.SetActive(false);
    }

    internal static void AddTo(Site lab)
    {
        var site = new Site("Power Yard", new(16, 0, 2), lab.Root);
        // Turns the root before anything is placed, so the positions below are in the yard's own,
        // turned coordinates.
        site.Root.LocalEulerAngles = new(0, 90, 0);
        var yard = site.Root.SceneObject.AddComponent<PowerYard>();
        site.Spot("Casting Line", new(0, 0, -4));
        site.Floor(new(0.7f, 0, 0.9f), new(7.6f, 11.4f), Color.Hex(0xA79BC9));
        InfoPanel.At(site, new(3.6f, 0, -4.8f), "Powers",
            "Hold [Weapon Wheel] and choose Powers. [Cast] casts, [Aim Power] aims; hold [Power Wheel] for another power.\n" +
            "The two crystals teach new ones. Far Hand reaches the switch on the mast.", reach: 2);

        yard.Marks = [.. new[] { -2.2f, 0, 2.2f }.Select(x => site.Spot("Volunteer's Mark", new(x, 0, 5.5f)).Transform)];
        foreach (var mark in yard.Marks)
            site.Decor(Shapes.Cylinder, mark.LocalPosition + Vector3.Up * 0.02f, tint: PowerRecipes.Violet, scale: new(1.3f, 0.04f, 1.3f));
        Figures.Button(site, new(-2, 0, -1.5f), Theme.Danger, "Call", "Volunteers").Bind(yard, static (yard, _) => yard.CallDummies());
        site.Spot("Before The Volunteer Button", new(-2, 0, -2.5f));
        foreach (var x in new[] { -2f, 2f }) Loads.Crate(site, new(x, 0, 2)).Name = x < 0 ? "West Crate" : "East Crate";

        AddCrystal(site, new(3.4f, 0, 1), PowerRecipes.SeekersName, Color.Hex(0xFFC933));
        AddCrystal(site, new(3.4f, 0, -2), ObjectPowers.FarHandName, Color.Hex(0xB5E655));
        AddMast(site, yard, new(3.8f, 0, 4.5f));
    }

    static void AddCrystal(Site site, Vector3 foot, string power, Color color)
    {
        site.Box("Pedestal", foot, new(0.4f, 0.9f, 0.4f), Paint.Steel);
        var model = SceneObject.Template(power);
        Figures.Show("Crystal", model.Transform, new MeshBuilder().In(color).Ball(default, new(0.14f, 0.26f, 0.14f), 4).Build("Crystal"),
            Paint.Material(Color.White, "Unlit"));
        var gift = Pickups.ByTouch<powerPickup>(power, model, expires: false);
        gift.powerName = power;
        // Keeps the crystal hanging in the air, where gravity would pull it down.
        gift.GetComponent<Body>().IsKinematic = true;
        gift.mainPickupObject.usePickupIconOnScreen = false;
        // Instantiate takes a world position, unlike the site's own methods, hence the conversion.
        // At 1.25 the crystal floats 0.35 above the pedestal, which is 0.9 high.
        SceneObject.Instantiate(gift.SceneObject, site.Root.TransformPoint(foot + Vector3.Up * 1.25f), Quaternion.Identity)
            .Name = power + " Crystal";
    }

    static void AddMast(Site site, PowerYard yard, Vector3 foot)
    {
        const float height = 4.5f;
        site.Box("Mast", foot, new(0.12f, height, 0.12f), Paint.Steel);
        var knob = site.Decor(Shapes.Sphere, foot + Vector3.Up * height, tint: Theme.Danger, scale: new(0.5f));
        knob.Name = "High Switch";
        // The knob is 4.5 up and its reach is 0.8, so nobody can press it from the ground by hand.
        Usable.AddTo(knob, "Press", "High Switch", reach: 0.8f).Used.Bind(yard, static (yard, _) => yard.TossBall());

        var mortar = foot + new Vector3(0, 0, -0.8f);
        site.Box("Mortar", mortar, new(0.6f, 0.4f, 0.6f), Paint.Iron);
        yard.Ball = Figures.Show("Tossed Ball", site.Root, Shapes.Sphere, Paint.Material(Theme.Accent), mortar + Vector3.Up * 0.7f);
        // Switched off before the collider and the body are added, so that it lies still until
        // TossBall switches it on.
        yard.Ball.SetActive(false);
        yard.Ball.Layer = GameLayers.LooseThings;
        yard.Ball.Transform.LocalScale = new(0.5f);
        yard.Ball.AddComponent<SphereCollider>();
        yard.Ball.AddComponent<Body>().Mass = 0.7f;
        // The direction hangs on the site and not on the ball, so a ball that has rolled over is
        // still thrown the same way.
        yard.Ball.AddComponent<addWebForse>().throwDirection = new Placement(0, 0, 0).Mark("Upwards", site.Root);
        yard.Ball.GetComponent<addWebForse>().throwDirection.LocalEulerAngles = new(-86, -90, 0);
    }
}
