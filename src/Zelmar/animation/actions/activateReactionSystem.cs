namespace Zelmar;

/// <summary>An area that makes those in it play a custom action, or react as if they were hit.</summary>
public class activateReactionSystem : applyEffectOnArea
{
    public bool activateCustomAction;
    public string customActionName = "";

    public bool activateReaction;
    /// <summary>Only a label: the damage or the number below chooses the reaction.</summary>
    public string reactionName = "";
    public float damageToSendOnReaction;
    /// <summary>Also for characters whose reactions are off.</summary>
    public bool checkToActivateReactionSystemTemporally;
    public bool useCustomDamageReactionID;
    public int damageReactionID;
    /// <summary>Where the hit comes from, and who dealt it; this object when empty.</summary>
    public Transform mainReactionTransform;
    public SceneObject objectBlocked;

    public override void applyEffect(SceneObject objectToAffect)
    {
        var hub = objectToAffect ? objectToAffect.GetComponent<playerComponentsManager>() : null;
        if (!hub) return;
        if (activateCustomAction && hub.mainPlayerActionSystem) hub.mainPlayerActionSystem.activateCustomAction(customActionName);
        if (activateReaction && hub.mainDamageHitReactionSystem) react(hub.mainDamageHitReactionSystem);
    }

    void react(damageHitReactionSystem reactions)
    {
        if (!mainReactionTransform) mainReactionTransform = Transform;
        if (!objectBlocked) objectBlocked = SceneObject;

        var wasActive = reactions.hitReactionActive;
        if (checkToActivateReactionSystemTemporally) reactions.hitReactionActive = true;

        var from = mainReactionTransform.Position;
        if (useCustomDamageReactionID) reactions.activateDamageReactionByID(damageToSendOnReaction, from, objectBlocked, damageReactionID);
        else reactions.checkReactionToTriggerExternally(damageToSendOnReaction, from, objectBlocked);

        if (checkToActivateReactionSystemTemporally) reactions.hitReactionActive = wasActive;
    }
}
