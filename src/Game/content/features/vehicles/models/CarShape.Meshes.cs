using static Game.Content.Coachwork;

namespace Game.Content;

public sealed partial class CarShape
{
    const float Sill = 0.24f, Door = 0.1f;

    /// <summary>White, to be painted by its material.</summary>
    public Mesh Panels => field ? field : field = MakePanels(doorways: false);
    public Mesh PanelsWithDoorways => field ? field : field = MakePanels(doorways: true);
    /// <summary>Lamps, bumpers and the inside, in their own colours.</summary>
    public Mesh Trim => field ? field : field = MakeTrim();
    public Mesh Windows => field ? field : field = MakeWindows(woundDown: false);
    public Mesh WindowsWoundDown => field ? field : field = MakeWindows(woundDown: true);
    /// <summary>Around its own middle.</summary>
    public Mesh Wheel => field ? field : field = Coachwork.Wheel(WheelRadius, width: 0.25f);

    Mesh LeftDoor => field ? field : field = MakeDoor(-1);
    Mesh RightDoor => field ? field : field = MakeDoor(1);

    /// <summary>Around its hinge.</summary>
    public Mesh DoorOn(int side) => side < 0 ? LeftDoor : RightDoor;

    float Half => Width / 2;
    float End => Length / 2;
    bool HasHold => Tail > Waist + 0.3f;

    Vector3 WindowFoot(int side, float z) => new(side * (Half - 0.07f), Waist, z);
    Vector3 WindowTop(int side, float z) => new(side * (Half - (HasHold ? 0.1f : 0.22f)), Height - 0.05f, z);

    MeshBuilder Flank(MeshBuilder mesh, int side, float back, float front) =>
        mesh.Block(new(side * (Half - Door / 2), Sill + 0.04f, (back + front) / 2), new(Door, Waist - Sill - 0.04f, front - back));

    void AddDoor(MeshBuilder mesh, int side) => Flank(mesh, side, DoorPost, HingeAt(side).Z)
        .In(Chrome * 0.5f).Block(new(side * Half, Waist - 0.16f, DoorPost + 0.2f), new(0.04f, 0.035f, 0.18f)).In(Color.White);

    Mesh MakeDoor(int side)
    {
        var mesh = new MeshBuilder().At(-HingeAt(side));
        AddDoor(mesh, side);
        return mesh.Build(Name + " Door");
    }

    Mesh MakePanels(bool doorways)
    {
        var mesh = new MeshBuilder();
        mesh.Loft(new(Cabin.Y, Half, Sill, Waist), new(Axle + 0.45f, Half, Sill, Maths.Lerp(Waist, Nose, 0.45f)),
            new(End - 0.1f, Half - 0.07f, Sill, Nose), new(End, Half - 0.2f, Sill + 0.06f, Nose - 0.1f));
        mesh.Loft(new(-End, Half - 0.12f, Sill + 0.1f, Tail - 0.08f), new(-End + 0.14f, Half - 0.02f, Sill, Tail),
            new(Cabin.X, Half, Sill, HasHold ? Tail : Waist));
        foreach (var side in Sides)
        {
            Flank(mesh, side, Cabin.X, DoorPost);
            Flank(mesh, side, HingeAt(side).Z, Cabin.Y);
            if (!doorways) AddDoor(mesh, side);
            mesh.Block(new(side * (Half + 0.08f), Waist, Cabin.Y - 0.15f), new(0.18f, 0.11f, 0.07f));
            mesh.Bar(WindowFoot(side, Cabin.Y), WindowTop(side, Roof.Y), 0.035f);
            if (IsOpen || HasHold) continue;
            mesh.Bar(WindowFoot(side, Cabin.X), WindowTop(side, Roof.X), 0.06f);
            mesh.Bar(WindowFoot(side, DoorPost), WindowTop(side, DoorPost), 0.04f);
        }

        var roof = WindowTop(1, 0).X + 0.04f;
        if (IsOpen)
            mesh.Bar(WindowTop(-1, Roof.Y), WindowTop(1, Roof.Y), 0.03f)
                .Block(new(0, Tail + 0.2f, 0.22f - End), new(Width - 0.2f, 0.04f, 0.34f));
        else
            mesh.Loft(new(Roof.X - 0.06f, roof, Height - 0.08f, Height - 0.02f),
                new((Roof.X + Roof.Y) / 2, roof, Height - 0.08f, Height + 0.01f),
                new(Roof.Y + 0.06f, roof, Height - 0.08f, Height - 0.03f));
        return mesh.Build(Name + " Panels");
    }

    Mesh MakeTrim()
    {
        var mesh = new MeshBuilder().In(Rubber)
            .Block(new(0, Sill - 0.04f, 0), new(Width - 0.06f, 0.08f, Length - 0.5f))
            .Block(new(0, Sill, End - 0.1f), new(Width - 0.16f, 0.13f, 0.28f))
            .Block(new(0, Sill + 0.04f, 0.08f - End), new(Width - 0.08f, 0.15f, 0.24f))
            .Block(new(0, Nose - 0.27f, End), new(0.66f, 0.13f, 0.03f))
            .Block(new(0, Waist - 0.22f, Cabin.Y - 0.16f), new(Width - 2 * Door, 0.24f, 0.36f))
            .Bar(SteeringWheel, SteeringWheel + new Vector3(0, -0.12f, 0.45f), 0.03f)
            .In(Paint.Cream).Block(new(0, Sill + 0.26f, -End), new(0.44f, 0.12f, 0.03f));
        foreach (var side in Sides)
        {
            mesh.In(Headlamp).Block(new(side * (Half - 0.42f), Nose - 0.25f, End - 0.03f), new(0.34f, 0.12f, 0.09f));
            mesh.In(TailLamp).Block(new(side * (Half - 0.36f), MathF.Min(Tail, Waist) - 0.27f, 0.02f - End), new(0.4f, 0.12f, 0.08f));
            if (IsOpen) mesh.In(Rubber).Block(new(side * 0.55f, Tail - 0.02f, 0.26f - End), new(0.05f, 0.23f, 0.16f));
            if (HasHold) mesh.In(Rubber).Block(new(side * 0.42f, Waist + 0.1f, -End), new(0.68f, 0.5f, 0.03f));
        }
        foreach (var seat in Seats) mesh.Chair(seat, headrest: seat.Z == Seat.Z); // behind the others slopes the rear window

        // the arches are only dark
        for (var i = 0; i < 4; i++)
            mesh.In(Rubber * 0.6f).At(WheelAt(i) with { X = MathF.Sign(WheelAt(i).X) * (Half - 0.1f), Y = WheelRadius + 0.03f }, Sideways)
                .Pillar(new(0, -0.105f, 0), WheelRadius + 0.05f, 0.21f, sides: 16);
        return mesh.Build(Name + " Trim");
    }

    Mesh MakeWindows(bool woundDown)
    {
        var (foot, top) = woundDown ? (DoorPost, DoorPost) : (Cabin.Y, Roof.Y);
        var mesh = new MeshBuilder().Face(WindowFoot(1, Cabin.Y), WindowTop(1, Roof.Y), WindowTop(-1, Roof.Y), WindowFoot(-1, Cabin.Y));
        if (!IsOpen)
            mesh.Face(WindowFoot(-1, Cabin.X), WindowTop(-1, Roof.X), WindowTop(1, Roof.X), WindowFoot(1, Cabin.X))
                .Face(WindowFoot(1, Cabin.X), WindowTop(1, Roof.X), WindowTop(1, top), WindowFoot(1, foot))
                .Face(WindowFoot(-1, foot), WindowTop(-1, top), WindowTop(-1, Roof.X), WindowFoot(-1, Cabin.X));
        return mesh.Build(Name + " Windows");
    }
}
