/*
 * Lights one quick slot, writes its name and passes the slot to the game manager, for firearms and
 * melee weapons alike. Each wheel keeps its last slot and selects it again whenever it is enabled,
 * so showing a wheel also sets the weapon in the game.
 */
using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>A wheel of quick slots that lights the chosen one and says its name.</summary>
public abstract class SlotWheel : Component
{
    /// <summary>The highlights, by slot.</summary>
    public SceneObject[] selectedBtnSprites = [];
    public Text nameText;

    protected void Mark(int no, string[] names)
    {
        Hide(selectedBtnSprites);
        // A slot without an entry in the names gets an empty text instead of failing.
        Write(nameText, names.ElementAtOrDefault(no) ?? "");
        Show(selectedBtnSprites.ElementAtOrDefault(no));
    }
}

public sealed class SelectWeaponWheel : SlotWheel
{
    public string[] weaponNames = [];
    public int weaponIndex;

    protected override void OnEnable() => SelectWeapon(weaponIndex);

    public void SelectWeapon(int no)
    {
        Mark(weaponIndex = no, weaponNames);
        if (CustomGameManager.instance) CustomGameManager.instance.SetCurrentShooterWeapon(no);
    }
}

public sealed class SelectMeleeWheel : SlotWheel
{
    public string[] meleeNames = [];
    public int meleeIndex = SelectModeWheel.FirstMeleeSlot;

    protected override void OnEnable() => SelectMelee(meleeIndex);

    public void SelectMelee(int no)
    {
        Mark(meleeIndex = no, meleeNames);
        if (CustomGameManager.instance) CustomGameManager.instance.SetCurrentMaleeWeapon(no);
    }
}
