namespace Zelmar;

/// <summary>Shows an object on the map.</summary>
public partial class mapObjectInformation : Component
{
    public void removeMapObject() => NotBuilt.Yet();
}
