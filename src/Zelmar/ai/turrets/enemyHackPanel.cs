/*
 * Links a hackable device to its terminal and reports through event lists. activateHackPanel opens
 * or stops the terminal, and the outcome comes back through setHackResult.
 */
namespace Zelmar;

/// <summary>On the device by which an enemy is hacked: opens the terminal, and passes on how that went.</summary>
public class enemyHackPanel : Component
{
    public SceneObject hackPanel;
    public hackTerminal hackTerinalManager;

    public EventList startHackFunction = new();
    public EventList correctHackedlyFunction = new();
    public EventList incorrectlyHackedFunction = new();

    public bool usingDevice;

    protected override void OnStart()
    {
        if (!hackTerinalManager && hackPanel) hackTerinalManager = hackPanel.GetComponent<hackTerminal>();
    }

    public void activateHackPanel(bool state)
    {
        usingDevice = state;
        // Invoked even without a terminal. Closing invokes nothing, since only a result does.
        if (state) startHackFunction.Invoke();
        if (!hackTerinalManager) return;
        if (state) hackTerinalManager.activeHack();
        else hackTerinalManager.stopHacking();
    }

    public void setCorrectlyHackedState() => setHackResult(true);
    public void setIncorrectlyHackedState() => setHackResult(false);

    public void setHackResult(bool state)
    {
        // Cleared first, so that listeners already find the device free.
        usingDevice = false;
        (state ? correctHackedlyFunction : incorrectlyHackedFunction).Invoke();
    }

    public void disablePanelHack() => CallLater(1, () =>
    {
        // Tested when the second is over, as the terminal may be gone by then.
        if (hackTerinalManager) hackTerinalManager.moveHackTerminal(false);
    });
}
