namespace Game.Content;

/// <summary>Fighting with bare hands.</summary>
public sealed class FistsFeature : Feature
{
    public override void AddStates(HumanController animator)
    {
        string[] blows = ["Punch 1", "Punch 2", "Punch 3", "Kick"];
        for (var i = 0; i < blows.Length; i++) animator.Body.AnyTo(animator.Action(blows[i]), 0.08f).Equal("Attack ID", i + 1);
        foreach (var name in new[] { "Guard", "Hit Front", "Hit Back", "Hit Left", "Hit Right" }) animator.Action(name);
    }

    public override void AddParts(Character character)
    {
        var fists = character.Add<PlainBlow>();
        (fists.Animator, fists.Controller) = (character.Animator, character.Controller);
    }

    public override void Bind(Character player, Bindings controls) =>
        controls.Press("Close Combat/Attack", player.Get<PlainBlow>(), static fists => fists.Strike());

    public override void Furnish(CityPlan city)
    {
        var dojo = city.SiteOf(Places.Dojo).Root;
        SparringPartner.Create(Looks.Thug, dojo.TransformPoint(new(-12, 0, -10)), 180, 1);
        SparringPartner.Create(Looks.Brute, dojo.TransformPoint(new(-8, 0, -10)), 150, 3);
    }
}
