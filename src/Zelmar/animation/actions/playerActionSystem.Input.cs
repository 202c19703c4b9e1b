/*
 * Handles the player's controls around an action: groups of inputs are switched off and given
 * back, and the movement stick is copied into fields and animator parameters. Each group stores
 * whether it was on, and pausedInputList remembers which list was used, so giving back works even
 * after the current step has changed or gone. Stick values, read or zeroed, pass through
 * setMovementInput, which derives the last directions before it updates the animator.
 * readInputParameterNames must have run before that, because the animator is addressed by the ids
 * it stores.
 */
namespace Zelmar;

/// <summary>The controls during an action: groups that are switched off, and the stick for clips that follow it.</summary>
public partial class playerActionSystem
{
    public bool actionMovementInputActive;
    /// <summary>The stick goes to the animator even without an action.</summary>
    public bool readInputValuesForActionSystemActiveState;

    public Vector2 axisValues;
    public Vector2 rawAxisValues;
    public float horizontalInput;
    public float verticalInput;
    public int rawHorizontalInput;
    public int rawVerticalInput;
    /// <summary>
    /// Becomes -1 or 1 when the stick is pushed and keeps that after release; 0 until the first
    /// push unless set from outside.
    /// </summary>
    public int lastHorizontalDirection;
    public int lastVerticalDirection;

    int horizontalAnimatorID, verticalAnimatorID, rawHorizontalAnimatorID, rawVerticalAnimatorID;
    int lastHorizontalDirectionAnimatorID, lastVerticalDirectionAnimatorID;

    /// <summary>The list that is switched off now, whichever step did it.</summary>
    List<inputToPauseOnActionIfo> pausedInputList;

    /// <summary>
    /// The ids are taken once per call, so a parameter name changed later has no effect until this
    /// runs again.
    /// </summary>
    void readInputParameterNames()
    {
        horizontalAnimatorID = Animator.Id(horizontalAnimatorName);
        verticalAnimatorID = Animator.Id(verticalAnimatorName);
        rawHorizontalAnimatorID = Animator.Id(rawHorizontalAnimatorName);
        rawVerticalAnimatorID = Animator.Id(rawVerticalAnimatorName);
        lastHorizontalDirectionAnimatorID = Animator.Id(lastHorizontalDirectionAnimatorName);
        lastVerticalDirectionAnimatorID = Animator.Id(lastVerticalDirectionAnimatorName);
    }

    // ---- groups of controls

    /// <summary>True switches off the groups that the step asks for; false gives back those that are off.</summary>
    public void checkIfPauseInputListDuringActionActive(bool state)
    {
        // Gives back before it pauses again. Pausing a group that is already off would record
        // "off" as its earlier state, and it would never be switched on again.
        if (pausedInputList != null) checkInputListToPauseDuringAction(pausedInputList, state: false);
        pausedInputList = null;

        if (!state || !mainPlayerInputManager || currentActionInfo is not { ignorePauseInputListDuringAction: false } step) return;
        // Either the general setting or the step's own is enough to pause.
        if (!pauseInputListDuringActionActiveAlways && !step.pauseInputListDuringActionActive) return;

        pausedInputList = step.pauseCustomInputListDuringActionActive
            ? step.customInputToPauseOnActionInfoList : inputToPauseOnActionIfoList;
        checkInputListToPauseDuringAction(pausedInputList, state: true);
    }

    /// <summary>
    /// Leaves pausedInputList alone, so whoever pauses a list directly through this must also give
    /// it back.
    /// </summary>
    public void checkInputListToPauseDuringAction(List<inputToPauseOnActionIfo> inputList, bool state)
    {
        if (mainPlayerInputManager) pauseInputs(mainPlayerInputManager, inputList, state);
    }

    /// <summary>Switches the groups off, or those of them on again that were on before.</summary>
    public static void pauseInputs(playerInputManager input, List<inputToPauseOnActionIfo> groups, bool paused)
    {
        foreach (var group in groups)
        {
            // With one group on and another off, pausing records true and false, and giving back
            // switches on only the first.
            if (paused) group.previousActiveState = input.setPlayerInputMultiAxesStateAndGetPreviousState(false, group.inputName);
            else if (group.previousActiveState) input.setPlayerInputMultiAxesState(true, group.inputName);
        }
    }

    /// <summary>
    /// Records the present states without switching anything. Call it while the groups aren't
    /// paused, or a paused one is recorded as off and stays off when given back.
    /// </summary>
    public void updateCurrentInputList()
    {
        if (!mainPlayerInputManager) return;
        foreach (var group in inputToPauseOnActionIfoList)
            group.previousActiveState = mainPlayerInputManager.getPlayerInputMultiAxesState(group.inputName);
    }

    // ---- the stick

    public void getInputValuesForActionSystem()
    {
        if (!mainPlayerInputManager) return;
        setMovementInput(mainPlayerInputManager.getPlayerMovementAxis(), mainPlayerInputManager.getPlayerRawMovementAxis());
    }

    /// <summary>
    /// Zeros the stick but not the last directions, which change only on a push.
    /// </summary>
    void clearMovementInput() => setMovementInput(Vector2.Zero, Vector2.Zero);

    void setMovementInput(Vector2 smooth, Vector2 raw)
    {
        axisValues = smooth;
        // The casts that follow drop fractions: a raw 0.7 becomes 0 and -1 stays -1, so only a
        // full push counts as a direction.
        rawAxisValues = raw;
        (horizontalInput, verticalInput) = (smooth.X, smooth.Y);
        (rawHorizontalInput, rawVerticalInput) = ((int)raw.X, (int)raw.Y);

        // The raw value decides whether there is a push, the smooth one its sign: -0.5 gives -1
        // and 0.5 gives 1.
        if (rawHorizontalInput != 0) lastHorizontalDirection = horizontalInput < -0.01f ? -1 : 1;
        if (rawVerticalInput != 0) lastVerticalDirection = verticalInput < -0.01f ? -1 : 1;
        updateAnimatorParemeters();
    }

    /// <summary>A mode with a category of its own writes these parameters itself.</summary>
    public void updateAnimatorParemeters()
    {
        // Only the animator is left out; the input fields have already been updated for others to
        // read.
        if (currentCustomActionCategoryID != 0) return;
        // The elapsed time passed is one physics step, so the smoothing keeps its pace only if
        // this runs once per step.
        mainAnimator.SetFloat(horizontalAnimatorID, horizontalInput, inputLerpSpeed, Time.PhysicsStep);
        mainAnimator.SetFloat(verticalAnimatorID, verticalInput, inputLerpSpeed, Time.PhysicsStep);
        updateLastDirectionValues();
        mainAnimator.SetInteger(rawHorizontalAnimatorID, rawHorizontalInput);
        mainAnimator.SetInteger(rawVerticalAnimatorID, rawVerticalInput);
    }

    /// <summary>
    /// Doesn't check the category, so a direct call writes the last directions in any mode.
    /// </summary>
    public void updateLastDirectionValues()
    {
        mainAnimator.SetInteger(lastHorizontalDirectionAnimatorID, lastHorizontalDirection);
        mainAnimator.SetInteger(lastVerticalDirectionAnimatorID, lastVerticalDirection);
    }

    public void setReadInputValuesForActionSystemActiveState(bool state) => readInputValuesForActionSystemActiveState = state;
    public void setActionMovementInputActiveState(bool state) => actionMovementInputActive = state;
    /// <summary>
    /// Changes only the field. The animator gets it at the next update, or at once through
    /// updateLastDirectionValues, and a push of the stick overwrites it.
    /// </summary>
    public void setLastHorizontalDirectionValue(int newValue) => lastHorizontalDirection = newValue;
    public void setLastVerticalDirectionValue(int newValue) => lastVerticalDirection = newValue;
}
