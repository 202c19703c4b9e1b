/*
 * Keeps a shield's carrier and lets the shield wear when it blocks. Whoever handles the block
 * calls checkDurabilityOnBlockWithShield, which takes the wear off mainDurabilityInfo by the same
 * calculation as for weapons and reports whether the shield is used up. The other durability calls
 * go through pass and do nothing while the shield does not wear.
 */
namespace Zelmar;

/// <summary>A shield, which wears with the blows that it takes.</summary>
public class meleeShieldObjectSystem : Component
{
    public bool useObjectDurabilityOnBlock;
    public float durabilityUsedOnBlock = 1;
    public durabilityInfo mainDurabilityInfo;

    public SceneObject currentCharacter;

    /// <summary>
    /// Needs the switch and the part; with either missing the shield never reports itself as worn
    /// out.
    /// </summary>
    bool wears => useObjectDurabilityOnBlock && mainDurabilityInfo;

    public void setCurrentCharacter(SceneObject character) => currentCharacter = character;
    public SceneObject getCurrentCharacter() => currentCharacter;

    /// <summary>True when it is worn out.</summary>
    public bool checkDurabilityOnBlockWithShield(float extraMultiplier) =>
        wears && grabPhysicalObjectMeleeAttackSystem.wearsOut(mainDurabilityInfo, durabilityUsedOnBlock * extraMultiplier);

    /// <summary>
    /// Switching it off keeps the durability as it stands, but getDurabilityAmount then returns -1.
    /// </summary>
    public void setUseObjectDurabilityOnBlockValue(bool state) => useObjectDurabilityOnBlock = state;
    public void setDurabilityUsedOnBlockValue(float newValue) => durabilityUsedOnBlock = newValue;
    public float getDurabilityAmount() => wears ? mainDurabilityInfo.getDurabilityAmount() : -1;
    public void updateDurabilityAmountState() => pass(static wear => wear.updateDurabilityAmountState());
    public void initializeDurabilityValue(float newAmount) => pass(wear => wear.initializeDurabilityValue(newAmount));
    public void repairObjectFully() => pass(static wear => wear.repairObjectFully());
    public void breakFullDurabilityOnCurrentWeapon() => pass(static wear => wear.breakFullDurability());
    public void setObjectNameFromEditor(string newName) => pass(wear => wear.setObjectNameFromEditor(newName));
    public void setDurabilityAmountFromEditor(float amount) => pass(wear => wear.setDurabilityAmountFromEditor(amount));
    public void setMaxDurabilityAmountFromEditor(float amount) => pass(wear => wear.setMaxDurabilityAmountFromEditor(amount));

    void pass(Action<durabilityInfo> change)
    {
        if (wears) change(mainDurabilityInfo);
    }
}
