namespace Zelmar;

public class persistanceWeaponListBySaveSlotInfo : savedSlot<persistanceWeaponListByPlayerInfo>
{
    public int saveNumber;
    public List<persistanceWeaponListByPlayerInfo> playerWeaponList = new();

    int savedSlot<persistanceWeaponListByPlayerInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistanceWeaponListByPlayerInfo> savedSlot<persistanceWeaponListByPlayerInfo>.players => playerWeaponList;
}

public class persistanceWeaponListByPlayerInfo : savedPlayer
{
    public int playerID;
    public List<persistanceWeaponInfo> weaponList = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceWeaponInfo
{
    public string Name;
    public int index;
    public bool isWeaponEnabled;
    public bool isCurrentWeapon;
    /// <summary>In reserve, with one full magazine.</summary>
    public int remainingAmmo;
    public bool weaponUsesAttachment;
    public List<persistanceWeaponAttachmentPlaceInfo> weaponAttachmentPlaceList = new();
}

// ---- melee weapons

public class persistanceMeleeWeaponListBySaveSlotInfo : savedSlot<persistanceMeleeWeaponInfo>
{
    public int saveNumber;
    public List<persistanceMeleeWeaponInfo> meleeWeaponList = new();

    int savedSlot<persistanceMeleeWeaponInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistanceMeleeWeaponInfo> savedSlot<persistanceMeleeWeaponInfo>.players => meleeWeaponList;
}

public class persistanceMeleeWeaponInfo : savedPlayer
{
    public int playerID;
    public List<persistanceMeleeInfo> meleeList = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceMeleeInfo
{
    public int weaponActiveIndex;
    public bool isCurrentWeapon;
}

// ---- attachments by themselves: part of the format, though nothing writes them

public class persistanceWeaponAttachmentListBySaveSlotInfo : savedSlot<persistanceAttachmentWeaponListByPlayerInfo>
{
    public int saveNumber;
    public List<persistanceAttachmentWeaponListByPlayerInfo> playerAttachmentWeaponList = new();

    int savedSlot<persistanceAttachmentWeaponListByPlayerInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistanceAttachmentWeaponListByPlayerInfo> savedSlot<persistanceAttachmentWeaponListByPlayerInfo>.players =>
        playerAttachmentWeaponList;
}

public class persistanceAttachmentWeaponListByPlayerInfo : savedPlayer
{
    public int playerID;
    public List<persistanceAttachmentWeaponPlaceInfo> attachmentWeaponPlaceList = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceAttachmentWeaponPlaceInfo
{
    public bool attachmentPlaceEnabled;
    public List<persistanceAttachmentWeaponInfo> attachmentWeaponList = new();
}

public class persistanceAttachmentWeaponInfo
{
    public bool attachmentEnabled;
    public bool attachmentActive;
}
