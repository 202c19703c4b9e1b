/*
 * Makes the companion drop what it holds, pushes the dropped object towards the player and, if so
 * set, has the player use it at once. The work hangs on the activateOrder overload that takes the
 * player, so its order needs sendPlayerOnOrder on. Without a dropped weapon the order ends there;
 * a weapon without a body is not pushed but can still be handed over.
 */
namespace Zelmar;

/// <summary>The companion throws the player the weapon it holds.</summary>
public class customOrderBehaviorToBorrowWeapon : customOrderBehavior
{
    public ForceMode dropForceMode;
    public float extraForceAmount = 5;
    /// <summary>In an arc that ends at the player; off, just a push that way.</summary>
    public bool useParableSpeed;
    public bool pickWeaponDirectlyOnPlayer;

    static readonly Vector3 noParable = -Vector3.One;

    public override void activateOrder(Transform character, Transform orderOwner)
    {
        var hub = character.GetComponent<playerComponentsManager>();
        if (!orderEnabled || !hub || !hub.mainFindObjectivesSystem) return;

        var weapon = makeDrop(hub);
        if (!weapon) return;
        Log.WriteIf(showDebugPrint, "weapon dropped located");
        var body = weapon.GetComponent<Body>();
        if (body) toss(body, character, orderOwner.Position);
        if (pickWeaponDirectlyOnPlayer) handTo(orderOwner, weapon);
    }

    /// <summary>
    /// In weapons mode only a firearm counts: with none in use the result is null, and a melee
    /// weapon is not tried.
    /// </summary>
    SceneObject makeDrop(playerComponentsManager companion)
    {
        var firearms = companion.mainPlayerWeaponsManager;
        if (firearms && firearms.weaponsModeActive)
        {
            if (!firearms.isUsingWeapons()) return null;
            Log.WriteIf(showDebugPrint, "dropping fire weapon");
            // The drop is recognised by a change of lastWeaponDroppedObject; if it is still the
            // same object afterwards, nothing new was dropped.
            var before = firearms.lastWeaponDroppedObject;
            companion.mainFindObjectivesSystem.dropWeapon();
            return firearms.lastWeaponDroppedObject == before ? null : firearms.lastWeaponDroppedObject;
        }

        var carried = companion.mainMeleeWeaponsGrabbedManager;
        // Read before the drop, while the manager still has it as the grabbed object.
        var held = carried ? carried.getCurrentGrabbedObjectTransform() : null;
        if (!held) return null;
        Log.WriteIf(showDebugPrint, "dropping melee weapon");
        companion.mainFindObjectivesSystem.dropWeapon();
        return held.SceneObject;
    }

    void toss(Body weapon, Transform thrower, Vector3 goal)
    {
        if (!useParableSpeed)
        {
            // The direction is normalized, so distance does not count: with extraForceAmount at 5
            // the push has length 5 from two metres or from twenty.
            weapon.AddForce((goal - weapon.Position).Normalized * extraForceAmount, dropForceMode);
            return;
        }
        var velocity = ZLM_Utils.getParableSpeed(weapon.Position, goal, thrower.Forward, thrower, true, false, 0);
        // A result of (-1, -1, -1) is taken to mean that there is no arc, and a push straight
        // ahead of the thrower replaces it.
        weapon.AddForce(velocity == noParable ? thrower.Forward * 100 : velocity, ForceMode.VelocityChange);
    }

    static void handTo(Transform player, SceneObject weapon)
    {
        var hub = player.GetComponent<playerComponentsManager>();
        if (!hub || !hub.mainPlayerController || hub.mainPlayerController.playerIsBusy()) return;
        ZLM_Utils.useObjectExternally(player.SceneObject, AIWeaponSearch.handleOf(weapon));
    }
}
