using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>The wheel of modes and weapons. A button first sets its name, and then selects.</summary>
public sealed class SelectModeWheel : Component
{
    public enum CurrentMode { Unarmed, Combat, Shooter, Melee }

    /// <summary>Entry 0 is the first firearm's, so mode 0 has this one.</summary>
    public const int UnarmedEntry = 10;
    public const int FirstMeleeSlot = 3;

    public CurrentMode currentMode;
    public SceneObject[] selectedBtnHighlighters = [];
    public string weaponName = "";
    public Text titleText;
    public Texture[] weaponSprites = [];
    /// <summary>Each shows the icon of what is chosen.</summary>
    public Image[] selectedWeaponSprite = [];
    public int weaponIndex;
    /// <summary>The action buttons of the two melee weapons.</summary>
    public SceneObject[] meleeBtnSwitch = [];

    static CustomGameManager Manager => CustomGameManager.instance;

    protected override void OnEnable()
    {
        Hide(selectedBtnHighlighters);
        if (currentMode == CurrentMode.Unarmed) SelectMode(0);
        else if (currentMode == CurrentMode.Shooter) SelectWeapon(weaponIndex);
        else if (currentMode == CurrentMode.Melee) SelectMelee(weaponIndex);
    }

    public void SetWeaponName(string name) => weaponName = name;

    public void SelectMode(int no)
    {
        Mark(CurrentMode.Unarmed, no);
        if (Manager) Manager.SetPlayerModes(weaponName);
    }

    public void SelectWeapon(int no)
    {
        Mark(CurrentMode.Shooter, no);
        if (Manager) Manager.SetCurrentShooterWeapon(no);
    }

    public void SelectMelee(int no)
    {
        Mark(CurrentMode.Melee, no);
        if (Manager) Manager.SetCurrentMaleeWeapon(no);
        for (var i = 0; i < meleeBtnSwitch.Length; i++) Show(meleeBtnSwitch[i], no == FirstMeleeSlot + i);
    }

    /// <summary>Shows and keeps a choice, without telling the game.</summary>
    public void Mark(CurrentMode mode, int no)
    {
        var entry = mode == CurrentMode.Unarmed && no == 0 ? UnarmedEntry : no;
        currentMode = mode;
        weaponIndex = no;
        Write(titleText, weaponName);
        Hide(selectedBtnHighlighters);
        Show(selectedBtnHighlighters.ElementAtOrDefault(entry));
        foreach (var image in selectedWeaponSprite) image.Sprite = weaponSprites.ElementAtOrDefault(entry);
    }
}
