namespace Zelmar;

/// <summary>Things in the world that keep a screen open while they are in use.</summary>
static class heldDevice
{
    /// <summary>Ends the use without the player's device finder, which does nothing for one who is dead or behind a menu.</summary>
    public static void letGo(SceneObject thing)
    {
        var device = thing ? thing.GetComponent<electronicDevice>() : null;
        if (device) device.cancelUseElectronicDevice();
    }
}
