/*
 * Shows and hides parts of the HUD by name. The public switches all lead to
 * enableOrDisableHUDElement and differ in the name and in usedFromEditor. A call from the editor
 * sets both the visibility and HUDElementEnabled; a call during the game changes visibility only,
 * and only where that flag is on. The class also keeps a flag for a finger on a touch panel, which
 * others set and read.
 */
namespace Zelmar;

/// <summary>
/// The root of a player's HUD: its elements by name. What it shows and does while the player drives is in
/// <c>playerHUDManager.Vehicle.cs</c>.
/// </summary>
public partial class playerHUDManager : Component
{
    /// <summary>Several may bear one name.</summary>
    public class HUDElementInfo
    {
        public string Name;
        /// <summary>Off: it is left alone while the game runs.</summary>
        public bool HUDElementEnabled = true;
        public SceneObject HUDElementGameObject;
    }

    /// <summary>
    /// These names must equal the Name of an entry in HUDElementInfoList, case included; otherwise
    /// the matching switches find nothing and do nothing.
    /// </summary>
    public string playerHUDName = "Player Info";
    public string playerBarsName = "Player Bars";
    public string playerModeName = "Player Mode";
    public List<HUDElementInfo> HUDElementInfoList = new();
    public SceneObject playerHUD;
    public SceneObject freeInteractionDeviceCursor;

    public bool fingerPressingTouchPanel;

    /// <summary>While a scene is made, this also decides whether the element may be shown at all.</summary>
    public void enableOrDisableHUDElement(string elementName, bool state, bool usedFromEditor)
    {
        foreach (var element in HUDElementInfoList)
        {
            // With the flag of "Player Bars" off, enableOrDisablePlayerBars(true) skips the entry,
            // while enableOrDisablePlayerBarsFromEditor(true) shows it and turns the flag on.
            if (element.Name != elementName || !usedFromEditor && !element.HUDElementEnabled) continue;
            hudParts.show(element.HUDElementGameObject, state);
            // Left alone during the game, so an element hidden by disableHUDElement can be brought
            // back by enableHUDElement.
            if (usedFromEditor) element.HUDElementEnabled = state;
        }
    }

    /// <summary>
    /// Tells whether the element may be shown, not whether it is visible: after disableHUDElement
    /// it is still true. One enabled entry among several of that name is enough, and an unknown
    /// name gives false.
    /// </summary>
    public bool isHUDElementEnabled(string elementName) =>
        HUDElementInfoList.Exists(element => element.Name == elementName && element.HUDElementEnabled);

    public void enableHUDElement(string elementName) => enableOrDisableHUDElement(elementName, true, usedFromEditor: false);
    public void disableHUDElement(string elementName) => enableOrDisableHUDElement(elementName, false, usedFromEditor: false);
    public void enableOrDisableHUD(bool state) => enableOrDisableHUDElement(playerHUDName, state, usedFromEditor: false);
    public void enableOrDisablePlayerBars(bool state) => enableOrDisableHUDElement(playerBarsName, state, usedFromEditor: false);
    public void enableOrDisablePlayerMode(bool state) => enableOrDisableHUDElement(playerModeName, state, usedFromEditor: false);

    public void enableHUDElementFromEditor(string elementName) => enableOrDisableHUDElement(elementName, true, usedFromEditor: true);
    public void disableHUDElementFromEditor(string elementName) => enableOrDisableHUDElement(elementName, false, usedFromEditor: true);
    public void enableOrDisableHUDFromEditor(bool state) => enableOrDisableHUDElement(playerHUDName, state, usedFromEditor: true);
    public void enableOrDisablePlayerBarsFromEditor(bool state) => enableOrDisableHUDElement(playerBarsName, state, usedFromEditor: true);
    public void enableOrDisablePlayerModeFromEditor(bool state) => enableOrDisableHUDElement(playerModeName, state, usedFromEditor: true);

    public void setFreeInteractionDeviceCursorActiveState(bool state) => hudParts.show(freeInteractionDeviceCursor, state);
    public void setTouchingMenuPanelState(bool state) => fingerPressingTouchPanel = state;
    public bool isFingerPressingTouchPanel() => fingerPressingTouchPanel;
}
