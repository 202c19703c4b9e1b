namespace Game.Content;

/// <summary>Twice the blow, half the pain, and a stamp that throws everybody over.</summary>
public sealed class BoulderShape : HeroShape
{
    public const string View = "Boulder";
    const float Strength = 2, StampRadius = 6, StampDamage = 30;

    public EventList Stamped = new();

    string ownView;

    public override void Take(bool state)
    {
        var factor = state ? Strength : 1 / Strength;
        foreach (var combo in Hub.mainCloseCombatSystem.combatTypeInfoList)
            foreach (var attack in combo.combatAttackInfoList) attack.extraDamageMultiplier *= factor;
        Hub.mainHealth.generalDamageMultiplier /= factor;
        Hub.mainHealth.generalDamageMultiplerActive = state;
        Body.fallDamageEnabled = Hub.mainParagliderSystem.paragliderModeEnabled = !state;

        var rig = Hub.mainPlayerCamera;
        if (state) ownView = rig.defaultThirdPersonStateName;
        var before = rig.defaultThirdPersonStateName;
        rig.setDefaultThirdPersonStateName(state ? View : ownView);
        if (rig.currentStateName == before) rig.setCameraState(rig.defaultThirdPersonStateName);
    }

    /// <summary>A swing that he was torn out of ends with the view of the one who began it.</summary>
    protected override void OnLateFrame()
    {
        if (ownView == null) return;
        var rig = Hub.mainPlayerCamera;
        if (rig.defaultThirdPersonStateName == View && rig.currentStateName == ownView) rig.setCameraState(View);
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
        (boulder.Abilities, boulder.Sound) = ([stamp], ShapeSounds.Rubble);

        var shock = Shock.AddTo(player, StampRadius, degrees: 180, StampDamage);
        shock.Reaction = ReactionsFeature.KnockDown;
        boulder.Stamped.Bind(shock, static shock => shock.Strike());
        Sparks.On(boulder.Stamped, player, Color.Hex(0xC9B48A), ShapeSounds.Rubble, speed: 18, size: 0.7f);

        var states = player.View.playerCameraStates;
        states.Add(new(states[0]) { Name = View, pivotPositionOffset = new(0, 1.95f, 0), camPositionOffset = new(0, 0, -5.2f) });
        return boulder;
    }
}
