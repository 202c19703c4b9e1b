namespace Zelmar;

/// <summary>A spot on a weapon, which holds at most one of its attachments.</summary>
public class attachmentPlace
{
    public string Name;
    public bool attachmentPlaceEnabled = true;
    public string noAttachmentText;
    public List<attachmentInfo> attachmentPlaceInfoList = new();
    /// <summary>Stock parts that make way for an attachment.</summary>
    public List<SceneObject> objectToReplace = new();

    public Transform attachmentPlaceTransform;
    /// <summary>With offset panels: where the icon goes, alone and as one of a pair, and where its line ends.</summary>
    public Transform offsetAttachmentPlaceTransform, dualWeaponOffsetAttachmentPlaceTransform, offsetAttachmentPointTransform;

    /// <summary>From 1; 0 for none.</summary>
    public int currentAttachmentSelectedIndex;
    /// <summary>None until the menu is built.</summary>
    public attachmentIcon attachmentIconManager;

    public attachmentInfo chosen => attachmentPlaceInfoList.Find(static attachment => attachment.attachmentActive);
    public bool offersAnything => attachmentPlaceInfoList.Exists(static attachment => attachment.attachmentEnabled);
}

public class attachmentInfo
{
    public string Name;
    /// <summary>Owned; chosen; and having its effect now.</summary>
    public bool attachmentEnabled = true, attachmentActive, currentlyActive;
    /// <summary>It has a panel on the HUD, and may carry a weapon of its own.</summary>
    public bool attachmentUseHUD;
    public bool onlyEnabledWhileCarrying;
    public SceneObject attachmentGameObject;
    public AudioClip selectAttachmentSound;
    public AudioElement selectAttachmentAudioElement = new();
    /// <summary>Either may come twice in a row.</summary>
    public EventList activateEvent = new(), deactivateEvent = new();

    public bool useEventOnPress, useEventOnPressDown, useEventOnPressUp;
    public EventList eventOnPress = new(), eventOnPressDown = new(), eventOnPressUp = new();
    /// <summary>For one that gives the off hand another grip.</summary>
    public bool useEventHandPosition;
    public EventList activateEventHandPosition = new(), deactivateEventHandPosition = new();

    public bool useAttachmentHoverInfo;
    public string attachmentHoverInfo;
    /// <summary>None until the menu is built.</summary>
    public attachmentSlot attachmentSlotManager;
}

public class persistanceWeaponAttachmentPlaceInfo
{
    public bool attachmentPlaceEnabled;
    public List<persistanceAttachmentInfo> attachmentList = new();
}

public class persistanceAttachmentInfo
{
    public bool attachmentEnabled, attachmentActive;
}
