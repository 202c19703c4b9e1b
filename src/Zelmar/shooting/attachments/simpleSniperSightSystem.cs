namespace Zelmar;

/// <summary>The picture through a telescopic sight.</summary>
public partial class simpleSniperSightSystem : Component
{
    public void enableOrDisableSniperSight(bool state) => NotBuilt.Yet();
}
