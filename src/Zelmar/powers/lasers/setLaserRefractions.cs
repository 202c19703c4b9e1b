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
        var hub = player.GetComponent<playerComponentsManager>();
        var abilities = hub ? hub.getPlayerAbilitiesSystem() : null;
        currentPlayerShieldSystem = abilities ? abilities.getAbilityByName(shieldAbilityName) as playerShieldSystem : null;
    }

    public void getSliderValue(Slider slider)
    {
        if (currentPlayerShieldSystem) currentPlayerShieldSystem.setLaserRefractionLimit((int)slider.Value);
        if (textValue) textValue.Content = FormattableString.Invariant($"{slider.Value:#}");
    }
}
