/*
 * Keeps the characters around this one and, while there are at least two, gives one the turn to
 * attack and makes the others wait. Two lists, of characters and of their senses, are kept in step
 * by index. On physics steps updateSystem waits out the time between turns, drops the destroyed
 * and the dead, picks another index and tells everybody through setTurn. When one is left, the
 * turns stop and release ends its waiting, unless all attacks are paused. With
 * onlyStoreAIAndIgnoreToSetStates the lists and events still work, but no turns are given.
 */
namespace Zelmar;

/// <summary>On a character that is fought by several: lets one of them attack at a time.</summary>
public class AIAroundManager : Component
{
    public bool AIManagerEnabled = true;
    public bool onlyStoreAIAndIgnoreToSetStates;
    public float timeToAssignAttackToNextAI;
    /// <summary>Nobody gets a turn.</summary>
    public bool pauseAttacksOnAllAIAround;

    // ---- what those who wait do

    public bool useRandomWalkEnabled;
    public bool useDynamicObstacleDetection;
    public float minObstacleRotation = 45;
    public float mediumObstacleRotation = 65;
    public float maximumObstacleRotation = 85;

    public bool useEventsOnTargetsChange;
    public EventList eventOnTargetsDetected = new();
    public EventList eventOnTargetsRemoved = new();
    public bool useEventOnFirstTargetDetected;
    public EventList eventOnFirstTargetDetected = new();
    public bool useEventOnLastTargetRemoved;
    public EventList eventOnLastTargetRemoved = new();

    public bool showDebugPrint;

    public List<Transform> charactersAround = new();
    /// <summary>One for each character around; none for one that has no perception.</summary>
    public List<findObjectivesSystem> findObjectivesSystemList = new();
    public bool AIManagerActive;
    public int lastAIAttackAssignedIndex = nobody;

    const int nobody = -1;

    /// <summary>
    /// Minus infinity makes the next turn due at once.
    /// </summary>
    float lastTimeAttackStateAssigned = float.NegativeInfinity;

    public int currentTargetsAmount => charactersAround.Count;
    public List<Transform> getCharactersAround() => charactersAround;

    // ---- coming and going

    public void addCharacterAround(Transform newCharacter)
    {
        if (!AIManagerEnabled || !newCharacter || charactersAround.Contains(newCharacter)) return;
        // Destroyed characters go before the count is taken: if only a destroyed one is listed,
        // the newcomer counts as the first again.
        dropWhere(static character => !character);
        var hub = newCharacter.GetComponent<playerComponentsManager>();
        var senses = hub ? hub.mainFindObjectivesSystem : null;
        charactersAround.Add(newCharacter);
        findObjectivesSystemList.Add(senses);

        if (useEventOnFirstTargetDetected && currentTargetsAmount == 1) eventOnFirstTargetDetected.Invoke();
        if (useEventsOnTargetsChange) eventOnTargetsDetected.Invoke();
        Log.WriteIf(showDebugPrint, $"Adding target {newCharacter.Name}");
        if (onlyStoreAIAndIgnoreToSetStates) return;

        // A newcomer to a running group waits at once. The second to come isn't told here, as
        // AIManagerActive is still off; the next physics step sets both.
        if (AIManagerActive) setTurn(senses, itsTurn: false);
        AIManagerActive = currentTargetsAmount > 1;
    }

    public void removeCharacterAround(Transform character)
    {
        var index = charactersAround.IndexOf(character);
        if (!AIManagerEnabled || index < 0) return;
        // Its senses have to be reached before dropAt takes them off the list.
        release(findObjectivesSystemList[index]);
        dropAt(index);
        dropWhere(static other => !other);
        Log.WriteIf(showDebugPrint, $"Removing target {character.Name}");

        // The indices have shifted, so the old one may name somebody else; the next step draws
        // among all who are left.
        lastTimeAttackStateAssigned = float.NegativeInfinity;
        lastAIAttackAssignedIndex = nobody;
        checkWhoIsLeft();
    }

    internal void dropWhere(Func<Transform, bool> isGone)
    {
        // Backwards, because a removal moves the later entries down and a forward loop would skip
        // one.
        for (var i = currentTargetsAmount - 1; i >= 0; i--)
            if (isGone(charactersAround[i])) dropAt(i);
    }

    void dropAt(int index)
    {
        charactersAround.RemoveAt(index);
        findObjectivesSystemList.RemoveAt(index);
    }

    void checkWhoIsLeft()
    {
        if (currentTargetsAmount > 1) return;
        // The last one has nobody to take turns with and must not go on waiting for one.
        if (AIManagerActive && currentTargetsAmount == 1) release(findObjectivesSystemList[0]);
        AIManagerActive = false;
        lastTimeAttackStateAssigned = float.NegativeInfinity;
        lastAIAttackAssignedIndex = nobody;
        if (currentTargetsAmount > 0) return;

        if (useEventsOnTargetsChange) eventOnTargetsRemoved.Invoke();
        if (useEventOnLastTargetRemoved) eventOnLastTargetRemoved.Invoke();
    }

    // ---- turns

    protected override void OnPhysicsStep()
    {
        if (AIManagerActive) updateSystem();
    }

    public void updateSystem()
    {
        if (currentTargetsAmount == 0 || Time.Now <= lastTimeAttackStateAssigned + timeToAssignAttackToNextAI) return;
        lastTimeAttackStateAssigned = Time.Now;
        updateAttackAssignState();
    }

    void updateAttackAssignState()
    {
        dropWhere(static character => !character || applyDamage.checkIfDead(character.SceneObject));
        checkWhoIsLeft();
        if (currentTargetsAmount <= 1) return;

        // The same index doesn't come twice in a row: of three, after 1, it is (1 + 1) % 3 = 2 or
        // (1 + 2) % 3 = 0. After nobody, any index may come.
        lastAIAttackAssignedIndex = AIChance.indexOtherThan(lastAIAttackAssignedIndex, currentTargetsAmount);
        for (var i = 0; i < currentTargetsAmount; i++) setTurn(findObjectivesSystemList[i], itsTurn: i == lastAIAttackAssignedIndex);
        if (showDebugPrint) Log.WriteIf(showDebugPrint, $"AI to attack selected {lastAIAttackAssignedIndex}");
    }

    void setTurn(findObjectivesSystem senses, bool itsTurn)
    {
        if (!senses) return;
        // Under the general pause even the one whose turn it is has to wait.
        senses.setWaitToActivateAttackActiveState(!itsTurn || pauseAttacksOnAllAIAround);
        if (useRandomWalkEnabled && itsTurn) senses.setOriginalUseRandomWalkEnabledState();
        else if (useRandomWalkEnabled) senses.setUseRandomWalkEnabledState(true);

        // Obstacle detection is set for the one with the turn too, not only for those who wait.
        var movement = senses.AINavMeshManager;
        if (!useDynamicObstacleDetection || !movement) return;
        movement.setUseDynamicObstacleDetectionState(true);
        movement.setMinObstacleRotation(minObstacleRotation);
        movement.setMediumObstacleRotation(mediumObstacleRotation);
        movement.setMaximumObstacleRotation(maximumObstacleRotation);
    }

    void release(findObjectivesSystem senses)
    {
        // In store-only mode no state was set, so there is none to take back.
        if (!senses || onlyStoreAIAndIgnoreToSetStates) return;
        if (!pauseAttacksOnAllAIAround) senses.setWaitToActivateAttackActiveState(false);
        if (useDynamicObstacleDetection && senses.AINavMeshManager) senses.AINavMeshManager.setOriginalUseDynamicObstacleDetection();
        if (useRandomWalkEnabled) senses.setOriginalUseRandomWalkEnabledState();
    }
}
