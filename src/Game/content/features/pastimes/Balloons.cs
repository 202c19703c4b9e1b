using Game.Humanoid;

namespace Game.Content;

/// <summary>Two dollars buy a balloon, which goes with the hero's hand until it bursts.</summary>
sealed class Balloons : Component
{
    const int Price = 2;
    const float Lasts = 240, String = 1.1f;

    static readonly Color[] colors = [Theme.Danger, Theme.Accent, Theme.Good, Paint.Awnings[3], Color.Hex(0xB58CFF)];
    static readonly Mesh shape = new MeshBuilder().Ball(new(0, String + 0.24f, 0), new(0.19f, 0.24f, 0.19f), 14)
        .Pillar(new(0, String - 0.03f, 0), 0.03f, 0.05f, 0.01f, 6).Bar(Vector3.Zero, new(0, String, 0), 0.008f).Build("Balloon");

    public ZLMVendorConditionSystem Sale;

    SceneObject sold;
    int color;
    float bursts;

    public static void AddTo(Site site, Vector3 feet)
    {
        var person = Townsfolk.Stand(site, feet, yaw: 180, "Balloon Seller", Looks.Lady).SceneObject;
        foreach (var (i, color) in colors.Index())
            site.Decor(shape, feet + new Vector3(0.45f, 0.7f, 0) + Maths.Yawed(new(0, i * 0.13f, 0.17f), i * 72), tint: color);

        var stand = person.AddComponent<Balloons>();
        var around = Site.Space("Customers", person.Transform, Vector3.Up, new(4, 2, 4));
        var sale = stand.Sale = around.AddComponent<ZLMVendorConditionSystem>();
        sale.conditionCheckEnabled = sale.useInfiniteVendorAmount = true;
        sale.checkConditionCompleteOnTriggerEnterEnabled = false; // who only comes by pays nothing
        sale.vendorObjectPrice = Price;
        sale.layermaskToCheck = Masks.Characters;
        sale.eventOnConditionComplete.Bind(stand, static stand =>
            stand.Hand(stand.Sale.currentPlayer, Chance.Range(0, colors.Length), Lasts));
        sale.eventOnConditionNotComplete.Bind(sale, static sale =>
            Messages.Show(sale.currentPlayer.GetComponent<playerComponentsManager>(), Messages.TooExpensive));
        Usable.AddTo(person, $"Buy for {Price} $", "Balloon", reach: 1.8f).Used.Bind(sale, static (sale, hero) =>
        {
            sale.setCurrentPlayer(hero);
            sale.checkIfConditionComplete();
        });
        Memory.Keep(stand, "Bought Balloon", static stand => stand.sold ? [stand.color, stand.bursts - Time.Now] : [],
            static (stand, state) =>
            {
                if (state is [var color, var seconds]) stand.Hand(ZLM_Utils.findMainPlayerOnScene(), (int)color, seconds);
            });
        site.Spot("Before The Balloon Seller", feet + Vector3.Back * 1.3f);
    }

    void Hand(SceneObject hero, int color, float seconds)
    {
        if (sold) SceneObject.Destroy(sold);
        (this.color, bursts) = (color, Time.Now + seconds);
        sold = Figures.Show("Bought Balloon", null, shape, Paint.Material(colors[color]));
        var cord = sold.AddComponent<followObjectPositionSystem>();
        cord.objectToFollow = hero.GetComponent<playerController>().animator.GetBone(HumanBone.LeftHand);
        cord.followRotation = false;
        cord.checkIfObjectToFollowNull = true;
        SceneObject.Destroy(sold, seconds);
    }
}
