/*
 * Looks at the character on each physics step and raises eventOnNotCarryingWeapons when it has
 * been unarmed for longer than the set time. activateCheck, called from outside or at the start,
 * runs keepWatching, which calls updateCheck until stopCheck or until the character is gone. A
 * change between armed and unarmed restarts the clock, and arming again makes the event possible
 * once more.
 */
namespace Zelmar;

/// <summary>Says so once when a character has gone without weapons for a while, so that it can return to another mode.</summary>
public class checkIfCharacterUsingWeaponsToChangeMode : Component
{
    public bool checkStateEnabled = true;
    public bool checkStateAtStartEnabled;
    public float minTimeToCallEventsOnNoCarryingWeapons;
    /// <summary>A firearm counts only while it is aimed.</summary>
    public bool checkStateIfNotAimingFireWeapons;
    /// <summary>Holding a melee weapon does not count.</summary>
    public bool checkStateIfNotUsingMeleeAttack;
    public EventList eventOnNotCarryingWeapons = new();
    public bool showDebugPrint;
    public playerController mainPlayerController;

    bool carryingWeaponsResult;
    bool firstTimeCheck;
    bool notCarryingWeaponsEventCalled;
    float lastTimeNotCarryingWeapons;
    Routine watch;

    protected override void OnStart()
    {
        if (checkStateAtStartEnabled) activateCheck();
    }

    public void activateCheck()
    {
        if (!checkStateEnabled) return;
        // Keeps two watches from running side by side when this is called again.
        stopWatching();
        watch = StartRoutine(keepWatching());
        Log.WriteIf(showDebugPrint, "activate check weapons state coroutine");
    }

    public void stopCheck()
    {
        if (!checkStateEnabled) return;
        stopWatching();
        Log.WriteIf(showDebugPrint, "deactivate check weapons state coroutine");
    }

    void stopWatching()
    {
        StopRoutine(watch);
        // the next watch counts its seconds anew
        carryingWeaponsResult = notCarryingWeaponsEventCalled = firstTimeCheck = false;
    }

    IEnumerator keepWatching()
    {
        while (mainPlayerController)
        {
            yield return Wait.PhysicsStep;
            updateCheck();
        }
    }

    public void updateCheck()
    {
        var player = mainPlayerController;
        // A thrown melee weapon or a running action counts as armed too, so the clock does not run
        // during them.
        var carryingWeapons = player.isPlayerUsingWeapons() && (!checkStateIfNotAimingFireWeapons || player.isPlayerAiming()) ||
            player.playerUsingMeleeWeapons && !checkStateIfNotUsingMeleeAttack || player.playerMeleeWeaponThrown || player.actionActive;

        // The first pass enters even when the character is unarmed, which equals the initial
        // false; otherwise the clock would count from an old time.
        if (carryingWeapons != carryingWeaponsResult || !firstTimeCheck)
        {
            carryingWeaponsResult = carryingWeapons;
            firstTimeCheck = true;
            if (carryingWeapons) notCarryingWeaponsEventCalled = false;
            else lastTimeNotCarryingWeapons = Time.Now;
        }

        if (carryingWeapons || notCarryingWeaponsEventCalled) return;
        // With a minimum of 3 and unarmed since 10, the event comes on the first step after 13;
        // exactly 13 is too early.
        if (Time.Now <= lastTimeNotCarryingWeapons + minTimeToCallEventsOnNoCarryingWeapons) return;

        notCarryingWeaponsEventCalled = true;
        eventOnNotCarryingWeapons.Invoke();
        Log.WriteIf(showDebugPrint, "not carrying weapon enough time, calling event");
    }
}
