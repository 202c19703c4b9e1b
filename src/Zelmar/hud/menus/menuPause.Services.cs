/*
 * Forwards requests from other code to the HUD events, the managers of on-screen marks, the
 * character and its camera, and keeps the list of canvases. Each call on a manager tests the
 * reference first, so a missing one means the request is dropped, or answered with null or 0. The
 * canvas size is the one piece of state shared with the rest of the class: setCanvasInfo records
 * what it reports, and OnFrame calls it again once the live size differs from that record.
 */
namespace Zelmar;

/// <summary>What other subsystems reach through the menus: the HUD, its canvases, the character and its camera.</summary>
public partial class menuPause
{
    public bool isUsingGamepad() => input && input.isUsingGamepad();

    // ---- the HUD

    public void enableOrDisablePlayerHUD(bool state) => eventToEnableOrDisableAllPlayerHUD.Invoke(state);
    public void enableOrDisableSecondaryPlayerHUD(bool state) => eventToEnableOrDisableSecondaryPlayerHUD.Invoke(state);
    public void enableOrDisableVehicleHUD(bool state) => eventToEnableOrDisableAllVehicleHUD.Invoke(state);

    /// <summary>The marks that follow things in the world.</summary>
    public void enableOrDisableDynamicElementsOnScreen(bool state)
    {
        // The managers take a pause flag, the opposite of the show flag received here: true
        // resumes all three with false and shows the parent object with true.
        pauseOrResumeShowHealthSliders(!state);
        pauseOrResumeShowObjectives(!state);
        pauseOrResumeShowIcons(!state);
        enableOrDisableDynamicUIElementsParent(state);
    }

    public void enableOrDisableDynamicUIElementsParent(bool state) => hudParts.show(dynamicUIElementsParent, state);

    public void pauseOrResumeShowHealthSliders(bool state)
    {
        if (mainPlayerHealthBarManager) mainPlayerHealthBarManager.pauseOrResumeShowHealthSliders(state);
    }

    public void pauseOrResumeShowObjectives(bool state)
    {
        if (playerScreenObjectivesManager) playerScreenObjectivesManager.pauseOrResumeShowObjectives(state);
    }

    public void pauseOrResumeShowIcons(bool state)
    {
        if (mainPlayerPickupIconManager) mainPlayerPickupIconManager.pauseOrResumeShowIcons(state);
    }

    // ---- the character and its camera

    public SceneObject getPlayerControllerGameObject() => playerControllerManager ? playerControllerManager.SceneObject : null;
    public Transform getMainCameraTransform() => playerCameraManager ? playerCameraManager.mainCameraTransform : null;
    /// <summary>
    /// An answer of 0 can also mean that there is no controller.
    /// </summary>
    public int getCurrentIdleID() => playerControllerManager ? playerControllerManager.getCurrentIdleID() : 0;

    public void setCurrentIdleIDValue(int newValue)
    {
        if (playerControllerManager) playerControllerManager.setCurrentIdleIDValue(newValue);
    }

    public void updateIdleIDOnAnimator()
    {
        if (playerControllerManager) playerControllerManager.updateIdleIDOnAnimator();
    }

    public void setHeadBobPausedState(bool state)
    {
        if (playerControllerManager) playerControllerManager.headBobPaused = state;
    }

    public void setAnimatorUnscaledTimeState(bool state)
    {
        if (playerControllerManager) playerControllerManager.setAnimatorUnscaledTimeState(state);
    }

    public void setUsingDeviceState(bool state)
    {
        if (playerControllerManager) playerControllerManager.setUsingDeviceState(state);
    }

    public void checkUpdateReticleActiveState(bool state)
    {
        if (playerCameraManager) playerCameraManager.checkUpdateReticleActiveState(state);
    }

    // ---- canvases

    public Canvas getMainCanvas() => mainCanvas;
    public Camera getMainCanvasCamera() => mainCanvasCamera;
    public List<canvasInfo> getCanvasInfoList() => canvasInfoList;
    public bool isUsingScreenSpaceCamera() => mainCanvas && mainCanvas.Mode == CanvasMode.Camera;

    /// <summary>
    /// The rect transform is asked first, then the canvas itself. With neither the answer is zero,
    /// which equals the starting value of reportedCanvasSize, so OnFrame has nothing to report.
    /// </summary>
    public Vector2 getMainCanvasSizeDelta() =>
        mainCanvasRectTransform ? mainCanvasRectTransform.SizeDelta : mainCanvas ? mainCanvas.Size : Vector2.Zero;

    public void setCanvasInfo(bool creatingCharactersOnEditor)
    {
        // Recorded before the camera is tested, so without a camera OnFrame does not repeat the
        // call each frame. A camera assigned later gets the size at its next change or by a direct
        // call.
        reportedCanvasSize = getMainCanvasSizeDelta();
        if (playerCameraManager)
            playerCameraManager.setCanvasInfo(reportedCanvasSize, isUsingScreenSpaceCamera(), creatingCharactersOnEditor);
    }

    public void addNewCanvasToList(Canvas newCanvas)
    {
        // Duplicates are judged by the canvas object and not by name, so two canvases that share a
        // name both get an entry.
        if (newCanvas && !isCanvasAlreadyOnInfoList(newCanvas)) canvasInfoList.Add(new() { Name = newCanvas.Name, mainCanvas = newCanvas });
    }

    public bool isCanvasAlreadyOnInfoList(Canvas canvas) => getCanvasInfoListByCanvasObject(canvas) != null;
    /// <summary>
    /// The test for a null canvas comes before the search, so it cannot match an entry whose own
    /// mainCanvas is null.
    /// </summary>
    public canvasInfo getCanvasInfoListByCanvasObject(Canvas canvas) =>
        canvas ? canvasInfoList.Find(info => info.mainCanvas == canvas) : null;
}
