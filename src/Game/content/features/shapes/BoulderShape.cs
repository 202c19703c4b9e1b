namespace Game.Content;

/// <summary>Twice the blow, half the pain, no reeling, and a stamp that throws everybody over.</summary>
public sealed class BoulderShape : HeroShape
{
    const float Strength = 2, StampRadius = 6, StampDamage = 30;

    public EventList Stamped = new();

    public override void Take(bool state)
    {
        base.Take(state);
        var factor = state ? Strength : 1 / Strength;
        foreach (var combo in Hub.mainCloseCombatSystem.combatTypeInfoList)
            foreach (var attack in combo.combatAttackInfoList) attack.extraDamageMultiplier *= factor;
        Hub.mainHealth.generalDamageMultiplier /= factor;
        Body.fallDamageEnabled = Hub.mainParagliderSystem.paragliderModeEnabled = !state;
        GetComponent<Footing>().Steadfast = state;
    }

    public void Stamp()
    {
        Body.animator.CrossFade("Landing Hard", 0.08f);
        CameraShakes.Play(Hub, CameraShakes.Blast, 0.6f);
        Stamped.Invoke();
    }

    internal static BoulderShape AddTo(Character player)
    {
        var boulder = player.Add<BoulderShape>();
        var stamp = player.Ability("Stamp", Glyphs.Slam, "Throws over all who stand near.").Resting(4)
            .OnPress(boulder, static boulder => boulder.Stamp());
        stamp.canBeUsedOnlyOnGround = true;
        boulder.Abilities = [stamp];
        boulder.Sound = ShapeSounds.Rubble;

        var shock = Shock.AddTo(player, StampRadius, degrees: 180, StampDamage);
        shock.Reaction = ReactionsFeature.KnockDown;
        boulder.Stamped.Bind(shock, static shock => shock.Strike());
        Sparks.On(boulder.Stamped, player, Color.Hex(0xC9B48A), ShapeSounds.Rubble, speed: 18, size: 0.7f);

        boulder.AddView(player, "Boulder", pivot: new(0, 1.95f, 0), back: 5.2f);
        boulder.Eyes = new(0, 0.42f, 0.16f);
        boulder.Hint = "[Use Ability] stamps them off their feet";
        return boulder;
    }
}
