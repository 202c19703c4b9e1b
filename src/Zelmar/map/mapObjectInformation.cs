namespace Zelmar;

/// <summary>Shows an object on the map.</summary>
public class mapObjectInformation : Component
{
    public void removeMapObject() => NotBuilt.Yet();
}
