namespace Game.Content;

/// <summary>The breath that is left, and the air under water. Each is seen while it changes.</summary>
static class BreathGauges
{
    public static void AddTo(Hud hud, playerComponentsManager hero)
    {
        AddStamina(hero.mainStaminaSystem, Gauge.Add(hud, Gauge.Kind.Stamina));
        AddAir(hero.mainOxygenSystem, Gauge.Add(hud, Gauge.Kind.Air));
    }

    static void AddStamina(staminaSystem stamina, Gauge gauge)
    {
        stamina.UIElementsAssigned = true;
        (stamina.circleStaminaSlider, stamina.staminaAmountText, stamina.staminaPanel) = (gauge.AddFill(), gauge.Number, gauge.Row);
        (stamina.regularStaminaColor, stamina.closeToEmptyStaminaColor) = (gauge.Color, Theme.Danger);
        stamina.timeToDisableStaminaObject = 1.5f;
    }

    static void AddAir(oxygenSystem oxygen, Gauge gauge)
    {
        (oxygen.oxygenSlider, oxygen.oxygenAmountText, oxygen.oxygenObject) = (gauge.AddFill(), gauge.Number, gauge.Row);
        (oxygen.regularOxygenColor, oxygen.closeToEmptyOxygenColor) = (gauge.Color, Theme.Danger);
        (oxygen.regularOxygenTextColor, oxygen.closeToEmptyOxygenTextColor) = (Theme.Ink, Theme.Danger);
        gauge.Row.SetActive(false);
    }
}
