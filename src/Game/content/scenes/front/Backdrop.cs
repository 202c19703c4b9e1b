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
        (camera.FieldOfView, camera.FarPlane) = (42, 900);
        camera.SceneObject.AddComponent<Drift>().Hero = Person.AddTo(hero, Looks.Hero);
        return hero;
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
