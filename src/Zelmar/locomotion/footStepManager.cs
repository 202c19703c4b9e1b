namespace Zelmar;

/// <summary>The sound and trace of each step, by surface and gait.</summary>
public class footStepManager : Component
{
    /// <summary>A change of state is on its way; the controller does not send another meanwhile.</summary>
    public bool delayToNewStateActive;

    public void setFootStepState(string stateName) => NotBuilt.Yet();
    public void setDefaultGroundFootStepState() => NotBuilt.Yet();
    public void changeFootStespType(bool state) => NotBuilt.Yet();
    public void enableOrDisableFootStepsComponents(bool state) => NotBuilt.Yet();
    public void enableOrDisableFootStepsWithDelay(bool state, float delayAmount) => NotBuilt.Yet();
    public void enableOrDisableFootSteps(bool state) => NotBuilt.Yet();
}
