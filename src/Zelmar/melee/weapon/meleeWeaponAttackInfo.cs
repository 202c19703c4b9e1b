namespace Zelmar;

/// <summary>An attack list that several weapons use, or one of several that a weapon changes between.</summary>
public class meleeWeaponAttackInfo : DataAsset
{
    public int ID;
    public meleeWeaponInfo mainMeleeWeaponInfo = new();
}

/// <summary>How a character stands and walks with a weapon.</summary>
public abstract class meleeMovementInfo
{
    public bool setNewIdleID;
    public int idleIDUsed;
    public bool useStrafeMode;
    public int strafeIDUsed;
    public bool activateStrafeModeOnLockOnTargetActive;
    public bool toggleStrafeModeIfRunningActive;
    public bool setSprintEnabledStateWithWeapon, sprintEnabledStateWithWeapon;
    public bool setNewCrouchID;
    public int crouchIDUsed;
    public bool setNewMovementID;
    public int movementIDUsed;
}

public class meleeWeaponInfo : meleeMovementInfo
{
    public bool setNewMovementValues;
    public List<grabPhysicalObjectMeleeAttackSystem.attackInfo> mainAttackInfoList = new();
}

/// <summary>Joins a weapon with a shared attack list, in either direction.</summary>
public class meleeWeaponAttackListInfoSocket : Component
{
    public meleeWeaponAttackInfo mainMeleeWeaponAttackInfo;
    public grabPhysicalObjectMeleeAttackSystem mainGrabPhysicalObjectMeleeAttackSystem;

    public void copyWeaponInfoToTemplate()
    {
        if (plugIn()) mainGrabPhysicalObjectMeleeAttackSystem.copyWeaponInfoToTemplate();
    }

    public void copyTemplateToWeaponAttackInfo()
    {
        if (plugIn()) mainGrabPhysicalObjectMeleeAttackSystem.copyTemplateToWeaponAttackInfo();
    }

    bool plugIn()
    {
        if (!mainGrabPhysicalObjectMeleeAttackSystem) return false;
        mainGrabPhysicalObjectMeleeAttackSystem.setNewMeleeWeaponAttackInfoTemplate(mainMeleeWeaponAttackInfo);
        return true;
    }
}
