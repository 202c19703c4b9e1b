namespace Zelmar;

public partial class weaponsAttachmentUIManager : Component
{
}
