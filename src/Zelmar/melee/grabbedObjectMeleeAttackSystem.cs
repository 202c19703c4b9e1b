/*
 * Holds the flag that tells whether a weapon is in the hand; the attack, guard and drawing code of
 * this class checks it.
 */
namespace Zelmar;

/// <summary>Fighting with a weapon held in the hand.</summary>
public partial class grabbedObjectMeleeAttackSystem : Component
{
    public bool carryingObject;

    public void drawOrKeepMeleeWeapon() => NotBuilt.Yet();
    public void drawOrKeepMeleeWeaponWithoutCheckingInputActive() => NotBuilt.Yet();
    public void drawMeleeWeaponGrabbedCheckingAnimationDelay() => NotBuilt.Yet();
    public void enableOrDisableWeaponMeshActiveState(bool state) => NotBuilt.Yet();
}
