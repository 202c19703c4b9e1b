/*
 * Holds back judgement on a hostile character seen from afar. checkSuspect accepts one suspect at
 * a time, and watchSuspect then keeps the look on it and fills two timers, one for seeing it and
 * one for not. Whichever first exceeds timeToCheckSuspect decides: the suspect becomes an enemy or
 * is dropped.
 */
namespace Zelmar;

/// <summary>Watching whoever enters its view from afar, before taking it for an enemy.</summary>
public partial class manageAITarget
{
    public float timeToCheckSuspect;
    /// <summary>What the line to a suspect can meet.</summary>
    public LayerMask layerMask;
    public string wonderingCharacterStateName = "Wondering";
    public float speedMultiplier = 1;

    public bool checkingThreat;
    public SceneObject posibleThreat;

    bool threatInfoStored;
    float timeToCheck;
    float timeWithoutThreatFound;

    public bool canCheckSuspect(int suspectLayer) => layerToCheckTargets.Has(suspectLayer);

    public void checkSuspect(SceneObject suspect)
    {
        if (onSpotted || checkingThreat || !checkCharacterFaction(suspect, damageReceived: false) || !canCheckSuspect(suspect.Layer))
            return;
        if (checkRaycastToViewTarget && !checkIfTargetIsPhysicallyVisible(suspect)) return;
        posibleThreat = suspect;
        // OnFrame does nothing during a hack, so the watch could not go on otherwise.
        hacking = false;
        checkingThreat = true;
    }

    public void cancelCheckSuspect(SceneObject suspect)
    {
        if (onSpotted || !posibleThreat || !checkCharacterFaction(suspect, damageReceived: false)) return;
        resetCheckThreatValues();
        SceneObject.SendMessage("cancelCheckSuspectTurret");
    }

    void watchSuspect()
    {
        if (!posibleThreat || applyDamage.checkIfDead(posibleThreat))
        {
            resetCheckThreatValues();
            SceneObject.SendMessage("cancelCheckSuspectTurret");
            return;
        }

        if (!placeToShoot) placeToShoot = placeOf(posibleThreat);
        if (!threatInfoStored)
        {
            var character = posibleThreat.GetComponent<playerController>();
            if (!character || character.isCharacterVisibleToAI()) showIcon(wonderingCharacterStateName);
            // Set whether or not the icon was shown, so the question is asked once per suspect.
            threatInfoStored = true;
        }

        lootAtTarget(placeToShoot);
        if (!AISight.cast(Transform, rayCastPosition.Position, rayCastPosition.Forward, float.PositiveInfinity, layerMask, out var seen))
            return;
        // Neither timer is set back when the view changes. With a limit of 2, sightings of 1.5 s
        // and 0.6 s add up to an enemy, despite a gap of 1 s between them. A ray that meets
        // nothing at all counts for neither.
        if (AISight.belongsTo(seen, posibleThreat)) timeToCheck += Time.Delta * speedMultiplier;
        else timeWithoutThreatFound += Time.Delta * speedMultiplier;

        if (timeToCheck > timeToCheckSuspect)
        {
            // Must come before endCheck, which forgets the suspect.
            addEnemy(posibleThreat);
            endCheck();
        }
        else if (timeWithoutThreatFound > timeToCheckSuspect) resetCheckThreatValues();
    }

    /// <summary>
    /// Leaves placeToShoot alone, because targetAdquired calls this when the place already belongs
    /// to the new target.
    /// </summary>
    void endCheck()
    {
        checkingThreat = threatInfoStored = false;
        timeToCheck = timeWithoutThreatFound = 0;
        posibleThreat = null;
        if (characterStateIconManager) characterStateIconManager.disableCharacterStateIcon();
    }

    public void resetCheckThreatValues()
    {
        endCheck();
        placeToShoot = null;
    }
}
