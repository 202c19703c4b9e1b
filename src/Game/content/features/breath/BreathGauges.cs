/*
 * Adds a gauge for stamina and one for air, and gives their fill, number, row and colours to the
 * systems that keep them up to date. Both systems must already be in the hub, so this comes after
 * the feature's AddParts.
 */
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
        // BreathFeature left this off while there was nothing to draw on.
        stamina.UIElementsAssigned = true;
        stamina.circleStaminaSlider = gauge.AddFill();
        stamina.staminaAmountText = gauge.Number;
        stamina.staminaPanel = gauge.Row;
        stamina.regularStaminaColor = gauge.Color;
        stamina.closeToEmptyStaminaColor = Theme.Danger;
        stamina.timeToDisableStaminaObject = 1.5f;
    }

    static void AddAir(oxygenSystem oxygen, Gauge gauge)
    {
        oxygen.oxygenSlider = gauge.AddFill();
        oxygen.oxygenAmountText = gauge.Number;
        oxygen.oxygenObject = gauge.Row;
        oxygen.regularOxygenColor = gauge.Color;
        oxygen.closeToEmptyOxygenColor = Theme.Danger;
        oxygen.regularOxygenTextColor = Theme.Ink;
        oxygen.closeToEmptyOxygenTextColor = Theme.Danger;
        // Air starts out of sight; the stamina row is left as it is, for its system to hide.
        gauge.Row.SetActive(false);
    }
}
