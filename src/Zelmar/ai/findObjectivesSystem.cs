/*
 * Offers the calls by which other code addresses an AI character's partner, targets, hearing and
 * close combat. Each of these methods passes straight to NotBuilt.Yet and does nothing else
 * itself, so it touches no field of this class. The two public fields are plain values that no
 * method here reads or writes; whoever needs them changed sets them directly.
 */
namespace Zelmar;

/// <summary>What an AI character sees and hears, and whom it goes for.</summary>
public class findObjectivesSystem : Component
{
    /// <summary>The character follows a partner.</summary>
    public bool partnerFound;
    public float minDistanceToEnemyUsingCloseCombat = 1;

    public void removePartner() => NotBuilt.Yet();
    public void removeCurrentPartner() => NotBuilt.Yet();
    public void addPlayerAsPartner(SceneObject objectToCheck) => NotBuilt.Yet();
    public void setFollowPartnerOnTriggerState(bool state) => NotBuilt.Yet();
    public void clearFullEnemiesList() => NotBuilt.Yet();
    public void removeCharacterAsTargetOnSameFaction() => NotBuilt.Yet();
    public void resetAITargets() => NotBuilt.Yet();
    public void setObjectOutOfRange(SceneObject objectToCheck) => NotBuilt.Yet();
    public void forceFovTriggerToDetectAnythingAround() => NotBuilt.Yet();
    public void checkNoisePosition(Vector3 noisePosition, float noiseDecibels, bool forceNoiseDetection, int noiseID) => NotBuilt.Yet();
    public void setCloseCombatAttackMode() => NotBuilt.Yet();
    public void setNewMinDistanceToCloseCombat(float newValue) => NotBuilt.Yet();
    public void setRayCastPositionOffsetValue(float newValue) => NotBuilt.Yet();
    public void setOriginalRayCastPositionOffsetValue() => NotBuilt.Yet();
}
