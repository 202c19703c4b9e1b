namespace Zelmar;

public partial class playerOptionsEditorSystem : Component
{
}
