/*
 * Assembles a lift cabin from one steel mesh, glass panes, colliders, a lamp and an elevatorSystem
 * with one floor per stop. Callers use Add first and then AddCall for each door, because AddCall
 * looks up the floors that Add made by their index. PowerLamp ties the light to the lift's power
 * every frame.
 */
namespace Game.Museum;

/// <summary>
/// A cabin of steel and glass, open at its front and back. It hangs below a base that stands where the floor of its lowest stop is.
/// </summary>
static class LiftCabin
{
    public const float Height = 2.7f, Floor = 0.1f;

    static readonly Color glass = Color.Hex(0xBFE3EE).WithAlpha(0.22f);

    /// <summary>Its floor's upper side lies at its origin. Doors, buttons and panel are the caller's.</summary>
    public static elevatorSystem Add(Transform shaft, Vector2 size, float metresPerSecond, params ReadOnlySpan<float> stops)
    {
        var cabin = Figures.Show("Cabin", shaft, MakeMesh(size), Paint.Material(Color.White), new(0, stops[0], 0));
        // Kinematic, so that the cabin moves only where it is told to and passengers cannot push
        // it.
        cabin.AddComponent<Body>().IsKinematic = true;
        // Half the thickness down, which puts the upper side at 0. Only floor, ceiling and two
        // sides get boxes; front and back stay passable.
        AddBox(new(0, -Floor / 2, 0), new(size.X, Floor, size.Y));
        AddBox(new(0, Height, 0), new(size.X, Floor, size.Y));
        foreach (var side in new[] { -1, 1 })
        {
            AddBox(new(side * (size.X / 2 - 0.04f), Height / 2, 0), new(0.08f, Height, size.Y));
            var pane = Figures.Show("Pane", cabin.Transform, Shapes.Box, Paint.Material(glass, "Transparent"),
                new(side * (size.X / 2 - 0.04f), Height / 2, 0));
            pane.Transform.LocalScale = new(0.03f, Height - 0.2f, size.Y - 0.2f);
        }
        var inside = cabin.AddComponent<BoxCollider>();
        inside.IsTrigger = true;
        inside.Centre = new(0, Height / 2, 0);
        // With its centre at 1.35 and a height of 2.4, the trigger spans 0.15 to 2.55, clear of
        // floor and ceiling.
        inside.Size = new(size.X - 0.2f, Height - 0.3f, size.Y);
        inside.Notices = Masks.Characters;
        var lamp = Marks.Put("Cabin Lamp", cabin.Transform, new(0, Height - 0.4f, 0)).SceneObject.AddComponent<Light>();
        lamp.Range = 4.5f;
        // PowerLamp writes this value anew each frame, so a change here must be made there too.
        lamp.Intensity = 1.1f;
        lamp.Color = Color.Hex(0xFFF2D8);

        var lift = cabin.AddComponent<elevatorSystem>();
        lift.elevatorSpeed = metresPerSecond;
        var power = lamp.SceneObject.AddComponent<PowerLamp>();
        power.Lift = lift;
        power.Lamp = lamp;
        foreach (var height in stops)
        {
            var floor = lift.addNewFloor();
            floor.floorPosition.LocalPosition = new(0, height, 0);
        }
        return lift;

        void AddBox(Vector3 centre, Vector3 extent)
        {
            var box = cabin.AddComponent<BoxCollider>();
            (box.Centre, box.Size) = (centre, extent);
        }
    }

    /// <summary>The button beside a door that calls the cabin there.</summary>
    public static void AddCall(elevatorSystem lift, int floor, Transform parent, Vector3 place, float yaw)
    {
        var button = Switches.Button(parent, place, yaw, "Call", "Lift", Paint.Signal);
        button.useEngineEvents = false;
        button.objectToActive = lift.SceneObject;
        // The function is called by name; nameof keeps that name right if the method is renamed.
        button.activeFunctionName = nameof(elevatorSystem.callElevator);
        button.sendThisButton = true;
        // The press sends the button itself, and this entry is what links that button to its
        // floor.
        lift.floors[floor].floorButton = button.SceneObject;
    }

    static Mesh MakeMesh(Vector2 size)
    {
        // The steel blocks match the colliders: the floor from -0.1 to 0, the ceiling from 2.65 to
        // 2.75.
        var builder = new MeshBuilder().In(Paint.Steel).Block(new(0, -Floor, 0), new(size.X, Floor, size.Y))
            .In(Color.Hex(0x8A6B4B)).Block(new(0, 0, 0), new(size.X - 0.3f, 0.01f, size.Y - 0.3f))
            .In(Paint.Steel).Block(new(0, Height - 0.05f, 0), new(size.X, Floor, size.Y))
            .In(Color.Hex(0xFFF2D8)).Block(new(0, Height - 0.09f, 0), new(size.X * 0.5f, 0.05f, size.Y * 0.5f));
        foreach (var side in new[] { -1, 1 })
        {
            builder.In(Paint.Signal).Block(new(side * (size.X / 2 - 0.12f), 1, 0), new(0.05f, 0.05f, size.Y - 0.4f)).In(Paint.Steel);
            foreach (var end in new[] { -1, 1 })
                builder.Block(new(side * (size.X / 2 - 0.05f), 0, end * (size.Y / 2 - 0.05f)), new(0.1f, Height, 0.1f));
        }
        return builder.Build("Lift Cabin");
    }

    /// <summary>A lift without power is dark.</summary>
    sealed class PowerLamp : Component
    {
        /// <summary>
        /// Both fields are set by Add right after the component is made; OnFrame does not check
        /// them.
        /// </summary>
        public elevatorSystem Lift;
        public Light Lamp;

        protected override void OnFrame() => Lamp.Intensity = Lift.elevatorSystemEnabled ? 1.1f : 0;
    }
}
