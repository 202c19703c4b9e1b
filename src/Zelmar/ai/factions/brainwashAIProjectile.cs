namespace Zelmar;

/// <summary>A shot that brings the character it hits over to the shooter's side.</summary>
public class brainwashAIProjectile : specialProjectile
{
    public string factionToConfigure = "Friend Soldiers";
    public string newTag = "friend";
    public bool setNewName;
    public string newName = "";
    /// <summary>The new name is that of an ally.</summary>
    public bool AIIsFriend;
    public bool followPartnerOnTriggerEnabled = true;
    public bool setPlayerAsPartner = true;
    public bool useRemoteEvents;

    public void checkObjectDetected(Collider col)
    {
        if (!spendOn(col)) return;
        setKinematicState(true);

        var character = col.Body ? applyDamage.getCharacterOrVehicle(objectToDamage) : null;
        if (character)
            ZLM_Utils.activateBrainWashOnCharacter(character, factionToConfigure, newTag, setNewName, newName, AIIsFriend,
                followPartnerOnTriggerEnabled, setPlayerAsPartner, shot.owner, useRemoteEvents, shot.remoteEventNameList);
        disableBullet(shot.impactDisableTimer);
    }
}
