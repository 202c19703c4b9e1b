/*
 * Relays zoom and reset presses from a character to its hiding place. The place registers itself
 * first and then reports through setPlayerHidingState when the stay begins and ends; presses
 * outside a stay are dropped.
 */
namespace Zelmar;

/// <summary>On a character: passes its presses on to the hiding place that it sits in.</summary>
public class hideCharacterFixedPlaceSystemPlayerManagement : deviceCompanion
{
    public hideCharacterFixedPlaceSystem currentFixedHideSystem;
    public bool playerHiding => isBusy;

    public void setPlayerHidingState(bool state) => setBusyState(state);
    public void setcurrentFixedHideSystem(hideCharacterFixedPlaceSystem newSystem) => currentFixedHideSystem = newSystem;

    /// <summary>
    /// Both are needed: the place is already registered when the character merely stands by it, and
    /// it stays registered after leaving.
    /// </summary>
    bool isHidden => playerHiding && currentFixedHideSystem;

    public void hideInputResetCameraTransform()
    {
        if (isHidden) currentFixedHideSystem.inputResetCameraTransform();
    }

    public void hideInputSetIncreaseZoomStateByButton(bool state)
    {
        if (isHidden) currentFixedHideSystem.inputSetIncreaseZoomStateByButton(state);
    }

    public void hideInputSetDecreaseZoomStateByButton(bool state)
    {
        if (isHidden) currentFixedHideSystem.inputSetDecreaseZoomStateByButton(state);
    }

    public void hideInputSetZoomValueByMouseWheel(bool state)
    {
        if (isHidden) currentFixedHideSystem.inputSetZoomValueByMouseWheel(state);
    }
}
