/*
 * Lets an order pick its own target or act on the companion, with one small subclass for each kind
 * of order. The friend list first calls one of the two activateOrder overloads, the one with the
 * player when the order's sendPlayerOnOrder is on. Then, if the order asks for it, it calls
 * getCustomTarget, whose result goes out with the order's remote event. The base versions do
 * nothing, return null or answer false, so a subclass overrides only what it needs.
 */
namespace Zelmar;

/// <summary>What an order does besides reaching the companion: finds it a target, or acts on it.</summary>
public class customOrderBehavior : Component
{
    public bool orderEnabled = true;
    public bool showDebugPrint;

    public virtual void activateOrder(Transform character) { }
    public virtual void activateOrder(Transform character, Transform orderOwner) { }
    public virtual Transform getCustomTarget(Transform character, Transform orderOwner) => null;
    public virtual bool checkConditionToShowOrderButton(Transform character) => false;
}

public class customOrderBehaviorToFollow : customOrderBehavior
{
    public override Transform getCustomTarget(Transform character, Transform orderOwner) => orderOwner;
}

/// <summary>
/// The target is the same as for following, so what sets the two apart has to come from the order's
/// own settings, such as its remote event.
/// </summary>
public class customOrderBehaviorToWait : customOrderBehavior
{
    public override Transform getCustomTarget(Transform character, Transform orderOwner) => orderOwner;
}

/// <summary>Whom the player is locked on to, or else the living enemy nearest to the player.</summary>
public class customOrderBehaviorToAttack : customOrderBehavior
{
    public List<string> tagToLocate = new();
    public bool checkIfTargetOnLockOnViewEnabled = true;
    /// <summary>Metres from the player to an enemy whom nobody has pointed out.</summary>
    public float maxDistanceToTarget = float.PositiveInfinity;

    public override Transform getCustomTarget(Transform character, Transform orderOwner)
    {
        var senses = character.GetComponentInChildren<findObjectivesSystem>();
        // A companion that has no senses, or whose attack type is none, gets no target, not even
        // the one the player is locked on to.
        if (!senses || senses.attackType == findObjectivesSystem.AIAttackType.none) return null;

        var locked = checkIfTargetOnLockOnViewEnabled ? lockedTargetOf(orderOwner) : null;
        // A locked character wins whatever its tag or distance. Something with health that is not
        // a character falls through to the search below.
        if (locked && applyDamage.isCharacter(locked.SceneObject)) return locked;

        // Distance counts from the player, not from the companion: with maxDistanceToTarget at 20,
        // an enemy 25 metres from the player is left out even if it stands beside the companion.
        // An empty tagToLocate finds nobody.
        var living = tagToLocate.SelectMany(SceneObject.FindAllWithTag).Where(enemy => !applyDamage.checkIfDead(enemy) &&
            Vector3.Distance(enemy.Transform.Position, orderOwner.Position) <= maxDistanceToTarget).ToList();
        return AISight.indexOfNearest(living, orderOwner.Position) is >= 0 and var index ? living[index].Transform : null;
    }

    /// <summary>The camera looks at a character's chest, not at its root.</summary>
    static Transform lockedTargetOf(Transform player)
    {
        var hub = player.GetComponent<playerComponentsManager>();
        if (!hub || !hub.mainPlayerCamera || !hub.mainPlayerCamera.isPlayerLookingAtTarget()) return null;
        var place = hub.mainPlayerCamera.getCurrentTargetToLook();
        // Climbs from the point looked at to the health that owns it. Without one the result is
        // null, and the search by tag takes over.
        var life = place ? place.GetComponentInParent<health>() : null;
        return life ? life.Transform : null;
    }
}

/// <summary>The hiding place nearest to the companion.</summary>
public class customOrderBehaviorToHide : customOrderBehavior
{
    public AIHidePositionsManager mainAIHidePositionsManager;

    public override Transform getCustomTarget(Transform character, Transform orderOwner)
    {
        // Looked up on first use and then kept; while none is found, each order searches again.
        if (!mainAIHidePositionsManager) mainAIHidePositionsManager = SceneObject.FindComponent<AIHidePositionsManager>();
        if (!mainAIHidePositionsManager) return null;
        var places = mainAIHidePositionsManager.hidePositionList;
        return AISight.indexOfNearest(places, character.Position) is >= 0 and var index ? places[index] : null;
    }
}

public class customOrderBehaviorToSwitchCharacter : customOrderBehavior
{
    public playerCharactersManager mainPlayerCharactersManager;

    /// <summary>
    /// The remote event then carries the companion's own transform, not the player's.
    /// </summary>
    public override Transform getCustomTarget(Transform character, Transform orderOwner) => character;

    public override bool checkConditionToShowOrderButton(Transform character) =>
        mainPlayerCharactersManager && mainPlayerCharactersManager.isCharacterInList(character.SceneObject);
}

/// <summary>Gives the companion another body, or its own back.</summary>
public class customOrderBehaviorToShapeShiftCharacter : customOrderBehavior
{
    public bool changeEnabled = true;
    public bool setRegularCharacter;
    public string customCharacterNameToConfigure = "";

    /// <summary>
    /// The overload without the player is the one that does the work, so the order must leave
    /// sendPlayerOnOrder off; with it on, the empty base version runs and the body stays as it is.
    /// </summary>
    public override void activateOrder(Transform character)
    {
        var hub = character.GetComponent<playerComponentsManager>();
        if (!changeEnabled || !hub || !hub.mainCustomCharacterControllerManager) return;

        var bodies = hub.mainCustomCharacterControllerManager;
        if (!setRegularCharacter) bodies.setCustomCharacterControllerState(customCharacterNameToConfigure);
        else if (bodies.customCharacterControllerActive) bodies.disableCustomCharacterControllerState();
    }
}
