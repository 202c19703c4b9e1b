namespace Zelmar;

public partial class playerCamera
{
    public bool leanInputEnabled = true;
    public bool leanActive, leanToRightActive, leanToLeftActive;
    public float currentLeanAmount, currentLeanSpeed;
    /// <summary>The player has let the button go: the pivot leaves the chain of the lean once the view is upright.</summary>
    public bool checkToRemoveMainCameraPivotFromLeanPivot;

    public void enableOrDisableRightLean(bool state) => lean(state, true);
    public void enableOrDisableLeftLean(bool state) => lean(state, false);

    void lean(bool state, bool toRight)
    {
        // letting go of one side doesn't end a lean to the other
        if (state ? !currentState.leanEnabled : leanActive && leanToRightActive != toRight) return;
        leanActive = state;
        (leanToRightActive, leanToLeftActive) = (toRight, !toRight);
        if (state) setLeanState();
        else checkToRemoveMainCameraPivotFromLeanPivot = true;
    }

    public void disableLean()
    {
        leanActive = false;
        checkToRemoveMainCameraPivotFromLeanPivot = true;
    }

    /// <summary>The whole view rolls about a point above the character's feet.</summary>
    public void setLeanState()
    {
        if (!pivotLeanTransform) return;
        pivotLeanTransform.LocalPosition = new(0, lerpState.leanHeight, 0);
        pivotLeanChildTransform.LocalPosition = new(0, -lerpState.leanHeight, 0);
        pivotCameraTransform.SetParent(pivotLeanChildTransform);
    }

    public void removeMainCameraPivotFromLeanPivot() => pivotCameraTransform.SetParent(playerCameraTransform);

    void updateLean()
    {
        if (!pivotLeanTransform || !(currentState.leanEnabled && leanActive) && !checkToRemoveMainCameraPivotFromLeanPivot) return;
        // a state without leaning has no speed for it either, so the way back to upright keeps the last one
        if (currentState.leanEnabled) currentLeanSpeed = currentState.leanSpeed;
        currentLeanAmount = leanActive ? leanAngle() : 0;
        pivotLeanTransform.LocalRotation = Maths.Slerp(pivotLeanTransform.LocalRotation, Quaternion.Euler(0, 0, currentLeanAmount),
            currentUpdateDeltaTime * currentLeanSpeed);
        if (leanActive || !checkToRemoveMainCameraPivotFromLeanPivot ||
            Maths.Angle(pivotLeanTransform.LocalRotation, Quaternion.Identity) > 0.01f) return;
        pivotLeanTransform.LocalRotation = Quaternion.Identity;
        removeMainCameraPivotFromLeanPivot();
        checkToRemoveMainCameraPivotFromLeanPivot = false;
    }

    /// <summary>Less beside a wall.</summary>
    float leanAngle()
    {
        var side = leanToRightActive ? 1 : leanToLeftActive ? -1 : 0;
        if (side == 0) return 0;
        var wallBeside = Physics.Raycast(playerCameraTransform.Position + currentState.pivotPositionOffset,
            mainCameraTransform.Right * side, currentState.leanRaycastDistance, settings.layer, false);
        return -side * (wallBeside ? currentState.leanAngleOnSurfaceFound : currentState.maxLeanAngle);
    }

    public void enableOrDisableLeanInput(bool state) => leanInputEnabled = state;

    public void inputEnableOrDisableRightLean(bool state)
    {
        if (!state || cameraActionsInputEnabled && leanInputEnabled) enableOrDisableRightLean(state);
    }

    public void inputEnableOrDisableLeftLean(bool state)
    {
        if (!state || cameraActionsInputEnabled && leanInputEnabled) enableOrDisableLeftLean(state);
    }
}
