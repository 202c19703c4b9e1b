namespace Zelmar;

/// <summary>How a character flinches, staggers or parries when it is hit.</summary>
public class damageHitReactionSystem : Component
{
    /// <summary>Ordinary hits cause reactions only while set.</summary>
    public bool hitReactionActive;
    public bool damageReactionPaused;
    /// <summary>Perfect blocks do not answer with a parry.</summary>
    public bool ignoreParryActive;

    public void checkDamageReceived(float damageReceived, Vector3 damagePosition, SceneObject objectBlocked) => NotBuilt.Yet();
    public void checkDamageReceivedTemporally(float damageReceived, Vector3 damagePosition, SceneObject objectBlocked) => NotBuilt.Yet();
    public void checkDamageReceivedUnblockable(float damageReceived, Vector3 damagePosition, SceneObject objectBlocked) => NotBuilt.Yet();
    public void checkDamageBlocked(float damageReceived, float originalDamageAmountReceived, Vector3 damagePosition, bool damageBlocked, SceneObject objectBlocked) => NotBuilt.Yet();
    public void checkDamageStateTemporally(float damageReceived, bool damageBlockedByShieldSystem) => NotBuilt.Yet();
    public void checkReactionToTriggerExternally(float damageReceived, Vector3 damagePosition, SceneObject objectBlocked) => NotBuilt.Yet();
    public void activateDamageReactionByID(float damageReceived, Vector3 damagePosition, SceneObject objectBlocked, int damageReactionID) => NotBuilt.Yet();
    public void setHitReactionBlockIDValue(int newBlockID) => NotBuilt.Yet();
}
