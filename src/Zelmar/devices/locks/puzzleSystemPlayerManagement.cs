/*
 * Passes a character's puzzle presses to its station while the character is busy with it. The
 * station sets up both conditions: setCurrentPlayer stores it here, then startOrStopPuzzle
 * switches the busy state. The reference stays after the station is left, so it is the busy state
 * that stops the presses.
 */
namespace Zelmar;

/// <summary>On a character: passes its presses on to the puzzle that it works at.</summary>
public class puzzleSystemPlayerManagement : deviceCompanion
{
    public puzzleSystem currentPuzzleSystem;
    public bool usingPuzzle => isBusy;

    public void setUsingPuzzleState(bool state) => setBusyState(state);
    public void setcurrentPuzzleSystem(puzzleSystem newPuzzleSystem) => currentPuzzleSystem = newPuzzleSystem;

    bool isWorking => usingPuzzle && currentPuzzleSystem;

    /// <summary>
    /// A release after leaving does not get through, but dropObject has ended the turning and
    /// cleared the held distance by then.
    /// </summary>
    public void puzzleObjectInputSetRotateObjectState(bool state)
    {
        if (isWorking) currentPuzzleSystem.inputSetRotateObjectState(state);
    }

    public void puzzleObjectInputIncreaseObjectHolDistanceByButton(bool state)
    {
        if (isWorking) currentPuzzleSystem.inputIncreaseObjectHolDistanceByButton(state);
    }

    public void puzzleObjectInputDecreaseObjectHolDistanceByButton(bool state)
    {
        if (isWorking) currentPuzzleSystem.inputDecreaseObjectHolDistanceByButton(state);
    }

    /// <summary>
    /// Here state is a direction, not down or up: true moves the piece farther away.
    /// </summary>
    public void puzzleObjectInputSetObjectHolDistanceByMouseWheel(bool state)
    {
        if (isWorking) currentPuzzleSystem.inputSetObjectHolDistanceByMouseWheel(state);
    }

    public void puzzleObjectInputResetPuzzle()
    {
        if (isWorking) currentPuzzleSystem.inputResetPuzzle();
    }
}
