/*
 * Shows a vehicle's heading, attitude, position, speed and supplies on a cockpit canvas. OnStart
 * decides once which supplies are shown and takes the amounts of that moment as full bars.
 * enableOrDisableInterface switches the canvas and interfaceActive together, and OnFrame refreshes
 * the instruments only while that flag is set. Texts go through write, which skips missing fields,
 * so a cockpit needs only the instruments it has.
 */
namespace Zelmar;

/// <summary>The instruments of a cockpit: compass, attitude, height, speed, what is left of everything, and two lamps.</summary>
public class shipInterfaceInfo : Component
{
    public bool vehicleInterfaceEnabled = true;
    public SceneObject vehicle;
    public SceneObject interfaceCanvas;
    public string speedExtraString = " km/h";

    public bool compassEnabled;
    public RectTransform compassBase, north, south, east, west;
    /// <summary>They rise and fall with the nose.</summary>
    public RectTransform altitudeMarks;
    public float altitudeMarkSpeed;
    /// <summary>Tilts with the vehicle.</summary>
    public RectTransform level;

    public Text pitchValue, yawValue, rollValue, altitudeValue, velocityValue;
    public Text coordinateXValue, coordinateYValue, coordinateZValue;
    public Text canLand, enginesState;

    public Slider healthBar, energyBar, fuelBar;
    public Text weaponName, weaponAmmo;
    public SceneObject healthContent, energyContet, fuelContent, weaponContent;

    public vehicleHUDManager HUDManager;
    public vehicleGravityControl gravityManager;
    public vehicleWeaponSystem weaponManager;
    public Body mainRigidbody;

    // ---- state

    public bool interfaceActive;
    /// <summary>
    /// Whole degrees: the first runs from 0 to 359, the second is the same heading from -179 to
    /// 180.
    /// </summary>
    public int compassDirection, compassDirectionAux;
    public float currentSpeed;
    bool showHealth, showEnergy, showFuel, hasWeapons;

    protected override void OnStart()
    {
        // Settled here for good: a vehicle that becomes invincible later keeps its health bar. A
        // set flag also means that its manager was there, so showSupplies does not ask again.
        hasWeapons = weaponManager && weaponManager.weaponsEnabled;
        showHealth = HUDManager && !HUDManager.invincible;
        showEnergy = HUDManager && !HUDManager.infiniteBoost;
        showFuel = HUDManager && HUDManager.vehicleUseFuel && !HUDManager.infiniteFuel;
        hudParts.show(weaponContent, hasWeapons);
        hudParts.show(healthContent, showHealth);
        hudParts.show(energyContet, showEnergy);
        hudParts.show(fuelContent, showFuel);
        if (!HUDManager) return;
        fill(healthBar, HUDManager.healthAmount);
        fill(energyBar, HUDManager.boostAmount);
        fill(fuelBar, HUDManager.fuelAmount);
        if (!interfaceActive) hudParts.show(interfaceCanvas, false);

        static void fill(Slider bar, float amount)
        {
            if (bar)
            {
                bar.MaxValue = amount;
                bar.Value = amount;
            }
        }
    }

    public void enableOrDisableInterface(bool state)
    {
        if (!vehicleInterfaceEnabled) return;
        interfaceActive = state;
        hudParts.show(interfaceCanvas, state);
    }

    /// <summary>
    /// Written even while the canvas is hidden, so the lamp is up to date when it opens.
    /// </summary>
    public void shipCanLand(bool state) => write(canLand, state ? "YES" : "NO");
    public void shipEnginesState(bool state) => write(enginesState, state ? "ON" : "OFF");

    protected override void OnFrame()
    {
        if (!interfaceActive || !vehicle) return;
        currentSpeed = mainRigidbody ? mainRigidbody.Velocity.Length() : 0;
        if (compassEnabled) turnCompass();
        tiltMarks();
        writeNumbers();
        showSupplies();
    }

    void turnCompass()
    {
        compassDirection = (int)MathF.Abs(vehicle.Transform.EulerAngles.Y) % 360;
        compassDirectionAux = compassDirection > 180 ? compassDirection - 360 : compassDirection;
        // Two units to a degree, with 0 straight ahead: at heading 350 the second value is -10 and
        // north stands at 20. North and east use the signed heading and jump to the other side as
        // it passes 180; south and west use the full one and jump as it passes 0.
        place(north, -2 * compassDirectionAux);
        place(south, 360 - 2 * compassDirection);
        place(east, 180 - 2 * compassDirectionAux);
        place(west, 540 - 2 * compassDirection);

        static void place(RectTransform letter, float x)
        {
            if (letter) letter.AnchoredPosition = letter.AnchoredPosition with { X = x };
        }
    }

    void tiltMarks()
    {
        var body = vehicle.Transform;
        if (level) level.LocalRotation = Quaternion.Euler(0, 0, body.EulerAngles.Z);
        if (!altitudeMarks) return;
        var normal = gravityManager ? gravityManager.getCurrentNormal().Normalized : Vector3.Up;
        // In the vehicle's own axes, the X of this cross product is the sine of the pitch against
        // the gravity normal. It is clamped below because rounding could lift it past 1, where
        // Asin gives NaN.
        var pitch = body.InverseTransformDirection(Vector3.Cross(normal, body.Up)).X;
        // One unit for each degree, approached at altitudeMarkSpeed units a second: at 10, a pitch
        // of 30 degrees is reached from 0 in 3 seconds. Left at 0, the marks do not move.
        altitudeMarks.AnchoredPosition = Maths.MoveTowards(altitudeMarks.AnchoredPosition,
            altitudeMarks.AnchoredPosition with { Y = MathF.Asin(Maths.Clamp(pitch, -1, 1)) * Maths.Rad2Deg },
                altitudeMarkSpeed * Time.Delta);
    }

    void writeNumbers()
    {
        var (turned, at) = (vehicle.Transform.EulerAngles, vehicle.Transform.Position);
        write(pitchValue, whole(turned.X) + " º");
        write(yawValue, whole(turned.Y) + " º");
        write(rollValue, whole(turned.Z) + " º");
        write(altitudeValue, whole(at.Y) + " m");
        write(velocityValue, whole(currentSpeed) + speedExtraString);
        write(coordinateXValue, whole(at.X));
        write(coordinateYValue, whole(at.Y));
        write(coordinateZValue, whole(at.Z));

        static string whole(float value) => value.ToString("0", Texts.Culture);
    }

    void showSupplies()
    {
        if (hasWeapons)
        {
            write(weaponName, weaponManager.getCurrentWeaponName());
            write(weaponAmmo, weaponManager.getCurrentWeaponClipSize() + "/" + weaponManager.getCurrentWeaponRemainAmmo());
        }
        if (showHealth && healthBar) healthBar.Value = HUDManager.getCurrentHealthAmount();
        if (showEnergy && energyBar) energyBar.Value = HUDManager.getCurrentEnergyAmount();
        if (showFuel && fuelBar) fuelBar.Value = HUDManager.getCurrentFuelAmount();
    }

    static void write(Text text, string content)
    {
        // Comparing first leaves a steady reading untouched from frame to frame.
        if (text && text.Content != content) text.Content = content;
    }
}
