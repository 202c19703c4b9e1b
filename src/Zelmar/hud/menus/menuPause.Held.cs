using hold = Zelmar.characterHold.hold;

namespace Zelmar;

/// <summary>
/// Whoever needs a part of the player's screen takes it from his <see cref="characterHold"/>: windows, the pause and whoever asks one of
/// the operations here do so too. The hold counts who has what, and calls back once when a part is taken by the first of them, and once
/// when the last has given it back.
/// </summary>
public partial class menuPause
{
    /// <summary>Of the player, whom windows and the pause hold like everybody else.</summary>
    public characterHold holds => characterHold.of(playerControllerManager ? playerControllerManager.SceneObject : SceneObject);

    /// <summary>Only <see cref="characterHold"/> calls it.</summary>
    internal void setHeld(hold part, bool taken)
    {
        switch (part)
        {
            case hold.cursor: showCursor(taken); break;
            case hold.menu: setPlayerMenuActiveState(taken); break;
            case hold.subMenu: usingSubMenuState(taken); break;
            case hold.wholeHUD: enableOrDisablePlayerHUD(!taken); break;
            case hold.secondaryHUD: enableOrDisableSecondaryPlayerHUD(!taken); break;
            case hold.vehicleHUD: enableOrDisableVehicleHUD(!taken); break;
            case hold.marks: showMarks(!taken); break;
            case hold.fingers: enableOrDisableTouchControls(!taken); break;
            case hold.touchZones: checkEnableOrDisableTouchZoneList(!taken); break;
            case hold.touchControls when useTouchControls: enableOrDisableTouchControlsExternally(!taken); break;
            case hold.touchButtons when editControlPositionManager: editControlPositionManager.changeButtonsState(!taken); break;
            case hold.leftStick when mouseCursorControllerManager: mouseCursorControllerManager.useBothJoysticks = !taken; break;
            case hold.pointer when mouseCursorControllerManager: mouseCursorControllerManager.isResting = taken; break;
        }
    }

    void showMarks(bool state)
    {
        enableOrDisableDynamicElementsOnScreen(state);
        if (playerInput) playerInput.enableOrDisableScreenActionParent(state && !useTouchControls);
    }
}
