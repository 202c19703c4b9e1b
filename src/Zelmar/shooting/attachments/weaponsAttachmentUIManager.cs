namespace Zelmar;

/// <summary>The hidden patterns from which each weapon copies its attachment menu.</summary>
public class weaponsAttachmentUIManager : Component
{
    public SceneObject weaponAttachmentsMenu, attachmentInfoGameObject, attachmentSlotGameObject;
    public Camera weaponsCamera;
}

/// <summary>The panel of one place.</summary>
public class attachmentIconInfo : Component
{
    public Text attachmentNumberText, attachmentNameText;
    public Transform attachmentContent;
    public attachmentSlotInfo notAttachmentButton;
}

/// <summary>The button of one choice.</summary>
public class attachmentSlotInfo : Component
{
    public Button slotButton;
    public Text attachmentNameText;
    public SceneObject attachmentSelectedIcon;
}
