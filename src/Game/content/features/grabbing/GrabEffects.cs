/*
 * Makes four particle effects for the hands and gives them over as one list. Three are steady
 * streams from Sparks, and the throw is a short burst from ShotEffects. The streams sit at the
 * grab zone, so the carry places have to exist before AddTo runs.
 */
namespace Game.Content;

/// <summary>The sparks of lifting from afar: at the hero, from the thing to him, while he charges and when he throws.</summary>
static class GrabEffects
{
    static readonly Color spark = Color.Lerp(GravityFeature.Violet, Color.White, 0.3f);

    public static void AddTo(grabObjects hands)
    {
        var zone = hands.grabZoneTransform;
        // The sparks live 0.35 s with a spread of 0.15, so even the longest is gone within the
        // effect's 0.6 s.
        var thrown = ShotEffects.Effect("Throw", spark, 0.5f, seconds: 0.6f, static effect =>
        {
            var burst = ShotEffects.Puff(effect, "Spot", count: 24, seconds: 0.35f, speed: 9, spread: 22, spark, spark.WithAlpha(0));
            burst.StartSize = 0.2f;
            burst.EndSize = 0.05f;
            burst.LifetimeSpread = 0.15f;
        });
        thrown.GetComponent<destroyGameObject>().changeDestroyForSetActiveFunction(false);

        hands.useGrabbedParticles = hands.useLoadThrowParticles = true;
        // Only position and object name tell the effects apart here, so keep the order. Rate times
        // lifetime gives the sparks alive at once: about 10 while holding, 22 while charging and
        // 70 in the tether.
        hands.particles =
        [
            Sparks("Holding", zone, rate: 30, seconds: 0.35f, speed: 0.4f, spread: 180),
            Sparks("Charging", zone, rate: 90, seconds: 0.25f, speed: 1.6f, spread: 180),
            thrown,
            // the holder gives it the speed that crosses the gap in two seconds
            Sparks("Tether", zone, rate: 35, seconds: 2, speed: 1, spread: 4),
        ];
    }

    static SceneObject Sparks(string name, Transform parent, float rate, float seconds, float speed, float spread)
    {
        var holder = new SceneObject(name, parent);
        // Each stream waits switched off.
        holder.SetActive(false);
        var sparks = holder.AddComponent<ParticleSystem>();
        sparks.Rate = rate;
        sparks.Lifetime = seconds;
        sparks.StartSpeed = speed;
        sparks.Spread = spread;
        // The sparks move along with their holder, so turning the holder turns the whole stream.
        sparks.InWorldSpace = false;
        sparks.StartSize = 0.16f;
        sparks.EndSize = 0.05f;
        sparks.StartColor = spark;
        sparks.EndColor = spark.WithAlpha(0.3f);
        sparks.SharedMaterial = Paint.Material(Color.White, "Spot");
        sparks.CastsShadow = false;
        return holder;
    }
}
