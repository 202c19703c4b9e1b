/*
 * Lets callers register a bar and then address it by number. addNewTargetSlider returns that
 * number, and the other methods take it as objectID, so a caller has to add first, keep the result
 * for as long as it wants to change the bar, and be ready to get -1. The class keeps no fields of
 * its own: each method passes straight on to NotBuilt.Yet, and adding hands it the -1.
 */
namespace Zelmar;

/// <summary>The bars that float above characters and things, for every player's screen.</summary>
public class healthBarManagementSystem : Component
{
    /// <summary>The bar's number for the other operations; -1 when there are no bars.</summary>
    public int addNewTargetSlider(SceneObject sliderOwner, SceneObject sliderPrefab, Vector3 sliderOffset, float healthAmount,
        float shieldAmount, string ownerName, Color textColor, Color sliderColor, bool healthBarSliderActiveOnStart,
        bool useHealthSlideInfoOnScreen, bool useCircleHealthSlider) => NotBuilt.Yet(-1);
    public void removeTargetSlider(int objectID) => NotBuilt.Yet();
    public void setSliderInfo(int objectID, string newName, Color textColor, Color backgroundColor) => NotBuilt.Yet();
    public void setSliderAmount(int objectID, float sliderValue) => NotBuilt.Yet();
    public void setShieldSliderAmount(int objectID, float sliderValue) => NotBuilt.Yet();
    public void updateSliderMaxValue(int objectID, float maxSliderValue) => NotBuilt.Yet();
    public void updateShieldSliderMaxValue(int objectID, float maxSliderValue) => NotBuilt.Yet();
    public void updateSliderOffset(int objectID, float value) => NotBuilt.Yet();
    public void setSliderVisibleState(int objectID, bool state) => NotBuilt.Yet();
    public void setSliderVisibleStateForPlayer(int objectID, SceneObject player, bool state) => NotBuilt.Yet();
    public void setSliderLocatedState(int objectID, bool state) => NotBuilt.Yet();
    public void setSliderLocatedStateForPlayer(int objectID, SceneObject player, bool state) => NotBuilt.Yet();
}
