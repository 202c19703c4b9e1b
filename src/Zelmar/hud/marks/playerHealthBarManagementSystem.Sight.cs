/*
 * Decides which bars one player sees and puts them in their place. OnPhysicsStep drops bars whose
 * owner is gone, lets updateBar judge the rest and gives the fixed panel the nearest candidate;
 * between steps OnLateFrame only moves the bars already shown. A bar passes two tests: its owner
 * must have been discovered, by isDiscovered or by a caller's order, and must then be in sight, by
 * isInSight. The last verdict is kept in iconCurrentlyEnabled, and updateBar touches the widgets
 * only when it changes.
 */
namespace Zelmar;

/// <summary>Which bars show, and where.</summary>
public partial class playerHealthBarManagementSystem
{
    /// <summary>All bars were hidden for a locked camera.</summary>
    bool checkDisableHealthBars;

    bool isWatching => showSlidersActive && !showSlidersPaused && mainCamera && mainCameraTransform;
    bool isLockedCameraActive => mainPlayerCamera && !mainPlayerCamera.isCameraTypeFree();
    LayerMask currentLayer => playerControllerManager && playerControllerManager.isPlayerOnFirstPerson() ? layerForFirstPerson : layer;

    Vector3 mainCameraPosition =>
        (isLockedCameraActive && mainPlayerCamera.lockedCameraPosition
            ? mainPlayerCamera.lockedCameraPosition
            : mainCameraTransform).Position;

    protected override void OnPhysicsStep()
    {
        if (!isWatching || hideForLockedCamera()) return;
        healthSliderInfo nearest = null;
        var minDistanceToTarget = float.PositiveInfinity;
        for (var i = 0; i < healthSliderInfoList.Count; i++)
        {
            var bar = healthSliderInfoList[i];
            if (!bar.sliderOwner)
            {
                removeElementFromListByPlayer(bar.ID);
                // The removal has moved the next bar to this index.
                i--;
                continue;
            }
            // updateBar stands first so that it runs for each bar whose owner exists; only then
            // are those left out that do not use the panel.
            if (!updateBar(bar, out var screenPoint) || !bar.useHealthSlideInfoOnScreen) continue;
            var distance = Vector3.Distance(screenPoint, hudParts.centerOf(mainCamera));
            if (distance < minDistanceToTarget)
            {
                nearest = bar;
                minDistanceToTarget = distance;
            }
        }
        if (useHealthSlideInfoOnScreen) showOnPanel(nearest);
    }

    /// <summary>The picture moves on between two physics steps, and the bars with it.</summary>
    protected override void OnLateFrame()
    {
        if (!isWatching) return;
        foreach (var bar in healthSliderInfoList)
        {
            if (!bar.iconCurrentlyEnabled || !bar.sliderOwner || !bar.sliderGameObject) continue;
            hudParts.place(bar.sliderGameObject.Transform,
                mainCamera.WorldToScreen(hudParts.drawnPosition(bar.sliderOwner) + bar.sliderOffset));
        }
    }

    bool hideForLockedCamera()
    {
        var hide = disableHealthBarsOnLockedCamera && isLockedCameraActive;
        // Called once, on the step the lock begins. No call is needed when it ends: the bars are
        // marked as not shown, so updateBar brings them back.
        if (hide && !checkDisableHealthBars) disableHealhtBars();
        return checkDisableHealthBars = hide;
    }

    /// <summary>True when it shows.</summary>
    bool updateBar(healthSliderInfo bar, out Vector3 screenPoint)
    {
        screenPoint = default;
        var allowed = bar.sliderCanBeShown && bar.sliderOwner.SceneObject.ActiveInHierarchy;
        var targetOnScreen = allowed && hudParts.project(mainCamera, bar.sliderOwner.Position + bar.sliderOffset, out screenPoint);
        var shown = targetOnScreen && bar.sliderOwnerLocated && isInSight(bar.sliderOwner);
        if (shown != bar.iconCurrentlyEnabled) setCurrentHealthSliderState(bar, shown);
        // Done after the bar was shown or hidden, so the bar of a newly discovered owner appears
        // one step later at the earliest. Once true it stays, until setSliderLocatedState takes it
        // back.
        if (allowed && !bar.sliderOwnerLocated) bar.sliderOwnerLocated = isDiscovered(bar.sliderOwner, targetOnScreen);
        return shown;
    }

    bool isInSight(Transform owner)
    {
        if (checkBarType == checkBarTypes.always_visible) return true;
        var distanceToMainCamera = Vector3.Distance(owner.Position, mainCameraPosition);
        if (distanceToMainCamera >= distanceToShowSlider) return false;
        if (checkBarType == checkBarTypes.distance) return true;

        // The line starts one unit above the owner's position. Meeting one of the owner's own
        // colliders on the way to the camera does not count as being hidden.
        var chest = owner.Position + Vector3.Up;
        return !Physics.Linecast(chest, mainCamera.ViewStart(chest), out var hit, currentLayer, hitTriggers: false) ||
            belongsTo(hit, owner);
    }

    bool isDiscovered(Transform owner, bool targetOnScreen)
    {
        // Under a locked camera the chosen mode is passed over, and being on the screen is enough.
        if (isLockedCameraActive || showSliderFirstTimeMode == showSliderModeFirstTime.inScreen) return targetOnScreen;
        if (showSliderFirstTimeMode == showSliderModeFirstTime.distance)
            return Vector3.Distance(owner.Position, mainCameraPosition) < distanceToShowSlider;
        // The owner must be the first thing met in the middle of the view, so currentLayer has to
        // include the owner's colliders as well as what may hide it.
        return Physics.Raycast(mainCameraPosition, mainCameraTransform.Forward, out var hit, distanceToShowSlider, currentLayer,
            hitTriggers: false) &&
            belongsTo(hit, owner);
    }

    static bool belongsTo(in RaycastHit hit, Transform owner) => hit.Collider.Transform == owner || hit.Collider.Transform.IsBelow(owner);

    // ---- showing and hiding

    static void setCurrentHealthSliderState(healthSliderInfo bar, bool state)
    {
        bar.iconCurrentlyEnabled = state;
        // A bar for the fixed panel keeps its own widget hidden while still counted as shown,
        // which makes it a candidate for the panel.
        hudParts.show(bar.sliderGameObject, bar.mainCanvasGroup, state && !bar.useHealthSlideInfoOnScreen);
    }

    public void setSliderVisibleState(int objectID, bool state) => find(objectID)?.sliderCanBeShown = state;
    public void setSliderLocatedState(int objectID, bool state) => find(objectID)?.sliderOwnerLocated = state;

    public void enableHealhtBars() => enableOrDisableHealhtBars(true);
    public void disableHealhtBars() => enableOrDisableHealhtBars(false);

    public void enableOrDisableHealhtBars(bool state)
    {
        // Lasts only until updateBar runs again and compares; hideForLockedCamera keeps the bars
        // hidden by skipping that part of the step.
        foreach (var bar in healthSliderInfoList)
        {
            if (!bar.sliderGameObject || !bar.sliderOwner) continue;
            hudParts.show(bar.sliderGameObject, bar.mainCanvasGroup, state);
            bar.iconCurrentlyEnabled = state;
        }
    }

    public void pauseOrResumeShowHealthSliders(bool state)
    {
        showSlidersPaused = state;
        // The parent is hidden as a whole and the bars keep their own state, so resuming carries
        // on from there.
        hudParts.show(healtSlidersParent, !state);
    }
}
