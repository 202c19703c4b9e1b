namespace Zelmar;

/// <summary>Opens the attachment editor from something in the world, such as a workbench, which then has to close it too.</summary>
public class customActionOpenMenuWeaponAttachment : customActionOpenMenuSystem
{
    public override void openOrCloseMenu(bool state, SceneObject currentPlayer)
    {
        var hub = customActionEnabled && currentPlayer ? currentPlayer.GetComponent<playerComponentsManager>() : null;
        var manager = hub ? hub.mainPlayerWeaponsManager : null;
        if (!manager || state && !manager.isPlayerCarringWeapon()) return;

        if (state) takeOverEditor(hub, true);
        // the manager only knows how to toggle, and the editor may have been cancelled meanwhile
        if (manager.editingWeaponAttachments != state) manager.editWeaponAttachmentsByCheckingBusyState();
        if (!state) takeOverEditor(hub, false);
    }

    static void takeOverEditor(playerComponentsManager hub, bool state)
    {
        hub.mainPlayerWeaponsManager.setOpenWeaponAttachmentsMenuPausedState(state);
        hub.mainPlayerWeaponsManager.setIgnoreCheckUsingDevicesOnWeaponAttachmentsActiveState(state);
        if (!hub.mainUsingDevicesSystem) return;
        hub.mainUsingDevicesSystem.setIgnoreIfPlayerMenuActiveState(state);
        hub.mainUsingDevicesSystem.setIgnoreIfUsingDeviceActiveState(state);
    }
}
