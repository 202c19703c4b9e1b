namespace Zelmar;

/// <summary>Being hacked over to the other side.</summary>
public partial class manageAITarget
{
    public string factionToChangeName = "Friend Turrets";
    /// <summary>Carries the <see cref="enemyHackPanel"/>.</summary>
    public SceneObject hackDevice;

    /// <summary>Meanwhile the turret sees nothing.</summary>
    public bool hacking;
    /// <summary>After a failed hack the turret knows that somebody is there: crouching won't help.</summary>
    public bool hackFailed;

    const string friendTag = "friend";

    public void activateHack() => hacking = true;
    public void setCorrectlyHackedState() => setHackResult(true);
    public void setIncorrectlyHackedState() => setHackResult(false);

    public void setHackResult(bool state)
    {
        hacking = false;
        hackFailed = !state;
        if (!state) return;

        var panel = hackDevice ? hackDevice.GetComponent<enemyHackPanel>() : null;
        if (panel) panel.disablePanelHack();
        SceneObject.Tag = friendTag;
        var (marker, life) = (GetComponent<mapObjectInformation>(), GetComponent<health>());
        if (marker) marker.addMapObject("Friend");
        if (life) life.hacked();
        changeSides();
    }

    void changeSides()
    {
        enemies.Clear();
        notEnemies.Clear();
        fullEnemyList.Clear();
        if (checkingThreat) resetCheckThreatValues();
        if (factionManager)
        {
            factionManager.changeCharacterToFaction(factionToChangeName);
            factionManager.clearDetectedEnemyFromFaction();
            factionManager.removeCharacterAsTargetOnSameFaction(SceneObject);
        }

        // its old comrades and it are inside each other's spheres already: colliders that are switched off and on meet anew
        foreach (var collider in (Collider[])[fovTrigger, GetComponent<Collider>()])
        {
            if (!collider || !collider.Enabled) continue;
            collider.Enabled = false;
            collider.Enabled = true;
        }
    }
}
