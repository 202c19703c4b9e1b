namespace Game.Content;

/// <summary>Things that are there to be used up. When one is gone and the hero has stepped away, a new one stands in its place.</summary>
public sealed class Stock : Component
{
    const float SecondsBetweenRounds = 2;

    /// <summary>Metres that the hero must be from an empty place.</summary>
    public float Clearance;

    readonly List<(SceneObject Template, Vector3 Foot, float Yaw, health Thing)> places = [];
    float nextRound;

    public static Stock At(Site site, string name, float clearance)
    {
        var stock = new SceneObject(name, site.Root).AddComponent<Stock>();
        stock.Clearance = clearance;
        return stock;
    }

    /// <param name="template">Anything with health.</param>
    public void Add(SceneObject template, Vector3 foot, float yaw = 0)
    {
        foot = Transform.TransformPoint(foot);
        places.Add((template, foot, yaw, Put(template, foot, yaw)));
    }

    static health Put(SceneObject template, Vector3 foot, float yaw) => template.GetComponent<health>()
        ? SceneObject.Instantiate(template, foot, Quaternion.Euler(0, yaw, 0)).GetComponent<health>()
        : Character.Spawn(template, foot, yaw).mainHealth;

    protected override void OnFrame()
    {
        if (Time.Now < nextRound) return;
        nextRound = Time.Now + SecondsBetweenRounds;
        for (var i = 0; i < places.Count; i++)
        {
            var (template, foot, yaw, thing) = places[i];
            if (!thing && IsFree(foot)) places[i] = (template, foot, yaw, Put(template, foot, yaw));
        }
    }

    bool IsFree(Vector3 foot) => ZLM_Utils.findMainPlayerTransformOnScene() is var hero &&
        (!hero || Vector3.Distance(hero.Position, foot) > Clearance) &&
        Physics.OverlapSphere(foot + Vector3.Up * 0.55f, 0.3f, Masks.Targets, hitTriggers: false).Length == 0;
}
