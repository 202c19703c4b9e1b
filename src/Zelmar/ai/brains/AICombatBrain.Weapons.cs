namespace Zelmar;

/// <summary>
/// What those who fight with a weapon in the hand do without one: see <see cref="AIWeaponSearch"/>. Fists and powers need none.
/// </summary>
public abstract partial class AICombatBrain
{
    public bool searchWeaponsPickupsOnLevelIfNoWeaponsAvailable;
    public bool useMaxDistanceToGetPickupWeapon;
    public float maxDistanceToGetPickupWeapon;
    public bool useEventOnNoWeaponToPickFromScene;
    public EventList eventOnNoWeaponToPickFromScene = new();

    public bool useEventsOnNoWeaponsAvailable;
    /// <summary>Off: the event comes before the search.</summary>
    public bool useEventsOnNoWeaponsAvailableAfterCheckWeaponsOnScene;
    public EventList eventOnNoWeaponsAvailable = new();

    public bool stealWeaponFromCurrentTarget;
    /// <summary>In percent.</summary>
    public float probabilityToStealWeapon;
    public bool stealWeaponOnlyIfNotPickupsLocated;
    public bool useMaxDistanceToStealWeapon;
    public float maxDistanceToGetStealWeapon;
    public bool useEventOnSteal;
    public EventList eventOnStealWeapon = new();
}
