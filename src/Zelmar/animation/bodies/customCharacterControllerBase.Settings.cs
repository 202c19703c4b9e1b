/*
 * Gives each setting of the body a method with one argument, the form in which a list of named
 * settings can reach it. The methods store the value and do nothing else: the character picks it
 * up when customCharacterControllerManager enters the body. A change made while the body is worn
 * therefore waits for the next entry, except that leaving reads a few of the switches again.
 */
namespace Zelmar;

/// <summary>What lists of settings call. Those have no whole numbers, so a fraction is cut off.</summary>
public partial class customCharacterControllerBase
{
    /// <summary>
    /// The cast drops the fraction and does not round, so 1.9 gives 1, the y axis.
    /// </summary>
    public void setCapsuleColliderDirectionValue(float newValue) => capsuleColliderDirection = (int)newValue;
    public void setCapsuleColliderCenterValue(Vector3 newValue) => capsuleColliderCenter = newValue;
    public void setCapsuleColliderRadiusValue(float newValue) => capsuleColliderRadius = newValue;
    public void setCapsuleColliderHeightValue(float newValue) => capsuleColliderHeight = newValue;
    public void setPlaceToShootOffsetValue(float newValue) => placeToShootOffset = newValue;
    public void setCharactetPositionOffsetValue(Vector3 newValue) => charactetPositionOffset = newValue;
    public void setCharacterRotationOffsetValue(Vector3 newValue) => characterRotationOffset = newValue;
    /// <summary>
    /// While this is true, the six speeds below are stored but not handed to the character.
    /// </summary>
    public void setUseRootMotionValue(bool newValue) => useRootMotion = newValue;
    public void setNoRootWalkMovementSpeedValue(float newValue) => noRootWalkMovementSpeed = newValue;
    public void setNoRootRunMovementSpeedValue(float newValue) => noRootRunMovementSpeed = newValue;
    public void setNoRootSprintMovementSpeedValue(float newValue) => noRootSprintMovementSpeed = newValue;
    public void setNoRootCrouchMovementSpeedValue(float newValue) => noRootCrouchMovementSpeed = newValue;
    public void setNoRootWalkStrafeMovementSpeedValue(float newValue) => noRootWalkStrafeMovementSpeed = newValue;
    public void setNoRootRunStrafeMovementSpeedValue(float newValue) => noRootRunStrafeMovementSpeed = newValue;
    /// <summary>
    /// Leaving the body asks this again to decide whether the camera goes back, so it should not
    /// change while the body is worn.
    /// </summary>
    public void setSetNewCameraStatesValue(bool newValue) => setNewCameraStates = newValue;
    public void setNewCameraStateThirdPersonValue(string newValue) => newCameraStateThirdPerson = newValue;
    public void setNewCameraStateFirstPersonValue(string newValue) => newCameraStateFirstPerson = newValue;
    /// <summary>
    /// A float holds whole numbers exactly only up to 16777216; a larger ID may arrive as its
    /// neighbour.
    /// </summary>
    public void setCustomActionCategoryIDValue(float newValue) => customActionCategoryID = (int)newValue;
    public void setCombatTypeIDValue(float newValue) => combatTypeID = (int)newValue;
    public void setCharacterRadiusValue(float newValue) => characterRadius = newValue;
    public void setHealthBarOffsetValue(float newValue) => healthBarOffset = newValue;
    public void setCustomRagdollInfoNameValue(string newValue) => customRagdollInfoName = newValue;
    public void setPlayerModeNameValue(string newValue) => playerModeName = newValue;
    public void setHiddenFromAIAttacksValue(bool newValue) => hiddenFromAIAttacks = newValue;
    /// <summary>
    /// The manager sets this back to false when its ignoreSetAIValues is on.
    /// </summary>
    public void setSetAIValuesValue(bool newValue) => setAIValues = newValue;
    /// <summary>
    /// Neither this nor the next method compares the two times, so the caller keeps the maximum at
    /// or above the minimum.
    /// </summary>
    public void setMaxRandomTimeBetweenAttacksValue(float newValue) => maxRandomTimeBetweenAttacks = newValue;
    public void setMinRandomTimeBetweenAttacksValue(float newValue) => minRandomTimeBetweenAttacks = newValue;
    public void setNewMinDistanceToEnemyUsingCloseCombatValue(float newValue) => newMinDistanceToEnemyUsingCloseCombat = newValue;
    public void setNewMinDistanceToCloseCombatValue(float newValue) => newMinDistanceToCloseCombat = newValue;
    public void setRaycastPositionOffsetValue(float newValue) => raycastPositionOffset = newValue;
}
