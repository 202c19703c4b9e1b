namespace Zelmar;

/// <summary>Listens to a slider that says how often a character's beam bounces.</summary>
public class setLaserRefractions : Component
{
    public SceneObject objectToChange;
    public Text textValue;
    public string shieldAbilityName = "Shield";
    public playerShieldSystem currentPlayerShieldSystem;

    public void setCurrentPlayer(SceneObject player)
    {
        objectToChange = player;
        currentPlayerShieldSystem = playerShieldSystem.findOn(player, shieldAbilityName);
    }

    public void getSliderValue(Slider slider)
    {
        if (currentPlayerShieldSystem) currentPlayerShieldSystem.setLaserRefractionLimit((int)slider.Value);
        if (textValue) textValue.Content = FormattableString.Invariant($"{slider.Value:#}");
    }
}
