/*
 * Opening builds a characterShowcase, which poses the model and borrows the lens, and starts a
 * routine that turns him by hand. Closing stops the routine and ends the showcase. It can be asked
 * for by a caller, by the routine when the inventory is found closed, or by the lens being
 * recalled. These go through openOrCloseCustomizationMenu, which also tells the events and the
 * quick access bar.
 */
namespace Zelmar;

/// <summary>Beside the open inventory the character is seen while he is dressed from it.</summary>
public partial class inventoryCharacterCustomizationSystem
{
    public string characterCustomizationMenuName = "Character Aspect Customization Menu";
    public string regularInventoryPanelName = "Default";
    public string customizationInventoryPanelName = "Armor-Cloth Customization";
    /// <summary>Only such things are offered meanwhile.</summary>
    public List<string> currentCategoryListToUseActive = new();

    /// <summary>Both as seen from the character.</summary>
    public Vector3 cameraPositionOffset;
    public Vector3 cameraEulerOffset;
    public bool rotateCharacterEnabled = true;
    public float characterRotationSpeed = 10;
    public bool setUnscaledTimeOnAnimator;
    public bool setNewAnimatorIdle;
    public int animatorIdle;

    public EventList eventOnOpenMenu = new();
    public EventList eventOnCloseMenu = new();

    // ---- state

    public bool keepAllCharacterMeshesDisabledActive;
    public bool menuOpened;
    public bool rotationInputActive;
    public Vector2 axisValues;

    characterShowcase showcase;
    Routine menuCoroutine;

    /// <summary>
    /// True hides the body. The aspect menu, where there is one, is told in place of the manager.
    /// </summary>
    public void checkCameraViewToFirstOrThirdPerson(bool state)
    {
        if (!characterCustomizationEnabled) return;
        if (aspectMenu) aspectMenu.checkCameraViewToFirstOrThirdPerson(state);
        else if (manager) manager.checkCameraViewToFirstOrThirdPerson(state);
    }

    public void openOrCloseCustomizationMenu(bool state)
    {
        // Several ways lead to closing; the second to arrive ends here. menuOpened is set before
        // the work, so a call that comes back from within it ends here too.
        if (menuOpened == state || !hub) return;
        menuOpened = state;
        // Input held at closing must not turn him at the next opening.
        rotationInputActive = false;
        axisValues = Vector2.Zero;
        if (state) show();
        else hide();
        (state ? eventOnOpenMenu : eventOnCloseMenu).Invoke();

        var bar = inventory ? inventory.mainInventoryQuickAccessSlotsSystem : null;
        if (!bar) return;
        bar.setCustomizingCharacterActiveState(state);
        bar.setCurrentCategoryListToUseActive(currentCategoryListToUseActive);
        bar.setCheckObjectCategoriesToUseActiveState(state);
    }

    void show()
    {
        // Comes first, because the manager's transform is what the showcase turns, and the aspect
        // menu it may find is what hides or shows the meshes.
        locateManager();
        showcase = new(this, hub, manager ? manager.Transform : Transform);
        // -1 tells pose to leave the idle he has.
        showcase.pose(setNewAnimatorIdle ? animatorIdle : -1, setUnscaledTimeOnAnimator);
        showcase.showInFirstPerson(checkCameraViewToFirstOrThirdPerson);
        showcase.lookFrom(cameraPositionOffset, cameraEulerOffset, () => openOrCloseCustomizationMenu(false));
        menuCoroutine = StartRoutine(menuCoroutineUpdate());
    }

    void hide()
    {
        stopMenuCoroutineUpdate();
        // Null if the menu was not open, as OnDestroy calls this in either case.
        showcase?.end();
        showcase = null;
    }

    /// <summary>
    /// Gives back lens and pose without the closing events or word to the bar.
    /// </summary>
    protected override void OnDestroy() => hide();

    public void stopMenuCoroutineUpdate() => StopRoutine(menuCoroutine);

    public void inputSetRotationInputActive(bool state)
    {
        if (menuOpened) rotationInputActive = state;
    }

    IEnumerator menuCoroutineUpdate()
    {
        while (true)
        {
            yield return null;
            if (rotateCharacterEnabled && rotationInputActive) axisValues = showcase.turnByHand(characterRotationSpeed);
            // Closing from here stops this very routine, through hide.
            if (inventory && !inventory.inventoryOpened) openOrCloseCustomizationMenu(false);
        }
    }
}
