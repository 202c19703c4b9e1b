/*
 * Writes health, boost, fuel, ammunition, weapon name and speed into elements of the driver's
 * screen. getHUDBars has to come first: it takes the elements when somebody starts driving and
 * lets go of the bars and texts when he stops. The update methods can be called at any time,
 * because they skip a bar or text that isn't held. currentHUDElements is kept even after driving
 * ends, so panels can still be shown or hidden.
 */
namespace Zelmar;

/// <summary>The bars and texts on the driver's screen, which the vehicle borrows while it is driven.</summary>
public partial class vehicleHUDManager
{
    public bool showVehicleHUD = true;
    public bool showVehicleSpeed = true;

    public Slider vehicleHealth, vehicleBoost, vehicleAmmo, vehicleFuel;
    public Text ammoAmountText, weaponNameText, currentSpeed;

    playerHUDManager.vehicleHUDElements currentHUDElements;
    playerHUDManager currentVehicleHUDInfo;
    (float speed, float most)? shownSpeed;

    public void getHUDBars(playerHUDManager hud, playerHUDManager.vehicleHUDElements elements, bool drivingState)
    {
        currentVehicleHUDInfo = hud;
        currentHUDElements = elements;
        // Forgotten so that the first getSpeed writes to the new screen, even if the speed is the
        // one last shown.
        shownSpeed = null;

        // a driver who has got out may soon sit in another vehicle, and this one must not write on his screen then
        var lent = drivingState ? elements : new();
        vehicleHealth = lent.vehicleHealth;
        vehicleBoost = lent.vehicleBoost;
        vehicleFuel = lent.vehicleFuel;
        vehicleAmmo = lent.vehicleAmmo;
        ammoAmountText = lent.ammoInfo;
        weaponNameText = lent.weaponName;
        currentSpeed = lent.currentSpeed;
        // The maximum is set before the value, so that the bar is filled against this vehicle's
        // range and not the one used before.
        if (vehicleHealth) vehicleHealth.MaxValue = maxHealthAmount;
        if (vehicleBoost) vehicleBoost.MaxValue = maxBoostAmount;
        updateHealthSlider(healthAmount);
        updateEnergySlider(boostAmount);

        // Asks elements and not the lent ones, since the weapon panels have to be reached when
        // driving ends as well.
        if (elements.ammoContent && elements.vehicleCursor)
        {
            if (hasWeapons) weaponsManager.changeWeaponState(drivingState);
            showWeaponParts(hasWeapons);
        }
        // A tank that can't run out is treated like no tank, and its panel is hidden.
        var showsFuel = vehicleUseFuel && !infiniteFuel;
        if (showsFuel) setFuelInfo();
        hudParts.show(elements.healthContent, !invincible);
        hudParts.show(elements.fuelContent, showsFuel);
        hudParts.show(elements.energyContent, vehicleUseBoost && !infiniteBoost);
        hudParts.show(elements.speedContent, showVehicleSpeed);
    }

    public playerHUDManager.vehicleHUDElements getCurrentHUDElements() => currentHUDElements;
    public playerHUDManager getCurrentVehicleHUDInfo() => currentVehicleHUDInfo;
    public bool showVehicleHUDActive() => showVehicleHUD;

    public void updateHealthSlider(float value) => fill(vehicleHealth, value);
    public void updateEnergySlider(float value) => fill(vehicleBoost, value);
    public void updateFuelSlider(float value) => fill(vehicleFuel, value);

    public void setFuelInfo()
    {
        // Needed again whenever maxFuelAmount changes, as updateFuelSlider moves only the value.
        if (vehicleFuel) vehicleFuel.MaxValue = maxFuelAmount;
        updateFuelSlider(fuelAmount);
    }

    static void fill(Slider bar, float value)
    {
        if (bar) bar.Value = value;
    }

    public void getSpeed(float speed, float maxSpeed)
    {
        // Compared as a whole number, so the text is made anew only when it would read
        // differently: 41.6 and 42.3 both give 42. A changed maximum counts too, and after a reset
        // to null nothing is equal.
        var shown = (MathF.Round(speed, MidpointRounding.AwayFromZero), maxSpeed);
        if (!currentSpeed || shown == shownSpeed) return;
        shownSpeed = shown;
        currentSpeed.Content = speed.ToString("0", Texts.Culture) + " / " + Texts.Of(maxSpeed);
    }

    // ---- weapons

    public void setWeaponName(string name, int ammoPerClip, int clipSize)
    {
        if (!weaponNameText) return;
        weaponNameText.Content = name;
        // The bar's range is a full clip and its value the rounds left in it: with ammoPerClip 30
        // and clipSize 12 it stands at 12 of 30.
        if (vehicleAmmo) vehicleAmmo.MaxValue = ammoPerClip;
        fill(vehicleAmmo, clipSize);
    }

    /// <param name="remainAmmo">-1 for no end of it.</param>
    public void useAmmo(int clipSize, int remainAmmo)
    {
        if (!ammoAmountText) return;
        // With 12 in the clip, a rest of 48 reads 12/48 and a rest of -1 reads 12/Inf.
        ammoAmountText.Content = remainAmmo == -1 ? clipSize + "/Inf" : clipSize + "/" + remainAmmo;
        fill(vehicleAmmo, clipSize);
    }

    public void setWeaponState(bool state)
    {
        if (!hasWeapons) return;
        weaponsManager.changeWeaponState(state);
        // The weapons change state in any case; the panels only if a screen has been handed over
        // before.
        if (currentHUDElements != null && currentHUDElements.ammoContent) showWeaponParts(state);
    }

    void showWeaponParts(bool state)
    {
        hudParts.show(currentHUDElements.ammoContent, state);
        hudParts.show(currentHUDElements.vehicleCursor, state);
    }

    public void getAmmo(string ammoName, int amount)
    {
        if (hasWeapons) weaponsManager.getAmmo(ammoName, amount);
    }
}
