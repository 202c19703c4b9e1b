/*
 * Connects the HUD to the vehicle a player drives. OnStart gathers the assigned bars, texts and
 * cursor into hudElements, which getHudElements hands out as one object. setCurrentVehicleHUD
 * chooses the vehicle that the closing of menus and the commands at the end act on; with none set,
 * both do nothing. setControlList builds the menu of controls from an input manager, one row for
 * each action marked for it, and leaves the menu hidden until openOrCloseControlsMenu shows it.
 */
namespace Zelmar;

public partial class playerHUDManager
{
    /// <summary>What a vehicle is handed to show itself on.</summary>
    public class vehicleHUDElements
    {
        public Slider vehicleHealth, vehicleBoost, vehicleFuel, vehicleAmmo;
        public Text weaponName, ammoInfo;
        public SceneObject healthContent, energyContent, ammoContent, fuelContent, vehicleCursor;
        public Text currentSpeed;
        public SceneObject speedContent;
        public Texture defaultVehicleCursor;
        public Color defaultVehicleCursorColor;
        public Vector2 defaultVehicleCursorSize;
    }

    /// <summary>
    /// Root of the driving HUD. It is not copied into hudElements, so it is switched here, through
    /// enableOrDisableVehicleHUD.
    /// </summary>
    public SceneObject vehicleHUD;
    public Slider vehicleHealth, vehicleBoost, vehicleFuel, vehicleAmmo;
    public Text weaponName, ammoInfo, currentSpeed;
    /// <summary>Each holds a bar or a text, and is shown or hidden with it.</summary>
    public SceneObject healthContent, energyContent, ammoContent, fuelContent, speedContent;
    public SceneObject vehicleCursor;
    public Texture defaultVehicleCursor;
    public Color defaultVehicleCursorColor;
    public Vector2 defaultVehicleCursorSize;

    /// <summary>By which the pause menu knows the list of controls and the free cursor, to close them.</summary>
    public const string vehicleMenuName = "Vehicle";

    public SceneObject vehicleControlsMenu;
    /// <summary>Template of a row: its first child names the action, its second the key.</summary>
    public SceneObject vehicleControlsMenuElement;
    /// <summary>Behind the controls menu.</summary>
    public bool useBlurUIPanel = true;

    // ---- state

    public vehicleHUDElements hudElements = new();
    public SceneObject currentVehicle;
    public vehicleHUDManager currentVehicleHUDManager;
    /// <summary>
    /// Rows made by addControlRow, which this class owns: the next setControlList destroys them.
    /// The template is not among them.
    /// </summary>
    public List<SceneObject> actionList = new();

    protected override void OnStart()
    {
        // switched on once, so that the components in it are created
        openOrCloseControlsMenu(true);
        openOrCloseControlsMenu(false);

        // The object is filled in place, so a reference taken from getHudElements earlier sees
        // these values too. Changes made to the fields after this point do not reach it. A new
        // element needs a member in both classes and a line here.
        var to = hudElements;
        to.vehicleHealth = vehicleHealth;
        to.vehicleBoost = vehicleBoost;
        to.vehicleFuel = vehicleFuel;
        to.vehicleAmmo = vehicleAmmo;
        to.healthContent = healthContent;
        to.energyContent = energyContent;
        to.ammoContent = ammoContent;
        to.fuelContent = fuelContent;
        to.weaponName = weaponName;
        to.ammoInfo = ammoInfo;
        to.currentSpeed = currentSpeed;
        to.speedContent = speedContent;
        to.vehicleCursor = vehicleCursor;
        to.defaultVehicleCursor = defaultVehicleCursor;
        to.defaultVehicleCursorColor = defaultVehicleCursorColor;
        to.defaultVehicleCursorSize = defaultVehicleCursorSize;
    }

    public void enableOrDisableVehicleHUD(bool state) => hudParts.show(vehicleHUD, state);
    public vehicleHUDElements getHudElements() => hudElements;
    /// <summary>
    /// Reads the copy in hudElements, so it depends on OnStart having run, and a cursor put into
    /// the field later is not returned.
    /// </summary>
    public SceneObject getVehicleCursor() => hudElements.vehicleCursor;

    /// <summary>None when the player gets out.</summary>
    public void setCurrentVehicleHUD(SceneObject vehicle)
    {
        currentVehicle = vehicle;
        // Looked up once and kept. A vehicle without this component leaves it null, and commands
        // are then ignored just as when there is no vehicle.
        currentVehicleHUDManager = vehicle ? vehicle.GetComponent<vehicleHUDManager>() : null;
    }

    // ---- the list of its controls

    public void setControlList(inputActionManager manager)
    {
        // Comes before the check for the menu, so the rows of the previous vehicle go even when no
        // new ones can be built.
        foreach (var row in actionList) SceneObject.Destroy(row);
        actionList.Clear();
        if (!vehicleControlsMenu || !vehicleControlsMenuElement) return;

        // Rows follow the order of the groups, and within a group the order of its axes.
        foreach (var action in manager.multiAxesList.SelectMany(static group => group.axes))
            if (action.showInControlsMenu) addControlRow(action);
        // The search includes inactive children because the menu is normally hidden while its list
        // is rebuilt.
        var bar = vehicleControlsMenu.GetComponentInChildren<Scrollbar>(includeInactive: true);
        if (bar) bar.Value = 1;
        vehicleControlsMenu.SetActive(false);
        // The template shares its parent with the rows, so left visible it would stand among them
        // as an extra row.
        vehicleControlsMenuElement.SetActive(false);
    }

    void addControlRow(inputActionManager.Axes action)
    {
        // The copy becomes a sibling of the template. From the second list on, the template is
        // already inactive and so is its copy, hence the SetActive below.
        var row = SceneObject.Instantiate(vehicleControlsMenuElement, vehicleControlsMenuElement.Transform.Parent);
        row.Name = action.Name;
        row.SetActive(true);
        row.Transform.GetChild(0).GetComponent<Text>().Content = action.Name;
        // The first child must carry its Text itself, while here the Text may sit deeper and be
        // inactive. Changing the order of the template's children would swap action and key.
        row.Transform.GetChild(1).GetComponentInChildren<Text>(includeInactive: true).Content = action.keyButton;
        actionList.Add(row);
    }

    public void openOrCloseControlsMenu(bool state) => hudParts.show(vehicleControlsMenu, state);

    public void closeVehicleMenus()
    {
        closeControlsMenu();
        if (currentVehicleHUDManager) currentVehicleHUDManager.disableUnlockedCursor();
    }

    /// <summary>Closes the list of controls by way of the vehicle's seat, which has taken the screen for it.</summary>
    public void closeControlsMenu()
    {
        // Without a vehicle or its IKDrivingManager nothing happens, and the menu object is not
        // hidden from here. To switch only the object, use openOrCloseControlsMenu.
        if (currentVehicleHUDManager && currentVehicleHUDManager.IKDrivingManager)
            currentVehicleHUDManager.IKDrivingManager.checkDisableShowControlsMenu();
    }

    // ---- for buttons and commands: only while it is whole and being driven

    void withVehicle(Action<vehicleHUDManager> change)
    {
        // A command that fails one of these checks is dropped: it is not kept for the next
        // vehicle, and the caller is not told.
        var vehicle = currentVehicleHUDManager;
        if (vehicle && !vehicle.destroyed && vehicle.isBeingDriven) change(vehicle);
    }

    public void destroyCurrentVehicle() => withVehicle(static vehicle => vehicle.destroyVehicle());
    public void damageCurrentVehicle(float damageAmount) => withVehicle(vehicle => vehicle.damageVehicle(damageAmount));
    public void takeEnergyCurrentVehicle(float energyAmount) => withVehicle(vehicle => vehicle.removeEnergy(energyAmount));
    public void takeFuelCurrentVehicle(float fuelAmount) => withVehicle(vehicle => vehicle.removeFuel(fuelAmount));
    public void giveHealthCurrentVehicle(float healthAmount) => withVehicle(vehicle => vehicle.getHealth(healthAmount));
    public void giveEnergyCurrentVehicle(float energyAmount) => withVehicle(vehicle => vehicle.getEnergy(energyAmount));
    public void giveFuelCurrentVehicle(float fuelAmount) => withVehicle(vehicle => vehicle.getFuel(fuelAmount));
    /// <summary>
    /// The flag is written to the vehicle and not to the player, so it does not follow them into
    /// another one. The same holds for the two below.
    /// </summary>
    public void setInfiniteHealthCurrentVehicleState(bool state) => withVehicle(vehicle => vehicle.invincible = state);
    public void setInfiniteEnergyCurrentVehicleState(bool state) => withVehicle(vehicle => vehicle.infiniteBoost = state);
    public void setInfiniteFuelCurrentVehicleState(bool state) => withVehicle(vehicle => vehicle.infiniteFuel = state);

    public void setInfiniteStatCurrentVehicleState(bool state)
    {
        // Each call checks the vehicle for itself, so with nobody driving all three are ignored.
        setInfiniteHealthCurrentVehicleState(state);
        setInfiniteEnergyCurrentVehicleState(state);
        setInfiniteFuelCurrentVehicleState(state);
    }
}
