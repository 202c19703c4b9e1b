namespace Zelmar;

/// <summary>What else changes when a mode of travel starts or ends: weapons put away, buttons switched off, events.</summary>
public class externalControllerBehaviorManager : Component
{
    public void setExternalControllerActive(string nameToCheck) => setExternalControllerState(nameToCheck, true);
    public void setExternalControllerDeactive(string nameToCheck) => setExternalControllerState(nameToCheck, false);
    public void setExternalControllerState(string nameToCheck, bool state) => NotBuilt.Yet();
}
