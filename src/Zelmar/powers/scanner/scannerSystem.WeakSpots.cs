/*
 * Puts labels on the weak spots of the object the current scan record points to, and shows its
 * name and health. setScannedObjectInfo picks a character or else a vehicle, addHealthWeakSpotList
 * fills the labels, and placeWeakSpots, called from the physics step, moves them over their spots
 * on the screen. Labels are made on demand and kept in healtWeakSpotList, where used tells which
 * ones belong to the present object.
 */
using static Zelmar.hudParts;

namespace Zelmar;

/// <summary>Labels on the weak spots of a character or a vehicle.</summary>
public partial class scannerSystem
{
    public bool useWeakSpotScanner;
    public Transform healthInfoParent;
    /// <summary>The template of a label.</summary>
    public SceneObject healthElement;
    public Text objectScannedHealthNameText;
    public Text objectScannedHealthAmountText;

    public List<healthElementInfo> healtWeakSpotList = new();

    health currentScannedObjectHealth;
    vehicleHUDManager currentScannedVehicle;

    public void setScannedObjectInfo()
    {
        currentObjectToScan = scannedObject.GetComponent<scanElementInfo>();
        var examined = currentObjectToScan.scannedObject;
        if (!useWeakSpotScanner || !examined) return;

        var life = examined.GetComponent<health>();
        if (!life && examined.GetComponent<characterDamageReceiver>() is var limb && limb) life = limb.getHealthManager();
        // A character without weak spots counts as none, so the vehicle is tried instead. At most
        // one of the two fields is set.
        currentScannedObjectHealth = life && life.advancedSettings.weakSpots.Count > 0 ? life : null;

        var vehicle = currentScannedObjectHealth ? null : applyDamage.getVehicle(examined);
        currentScannedVehicle = vehicle ? vehicle.GetComponent<vehicleHUDManager>() : null;
        addHealthWeakSpotList();
    }

    public void addHealthWeakSpotList()
    {
        var count = 0;
        var (life, vehicle) = (currentScannedObjectHealth, currentScannedVehicle);
        if (life)
            foreach (var spot in life.advancedSettings.weakSpots)
                label(count++, spot.spotTransform, spot.killedWithOneShoot, spot.damageMultiplier);
        else if (vehicle)
            foreach (var spot in vehicle.advancedSettings.damageReceiverList)
                label(count++, spot.spotTransform, spot.killedWithOneShoot, spot.damageMultiplier);

        // Labels left from an object with more spots are put away: with 5 in the list and 3 spots,
        // the last 2 are hidden.
        hideLabelsFrom(count);
        if (count == 0) return;
        objectScannedHealthNameText.Content = life ? life.getCharacterName() : vehicle.vehicleName;
        var amount = life ? life.getCurrentHealthAmountWithHealthManagement() : vehicle.getCurrentHealthAmountWithHealthManagement();
        objectScannedHealthAmountText.Content = Texts.Of(MathF.Round(amount));
    }

    void label(int index, Transform spot, bool isDeadly, float damageMultiplier)
    {
        // The index may be at most the length of the list, so callers must count up from 0 with no
        // gaps; the list then grows by one when it runs out.
        if (index == healtWeakSpotList.Count)
            healtWeakSpotList.Add(copyUnder(healthElement, healthInfoParent).GetComponent<weakSpotInfo>().elementInfo);
        var marker = healtWeakSpotList[index];
        marker.used = true;
        marker.target = spot;
        marker.healthSpot.Content = isDeadly ? "Death" : "x" + Texts.Of(damageMultiplier);
    }

    public void disableHealtWeakSpotList()
    {
        currentScannedObjectHealth = null;
        currentScannedVehicle = null;
        hideLabelsFrom(0);
    }

    void hideLabelsFrom(int first)
    {
        show(healthInfoParent, first > 0);
        foreach (var marker in healtWeakSpotList.Skip(first))
        {
            marker.used = false;
            show(marker.healthElementGameObject, false);
        }
    }

    void placeWeakSpots()
    {
        foreach (var marker in healtWeakSpotList)
        {
            var screenPoint = Vector3.Zero;
            // The order matters: an unused label, or one whose target is gone, is ruled out before
            // its position is read.
            var onScreen = marker.used && marker.target && project(mainCamera, marker.target.Position, out screenPoint);
            show(marker.healthElementGameObject, onScreen);
            if (onScreen) place(marker.healthElementRectTransform, screenPoint);
        }
    }
}
