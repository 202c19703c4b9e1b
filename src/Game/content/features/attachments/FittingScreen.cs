namespace Game.Content;

/// <summary>
/// The screen around the attachment editor: its title and its way out, the focus for a gamepad, and the end of it all when the hero
/// is knocked down. The panels on it are the guns' own.
/// </summary>
sealed partial class FittingScreen : Component
{
    /// <summary>The weapons manager reports under it.</summary>
    const string MenuName = "Player Weapons Manager";

    public playerComponentsManager Hub;
    public Text Title;
    public SceneObject NothingYet;
    /// <summary>On once the panels are there, so that the focus begins on them.</summary>
    public HoldsFocus Focus;
    /// <summary>On the camera: the hero's own shadow may lie on the gun.</summary>
    public Light WorkLight;

    SceneObject focused;
    bool showsPair, throughHisEyes;

    playerWeaponsManager Manager => Hub.mainPlayerWeaponsManager;
    bool IsInterrupted => Manager.playerIsDead || Hero.ragdollCurrentlyActive || Hero.gamePaused || Manager.usingDualWeapon != showsPair ||
        !Manager.isUsingWeapons();
    playerController Hero => Hub.mainPlayerController;

    bool PanelsAreThere => Manager.weaponsList.Exists(static gun =>
        gun.weaponUsesAttachment && gun.mainWeaponAttachmentSystem.editingAttachments &&
        !gun.mainWeaponAttachmentSystem.chechAttachmentPlaces);

    public void OpenOrClose()
    {
        if (Manager.editingWeaponAttachments) Close();
        else if (ChooseView(Manager)) Manager.inputEditWeaponAttachments();
    }

    /// <summary>With a wall where the camera would go, the hero looks at the gun himself. False while he is busy with it.</summary>
    public static bool ChooseView(playerWeaponsManager manager)
    {
        var hero = manager.Transform;
        manager.setFirstPersonForAttachmentEditor =
            Physics.SphereCast(hero.Position + hero.Up * 1.4f, 0.25f, hero.Forward, out _, 1.2f, Masks.Scenery | Masks.Vehicles);
        return manager.currentIKWeapon && !manager.currentIKWeapon.isReloadingWeapon() && !manager.changingDualWeapon;
    }

    /// <summary>A gun that is still being raised can't be lowered, and is just put back.</summary>
    public void Close()
    {
        if (!IsInterrupted && Manager.editingWeaponAttachments) Manager.editWeaponAttachmentsByCheckingBusyState();
        if (!Manager.editingWeaponAttachments) return;
        foreach (var gun in Manager.weaponsList)
            if (gun.mainWeaponAttachmentSystem) gun.mainWeaponAttachmentSystem.cancelWeaponAttachmentEditor();
        Manager.cancelWeaponAttachmentEditor(disableHUDWhenEditingAttachments: true);
        if (!Manager.playerIsDead && Manager.isFirstPersonActive() != throughHisEyes) Manager.setChangeTypeOfViewState();
    }

    void Show(bool state)
    {
        Focus.Enabled = false;
        focused = null;
        showsPair = Manager.usingDualWeapon;
        SceneObject.SetActive(state);
        WorkLight.Enabled = state;
        if (!state) return;

        Title.Content = showsPair ? "Pistols" : Manager.currentWeaponName;
        throughHisEyes = Manager.isFirstPersonActive();
        NothingYet.SetActive(!Manager.weaponsList.Exists(static gun => gun.weaponSystemManager.carryingWeapon() &&
            gun.weaponUsesAttachment && gun.mainWeaponAttachmentSystem.attachmentInfoList.Exists(static place => place.offersAnything)));
    }

    protected override void OnFrame()
    {
        if (!Hub) return;
        if (IsInterrupted) Close();
        else if (PanelsAreThere && !Hub.mainPlayerInputManager.isUsingTouchControls()) FollowFocus();
    }

    /// <summary>The pointer goes where keys or a gamepad take the focus, and so brings up the text of that choice.</summary>
    void FollowFocus()
    {
        Focus.Enabled = true;
        var now = UISystem.Selected;
        if (!now || now == focused) return;
        var byMouse = Devices.IsHeld(Key.Mouse0) || !focused && !Hub.mainPlayerInputManager.input.lastButtonPressedOnGamepad;
        focused = now;
        if (!byMouse) Devices.MovePointer(now.Transform.Position.AsVector2());
    }
}
