/*
 * Holds the current level, which begins at 1 and which nothing here raises; the methods for
 * experience, its multiplier and skill points only call NotBuilt.Yet.
 */
namespace Zelmar;

/// <summary>Experience, levels and skill points.</summary>
public class playerExperienceSystem : Component
{
    public int currentLevel = 1;

    public void getExperienceAmount(int newExperienceAmount, Transform objectTransform, bool useTransformAsExpTextPosition,
        string extraExperienceText) => NotBuilt.Yet();
    public void setExperienceMultiplier(float experienceMultiplierAmount, float experienceMultiplierDuration) => NotBuilt.Yet();
    public void getSkillPoints(int amountToUse) => NotBuilt.Yet();
}
