namespace Zelmar;

/// <summary>A visor that names what the player looks at, and its weak spots.</summary>
public class scannerSystem : Component
{
    public bool scannerModeIsActivated;

    public void disableScanner() => NotBuilt.Yet();
    public void enableOrDisableScannerZoom(bool value) => NotBuilt.Yet();
}
