namespace Game.Content;

/// <summary>The red edge of one who is hurt, and the arc that points to an attacker he cannot see.</summary>
static class HurtScreen
{
    static readonly Color blood = Color.Hex(0xB80F1C);

    public static void AddTo(Character player, Hud hud)
    {
        var screen = Interface.Rectangle("Hurt", hud.Screen("Hurt Canvas", SortOrders.Markers - 1).Transform).Stretch();
        var edge = screen.Plate(Color.Clear);
        edge.Sprite = Widgets.Shape(128, 128, static at => MathF.Pow(Maths.InverseLerp(0.72f, 1.15f, SquarishLength(at)), 1.8f) * 1.3f);
        screen.SceneObject.SetActive(false);

        var hurt = player.Hub.mainDamageScreenSystem;
        hurt.damageScreenEnabled = hurt.showDamageDirection = hurt.showAllDamageDirections = true;
        hurt.damageScreen = screen.SceneObject;
        hurt.damageImage = edge;
        hurt.damageDirectionIcon = Arrow();
        hurt.damageColor = blood.WithAlpha(0);
        hurt.maxAlphaDamage = 0.7f;
        hurt.fadeToDamageColorSpeed = 5;
        hurt.fadeToTransparentSpeed = 0.9f;
        hurt.timeToStartToHeal = 1.2f;
        hurt.playerControllerGameObject = player.Body;
        hurt.mainPlayerCamera = player.View;
        hurt.healtManager = player.Health;

        var life = player.Health;
        life.useEventOnDamageWithAttacker = life.useEventOnDamageShieldWithAttacker = true;
        life.eventOnDamageWithAttacker.Bind(hurt, static (hurt, attacker) => Flash(hurt, attacker));
        life.eventOnDamageShieldWithAttacker.Bind(hurt, static (hurt, attacker) => hurt.setDamageDirectionWithoutDamageScreen(attacker));
    }

    /// <summary>The edge settles at how much health is gone; the first blow must be seen all the same.</summary>
    static void Flash(damageScreenSystem hurt, SceneObject attacker)
    {
        hurt.damageImage.Color.A = MathF.Max(hurt.damageImage.Color.A, 0.6f);
        hurt.setDamageDirectionWithDamageScreen(attacker);
    }

    static float SquarishLength(Vector2 at) => MathF.Sqrt((at * at).Length());

    static SceneObject Arrow()
    {
        var arrow = SceneObject.RectangleTemplate("Attacker Arrow");
        var arc = Interface.Rectangle("Arc", arrow.Transform, new(260, 80)).Plate(Color.Hex(0xFF3B3B));
        arc.RectTransform.AnchoredPosition = new(0, 270);
        arc.Sprite = Widgets.Shape(260, 80, static at =>
        {
            var aside = MathF.Abs(at.X);
            var lower = -0.2f - 0.7f * aside * aside;
            var upper = lower + MathF.Max(0.4f * (1 - aside * aside), 1.15f - aside * 4.5f);
            return MathF.Min(at.Y - lower, upper - at.Y) * 25;
        });
        return arrow;
    }
}
