namespace Zelmar;

/// <summary>A spot on a weapon, which holds at most one of its attachments.</summary>
public class attachmentPlace
{
    public string Name;
    public bool attachmentPlaceEnabled = true;
    public string noAttachmentText;
    public List<attachmentInfo> attachmentPlaceInfoList = new();
    /// <summary>The spot itself, and where its panel goes instead when panels are set off.</summary>
    public Transform attachmentPlaceTransform, offsetAttachmentPlaceTransform, dualWeaponOffsetAttachmentPlaceTransform;
    /// <summary>Stock parts that make way for an attachment.</summary>
    public List<SceneObject> objectToReplace = new();

    internal attachmentIconInfo attachmentIconManager;

    public attachmentInfo chosen => attachmentPlaceInfoList.Find(static attachment => attachment.attachmentActive);
    /// <summary>From 1; 0 for none.</summary>
    public int currentAttachmentSelectedIndex => attachmentPlaceInfoList.IndexOf(chosen) + 1;
}

public class attachmentInfo
{
    public string Name;
    /// <summary>Owned; chosen; and having its effect now.</summary>
    public bool attachmentEnabled = true, attachmentActive, currentlyActive;
    public bool attachmentUseHUD, onlyEnabledWhileCarrying;
    public SceneObject attachmentGameObject;
    public AudioClip selectAttachmentSound;
    public EventList activateEvent = new(), deactivateEvent = new();

    public bool useEventOnPress, useEventOnPressDown, useEventOnPressUp;
    public EventList eventOnPress = new(), eventOnPressDown = new(), eventOnPressUp = new();
    public bool useEventHandPosition;
    public EventList activateEventHandPosition = new(), deactivateEventHandPosition = new();

    internal attachmentSlotInfo attachmentSlotManager;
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
