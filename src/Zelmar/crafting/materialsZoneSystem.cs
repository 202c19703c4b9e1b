/*
 * Holds two public flags about a zone of materials, while its methods just call NotBuilt.Yet.
 */
namespace Zelmar;

public class materialsZoneSystem : Component
{
    public bool canBeExtractedByExternalElementsEnabled, materialsZoneEmpty;
    public bool isMaterialsZoneEnabled() => NotBuilt.Yet(false);
    public void checkMaterialZoneToExtractExternally() => NotBuilt.Yet();
    public void setMaterialsZoneFullState(bool state) => NotBuilt.Yet();
}
