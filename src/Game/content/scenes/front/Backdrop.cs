namespace Game.Content;

/// <summary>What lies behind the screens.</summary>
static class Backdrop
{
    /// <summary>What every screen needs: eyes, ears and the player's language.</summary>
    public static Camera AddPlainCamera()
    {
        Languages.AddToScene();
        var camera = new SceneObject("Main Camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        camera.SceneObject.AddComponent<AudioListener>();
        return camera;
    }

    /// <summary>The hero on the edge of a roof, with the towers of the Avenue behind him.</summary>
    public static SceneObject AddHeroBeforeTheCity()
    {
        var city = new CityPlan();
        city.Build();
        SceneObject.DestroyNow(city.Root.GetComponent<NavigationMesh>()); // nobody walks here
        var roof = city.Plots.Where(plot => plot.Block?.Place == Places.Corner).MaxBy(plot => plot.Height);
        var perch = roof.Foot + new Vector3(roof.Tiers[^1].Size.X / 2 - 2.2f, roof.Height, -roof.Tiers[^1].Size.Y / 2 + 2.2f);

        var hero = new SceneObject("Hero");
        hero.Transform.SetPositionAndRotation(perch, Quaternion.Euler(0, 275, 0));
        var camera = AddPlainCamera();
        camera.FieldOfView = 42;
        camera.FarPlane = 900;
        camera.SceneObject.AddComponent<Drift>().Hero = Person.AddTo(hero, Looks.Hero);
        return hero;
    }

    /// <summary>A skyline at dusk over the whole screen, for when the city itself isn't there yet. Shade makes room for text.</summary>
    public static RectTransform AddDusk(Transform canvas, float shade = 0)
    {
        var sky = Cards.Cover("Sky", canvas, Color.White);
        sky.GetComponent<Image>().Sprite = Gradient(Color.Hex(0x16233F), Color.Hex(0xE0784A), upright: true);
        Skyline(sky, Color.Hex(0x3A3552), highest: 520, seed: 3, lit: 0);
        Skyline(sky, Cards.Night, highest: 380, seed: 8, lit: 0.16f);
        if (shade > 0) Cards.Cover("Shade", sky, Cards.Night.WithAlpha(shade));
        return sky;
    }

    /// <param name="lit">The share of windows with a light on. The lowest floors stay dark, behind the loading bar.</param>
    static void Skyline(Transform sky, Color color, int highest, int seed, float lit)
    {
        var dice = new System.Random(seed);
        const float half = 2000; // of the widest screens
        for (var x = -half; x < half;)
        {
            var size = new Vector2(dice.Next(70, 150), dice.Next(highest / 3, highest));
            var house = Cards.Plate("House", sky, new(0.5f, 0), new(x + size.X / 2, 0), size + Vector2.UnitX * 2, color).Transform;
            x += size.X;
            for (var up = 170; up < size.Y - 28; up += 30)
                for (var along = 14; along < size.X - 22; along += 22)
                    if (dice.NextSingle() < lit) Cards.Plate("Window", house, default, new(along, up), new(10, 14), Color.Hex(0xF2C66B));
        }
    }

    /// <summary>From the first colour at the top, or the left, to the second.</summary>
    public static Texture Gradient(Color first, Color second, bool upright)
    {
        const int steps = 64;
        var picture = upright ? new Texture(1, steps) : new Texture(steps, 1);
        picture.Repeats = false;
        for (var i = 0; i < steps; i++)
        {
            Vector4 color = Color.Lerp(first, second, MathF.Pow(i / (steps - 1f), 2));
            for (var channel = 0; channel < 4; channel++) picture.Pixels[i * 4 + channel] = (byte)(color[channel] * 255);
        }
        return picture;
    }

    /// <summary>The camera sways a little, and keeps the hero in the right third of the picture.</summary>
    sealed class Drift : Component
    {
        public Animator Hero;

        /// <summary>Follows his size.</summary>
        float distance = 1;

        protected override void OnStart() => Hero.SetFloat("Idle ID", 3);

        protected override void OnFrame()
        {
            distance = Maths.Lerp(distance, Hero.GetBone(HumanBone.Hips).Parent.LocalScale.Y, 6 * Time.Delta);
            Transform.Rotation = Quaternion.Euler(-3, 112 + 6 * MathF.Sin(Time.Now * 0.15f), 0);
            Transform.Position =
                Hero.Transform.Position + (Vector3.UnitY * 1.2f - Transform.Forward * 3.6f - Transform.Right * 1.1f) * distance;
        }
    }
}
