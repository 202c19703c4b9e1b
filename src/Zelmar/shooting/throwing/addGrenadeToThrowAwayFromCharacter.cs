/*
 * Lends a live grenade to a character's throwing ability, and takes it back on removal or before
 * offering it to another. addGrenadeToCharacterSystem and removeGrenadeToCharacterSystem both go
 * through checkPlayer, once with true and once with false, so that the extra inventory item and
 * the external projectile given by the one are withdrawn by the other. confirmThrowAwayGrenade
 * must come before the removal, which reads its flag and then clears it.
 */
namespace Zelmar;

/// <summary>On a live grenade: offers it to the throwing ability of whoever comes near, so that it can be thrown back.</summary>
public class addGrenadeToThrowAwayFromCharacter : Component
{
    public bool checkGrenadeOnCharacterEnabled = true;
    public string throwGrenadeAbilityName = "Throw Grenade";
    public string messagePanelName = "Return Grenade";
    public bool setThrowGrenadeAbilityAutomatically = true;
    public projectileSystem mainProjectileSystem;

    public SceneObject currentPlayer;
    public bool confirmThrowGrenadeActive;

    public void addGrenadeToCharacterSystem(SceneObject playerToCheck)
    {
        // The same character again is ignored, or a second item would be added to the stock.
        if (!checkGrenadeOnCharacterEnabled || currentPlayer == playerToCheck) return;
        // one offer at a time, or the first character would keep a free grenade for good
        removeGrenadeToCharacterSystem();
        currentPlayer = playerToCheck;
        checkPlayer(true);
    }

    public void removeGrenadeToCharacterSystem()
    {
        if (!checkGrenadeOnCharacterEnabled || !currentPlayer) return;
        // Before the fields are cleared, as checkPlayer and withdrawFrom read them.
        checkPlayer(false);
        currentPlayer = null;
        confirmThrowGrenadeActive = false;
    }

    public void confirmThrowAwayGrenade()
    {
        if (!checkGrenadeOnCharacterEnabled || !mainProjectileSystem) return;
        confirmThrowGrenadeActive = true;
        mainProjectileSystem.makeReadyToFireAgain();

        var (owner, own) = (mainProjectileSystem.currentProjectileInfo?.owner, mainProjectileSystem.mainCollider);
        // The grenade may hit its first owner again, now that it is to be thrown back.
        if (owner && own && owner.GetComponent<Collider>() is var theirs && theirs) Physics.IgnoreCollision(own, theirs, ignore: false);
    }

    void checkPlayer(bool offered)
    {
        var hub = currentPlayer ? currentPlayer.GetComponent<playerComponentsManager>() : null;
        var abilities = hub ? hub.mainPlayerAbilitiesSystem : null;
        var ability = abilities ? abilities.getAbilityByName(throwGrenadeAbilityName) : null;
        var stock = ability ? ability.GetComponentInChildren<getObjectFromInventorySystem>() : null;
        // A missing link ends it before the stock is touched, so nothing is half offered.
        if (!stock) return;

        stock.addExtraInventoryObjectAmount(offered ? 1 : -1);
        if (offered) offerTo(ability);
        else withdrawFrom(ability);
    }

    void offerTo(abilityInfo ability)
    {
        var wheel = ability.mainPlayerAbilitiesSystem.mainPlayerAbilitiesUISystem;
        if (setThrowGrenadeAbilityAutomatically && wheel) wheel.selectAbilityByName(throwGrenadeAbilityName);
        if (ability.GetComponentInChildren<simpleWeaponSystem>() is var arm && arm) arm.addExternalProjectileToFire(grenade);
        if (ability.GetComponentInChildren<showMessageOnHUDSystem>() is var hint && hint) hint.showMessagePanel(messagePanelName);
    }

    void withdrawFrom(abilityInfo ability)
    {
        if (ability.GetComponentInChildren<showMessageOnHUDSystem>() is var hint && hint) hint.hideMessagePanel(messagePanelName);
        if (ability.GetComponentInChildren<simpleWeaponSystem>() is var arm && arm) arm.removeExternalProjectileToFire(grenade);

        // a cancel lasts until the button comes up: without a press to cancel it would swallow the next one
        var abilities = ability.mainPlayerAbilitiesSystem;
        // After a confirmation the press belongs to the throw itself and must run on.
        if (!confirmThrowGrenadeActive && ability.isCurrentAbility && abilities.isAbilityInputInUse()) abilities.cancelPressAbility();
    }

    /// <summary>
    /// Without a projectile system the component's own object is the one offered.
    /// </summary>
    SceneObject grenade => mainProjectileSystem ? mainProjectileSystem.SceneObject : SceneObject;
}
