/*
 * Builds the template of the walking machine, a vehicle driven by two components that work as a
 * pair. The spiderCharacterController is the vehicle's drive, and the Crawler set as its spider
 * turns the wished direction and heading into motion along the surface below. AddLeg makes the
 * eight legs, which the Crawler poses each frame and which carry no weight. The template is made
 * once, at the first reading.
 */
using static Game.Content.Coachwork;

namespace Game.Content;

/// <summary>The Lab's walking machine: eight legs that are at home on walls and ceilings.</summary>
public static class Walkers
{
    const float Mass = 500;
    static readonly Vector3 bulk = new(1.5f, 1.1f, 1.9f), seat = new(0, 0.2f, 0.05f);

    public static SceneObject Template => field ? field : field = Make().Finish();

    static Vehicle Make()
    {
        // its middle is the origin: that is what it holds above the ground
        var machine = new Vehicle("Walking Machine", bulk, Mass, massHeight: 0);
        var shell = Figures.Show("Shell", machine.Body.Transform, MakeShell(), Paint.Material(Paint.Cream)).Transform;
        // The trim's parts bring their own colours through In, so its material is white; the shell
        // has none and takes its colour from the material.
        Figures.Show("Trim", shell, MakeTrim(), Paint.Material(Color.White));

        var drive = machine.Body.AddComponent<spiderCharacterController>();
        machine.AddCraft(drive, topSpeed: 11, boost: 1, touchButtons: "Flying");
        machine.Pedals.Unbind("Vehicle/Handbrake"); // it stands where it is let go
        // the controller runs its own frames
        drive.callVehicleUpdateEachFrame = false;
        var body = machine.Body.AddComponent<Crawler>();
        // The two need each other: the drive sends its orders to the Crawler, which reads from the
        // drive whether anyone is driving. Without a driver it holds on only where its up is
        // nearly upright.
        drive.spider = body;
        body.Drive = drive;
        body.Gravity = machine.Gravity;
        body.Rig = machine.View.Transform;
        // The same mask that Crawler feels the ground with, so that both mean the same surfaces.
        machine.Gravity.settings.layer = Masks.Scenery;
        // Its underside is at 0.05 - 0.3 = -0.25. With the origin held 1.15 above the ground, that
        // leaves 0.9 of clearance.
        machine.AddHull(new(0, 0.05f, 0), new(1.2f, 0.6f, 1.7f));
        // The order is a rule that Crawler.OnFrame counts on: i ^ 1 is the leg across, i + 2 the
        // next one behind on the same side, and the last wraps round to the first. Leg 3 may step
        // only while legs 2 and 5 stand.
        body.Legs = [.. Enumerable.Range(0, 8).Select(i => AddLeg(machine, i))];

        var rider = machine.AddSeat(shell, seat, SeatedMoves.InCar, clear: 2.2f); // beyond its knees
        // The hands go to the tops of the two bars in MakeTrim, 0.24 to either side and 0.52 above
        // the seat. Move one and the other has to follow.
        foreach (var (hand, side) in new[] { (IKGoal.LeftHand, -1), (IKGoal.RightHand, 1) })
            Vehicle.Place(rider, hand, shell, seat + new Vector3(side * 0.24f, 0.52f, 0.4f), new(-20, 0, side * -20));
        EngineNote.AddTo(machine, drive, beats: 26, loudest: 0.4f);
        machine.Controls.Hold(machine.Listed("Craft/Sink"), drive, static (drive, held) => drive.inputHoldOrReleaseJump(held));
        drive.vehicleControllerSettings.canImpulseHoldingJump = false;
        machine.AddViews(height: 2.2f, distance: 7, shell, seat + new Vector3(0, 1.05f, 0), free: true);
        machine.AddEnd(fireAt: new(0, 0.4f, -0.4f), [shell]);
        return machine;
    }

    /// <summary>
    /// Even numbers are on the left, odd ones on the right, two to a row from front to back. Leg 5
    /// has side 1 and row 2, so along is 0.72 - 0.96 = -0.24, its hip is at x 0.55 and its foot
    /// rests at x 1.55, z -0.6.
    /// </summary>
    static Crawler.Leg AddLeg(Vehicle machine, int i)
    {
        var (side, row) = (i % 2 * 2 - 1, i / 2);
        var along = 0.72f - row * 0.48f;
        // A foot rests exactly Height below the origin, which is on flat ground when the body is
        // held. A front leg then spans about 1.9 of the 2.5 its rods have, which leaves room for a
        // stride.
        return new()
        {
            Hip = new(side * 0.55f, 0.05f, along),
            Rest = new(side * 1.55f, -Crawler.Height, along * 2.5f),
            Upper = Rod("Upper Leg", Crawler.Leg.Thigh, 0.07f, 0.055f),
            Lower = Rod("Lower Leg", Crawler.Leg.Shin, 0.05f, 0.015f),
        };

        // Leg.Bend sets each rod at its joint and points its forward at the next one. So the mesh
        // starts at the origin, is turned by 90 degrees to lie along forward, and has the very
        // length that Bend reckons with; otherwise knee and foot would come apart.
        Transform Rod(string name, float length, float thick, float thin) => Figures.Show(name, machine.Body.Transform,
            new MeshBuilder().In(Paint.Steel).At(default, Quaternion.Euler(90, 0, 0)).Pillar(default, thick, length, thin, 8)
                .In(Paint.Signal).Ball(default, new(thick * 1.5f)).Build(name), Paint.Material(Color.White)).Transform;
    }

    static Mesh MakeShell() => new MeshBuilder()
        .Loft(new(-1, 0.3f, -0.2f, 0.3f), new(-0.5f, 0.62f, -0.3f, 0.32f), new(0.4f, 0.62f, -0.3f, 0.24f),
            new(1, 0.34f, -0.18f, 0.2f)).Build("Walker Shell");

    static Mesh MakeTrim()
    {
        var mesh = new MeshBuilder().Chair(seat).In(Color.Hex(0x2BA6B8)).Block(new(0, 0.05f, 0.95f), new(0.5f, 0.08f, 0.1f));
        foreach (var side in Sides)
            mesh.In(Chrome).Bar(seat + new Vector3(side * 0.24f, 0.05f, 0.45f), seat + new Vector3(side * 0.24f, 0.52f, 0.45f), 0.018f)
                .In(Rubber).Ball(seat + new Vector3(side * 0.24f, 0.54f, 0.45f), new(0.045f))
                .In(Headlamp).Ball(new(side * 0.24f, 0.05f, 1), new(0.08f));
        return mesh.Build("Crawler Trim");
    }
}
