namespace Zelmar;

/// <summary>The hidden patterns from which each weapon copies its attachment menu, and what all those menus share.</summary>
public class weaponsAttachmentUIManager : Component
{
    public SceneObject weaponAttachmentsMenu, attachmentInfoGameObject, attachmentSlotGameObject;
    public Transform attachmentHoverInfoPanelGameObject;
    public Text attachmentHoverInfoText;
    public Camera weaponsCamera;
}

/// <summary>The panel of one place.</summary>
public class attachmentIcon
{
    public RectTransform iconRectTransform;
    public Text attachmentNumberText, attachmentNameText;
    /// <summary>Carries the grid of the buttons.</summary>
    public Transform attachmentContent;
    public attachmentSlot notAttachmentButton = new();
    /// <summary>The mark on the weapon, and the line to it, which hangs down from its pivot. Both lie on the panel.</summary>
    public RectTransform attachmentPointTransform, attachmentLineTransform;
}

public class attachmentIconInfo : Component
{
    public attachmentIcon attachmentIconManager = new();
}

/// <summary>The button of one choice.</summary>
public class attachmentSlot
{
    public Button slotButton;
    public Text attachmentNameText;
    public SceneObject attachmentSelectedIcon;
    public RectTransform attachmentHoverInfoPanelPosition;
}

public class attachmentSlotInfo : Component
{
    public attachmentSlot attachmentSlotManager = new();
}
