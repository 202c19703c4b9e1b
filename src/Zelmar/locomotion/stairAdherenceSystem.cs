namespace Zelmar;

/// <summary>
/// Put on stairs whose steps differ from the usual ones: tells the character how high they are and how fast to climb them.
/// </summary>
public class stairAdherenceSystem : Component
{
    public bool modifyStairsValuesOnPlayer = true;
    public float stairsMinValue = 0.08f;
    public float stairsMaxValue = 0.25f;
    public float stairsGroundAdherence = 6.5f;

    public void setStairsValuesOnPlayer(playerController newPlayerController) =>
        newPlayerController.setStairsValues(stairsMinValue, stairsMaxValue, stairsGroundAdherence);
}
