namespace Game.Content;

/// <summary>The cars of the streets. Their windows are dark, so nobody needs to sit in them.</summary>
static class Traffic
{
    const float Strength = 130, Mass = 1100;
    /// <summary>It glides over kerbs.</summary>
    const float Belly = 0.25f;

    static readonly AudioClip hum = VehicleSounds.Engine(beats: 64);

    public static SceneObject[] Templates => field ??=
    [
        .. Paint.Cars.Select((paint, i) => Make(CarShape.Saloon, paint, speed: 9.5f + i * 0.4f)),
        Make(CarShape.Van, Paint.Cars[2], speed: 8.5f), Make(CarShape.Van, Paint.Awnings[1], speed: 9),
    ];

    static SceneObject Make(CarShape shape, Color paint, float speed)
    {
        var car = SceneObject.Template(shape.Name);
        car.Tag = Tags.Traffic;
        car.Layer = GameLayers.Vehicles;
        var model = CarModel.Show(shape, car.Transform, paint);
        AddBulk(car, shape, Belly);
        TakeRiders(car, shape);
        var body = car.AddComponent<Body>();
        body.Mass = Mass;
        body.UseGravity = false;
        body.Constraints = Freeze.PositionY | Freeze.RotationX | Freeze.RotationZ;

        var driver = car.AddComponent<AIVehicle>();
        driver.cruiseSpeed = speed;
        driver.length = shape.Length;
        driver.wheels = model.Wheels;
        driver.wheelRadius = shape.WheelRadius;
        driver.vehicleMask = Masks.Vehicles;
        driver.peopleMask = Masks.Characters;
        driver.horn = car.AddComponent<AudioSource>();
        driver.horn.Clip = VehicleSounds.Horn;
        driver.horn.MinDistance = 6;
        driver.horn.MaxDistance = 70;
        var engine = car.AddComponent<AudioSource>();
        engine.Clip = hum;
        engine.Loop = true;
        engine.PlayOnStart = true;
        engine.Pitch = speed / 10;
        engine.Volume = 0.3f;
        engine.MinDistance = 3;
        engine.MaxDistance = 30;

        car.AddComponent<LeavesWhenFar>();
        AddEnd(car, shape);
        return car;
    }

    /// <summary>
    /// Whoever stands on a car rides along, but not somebody who leans on it. His view doesn't hang on it: the car may end at any time.
    /// </summary>
    static void TakeRiders(SceneObject car, CarShape shape)
    {
        var top = Marks.Put("Top", car.Transform, Vector3.Up * shape.Waist).SceneObject;
        var riders = Carrier.Add(top, new(shape.Width - 0.3f, 3, shape.Length - 0.3f));
        riders.layerMask = Masks.Characters;
        riders.mainParent = null;
    }

    /// <summary>The panels, and the cabin on top of them.</summary>
    public static void AddBulk(SceneObject car, CarShape shape, float belly)
    {
        var back = shape.Tail > shape.Waist ? -shape.Length / 2 : shape.Roof.X - 0.2f;
        Box(new(-shape.Width / 2, belly, -shape.Length / 2), new(shape.Width / 2, shape.Waist, shape.Length / 2));
        Box(new(0.15f - shape.Width / 2, shape.Waist, back), new(shape.Width / 2 - 0.15f, shape.Height, shape.Roof.Y + 0.2f));

        void Box(Vector3 from, Vector3 to)
        {
            var box = car.AddComponent<BoxCollider>();
            (box.Centre, box.Size) = ((from + to) / 2, to - from);
        }
    }

    static void AddEnd(SceneObject car, CarShape shape)
    {
        var life = car.AddComponent<health>();
        life.healthAmount = Strength;
        life.maxHealthAmount = Strength;
        life.objectIsCharacter = false;
        life.placeToShoot = Marks.Put("Middle", car.Transform, new(0, shape.Waist, 0));
        Surfaces.Set(car, Substance.Metal);

        var end = car.AddComponent<OnDead_Script>();
        end.enemyType = OnDead_Script.EnemyType.Vehicle;
        end.cashReward = Cash.Template;
        end.destroyParticles = Explosion.Effect(3);
        life.deadFuncionCall
            .Bind(end, static end => end.OnDeath())
            .Bind(car, Wreck.Of(shape), static (car, wreck) => Wreck.Replace(car, wreck));
    }
}
