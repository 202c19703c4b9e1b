/*
 * Stores a visitor as target when it enters and then gives to it, takes from it or both, frame by
 * frame, until a supply turns out full or empty or a served visitor leaves. OnTriggerEnter filters
 * visitors and sets target and start time through changeTriggerState; OnFrame calls give and take,
 * and a false answer from either leads to release. The supplies are timed by lastTime, and
 * applyDamage makes the actual changes. After a release nothing happens until a target is set
 * again, which here takes a new entry.
 */
namespace Zelmar;

/// <summary>A station for one at a time: fills or drains health, fuel and energy, and lets go when there is no more to do.</summary>
public class damageOrHealTrigger : Component
{
    /// <summary>
    /// Goes by the tag "Player" alone; tagToAffectList is not consulted for it.
    /// </summary>
    public bool useWithPlayer;
    public bool useWithVehicles;
    public bool useWithCharacters;
    /// <summary>Of vehicles and AI characters.</summary>
    public List<string> tagToAffectList = new();

    public bool addAmountEnabled;
    public bool removeAmountEnabled;
    /// <summary>Everything in one step.</summary>
    public bool applyValueAtOnce;

    // ---- whether, every how many seconds, and how much
    public bool canHeal;
    public float healRate, healtAmount;
    public bool canRefillEnergy;
    public float energyRate, energyAmount;
    public bool canRefillFuel;
    public float fuelRate, fuelAmount;

    public bool ignoreShield;
    public bool canActivateReactionSystemTemporally;
    public int damageReactionID = -1;
    public int damageTypeID = -1;

    public SceneObject player;
    public SceneObject objectWithHealth;
    public bool objectInside;
    float lastTime;

    public void changeTriggerState(bool inside, SceneObject obj, float time)
    {
        objectInside = inside;
        objectWithHealth = obj;
        lastTime = time;
    }
    public bool isInTagToAffectList(SceneObject objectToCheck) => tagToAffectList.Contains(objectToCheck.Tag);

    protected override void OnTriggerEnter(Collider other)
    {
        var visitor = other.SceneObject;
        if (!serves(visitor)) return;
        if (isServedPlayer(visitor))
        {
            player = visitor;
            // A driving player is remembered in player but does not become the target. The vehicle
            // can still be served in its own right if serves accepts it.
            if (player.GetComponent<playerController>() is var controller && controller && controller.driving) return;
        }
        changeTriggerState(inside: true, visitor, Time.Now);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (serves(other.SceneObject)) release();
    }

    bool isServedPlayer(SceneObject visitor) => useWithPlayer && visitor.Tag == "Player";

    /// <summary>
    /// The player passes without the list. Others need a listed tag and also the component of a
    /// kind that is switched on, so a listed object with neither component is turned away.
    /// </summary>
    bool serves(SceneObject visitor) => isServedPlayer(visitor) || isInTagToAffectList(visitor) &&
        (useWithVehicles && visitor.GetComponent<vehicleHUDManager>() || useWithCharacters && visitor.GetComponent<AINavMesh>());

    /// <summary>
    /// The 0 is not compared with anything while objectInside is false, and the next entry
    /// overwrites it.
    /// </summary>
    void release() => changeTriggerState(inside: false, null, 0);

    protected override void OnFrame()
    {
        if (!objectInside || !objectWithHealth) return;
        // A direction that is switched off cannot cause a release. With both on, take is skipped
        // in a frame in which give returns false.
        if (addAmountEnabled && !give(objectWithHealth) || removeAmountEnabled && !take(objectWithHealth)) release();
    }

    /// <summary>Whether it is this supply's turn. Health, fuel and energy share one clock.</summary>
    bool takesTurn(bool offered, float rate)
    {
        // The wait must be exceeded, not just reached: after an entry at 10 with a rate of 0.5,
        // the first turn comes in the first frame later than 10.5.
        if (!offered || Time.Now <= lastTime + rate) return false;
        // This restarts the wait for the other supplies too, so unless a rate is negative, only
        // the first one due, in the order asked, acts in a frame.
        lastTime = Time.Now;
        return true;
    }

    /// <summary>False when something is full.</summary>
    bool give(SceneObject target)
    {
        if (takesTurn(canHeal, healRate))
        {
            // Tested before giving, so the turn that fills the target still returns true and a
            // later turn lets it go, also with applyValueAtOnce.
            if (applyDamage.checkIfMaxHealth(target)) return false;
            applyDamage.setHeal(applyValueAtOnce ? applyDamage.getMaxHealthAmount(target) : healtAmount, target);
        }
        if (takesTurn(canRefillFuel, fuelRate))
        {
            if (applyDamage.checkIfMaxFuel(target)) return false;
            applyDamage.setFuel(fuelPerTurn(target), target);
        }
        if (takesTurn(canRefillEnergy, energyRate))
        {
            if (applyDamage.checkIfMaxEnergy(target)) return false;
            applyDamage.setEnergy(energyPerTurn(target), target);
        }
        return true;
    }

    /// <summary>False when something is empty.</summary>
    bool take(SceneObject target)
    {
        if (takesTurn(canHeal, healRate))
        {
            applyDamage.checkHealth(SceneObject, target, applyValueAtOnce ? applyDamage.getCurrentHealthAmount(target) : healtAmount,
                Vector3.Zero, target.Transform.Position + target.Transform.Up, SceneObject, damageConstant: true,
                searchClosestWeakSpot: true,
                ignoreShield, ignoreDamageInScreen: false, canActivateReactionSystemTemporally, damageReactionID, damageTypeID);
            // Tested after the damage, so the turn that kills also releases. Fuel and energy are
            // tested before removal and release on a later turn.
            if (applyDamage.checkIfDead(target)) return false;
        }
        if (takesTurn(canRefillFuel, fuelRate))
        {
            if (applyDamage.getCurrentFuelAmount(target) <= 0) return false;
            applyDamage.removeFuel(fuelPerTurn(target), target);
        }
        if (takesTurn(canRefillEnergy, energyRate))
        {
            if (applyDamage.getCurrentEnergyAmount(target) <= 0) return false;
            applyDamage.removeEnergy(energyPerTurn(target), target);
        }
        return true;
    }

    /// <summary>
    /// At once means the maximum when draining as well, whatever the target has left.
    /// </summary>
    float fuelPerTurn(SceneObject target) => applyValueAtOnce ? applyDamage.getMaxFuelAmount(target) : fuelAmount;
    float energyPerTurn(SceneObject target) => applyValueAtOnce ? applyDamage.getMaxEnergyAmount(target) : energyAmount;
}
