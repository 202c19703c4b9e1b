namespace Zelmar;

/// <summary>On a character: passes its mouse wheel on to the padlock in its hands.</summary>
public class padlockSystemPlayerManagement : deviceCompanion
{
    public padlockSystem currentPadlockSystem;
    public bool usingPadlock => isBusy;

    public void setUsingPadlockState(bool state) => setBusyState(state);
    public void setCurrentPadlockSystem(padlockSystem newPadlockSystem) => currentPadlockSystem = newPadlockSystem;

    public void inputRotateWheel(bool directionUp)
    {
        if (usingPadlock && currentPadlockSystem) currentPadlockSystem.inputRotateWheel(directionUp);
    }
}
