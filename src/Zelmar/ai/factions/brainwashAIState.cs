/*
 * Keeps the settings of one change of side and, on activateState, hands them with the character to
 * ZLM_Utils, which does the converting. The partner can be set beforehand, as a field or by
 * setnewPartnerGameObject.
 */
namespace Zelmar;

/// <summary>Makes its character change sides when an event says so.</summary>
public class brainwashAIState : Component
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
    public List<string> remoteEventNameList = new();

    public SceneObject characterGameObject;
    public SceneObject newPartnerGameObject;

    public void activateState()
    {
        // Without a character nothing happens, whereas an unset partner is passed on as null.
        if (!characterGameObject) return;
        ZLM_Utils.activateBrainWashOnCharacter(characterGameObject, factionToConfigure, newTag, setNewName, newName, AIIsFriend,
            followPartnerOnTriggerEnabled, setPlayerAsPartner, newPartnerGameObject, useRemoteEvents, remoteEventNameList);
    }

    public void setnewPartnerGameObject(SceneObject newPartner) => newPartnerGameObject = newPartner;
}
